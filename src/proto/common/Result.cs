using Holm.Core;

namespace Holm.Proto;

[Record]
public sealed partial class ProtoResult
{
    public int Ret;
    public byte ParamCnt;
    [Counted(nameof(ParamCnt), 8), MaxBytes(64)] public string[] Params;
}

[Record]
public sealed partial class UinInfo
{
    public uint Uin;
    public ulong RoleID;
    public uint CurrSvrID;
    public uint AreaID;
}

[Record]
public sealed partial class BroadData
{
    public int BroadID;
    public int Time;
    public byte ParamCnt;
    [Counted(nameof(ParamCnt), 8)] public ParamsData[] Params;
}

[Record]
public sealed partial class ParamsData
{
    public byte ParamsType;
    public ushort ParamsCount;
    [MaxBytes(32)] public string Params;
}

[Record]
public sealed partial class LargeBroadData
{
    public int BroadID;
    public int Time;
    public byte ParamCnt;
    [Counted(nameof(ParamCnt), 8)] public LargeParamsData[] Params;
}

[Record]
public sealed partial class LargeParamsData
{
    public byte ParamsType;
    public ushort ParamsCount;
    [MaxBytes(1024)] public string Params;
}
