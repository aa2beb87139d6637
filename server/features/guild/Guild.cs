namespace Holm.Server;

/// <summary>A guild, kept under its id.</summary>
[Saved("Guild")]
internal sealed class Guild
{
    public ulong Id;
    public string Name = "",
        Declaration = "",
        Notice = "";
    public int Flag,
        Totem,
        Exp;
    public int Level = 1;
    public CSLeagueJoinCondition Condition = new();
    public uint CreateTime,
        NextRenameTime;
    public List<GuildMember> Members = [];
    public List<GuildApplication> Applications = [];

    /// <summary>Whom the guild has refused or sent away, and from when he may ask it again.</summary>
    public Dictionary<ulong, uint> TurnedAway = [];

    /// <summary>The oldest first.</summary>
    public List<GuildEvent> Log = [];
    public List<GuildBuilder> Builders = [];

    /// <summary>Today's.</summary>
    public int BuildProgress,
        BuildExp;
    public GuildBargain? Bargain;
    public GuildHunt Hunt = new();

    /// <summary>When the next made-up player asks at the gate.</summary>
    public uint NextVisitorTime;

    public GuildMember Leader() => Members.First(member => member.Pos == LEAGUE_POS.LEAGUE_POS_LEADER);

    public GuildMember? Find(ulong roleId) => Members.Find(member => member.RoleId == roleId);

    public GuildMember Require(ulong roleId) => Find(roleId) ?? throw new Refusal(Why.NoSuchPlayer);
}

internal sealed class GuildMember
{
    public ulong RoleId;
    public LEAGUE_POS Pos = LEAGUE_POS.LEAGUE_POS_NORMAL;
    public uint JoinTime,
        Contribution;

    /// <summary>This week's.</summary>
    public uint Activity,
        BossBars;

    /// <summary>The last day on which a made-up member did his part.</summary>
    public int Day;
}

internal sealed record GuildApplication(ulong RoleId, uint Time);

internal sealed record GuildEvent(LEAGUE_LOG_TYPE Type, uint Time, string[] Words);

internal sealed record GuildBuilder(string Name, int Exp, uint Time);

internal sealed record GuildCut(ulong RoleId, string Name, int Amount, uint Time);

/// <summary>The pack of the week.</summary>
internal sealed class GuildBargain
{
    public uint GiftId,
        StartTime;
    public List<GuildCut> Cuts = [];
}

/// <summary>The guild against its boss.</summary>
internal sealed class GuildHunt
{
    public int Difficulty = 1;
    public int HighestBeaten,
        Cheers;
    public uint CheerTime;

    /// <summary>This week's.</summary>
    public uint Bars,
        Changes;
    public SortedSet<int> Beaten = [];
}

/// <summary>Where a player belongs. What he has done and taken is kept with him too, so another guild gives nothing twice.</summary>
[Saved("GuildTies")]
internal sealed class GuildTies
{
    /// <summary>0 for none.</summary>
    public ulong Guild;
    public uint LeaveTime;

    /// <summary>Some guild may hold an application of his; it spares looking through all of them.</summary>
    public bool HasAsked;
}

/// <summary>What a client is told anew at the end of a request.</summary>
[Flags]
internal enum GuildNews
{
    /// <summary>Record, members, applicants, log and boss in one; only this brings a new name or level to all windows.</summary>
    Guild = 1,
    Members = 2,
    Record = 4,
    Applicants = 8,
    Log = 16,
    Own = 32,
    Bargain = 64,
    Boss = 128,
    OwnBoss = 256,
    Boxes = 512,
    All = Boxes | Guild | Own | Bargain | OwnBoss,
}
