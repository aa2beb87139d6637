/*
 * Claims daily rewards by two separate keys, a mission's ID or the activity degree that opens a
 * box, each answered with a result and the booty. A third pair sends a string of at most 64 bytes
 * and gets back only a result.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Takes a mission's reward.</summary>
[Message(12602)]
public sealed partial class CSDrawnDailyMissionAwardReq
{
    public uint MissionID;
}

[Message(12603)]
public sealed partial class CSDrawnDailyMissionAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Takes a box.</summary>
[Message(12604)]
public sealed partial class CSDrawnDailyActiveAwardReq
{
    public uint ActiveDegree; // the activity that opens it
}

[Message(12605)]
public sealed partial class CSDrawnDailyActiveAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(12608)]
public sealed partial class CSDailyMissionReq
{
    [MaxBytes(64)]
    public string MahjongTable;
}

[Message(12609)]
public sealed partial class CSDailyMissionRes
{
    public ProtoResult Result;
}
