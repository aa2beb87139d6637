namespace Holm.Battle;

/// <summary>The input of a co-op battle: own commands go to the server, and come back to all players in one frame.</summary>
public sealed class BattleRelayInput : BattleRuntimeInput
{
    public void BindSource(BattleClient client, RelayFrameDataSet source) => throw new NotImplementedException();
}
