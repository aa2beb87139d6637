using Holm.Core;

namespace Holm.Proto;

[Message(10340)]
public sealed partial class CSNotifyFestivalMissionData
{
    public byte FullList;
    public int FestivalMissionCnt;
    [Counted(nameof(FestivalMissionCnt), 64)] public CSFestivalMissionEntry[] FestivalMissionList;
}

[Record]
public sealed partial class CSFestivalMissionEntry
{
    public uint MissionID;
    public int Progress;
    public int ProgressMax;
    public uint CompleteTime;
    public byte HaveDrawn;
    public uint ActiveDegree;
}

[Message(10341)]
public sealed partial class CSNotifyFestivalMissionDegree
{
    public uint ActiveDegree;
    public uint ActiveAwardNum;
    [Counted(nameof(ActiveAwardNum), 5)] public CSFestivalMissionActiveEntry[] ActiveAwardList;
}

[Record]
public sealed partial class CSFestivalMissionActiveEntry
{
    public uint ActiveDegree;
    public uint CompleteTime;
    public byte HaveDrawn;
    public CSBootyAwardList BootyAwardList;
    public uint Exp;
}

[Message(10342)]
public sealed partial class CSDrawnFestivalMissionAwardReq
{
    public uint MissionID;
}

[Message(10343)]
public sealed partial class CSDrawnFestivalMissionAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(10344)]
public sealed partial class CSDrawnFestivalDegreeAwardReq
{
    public uint ActiveDegree;
}

[Message(10345)]
public sealed partial class CSDrawnFestivalDegreeAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(10346)]
public sealed partial class CSFestivalMissionAllAwardReq
{
    public byte Reserve;
}

[Message(10347)]
public sealed partial class CSFestivalMissionAllAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(10348)]
public sealed partial class CSNotifyFestivalMissionCfg
{
    public uint MissionCfgCnt;
    [Counted(nameof(MissionCfgCnt), 64)] public FestivalMissionCfgEntry[] MissionCfgList;
    [MaxBytes(128)] public string ActiveDegreeIcon;
}

[Record]
public sealed partial class FestivalMissionCfgEntry
{
    public uint MissionID;
    [MaxBytes(256)] public string MissionDesc;
    public uint MaxProgress;
    public CSBootyAwardList BootyList;
    public uint ActiveDegree;
    public uint FuncID;
    public uint JumpID;
}
