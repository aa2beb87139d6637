/*
 * Runs the requests of one activity type and keeps a player's progress in a saved Week, which
 * OnRunOpen replaces when a new run opens. A claim passes Open, then the test that it is earned,
 * then an Add to a set that both refuses a second claim and records the first, and only then pays.
 * Tasks count within a day, while signed days, metres, boxes and packs last as long as the Week.
 * Packs sell by two paths, diamonds in BuyPack and goods in Offer, which meet in RequireOnSale and
 * Deliver.
 */
namespace Holm.Server;

/// <summary>A week of four parts: a gift each day, daily tasks that pay arrows, a race that is driven by them, and packs.</summary>
internal sealed partial class Celebration : Feature, ISeller
{
    private const ActivityType Type = ActivityType.ACTIVITY_TYPE_XIANJIE_ACT;

    private IEnumerable<EventTaskConfig> Tasks => Tables.Group<EventTaskConfig>((int)Type);
    private IEnumerable<EventBoxConfig> Boxes => Tables.Group<EventBoxConfig>((int)Type);
    private List<CelebrationPackConfig> Packs => Tables.All<CelebrationPackConfig>();

    public override void Route(Routes routes)
    {
        routes.On<CSXianJieActSignAwardReq, CSXianJieActSignAwardRes>(Sign);
        routes.On<CSXianJieActTaskAwardReq, CSXianJieActTaskAwardRes>(ClaimTask);
        routes.On<CSXianJieActArcheryReq, CSXianJieActArcheryRes>(Shoot);
        routes.On<CSXianJieActArcheryAwardReq, CSXianJieActArcheryAwardRes>(ClaimBox);
        routes.On<CSXianJieActGiftAwardReq, CSXianJieActGiftAwardRes>(BuyPack);
        routes.On<CSXianJieActGiftAwardPreReq, CSXianJieActGiftAwardPreRes>(NameGoods);
    }

    public override void OnEnter(Player player) => TellAll(player);

    public override void OnRunOpen(Player player, Run run)
    {
        if (run.Type != Type)
            return;
        player.State<State>().Week = new Week();
        player.Later(TellAll);
    }

    public override void OnNewDay(Player player, Turn turn)
    {
        // Progress is read from the deeds of today, so a mark left from yesterday would refuse a
        // task that is finished again. The other sets stay, as they belong to the whole run.
        WeekOf(player).Tasks.Clear();
        player.Later(TellAll);
    }

    /// <summary>
    /// TakeTasks is lazy: a task is marked as the sequence is read, and a second reading would find
    /// nothing left.
    /// </summary>
    public override IEnumerable<Gift> TakeDay(Player player) =>
        Calendar.IsOpen(player, Type) && player.IsOpen(FuncType.FUNC_TYPE_XFCF_ACT)
            ? Tables.GiftsOf(TakeTasks(player).SelectMany(task => task.Rewards))
            : [];

    public override void OnDeed(Player player, Deed deed)
    {
        // A deed that counts for no task changes nothing on the list, so it sends nothing.
        if (Calendar.IsOpen(player, Type) && Tasks.Any(task => deed.CountFor(task.Rule) > 0))
            player.Later(TellTasks);
    }

    /// <summary>The gifts of missed days have a price, so only that of the player's last day is due.</summary>
    public override IEnumerable<Gift> TakeRest(Player player, Run run)
    {
        if (run.Type != Type || !player.IsOpen(FuncType.FUNC_TYPE_XFCF_ACT))
            return [];
        var week = WeekOf(player);
        // The day is compared before Add runs, so no other day gets marked. With FirstDay 10 and a
        // role on day 16, DayOf gives 7: the gift of day 7 is paid if it wasn't signed for, and
        // Add returns false if it was.
        var days = Tables.Group<EventDayConfig>((int)Type).Where(day => day.Day == run.DayOf(player) && week.Signed.Add(day.Day));
        var tasks = TakeTasks(player);
        // With 250 metres, boxes at 100, 200 and 300, and the first one claimed, this yields the
        // box at 200 alone.
        var boxes = Boxes.Where(box => week.Metres >= box.Points && week.Boxes.Add(box.Points));
        return Tables.GiftsOf(
            days.SelectMany(day => day.Rewards).Concat(tasks.SelectMany(task => task.Rewards)).Concat(boxes.SelectMany(box => box.Rewards))
        );
    }

    public Sale? Offer(Player player, int goodsId)
    {
        // Null says that the goods are none of these packs. A GoodsID of 0 marks a pack for
        // diamonds, which must not match a request for goods 0.
        if (Packs.Find(row => row.GoodsID != 0 && row.GoodsID == goodsId) is not { } pack)
            return null;
        RequireOnSale(player, pack);
        return new(() => Deliver(player, pack));
    }

    /// <summary>Marks as claimed what is finished.</summary>
    private IEnumerable<EventTaskConfig> TakeTasks(Player player) =>
        Tasks.Where(task => player.Deeds.Today(task.Rule) >= task.Target && WeekOf(player).Tasks.Add(task.TaskID));

    private static Week WeekOf(Player player) => player.State<State>().Week;

    /// <summary>
    /// The gate for requests and sales. Callers that don't need the run still call it for its
    /// refusals.
    /// </summary>
    private Run Open(Player player)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_XFCF_ACT);
        return Calendar.Require(player, Type);
    }

    private void Sign(Player player, CSXianJieActSignAwardReq request, CSXianJieActSignAwardRes reply)
    {
        var (today, day) = (Open(player).DayOf(player), Tables.Row<EventDayConfig>((int)Type, request.SignDay));
        // A day ahead is refused before Add, or it would be marked as claimed without having come.
        Refuse.If(day.Day > today, Why.NothingToClaim);
        Refuse.Unless(WeekOf(player).Signed.Add(day.Day), Why.Claimed);

        // On day 5, day 5 is free, day 4 is free only while HasDayJustTurned holds, and day 3
        // costs LateDiamonds.
        if (day.Day < today && !(day.Day == today - 1 && Clock.HasDayJustTurned))
            player.Wallet.Take(CurrencyType.CURRENCY_DIAMOND, Tables.Events().LateDiamonds);
        reply.BootyAwardList = player.Reward(day.Rewards);
        player.Later(TellDays);
    }

    private void ClaimTask(Player player, CSXianJieActTaskAwardReq request, CSXianJieActTaskAwardRes reply)
    {
        Open(player);
        var task = Tables.Row<EventTaskConfig>((int)Type, request.TaskID);
        Refuse.If(player.Deeds.Today(task.Rule) < task.Target, Why.NothingToClaim);
        Refuse.Unless(WeekOf(player).Tasks.Add(task.TaskID), Why.Claimed);

        reply.BootyAwardList = player.Reward(task.Rewards);
        player.Later(TellTasks);
    }

    private void Shoot(Player player, CSXianJieActArcheryReq request, CSXianJieActArcheryRes reply)
    {
        Open(player);
        var (week, shot) = (WeekOf(player), Tables.Events().Shot);
        // The last box is the finish, so the table must have a row and rise in Points. The test
        // comes before the payment, so a won race costs no arrows.
        Refuse.If(week.Metres >= Boxes.Last().Points, Texts.Events.RaceIsWon);
        player.Wallet.TakeGoods(shot.Id, shot.Count);

        var gear = Draws.Pick(Tables.All<RaceGearConfig>(), row => row.Weight);
        // Nothing caps the sum: at 95 of 100 metres, a gear worth 10 leads to 105, and the next
        // shot is refused.
        week.Metres += gear.Metres;
        reply.Score = gear.Gear;
        reply.ArcheryScore = (uint)week.Metres;
        player.Reply();
        player.Later(TellRace);
    }

    private void ClaimBox(Player player, CSXianJieActArcheryAwardReq request, CSXianJieActArcheryAwardRes reply)
    {
        Open(player);
        var box = Tables.Row<EventBoxConfig>((int)Type, request.ScoreCnt);
        // Metres are compared and not spent, so one total can open several boxes.
        Refuse.If(WeekOf(player).Metres < box.Points, Why.NothingToClaim);
        Refuse.Unless(WeekOf(player).Boxes.Add(box.Points), Why.Claimed);

        reply.BootyAwardList = player.Reward(box.Rewards);
        player.Later(TellRace);
    }

    private void BuyPack(Player player, CSXianJieActGiftAwardReq request, CSXianJieActGiftAwardRes reply)
    {
        var pack = Tables.Row<CelebrationPackConfig>(request.GiftRank);
        RequireOnSale(player, pack);
        // A pack with a GoodsID is sold through Offer and can't be had for diamonds here.
        Refuse.If(pack.GoodsID != 0);
        player.Wallet.Take(CurrencyType.CURRENCY_DIAMOND, pack.Diamonds);
        reply.BootyAwardList = Deliver(player, pack).ToAwards();
    }

    /// <summary>
    /// The counterpart of BuyPack for packs with a GoodsID. It only names the goods: the purchase
    /// is counted later, when the sale from Offer runs Deliver.
    /// </summary>
    private void NameGoods(Player player, CSXianJieActGiftAwardPreReq request, CSXianJieActGiftAwardPreRes reply)
    {
        var pack = Tables.Row<CelebrationPackConfig>(request.GiftRank);
        RequireOnSale(player, pack);
        Refuse.If(pack.GoodsID == 0);
        reply.GiftID = (uint)pack.GoodsID;
    }

    private void RequireOnSale(Player player, CelebrationPackConfig pack)
    {
        Open(player);
        // A pack that was never bought counts as 0. With a Limit of 2, the counts 0 and 1 pass and
        // 2 is refused.
        Refuse.If(WeekOf(player).Packs.GetValueOrDefault(pack.Rank) >= pack.Limit, Why.SoldOut);
    }

    /// <summary>
    /// Counts and gives without a look at the limit, so RequireOnSale has to come first, as it does
    /// in Offer and BuyPack.
    /// </summary>
    private List<Gift> Deliver(Player player, CelebrationPackConfig pack)
    {
        var bought = WeekOf(player).Packs;
        bought[pack.Rank] = bought.GetValueOrDefault(pack.Rank) + 1;
        player.Later(TellPacks);
        return player.Wallet.Give(Tables.GiftsOf(pack.Rewards));
    }

    private sealed class Week
    {
        public int Metres;
        /// <summary>
        /// Signed holds numbers of days, Boxes the Points of a box. Two boxes with equal Points
        /// would share one mark.
        /// </summary>
        public HashSet<int> Signed = [],
            Boxes = [];
        public HashSet<uint> Tasks = [];
        /// <summary>
        /// Purchases by the Rank of the pack.
        /// </summary>
        public Dictionary<uint, uint> Packs = [];
    }

    [Saved("Celebration.State")]
    private sealed class State
    {
        public Week Week = new();
    }
}
