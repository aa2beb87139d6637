namespace Holm.Battle;

/// <summary>Runs delayed and repeated work in battle time. It is the first system of each frame.</summary>
public sealed class FTimerMgr : BattleSystem
{
    public FTimer CreateOnceTimer(string source, FP elapse, Action action) => throw new NotImplementedException();
    public void CreateLoopTimer(ref FTimer? timer, string source, FP interval, Action action) => throw new NotImplementedException();
    public void CreateLoopFrameTimer(ref FTimer? timer, string source, Action action) => throw new NotImplementedException();
    public FTimer CreateOnceFrameTimer(string source, Action action) => throw new NotImplementedException();
    public void DestroyTimer(ref FTimer? timer) => throw new NotImplementedException();
}
