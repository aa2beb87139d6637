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

/// <summary>Opens a function.</summary>
[Message(3015)]
public sealed partial class CSGuideOpenOneFuncReq
{
    public uint FuncID; // FuncType
}

[Message(3016)]
public sealed partial class CSGuideOpenOneFuncRes
{
    public ProtoResult Result;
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

/// <summary>A step of a guide group was reached; has no reply.</summary>
[Message(3020)]
public sealed partial class CSForceGuideStepTriggerReport
{
    public uint TypeID;
    public uint SubID; // step
    public ushort State;
}

/// <summary>An event to report to the platform's analytics.</summary>
[Message(3021)]
public sealed partial class CSNotifyClientEventTracking
{
    [MaxBytes(128)]
    public string EventName;
}
