namespace Holm.Game;

/// <summary>The survey, until it is answered.</summary>
public sealed class MainLvPageQuestionaireBtn()
    : MainLevelPageBtnBase(FuncType.FUNC_TYPE_QUESTIONNAIRE, ActivityType.ACTIVITY_TYPE_QUESTIONNAIRE)
{
    private static QuestionnaireDataMgr Survey => QuestionnaireDataMgr.Instance;

    protected override bool HasClickSound => true;

    protected override bool IsShown() => IsOpen && Survey is { IsDone: not 1, Cfg: not null };

    protected override bool IsRed() => Survey.IsShow == 1;

    protected override void RegisterEvent() => CheckOn(IWelfareUI_Event.UpdateQuestuionData);

    // PENDING(login): in a mini-game build MiniGameLib.NavigateToMiniProgram to the survey's program (app id and path from the settings; log
    // neither uin, name nor money), and QuestionFinishReq 10 s later
    protected override void OnClick()
    {
        GameEvent.Get<IWelfareUI>().ShowQuestionUI();
        Survey.IsShow = 0;
        RefreshRedPoint();
    }
}
