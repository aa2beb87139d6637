using Holm.Core;

namespace ResDef;

/// <summary>One pet.</summary>
[Record, TableKey(nameof(PetID))]
public sealed partial class PetBaseConfig
{
    public uint PetID;
    [MaxBytes(128)] public string PetName;
    [MaxBytes(64)] public string Icon;
    public int InitStar; // the pet's initial star; its star row gives the quality shown for the pet before the server reports its own star
    [References(typeof(GoodsConfig))] public uint PetItemID; // the item that stands for the pet
    [References(typeof(GoodsConfig))] public uint ActiveItemID; // item needed to activate the pet
    public uint ActiveItemCnt; // how many of it
    [References(typeof(ModelConfig))] public uint ModelID; // the pet's model
    public uint UnLockCondition;
    public uint ShowType; // 0 = always listed; otherwise listed only while the pet is active or the player owns at least one activation item
    public float AtkInterval; // the pet's attack-animation interval in seconds; a value of 0.01 or less leaves the default
    [MaxBytes(64)] public string SkillIcon; // icon of the pet's skill
    [MaxBytes(256)] public string EffectNameDesc; // name of the pet's effect
    [MaxBytes(64)] public string BattleIcon; // icon shown for the pet in battle
    [MaxBytes(256)] public string EffectDesc; // description of the pet's effect
}

/// <summary>An item and how many of it the next level costs.</summary>
[Record]
public sealed partial class PetUpCost
{
    public uint ItemID; // the item; 0 = no cost in this entry
    public uint ItemCnt; // how many
}

/// <summary>One level of one pet: what it grants and what the next level costs.</summary>
[Record, TableKey(nameof(PetID), nameof(Level))]
public sealed partial class PetUpLevelConfig
{
    [References(typeof(PetBaseConfig))] public uint PetID;
    public uint Level; // the level, from 1
    [Fixed(2)] public PetUpCost[] CostItem; // items consumed to reach the next level
    public uint CostCurrencyType; // CurrencyType paid to reach the next level
    public uint CostCurrencyCnt; // the amount
    [Fixed(3)] public ResAttrImpactData[] ImpactData; // attributes of the pet at this level 
}

/// <summary>One star of one pet: what it grants and what the next star costs.</summary>
[Record, TableKey(nameof(PetID), nameof(PetStar))]
public sealed partial class PetUpStarConfig
{
    [References(typeof(PetBaseConfig))] public uint PetID;
    public uint PetStar; // the star, from 1
    public int Quality; // the pet's quality at this star, a ColorQuality value 
    public int QualityLev; // the step within that quality
    public byte IsCanUpQuality;
    public int MaxLevelLimit; // the highest level the pet can reach at this star; a pet whose level is at or above it must gain a star first
    [References(typeof(GoodsConfig))] public int CostItemID; // item consumed to reach the next star
    public int CostItemCnt; // how many
    [Fixed(3)] public ResAttrImpactData[] ImpactData; // attributes of the pet at this star 
    [Fixed(4)] public uint[] PetSkillList; // pet skill ids (PetSkillConfig.SkillId) that this star brings; 0 = empty
    public byte IsShowNode; // non-zero = this skill star is listed on the star-up screen
    public float FightDamageRatio; // the pet's damage ratio in battle at this star
}

/// <summary>One pet skill.</summary>
[Record, TableKey(nameof(SkillId))]
public sealed partial class PetSkillConfig
{
    public uint SkillId;
    public uint SkillType; // PetSkillType
    [MaxBytes(256)] public string SkillDes; // description
    [Fixed(5)] public int[] SkillParam; // parameters whose meaning depends on the skill type
}

/// <summary>One fight slot.</summary>
[Record, TableKey(nameof(SlotID))]
public sealed partial class PetSlotConfig
{
    public byte SlotID; // the slot number, from 1
    public uint UnLockLevel; // the player level at which the slot opens
}

public enum PetSkillType
{
    PET_SKILL_TYPE_NONE = 0, PET_GET_ONE_BAG_GRID = 1, PET_CONSUME_ENERGY_UP_lV = 2, PET_ADD_ENERGY_MAX_VALUE = 3,
    PET_RESTORE_PET_ENERGY = 4, PET_BATTLE = 5, PET_SKILL = 6,
}
