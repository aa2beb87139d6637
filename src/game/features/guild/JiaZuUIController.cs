namespace Holm.Game;

/// <summary>Opens the guild's windows for whoever asks, and closes them when the guild is gone.</summary>
public sealed class JiaZuUIController : IUiController
{
    private static readonly string[] s_membersOnly =
    [
        nameof(JiaZuDaDianUI),
        nameof(JiaZuGongGaoUI),
        nameof(JiaZuInfoChangeUI),
        nameof(JiaZuChangeNameUI),
        nameof(JiaZuLevelTipUI),
        nameof(JiaZuShenQingUI),
        nameof(JiaZuDiscountStoreUI),
        nameof(JiaZuActivityUI),
        nameof(JiaZuBuildUI),
        nameof(JiaZuTaskUI),
        nameof(JiaZuBossMainUI),
        nameof(JiaZuBossLayerHelpUI),
        nameof(JiaZuBossDifficultSelectUI),
        nameof(JiaZuBossAwardMainUI),
        nameof(JiaZuBossRankUI),
    ];

    /// <summary>Jumps lead to some of these windows without asking whether the player has a guild.</summary>
    internal static void ShowToMember<T>(bool pops = true)
        where T : UIWindow, new()
    {
        if (JiaZuDataMgr.Instance.JiaZuID != 0)
            UISys.Mgr.ShowWindowAsync<T>(TweenPop: pops);
    }

    public void RegUIMessage()
    {
        GameEvent.AddListener(IJiaZuUI_Event.ShowJiaZuRecommendJoinUI, static () => MainScreen.ShowTab(GameMainButton.BtnJiaZu));
        GameEvent.AddListener(IJiaZuUI_Event.ShowJiaZuCreateUI, static () => UISys.Mgr.ShowWindowAsync<JiaZuCreateUI>());
        GameEvent.AddListener<LeagueShowData>(
            IJiaZuUI_Event.ShowJiaZuResumeUI,
            static data => UISys.Mgr.ShowWindowAsync<JiaZuResumeUI>(card => card.InitUI(data))
        );
        GameEvent.AddListener(IJiaZuUI_Event.ShowJiaZuDaDianUI, static () => ShowToMember<JiaZuDaDianUI>(pops: false));
        GameEvent.AddListener(IJiaZuUI_Event.ShowJiaZuLevelTipUI, static () => ShowToMember<JiaZuLevelTipUI>());
        GameEvent.AddListener(IJiaZuUI_Event.ShowJiaZuGongGaoUI, static () => ShowToMember<JiaZuGongGaoUI>());
        GameEvent.AddListener(IJiaZuUI_Event.ShowJiaZuShenQingUI, static () => ShowToMember<JiaZuShenQingUI>());
        GameEvent.AddListener(IJiaZuUI_Event.ShowJiaZuInfoChangeUI, static () => ShowToMember<JiaZuInfoChangeUI>());
        GameEvent.AddListener(IJiaZuUI_Event.ShowJiaZuBuildUI, static () => ShowToMember<JiaZuBuildUI>(pops: false));
        GameEvent.AddListener(IJiaZuUI_Event.ShowJiaZuTaskUI, static () => ShowToMember<JiaZuTaskUI>());
        GameEvent.AddListener(IJiaZuUI_Event.CloseJiaZuTaskUI, static () => UISys.Mgr.CloseWindow<JiaZuTaskUI>());
        GameEvent.AddListener(IJiaZuUI_Event.ShowDiscountStoreUI, static () => ShowToMember<JiaZuDiscountStoreUI>());
        GameEvent.AddListener(IJiaZuUI_Event.ShowJiaZuActivityUI, static () => ShowToMember<JiaZuActivityUI>());
        GameEvent.AddListener(IJiaZuUI_Event.ShowJiaZuExchangeUI, ShowShop);
        GameEvent.AddListener(IJiaZuUI_Event.OnCreateJiaZuSucc, OnCreated);
        GameEvent.AddListener(IJiaZuUI_Event.OnLeaveJiaZu, OnLeft);
        GameEvent.AddListener(IJiaZuUI_Event.CloseJiaZuAllUI, CloseAll);
    }

    private static void ShowShop() => Exchanges.Open(ShopType.SHOP_TYPE_LEAGUE_GONGXIAN, CurrencyType.CURRENCY_LEAGUE_GONGXIAN);

    private static void OnCreated()
    {
        CloseWaysIn();
        UIManager.ShowTipMsg(Texts.Guild.Founded);
        GameEvent.Get<IJiaZuUI>().UpdateJiaZuData();
    }

    private static void OnLeft()
    {
        CloseWaysIn();
        CloseAll();
    }

    private static void CloseWaysIn()
    {
        UISys.Mgr.CloseWindow<JiaZuCreateUI>();
        UISys.Mgr.CloseWindow<JiaZuResumeUI>();
    }

    private static void CloseAll()
    {
        foreach (var window in s_membersOnly)
            UISys.Mgr.CloseWindow(window);
        Exchanges.Close(ShopType.SHOP_TYPE_LEAGUE_GONGXIAN);
    }

    [DeveloperScene]
    private static void GuildClosingGallery() => UISys.Mgr.ShowWindowAsync<JiaZuAutoDissolveTipsUI>();
}
