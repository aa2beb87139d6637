/*
 * Gives goods, equipment, gems and weapon elements one common shape, so that callers need not know
 * which table an id comes from. GetItemConifgData looks in a static cache first and otherwise lets
 * Create try the tables of ItemConfigMgr in turn; the constructor for the row's type then copies
 * the shared fields and keeps the row itself. Views have no setters and are shared between
 * callers, so whatever depends on the current player has to be worked out on access, as IconName
 * does.
 */
namespace Holm.Game;

/// <summary>One view of an item, whichever table it stands in: ordinary goods, equipment, gem or weapon element.</summary>
public sealed class ItemConfigData
{
    private static readonly Dictionary<uint, ItemConfigData> m_itemConfigDataMap = [];

    private readonly string m_icon,
        m_iconFemale;

    public ItemConfigData(GoodsConfig cfg)
    {
        (ItemType, GoodsConfig) = (ItemType.ITEM_GOODS, cfg);
        ItemID = cfg.ItemID;
        Quality = cfg.Quality;
        ItemName = cfg.NameText;
        Desc = cfg.FuncDescText;
        (m_icon, m_iconFemale) = (cfg.IconName_Man, cfg.IconName_Women);
        CanCompose = cfg.CanCompose == 1;
        GetWayList = cfg.GetWayID;
        // A level of 0 in the table means no real limit and is raised to 1, the same value that
        // gems and elements get from the property's initialiser.
        WearMinLv = (int)Math.Max(1, cfg.UseLevel);
    }

    /// <summary>Quality belongs to the single piece, so the view has none.</summary>
    public ItemConfigData(EquipConfig cfg)
    {
        (ItemType, EquipCfg) = (ItemType.ITEM_EQUIP, cfg);
        ItemID = cfg.ItemID;
        ItemName = cfg.NameText;
        Desc = cfg.DescriptionText;
        (m_icon, m_iconFemale) = (cfg.Icon, cfg.IconFemale);
        WearMinLv = Math.Max(1, cfg.WearMinLv);
    }

    public ItemConfigData(GemBaseConfig cfg)
    {
        (ItemType, GemBaseConfig) = (ItemType.ITEM_GEM, cfg);
        ItemID = (uint)cfg.ItemID;
        Quality = (byte)cfg.Quality;
        ItemName = cfg.Name;
        // Gems show their name as description here; the text with its parameters filled in comes
        // from ItemConfigMgr.GetGemBaseConfigDesc.
        Desc = cfg.Name;
        (m_icon, m_iconFemale) = (cfg.Icon, "");
    }

    public ItemConfigData(WeaponElementBaseConfig cfg)
    {
        (ItemType, ElementBaseCfg) = (ItemType.ITEM_WEAPON_ELEMENT, cfg);
        ItemID = cfg.ItemID;
        Quality = (byte)cfg.Quality;
        ItemName = cfg.Name;
        // The parameters are put into the text once, when the view is built, and the cached view
        // keeps the result.
        Desc = TextFormat.Describe(cfg.Desc, cfg.DescParamCnt, cfg.DescParam1, cfg.DescParam2, cfg.DescParam3);
        (m_icon, m_iconFemale) = (cfg.Icon, "");
        IsRare = cfg.IsRare;
    }

    /// <summary>The row behind the view; the other three are null.</summary>
    public GoodsConfig? GoodsConfig { get; }
    public EquipConfig? EquipCfg { get; }
    public GemBaseConfig? GemBaseConfig { get; }
    public WeaponElementBaseConfig? ElementBaseCfg { get; }

    public ItemType ItemType { get; }
    public uint ItemID { get; }
    public byte Quality { get; }
    public string ItemName { get; }
    public string Desc { get; }
    public bool CanCompose { get; }
    public uint[]? GetWayList { get; }
    public int WearMinLv { get; } = 1;
    public byte IsRare { get; }

    /// <summary>
    /// Worked out on each access because a cached view outlives a change of player. The female icon
    /// needs both a non-empty name and a current female player; with no player, or for gems and
    /// elements, the result is m_icon.
    /// </summary>
    public string IconName =>
        m_iconFemale.Length > 0 && PlayerData.Current?.BodyType == RoleBodyType.ROLE_BODY_FEMALE ? m_iconFemale : m_icon;

    /// <summary>The view of an item id; null when no table has it.</summary>
    public static ItemConfigData? GetItemConifgData(uint itemID)
    {
        if (m_itemConfigDataMap.TryGetValue(itemID, out var known))
            return known;
        var data = Create(itemID);
        // Only hits are stored, so an id that no table has is searched for again at each call.
        if (data != null)
            m_itemConfigDataMap.Add(itemID, data);
        return data;
    }

    private static ItemConfigData? Create(uint itemID)
    {
        // The order decides when an id stands in more than one table: goods win over equipment,
        // then gems, then weapon elements.
        var tables = ItemConfigMgr.Instance;
        if (tables.GetGoodsConfig((int)itemID) is { } goods)
            return new(goods);
        if (tables.GetEquipCfg(itemID) is { } equip)
            return new(equip);
        if (tables.GetGemBaseConfig((int)itemID) is { } gem)
            return new(gem);
        if (tables.GetWeaponElementBaseCfg(itemID) is { } element)
            return new(element);
        return null;
    }
}
