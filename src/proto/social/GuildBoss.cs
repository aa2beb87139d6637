using Holm.Core;

namespace Holm.Proto;

[Message(7871)]
public sealed partial class CSNotifyRoleLeagueBossData
{
    public int ChallengeCnt;
    public uint HelpCnt;
    public uint Progress;
    public uint PersonalAwardRecordCnt;
    [Counted(nameof(PersonalAwardRecordCnt), 10)] public uint[] PersonalAwardRecordList;
    public uint LeagueAwardRecordCnt;
    [Counted(nameof(LeagueAwardRecordCnt), 10)] public uint[] LeagueAwardRecordList;
}

[Message(7872)]
public sealed partial class CSNotifyLeagueBossData
{
    public LeagueBossData BossData;
}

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

[Message(7877)]
public sealed partial class CSLeagueBossDrawAwardReq
{
    public int LeagueBossAwardType;
}

[Message(7878)]
public sealed partial class CSLeagueBossDrawAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
