namespace Holm.Game;

/// <summary>What was tapped. <paramref name="Item"/> is null for a reward; <paramref name="YOffset"/> is the height on the screen, 0 for the middle.</summary>
public readonly record struct TipsRequest(BootyBaseShowData Shown, ItemInfo? Item, bool IsFromBag, int YOffset);

/// <summary>Makes what rewards show, and opens the window that explains one. Features register the windows of their own kinds of items.</summary>
public static partial class BootyHelper
{
    private static readonly Dictionary<Enum, Action<TipsRequest>> s_tips = [];

    /// <summary>Shows what the player got, as it comes and without experience.</summary>
    public static void ShowRewards(CSBootyAwardList awards) => GameEvent.Get<ICommUI>().ShowGetRewardUI(awards, false, false);

    public static BootyBaseShowData GetBaseShowData(CSBootyAwardItem award) => Make(data => data.GenData(award));

    public static BootyBaseShowData GetBaseShowData(BootyConfig cfg) => Make(data => data.GenData(cfg));

    public static BootyBaseShowData GetBaseShowData(CSBootyConfigEntry cfg) => Make(data => data.GenData(cfg));

    public static BootyBaseShowData GetBaseShowData(uint itemId, int num, BootyItemType type = BootyItemType.BOOTY_ITEM_TYPE_GOODS) =>
        Make(data => data.GenData(itemId, num, type));

    public static BootyBaseShowData GetCurrencyBaseShowData(CurrencyType type, int num = 0)
    {
        if (ItemConfigMgr.Instance.GetCurrencyTypeCfg(type) is not { } row)
            return new BootyBaseShowData();
        return new BootyBaseShowData
        {
            type = (BootyItemType)row.BootyType,
            ItemId = row.ItemId,
            Num = num,
            Icon = row.Icon,
            ItemName = row.CurrencyText,
            Des = row.DescText,
            Quality = (ColorQuality?)ItemConfigDataMgr.Instance.GetItemConfig(row.ItemId)?.Quality ?? ColorQuality.COLOR_BAI,
        };
    }

    /// <summary>The item that stands for a kind of reward that has none of its own; 0 for the others.</summary>
    public static uint GetItemIdByBootyItemType(BootyItemType type) => ItemConfigMgr.Instance.GetItemIdByBootyItemType(type);

    public static List<BootyBaseShowData> GetBaseShowDataList(CSBootyAwardList awards) =>
        awards.AwardItem.Take(awards.AwardItemCnt).Select(GetBaseShowData).ToList();

    /// <summary>Equal rewards as one, in the order in which they first come.</summary>
    public static List<BootyBaseShowData> Merge(IEnumerable<BootyBaseShowData> rewards) =>
        [
            .. rewards
                .GroupBy(static reward => (reward.type, reward.ItemId, reward.Quality))
                .Select(static same => same.First() with { Num = same.Sum(static reward => reward.Num) }),
        ];

    /// <summary>Says which window explains the goods that unlock such costumes. It goes before that of their function.</summary>
    public static void RegisterTips(FashionType type, Action<TipsRequest> open) => s_tips[type] = open;

    /// <summary>Says which window explains goods of a function. It goes before that of their kind.</summary>
    public static void RegisterTips(GoodsFuncType func, Action<TipsRequest> open) => s_tips[func] = open;

    /// <summary>Says which window explains a kind of items. That of goods also takes whatever has no other.</summary>
    public static void RegisterTips(ItemType type, Action<TipsRequest> open) => s_tips[type] = open;

    /// <summary>Explains a reward.</summary>
    public static void CommonClickFunc(BootyBaseShowData? info, int yOffset = 0)
    {
        if (info != null)
            ShowTips(new TipsRequest(info, null, false, yOffset), ItemConfigDataMgr.Instance.GetItemConfig(info.ItemId)?.ItemType);
    }

    /// <summary>Explains an item; from the bag, with what can be done with it.</summary>
    public static void CommonClickFunc(ItemInfo goodsInfo, BootyItemType bootyType, int yOffset = 0, bool isFromBag = false)
    {
        var shown = GetBaseShowData(goodsInfo.ItemID, (int)goodsInfo.ItemNum, bootyType);
        ShowTips(new TipsRequest(shown, goodsInfo, isFromBag, yOffset), goodsInfo.ItemType);
    }

    public static void SimpleClickFunc(uint itemId, BootyItemType bType = BootyItemType.BOOTY_ITEM_TYPE_GOODS, int yOffset = 0) =>
        CommonClickFunc(GetBaseShowData(itemId, 0, bType), yOffset);

    private static BootyBaseShowData Make(Action<BootyBaseShowData> fill)
    {
        var data = new BootyBaseShowData();
        fill(data);
        return data;
    }

    private static void ShowTips(TipsRequest request, ItemType? kind)
    {
        var goods = ItemConfigMgr.Instance.GetGoodsConfig((int)request.Shown.ItemId);
        var func = (GoodsFuncType?)goods?.Func.FuncValue;
        var costume =
            func == GoodsFuncType.GOODS_FUNCTYPE_FASHION ? FashionConfigMgr.Instance.GetFashionConfig(goods!.ActiveFashionID) : null;
        foreach (var key in (Enum?[])[(FashionType?)costume?.FashionType, func, kind, ItemType.ITEM_GOODS])
        {
            if (key == null || !s_tips.TryGetValue(key, out var open))
                continue;
            open(request);
            return;
        }
    }
}
