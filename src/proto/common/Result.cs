using Holm.Core;

namespace Holm.Proto;

/// <summary>The outcome that nearly every reply begins with: 0, or the id of a text with what fills its gaps.</summary>
[Record]
public sealed partial class ProtoResult
{
    public int Ret;
    public byte ParamCnt;

    [Counted(nameof(ParamCnt), 8), MaxBytes(64)]
    public string[] Params; // "{0}", "{1}" ... of the text
}

/// <summary>Who is logged in, and where.</summary>
[Record]
public sealed partial class UinInfo
{
    public uint Uin; // account
    public ulong RoleID;
    public uint CurrSvrID; // server
    public uint AreaID;
}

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
