using System.Globalization;
using ResDef;

namespace Holm.Content.Balance;

/// <summary>
/// Puts what a player has, what a chapter asks and what growing costs side by side, one line for each chapter. A step that is out
/// of line with those around it is a hole in the numbers. A new column is a new line in <see cref="s_columns"/>.
/// </summary>
public sealed class BalanceSheet(string target)
{
    private static readonly (string Head, Func<BalanceSheet, ChapterConfig, double> Value)[] s_columns =
    [
        ("player level", (_, chapter) => chapter.UnlockLevel),
        ("gun power", (sheet, chapter) => sheet.GunPower(chapter.UnlockLevel)),
        ("weapon power", (sheet, chapter) => sheet.WeaponPower(chapter.UnlockLevel)),
        ("monsters", (sheet, chapter) => sheet.Monsters(chapter).Sum(m => m.Count)),
        ("their health", (sheet, chapter) => sheet.Monsters(chapter).Sum(m => m.Count * m.Health)),
        ("toughest", (sheet, chapter) => sheet.Monsters(chapter).Select(m => m.Toughest).DefaultIfEmpty().Max()),
        ("gun cost", (sheet, chapter) => sheet.m_gun.Where(g => g.Level <= chapter.UnlockLevel).Sum(g => (double)g.CostCurrencyNum)),
        ("weapon cost", (sheet, chapter) => sheet.WeaponCost(chapter.UnlockLevel)),
    ];

    private readonly List<ChapterConfig> m_chapters = CompiledTable.Read<ChapterConfig>(target);
    private readonly List<GunSkillConfig> m_gun = CompiledTable.Read<GunSkillConfig>(target);
    private readonly List<BagWeaponUpLevelConfig> m_weapons = CompiledTable.Read<BagWeaponUpLevelConfig>(target);
    private readonly ILookup<int, LevelBaseConfig> m_levels = CompiledTable.Read<LevelBaseConfig>(target).ToLookup(l => l.ChapterID);
    private readonly ILookup<uint, LevelWaveConfig> m_waves = CompiledTable.Read<LevelWaveConfig>(target).ToLookup(w => w.LevelID);
    private readonly ILookup<uint, MonsterPoolConfig> m_pools = CompiledTable.Read<MonsterPoolConfig>(target).ToLookup(p => p.MonsterPoolID);
    private readonly Dictionary<uint, MonsterCfg> m_monsters = CompiledTable.Read<MonsterCfg>(target).ToDictionary(m => m.MonsterID);

    public void Print(TextWriter log)
    {
        log.WriteLine(string.Concat(s_columns.Select(c => c.Head.PadLeft(14)).Prepend("chapter".PadRight(28))));
        foreach (var chapter in m_chapters)
            log.WriteLine(string.Concat(s_columns.Select(c => Short(c.Value(this, chapter)).PadLeft(14)).Prepend($"{chapter.ChapterID} {chapter.Name}".PadRight(28))));
    }

    private static string Short(double value) => value.ToString(value >= 1e6 ? "0.00,,M" : value >= 1e4 ? "0.0,k" : "0.#", CultureInfo.InvariantCulture);

    private double GunPower(int level) => m_gun.Where(g => g.Level <= level).Select(g => (double)g.ImpactData.Sum(i => i.Value)).LastOrDefault();

    /// <summary>Of an average weapon on the player's own level.</summary>
    private double WeaponPower(int level) => m_weapons.Where(w => w.Level == level).Select(w => (double)w.Fight).DefaultIfEmpty().Average();

    private double WeaponCost(int level)
    {
        var weapons = m_weapons.Where(w => w.Level < level).GroupBy(w => w.WeaponID).Select(w => w.Sum(l => (double)l.NeedMoneyCnt));
        return weapons.DefaultIfEmpty().Average();
    }

    /// <summary>The waves of a chapter: how many monsters, their average health, and that of the toughest.</summary>
    private IEnumerable<(int Count, double Health, double Toughest)> Monsters(ChapterConfig chapter) =>
        from level in m_levels[chapter.ChapterID]
        from wave in m_waves[level.LevelID]
        let health = m_pools[wave.MonsterPoolID].Select(p => m_monsters[p.MonsterID].Hp * (1.0 + level.HpAddRate)).ToList()
        where health.Count > 0
        select ((int)wave.MonsterNum, health.Average(), health.Max());
}
