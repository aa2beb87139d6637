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

/// <summary>The emoji at hand, in order.</summary>
[Message(14056)]
public sealed partial class CSNotifyUsingEmojiData
{
    public uint UsingEmojiCnt;

    [Counted(nameof(UsingEmojiCnt), 16)]
    public uint[] UsingEmojiList;
}
