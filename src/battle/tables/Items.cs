namespace Holm.Battle.Tables;

/// <summary>An item function value and three parameters.</summary>
[BattleRecord]
public sealed partial class ItemFuncData
{
    public byte FuncValue;

    [Fixed(3)]
    public int[] ArrFuncParam;
}

/// <summary>An item usable in battle: required level, the text shown when it cannot be used, its function.</summary>
[BattleRecord]
public sealed partial class GoodsConfig
{
    public uint ItemID;
    public uint UseLevel;

    [MaxBytes(64)]
    public string CanotUseTip;
    public ItemFuncData Func;
}

/// <summary>A fashion (skin): type, icons, model, skill type, related skill, bullet, build, weapon.</summary>
[BattleRecord]
public sealed partial class FashionConfig
{
    public uint FashionID;
    public byte FashionType;

    [MaxBytes(64)]
    public string IconMale;

    [MaxBytes(64)]
    public string IconFemale;
    public uint ModelID;
    public uint SkillType;
    public uint RelationSkillID;
    public uint BulletID;
    public uint BuildID;
    public uint WeaponID;
}

/// <summary>A fashion at one star: two builds and three modifiers.</summary>
[BattleRecord]
public sealed partial class FashionUpStarConfig
{
    public uint FashionID;
    public int FashionStar;

    [Fixed(2)]
    public uint[] BuildID;

    [Fixed(3)]
    public ResAttrImpactData[] ImpactData;
}

/// <summary>A gem: build, buff, one modifier, attribute library.</summary>
[BattleRecord]
public sealed partial class GemBaseConfig
{
    public int ItemID;
    public int BuildID;
    public int BuffID;
    public ResAttrImpactData Attr;
    public uint AttrLibraryID;
}

/// <summary>A pet at one star: quality, level limit, four skills, damage ratio.</summary>
[BattleRecord]
public sealed partial class PetUpStarConfig
{
    public uint PetID;
    public uint PetStar;
    public int Quality;
    public int QualityLev;
    public int MaxLevelLimit;

    [Fixed(4)]
    public uint[] PetSkillList;
    public FP FightDamageRatio;
}

/// <summary>A pet skill: type and five parameters.</summary>
[BattleRecord]
public sealed partial class PetSkillConfig
{
    public uint SkillId;
    public uint SkillType;

    [Fixed(5)]
    public int[] SkillParam;
}
