using Holm.Core;

namespace Holm.Proto;

/// <summary>The guild is no more.</summary>
[Message(7826)]
public sealed partial class CSNotifyLeagueDissolve
{
    public byte Reserved;
}

/// <summary>Wants the leader replaced.</summary>
[Message(7828)]
public sealed partial class CSLeagueImpeachmentReq
{
    public byte Reserved;
}

[Message(7829)]
public sealed partial class CSLeagueImpeachmentRes
{
    public ProtoResult Result;
}

/// <summary>Asks for a guild's data.</summary>
[Message(7835)]
public sealed partial class CSGetLeagueDataReq
{
    public ulong LeagueID;
}

/// <summary>The guild; the outcome stands last here.</summary>
[Message(7836)]
public sealed partial class CSGetLeagueDataRes
{
    public LeagueBaseData LeagueBaseData;
    public LeagueMemberData LeagueMemberData;
    public ProtoResult Result;
}

[Message(7837)]
public sealed partial class CSLeagueMovePosReq
{
    public byte Reserve;
}

[Message(7838)]
public sealed partial class CSLeagueMovePosRes
{
    public ProtoResult Result;
}
