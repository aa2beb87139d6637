namespace Holm.Core;

public sealed partial class PbReadBuf
{
    public int getTotalSize() => length;

    /// <summary>Turns four bytes round in place.</summary>
    public static void ConvertBytesEndian(byte[] ptr, int pos) => Array.Reverse(ptr, pos, 4);
}
