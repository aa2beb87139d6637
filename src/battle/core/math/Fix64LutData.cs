using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Holm.Battle;

/// <summary>The sine table. It ships inside the assembly, so that every peer has the same numbers.</summary>
public static class Fix64LutData
{
    private const int Head = 2 * sizeof(int);

    // What the second entry of the table is more than the first, which is 0.
    private const long FirstRise = 1 << 15;

    /// <summary>Entry i is the raw sine of i × (π/2) / 205886.</summary>
    public static long[] SinLut { get; private set; } = [];
    public static long[] TanLut { get; private set; } = [];

    static Fix64LutData() => LoadLut(Unfold());

    public static void LoadLut(byte[] data)
    {
        LoadLutData(data, out var sin, out var tan);
        (SinLut, TanLut) = (sin, tan);
    }

    /// <summary>Throws on anything but a whole table: with another one this peer would drift away from the rest.</summary>
    public static void LoadLutData(byte[] data, out long[] sinData, out long[] tanData)
    {
        var buf = new PbReadBuf(data, data.Length);
        buf.readInt32(out var sinCount);
        buf.readInt32(out var tanCount);
        if (sinCount != FP.LUT_SIZE || tanCount < 0 || buf.getLeftSize() != ((long)sinCount + tanCount) * sizeof(long))
            throw new InvalidDataException($"The sine table is damaged: {sinCount} sines, {tanCount} tangents, {data.Length} bytes");
        var values = MemoryMarshal.Cast<byte, long>(data.AsSpan(Head));
        sinData = ReadRaw(values[..sinCount]);
        tanData = ReadRaw(values[sinCount..]);
    }

    private static long[] ReadRaw(ReadOnlySpan<long> stored)
    {
        var values = new long[stored.Length];
        if (BitConverter.IsLittleEndian)
            BinaryPrimitives.ReverseEndianness(stored, values);
        else
            stored.CopyTo(values);
        return values;
    }

    /// <summary>The assembly holds only by how much each entry's rise differs from that of the one before: a hundredth of the table.</summary>
    private static byte[] Unfold()
    {
        using var packed = new DeflateStream(
            typeof(Fix64LutData).Assembly.GetManifestResourceStream("Fix64LutData")!,
            CompressionMode.Decompress
        );
        var bends = new byte[FP.LUT_SIZE - 1];
        packed.ReadExactly(bends);
        var table = new byte[Head + FP.LUT_SIZE * sizeof(long)];
        BinaryPrimitives.WriteInt32BigEndian(table, FP.LUT_SIZE);
        var (sine, rise) = (0L, FirstRise);
        for (var i = 0; i < bends.Length; i++)
        {
            rise += (sbyte)bends[i];
            sine += rise;
            BinaryPrimitives.WriteInt64BigEndian(table.AsSpan(Head + (i + 1) * sizeof(long)), sine);
        }
        return table;
    }
}
