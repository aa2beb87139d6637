using Holm.Core;

namespace Holm.Proto;

/// <summary>The player's own fights with the guild's boss, and the rewards taken.</summary>
[Message(7871)]
public sealed partial class CSNotifyRoleLeagueBossData
{
    public int ChallengeCnt;
    public uint HelpCnt; // times the player inspired the others
    public uint Progress;
    public uint PersonalAwardRecordCnt;

    [Counted(nameof(PersonalAwardRecordCnt), 10)]
    public uint[] PersonalAwardRecordList;
    public uint LeagueAwardRecordCnt;

    [Counted(nameof(LeagueAwardRecordCnt), 10)]
    public uint[] LeagueAwardRecordList;
}

/// <summary>The whole guild's fight with its boss.</summary>
[Message(7872)]
public sealed partial class CSNotifyLeagueBossData
{
    public LeagueBossData BossData;
}

/// <summary>Inspires the others.</summary>
[Message(7873)]
public sealed partial class CSLeagueBossHelpReq
{
    public byte Reserve;
}

[Message(7874)]
public sealed partial class CSLeagueBossHelpRes
{
    public ProtoResult Result;
}

/// <summary>Chooses how strong the boss is.</summary>
[Message(7875)]
public sealed partial class CSLeagueBossChangeDifficultyReq
{
    public int Difficulty;
}

[Message(7876)]
public sealed partial class CSLeagueBossChangeDifficultyRes
{
    public ProtoResult Result;
}

/// <summary>Takes all rewards of a kind that are due.</summary>
[Message(7877)]
public sealed partial class CSLeagueBossDrawAwardReq
{
    public int LeagueBossAwardType; // 1 the guild's, 2 the player's own
}

[Message(7878)]
public sealed partial class CSLeagueBossDrawAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
