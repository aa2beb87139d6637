namespace Holm.Battle;

/// <summary>The first 20 bytes of a table file.</summary>
public sealed class ResFileHead
{
    public const uint Tag = 11759;
    public const int Size = 20;

    public uint tag;
    public uint len;
    public uint version;
    public uint resnum;
    public uint crc32;
}
