using Holm.Core;

namespace ResDef;

/// <summary>One text.</summary>
[Record, TableKey(nameof(ID))]
public sealed partial class TextConfig
{
    public uint ID;
    public short ArgNum; // number of format arguments the text expects ({0}, {1} ...)
    // the text in the current language; may contain format placeholders and colour tags (an opening tag "<cid=" with a colour number and ">",
    // a text, and the closing tag "</cid>")
    [MaxBytes(4096)] public string Content;
}
