using Holm.Core;

namespace Holm.Proto;

[Message(9701)]
public sealed partial class CSNotifyQRVGameCircleCfg
{
    public uint TaskCnt;
    [Counted(nameof(TaskCnt), 10)] public CSQRVGameCircleTaskCfg[] TaskList;
    public uint TaskTypeCnt;
    [Counted(nameof(TaskTypeCnt), 20)] public CSQRVGameCircleTaskTypeCfg[] TaskTypeList;
}

[Record]
public sealed partial class CSQRVGameCircleTaskCfg
{
    public uint TaskID;
    public uint TaskSort;
    public int TaskType;
    [MaxBytes(256)] public string TaskDesc;
    public uint Progress;
    public CSBootyAwardList BootyAwardList;
    [MaxBytes(256)] public string JumpLink;
    public uint IsLife;
}

[Record]
public sealed partial class CSQRVGameCircleTaskTypeCfg
{
    public int TaskType;
    public int ParamType;
}

[Message(9702)]
public sealed partial class CSNotifyQRVGameCircleData
{
    public uint TaskCnt;
    [Counted(nameof(TaskCnt), 10)] public CSQRVGameCircleTaskData[] TaskList;
}

[Record]
public sealed partial class CSQRVGameCircleTaskData
{
    public uint TaskID;
    public uint Progress;
    public byte IsRecvAward;
}

[Message(9703)]
public sealed partial class CSRecvQRVGameCircleTaskAwardReq
{
    public uint TaskID;
}

[Message(9704)]
public sealed partial class CSRecvQRVGameCircleTaskAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(10456)]
public sealed partial class CSNotifyDouyinPushCardData
{
    public int CardCount;
    [Counted(nameof(CardCount), 16)] public CSDouyinPushCardEntry[] CardList;
}

[Record]
public sealed partial class CSDouyinPushCardEntry
{
    public uint JumpID;
    [MaxBytes(64)] public string CardID;
}

[Message(10460)]
public sealed partial class CSNotifyDYSidebarConfig
{
    public CSBootyAwardList BootyAwardList;
}

[Message(10461)]
public sealed partial class CSNotifyDYSidebarData
{
    public byte IsGetAward;
}

[Message(10462)]
public sealed partial class CSDYSidebarAwardReq
{
    public byte Reverse;
}

[Message(10463)]
public sealed partial class CSDYSidebarAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(12800)]
public sealed partial class CSNotifyQRVShareConfig
{
    public int Count;
    [Counted(nameof(Count), 10)] public CSQRVShareConfigEntry[] List;
}

[Record]
public sealed partial class CSQRVShareConfigEntry
{
    public uint ID;
    public uint Type;
    public uint DailyShareCnt;
    public uint BattleShareCnt;
    public int BattleParamID;
}

[Message(12801)]
public sealed partial class CSNotifyQRVShareShowConfig
{
    public int Count;
    [Counted(nameof(Count), 20)] public CSQRVShareShowConfigEntry[] List;
}

[Record]
public sealed partial class CSQRVShareShowConfigEntry
{
    public uint Type;
    [MaxBytes(256)] public string Desc;
    [MaxBytes(256)] public string UrlID;
    [MaxBytes(512)] public string Url;
}

[Message(12802)]
public sealed partial class CSNotifyQRVShareData
{
    public uint Cnt;
    [Counted(nameof(Cnt), 10)] public CSQRVShareEntry[] List;
}

[Record]
public sealed partial class CSQRVShareEntry
{
    public uint ID;
    public uint DailyShareCnt;
    public uint BattleShareCnt;
}

[Message(12803)]
public sealed partial class CSQRVShareReq
{
    public uint ID;
}

[Message(12804)]
public sealed partial class CSQRVShareRes
{
    public ProtoResult Result;
    public uint ID;
}

[Message(12808)]
public sealed partial class CSNotifyQRVSubscribeCfg
{
    public byte IsCloseAuth;
    public uint AllowAuthTimeRange;
    public uint RejectAuthTimeRange;
    public uint ChannelCnt;
    [Counted(nameof(ChannelCnt), 10)] public CSQRVSubscribeChannelCfg[] ChannelList;
}

[Record]
public sealed partial class CSQRVSubscribeChannelCfg
{
    [MaxBytes(128)] public string ChannelID;
    public uint TemplateCnt;
    [Counted(nameof(TemplateCnt), 10)] public CSQRVSubscribeTemplateEntry[] TemplateIDList;
}

[Record]
public sealed partial class CSQRVSubscribeTemplateEntry
{
    public int Type;
    [MaxBytes(128)] public string TemplateID;
}

[Message(12844)]
public sealed partial class CSDouyinShortcutAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(12900)]
public sealed partial class CSNotifyDouyinSubscribeCfg
{
    public byte IsCloseAuth;
    public uint AllowAuthTimeRange;
    public uint RejectAuthTimeRange;
    public uint ChannelCnt;
    [Counted(nameof(ChannelCnt), 10)] public CSDouyinSubscribeChannelCfg[] ChannelList;
}

[Record]
public sealed partial class CSDouyinSubscribeChannelCfg
{
    [MaxBytes(128)] public string ChannelID;
    public uint TemplateCnt;
    [Counted(nameof(TemplateCnt), 10)] public CSDouyinSubscribeTemplateEntry[] TemplateIDList;
}

[Record]
public sealed partial class CSDouyinSubscribeTemplateEntry
{
    public int Type;
    [MaxBytes(128)] public string TemplateID;
}

[Message(12910)]
public sealed partial class CSNotifyDouyinShortcutData
{
    [MaxBytes(256)] public string BeforeCreateText;
    [MaxBytes(256)] public string AfterCreateText;
    public byte AwardState;
    public CSBootyAwardList BootyAwardList;
}

[Message(12911)]
public sealed partial class CSDouyinCreateShortcutReq
{
    public byte Reserve;
}

[Message(12912)]
public sealed partial class CSDouyinCreateShortcutRes
{
    public ProtoResult Result;
}

[Message(12913)]
public sealed partial class CSDouyinShortcutAwardReq
{
    public byte Reserve;
}
