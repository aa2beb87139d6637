namespace Holm.Battle;

#pragma warning disable HOLM901 // Real time decides when a frame runs, never what happens in it.

/// <summary>Decides at each engine update how many frames to run. This one plays a local battle against the game's clock.</summary>
public class BattleStep
{
    // A frame that is shorter runs at every update.
    private const double ShortestTimedFrame = 0.01;

    // Seconds without a command after which a battle stands still in the bag, so that its record stays short enough to be replayed.
    private const int RestAfter = 10;

    private Action<uint>? m_lateStep;
    private uint m_lastBusyFrame;
    protected Battle m_ownBattle = null!;
    protected uint m_currFrame;

    /// <summary>When the last frame was due.</summary>
    protected double m_lastFrameTime;

    public uint CurrFrameId => m_currFrame;
    public virtual BattleContext Context => m_ownBattle.Context;
    public virtual int RealFps => 0;

    protected virtual void OnInit() { }

    public void Init(Battle battle)
    {
        m_ownBattle = battle;
        OnInit();
    }

    /// <summary>At most one frame: a slow machine slows the battle down, and after a long pause the missed frames are forgotten.</summary>
    public virtual void UpdateStep()
    {
        if (!m_ownBattle.IsStartBattle())
            return;
        var now = BattleContext.Driver.GetEngineTime();
        if (IsResting())
        {
            m_lastFrameTime = now;
            return;
        }
        var length = Seconds(Context.deltaTime);
        if (length <= ShortestTimedFrame || m_currFrame == 0)
        {
            StepNext();
            m_lastFrameTime = now;
            return;
        }
        var due = m_lastFrameTime + length;
        if (now < due)
            return;
        StepNext();
        m_lastFrameTime = due + 2 * length < now ? now : due;
    }

    /// <summary>One frame, in the order that every kind of play shares.</summary>
    public void Simulate(uint frameId)
    {
        UpdateContextTime(frameId);
        var input = Context.input;
        input.BeginFrame(frameId);
        input.RunCmd(frameId);
        m_ownBattle.FixedUpdate(frameId);
        input.EndFrame(frameId);
        m_lateStep?.Invoke(frameId);
    }

    /// <summary>Runs one frame, whatever the clock says.</summary>
    public void StepNext() => Simulate(++m_currFrame);

    public void UpdateContextTime(uint frameId) => Context.time = Context.deltaTime * frameId;

    /// <summary>Starts the clock anew, so that no frame is overdue.</summary>
    public void RecoverFrameTime() => m_lastFrameTime = BattleContext.Driver.GetEngineTime();

    /// <summary>Called after every frame with its number.</summary>
    public void SetLateStepAction(Action<uint>? action) => m_lateStep = action;

    // Where merging has a limit, the clock runs on.
    private bool IsResting()
    {
        var logic = Context.logic;
        if (logic.GetCurGamePlayStage() != BattleGamePlayStage.MergeBagStage || logic.GetLastMergeTime() > 0 || Context.input.HasCmd)
            m_lastBusyFrame = m_currFrame;
        return m_currFrame >= m_lastBusyFrame + RestAfter * Context.fps;
    }

    protected static double Seconds(FP time) => (double)time.RawValue / FP.L_ONE;
}
