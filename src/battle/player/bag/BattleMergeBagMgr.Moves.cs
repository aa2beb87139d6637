/*
 * Changes where items lie: dropping one, merging two, opening cells with a pocket, and shifting
 * the whole open area. MoveBagItem sends pockets to DoMoveAddBagItem and the rest to
 * DoMoveBagEquipItem, which merges, or clears the cells and calls DoOccupyGird. A cell's index is
 * x + y * MaxX. The cell map, the in and out lists and each item's GridIdx have to agree, so
 * placing and taking out go through DoOccupyGird and DoMoveOutItem. The checks leave the cells in
 * m_tempOccupyResult for the next step, so nothing may refill it in between.
 */
namespace Holm.Battle;

/// <summary>Placing, merging, unlocking and shifting.</summary>
public sealed partial class BattleMergeBagMgr
{
    private const int ProbabilityUnit = 10000;

    // Refilled by each placement.
    private readonly List<int> m_tempOccupyResult = [];
    private readonly List<GPSkillMergeXUpLvYParam> m_gpsMergeXLvUpYParam = [];

    /// <summary>Drops the item on a cell: it merges with its like there, unlocks cells, or is placed. A cell below 0 is beside the bag.</summary>
    public bool MoveBagItem(uint uid, int gridIdx)
    {
        if (GetOpenBagItem(uid) is not { } item)
            return false;
        return item.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_ADDBAG
            ? DoMoveAddBagItem(item, gridIdx)
            : DoMoveBagEquipItem(item, gridIdx);
    }

    /// <summary>Whether such a drop changes anything.</summary>
    public bool CanMoveBagItem(uint uid, int gridIdx)
    {
        // A drop on the item's own cell is no change here, while DoMoveBagEquipItem reports it as
        // done.
        if (GetOpenBagItem(uid) is not { } item || gridIdx == item.GridIdx)
            return false;
        if (item.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_ADDBAG)
            return CheckCanUnlock(item, gridIdx);
        return gridIdx < 0
            || GetBagItemDataByGridIdx(GetBagItemRealGridIdx(item, gridIdx))?.CheckCanMerge(item.ItemID, gridIdx, item.MergeLv) == true
            || CheckCanMoveBagItem(item, gridIdx, m_tempOccupyResult);
    }

    public bool DoMoveBagEquipItem(BattleBagItemData item, int gridIdx)
    {
        if (gridIdx == item.GridIdx)
            return true;
        if (gridIdx < 0)
        {
            DoMoveOutItem(item);
            return true;
        }
        owner.RecordMergeBagItem(item.ItemID, item.MergeLv);
        var target = GetBagItemDataByGridIdx(GetBagItemRealGridIdx(item, gridIdx));
        // The item can't meet itself as the target: CheckCanMerge wants the target's corner on
        // gridIdx, and the test at the top has ruled out that the item lies there. A like item
        // that is only overlapped is pushed out instead of merged.
        if (target != null && target.CheckCanMerge(item.ItemID, gridIdx, item.MergeLv))
            return Merge(item, target, Logic.IsStarChallengeRandomMerge());

        if (!CheckCanMoveBagItem(item, gridIdx, m_tempOccupyResult))
            return false;
        // Items in the way go beside the bag. Each is met once, because DoMoveOutItem clears all
        // its cells. If the item moves by less than its own size, it pushes itself out here, and
        // DoOccupyGird finds it outside.
        foreach (var cell in m_tempOccupyResult)
            if (m_mergeBagData.MapGridItems[cell].LinkBagItem is { } covered)
                DoMoveOutItem(covered);
        DoOccupyGird(item, gridIdx);
        var param = EntityVisualEventParam.CreateEventParam<PlayerPutBagItemParam>(EntityVisualEvent.PLAYER_PUT_BAG_ITEM_SUCC);
        (param.playerId, param.ItemUid) = (owner.PlayerID, item.uid);
        Logic.SendVisualEvent(EntityVisualEvent.PLAYER_PUT_BAG_ITEM_SUCC, param);
        return true;
    }

    /// <summary>Merges an item into its like beside the bag. In the star challenge something random comes out.</summary>
    public bool TryMergeItemOutBag(uint itemUid, uint targetItemUid)
    {
        // Without the first test an item would match itself and be deleted by its own merge.
        if (itemUid == targetItemUid || GetOpenBagItem(itemUid) is not { } item || GetOpenBagItem(targetItemUid) is not { } target)
            return false;
        if (item.Type is not (BattleBagItemType.BATTLE_BAG_ITEM_TYPE_EQUIP or BattleBagItemType.BATTLE_BAG_ITEM_TYPE_BULLET))
            return false;
        // The -1 demands a target beside the bag; the item itself may come from a cell.
        return target.CheckCanMerge(item.ItemID, -1, item.MergeLv) && Merge(item, target, IsStarChallenge);
    }

    /// <summary>Puts a placed item beside the bag.</summary>
    public void DoMoveOutItem(BattleBagItemData item)
    {
        if (item.GridIdx < 0)
            return;
        foreach (var cell in m_mergeBagData.MapGridItems)
            if (cell.LinkBagItem == item)
                cell.LinkBagItem = null;
        item.GridIdx = -1;
        m_mergeBagData.AllInBagItemDatas.Remove(item);
        m_mergeBagData.AllOutBagItemDatas.Add(item);
        owner.m_bagGridEffectDataMgr.OnRemoveItem(item);
        OnBagChanged(item);
    }

    /// <summary>The level of a merge's result; a gameplay skill may raise it further. Each of them rolls until one succeeds.</summary>
    public int GetFinalMergeLv(int itemID, int mergeLv)
    {
        foreach (var bonus in m_gpsMergeXLvUpYParam)
        {
            // probX counts in ten thousandths: 2500 gives 0.25. The cast comes before the
            // division, which would give 0 in whole numbers. With lvUpY 2, level 3 becomes 5, or
            // the item's highest level if that is lower.
            if (owner.Context.random.Next(FP.Zero, FP.One) < (FP)bonus.probX / ProbabilityUnit)
                return Math.Min(mergeLv + bonus.lvUpY, BattleBagCfgMgr.Instance.GetItemMaxMergeLv(itemID));
        }
        return mergeLv;
    }

    /// <summary>Whether all unlocked cells can be shifted that far, without meeting the extra ones. The record gets each cell's new place.</summary>
    public bool CheckCanMoveGrid(int x, int y, List<int>? extraUnlockCheck = null, Dictionary<int, int>? moveIdxRecord = null)
    {
        foreach (var cell in m_mergeBagData.UnlockGridDataList)
        {
            m_gridCalcHelper.GetGridPosByIdx(cell.GridIdx, out var oldX, out var oldY);
            // Goes through x and y, because adding to the index would wrap: with MaxX 7, cell 6
            // shifted right by one would become 7, the start of the next row. Outside the bag the
            // index is negative.
            var index = m_gridCalcHelper.GetIdxByGridPos(oldX + x, oldY + y);
            if (index < 0 || (extraUnlockCheck != null && extraUnlockCheck.Contains(index)))
                return false;
            moveIdxRecord?.TryAdd(cell.GridIdx, index);
        }
        return true;
    }

    /// <summary>Shifts all unlocked cells with what lies on them.</summary>
    public bool MoveBagGrid(int x, int y)
    {
        if (!CheckCanMoveGrid(x, y))
            return false;
        // With MaxX 7, x = -1 and y = 1 make a shift of 6: cell 10 at (3, 1) goes to 16 at (2, 2).
        // No open cell wraps into another row, since each has passed the check.
        var shift = x + y * m_mergeBagData.MaxX;
        // Taken before the items are moved out, which sets each GridIdx to -1.
        var placed = m_mergeBagData
            .AllItemDatas.FindAll(item => item.GridIdx >= 0)
            .ConvertAll(item => (Item: item, NewIdx: item.GridIdx + shift));
        for (var i = m_mergeBagData.AllInBagItemDatas.Count - 1; i >= 0; i--)
            DoMoveOutItem(m_mergeBagData.AllInBagItemDatas[i]);
        foreach (var cell in m_mergeBagData.UnlockGridDataList)
            cell.GridIdx += shift;
        // The map has to show the new open cells first, or the placements below would be refused.
        ShowUnlockedCells();
        foreach (var (item, newIdx) in placed)
            DoMoveBagEquipItem(item, newIdx);
        owner.Tell(EntityVisualEvent.LEVEL_BAG_GRID_UNLOCK_CHG);
        return true;
    }

    /// <summary>Whether the item's shape fits there, on unlocked cells only. The list gets the cells, column by column.</summary>
    public bool CheckCanMoveBagItem(BattleBagItemData item, int gridIdx, List<int> occupied)
    {
        if (!CheckInTotalGrid(item, gridIdx))
            return false;
        // Only after the bounds check: past the right edge the indexes would run into the next
        // row. Cells that other items cover are no obstacle.
        GetBagItemOccupyGrid(item, gridIdx, occupied);
        foreach (var cell in occupied)
            if (!m_mergeBagData.MapGridItems[cell].IsUnlock)
                return false;
        return true;
    }

    public bool CheckInTotalGrid(BattleBagItemData item, int gridIdx)
    {
        if (GetBagGridDataByGridIdx(gridIdx) == null)
            return false;
        m_gridCalcHelper.GetGridPosByIdx(gridIdx, out var x, out var y);
        // The whole rectangle has to fit, empty corners included: with MaxX 7, a shape 2 wide at x
        // = 6 is refused.
        return x + item.GraphData.W <= m_mergeBagData.MaxX && y + item.GraphData.H <= m_mergeBagData.MaxY;
    }

    public void GetBagItemOccupyGrid(BattleBagItemData item, int gridIdx, List<int> occupied)
    {
        occupied.Clear();
        for (var x = 0; x < item.GraphData.W; x++)
        for (var y = 0; y < item.GraphData.H; y++)
            if (item.GraphData.CheckIsFill(x, y))
                occupied.Add(gridIdx + x + y * m_mergeBagData.MaxX);
    }

    /// <summary>Whether it is a pocket that has no place in the bag any more.</summary>
    public bool IsPocketWithoutPlace(int itemID) =>
        BattleBagCfgMgr.Instance.GetBagItemCfg(itemID)?.ItemType == (int)BattleBagItemType.BATTLE_BAG_ITEM_TYPE_ADDBAG
        && (m_mergeBagData.LockNum == 0 || !CanMakeRoom(new GridGraphData(BattleBagCfgMgr.Instance.GetBagItemGraphData(itemID))));

    /// <summary>Whether new cells of that shape fit beside the open area, if that lies somewhere else in the bag.</summary>
    public bool CanMakeRoom(GridGraphData shape)
    {
        var open = m_mergeBagData.UnlockGridDataList.ConvertAll(cell =>
        {
            m_gridCalcHelper.GetGridPosByIdx(cell.GridIdx, out var x, out var y);
            return (x, y);
        });
        var (minX, maxX) = open.Count == 0 ? (0, 0) : (open.Min(static cell => cell.x), open.Max(static cell => cell.x));
        var (minY, maxY) = open.Count == 0 ? (0, 0) : (open.Min(static cell => cell.y), open.Max(static cell => cell.y));
        // Tries each place where shape and open area together span no more than the bag, since the
        // open area can be shifted to make them fit. With MaxX 7 and open columns 2 to 4, left
        // starts at -2, which makes seven columns, -2 to 4. Only an overlap rules a place out.
        for (var left = maxX - m_mergeBagData.MaxX + 1; left + shape.W <= minX + m_mergeBagData.MaxX; left++)
        for (var low = maxY - m_mergeBagData.MaxY + 1; low + shape.H <= minY + m_mergeBagData.MaxY; low++)
            if (!open.Exists(cell => shape.CheckIsFill(cell.x - left, cell.y - low)))
                return true;
        return false;
    }

    public bool UnlockGrid(int gridIdx, uint magicType, int buildID)
    {
        if (GetBagGridDataByGridIdx(gridIdx) is not { IsUnlock: false } cell)
            return false;
        var data = new MergeBagUnlockGirdData
        {
            GridIdx = gridIdx,
            MagicType = magicType,
            BuildID = buildID,
        };
        m_mergeBagData.UnlockGridDataList.Add(data);
        cell.Unlock(data);
        return true;
    }

    public void TellMerge(BattleBagItemData result)
    {
        TellItemsChanged();
        var param = EntityVisualEventParam.CreateEventParam<PlayerMergeBagItemSuccParam>(EntityVisualEvent.PLAYER_MERGE_BAG_ITEM_SUCC);
        (param.playerId, param.ItemUid) = (owner.PlayerID, result.uid);
        Logic.SendVisualEvent(EntityVisualEvent.PLAYER_MERGE_BAG_ITEM_SUCC, param);
    }

    /// <summary>The first cell that the item covers in its top row.</summary>
    private static int GetBagItemRealGridIdx(BattleBagItemData item, int gridIdx) => gridIdx + item.GraphData.GetFillOffsetIdx();

    /// <summary>All cells under the item must be locked; it unlocks them and is gone.</summary>
    private bool DoMoveAddBagItem(BattleBagItemData item, int gridIdx)
    {
        if (!CheckCanUnlock(item, gridIdx))
            return false;
        // Without a configuration the cells still open, with type and build 0.
        var cfg = BattleBagCfgMgr.Instance.GetBagItemCfg(item.ItemID) is { } itemCfg
            ? BattleBagCfgMgr.Instance.GetAddBagItemCfg(itemCfg.LinkID)
            : null;
        foreach (var cell in m_tempOccupyResult)
            UnlockGrid(cell, cfg?.MagicType ?? 0, cfg?.BuildID ?? 0);
        owner.Tell(EntityVisualEvent.LEVEL_BAG_GRID_UNLOCK_CHG);
        DeleteItem(item);
        return true;
    }

    private bool CheckCanUnlock(BattleBagItemData item, int gridIdx)
    {
        if (!CheckInTotalGrid(item, gridIdx))
            return false;
        GetBagItemOccupyGrid(item, gridIdx, m_tempOccupyResult);
        foreach (var cell in m_tempOccupyResult)
            if (m_mergeBagData.MapGridItems[cell].IsUnlock)
                return false;
        return true;
    }

    /// <summary>
    /// Expects m_tempOccupyResult to hold this item's cells for gridIdx, with no other item on
    /// them.
    /// </summary>
    private void DoOccupyGird(BattleBagItemData item, int gridIdx)
    {
        DoMoveOutItem(item);
        (item.GridIdx, item.Claim) = (gridIdx, BagItemClaim.Own);
        m_mergeBagData.AllInBagItemDatas.Add(item);
        m_mergeBagData.AllOutBagItemDatas.Remove(item);
        // Before OnPutItem, which looks at the map to tell the item's own cells from its
        // neighbours'.
        foreach (var cell in m_tempOccupyResult)
            m_mergeBagData.MapGridItems[cell].LinkBagItem = item;
        owner.m_bagGridEffectDataMgr.OnPutItem(item);
        OnBagChanged(item);
    }

    /// <summary>The target rises by a level, or both turn into something random of that level.</summary>
    private bool Merge(BattleBagItemData item, BattleBagItemData target, bool isRandom)
    {
        var result = target;
        if (isRandom)
        {
            if (CreateRandomMerge(item, target) is not { } created)
                return false;
            result = created;
        }
        else
        {
            // GetFinalMergeLv gives a level, AddMergeLv wants a difference. From level 2 with a
            // bonus of 1 the final level is 4, so 2 are added; without a bonus it is 1.
            target.AddMergeLv(GetFinalMergeLv(target.ItemID, target.MergeLv + 1) - target.MergeLv);
            DeleteItem(item);
        }
        result.Claim = BagItemClaim.Own;
        owner.FeedTask(BattleTaskType.BATTLE_TASK_TYPE_FIRST_MERGE_X_ITEM, (uint)result.MergeLv);
        owner.RecordMerge(result);
        TellMerge(result);
        return true;
    }

    private BattleBagItemData? CreateRandomMerge(BattleBagItemData item, BattleBagItemData target)
    {
        var itemId = owner.m_randomItemMgr.StarChallengeRandomMergeItem(item.ItemID);
        if (BattleBagCfgMgr.Instance.GetBagItemCfg(itemId) == null)
            return null;
        // Made while both originals still exist, so a failure leaves them as they were.
        var created = CreateBagItemToBag(itemId, -1, GetFinalMergeLv(itemId, target.MergeLv + 1));
        if (created == null)
        {
            BLogger.EditorFatal("CreateBagItem error. bagItemId:{0}", itemId);
            return null;
        }
        var gridIdx = target.GridIdx;
        DeleteItem(item);
        DeleteItem(target);
        // If the new shape doesn't fit there, the item stays beside the bag. For a target beside
        // the bag the cell is -1 and nothing has to move.
        DoMoveBagEquipItem(created, gridIdx);
        return created;
    }

    private void OnBagChanged(BattleBagItemData item)
    {
        if (item.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_BULLET)
            owner.BagBulletDirty = true;
        owner.BagMergeDirty = true;
        TellItemsChanged();
    }
}
