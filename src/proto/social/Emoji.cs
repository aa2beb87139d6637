using Holm.Core;

namespace Holm.Proto;

/// <summary>Emoji that the player has.</summary>
[Message(14051)]
public sealed partial class CSNotifyEmojiData
{
    public byte Total; // 1: the list is complete
    public uint EmojiCnt;

    [Counted(nameof(EmojiCnt), 128)]
    public uint[] EmojiList;
}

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

    [Counted(nameof(UsingEmojiCnt), 16)]
    public uint[] UsingEmojiList;
}

[Message(14055)]
public sealed partial class CSSetUsingEmojiRes
{
    public ProtoResult Result;
}

/// <summary>The emoji at hand, in order.</summary>
[Message(14056)]
public sealed partial class CSNotifyUsingEmojiData
{
    public uint UsingEmojiCnt;

    [Counted(nameof(UsingEmojiCnt), 16)]
    public uint[] UsingEmojiList;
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
