/*
 * Builds GM lines out of the game's own config tables, so that they follow the tables when those
 * grow. Write puts them in one array: level, chapters, weapons, money, then goods, equipment, gems
 * and weapon elements. Rows reads a table, Best keeps its highest rank, and CountOf says how many
 * of an item are added.
 */
namespace Holm.Game;

/// <summary>The GM lines for a role that has come to the top, and has what takes it there where only the game can: <see cref="MonthGrowth.Grow"/> spends that.</summary>
internal static class TopRole
{
    private const int Plenty = 40_000,
        AllStars = 2_000,
        Copies = 99,
        PlentyOfMoney = 500_000_000;

    private static readonly CurrencyType[] s_moneys =
    [
        CurrencyType.CURRENCY_GOLD,
        CurrencyType.CURRENCY_DIAMOND,
        CurrencyType.CURRENCY_ORE,
        CurrencyType.CURRENCY_XIANJUN_BAOJIN,
        CurrencyType.CURRENCY_XIAKE_VALUE,
        CurrencyType.CURRENCY_LEAGUE_GONGXIAN,
        CurrencyType.CURRENCY_GOLD_MATCH_MONEY,
        CurrencyType.CURRENCY_VIRTUAL_FIGHT_MONEY,
    ];

    /// <summary>
    /// Chapters of other types get no line.
    /// </summary>
    private static readonly ChapterType[] s_roads =
    [
        ChapterType.CHAPTER_TYPE_NORMAL,
        ChapterType.CHAPTER_TYPE_DIFFICULTY,
        ChapterType.CHAPTER_TYPE_TOWER,
    ];

    public static string[] Write()
    {
        // The star is the highest in the whole table and goes to every weapon, while the level is
        // the highest among that weapon's own rows: rows for levels 1, 2 and 3 give 3.
        var mostStars = Rows<BagWeaponStarConfig>().Max(static row => row.Star);
        return
        [
            $"setlevel {Rows<PlayerExpConfig>().Max(static row => row.Level)}",
            .. Rows<ChapterConfig>()
                .Where(static row => s_roads.Contains((ChapterType)row.ChapterType))
                .Select(static row => $"passchapter {row.ChapterID}"),
            .. Rows<BagWeaponUpLevelConfig>()
                .GroupBy(static row => row.WeaponID, static row => row.Level)
                .Select(weapon => $"setweapon {weapon.Key} {weapon.Max()} {mostStars}"),
            .. s_moneys.Select(static money => $"addmoney {(int)money} {PlentyOfMoney}"),
            .. Rows<GoodsConfig>()
                .Select(static row => (row.ItemID, Count: CountOf((GoodsFuncType)row.Func.FuncValue)))
                .Where(static goods => goods.Count > 0)
                .Select(static goods => $"additem {goods.ItemID} {goods.Count}"),
            .. Best(Rows<EquipConfig>(), static row => row.PinJie)
                .Select(static row => $"additem {row.ItemID} 1 {(int)ColorQuality.COLOR_CAI}"),
            .. Best(Rows<GemBaseConfig>(), static row => row.Quality).Select(static row => $"additem {row.ItemID} 1"),
            .. Best(Rows<WeaponElementBaseConfig>(), static row => row.Quality).Select(static row => $"additem {row.ItemID} 1"),
        ];
    }

    private static List<TRow> Rows<TRow>()
        where TRow : class, ProtoBaseStruct, new() => ResBinUtil.ReadResBin<TRow>()!;

    /// <summary>
    /// Ties all stay: ranks 3, 5 and 5 give both rows with 5. An empty table throws in Max.
    /// </summary>
    private static IEnumerable<TRow> Best<TRow>(List<TRow> rows, Func<TRow, int> rank)
    {
        var best = rows.Max(rank);
        return rows.Where(row => rank(row) == best);
    }

    /// <summary>
    /// By what an item is for. 0 drops it from the lines, so goods with a use that isn't named here
    /// are not added from GoodsConfig; a new use needs an arm of its own.
    /// </summary>
    private static int CountOf(GoodsFuncType use) =>
        use switch
        {
            GoodsFuncType.GOODS_FUNCTYPE_NONE => Plenty,
            GoodsFuncType.GOODS_FUNCTYPE_PET_CHIP or GoodsFuncType.GOODS_FUNCTYPE_SUPER_WEAPON => AllStars,
            GoodsFuncType.GOODS_FUNCTYPE_FASHION => Copies,
            GoodsFuncType.GOODS_FUNCTYPE_HEAD_FRAME or GoodsFuncType.GOODS_FUNCTYPE_CHAT_FRAME or GoodsFuncType.GOODS_FUNCTYPE_TITLE => 1,
            _ => 0,
        };
}
