using Holm.Core;

namespace Holm.Proto;

/// <summary>Sets a gem into a slot. Pages count from 1; a gem in place is named by the same four numbers everywhere.</summary>
[Message(4227)]
public sealed partial class CSGemInlayReq
{
    public uint ItemID;
    public uint Page;
    public uint Part; // equipment part
    public uint OrderID; // slot
}

[Message(4228)]
public sealed partial class CSGemInlayRes
{
    public ProtoResult Result;
}

/// <summary>Merges gems, several groups at once.</summary>
[Message(4229)]
public sealed partial class CSGemComposeReq
{
    public int GroupCnt;

    [Counted(nameof(GroupCnt), 20)]
    public CSGemComposeGroup[] GroupList;
}

/// <summary>Gems that become one of the wanted quality.</summary>
[Record]
public sealed partial class CSGemComposeGroup
{
    public int ComposeQuality;
    public int ComposePart;
    public int CostCnt;

    [Counted(nameof(CostCnt), 10)]
    public CSGemComposeCostEntry[] CostList;
}

/// <summary>Gems of one kind that go into it.</summary>
[Record]
public sealed partial class CSGemComposeCostEntry
{
    public int CostItem;
    public int CostNum;
}

/// <summary>The gems made.</summary>
[Message(4230)]
public sealed partial class CSGemComposeRes
{
    public ProtoResult Result;
    public int GemCnt;

    [Counted(nameof(GemCnt), 32)]
    public CSItemData[] GemList;
}

/// <summary>Exchanges a gem for another by chance.</summary>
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

/// <summary>Takes a gem out.</summary>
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

/// <summary>Uses another gem page.</summary>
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

/// <summary>Locks or unlocks a gem.</summary>
[Message(4237)]
public sealed partial class CSGemLockReq
{
    public byte IsLock;
    public uint ItemID;
    public uint Page; // 0 for a gem in the bag, as are the next two
    public uint Part;
    public uint OrderID;
}

[Message(4238)]
public sealed partial class CSGemLockRes
{
    public ProtoResult Result;
}

/// <summary>All gem pages and the one in use.</summary>
[Message(4239)]
public sealed partial class CSNotifyEquipGemInlayData
{
    public CSEquipGemInlayData GemInlayData;
    public int UsingPageID;
}

/// <summary>The gem pages.</summary>
[Record]
public sealed partial class CSEquipGemInlayData
{
    public int GemPageCnt;

    [Counted(nameof(GemPageCnt), 3)]
    public CSGemPageData[] GemPageData;
}
