/*
 * Searches the daily missions for an id; null when none has it.
 */
namespace Holm.Game;

public sealed partial class MissionDataMgr
{
    public CSDailyMissionEntry? GetDailyMissionEntry(uint missionID) => m_dailyMissionList.Find(each => each.MissionID == missionID);
}
