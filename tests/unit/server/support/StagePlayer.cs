/*
 * Plays a stage to its end without a screen and fills the report that a client would send. It
 * starts the battle with the stage's own seed, optionally idles and fumbles, and then lets BagBot
 * act for each player, one frame at a time. The recorded input, the length and the last snapshot
 * go into the report. An instance is set up through its init properties, and Merges is known after
 * Play.
 */
using Holm.Battle;
using Holm.Exchange;

namespace Holm.Server.Tests;

/// <summary>Plays a stage as the game does, without a screen, and reports it.</summary>
internal sealed class StagePlayer
{
    /// <summary>When he stops, though the stage isn't over.</summary>
    public int MostFrames { get; init; } = 30 * 600;

    /// <summary>How long he leaves the bag open before he does anything.</summary>
    public TimeSpan Idle { get; init; }

    /// <summary>How often he drops a piece before that where it can't lie.</summary>
    public int Fumbles { get; init; }

    /// <summary>Whether he fights with an empty bag.</summary>
    public bool IsLazy { get; init; }

    /// <summary>Whether he stands up when the wall has fallen.</summary>
    public bool Relives { get; init; }

    /// <summary>So many pieces he has merged.</summary>
    public int Merges { get; private set; }

    public CSLevelFinStageClientData Play(CSLevelNotifyEnterStage stage)
    {
        var report = new CSLevelFinStageClientData();
        OwnThread.Run(() => Play(stage, report));
        return report;
    }

    /// <summary>
    /// A missing file gives null instead of an exception.
    /// </summary>
    private static byte[]? Load(string file) =>
        File.Exists(Path.Combine(TestServer.ContentFolder, file)) ? File.ReadAllBytes(Path.Combine(TestServer.ContentFolder, file)) : null;

    private void Play(CSLevelNotifyEnterStage stage, CSLevelFinStageClientData report)
    {
        var clock = new FrameClock();
        var options = new ServerOptions
        {
            DataFolder = "",
            Key = "",
            ReadContent = Load,
            LogError = Assert.Fail,
            Time = clock,
        };
        BattleCoreMgr.RegDriver(new HeadlessDriver(options));
        var param = HeadlessDriver.ToStartParam(stage, new Tables(Load).Row<LevelBaseConfig>(stage.LevelID).LogicType);
        // Recording must be on before the level starts, because the input set is written into the
        // report at the end.
        param.m_needRecordInputSet = true;
        var battle = BattleCoreMgr.CreateBattle(BattleCoreMgr.CreateContext(30, stage.RandSeed))!;
        var (input, step) = (new BattleRuntimeInput(), new BattleStep());
        Assert.True(battle.StartLevel(param, input, step));
        // The clock moves only in this loop, one frame a turn: an Idle of two seconds takes 60
        // turns.
        for (; clock.Passed < Idle; clock.Pass())
            step.UpdateStep();
        for (var i = 0; i < Fumbles; i++)
        {
            var player = battle.Context.playerMgr.m_listBattlePlayer[0];
            // Needs at least one piece outside the bag. Each attempt gets a frame of its own.
            input.SendMoveBagItemCmd(player, player.GetMergeBagData().AllOutBagItemDatas[0].uid, 0);
            step.StepNext();
        }
        // The limit counts the frames from idling and fumbling too. The default of 18,000 is ten
        // minutes at 30 a second.
        while (!battle.HasBattleProcessFinish && step.CurrFrameId < MostFrames)
        {
            foreach (var player in battle.Context.playerMgr.m_listBattlePlayer)
            {
                var isInBag = battle.Context.logic.GetCurGamePlayStage() == BattleGamePlayStage.MergeBagStage;
                if (isInBag && IsLazy)
                    BagBot.Finish(player, input);
                else if (isInBag)
                    BagBot.Move(player, input);
                // The command is sent in either case, with Relives as the answer.
                if (player.IsDied())
                    input.SendRelivePlayerCmd(player, Relives.ToFlag());
                BagBot.Choose(player, input);
            }
            step.StepNext();
        }
        Merges = battle.Context.playerMgr.m_listBattlePlayer[0].m_mergeLvList.Count;
        // Whole seconds, rounded down: 100 frames give 3.
        report.LastTime = step.CurrFrameId / 30;
        report.StartParam.LevelID = (uint)stage.LevelID;
        // Writes straight into the report's own buffer, so DataSize has to tell how much of it is
        // filled.
        var written = new PbWriteBuf(report.InputData.Data, report.InputData.Data.Length);
        Assert.True(battle.InputSet.ToSerilizeData(written));
        report.InputData.DataSize = written.position;
        // The snapshot has to be taken before the battle is destroyed.
        BattleHelper.ConvSnap2Cs(battle.GetCurrSnap(), report.PlayerRunCheckData);
        BattleCoreMgr.DestroyBattle(battle);
    }

    /// <summary>Passes by frames of the battle.</summary>
    private sealed class FrameClock : TimeProvider
    {
        private long m_frames;

        public TimeSpan Passed => TimeSpan.FromSeconds(m_frames / 30.0);

        /// <summary>
        /// With 30 ticks a second and one tick a frame, elapsed times come out in battle time: 45
        /// frames are 1.5 seconds.
        /// </summary>
        public override long TimestampFrequency => 30;

        public override long GetTimestamp() => m_frames;

        public void Pass() => m_frames++;
    }
}
