namespace Holm.Game;

/// <summary>What lies around the scene of a mode: currencies, its rules, its board and what places earn.</summary>
[Template("ModeEntries")]
public sealed partial class ModeEntries : UIWindowWidget
{
    private CSRankIDCommonList m_board;
    private TextDefine m_rules;
    private ActivityType? m_activity;

    public CurrencyDisplayBlock Currencies { get; private set; } = null!;

    /// <param name="activity">For a mode whose places are paid when its days are over, and not every day.</param>
    public void Init(CSRankIDCommonList board, TextDefine rules, ActivityType? activity = null)
    {
        m_board = board;
        m_rules = rules;
        m_activity = activity;
    }

    protected override void BindMemberProperty() => Currencies = CreateWidgetByType<CurrencyDisplayBlock>(m_transform)!;

    private void OnClickRuleBtn() => GameEvent.Get<ICommUI>().ShowCommRuleUI(G.R(m_rules));

    private void OnClickBoardBtn() => Modes.ShowBoard(m_board);

    private void OnClickRewardBtn() =>
        UISys.Mgr.ShowWindowAsync<ShiLianZhiDiRewardUI>(window =>
            window.Init(m_board, m_activity is { } days ? Modes.EndOf(days) : ChallengeDataMgr.GetNextRefreshTime())
        );
}
