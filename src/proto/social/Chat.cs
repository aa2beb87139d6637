using Holm.Core;

namespace Holm.Proto;

/// <summary>Where a message is said.</summary>
public enum CS_CHAT_TYPE
{
    CS_CHAT_SYSTEM = 1,
    CS_CHAT_WORLD = 2,
    CS_CHAT_PRIATE = 3,
    CS_CHAT_LOCAL_WORLD = 4,
    CS_CHAT_RECRUIT = 5,
    CS_CHAT_LEAGUE = 6, // guild
    CS_CHAT_TYPE_MAX = 7,
}

/// <summary>Events whose winners the server remembers.</summary>
public enum SvrAwardHistoryType
{
    SVR_AWARD_HISTORY_TYPE_PET_BOX = 1,
    SVR_AWARD_HISTORY_TYPE_PEAK_ACT = 89,
    SVR_AWARD_HISTORY_TYPE_XIANJUN = 121,
}

/// <summary>Says something.</summary>
[Message(18001)]
public sealed partial class CSChatSpeakReq
{
    public byte ChatType; // CS_CHAT_TYPE
    public ulong ToRoleID; // whom a private message is for, as are the next two
    public int ToWorldID;
    public uint ToUin;
    public byte ShoutUseJin; // 1: the player pays for it
    public byte TextType;

    [MaxBytes(256)]
    public string Text;

    [MaxBytes(64)]
    public string VoiceID;

    [MaxBytes(500)]
    public string VoiceUrl;
    public int VoiceTime; // length of a spoken message
}

/// <summary>The messages left, and what one more costs.</summary>
[Message(18002)]
public sealed partial class CSChatSpeakRes
{
    public ProtoResult Result;
    public int LeftWorldChatNum;
    public int LeftLocalWorldChatNum;
    public int LeftWorldChatCostNum;
    public int WorldChatCostNum;
}

/// <summary>Messages to show.</summary>
[Message(18003)]
public sealed partial class CSChatNotifySpeak
{
    public ProtoResult Result;
    public byte SendFinish;
    public byte ChatItmeCnt;

    [Counted(nameof(ChatItmeCnt), 10)]
    public CSChatItemData[] ChatItemData;
}

/// <summary>One message.</summary>
[Record]
public sealed partial class CSChatItemData
{
    public byte ChatType; // CS_CHAT_TYPE
    public uint Time;
    public uint SenderRoleNO;
    public byte IsSender; // 1: the player's own
    public CSRoleBaseShowData RoleBaseData;
    public uint WorldID;

    [MaxBytes(256)]
    public string Text;

    [MaxBytes(64)]
    public string VoiceID;

    [MaxBytes(500)]
    public string VoiceUrl;
    public int VoiceTime;
    public byte TextType;
    public byte IsRead;
    public CSTeamCardData TeamCardData; // for recruit cards
}

/// <summary>The chapter that a recruit card is for.</summary>
[Record]
public sealed partial class CSTeamCardData
{
    public ChapterInfo ChapterInfo;
    public int CreatTime;
    public int Status;
}

/// <summary>Push: a text for everybody.</summary>
[Message(18006)]
public sealed partial class CSBroadcastNotifyRes
{
    public byte Type;
    public ProtoResult FormatMsg;

    [MaxBytes(256)]
    public string Msg;
    public int TempType;
    public uint Quality;
}

/// <summary>The private talk with this role is read; has no reply.</summary>
[Message(18010)]
public sealed partial class CSChatIsRead
{
    public ulong RoleID;
}

/// <summary>Deletes the private talk with a role.</summary>
[Message(18011)]
public sealed partial class CSChatDelReq
{
    public ulong RoleID;
}

[Message(18012)]
public sealed partial class CSChatDelRes
{
    public ProtoResult Result;
}

/// <summary>Reports a message.</summary>
[Message(18013)]
public sealed partial class CSChatReportReq
{
    public int ReportReason; // as the player chose
    public CSChatItemData ChatItemData;
}

[Message(18014)]
public sealed partial class CSChatReportRes
{
    public ProtoResult Result;
}

/// <summary>Who won what in an event.</summary>
[Message(18015)]
public sealed partial class CSNotifySvrAwardHistoryData
{
    public int Type; // SvrAwardHistoryType
    public int AwardHistoryCnt;

    [Counted(nameof(AwardHistoryCnt), 10)]
    public CSSvrAwardHistoryEntry[] AwardHistoryList;
}

/// <summary>One winner, as a text with parameters or a plain one.</summary>
[Record]
public sealed partial class CSSvrAwardHistoryEntry
{
    public ProtoResult FormatMsg;

    [MaxBytes(256)]
    public string Msg;
}

/// <summary>Asks for an event's winners; the push above answers.</summary>
[Message(18016)]
public sealed partial class CSGetSvrAwardHistoryReq
{
    public int Type; // SvrAwardHistoryType
}
