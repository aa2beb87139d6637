using Holm.Core;

namespace Holm.Proto;

[Message(4227)]
public sealed partial class CSGemInlayReq
{
    public uint ItemID;
    public uint Page;
    public uint Part;
    public uint OrderID;
}

[Message(4228)]
public sealed partial class CSGemInlayRes
{
    public ProtoResult Result;
}

[Message(4229)]
public sealed partial class CSGemComposeReq
{
    public int GroupCnt;
    [Counted(nameof(GroupCnt), 20)] public CSGemComposeGroup[] GroupList;
}

[Record]
public sealed partial class CSGemComposeGroup
{
    public int ComposeQuality;
    public int ComposePart;
    public int CostCnt;
    [Counted(nameof(CostCnt), 10)] public CSGemComposeCostEntry[] CostList;
}

[Record]
public sealed partial class CSGemComposeCostEntry
{
    public int CostItem;
    public int CostNum;
}

[Message(4230)]
public sealed partial class CSGemComposeRes
{
    public ProtoResult Result;
    public int GemCnt;
    [Counted(nameof(GemCnt), 32)] public CSItemData[] GemList;
}

[Message(4231)]
public sealed partial class CSGemRollReq
{
    public uint ItemID;
    public uint Page;
    public uint Part;
    public uint OrderID;
}

[Message(4232)]
public sealed partial class CSGemRollRes
{
    public ProtoResult Result;
    public CSItemData NewGem;
}

[Message(4233)]
public sealed partial class CSGemRemoveReq
{
    public uint ItemID;
    public uint Page;
    public uint Part;
    public uint OrderID;
}

[Message(4234)]
public sealed partial class CSGemRemoveRes
{
    public ProtoResult Result;
}

[Message(4235)]
public sealed partial class CSChangeUsingPageReq
{
    public uint Page;
}

[Message(4236)]
public sealed partial class CSChangeUsingPageRes
{
    public ProtoResult Result;
}

[Message(4237)]
public sealed partial class CSGemLockReq
{
    public byte IsLock;
    public uint ItemID;
    public uint Page;
    public uint Part;
    public uint OrderID;
}

[Message(4238)]
public sealed partial class CSGemLockRes
{
    public ProtoResult Result;
}

[Message(4239)]
public sealed partial class CSNotifyEquipGemInlayData
{
    public CSEquipGemInlayData GemInlayData;
    public int UsingPageID;
}

[Record]
public sealed partial class CSEquipGemInlayData
{
    public int GemPageCnt;
    [Counted(nameof(GemPageCnt), 3)] public CSGemPageData[] GemPageData;
}
