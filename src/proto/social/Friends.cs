using Holm.Core;

namespace Holm.Proto;

public enum ApplyProcEnum
{
    APPLY_PROC_ALLREFUSE = 1,
    APPLY_PROC_ALLPASS = 2,
    APPLY_PROC_REFUSE = 3,
    APPLY_PROC_PASS = 4,
}

[Message(13001)]
public sealed partial class CSFriendDataReq
{
    public byte Reserve;
}

[Message(13002)]
public sealed partial class CSFriendDataRes
{
    public byte IsAll;
    public ushort SendTotalCnt;
    public ushort GetTiLiVal;
    public ushort FriendCnt;
    [Counted(nameof(FriendCnt), 150)] public CSOneFriendData[] FriendData;
}

[Record]
public sealed partial class CSOneFriendData
{
    public CSRoleBaseShowData RoleBaseData;
    public byte IsOnline;
    public byte IsBattle;
    public ushort SendCnt;
}

[Message(13003)]
public sealed partial class CSFriendSendTiLiReq
{
    public byte IsOneClick;
    public ulong RoleID;
}

[Message(13004)]
public sealed partial class CSFriendSendTiLiRes
{
    public ProtoResult Result;
}

[Message(13005)]
public sealed partial class CSFriendDelReq
{
    public ulong DelRoleID;
}

[Message(13006)]
public sealed partial class CSFriendDelRes
{
    public ProtoResult Result;
    public byte IsPassive;
    public ulong DelRoleID;
}

[Message(13007)]
public sealed partial class CSFriendSearchReq
{
    [MaxBytes(64)] public string Name;
}

[Message(13008)]
public sealed partial class CSFriendSearchRes
{
    public ProtoResult Result;
    public CSOneFriendData SearchRoleData;
}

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
    [Counted(nameof(PlayerCnt), 10)] public CSOneFriendData[] RecommendFriendList;
}

[Message(13014)]
public sealed partial class CSFriendGetTiLiReq
{
    public byte IsOneClick;
    public ulong RoleID;
}

[Message(13015)]
public sealed partial class CSFriendGetTiLiRes
{
    public ProtoResult Result;
    public ulong GetedRoleID;
}

[Message(13016)]
public sealed partial class CSFriendTiLiListReq
{
    public byte Reserve;
}

[Message(13017)]
public sealed partial class CSFriendTiLiListRes
{
    public byte IsAll;
    public byte PlayerCnt;
    [Counted(nameof(PlayerCnt), 30)] public CSFriendTiLiData[] FriendList;
}

[Record]
public sealed partial class CSFriendTiLiData
{
    public CSRoleBaseShowData RoleBaseData;
    public byte IsOnline;
    public ushort RecvCnt;
}

[Message(13018)]
public sealed partial class CSFriendTiLiNotify
{
    public byte HaveTiLi;
}

[Message(13019)]
public sealed partial class CSFriendApplyListReq
{
    public byte Reserve;
}

[Message(13020)]
public sealed partial class CSFriendApplyListRes
{
    public byte IsAll;
    public byte ApplyCnt;
    [Counted(nameof(ApplyCnt), 50)] public CSOneFriendData[] ApplyList;
}

[Message(13021)]
public sealed partial class CSFriendApplyProcReq
{
    public byte Proc;
    public ulong RoleID;
}

[Message(13022)]
public sealed partial class CSFriendApplyProcRes
{
    public ProtoResult Result;
    public byte Proc;
    public ulong RoleID;
}

[Message(13037)]
public sealed partial class CSQueryBlackListDataReq
{
    public byte Reserve;
}

[Message(13038)]
public sealed partial class CSQueryBlackListDataRes
{
    public uint BlackListCnt;
    [Counted(nameof(BlackListCnt), 50)] public CSOneFriendData[] BlackList;
}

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

[Message(13043)]
public sealed partial class CSNotifyAgreeFriend
{
    [MaxBytes(64)] public string RoleName;
}

[Message(13044)]
public sealed partial class CSNotifyRefuseFriend
{
    [MaxBytes(64)] public string RoleName;
}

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
    [Counted(nameof(PlayerCnt), 20)] public CSOneFriendData[] OnlineList;
}

[Message(13047)]
public sealed partial class CSSetNotAcceptInviteReq
{
    public byte IsSetAccept;
}

[Message(13048)]
public sealed partial class CSSetNotAcceptInviteRes
{
    public ProtoResult Result;
    public byte IsNotAccept;
}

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
    [Counted(nameof(InviteCnt), 150)] public CSOneFriendData[] InviteData;
}
