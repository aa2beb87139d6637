namespace Holm.Game;

/// <summary>Tabs of the missions window.</summary>
public enum MissionTabType
{
    DailyMission,
    Achievement,
}
