namespace Holm.Game;

/// <summary>A goal with a way to where it is reached. "Go" leaves the window for it; while that place is closed it is grey, and says what opens it.</summary>
public abstract class TaskRow : GoalRow
{
    private uint m_way;

    /// <param name="way">0 for none.</param>
    protected void ShowTask(string goal, long progress, long target, bool isClaimed, bool isReached, uint way, bool hasNumbers = true)
    {
        m_way = way;
        var state = ClaimButton.StateOf(isClaimed, isReached, UIJumpMgr.Instance.CanJump(way, showTips: false));
        ShowGoal(goal, progress, target, state, hasNumbers, state == ClaimState.Locked && way != 0 ? Texts.Common.Go : null);
    }

    protected override void OnGo()
    {
        OwnerWindow?.Close();
        UIJumpMgr.Instance.GoToTask(m_way);
    }

    // The place may have opened since the row was written: rewards raise the player's level.
    protected override void OnLocked()
    {
        if (UIJumpMgr.Instance.CanJump(m_way, showTips: true))
            OnGo();
    }
}
