/*
 * Sends an advert's type with up to three integers to keep; the reply is only a result.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Keeps parameters for an advert.</summary>
[Message(12711)]
public sealed partial class CSAdSaveParamReq
{
    public int AdType; // AdType
    public int ParamCnt;

    /// <summary>
    /// ParamCnt gives the number of entries.
    /// </summary>
    [Counted(nameof(ParamCnt), 3)]
    public int[] Param;
}

[Message(12712)]
public sealed partial class CSAdSaveParamRes
{
    public ProtoResult Result;
}
