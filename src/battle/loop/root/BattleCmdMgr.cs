namespace Holm.Battle;

/// <summary>One player's commands of the coming frame, in the order in which they came.</summary>
public sealed class BattleCmdMgr(uint playerID, BattleContext context)
{
    public uint PlayerID { get; } = playerID;

    public void AddCmdData(BattleFrameCmd cmdData) => throw new NotImplementedException();
    public void RunFrameCmd() => throw new NotImplementedException();
    public void EndFrame() => throw new NotImplementedException();
}
