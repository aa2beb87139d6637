/*
 * Claims festival rewards by mission, by degree, or all at once. The three answers share one
 * layout, a result and a single booty list, so the answer to the last doesn't say which missions
 * or degrees paid out.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Takes a mission's reward.</summary>
[Message(10342)]
public sealed partial class CSDrawnFestivalMissionAwardReq
{
    public uint MissionID;
}

[Message(10343)]
public sealed partial class CSDrawnFestivalMissionAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Takes a reward for points.</summary>
[Message(10344)]
public sealed partial class CSDrawnFestivalDegreeAwardReq
{
    public uint ActiveDegree;
}

[Message(10345)]
public sealed partial class CSDrawnFestivalDegreeAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Takes all that are due.</summary>
[Message(10346)]
public sealed partial class CSFestivalMissionAllAwardReq
{
    /// <summary>
    /// Selects nothing: the message's ID alone makes the request.
    /// </summary>
    public byte Reserve;
}

[Message(10347)]
public sealed partial class CSFestivalMissionAllAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}
