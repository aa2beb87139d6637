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
