using Holm.Core;

namespace Holm.Proto;

/// <summary>What becomes of applications.</summary>
public enum ApplyProcEnum
{
    APPLY_PROC_ALLREFUSE = 1,
    APPLY_PROC_ALLPASS = 2,
    APPLY_PROC_REFUSE = 3,
    APPLY_PROC_PASS = 4,
}

/// <summary>Asks for the friends.</summary>
[Message(13001)]
public sealed partial class CSFriendDataReq
{
    public byte Reserve;
}

/// <summary>The friends, and the stamina gifts of the day.</summary>
[Message(13002)]
public sealed partial class CSFriendDataRes
{
    public byte IsAll; // 1: the list is complete; else it adds to the one before, here and in the lists below
    public ushort SendTotalCnt; // gifts sent today
    public ushort GetTiLiVal; // stamina received today
    public ushort FriendCnt;

    [Counted(nameof(FriendCnt), 150)]
    public CSOneFriendData[] FriendData;
}

/// <summary>A player as friend lists show them.</summary>
[Record]
public sealed partial class CSOneFriendData
{
    public CSRoleBaseShowData RoleBaseData;
    public byte IsOnline; // 1: online
    public byte IsBattle; // 1: in a battle
    public ushort SendCnt;
}

/// <summary>Gives stamina to a friend, or to all.</summary>
[Message(13003)]
public sealed partial class CSFriendSendTiLiReq
{
    public byte IsOneClick; // 1: to all
    public ulong RoleID;
}

[Message(13004)]
public sealed partial class CSFriendSendTiLiRes
{
    public ProtoResult Result;
}

/// <summary>Ends a friendship.</summary>
[Message(13005)]
public sealed partial class CSFriendDelReq
{
    public ulong DelRoleID;
}

/// <summary>A friendship ended.</summary>
[Message(13006)]
public sealed partial class CSFriendDelRes
{
    public ProtoResult Result;
    public byte IsPassive; // 1: the other one did
    public ulong DelRoleID;
}

/// <summary>Looks for a player by name.</summary>
[Message(13007)]
public sealed partial class CSFriendSearchReq
{
    [MaxBytes(64)]
    public string Name;
}

[Message(13008)]
public sealed partial class CSFriendSearchRes
{
    public ProtoResult Result;
    public CSOneFriendData SearchRoleData;
}

/// <summary>Asks a player to become friends.</summary>
[Message(13009)]
public sealed partial class CSFriendApplyReq
{
    public ulong ApplyRoleID;
}

[Message(13010)]
public sealed partial class CSFriendApplyRes
{
    public ProtoResult Result;
}

/// <summary>Asks for players one might like.</summary>
[Message(13012)]
public sealed partial class CSFriendRecommendReq
{
    public byte Reserve;
}

[Message(13013)]
public sealed partial class CSFriendRecommendRes
{
    public ProtoResult Result;
    public byte PlayerCnt;

    [Counted(nameof(PlayerCnt), 10)]
    public CSOneFriendData[] RecommendFriendList;
}

/// <summary>Takes a friend's gift, or all.</summary>
[Message(13014)]
public sealed partial class CSFriendGetTiLiReq
{
    public byte IsOneClick; // 1: all
    public ulong RoleID;
}

/// <summary>The gift is taken.</summary>
[Message(13015)]
public sealed partial class CSFriendGetTiLiRes
{
    public ProtoResult Result;
    public ulong GetedRoleID;
}

/// <summary>Asks whose gifts wait.</summary>
[Message(13016)]
public sealed partial class CSFriendTiLiListReq
{
    public byte Reserve;
}

/// <summary>Friends whose gifts wait to be taken.</summary>
[Message(13017)]
public sealed partial class CSFriendTiLiListRes
{
    public byte IsAll;
    public byte PlayerCnt;

    [Counted(nameof(PlayerCnt), 30)]
    public CSFriendTiLiData[] FriendList;
}

/// <summary>A friend with a gift.</summary>
[Record]
public sealed partial class CSFriendTiLiData
{
    public CSRoleBaseShowData RoleBaseData;
    public byte IsOnline;
    public ushort RecvCnt;
}

/// <summary>A gift arrived.</summary>
[Message(13018)]
public sealed partial class CSFriendTiLiNotify
{
    public byte HaveTiLi;
}

/// <summary>Asks who wants to become friends.</summary>
[Message(13019)]
public sealed partial class CSFriendApplyListReq
{
    public byte Reserve;
}

/// <summary>Players who want to become friends.</summary>
[Message(13020)]
public sealed partial class CSFriendApplyListRes
{
    public byte IsAll;
    public byte ApplyCnt;

    [Counted(nameof(ApplyCnt), 50)]
    public CSOneFriendData[] ApplyList;
}

/// <summary>Answers one application, or all.</summary>
[Message(13021)]
public sealed partial class CSFriendApplyProcReq
{
    public byte Proc; // ApplyProcEnum
    public ulong RoleID;
}

/// <summary>The answer was given.</summary>
[Message(13022)]
public sealed partial class CSFriendApplyProcRes
{
    public ProtoResult Result;
    public byte Proc; // ApplyProcEnum
    public ulong RoleID;
}

/// <summary>Asks for the blocked players.</summary>
[Message(13037)]
public sealed partial class CSQueryBlackListDataReq
{
    public byte Reserve;
}

[Message(13038)]
public sealed partial class CSQueryBlackListDataRes
{
    public uint BlackListCnt;

    [Counted(nameof(BlackListCnt), 50)]
    public CSOneFriendData[] BlackList;
}

/// <summary>Blocks a player.</summary>
[Message(13039)]
public sealed partial class CSAddBlackListReq
{
    public ulong RoleID;
}

[Message(13040)]
public sealed partial class CSAddBlackListRes
{
    public ProtoResult Result;
}

/// <summary>Ends the block.</summary>
[Message(13041)]
public sealed partial class CSDelBlackListReq
{
    public ulong RoleID;
}

[Message(13042)]
public sealed partial class CSDelBlackListRes
{
    public ProtoResult Result;
}

/// <summary>A player accepted.</summary>
[Message(13043)]
public sealed partial class CSNotifyAgreeFriend
{
    [MaxBytes(64)]
    public string RoleName;
}

/// <summary>A player declined.</summary>
[Message(13044)]
public sealed partial class CSNotifyRefuseFriend
{
    [MaxBytes(64)]
    public string RoleName;
}

/// <summary>Asks for players online who could join a chapter's room.</summary>
[Message(13045)]
public sealed partial class CSRefreshOnlineListReq
{
    public ChapterInfo Chapter;
}

[Message(13046)]
public sealed partial class CSRefreshOnlineListRes
{
    public ProtoResult Result;
    public byte PlayerCnt;

    [Counted(nameof(PlayerCnt), 20)]
    public CSOneFriendData[] OnlineList;
}

/// <summary>Accepts invitations of strangers, or not.</summary>
[Message(13047)]
public sealed partial class CSSetNotAcceptInviteReq
{
    public byte IsSetAccept;
}

/// <summary>The setting as it holds now.</summary>
[Message(13048)]
public sealed partial class CSSetNotAcceptInviteRes
{
    public ProtoResult Result;
    public byte IsNotAccept; // 1: friends only
}

/// <summary>Asks for friends who could join a chapter's room.</summary>
[Message(13049)]
public sealed partial class CSFriendInviteDataReq
{
    public ChapterInfo Chapter;
}

[Message(13050)]
public sealed partial class CSFriendInviteDataRes
{
    public ProtoResult Result;
    public ushort InviteCnt;

    [Counted(nameof(InviteCnt), 150)]
    public CSOneFriendData[] InviteData;
}
