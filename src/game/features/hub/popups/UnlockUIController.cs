namespace Holm.Game;

/// <summary>Something that the main screen shows by itself when its turn has come.</summary>
public abstract class UnlockProgress
{
    /// <summary>It sells something, and so never shows itself in the same visit as news.</summary>
    public virtual bool IsOffer => false;

    /// <summary>It can wait, and never opens over a window that the player is in.</summary>
    public virtual bool HasTime => IsOffer;

    public virtual void Init() { }

    public virtual void OnRoleLogout() { }

    /// <summary>Opens its window, whose closing must call <see cref="EndProgress"/>; false when there is nothing to show.</summary>
    public abstract bool StartProgress();

    /// <summary>Does nothing while it isn't this step's turn.</summary>
    protected void EndProgress() => UnlockUIController.Instance.MoveNext(this);

    /// <summary>There is something new to show.</summary>
    protected static void RequestReCheck() => UnlockUIController.Instance.MakeDrity();
}

/// <summary>Shows the popups of the main screen one after the other: whenever it opens, and shortly after a step has something new.</summary>
public sealed class UnlockUIController : BaseLogicSys<UnlockUIController>
{
    private const float CheckDelay = 0.5f;
    private const int Idle = -1;

    private readonly UnlockProgress[] m_unlockProgresses =
    [
        new ShowKeppSkillProgress(),
        new DyRewardProgress(),
        new ShowContinueLastLevelProgress(),
        new NewWeaponProgress(),
        new UnlockFuncProgress(),
        new ShowLvUpProgress(),
        new ShowFirstChargeProgress(),
        new TargetGiftProgress(),
        new ShowGuaJiTipProgress(),
        new WeapnDevelopUpProgress(),
    ];

    private int m_idx = Idle;
    private bool m_bNeedReCheck;
    private bool m_drity;
    private bool m_hasToldNews;
    private bool m_isMainUINew;
    private bool m_isEntered;
    private bool m_hasLeftOut;
    private GameTimer? m_delayCheck;

    public bool IsInProgress => m_idx != Idle;

    /// <summary>It would lie over the news, or jump behind them.</summary>
    private static bool IsRewardShown => UISys.Mgr.CheckWindowValid<GetRewardUI>();

    private static bool IsInFront =>
        Array.TrueForAll(
            UISys.Mgr.GetAllWindowList(),
            static window => window is GameMainUI or LoadingUI || window.IsPassing || window.IsSpecUI()
        );

    /// <summary>Not while a battle that begins closes the windows one by one, or is still to be reached.</summary>
    public static bool InMainUI() =>
        UISys.Mgr.CheckWindowValid<GameMainUI>()
        && BattleSys.Instance is { CurBattleState: not ClientBattleState.Loading, HasRelayBattle: false };

    public override bool OnInit()
    {
        foreach (var step in m_unlockProgresses)
            step.Init();
        GameEvent.AddListener(ICommUI_Event.MainUIShowed, OnMainUIShowed);
        return true;
    }

    public override void OnUpdate()
    {
        // A step whose window went with the main screen will never end.
        if (IsInProgress && !InMainUI())
            Stop();
        if (m_isMainUINew)
        {
            m_isMainUINew = false;
            Check();
        }
        if (m_hasLeftOut && !IsInProgress && InMainUI() && IsInFront)
            (m_hasLeftOut, m_drity) = (false, true);
        if (!m_drity || !InMainUI() || IsRewardShown)
            return;
        m_drity = false;
        m_delayCheck ??= GameTimerMgr.Instance.CreateOnceTimer("UnlockUIController DelayCheck", CheckDelay, DelayCheck);
    }

    public override void OnRoleLogout()
    {
        Stop();
        (m_isEntered, m_hasLeftOut) = (false, false);
        foreach (var step in m_unlockProgresses)
            step.OnRoleLogout();
    }

    public void MakeDrity() => m_drity = true;

    /// <summary>There is something new that can't wait for other news.</summary>
    public void CheckNow()
    {
        m_drity = !InMainUI() || IsRewardShown;
        if (!m_drity)
            Check();
    }

    public void Check()
    {
        if (!InMainUI())
            return;
        if (IsInProgress)
            m_bNeedReCheck = true;
        else
            RunFrom(0);
    }

    public void MoveNext(UnlockProgress progress)
    {
        if (!IsInProgress || m_unlockProgresses[m_idx] != progress)
            return;
        if (InMainUI())
            RunFrom(m_idx + 1);
        else
            Stop();
    }

    /// <summary>After a login, to build it has taken most of this frame. After a battle a window may come back at once, and belongs over the popups.</summary>
    private void OnMainUIShowed()
    {
        // Whoever has just given up is sold nothing either.
        m_hasToldNews = m_isEntered && BattleSys.Instance.WasLeft;
        if (m_isEntered)
            Check();
        else
            (m_isEntered, m_isMainUINew) = (true, true);
    }

    private void RunFrom(int first)
    {
        for (m_idx = first; m_idx < m_unlockProgresses.Length; m_idx++)
        {
            var step = m_unlockProgresses[m_idx];
            var isUntimely = step.HasTime && !IsInFront;
            m_hasLeftOut |= isUntimely;
            if (isUntimely || step.IsOffer && m_hasToldNews || !step.StartProgress())
                continue;
            m_hasToldNews |= !step.IsOffer;
            return;
        }
        var again = m_bNeedReCheck;
        Stop();
        if (again)
            Check();
    }

    private void Stop() => (m_idx, m_bNeedReCheck) = (Idle, false);

    private void DelayCheck()
    {
        m_delayCheck = null;
        if (IsRewardShown)
            m_drity = true;
        else
            Check();
    }
}
