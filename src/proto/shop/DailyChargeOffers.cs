using Holm.Core;

namespace Holm.Proto;

[Message(10158)]
public sealed partial class CSNotifyDailyKJActConfig
{
    public int DailyKJCfgCnt;
    [Counted(nameof(DailyKJCfgCnt), 10)] public CSDailyKJActCfgEntry[] DailyKJCfgList;
}

[Record]
public sealed partial class CSDailyKJActCfgEntry
{
    public int ShopID;
    public int LimitCnt;
    public int ShopType;
    public CSBootyAwardList BootyAwardList;
}

[Message(10159)]
public sealed partial class CSNotifyDailyKJActData
{
    public int DailyKJDataCnt;
    [Counted(nameof(DailyKJDataCnt), 10)] public CSDailyKJActDataEntry[] DailyKJDataList;
}

[Record]
public sealed partial class CSDailyKJActDataEntry
{
    public int ShopID;
    public int BuyCnt;
}

[Message(10160)]
public sealed partial class CSAwardDailyKJActReq
{
    public int ShopID;
}

[Message(10161)]
public sealed partial class CSAwardDailyKJActRes
{
    public ProtoResult Result;
}
