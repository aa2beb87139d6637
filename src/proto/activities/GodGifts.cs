using Holm.Core;

namespace Holm.Proto;

/// <summary>A gift with a hero to present it.</summary>
[Message(10410)]
public sealed partial class CSNotifyGodGiftConfig
{
    public uint ActivityType; // ActivityType
    public uint ActivityID;
    public uint HeroID;
    public CSBootyAwardList BootyAwardList;

    [MaxBytes(128)]
    public string EntranceName;

    [MaxBytes(128)]
    public string EntranceIcon;
    public uint ModelID;

    [MaxBytes(256)]
    public string AwardText;

    [MaxBytes(256)]
    public string DescText;
    public uint JumpID; // row of the jump table
}

/// <summary>Whether it is taken.</summary>
[Message(10411)]
public sealed partial class CSNotifyGodGiftData
{
    public byte IsGetAward;
}

/// <summary>The same for several activities, each with its own.</summary>
[Message(10433)]
public sealed partial class CSNotifyCommGodGiftConfig
{
    public uint ActivityType; // ActivityType
    public uint ActivityID;
    public uint HeroID;
    public CSBootyAwardList BootyAwardList;

    [MaxBytes(128)]
    public string EntranceName;

    [MaxBytes(128)]
    public string EntranceIcon;
    public uint ModelID;

    [MaxBytes(256)]
    public string AwardText;

    [MaxBytes(256)]
    public string DescText;
    public uint JumpID; // row of the jump table
}

/// <summary>Whether an activity's gift is taken.</summary>
[Message(10434)]
public sealed partial class CSNotifyCommGodGiftData
{
    public uint ActivityType;
    public byte IsGetAward;
}
