/*
 * Tells of up to ten winners, each with a name of at most 64 bytes and the booty won;
 * GlobalDataCnt says how many entries count.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>What others won.</summary>
[Message(10650)]
public sealed partial class CSNotifyGlobalXianJunActData
{
    public uint Idx;
    public uint GlobalDataCnt;

    [Counted(nameof(GlobalDataCnt), 10)]
    public CSGlobalXianJunActDataEntry[] GlobalDataList;
}

/// <summary>A winner.</summary>
[Record]
public sealed partial class CSGlobalXianJunActDataEntry
{
    [MaxBytes(64)]
    public string Name;
    public CSBootyAwardList AwardList;
}
