using Holm.Core;

namespace Holm.Proto;

/// <summary>Goods of the day.</summary>
[Message(10158)]
public sealed partial class CSNotifyDailyKJActConfig
{
    public int DailyKJCfgCnt;

    [Counted(nameof(DailyKJCfgCnt), 10)]
    public CSDailyKJActCfgEntry[] DailyKJCfgList;
}

/// <summary>A good and its limit.</summary>
[Record]
public sealed partial class CSDailyKJActCfgEntry
{
    public int ShopID;
    public int LimitCnt;
    public int ShopType;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>What the player bought; goods that aren't listed keep their count.</summary>
[Message(10159)]
public sealed partial class CSNotifyDailyKJActData
{
    public int DailyKJDataCnt;

    [Counted(nameof(DailyKJDataCnt), 10)]
    public CSDailyKJActDataEntry[] DailyKJDataList;
}

/// <summary>How often a good was bought.</summary>
[Record]
public sealed partial class CSDailyKJActDataEntry
{
    public int ShopID;
    public int BuyCnt;
}
