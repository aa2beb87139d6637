using Holm.Core;

namespace ResDef;

/// <summary>One costume.</summary>
[Record, TableKey(nameof(FashionID))]
public sealed partial class FashionConfig
{
    [InBattle]
    public uint FashionID;

    [MaxBytes(64)]
    public string Name;

    [InBattle]
    public byte FashionType; // FashionType

    [InBattle, MaxBytes(64)]
    public string IconMale;

    [InBattle, MaxBytes(64)]
    public string IconFemale;
    public byte Quality; // ColorQuality

    [References(typeof(GoodsConfig))]
    public uint ActiveItemID; // Spent to activate it
    public uint ActiveItemCnt;

    [InBattle, References(typeof(ModelConfig), typeof(WeaponClothModelConfig))]
    public uint ModelID;
    public uint Sort;

    [InBattle]
    public uint SkillType;

    [InBattle, References(typeof(SkillBaseConfg))]
    public uint RelationSkillID; // Brought into battle
    public uint UnlockCondition;
    public byte ShowType; // FashionShowType

    [InBattle]
    public uint BulletID; // What a gun costume fires

    [MaxBytes(64)]
    public string BulletIcon;

    [InBattle, References(typeof(BuildConfig))]
    public uint BuildID; // Brought into battle

    [MaxBytes(64)]
    public string UnLockDecs; // How to obtain it

    [InBattle, References(typeof(BagWeaponConfig))]
    public uint WeaponID; // For weapon costumes, the weapon

    [References(typeof(SampleLevelConfig))]
    public int SampleID;
}

/// <summary>One star of one costume: what it grants and what the next star costs. The top one has no row after it.</summary>
[Record, TableKey(nameof(FashionID), nameof(FashionStar))]
public sealed partial class FashionUpStarConfig
{
    [InBattle, References(typeof(FashionConfig))]
    public uint FashionID;

    [InBattle]
    public int FashionStar; // From 1

    [MaxBytes(64)]
    public string StarIcon;

    [Fixed(2)]
    public ConsumeItemEntry[] Consume; // For the next star: the main item, then the other

    [MaxBytes(64)]
    public string SkillIcon;

    [References(typeof(BuildConfig))]
    public uint AttrBuildID; // Its attributes are shown

    [InBattle, Fixed(2), References(typeof(BuildConfig))]
    public uint[] BuildID; // Unlocked at this star

    [MaxBytes(256)]
    public string EffectNameDesc;

    [MaxBytes(512)]
    public string EffectDesc;

    [InBattle, Fixed(3)]
    public ResAttrImpactData[] ImpactData;
}

/// <summary>One skill slot of one costume kind.</summary>
[Record, TableKey(nameof(SlotID), nameof(Type))]
public sealed partial class FashionSlotConfig
{
    public int SlotID;
    public int Type; // FashionType
    public int UnlockParam; // Player level
}

/// <summary>The merge-bag skin of one bag costume.</summary>
[Record, TableKey(nameof(ID))]
public sealed partial class BagRelationConfig
{
    [References(typeof(FashionConfig))]
    public uint ID;

    [MaxBytes(1024)]
    public string UpIcon; // Borders and background of the grid

    [MaxBytes(1024)]
    public string LeftRightIcon; // Mirrored on the right

    [MaxBytes(1024)]
    public string GridIcon;

    [MaxBytes(1024)]
    public string DownIcon;

    [Fixed(4)]
    public BagRelationPosData[] BagRelationPosData; // Borders: top, left, right, bottom

    [MaxBytes(128)]
    public string NotOpenGridColor;

    [MaxBytes(128)]
    public string OpenGridColor;
    public float GridBgOffsetX; // How far the background reaches out on each side
    public float GridBgOffsetY;
}

/// <summary>The placement of one border piece.</summary>
[Record]
public sealed partial class BagRelationPosData
{
    public float PosX;
    public float PosY;
    public float UIScale;
}

/// <summary>What a costume re-skins.</summary>
public enum FashionType
{
    FashionTypeNone = 0,
    ClothFashionType = 1,
    GunFashionType = 2,
    BagFashionType = 3,
    WallFashionType = 4,
    WeaponFashionType = 5,
    TypeNum = 6,
}

/// <summary>When a costume is listed.</summary>
public enum FashionShowType
{
    Show = 0,
    ActiveConditionShow = 1,
    Hide = 2,
}
