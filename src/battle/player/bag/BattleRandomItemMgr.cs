namespace Holm.Battle;

/// <summary>
/// Draws bag items: first groups from a library by weight, then an item from each group. A group that is passed over becomes likelier, and certain
/// in the end. How often that has happened goes on from stage to stage.
/// </summary>
public sealed class BattleRandomItemMgr(BattlePlayer owner)
{
    private const uint WorldBossItemCnt = 100;

    private readonly List<GroupRandomCntData> m_listGroupRandomCntData = owner.m_createParam.GroupRandomCntDatas.ConvertAll(data =>
        data.Clone()
    );
    private readonly List<LimitNumItemCntData> m_listLimitNumItemRandomData = owner.m_createParam.LimitNumItemCntDatas.ConvertAll(data =>
        data.Clone()
    );
    private readonly Dictionary<int, FP> m_dicItemWidgetRatio = [];

    // The rows of each group that suit the player; neither weapons nor gun change in a battle.
    private readonly Dictionary<int, List<BattleBagItemRandomLibCfg>> m_dicInitItemCfgs = [];

    // Of those the ones that can be drawn now.
    private readonly Dictionary<int, List<BattleBagItemRandomLibCfg>> m_dicRandomItemCfgs = [];

    // How often each limited group was chosen in this draw.
    private readonly Dictionary<int, int> m_dicTmpGroupPutNum = [];
    private readonly List<BattleBagGroupLibCfg> m_tmpGroups = [];
    private readonly List<BattleBagGroupLibCfg> m_tmpGroupResult = [];
    private readonly List<BattleBagItemRandomLibCfg> m_tmpItemResult = [];

    private BattleContext Context => owner.Context;

    // The lists that draws return belong to the manager, which refills them at its next draw. There is none when there is no such library.

    public List<BattleBagItemRandomLibCfg>? RandomItem(bool isAD) => RandomItem((uint)GetLevelLibrary(isAD));

    /// <summary>0 without a level.</summary>
    public int GetLevelLibrary(bool isAD) =>
        Context.logic.GetLevelBaseCfg() is { } level ? (isAD ? level.ADBagItemLibID : level.BagItemLibId) : 0;

    public List<BattleBagItemRandomLibCfg>? RandomItem(uint libID) =>
        RandomItem(
            libID,
            (uint)(ParamConfigMgr.Instance.GetIntParam(FuncIdDef.BattleRandomBagWeaponCnt) + owner.m_createParam.RefreshMoreCnt)
        );

    public List<BattleBagItemRandomLibCfg>? WorldBossRandomItem() =>
        Context.logic.GetLevelBaseCfg() is { } level ? RandomItem((uint)level.BagItemLibId, WorldBossItemCnt) : null;

    /// <summary>What the level gives on top of its refreshes.</summary>
    public List<BattleBagItemRandomLibCfg>? RandomOtherGetItem() =>
        Context.logic.GetLevelBaseCfg() is { OtherGetBagItemCnt: not 0, OtherGetBagItemLibID: not 0 } level
            ? RandomItem(level.OtherGetBagItemLibID, (uint)level.OtherGetBagItemCnt)
            : null;

    public List<BattleBagItemRandomLibCfg>? RandomItem(uint libID, uint randomNum)
    {
        if (BattleBagCfgMgr.Instance.GetGroupCfgs((int)libID) is not { } groups)
            return null;
        m_dicTmpGroupPutNum.Clear();
        m_tmpGroupResult.Clear();
        m_tmpGroups.Clear();
        foreach (var group in groups)
            if (CanDraw(group))
                m_tmpGroups.Add(group);

        TakeCertainGroups(randomNum);
        if (m_tmpGroupResult.Count < randomNum)
            DrawGroups(randomNum - (uint)m_tmpGroupResult.Count);
        if (m_tmpGroupResult.Exists(group => group.AdditionalGet != 0))
            DrawAdditionalGroup();

        m_tmpItemResult.Clear();
        foreach (var group in m_tmpGroupResult)
            DrawItem(group.GroupID);
        return m_tmpItemResult;
    }

    /// <summary>Into what two merged items turn in the star challenge: one of the player's weapons, a bullet or a purse. 0 when there is nothing.</summary>
    public int StarChallengeRandomMergeItem(int itemID)
    {
        var gridCnt = Math.Max(BattleBagCfgMgr.Instance.GetBagItemGraphCnt(itemID), 1);
        if (BattleBagCfgMgr.Instance.GetComposeRandomChangeCfg(gridCnt) is not { } weights)
            return 0;
        var wallet = ParamConfigMgr.Instance.GetIntParam(FuncIdDef.WalletItemID);
        var bullet = owner.GetBulletItemID() ?? 0;
        var items = owner.m_createParam.PickWeaponData.ConvertAll(weapon => (int)weapon.weaponId);
        if (bullet != 0)
            items.Add(bullet);
        items.Add(wallet);
        return RandomUtil.RandomOneItem(Context.random, items, GetWeight);

        uint GetWeight(int id)
        {
            if (id == wallet)
                return (uint)weights.WalletItemWeight;
            if (id == bullet)
                return (uint)weights.BulletWeight;
            return (uint)(
                BattleBagCfgMgr.Instance.GetBagItemGraphCnt(id) switch
                {
                    2 => weights.GridTwoWeight,
                    3 => weights.GridThreeWeight,
                    4 => weights.GridFourWeight,
                    _ => weights.GridOneWeight,
                }
            );
        }
    }

    /// <summary>Makes an item likelier, for the whole battle.</summary>
    public void AddRandomItemWidgetRatio(int itemID, FP addRatio) =>
        m_dicItemWidgetRatio[itemID] = m_dicItemWidgetRatio.GetValueOrDefault(itemID) + addRatio;

    public void ClearRandomData()
    {
        m_listGroupRandomCntData.Clear();
        m_listLimitNumItemRandomData.Clear();
    }

    public void SnapGroupRandomCntData(ref List<GroupRandomCntData>? list) =>
        list = m_listGroupRandomCntData.ConvertAll(data => data.Clone());

    public void SnapLimitNumItemCntData(ref List<LimitNumItemCntData>? list) =>
        list = m_listLimitNumItemRandomData.ConvertAll(data => data.Clone());

    private static bool HasPity(BattleBagGroupLibCfg group) => group.AddWeight != 0 || group.CerTainAppearCnt > 0 || group.NeedRollCnt > 0;

    /// <summary>Counts the draw for the group, whether it takes part or not.</summary>
    private bool CanDraw(BattleBagGroupLibCfg group)
    {
        var count = HasPity(group) ? ++GetGroupCnt(group.GroupID).Cnt : 0;
        return count >= group.NeedRollCnt && UpdateGroupCanRandomItem(group.GroupID);
    }

    private GroupRandomCntData GetGroupCnt(int groupID)
    {
        var data = m_listGroupRandomCntData.Find(data => data.GroupID == groupID);
        if (data == null)
            m_listGroupRandomCntData.Add(data = new GroupRandomCntData { GroupID = groupID });
        return data;
    }

    private void TakeCertainGroups(uint randomNum)
    {
        for (var i = m_tmpGroups.Count - 1; i >= 0 && m_tmpGroupResult.Count < randomNum; i--)
        {
            var group = m_tmpGroups[i];
            if (group.CerTainAppearCnt == 0 || GetGroupCnt(group.GroupID).Cnt < group.CerTainAppearCnt)
                continue;
            m_tmpGroupResult.Add(group);
            if (!IsPutBackGroup(group))
                m_tmpGroups.RemoveAt(i);
        }
    }

    private void DrawGroups(uint count)
    {
        var result = m_tmpGroupResult;
        RandomUtil.RandomItem(Context, m_tmpGroups, count, GetGroupWeight, IsPutBackGroup, ref result, false);
    }

    /// <summary>One more group, whatever was drawn; it brings no further one.</summary>
    private void DrawAdditionalGroup()
    {
        m_tmpGroups.RemoveAll(group => group.RandomLimit >= 1 && m_dicTmpGroupPutNum.GetValueOrDefault(group.GroupID) >= group.RandomLimit);
        m_tmpGroups.Reverse();
        DrawGroups(1);
    }

    private uint GetGroupWeight(BattleBagGroupLibCfg group)
    {
        if (group.AddWeight == 0 || group.AddWeightNeedCnt == 0)
            return group.BaseWeight;
        var passedOver = Math.Max(GetGroupCnt(group.GroupID).Cnt - Math.Max(group.NeedRollCnt, 1), 0);
        return group.BaseWeight + group.AddWeight * ((uint)passedOver / group.AddWeightNeedCnt);
    }

    /// <summary>Called once for each group that was chosen.</summary>
    private bool IsPutBackGroup(BattleBagGroupLibCfg group)
    {
        if (HasPity(group))
            GetGroupCnt(group.GroupID).Cnt = 0;
        if (group.RandomLimit < 1)
            return true;
        var count = m_dicTmpGroupPutNum[group.GroupID] = m_dicTmpGroupPutNum.GetValueOrDefault(group.GroupID) + 1;
        return count < group.RandomLimit;
    }

    private void DrawItem(int groupID)
    {
        if (RandomUtil.RandomOneItem(Context.random, m_dicRandomItemCfgs[groupID], GetItemWeight) is not { } row)
            return;
        m_tmpItemResult.Add(row);
        if (row.MaxLimit > 0)
            CountLimitedItem(row);
    }

    /// <summary>An item that has reached its limit in this draw has no weight any more.</summary>
    private uint GetItemWeight(BattleBagItemRandomLibCfg row)
    {
        if (IsLimitReached(row))
            return 0;
        return m_dicItemWidgetRatio.TryGetValue(row.ItemID, out var ratio)
            ? (uint)((FP)(long)row.Weight * (FP.One + ratio)).AsInt
            : row.Weight;
    }

    private bool IsLimitReached(BattleBagItemRandomLibCfg row) =>
        row.MaxLimit > 0 && FindLimit(row) is { } limit && limit.Cnt >= row.MaxLimit;

    private LimitNumItemCntData? FindLimit(BattleBagItemRandomLibCfg row)
    {
        foreach (var data in m_listLimitNumItemRandomData)
            if (data.ItemID == row.ItemID && data.GroupID == row.GroupID)
                return data;
        return null;
    }

    private void CountLimitedItem(BattleBagItemRandomLibCfg row)
    {
        var limit = FindLimit(row);
        if (limit == null)
            m_listLimitNumItemRandomData.Add(limit = new LimitNumItemCntData { GroupID = row.GroupID, ItemID = row.ItemID });
        limit.Cnt++;
    }

    /// <summary>False when nothing of the group can be drawn now.</summary>
    private bool UpdateGroupCanRandomItem(int groupID)
    {
        if (!m_dicInitItemCfgs.TryGetValue(groupID, out var suited))
        {
            suited = (BattleBagCfgMgr.Instance.GetLibCfgs(groupID) ?? []).FindAll(IsSuited);
            m_dicInitItemCfgs.Add(groupID, suited);
            m_dicRandomItemCfgs.Add(groupID, []);
        }
        var drawable = m_dicRandomItemCfgs[groupID];
        drawable.Clear();
        foreach (var row in suited)
            if (!CheckGoodsInvalid(row))
                drawable.Add(row);
        return drawable.Count > 0;
    }

    /// <summary>Weapons must be among those that the player has picked, bullets must fit the gun.</summary>
    private bool IsSuited(BattleBagItemRandomLibCfg row)
    {
        var item = BattleBagCfgMgr.Instance.GetBagItemCfg(row.ItemID);
        var type = (BattleBagItemType)(item?.ItemType ?? 0);
        if (row.NotNeedPick != 1)
            return type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_EQUIP && owner.CheckIsPickWeaponItem(item!.LinkID);
        return type != BattleBagItemType.BATTLE_BAG_ITEM_TYPE_BULLET
            || FashionConfigMgr.Instance.GetFashionConfig(owner.GetMainGunFashionId) is not { } gun
            || item!.LinkID == gun.BulletID;
    }

    private bool CheckGoodsInvalid(BattleBagItemRandomLibCfg row)
    {
        if (BattleBagCfgMgr.Instance.GetBagItemCfg(row.ItemID) == null || IsLimitReached(row))
            return true;
        if (owner.m_mergeBagMgr.IsPocketWithoutPlace(row.ItemID))
            return true;
        if (row.IsADItem == 1 && !AreAdvertItemsAllowed())
            return true;
        var bag = owner.m_mergeBagMgr.m_mergeBagData;
        return (row.AddBagMin != 0 && bag.UnlockNum < row.AddBagMin) || (row.AddBagMax != 0 && bag.UnlockNum > row.AddBagMax);
    }

    private bool AreAdvertItemsAllowed()
    {
        if (Context.playerMgr.GetFreqLimitCfg((int)BattleParamFuncIdDef.ADUnlockBagItem) is not { } limit)
            return true;
        if (limit.isBattleTeamOpen != 1 && Context.logic.LogicType == BattleLevelLogicType.TeamworkType)
            return false;
        return owner.GetBattleFreqLimitVal(limit.key) < limit.maxValue;
    }
}
