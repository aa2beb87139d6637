/*
 * Turns what the player owns into requests, chosen one at a time from his current data. The
 * choosing methods send nothing themselves: they return the next request as an Action, or null
 * when they find nothing to do. The public sequences wrap them in Each, which sends a request,
 * asks again, and stops at null or at a refusal. Growing tries its choosers in a fixed order and
 * falls back on a list of priced upgrades, while shopping has a shelf fetched before it chooses
 * from it. The only state kept here is the price he saves up for, by currency, which Buy writes
 * and SavedUp reads.
 */
namespace Holm.Game;

using System.Collections;
using static Holm.Game.MonthHand;

/// <summary>What the player of a month does with his things: opens, wears and lines up the best, and buys the cheapest step first.</summary>
internal static class MonthGrowth
{
    // A level of a weapon outside the line-up has to be so many times cheaper.
    private const int SpareWeaponWeight = 8;

    // No advice makes up for a weapon that has only a lesser part of his best one's level.
    private const double LeastShare = 0.6;

    /// <summary>
    /// Shops are visited in this order. A new entry needs its own arm in CoinOf and in IsOpenToday,
    /// or their default arms treat it as the XIANJUN_ACT shop.
    /// </summary>
    private static readonly ShopType[] s_ownShops =
    [
        ShopType.SHOP_TYPE_LEAGUE_GONGXIAN,
        ShopType.SHOP_TYPE_GOLD_MATCH,
        ShopType.SHOP_TYPE_VIRTUAL_FIGHT,
        ShopType.SHOP_TYPE_XIANJUN_ACT,
    ];

    // What he saves up for costs so much, by currency.
    private static readonly Dictionary<CurrencyType, long> s_goals = [];

    /// <summary>His weapons, the best first.</summary>
    public static List<BagWeaponData> Ranking =>
        [.. Weapons.GetAcitveBagWeaponList().OrderByDescending(static weapon => weapon.WeaponLevel + 2 * (weapon.StarLv + weapon.Quality))];

    /// <summary>
    /// Built anew from the fight plan at each read, so it shows a changed plan at once. Each ID in
    /// the plan has to be found in the bag, as callers use the entries without a null check.
    /// </summary>
    public static List<BagWeaponData> LineUp =>
        Weapons.GetCurFightPlanData.WeaponIDList.ConvertAll(static id => Weapons.GetBagWeaponData(id)!);

    /// <summary>
    /// Read through Role each time rather than kept, so it follows a change of role; without a
    /// logged-in role, Role throws a TourException.
    /// </summary>
    private static BagWeaponDataMgr Weapons => Role.BagWeaponDataMgr;
    private static EquipData Bag => Role.EquipData;

    /// <summary>
    /// An iterator: nothing is sent until the caller walks through it, and each stage decides on
    /// the bag as the stages before have left it.
    /// </summary>
    public static IEnumerable Grow()
    {
        yield return MonthBag.Unpack();
        // The first chooser with a request wins, and after it the whole chain starts again from
        // Wear. The priced steps are reached only when the others return null. OrderBy is stable,
        // so steps of equal price keep the order of Steps. With no step left, FirstOrDefault gives
        // a default tuple whose Take is null, which ends Each. A chooser whose condition stays
        // true after its request would repeat until Each throws.
        yield return Each(static () =>
            Wear() ?? Inlay() ?? InlayElement() ?? Awaken() ?? Enlist() ?? Steps().OrderBy(static step => step.Gold).FirstOrDefault().Take
        );
        // Stands after the loop, so that better pieces have had their turn to be put on before the
        // rest is broken up. Pieces above his level are left in the bag, and an empty list sends
        // no request.
        if (IsOpen(FuncType.FUNC_TYPE_EQUIP) && Bag.GetItemListByType(ItemType.ITEM_EQUIP).FindAll(IsWearable) is [_, ..] spare)
            yield return Do(() => EquipNetMgr.Instance.EquipDecomposeReq(spare.Count, [.. spare.Select(static piece => piece.ItemGID)]));
        yield return Each(MonthBag.Merge);
        yield return MonthBag.Roll();
    }

    /// <summary>Spends keys, goggles, diamonds and the coins of the modes.</summary>
    public static IEnumerable Shop()
    {
        yield return Each(static () => Research() ?? OpenChest());
        // The filter is lazy: each shop is tested when its turn comes, after the purchases in the
        // one before.
        foreach (var shop in s_ownShops.Where(static shop => Has(CoinOf(shop), 1) && IsOpenToday(shop)))
        {
            // Buy reads the shelf from ShopDataMgr and gives up if there is none, so the shelf is
            // requested first.
            yield return Do(() => ShopNetMgr.Instance.GetShopItemReq((byte)shop));
            yield return Each(() => Buy(shop));
        }
    }

    /// <summary>Drinks from the bag until he has that much stamina.</summary>
    public static IEnumerable Drink(int stamina) =>
        Each(() =>
            !Has(CurrencyType.CURRENCY_STMA, stamina) && MonthBag.Goods.Find(MonthBag.IsDrink) is { } drink
                ? () => ItemHelper.Use(drink, 1)
                : null
        );

    /// <summary>So much he lets gather, for something that he can't pay yet.</summary>
    public static long SavedUp(CurrencyType coin) => s_goals.GetValueOrDefault(coin);

    /// <summary>
    /// Shared by wearing and breaking up, so a piece that he can't wear yet escapes both.
    /// </summary>
    private static bool IsWearable(ItemInfo piece) => piece.ConfigData!.WearMinLv <= Role.Level;

    private static Action? Wear() =>
        IsOpen(FuncType.FUNC_TYPE_EQUIP)
        && Bag.GetItemListByType(ItemType.ITEM_EQUIP).Find(static piece => IsWearable(piece) && Bag.CheckCanChangeEquippingEquip(piece))
            is { } better
            ? () => EquipNetMgr.Instance.WearEquipReq(better.ItemGID)
            : null;

    private static Action? Inlay()
    {
        if (!IsOpen(FuncType.FUNC_TYPE_GEM))
            return null;
        foreach (
            var gem in Bag.GetItemListByType(ItemType.ITEM_GEM)
                .Select(static gem => gem.GetGemBaseConfig!)
                .OrderByDescending(static gem => gem.Quality)
        )
        {
            var holes = Bag.GetGemsInUse(gem.BindPart);
            // A gem of the same type claims its own hole, even if another hole is empty or holds a
            // weaker gem.
            var hole = Array.FindIndex(holes, other => other?.GemType == gem.GemType);
            // Otherwise the weakest hole is taken, with an empty one counting as 0. Holes of
            // quality 3, empty and 5 give index 1.
            if (hole < 0)
                hole = Array.IndexOf(holes, holes.MinBy(static other => other?.Quality ?? 0));
            // Only a strictly better gem goes in: 5 replaces 4, but 4 doesn't replace 4, or two
            // equal gems could swap places for ever. The request counts holes from 1, hence index
            // 1 is sent as 2.
            if ((holes[hole]?.Quality ?? 0) < gem.Quality && Bag.CheckHasSameEquipEquippedByPos((EquipPosDefine)gem.BindPart))
                return () => EquipNetMgr.Instance.GemInlayReq((int)gem.ItemID, Bag.CurSelectPage, gem.BindPart, hole + 1);
        }
        // Gems are merged only once none of them improves a hole, so a gem that is of use now
        // isn't melted down first.
        if (!Bag.CheckGemCanCompose())
            return null;
        CSGemComposeGroup[] groups =
        [
            .. ItemConfigMgr
                .Instance.GetCanComposeQuality()
                .Select(static group =>
                    GemOneClickComUI.HandleOverflow(group, ItemConfigMgr.Instance.GetGemComposeConfig(group.ComposeQuality)!.NeedNum)
                ),
        ];
        return () => EquipNetMgr.Instance.GemComposeReq(groups.Length, groups);
    }

    /// <summary>Into an empty hole, or in place of a weaker one.</summary>
    private static Action? InlayElement() =>
        (
            from weapon in IsOpen(FuncType.FUNC_TYPE_WEAPON_ELEMENT) ? Ranking : []
            from element in Role.GetBagWeaponElementsByWeaponId(weapon.WeaponID) ?? []
            let hole = weapon.HasRoomFor(BagWeaponData.ElementOf(element)!.ElementType)
            && weapon.GetWeaponHaveNullHole() is > 0 and var empty
                ? empty
                : weapon.GetHighQualityHole(element)
            where hole != 0
            select (Action)(() => BagWeaponNetMgr.Instance.SendWeaponInlayReq((uint)weapon.WeaponID, element.ItemGID, hole))
        ).FirstOrDefault();

    /// <summary>Takes a pet, a comic, a costume or a super weapon that waits for him.</summary>
    private static Action? Awaken()
    {
        var (pets, comics) = (PetDataMgr.Instance, ManHuaDataMgr.Instance);
        if (IsOpen(FuncType.FUNC_TYPE_PET) && pets.GetAllPetDataList().Find(pet => pets.CheckCanActive(pet.PetId)) is { } called)
            return () => PetNetMgr.Instance.PetActiveReq(called.PetId);
        var store = comics.ManhuaStoreSeriesIds.SelectMany(series => comics.GetManHuaBookStoreSeriesData(series)!.ActiveStatesDic);
        // When no book matches, FirstOrDefault gives a default pair with key 0, so 0 means none
        // below. A book without a data entry counts as not yet active.
        var comic = store
            .FirstOrDefault(book =>
                book.Value == ManHuaSeriesState.CAN_ACT && comics.GetManHuaDataEntry(book.Key) is not { IsActive: true }
            )
            .Key;
        if (IsOpen(FuncType.FUNC_TYPE_MANHUA) && comic != 0)
            return () => ManHuaNetMgr.Instance.SendActiveManhuaReq(comic);
        if (Costumes().FirstOrDefault(static costume => costume.CanActive()) is { } sewn)
            return () => FashionNetMgr.Instance.ActiveFashionReq(sewn.FashionID);
        return
            SuperWeapons().FirstOrDefault(static weapon => !weapon.IsActive && weapon.CanPayActivation && weapon.CheckMeetActivePre())
                is { } woken
            ? () => SuperWeaponNetMgr.ActiveSuperWeaponReq((int)woken.WeaponId)
            : null;
    }

    /// <summary>
    /// Empty while the function is closed, so callers need no check of their own.
    /// </summary>
    private static IEnumerable<FashionInfo> Costumes() =>
        IsOpen(FuncType.FUNC_TYPE_FASHION)
            ? Enum.GetValues<FashionType>().SelectMany(static type => Role.FashionData.GetFashions(type))
            : [];

    /// <summary>
    /// Empty while the function is closed. Buy then finds no active super weapon either, and keeps
    /// the guild shop to blueprints.
    /// </summary>
    private static IReadOnlyList<SuperWeaponData> SuperWeapons() =>
        IsOpen(FuncType.FUNC_TYPE_SUPER_WEAPON) ? SuperWeaponDataMgr.Instance.SuperWeaponDataList : [];

    /// <summary>Takes his best weapons and pets into battle, and the makings of the super weapon for which he has the best ones.</summary>
    private static Action? Enlist()
    {
        var ranking = Ranking.ConvertAll(static weapon => weapon.WeaponID);
        // Each recipe is rated by the sum of its weapons' places in the ranking, and the lowest
        // wins. With the ranking 7, 3, 9, 5, the recipe 7 and 9 scores 0 + 2 = 2 and beats 3 and 5
        // with 1 + 3 = 4. With no active super weapon the result is null.
        var makings = SuperWeapons()
            .Where(static weapon => weapon.IsActive)
            .Select(static weapon => SuperWeaponData.RecipeOf(weapon.WeaponId).ConvertAll(static part => part.ID))
            .MinBy(recipe => recipe.Sum(ranking.IndexOf));
        // Union keeps the first occurrence, so the makings come before the rest of the ranking. In
        // the example above, three slots get 7, 9 and 3.
        var best = (makings ?? []).Union(ranking).Take(Weapons.UnlockSlotID).ToList();
        // Compared as sets: a mere difference in order sends no request.
        if (!best.ToHashSet().SetEquals(Weapons.GetCurFightPlanData.WeaponIDList))
            return () => BagWeaponNetMgr.Instance.FightPlanEntryReq(FIGHT_PLAN_TYPE.FIGHT_PLAN_TYPE_DEFAULT, best);
        var pets = PetDataMgr.Instance;
        return IsOpen(FuncType.FUNC_TYPE_PET) && pets.CheckCanFight()
            ? () =>
                PetNetMgr.Instance.PetFightReq([
                    .. pets.GetActivePetDataList().Take((int)pets.GetUnlockPetSlot()).Select(static pet => pet.PetId),
                ])
            : null;
    }

    /// <summary>Takes along what the chapter's page calls strong there, as far as he has raised it, and fills up with his best.</summary>
    public static IEnumerable LineUpFor(ChapterConfig chapter)
    {
        // The level is measured against the top of the ranking: if that weapon has level 50, a
        // favoured one needs at least 30. Free slots are filled from the present line-up, in its
        // order, not from the ranking.
        var answer = Ranking
            .Where(weapon => chapter.ElementTitle.Contains(UICommonCfg.GetMagicTypeIcon(weapon.WeaponCfg.MagicType)))
            .Where(static weapon => weapon.WeaponLevel >= Ranking[0].WeaponLevel * LeastShare)
            .Union(LineUp)
            .Select(static weapon => weapon.WeaponID)
            .Take(Weapons.UnlockSlotID)
            .ToList();
        // This is no iterator, so the answer is worked out when the method is called, and only the
        // sending waits for the caller.
        return Do(() => BagWeaponNetMgr.Instance.FightPlanEntryReq(FIGHT_PLAN_TYPE.FIGHT_PLAN_TYPE_DEFAULT, answer));
    }

    /// <summary>
    /// Gold serves only to sort the steps; nothing is sent until a step's Take is invoked.
    /// </summary>
    private static IEnumerable<(long Gold, Action Take)> Steps() => WeaponSteps().Concat(GearSteps()).Concat(OtherSteps());

    private static IEnumerable<(long, Action)> WeaponSteps()
    {
        var lineUp = LineUp;
        foreach (var weapon in Ranking)
        {
            // Steps entered at 0, here and below, sort ahead of those with a price.
            if (weapon.IsCanUpStar)
                yield return (0, () => BagWeaponNetMgr.Instance.BagWeaponUpStarReq(weapon.WeaponID));
            // The weight raises both the place in the order and the gold he must hold. A level for
            // 100 gold counts as 100 in the line-up, but as 800 for a spare weapon, which then
            // comes after a 500 gold step and waits until he has 800.
            var weight = lineUp.Contains(weapon) || IsAwaited(weapon) ? 1 : SpareWeaponWeight;
            if (weapon.IsCanUpLv && weapon.GetUpLvConfig()!.NeedMoneyCnt * weight is var price && Has(CurrencyType.CURRENCY_GOLD, price))
                yield return (price, () => BagWeaponNetMgr.Instance.BagWeaponUpLvReq(weapon.WeaponID));
        }
        foreach (var weapon in SuperWeapons().Where(static weapon => weapon.IsCanUpStar))
            yield return (0, () => SuperWeaponNetMgr.SuperWeaponStarUpReq((int)weapon.WeaponId));

        var gun = GunDataMgr.Instance;
        if (gun.CheckGunSkillLvUpRedPoint())
            yield return (gun.NextSkillCfg!.CostCurrencyNum, GunNetMgr.Instance.GunSkillUpLevelReq);
        if (gun.CheckGunBuildRedPoint())
            yield return (0, GunNetMgr.Instance.GunActiveBuildReq);
    }

    /// <summary>A super weapon whose blueprints he has needs more levels of it.</summary>
    private static bool IsAwaited(BagWeaponData weapon) =>
        SuperWeapons()
            .Any(asleep =>
                !asleep.IsActive
                && Role.GetItemCount((uint)asleep.Config.CostItemID) >= asleep.Config.CostItemCnt
                && SuperWeaponData
                    .RecipeOf(asleep.WeaponId)
                    .Exists(part => part.ID == weapon.WeaponID && part.CultivateLevel > weapon.WeaponLevel)
            );

    private static IEnumerable<(long, Action)> GearSteps()
    {
        // One piece may offer both a level and a reforging; the cheaper is taken first, and the
        // other is judged anew in the next round.
        foreach (var piece in IsOpen(FuncType.FUNC_TYPE_EQUIP) ? Bag.GetEquippedData() : [])
        {
            if (Bag.CheckCanLevelUpByData(piece))
                yield return (piece.GetEquipUpLevelConfig!.MoneyNum, () => EquipNetMgr.Instance.RequestLevelUp(piece.ItemGID, false));
            if (Bag.CheckCanUpQualityByData(piece))
                yield return (piece.GetEquipReforgeConfig!.MoneyNum, () => EquipNetMgr.Instance.EquipReforgeReq(piece.ItemGID));
        }
    }

    private static IEnumerable<(long, Action)> OtherSteps()
    {
        var (pets, comics, star) = (PetDataMgr.Instance, ManHuaDataMgr.Instance, StarWishDataMgr.Instance);
        if (IsOpen(FuncType.FUNC_TYPE_CITY_WALL) && CityWallDataMgr.Instance.CheckUpgradeRed())
            yield return (0, CityWallNetMgr.Instance.SendUpgradeCityWall);
        foreach (var pet in IsOpen(FuncType.FUNC_TYPE_PET) ? pets.GetActivePetDataList() : [])
        {
            if (pets.CheckCanUpStar(pet.PetId))
                yield return (0, () => PetNetMgr.Instance.PetUpStarReq(pet.PetId));
            if (pets.CheckCanUpLv(pet.PetId))
                yield return (pet.GetPetLevelCfg!.CostCurrencyCnt, () => PetNetMgr.Instance.PetUpLevelReq(pet.PetId));
        }
        foreach (var comic in comics.ManHuaIds.Where(comics.CheckBookShelfCanUp))
            yield return (comics.GetManHuaDataEntry(comic)!.UpCfg!.UpMoneyCnt, () => ManHuaNetMgr.Instance.SendUpManHuaReq(comic));
        foreach (var costume in Costumes().Where(static costume => costume.IsCanUpStar()))
            yield return (0, () => FashionNetMgr.Instance.UpStarFashionReq(costume.FashionID));

        // Ends the whole sequence, so steps that don't belong to the lantern have to stand above
        // it.
        if (!IsOpen(FuncType.FUNC_TYPE_WISH_STAR_LANTERN))
            yield break;
        // A next level in a higher stage needs a breakthrough first, entered at 0; within the same
        // stage the level is entered at its price. Without a next level there is no step.
        if (star.CheckUpLevelRed() && StarWishConfigMgr.Instance.GetNextStarWishUpLevelConfig(star.Level) is { } next)
            yield return star.Stage < next.Stage
                ? (0, StarWishNetMgr.Instance.SendStarWishBreakthroughReq)
                : (next.CostMoneyCnt, StarWishNetMgr.Instance.SendStarWishUpLevelReq);
        foreach (var wish in star.Options.Where(wish => star.CheckSingleGradeRed(wish.OptionType, wish.JieJi)))
            yield return (0, () => StarWishNetMgr.Instance.SendStarWishUpgradeReq(wish.OptionType));
    }

    private static Action? Research()
    {
        // The cost is looked up for the coming draw, so after 4 draws the row for the fifth is
        // read, anew at each call.
        var cost = WeaponCenterCfgMgr.Instance.GetBagWeaponResearchCostConfig(1, (uint)WeaponCenterDataMgr.Instance.DrawTimes + 1)!;
        return IsOpen(FuncType.FUNC_TYPE_BAG_WEAPON_RESEARCH) && Role.GetItemCount((uint)cost.CostItemID) >= cost.CostItemCnt
            ? static () => WeaponCenterNetMgr.Instance.BagWeaponResearchReq(1, false)
            : null;
    }

    /// <summary>With a key. His diamonds go into the research of weapons, and once these are finished into the better chests of gear.</summary>
    private static Action? OpenChest()
    {
        var bestForDiamonds = WeaponCenterDataMgr.NeedsChips ? BuyBoxType.BOX_TYPE_BAG_WEAPON : BuyBoxType.BOX_TYPE_HYS;
        (BuyBoxType Type, FuncType Function)[] chests =
        [
            (BuyBoxType.BOX_TYPE_GOLD, FuncType.FUNC_TYPE_SHOP_BOX),
            (BuyBoxType.BOX_TYPE_HYS, FuncType.FUNC_TYPE_SHOP_BOX),
            (BuyBoxType.BOX_TYPE_PET, FuncType.FUNC_TYPE_PET),
            (BuyBoxType.BOX_TYPE_BAG_WEAPON, FuncType.FUNC_TYPE_BAG_WEAPON_DRAW),
        ];
        // The first chest that can be opened is taken, so the order of the list decides which key
        // is used first.
        foreach (var (type, function) in chests)
        {
            if (!IsOpen(function) || ShopDataMgr.Instance.GetBuyBoxConfig(type) is not { } chest)
                continue;
            // Only the one favoured type may be paid for; the others open with a key alone.
            var isAffordable = type == bestForDiamonds && Has((CurrencyType)chest.CostMoneyType, chest.CostMoneyCount);
            if (isAffordable || ShopDataMgr.Instance.HaveBoxKey((int)chest.BoxID, 1))
                return () => ShopNetMgr.Instance.BuyBoxReq((int)chest.BoxID, 0);
        }
        // The featured pool comes last, and only with a key.
        return
            IsOpen(FuncType.FUNC_TYPE_BAG_WEAPON_DRAW)
            && WeaponCenterDataMgr.Instance.GetCurUpPoolCfg() is { } featured
            && ShopDataMgr.Instance.HaveBoxKey(featured.BoxID, 1)
            ? () => ShopNetMgr.Instance.BuyBoxReq(featured.BoxID, 0)
            : null;
    }

    private static CurrencyType CoinOf(ShopType shop) =>
        shop switch
        {
            ShopType.SHOP_TYPE_LEAGUE_GONGXIAN => CurrencyType.CURRENCY_LEAGUE_GONGXIAN,
            ShopType.SHOP_TYPE_GOLD_MATCH => CurrencyType.CURRENCY_GOLD_MATCH_MONEY,
            ShopType.SHOP_TYPE_VIRTUAL_FIGHT => CurrencyType.CURRENCY_VIRTUAL_FIGHT_MONEY,
            _ => CurrencyType.CURRENCY_XIANJUN_BAOJIN,
        };

    /// <summary>
    /// The guild's shop depends on membership, where an ID of 0 means that he has no guild; the
    /// others follow their function or event.
    /// </summary>
    private static bool IsOpenToday(ShopType shop) =>
        shop switch
        {
            ShopType.SHOP_TYPE_LEAGUE_GONGXIAN => JiaZuDataMgr.Instance.JiaZuID != 0,
            ShopType.SHOP_TYPE_GOLD_MATCH => ActivityDataMgr.Instance.IsActivtyOpen(ActivityType.ACTIVITY_TYPE_GOLD_MATCH),
            ShopType.SHOP_TYPE_VIRTUAL_FIGHT => IsOpen(FuncType.FUNC_TYPE_VIRTUAL_FIGHT),
            _ => ActivityDataMgr.Instance.IsActivtyOpen(ActivityType.ACTIVITY_TYPE_XIANJUN_ACT),
        };

    /// <summary>
    /// The first thing on the shelf that he can pay. Until he has a super weapon, he saves his guild coins for blueprints, and from the second
    /// month on the coins of all modes for what he still lacks.
    /// </summary>
    private static Action? Buy(ShopType shop)
    {
        if (ShopDataMgr.Instance.GetShopItemDataByShoptype((byte)shop) is not { } shelf)
            return null;
        // Only the first ShopItemCount entries count. Leaving out bought rows lets the next round
        // move on to another.
        var rows = shelf.ShopItemList.Take(shelf.ShopItemCount).Where(static row => row.IsBuy == 0);
        // Here rows other than blueprints are dropped even if he could pay them, and no goal is
        // recorded. In the first month the other shops keep all their rows.
        if (shop == ShopType.SHOP_TYPE_LEAGUE_GONGXIAN && !SuperWeapons().Any(static weapon => weapon.IsActive))
            rows = rows.Where(static row =>
                BagWeaponConfigMgr.Instance.GetAllSuperWeaponCfgList().Any(weapon => weapon.CostItemID == row.BootyItem.AwardItemID)
            );
        else if (Role.CreateDay > Month.FirstMonth)
        {
            // The cheapest missing thing becomes the only row. With missing ones at 300 and 500
            // and 200 coins in hand, the goal is 300, nothing is bought, and the coins stay for a
            // later visit.
            var goal = rows.Where(static row => IsMissing(row.BootyItem.AwardItemID)).MinBy(static row => row.CurrencyNum);
            // Written even without a goal, since the 0 clears an earlier one that SavedUp would go
            // on reporting.
            s_goals[CoinOf(shop)] = goal?.CurrencyNum ?? 0;
            rows = goal == null ? rows : [goal];
        }
        // Takes the first payable row in the order of the shelf, not the cheapest.
        return rows.FirstOrDefault(static row => Has((CurrencyType)row.CurrencyType, row.CurrencyNum)) is { } wanted
            ? () => ShopNetMgr.Instance.BuyShopItemReq((int)wanted.ShopID)
            : null;
    }

    /// <summary>Whether it wakes a super weapon that still sleeps, or is a costume that he hasn't got.</summary>
    private static bool IsMissing(int goods) =>
        SuperWeapons()
            .Any(weapon =>
                !weapon.IsActive && weapon.Config.CostItemID == goods && Role.GetItemCount((uint)goods) < weapon.Config.CostItemCnt
            )
        || Costumes().Any(costume => !costume.IsActive && costume.FashionCfgData.FashionConfig?.ActiveItemID == goods)
            && Role.GetItemCount((uint)goods) == 0;
}
