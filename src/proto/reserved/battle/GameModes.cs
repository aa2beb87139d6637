/*
 * Asks about chapters and levels with two texts in 6603; 6604 answers with a result and a text for
 * each.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Asks about chapters and levels by their numbers.</summary>
[Message(6603)]
public sealed partial class CSGamePlayCheckReq
{
    [MaxBytes(1024)]
    public string ChapterNo;

    [MaxBytes(1024)]
    public string LevelNo;
}

[Message(6604)]
public sealed partial class CSGamePlayCheckRes
{
    public ProtoResult Result;

    [MaxBytes(8192)]
    public string ChapterInfo;

    [MaxBytes(64)]
    public string LevelInfo;
}
