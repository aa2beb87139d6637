using Holm.Core;

namespace Holm.Proto;

public enum CS_CHAT_TYPE
{
    CS_CHAT_SYSTEM = 1,
    CS_CHAT_WORLD = 2,
    CS_CHAT_PRIATE = 3,
    CS_CHAT_LOCAL_WORLD = 4,
    CS_CHAT_RECRUIT = 5,
    CS_CHAT_LEAGUE = 6,
    CS_CHAT_TYPE_MAX = 7,
}

public enum SvrAwardHistoryType
{
    SVR_AWARD_HISTORY_TYPE_PET_BOX = 1,
    SVR_AWARD_HISTORY_TYPE_PEAK_ACT = 89,
    SVR_AWARD_HISTORY_TYPE_XIANJUN = 121,
}

[Message(18001)]
public sealed partial class CSChatSpeakReq
{
    public byte ChatType;
    public ulong ToRoleID;
    public int ToWorldID;
    public uint ToUin;
    public byte ShoutUseJin;
    public byte TextType;
    [MaxBytes(256)] public string Text;
    [MaxBytes(64)] public string VoiceID;
    [MaxBytes(500)] public string VoiceUrl;
    public int VoiceTime;
}

[Message(18002)]
public sealed partial class CSChatSpeakRes
{
    public ProtoResult Result;
    public int LeftWorldChatNum;
    public int LeftLocalWorldChatNum;
    public int LeftWorldChatCostNum;
    public int WorldChatCostNum;
}

[Message(18003)]
public sealed partial class CSChatNotifySpeak
{
    public ProtoResult Result;
    public byte SendFinish;
    public byte ChatItmeCnt;
    [Counted(nameof(ChatItmeCnt), 10)] public CSChatItemData[] ChatItemData;
}

[Record]
public sealed partial class CSChatItemData
{
    public byte ChatType;
    public uint Time;
    public uint SenderRoleNO;
    public byte IsSender;
    public CSRoleBaseShowData RoleBaseData;
    public uint WorldID;
    [MaxBytes(256)] public string Text;
    [MaxBytes(64)] public string VoiceID;
    [MaxBytes(500)] public string VoiceUrl;
    public int VoiceTime;
    public byte TextType;
    public byte IsRead;
    public CSTeamCardData TeamCardData;
}

[Record]
public sealed partial class CSTeamCardData
{
    public ChapterInfo ChapterInfo;
    public int CreatTime;
    public int Status;
}

[Message(18006)]
public sealed partial class CSBroadcastNotifyRes
{
    public byte Type;
    public ProtoResult FormatMsg;
    [MaxBytes(256)] public string Msg;
    public int TempType;
    public uint Quality;
}

[Message(18007)]
public sealed partial class CSNewBroadcastNotifyRes
{
    public byte Type;
    public BroadData FormatMsg;
}

[Message(18008)]
public sealed partial class CSLargeBroadcastNotifyRes
{
    public byte Type;
    public LargeBroadData FormatMsg;
}

[Message(18009)]
public sealed partial class CSNotifyOfflineSpeakData
{
    public uint OffLineChatCnt;
    [Counted(nameof(OffLineChatCnt), 50)] public CSOfflineChatEntry[] OfflineChatList;
}

[Record]
public sealed partial class CSOfflineChatEntry
{
    public uint Time;
    public ulong RoleID;
}

[Message(18010)]
public sealed partial class CSChatIsRead
{
    public ulong RoleID;
}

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

[Message(18013)]
public sealed partial class CSChatReportReq
{
    public int ReportReason;
    public CSChatItemData ChatItemData;
}

[Message(18014)]
public sealed partial class CSChatReportRes
{
    public ProtoResult Result;
}

[Message(18015)]
public sealed partial class CSNotifySvrAwardHistoryData
{
    public int Type;
    public int AwardHistoryCnt;
    [Counted(nameof(AwardHistoryCnt), 10)] public CSSvrAwardHistoryEntry[] AwardHistoryList;
}

[Record]
public sealed partial class CSSvrAwardHistoryEntry
{
    public ProtoResult FormatMsg;
    [MaxBytes(256)] public string Msg;
}

[Message(18016)]
public sealed partial class CSGetSvrAwardHistoryReq
{
    public int Type;
}
