using Holm.Core;

namespace Holm.Proto;

[Message(12502)]
public sealed partial class CSAchieveNotifyRes
{
    public byte FullList;
    public int AchieveCnt;
    [Counted(nameof(AchieveCnt), 256)] public CSAchieveEntry[] ArrAchieve;
}

[Record]
public sealed partial class CSAchieveEntry
{
    public uint AchieveID;
    public int Progress;
    public int ProgressMax;
    public uint CompleteTime;
    public byte HaveDrawn;
}

[Message(12503)]
public sealed partial class CSDrawnAchieveAwardReq
{
    public uint AchieveID;
}

[Message(12504)]
public sealed partial class CSDrawnAchieveAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(12513)]
public sealed partial class CSAchieveAllAwardReq
{
    public byte Reserve;
}

[Message(12514)]
public sealed partial class CSAchieveAllAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}
