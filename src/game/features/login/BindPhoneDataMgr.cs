/*
 * Keeps the state of phone binding for a role and runs the countdown between two codes. StartTimer
 * sets RecoverTime and creates a loop timer; each tick lowers the number and sends it out, and the
 * tick that reaches zero stops the timer. Whether a countdown runs is read from m_gameTimer alone,
 * so it has to be null whenever none does.
 */
namespace Holm.Game;

/// <summary>What binding a phone needs, and the wait between two codes, which outlasts window and role.</summary>
public sealed class BindPhoneDataMgr : DataCenterModule<BindPhoneDataMgr>
{
    private const int SecondsBetweenCodes = 60;

    private GameTimer? m_gameTimer;

    /// <summary>Null after a logout.</summary>
    public CSMobileBindCfg? MobileBindCfg { get; private set; } = new();
    public uint BindTime { get; set; }
    public bool IsReceivedReward { get; set; }
    public bool IsShowRedDot { get; set; }
    public bool IsShowThis { get; set; }
    public int RecoverTime { get; private set; }
    public bool IsRecovering => m_gameTimer != null;

    public bool CheckRedPoint() => BindTime != 0 && !IsReceivedReward || IsShowRedDot;

    public override void OnRoleLogout()
    {
        MobileBindCfg = null;
        BindTime = 0;
        IsReceivedReward = false;
        IsShowRedDot = false;
        IsShowThis = false;
    }

    public void StartTimer()
    {
        if (IsRecovering)
            return;
        RecoverTime = SecondsBetweenCodes;
        m_gameTimer = GameTimerMgr.Instance.CreateLoopTimer("phone code", 1, UpdateTime);
    }

    public void StopTimer()
    {
        GameTimerMgr.Instance.DestroyTimer(m_gameTimer);
        m_gameTimer = null;
    }

    private void UpdateTime()
    {
        // Lowered before it is sent: listeners hear 59 first and 0 last, and that 0 goes out while
        // IsRecovering is still true.
        GameEvent.Get<IBindPhoneUI>().UpdateCountDown(--RecoverTime);
        if (RecoverTime <= 0)
            StopTimer();
    }
}
