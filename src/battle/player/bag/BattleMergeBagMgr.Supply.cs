/*
 * Fills the space beside the bag with new items and clears it again. GenNextItemGrop does a whole
 * refresh: it checks and pays, discards, draws from a library, then adds queued items and the
 * extras that skills give. OnMergeStageEnter runs it without cost where the level type wants that,
 * and afterwards gives the level's other items and the purses' gold. An item's Claim links the
 * stages: the automatic draw discards what is Offered and spares Own and Found, and
 * OnFightStageEnter and OnMergeStageEnter move items between these states.
 */
namespace Holm.Battle;

/// <summary>Where new items come from.</summary>
public sealed partial class BattleMergeBagMgr
{
    private const byte GoldFunc = 1;

    // Delivered with the next draw.
    private readonly List<GPSkillAddItemData> m_gpSkillAddItemList = [];

    // For the whole battle.
    private readonly List<GPSkillRandomExtraAddWeaponParam> m_gpsRandomExtraAddWeaponParam = [];
    private readonly List<GPSkillEveryRefreshXTimesAddWeaponParam> m_gpsEveryRandomXAddWeaponParam = [];
    /// <summary>
    /// The chapter's price, set in Init, before the player's attribute changes it.
    /// </summary>
    private int m_refreshRequiredGold;

    /// <summary>
    /// Starts at FreeRandomCnt + 1, so 2 there means three free refreshes. Pay counts it down.
    /// </summary>
    public int FreeRefreshCnt { get; private set; }
    public IReadOnlyList<GPSkillAddItemData> PromisedItems => m_gpSkillAddItemList;

    /// <summary>What a refresh costs the player now.</summary>
    public int RefreshRequiredGold
    {
        get
        {
            var player = owner.PlayerEntity;
            if (player == null || player.SkillAttr == null)
                return m_refreshRequiredGold;
            // A base of 10 with a ratio of -0.5 costs 5. Without a player entity or its attributes
            // the base price holds.
            return (
                m_refreshRequiredGold * (FP.One + player.SkillAttr.GetImpactSkillAttr(ActorAttrDataType.BagRefreshReqGoldRatio, 0, 0))
            ).AsInt;
        }
    }

    /// <summary>
    /// Replaces the items beside the bag by new ones. Who can't pay, or has no advert left, keeps everything; the draw that comes by itself replaces
    /// nothing but what was offered.
    /// </summary>
    public bool GenNextItemGrop(bool dontDecGold, bool isAD, bool isAutoRefresh)
    {
        // Asked before anything is spent or discarded, so a refresh without a library to draw from
        // costs the player nothing.
        if (!isAutoRefresh && BattleBagCfgMgr.Instance.GetGroupCfgs(NextLibrary(isAD)) == null)
            return false;
        if (isAD && !owner.TryUseLimit(BattleParamFuncIdDef.ADRandomBagItem))
            return false;
        if (!dontDecGold && !Pay())
            return false;
        // Has to come before the draw, or the new items would be discarded with the old ones. A
        // refresh by the player clears everything beside the bag, his own items too.
        Discard(isAutoRefresh ? static item => item.Claim == BagItemClaim.Offered : static _ => true);
        // Items from an advert are marked Own, so a later automatic draw spares them. When the
        // draw fails, the method ends here and the queued items wait for the next one.
        if (!CreateItems(DrawItems(isAD), areWon: isAD))
            return false;
        DeliverQueuedItems();
        AddRandomExtraWeapons();
        AddWeaponsOfEveryXthRefresh();
        TellItemsChanged();
        // The task is fed 1 for an automatic refresh and 0 for one that was asked for.
        owner.FeedTask(BattleTaskType.BATTLE_TASK_TYPE_REFRESH_X_TIMES, isAutoRefresh ? 1u : 0u);
        return true;
    }

    public void OnMergeStageEnter()
    {
        // Without a draw, the queued items are still handed out in the first stage; in later
        // stages they stay queued.
        if (IsRefreshedAtStart())
            GenNextItemGrop(dontDecGold: true, isAD: false, isAutoRefresh: true);
        else if (Logic.CurIsFirstStage())
            DeliverQueuedItems();
        TellItemsChanged();
        // Comes after the draw on purpose. What was found in the fight survives this stage's draw,
        // but as an offered item it falls to the next automatic one.
        foreach (var item in m_mergeBagData.AllOutBagItemDatas)
            if (item.Claim == BagItemClaim.Found)
                item.Claim = BagItemClaim.Offered;
        // Also after the draw, which would otherwise discard these offered items at once.
        RandomOtherGetItem();
        owner.m_battleTaskDataMgr?.MoreRefreshItemMergeState();
        TriggerStartFunc();
    }

    public void BattleTaskAddItem(uint lib, uint num)
    {
        // A library or number of 0 stands for no reward.
        if (lib != 0 && num != 0)
            DropBagItem(owner.m_randomItemMgr.RandomItem(lib, num));
    }

    /// <summary>Puts what the player has won beside the bag.</summary>
    public void DropBagItem(List<BattleBagItemRandomLibCfg>? resultList)
    {
        // Outside a fight the items become Own. In a fight they keep the claim Found, which they
        // got when they were made.
        if (CreateItems(resultList, areWon: !Logic.IsFightStage()))
            TellItemsChanged();
    }

    /// <summary>
    /// The fight has begun, and something still lies beside the bag: time was up, or a team's bag stays open. Nobody has given up what is precious, or
    /// the pocket that he has wished for, so that is still there after the fight.
    /// </summary>
    public void OnFightStageEnter()
    {
        // A precious item that was Offered becomes Found, survives the next draw, and is Offered
        // again after it. Other items lose even the claim Own, unless they are a useful pocket.
        foreach (var item in m_mergeBagData.AllOutBagItemDatas)
            if (!item.IsPrecious && !IsUsefulPocket(item))
                item.Claim = BagItemClaim.Offered;
            else if (item.Claim == BagItemClaim.Offered)
                item.Claim = BagItemClaim.Found;
    }

    /// <summary>
    /// A pocket that is merely offered does not count, however well it would fit.
    /// </summary>
    private bool IsUsefulPocket(BattleBagItemData item) =>
        item is { Type: BattleBagItemType.BATTLE_BAG_ITEM_TYPE_ADDBAG, Claim: BagItemClaim.Own } && CanMakeRoom(item.GraphData);

    /// <summary>Discards what lies beside the bag: treasures for gold, everything for the wish pool.</summary>
    public void DelectAllOutBagItem() => Discard(static _ => true);

    /// <summary>The tower's fresh start: the first cells, no items but new ones, and free refreshes again.</summary>
    public void ResetBagWeapon()
    {
        if (Logic.GetCurChapterConfig() is not { } chapter)
            return;
        // Loops over a copy, so that moving items out can't disturb the loop.
        foreach (var item in m_mergeBagData.AllInBagItemDatas.ToArray())
            DoMoveOutItem(item);
        // Cleared directly and not through Discard, so no treasure is paid for and the wish pool
        // gets nothing back.
        m_mergeBagData.AllItemDatas.Clear();
        m_mergeBagData.AllOutBagItemDatas.Clear();
        m_mergeBagData.UnlockGridDataList.Clear();
        // AddFirstCells appends to the unlocked cells, so that list must be empty by now.
        // ShowUnlockedCells then carries the new list over to the grid.
        AddFirstCells(chapter);
        ShowUnlockedCells();
        FreeRefreshCnt = owner.m_createParam.FreeRandomCnt + 1;
        // With dontDecGold the first draw leaves the free refreshes just set untouched.
        GenNextItemGrop(dontDecGold: true, isAD: false, isAutoRefresh: false);
        TellItemsChanged();
        owner.Tell(EntityVisualEvent.LEVEL_PLAYER_REFRESH_REQUIRED_CHG, canMerged: true);
    }

    /// <summary>Raises so many random weapons in the bag by so many levels; all of them, when there are no more.</summary>
    public void RandomUpItem(uint rNum, uint upNum)
    {
        // FindAll returns a new list, so removing candidates below leaves the bag as it is.
        var candidates = m_mergeBagData.AllInBagItemDatas.FindAll(item => !item.IsMaxLv() && item.IsBagWeapon());
        // With 5 candidates and rNum 2, two are drawn by chance. With rNum 5 or more, chosen is
        // the candidate list itself and the loop is skipped.
        var chosen = rNum < candidates.Count ? new List<BattleBagItemData>() : candidates;
        while (chosen != candidates && chosen.Count < rNum)
        {
            var index = owner.Context.random.Next(0, candidates.Count);
            chosen.Add(candidates[index]);
            // Removed once chosen, so no weapon is raised twice in one call.
            candidates.RemoveAt(index);
        }
        foreach (var item in chosen)
            item.AddMergeLv((int)upNum);
        owner.BagMergeDirty = true;
        TellItemsChanged();
    }

    /// <summary>
    /// Waits in the queue until DeliverQueuedItems makes the item.
    /// </summary>
    public void AddGPSkillItemData(GPSkillAddItemData data) => m_gpSkillAddItemList.Add(data);

    public void AddGPSkillRandomExtraAddData(GPSkillRandomExtraAddWeaponParam data) => m_gpsRandomExtraAddWeaponParam.Add(data);

    public void AddGPSkillEveryRandomXAddWeaponData(GPSkillEveryRefreshXTimesAddWeaponParam data) =>
        m_gpsEveryRandomXAddWeaponParam.Add(data);

    public void AddGPSkillMergeXLvUpYData(GPSkillMergeXUpLvYParam data) => m_gpsMergeXLvUpYParam.Add(data);

    /// <summary>Makes the item beside the bag; a table that names one that doesn't exist is reported.</summary>
    public BattleBagItemData? TryCreateOutBagItem(int itemId, int mergeLv, bool adLock = false)
    {
        // Cell -1 leaves the item beside the bag. Its claim is Found in a fight and Offered
        // otherwise; callers raise it to Own where the player has won it.
        var item = CreateBagItemToBag(itemId, -1, mergeLv, adLock);
        if (item == null)
            BLogger.EditorFatal("CreateBagItem error. bagItemId:{0}", itemId);
        return item;
    }

    private void Discard(Predicate<BattleBagItemData> isGone)
    {
        var all = m_mergeBagData.AllItemDatas;
        // Runs backwards, because RemoveAt shifts the items behind the removed one.
        for (var i = all.Count - 1; i >= 0; i--)
        {
            var item = all[i];
            // A cell of 0 or more means that the item is in the bag, and such items stay.
            if (item.GridIdx >= 0 || !isGone(item))
                continue;
            m_wishPoolData.RecoveryBagItem(item);
            RecoveryTreasure(item);
            all.RemoveAt(i);
            m_mergeBagData.AllOutBagItemDatas.Remove(item);
        }
        TellItemsChanged();
    }

    /// <summary>
    /// Tower and gold match draw by themselves in their first stage alone, team play unless the
    /// level skips the merge bag, and other types at every merge stage.
    /// </summary>
    private bool IsRefreshedAtStart() =>
        Logic.LogicType switch
        {
            BattleLevelLogicType.TowerType or BattleLevelLogicType.GoldMatchType => IsFirstStage,
            BattleLevelLogicType.TeamworkType => !Logic.CheckLevelNoEnterMergeBag(),
            _ => true,
        };

    /// <summary>Free refreshes go first.</summary>
    private bool Pay()
    {
        // A count of 1 pays for this refresh and drops to 0; the next one takes gold, and fails if
        // DecGold does.
        if (FreeRefreshCnt < 1)
            return owner.DecGold(RefreshRequiredGold);
        FreeRefreshCnt--;
        owner.Tell(EntityVisualEvent.LEVEL_PLAYER_REFRESH_REQUIRED_CHG, canMerged: true);
        return true;
    }

    private List<BattleBagItemRandomLibCfg>? DrawItems(bool isAD)
    {
        // Chosen before the wish is counted down. With one wish left, the count would already be 0
        // below and the level's library would be used instead.
        var library = NextLibrary(isAD);
        if (IsWished(isAD))
        {
            m_wishPoolData.m_curData.WishLastBagWeaponCnt--;
            owner.Tell(EntityVisualEvent.PLAYER_WISH_POOL_DATA_CHANGE);
        }
        return owner.m_randomItemMgr.RandomItem((uint)library);
    }

    /// <summary>
    /// Draws by advert neither follow a wish nor use one up.
    /// </summary>
    private bool IsWished(bool isAD) => !isAD && m_wishPoolData.m_curData is { WishLastBagWeaponCnt: >= 1, WishBagWeaponLibID: >= 1 };

    /// <summary>
    /// Serves both the check in GenNextItemGrop and the draw itself, so both look at the same
    /// library.
    /// </summary>
    private int NextLibrary(bool isAD) =>
        IsWished(isAD) ? m_wishPoolData.m_curData.WishBagWeaponLibID : owner.m_randomItemMgr.GetLevelLibrary(isAD);

    /// <summary>False without a list: there was no library to draw from.</summary>
    private bool CreateItems(List<BattleBagItemRandomLibCfg>? rows, bool areWon = false)
    {
        if (rows == null)
            return false;
        // A row whose item can't be made is skipped. The result is still true, as it is for an
        // empty list.
        foreach (var row in rows)
            if (TryCreateOutBagItem(row.ItemID, row.mergeLv, row.IsADItem == 1) is { } item && areWon)
                item.Claim = BagItemClaim.Own;
        return true;
    }

    /// <summary>
    /// Queued items become Own, so automatic draws spare them. The queue is emptied even if an item
    /// could not be made.
    /// </summary>
    private void DeliverQueuedItems()
    {
        foreach (var data in m_gpSkillAddItemList)
            if (TryCreateOutBagItem(data.ItemID, data.MergeLv) is { } item)
                item.Claim = BagItemClaim.Own;
        m_gpSkillAddItemList.Clear();
    }

    private void AddRandomExtraWeapons()
    {
        foreach (var extra in m_gpsRandomExtraAddWeaponParam)
        {
            // A prob of half the ProbabilityUnit gives the weapons in about every second refresh;
            // each entry rolls for itself.
            if (owner.Context.random.Next(FP.Zero, FP.One) >= (FP)extra.prob / ProbabilityUnit)
                continue;
            foreach (var row in owner.m_randomItemMgr.RandomItem((uint)extra.randomLibId, (uint)extra.cnt) ?? [])
                TryCreateOutBagItem(row.ItemID, row.mergeLv);
        }
    }

    private void AddWeaponsOfEveryXthRefresh()
    {
        // Refreshes are not counted while there is no such rule.
        if (m_gpsEveryRandomXAddWeaponParam.Count == 0)
            return;
        // Counted once for each refresh and shared by the rules, automatic refreshes included.
        owner.RefreshCnt++;
        foreach (var rule in m_gpsEveryRandomXAddWeaponParam)
        {
            // A randomX of 3 gives a weapon at counts 3, 6 and 9. The test for 0 comes first,
            // because the remainder would divide by it.
            if (rule.randomX == 0 || owner.RefreshCnt < rule.randomX || owner.RefreshCnt % rule.randomX != 0)
                continue;
            // A weaponId of 0 asks for a random weapon.
            var itemId = rule.weaponId != 0 ? rule.weaponId : owner.BagWeapongMgr.GetRandomWeaponItemID(owner);
            if (owner.BagWeapongMgr.GetWeaponData(itemId) == null)
                continue;
            var highest = BattleBagCfgMgr.Instance.GetItemMaxMergeLv(itemId);
            var level = rule.weaponLv;
            // Level 0 in the rule asks for a random level. With a highest level of 4, a draw of
            // 0.4 becomes 0 and is raised to 1.
            if (level == 0)
            {
                if (highest == 0)
                    continue;
                // No item has level 0.
                level = Math.Max(owner.Context.random.Next(FP.Zero, highest).AsInt, 1);
            }
            // A fixed level above the highest is not lowered: level 5 with a highest of 4 gives no
            // weapon.
            if (level <= highest)
                TryCreateOutBagItem(itemId, level);
        }
    }

    /// <summary>What the level gives on top; against the world's boss that is a long row.</summary>
    private void RandomOtherGetItem()
    {
        var isWorldBoss = Logic.LogicType == BattleLevelLogicType.WorldBossType;
        if (!CreateItems(isWorldBoss ? owner.m_randomItemMgr.WorldBossRandomItem() : owner.m_randomItemMgr.RandomOtherGetItem()))
            return;
        if (isWorldBoss)
            owner.Tell(EntityVisualEvent.LEVEL_BAG__WORLD_BOSS_ITEM_CHG);
        TellItemsChanged();
    }

    private void RecoveryTreasure(BattleBagItemData item)
    {
        // Items of other types, and treasures without a price row, bring no gold and send no
        // event.
        if (
            item.Type != BattleBagItemType.BATTLE_BAG_ITEM_TYPE_TREASURE
            || LevelCfgMgr.Instance.GetGoldMatchBootyCfg(item.ItemID) is not { } treasure
        )
            return;
        owner.AddGold(treasure.Price, false);
        var param = EntityVisualEventParam.CreateEventParam<RecoveryTreasureParam>(EntityVisualEvent.PLAYER_RECOVERY_TREASURE_ADD_GOLD);
        param.PlayerID = owner.PlayerID;
        param.WeaponUid = item.uid;
        param.Gold = treasure.Price;
        Logic.SendVisualEvent(EntityVisualEvent.PLAYER_RECOVERY_TREASURE_ADD_GOLD, param);
    }

    /// <summary>Purses pay at the beginning of each merge stage, also those that pets carry.</summary>
    private void TriggerStartFunc()
    {
        // Purses that lie beside the bag pay nothing.
        foreach (var item in m_mergeBagData.AllInBagItemDatas)
            TriggerItemFunc(item.uid, item.ItemID, item.MergeLv);
        foreach (var pet in owner.GetPetBagDatas())
        foreach (var weapon in pet.PetBagWeaponList)
            TriggerItemFunc(weapon.Uid, weapon.ItemID, weapon.Mergelevel);
    }

    private void TriggerItemFunc(uint uid, int itemId, int mergeLv)
    {
        if (BattleBagCfgMgr.Instance.GetItemMergeCfg(itemId, mergeLv) is not { FuncType: GoldFunc } row)
            return;
        // A row with GoldFunc must have at least one FuncParam, the gold it pays.
        var amount = row.FuncParam[0];
        if (owner.PlayerEntity != null)
        {
            var attributes = owner.PlayerEntity.ActorData.AttrData;
            // An amount of 10 with AddGold 2 and AddGoldRatio 0.5 gives (10 + 2) * 1.5 = 18.
            // Without a player entity the plain amount is paid.
            amount = ((FP)(amount + attributes.AddGold) * (FP.One + attributes.AddGoldRatio)).AsInt;
        }
        owner.AddGold(amount, true);
        var param = EntityVisualEventParam.CreateEventParam<PlayerItemAddGoldParam>(EntityVisualEvent.LEVEL_PLAYER_ITEM_ADD_GOLD);
        param.playerId = owner.PlayerID;
        param.ItemUid = uid;
        param.AddGoldNum = amount;
        Logic.SendVisualEvent(EntityVisualEvent.LEVEL_PLAYER_ITEM_ADD_GOLD, param);
    }
}
