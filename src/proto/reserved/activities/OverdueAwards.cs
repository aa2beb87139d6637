using Holm.Core;

namespace Holm.Proto;

/// <summary>Takes what an activity left behind when it ended.</summary>
[Message(11001)]
public sealed partial class CSGetOverdueActivityAwardReq
{
    public int ActivityID;
}

[Message(11002)]
public sealed partial class CSGetOverdueActivityAwardRes
{
    public ProtoResult Result;
    public int ActivityID;
}
