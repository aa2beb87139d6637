using Holm.Core;

namespace ResDef;

/// <summary>One skill.</summary>
[Record, TableKey(nameof(SkillID))]
public sealed partial class SkillBaseConfg
{
    public uint SkillID;
    [MaxBytes(128)] public string SkillName;
    [MaxBytes(256)] public string SkillDesc;
    public byte SkillType; // SkillType
    public byte CloseAutoUse; // 1: an auto-active skill is not cast automatically
    public byte SkillRangeType;
    public byte DisableMove;
    public byte NotAffectByAttr; // 1: attributes do not change the skill
    [MaxBytes(256)] public string SkillIcon;
    public byte finalNeedShow;
    public uint GCDID; // shared cooldown group
    public uint SkillDispID; // skill timeline id
    public uint CostMP;
    public float CostMana;
    public float SkillCD; // cooldown, seconds
    public int SkillCDMode; // SkillCDMode
    public float SkillDurationTime; // duration, seconds
    public int DynamicCD; // non-zero: the cooldown is dynamic
    [Fixed(12)] public SkillAttrDamageData[] AttrDamageData; // damage entries
    [Fixed(4), References(typeof(BuffConfig))] public int[] BuffID; // buffs the skill applies (0 for an empty slot)
    public int NoTargetCaster; // non-zero: the skill is cast even without a target
    public byte CanBeSilence; // 1: silence stops the skill
    public byte SkillCastType; // SkillCastType
}

/// <summary>One damage entry of a skill or a buff.</summary>
[Record]
public sealed partial class SkillAttrDamageData
{
    public int MagicType; // SkillMagicType
    public int DamageType; // SkillDamageType
    public int AttrType; // attribute kind the damage is based on
    public float Param1; // damage multiplier
    public float Param2; // damage added after the multiplier
    public float Param3;
}

/// <summary>One sub-skill.</summary>
[Record, TableKey(nameof(SkillID))]
public sealed partial class SubSkillConfg
{
    public uint SkillID;
    [MaxBytes(256)] public string SkillIcon;
    public float SkillDurationTime;
    public int SkillDurationMode;
    public int SkillDispID; // skill timeline id
}

/// <summary>The values of a sub-skill from one stack count on, in ascending order.</summary>
[Record, TableKey(nameof(SkillID), nameof(StackNum))]
public sealed partial class SubSkillAttrConfig
{
    [References(typeof(SkillBaseConfg))] public uint SkillID;
    public int StackNum; // stack count from which the row applies
    public int AddCount;
    public float DamageRatio;
    public float FiveEleDamageRatio; // five-element damage ratio
}

/// <summary>One variant of an effect group.</summary>
[Record, TableGroup(nameof(EffectGroupID))]
public sealed partial class SkillEffectGroupConfig
{
    public uint EffectGroupID;
    // EffectGroupParamType: 1 the row applies to the skill EffectGroupParam; 2 the row applies when the caster owns the weapon skin
    // EffectGroupParam, and a type 2 row with EffectGroupParam 0 is the group's fallback
    public uint EffectGroupParamType;
    public uint EffectGroupParam; // skill id or weapon skin id
    public uint Count;
    [Fixed(3), MaxBytes(256)] public string[] EffectPath; // effect assets; the first is the one used
    public byte KeepEffectSelfFoward; // 1: the effect keeps its own forward direction
}

/// <summary>The look of one kind of floating damage number.</summary>
[Record, TableKey(nameof(AttrID))]
public sealed partial class DamageFontBaseConfig
{
    public int AttrID; // kind of number, DamageType
    public uint AttrName; // text id of a label shown with the number, 0 for none
    public int AttrForm;
    [MaxBytes(128)] public string AttrIcon; // icon sprite, empty for none
    [MaxBytes(128)] public string AttrTopColor; // colour of the top of the gradient, empty for no gradient
    [MaxBytes(128)] public string AttrBtnColor; // colour of the bottom of the gradient
    [MaxBytes(128)] public string AttrColor; // text colour
    [MaxBytes(128)] public string AttrOutlineColor; // outline colour
    public float FontSize;
    public float AttrBaseScale; // starting scale
    public float AttrTweenScale; // scale of the pop animation of an ordinary hit
    public float AttrCritTweenScale; // scale of the pop animation of a critical hit
    public float AttrSpeed; // rising speed of an ordinary hit
    public float AttrCritSpeed; // rising speed of a critical hit
    public float AttrMove; // distance moved
    public float LifeTime;
    public float OffsetX; // horizontal offset
}

public enum SkillType
{
    ACTIVE_SKILL = 0, ATTACH_SKILL = 1, AUTO_ACTIVE_SKILL = 2,
}

public enum SkillCastType
{
    SKILL_CAST_TYPE_NONE = 0, SKILL_CAST_TYPE_ROBOT = 1, SKILL_CAST_TYPE_GUN = 2, SKILL_CAST_TYPE_FASHION = 3, SKILL_CAST_TYPE_WALL = 4,
    SKILL_CAST_TYPE_ACTIVE = 5,
}

public enum SkillCDMode
{
    CD_MODE_NORMAL = 0, CD_MODE_IGNORE_DURATION = 1,
}

public enum SkillMagicType
{
    SKILL_MAGIC_NONE = 0, SKILL_MAGIC_PHYSICAL = 1, SKILL_MAGIC_ICE = 2, SKILL_MAGIC_FIRE = 3, SKILL_MAGIC_POISON = 4,
    SKILL_MAGIC_THUNDER = 5,
}

public enum SkillDamageType
{
    SKILL_DAMAGE_NONE = 0, SKILL_DAMAGE_BULLET = 1, SKILL_DAMAGE_BOOM = 2, SKILL_DAMAGE_GROUND = 3,
}

public enum EffectGroupParamType
{
    GROUP_PARAM_TYPE_SKILL = 1, GROUP_PARAM_TYPE_SKINID = 2,
}
