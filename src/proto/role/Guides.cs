using Holm.Core;

namespace Holm.Proto;

[Message(3013)]
public sealed partial class CSGuideFuncOpenedReq
{
    public byte Reserve;
}

[Message(3014)]
public sealed partial class CSGuideFuncOpenedRes
{
    public int FuncOpenedCnt;
    [Counted(nameof(FuncOpenedCnt), 200)] public uint[] FuncOpenedList;
}

[Message(3015)]
public sealed partial class CSGuideOpenOneFuncReq
{
    public uint FuncID;
}

[Message(3016)]
public sealed partial class CSGuideOpenOneFuncRes
{
    public ProtoResult Result;
}

[Message(3017)]
public sealed partial class CSForceGuideNotify
{
    public int ForceGuideCnt;
    [Counted(nameof(ForceGuideCnt), 64)] public uint[] ForceGuideList;
}

[Message(3018)]
public sealed partial class CSForceGuideCompleteReq
{
    public uint TypeID;
}

[Message(3019)]
public sealed partial class CSForceGuideCompleteRes
{
    public ProtoResult Result;
}

[Message(3020)]
public sealed partial class CSForceGuideStepTriggerReport
{
    public uint TypeID;
    public uint SubID;
    public ushort State;
}

[Message(3021)]
public sealed partial class CSNotifyClientEventTracking
{
    [MaxBytes(128)] public string EventName;
}
