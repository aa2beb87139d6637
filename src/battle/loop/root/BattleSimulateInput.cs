/*
 * Takes a battle's commands from an InputCmdDataSet, given through BindRelayData, and not from
 * senders.
 */
namespace Holm.Battle;

/// <summary>The input of a replay.</summary>
public sealed class BattleSimulateInput : BattleInput
{
    public void BindRelayData(InputCmdDataSet input) => throw new NotImplementedException();
    protected override void CollectInput(uint frameId) => throw new NotImplementedException();
}
