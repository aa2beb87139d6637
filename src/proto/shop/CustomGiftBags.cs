using Holm.Core;

namespace Holm.Proto;

/// <summary>Gift bags that the player fills: the first box is fixed, the others offer a choice.</summary>
[Message(10330)]
public sealed partial class CSNotifyCustomBagConfig
{
    public uint BagCnt;

    [Counted(nameof(BagCnt), 20)]
    public CSCustomBagDataEntry[] BagData;
}

/// <summary>A gift bag.</summary>
[Record]
public sealed partial class CSCustomBagDataEntry
{
    public uint BagID;

    [MaxBytes(256)]
    public string GoodName;
    public uint Price;
    public int LimitBuyCnt;
    public uint ItemBoxCnt;

    [Counted(nameof(ItemBoxCnt), 4)]
    public CSItemBoxEntry[] ItemBoxList;
}

/// <summary>One box of a bag.</summary>
[Record]
public sealed partial class CSItemBoxEntry
{
    public uint ItemBoxID;
    public int ItemBoxType;
    public int BootyCnt;

    [Counted(nameof(BootyCnt), 8)]
    public CSItemContentEntry[] BootyData;
}

/// <summary>One content to choose.</summary>
[Record]
public sealed partial class CSItemContentEntry
{
    public uint BootyID;
    public CSBootyAwardList BootyList;
}

/// <summary>Asks for the player's bags.</summary>
[Message(10331)]
public sealed partial class CSCustomBagDataReq
{
    public byte Reserve;
}

/// <summary>The player's bags; also pushed.</summary>
[Message(10332)]
public sealed partial class CSCustomBagDataRes
{
    public ProtoResult Result;
    public uint BuyBagCnt;

    [Counted(nameof(BuyBagCnt), 20)]
    public CSBuyDataEntry[] BuyBagData;
}

/// <summary>What a bag holds for this player, and how often it was bought.</summary>
[Record]
public sealed partial class CSBuyDataEntry
{
    public uint BagID;
    public uint Price;
    public int OptBoxCnt;

    [Counted(nameof(OptBoxCnt), 4)]
    public CSCustomBagBootyEntry[] OptBoxData;
    public int FixBoxCnt;

    [Counted(nameof(FixBoxCnt), 4)]
    public CSCustomBagBootyEntry[] FixBoxData;
    public int BuyCnt;
}

/// <summary>The content of one box.</summary>
[Record]
public sealed partial class CSCustomBagBootyEntry
{
    public uint ItemID;
    public uint ItemBoxID;
    public uint ItemBoxType;
}

/// <summary>Chooses a content.</summary>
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

/// <summary>What a bought bag gave.</summary>
[Message(10335)]
public sealed partial class CSNotifyCustomBagBuySuccAward
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Takes a bag that costs nothing.</summary>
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
