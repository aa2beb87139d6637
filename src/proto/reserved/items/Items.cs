using Holm.Core;

namespace Holm.Proto;

/// <summary>Sells items.</summary>
[Message(4009)]
public sealed partial class CSItemSellReq
{
    public short SellItemCnt;

    [Counted(nameof(SellItemCnt), 32)]
    public CSSingleItemSellData[] SellItemData;
}

/// <summary>Pieces of one stack to sell.</summary>
[Record]
public sealed partial class CSSingleItemSellData
{
    public uint ItemGID;
    public uint ItemNum;
}

/// <summary>What the sale brought.</summary>
[Message(4010)]
public sealed partial class CSItemSellRes
{
    public ProtoResult Result;
    public uint Yin;
    public uint Tong;
    public CSBootyAwardList BootyList;
}

/// <summary>Changes one currency into another.</summary>
[Message(4033)]
public sealed partial class CSMoneyExchangeReq
{
    public uint GetMoneyType;
    public uint GetMoneyCnt;
    public uint CostMoneyType;
}

[Message(4034)]
public sealed partial class CSMoneyExchangeRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(4037)]
public sealed partial class CSNotifyPlayerSuiJiaoYin
{
    public uint SuiJiaoYin;
}

/// <summary>The player has seen a new piece of equipment.</summary>
[Message(4050)]
public sealed partial class CSEquipItemReadReq
{
    public int ItemGID;
}

[Message(4051)]
public sealed partial class CSEquipItemReadRes
{
    public ProtoResult Result;
}
