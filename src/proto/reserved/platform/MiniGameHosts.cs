using Holm.Core;

namespace Holm.Proto;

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

[Message(12844)]
public sealed partial class CSDouyinShortcutAwardRes
{
    public ProtoResult Result;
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
