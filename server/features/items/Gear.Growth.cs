/*
 * Improves worn pieces against payment. The request handlers fetch their piece through Change,
 * which also marks the worn gear for sending. Levels are priced by LevelCost, quality and rerolls
 * by the row from ForgeRowOf. A reroll takes two requests: Reroll stores an offer in Offered, and
 * AnswerReroll adopts or drops it. FillUp and DrawBeside supply the extra attributes, for new
 * pieces too.
 */
namespace Holm.Server;

// Levels, quality and extra attributes of the worn pieces.
internal sealed partial class Gear
{
    private const int LevelsAtOnce = 10;

    /// <summary>The worn piece that a request is about to change.</summary>
    private static Piece Change(Player player, uint gid)
    {
        // Looks among the worn pieces alone, so the gid of a spare piece is refused as gone.
        player.RequireOpen(FuncType.FUNC_TYPE_EQUIP);
        player.Dirty(RolePart.Equip);
        return player.State<Wardrobe>().Worn.Values.FirstOrDefault(piece => piece.Gid == gid) ?? throw new Refusal(Why.Gone);
    }

    /// <summary>Who wears an older set has more levels to come.</summary>
    public override bool IsFinished(Player player, BehaviorType deed) =>
        deed == BehaviorType.BEHAVIOR_EQUIP_LEVEL
        && player.State<Wardrobe>().Worn.Values.All(piece => piece.Level >= Tables.All<EquipMaxUpLevelConfig>().Max(row => row.MaxLevel));

    /// <summary>
    /// The cap follows the quality the piece has now and not its prefix, so a step in prefix alone
    /// leaves it as it was.
    /// </summary>
    private int CapOf(Piece piece) => (int)Tables.Row<EquipMaxUpLevelConfig>(RowOf(piece).PinJie, piece.Quality).MaxLevel;

    /// <summary>What the next level costs; null where there is none.</summary>
    private Gift[]? LevelCost(Piece piece)
    {
        var slot = RowOf(piece).Type;
        if (piece.Level >= CapOf(piece) || Tables.Find<EquipUpLevelConfig>(slot, piece.Level + 1) == null)
            return null;
        // The row of the present level holds the price, while that of the next need only exist:
        // going from 4 to 5 is paid by row 4.
        var row = Tables.Row<EquipUpLevelConfig>(slot, piece.Level);
        return [Tables.Money((CurrencyType)row.MoneyType, row.MoneyNum), Gift.Goods(row.ItemID, row.ItemNum)];
    }

    private void RaiseLevel(Player player, CSUpEquipLevelReq request, CSUpEquipLevelRes reply)
    {
        var piece = Change(player, request.ItemGID);
        reply.ItemGID = piece.Gid;
        if (request.IsTen == 0)
            RaiseOnce(player, piece);
        else
            RaiseAll(player);
    }

    // Whichever piece the request names: the lowest first, each by ten levels at most, while the money lasts.
    private void RaiseAll(Player player)
    {
        // Goals are fixed before the first raise, which bounds the loop: pieces at levels 3 and 7
        // may reach 13 and 17.
        var goals = player.State<Wardrobe>().Worn.Values.ToDictionary(piece => piece, piece => piece.Level + LevelsAtOnce);
        Refuse.If(Next() == null, Texts.Items.NothingToLevelUp);
        while (Next() is { } piece)
            RaiseOnce(player, piece);

        // Asked anew after each raise, because levels and money have changed. A piece that has
        // reached its goal or its cap, or costs too much now, is passed over, and a higher one may
        // get its turn.
        Piece? Next() =>
            goals
                .Keys.Where(piece => piece.Level < goals[piece] && LevelCost(piece)?.All(player.Wallet.Has) == true)
                .MinBy(piece => piece.Level);
    }

    /// <summary>
    /// One level and one counted deed, so RaiseAll counts a deed for each level gained. A null cost
    /// refuses before anything is taken.
    /// </summary>
    private void RaiseOnce(Player player, Piece piece)
    {
        foreach (var cost in LevelCost(piece) ?? throw new Refusal(Texts.Items.UpgradeFirst))
            player.Wallet.Take(cost);
        piece.Level++;
        player.Did(BehaviorType.BEHAVIOR_EQUIP_LEVEL);
    }

    /// <summary>
    /// The row of the piece's present step, not of the one it is going to, sets the prices and the
    /// player level needed.
    /// </summary>
    private EquipReforgeConfig ForgeRowOf(Player player, Piece piece)
    {
        var row = Tables.Row<EquipReforgeConfig>(RowOf(piece).PinJie, piece.Quality, piece.Prefix);
        Refuse.If(player.Level < row.MinPlayerLv, Texts.Items.OpensAtLevel, row.MinPlayerLv);
        return row;
    }

    private void RaiseQuality(Player player, CSEquipReforgeReq request, CSEquipReforgeRes reply)
    {
        var piece = Change(player, request.ItemGID);
        var row = ForgeRowOf(player, piece);
        // The next prefix comes first, then prefix 1 of the next quality. If quality 2 ends at
        // prefix 3, then 2/3 leads to 3/1. Where neither exists, the request is refused before
        // payment.
        var next =
            Tables.Find<EquipReforgeConfig>(row.EquipPinJie, row.Quality, row.Prefix + 1)
            ?? Tables.Find<EquipReforgeConfig>(row.EquipPinJie, row.Quality + 1, 1)
            ?? throw new Refusal(Why.AtTheTop);

        player.Wallet.Take((CurrencyType)row.MoneyType, row.MoneyNum);
        // Remembered on the piece because TakeApart gives back a share of it.
        piece.OreSpent += row.MoneyNum;
        (piece.Quality, piece.Prefix) = (next.Quality, next.Prefix);
        // Must follow the new quality and prefix, since FillUp reads from them how many attributes
        // there should be. Those the piece has are kept.
        piece.Extras = FillUp(piece, piece.Extras, Draws);
        // An offer that was left unanswered may be too short by now.
        piece.Offered = null;
        reply.ItemGID = piece.Gid;
    }

    private void Reroll(Player player, CSEquipXilianReq request, CSEquipXilianRes reply)
    {
        var piece = Change(player, request.ItemGID);
        var row = ForgeRowOf(player, piece);
        Refuse.If(piece.Extras.Count == 0, Texts.Items.NoExtraStats);

        // With types 1, 2 and 3 on the piece, the first draw leaves out all three and may yield 4.
        // The draws that fill up leave out only 4, so 1, 2 or 3 can come again. Extras stays as it
        // is until the player answers.
        player.Wallet.Take((CurrencyType)row.XiLianMoneyType, row.XiLianMoneyNum);
        // Nobody pays for what he has already: one of them at least is new.
        piece.Offered = FillUp(piece, DrawBeside(piece, piece.Extras, 1, Draws), Draws);
        reply.ItemGID = piece.Gid;
    }

    private static void AnswerReroll(Player player, CSDealXilianResultReq request, CSDealXilianResultRes reply)
    {
        var piece = Change(player, request.ItemGID);
        Refuse.If(piece.Offered == null, Why.Gone);
        if (request.Agree != 0)
            piece.Extras = piece.Offered;
        // Cleared whether he agrees or not, so a second answer to the same offer is refused.
        piece.Offered = null;
        reply.ItemGID = piece.Gid;
    }

    /// <summary>These attributes, and others drawn beside them until there are as many as the piece's quality has.</summary>
    private List<ExtraAttr> FillUp(Piece piece, IEnumerable<ExtraAttr> kept, Draws draws)
    {
        // Works on a copy, so the list handed in stays unchanged.
        var extras = kept.ToList();
        return [.. extras, .. DrawBeside(piece, extras, StepOf(piece).ExtraAttrNum - extras.Count, draws)];
    }

    private List<ExtraAttr> DrawBeside(Piece piece, List<ExtraAttr> extras, int count, Draws draws)
    {
        // Candidates come from the library that the piece's row names, without the types in
        // extras, and are drawn by weight.
        var plan = RowOf(piece).ExtraAttrLibID;
        var others = Tables
            .All<ExtraAttrCfg>()
            .Where(row => row.PlanID == plan && !extras.Exists(extra => extra.Type == row.ImpactData.DataType));
        return [.. draws.PickSome(others, row => row.Weight, count).Select(row => ExtraAttr.Of(row.ImpactData))];
    }
}
