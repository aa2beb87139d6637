using Holm.Core;

namespace Holm.Proto;

/// <summary>What a reply grants or a push promises.</summary>
[Record]
public sealed partial class CSBootyAwardList
{
    public int AwardItemCnt;

    [Counted(nameof(AwardItemCnt), 48)]
    public partial CSBootyAwardItem[] AwardItem { get; set; }
}

/// <summary>
/// One reward. What its id names depends on the kind: an item, a piece of equipment, a bag weapon; 0 stands for the kind itself, such as gold.
/// </summary>
[Record]
public sealed partial class CSBootyAwardItem
{
    public int AwardItemType; // BootyItemType
    public int AwardItemID;
    public int AwardItemCnt;

    [Fixed(3)]
    public int[] AwardItemParam; // [0]: quality of equipment; for equipment with fixed attributes the item that gives icon and name

    [Fixed(2)]
    public int[] AwardItemRunParam; // [0]: quality of the very piece, [1]: its prefix
}
