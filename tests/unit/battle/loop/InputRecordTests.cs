/*
 * Checks how the commands of a battle are recorded, saved, loaded again and passed to a battle
 * that runs beside it. Record stores one frame's commands for one player, and Save turns a set
 * into hex text, so tests can compare exact bytes. The tests also cover the limits: 500 commands
 * for a record and ten for a frame passed to another battle.
 */
using Holm.Core;
using static Holm.Battle.FrameCmdType;

namespace Holm.Battle.Tests;

public class InputRecordTests
{
    private readonly TestDriver m_driver = new();
    private readonly InputCmdDataSet m_set = new();

    [Fact]
    public void A_battle_without_commands_is_short()
    {
        m_set.BeginFrameInput(20, 1);
        m_set.EndFrameInput();
        m_set.TotalRunFrameCount = 20;

        // The second number is the frame count, 0x14 = 20. The last two are player 1 and its zero
        // commands, so an idle player still gets an entry.
        Assert.Equal("0000000100000014010000000100000000", Save());
    }

    [Fact]
    public void Commands_are_saved_in_order_with_their_frame()
    {
        Record(3, 1, Move(7, -1), Move(8, 2));
        // An empty frame adds nothing to what is saved: player 2 ends up with a single command,
        // from frame 5.
        Record(3, 2);
        Record(5, 2, Move(1, 1));
        m_set.TotalRunFrameCount = 6;

        // After the frame count 6 and the player count 2 comes each player with its number of
        // commands. Each command carries its own frame and type, so frame 3 appears twice. 0A is
        // the move's type 10, and a grid of -1 is saved as FFFFFFFF.
        Assert.Equal(
            "000000010000000602"
                + "0000000100000002"
                + "000000030A00000007FFFFFFFF"
                + "000000030A0000000800000002"
                + "0000000200000001"
                + "000000050A0000000100000001",
            Save()
        );
        Assert.Equal([2, 1], m_set.GetFrameDataCnt());
        Assert.Equal(4u, m_set.m_allPlayerSet[0].TotalHasDataFrameCount);
    }

    [Fact]
    public void A_loaded_record_gives_each_frame_once()
    {
        Record(3, 1, Move(7, -1), Move(8, 2));
        Record(9, 1, Move(9, 3));
        m_set.TotalRunFrameCount = 10;
        var saved = Save();
        var data = new InputFrameSaveData();
        // Two hex digits make one byte, hence half the text's length.
        Assert.Equal(
            PbError.ErrorType.PB_NO_ERROR,
            data.unpack(new PbReadBuf(Convert.FromHexString(saved), saved.Length / 2), 0, new PbStack())
        );

        var loaded = InputCmdDataSet.FromSaveData(data);

        Assert.Equal(saved, Save(loaded));
        var player = loaded.m_allPlayerSet[0];
        // Asking for a frame without commands gives null and uses nothing up: frame 3 is still
        // there afterwards, with both its commands together again.
        Assert.Null(player.PopFrameData(2));
        Assert.Equal([7u, 8u], player.PopFrameData(3)!.m_listCmd.Select(cmd => cmd.Data.MoveBagItem!.ItemUID));
        Assert.Null(player.PopFrameData(4));
        Assert.Equal(9u, player.PopFrameData(9)!.m_frameId);
        Assert.Equal(10u, loaded.TotalRunFrameCount);
    }

    [Fact]
    public void A_full_record_is_reported_once_and_one_command_more_spoils_it() =>
        OwnThread.Run(
            m_driver,
            () =>
            {
                // One command in each frame fills the record exactly to its 500, and it can still
                // be saved.
                for (var frame = 1u; frame <= 500; frame++)
                    Record(frame, 1, Move(frame, 0));
                Assert.NotEqual("", Save());
                Assert.Contains("maxCnt: 500, FrameID: 501, CmdRun: 10, m_dicCmdTypeCnt: 10|500、", Assert.Single(m_driver.Exceptions));

                // Command 501 is too many: saving now fails, yet no second exception is reported.
                Record(501, 1, Move(1, 0));
                Assert.Equal("", Save());
                Assert.Single(m_driver.Exceptions);
            }
        );

    [Fact]
    public void A_battle_beside_gets_the_first_ten_commands_of_the_frame()
    {
        // Twelve commands in one frame, of which ten are passed on. The last of those has item 10,
        // so it is the end that is dropped and not the beginning.
        Record(4, 1, [.. Enumerable.Range(1, 12).Select(uid => Move((uint)uid, 0))]);
        var buffer = new PbWriteBuf(1000);
        m_set.GetCurrStepSerilizeData(4, buffer);

        var data = new BattleStepFrameInputData();
        data.unpack(new PbReadBuf(buffer.beginPtr, buffer.position), 0, new PbStack());
        Assert.Equal((4u, 1, 1u, 10), (data.FrameID, data.PlayerCount, data.PlayerData[0].ActorID, data.PlayerData[0].CmdCount));
        Assert.Equal(10u, data.PlayerData[0].CmdData[9].Data.MoveBagItem!.ItemUID);
    }

    private static BattleFrameCmd Move(uint uid, int grid)
    {
        var cmd = FProtoUtil.BuildFrameCmdData(FRAME_CMD_MOVE_BAG_ITEM);
        (cmd.Data.MoveBagItem!.ItemUID, cmd.Data.MoveBagItem.TargetGridIdx) = (uid, grid);
        return cmd;
    }

    /// <summary>
    /// Commands can only be added between the begin and the end of a frame. Calling this without
    /// commands records an empty frame.
    /// </summary>
    private void Record(uint frame, uint player, params BattleFrameCmd[] cmds)
    {
        m_set.BeginFrameInput(frame, player);
        foreach (var cmd in cmds)
            m_set.AddCmd(BattleCmdRunFactory.CreateRunData(cmd)!);
        m_set.EndFrameInput();
    }

    /// <summary>
    /// Returns an empty text if the set can't be saved. The buffer is larger than its content, so
    /// only the bytes up to position are converted.
    /// </summary>
    private string Save(InputCmdDataSet? set = null)
    {
        var buffer = new PbWriteBuf(100_000);
        return (set ?? m_set).ToSerilizeData(buffer) ? Convert.ToHexString(buffer.beginPtr!, 0, buffer.position) : "";
    }
}
