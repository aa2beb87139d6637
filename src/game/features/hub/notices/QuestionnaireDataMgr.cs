namespace Holm.Game;

/// <summary>The survey that the server offers.</summary>
public sealed class QuestionnaireDataMgr : DataCenterModule<QuestionnaireDataMgr>
{
    /// <summary>1 once its reward was given.</summary>
    public int IsDone { get; private set; }

    /// <summary>1 while its entry has a red dot.</summary>
    public int IsShow { get; set; } = 1;

    /// <summary>Outlives the logout.</summary>
    public CSQuestionnaireCfg? Cfg { get; private set; }

    public override void Init()
    {
        Net.On<CSQuestionnaireCfg>(HandleQuestionnaireCfg);
        Net.On<CSQuestionnaireData>(HandleIsQuestionnaireFinish);
    }

    public override void OnRoleLogout() => (IsDone, IsShow) = (0, 1);

    public void QuestionFinishReq() => Net.Ask<CSQuestionFinishRes>(new CSQuestionFinishReq());

    private void HandleQuestionnaireCfg(CSQuestionnaireCfg survey)
    {
        Cfg = ProtoUtil.Clone(survey);
        GameEvent.Get<IWelfareUI>().UpdateQuestuionData();
    }

    private void HandleIsQuestionnaireFinish(CSQuestionnaireData data)
    {
        IsDone = data.IsAward;
        GameEvent.Get<IWelfareUI>().UpdateQuestuionData();
    }
}
