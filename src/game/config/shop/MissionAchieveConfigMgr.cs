namespace Holm.Game;

/// <summary>What the daily missions and achievements ask for. The server keeps their progress.</summary>
public sealed class MissionAchieveConfigMgr : Singleton<MissionAchieveConfigMgr>
{
    private readonly ResDictionary<uint, MissionConfig> m_dailyMissionCfgDic = new(row => row.MissionID);

    public ResDictionary<uint, AchieveBaseConfig> AchieveBaseConfigs { get; } = new(row => row.ID);

    public AchieveBaseConfig? GetAchieveBaseConfig(uint id) => AchieveBaseConfigs.Get(id);

    public MissionConfig? GetDailyMissionCfg(uint missionID) => m_dailyMissionCfgDic.Get(missionID);
}
