/*
 * Claims a gift in two ways. The first pair has no key, while the second names an ActivityType and
 * gets it back, so its answers can be told apart by activity.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Takes it.</summary>
[Message(10412)]
public sealed partial class CSGodGiftAwardReq
{
    public byte Reverse;
}

[Message(10413)]
public sealed partial class CSGodGiftAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Takes it.</summary>
[Message(10435)]
public sealed partial class CSCommGodGiftAwardReq
{
    public uint ActivityType;
}

[Message(10436)]
public sealed partial class CSCommGodGiftAwardRes
{
    public uint ActivityType;
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
