namespace Holm.Battle;

/// <summary>Plays the bag stage as a player would, one move at a time: merges, opens cells, fills the gaps, buys more while there is gold, and fights.</summary>
public static class BagBot
{
    public static void Move(BattlePlayer player, BattleRuntimeInput input)
    {
        if (TryMerge(player, input) || TryPlace(player, input))
            return;
        // Where refreshes cost nothing there is nothing to draw.
        if (player.m_mergeBagMgr.RefreshRequiredGold > 0 && player.CheckGoldCanRandomBag(out _))
            input.SendGenNextBagItemsCmd(player);
        else
            Finish(player, input);
    }

    /// <summary>Begins the fight, or is ready for it when there are two.</summary>
    public static void Finish(BattlePlayer player, BattleRuntimeInput input)
    {
        if (input.Context.logic.IsMultiPlayerBattle())
            input.SendTeamPlayerStageCmd(player, 1);
        else
            input.SendEndBagStageCmd(player);
    }

    private static bool TryMerge(BattlePlayer player, BattleRuntimeInput input)
    {
        var items = player.GetMergeBagData().AllItemDatas;
        foreach (var item in items)
        {
            // Into the bag rather than out of it.
            var target = items.Find(other =>
                other != item && other.GridIdx >= 0 && other.CheckCanMerge(item.ItemID, other.GridIdx, item.MergeLv)
            );
            if (target == null || item.CurLockByAd)
                continue;
            input.SendMoveBagItemCmd(player, item.uid, target.GridIdx);
            return true;
        }
        return false;
    }

    private static bool TryPlace(BattlePlayer player, BattleRuntimeInput input)
    {
        var cells = new List<int>();
        foreach (var item in player.GetMergeBagData().AllOutBagItemDatas)
        {
            for (var cell = 0; cell < player.GetMergeBagData().GridCnt; cell++)
            {
                if (item.CurLockByAd || !Fits(player, item, cell, cells))
                    continue;
                input.SendMoveBagItemCmd(player, item.uid, cell);
                return true;
            }
        }
        return false;
    }

    private static bool Fits(BattlePlayer player, BattleBagItemData item, int cell, List<int> cells)
    {
        if (!player.m_mergeBagMgr.CheckInTotalGrid(item, cell))
            return false;
        player.m_mergeBagMgr.GetBagItemOccupyGrid(item, cell, cells);
        var unlocks = item.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_ADDBAG;
        return cells.TrueForAll(index =>
            player.GetMergeBagData().MapGridItems[index] is { LinkBagItem: null } free && free.IsUnlock != unlocks
        );
    }
}
