using Holm.Core;

namespace ResDef;

/// <summary>One entry of the research pool.</summary>
[Record, TableKey(nameof(ResearchID))]
public sealed partial class BagWeaponResearchConfig
{
    public uint ResearchID; // the entry
    public uint Quality; // quality of the weapon offered (ColorQuality)
    public uint Weight; // draw weight
    public float Rate; // displayed chance of the entry; the rules screen shows the sum over a quality with text 20360019
    public uint ResearchWeight;
    [References(typeof(BagWeaponConfig))] public uint BagWeaponID; // the bag weapon offered
    public uint MinChipCnt; // fewest chips of the weapon the entry gives
    public uint MaxChipCnt; // most chips
    public uint MinPlayerLv; // lowest player level for which the entry applies
    public uint MaxPlayerLv; // highest player level
}

/// <summary>One luck step of a research round.</summary>
[Record, TableGroup(nameof(Round))]
public sealed partial class BagWeaponLuckyRoundConfig
{
    public uint Round; // the research round
    public uint LuckyValue; // luck value at which the step is reached
    public uint Quality; // quality that the step stands for (the screen names how much luck is missing until it)
    public byte IsShow; // 1: the step is shown on the luck bar
}

/// <summary>The price of one research.</summary>
[Record, TableKey(nameof(RewardRate), nameof(Times))]
public sealed partial class BagWeaponResearchCostConfig
{
    public uint RewardRate; // the reward rate (multiplier) chosen
    public uint Times; // number of the research within the round, from 1 (the data manager's draw count plus 1)
    public int CostCurrencyType; // currency (CurrencyType) of the price; 0 or less: the price is paid in items
    public int CostCurrencyNum;
    [References(typeof(GoodsConfig))] public int CostItemID; // item of the price when no currency is given
    public int CostItemCnt; // number of items
}

/// <summary>One numeric parameter.</summary>
[Record, TableKey(nameof(FuncID))]
public sealed partial class BagWeaponResearchParamConfig
{
    public uint FuncID; // the parameter
    public float FuncParam;
}
