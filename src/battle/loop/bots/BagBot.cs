namespace Holm.Battle;

/// <summary>
/// The moves of a player, one at a time: merges what can be merged, super weapons too, places what fits, draws as long as there
/// are coins, and takes a skill that is offered. Made-up teammates, journeys and the balance sheet all play like this; what else somebody
/// does stands in his habits.
/// </summary>
public static class BagBot
{
    // Whoever thinks draws anew when no skill brings him more than this.
    private static readonly FP s_goodSkill = 13 * FP.EN2;

    /// <summary>The next move of the bag stage, the last of which ends it.</summary>
    public static void Move(BattlePlayer player, BattleRuntimeInput input, BotHabits? habits = null)
    {
        if (!Pack(player, input, habits))
            Finish(player, input);
    }

    /// <summary>The next move of the bag stage before its last. False when there is nothing left to do.</summary>
    public static bool Pack(BattlePlayer player, BattleRuntimeInput input, BotHabits? habits = null)
    {
        habits ??= BotHabits.Taps;
        return Merge(player, input)
            || MergeSuperWeapon(player, input)
            || Place(player, input)
            || habits.Swaps && Swap(player, input)
            || habits.LetsPetsCarry && GiveToPet(player, input)
            || Wish(player, input, habits.Wishes)
            || Draw(player, input);
    }

    /// <summary>Places a piece, or else draws new ones. False when he can do neither.</summary>
    public static bool Fill(BattlePlayer player, BattleRuntimeInput input) => Place(player, input) || Draw(player, input);

    /// <summary>How much a piece does, as far as its looks tell: by its cells, and by what merging has made of it.</summary>
    public static FP SizeOf(BattleBagItemData piece) => SizeOf(piece.ItemID, piece.MergeLv);

    private static FP SizeOf(int itemId, int mergeLv)
    {
        FP size = BattleBagCfgMgr.Instance.GetBagItemGraphCnt(itemId);
        if (BattleBagCfgMgr.Instance.GetWeaponCfg(itemId) == null)
            return size * FP.EN1;
        var growth = FP.One;
        foreach (var change in BattleBagCfgMgr.Instance.GetBagWeaponMergeCfg(itemId, mergeLv)?.WeaponImpactData ?? [])
            if (change.DataType == (short)ActorAttrDataType.MergeLvRatio)
                growth += change.Value;
        return size * growth;
    }

    private static bool Place(BattlePlayer player, BattleRuntimeInput input)
    {
        var bag = player.GetMergeBagData();
        var offered = bag.AllOutBagItemDatas.Where(static piece => !piece.CurLockByAd);
        var cells = new List<int>();
        foreach (var piece in offered.OrderByDescending(IsSuperWeapon).ThenByDescending(piece => IsRiches(player, piece)))
        {
            var cell = Enumerable.Range(0, bag.GridCnt).FirstOrDefault(cell => Fits(player, piece, cell, cells), -1);
            // A super weapon pushes others out.
            if (cell < 0 && IsSuperWeapon(piece))
                cell = Enumerable.Range(0, bag.GridCnt).FirstOrDefault(cell => Fits(player, piece, cell, cells, mayPush: true), -1);
            if (cell < 0)
                continue;
            input.SendMoveBagItemCmd(player, piece.uid, cell);
            return true;
        }
        return false;
    }

    private static bool Draw(BattlePlayer player, BattleRuntimeInput input)
    {
        // Where refreshes cost nothing there is nothing to draw.
        if (player.m_mergeBagMgr.RefreshRequiredGold <= 0 || !player.CheckGoldCanRandomBag(out _))
            return false;
        input.SendGenNextBagItemsCmd(player);
        return true;
    }

    /// <summary>Begins the fight, or is ready for it when there are two.</summary>
    public static void Finish(BattlePlayer player, BattleRuntimeInput input)
    {
        if (input.Context.logic.IsMultiPlayerBattle())
            input.SendTeamPlayerStageCmd(player, 1);
        else
            input.SendEndBagStageCmd(player);
    }

    /// <summary>Takes a skill, or all of a box. False when nothing is offered.</summary>
    public static bool Choose(BattlePlayer player, BattleRuntimeInput input, BotHabits? habits = null)
    {
        if (player.GetCacheSkillData() is not [var offer, ..])
            return false;
        if ((RandomSkillEventType)offer.RandomSkillEventType == RandomSkillEventType.Box)
            input.SendSelectBoxSkillCmd(player, offer.GID, offer.BuildIDs.Count);
        else if (habits is { DrawsSkillsAnew: true } && IsPoor(player, offer, habits))
            input.SendReRandSkillCmd(player, ReRandSkillType.NORMAL_TYPE, offer.GID);
        else
            input.SendSelectRandomSkillCmd(player, offer.GID, Prefer(player, offer, habits));
        return true;
    }

    /// <summary>The place of the skill that he takes.</summary>
    public static int Prefer(BattlePlayer player, RandomBuildNormalData offer, BotHabits? habits)
    {
        if (habits?.LikesSkill is not { } likes)
            return 0;
        var worth = offer.BuildIDs.ConvertAll(build => likes(player, build));
        return worth.IndexOf(worth.Max());
    }

    /// <summary>Nothing good is offered, and a new draw is free.</summary>
    private static bool IsPoor(BattlePlayer player, RandomBuildNormalData offer, BotHabits habits)
    {
        const int Free = (int)BattleParamFuncIdDef.NormalRandomSkillCnt;
        return player.GetBattleFreqLimitVal(Free) < player.GetFreqLimitValue(Free)
            && offer.BuildIDs.TrueForAll(build => habits.LikesSkill?.Invoke(player, build) < s_goodSkill);
    }

    private static bool Merge(BattlePlayer player, BattleRuntimeInput input)
    {
        var pieces = player.GetMergeBagData().AllItemDatas.FindAll(static piece => !piece.CurLockByAd);
        foreach (var piece in pieces.Where(static piece => !piece.IsMaxLv()))
        {
            if (pieces.Find(other => other != piece && other.ItemID == piece.ItemID && other.MergeLv == piece.MergeLv) is not { } same)
                continue;
            // Into the bag rather than out of it.
            var (from, to) = same.GridIdx < 0 ? (same, piece) : (piece, same);
            if (to.GridIdx >= 0)
                input.SendMoveBagItemCmd(player, from.uid, to.GridIdx);
            // Money bags merge only in the bag.
            else if (piece.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_TREASURE)
                continue;
            else
                input.SendOutBagMergeCmd(player, from.uid, to.uid);
            return true;
        }
        return false;
    }

    /// <summary>One is enough for him.</summary>
    private static bool MergeSuperWeapon(BattlePlayer player, BattleRuntimeInput input)
    {
        if (
            player.m_mergeBagMgr.GetBattleSuperWeaponEntryMergeList() is not [var ready, ..]
            || player.GetMergeBagData().AllItemDatas.Exists(IsSuperWeapon)
        )
            return false;
        input.SendSuperWeaponMergeCmd(player, ready.SuperWeaponId);
        return true;
    }

    /// <summary>Puts a piece where it covers only what is worth less together. What it covers lies beside the bag then.</summary>
    private static bool Swap(BattlePlayer player, BattleRuntimeInput input)
    {
        var (bag, cells) = (player.GetMergeBagData(), new List<int>());
        foreach (
            var piece in bag.AllOutBagItemDatas.Where(static piece => piece.IsBagWeapon() && !piece.CurLockByAd).OrderByDescending(SizeOf)
        )
        {
            var (best, least) = (-1, SizeOf(piece));
            for (var cell = 0; cell < bag.GridCnt; cell++)
            {
                if (
                    !Fits(player, piece, cell, cells, mayPush: true)
                    || cells.Exists(taken => bag.MapGridItems[taken].LinkBagItem is { } other && IsRiches(player, other))
                )
                    continue;
                var covered = cells.Select(taken => bag.MapGridItems[taken].LinkBagItem).Where(static other => other != null).Distinct();
                if (covered.Aggregate(FP.Zero, static (sum, other) => sum + SizeOf(other!)) is var loss && loss < least)
                    (best, least) = (cell, loss);
            }
            if (best < 0)
                continue;
            input.SendMoveBagItemCmd(player, piece.uid, best);
            return true;
        }
        return false;
    }

    /// <summary>Hands the best piece beside the bag to a pet that carries nothing as good, or its twin.</summary>
    private static bool GiveToPet(BattlePlayer player, BattleRuntimeInput input)
    {
        const int Merges = 2;
        var pets = player.m_petMergeBagMgr;
        var offered = player.GetMergeBagData().AllOutBagItemDatas.Where(static piece => piece.IsBagWeapon() && !piece.CurLockByAd);
        foreach (var piece in offered.OrderByDescending(SizeOf))
        foreach (var slot in pets.m_petRunData)
        {
            var carried = slot.PetBagWeaponList is [var weapon, ..] ? SizeOf(weapon.ItemID, weapon.Mergelevel) : FP.Zero;
            var answer = pets.CheckCanPutIn(slot.SlotID, piece.ItemID, piece.MergeLv);
            if (answer == 0 || answer != Merges && SizeOf(piece) <= carried)
                continue;
            input.SendPetBagOperateCmd(player, true, piece.uid, slot.SlotID, (uint)piece.ItemID, (uint)piece.MergeLv);
            return true;
        }
        return false;
    }

    /// <summary>False when the well isn't full enough, or he wants nothing from it.</summary>
    private static bool Wish(BattlePlayer player, BattleRuntimeInput input, IReadOnlyList<WishPoolOptionType> wishes)
    {
        var well = player.GetWishPoolData();
        if (
            wishes.Count == 0
            || BattleBagCfgMgr.Instance.GetWishPoolCfg(1, well.WishLevel) is not { } wish
            || well.WishEnergy < wish.WishEnergy
        )
            return false;
        var options = wish.OptionID.Where(static id => id != 0).ToList();
        var chosen = wishes
            .Select(type => options.Find(id => BattleBagCfgMgr.Instance.GetWishPoolOptionCfg(id)?.Type == (int)type))
            .FirstOrDefault(static id => id != 0, options[0]);
        input.SendWishCmd(player, chosen);
        return true;
    }

    /// <summary>In a treasure hunt these are what he has come for.</summary>
    private static bool IsRiches(BattlePlayer player, BattleBagItemData piece) =>
        piece.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_TREASURE
        && player.Context.logic.LogicType == BattleLevelLogicType.GoldMatchType;

    private static bool IsSuperWeapon(BattleBagItemData piece) => piece.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_SUPER_WEAPON;

    private static bool Fits(BattlePlayer player, BattleBagItemData piece, int cell, List<int> cells, bool mayPush = false)
    {
        var (manager, grid) = (player.m_mergeBagMgr, player.GetMergeBagData().MapGridItems);
        if (piece.Type != BattleBagItemType.BATTLE_BAG_ITEM_TYPE_ADDBAG)
            return manager.CheckCanMoveBagItem(piece, cell, cells)
                && cells.TrueForAll(taken => grid[taken].LinkBagItem is not { } other || mayPush && !IsSuperWeapon(other));
        if (!manager.CheckInTotalGrid(piece, cell))
            return false;
        manager.GetBagItemOccupyGrid(piece, cell, cells);
        return !cells.Exists(taken => grid[taken].IsUnlock);
    }
}
