/*
 * Keeps the level of each comic a player owns and which comics stand in the battle positions.
 * RowOf joins a comic with its level to one config row, from which come its attributes, its skill
 * and the price of the next level. Activate enters a comic at level 1, RaiseLevel moves it up, and
 * SetSlot places it; AddStrength and FillFighter read the outcome. A comic must be in Levels
 * before anything else here can use it, as RowOf refuses all others.
 */
namespace Holm.Server;

/// <summary>Comics: a won chapter offers one for free, its levels add attributes, and two of them lend their skills in battle.</summary>
internal sealed class Comics : Feature
{
    private const int NotInStore = 2;

    public override void Route(Routes routes)
    {
        routes.On<CSActiveManhuaReq, CSActiveManhuaRes>(Activate);
        routes.On<CSUpManhuaReq, CSUpManhuaRes>(RaiseLevel);
        routes.On<CSSetManhuaBattleReq, CSSetManhuaBattleRes>(SetSlot);
    }

    // A whole list makes the client forget the slots, so they come after it.
    public override void OnEnter(Player player)
    {
        Tell(player, player.State<State>().Levels.Keys, isAll: true);
        TellSlots(player);
    }

    public override void AddStrength(Player player, Strength strength) => strength.Add(AttrsOf(player));

    /// <summary>
    /// The skill is looked up by the comic's present level, so a raised level takes effect without
    /// setting the slot again.
    /// </summary>
    public override void FillFighter(Player player, ChapterConfig chapter, CSBattlePlayerBaseData fighter) =>
        fighter.ManHuaSkillCount = fighter.ManHuaSkillList.Fill(
            Slots(player).Select(slot => new CSManHuaSkillEntry { Pos = (byte)slot.Pos, SkillID = RowOf(player, slot.ManhuaID).SkillID })
        );

    // Empty slots are left out: the client takes any entry for a filled one.
    private static IEnumerable<CSManhuaBattleDataEntry> Slots(Player player) =>
        player
            .State<State>()
            .Slots.OrderBy(slot => slot.Key)
            .Select(slot => new CSManhuaBattleDataEntry { Pos = slot.Key, ManhuaID = slot.Value });

    private static void TellSlots(Player player)
    {
        var data = new CSNotifyManhuaBattleData();
        data.ManhuaBattleCount = data.ManhuaBattleList.Fill(Slots(player));
        player.Push(data);
    }

    private void Activate(Player player, CSActiveManhuaReq request, CSActiveManhuaRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_MANHUA);
        var (book, levels) = (Tables.Row<ManhuaBaseConfig>(request.ManhuaID), player.State<State>().Levels);
        Refuse.If(levels.ContainsKey(book.ManhuaID), Why.Owned);
        Refuse.Unless(player.Progress.HasWon(book.ActiveChapter) && IsOffered(book.ManhuaID, levels), Texts.Comics.FoundLater);

        // This comes before the next two calls: the count must include the new comic, and Tell
        // would be refused by RowOf without it.
        levels[book.ManhuaID] = 1;
        player.Reached(BehaviorType.BEHAVIOR_COMIC, levels.Count);
        Tell(player, [book.ManhuaID]);
        reply.ManhuaID = book.ManhuaID;
    }

    /// <summary>The first two series are open; a later one once the one before it is begun, or the one before that is whole.</summary>
    private bool IsOffered(int id, Dictionary<int, int> owned)
    {
        // Every row keeps its place even when no listed comic is left in it, so that the positions
        // compared below stay those of the table.
        var series = Tables.All<ManhuaStoreConfig>().ConvertAll(row => Array.FindAll(row.ManhuaList, IsListed));
        var at = series.FindIndex(books => books.Contains(id));
        // A comic in no series has position -1 and isn't offered. One at position 3 is offered
        // once any comic of series 2 is owned, or all of series 1. A series with no listed comics
        // counts as whole.
        return at is 0 or 1 || at > 1 && (series[at - 1].Any(owned.ContainsKey) || series[at - 2].All(owned.ContainsKey));
    }

    /// <summary>
    /// An id without a row isn't listed either, since the pattern fails on null.
    /// </summary>
    private bool IsListed(int id) => Tables.Find<ManhuaBaseConfig>(id) is { ActiveType: not NotInStore };

    private void RaiseLevel(Player player, CSUpManhuaReq request, CSUpManhuaRes reply)
    {
        var row = RowOf(player, request.ManhuaID);
        // The top is reached when the table has no row for the next level.
        var next = Tables.Find<ManhuaUpConfig>(row.ManhuaID, row.Level + 1) ?? throw new Refusal(Why.AtTheTop);
        Refuse.If(player.Level < next.MinRoleLevel, Texts.Items.FromLevel, next.MinRoleLevel);

        // The price stands in the row of the present level, the player level needed in that of the
        // next. Going from 3 to 4, row 3 names the item and money and row 4 the MinRoleLevel. A
        // type of 0 means there is nothing to pay of that kind.
        if (row.UpItemID != 0)
            player.Wallet.TakeGoods(row.UpItemID, row.UpItemCnt);
        if (row.UpMoneyType != 0)
            player.Wallet.Take((CurrencyType)row.UpMoneyType, row.UpMoneyCnt);
        player.State<State>().Levels[row.ManhuaID] = next.Level;
        Tell(player, [row.ManhuaID]);
    }

    private void SetSlot(Player player, CSSetManhuaBattleReq request, CSSetManhuaBattleRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_MANHUA);
        Refuse.Unless(Enum.IsDefined((MANHUA_SKILL_POS)request.Pos));
        var slots = player.State<State>().Slots;
        // Emptying the position first serves two cases: comic 0 just leaves it empty, and putting
        // the same comic back isn't taken for a duplicate by the check below.
        slots.Remove(request.Pos);
        if (request.ManhuaID != 0)
        {
            var isLeft = request.Pos == (int)MANHUA_SKILL_POS.MANHUA_SKILL_POS_LEFT;
            var level = Tables.Param(isLeft ? FuncIdDef.ManHuaSkillUunlockLvPos1 : FuncIdDef.ManHuaSkillUunlockLvPos2);
            Refuse.If(player.Level < level, Texts.Comics.OpensAtLevel, level);
            // RowOf refuses a comic that isn't owned. The rest keeps out comics without a skill at
            // their level, and one comic in two positions.
            Refuse.If(RowOf(player, request.ManhuaID).SkillID == 0 || slots.ContainsValue(request.ManhuaID));
            slots[request.Pos] = request.ManhuaID;
        }
        player.Later(TellSlots);
    }

    private ManhuaUpConfig RowOf(Player player, int id) =>
        player.State<State>().Levels.TryGetValue(id, out var level) ? Tables.Row<ManhuaUpConfig>(id, level) : throw new Refusal(Why.Gone);

    private IEnumerable<ResAttrImpactData> AttrsOf(Player player) =>
        player.State<State>().Levels.Keys.SelectMany(id => RowOf(player, id).ImpactData);

    private void Tell(Player player, IEnumerable<int> books, bool isAll = false)
    {
        // FightVal counts all owned comics, even when the list below holds only the one that
        // changed.
        var data = new CSNotifyManhuaData { IsAll = (byte)(isAll ? 1 : 0), FightVal = Tables.PowerOf(AttrsOf(player)) };
        data.ManhuaCount = data.ManhuaList.Fill(
            books.Select(id => new CSManhuaDataEntry { ManhuaID = id, Level = RowOf(player, id).Level })
        );
        player.Push(data);
    }

    [Saved("Comics.State")]
    private sealed class State
    {
        public Dictionary<int, int> Levels = []; // By comic
        public Dictionary<int, int> Slots = []; // Comics by position
    }
}
