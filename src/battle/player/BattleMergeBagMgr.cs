/*
 * Keeps the items of one player's merge bag and the cells they cover. Items are created beside the
 * bag, whether carried over, drawn or given by a task, and reach a cell only through MoveBagItem.
 * AllItemDatas holds them all, while AllInBagItemDatas and AllOutBagItemDatas split them by place;
 * a negative GridIdx marks an item outside. Init has to run first, since it sets the grid's size
 * and unlocks cells. Moves, merges and sales rebuild the player's weapons and then announce the
 * change.
 */
namespace Holm.Battle;

/// <summary>
/// A player's merge bag. Items come, are placed, merged and sold, and all of it lasts; bag extensions, adverts, super weapons and the wish pool
/// do nothing yet.
/// </summary>
public sealed class BattleMergeBagMgr(BattlePlayer ownPlayer)
{
    private const int AdvertRefreshLimit = 6;

    private readonly GridCalcHelper m_grid = new();
    /// <summary>
    /// The last uid given out. It is raised before use, so the first item gets 1, and deleting an
    /// item doesn't free its number.
    /// </summary>
    private uint m_bagItemUidCnt;

    public MergeBagData Data { get; } = new();
    public MergeBagWishPoolData m_wishPoolData { get; } = new();
    public int FreeRefreshCnt { get; private set; }
    public int RefreshRequiredGold { get; private set; }

    /// <summary>Takes over the bag that earlier stages have left, or the chapter's first one.</summary>
    public void Init()
    {
        if (ownPlayer.Context.logic.GetCurChapterConfig() is not { } chapter) return;
        var param = ownPlayer.m_createParam;
        m_grid.SetBaseData(chapter.MaxBattleBagGridX, chapter.MaxBattleBagGridY);
        RefreshRequiredGold = chapter.RefreshRequiredGoldNum;
        // Only the first stage grants free refreshes, one more than the parameter says: a
        // FreeRandomCnt of 2 gives 3.
        if (ownPlayer.Context.logic.GetCurProgress() == 1) FreeRefreshCnt = param.FreeRandomCnt + 1;

        foreach (var cell in param.UnlockGridDataList)
            Data.UnlockGridDataList.Add(new MergeBagUnlockGirdData { GridIdx = cell.GridIdx, MagicType = cell.MagicType, BuildID = cell.BuildID });
        // The chapter's own cells are a fallback for a player who brings no unlocked ones; the two
        // sets are never mixed.
        if (Data.UnlockGridDataList.Count == 0 && chapter.InitUnlockGridIdxs != "")
            foreach (var index in LevelCfgMgr.Instance.GetChapterUnlockIdx(chapter)!)
                Data.UnlockGridDataList.Add(new MergeBagUnlockGirdData { GridIdx = index });

        // This must follow the unlocking above, because MoveBagItem refuses locked cells. Items
        // get new uids here, and one with a negative Pos, or one that no longer fits, stays beside
        // the bag.
        foreach (var old in param.GridItemDatas)
            if (CreateBagItem(old.ItemId, old.MergeLevel) is { } item && old.Pos >= 0) MoveBagItem(item.uid, old.Pos);
    }

    /// <summary>Replaces the items beside the bag by new ones.</summary>
    public bool GenNextItemGrop(bool dontDecGold, bool isAD, bool isAutoRefresh)
    {
        if (isAD && !ownPlayer.TryUseLimit(AdvertRefreshLimit)) return false;
        // Payment comes before the deletion, so a player who can't pay keeps the items that lie
        // there.
        if (!dontDecGold && !Pay()) return false;
        DelectAllOutBagItem();
        var level = ownPlayer.Context.logic.GetLevelBaseCfg()!;
        var count = ParamConfigMgr.Instance.GetIntParam(FuncIdDef.BattleRandomBagWeaponCnt);
        if (!AddDrawn((uint)(isAD ? level.ADBagItemLibID : level.BagItemLibId), (uint)count)) return false;
        ownPlayer.FeedTask(BattleTaskType.BATTLE_TASK_TYPE_REFRESH_X_TIMES, isAutoRefresh ? 1u : 0u);
        return true;
    }

    /// <summary>Places the item, merges it into its like there, or for a cell below 0 takes it out.</summary>
    public bool MoveBagItem(uint uid, int gridIdx)
    {
        if (Find(uid) is not { } item) return false;
        if (gridIdx == item.GridIdx) return true;
        if (gridIdx >= 0)
        {
            // Merging is tried only with an item whose own GridIdx is this cell, not with one that
            // merely reaches over it. If the two don't match, the move goes on as a placement.
            if (Data.AllInBagItemDatas.Find(other => other.GridIdx == gridIdx) is { } target && TryMerge(item, target)) return true;
            // All cells are checked before anything moves, so a refused placement leaves the bag
            // untouched.
            if (FindCells(item, gridIdx) is not { } cells) return false;
            // Items in the way don't block the move; they are put beside the bag.
            foreach (var cell in cells)
                if (Data.GetItem(cell) is { } covered) TakeOut(covered);
            TakeOut(item);
            (item.GridIdx, item.Cells) = (gridIdx, cells);
            // TakeOut has just added an item from inside the bag to this list, and a new item was
            // in it already. Either way it must leave the list here, or it would count as being in
            // both places.
            Data.AllOutBagItemDatas.Remove(item);
            Data.AllInBagItemDatas.Add(item);
        }
        else
        {
            TakeOut(item);
        }
        OnBagChanged();
        return true;
    }

    /// <summary>
    /// The target must lie beside the bag, while the item merged into it may come from either
    /// place.
    /// </summary>
    public bool TryMergeItemOutBag(uint itemUid, uint targetItemUid) =>
        Find(itemUid) is { } item && Find(targetItemUid) is { GridIdx: < 0 } target && TryMerge(item, target);
    public bool MoveBagGrid(int x, int y) => false;
    public void UnlockADItem(uint itemGid) { }
    public bool TryMergeSuperWeapon(uint superWeaponID) => false;

    public void SellBagItem(uint uid)
    {
        if (Find(uid) is not { } item) return;
        Delete(item);
        OnBagChanged();
    }

    public void DelectAllOutBagItem()
    {
        // Items in the bag stay, so the weapons needn't be rebuilt and the event alone is enough.
        Data.AllItemDatas.RemoveAll(item => item.GridIdx < 0);
        Data.AllOutBagItemDatas.Clear();
        ownPlayer.Tell(EntityVisualEvent.LEVEL_BAG_ITEM_CHG);
    }

    public void OnMergeStageEnter()
    {
        // This draw skips Pay, so it costs neither gold nor one of the free refreshes.
        if (IsRefreshedAtStart()) GenNextItemGrop(dontDecGold: true, isAD: false, isAutoRefresh: true);
        ownPlayer.m_battleTaskDataMgr?.MoreRefreshItemMergeState();
    }

    public void BattleTaskAddItem(uint lib, uint num)
    {
        if (lib != 0 && num != 0) AddDrawn(lib, num);
    }

    /// <summary>
    /// An item without a config is logged and skipped while the others still come. The event is
    /// sent once for the whole batch, and not at all for null.
    /// </summary>
    public void DropBagItem(List<BattleBagItemRandomLibCfg>? resultList)
    {
        if (resultList == null) return;
        foreach (var row in resultList)
            if (CreateBagItem(row.ItemID, row.mergeLv) == null) BLogger.EditorFatal("CreateBagItem error. bagItemId:{0}", row.ItemID);
        ownPlayer.Tell(EntityVisualEvent.LEVEL_BAG_ITEM_CHG);
    }

    /// <summary>
    /// Where this is false, the stage opens with whatever already lies beside the bag. Tower and
    /// gold match battles draw by themselves only at progress 1.
    /// </summary>
    private bool IsRefreshedAtStart()
    {
        var logic = ownPlayer.Context.logic;
        return logic.LogicType switch
        {
            BattleLevelLogicType.TowerType or BattleLevelLogicType.GoldMatchType => logic.GetCurProgress() == 1,
            BattleLevelLogicType.TeamworkType => !logic.CheckLevelNoEnterMergeBag(),
            _ => true,
        };
    }

    /// <summary>Free refreshes go first.</summary>
    private bool Pay()
    {
        // With one free refresh left, the first call lowers the count to 0 and leaves the gold
        // alone; the next one charges RefreshRequiredGold.
        if (FreeRefreshCnt < 1) return ownPlayer.DecGold(RefreshRequiredGold);
        FreeRefreshCnt--;
        return true;
    }

    private bool AddDrawn(uint library, uint count)
    {
        // Null means that the draw failed, whereas an empty list still counts as success.
        var rows = ownPlayer.m_randomItemMgr!.RandomItem(library, count);
        DropBagItem(rows);
        return rows != null;
    }

    /// <summary>Every new item lies beside the bag.</summary>
    private BattleBagItemData? CreateBagItem(int itemId, int mergeLv)
    {
        if (BattleBagCfgMgr.Instance.GetBagItemCfg(itemId) is not { } cfg) return null;
        var item = new BattleBagItemData { uid = ++m_bagItemUidCnt, ItemID = itemId, ItemType = cfg.ItemType, MergeLv = mergeLv };
        Data.AllItemDatas.Add(item);
        Data.AllOutBagItemDatas.Add(item);
        return item;
    }

    /// <summary>
    /// The target survives with its uid and place and goes up one level, while the item is used up:
    /// two of level 1 leave one of level 2.
    /// </summary>
    private bool TryMerge(BattleBagItemData item, BattleBagItemData target)
    {
        // Without the first check, an item merged with itself would be raised and then deleted.
        if (item == target || item.ItemID != target.ItemID || item.MergeLv != target.MergeLv) return false;
        if (target.MergeLv >= BattleBagCfgMgr.Instance.GetItemMaxMergeLv(target.ItemID)) return false;
        target.MergeLv++;
        // The item has to be gone before OnBagChanged, or the weapons would be rebuilt with it
        // still in the bag.
        Delete(item);
        ownPlayer.RecordMergeBagItem(target.ItemID, target.MergeLv);
        ownPlayer.FeedTask(BattleTaskType.BATTLE_TASK_TYPE_FIRST_MERGE_X_ITEM, (uint)target.MergeLv);
        ownPlayer.Tell(EntityVisualEvent.PLAYER_MERGE_BAG_ITEM_SUCC);
        OnBagChanged();
        return true;
    }

    /// <summary>The cells that the item would cover there; null when it doesn't fit.</summary>
    private List<int>? FindCells(BattleBagItemData item, int gridIdx)
    {
        var shape = new GridGraphData(BattleBagCfgMgr.Instance.GetBagItemGraphData(item.ItemID));
        // The given cell is the top left corner of the shape's bounding box, even when the shape
        // leaves that corner empty. A shape two wide and one high, placed at column 3 and row 1,
        // covers columns 3 and 4 of that row.
        m_grid.GetGridPosByIdx(gridIdx, out var left, out var top);
        var cells = new List<int>();
        for (var y = 0; y < shape.H; y++)
        {
            for (var x = 0; x < shape.W; x++)
            {
                if (!shape.CheckIsFill(x, y)) continue;
                var cell = m_grid.GetIdxByGridPos(left + x, top + y);
                // A single locked cell rejects the whole placement. Occupied cells pass, since
                // MoveBagItem clears them afterwards.
                if (!Data.UnlockGridDataList.Exists(unlocked => unlocked.GridIdx == cell)) return null;
                cells.Add(cell);
            }
        }
        return cells;
    }

    private void TakeOut(BattleBagItemData item)
    {
        // Doing nothing for an item outside keeps it from being listed there twice, and lets
        // MoveBagItem call this without checking.
        if (!Data.AllInBagItemDatas.Remove(item)) return;
        (item.GridIdx, item.Cells) = (-1, []);
        Data.AllOutBagItemDatas.Add(item);
    }

    /// <summary>
    /// Removing from a list that lacks the item does nothing, so callers needn't know where it
    /// lies.
    /// </summary>
    private void Delete(BattleBagItemData item)
    {
        Data.AllItemDatas.Remove(item);
        Data.AllInBagItemDatas.Remove(item);
        Data.AllOutBagItemDatas.Remove(item);
    }

    /// <summary>
    /// The weapons come first, so that whoever reacts to the event finds them matching the bag.
    /// </summary>
    private void OnBagChanged()
    {
        ownPlayer.CreateBagWeapon();
        ownPlayer.Tell(EntityVisualEvent.LEVEL_BAG_ITEM_CHG);
    }

    private BattleBagItemData? Find(uint uid) => Data.AllItemDatas.Find(item => item.uid == uid);
}

/// <summary>The HP that the weapons in the bag add.</summary>
public sealed class MergeBagHPMgr
{
    public int CurBagWeaponMaxHP;
    public int RecoverHP;
    public int OldRecoverHP;
}

/// <summary>The wish pool, which is closed for now.</summary>
public sealed class MergeBagWishPoolData
{
    public BagWeaponWishPoolData Data { get; } = new();

    public void SelectOption(int optionID) { }
}

public sealed class BagWeaponWishPoolData
{
    public int WishLevel;
    public int WishEnergy;
    public int WishBagWeaponLibID;
    public int WishLastBagWeaponCnt;

    /// <summary>
    /// Copies the source's values into this object instead of returning a new one.
    /// </summary>
    public void Clone(BagWeaponWishPoolData source)
    {
        (WishLevel, WishEnergy) = (source.WishLevel, source.WishEnergy);
        (WishBagWeaponLibID, WishLastBagWeaponCnt) = (source.WishBagWeaponLibID, source.WishLastBagWeaponCnt);
    }
}
