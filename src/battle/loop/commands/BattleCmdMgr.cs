namespace Holm.Battle;

/// <summary>One player's commands of the coming frame, in the order in which they came.</summary>
public sealed class BattleCmdMgr(uint playerID, BattleContext context)
{
    // The record of a battle holds 500 commands of a player. Whoever moves things about for too long must stop early
    // enough that the battle can still be played to its end and be recorded. All peers count alike.
    private const int MaxBagCmdCnt = InputCmdDataSet.MaxFrameCmdCnt - 100;
    private const int MaxFightCmdCnt = InputCmdDataSet.MaxFrameCmdCnt - 10;

    private int m_cmdCnt;

    public uint PlayerID { get; } = playerID;
    public List<BattleCmdRun> ListCmd { get; } = [];

    /// <summary>Whether the record still takes a command of that type.</summary>
    public bool HasRoomFor(FrameCmdType type) => m_cmdCnt < MaxCmdCnt(type);

    /// <summary>The same, and a bag has to be open: what it would bring or cost after that would be lost.</summary>
    private bool IsTaken(FrameCmdType type) =>
        HasRoomFor(type) && (!BattleCmdRunFactory.IsOfBag(type) || context.logic is not { IsBagOpen: false });

    public void AddCmdData(BattleFrameCmd cmdData)
    {
        var cmdRun = BattleCmdRunFactory.CreateRunData(cmdData);
        if (cmdRun == null)
        {
            BLogger.Warning("create battle cmd failed: {0}", cmdData.Type);
            return;
        }
        cmdRun.BindActor(context);
        ListCmd.Add(cmdRun);
    }

    public void RunFrameCmd()
    {
        if (ListCmd.Count == 0)
            return;
        var player = PlayerID == 0 ? null : context.playerMgr.GetPlayerByIdx((int)PlayerID - 1);
        for (var i = 0; i < ListCmd.Count; i++)
        {
            var cmdRun = ListCmd[i];
            if (IsTaken((FrameCmdType)cmdRun.CmdType) && !cmdRun.ChangesNothing(player))
            {
                m_cmdCnt++;
                cmdRun.Run(player);
                continue;
            }
            ListCmd.RemoveAt(i--);
            Drop(cmdRun);
        }
    }

    public void EndFrame()
    {
        ListCmd.ForEach(Drop);
        ListCmd.Clear();
    }

    private static void Drop(BattleCmdRun cmdRun)
    {
        cmdRun.Clear();
        cmdRun.SelfDestroy();
    }

    private static int MaxCmdCnt(FrameCmdType type) =>
        type switch
        {
            FrameCmdType.FRAME_CMD_RELIVE or FrameCmdType.FRAME_CMD_END_BAG_STAGE => InputCmdDataSet.MaxFrameCmdCnt,
            _ when BattleCmdRunFactory.IsOfBag(type) => MaxBagCmdCnt,
            _ => MaxFightCmdCnt,
        };
}
