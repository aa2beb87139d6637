using Holm.Core;

namespace Holm.Proto;

[Message(12600)]
public sealed partial class CSDailyMissionNotify
{
    public uint EndTime;
    public byte FullList;
    public int DailyMissionCnt;
    [Counted(nameof(DailyMissionCnt), 64)] public CSDailyMissionEntry[] DailyMissionList;
}

[Record]
public sealed partial class CSDailyMissionEntry
{
    public uint MissionID;
    public int Progress;
    public int ProgressMax;
    public uint CompleteTime;
    public byte HaveDrawn;
    public uint ActiveDegree;
}

[Message(12601)]
public sealed partial class CSDailyMissionActiveDataNotify
{
    public uint ActiveDegree;
    public uint ActiveAwardNum;
    [Counted(nameof(ActiveAwardNum), 5)] public CSDailyMissionActiveEntry[] ActiveAwardList;
}

[Record]
public sealed partial class CSDailyMissionActiveEntry
{
    public uint ActiveDegree;
    public uint CompleteTime;
    public byte HaveDrawn;
    public CSBootyAwardList BootyAwardList;
    public uint Exp;
}

[Message(12602)]
public sealed partial class CSDrawnDailyMissionAwardReq
{
    public uint MissionID;
}

[Message(12603)]
public sealed partial class CSDrawnDailyMissionAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(12604)]
public sealed partial class CSDrawnDailyActiveAwardReq
{
    public uint ActiveDegree;
}

[Message(12605)]
public sealed partial class CSDrawnDailyActiveAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(12606)]
public sealed partial class CSDailyMissionAllAwardReq
{
    public byte Reserve;
}

[Message(12607)]
public sealed partial class CSDailyMissionAllAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(12608)]
public sealed partial class CSDailyMissionReq
{
    [MaxBytes(64)] public string MahjongTable;
}

[Message(12609)]
public sealed partial class CSDailyMissionRes
{
    public ProtoResult Result;
}
