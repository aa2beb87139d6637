namespace Holm.Game;

/// <summary>What other features may ask of the main screen. While it isn't there, nothing happens.</summary>
public static class MainScreen
{
    public static bool IsOpen => UISys.Mgr.CheckWindowValid<GameMainUI>();
    public static bool IsNoticeBoardOpen => UISys.Mgr.CheckWindowValid<GameNotifyUI>();

    /// <summary>Unlike a jump, it leaves open what lies above.</summary>
    public static void ShowTab(GameMainButton tab) => UISys.Mgr.GetWindowAsync<GameMainUI>(main => main.JumpPage(tab));

    /// <summary>Does something unless the player is looking at the fight page.</summary>
    public static void UnlessOnFightPage(Action action)
    {
        var top = UISys.Mgr.GetSortWindowList().FindLast(static window => window.GetWindowType() == UIWindowType.WindowNormal);
        UISys.Mgr.GetWindowAsync<GameMainUI>(main =>
        {
            if (top != main || main.CurPageType != GameMainButton.BtnFight)
                action();
        });
    }
}
