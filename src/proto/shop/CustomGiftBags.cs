using Holm.Core;

namespace Holm.Proto;

[Message(10330)]
public sealed partial class CSNotifyCustomBagConfig
{
    public uint BagCnt;
    [Counted(nameof(BagCnt), 20)] public CSCustomBagDataEntry[] BagData;
}

[Record]
public sealed partial class CSCustomBagDataEntry
{
    public uint BagID;
    [MaxBytes(256)] public string GoodName;
    public uint Price;
    public int LimitBuyCnt;
    public uint ItemBoxCnt;
    [Counted(nameof(ItemBoxCnt), 4)] public CSItemBoxEntry[] ItemBoxList;
}

[Record]
public sealed partial class CSItemBoxEntry
{
    public uint ItemBoxID;
    public int ItemBoxType;
    public int BootyCnt;
    [Counted(nameof(BootyCnt), 8)] public CSItemContentEntry[] BootyData;
}

[Record]
public sealed partial class CSItemContentEntry
{
    public uint BootyID;
    public CSBootyAwardList BootyList;
}

[Message(10331)]
public sealed partial class CSCustomBagDataReq
{
    public byte Reserve;
}

[Message(10332)]
public sealed partial class CSCustomBagDataRes
{
    public ProtoResult Result;
    public uint BuyBagCnt;
    [Counted(nameof(BuyBagCnt), 20)] public CSBuyDataEntry[] BuyBagData;
}

[Record]
public sealed partial class CSBuyDataEntry
{
    public uint BagID;
    public uint Price;
    public int OptBoxCnt;
    [Counted(nameof(OptBoxCnt), 4)] public CSCustomBagBootyEntry[] OptBoxData;
    public int FixBoxCnt;
    [Counted(nameof(FixBoxCnt), 4)] public CSCustomBagBootyEntry[] FixBoxData;
    public int BuyCnt;
}

[Record]
public sealed partial class CSCustomBagBootyEntry
{
    public uint ItemID;
    public uint ItemBoxID;
    public uint ItemBoxType;
}

[Message(10333)]
public sealed partial class CSChangeCustomBagReq
{
    public uint BagID;
    public uint ItemBoxID;
    public int ItemBoxType;
    public uint BootyID;
}

[Message(10334)]
public sealed partial class CSChangeCustomBagRes
{
    public ProtoResult Result;
    public uint BagID;
}

[Message(10335)]
public sealed partial class CSNotifyCustomBagBuySuccAward
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(10336)]
public sealed partial class CSGetCustomBagFreeAwardReq
{
    public uint BagID;
}

[Message(10337)]
public sealed partial class CSGetCustomBagFreeAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
