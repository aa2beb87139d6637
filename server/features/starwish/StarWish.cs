/*
 * Keeps a star level, a stage and a grade for each wish in the player's saved state, and raises
 * them on three client requests that are paid from the wallet. Level and stage gate each other:
 * the next level's row names the stage it needs, so a level waits for the stage and a break is
 * allowed only while the stage lags behind. Grades wait for the level alone. The level and stage
 * rows feed the player's strength, the grades fill the battle's wish pool, and Tell pushes all
 * three to the client.
 */
namespace Holm.Server;

/// <summary>The wishing star: its levels and stages add attributes, and the grades of its wishes say what a battle's wish pool gives.</summary>
internal sealed class StarWish : Feature
{
    private const FuncType Function = FuncType.FUNC_TYPE_WISH_STAR_LANTERN;

    public override void Route(Routes routes)
    {
        routes.On<CSStarWishLevelReq, CSStarWishLevelRes>(RaiseLevel);
        routes.On<CSStarWishBreakReq, CSStarWishBreakRes>(BreakThrough);
        routes.On<CSStarWishOptionUpReq, CSStarWishOptionUpRes>(RaiseGrade);
    }

    public override void OnEnter(Player player) => Tell(player);

    public override void AddStrength(Player player, Strength strength)
    {
        if (player.IsOpen(Function))
            strength.Add(AttrsOf(player.State<State>()));
    }

    public override void FillFighter(Player player, ChapterConfig chapter, CSBattlePlayerBaseData fighter) =>
        fighter.WishPoolOptionLvCnt = fighter.WishPoolOptionLvList.Fill(
            Wishes(player)
                .Select(wish => new CSBattleWishPoolOptionLvData { OptionType = (int)wish.OptionType, OptionLv = (int)wish.JieJi })
        );

    private static State Open(Player player)
    {
        player.RequireOpen(Function);
        return player.State<State>();
    }

    /// <summary>
    /// The price stands on the row of the present level, the conditions on the row of the next one.
    /// Going from 4 to 5 pays what row 4 asks and checks the stage and player level of row 5. The
    /// level rises after both payments, so an exception in either leaves it as it was.
    /// </summary>
    private void RaiseLevel(Player player, CSStarWishLevelReq request, CSStarWishLevelRes reply)
    {
        var star = Open(player);
        var (row, next) = (Tables.Row<StarWishLevelConfig>(star.Level), NextOf(star));
        Refuse.If(star.Stage < next.Stage, Texts.StarWish.BreakFirst);
        Refuse.If(player.Level < next.MinPlayerLevel, Texts.Items.FromLevel, next.MinPlayerLevel);

        player.Wallet.TakeGoods(row.CostItemID, row.CostItemCnt);
        player.Wallet.Take((CurrencyType)row.CostMoneyType, row.CostMoneyCnt);
        star.Level++;
        player.Later(Tell);
    }

    private void BreakThrough(Player player, CSStarWishBreakReq request, CSStarWishBreakRes reply)
    {
        var star = Open(player);
        // At the last level NextOf refuses first, so no stage can be broken through there.
        Refuse.Unless(star.Stage < NextOf(star).Stage, Texts.StarWish.LevelFirst);

        var row = Tables.Row<StarWishBreakConfig>(star.Stage);
        player.Wallet.TakeGoods(row.CostItemID, row.CostItemCnt);
        star.Stage++;
        player.Later(Tell);
    }

    private void RaiseGrade(Player player, CSStarWishOptionUpReq request, CSStarWishOptionUpRes reply)
    {
        var star = Open(player);
        // A wish that was never raised has no entry and counts as grade 1, so its first raise pays
        // the price of row 1 and stores grade 2.
        var row = Tables.Row<StarWishOptionUpConfig>(request.OptionType, star.GradeOf(request.OptionType));
        var next = Tables.Find<StarWishOptionUpConfig>(row.OptionType, row.JieJi + 1) ?? throw new Refusal(Why.AtTheTop);
        Refuse.If(star.Level < next.NeedLevel, Texts.StarWish.LevelFirst);

        player.Wallet.TakeGoods(row.CostItemID, row.CostItemCnt);
        star.Grades[row.OptionType] = next.JieJi;
        player.Later(Tell);
    }

    private StarWishLevelConfig NextOf(State star) => Tables.Find<StarWishLevelConfig>(star.Level + 1) ?? throw new Refusal(Why.AtTheTop);

    private IEnumerable<ResAttrImpactData> AttrsOf(State star) =>
        Tables.Row<StarWishLevelConfig>(star.Level).AttrList.Concat(Tables.Row<StarWishBreakConfig>(star.Stage).AttrList);

    /// <summary>
    /// The table holds a row for each grade of a wish, and the filter keeps the one at the player's
    /// grade. Wishes still at grade 1 are thus listed too, though Grades has no entry for them.
    /// </summary>
    private IEnumerable<CSStarWishOptionEntry> Wishes(Player player) =>
        Tables
            .All<StarWishOptionUpConfig>()
            .Where(row => row.JieJi == player.State<State>().GradeOf(row.OptionType))
            .Select(row => new CSStarWishOptionEntry { OptionType = row.OptionType, JieJi = row.JieJi });

    private void Tell(Player player)
    {
        var star = player.State<State>();
        var data = new CSNotifyStarWishData
        {
            Level = star.Level,
            Stage = star.Stage,
            FightVal = Tables.PowerOf(AttrsOf(star)),
        };
        data.OptionCnt = (uint)data.OptionList.Fill(Wishes(player));
        player.Push(data);
    }

    [Saved("StarWish.State")]
    private sealed class State
    {
        public uint Level = 1;
        public uint Stage = 1;
        public Dictionary<uint, uint> Grades = [];

        public uint GradeOf(uint wish) => Grades.GetValueOrDefault(wish, 1u);
    }
}
