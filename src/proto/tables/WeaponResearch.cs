using Holm.Core;

namespace ResDef;

/// <summary>One entry of the research pool.</summary>
[Record, TableKey(nameof(ResearchID))]
public sealed partial class BagWeaponResearchConfig
{
    public uint ResearchID;
    public uint Quality; // ColorQuality
    public uint Weight;
    public float Rate; // Chance as it is shown
    public uint ResearchWeight;

    [References(typeof(BagWeaponConfig))]
    public uint BagWeaponID;
    public uint MinChipCnt; // Chips of the weapon that one draw gives
    public uint MaxChipCnt;
    public uint MinPlayerLv; // Offered from this player level on
    public uint MaxPlayerLv;
}

/// <summary>One luck step of a research round.</summary>
[Record, TableGroup(nameof(Round))]
public sealed partial class BagWeaponLuckyRoundConfig
{
    public uint Round;
    public uint LuckyValue; // Luck that reaches the step
    public uint Quality; // Quality that the step stands for
    public byte IsShow; // 1: the step is shown on the luck bar
}

/// <summary>The price of one research.</summary>
[Record, TableKey(nameof(RewardRate), nameof(Times))]
public sealed partial class BagWeaponResearchCostConfig
{
    public uint RewardRate; // Multiple that the player chose
    public uint Times; // Which research of the round, from 1

    [References(typeof(CurrencyTypeConfig))]
    public int CostCurrencyType; // 0: paid in items
    public int CostCurrencyNum;

    [References(typeof(GoodsConfig))]
    public int CostItemID;
    public int CostItemCnt;
}

/// <summary>One numeric parameter.</summary>
[Record, TableKey(nameof(FuncID))]
public sealed partial class BagWeaponResearchParamConfig
{
    // 1 ladder price of a refresh, 3 ticket item, 7 quality that asks before it is discarded, 11 most automatic researches, 12 seconds between
    // them
    public uint FuncID;
    public float FuncParam;
}
