namespace Holm.Battle;

/// <summary>Runs a co-op battle: only frames that the server has sent.</summary>
public sealed class BattleRelayStep : BattleStep
{
    public int SmoothWindowCount => throw new NotImplementedException();

    public void BindSource(BattleClient client, RelayFrameDataSet source) => throw new NotImplementedException();
    public void RefreshSmoothFrame() => throw new NotImplementedException();
}
