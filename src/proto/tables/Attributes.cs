using Holm.Core;

namespace ResDef;

/// <summary>One attribute change.</summary>
[Record, InBattle]
public sealed partial class ResAttrImpactData
{
    [References(typeof(AttrDataConfig))]
    public short DataType; // ActorAttrDataType
    public byte AddType; // ActorAttrAddType
    public float Value;
}

/// <summary>One attribute change tied to a skill move.</summary>
[Record]
public sealed partial class ResZhaoShiAttrImpactData
{
    public int ZhaoShiID; // Skill move the change belongs to

    [References(typeof(AttrDataConfig))]
    public short DataType; // ActorAttrDataType
    public byte AddType; // ActorAttrAddType
    public float Value;
}

/// <summary>What a mission, achievement or guild task counts. The server keeps the progress.</summary>
[Record]
public sealed partial class ResBehaviorRule
{
    public int ID; // Only a number for the rule
    public int Type; // BehaviorType

    [Fixed(3)]
    public int[] Param; // The type says of what
}

/// <summary>How an attribute is shown and how much it weighs in the fight value.</summary>
[Record, TableKey(nameof(AttrID))]
public sealed partial class AttrDataConfig
{
    [InBattle]
    public int AttrID; // ActorAttrDataType

    [MaxBytes(128)]
    public string AttrShowName;
    public byte Precision;

    [InBattle]
    public byte IsBaseAttr;

    [InBattle]
    public byte IsShow; // 1: listed among the player's attributes
    public byte IsBattleShow; // 1: shown in battle

    [InBattle]
    public byte IsShowPercent; // 1: always shown as a percentage; otherwise only when granted as something else than ABSOLUTE_VAL

    [InBattle]
    public float FightValWeight; // The fight value is the sum of value × weight

    [InBattle]
    public int FightValType;
    public float PetValWeight; // The same for pets
    public float FightValCalcBase;
    public float PetFightValCalcBase;

    [InBattle]
    public float DefaultValue;

    [InBattle]
    public float MaxLimit;

    [InBattle]
    public float MinLimit;
}

/// <summary>One row of an attribute library; all rows of an id belong together.</summary>
[Record, InBattle, TableGroup(nameof(ID))]
public sealed partial class CommAttrLibConfig
{
    public uint ID;

    [Fixed(3)]
    public ResAttrImpactData[] AttrData;
}

/// <summary>The attributes of an actor. Tables name them by value.</summary>
[InBattle]
public enum ActorAttrDataType
{
    None = 0,
    MaxHp = 1,
    StackShield = 2,
    DamageAllowance = 3,
    Atk = 4,
    CritRatio = 5,
    CritMulti = 6,
    DodgeRatio = 7,
    HitRatio = 8,
    InitSkillCount = 9,
    InitShopCount = 10,
    SkillCD = 11,
    SkillRange = 12,
    SkillHitCount = 13,
    SkillHitInterval = 14,
    SkillDuration = 15,
    ShootTimes = 16,
    ShootCount = 17,
    BulletThroughResistance = 18,
    BulletFlySpeed = 19,
    ChainCount = 20,
    ShootRange = 21,
    CasterPushRatio = 22,
    TargetPushRatio = 23,
    CasterPullRatio = 24,
    TargetPullRatio = 25,
    CasterDamage = 26,
    CasterDamageRatio = 27,
    CompoundDamageRatio = 28,
    TargetDamageRatio = 29,
    CasterPhysicalDamageRatio = 30,
    CasterIceDamageRatio = 31,
    CasterFireDamageRatio = 32,
    CasterPoisonDamageRatio = 33,
    CasterThunderDamageRatio = 34,
    CasterBulletDamageRatio = 35,
    CasterBoomDamageRatio = 36,
    CasterGroundDamageRatio = 37,
    PhysicalAtk = 38,
    IceAtk = 39,
    FireAtk = 40,
    PoisonAtk = 41,
    ThunderAtk = 42,
    InitWeaponAtk = 43,
    TargetPhysicalDamageRatio = 44,
    TargetIceDamageRatio = 45,
    TargetFireDamageRatio = 46,
    TargetPoisonDamageRatio = 47,
    TargetThunderDamageRatio = 48,
    TargetBulletDamageRatio = 49,
    TargetBoomDamageRatio = 50,
    TargetGroundDamageRatio = 51,
    CasterBleedStateDurationRatio = 52,
    CasterBurnStateDurationRatio = 53,
    CasterFrostbiteStateDurationRatio = 54,
    CasterPoisoningStateDurationRatio = 55,
    CasterParalysisStateDurationRatio = 56,
    CasterStunStateDurationRatio = 57,
    CasterFrozenStateDurationRatio = 58,
    TargetBleedStateDurationRatio = 59,
    TargetBurnStateDurationRatio = 60,
    TargetFrostbiteStateDurationRatio = 61,
    TargetPoisoningStateDurationRatio = 62,
    TargetParalysisStateDurationRatio = 63,
    TargetStunStateDurationRatio = 64,
    TargetFrozenStateDurationRatio = 65,
    BulletThrough = 66,
    MoveSpeed = 67,
    ReflectEnemyCount = 68,
    AddGold = 69,
    AddGoldRatio = 70,
    AtkSpeed = 71,
    WaveAddGold = 72,
    WaveAddGoldRatio = 73,
    LightChainSpreadCount = 74,
    BagWeaponAddHPRatio = 75,
    GunDamageAddRatio = 76,
    GunCritRatio = 77,
    GunCritMulti = 78,
    ExtendedDebuffDuration = 79,
    ToDeBuffDamageRatio = 80,
    ToMonsterDamageRatio = 81,
    ToEliteDamageRatio = 82,
    ToBossDamageRatio = 83,
    SkillCountDamageRatio = 84,
    StartFightRandomSkillRatio = 85,
    WaveAddHpRatio = 86,
    SecondKillRatio = 87,
    GainExpRatio = 88,
    PerkillGetGoldRatio = 89,
    PerkillGetGoldNum = 90,
    BagRefreshReqGoldRatio = 91,
    DamageIncreasesByXItemPackRatio = 92,
    IntervalTargetLeastDamageRatio = 93,
    CasterExtendedDebuffDuration = 95,
    ChangeBulletDir = 100,
    RuleEventShootTimes = 101,
    IgnorePhysicalDamage = 102,
    IgnoreIceDamage = 103,
    IgnoreFireDamage = 104,
    IgnorePoisonDamage = 105,
    IgnoreThunderDamage = 106,
    IgnoreBulletDamage = 107,
    IgnoreBoomDamage = 108,
    IgnoreGroundDamage = 109,
    CasterReduceMoveSpeedDurationRatio = 110,
    TargetReduceMoveSpeedDurationRatio = 111,
    OutSideDamageRatio = 112,
    RecoverHpRatio = 113,
    RecoverHp = 114,
    RecoverShiledRatio = 115,
    RecoverShiled = 116,
    WeaponLvUpFixedValue = 117,
    MergeLvRatio = 118,
    AtkSpeedRatio = 119,
    BagWeaponHP = 120,
    HitSceneDamageRatio = 121,
    BulletFlyBack = 122,
    BulletFlyStopDurRadio = 123,
    ArmorHPRatio = 124,
    WeaponFinalDamageRatio = 125,
    MaxMana = 126,
}

/// <summary>How the value of an attribute change applies.</summary>
[InBattle]
public enum ActorAttrAddType
{
    INVAL_VAL = 0,
    ABSOLUTE_VAL = 1,
    SUM_PERCENT_VAL = 2, // A fraction; those of one attribute are summed first
    MUL_PERCENT_VAL = 3, // A fraction; those of one attribute are compounded first
    SUM_OTHER_PERCENT_VAL = 4, // Kept, but of no effect in a battle
}
