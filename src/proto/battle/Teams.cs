using Holm.Core;

namespace Holm.Proto;

/// <summary>Where a recruit card hangs.</summary>
public enum TeamCardType
{
    TEAM_CARD_TYPE_NORMAL = 1,
    TEAM_CARD_TYPE_LEAGUE = 2,
}

/// <summary>Invites players into the room, for a chapter.</summary>
[Message(4100)]
public sealed partial class CSInviteFriendBattleReq
{
    public int RoleCnt;

    [Counted(nameof(RoleCnt), 100)]
    public CSInviteFriendEntry[] RoleList;
    public ChapterInfo Chapter;
}

/// <summary>A player to invite.</summary>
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

/// <summary>An invitation. The last two numbers go back with the answer.</summary>
[Message(4102, Member = "CSNotifyInviteBattle")]
public sealed partial class CSNotifyInviteBattle
{
    public CSRoleBaseShowData InviteRoleBaseData;
    public ChapterInfo Chapter;
    public ProtoResult Result;
    public int RedoubleCnt;
    public int BattleMgrInstanceID;
}

/// <summary>Joins the room of an invitation.</summary>
[Message(4103)]
public sealed partial class CSAccpetInviteBattleReq
{
    public ulong RoleID; // who invited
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

/// <summary>Declines an invitation; has no reply.</summary>
[Message(4105)]
public sealed partial class CSRefuseInviteBattleReq
{
    public ulong RoleID; // who invited
    public uint Uin;
}

/// <summary>An invited player declined.</summary>
[Message(4106)]
public sealed partial class CSNotifyRefuseInviteBattle
{
    public ulong RefuseRoleID;

    [MaxBytes(64)]
    public string RefuseRoleName;
}

/// <summary>Who is in the room; nobody once it is closed.</summary>
[Message(4107)]
public sealed partial class CSNotifyTeamPlayerData
{
    public ChapterInfo Chapter;
    public byte PlayerCount;

    [Counted(nameof(PlayerCount), 2)]
    public CSBattleTeamPlayerEntry[] TeamPlayerData;
}

/// <summary>A player in the room.</summary>
[Record]
public sealed partial class CSBattleTeamPlayerEntry
{
    public CSRoleBaseShowData RoleBaseData;
    public byte IsCaptain; // 1: leads the room
}

/// <summary>Sends a player out of the room.</summary>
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

/// <summary>Leaves the room.</summary>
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

/// <summary>Chooses another chapter for the room.</summary>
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

/// <summary>Asks the captain to begin; has no reply.</summary>
[Message(4114)]
public sealed partial class CSUrgeBattleStartReq
{
    public byte Reserve;
}

/// <summary>A player asks to begin.</summary>
[Message(4115)]
public sealed partial class CSNotifyUrgeBattleStart
{
    public ulong RoleID;
}

/// <summary>Hangs a recruit card into the chat.</summary>
[Message(4175)]
public sealed partial class CSSendTeamCardReq
{
    public byte Type; // TeamCardType
    public ChapterInfo ChapterInfo;
}

[Message(4176)]
public sealed partial class CSSendTeamCardRes
{
    public byte Type;
    public ProtoResult Result;
}

/// <summary>Joins the room of a recruit card.</summary>
[Message(4177)]
public sealed partial class CSAcceptTeamCardReq
{
    public byte Type; // TeamCardType
    public ulong SendRoleID;
    public int SendUin;
    public ChapterInfo ChapterInfo;
}

/// <summary>Whether the card still held.</summary>
[Message(4178)]
public sealed partial class CSAcceptTeamCardRes
{
    public ulong SendRoleID;
    public byte Status; // 1: this player's cards are no longer valid
    public ProtoResult Result;
}
