namespace Holm.Game;

/// <summary>Makes what rewards show, and opens the window that explains one. Features register the windows of their own kinds of items.</summary>
public static class BootyHelper
{
    private static readonly Dictionary<GoodsFuncType, Action<BootyBaseShowData, float>> s_tipsByFunc = [];
    private static readonly Dictionary<ItemType, Action<BootyBaseShowData, float>> s_tipsByType = [];

    public static BootyBaseShowData GetBaseShowData(CSBootyAwardItem award)
    {
        var type = (BootyItemType)award.AwardItemType;
        var quality =
            type == BootyItemType.BOOTY_ITEM_TYPE_EQUIP && award.AwardItemParam[0] != 0
                ? award.AwardItemParam[0]
                : award.AwardItemRunParam[0];
        return BootyBaseShowData.Of(type, award.AwardItemID, award.AwardItemCnt, quality, award.AwardItemRunParam);
    }

    public static BootyBaseShowData GetBaseShowData(BootyConfig cfg) =>
        OfRow(cfg.ItemType, cfg.ItemID, cfg.ItemCnt, cfg.ItemParam[0], cfg.BootyQuality);

    public static BootyBaseShowData GetBaseShowData(CSBootyConfigEntry cfg) =>
        OfRow(cfg.ItemType, cfg.ItemID, cfg.ItemCnt, cfg.ItemParam[0], cfg.BootyQuality);

    public static BootyBaseShowData GetBaseShowData(uint itemId, int num, BootyItemType type = BootyItemType.BOOTY_ITEM_TYPE_GOODS) =>
        type == BootyItemType.BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP
            ? BootyBaseShowData.Of(type, (int)itemId, num)
            : BootyBaseShowData.OfItem(itemId, num, type);

    public static BootyBaseShowData GetCurrencyBaseShowData(CurrencyType type, int num = 0)
    {
        var row = ItemConfigMgr.Instance.GetCurrencyTypeCfg(type);
        return BootyBaseShowData.OfItem(row?.ItemId ?? 0, num, (BootyItemType)(row?.BootyType ?? 0));
    }

    public static List<BootyBaseShowData> GetBaseShowDataList(CSBootyAwardList awards) =>
        awards.AwardItem.Take(awards.AwardItemCnt).Select(GetBaseShowData).ToList();

    /// <summary>Equal rewards as one, in the order in which they first come.</summary>
    public static List<BootyBaseShowData> Merge(IEnumerable<BootyBaseShowData> rewards) =>
        [
            .. rewards
                .GroupBy(static reward => (reward.type, reward.ItemId, reward.Quality))
                .Select(static same => same.First() with { Num = same.Sum(static reward => reward.Num) }),
        ];

    /// <summary>Says which window explains items of a function; it is told the item and the height on the screen, 0 for the middle.</summary>
    public static void RegisterTips(GoodsFuncType func, Action<BootyBaseShowData, float> open) => s_tipsByFunc[func] = open;

    public static void RegisterTips(ItemType type, Action<BootyBaseShowData, float> open) => s_tipsByType[type] = open;

    /// <summary>Explains a reward: what its function says, else what its kind says, else in a few words and with the ways to get it.</summary>
    public static void CommonClickFunc(BootyBaseShowData? info, float yOffset = 0)
    {
        if (info == null)
            return;
        var view = ItemConfigDataMgr.Instance.GetItemConfig(info.ItemId);
        var func = (GoodsFuncType)(view?.GoodsConfig?.Func.FuncValue ?? 0);
        if (s_tipsByFunc.TryGetValue(func, out var open) || view != null && s_tipsByType.TryGetValue(view.ItemType, out open))
            open(info, yOffset);
        else
            UISys.Mgr.ShowWindowAsync<GetItemTipsUI>(window => window.Initdata(info));
    }

    public static void SimpleClickFunc(uint itemId, BootyItemType type = BootyItemType.BOOTY_ITEM_TYPE_GOODS, float yOffset = 0) =>
        CommonClickFunc(GetBaseShowData(itemId, 0, type), yOffset);

    private static BootyBaseShowData OfRow(int type, int id, int count, int equipQuality, uint quality)
    {
        var isEquip = (BootyItemType)type is BootyItemType.BOOTY_ITEM_TYPE_EQUIP or BootyItemType.BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP;
        return BootyBaseShowData.Of(
            (BootyItemType)type,
            id,
            count,
            !isEquip ? 0
                : equipQuality != 0 ? equipQuality
                : (int)quality
        );
    }
}
