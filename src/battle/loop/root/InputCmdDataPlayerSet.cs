/*
 * Groups one player's recorded commands by frame; each frame's entry keeps its number and its
 * commands in the order AddCmd received them.
 */
namespace Holm.Battle;

public sealed class InputCmdDataPlayerSet(uint playerID)
{
    public uint m_playerID { get; } = playerID;
    public uint TotalHasDataFrameCount => throw new NotImplementedException();

    public InputCmdFrameData? PopFrameData(uint frameId) => throw new NotImplementedException();
}

public sealed class InputCmdFrameData
{
    public uint m_frameId;
    public List<BattleFrameCmd> m_listCmd = [];

    public void AddCmd(BattleFrameCmd cmdData) => m_listCmd.Add(cmdData);
}
