/*
 * Keeps for each player the gifts whose goals were reached, and sells them for diamonds or through
 * a payment. OfferReached runs after a chapter ends and adds new offers; OnOffer is the check that
 * Buy, the choice of a gift and Offer share. Both ways of selling end in Hand, which marks the
 * offer bought, tells the client and gives the rewards. A payment names only its goods, so the
 * client must first choose the gift, and Offer reads that choice back.
 */
namespace Holm.Server;

/// <summary>Gifts for goals. They are offered when a battle ends; of the timed ones of a kind only the furthest, and each once.</summary>
internal sealed class TargetGifts : Feature, ISeller
{
    private const string Scene = "shop-gift";
    private const string Floor = "pedestal";
    private const string Shine = "glow-rays";

    /// <summary>
    /// The numbers are the Type values of the gift table, and OfferReached also counts from them to
    /// the FuncType of each kind. Renumbering would break both.
    /// </summary>
    private enum Goal
    {
        Level = 1,
        Chapter = 2,
        Defeats = 3,
        Outfits = 4,
        Power = 5,
        TowerFloor = 6,
        RoleDay = 7,
        ServerDay = 8,
        WeaponLevels = 9,
        WeaponStars = 10,
        PetLevel = 11,
        PetStars = 12,
    }

    public override void Route(Routes routes)
    {
        routes.On<CSBuyTargetGiftReq, CSBuyTargetGiftRes>(Buy);
        // The choice passes through OnOffer, so a gift that is bought, expired or was never
        // offered cannot be chosen.
        routes.On<CSSetTargetGiftReq, CSSetTargetGiftRes>(
            (player, request, _) => player.State<State>().Chosen = OnOffer(player, request.GiftID).GiftID
        );
    }

    public override void OnEnter(Player player) => Tell(player, isLogin: true);

    // An offer whose news was lost still shows itself.
    public override void OnResume(Player player) => Tell(player, isLogin: false);

    public override void OnChapterEnd(Player player, ChapterConfig chapter, CSLevelActorRunData end, CSNotifyFinChapter result)
    {
        // Only normal chapters that ended unfinished count as defeats. The goals are looked at
        // after any chapter, won or lost.
        if (result.IsFinChapter == 0 && chapter.ChapterType == (int)ChapterType.CHAPTER_TYPE_NORMAL)
            player.State<State>().Defeats++;
        player.Later(OfferReached);
    }

    public Sale? Offer(Player player, int goodsId)
    {
        // Null leaves goods of another kind to other sellers.
        if (Tables.Find<MoneyGoodsConfig>(goodsId)?.GoodType != (byte)GoodsKind.TargetGift)
            return null;
        // The chosen gift is checked again here, as its time may have run out since the choice. It
        // must also be sold as the very goods being paid for.
        var gift = OnOffer(player, player.State<State>().Chosen);
        Refuse.Unless(gift.GoodsID == goodsId, Why.Gone);
        return new(() => Hand(player, gift), IsShown: false);
    }

    /// <summary>
    /// How far the player has come towards a goal, in the unit of the gift's Target. An unknown
    /// kind gives 0, so only a Target of 0 or less would count as reached.
    /// </summary>
    private long Reached(Player player, Goal goal) =>
        goal switch
        {
            Goal.Level => player.Level,
            Goal.Chapter => player.Progress.LastWon?.ChapterID ?? 0,
            Goal.Defeats => player.State<State>().Defeats,
            Goal.Outfits => Fashions.CountGained(player),
            Goal.Power => player.FightVal,
            Goal.TowerFloor => player.Deeds.Ever(BehaviorType.BEHAVIOR_TOWER_FLOOR),
            Goal.RoleDay => player.RoleDay,
            Goal.ServerDay => Clock.ServerDay,
            Goal.PetLevel => Pets.HighestLevel(player),
            Goal.PetStars => Pets.MostStars(player),
            Goal.WeaponLevels => player.Deeds.Ever(BehaviorType.BEHAVIOR_WEAPON_LEVEL),
            Goal.WeaponStars => player.Deeds.Ever(BehaviorType.BEHAVIOR_WEAPON_STAR),
            _ => 0,
        };

    private void OfferReached(Player player)
    {
        var offers = player.State<State>().Offers;
        var before = offers.Count;
        // The features of the kinds lie in a row: kind 1 is FUNC_TYPE_TARGET_GIFT_LEVEL itself and
        // kind 3 lies two after it.
        foreach (
            var kind in Tables
                .All<TargetGiftConfig>()
                .GroupBy(gift => gift.Type)
                .Where(kind => player.IsOpen(FuncType.FUNC_TYPE_TARGET_GIFT_LEVEL + kind.Key - 1))
        )
        {
            // Table order is kept, and the last entry is taken below as the furthest, so rows of a
            // kind must stand in rising order of Target.
            var reached = kind.Where(gift => gift.Target <= Reached(player, (Goal)kind.Key)).ToList();
            // With timed gifts at 10, 20 and 30, a player at 25 is offered only the one at 20,
            // while untimed gifts are all offered. TryAdd leaves a known offer as it is, so its
            // time does not start afresh and a bought gift is not sold again.
            foreach (var gift in reached.Where(gift => gift.DelayTime == 0 || gift == reached[^1]))
                offers.TryAdd(gift.GiftID, new() { ReachTime = Clock.Now });
        }
        if (offers.Count > before)
            Tell(player, isLogin: false);
    }

    /// <summary>
    /// A DelayTime of 0 never runs out. Reached at 1000 with a delay of 600, an offer is over from
    /// 1600 on.
    /// </summary>
    private bool IsOver(TargetGiftConfig gift, GiftOffer offer) => gift.DelayTime > 0 && Clock.Now >= offer.ReachTime + gift.DelayTime;

    private TargetGiftConfig OnOffer(Player player, long giftId)
    {
        var gift = Tables.Row<TargetGiftConfig>(giftId);
        Refuse.Unless(player.State<State>().Offers.TryGetValue(gift.GiftID, out var offer), Why.Gone);
        Refuse.If(offer.BuyTime != 0, Why.Owned);
        Refuse.If(IsOver(gift, offer), Why.Over);
        return gift;
    }

    private void Buy(Player player, CSBuyTargetGiftReq request, CSBuyTargetGiftRes reply)
    {
        var gift = OnOffer(player, request.GiftID);
        // A gift with a GoodsID is sold for a payment and comes through Offer instead.
        Refuse.If(gift.GoodsID != 0);
        player.Wallet.Take(CurrencyType.CURRENCY_DIAMOND, gift.Diamonds);
        reply.BootyList = Hand(player, gift).ToAwards();
    }

    private List<Gift> Hand(Player player, TargetGiftConfig gift)
    {
        // Marked before Tell, so the pushed list already shows the gift as bought.
        player.State<State>().Offers[gift.GiftID].BuyTime = Clock.Now;
        Tell(player, isLogin: false);
        return player.Wallet.Give(Tables.GiftsOf(gift.Rewards));
    }

    private void Tell(Player player, bool isLogin)
    {
        var data = new CSNotifyTargetGiftData { IsLogIn = isLogin.ToFlag() };
        // Bought gifts stay in the list with their BuyTime until their time is over; untimed ones
        // stay for good.
        data.TypeCnt = (uint)
            data.TargetGiftList.Fill(
                from gift in Tables.All<TargetGiftConfig>()
                let offer = player.State<State>().Offers.GetValueOrDefault(gift.GiftID)
                where offer != null && !IsOver(gift, offer)
                select Describe(gift, offer)
            );
        player.Push(data);
    }

    private CSTargetGiftEntry Describe(TargetGiftConfig gift, GiftOffer offer) =>
        new()
        {
            GiftID = (uint)gift.GiftID,
            Type = (uint)gift.Type,
            Target = (uint)gift.Target,
            GoodID = (uint)gift.GoodsID,
            CurrencyType = gift.GoodsID == 0 ? (uint)CurrencyType.CURRENCY_DIAMOND : 0,
            CurrencyCount = (uint)gift.Diamonds,
            ReachTime = offer.ReachTime,
            BuyTime = offer.BuyTime,
            DelayTime = gift.DelayTime,
            DiscountRate = gift.Discount,
            BootyList = Tables.AwardsOf(gift.Rewards),
            Name = gift.Name,
            Desc = gift.Desc,
            EntranceName = Tables.Row<TargetGiftShowLogicConfig>(gift.Type).GroupName,
            EntranceIcon = gift.Icon,
            AwardIcon = Shine,
            MaxAwardIcon = gift.Icon,
            MaxAwardModel = gift.ModelID,
            WindowsName = Tables.Text(Texts.Shop.GiftOnce),
            WindowsIcon = Scene,
            WindowsUnderFloor = Floor,
        };

    private sealed class GiftOffer
    {
        /// <summary>
        /// The clock when the goal was first seen as reached, from which DelayTime runs.
        /// </summary>
        public uint ReachTime;
        /// <summary>
        /// 0 until the gift is bought.
        /// </summary>
        public uint BuyTime;
    }

    [Saved("TargetGifts.State")]
    private sealed class State
    {
        /// <summary>
        /// Keyed by GiftID. Entries remain after purchase or expiry, which is what keeps a gift
        /// from being offered twice.
        /// </summary>
        public Dictionary<int, GiftOffer> Offers = [];
        public int Defeats;

        /// <summary>Several gifts are sold as the same goods: the next payment buys this one.</summary>
        public int Chosen;
    }
}
