/*
 * Currency packs are indexed by currency and by id, and draw boxes by kind and by kind with box
 * id, so that most queries are one lookup. Queries that depend on a player's level take the group
 * first and then filter it by the level range of each row, both ends included. Shop types, box
 * rates and target gifts are separate tables.
 */
namespace Holm.Game;

/// <summary>The shops, currency packs, draw boxes and target gifts.</summary>
public sealed class ShopConfigMgr : Singleton<ShopConfigMgr>
{
    private readonly ResDictionaryList<int, ShopGoldConfig> m_dicShopGoldCfg = new(row => row.ShopCurrencyType);
    private readonly ResDictionary<int, ShopGoldConfig> m_shopGoldDic = new(row => row.GoldID);
    private readonly ResDictionary<int, ShopTypeConfig> m_dicShopTypeCfg = new(row => row.ShopType);
    private readonly ResDictionaryList<uint, BuyBoxConfig> m_dicBuyBoxCfg = new(row => row.BoxType);
    /// <summary>
    /// The kind comes first in the packed key, then the box id; GetBuyBoxConfigByTypeAndBoxId has
    /// to keep that order.
    /// </summary>
    private readonly ResDictionary<ulong, BuyBoxConfig> m_dicBuyTypeBoxCfg = new(row => ResBinUtil.Make64Key(row.BoxType, (uint)row.BoxID));
    private readonly ResDictionaryList<uint, BagWeaponRateConfig> m_dicBoxRateCfg = new(row => (uint)row.BoxID);
    private readonly ResDictionary<int, TargetGiftShowLogicConfig> m_dictTargetGiftShowLogicConfig = new(row => row.GiftType);

    /// <summary>For each kind of box the one that a player of this level draws from.</summary>
    public List<BuyBoxConfig> GetAllBoxConfigsByLv(uint lv) =>
        [.. m_dicBuyBoxCfg.Data.Keys.Select(kind => GetBuyBoxConfigByLv((byte)kind, lv)).OfType<BuyBoxConfig>()];

    /// <summary>
    /// The first row whose range holds the level wins: with 1-10 and 11-20, level 10 takes the
    /// first and 11 the second. An unknown kind or a level outside the ranges gives null, and
    /// GetAllBoxConfigsByLv then leaves that kind out.
    /// </summary>
    public BuyBoxConfig? GetBuyBoxConfigByLv(byte boxType, uint lv) =>
        GetBuyBoxConfigList(boxType)?.Find(row => row.levelMin <= lv && lv <= row.levelMax);

    public List<BuyBoxConfig>? GetBuyBoxConfigList(uint boxType) => m_dicBuyBoxCfg.Find(boxType);

    /// <summary>
    /// Scans all boxes and compares only the BoxID. If two kinds use the same id, the first in the
    /// table is returned; GetBuyBoxConfigByTypeAndBoxId tells them apart.
    /// </summary>
    public BuyBoxConfig? GetBuyBoxConfig(int boxId) => m_dicBuyBoxCfg.RawList.Find(row => row.BoxID == boxId);

    public BuyBoxConfig? GetBuyBoxConfigByTypeAndBoxId(uint boxType, uint boxId) =>
        m_dicBuyTypeBoxCfg.Get(ResBinUtil.Make64Key(boxType, boxId));

    public List<BagWeaponRateConfig>? GetBoxRateList(uint boxId) => m_dicBoxRateCfg.Find(boxId);

    /// <summary>The packs that sell a currency: at level -1 all of them (null for none), otherwise those for that level.</summary>
    public List<ShopGoldConfig>? GetShopConfigs(CurrencyType type, int level)
    {
        var packs = m_dicShopGoldCfg.Find((int)type);
        // The fallback to an empty list belongs only to the filtered branch, which also builds a
        // new list. At -1 the group is passed on as it was found, so sorting or changing it may
        // affect other callers.
        return level == -1 ? packs : packs?.FindAll(row => row.LevelMin <= level && level <= row.LevelMax) ?? [];
    }

    public ShopGoldConfig? GetShopConfig(int id) => m_shopGoldDic.Get(id);

    public List<ShopGoldConfig> GetShopCfg() => m_shopGoldDic.RawList;

    /// <summary>
    /// A copy, so the caller may sort or trim it without touching the table; GetShopCfg passes on
    /// RawList itself.
    /// </summary>
    public List<ShopTypeConfig> GetShopAllType() => [.. m_dicShopTypeCfg.RawList];

    public ShopTypeConfig? GetShopTypeConfig(int id) => m_dicShopTypeCfg.Get(id);

    public TargetGiftShowLogicConfig? GetTargetGiftShowLogicConfig(int targetGiftType) =>
        m_dictTargetGiftShowLogicConfig.Get(targetGiftType);

    /// <summary>
    /// A gift type without a row gets group 0, the same as a row whose GroupID is 0.
    /// </summary>
    public int GetTargetGiftTypeGroupID(int targetGiftType) => GetTargetGiftShowLogicConfig(targetGiftType)?.GroupID ?? 0;
}
