using Holm.Core;

namespace Holm.Proto;

public enum TeamCardType
{
    TEAM_CARD_TYPE_NORMAL = 1,
    TEAM_CARD_TYPE_LEAGUE = 2,
}

[Message(4100)]
public sealed partial class CSInviteFriendBattleReq
{
    public int RoleCnt;
    [Counted(nameof(RoleCnt), 100)] public CSInviteFriendEntry[] RoleList;
    public ChapterInfo Chapter;
}

[Record]
public sealed partial class CSInviteFriendEntry
{
    public ulong RoleID;
    public uint Uin;
}

[Message(4101)]
public sealed partial class CSInviteFriendBattleRes
{
    public ProtoResult Result;
}

[Message(4102, Member = "CSNotifyInviteBattle")]
public sealed partial class CSNotifyInviteBattle
{
    public CSRoleBaseShowData InviteRoleBaseData;
    public ChapterInfo Chapter;
    public ProtoResult Result;
    public int RedoubleCnt;
    public int BattleMgrInstanceID;
}

[Message(4103)]
public sealed partial class CSAccpetInviteBattleReq
{
    public ulong RoleID;
    public uint Uin;
    public ChapterInfo Chapter;
    public int RedoubleCnt;
    public int BattleMgrInstanceID;
}

[Message(4104)]
public sealed partial class CSAccpetInviteBattleRes
{
    public ProtoResult Result;
}

[Message(4105)]
public sealed partial class CSRefuseInviteBattleReq
{
    public ulong RoleID;
    public uint Uin;
}

[Message(4106)]
public sealed partial class CSNotifyRefuseInviteBattle
{
    public ulong RefuseRoleID;
    [MaxBytes(64)] public string RefuseRoleName;
}

[Message(4107)]
public sealed partial class CSNotifyTeamPlayerData
{
    public ChapterInfo Chapter;
    public byte PlayerCount;
    [Counted(nameof(PlayerCount), 2)] public CSBattleTeamPlayerEntry[] TeamPlayerData;
}

[Record]
public sealed partial class CSBattleTeamPlayerEntry
{
    public CSRoleBaseShowData RoleBaseData;
    public byte IsCaptain;
}

[Message(4108)]
public sealed partial class CSKickBattleTeamPlayerReq
{
    public ulong RoleID;
}

[Message(4109)]
public sealed partial class CSKickBattleTeamPlayerRes
{
    public ProtoResult Result;
}

[Message(4110)]
public sealed partial class CSLeaveBattleTeamReq
{
    public byte Reserve;
}

[Message(4111)]
public sealed partial class CSLeaveBattleTeamRes
{
    public ProtoResult Result;
}

[Message(4112)]
public sealed partial class CSTeamChangeSelectChapterReq
{
    public ChapterInfo Chapter;
}

[Message(4113)]
public sealed partial class CSTeamChangeSelectChapterRes
{
    public ProtoResult Result;
}

[Message(4114)]
public sealed partial class CSUrgeBattleStartReq
{
    public byte Reserve;
}

[Message(4115)]
public sealed partial class CSNotifyUrgeBattleStart
{
    public ulong RoleID;
}

[Message(4175)]
public sealed partial class CSSendTeamCardReq
{
    public byte Type;
    public ChapterInfo ChapterInfo;
}

[Message(4176)]
public sealed partial class CSSendTeamCardRes
{
    public byte Type;
    public ProtoResult Result;
}

[Message(4177)]
public sealed partial class CSAcceptTeamCardReq
{
    public byte Type;
    public ulong SendRoleID;
    public int SendUin;
    public ChapterInfo ChapterInfo;
}

[Message(4178)]
public sealed partial class CSAcceptTeamCardRes
{
    public ulong SendRoleID;
    public byte Status;
    public ProtoResult Result;
}
