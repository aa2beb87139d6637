namespace Holm.Game;

/// <summary>The first 20 bytes of a table file. Only the tag and the number of rows are looked at.</summary>
public sealed class ResFileHead
{
    public const int Size = 20;
    public const uint Tag = 11759;

    public uint tag,
        len,
        version,
        resnum,
        crc32;
}
