using ResDef;

namespace Holm.Content.Balance;

/// <summary>The waves of a stage: who comes, how long it takes to stop them with some damage a second, and what the wall suffers meanwhile.</summary>
public sealed class PaperFight
{
    private const double Step = 0.2, LongestFight = 120;

    // A monster at the wall hits about every second and a half. Against the last few, blasts and chains lose most of their targets. Half of the
    // damage finds the monsters closest to the wall, the rest anybody.
    private const double Hits = 1 / 1.5, AloneShare = 0.4, Crowd = 5, Spread = 0.5;

    private sealed record Monster(double Start, double Arrival, double Bite, double Health);

    private readonly List<Monster> m_monsters = [];

    public PaperFight(GameTables tables, LevelBaseConfig level)
    {
        Level = level;
        foreach (var wave in tables.Waves[level.LevelID])
        {
            var pool = tables.Pools[wave.MonsterPoolID].ToList();
            var way = tables.BornPoints[wave.BornPointPoolID].CenterPos.Y.AsFloat - 2;
            for (var i = 0; i < wave.MonsterNum; i++)
            {
                var row = pool[i % pool.Count];
                var monster = tables.Monsters[row.MonsterID];
                m_monsters.Add(new Monster(wave.TriggerTime, wave.TriggerTime + way / monster.MoveSpeed, monster.Atk * (1 + level.AttackAddRate), monster.Hp * monster.HpCount * (1.0 + level.HpAddRate)));
                Experience += row.DropExp;
                Coins += row.DropItemProb;
            }
        }
        Coins = Math.Min(Coins, level.GoldBootyLimit);
        m_monsters.Sort((a, b) => a.Arrival.CompareTo(b.Arrival));
    }

    public LevelBaseConfig Level { get; }
    public double Experience { get; }
    public double Coins { get; }
    public int Count => m_monsters.Count;
    public double Health => m_monsters.Sum(m => m.Health);

    public (double Seconds, double Harm) Run(double damage)
    {
        var health = m_monsters.Select(m => m.Health).ToArray();
        var (time, harm) = (0.0, 0.0);
        for (; time < LongestFight && health.Any(h => h > 0); time += Step)
        {
            var here = m_monsters.Select((monster, i) => (monster, i)).Where(m => health[m.i] > 0 && m.monster.Start <= time).ToList();
            var left = damage * Step * Math.Min(1, AloneShare + (1 - AloneShare) * here.Count / Crowd);
            var everybody = left * Spread / Math.Max(1, here.Count);
            left -= everybody * here.Count;
            foreach (var (monster, i) in here)
            {
                var hit = Math.Min(left, health[i]);
                health[i] -= hit + everybody;
                left -= hit;
                if (health[i] > 0 && monster.Arrival <= time) harm += monster.Bite * Hits * Step;
            }
        }
        return (time, harm);
    }
}
