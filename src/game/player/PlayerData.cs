/*
 * Holds the logged-in role's state and applies the server's messages to it. UpdateRoleBaseData
 * compares the main record field by field and raises an event for what changed, while smaller
 * messages go to the attribute, bag, weapon and emoji data. All currencies share one dictionary,
 * filled both from the main record by UpdateMoney and from separate currency messages by
 * UpdatePlayerCurrencyData. In both cases the amount is stored before the event goes out, so
 * listeners can read it back with GetMoney.
 */
namespace Holm.Game;

/// <summary>The player who is logged in, as the server knows him. The data centre keeps the only one, and drops it at the logout.</summary>
public sealed partial class PlayerData : PlayerDataBase
{
    /// <summary>
    /// CURRENCY_MAX is itself no currency but the bound after the last one.
    /// </summary>
    private const uint LastCurrency = (uint)CurrencyType.CURRENCY_MAX - 1;

    /// <summary>
    /// Amounts by the number of their CurrencyType. A currency that was never sent has no entry and
    /// reads as 0.
    /// </summary>
    private readonly Dictionary<uint, uint> m_allCurrencyData = [];

    /// <summary>Null while no role is logged in. The data centre sets it.</summary>
    public static PlayerData? Current { get; set; }

    /// <summary>The skill editor plays without a login.</summary>
    public static PlayerData MakePlaceholder() => new() { roleid = 1 };

    /// <summary>Before it last changed.</summary>
    public uint OldLevel { get; set; }

    /// <summary>The role fights with all that it has, so this is its power.</summary>
    public uint TeamFightVal => FightVal;
    public uint LastAddStmaTime { get; private set; }
    public int DailyBuyStmaCount { get; private set; }
    public uint WorldID { get; private set; }
    public uint TotalRmb { get; private set; }
    public bool HaveStarUpHero { get; set; }
    public GameActorAttrData AttrData { get; } = new();

    /// <summary>The attributes that windows show, each as one amount.</summary>
    public ActorAttrImpactMgr AttrImpactMgr { get; } = new();
    public ActorAttrImpactMgr GlobalAttrMgr { get; } = new();

    public BagWeaponDataMgr BagWeaponDataMgr { get; } = new();

    /// <summary>Days since the role was made, today included.</summary>
    public uint CreateDay => CreateTime == 0 ? 0 : (uint)TimeUtil.DaysSince(CreateTime) + 1;

    /// <summary>
    /// The privilege and the VIP level add up; a role without the privilege gets 0 for that part.
    /// </summary>
    public uint StmaLimitBonus =>
        (PrivilegeDataMgr.Instance.GetPrivilegeData(PrivilegeType.PRIVILEGE_TYPE_ADD_STMA_LIMIT)?.Val ?? 0)
        + VIPDataMgr.Instance.GetVIPUIntAddition(VIPPrivType.STMA_MAX_ADD);

    public uint GetMoney(CurrencyType type) => m_allCurrencyData.GetValueOrDefault((uint)type);

    public string GetMoneyStr(CurrencyType type) => Amounts.Short(GetMoney(type));

    public uint GetItemCountByItemId(uint itemId) => GetItemCount(itemId);

    public uint GetItemCount(uint itemId) => EquipData.GetItemCountByItemId(itemId);

    /// <summary>
    /// Builds new lists on each call, so adding to or sorting them leaves the bag as it was, though
    /// the stacks in them are the bag's own objects.
    /// </summary>
    public Dictionary<int, List<IGemStack>> GetGems(int quality) =>
        EquipData.GetAllGemsByQualityAndType(quality).ToDictionary(static slot => slot.Key, static slot => slot.Value.ToList<IGemStack>());

    /// <summary>The set bonus of the lowest grade and the lowest quality that are worn; it counts once all slots are filled.</summary>
    public EquipQualitySuitConfig? GetMyEquipQualitySuitConfig() =>
        ItemConfigMgr.Instance.GetEquipQualitySuitCfg((uint)EquipData.GetEquippedMinPinJie(), (uint)EquipData.GetEquippedMinQuality());

    /// <summary>
    /// An element whose table rows are missing compares as null and is left out.
    /// </summary>
    public List<ItemInfo> GetBagWeaponElementsByWeaponId(int weaponId) =>
        EquipData
            .GetItemListByType(ItemType.ITEM_WEAPON_ELEMENT)
            .FindAll(element => element.ConfigData?.ElementBaseCfg?.BagWeaponID == weaponId);

    /// <summary>Takes over the role's own record. A change that comes while playing is worth a celebration, the state at the login isn't.</summary>
    public void UpdateRoleBaseData(CSRoleBaseData data, bool isDirty)
    {
        // Events go out between the assignments, so a listener sees the old values of the fields
        // further down: when the level event is raised, gold and diamonds are still those of
        // before.
        var tell = GameEvent.Get<IActorLogicEvent>();
        roleid = data.RoleID;
        roleNo = data.RoleNO;
        uin = data.Uin;
        CreateTime = data.CreateTime;
        WorldID = data.WorldID;
        TotalRmb = data.TotalRmb;
        TitleID = data.TitleID;
        IsFinGuide = data.IsFinGuide == 1;
        // The first test makes the event go out for a role that has no name yet, even if the name
        // sent is empty too.
        if (roleName == "" || roleName != data.RoleName)
        {
            roleName = data.RoleName;
            tell.OnMainPlayerNameChange();
        }
        if (Level != data.Level)
        {
            // Has to be read before Level changes. In play, going from 7 to 8 leaves 7 here; at
            // the login both become 8, so that no rise shows.
            OldLevel = isDirty ? Level : data.Level;
            Level = data.Level;
            DZavLib.DealMessage(PlatformReport.Level, $"{Level}");
            tell.OnMainPlayerLevelChange();
        }
        if (FightVal != data.FightVal)
        {
            var before = FightVal;
            FightVal = data.FightVal;
            // The new power is stored in either case, but only a change in play is shown.
            if (isDirty)
                tell.OnShowFigthChange(before, FightVal);
        }
        if (Sign != data.Sign)
        {
            Sign = data.Sign;
            tell.OnMainPlayerSignDataChange();
        }
        if (BodyType != (RoleBodyType)data.Sex)
        {
            BodyType = (RoleBodyType)data.Sex;
            tell.OnMainPlayerSexDataChange();
        }
        UpdateMoney(CurrencyType.CURRENCY_DIAMOND, data.Diamond, tell.OnMainPlayerDiamondChange);
        UpdateMoney(CurrencyType.CURRENCY_GOLD, data.Gold, tell.OnMainPlayerGoldChange);
        // This event takes whole numbers with a sign, hence the conversion.
        UpdateMoney(CurrencyType.CURRENCY_STMA, data.Stma, (before, now) => tell.OnMainPlayerPowerChange((int)before, (int)now));
        UpdateMoney(CurrencyType.CURRENCY_EXP, data.Exp, tell.OnMainPlayerExpChange);
        if (LastAddStmaTime != data.LastAddStmaTime)
        {
            LastAddStmaTime = data.LastAddStmaTime;
            tell.OnMainPlayerLastAddStmaTimeChange();
        }
        if (DailyBuyStmaCount != data.DailyBuyStmaCount)
        {
            DailyBuyStmaCount = data.DailyBuyStmaCount;
            tell.OnMainPlayerBuyStmaCntChange();
        }
        UpdatePlayerHeadInfo(data);
    }

    public void UpdatePlayerHeadInfo(CSRoleBaseData data)
    {
        // The chat frame is compared separately, so that a new frame with the same face still gets
        // through.
        if (HeadInfo.HasSameFace(data) && HeadInfo.ChatFrameID == data.ChatFrame)
            return;
        HeadInfo.Take(data, isCustom: false);
        GameEvent.Get<IHeadSettingUI>().HeadInfoChange();
    }

    public void UpdatePlayerCurrencyData(uint currencyType, uint value)
    {
        // Type 0 and types from CURRENCY_MAX on are dropped, which keeps the dictionary to real
        // currencies.
        if (currencyType is >= 1 and <= LastCurrency)
            m_allCurrencyData[currencyType] = value;
    }

    public void UpdateRoleOtherCurrencyData(CSNotifyCurrencyData data)
    {
        foreach (var entry in data.CurrencyList.Take((int)data.CurrencyCnt))
        {
            UpdatePlayerCurrencyData(entry.CurrencyType, entry.CurrencyValue);
            // Unlike UpdateMoney, this doesn't compare with the old amount, so the event also
            // comes when nothing changed.
            GameEvent.Get<IActorLogicEvent>().OnPlayerOtherCurrencyChange((CurrencyType)entry.CurrencyType, entry.CurrencyValue);
        }
    }

    public void UpdateBagItemData(CSBagData data) => EquipData.UpdateBagItemData(data);

    public void UpdateBagWeaponData(CSNotifyWeaponBagData data) => BagWeaponDataMgr.UpdateBagData(data);

    public void UpdateBagWeaponFightPlanData(CSNotifyFightPlanData data) => BagWeaponDataMgr.UpdatePlanData(data);

    public void UpdateEmojiData(CSNotifyEmojiData data)
    {
        EmojiDataMgr.UpdateEmojiData(data);
        GameEvent.Get<IActorLogicEvent>().OnMainPlayerEmojiDataChange();
    }

    public void UpdateUsingEmojiData(CSNotifyUsingEmojiData data)
    {
        EmojiDataMgr.UpdateUsingData(data);
        GameEvent.Get<IActorLogicEvent>().OnMainPlayerEmojiDataChange();
    }

    public void SetAttrData(CSActorAttrData data) => AttrData.Set(data);

    public void UpdateAttrData(CSActorAttrKvData data)
    {
        foreach (var (type, value) in ReadAttrs(data))
            AttrData.SetAttr(type, value);
    }

    public void UpdateShowAttrData(CSActorAttrKvData data)
    {
        foreach (var (type, value) in ReadAttrs(data))
        {
            // The new value is absolute, so the entry shown before has to go first: after 100 and
            // then 120, the window should have 120 and not both.
            AttrImpactMgr.listEffect.RemoveAll(shown => shown.m_dataType == type);
            AttrImpactMgr.AddAttrImpact(type, ActorAttrAddType.ABSOLUTE_VAL, value);
        }
    }

    /// <summary>
    /// Joins the whole-number and the fractional attributes into one sequence, each cut to its
    /// valid count. The fractional ones come last, so they win if a type is in both. It is
    /// evaluated lazily, while the caller loops over it.
    /// </summary>
    private static IEnumerable<(ActorAttrDataType type, float value)> ReadAttrs(CSActorAttrKvData data) =>
        data
            .AttrItem.Take(data.AttrItemNum)
            .Select(item => ((ActorAttrDataType)item.AttrID, (float)item.Value))
            .Concat(data.AttrFloatItem.Take(data.AttrFloatItemNum).Select(item => ((ActorAttrDataType)item.AttrID, item.Value)));

    private void UpdateMoney(CurrencyType type, uint now, Action<uint, uint> tell)
    {
        var before = GetMoney(type);
        // A first amount of 0 ends here too, since a missing entry already reads as 0.
        if (before == now)
            return;
        m_allCurrencyData[(uint)type] = now;
        tell(before, now);
        // Going from 100 to 150 gold raises the gold event and then this general one, both with
        // 100 and 150. Experience has only its own event.
        if (type != CurrencyType.CURRENCY_EXP)
            GameEvent.Get<IActorLogicEvent>().OnMainPlayerCurrencyChange(type, before, now);
    }
}
