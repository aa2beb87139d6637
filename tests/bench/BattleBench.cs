/*
 * Prints two kinds of figures: the time of one FP operation beside the same on double, and the
 * time and memory of frames in a crowded battle. Run fills shared input arrays, hands pairs of
 * loops over them to Compare, which times both through Measure, and then calls RunMonsters. That
 * one builds a level, its monsters and its weapons in code, lets the battle warm up and times
 * frame after frame. The limits are only printed beside the results; nothing here fails when one
 * is passed.
 */
using System.Diagnostics;
using Holm.Battle;
using Holm.Battle.Tables;
using Holm.Battle.Tests;

namespace Holm.Bench;

/// <summary>What the battle's numbers cost beside the machine's own, and what a frame full of monsters takes.</summary>
internal static class BattleBench
{
    private const int Count = 4096;
    private const int Rounds = 200;

    public static void Run()
    {
        // The fixed seed gives the same operands on each run, so that results can be compared.
        var random = new Random(1);
        // Next(-2, 4) yields exponents from -2 to 3, so the values have either sign and magnitudes
        // from hundredths and less up to just under 1000.
        var x = Enumerable.Range(0, Count).Select(_ => (random.NextDouble() * 2 - 1) * Math.Pow(10, random.Next(-2, 4))).ToArray();
        var y = Enumerable.Range(0, Count).Select(_ => (random.NextDouble() * 2 - 1) * Math.Pow(10, random.Next(-2, 4))).ToArray();
        var a = x.Select(FromDouble).ToArray();
        var b = y.Select(FromDouble).ToArray();
        // The loops store their results here, so the work has a visible effect and can't be
        // dropped as unused.
        var real = new double[Count];
        var point = new FP[Count];

        Compare(
            "multiplication",
            3,
            () =>
            {
                for (var i = 0; i < Count; i++)
                    real[i] = x[i] * y[i];
            },
            () =>
            {
                for (var i = 0; i < Count; i++)
                    point[i] = a[i] * b[i];
            }
        );
        Compare(
            "division",
            8,
            () =>
            {
                for (var i = 0; i < Count; i++)
                    real[i] = x[i] / y[i];
            },
            () =>
            {
                for (var i = 0; i < Count; i++)
                    point[i] = a[i] / b[i];
            }
        );
        // Half of the operands or so are negative, hence the absolute value, which both sides pay
        // for alike.
        Compare(
            "square root",
            8,
            () =>
            {
                for (var i = 0; i < Count; i++)
                    real[i] = Math.Sqrt(Math.Abs(x[i]));
            },
            () =>
            {
                for (var i = 0; i < Count; i++)
                    point[i] = FP.Sqrt(FP.Abs(a[i]));
            }
        );
        Compare(
            "sine",
            3,
            () =>
            {
                for (var i = 0; i < Count; i++)
                    real[i] = Math.Sin(x[i]);
            },
            () =>
            {
                for (var i = 0; i < Count; i++)
                    point[i] = FP.Sin(a[i]);
            }
        );
        RunMonsters();
    }

    /// <summary>Two hundred monsters come to the wall, then attack or wait there under the fire of ten weapons, for ten minutes of battle.</summary>
    private static void RunMonsters()
    {
        // 18000 frames for ten minutes are 30 frames a second.
        const int monsters = 200,
            frames = 18000;
        const uint weapons = 10,
            firstWeapon = 100;
        // Monsters get the greatest health an int holds, so that the crowd doesn't thin out while
        // it is measured. They start with task 5, which names 1 and 4 in sequence: first the
        // approach, then task 4, which picks between 2, the attack, and 3, the wait.
        var driver = new TestDriver()
            .Add(Rows.Level())
            .AddWeapons()
            .Add(
                Rows.Model(),
                Rows.Monster(change: row => (row.Hp, row.AITaskID, row.Skills[0]) = (int.MaxValue, 5, 2)),
                Rows.Wave(monsters),
                Rows.Task(1, AITaskType.MoveFollowType, [], 1, 0, 1),
                Rows.Task(2, AITaskType.AttackType, [], 1),
                Rows.Task(3, AITaskType.WaitType, [], FP.Half, 1, 0, 2),
                Rows.Task(4, AITaskType.RandomSelectType, [2, 3], 1, 1),
                Rows.Task(5, AITaskType.SequeneceType, [1, 4], 1)
            );
        // The ids 100 to 109 modulo 4 give kinds 0 and 1 three weapons each, and kinds 2 and 3 two
        // each. Weapon 102, for instance, is of kind 2, lightning.
        for (var weapon = firstWeapon; weapon < firstWeapon + weapons; weapon++)
            driver.AddSkill(Skills.Row(weapon, change: row => row.SkillCD = 1), NewWeapon(weapon % 4));
        BattleCoreMgr.RegDriver(driver);
        // The player's health is as large for the same reason: the battle must outlast 27000
        // frames under attack.
        var battle = new TestBattle(change: param => param.m_battlePlayerCreateParam[0].m_baseAttrData.MaxHp = int.MaxValue);
        battle.Context.logic.visual = null; // nobody looks
        var player = battle.Player.PlayerEntity!;
        for (var weapon = firstWeapon; weapon < firstWeapon + weapons; weapon++)
            player.Play(weapon);
        player.SkillCaster!.SkillAutoCasterHelper!.SetActive(true, 0);

        battle.Run(9000); // the compiler needs longer than the pools
        // The array for the times is made before the memory reading below, so it doesn't count as
        // the battle's.
        var (bullets, times) = (0, new double[frames]);
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame < frames; frame++)
        {
            var start = Stopwatch.GetTimestamp();
            battle.Run();
            times[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            // Counted after the time is taken, so the count isn't part of the frame; the sum
            // divided by the frames gives the mean number of bullets.
            bullets += battle.Context.bulletMgr.m_listBullet.Count;
        }
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        // The percentile is read by position, which needs ascending order: 18000 * 99 / 100 is
        // index 17820. The mean doesn't depend on the order.
        Array.Sort(times);
        Console.WriteLine(
            $"{battle.MonsterCount} monsters, {(double)bullets / frames:f0} bullets: mean {times.Average():f3} ms (limit 0.25), "
                + $"99th percentile {times[frames * 99 / 100]:f3} ms (limit 0.6), {allocated} bytes allocated, {int.MaxValue - battle.Player.m_hp} damage to the wall"
        );
    }

    /// <summary>A fan of five bullets that pass two monsters each, one that blows up, lightning, or fire that stays.</summary>
    private static SkillDispData NewWeapon(uint kind)
    {
        // The numbers link the parts: the aim carries shoot id 1, and what is created with
        // When(ShootEvent, 1) waits for it. The bullet's impact carries 2 and the area's carries
        // 3.
        var aim = new SkillElemRuleEvent
        {
            m_eventType = SkillRuleEventType.SelectEnemyTrigger,
            m_selectRandomEnemy = { m_shootId = 1 },
        }.At(0);
        var bullet = new SkillElemBullet
        {
            m_impactData = { m_shootId = 2 },
            m_bulletTestParam = { m_type = SkillBulletTestType.SphereRay },
            m_bulletData = { m_shootRange = 12, m_position = { m_fireDir = SkillBulletFireDir.FireToTarget } },
        }.When(SkillRepeatTriggleEvent.ShootEvent, 1);
        // For kind 1 the area waits for 2, the id of the bullet's impact, so it follows a hit;
        // otherwise it waits for the aim itself.
        var area = new SkillElemShootPoint
        {
            m_impactData = { m_shootId = 3 },
            m_shootPointLife = { m_lifeType = SkillShootPointLifeType.LifeSepearte, m_lifeTime = 3 },
        }.When(SkillRepeatTriggleEvent.ShootEvent, kind == 1 ? 2 : 1);
        switch (kind)
        {
            case 0:
                (bullet.m_bulletData.m_hitActorType, bullet.m_bulletData.m_hitThroughCount) = (SkillBulletHitActorType.HitThrough, 2);
                (bullet.m_bulletData.m_fireGroup.m_autoDegreeCount, bullet.m_bulletData.m_fireGroup.m_autoDegreeDelta) = (5, 10);
                return new SkillDispData { m_allRuleEvent = [aim], m_allElemBullet = [bullet] };
            case 1:
                area.m_position.m_type = SkillElemPositionType.FromHitPoint;
                return new SkillDispData
                {
                    m_allRuleEvent = [aim],
                    m_allElemBullet = [bullet],
                    m_allElemShootPoint = [area],
                };
            case 2:
                var chain = new SkillElemLightChain { m_chainData = { m_reflectCount = 6 }, m_impactData = { m_shootId = 2 } };
                return new SkillDispData
                {
                    m_allRuleEvent = [aim],
                    m_allElemLightChain = [chain.When(SkillRepeatTriggleEvent.ShootEvent, 1)],
                };
            // Only kind 3 gets here, as the caller passes a remainder of 4. The area lies at the
            // target and is the sole element, with no bullet before it.
            default:
                area.m_position.m_type = SkillElemPositionType.FromTarget;
                area.m_shootFireCount.m_fireCount = 0;
                area.m_shootFireCount.m_fireInterval = FP.Half;
                return new SkillDispData { m_allRuleEvent = [aim], m_allElemShootPoint = [area] };
        }
    }

    /// <summary>
    /// Scales by the raw value of one and cuts off what is left behind the point, toward zero. The
    /// result is built from that raw number.
    /// </summary>
    private static FP FromDouble(double value) => new((long)(value * FP.L_ONE));

    private static void Compare(string name, double limit, Action real, Action point)
    {
        var (fast, own) = (Measure(real), Measure(point));
        Console.WriteLine($"{name, -16} double {fast:f2} ns, fixed point {own:f2} ns: {own / fast:f1} times (limit {limit})");
    }

    /// <summary>
    /// Gives nanoseconds for one element: each of 20 attempts makes 200 calls over 4096 elements,
    /// 819,200 operations, and its time is divided by both. The loop and the array accesses are
    /// included, on both sides of a comparison.
    /// </summary>
    private static double Measure(Action action)
    {
        var best = double.MaxValue;
        for (var attempt = 0; attempt < 20; attempt++)
        {
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < Rounds; i++)
                action();
            // The shortest attempt counts, since interruptions and code not yet optimized can only
            // make one longer.
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalNanoseconds / Rounds / Count);
        }
        return best;
    }
}
