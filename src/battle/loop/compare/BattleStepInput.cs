namespace Holm.Battle;

/// <summary>The input of the battle that runs beside another to find where they differ: one frame at a time, each used once.</summary>
public sealed class BattleStepInput : BattleInput
{
    private readonly BattleStepFrameInputData m_inputData = new();
    private readonly PbStack m_stack = new();
    private bool m_inputValid;

    /// <summary>Without a buffer the coming frame has no commands.</summary>
    public bool SetFrameInputData(PbReadBuf? readBuff)
    {
        m_inputValid = false;
        if (readBuff == null)
            return true;
        m_inputValid = !FProtoUtil.Check(m_inputData.unpack(readBuff, 0, m_stack));
        return m_inputValid;
    }

    protected override void CollectInput(uint frameId)
    {
        if (!m_inputValid)
            return;
        foreach (var player in m_inputData.PlayerData.Take(m_inputData.PlayerCount))
        foreach (var cmd in player.CmdData.Take(player.CmdCount))
            AddCmdData(cmd, player.ActorID);
    }

    protected override void OnEndFrame(uint frameId) => m_inputValid = false;
}
