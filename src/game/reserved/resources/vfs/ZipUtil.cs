namespace Holm.Game;

public static partial class ZipUtil
{
    /// <summary>Entries are never enciphered.</summary>
    public static int ZavDexx(string fileName, byte[] buff, int iBuffSize) => Failed;
}
