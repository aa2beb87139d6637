namespace Holm.Server;

/// <summary>Records of the protocol as bytes, and small helps for filling them.</summary>
internal static class Records
{
    public const int MostBytes = 1 << 19;

    [ThreadStatic]
    private static PbWriteBuf? s_buffer;

    /// <param name="language">Of its texts; else they keep all languages, as what is stored does.</param>
    public static byte[] Pack(ProtoBaseStruct record, string language = "")
    {
        var (buffer, stack) = (s_buffer ??= new PbWriteBuf(MostBytes), new PbStack());
        buffer.clearUsedData();
        buffer.language = language;
        if (record.pack(buffer, 0, stack) is var code and not PbError.ErrorType.PB_NO_ERROR)
            throw new InvalidDataException($"{record.GetType().Name} can't be packed: {code} {stack.TrackStack()}");
        return buffer.beginPtr![..buffer.position];
    }

    public static T Unpack<T>(byte[] bytes)
        where T : ProtoBaseStruct, new()
    {
        var record = new T();
        if (record.unpack(new PbReadBuf(bytes, bytes.Length) { language = "" }, 0, new PbStack()) != PbError.ErrorType.PB_NO_ERROR)
            throw new InvalidDataException($"a kept {typeof(T).Name} is damaged");
        return record;
    }

    /// <summary>Fills a counted list with as many as it has room for, and tells how many that were.</summary>
    public static int Fill<T>(this T[] list, IEnumerable<T> items)
    {
        var count = 0;
        foreach (var item in items.Take(list.Length))
            list[count++] = item;
        return count;
    }

    public static byte ToFlag(this bool value) => value ? (byte)1 : (byte)0;

    /// <summary>As much of the text as a field of so many bytes holds, with its closing zero, in each language.</summary>
    public static string Fit(this string text, int maxBytes) =>
        Multilingual.InEach([text], language => Cut(Multilingual.In(text, language), maxBytes));

    private static string Cut(string text, int maxBytes)
    {
        var (bytes, length) = (1, 0);
        foreach (var letter in text.EnumerateRunes())
        {
            if ((bytes += letter.Utf8SequenceLength) > maxBytes)
                break;
            length += letter.Utf16SequenceLength;
        }
        return text[..length];
    }

    /// <summary>The battle's form of a number: 32 fraction bits.</summary>
    public static long ToFixed(this double value) => (long)Math.Round(value * (1L << 32));

    public static long ToFixed(this float value) => ((double)(decimal)value).ToFixed();
}
