/*
 * Three request and reply pairs, each reply numbered one above its request and carrying only a
 * result, so which emoji or plan it concerns is known from the request alone.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Unlocks an emoji.</summary>
[Message(14052)]
public sealed partial class CSActiveEmojiReq
{
    public uint EmojiID;
}

[Message(14053)]
public sealed partial class CSActiveEmojiRes
{
    public ProtoResult Result;
}

/// <summary>Chooses the emoji at hand.</summary>
[Message(14054)]
public sealed partial class CSSetUsingEmojiReq
{
    public uint UsingEmojiCnt;

    /// <summary>
    /// Holds as many ids as UsingEmojiCnt says, 16 at most.
    /// </summary>
    [Counted(nameof(UsingEmojiCnt), 16)]
    public uint[] UsingEmojiList;
}

[Message(14055)]
public sealed partial class CSSetUsingEmojiRes
{
    public ProtoResult Result;
}

/// <summary>Uses a plan of emoji.</summary>
[Message(14057)]
public sealed partial class CSSetxEmojiReq
{
    public uint PlanID;
}

[Message(14058)]
public sealed partial class CSSetxEmojiRes
{
    public ProtoResult Result;
}
