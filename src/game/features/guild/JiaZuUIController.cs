/*
 * Turns the guild's IJiaZuUI events into windows that open and close. RegUIMessage adds the
 * listeners, and until it has run the events have no effect here. Windows meant for members go
 * through ShowToMember, which ties them to a condition from JiaZuDataMgr, while founding a guild
 * and looking at a guild's card need no membership. The shop is run by Exchanges, so it is opened
 * and closed apart from the others.
 */
namespace Holm.Game;

/// <summary>Opens the guild's windows for whoever asks, and closes them when the guild is gone.</summary>
public sealed class JiaZuUIController : IUiController
{
    /// <summary>
    /// Opens a window for as long as the player stays in his guild, and has that right in it. Jumps lead to some of them without asking whether he
    /// has a guild.
    /// </summary>
    internal static void ShowToMember<T>(bool pops = true, LeagueGrantType? grant = null)
        where T : UIWindow, new()
    {
        // One condition serves twice: it decides whether the window opens at all, and as Lasts it
        // stays with the window afterwards. Testing it first keeps a player without a guild, or
        // without the right, from starting the load.
        var lasts = JiaZuDataMgr.Instance.WhileMember(grant);
        if (lasts())
            UISys.Mgr.ShowWindowAsync<T>(window => window.Lasts = lasts, TweenPop: pops);
    }

    public void RegUIMessage()
    {
        // Goes by the jump table, so which window appears is decided there.
        GameEvent.AddListener(IJiaZuUI_Event.ShowJiaZuRecommendJoinUI, static () => UIJumpMgr.Instance.JumpUI(JumpKey.Guild));
        GameEvent.AddListener(IJiaZuUI_Event.ShowJiaZuCreateUI, static () => UISys.Mgr.ShowWindowAsync<JiaZuCreateUI>());
        GameEvent.AddListener<LeagueShowData>(
            IJiaZuUI_Event.ShowJiaZuResumeUI,
            static data => UISys.Mgr.ShowWindowAsync<JiaZuResumeUI>(card => card.InitUI(data))
        );
        GameEvent.AddListener(IJiaZuUI_Event.ShowJiaZuDaDianUI, static () => ShowToMember<JiaZuDaDianUI>(pops: false));
        GameEvent.AddListener(IJiaZuUI_Event.ShowJiaZuLevelTipUI, static () => ShowToMember<JiaZuLevelTipUI>());
        // The right becomes part of the window's Lasts condition, so losing the office counts as
        // much as losing the guild. The next two windows that name a grant work the same way.
        GameEvent.AddListener(
            IJiaZuUI_Event.ShowJiaZuGongGaoUI,
            static () => ShowToMember<JiaZuGongGaoUI>(grant: LeagueGrantType.LEAGUE_GRANT_NOTICE)
        );
        GameEvent.AddListener(
            IJiaZuUI_Event.ShowJiaZuShenQingUI,
            static () => ShowToMember<JiaZuShenQingUI>(grant: LeagueGrantType.LEAGUE_GRANT_PROCESS_APPLY)
        );
        GameEvent.AddListener(
            IJiaZuUI_Event.ShowJiaZuInfoChangeUI,
            static () => ShowToMember<JiaZuInfoChangeUI>(grant: LeagueGrantType.LEAGUE_GRANT_CONFIG)
        );
        GameEvent.AddListener(IJiaZuUI_Event.ShowJiaZuBuildUI, static () => ShowToMember<JiaZuBuildUI>(pops: false));
        GameEvent.AddListener(IJiaZuUI_Event.ShowJiaZuTaskUI, static () => ShowToMember<JiaZuTaskUI>());
        GameEvent.AddListener(IJiaZuUI_Event.CloseJiaZuTaskUI, static () => UISys.Mgr.CloseWindow<JiaZuTaskUI>());
        GameEvent.AddListener(IJiaZuUI_Event.ShowDiscountStoreUI, static () => ShowToMember<JiaZuDiscountStoreUI>());
        GameEvent.AddListener(IJiaZuUI_Event.ShowJiaZuActivityUI, static () => ShowToMember<JiaZuActivityUI>());
        GameEvent.AddListener(IJiaZuUI_Event.ShowJiaZuExchangeUI, ShowShop);
        GameEvent.AddListener(IJiaZuUI_Event.OnCreateJiaZuSucc, OnCreated);
        GameEvent.AddListener(IJiaZuUI_Event.OnLeaveJiaZu, OnLeft);
        // This closes the shop alone; the member windows carry their own Lasts condition.
        GameEvent.AddListener(IJiaZuUI_Event.CloseJiaZuAllUI, CloseShop);
    }

    /// <summary>
    /// Exchanges opens the shop by its type and the currency it takes. It gets no Lasts condition
    /// from here, which is why OnLeft has to close it by name.
    /// </summary>
    private static void ShowShop() => Exchanges.Open(ShopType.SHOP_TYPE_LEAGUE_GONGXIAN, CurrencyType.CURRENCY_LEAGUE_GONGXIAN);

    private static void OnCreated()
    {
        CloseWaysIn();
        UIManager.ShowTipMsg(Texts.Guild.Founded);
        // Tells the listeners to read the guild's data again, now that the player has a guild.
        GameEvent.Get<IJiaZuUI>().UpdateJiaZuData();
    }

    private static void OnLeft()
    {
        CloseWaysIn();
        CloseShop();
    }

    private static void CloseWaysIn()
    {
        UISys.Mgr.CloseWindow<JiaZuCreateUI>();
        UISys.Mgr.CloseWindow<JiaZuResumeUI>();
    }

    private static void CloseShop() => Exchanges.Close(ShopType.SHOP_TYPE_LEAGUE_GONGXIAN);

    /// <summary>
    /// Opens the window directly, without ShowToMember, so it can be looked at without being in a
    /// guild.
    /// </summary>
    [DeveloperScene]
    private static void GuildClosingGallery() => UISys.Mgr.ShowWindowAsync<JiaZuAutoDissolveTipsUI>();
}
