using Holm.Core;

namespace ResDef;

/// <summary>One gem.</summary>
[Record, TableKey(nameof(ItemID))]
public sealed partial class GemBaseConfig
{
    public int ItemID;
    [MaxBytes(64)] public string Name;
    [MaxBytes(1024)] public string Desc; // description, a format text with up to three placeholders
    public int DescParamCnt; // number of description parameters in use, 0 to 3
    public float DescParam1; // first description parameter
    public float DescParam2; // second description parameter
    public float DescParam3; // third description parameter
    public int Quality; // quality; the merge and re-roll tables are keyed by it
    public int BindPart; // equipment slot the gem is set into, an EquipPosDefine value 
    public int GemType;
    [References(typeof(BuildConfig))] public int BuildID; // battle build the gem grants
    [References(typeof(BuffConfig))] public int BuffID;
    public int UnlockType;
    public int UnlockParam;
    public ResAttrImpactData Attr;
    public uint AttrLibraryID;
    public uint MaxStack; // largest stack
    [MaxBytes(128)] public string Icon;
    public uint FightVal;
    [Fixed(4)] public uint[] LinkSkill; // linked skills
    public byte isExShow;
}

/// <summary>Merge rule of one result quality.</summary>
[Record, TableKey(nameof(Quality))]
public sealed partial class GemComposeConfig
{
    public int Quality; // quality of the gem produced
    public int NeedQuality; // quality of the gems used up
    public int NeedNum; // gems used up for one merge
}

/// <summary>Re-roll rule of one quality.</summary>
[Record, TableKey(nameof(Quality))]
public sealed partial class GemRollConfig
{
    public int Quality;
    public byte CanRoll; // 1 when gems of this quality can be re-rolled
    [References(typeof(GoodsConfig))] public int CostItemID; // item paid for a re-roll
    public int CostItemNum; // count of that item
    public int Score;
}
