/*
 * Keeps one running sum per object: StartComputed, AppendData for each part in order, then Finish.
 * ComputeChecksum runs all three, so it discards a sum in progress.
 */
namespace Holm.Core;

/// <summary>The CRC-32 of zlib, PNG and Ethernet, over parts that arrive one after another.</summary>
public sealed class Crc32
{
    private const uint Polynomial = 0xEDB88320;
    private static readonly uint[] s_table = MakeTable();

    private uint m_crc;

    public uint crc => m_crc;

    public void StartComputed() => m_crc = uint.MaxValue;

    public void AppendData(byte[] bytes, int offset, int size)
    {
        if (size < 1)
            return;
        var value = m_crc;
        foreach (var b in bytes.AsSpan(offset, size))
            value = s_table[(byte)(value ^ b)] ^ (value >> 8);
        m_crc = value;
    }

    /// <summary>
    /// Once per sum: a second call would invert the result back.
    /// </summary>
    public void Finish() => m_crc = ~m_crc;

    public uint ComputeChecksum(byte[] bytes) => ComputeChecksum(bytes, 0, bytes.Length);

    public uint ComputeChecksum(byte[] bytes, int offset, int size)
    {
        // Widened to long, so that a large offset plus size can't wrap to a negative number.
        BLogger.Assert((long)offset + size <= bytes.Length);
        StartComputed();
        AppendData(bytes, offset, size);
        Finish();
        return m_crc;
    }

    private static uint[] MakeTable()
    {
        var table = new uint[256];
        for (var i = 0u; i < table.Length; i++)
        {
            // Lowest bit goes first: 128 shifts down to 1 in seven rounds, and the eighth turns it
            // into Polynomial.
            var value = i;
            for (var bit = 0; bit < 8; bit++)
                value = (value & 1) != 0 ? (value >> 1) ^ Polynomial : value >> 1;
            table[i] = value;
        }
        return table;
    }
}
