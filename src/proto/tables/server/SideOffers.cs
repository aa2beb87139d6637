using Holm.Core;

namespace ResDef;

/// <summary>What the growth fund pays at a level of the player.</summary>
[Record, ServerTable, TableKey(nameof(Level))]
public sealed partial class GrowthFundConfig
{
    public int Level;
    public int Diamonds;

    [References(typeof(MoneyGoodsConfig))]
    public int GoodsID; // Sells the fund; the first row's holds
}

/// <summary>A gift bag that the player fills in part.</summary>
[Record, ServerTable, TableKey(nameof(BagID))]
public sealed partial class CustomBagConfig
{
    public int BagID;

    [MaxBytes(256)]
    public string Name;

    [References(typeof(MoneyGoodsConfig))]
    public int GoodsID; // 0: free
    public int Limit; // For a run
}

/// <summary>A box of such a bag, of whose contents one is given.</summary>
[Record, ServerTable, TableKey(nameof(BagID), nameof(BoxID)), TableGroup(nameof(BagID))]
public sealed partial class CustomBagBoxConfig
{
    [References(typeof(CustomBagConfig))]
    public int BagID;
    public int BoxID; // From 1; the first has one content only

    [Fixed(4)]
    public ResGoods[] Contents;
}

/// <summary>The one offer of a weekday.</summary>
[Record, ServerTable, TableKey(nameof(Weekday))]
public sealed partial class DailyBuyConfig
{
    public int Weekday; // 1: Monday

    [References(typeof(MoneyGoodsConfig))]
    public int GoodsID;

    [Fixed(2)]
    public ResGoods[] Rewards;
}

/// <summary>The supplies of a day, taken one after the other.</summary>
[Record, ServerTable, TableKey(nameof(GiftID))]
public sealed partial class SupplyGiftConfig
{
    public int GiftID;

    [MaxBytes(128)]
    public string Name;
    public int Diamonds; // 0: free

    [Fixed(2)]
    public ResGoods[] Rewards;
}

/// <summary>The card that skips all videos for good. There is one.</summary>
[Record, ServerTable, TableKey(nameof(GoodsID))]
public sealed partial class AdFreeCardConfig
{
    [References(typeof(MoneyGoodsConfig))]
    public int GoodsID;

    [Fixed(2)]
    public ResGoods[] Rewards;
}
