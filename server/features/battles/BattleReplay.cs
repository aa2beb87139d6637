using Holm.Battle;
using Holm.Exchange;

namespace Holm.Server;

/// <summary>How a stage ended on the server.</summary>
/// <param name="IsOver">False when the record stops before the battle does.</param>
/// <param name="Merges">The level that each merge has led to, by role.</param>
internal sealed record Replayed(bool IsWon, bool IsOver, CSBattleRunCheckData End, Dictionary<ulong, List<int>> Merges)
{
    public CSBattlePlayerRunData Of(ulong roleId) => End.PlayerRunData.Take(End.PlayerCount).First(player => player.RoleID == roleId);
}

/// <summary>Plays a stage again from what the clients did in it.</summary>
internal sealed class BattleReplay(World world)
{
    // Ten minutes are the longest battle. In the bag it stands still when nothing is done for ten seconds, so this holds every record.
    private const int Fps = 30,
        MostFrames = Fps * (600 + 10 * InputCmdDataSet.MaxFrameCmdCnt);

    private const uint FramesOfRelay = BattleClientConfig.Fps / RelayRoom.Fps;

    // The simulation keeps what this one hands out, for each thread.
    private readonly ThreadLocal<HeadlessDriver> m_driver = new(() => new HeadlessDriver(world.Options));

    // The game's clock runs twice as fast in a fight, at most; clocks count whole seconds, and the first monsters' way takes up to ten less.
    private const int MostSpeed = 2,
        Leeway = 2 + 10 / MostSpeed;

    /// <summary>Null when the record makes no sense, or can't have been played in so many seconds.</summary>
    /// <param name="claim">What the client says that it comes to. Without that it is no victory.</param>
    public Replayed? Play(CSLevelNotifyEnterStage stage, int logicType, byte[] record, uint seconds, CSBattleRunCheckData? claim)
    {
        var saved = new InputFrameSaveData();
        if (
            saved.unpack(new PbReadBuf(record, record.Length), 0, new PbStack()) != PbError.ErrorType.PB_NO_ERROR
            || saved.TotalRunFrameCount > Math.Min(MostFrames, ((long)seconds + Leeway) * MostSpeed * Fps)
        )
            return null;
        return Beside(
            stage,
            saved.TotalRunFrameCount,
            () =>
                Play(
                    stage,
                    logicType,
                    InputCmdDataSet.FromSaveData(saved),
                    (battle, record) =>
                        claim != null && BattleHelper.CheckResult(battle, record, claim, true) == CSBattleCheckResult.CS_BATTLE_CHECK_OK
                )
        );
    }

    /// <summary>The same for two, from the frames that the relay has sent them; null without any.</summary>
    public Replayed? Play(CSLevelNotifyEnterStage stage, int logicType, IReadOnlyList<CSRelayOnePlayerFrameCmd[]> frames) =>
        frames.Count == 0
            ? null
            : Beside(stage, frames.Count * FramesOfRelay, () => Play(stage, logicType, RecordOf(stage, frames), static (_, _) => true));

    /// <summary>Each stage that is opened has a seed of its own.</summary>
    private Replayed? Beside(CSLevelNotifyEnterStage stage, long frames, Func<Replayed?> play) =>
        world.Beside((stage.BattleGID, stage.RandSeed), frames, play);

    private static InputCmdDataSet RecordOf(CSLevelNotifyEnterStage stage, IReadOnlyList<CSRelayOnePlayerFrameCmd[]> frames)
    {
        var record = new InputCmdDataSet { TotalRunFrameCount = (uint)frames.Count * FramesOfRelay };
        for (var player = 1u; player <= stage.PlayerCnt; player++)
            record.m_allPlayerSet.Add(new InputCmdDataPlayerSet(player));
        foreach (var (i, commands) in frames.Index())
        foreach (var own in commands)
        {
            var set = record.m_allPlayerSet[own.PlayerID - 1];
            set.BeginFrameInput((uint)i * FramesOfRelay + 1);
            foreach (var command in own.FrameCmdData.Take(own.FrameCmdCount))
                set.AddCmd(FProtoUtil.Copy(command, null)!);
        }
        return record;
    }

    private Replayed? Play(
        CSLevelNotifyEnterStage stage,
        int logicType,
        InputCmdDataSet record,
        Func<Battle.Battle, InputCmdDataSet, bool> isSound
    )
    {
        BattleCoreMgr.RegDriver(m_driver.Value!);
        var battle = BattleCoreMgr.CreateBattle(BattleCoreMgr.CreateContext(Fps, stage.RandSeed));
        if (battle == null)
            return null;
        try
        {
            var (input, step) = (new BattleSimulateInput(), new BattleStep());
            input.BindRelayData(record);
            if (!battle.StartLevel(HeadlessDriver.ToStartParam(stage, logicType), input, step))
                return null;
            while (!battle.HasBattleProcessFinish && step.CurrFrameId < record.TotalRunFrameCount)
                step.StepNext();

            var end = new CSBattleRunCheckData();
            BattleHelper.ConvSnap2Cs(battle.GetCurrSnap(), end);
            var merges = battle.Context.playerMgr.m_listBattlePlayer.ToDictionary(
                static player => player.PlayerID,
                static player => player.m_mergeLvList.ToList()
            );
            return new Replayed(battle.IsBattleWin && isSound(battle, record), battle.Context.IsBattleFinish, end, merges);
        }
        finally
        {
            BattleCoreMgr.DestroyBattle(battle);
        }
    }
}
