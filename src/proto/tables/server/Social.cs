using Holm.Core;

namespace ResDef;

/// <summary>Something that a made-up player can say.</summary>
[Record, ServerTable, TableKey(nameof(LineID)), TableGroup(nameof(Channel))]
public sealed partial class ChatLineConfig
{
    /// <summary>With the id of a sound behind it, the address of a voice message.</summary>
    public const string VoiceAddress = "voice:";

    public int LineID;
    public int Channel; // CS_CHAT_TYPE; private lines are answers
    public int MinLevel; // Of the speaker

    [MaxBytes(256)]
    public string Text;

    [MaxBytes(256)]
    public string Meaning; // Of a text in a foreign tongue
    public byte TextType; // 1: faces only, shown large

    [References(typeof(SoundBaseConfig))]
    public int VoiceSound;
    public int VoiceSeconds;
}

/// <summary>A letter that a parameter names.</summary>
[Record, ServerTable, TableKey(nameof(MailID))]
public sealed partial class SystemMailConfig
{
    public int MailID;

    [MaxBytes(64)]
    public string Title;

    [MaxBytes(512)]
    public string Text;
}
