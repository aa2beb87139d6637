using Holm.Core;

namespace ResDef;

/// <summary>One gem.</summary>
[Record, TableKey(nameof(ItemID))]
public sealed partial class GemBaseConfig
{
    [InBattle]
    public int ItemID;

    [MaxBytes(64)]
    public string Name;

    [MaxBytes(1024)]
    public string Desc; // With up to three placeholders
    public int DescParamCnt; // Placeholders in use, 0 to 3
    public float DescParam1;
    public float DescParam2;
    public float DescParam3;
    public int Quality; // Key of the merge and re-roll tables
    public int BindPart; // EquipPosDefine of the equipment it is set into
    public int GemType;

    [InBattle, References(typeof(BuildConfig))]
    public int BuildID; // Granted in battle

    [InBattle, References(typeof(BuffConfig))]
    public int BuffID;
    public int UnlockType;
    public int UnlockParam;

    [InBattle]
    public ResAttrImpactData Attr;

    [InBattle]
    public uint AttrLibraryID;
    public uint MaxStack;

    [MaxBytes(128)]
    public string Icon;
    public uint FightVal;

    [Fixed(4), References(typeof(SkillBaseConfg))]
    public uint[] LinkSkill;
    public byte isExShow;
}

/// <summary>Merge rule of one result quality.</summary>
[Record, TableKey(nameof(Quality))]
public sealed partial class GemComposeConfig
{
    public int Quality; // Quality of the gem produced
    public int NeedQuality; // Quality of the gems used up
    public int NeedNum; // Gems used up for one merge
}

/// <summary>Re-roll rule of one quality.</summary>
[Record, TableKey(nameof(Quality))]
public sealed partial class GemRollConfig
{
    public int Quality;
    public byte CanRoll; // 1: gems of this quality can be re-rolled

    [References(typeof(GoodsConfig))]
    public int CostItemID; // Item paid for a re-roll
    public int CostItemNum;
    public int Score;
}
