using Holm.Core;

namespace ResDef;

/// <summary>One row of a reward; all rows of an id are given together.</summary>
[Record, TableGroup(nameof(BootyID))]
public sealed partial class BootyConfig
{
    public uint BootyID; // reward id; all rows with this id form one reward
    public int BootyType; // row kind; the battle's reward preview counts only rows of kind 1
    public int AwardCnt;
    public int RandParam;
    public int MinLevel;
    public int MaxLevel;
    public int MinNormalChapterID;
    public int MaxNormalChapterID;
    public int ItemType; // the BootyItemType of the reward
    // what is given: an item id; for BOOTY_ITEM_TYPE_EQUIP an equipment id, for BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP an equipment-reward id, for
    // BOOTY_ITEM_TYPE_BAG_WEAPON a bag-weapon id; 0 for a currency, whose item is found from ItemType
    public int ItemID;
    public int ItemCnt; // amount, shown on the icon
    [Fixed(3)] public int[] ItemParam; // element 0 is the quality shown for equipment rewards; 0 there means BootyQuality
    // quality of the row; the battle's reward preview shows higher qualities first and equal qualities by ascending ItemID, adding up ItemCnt
    // of rows that compare equal
    public uint BootyQuality;
}
