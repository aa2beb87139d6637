using Holm.Core;

namespace Holm.Proto;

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

/// <summary>A step of a guide group was reached; has no reply.</summary>
[Message(3020)]
public sealed partial class CSForceGuideStepTriggerReport
{
    public uint TypeID;
    public uint SubID; // step
    public ushort State;
}
