namespace Holm.Battle;

/// <summary>
/// A player's merge bag. Here are its start, the making and deleting of items, and the lookups; beside it, how items are placed and merged,
/// where new ones come from, and super weapons.
/// </summary>
public sealed partial class BattleMergeBagMgr(BattlePlayer owner)
{
    private readonly GridCalcHelper m_gridCalcHelper = new();
    private uint m_bagItemUidCnt;

    public MergeBagData m_mergeBagData { get; } = new();
    public MergeBagWishPoolData m_wishPoolData { get; } = new(owner);

    private BattleLevelLogic Logic => owner.Context.logic;
    private bool IsFirstStage => Logic.GetCurProgress() == 1;
    private bool IsStarChallenge => Logic.LogicType == BattleLevelLogicType.StarChallengeType;

    /// <summary>Takes over the bag that earlier stages have left, or the chapter's first one.</summary>
    public void Init()
    {
        if (Logic.GetCurChapterConfig() is not { } chapter)
            return;
        var param = owner.m_createParam;
        InitCells(chapter, param.UnlockGridDataList);
        if (IsFirstStage)
        {
            FreeRefreshCnt = param.FreeRandomCnt + 1;
            QueueKeptWeapon(param.BattleAfterKeepWeapon);
        }
        m_refreshRequiredGold = chapter.RefreshRequiredGoldNum;
        owner.Tell(EntityVisualEvent.LEVEL_PLAYER_REFRESH_REQUIRED_CHG, canMerged: true);
        TellItemsChanged();

        // Weapons that pets carry have kept their ids.
        foreach (var pet in param.PetBagDatas)
        foreach (var weapon in pet.PetBagWeaponList)
            m_bagItemUidCnt = Math.Max(m_bagItemUidCnt, weapon.Uid);
        foreach (var old in param.GridItemDatas)
        {
            var item = CreateBagItemToBag(old.ItemId, old.Pos, old.MergeLevel);
            if (item == null)
                BLogger.Warning("init bagItem failed. itemId:{0}", old.ItemId);
            else if (old.Pos < 0)
                item.Claim = old.Claim;
        }

        m_wishPoolData.InitData(chapter.WishPoolID, param.BagWeaponWishPoolData, IsFirstStage ? param.FreeWishCnt : 0);
        InitSuperWeapons(param.BattleSuperWeaponEntryList);
    }

    /// <summary>
    /// Makes an item. It is placed if it fits there, and lies beside the bag otherwise or for a cell below 0. One that a pet gives back has a number
    /// already. Null when there is no such item.
    /// </summary>
    public BattleBagItemData? CreateBagItemToBag(int itemId, int gridIdx, int mergeLv, bool adLock = false, uint uid = 0)
    {
        if (BattleBagCfgMgr.Instance.GetBagItemCfg(itemId) is not { } cfg)
            return null;
        var shape = BattleBagCfgMgr.Instance.GetGraphData(
            IsStarChallenge ? ParamConfigMgr.Instance.GetIntParam(FuncIdDef.StarChallengeForceGraphID) : cfg.GraphDataID
        );
        var type = (BattleBagItemType)cfg.ItemType;
        if (shape == "" || type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_NONE || !Enum.IsDefined(type))
            return null;
        if (type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_ADDBAG && gridIdx >= 0)
        {
            BLogger.Warning("not support create addBagGridItem to bag.");
            return null;
        }
        var item = new BattleBagItemData
        {
            uid = uid != 0 ? uid : ++m_bagItemUidCnt,
            ItemID = itemId,
            ItemType = cfg.ItemType,
            GraphData = new GridGraphData(shape),
            MergeLv = mergeLv,
            CurLockByAd = adLock,
            Claim =
                uid != 0 ? BagItemClaim.Own
                : Logic.IsFightStage() ? BagItemClaim.Found
                : BagItemClaim.Offered,
        };
        m_mergeBagData.AllItemDatas.Add(item);
        m_mergeBagData.AllOutBagItemDatas.Add(item);
        if (gridIdx >= 0)
            DoMoveBagEquipItem(item, gridIdx);
        return item;
    }

    /// <summary>A treasure is paid for.</summary>
    public void SellBagItem(uint uid)
    {
        if (GetOpenBagItem(uid) is not { } item)
            return;
        RecoveryTreasure(item);
        DeleteItem(item);
    }

    public void DeleteItem(BattleBagItemData item)
    {
        DoMoveOutItem(item);
        m_mergeBagData.AllItemDatas.Remove(item);
        m_mergeBagData.AllOutBagItemDatas.Remove(item);
        OnBagChanged(item);
    }

    public void UnlockADItem(uint uid)
    {
        if (!owner.TryUseLimit(BattleParamFuncIdDef.ADUnlockBagItem))
            return;
        if (GetBagItemDataByUid(uid) is { } item)
            (item.CurLockByAd, item.Claim) = (false, BagItemClaim.Own);
        var param = EntityVisualEventParam.CreateEventParam<PlayerUnlockBagItemByADSuccParam>(
            EntityVisualEvent.LEVEL_BAG_ITEM_UNLOCK_BY_AD
        );
        (param.playerId, param.ItemUid) = (owner.PlayerID, uid);
        Logic.SendVisualEvent(EntityVisualEvent.LEVEL_BAG_ITEM_UNLOCK_BY_AD, param);
    }

    /// <summary>Gives the weapons the builds of the cells on which they stand now: one for each cell.</summary>
    public void ProcessGridBuild()
    {
        foreach (var weapon in owner.m_bagWeaponList)
        {
            var builds = new List<uint>();
            var magicType = BattleBagCfgMgr.Instance.GetWeaponCfg(weapon.GetWeaponItemId())?.MagicType;
            foreach (var cell in m_mergeBagData.MapGridItems)
                if (cell.BuildID != 0 && cell.MagicType == magicType && cell.LinkBagItem?.uid == weapon.GetWeaponUID())
                    builds.Add((uint)cell.BuildID);
            weapon.SetCellBuilds(builds);
        }
    }

    /// <summary>Whether the item stands on a cell of its own magic.</summary>
    public bool CheckIsActiveMagicBuildByItem(uint uid)
    {
        if (GetBagItemDataByUid(uid) is not { } item)
            return false;
        var magicType = BattleMergeBagDataHelper.GetWeaponMagicType(item);
        foreach (var cell in m_mergeBagData.MapGridItems)
            if (cell.MagicType != 0 && cell.MagicType == magicType && cell.LinkBagItem == item)
                return true;
        return false;
    }

    public BattleBagItemData? GetBagItemDataByUid(uint uid)
    {
        foreach (var item in m_mergeBagData.AllItemDatas)
            if (item.uid == uid)
                return item;
        return null;
    }

    /// <summary>The same for an item that the player may take: none that is still locked.</summary>
    public BattleBagItemData? GetOpenBagItem(uint uid) => GetBagItemDataByUid(uid) is { CurLockByAd: false } item ? item : null;

    public BattleBagGridData? GetBagGridDataByGridIdx(int gridIdx) =>
        (uint)gridIdx < (uint)m_mergeBagData.GridCnt ? m_mergeBagData.MapGridItems[gridIdx] : null;

    public BattleBagItemData? GetBagItemDataByGridIdx(int gridIdx) => GetBagGridDataByGridIdx(gridIdx)?.LinkBagItem;

    private void InitCells(ChapterConfig chapter, List<MergeBagUnlockGirdData> saved)
    {
        (m_mergeBagData.MaxX, m_mergeBagData.MaxY) = (chapter.MaxBattleBagGridX, chapter.MaxBattleBagGridY);
        m_gridCalcHelper.SetBaseData(chapter.MaxBattleBagGridX, chapter.MaxBattleBagGridY);
        for (var i = 0; i < m_gridCalcHelper.GetMaxCnt(); i++)
            m_mergeBagData.MapGridItems.Add(new BattleBagGridData { GridIdx = i });
        foreach (var cell in saved)
            m_mergeBagData.UnlockGridDataList.Add(cell.Clone());
        if (saved.Count == 0)
            AddFirstCells(chapter);
        m_mergeBagData.UnlockGridDataList.RemoveAll(cell => GetBagGridDataByGridIdx(cell.GridIdx) == null);
        ShowUnlockedCells();
    }

    /// <summary>The cells that are unlocked from the start; a trial has its own, some of them with a build.</summary>
    private void AddFirstCells(ChapterConfig chapter)
    {
        var cells = m_mergeBagData.UnlockGridDataList;
        var trial =
            Logic.LogicType == BattleLevelLogicType.TrialType
                ? LevelCfgMgr.Instance.GetTrialInitGridConfig(Logic.GetTrialData().UnlockGridIdx)
                : null;
        foreach (
            var index in (
                trial == null ? LevelCfgMgr.Instance.GetChapterUnlockIdx(chapter) : LevelCfgMgr.Instance.GetTrialUnlockIdx(trial.GridID)
            ) ?? []
        )
            cells.Add(new MergeBagUnlockGirdData { GridIdx = index });
        if (trial == null)
            return;
        var effectCells = LevelCfgMgr.Instance.GetTrialEffectIdx(trial.GridID) ?? [];
        foreach (var cell in cells)
            if (effectCells.Contains(cell.GridIdx))
                (cell.MagicType, cell.BuildID) = (trial.MagicType, trial.BuildID);
    }

    private void ShowUnlockedCells()
    {
        foreach (var cell in m_mergeBagData.MapGridItems)
            cell.Clear();
        foreach (var data in m_mergeBagData.UnlockGridDataList)
            GetBagGridDataByGridIdx(data.GridIdx)?.Unlock(data);
    }

    /// <summary>The weapon from the last battle comes with the first refresh; bullets turn into those of the gun that the player has now.</summary>
    private void QueueKeptWeapon(BattleAfterKeepWeaponData kept)
    {
        if (BattleBagCfgMgr.Instance.GetBagItemCfg(kept.WeaponID) is not { } cfg)
            return;
        var itemId = kept.WeaponID;
        if ((BattleBagItemType)cfg.ItemType == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_BULLET)
            itemId = owner.GetBulletItemID() ?? itemId;
        AddGPSkillItemData(new GPSkillAddItemData { ItemID = itemId, MergeLv = kept.WeaponLv });
    }

    private void TellItemsChanged() => owner.Tell(EntityVisualEvent.LEVEL_BAG_ITEM_CHG);
}

/// <summary>What kind of weapon an item is; 0 for other items.</summary>
public static class BattleMergeBagDataHelper
{
    public static uint GetWeaponMagicType(BattleBagItemData item) => FindWeapon(item)?.MagicType ?? FindSuperWeapon(item)?.MagicType ?? 0;

    public static uint GetWeaponDamageType(BattleBagItemData item) =>
        FindWeapon(item)?.DamageType ?? FindSuperWeapon(item)?.DamageType ?? 0;

    private static BagWeaponConfig? FindWeapon(BattleBagItemData item) =>
        item.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_EQUIP ? BattleBagCfgMgr.Instance.GetWeaponCfg(GetLink(item)) : null;

    private static SuperWeaponBaseConfig? FindSuperWeapon(BattleBagItemData item) =>
        item.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_SUPER_WEAPON
            ? SuperWeaponCfgMgr.Instance.GetSuperWeaponBaseConfig((uint)GetLink(item))
            : null;

    private static int GetLink(BattleBagItemData item) => BattleBagCfgMgr.Instance.GetBagItemCfg(item.ItemID)?.LinkID ?? 0;
}
