/*
 * Holds the plain records that recorded commands are written into and read back from.
 * InputFrameSaveData carries a whole battle, with a frame id on each command;
 * BattleStepFrameInputData carries one frame, with the id once at the top. Each array goes with
 * the count named in its attribute, and readers take only that many entries.
 */
namespace Holm.Battle;

/// <summary>The record of a battle as it travels.</summary>
[BattleRecord]
public sealed partial class InputFrameSaveData
{
    public int Version;
    public uint TotalRunFrameCount;
    public byte PlayerCount;

    [Counted(nameof(PlayerCount), 2)]
    public InputFrameOnePlayerData[] PlayerData;
}

[BattleRecord]
public sealed partial class InputFrameOnePlayerData
{
    public uint ActorID;

    /// <summary>Counts commands, not frames.</summary>
    public int FrameCount;

    /// <summary>
    /// Three commands in one frame take three entries, each repeating the frame id. The 500 equals
    /// InputCmdDataSet.MaxFrameCmdCnt, so change the two together.
    /// </summary>
    [Counted(nameof(FrameCount), 500)]
    public BattleOtherFrameCmd[] FrameData;
}

[BattleRecord]
public sealed partial class BattleOtherFrameCmd
{
    public uint FrameID;
    public BattleFrameCmd CmdData;
}

/// <summary>The commands of a single frame.</summary>
[BattleRecord]
public sealed partial class BattleStepFrameInputData
{
    public uint FrameID;
    public byte PlayerCount;

    [Counted(nameof(PlayerCount), 2)]
    public BattleStepFrameOnePlayer[] PlayerData;
}

[BattleRecord]
public sealed partial class BattleStepFrameOnePlayer
{
    public uint ActorID;
    public int CmdCount;

    [Counted(nameof(CmdCount), 10)]
    public BattleFrameCmd[] CmdData;
}
