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
        Frames = 600;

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

        // The first round warms everything up.
        for (var round = 0; round < 2; round++)
        {
            var (times, bytes, steps, living) = (new double[Frames], new long[2], new int[2], 0L);
            for (var i = 0; i < Frames; i++)
            {
                living += TopUp();
                var (step, start, allocated) = (
                    BattleCoreSys.Instance.CurrentBattle!.BattleStep.CurrFrameId,
                    Stopwatch.GetTimestamp(),
                    GC.GetAllocatedBytesForCurrentThread()
                );
                engine.Step();
                var kind = BattleCoreSys.Instance.CurrentBattle?.BattleStep.CurrFrameId == step ? 0 : 1;
                bytes[kind] += GC.GetAllocatedBytesForCurrentThread() - allocated;
                steps[kind]++;
                times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }
            if (round == 0)
                continue;
            Array.Sort(times);
            Console.WriteLine(
                $"""
                monsters                     {living / Frames, 8}
                time a frame                 {times.Average(), 8:0.00}   ms on average, {times[Frames / 2]:0.00} in the middle, {times[
                    Frames * 99 / 100
                ]:0.00} at the 99th percentile (16.6)
                bytes, frames without a step {bytes[0] / Math.Max(1, steps[0]), 8}   (0)
                bytes, frames with a step    {bytes[1] / Math.Max(1, steps[1]), 8}
                draw calls                   {Graphics.drawCalls, 8}
                """
            );
        }
    }

    /// <summary>Strong ones come for all that have died.</summary>
    private static int TopUp()
    {
        var living = 0;
        foreach (var (_, actor) in ActorManager.Instance.GetAllActor())
            if (actor is GameMonsterActor)
                living++;
        var context = BattleCoreSys.Instance.CurrentBattle!.Context;
        if (context.actorMgr.GetWallEntity() is not { } wall)
            return living;
        for (var i = living; i < Monsters; i++)
        {
            var param = FMemPool<MonsterCreateParam>.Instance.Alloc();
            (param.m_monsterID, param.m_ownerActorID, param.m_hpAddRate, param.m_atkAddRate) = (
                s_kinds[i % s_kinds.Length],
                wall.ActorID,
                100,
                FP.One / 1000
            );
            var data = ActorEntityCreateData.CreateMonsterCreateData(param, ActorEntitySide.SideDef, wall.OwnPlayer);
            data.SetBornPos(new TSVector((i * 37 % 60 - 30) / (FP)10, 0, 4 + i * 53 % 60 / (FP)10), TSVector.back);
            if (context.actorMgr.CreateActorEntity(data) is { } monster)
                monster.Target = wall;
        }
        return living;
    }

    private static readonly uint[] s_kinds = [1001, 1002, 1003, 1004];
}
