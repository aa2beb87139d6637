namespace Holm.Battle;

/// <summary>The input of a co-op battle: own commands go to the server, and come back to all players in one frame.</summary>
public sealed class BattleRelayInput : BattleRuntimeInput
{
    private BattleClient m_client = null!;
    private RelayFrameDataSet m_source = null!;

    // In tenths.
    private uint m_speedUp;

    public void BindSource(BattleClient client, RelayFrameDataSet source)
    {
        m_client = client;
        m_source = source;
        m_speedUp = (uint)(client.SpeedUp * 10).AsInt;
    }

    public override void AddInputCmd(BattleFrameCmd cmdData, ulong roleID) => m_client.SendFrameCmdData(cmdData);

    /// <summary>Leaves the room once the battle is over.</summary>
    public override void LateUpdate()
    {
        if (Context.battle!.HasBattleProcessFinish)
            m_client.Close(CSRelayClientCloseReason.CS_RELAY_CLOSE_BATTLE_FIN);
    }

    protected override void CollectInput(uint frameId)
    {
        var frame = m_source.GetFrameData(frameId);
        if (frame.SpeedUp != m_speedUp && frame.SpeedUp != 0)
        {
            m_speedUp = frame.SpeedUp;
            m_client.SpeedUp = (FP)m_speedUp / 10;
            Context.logic.SendVisualEvent(EntityVisualEvent.RELAY_SPEED_UP_CHANGE, m_speedUp, canMerged: true);
        }
        for (var i = 0; i < frame.PlayerCount; i++)
        {
            var player = frame.PlayerData[i];
            for (var j = 0; j < player.FrameCmdCount; j++)
                AddCmdData(player.FrameCmdData[j], player.PlayerID);
        }
    }

    protected override void AfterRunCmd(uint frameId) => m_source.EndFrame(frameId);
}
