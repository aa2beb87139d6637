/*
 * Sells each tier once through Offer, whose sale stores the time of purchase with no days claimed,
 * and hands out the three days one at a time through Claim. IsDue decides both what Claim accepts
 * and what DataOf shows as claimable, so the two agree. Entering and a new day push the
 * descriptions and the states, while a purchase or a claim pushes the states alone.
 */
namespace Holm.Server;

/// <summary>Gifts that are bought once each. From the day of the purchase on, one of their three days comes due with every day.</summary>
internal sealed class FirstCharge : Feature, ISeller
{
    private const byte ShowsPicture = 1,
        ShowsModel = 2;

    private List<FirstChargeConfig> Tiers => Tables.All<FirstChargeConfig>();

    public override void Route(Routes routes) => routes.On<CSFirstKJGiftAwardReq, CSFirstKJGiftAwardRes>(Claim);

    public override void OnEnter(Player player)
    {
        var config = new CSNotifyFirstKJActCfg();
        config.CfgCnt = config.CfgList.Fill(Tiers.Select(Describe));
        player.Push(config);

        var state = player.State<State>();
        var data = DataOf(player);
        // Set in the first push that this player ever gets, as IsAnnounced is saved right after.
        // Tell leaves the flag at its default.
        data.IsReset = (!state.IsAnnounced).ToFlag();
        state.IsAnnounced = true;
        player.Push(data);
    }

    // The game doesn't list a tier whose state comes before its description.
    public override void OnNewDay(Player player, Turn turn) => player.Later(OnEnter);

    public Sale? Offer(Player player, int goodsId)
    {
        if (Tiers.Find(row => row.GoodsID == goodsId) is not { } tier)
            return null;
        RequireOpen(player);
        Refuse.If(player.RoleDay < tier.RoleDay, Why.NotOpen);
        // An entry stays after its days are claimed, so a tier can't be bought again.
        Refuse.If(player.State<State>().Bought.ContainsKey(tier.Tier), Why.Owned);
        return new(() =>
        {
            // The sale returns no gifts of its own. With 0 days claimed, the first day is due at
            // once and comes through Claim.
            player.State<State>().Bought[tier.Tier] = new Purchase(Clock.Now, 0);
            player.Later(Tell);
            return [];
        });
    }

    private static ResGoods[][] DaysOf(FirstChargeConfig tier) => [tier.Day1, tier.Day2, tier.Day3];

    /// <summary>
    /// Days is the count of claimed days and so the index of the next. Bought on day 10, the first
    /// is due on day 10 (0 &lt;= 0) and the second on day 11 (1 &lt;= 1). Missed days add up: on
    /// day 12 all three can be claimed in a row. The test against Length keeps the index in Claim
    /// within range.
    /// </summary>
    private bool IsDue(FirstChargeConfig tier, Purchase purchase) =>
        purchase.Time != 0 && purchase.Days < DaysOf(tier).Length && purchase.Days <= Clock.Today - Clock.DayOf(purchase.Time);

    private void RequireOpen(Player player)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_FIRST_KJ);
        Calendar.Require(player, ActivityType.ACTIVITY_TYPE_FIRST_KJ);
    }

    private void Claim(Player player, CSFirstKJGiftAwardReq request, CSFirstKJGiftAwardRes reply)
    {
        RequireOpen(player);
        var (tier, bought) = (Tables.Row<FirstChargeConfig>(request.DangWei), player.State<State>().Bought);
        // A tier that wasn't bought yields a default Purchase, whose Time of 0 makes IsDue false.
        var purchase = bought.GetValueOrDefault(tier.Tier);
        Refuse.Unless(IsDue(tier, purchase), Why.NothingToClaim);

        // The saved entry is a new value, so purchase still holds the old count for the next line.
        // The first claim saves 1 and pays index 0, which is Day1.
        bought[tier.Tier] = purchase with { Days = purchase.Days + 1 };
        reply.BootyAwardList = player.Reward(DaysOf(tier)[purchase.Days]);
        player.Later(Tell);
    }

    private CSFirstKJActCfgEntry Describe(FirstChargeConfig tier)
    {
        var entry = new CSFirstKJActCfgEntry
        {
            DangWei = tier.Tier,
            GoodsID = tier.GoodsID,
            RequiredRmb = (uint)Tables.Row<MoneyGoodsConfig>(tier.GoodsID).Price,
            CreateRoleDay = tier.RoleDay,
            TabName = tier.TabName,
            TabIcon = tier.TabIcon,
            Title = tier.Title,
            ShowText = tier.Words,
            MinTitle = tier.PrizeName,
            MinTitleBg = "badge-hot",
            ShowPicBg = tier.Scene,
            ShowType = tier.Picture == "" ? ShowsModel : ShowsPicture,
            ShowPic = tier.Picture,
            ShowPicY = tier.PictureY,
            ShowModule = tier.ModelID,
        };
        entry.TotalAwardDays = entry.BootyList.Fill(DaysOf(tier).Select(day => Tables.AwardsOf(day)));
        return entry;
    }

    private void Tell(Player player) => player.Push(DataOf(player));

    // Tiers that aren't bought are listed too: the game takes a tier without a state for finished.
    private CSNotifyFirstKJActData DataOf(Player player)
    {
        var data = new CSNotifyFirstKJActData { KJRmb = (uint)Payments.PaidInAll(player) };
        foreach (var tier in Tiers)
        {
            var purchase = player.State<State>().Bought.GetValueOrDefault(tier.Tier);
            data.DataList[data.DataCnt++] = new CSFirstKJActDataEntry
            {
                DangWei = tier.Tier,
                ActiveTime = purchase.Time,
                AwardDays = (uint)purchase.Days,
                State = IsDue(tier, purchase).ToFlag(),
            };
        }
        return data;
    }

    /// <summary>
    /// A struct, so that a missing entry reads as Time 0 and Days 0 instead of null.
    /// </summary>
    private readonly record struct Purchase(uint Time, int Days);

    [Saved("FirstCharge.State")]
    private sealed class State
    {
        public bool IsAnnounced;
        public Dictionary<uint, Purchase> Bought = [];
    }
}
