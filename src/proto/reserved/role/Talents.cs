/*
 * Learns normal and special talents through two pairs of the same shape, so the message number,
 * not a field, tells the two kinds apart.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Learns a talent.</summary>
[Message(3002)]
public sealed partial class CSActiviteNormalTalentReq
{
    public int TalentID;
}

[Message(3003)]
public sealed partial class CSActiviteNormalTalentRes
{
    public ProtoResult Result;
}

/// <summary>Learns a special talent.</summary>
[Message(3004)]
public sealed partial class CSActiviteSpecialTalentReq
{
    public int TalentID;
}

[Message(3005)]
public sealed partial class CSActiviteSpecialTalentRes
{
    public ProtoResult Result;
}
