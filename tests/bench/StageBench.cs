/*
 * Plays one battle stage for over ten thousand frames and prints what a frame costs in time and in
 * allocated bytes. Run brings the stage up once; Pass then ages it unmeasured before each Measure,
 * first with monsters that may die and later with healed ones. MeasureBirths comes last because it
 * destroys the monsters the others need. All of them reach the running battle through
 * BattleCoreSys and rely on TopUp to fill the stage up to 200. The figures are printed and
 * compared with nothing.
 */
using System.Diagnostics;
using Holm.Battle;
using Holm.Engine;
using Holm.Game;

namespace Holm.Bench;

/// <summary>
/// A stage of the first chapter as players see it, with 200 monsters at once: the simulation, its 30 steps a second and everything that shows them, but the
/// calls into the graphics driver. Needs the compiled content.
/// </summary>
internal static class StageBench
{
    private const int Monsters = 200,
        Health = 100_000,
        YoungFrames = 600,
        WarmUpFrames = 6800,
        SettledFrames = 3000;

    public static void Run()
    {
        Environment.SetEnvironmentVariable("HOLM_DEVELOPER", "1");
        Assets.Mount();
        using var engine = EngineHost.Silent();
        GameMain.RegisterScene();
        Scenes.Load(GameMain.SceneName);
        engine.Step(frames: 240);
        Scenes.Load("BattleStage4");
        engine.Step(frames: 200);

        // Players don't see the frame rate's panel.
        EngineObject.Destroy(DebugSys.Instance.GetDebugGo().GetComponent<FPSBehaviour>());

        // These 600 frames go by unmeasured, which keeps the costs of the first ones out of the
        // figures. Without healing the births go on during the measured part as well.
        Pass(engine, YoungFrames, heal: false);
        Console.WriteLine("From its tenth second on: monsters are born and die, pools grow, the first level-up opens its window");
        Measure(engine, YoungFrames, heal: false);

        Pass(engine, WarmUpFrames, heal: true);
        Console.WriteLine("\nSettled: the same monsters all the time, and every pool is full");
        Measure(engine, SettledFrames, heal: true);
        MeasureBirths(engine);
    }

    /// <summary>Actors and their parts are made anew for each monster; its model and its bar come from pools.</summary>
    private static void MeasureBirths(EngineHost engine)
    {
        var actors = BattleCoreSys.Instance.CurrentBattle!.Context.actorMgr;
        // FindAll puts the matches in a list of its own, so destroying actors can't disturb the
        // walk over m_listActor.
        actors.m_listActor.FindAll(static actor => actor is MonsterEntity).ForEach(monster => actors.DestroyActor(monster));
        engine.Step();
        var before = GC.GetAllocatedBytesForCurrentThread();
        // TopUp returns how many lived before it made any. With none left, 200 - 0 = 200 births
        // share the bytes.
        var born = Monsters - TopUp(heal: true);
        Console.WriteLine($"\nbytes a birth                {(GC.GetAllocatedBytesForCurrentThread() - before) / born, 8}");
    }

    private static void Pass(EngineHost engine, int frames, bool heal)
    {
        for (var i = 0; i < frames; i++)
        {
            TopUp(heal);
            engine.Step();
        }
    }

    private static void Measure(EngineHost engine, int frames, bool heal)
    {
        var (times, bytes, counts, living) = (new double[frames], new long[2], new int[2], 0L);
        var battle = BattleCoreSys.Instance.CurrentBattle!.BattleStep;
        for (var i = 0; i < frames; i++)
        {
            // Comes before the clock and the byte count are read, so that births aren't charged to
            // the frame.
            living += TopUp(heal);
            var (step, start, allocated) = (battle.CurrFrameId, Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            engine.Step();
            // The battle's frame number changes only if this frame ran a step of the simulation:
            // unchanged is kind 0, changed is kind 1.
            var kind = battle.CurrFrameId == step ? 0 : 1;
            bytes[kind] += GC.GetAllocatedBytesForCurrentThread() - allocated;
            counts[kind]++;
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        // Once sorted, 600 times have their middle at index 300 and the 99th percentile at 594,
        // with five slower frames above it.
        Array.Sort(times);
        var (middle, worst) = (times[frames / 2], times[frames * 99 / 100]);
        Console.WriteLine(
            $"""
            monsters                     {living / frames, 8}
            time a frame                 {times.Average(), 8:0.00}   ms on average (1.5), {middle:0.00} in the middle, {worst:0.00} at the 99th percentile (16.6)
            bytes, frames without a step {bytes[0] / Math.Max(1, counts[0]), 8}   (100)
            bytes, frames with a step    {bytes[1] / Math.Max(1, counts[1]), 8}   (100), {counts[1]} steps
            draw calls                   {Graphics.drawCalls, 8}
            """
        );
    }

    /// <summary>Strong ones come for all that have died. While all are healed the stage never ends.</summary>
    private static int TopUp(bool heal)
    {
        // Counts those alive on entry and leaves out the ones made below; MeasureBirths depends on
        // that.
        var living = 0;
        foreach (var (_, actor) in ActorManager.Instance.GetAllActor())
        {
            if (actor is not GameMonsterActor { BindEntity.ActorData: var monster })
                continue;
            living++;
            if (heal)
                monster.SetHP(Health, Health);
        }
        var context = BattleCoreSys.Instance.CurrentBattle!.Context;
        // The wall gives new monsters their owner and their target, so without it none are made.
        if (context.actorMgr.GetWallEntity() is not { } wall)
            return living;
        if (heal)
            wall.OwnPlayer!.m_hp = wall.OwnPlayer.m_maxHp;
        // Goes on from the number of the living: with 198 alive, i is 198 and 199, which picks
        // kinds 1003 and 1004.
        for (var i = living; i < Monsters; i++)
        {
            var param = FMemPool<MonsterCreateParam>.Instance.Alloc();
            param.m_monsterID = s_kinds[i % s_kinds.Length];
            param.m_ownerActorID = wall.ActorID;
            param.m_hpAddRate = 100;
            param.m_atkAddRate = FP.One / 1000;
            var data = ActorEntityCreateData.CreateMonsterCreateData(param, ActorEntitySide.SideDef, wall.OwnPlayer!);
            // Spreads them over x from -3.0 to 2.9 and z from 4.0 to 9.9; i = 1 gives 0.7 and 9.3.
            // Neither 37 nor 53 shares a factor with 60, so places repeat only after 60 monsters.
            data.SetBornPos(new TSVector((i * 37 % 60 - 30) / (FP)10, 0, 4 + i * 53 % 60 / (FP)10), TSVector.back);
            if (context.actorMgr.CreateActorEntity(data) is { } monster)
                monster.Target = wall;
        }
        return living;
    }

    private static readonly uint[] s_kinds = [1001, 1002, 1003, 1004];
}
