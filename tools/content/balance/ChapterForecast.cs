using ResDef;

namespace Holm.Content.Balance;

/// <summary>How a chapter should go for a player who comes to it when the curve says so.</summary>
public sealed class ChapterForecast
{
    // A day: ten battles, seven of them won, the others half way, and the idle chest; missions and shops add a fifth.
    private const double Victories = 8.5, IdleHours = 24, Extras = 1.2, HoursADay = 1.33;

    // Weapons and gun take this much of all gold.
    private const double WeaponsShare = 0.6;

    // Hard chapters are made for those who have passed the normal one so many further.
    private const int HardIsLater = 4;

    // Played so often, for an average of the luck in the bag.
    private const int Games = 4;

    private readonly GameTables m_tables;
    private readonly Arsenal m_arsenal;
    private readonly double m_step;

    public ChapterForecast(GameTables tables, Curve curve, ChapterConfig chapter)
    {
        m_tables = tables;
        Chapter = chapter;
        m_step = chapter.ChapterNum + (chapter.ChapterType == (int)ChapterType.CHAPTER_TYPE_DIFFICULTY ? HardIsLater : 0);
        (Player, Next) = (curve.At(m_step), curve.At(m_step + 1));
        m_arsenal = new Arsenal(tables, chapter, Player);
        Stages = [.. tables.Levels[chapter.ChapterID].OrderBy(l => l.Stage).Select(l => new PaperFight(tables, l))];
        (Damage, Bags) = Play(m_arsenal);
        (Seconds, WallLeft) = Run(Damage, Player.Health);
        var early = curve.At(m_step - 1);
        (_, WallLeftEarly) = Run(Play(new Arsenal(tables, chapter, early)).Damage, early.Health);
    }

    public ChapterConfig Chapter { get; }
    public ExpectedPlayer Player { get; }
    public ExpectedPlayer Next { get; }
    public IReadOnlyList<PaperFight> Stages { get; }

    /// <summary>Damage a second in each stage.</summary>
    public double[] Damage { get; }

    /// <summary>What the bag has become by each stage, in the first game.</summary>
    public List<BagState> Bags { get; }

    /// <summary>Length of the fight in each stage.</summary>
    public double[] Seconds { get; }

    /// <summary>Share of the wall's health after each stage; the wall has fallen where it is 0 or less.</summary>
    public double[] WallLeft { get; }

    /// <summary>The same for a player who comes one chapter too early.</summary>
    public double[] WallLeftEarly { get; }

    /// <summary>Share of the stages that such a player wins.</summary>
    public double EarlyWins => (double)WallLeftEarly.Count(left => left > 0) / Stages.Count;

    public double Power =>
        Player.Attack * m_tables.Attributes[(int)ActorAttrDataType.Atk].FightValWeight
        + Player.Health * m_tables.Attributes[(int)ActorAttrDataType.MaxHp].FightValWeight
        + m_arsenal.Weapons.Sum(w => m_tables.WeaponLevels[w.WeaponID].Last(l => l.Level <= Math.Max(Player.WeaponLevel, 1)).Fight)
        + m_arsenal.Weapons.Sum(w => m_tables.WeaponStars[w.WeaponID].Last(s => s.Star <= Player.Stars).Fight);

    public double Gold => Stages.SelectMany(s => s.Level.BootyIdList).SelectMany(b => m_tables.Rewards[(uint)b])
        .Where(b => b.ItemType == (int)BootyItemType.BOOTY_ITEM_TYPE_GOLD).Sum(b => (double)b.ItemCnt);

    public double GoldADay => (Gold * Victories + IdleHours * m_tables.Chapters.Where(c => c.ChapterNum <= m_step).Max(IdleGold)) * Extras;

    /// <summary>Gold for the levels of weapons and gun that the next chapter expects.</summary>
    public double Upgrades =>
        m_arsenal.Weapons.Sum(w =>
            Between(m_tables.WeaponLevels[w.WeaponID], l => l.Level, l => l.NeedMoneyCnt, Player.WeaponLevel, Next.WeaponLevel))
        + Between(m_tables.GunLevels, l => l.Level - 1, l => l.CostCurrencyNum, Player.Level, Next.Level);

    /// <summary>Hours of play until these are paid for.</summary>
    public double HoursToNext => Upgrades / WeaponsShare / GoldADay * HoursADay;

    private static double IdleGold(ChapterConfig chapter) =>
        chapter.HangDropCurrency.Where(h => h.Type == (uint)CurrencyType.CURRENCY_GOLD).Sum(h => (double)h.Num);

    private static double Between<T>(IEnumerable<T> levels, Func<T, int> from, Func<T, double> price, double now, double next) =>
        levels.Where(l => from(l) >= Math.Floor(now) && from(l) < Math.Floor(next)).Sum(price);

    private (double[] Damage, List<BagState> Bags) Play(Arsenal arsenal)
    {
        var levels = Stages.Select(s => s.Level).ToList();
        var games = Enumerable.Range(1, Games).Select(seed => new BagGame(m_tables.Target, arsenal.Weapons, seed).Play(levels)).ToList();
        return ([.. Stages.Select((_, stage) => games.Average(bags => arsenal.Damage(bags[stage])))], games[0]);
    }

    private (double[] Seconds, double[] WallLeft) Run(double[] damage, double wall)
    {
        var (seconds, left, health) = (new double[damage.Length], new double[damage.Length], wall);
        for (var i = 0; i < damage.Length; i++)
        {
            (seconds[i], var harm) = Stages[i].Run(damage[i]);
            health -= harm;
            left[i] = health / wall;
        }
        return (seconds, left);
    }
}
