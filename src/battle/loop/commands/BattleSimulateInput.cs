/*
 * Feeds a record back into the players' queues frame by frame. BindRelayData must come before the
 * first frame, and playing uses the record up.
 */
namespace Holm.Battle;

/// <summary>The input of a replay.</summary>
public sealed class BattleSimulateInput : BattleInput
{
    private InputCmdDataSet m_input = null!;

    public void BindRelayData(InputCmdDataSet input) => m_input = input;

    protected override void CollectInput(uint frameId)
    {
        foreach (var playerSet in m_input.m_allPlayerSet)
        {
            // Null means that this player has nothing due yet.
            if (playerSet.PopFrameData(frameId) is not { } frame)
                continue;
            foreach (var cmd in frame.m_listCmd)
                AddCmdData(cmd, playerSet.m_playerID);
        }
    }
}
