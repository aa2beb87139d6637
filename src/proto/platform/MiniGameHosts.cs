using Holm.Core;

namespace Holm.Proto;

/// <summary>Tasks in the host's game circle.</summary>
[Message(9701)]
public sealed partial class CSNotifyQRVGameCircleCfg
{
    public uint TaskCnt;

    [Counted(nameof(TaskCnt), 10)]
    public CSQRVGameCircleTaskCfg[] TaskList;
    public uint TaskTypeCnt;

    [Counted(nameof(TaskTypeCnt), 20)]
    public CSQRVGameCircleTaskTypeCfg[] TaskTypeList;
}

/// <summary>A task and its reward.</summary>
[Record]
public sealed partial class CSQRVGameCircleTaskCfg
{
    public uint TaskID;
    public uint TaskSort;
    public int TaskType;

    [MaxBytes(256)]
    public string TaskDesc;
    public uint Progress;
    public CSBootyAwardList BootyAwardList;

    [MaxBytes(256)]
    public string JumpLink;
    public uint IsLife;
}

/// <summary>A kind of task, counted by the host.</summary>
[Record]
public sealed partial class CSQRVGameCircleTaskTypeCfg
{
    public int TaskType;
    public int ParamType; // below 1: none
}

/// <summary>The player's progress.</summary>
[Message(9702)]
public sealed partial class CSNotifyQRVGameCircleData
{
    public uint TaskCnt;

    [Counted(nameof(TaskCnt), 10)]
    public CSQRVGameCircleTaskData[] TaskList;
}

/// <summary>The progress of one task.</summary>
[Record]
public sealed partial class CSQRVGameCircleTaskData
{
    public uint TaskID;
    public uint Progress;
    public byte IsRecvAward;
}

/// <summary>Takes a task's reward.</summary>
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

/// <summary>Cards that the host shows to players.</summary>
[Message(10456)]
public sealed partial class CSNotifyDouyinPushCardData
{
    public int CardCount;

    [Counted(nameof(CardCount), 16)]
    public CSDouyinPushCardEntry[] CardList;
}

/// <summary>A card and where it leads.</summary>
[Record]
public sealed partial class CSDouyinPushCardEntry
{
    public uint JumpID; // row of the jump table

    [MaxBytes(64)]
    public string CardID;
}

/// <summary>The reward for coming in by the host's sidebar.</summary>
[Message(10460)]
public sealed partial class CSNotifyDYSidebarConfig
{
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Whether the reward is taken.</summary>
[Message(10461)]
public sealed partial class CSNotifyDYSidebarData
{
    public byte IsGetAward;
}

/// <summary>Takes the reward.</summary>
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

/// <summary>How often sharing is rewarded.</summary>
[Message(12800)]
public sealed partial class CSNotifyQRVShareConfig
{
    public int Count;

    [Counted(nameof(Count), 10)]
    public CSQRVShareConfigEntry[] List;
}

/// <summary>The limits of one kind of share.</summary>
[Record]
public sealed partial class CSQRVShareConfigEntry
{
    public uint ID;
    public uint Type;
    public uint DailyShareCnt;
    public uint BattleShareCnt;
    public int BattleParamID;
}

/// <summary>What a share shows.</summary>
[Message(12801)]
public sealed partial class CSNotifyQRVShareShowConfig
{
    public int Count;

    [Counted(nameof(Count), 20)]
    public CSQRVShareShowConfigEntry[] List;
}

/// <summary>Text and link of one kind of share.</summary>
[Record]
public sealed partial class CSQRVShareShowConfigEntry
{
    public uint Type;

    [MaxBytes(256)]
    public string Desc;

    [MaxBytes(256)]
    public string UrlID;

    [MaxBytes(512)]
    public string Url;
}

/// <summary>How often the player shared.</summary>
[Message(12802)]
public sealed partial class CSNotifyQRVShareData
{
    public uint Cnt;

    [Counted(nameof(Cnt), 10)]
    public CSQRVShareEntry[] List;
}

/// <summary>Shares of one kind.</summary>
[Record]
public sealed partial class CSQRVShareEntry
{
    public uint ID;
    public uint DailyShareCnt;
    public uint BattleShareCnt;
}

/// <summary>The player shared something.</summary>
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

/// <summary>Message templates that the player may subscribe to, by channel.</summary>
[Message(12808)]
public sealed partial class CSNotifyQRVSubscribeCfg
{
    public byte IsCloseAuth;
    public uint AllowAuthTimeRange; // seconds until a player who agreed is asked again
    public uint RejectAuthTimeRange; // seconds until a player who refused is asked again
    public uint ChannelCnt;

    [Counted(nameof(ChannelCnt), 10)]
    public CSQRVSubscribeChannelCfg[] ChannelList;

    public IEnumerable<(string Channel, int Type, string Id)> Templates() =>
        from channel in ChannelList.Take((int)ChannelCnt)
        from template in channel.TemplateIDList.Take((int)channel.TemplateCnt)
        select (channel.ChannelID, template.Type, template.TemplateID);
}

/// <summary>The templates of one channel.</summary>
[Record]
public sealed partial class CSQRVSubscribeChannelCfg
{
    [MaxBytes(128)]
    public string ChannelID;
    public uint TemplateCnt;

    [Counted(nameof(TemplateCnt), 10)]
    public CSQRVSubscribeTemplateEntry[] TemplateIDList;
}

/// <summary>A template.</summary>
[Record]
public sealed partial class CSQRVSubscribeTemplateEntry
{
    public int Type; // 1 sign-in, 2 battle result, 3 settings

    [MaxBytes(128)]
    public string TemplateID;
}

[Message(12844)]
public sealed partial class CSDouyinShortcutAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>The same for the other host.</summary>
[Message(12900)]
public sealed partial class CSNotifyDouyinSubscribeCfg
{
    public byte IsCloseAuth;
    public uint AllowAuthTimeRange;
    public uint RejectAuthTimeRange;
    public uint ChannelCnt;

    [Counted(nameof(ChannelCnt), 10)]
    public CSDouyinSubscribeChannelCfg[] ChannelList;

    public IEnumerable<(string Channel, int Type, string Id)> Templates() =>
        from channel in ChannelList.Take((int)ChannelCnt)
        from template in channel.TemplateIDList.Take((int)channel.TemplateCnt)
        select (channel.ChannelID, template.Type, template.TemplateID);
}

/// <summary>The templates of one channel.</summary>
[Record]
public sealed partial class CSDouyinSubscribeChannelCfg
{
    [MaxBytes(128)]
    public string ChannelID;
    public uint TemplateCnt;

    [Counted(nameof(TemplateCnt), 10)]
    public CSDouyinSubscribeTemplateEntry[] TemplateIDList;
}

/// <summary>A template.</summary>
[Record]
public sealed partial class CSDouyinSubscribeTemplateEntry
{
    public int Type; // 101 sign-in, 102 battle result, 103 settings

    [MaxBytes(128)]
    public string TemplateID;
}

/// <summary>The reward for a shortcut on the device's desktop.</summary>
[Message(12910)]
public sealed partial class CSNotifyDouyinShortcutData
{
    [MaxBytes(256)]
    public string BeforeCreateText;

    [MaxBytes(256)]
    public string AfterCreateText;
    public byte AwardState;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>The player made the shortcut.</summary>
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

/// <summary>Takes the reward. The reply is 12844, not 12914.</summary>
[Message(12913)]
public sealed partial class CSDouyinShortcutAwardReq
{
    public byte Reserve;
}
