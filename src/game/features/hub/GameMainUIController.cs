namespace Holm.Game;

/// <summary>Opens the main screen, and asks there whether a chapter that was interrupted shall go on.</summary>
public sealed class GameMainUIController : IUiController
{
    private bool m_hasUnfinished;

    public void RegUIMessage()
    {
        GameEvent.AddListener<Action?>(
            ICommUI_Event.ShowGameMainUI,
            onLoaded =>
                UISys.Mgr.ShowFullWindowAsync<GameMainUI>(_ =>
                {
                    onLoaded?.Invoke();
                    GameEvent.Get<ICommUI>().MainUIShowed();
                    AskToContinue();
                })
        );
        GameEvent.AddListener<CSNotifyUnFinishLevelData>(
            ICommUI_Event.CacheUnFinishLevelData,
            _ =>
            {
                m_hasUnfinished = true;
                if (UISys.Mgr.CheckWindowValid<GameMainUI>())
                    AskToContinue();
            }
        );
    }

    private void AskToContinue()
    {
        if (!m_hasUnfinished)
            return;
        m_hasUnfinished = false;
        GameEvent
            .Get<ICommUI>()
            .ShowCommonButtonTipUI(
                new CommonButtonTipUIParam(G.R(TextDefine.ID_LABEL_UNFINISH_CONFIRM_CONTENT), G.R(TextDefine.ID_LABEL_COMM_TIP))
                {
                    HaveCloseBtn = false,
                    IsFixedUI = true,
                    BtnName = [G.R(TextDefine.ID_LABEL_COMM_CANCEL), G.R(TextDefine.ID_LABEL_COMM_CONFIRM)],
                    BtnColor = [CommonButtonColor.BLUE, CommonButtonColor.ORANGE],
                    BtnAction = [BattleNetMgr.Instance.RefuseContinueChapterReq, BattleNetMgr.Instance.ContinueChapterReq],
                }
            );
    }
}
