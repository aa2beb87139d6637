namespace Holm.Battle;

/// <summary>The sine table. It ships inside the assembly, so that every peer reads the same bytes.</summary>
public static class Fix64LutData
{
    /// <summary>Entry i is the raw sine of i × (π/2) / 205886.</summary>
    public static long[] SinLut { get; private set; } = [];
    public static long[] TanLut { get; private set; } = [];

    static Fix64LutData()
    {
        using var stream = typeof(Fix64LutData).Assembly.GetManifestResourceStream("Fix64LutData")!;
        var data = new byte[stream.Length];
        stream.ReadExactly(data);
        LoadLut(data);
    }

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
        sinData = ReadRaw(buf, sinCount);
        tanData = ReadRaw(buf, tanCount);
    }

    private static long[] ReadRaw(PbReadBuf buf, int count)
    {
        var values = new long[count];
        for (var i = 0; i < count; i++)
            buf.readInt64(out values[i]);
        return values;
    }
}
