using Holm.Core;

namespace ResDef;

/// <summary>One costume.</summary>
[Record, TableKey(nameof(FashionID))]
public sealed partial class FashionConfig
{
    public uint FashionID; // the costume id
    [MaxBytes(64)] public string Name;
    public byte FashionType; // FashionType
    [MaxBytes(64)] public string IconMale; // icon for a male body type
    [MaxBytes(64)] public string IconFemale; // icon for a female body type
    public byte Quality; // quality, a ColorQuality value 
    [References(typeof(GoodsConfig))] public uint ActiveItemID; // item consumed to activate the costume
    public uint ActiveItemCnt; // how many of it
    [References(typeof(ModelConfig))] public uint ModelID; // the model shown with the costume
    public uint Sort;
    public uint SkillType;
    [References(typeof(SkillBaseConfg))] public uint RelationSkillID; // the battle skill the costume brings
    public uint UnlockCondition;
    public byte ShowType; // show type of costumes
    public uint BulletID; // for gun costumes, the bullet the costume fires; the gun costume of a bullet is found by kind and bullet
    [MaxBytes(64)] public string BulletIcon;
    [References(typeof(BuildConfig))] public uint BuildID; // the random-build entry the costume brings into battle
    [MaxBytes(64)] public string UnLockDecs; // text describing how the costume is obtained
    [References(typeof(BagWeaponConfig))] public uint WeaponID; // for weapon costumes, the bag weapon re-skinned; 0 otherwise
    public int SampleID;
}

/// <summary>One star of one costume: what it shows and grants, and what the next star costs. The top star has no first consume item or no row after it.</summary>
[Record, TableKey(nameof(FashionID), nameof(FashionStar))]
public sealed partial class FashionUpStarConfig
{
    [References(typeof(FashionConfig))] public uint FashionID; // the costume
    public int FashionStar; // the star, from 1
    [MaxBytes(64)] public string StarIcon;
    // the items consumed to reach the next star: [0] the main item, [1] the other item; each entry is an item id and a count (ConsumeItemEntry)
    [Fixed(2)] public ConsumeItemEntry[] Consume;
    [MaxBytes(64)] public string SkillIcon; // icon of the costume skill at this star
    [References(typeof(BuildConfig))] public uint AttrBuildID; // the build entry whose attributes this star shows
    [Fixed(2), References(typeof(BuildConfig))] public uint[] BuildID; // build entries unlocked at this star
    [MaxBytes(256)] public string EffectNameDesc; // name of the star's effect
    [MaxBytes(512)] public string EffectDesc; // description of the star's effect
    [Fixed(3)] public ResAttrImpactData[] ImpactData; // attributes granted at this star 
}

/// <summary>One skill slot of one costume kind.</summary>
[Record, TableKey(nameof(SlotID), nameof(Type))]
public sealed partial class FashionSlotConfig
{
    public int SlotID; // the slot number
    public int Type; // the costume kind the slot belongs to (FashionType)
    public int UnlockParam; // the player level at which the slot opens
}

/// <summary>The merge-bag skin of one bag costume.</summary>
[Record, TableKey(nameof(ID))]
public sealed partial class BagRelationConfig
{
    public uint ID; // the bag costume's id
    [MaxBytes(1024)] public string UpIcon; // sprite of the top border piece
    [MaxBytes(1024)] public string LeftRightIcon; // sprite of the left and right border pieces (the right one mirrored)
    [MaxBytes(1024)] public string GridIcon; // sprite of the grid background
    [MaxBytes(1024)] public string DownIcon; // sprite of the bottom border piece
    [Fixed(4)] public BagRelationPosData[] BagRelationPosData; // placement of the four border pieces in the order top, left, right, bottom
    [MaxBytes(128)] public string NotOpenGridColor; // colour of a locked grid cell, as a colour string
    [MaxBytes(128)] public string OpenGridColor; // colour of an open grid cell
    public float GridBgOffsetX; // the grid background grows by this much on the left and on the right
    public float GridBgOffsetY; // the grid background grows by this much at the top and at the bottom
}

/// <summary>The placement of one border piece.</summary>
[Record]
public sealed partial class BagRelationPosData
{
    public float PosX; // anchored x position
    public float PosY; // anchored y position
    public float UIScale; // uniform scale; the right piece (the third entry) takes the negated scale on x
}

public enum FashionType
{
    FashionTypeNone = 0, ClothFashionType = 1, GunFashionType = 2, BagFashionType = 3, WallFashionType = 4, WeaponFashionType = 5,
    TypeNum = 6,
}

public enum FashionShowType
{
    Show = 0, ActiveConditionShow = 1, Hide = 2,
}
