using System.Diagnostics;
using Holm.Battle;
using Holm.Battle.Tests;

namespace Holm.Bench;

/// <summary>What the battle's numbers cost beside the machine's own, and what a frame full of monsters takes.</summary>
internal static class BattleBench
{
    private const int Count = 4096;
    private const int Rounds = 200;

    public static void Run()
    {
        var random = new Random(1);
        var x = Enumerable.Range(0, Count).Select(_ => (random.NextDouble() * 2 - 1) * Math.Pow(10, random.Next(-2, 4))).ToArray();
        var y = Enumerable.Range(0, Count).Select(_ => (random.NextDouble() * 2 - 1) * Math.Pow(10, random.Next(-2, 4))).ToArray();
        var a = x.Select(FromDouble).ToArray();
        var b = y.Select(FromDouble).ToArray();
        var real = new double[Count];
        var point = new FP[Count];

        Compare("multiplication", 3, () => { for (var i = 0; i < Count; i++) real[i] = x[i] * y[i]; }, () => { for (var i = 0; i < Count; i++) point[i] = a[i] * b[i]; });
        Compare("division", 8, () => { for (var i = 0; i < Count; i++) real[i] = x[i] / y[i]; }, () => { for (var i = 0; i < Count; i++) point[i] = a[i] / b[i]; });
        Compare("square root", 8, () => { for (var i = 0; i < Count; i++) real[i] = Math.Sqrt(Math.Abs(x[i])); }, () => { for (var i = 0; i < Count; i++) point[i] = FP.Sqrt(FP.Abs(a[i])); });
        Compare("sine", 3, () => { for (var i = 0; i < Count; i++) real[i] = Math.Sin(x[i]); }, () => { for (var i = 0; i < Count; i++) point[i] = FP.Sin(a[i]); });
        RunMonsters();
    }

    /// <summary>Two hundred monsters come to the wall, then attack or wait there under fire, for ten minutes of battle.</summary>
    private static void RunMonsters()
    {
        const int monsters = 200, frames = 18000;
        BattleCoreMgr.RegDriver(new TestDriver().Add(Rows.Level()).AddWeapons().Add(
            Rows.Model(), Rows.Monster(change: row => (row.Hp, row.AITaskID, row.Skills[0]) = (int.MaxValue, 5, 2)), Rows.Wave(monsters),
            Rows.Task(1, AITaskType.MoveFollowType, [], 1, 0, 1), Rows.Task(2, AITaskType.AttackType, [], 1),
            Rows.Task(3, AITaskType.WaitType, [], FP.Half, 1, 0, 2), Rows.Task(4, AITaskType.RandomSelectType, [2, 3], 1, 1),
            Rows.Task(5, AITaskType.SequeneceType, [1, 4], 1)));
        var battle = new TestBattle(change: param => param.m_battlePlayerCreateParam[0].m_baseAttrData.MaxHp = int.MaxValue);
        battle.Context.logic.visual = null; // nobody looks

        battle.Run(900);
        var times = new double[frames];
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame < frames; frame++)
        {
            var start = Stopwatch.GetTimestamp();
            battle.Run();
            times[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        Array.Sort(times);
        Console.WriteLine(
            $"{battle.MonsterCount} monsters: mean {times.Average():f3} ms (limit 0.25), 99th percentile {times[frames * 99 / 100]:f3} ms (limit 0.6), "
            + $"{allocated} bytes allocated, {int.MaxValue - battle.Player.m_hp} damage to the wall");
    }

    private static FP FromDouble(double value) => new((long)(value * FP.L_ONE));

    private static void Compare(string name, double limit, Action real, Action point)
    {
        var (fast, own) = (Measure(real), Measure(point));
        Console.WriteLine($"{name,-16} double {fast:f2} ns, fixed point {own:f2} ns: {own / fast:f1} times (limit {limit})");
    }

    private static double Measure(Action action)
    {
        var best = double.MaxValue;
        for (var attempt = 0; attempt < 20; attempt++)
        {
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < Rounds; i++) action();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalNanoseconds / Rounds / Count);
        }
        return best;
    }
}
