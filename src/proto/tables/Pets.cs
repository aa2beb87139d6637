using Holm.Core;

namespace ResDef;

/// <summary>One pet.</summary>
[Record, TableKey(nameof(PetID))]
public sealed partial class PetBaseConfig
{
    public uint PetID;

    [MaxBytes(128)]
    public string PetName;

    [MaxBytes(64)]
    public string Icon;
    public int InitStar;

    [References(typeof(GoodsConfig))]
    public uint PetItemID;

    [References(typeof(GoodsConfig))]
    public uint ActiveItemID; // Needed to activate it
    public uint ActiveItemCnt;

    [References(typeof(ModelConfig))]
    public uint ModelID;
    public uint UnLockCondition;
    public uint ShowType; // 0: always listed; otherwise once it is active or can be
    public float AtkInterval; // Seconds of its attack animation; 0: the default

    [MaxBytes(64)]
    public string SkillIcon;

    [MaxBytes(256)]
    public string EffectNameDesc;

    [MaxBytes(64)]
    public string BattleIcon;

    [MaxBytes(256)]
    public string EffectDesc;
}

/// <summary>An item and how many of it the next level costs.</summary>
[Record]
public sealed partial class PetUpCost
{
    [References(typeof(GoodsConfig))]
    public uint ItemID;
    public uint ItemCnt;
}

/// <summary>One level of one pet: what it grants and what the next level costs.</summary>
[Record, TableKey(nameof(PetID), nameof(Level))]
public sealed partial class PetUpLevelConfig
{
    [References(typeof(PetBaseConfig))]
    public uint PetID;
    public uint Level; // From 1

    [Fixed(2)]
    public PetUpCost[] CostItem;

    [References(typeof(CurrencyTypeConfig))]
    public uint CostCurrencyType;
    public uint CostCurrencyCnt;

    [Fixed(3)]
    public ResAttrImpactData[] ImpactData;
}

/// <summary>One star of one pet: what it grants and what the next star costs.</summary>
[Record, TableKey(nameof(PetID), nameof(PetStar))]
public sealed partial class PetUpStarConfig
{
    [InBattle, References(typeof(PetBaseConfig))]
    public uint PetID;

    [InBattle]
    public uint PetStar; // From 1

    [InBattle]
    public int Quality; // ColorQuality

    [InBattle]
    public int QualityLev; // Step within the quality
    public byte IsCanUpQuality;

    [InBattle]
    public int MaxLevelLimit; // Highest level at this star

    [References(typeof(GoodsConfig))]
    public int CostItemID;
    public int CostItemCnt;

    [Fixed(3)]
    public ResAttrImpactData[] ImpactData;

    [InBattle, Fixed(4), References(typeof(PetSkillConfig))]
    public uint[] PetSkillList; // Brought by this star
    public byte IsShowNode; // Not 0: listed on the star-up screen

    [InBattle]
    public float FightDamageRatio;
}

/// <summary>One pet skill.</summary>
[Record, TableKey(nameof(SkillId))]
public sealed partial class PetSkillConfig
{
    [InBattle]
    public uint SkillId;

    [InBattle]
    public uint SkillType; // PetSkillType

    [MaxBytes(256)]
    public string SkillDes;

    [InBattle, Fixed(5)]
    public int[] SkillParam;
}

/// <summary>One fight slot.</summary>
[Record, TableKey(nameof(SlotID))]
public sealed partial class PetSlotConfig
{
    public byte SlotID; // From 1, without gaps
    public uint UnLockLevel; // Player level
}

/// <summary>What a pet skill does.</summary>
[InBattle]
public enum PetSkillType
{
    PET_SKILL_TYPE_NONE = 0,
    PET_GET_ONE_BAG_GRID = 1,
    PET_CONSUME_ENERGY_UP_lV = 2,
    PET_ADD_ENERGY_MAX_VALUE = 3,
    PET_RESTORE_PET_ENERGY = 4,
    PET_BATTLE = 5,
    PET_SKILL = 6,
}
