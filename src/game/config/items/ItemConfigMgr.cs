namespace Holm.Game;

/// <summary>Everything a player can own: goods and currencies here, equipment, gems and weapon elements in the other files.</summary>
public sealed partial class ItemConfigMgr : Singleton<ItemConfigMgr>
{
    private readonly ResDictionary<int, GoodsConfig> m_dictGoodsConfig = new(row => (int)row.ItemID);
    private readonly ResDictionary<uint, GetGoodsWayConfig> m_dictGetGoodsWayConfig = new(row => row.WayId);
    private readonly ResDictionary<uint, CurrencyTypeConfig> m_dicCurrencyTypeCfg = new(row => row.CurrencyType);
    private readonly ResDictionary<uint, ItemComposeConfig> m_dictItemComposeCfg = new(row => row.SrcItemID);

    public List<CurrencyTypeConfig> DicCurrencyTypeCfgs => m_dicCurrencyTypeCfg.RawList;

    public GoodsConfig? GetGoodsConfig(int itemID) => m_dictGoodsConfig.Find(itemID);

    public List<GoodsConfig> GetGoodsAllConfigs() => [.. m_dictGoodsConfig.RawList];

    public GetGoodsWayConfig? GetGetGoodsWayConfig(uint wayId) => m_dictGetGoodsWayConfig.Find(wayId);

    public IEnumerable<GetGoodsWayConfig> AllWays => m_dictGetGoodsWayConfig.Data.Values;

    public string GetWayName(uint wayId) => GetGetGoodsWayConfig(wayId)?.WayName ?? "";

    /// <summary>What the item merges into.</summary>
    public ItemComposeConfig? GetItemComposCfg(uint itemId) => m_dictItemComposeCfg.Find(itemId);

    public CurrencyTypeConfig? GetCurrencyTypeCfg(CurrencyType type) => m_dicCurrencyTypeCfg.Get((uint)type);

    public CurrencyTypeConfig? GetCurrencyTypeCfgByItemId(uint itemId) => DicCurrencyTypeCfgs.Find(row => row.ItemId == itemId);

    public CurrencyTypeConfig? GetCurrencyTypeCfgByBootyItemType(BootyItemType bootyItemType) =>
        DicCurrencyTypeCfgs.Find(row => row.BootyType == (uint)bootyItemType);

    /// <summary>The item that stands for a currency in a reward; 0 when the reward is none.</summary>
    public uint GetItemIdByBootyItemType(BootyItemType type) => GetCurrencyTypeCfgByBootyItemType(type)?.ItemId ?? 0;
}
