using Holm.Core;

namespace ResDef;

/// <summary>The numbers of the events that belong to no list. It has one row.</summary>
[Record, ServerTable]
public sealed partial class EventRuleConfig
{
    public int LateDiamonds; // For a missed day of the celebration
    public ResGoods Shot; // What a shot of the race costs
    public uint SupplyInterval; // Seconds
    public uint SupplyLife; // Seconds
    public int RoadBadgesADay;
    public int ReviewLevel;

    [Fixed(3)]
    public ResGoods[] ReviewRewards;

    [Fixed(3)]
    public ResGoods[] BindRewards;
    public int ShareTimes;

    [Fixed(3)]
    public ResGoods[] ShareRewards;
}

/// <summary>A box on the bar of the daily missions.</summary>
[Record, ServerTable, TableKey(nameof(Points))]
public sealed partial class MissionBoxConfig
{
    public uint Points;

    [References(typeof(BootyConfig))]
    public int BootyID;
}

/// <summary>A gift for a first purchase, paid out over three days.</summary>
[Record, ServerTable, TableKey(nameof(Tier))]
public sealed partial class FirstChargeConfig
{
    public uint Tier;

    [References(typeof(MoneyGoodsConfig))]
    public int GoodsID;
    public int RoleDay; // From which it is offered

    [MaxBytes(64)]
    public string TabName;

    [MaxBytes(64)]
    public string TabIcon;

    [MaxBytes(64)]
    public string Title;

    [MaxBytes(128)]
    public string Words;

    [MaxBytes(64)]
    public string PrizeName;

    [MaxBytes(64)]
    public string Scene;

    [MaxBytes(64)]
    public string Picture; // Empty: the model is shown
    public float PictureY; // Puts it on the pedestal
    public int ModelID;

    [Fixed(4)]
    public ResGoods[] Day1;

    [Fixed(4)]
    public ResGoods[] Day2;

    [Fixed(4)]
    public ResGoods[] Day3;
}

/// <summary>What an event gives on one of its days.</summary>
[Record, ServerTable, TableKey(nameof(ActivityType), nameof(Day)), TableGroup(nameof(ActivityType))]
public sealed partial class EventDayConfig
{
    public int ActivityType; // ActivityType
    public int Day;

    [MaxBytes(64)]
    public string Title;

    [Fixed(3)]
    public ResGoods[] Rewards;

    [Fixed(3)]
    public ResGoods[] Paid;

    [References(typeof(MoneyGoodsConfig))]
    public int GoodsID; // Opens the paid rewards; the first day's holds
}

/// <summary>A task of the carnival or of the celebration.</summary>
[Record, ServerTable, TableKey(nameof(ActivityType), nameof(TaskID)), TableGroup(nameof(ActivityType))]
public sealed partial class EventTaskConfig
{
    public int ActivityType; // ActivityType
    public uint TaskID;
    public int Day; // From which it can be claimed

    [MaxBytes(256)]
    public string Desc;
    public ResBehaviorRule Rule;
    public int Target;
    public int Points;

    [References(typeof(GetGoodsWayConfig))]
    public uint WayId;

    [Fixed(3)]
    public ResGoods[] Rewards;
}

/// <summary>A box at so many points of the carnival, or metres of the celebration's race. The last one is the grand prize.</summary>
[Record, ServerTable, TableKey(nameof(ActivityType), nameof(Points)), TableGroup(nameof(ActivityType))]
public sealed partial class EventBoxConfig
{
    public int ActivityType; // ActivityType
    public int Points;

    [Fixed(3)]
    public ResGoods[] Rewards;
}

/// <summary>How well a shot of the race can go.</summary>
[Record, ServerTable, TableKey(nameof(Gear))]
public sealed partial class RaceGearConfig
{
    public uint Gear;
    public int Metres;
    public int Weight;
}

/// <summary>A pack of the celebration: for play money, for diamonds, or else free.</summary>
[Record, ServerTable, TableKey(nameof(Rank))]
public sealed partial class CelebrationPackConfig
{
    public uint Rank;

    [MaxBytes(256)]
    public string Name;

    [References(typeof(MoneyGoodsConfig))]
    public int GoodsID;
    public int Diamonds;
    public uint Limit;
    public uint Percent; // Off its price in diamonds; else its worth

    [Fixed(4)]
    public ResGoods[] Rewards;
}

/// <summary>A kind of crate that comes to the supply station.</summary>
[Record, ServerTable, TableKey(nameof(Kind))]
public sealed partial class SupplyConfig
{
    public int Kind;

    [MaxBytes(64)]
    public string Name;

    [MaxBytes(64)]
    public string Icon;
    public int Weight;
    public ResGoods Reward;
}

/// <summary>What a chapter is worth on the hero's road.</summary>
[Record, ServerTable, TableKey(nameof(ChapterID))]
public sealed partial class HeroRoadConfig
{
    [References(typeof(ChapterConfig))]
    public int ChapterID;
    public int Badges; // For a victory
    public int Most;
}

/// <summary>Something to do on the game's page in a social network.</summary>
[Record, ServerTable, TableKey(nameof(TaskID))]
public sealed partial class SocialTaskConfig
{
    public uint TaskID;
    public uint Kind; // 1: share, 2: visit, 3: join
    public byte IsDaily;

    [MaxBytes(128)]
    public string Desc;
    public uint Target;

    [MaxBytes(128)]
    public string Url;

    [Fixed(3)]
    public ResGoods[] Rewards;
}
