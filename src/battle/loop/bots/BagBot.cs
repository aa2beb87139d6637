namespace Holm.Battle;

/// <summary>
/// The moves of a plain player, one at a time: merges what can be merged, super weapons too, places what fits, draws as long as there
/// are coins, and takes the first skill that is offered. Made-up teammates, journeys and the balance sheet all play like this.
/// </summary>
public static class BagBot
{
    /// <summary>The next move of the bag stage, the last of which ends it.</summary>
    public static void Move(BattlePlayer player, BattleRuntimeInput input)
    {
        if (!Pack(player, input))
            Finish(player, input);
    }

    /// <summary>The next move of the bag stage before its last. False when there is nothing left to do.</summary>
    public static bool Pack(BattlePlayer player, BattleRuntimeInput input) =>
        Merge(player, input) || MergeSuperWeapon(player, input) || Fill(player, input);

    /// <summary>Places a piece, or else draws new ones. False when he can do neither.</summary>
    public static bool Fill(BattlePlayer player, BattleRuntimeInput input)
    {
        var bag = player.GetMergeBagData();
        var offered = bag.AllOutBagItemDatas.Where(static piece => !piece.CurLockByAd);
        var cells = new List<int>();
        foreach (var piece in offered.OrderByDescending(IsSuperWeapon))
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

    /// <summary>Takes the first skill, or all of a box. False when nothing is offered.</summary>
    public static bool Choose(BattlePlayer player, BattleRuntimeInput input)
    {
        if (player.GetCacheSkillData() is not [var offer, ..])
            return false;
        if ((RandomSkillEventType)offer.RandomSkillEventType == RandomSkillEventType.Box)
            input.SendSelectBoxSkillCmd(player, offer.GID, offer.BuildIDs.Count);
        else
            input.SendSelectRandomSkillCmd(player, offer.GID, 0);
        return true;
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
