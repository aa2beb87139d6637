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
