namespace Holm.Game;

/// <summary>A mission or a task of an event: what to do, how far it is, what it brings, and the one button.</summary>
[Template("TrackRow")]
public abstract partial class GoalRow : UILoopItemWidget
{
    private List<RewardItem>? m_rewards;

    protected abstract void OnClaim();

    protected abstract void OnGo();

    /// <param name="hasNumbers">False where the goal's words hold them.</param>
    protected void ShowGoal(string goal, long progress, long target, ClaimState state, bool hasNumbers = true)
    {
        m_textGoal.text = goal;
        m_progress.sceneObject.SetActive(state != ClaimState.Done && target > 0);
        if (hasNumbers)
            m_progress.Set(progress, target);
        else
            m_progress.Set((float)progress / Math.Max(target, 1), "");
        m_btnClaim.SetState(state, state == ClaimState.Go ? null : G.R(EventText.Take));
        UICommonCfg.SetSprite(m_go.GetComponent<Image>(), state == ClaimState.Done ? "row-done" : "row");
    }

    /// <summary>For rows with a tag "points": what the goal adds to the bar above.</summary>
    protected void ShowPoints(uint points) => FindChildComponent<Text>("points/words")!.text = $"+{points}";

    protected void ShowRewards(CSBootyAwardList awards) => this.ShowRewards(ref m_rewards, awards, m_tfRewards);

    protected void ShowRewards(List<BootyConfig>? rows) =>
        this.Fill(ref m_rewards, rows ?? [], m_tfRewards, static (cell, row) => cell.InitItem(row, showNum: true));

    private void OnClickClaimBtn()
    {
        if (m_btnClaim.State == ClaimState.Claim)
            OnClaim();
        else if (m_btnClaim.State == ClaimState.Go)
            OnGo();
    }
}
