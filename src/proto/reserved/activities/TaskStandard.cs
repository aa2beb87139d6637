/*
 * Claims a reward named by ActivityType and TaskID together; the answer holds only the result and
 * the booty.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Takes a task's reward.</summary>
[Message(10417)]
public sealed partial class CSTaskStandardAwardReq
{
    public uint ActivityType;
    public uint TaskID;
}

[Message(10418)]
public sealed partial class CSTaskStandardAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
