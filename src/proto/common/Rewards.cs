using Holm.Core;

namespace Holm.Proto;

[Record]
public sealed partial class CSBootyAwardList
{
    public int AwardItemCnt;
    [Counted(nameof(AwardItemCnt), 48)] public CSBootyAwardItem[] AwardItem;
}

[Record]
public sealed partial class CSBootyAwardItem
{
    public int AwardItemType;
    public int AwardItemID;
    public int AwardItemCnt;
    [Fixed(3)] public int[] AwardItemParam;
    [Fixed(2)] public int[] AwardItemRunParam;
}
