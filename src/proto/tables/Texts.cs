using Holm.Core;

namespace ResDef;

/// <summary>One text.</summary>
[Record, TableKey(nameof(ID))]
public sealed partial class TextConfig
{
    public uint ID;
    public short ArgNum; // How many placeholders the text has: {0}, {1} ...

    [MaxBytes(4096)]
    public string Content; // Text with placeholders, and colour tags like <cid=3>...</cid>
}
