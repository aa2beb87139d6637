namespace Holm.Server;

/// <summary>The two boxes of the research centre: top research with its wishes, and the featured one, which changes with each run of its event.</summary>
internal sealed class WeaponBoxes : Feature, IBoxDrawer
{
    private const BuyBoxType Top = BuyBoxType.BOX_TYPE_BAG_WEAPON,
        Featured = BuyBoxType.BOX_TYPE_BAG_WEAPON_UP_POOL;
    private const int Ten = 10;

    public override void Route(Routes routes)
    {
        routes.On<CSBuyBoxByTypeReq, CSBuyBoxByTypeRes>(DrawByType);
        routes.On<CSDrawWishSelectWeaponReq, CSDrawWishSelectWeaponRes>(Wish);
    }

    public override void OnEnter(Player player)
    {
        player.Push(new CSNotifyBagWeaponDrawConfig { BoxID = BoxOf(player, Top)?.BoxID ?? 0 });
        player.Later(TellFeatured);
        player.Later(TellWishes);
    }

    public override void OnRunOpen(Player player, Run run)
    {
        if (run.Type == ActivityType.ACTIVITY_TYPE_UP_POOL_BUY_BOX)
            player.Later(TellFeatured);
    }

    public override void OnNewDay(Player player, Turn turn)
    {
        var state = player.State<State>();
        state.Wishes = state.WishesToday = 0;
        player.Later(TellWishes);
    }

    public override void OnProgress(Player player) => player.Later(TellWishes);

    public override void FillRole(Player player, RolePart parts, CSRoleData data)
    {
        if (!parts.HasFlag(RolePart.Boxes))
            return;
        foreach (var type in (BuyBoxType[])[Top, Featured])
            data.BuyBoxData.BuyBoxDataList[data.BuyBoxData.BuyBoxDataCount++] = new CSBuyBoxEntry
            {
                BoxType = (byte)type,
                BaodiLeftTime = Param(ResearchParam.DrawsUntilPrize) - player.State<State>().Misses.GetValueOrDefault(type),
            };
    }

    public List<Gift>? Draw(Player player, BuyBoxConfig box, int draws)
    {
        var type = (BuyBoxType)box.BoxType;
        if (type is not (Top or Featured))
            return null;
        player.RequireOpen(type == Top ? FuncType.FUNC_TYPE_BAG_WEAPON_DRAW : FuncType.FUNC_TYPE_UP_POOL);
        Refuse.Unless(box == BoxOf(player, type), Why.Over);
        Refuse.If(player.Level < Tables.Param(FuncIdDef.OpenBoxSystemLevel), Why.NotOpen);

        var tickets = Gift.Goods(box.CostItemID, box.CostItemCount * draws);
        var mayPay = box.CostMoneyType != 0 && !player.Wallet.Has(tickets);
        player.Wallet.Take(mayPay ? Tables.Money((CurrencyType)box.CostMoneyType, box.CostMoneyCount * draws) : tickets);

        var gifts = player.Wallet.Give([.. Enumerable.Range(0, draws).SelectMany(_ => Roll(player, box))]);
        if (type == Top)
            CountWishes(player, draws);
        player.Dirty(RolePart.Boxes);
        player.Did(BehaviorType.BEHAVIOR_OPEN_BOX, draws, (int)type);
        Use<News>().AnnounceRareGain(player, gifts);
        return gifts;
    }

    private void DrawByType(Player player, CSBuyBoxByTypeReq request, CSBuyBoxByTypeRes reply)
    {
        var box = BoxOf(player, (BuyBoxType)request.BoxType) ?? throw new Refusal(Why.Gone);
        reply.BoxID = box.BoxID;
        reply.BootyList = (Draw(player, box, request.IsTen == 1 ? Ten : 1) ?? throw new Refusal(Why.Gone)).ToSingleAwards();
    }

    private void Wish(Player player, CSDrawWishSelectWeaponReq request, CSDrawWishSelectWeaponRes reply)
    {
        var state = player.State<State>();
        var wanted = Wishable(player).FirstOrDefault(row => row.BagWeaponID == request.WeaponID) ?? throw new Refusal(Why.Gone);
        Refuse.If(state.Wishes < Param(ResearchParam.DrawsOfWish), Texts.Weapons.NotEnoughWishes);

        state.Wishes -= Param(ResearchParam.DrawsOfWish);
        reply.BootyList = player.Wallet.GiveGoods(wanted.ChipItemID, wanted.DebrisCnt).ToAwards();
        player.Later(TellWishes);
    }

    /// <summary>The count to the sure prize begins anew whenever such chips come, also by chance.</summary>
    private List<Gift> Roll(Player player, BuyBoxConfig box)
    {
        var (misses, type) = (player.State<State>().Misses, (BuyBoxType)box.BoxType);
        var isSure = misses.GetValueOrDefault(type) + 1 >= Param(ResearchParam.DrawsUntilPrize);
        var gifts = player.Wallet.Roll(isSure ? box.BaodiBootyID : box.BootyID);
        var isPrize = gifts.IntersectBy(Tables.Preview(box.BaodiBootyID).Select(prize => prize.Id), gift => gift.Id).Any();
        misses[type] = isPrize ? 0 : misses.GetValueOrDefault(type) + 1;
        return gifts;
    }

    private void CountWishes(Player player, int draws)
    {
        var state = player.State<State>();
        var counted = Math.Clamp(Param(ResearchParam.MostWishDraws) - state.WishesToday, 0, draws);
        state.Wishes += counted;
        state.WishesToday += counted;
        player.Later(TellWishes);
    }

    private BuyBoxConfig? BoxOf(Player player, BuyBoxType type)
    {
        var boxes = Tables
            .All<BuyBoxConfig>()
            .FindAll(box => box.BoxType == (int)type && player.Level >= box.levelMin && player.Level <= box.levelMax);
        return type switch
        {
            Top => boxes.FirstOrDefault(),
            Featured when boxes.Count > 0 && Calendar.Find(player, ActivityType.ACTIVITY_TYPE_UP_POOL_BUY_BOX) is { } run => boxes[
                run.Number % boxes.Count
            ],
            _ => null,
        };
    }

    private IEnumerable<BagWeaponWishSelectConfig> Wishable(Player player) =>
        Tables
            .All<BagWeaponWishSelectConfig>()
            .Where(row => row.UnlockType != (int)BagWeaponUnlockType.Chapter || player.Progress.HasWon(row.UnlockParam));

    private int Param(ResearchParam id) => Use<Research>().Param(id);

    private void TellFeatured(Player player)
    {
        var (boxes, rates) = (new CSNotifyBuyBoxConfig(), new CSNotifyBoxRateConfig());
        if (BoxOf(player, Featured) is { } box)
        {
            boxes.BoxList[boxes.BoxCnt++] = new CSBuyBoxConfigEntry
            {
                BoxType = (byte)Featured,
                BoxID = box.BoxID,
                ActivitySubID = (int)box.ActivitySubID,
            };
            rates.BoxCnt = rates.BoxList.Fill(
                Tables
                    .All<BagWeaponRateConfig>()
                    .Where(row => row.BoxID == box.BoxID)
                    .Select(row => new CSBoxConfigRateEntry
                    {
                        BoxID = box.BoxID,
                        UpWeaponID = (int)row.UpWeaponID,
                        IsUp = (int)row.IsUp,
                        Rate = row.Rate,
                    })
            );
        }
        player.Push(rates);
        player.Push(boxes);
    }

    private void TellWishes(Player player)
    {
        var state = player.State<State>();
        var meters = new CSNotifyWishSelectData { IsAll = 1, WishSelectDataCount = 1 };
        meters.WishSelectDataList[0] = new CSBuyBoxWishSelectEntry
        {
            BoxType = (byte)Top,
            TodayWishCnt = state.Wishes,
            TodayTotalWishCnt = state.WishesToday,
            TodayWishMaxCnt = Param(ResearchParam.MostWishDraws),
            SelectNeedWishCnt = Param(ResearchParam.DrawsOfWish),
        };
        player.Push(meters);

        var choice = new CSNotifyWishSelectWeaponData();
        choice.WeaponCount = choice.WeaponList.Fill(
            Wishable(player)
                .Select(row => new CSBuyBoxWishSelectWeaponEntry
                {
                    WeaponId = (int)row.BagWeaponID,
                    ChipItemId = (int)row.ChipItemID,
                    DebrisCnt = row.DebrisCnt,
                })
        );
        player.Push(choice);
    }

    [Saved("WeaponBoxes.State")]
    private sealed class State
    {
        /// <summary>Draws since each box last gave its prize.</summary>
        public Dictionary<BuyBoxType, int> Misses = [];

        /// <summary>Today's top draws that no wish has used yet, and all that counted today.</summary>
        public int Wishes,
            WishesToday;
    }
}
