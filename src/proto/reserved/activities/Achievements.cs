/*
 * Claims one achievement's reward: the request names the achievement, and the answer carries a
 * result and the booty.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Takes an achievement's reward.</summary>
[Message(12503)]
public sealed partial class CSDrawnAchieveAwardReq
{
    public uint AchieveID;
}

[Message(12504)]
public sealed partial class CSDrawnAchieveAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}
