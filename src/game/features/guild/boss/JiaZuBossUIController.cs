/*
 * Ties the events that ask for a guild boss window to the window they open, so that callers need
 * only raise an event. All of them go through JiaZuUIController.ShowToMember, and RegUIMessage
 * must have run before the first event is raised.
 */
namespace Holm.Game;

/// <summary>Opens the windows of the guild's boss.</summary>
public sealed class JiaZuBossUIController : IUiController
{
    public void RegUIMessage()
    {
        GameEvent.AddListener(IJiaZuBossUI_Event.ShowJiaZuBossMainUI, ShowLair);
        // Preparing for battle has no window of its own and leads to the lair as well.
        GameEvent.AddListener(IJiaZuBossUI_Event.ShowJiaZuBossBattlePrepareUI, ShowLair);
        GameEvent.AddListener(
            IJiaZuBossUI_Event.ShowJiaZuBossRankUI,
            static () => JiaZuUIController.ShowToMember<JiaZuBossRankUI>(pops: false)
        );
        GameEvent.AddListener(
            IJiaZuBossUI_Event.ShowJiaZuBossLayerHelpUI,
            static () => JiaZuUIController.ShowToMember<JiaZuBossLayerHelpUI>()
        );
        GameEvent.AddListener(
            IJiaZuBossUI_Event.ShowJiaZuBossAwardMainUI,
            static () => JiaZuUIController.ShowToMember<JiaZuBossAwardMainUI>()
        );
        // The only window here that also names a right.
        GameEvent.AddListener(
            IJiaZuBossUI_Event.ShowJiaZuBossDifficultSelectUI,
            static () =>
                JiaZuUIController.ShowToMember<JiaZuBossDifficultSelectUI>(grant: LeagueGrantType.LEAGUE_GRANT_BOSS_CHANGE_DIFFICULTY)
        );
    }

    private static void ShowLair() => JiaZuUIController.ShowToMember<JiaZuBossMainUI>(pops: false);
}
