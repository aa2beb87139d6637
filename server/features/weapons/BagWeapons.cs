/*
 * Grants weapons by chapter, player level or chips, raises their levels and stars for a price, and
 * keeps the battle plans, all in the player's Armoury. A weapon has a record as soon as chips for
 * it arrive, but is owned only from level 1, and Grant is the step that gets it there in normal
 * play. Chips are spent through the wallet under their goods id, while Count, Give and Take work
 * on the number in the record. Slots must be set before Grant runs, since starting weapons join
 * the ordinary plan only while a slot is free. Changes end in Tell or TellPlans, which push whole
 * lists to the client, not differences.
 */
using static ResDef.WeaponBagSlotUnlockType;

namespace Holm.Server;

/// <summary>The weapons of the merge bag: how they are found, their chips, levels and stars, and the plans.</summary>
internal sealed class BagWeapons : Feature, IKeeper
{
    private const FIGHT_PLAN_TYPE Ordinary = FIGHT_PLAN_TYPE.FIGHT_PLAN_TYPE_DEFAULT;

    public override void Route(Routes routes)
    {
        routes.On<CSBagWeaponUpLevelReq, CSBagWeaponUpLevelRes>(RaiseLevel);
        routes.On<CSBagWeaponUpStarReq, CSBagWeaponUpStarRes>(RaiseStar);
        routes.On<CSBagWeaponMarkOldReq, CSBagWeaponMarkOldRes>(MarkOld);
        routes.On<CSFightPlanEnterReq, CSFightPlanEnterRes>(SetPlan);
        routes.Keep(BootyItemType.BOOTY_ITEM_TYPE_BAG_WEAPON, this);
        routes.Keep(GoodsFuncType.GOODS_FUNCTYPE_BAG_WEAPON_CHIP, this);
        routes.Gm("setweapon", SetWeapon);
        routes.Gm("fillplan", (player, _) => FillPlan(player));
    }

    /// <summary>
    /// Without this the slots would still be 0 when the first weapons are granted, and Grant would
    /// leave them out of the plan.
    /// </summary>
    public override void OnCreate(Player player) => player.State<Armoury>().Slots = SlotsOf(player);

    public override void OnEnter(Player player)
    {
        // Runs first, so that what is told below already has the weapons and slots that the
        // player's level and chapters entitle him to.
        OnProgress(player);
        player.Later(Tell);
        player.Later(TellPlans);
    }

    /// <summary>
    /// Can run any number of times, as Grant returns at once for a weapon that is owned. Weapons
    /// made from chips are left out here, since Give makes them. The plans are told again only when
    /// the number of slots has changed.
    /// </summary>
    public override void OnProgress(Player player)
    {
        var armoury = player.State<Armoury>();
        foreach (var row in Tables.All<BagWeaponConfig>())
            if (
                row.UnlockType == (int)BagWeaponUnlockType.Chapter && player.Progress.HasWon(row.UnlockParam)
                || row.UnlockType == (int)BagWeaponUnlockType.Level && player.Level >= row.UnlockParam
            )
                Grant(player, row);
        if (armoury.Slots == SlotsOf(player))
            return;
        armoury.Slots = SlotsOf(player);
        player.Later(TellPlans);
    }

    /// <summary>
    /// Builds an armoury to match a given standing instead of playing through the grants. Weapons
    /// unlocked by player level or chips are left out. Level and star are at least 1, because level
    /// 0 would mean not owned and Require would then refuse the weapon in the plan. Slots are
    /// counted before the plan, which is cut to that number.
    /// </summary>
    public override void MakeUp(Player player, Standing standing)
    {
        var armoury = player.State<Armoury>();
        armoury.Weapons.Clear();
        foreach (var row in Tables.All<BagWeaponConfig>())
            if (
                row.UnlockType == 0
                || row.UnlockType == (int)BagWeaponUnlockType.Chapter
                    && Tables.Row<ChapterConfig>(row.UnlockParam).ChapterNum <= standing.ChaptersWon
            )
                armoury.Weapons[row.WeaponID] = new Weapon
                {
                    Id = row.WeaponID,
                    Level = Math.Max(1, standing.WeaponLevel),
                    Star = Math.Max(1, standing.WeaponStar),
                };
        armoury.Slots = SlotsOf(player);
        armoury.Plans[Ordinary] = [.. standing.Taste("weapons").Shuffled(armoury.Weapons.Keys).Take(armoury.Slots)];
    }

    /// <summary>Every owned weapon adds to the player, also one that stays at home. Of its power counts what it has gained.</summary>
    public override void AddStrength(Player player, Strength strength)
    {
        foreach (var weapon in player.State<Armoury>().Owned())
        {
            strength.Add(LevelOf(weapon).RoleAttrImpactData);
            // The level's power counts only above that of level 1, the star's in full. With a
            // power of 100 at level 1, 160 now and 40 for the star, the weapon adds 60 + 40 = 100.
            var fromLevels = LevelOf(weapon).Fight - Tables.Row<BagWeaponUpLevelConfig>(weapon.Id, 1).Fight;
            strength.MorePower += fromLevels + Tables.Row<BagWeaponStarConfig>(weapon.Id, weapon.Star).Fight;
        }
    }

    /// <summary>
    /// Only the weapons of the plan go into battle, but the group bonuses come from all that are
    /// owned. Require throws if a plan names a weapon that is not owned, so whatever removes
    /// weapons must also clean the plans.
    /// </summary>
    public override void FillFighter(Player player, ChapterConfig chapter, CSBattlePlayerBaseData fighter)
    {
        var armoury = player.State<Armoury>();
        var plan = armoury.PlanFor(
            (ChapterType)chapter.ChapterType switch
            {
                ChapterType.CHAPTER_TYPE_WORLD_BOSS => FIGHT_PLAN_TYPE.FIGHT_PLAN_TYPE_WORLD_BOSS,
                ChapterType.CHAPTER_TYPE_STAR_CHALLENGE => FIGHT_PLAN_TYPE.FIGHT_PLAN_TYPE_STAR_CHALLENGE,
                _ => Ordinary,
            }
        );
        fighter.WeaponData.WeaponCnt = (uint)fighter.WeaponData.WeaponList.Fill(plan.Select(id => ToBattle(armoury.Require(id))));
        fighter.GroupAttrData.GroupAttrCount = fighter.GroupAttrData.GroupAttrList.Fill(GroupBonuses(armoury));
    }

    /// <summary>The weapons of the ordinary plan, as another player's card shows them.</summary>
    public CSNotifyWeaponBagData PlanOf(Player player) =>
        ToMessage(player, player.State<Armoury>().PlanFor(Ordinary).Select(id => player.State<Armoury>().Require(id)));

    /// <summary>So many chips as it takes to make the weapon and bring it to the top.</summary>
    public override long? MostUseful(Player player, GoodsConfig goods)
    {
        if (goods.Func.FuncValue != (int)GoodsFuncType.GOODS_FUNCTYPE_BAG_WEAPON_CHIP)
            return null;
        var row = Tables.Row<BagWeaponConfig>(goods.Func.ArrFuncParam[0]);
        var owned = player.State<Armoury>().Find(row.WeaponID);
        // The chips that make the weapon count only while it is not owned and is of the kind made
        // from chips. Chips already held are not subtracted, so the result is the whole need from
        // the present level and star.
        var toMakeIt = owned == null && row.UnlockType == (int)BagWeaponUnlockType.Chips ? row.UnlockParam : 0;
        var (levels, stars) = (Tables.Group<BagWeaponUpLevelConfig>(row.WeaponID), Tables.Group<BagWeaponStarConfig>(row.WeaponID));
        return toMakeIt + WeaponChips.ToTheTop(owned?.Level ?? 0, owned?.Star ?? 0, levels, stars);
    }

    /// <summary>
    /// Finished means that no owned weapon has a row for a further level. Weapons known only by
    /// their chips don't hold this up.
    /// </summary>
    public override bool IsFinished(Player player, BehaviorType deed) =>
        deed == BehaviorType.BEHAVIOR_WEAPON_LEVEL
        && player.State<Armoury>().Owned().All(weapon => Tables.Find<BagWeaponUpLevelConfig>(weapon.Id, weapon.Level + 1) == null);

    /// <summary>
    /// Reads without Record, so asking about an unknown weapon gives 0 and leaves no empty entry
    /// behind.
    /// </summary>
    public long Count(Player player, Gift kind) => player.State<Armoury>().Weapons.GetValueOrDefault(RowOf(kind).WeaponID)?.Chips ?? 0;

    /// <summary>A weapon that is given again comes as a chip. Enough chips make some weapons, and are used up for that.</summary>
    public IEnumerable<Gift> Give(Player player, Gift gift)
    {
        var row = RowOf(gift);
        var weapon = Record(player, row.WeaponID);
        // Three whole weapons given to a player without it make one weapon and two chips; if he
        // owns it, they make three chips. With 30 chips needed and 25 held, a gift of 10 chips
        // makes the weapon and leaves 5. This must be settled before Grant, which sets the level
        // to 1.
        var isWhole = gift.Type == BootyItemType.BOOTY_ITEM_TYPE_BAG_WEAPON && weapon.Level == 0;
        weapon.Chips += isWhole ? gift.Count - 1 : gift.Count;
        if (!isWhole && weapon.Level == 0 && row.UnlockType == (int)BagWeaponUnlockType.Chips && weapon.Chips >= row.UnlockParam)
        {
            weapon.Chips -= row.UnlockParam;
            isWhole = true;
        }
        if (isWhole)
            Grant(player, row);
        player.Later(Tell);
        return Use<Spares>().PayOut(player, gift, row.ChipItemID);
    }

    public void Take(Player player, Gift cost)
    {
        // Doesn't compare with Count, so the caller has to know that enough chips are there.
        Record(player, RowOf(cost).WeaponID).Chips -= cost.Count;
        player.Later(Tell);
    }

    /// <summary>The client takes every weapon that it is told of as owned, so chips of the others stay a secret.</summary>
    internal void Tell(Player player) => player.Push(ToMessage(player, player.State<Armoury>().Owned()));

    internal static void TellPlans(Player player)
    {
        var armoury = player.State<Armoury>();
        var message = new CSNotifyFightPlanData { UnlockSlotID = armoury.Slots };
        // Only plans with an entry of their own are sent; the fallback of PlanFor is not spelled
        // out for the other kinds.
        foreach (var (type, plan) in armoury.Plans)
        {
            var entry = message.FightPlanList[message.FightPlanNum++] = new CSFightPlanEntry { Plan = (byte)type };
            entry.BagWeaponCnt = (uint)entry.BagWeaponList.Fill(plan.Select(id => new CSFightBagWeaponEntry { BagWeaponID = id }));
        }
        player.Push(message);
    }

    /// <summary>
    /// A new record starts at level 0, which lets chips gather before the weapon is owned. The
    /// record is shared, so a caller that holds it sees what Grant changes.
    /// </summary>
    private static Weapon Record(Player player, int id)
    {
        var weapons = player.State<Armoury>().Weapons;
        return weapons.GetValueOrDefault(id) ?? (weapons[id] = new Weapon { Id = id });
    }

    internal static CSBattleWeaponEntry ToBattle(Weapon weapon)
    {
        var entry = new CSBattleWeaponEntry
        {
            WeaponId = (uint)weapon.Id,
            Lv = (uint)weapon.Level,
            Star = (uint)weapon.Star,
        };
        // The elements go in ascending order of their holes, but without the hole numbers.
        entry.ElementCnt = entry.ElementList.Fill(weapon.Holes.Values.Select(id => new CSBattleBagWeaponElementEntry { ElementID = id }));
        return entry;
    }

    private static void TakeGoods(Player player, BagWeaponCostGoods[] costs)
    {
        // An item id of 0 marks an unused place in the cost array and is skipped.
        foreach (var cost in costs.Where(cost => cost.ItemID != 0))
            player.Wallet.TakeGoods(cost.ItemID, cost.ItemCnt);
    }

    /// <summary>
    /// The price is read from the row of the present level, but the star needed from the row of the
    /// next one: from level 4 to 5, row 4 sets the cost and row 5 the star. All checks come before
    /// the first payment, and the level rises after the last.
    /// </summary>
    private void RaiseLevel(Player player, CSBagWeaponUpLevelReq request, CSBagWeaponUpLevelRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_BAGWEAPON);
        var weapon = player.State<Armoury>().Require(request.BagWeaponID);
        var now = LevelOf(weapon);
        var next = Tables.Find<BagWeaponUpLevelConfig>(weapon.Id, weapon.Level + 1) ?? throw new Refusal(Why.AtTheTop);
        Refuse.If(weapon.Star < next.MinStar, TextDefine.ID_LABEL_BAG_WEAPON_UPLV_NEED_STAR_TIP, next.MinStar);

        TakeChips(player, weapon, now.CostFragment);
        TakeGoods(player, now.NeedItem);
        player.Wallet.Take((CurrencyType)now.NeedMoneyType, now.NeedMoneyCnt);
        weapon.Level++;
        player.Did(BehaviorType.BEHAVIOR_WEAPON_LEVEL, detail: weapon.Id);
        player.Later(Tell);
    }

    /// <summary>
    /// Unlike a level, a star has both its price and its condition on the row of the next star.
    /// </summary>
    private void RaiseStar(Player player, CSBagWeaponUpStarReq request, CSBagWeaponUpStarRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_BAGWEAPON);
        var weapon = player.State<Armoury>().Require(request.BagWeaponID);
        var next = Tables.Find<BagWeaponStarConfig>(weapon.Id, weapon.Star + 1) ?? throw new Refusal(Why.AtTheTop);
        Refuse.If(weapon.Level < next.UnlockLv, TextDefine.ID_LABEL_BAG_WEAPON_UPSTAR_NEED_LEVEL_TIP, next.UnlockLv);

        TakeChips(player, weapon, next.CostFragment);
        TakeGoods(player, next.NeedItem);
        weapon.Star++;
        player.Did(BehaviorType.BEHAVIOR_WEAPON_STAR, detail: weapon.Id);
        player.Later(Tell);
    }

    private static void MarkOld(Player player, CSBagWeaponMarkOldReq request, CSBagWeaponMarkOldRes reply) =>
        player.State<Armoury>().Require(request.BagWeaponID).IsNew = false;

    private static void SetPlan(Player player, CSFightPlanEnterReq request, CSFightPlanEnterRes reply)
    {
        var armoury = player.State<Armoury>();
        // The count sent along says how much of the list is in use, and the rest is ignored.
        // Require refuses any id that isn't owned, so a stored plan holds only owned weapons. It
        // may be shorter than the open slots, but not empty, longer or with a weapon twice.
        var plan = request.BagWeaponList.Take((int)request.BagWeaponCnt).Select(id => armoury.Require(id).Id).ToList();
        Refuse.If(request.Plan >= (int)FIGHT_PLAN_TYPE.FIGHT_PLAN_TYPE_MAX || plan.Distinct().Count() < plan.Count);
        Refuse.If(plan.Count == 0, Why.NoWeapon);
        Refuse.If(plan.Count > armoury.Slots, TextDefine.ID_LABEL_BAG_WEAPON_LINEUP_TIP);

        armoury.Plans[(FIGHT_PLAN_TYPE)request.Plan] = plan;
        player.Later(TellPlans);
    }

    /// <summary>setweapon ID LEVEL STAR</summary>
    private void SetWeapon(Player player, GmLine line)
    {
        var id = line.Number(0);
        // Grant comes first so that a weapon not yet owned goes through the usual steps, with its
        // deed and its place in the plan. The level and star it sets are then overwritten.
        Grant(player, Tables.Row<BagWeaponConfig>(id));
        var weapon = Record(player, id);
        weapon.Level = Tables.Row<BagWeaponUpLevelConfig>(id, line.Number(1)).Level;
        weapon.Star = Tables.Row<BagWeaponStarConfig>(id, line.Number(2)).Star;
        weapon.IsNew = false;
        player.Later(Tell);
    }

    /// <summary>Leaves the weapons as a player would who has looked at each new one and filled his slots.</summary>
    private void FillPlan(Player player)
    {
        var armoury = player.State<Armoury>();
        // Union keeps the present order, drops repeats and appends the other owned weapons by id.
        // A plan of 7, 3 with 3, 5, 7, 9 owned and three slots becomes 7, 3, 5.
        armoury.Plans[Ordinary] = [.. armoury.PlanFor(Ordinary).Union(armoury.Owned().Select(weapon => weapon.Id)).Take(armoury.Slots)];
        foreach (var weapon in armoury.Owned())
            weapon.IsNew = false;
        player.Later(Tell);
        player.Later(TellPlans);
    }

    /// <summary>The weapons that everybody starts with are no news, and make up the first plan.</summary>
    private void Grant(Player player, BagWeaponConfig row)
    {
        var armoury = player.State<Armoury>();
        // Keeps a repeated grant from resetting level and star or reporting the deed again. Chips
        // gathered before stay on the record.
        if (armoury.Find(row.WeaponID) != null)
            return;
        var weapon = Record(player, row.WeaponID);
        weapon.Level = 1;
        weapon.Star = 1;
        weapon.IsNew = row.UnlockType != 0;
        // The list is built anew and stored, because PlanFor may return an empty list that isn't
        // part of Plans, and adding to that would be lost.
        if (!weapon.IsNew && armoury.PlanFor(Ordinary).Count < armoury.Slots)
            armoury.Plans[Ordinary] = [.. armoury.PlanFor(Ordinary), weapon.Id];
        player.Did(BehaviorType.BEHAVIOR_OWN_WEAPON, detail: row.Quality);
        player.Later(Tell);
    }

    private void TakeChips(Player player, Weapon weapon, int count) =>
        player.Wallet.TakeGoods(Tables.Row<BagWeaponConfig>(weapon.Id).ChipItemID, count);

    /// <summary>
    /// Counting stops at the first slot whose condition fails, even if a later one's holds. With
    /// slots from levels 1, 10 and 20, a player at level 12 has two; if the second asked for a
    /// chapter not yet won, he would have one.
    /// </summary>
    private int SlotsOf(Player player) =>
        Tables
            .All<WeaponBagSlotConfig>()
            .TakeWhile(slot =>
                (WeaponBagSlotUnlockType)slot.UnlockType switch
                {
                    WEAPON_BAG_SLOT_UNLOCK_TYPE_LEVEL => player.Level >= slot.UnlockParam,
                    WEAPON_BAG_SLOT_UNLOCK_TYPE_CHAPTER => player.Progress.HasWon(slot.UnlockParam),
                    _ => true,
                }
            )
            .Count();

    /// <summary>
    /// A gift of goods carries the id of the chip item, whose first parameter names the weapon. For
    /// other types the gift's id is the weapon itself.
    /// </summary>
    private BagWeaponConfig RowOf(Gift gift) =>
        Tables.Row<BagWeaponConfig>(
            gift.Type == BootyItemType.BOOTY_ITEM_TYPE_GOODS ? Tables.Row<GoodsConfig>(gift.Id).Func.ArrFuncParam[0] : gift.Id
        );

    private BagWeaponUpLevelConfig LevelOf(Weapon weapon) => Tables.Row<BagWeaponUpLevelConfig>(weapon.Id, weapon.Level);

    /// <summary>A battle leaves out what a level or a star adds to a whole group, as it doesn't know the weapons at home.</summary>
    private IEnumerable<CSGroupAttrData> GroupBonuses(Armoury armoury)
    {
        // Steps without a group are dropped, and the rest are summed per group, attribute and way
        // of adding. Two steps that give the same group 0.05 and 0.10 of one attribute, added the
        // same way, become one entry of 0.15.
        foreach (var group in armoury.Owned().SelectMany(StepsOf).Where(step => step.GroupID != 0).GroupBy(step => step.GroupID))
        {
            var sums = group
                .SelectMany(step => step.ImpactData)
                .Where(bonus => bonus.DataType != 0)
                .GroupBy(bonus => (bonus.DataType, bonus.AddType), bonus => (double)(decimal)bonus.Value)
                .Select(same => new CSAttrImpactData
                {
                    DataType = same.Key.DataType,
                    AddType = same.Key.AddType,
                    Value = same.Sum().ToFixed(),
                });
            var data = new CSGroupAttrData { GroupID = group.Key };
            data.AttrData.AttrCount = data.AttrData.AttrList.Fill(sums);
            yield return data;
        }
    }

    /// <summary>
    /// Gives all rows up to the present level and star, not just the latest, since each row holds
    /// only its own step. At level 3 and star 2 the rows of levels up to 3 and stars up to 2 count
    /// together.
    /// </summary>
    private IEnumerable<(int GroupID, ResAttrImpactData[] ImpactData)> StepsOf(Weapon weapon)
    {
        var levels = Tables.Group<BagWeaponLvAttrConfig>(weapon.Id).Where(row => row.Level <= weapon.Level);
        var stars = Tables.Group<BagWeaponStarConfig>(weapon.Id).Where(row => row.Star <= weapon.Star);
        return levels.Select(row => (row.GroupID, row.ImpactData)).Concat(stars.Select(row => (row.GroupID, row.ImpactData)));
    }

    /// <summary>
    /// The weapons must belong to the given player, because the lock on each element is looked up
    /// in his armoury.
    /// </summary>
    private CSNotifyWeaponBagData ToMessage(Player player, IEnumerable<Weapon> weapons)
    {
        var message = new CSNotifyWeaponBagData { IsAll = 1 };
        foreach (var weapon in weapons)
        {
            var entry = message.BagWeaponList[message.BagWeaponCnt++] = new CSBagWeaponEntry
            {
                BagWeaponID = weapon.Id,
                Level = weapon.Level,
                StarLv = weapon.Star,
                ChipCnt = weapon.Chips,
                IsNew = weapon.IsNew.ToFlag(),
            };
            foreach (var (hole, element) in weapon.Holes)
                entry.ElementList[entry.ElementCnt++] = new CSBagWeaponHoleElement
                {
                    HoleID = hole,
                    ElementID = (uint)element,
                    IsLock = player.State<Armoury>().LockedElements.Contains(element).ToFlag(),
                };
        }
        return message;
    }
}
