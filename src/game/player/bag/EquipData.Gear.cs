namespace Holm.Game;

// What is worn, and what can be done with gear.
public sealed partial class EquipData
{
    // By EquipPosDefine; the first stays empty.
    private readonly ItemInfo[] m_equipList = [.. Enumerable.Range(0, (int)EquipPosDefine.EquipMAX).Select(static _ => EmptySlot())];
    private uint m_dailyQiHunNum;
    private bool m_isCheckDay;
    private bool m_isCheckSameDay;

    /// <summary>The page that raises quality was seen during this login, so its hint is over.</summary>
    public bool IsCheckedUpQaCurLogin { get; set; }
    public bool IsUnLockGameMainUIEquip { get; private set; }

    /// <summary>The share of the gear in the role's power.</summary>
    public uint EquipFight { get; private set; }

    private ArraySegment<ItemInfo> Slots => new(m_equipList, 1, m_equipList.Length - 1);
    private IEnumerable<ItemInfo> Worn => Slots.Where(static slot => slot.EquipPos != EquipPosDefine.EquipNone);

    private static string UpQualitySaveKey => $"{DataCenterSys.Instance.AuthMgr.CurrAuthAccount?.uin}{PlayerData.Current?.roleid}EquipUpQa";

    public void UpdateEquipData(CSEquipData equipData, bool needNotify)
    {
        foreach (var slot in Slots)
            slot.ClearData();
        foreach (var entry in equipData.EquipList.AsSpan(0, equipData.EquipCnt))
            if (Tables.GetEquipCfg(entry.ItemID) is { Type: > 0 and < (int)EquipPosDefine.EquipMAX } row)
                m_equipList[row.Type].UpdateData(entry);

        if (needNotify)
            IsUnLockGameMainUIEquip = equipData.IsOpen != 0;
        if (needNotify && IsUnLockGameMainUIEquip)
            GameEvent.Get<IEquipUI>().UnLockGameMainUIBtn(GameMainButton.BtnEquip);
        m_dailyQiHunNum = equipData.DailyQiHunNum;
        EquipFight = equipData.FightVal;
        if (this == Own)
            EquipNetMgr.Instance.EquipItemAllRedReq();
    }

    /// <summary>The record of a slot, also of an empty one.</summary>
    public ItemInfo GetEquippedEquipDataByPos(EquipPosDefine pos) =>
        (uint)pos < m_equipList.Length ? m_equipList[(int)pos] : new ItemInfo();

    /// <summary>The worn pieces, from the hat down.</summary>
    public List<ItemInfo> GetEquippedData() => [.. Worn];

    public uint GetEquipNum(uint equipId) => (uint)m_dictGidItemMaps.Values.Concat(Slots).Count(item => item.ItemID == equipId);

    public bool CheckHasSameEquipEquippedByPos(EquipPosDefine pos) => Slots.Any(slot => slot.EquipPos == pos);

    public int GetEquippedCount() => Slots.Count(static slot => slot.ItemGID != 0);

    /// <summary>0 while nothing is worn.</summary>
    public int GetEquippedMinQuality() => Worn.Min(static piece => (int?)piece.EquipQuality) ?? 0;

    public int GetEquippedMinPinJie() => Worn.Min(static piece => (int?)piece.EquipPinJie) ?? 0;

    /// <summary>The ore that taking gear apart has given today.</summary>
    public uint GetDailyQiHunNum() => m_dailyQiHunNum;

    /// <summary>The most that it gives in a day.</summary>
    public uint GetDailyDecomposeQiHun() =>
        (uint)(PlayerExpConfigMgr.Instance.GetPlayerExpConfigSafely(PlayerData.Current?.Level ?? 0)?.DailyMaxHunQi ?? 0);

    /// <summary>Whether the piece is below its cap and the player can pay for its next level.</summary>
    public bool CheckCanLevelUpByData(ItemInfo? data) =>
        ItemInfo.IsEquip(data)
        && !(data.Level >= data.GetEquipMaxUpLevelConfig?.MaxLevel)
        && data.GetEquipUpLevelConfig is { } cost
        && HasMoney(cost.MoneyType, cost.MoneyNum)
        && PlayerData.Current?.GetItemCount((uint)cost.ItemID) >= cost.ItemNum;

    public bool CheckCanLv() => Slots.Any(CheckCanLevelUpByData);

    public bool CheckCanUpQualityByData(ItemInfo? data) =>
        !IsCheckedUpQaCurLogin
        && ItemInfo.IsEquip(data)
        && data is { ConfigData.EquipCfg: not null, GetEquipPrefixParamConfig: not null, GetNextEquipReforgeConfig: not null }
        && data.GetEquipReforgeConfig is { } cost
        && PlayerData.Current?.Level >= cost.MinPlayerLv
        && HasMoney(cost.MoneyType, cost.MoneyNum);

    public bool CheckCanUpQuality()
    {
        CheckUpQualityDay();
        return !m_isCheckSameDay && Worn.Any(CheckCanUpQualityByData);
    }

    /// <summary>The hint at a level that can be paid; once a day also at a quality.</summary>
    public bool CheckCanStronger() => CheckCanLv() || CheckCanUpQuality();

    /// <summary>The player has seen the page that raises quality: no more hints at it today.</summary>
    public void DismissUpQualityHint()
    {
        if (IsCheckedUpQaCurLogin)
            return;
        var save = ClientSaveData.Instance.GetSaveData<NewActivityRedSaveData>();
        save.m_recordDic[UpQualitySaveKey] = TimeUtil.GetServerSeconds();
        save.SaveSoon();
        IsCheckedUpQaCurLogin = true;
        RedDots.MarkAllDue();
    }

    /// <summary>What a piece is worth at a level (0: its own), for comparing pieces. No level counts beyond the cap of the lowest quality.</summary>
    public float GetFightByGoodsInfo(ItemInfo info, uint level = 0, bool includeStone = false)
    {
        var prefix = info.GetEquipPrefixParamConfig;
        var fight = 0f;
        if (info.ConfigData?.EquipCfg is { } row)
        {
            var cap = Tables.GetEquipMaxUpLevelConfig((uint)row.PinJie)?.MaxLevel ?? uint.MaxValue;
            var byLevel = Tables.GetEquipUpLevelCfg((uint)row.Type, Math.Min(level != 0 ? level : info.Level, cap))?.ImpactData ?? [];
            foreach (var attr in row.ImpactData)
            {
                if (attr.DataType == 0)
                    continue;
                var ofLevel = 0f;
                foreach (var other in byLevel)
                    if (other.DataType == attr.DataType)
                        ofLevel = other.Value;
                fight += WeightOf(attr.DataType) * (ofLevel + (1 + (prefix?.LevelParam ?? 0)) * attr.Value);
            }
        }
        foreach (var extra in info.ExtraAttrs)
            if (extra.ZhaoShiID == 0)
                fight += WeightOf(extra.AttrID) * info.ExtraAttrRatio * extra.AttrValue * BaseOf(extra);
        return fight;

        // Of attack and health a piece gives a share of what the player has.
        static float BaseOf(CSExtraAttrEntry extra) =>
            (ActorAttrAddType)extra.AddType == ActorAttrAddType.ABSOLUTE_VAL
                ? 1
                : PlayerData.Current?.AttrData.GetAttr((ActorAttrDataType)extra.AttrID) ?? 0;
    }

    /// <summary>Whether it is better than the worn piece, and no piece that the player may wear is better still.</summary>
    public bool CheckCanChangeEquippingEquip(ItemInfo? info)
    {
        if (!ItemInfo.IsEquip(info) || !BeatsWorn(info))
            return false;
        var (value, playerLevel) = (FightWhenWorn(info), PlayerData.Current?.Level ?? 1);
        return !OfType(ItemType.ITEM_EQUIP)
            .Any(other => other.EquipPos == info.EquipPos && other.ConfigData?.WearMinLv <= playerLevel && FightWhenWorn(other) > value);
    }

    /// <summary>What the pack holds for each slot that is better than the worn piece: the best one, and the best one at the player's level.</summary>
    public HashSet<ItemInfo> GetPiecesToWear()
    {
        var level = PlayerData.Current?.Level ?? 1;
        var better = OfType(ItemType.ITEM_EQUIP).Where(piece => ItemInfo.IsEquip(piece) && BeatsWorn(piece)).ToList();
        return [.. BestOfSlots(better), .. BestOfSlots(better.Where(piece => piece.ConfigData?.WearMinLv <= level))];

        IEnumerable<ItemInfo> BestOfSlots(IEnumerable<ItemInfo> pieces) =>
            pieces.GroupBy(static piece => piece.EquipPos).Select(slot => slot.MaxBy(FightWhenWorn)!);
    }

    // If any piece beats the worn one, the best of its slot does.
    public bool CheckCanChangeEquip() => OfType(ItemType.ITEM_EQUIP).Any(piece => ItemInfo.IsEquip(piece) && BeatsWorn(piece));

    public bool BeatsWorn(ItemInfo piece)
    {
        var worn = GetEquippedEquipDataByPos(piece.EquipPos);
        return FightWhenWorn(piece) > (ItemInfo.IsEquip(worn) ? GetFightByGoodsInfo(worn) : 0);
    }

    // A piece that is put on takes over the level of its slot.
    private float FightWhenWorn(ItemInfo piece) =>
        GetFightByGoodsInfo(piece, Math.Max(piece.Level, GetEquippedEquipDataByPos(piece.EquipPos).Level));

    private static ItemInfo EmptySlot()
    {
        var slot = new ItemInfo();
        slot.ClearData();
        return slot;
    }

    private static bool HasMoney(int type, int amount) => PlayerData.Current?.GetMoney((CurrencyType)type) >= amount;

    private static float WeightOf(int attrId) => AttrDataConfigMgr.Instance.GetAttrDataConfigByAttrID(attrId)?.FightValWeight ?? 1;

    private void CheckUpQualityDay()
    {
        if (m_isCheckDay || TimeUtil.ServerTime == 0)
            return;
        m_isCheckDay = true;
        m_isCheckSameDay =
            ClientSaveData.Instance.GetSaveData<NewActivityRedSaveData>().m_recordDic.TryGetValue(UpQualitySaveKey, out var seen)
            && TimeUtil.IsToday(seen);
    }
}
