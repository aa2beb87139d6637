namespace Holm.Game;

/// <summary>A mission, a task or a tier of rewards: what to do, how far it is, what it brings, and the one button.</summary>
[Template("TrackRow")]
public abstract partial class GoalRow : UILoopItemWidget
{
    private List<RewardItem>? m_rewards;

    protected abstract void OnClaim();

    protected virtual void OnGo() { }

    /// <summary>The grey button was pressed.</summary>
    protected virtual void OnLocked() { }

    /// <param name="hasNumbers">False where the goal's words hold them.</param>
    /// <param name="caption">In place of the button's usual word.</param>
    /// <param name="countsOn">The bar goes on beyond the target, and stays when the goal is done.</param>
    protected void ShowGoal(
        string goal,
        long progress,
        long target,
        ClaimState state,
        bool hasNumbers = true,
        TextDefine? caption = null,
        bool countsOn = false
    )
    {
        m_textGoal.text = goal;
        m_progress.sceneObject.SetActive(target > 0 && (countsOn || state != ClaimState.Done));
        if (hasNumbers)
            m_progress.Set(progress, target, showsSurplus: countsOn);
        else
            m_progress.Set((float)progress / Math.Max(target, 1), "");
        m_btnClaim.SetState(state, G.R(caption ?? (state == ClaimState.Go ? Texts.Common.Go : TextDefine.ID_LABEL_MISSION_GET)));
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
        else
            OnLocked();
    }
}
