namespace Holm.Battle;

/// <summary>Lets frames run evenly although they arrive in bursts.</summary>
public sealed class RelaySmoothTimeFrame
{
    public int SmoothWindowCount => throw new NotImplementedException();

    public void BindSource(int fps, RelayFrameDataSet frameSet) => throw new NotImplementedException();
    public void ResetWindow() => throw new NotImplementedException();
    public bool CanRunNextFrame(uint frameId, uint engineFrameCount, out bool reduceWindow) => throw new NotImplementedException();
}
