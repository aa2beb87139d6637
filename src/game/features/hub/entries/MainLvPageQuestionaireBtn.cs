/*
 * Offers the survey until its data says that it is done. A press opens a window or, in a mini
 * game, another program; in that case a timer calls Finish ten seconds later, whatever the player
 * did there.
 */
namespace Holm.Game;

/// <summary>The survey, until it is answered.</summary>
public sealed class MainLvPageQuestionaireBtn()
    : MainLevelPageBtnBase(FuncType.FUNC_TYPE_QUESTIONNAIRE, ActivityType.ACTIVITY_TYPE_QUESTIONNAIRE)
{
    private const float SecondsToAnswer = 10;

    private GameTimer? m_autoDelayTimer;

    private static QuestionnaireDataMgr Survey => QuestionnaireDataMgr.Instance;

    protected override bool HasClickSound => true;

    protected override bool IsShown() => IsOpen && Survey is { IsDone: not 1, Cfg: not null };

    protected override bool IsRed() => Survey.IsShow == 1;

    protected override void RegisterEvent() => CheckOn(IWelfareUI_Event.UpdateQuestuionData);

    protected override void OnClick()
    {
        if (MiniGameLib.IsMiniGame())
        {
            // The other program doesn't tell how it went.
            SurveyProgram.Open();
            // Another press starts the ten seconds anew, so that at most one Finish is pending.
            GameTimerMgr.Instance.DestroyTimer(m_autoDelayTimer);
            m_autoDelayTimer = GameTimerMgr.Instance.CreateOnceTimer("QuestionFinishReq", SecondsToAnswer, Finish);
        }
        else
            GameEvent.Get<IWelfareUI>().ShowQuestionUI();
        // IsRed reads this field, so it is cleared before the refresh.
        Survey.IsShow = 0;
        RefreshRedPoint();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // A Finish that is still pending is dropped together with the button.
        GameTimerMgr.Instance.DestroyTimer(m_autoDelayTimer);
    }

    private static void Finish()
    {
        // The survey may have been marked as done while the timer ran.
        if (Survey.IsDone != 1)
            Survey.QuestionFinishReq();
    }
}
