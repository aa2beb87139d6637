using Holm.Core;

namespace Holm.Proto;

/// <summary>Begins to brew pills.</summary>
[Message(13201)]
public sealed partial class CSDanYaoStartComposeReq
{
    public uint DanYaoItemID;
    public uint ItemCnt;
}

[Message(13202)]
public sealed partial class CSDanYaoStartComposeRes
{
    public ProtoResult Result;
}

/// <summary>Takes the pills off the fire.</summary>
[Message(13203)]
public sealed partial class CSDanYaoFinishComposeReq
{
    public uint DanYaoItemID;
}

[Message(13204)]
public sealed partial class CSDanYaoFinishComposeRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>What is brewing, and which brews are gone.</summary>
[Message(13205)]
public sealed partial class CSNotifyDanYaoComposeData
{
    public byte Total;
    public uint DanYaoComposeCnt;

    [Counted(nameof(DanYaoComposeCnt), 64)]
    public CSDanYaoComposeEntry[] DanYaoComposeList;
    public uint DelDanYaoComposeCnt;

    [Counted(nameof(DelDanYaoComposeCnt), 64)]
    public uint[] DelDanYaoComposeList; // item ids of the pills
}

/// <summary>One brew.</summary>
[Record]
public sealed partial class CSDanYaoComposeEntry
{
    public uint DanYaoItemID;
    public uint ItemCnt;
    public uint StartComposeTime;
}

/// <summary>Takes pills of one kind.</summary>
[Message(13206)]
public sealed partial class CSDanYaoUseItemReq
{
    public int DanYaoItemID;
    public int ItemCnt;
}

[Message(13207)]
public sealed partial class CSDanYaoUseItemRes
{
    public ProtoResult Result;
}

/// <summary>Takes all pills.</summary>
[Message(13208)]
public sealed partial class CSDanYaoUseAllReq
{
    public byte Reserve;
}

[Message(13209)]
public sealed partial class CSDanYaoUseAllRes
{
    public ProtoResult Result;
}

/// <summary>How many pills of each kind were taken.</summary>
[Message(13210)]
public sealed partial class CSNotifyDanYaoUseData
{
    public byte Total;
    public uint DanYaoUseCnt;

    [Counted(nameof(DanYaoUseCnt), 64)]
    public CSDanYaoUseEntry[] DanYaoUseList;
}

/// <summary>Pills of one kind.</summary>
[Record]
public sealed partial class CSDanYaoUseEntry
{
    public uint DanYaoItemID;
    public uint UseCnt;
}
