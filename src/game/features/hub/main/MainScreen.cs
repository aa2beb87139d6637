namespace Holm.Game;

/// <summary>What other features may ask of the main screen. While it isn't there, nothing happens.</summary>
public static class MainScreen
{
    public static bool IsOpen => UISys.Mgr.CheckWindowValid<GameMainUI>();
    public static bool IsNoticeBoardOpen => UISys.Mgr.CheckWindowValid<GameNotifyUI>();

    /// <summary>Unlike a jump, it leaves open what lies above.</summary>
    public static void ShowTab(GameMainButton tab) => UISys.Mgr.GetWindowAsync<GameMainUI>(main => main.JumpPage(tab));

    /// <summary>Whether no full window lies over the fight page.</summary>
    public static bool ShowsFightPage =>
        UISys.Mgr.GetWindow<GameMainUI>() is { CurPageType: GameMainButton.BtnFight } main
        && UISys.Mgr.GetSortWindowList().FindLast(static window => window.GetWindowType() == UIWindowType.WindowNormal) == main;

    /// <summary>Does something unless the player is looking at the fight page.</summary>
    public static void UnlessOnFightPage(Action action) =>
        UISys.Mgr.GetWindowAsync<GameMainUI>(_ =>
        {
            if (!ShowsFightPage)
                action();
        });
}
