using Holm.Core;

namespace Holm.Proto;

/// <summary>A broadcast as an id with typed parameters.</summary>
[Record]
public sealed partial class BroadData
{
    public int BroadID;
    public int Time;
    public byte ParamCnt;

    [Counted(nameof(ParamCnt), 8)]
    public ParamsData[] Params;
}

/// <summary>One parameter of a broadcast.</summary>
[Record]
public sealed partial class ParamsData
{
    public byte ParamsType;
    public ushort ParamsCount; // a plain number: one text follows whatever it says

    [MaxBytes(32)]
    public string Params;
}

/// <summary>A broadcast whose parameters can be whole paragraphs.</summary>
[Record]
public sealed partial class LargeBroadData
{
    public int BroadID;
    public int Time;
    public byte ParamCnt;

    [Counted(nameof(ParamCnt), 8)]
    public LargeParamsData[] Params;
}

/// <summary>One such parameter.</summary>
[Record]
public sealed partial class LargeParamsData
{
    public byte ParamsType;
    public ushort ParamsCount;

    [MaxBytes(1024)]
    public string Params;
}
