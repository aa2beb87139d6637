using Holm.Battle;

namespace Holm.Server;

/// <summary>
/// A fight that nobody sees, beside the first stage that is entered. While its player still packs his bag, the runtime compiles the rules
/// of fights; else it would do so in the middle of his, and the game that runs this server would stumble each time.
/// </summary>
internal static class Rehearsal
{
    // Of the battle: by then most weapons, monsters and skills have had their turn.
    private const uint Frames = 60 * BattleClientConfig.Fps;

    private static int s_begun;

    /// <summary>Does nothing the second time, nor where the time stands still meanwhile.</summary>
    public static void Begin(ServerOptions options, CSLevelNotifyEnterStage stage, int logicType)
    {
        if (!options.TicksByItself || Interlocked.Exchange(ref s_begun, 1) != 0)
            return;
        // The simulation keeps its state by the thread, and the message may go on to be changed.
        var own = Records.Unpack<CSLevelNotifyEnterStage>(Records.Pack(stage));
        new Thread(() => Play(options, own, logicType)) { IsBackground = true, Name = "rehearsal" }.Start();
    }

    private static void Play(ServerOptions options, CSLevelNotifyEnterStage stage, int logicType)
    {
        try
        {
            BattleCoreMgr.RegDriver(new HeadlessDriver(options));
            var battle = BattleCoreMgr.CreateBattle(BattleCoreMgr.CreateContext(BattleClientConfig.Fps, stage.RandSeed))!;
            var (input, step) = (new BattleRuntimeInput(), new BattleStep());
            if (battle.StartLevel(HeadlessDriver.ToStartParam(stage, logicType), input, step))
                while (!battle.HasBattleProcessFinish && step.CurrFrameId < Frames)
                {
                    foreach (var player in battle.Context.playerMgr.m_listBattlePlayer)
                        if (!BagBot.Choose(player, input) && !battle.Context.logic.IsFightStage())
                            BagBot.Move(player, input);
                    step.StepNext();
                }
            BattleCoreMgr.DestroyBattle(battle);
        }
        catch (Exception e)
        {
            options.LogError($"server: the rehearsal of a battle: {e}");
        }
    }
}
