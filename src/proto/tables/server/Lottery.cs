using Holm.Core;

namespace ResDef;

/// <summary>What it takes to spin one of the wheels.</summary>
[Record, ServerTable, TableKey(nameof(ActivityType))]
public sealed partial class WheelConfig
{
    public int ActivityType; // ActivityType

    [References(typeof(GoodsConfig))]
    public int TicketID;
    public int TicketPrice; // Diamonds for each ticket that is missing
    public int MultiCnt; // Spins of the larger button
    public int FreeInterval; // Seconds from one free spin to the next
    public int SureAfter; // Spins that bring a grand prize at the latest; 0: no promise
    public ResGoods Extra; // Comes with every spin
    public int Turns; // So many sets of prizes take turns, run by run
    public int ShelfPeriod; // Its gift packs are sold in the first of so many runs
}

/// <summary>A place on a wheel, in the order of the clock's hand.</summary>
[Record, ServerTable, TableGroup(nameof(ActivityType))]
public sealed partial class WheelCellConfig
{
    public int ActivityType; // ActivityType
    public int Layer; // Of the layer wheel, from 1
    public int Cell;
    public int Turn; // Only in this set of prizes, from 1; 0: in all
    public int Weight;
    public byte IsGrand; // On the layer wheel: it leads up, and from the top back down

    [Fixed(3)]
    public ResGoods[] Prizes; // Of several the player chooses one
}

/// <summary>A box for so many spins; on the layer wheel, for so many rounds.</summary>
[Record, ServerTable, TableGroup(nameof(ActivityType))]
public sealed partial class WheelBoxConfig
{
    public int ActivityType; // ActivityType
    public int Count;

    [Fixed(4)]
    public ResGoods[] Rewards;
}

/// <summary>What a star of a featured weapon brings.</summary>
[Record, ServerTable, TableGroup(nameof(ActivityType))]
public sealed partial class StarGiftConfig
{
    public int ActivityType; // ActivityType
    public int Star;
    public ResGoods Free;

    [References(typeof(MoneyGoodsConfig))]
    public int GoodsID;

    [Fixed(3)]
    public ResGoods[] Paid;
}
