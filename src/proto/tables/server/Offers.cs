using Holm.Core;

namespace ResDef;

/// <summary>So many of some goods; 1 to 14 stand for the currencies.</summary>
[Record]
public sealed partial class ResGoods
{
    [References(typeof(GoodsConfig))]
    public int Id;
    public int Count;
}

/// <summary>Goods that are sold for play money. Diamonds are paid out by the payment itself, all else by the feature that sells it.</summary>
[Record, ServerTable, TableKey(nameof(GoodsID))]
public sealed partial class MoneyGoodsConfig
{
    public int GoodsID;
    public byte GoodType; // GoodsKind

    [MaxBytes(256)]
    public string Name;

    [MaxBytes(256)]
    public string Icon;
    public int Price; // In play dollars, or as many vouchers
    public int Diamonds; // What it counts as for rewards for topping up; a pack of diamonds holds them
    public int FirstExtraDiamonds;
}

/// <summary>One kind of video.</summary>
[Record, ServerTable, TableKey(nameof(AdType))]
public sealed partial class AdvertConfig
{
    public int AdType; // AdType
    public int MaxWatchNum;
    public uint ResetTime; // Seconds after the last one until they are counted anew; 0: each day
    public int WatchInterval;
    public int OpenLevel;
    public int OpenChapter; // Must be reached

    [References(typeof(GoodsConfig))]
    public int TicketItemID; // May be spent instead
    public ResGoods Reward; // Besides what features give for it
}

/// <summary>An item that is sold wherever it is missed.</summary>
[Record, ServerTable, TableKey(nameof(ItemID))]
public sealed partial class QuickBuyConfig
{
    [References(typeof(GoodsConfig))]
    public int ItemID;
    public int LimitCnt; // For life
    public int RequiredLevel;
    public int Diamonds;
}

/// <summary>A pack on an activity's shelf: for money, for a video, or for diamonds, which may be none.</summary>
[Record, ServerTable, TableKey(nameof(ActivityType), nameof(DangWei)), TableGroup(nameof(ActivityType))]
public sealed partial class GiftPackConfig
{
    public int ActivityType; // ActivityType
    public int DangWei;

    [MaxBytes(128)]
    public string Title;

    [References(typeof(MoneyGoodsConfig))]
    public int GoodsID;
    public byte IsForVideo; // One on a shelf at most
    public int Diamonds;
    public int MaxBuyCnt;
    public int Discount; // Percent off; for money among the deals and hot offers: percent of value
    public byte MustBuy;

    [Fixed(4)]
    public ResGoods[] Rewards;
}

/// <summary>A gift that is offered after the battle in which a goal was reached.</summary>
[Record, ServerTable, TableKey(nameof(GiftID))]
public sealed partial class TargetGiftConfig
{
    public int GiftID;

    [References(typeof(TargetGiftShowLogicConfig))]
    public int Type; // What Target counts: see the server's TargetGifts.Goal
    public int Target;

    [References(typeof(MoneyGoodsConfig))]
    public int GoodsID; // 0: sold for diamonds
    public int Diamonds;
    public int DelayTime; // Seconds that the offer holds; 0: for good
    public int Discount; // Percent off

    [MaxBytes(128)]
    public string Name;

    [MaxBytes(256)]
    public string Desc;

    [MaxBytes(128)]
    public string Icon;

    [References(typeof(ModelConfig))]
    public int ModelID; // Stands in the window in place of the icon

    [Fixed(4)]
    public ResGoods[] Rewards;
}

/// <summary>A monthly card. Type 3 is none: its privileges come with having both.</summary>
[Record, ServerTable, TableKey(nameof(Type))]
public sealed partial class MonthCardConfig
{
    public int Type;

    [References(typeof(MoneyGoodsConfig))]
    public int GoodsID;
    public int Days;

    [Fixed(2)]
    public ResGoods[] Direct;

    [Fixed(2)]
    public ResGoods[] Daily;

    [Fixed(5)]
    public ResPrivilege[] Privileges;
}

[Record]
public sealed partial class ResPrivilege
{
    public int Type; // PrivilegeType
    public int Value;

    [MaxBytes(256)]
    public string Text;
}

/// <summary>The reward at so many card points.</summary>
[Record, ServerTable, TableKey(nameof(Score))]
public sealed partial class MonthCardScoreConfig
{
    public int Score;

    [Fixed(4)]
    public ResGoods[] Rewards;
}

/// <summary>What having paid so many play dollars adds.</summary>
[Record, ServerTable, TableKey(nameof(VipLevel))]
public sealed partial class VipConfig
{
    public int VipLevel;
    public int NeedScore;
    public int MaxStmaAdd;
    public int ShopRefreshCnt;
}

/// <summary>A pass that rises with a score (stage 0), or one stage of a pass whose rewards wait at targets.</summary>
[Record, ServerTable, TableKey(nameof(ActivityType), nameof(Stage)), TableGroup(nameof(ActivityType))]
public sealed partial class PassConfig
{
    public int ActivityType; // ActivityType
    public int Stage;
    public int Sort;

    [References(typeof(MoneyGoodsConfig))]
    public int StarGoodsID;

    [References(typeof(MoneyGoodsConfig))]
    public int SuperGoodsID;
    public ResBehaviorRule ScoreRule; // What scores
    public int ScorePerLevel;

    [MaxBytes(128)]
    public string Name;

    [MaxBytes(256)]
    public string Desc;

    [References(typeof(GetGoodsWayConfig))]
    public int JumpRoad;

    [MaxBytes(128)]
    public string JumpText;
}

/// <summary>The rewards at one level of a pass, or at one of its targets: on the free, the star and the super line.</summary>
[Record, ServerTable, TableKey(nameof(ActivityType), nameof(Target)), TableGroup(nameof(ActivityType))]
public sealed partial class PassStepConfig
{
    public int ActivityType; // ActivityType
    public int Stage;
    public int Target;

    [Fixed(3)]
    public ResGoods[] Lines;
}

/// <summary>One size of the piggy bank. The last one comes again and again.</summary>
[Record, ServerTable, TableKey(nameof(DangWei))]
public sealed partial class MoneyBoxConfig
{
    public int DangWei;
    public int MaxDiamond;
    public int DiamondsPerWin;

    [References(typeof(MoneyGoodsConfig))]
    public int GoodsID;
}

/// <summary>A day of the week of signing in.</summary>
[Record, ServerTable, TableKey(nameof(Day))]
public sealed partial class CycleLoginConfig
{
    public int Day;
    public int LateDiamonds;

    [References(typeof(MoneyGoodsConfig))]
    public int GoodsID; // Opens the high rewards; the first day's holds
    public ResGoods Normal;
    public ResGoods High;
}

/// <summary>The reward for topping up so many diamonds on a day of the round, and perhaps one for having done so on that many days.</summary>
[Record, ServerTable, TableKey(nameof(Diamonds), nameof(Day))]
public sealed partial class DailyTopUpConfig
{
    public int Diamonds;
    public int Day;

    [Fixed(3)]
    public ResGoods[] Rewards;
    public ResGoods ForDays;
}

/// <summary>The reward for so many play dollars in a round.</summary>
[Record, ServerTable, TableKey(nameof(Amount))]
public sealed partial class TotalTopUpConfig
{
    public int Amount;

    [Fixed(4)]
    public ResGoods[] Rewards;
}

/// <summary>The offer of help: a gift, and more for diamonds.</summary>
[Record, ServerTable, TableKey(nameof(Id))]
public sealed partial class HelpBoxConfig
{
    public int Id;
    public int Diamonds;

    [Fixed(4)]
    public ResGoods[] Free;

    [Fixed(4)]
    public ResGoods[] Paid;
}
