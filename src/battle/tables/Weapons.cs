namespace Holm.Battle.Tables;

/// <summary>A bag weapon at one merge level: two weapon modifiers.</summary>
[BattleRecord, TableKey(nameof(WeaponID), nameof(mergeLv))]
public sealed partial class BagWeaponMergeConfig
{
    [References(typeof(BagWeaponConfig))]
    public int WeaponID;
    public int mergeLv;

    [Fixed(2)]
    public ResAttrImpactData[] WeaponImpactData;
}

/// <summary>Membership of a bag weapon in a weapon group.</summary>
[BattleRecord]
public sealed partial class BagWeaponGroupCfg
{
    public int GroupID;

    [References(typeof(BagWeaponConfig))]
    public int BagWeaponID;
}

/// <summary>A group in a random bag library: draw limit, base weight, weight growth, roll counts, guaranteed appearance, additional get flag.</summary>
[BattleRecord, TableGroup(nameof(LibID))]
public sealed partial class BattleBagGroupLibCfg
{
    public int LibID;

    [References(typeof(BattleBagItemRandomLibCfg))]
    public int GroupID;
    public int RandomLimit;
    public uint BaseWeight;
    public uint AddWeightNeedCnt;
    public uint AddWeight;
    public int NeedRollCnt;
    public int CerTainAppearCnt;
    public byte AdditionalGet;
}

/// <summary>The wish energy ratio of a merge level.</summary>
[BattleRecord, TableKey(nameof(MergeLv))]
public sealed partial class WishPoolEnergyConfig
{
    public int MergeLv;
    public int EnergyRatio;
}

/// <summary>Weights of random results by grid count: one to four cells, wallet item, bullet.</summary>
[BattleRecord, TableKey(nameof(GridCnt))]
public sealed partial class ComposeRandomChangeCfg
{
    public int GridCnt;
    public int GridOneWeight;
    public int GridTwoWeight;
    public int GridThreeWeight;
    public int GridFourWeight;
    public int WalletItemWeight;
    public int BulletWeight;
}
