namespace Holm.Game;

/// <summary>Daily missions and achievements.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IMissionUI
{
    void ShowMissionUI(MissionTabType type);
    void RefreshDailyPage();

    /// <summary>An achievement has come further, or was paid.</summary>
    void RefreshAchievePage();
}
