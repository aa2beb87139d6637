namespace Holm.Game;

/// <summary>Gives the key of a row.</summary>
public delegate K ConvertDictionaryKey<out K, in T>(T row);

/// <summary>
/// Reads table files: a head and the rows of one record type back to back. A table that is missing or damaged reads as null.
/// </summary>
public static class ResBinUtil
{
    /// <summary>All rows in file order. A table file is named after its record unless said otherwise.</summary>
    public static List<T>? ReadResBin<T>(string? fileName = null)
        where T : class, ProtoBaseStruct, new()
    {
        fileName ??= typeof(T).Name;
        var bytes = LoadFile(fileName);
        if (bytes == null)
        {
            DLogger.Warning("加载配置失败: {0}", fileName);
            return null;
        }
        if (bytes.Length == 0)
        {
            DLogger.Error("加载资源失败: {0}", fileName);
            return null;
        }

        var reader = new PbReadBuf(bytes, bytes.Length) { language = Multilingual.own };
        var head = ParseHead(reader);
        // A row takes a byte at least, so a damaged count can't ask for more memory than the file justifies.
        if (head == null || head.resnum > reader.getLeftSize())
        {
            DLogger.Error("读取文件头失败");
            return null;
        }
        return ReadRows<T>(reader, (int)head.resnum, fileName);
    }

    /// <summary>One row per key. A key that comes twice ends the read; the rows before it stay in the dictionary.</summary>
    public static List<T>? ReadResBinDict<K, T>(Dictionary<K, T> dict, ConvertDictionaryKey<K, T> convKey, string? fileName = null)
        where K : notnull
        where T : class, ProtoBaseStruct, new()
    {
        dict.Clear();
        var rows = ReadResBin<T>(fileName);
        if (rows == null)
            return null;

        dict.EnsureCapacity(rows.Count);
        for (var i = 0; i < rows.Count; i++)
        {
            var key = convKey(rows[i]);
            if (dict.TryAdd(key, rows[i]))
                continue;
            DLogger.EditorFatal("配置表: {0} 第{1}行 有重复键值: {2} ", typeof(T).Name, i + 1, key);
            return null;
        }
        return rows;
    }

    /// <summary>The rows of each key, in file order.</summary>
    public static List<T>? ReadResBinDict<K, T>(Dictionary<K, List<T>> dict, ConvertDictionaryKey<K, T> convKey, string? fileName = null)
        where K : notnull
        where T : class, ProtoBaseStruct, new()
    {
        dict.Clear();
        var rows = ReadResBin<T>(fileName);
        if (rows == null)
            return null;

        foreach (var row in rows)
        {
            var key = convKey(row);
            if (!dict.TryGetValue(key, out var group))
                dict.Add(key, group = []);
            group.Add(row);
        }
        return rows;
    }

    /// <summary>One row per pair of keys. A pair that comes twice ends the read; the rows before it stay in the dictionaries.</summary>
    public static List<T>? ReadResBinDict<K1, K2, T>(
        Dictionary<K1, Dictionary<K2, T>> dict,
        ConvertDictionaryKey<K1, T> convKey1,
        ConvertDictionaryKey<K2, T> convKey2,
        string? fileName = null
    )
        where K1 : notnull
        where K2 : notnull
        where T : class, ProtoBaseStruct, new()
    {
        var rows = ReadResBin<T>(fileName);
        if (rows == null)
            return null;

        foreach (var row in rows)
        {
            var (key1, key2) = (convKey1(row), convKey2(row));
            if (!dict.TryGetValue(key1, out var inner))
                dict.Add(key1, inner = []);
            if (inner.TryAdd(key2, row))
                continue;
            DLogger.Warning("配置表: {0} 有重复键值: {1}, {2}", typeof(T).Name, key1, key2);
            return null;
        }
        return rows;
    }

    public static ResFileHead? ParseHead(PbReadBuf readBuf) => ResFileHead.Parse(readBuf);

    /// <summary>One key of two numbers; the first takes the high half.</summary>
    public static ulong Make64Key(uint key1, uint key2) => ((ulong)key1 << 32) | key2;

    /// <summary>One key of three numbers.</summary>
    public static string MakeStringKey(uint key1, uint key2, uint key3) =>
        string.Create(CultureInfo.InvariantCulture, $"{key1}_{key2}_{key3}");

    // A plain file beside the program, otherwise a packaged asset.
    private static byte[]? LoadFile(string fileName) =>
        DResources.LoadStreamAsset($"ResBin/{fileName}.bytes")
        ?? DResources.LoadResourceAsset<TextAsset>($"Config/ResBin/{fileName}")?.bytes;

    private static List<T>? ReadRows<T>(PbReadBuf reader, int count, string fileName)
        where T : class, ProtoBaseStruct, new()
    {
        var rows = new List<T>(count);
        var stack = new PbStack();
        for (var i = 0; i < count; i++)
        {
            var row = new T();
            var ret = row.unpack(reader, 0, stack);
            if (ret != PbError.ErrorType.PB_NO_ERROR)
            {
                DLogger.Fatal("解析资源容器失败: {0}, 类型:{1}, Ret:{2}", fileName, typeof(T).Name, ret);
                return null;
            }
            rows.Add(row);
        }
        return rows;
    }
}
