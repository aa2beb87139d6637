using Holm.Core;

namespace ResDef;

/// <summary>One row of a reward; all rows of an id are given together.</summary>
[Record, TableGroup(nameof(BootyID))]
public sealed partial class BootyConfig
{
    public uint BootyID;
    public int BootyType; // 1: counted in the preview of a battle
    public int AwardCnt;
    public int RandParam;
    public int MinLevel;
    public int MaxLevel;
    public int MinNormalChapterID;
    public int MaxNormalChapterID;
    public int ItemType; // BootyItemType
    public int ItemID; // Item, equipment, EquipBootyConfig row or bag weapon, by ItemType; 0 for a currency
    public int ItemCnt;

    [Fixed(3)]
    public int[] ItemParam; // The first is the quality of equipment; 0: BootyQuality
    public uint BootyQuality; // Higher ones are shown first
}
