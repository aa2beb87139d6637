namespace Holm.Core;

/// <summary>What a table's file begins with, the game's and the battle's alike.</summary>
public sealed class ResFileHead
{
    public const uint Tag = 11759;
    public const int Size = 20;

    public uint tag;
    public uint len;
    public uint version;
    public uint resnum;
    public uint crc32;

    /// <summary>Null when there are too few bytes or the tag is another one.</summary>
    public static ResFileHead? Parse(PbReadBuf readBuf)
    {
        if (readBuf.getLeftSize() < Size)
            return null;
        var head = new ResFileHead();
        readBuf.readUInt32(out head.tag);
        readBuf.readUInt32(out head.len);
        readBuf.readUInt32(out head.version);
        readBuf.readUInt32(out head.resnum);
        readBuf.readUInt32(out head.crc32);
        return head.tag == Tag ? head : null;
    }
}
