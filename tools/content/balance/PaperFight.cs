/*
 * Estimates by arithmetic how long a stage's waves last against a steady damage per second, and
 * how much harm they do before they fall. The constructor turns each monster of each wave into a
 * record of arrival, health and attack times, which Send derives from its tree of AI tasks. Run
 * then advances in small steps of time over its own copy of the healths, so one instance can be
 * run with many damages.
 */
using Holm.Battle;
using Holm.Battle.Tables;
using LevelBaseConfig = ResDef.LevelBaseConfig;
using MonsterCfg = ResDef.MonsterCfg;

namespace Holm.Content.Balance;

/// <summary>The waves of a stage: who comes, how long it takes to stop them with some damage a second, and what the wall suffers meanwhile.</summary>
public sealed class PaperFight
{
    private const double Step = 0.2, LongestFight = 120;

    // Before the first wave and after the last one.
    private const double Frame = 3;

    // Against the last few, blasts and chains lose most of their targets. Half of the damage finds the monsters closest to the wall, the rest
    // anybody.
    private const double AloneShare = 0.4, Crowd = 5, Spread = 0.5;

    private readonly GameTables m_tables;
    private readonly List<Monster> m_monsters = [];

    public PaperFight(GameTables tables, LevelBaseConfig level)
    {
        m_tables = tables;
        Level = level;
        foreach (var wave in tables.Waves[level.LevelID])
        {
            var pool = tables.Pools[wave.MonsterPoolID].ToList();
            for (var i = 0; i < wave.MonsterNum; i++)
            {
                // Goes round the pool when the wave has more monsters than it has rows: three rows
                // and seven monsters give 0, 1, 2, 0, 1, 2, 0.
                var row = pool[i % pool.Count];
                m_monsters.Add(Send(tables.Monsters[row.MonsterID], wave.TriggerTime, tables.BornPoints[wave.BornPointPoolID].CenterPos.Y.AsFloat));
            }
        }
        // Run relies on this order: it spends the aimed part of the damage from the front of the
        // list.
        m_monsters.Sort((a, b) => a.Arrival.CompareTo(b.Arrival));
    }

    public LevelBaseConfig Level { get; }
    public int Count => m_monsters.Count;
    public double Health => m_monsters.Sum(m => m.Health);

    public (double Seconds, double Harm) Run(double damage)
    {
        var health = m_monsters.Select(m => m.Health).ToArray();
        var (time, harm) = (0.0, 0.0);
        for (; time < LongestFight && health.Any(h => h > 0); time += Step)
        {
            var here = m_monsters.Select((monster, i) => (monster, i)).Where(m => health[m.i] > 0 && m.monster.Start <= time).ToList();
            // With 100 damage a second a step has 20 to give. One monster takes 0.4 + 0.6 * 1 / 5
            // = 0.52 of it, or 10.4; from five monsters on the whole 20 counts.
            var left = damage * Step * Math.Min(1, AloneShare + (1 - AloneShare) * here.Count / Crowd);
            var everybody = left * Spread / Math.Max(1, here.Count);
            left -= everybody * here.Count;
            foreach (var (monster, i) in here)
            {
                // What the first monster does not need goes on to the next within the same step.
                // The even share comes on top, so health may fall below zero; that surplus is
                // lost.
                var hit = Math.Min(left, health[i]);
                health[i] -= hit + everybody;
                left -= hit;
                // Only who survives the step strikes. The difference of two running counts gives
                // the attacks that fall into this step, so none is counted again in the next.
                if (health[i] > 0) harm += monster.Attacks.Sum(a => a.Harm * (a.Count(time + Step) - a.Count(time)));
            }
        }
        return (time + Frame, harm);
    }

    /// <summary>Follows the monster's tasks: where it stops, how long it rests, and which attacks need no way.</summary>
    private Monster Send(MonsterCfg monster, double start, double way)
    {
        // Without a wait task the rest stays as long as the longest fight, so each attack comes
        // about once.
        var (speed, rest, time) = ((double)monster.MoveSpeed, LongestFight, start);
        var attacks = new List<(double Harm, double First, double Every)>();
        foreach (var task in Steps(monster.AITaskID))
        {
            var param = task.Param.Select(p => (double)p.AsFloat).ToArray();
            switch ((AITaskType)task.Type)
            {
                case AITaskType.MoveFollowType:
                    // A positive second parameter is a time to walk; otherwise he walks until the
                    // first parameter is left of the way. With way 20, stop 5 and speed 3 he is
                    // there 5 seconds after the start.
                    time = param[1] > 0 ? time + param[1] : start + (way - param[0]) / speed;
                    break;
                case AITaskType.MoveLeftAndRightType:
                    // Only the part of the speed towards the wall counts: angles of 30 and 60
                    // average to 45 and leave about 0.71 of it. The lower speed also holds for
                    // later tasks and for the arrival.
                    speed *= Math.Abs(Math.Sin((param[1] + param[2]) / 2 * Math.PI / 180));
                    time = start + (way - param[0]) / speed;
                    break;
                case AITaskType.WaitType:
                    rest = (param[0] + param[1]) / 2;
                    break;
                case AITaskType.AttackType:
                    var skill = m_tables.Skills[monster.Skills[(int)param[0] - 1]];
                    var share = skill.AttrDamageData.Where(d => d.AttrType == 1).Sum(d => d.Param1 * Math.Max(1, d.Param3));
                    // Zero means no range to wait for: he attacks as soon as the tasks before are
                    // done. Otherwise he must first come that close.
                    var first = param[1] == 0 ? time : Math.Max(time, start + (way - param[1]) / speed);
                    attacks.Add((share * monster.Atk * (1 + Level.AttackAddRate), first, skill.SkillCD));
                    break;
            }
        }
        // The rest is applied only here, since a wait task may follow the attacks that it slows.
        // The longer of rest and cooldown sets the pace.
        return new Monster(start, start + way / speed, monster.Hp * monster.HpCount * (1.0 + Level.HpAddRate),
            [.. attacks.Select(a => new Attack(a.Harm, a.First, Math.Max(a.Every, rest)))]);
    }

    /// <summary>
    /// Unfolds the tree depth first, in the order of the children. A first child of 0 marks a task
    /// without children; zeros further on are skipped.
    /// </summary>
    private IEnumerable<AITaskConfig> Steps(uint task) =>
        m_tables.Tasks[task].SubAIList is var children && children[0] == 0 ? [m_tables.Tasks[task]] : children.Where(c => c != 0).SelectMany(Steps);

    private sealed record Monster(double Start, double Arrival, double Health, Attack[] Attacks);

    private sealed record Attack(double Harm, double First, double Every)
    {
        /// <summary>
        /// Attacks up to that time, the first included: with First 2 and Every 3 it gives 0 at 1.9,
        /// 1 at 2 and 2 at 5.
        /// </summary>
        public int Count(double time) => time < First ? 0 : 1 + (int)((time - First) / Every);
    }
}
