using static Holm.Proto.ActivityType;

namespace Holm.Game;

public sealed partial class WelfareDataMgr
{
    public CSDailyKJActDataEntry? GetDailyTeHuiActDataEntry(int shopID) => m_dailyTeHuiActDataList.Find(entry => entry.ShopID == shopID);
}
