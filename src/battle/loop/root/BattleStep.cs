namespace Holm.Battle;

/// <summary>Decides at each engine update how many frames to run. This one plays a local battle against the game's clock.</summary>
public class BattleStep
{
    protected Battle m_ownBattle = null!;
    protected uint m_currFrame;

    public uint CurrFrameId => m_currFrame;
    public virtual BattleContext Context => m_ownBattle.Context;
    public virtual int RealFps => 0;
    protected virtual void OnInit() { }

    public void Init(Battle battle)
    {
        m_ownBattle = battle;
        OnInit();
    }

    public virtual void UpdateStep() => throw new NotImplementedException();
    public void Simulate(uint frameId) => throw new NotImplementedException();

    /// <summary>Runs one frame, whatever the clock says.</summary>
    public void StepNext() => throw new NotImplementedException();
    public void UpdateContextTime(uint frameId) => throw new NotImplementedException();
    public void RecoverFrameTime() => throw new NotImplementedException();
    public void SetLateStepAction(Action<uint>? action) => throw new NotImplementedException();
}
