using Holm.Core;

namespace Holm.Proto;

/// <summary>Asks which functions are open.</summary>
[Message(3013)]
public sealed partial class CSGuideFuncOpenedReq
{
    public byte Reserve;
}

/// <summary>The functions that the role can use; also pushed.</summary>
[Message(3014)]
public sealed partial class CSGuideFuncOpenedRes
{
    public int FuncOpenedCnt;

    [Counted(nameof(FuncOpenedCnt), 200)]
    public uint[] FuncOpenedList; // FuncType
}

/// <summary>The guide groups that the role has finished.</summary>
[Message(3017)]
public sealed partial class CSForceGuideNotify
{
    public int ForceGuideCnt;

    [Counted(nameof(ForceGuideCnt), 64)]
    public uint[] ForceGuideList;
}

/// <summary>One more guide group is finished.</summary>
[Message(3018)]
public sealed partial class CSForceGuideCompleteReq
{
    public uint TypeID; // guide group
}

[Message(3019)]
public sealed partial class CSForceGuideCompleteRes
{
    public ProtoResult Result;
}

/// <summary>An event to report to the platform's analytics.</summary>
[Message(3021)]
public sealed partial class CSNotifyClientEventTracking
{
    [MaxBytes(128)]
    public string EventName;
}
