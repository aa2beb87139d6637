using Holm.Core;

namespace ResDef;

/// <summary>One skill.</summary>
[Record, TableKey(nameof(SkillID))]
public sealed partial class SkillBaseConfg
{
    [InBattle]
    public uint SkillID;

    [MaxBytes(128)]
    public string SkillName;

    [MaxBytes(256)]
    public string SkillDesc;

    [InBattle]
    public byte SkillType; // SkillType

    [InBattle]
    public byte CloseAutoUse; // 1: an AUTO_ACTIVE_SKILL waits to be cast by hand

    [InBattle]
    public byte SkillRangeType;

    [InBattle]
    public byte DisableMove;

    [InBattle]
    public byte NotAffectByAttr; // 1: attributes do not change the skill

    [MaxBytes(256)]
    public string SkillIcon;
    public byte finalNeedShow;

    [InBattle]
    public uint GCDID; // Skills of a group share their cooldown

    [InBattle]
    public uint SkillDispID; // Timeline

    [InBattle]
    public uint CostMP;

    [InBattle]
    public float CostMana;

    [InBattle]
    public float SkillCD; // Cooldown in seconds

    [InBattle]
    public int SkillCDMode; // SkillCDMode

    [InBattle]
    public float SkillDurationTime; // Seconds

    [InBattle]
    public int DynamicCD;

    [InBattle, Fixed(12)]
    public SkillAttrDamageData[] AttrDamageData;

    [InBattle, Fixed(4), References(typeof(BuffConfig))]
    public int[] BuffID; // Put on whom it hits

    [InBattle]
    public int NoTargetCaster; // Not 0: cast even without a target

    [InBattle]
    public byte CanBeSilence; // 1: silence stops the skill

    [InBattle]
    public byte SkillCastType; // SkillCastType
}

/// <summary>One damage entry of a skill or a buff.</summary>
[Record, InBattle]
public sealed partial class SkillAttrDamageData
{
    public int MagicType; // SkillMagicType
    public int DamageType; // SkillDamageType
    public int AttrType; // Attribute that the damage starts from
    public float Param1; // Multiplier
    public float Param2; // Added after the multiplier
    public float Param3;
}

/// <summary>One sub-skill.</summary>
[Record, TableKey(nameof(SkillID))]
public sealed partial class SubSkillConfg
{
    [InBattle]
    public uint SkillID;

    [MaxBytes(256)]
    public string SkillIcon;

    [InBattle]
    public float SkillDurationTime;

    [InBattle]
    public int SkillDurationMode;

    [InBattle]
    public int SkillDispID; // Timeline
}

/// <summary>The values of a sub-skill from one stack count on, in ascending order.</summary>
[Record, InBattle, TableKey(nameof(SkillID), nameof(StackNum))]
public sealed partial class SubSkillAttrConfig
{
    [References(typeof(SubSkillConfg))]
    public uint SkillID;
    public int StackNum; // The row applies from this count on
    public int AddCount;
    public float DamageRatio;
    public float FiveEleDamageRatio;
}

/// <summary>One variant of an effect group.</summary>
[Record, TableGroup(nameof(EffectGroupID))]
public sealed partial class SkillEffectGroupConfig
{
    public uint EffectGroupID;
    public uint EffectGroupParamType; // EffectGroupParamType; a weapon skin of 0 is the fallback
    public uint EffectGroupParam; // Skill or weapon skin
    public uint Count;

    [Fixed(3), MaxBytes(256)]
    public string[] EffectPath; // The first is used
    public byte KeepEffectSelfFoward; // 1: keeps its own direction
}

/// <summary>The look of one kind of floating damage number.</summary>
[Record, TableKey(nameof(AttrID))]
public sealed partial class DamageFontBaseConfig
{
    public int AttrID; // DamageType

    [References(typeof(TextConfig))]
    public uint AttrName; // Shown in place of the number, such as a word for a miss; 0: none
    public int AttrForm;

    [MaxBytes(128)]
    public string AttrIcon; // Empty: none

    [MaxBytes(128)]
    public string AttrTopColor; // Top of the gradient; empty: no gradient

    [MaxBytes(128)]
    public string AttrBtnColor; // Bottom of the gradient

    [MaxBytes(128)]
    public string AttrColor;

    [MaxBytes(128)]
    public string AttrOutlineColor;
    public float FontSize;
    public float AttrBaseScale;
    public float AttrTweenScale; // Scale that an ordinary hit pops to
    public float AttrCritTweenScale; // Scale that a critical hit pops to
    public float AttrSpeed; // How fast an ordinary hit rises
    public float AttrCritSpeed; // How fast a critical hit rises
    public float AttrMove; // How far it rises
    public float LifeTime;
    public float OffsetX;
}

/// <summary>How a skill comes to be cast.</summary>
[InBattle]
public enum SkillType
{
    ACTIVE_SKILL = 0,
    ATTACH_SKILL = 1,
    AUTO_ACTIVE_SKILL = 2,
}

/// <summary>Whose skill it is.</summary>
public enum SkillCastType
{
    SKILL_CAST_TYPE_NONE = 0,
    SKILL_CAST_TYPE_ROBOT = 1,
    SKILL_CAST_TYPE_GUN = 2,
    SKILL_CAST_TYPE_FASHION = 3,
    SKILL_CAST_TYPE_WALL = 4,
    SKILL_CAST_TYPE_ACTIVE = 5,
}

/// <summary>When the cooldown starts to run.</summary>
[InBattle]
public enum SkillCDMode
{
    CD_MODE_NORMAL = 0,
    CD_MODE_IGNORE_DURATION = 1, // From the moment at which the skill is cast
}

/// <summary>The elements.</summary>
[InBattle]
public enum SkillMagicType
{
    SKILL_MAGIC_NONE = 0,
    SKILL_MAGIC_PHYSICAL = 1,
    SKILL_MAGIC_ICE = 2,
    SKILL_MAGIC_FIRE = 3,
    SKILL_MAGIC_POISON = 4,
    SKILL_MAGIC_THUNDER = 5,
}

/// <summary>The kinds of damage.</summary>
[InBattle]
public enum SkillDamageType
{
    SKILL_DAMAGE_NONE = 0,
    SKILL_DAMAGE_BULLET = 1,
    SKILL_DAMAGE_BOOM = 2,
    SKILL_DAMAGE_GROUND = 3,
}

/// <summary>The kinds of floating damage number.</summary>
public enum DamageType
{
    NormalDamage = 1,
    AddHp = 2,
    AddMP = 3,
    Shield = 4,
    MISS = 5,
    HeadShot = 6,
    MagicWind = 7,
    MagicPosion = 8,
    MagicIce = 9,
    MagicFire = 10,
    MagicThunder = 11,
    MagicPhysical = 12,
    MagicLight = 13,
    Crit = 14,
    Immunity = 15,
    ADDHit = 16,
    ReductionHit = 17,
}

/// <summary>What an effect variant depends on.</summary>
public enum EffectGroupParamType
{
    GROUP_PARAM_TYPE_SKILL = 1,
    GROUP_PARAM_TYPE_SKINID = 2,
}
