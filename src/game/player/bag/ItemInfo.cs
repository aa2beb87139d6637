using System.Diagnostics.CodeAnalysis;

namespace Holm.Game;

/// <summary>
/// One item: a stack of goods, a piece of equipment, a stack of gems or of weapon elements. The bag and the worn slots are made of
/// these; windows make their own to show a reward.
/// </summary>
public sealed partial class ItemInfo : IGemStack
{
    private int m_reforgeReturnQiHun;

    public ItemInfo() { }

    public ItemInfo(ItemInfo info)
    {
        ClearData();
        ConfigData = ItemConfigDataMgr.Instance.GetItemConfig(info.ItemID);
        ItemGID = info.ItemGID;
        StackCnt = info.StackCnt;
        ItemType = info.ConfigData?.ItemType ?? ItemType.ITEM_ALL;
        CreateTime = info.CreateTime;

        if (IsElement(this))
            (ElementIsLock, ElementIsNew) = (info.ElementIsLock, info.ElementIsNew);
        else if (IsGem(this))
            CopyGemState(info);
        else if (IsEquip(this))
            CopyEquipState(info);
    }

    /// <summary>The server's id of the bag entry; 0 for a record that is none.</summary>
    public uint ItemGID { get; private set; }

    /// <summary>Null for an unknown item and for an empty slot.</summary>
    public ItemConfigData? ConfigData { get; private set; }

    /// <summary><see cref="ItemType.ITEM_ALL"/> marks an empty slot.</summary>
    public ItemType ItemType { get; private set; }
    public uint CreateTime { get; private set; }
    public uint ItemID => ConfigData?.ItemID ?? 0;
    public string ItemName => ConfigData?.ItemName ?? "";

    /// <summary>As the server counts, an inlaid gem included.</summary>
    public uint StackCnt { get; private set; }

    /// <summary>As the player counts: without the gem that is inlaid on the page in use.</summary>
    public uint ItemNum => IsGem(this) && CurPageGemEquipOrder != 0 ? AllButOne : StackCnt;

    /// <summary>Whether there are enough of these goods to merge them once.</summary>
    public bool MergeEnough =>
        ConfigData is { CanCompose: true } && Tables.GetItemComposCfg(ItemID) is { } recipe && ItemNum >= recipe.SrcItemCount;

    /// <summary>Whether something or somebody in it only waits to be let out.</summary>
    public bool IsFullBox =>
        ConfigData?.GoodsConfig is { } goods
        && goods.UseLevel <= PlayerData.Current?.Level
        && (GoodsFuncType)goods.Func.FuncValue switch
        {
            GoodsFuncType.GOODS_FUNCTYPE_NORMAL_BOX => true,
            GoodsFuncType.GOODS_FUNCTYPE_PET => FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_PET, false),
            _ => false,
        };

    public uint Level { get; private set; }

    /// <summary>A <see cref="ColorQuality"/>; for a reward the quality to show.</summary>
    public int EquipQuality { get; private set; }

    /// <summary>The step within the quality.</summary>
    public int EquipPrefix { get; private set; }

    /// <summary>As the piece was found; 0 when unknown.</summary>
    public uint InitQuality { get; private set; }
    public uint InitPrefix { get; private set; }
    public int StoneCnt { get; private set; }
    public CSEquipHoleStone[]? EquipHoleStone { get; private set; }
    public bool EquipLockState { get; private set; }
    public uint EquipStarLv { get; private set; }
    public uint EquipWishVal { get; private set; }
    public bool IsNewGoods { get; private set; }
    public CSExtraAttrData? ExtraAttrData { get; private set; }

    public List<CSExtraAttrEntry> ExtraAttrs => [.. ExtraAttrData?.ExtraAttrList.Take(ExtraAttrData.ExtraAttrCount) ?? []];

    /// <summary>What the prefix makes of the values of the extra attributes.</summary>
    public float ExtraAttrRatio => 1 + (GetEquipPrefixParamConfig?.AttachAttrParam ?? 0);

    /// <summary>The name with its prefix.</summary>
    public string FullName =>
        GetEquipPrefixParamConfig is { } prefix ? G.R(Texts.Items.PrefixAndName, prefix.PrefixNameTextId, ItemName) : ItemName;

    /// <summary>What the last re-roll offered.</summary>
    public CSExtraAttrData? ExtraXiLianAttrData { get; private set; }

    /// <summary>The stars that lie before the piece's awakening, and those up to its end.</summary>
    public uint EquipWakeUpMinStarLv { get; set; }
    public uint EquipWakeUpMaxStarLv { get; set; }

    /// <summary>The grade.</summary>
    public int EquipPinJie => ConfigData?.EquipCfg?.PinJie ?? 1;
    public EquipPosDefine EquipPos => (EquipPosDefine)(ConfigData?.EquipCfg?.Type ?? 0);
    public int EquipWakeUpLv => GetEquipUpStarLvConfig?.WakeUpLv ?? 0;

    /// <summary>The ore that taking the piece apart gives back for its raised quality.</summary>
    public int ReforgeReturnQiHun => (int)MathF.Floor(Params.Float(FuncIdDef.EquipReforgeQiHunBackRate) * m_reforgeReturnQiHun);

    public bool IsMaxEquipLv => GetEquipMaxUpLevelConfig is not { } cap || Level >= cap.MaxLevel || GetNextEquipLevelCfg == null;

    public EquipMaxUpLevelConfig? GetEquipMaxUpLevelConfig => Tables.GetEquipMaxUpLevelConfig((uint)EquipPinJie, (uint)EquipQuality);
    public EquipPrefixParamConfig? GetEquipPrefixParamConfig => Tables.GetEquipPrefixParamCfg((uint)EquipQuality, (uint)EquipPrefix);
    public EquipUpLevelConfig? GetEquipUpLevelConfig => Tables.GetEquipUpLevelCfg((uint)EquipPos, Level);
    public EquipUpLevelConfig? GetNextEquipLevelCfg => Tables.GetEquipUpLevelCfg((uint)EquipPos, Level + 1);
    public EquipUpStarLvConfig? GetEquipUpStarLvConfig => Tables.GetEquipUpStarLvConfig(EquipPos, EquipStarLv);
    public EquipReforgeConfig? GetEquipReforgeConfig => Tables.GetEquipReforgeCfg((uint)EquipPinJie, (uint)EquipQuality, (uint)EquipPrefix);

    public EquipReforgeConfig? GetInitEquipReforgeConfig =>
        InitQuality != 0 && InitPrefix != 0 ? Tables.GetEquipReforgeCfg((uint)EquipPinJie, InitQuality, InitPrefix) : GetEquipReforgeConfig;

    /// <summary>The step that raising the quality leads to: the next prefix, else the next quality; null at the top.</summary>
    public EquipReforgeConfig? GetNextEquipReforgeConfig =>
        Tables.GetEquipReforgeCfg((uint)EquipPinJie, (uint)EquipQuality, (uint)EquipPrefix + 1)
        ?? Tables.GetEquipReforgeCfg((uint)EquipPinJie, (uint)EquipQuality + 1, 1);

    /// <summary>The hole of the gem on the page in use; 0 when it isn't inlaid there.</summary>
    public int CurPageGemEquipOrder { get; set; }

    /// <summary>Inlaid on any page.</summary>
    public bool IsEquipGem { get; set; }
    public bool GemIsLock { get; set; }
    public bool EquipOtherPage => IsEquipGem && CurPageGemEquipOrder == 0;
    public uint CanOperateGemNum => GemIsLock || IsEquipGem || CurPageGemEquipOrder != 0 ? AllButOne : StackCnt;

    /// <summary>The slot that the gem fits.</summary>
    public int GemBindType => ConfigData?.GemBaseConfig?.BindPart ?? 0;
    public GemBaseConfig? GetGemBaseConfig => ConfigData?.GemBaseConfig;

    public bool ElementIsLock { get; set; }
    public bool ElementIsNew { get; set; }

    private static ItemConfigMgr Tables => ItemConfigMgr.Instance;
    private uint AllButOne => Math.Max(StackCnt, 1) - 1;

    public static bool IsNull([NotNullWhen(false)] ItemInfo? info) => info == null;

    public static bool IsEquip([NotNullWhen(true)] ItemInfo? info) => info?.ItemType == ItemType.ITEM_EQUIP;

    public static bool IsGem([NotNullWhen(true)] ItemInfo? info) => info?.ItemType == ItemType.ITEM_GEM;

    public static bool IsElement([NotNullWhen(true)] ItemInfo? info) => info?.ItemType == ItemType.ITEM_WEAPON_ELEMENT;

    public static bool IsWearing([NotNullWhen(true)] ItemInfo? info) =>
        IsEquip(info)
        && EquipData.Own?.GetEquippedEquipDataByPos(info.EquipPos) is { } worn
        && IsEquip(worn)
        && worn.ItemGID == info.ItemGID;

    /// <summary>The best pieces first.</summary>
    public static void SortByEquipItem(List<ItemInfo> list) =>
        list.Sort(static (a, b) => (b.EquipPinJie, b.EquipQuality, a.ItemID).CompareTo((a.EquipPinJie, a.EquipQuality, b.ItemID)));

    /// <summary>The record of a reward, in the quality that is shown.</summary>
    public static ItemInfo Of(BootyBaseShowData reward, int[]? runParam = null)
    {
        var info = new ItemInfo();
        // A reward with fixed attributes names its piece already, not its row.
        var type = reward.EqBtyCfg != null ? BootyItemType.BOOTY_ITEM_TYPE_EQUIP : reward.type;
        info.UpdateData(type, reward.ItemId, (uint)Math.Max(0, reward.Num), runParam ?? reward.AwardItemRunParam);
        info.SetBootyQuality((int)reward.Quality);
        // A piece that is only promised has no prefix yet; without one its tips would show no attributes.
        if (IsEquip(info) && info.EquipPrefix == 0)
            info.EquipPrefix = reward.EqBtyCfg?.EquipPrefix ?? 1;
        return info;
    }

    /// <summary>The record of an entry in a message.</summary>
    public static ItemInfo Of(CSItemData itemData)
    {
        var info = new ItemInfo();
        info.UpdateData(itemData);
        return info;
    }

    /// <summary>Whether its cell in the bag says that it is new.</summary>
    public bool HasRed() => ConfigData != null && NewItemSaveDataMgr.Instance.IsNewTemp(ItemGID) && (!IsEquip(this) || IsNewGoods);

    /// <summary>Makes it an empty slot. Count, level and attributes stay.</summary>
    public void ClearData()
    {
        ItemGID = 0;
        ConfigData = null;
        ItemType = ItemType.ITEM_ALL;
        CreateTime = 0;
        StoneCnt = 0;
        CurPageGemEquipOrder = 0;
        GemIsLock = false;
        EquipQuality = 0;
        EquipPrefix = 0;
        m_reforgeReturnQiHun = 0;
        EquipLockState = false;
        EquipStarLv = 0;
        EquipWishVal = 0;
        IsNewGoods = false;
    }

    public void UpdateData(CSItemData itemData)
    {
        ClearData();
        ConfigData = ItemConfigDataMgr.Instance.GetItemConfig(itemData.ItemID);
        ItemGID = itemData.ItemGID;
        StackCnt = itemData.StackCnt;
        ItemType = (ItemType)itemData.ItemType;
        CreateTime = itemData.CreateTime;

        if (IsElement(this) && itemData.Detail.WeaponElementDetail is { } element)
            (ElementIsLock, ElementIsNew) = (element.IsLock == 1, element.IsNew == 1);
        else if (IsGem(this) && EquipData.Own?.GetEquipGemDataByItemId(itemData.ItemID) is { } owned)
            CopyGemState(owned);
        else if (IsEquip(this) && itemData.Detail.EquipDetail is { } equip)
            UpdateEquipDetail(equip);
    }

    public void UpdateData(uint itemId, uint level, uint count)
    {
        ConfigData = ItemConfigDataMgr.Instance.GetItemConfig(itemId);
        StackCnt = count;
        Level = level;
        ItemType = ConfigData?.ItemType ?? ItemType.ITEM_GOODS;
        if (ConfigData == null)
            DCrashReport.ReportException("invalid item exception", $"id {itemId} 配置不存在", Environment.StackTrace);
    }

    /// <summary>Makes it the record of a reward, which is equipment or else goods.</summary>
    /// <param name="runParam">Quality and prefix, as the server rolled them.</param>
    public void UpdateData(BootyItemType bootyType, uint itemId, uint count, int[]? runParam)
    {
        if (runParam is [var quality, var prefix, ..])
            (EquipQuality, EquipPrefix) = (quality, prefix);
        ItemType = bootyType == BootyItemType.BOOTY_ITEM_TYPE_EQUIP ? ItemType.ITEM_EQUIP : ItemType.ITEM_GOODS;
        if (bootyType == BootyItemType.BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP && Tables.GetEquipBootyCfg(itemId) is { } row)
        {
            itemId = row.EquipID;
            ItemType = ItemType.ITEM_EQUIP;
            EquipQuality = row.EquipQuality;
        }
        ConfigData = ItemConfigDataMgr.Instance.GetItemConfig(itemId != 0 ? itemId : BootyHelper.GetItemIdByBootyItemType(bootyType));
        StackCnt = count;
    }

    public void SetBootyQuality(int quality) => EquipQuality = quality;

    /// <summary>Tells it of its hole. The hole of a gem in the bag is set by the bag itself, which knows the page in use.</summary>
    public void UpdateGemData(CSEquipInlayGemEntry? entry)
    {
        if (entry == null)
            (CurPageGemEquipOrder, IsEquipGem) = (0, false);
        else if (!IsGem(this))
            CurPageGemEquipOrder = entry.OrderID;
    }

    public void UpdateUpStarAttr()
    {
        var stars = Tables.GetDictEquipStarLvConfig().RawList.FindAll(row => row.EquipType == (uint)EquipPos);
        var awakening = EquipWakeUpLv;
        EquipWakeUpMinStarLv = (uint)stars.Count(row => row.WakeUpLv < awakening);
        EquipWakeUpMaxStarLv = (uint)stars.Count(row => row.WakeUpLv <= awakening);
    }

    private void UpdateEquipDetail(CSEquipDetail detail)
    {
        Level = detail.Level;
        (InitQuality, InitPrefix) = (detail.InitQuality, detail.InitPrefix);
        (EquipQuality, EquipPrefix) = (detail.Quality, detail.Prefix);
        m_reforgeReturnQiHun = detail.ReforgeUseQiHun;
        EquipLockState = detail.IsLock != 0;
        ExtraAttrData = ProtoUtil.Clone(detail.ExtraAttrData);
        ExtraXiLianAttrData = detail.HaveXiLianTmpData != 0 ? ProtoUtil.Clone(detail.XiLianTmpExtraAttrData) : null;
        IsNewGoods = detail.IsNew != 0;
        EquipStarLv = detail.StarLv;
        EquipWishVal = detail.WishVal;
        UpdateUpStarAttr();
    }

    private void CopyGemState(ItemInfo gem)
    {
        CurPageGemEquipOrder = gem.CurPageGemEquipOrder;
        IsEquipGem = gem.IsEquipGem;
        GemIsLock = gem.GemIsLock;
    }

    private void CopyEquipState(ItemInfo piece)
    {
        Level = piece.Level;
        (InitQuality, InitPrefix) = (piece.InitQuality, piece.InitPrefix);
        (EquipQuality, EquipPrefix) = (piece.EquipQuality, piece.EquipPrefix);
        (StoneCnt, EquipHoleStone) = (piece.StoneCnt, piece.EquipHoleStone);
        m_reforgeReturnQiHun = piece.m_reforgeReturnQiHun;
        EquipLockState = piece.EquipLockState;
        ExtraAttrData = piece.ExtraAttrData is { } extra ? ProtoUtil.Clone(extra) : null;
        ExtraXiLianAttrData = piece.ExtraXiLianAttrData is { } offered ? ProtoUtil.Clone(offered) : null;
        IsNewGoods = piece.IsNewGoods;
        EquipStarLv = piece.EquipStarLv;
        EquipWishVal = piece.EquipWishVal;
        UpdateUpStarAttr();
    }
}
