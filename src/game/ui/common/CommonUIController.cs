/*
 * Connects game events to the shared windows that answer them. RegUIMessage adds the listeners,
 * most of which open a window and fill it once it is there. Changes of power take a longer way:
 * during a battle they are gathered in the two fields, and the closing event shows them as one
 * rise.
 */
namespace Holm.Game;

/// <summary>Opens the shared windows when something happens that they are about.</summary>
public sealed class CommonUIController : IUiController
{
    // A change of power that waits for the end of a battle.
    private uint m_oldFight,
        m_newFight;

    /// <summary>
    /// To be called once per session, as a further call would add the handler for a lost connection
    /// a second time.
    /// </summary>
    public void RegUIMessage()
    {
        GameClient.Instance.ReconnectGivenUp += static _ => UISys.Mgr.ShowWindowAsync<Tip_NetDisconn>();
        GameEvent.AddListener<CSBootyAwardList, bool, bool>(
            ICommUI_Event.ShowGetRewardUI,
            static (awards, showExp, isSort) =>
            {
                // Filtered before the window opens, so that a list with nothing to show opens
                // none.
                var shown = GetRewardUI.Shown(awards, showExp);
                if (shown.Count > 0)
                    UISys.Mgr.ShowWindowAsync<GetRewardUI>(window => window.Init(shown, isSort));
            }
        );
        GameEvent.AddListener<string, string>(ICommUI_Event.ShowCommRuleUITakeTitle, ShowRule);
        // The empty title makes CommonRuleUI put in its default one.
        GameEvent.AddListener<string>(ICommUI_Event.ShowCommRuleUI, static content => ShowRule("", content));
        GameEvent.AddListener<uint, uint>(IActorLogicEvent_Event.OnShowFigthChange, OnShowFigthChange);
        GameEvent.AddListener(IActorLogicEvent_Event.OnCloseHideFightValUI, OnCloseHideFightValUI);
        GameEvent.AddListener<CommonBuyLvUIParam>(
            ICommUI_Event.ShowCommonBuyLvUI,
            static param => UISys.Mgr.ShowWindowAsync<CommonBuyLvUI>(window => window.InitUI(param))
        );
        GameEvent.AddListener(
            ICommUI_Event.OnHelpBoxData,
            static () => UISys.Mgr.ShowWindowAsync<HelpBoxUI>(static window => window.InitFrame())
        );
        GameEvent.AddListener(ICommUI_Event.BuyHelpBoxSucc, static () => UISys.Mgr.CloseWindow<HelpBoxUI>());
    }

    private void OnShowFigthChange(uint oldFight, uint newFight)
    {
        // Changes that follow on from each other are joined: 100 to 120 and then 120 to 150 leave
        // 100 and 150. A change that doesn't begin where the last one ended starts a new pair.
        if (BattleSys.Instance.IsRunningBattle)
            (m_oldFight, m_newFight) = (m_newFight == oldFight ? m_oldFight : oldFight, newFight);
        else
            ShowRise(oldFight, newFight);
    }

    private void OnCloseHideFightValUI()
    {
        // After a logout in the battle it may be another role's.
        if (m_newFight == PlayerData.Current?.FightVal)
            ShowRise(m_oldFight, m_newFight);
        // Cleared even if nothing was shown, so that an old change can't be joined to one in the
        // next battle.
        m_oldFight = m_newFight = 0;
    }

    private static void ShowRise(uint oldFight, uint newFight)
    {
        // A fall or no change is passed over. FightChangeUI relies on this, because it subtracts
        // the unsigned values.
        if (oldFight < newFight)
            UISys.Mgr.ShowNoTweenWindow<FightChangeUI>(window => window.ShowFightASync(oldFight, newFight));
    }

    private static void ShowRule(string title, string content) =>
        UISys.Mgr.ShowWindowAsync<CommonRuleUI>(window => window.InitContent(title, content));
}
