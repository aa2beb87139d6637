namespace Holm.Game;

/// <summary>Opens the shared windows when something happens that they are about.</summary>
public sealed class CommonUIController : IUiController
{
    public void RegUIMessage()
    {
        GameClient.Instance.ReconnectGivenUp += static _ => UISys.Mgr.ShowWindowAsync<Tip_NetDisconn>();
        GameEvent.AddListener<CSBootyAwardList, bool, bool>(
            ICommUI_Event.ShowGetRewardUI,
            static (awards, showExp, isSort) =>
            {
                var shown = GetRewardUI.Shown(awards, showExp);
                if (shown.Count > 0)
                    UISys.Mgr.ShowWindowAsync<GetRewardUI>(window => window.Init(shown, isSort));
            }
        );
        GameEvent.AddListener<string, string>(ICommUI_Event.ShowCommRuleUITakeTitle, ShowRule);
        GameEvent.AddListener<string>(ICommUI_Event.ShowCommRuleUI, static content => ShowRule("", content));
        GameEvent.AddListener<uint, uint>(
            IActorLogicEvent_Event.OnShowFigthChange,
            static (oldFight, newFight) =>
            {
                if (oldFight < newFight)
                    UISys.Mgr.ShowNoTweenWindow<FightChangeUI>(window => window.ShowFightASync(oldFight, newFight));
            }
        );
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

    private static void ShowRule(string title, string content) =>
        UISys.Mgr.ShowWindowAsync<CommonRuleUI>(window => window.InitContent(title, content));
}
