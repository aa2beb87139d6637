using Holm.Core;

namespace Holm.Proto;

[Message(10410)]
public sealed partial class CSNotifyGodGiftConfig
{
    public uint ActivityType;
    public uint ActivityID;
    public uint HeroID;
    public CSBootyAwardList BootyAwardList;
    [MaxBytes(128)] public string EntranceName;
    [MaxBytes(128)] public string EntranceIcon;
    public uint ModelID;
    [MaxBytes(256)] public string AwardText;
    [MaxBytes(256)] public string DescText;
    public uint JumpID;
}

[Message(10411)]
public sealed partial class CSNotifyGodGiftData
{
    public byte IsGetAward;
}

[Message(10412)]
public sealed partial class CSGodGiftAwardReq
{
    public byte Reverse;
}

[Message(10413)]
public sealed partial class CSGodGiftAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(10433)]
public sealed partial class CSNotifyCommGodGiftConfig
{
    public uint ActivityType;
    public uint ActivityID;
    public uint HeroID;
    public CSBootyAwardList BootyAwardList;
    [MaxBytes(128)] public string EntranceName;
    [MaxBytes(128)] public string EntranceIcon;
    public uint ModelID;
    [MaxBytes(256)] public string AwardText;
    [MaxBytes(256)] public string DescText;
    public uint JumpID;
}

[Message(10434)]
public sealed partial class CSNotifyCommGodGiftData
{
    public uint ActivityType;
    public byte IsGetAward;
}

[Message(10435)]
public sealed partial class CSCommGodGiftAwardReq
{
    public uint ActivityType;
}

[Message(10436)]
public sealed partial class CSCommGodGiftAwardRes
{
    public uint ActivityType;
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
