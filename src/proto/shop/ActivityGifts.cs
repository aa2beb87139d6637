using Holm.Core;

namespace Holm.Proto;

[Message(10672)]
public sealed partial class CSNotifyActGiftCfg
{
    public int ActivityType;
    public int ActGiftCfgCnt;
    [Counted(nameof(ActGiftCfgCnt), 20)] public CSNotifyActGiftCfgEntry[] ActGiftCfgList;
}

[Record]
public sealed partial class CSNotifyActGiftCfgEntry
{
    public uint SubID;
    public uint DangWei;
    public uint BuyType;
    public uint CurrencyType;
    public uint CurrencyCnt;
    public uint GoodID;
    public CSBootyAwardList Booty;
    public uint BuyCnt;
    [MaxBytes(128)] public string Title;
    public uint Discount;
}

[Message(10673)]
public sealed partial class CSNotifyActGiftData
{
    public int ActivityType;
    public int ActGiftNum;
    [Counted(nameof(ActGiftNum), 20)] public CSNotifyActGiftEntry[] ActGiftList;
}

[Record]
public sealed partial class CSNotifyActGiftEntry
{
    public uint DangWei;
    public uint BuyCnt;
}

[Message(10674)]
public sealed partial class CSBuyActGiftReq
{
    public int ActivityType;
    public int DangWei;
}

[Message(10675)]
public sealed partial class CSBuyActGiftRes
{
    public ProtoResult Result;
    public CSBootyAwardList Booty;
}
