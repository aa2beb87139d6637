namespace Holm.Battle;

/// <summary>Reads the battle's table files. Each is named like its record.</summary>
public static class ResBinUtil
{
    public static List<T>? ReadResBin<T>()
        where T : BProtoBaseStruct, new() => ReadResBin<T>(typeof(T).Name);

    /// <summary>The file's records, or null when there is no such file or it is damaged.</summary>
    public static List<T>? ReadResBin<T>(string fileName)
        where T : BProtoBaseStruct, new()
    {
        var data = BattleContext.Driver.LoadBinAsset(fileName);
        if (data == null || data.Length == 0)
            return null;
        var readBuf = new PbReadBuf(data, data.Length) { language = Multilingual.own };
        var head = ParseHead(readBuf);
        // No record is shorter than a byte, so a greater count comes from a damaged file.
        if (head == null || head.resnum > readBuf.getLeftSize())
            return null;

        var list = new List<T>((int)head.resnum);
        var stack = new PbStack();
        for (var i = 0u; i < head.resnum; i++)
        {
            var record = new T();
            var ret = record.unpack(readBuf, 0, stack);
            if (FProtoUtil.Check(ret))
            {
                BLogger.Fatal("解析资源容器失败: {0}, 类型:{1}, Ret:{2}", fileName, typeof(T).Name, ret);
                return null;
            }
            list.Add(record);
        }
        return list;
    }

    public static ResFileHead? ParseHead(PbReadBuf readBuf) => ResFileHead.Parse(readBuf);

    // Each reads a file into a map and gives its records. Without a name the file is the record's.

    public static List<T>? ReadResBinDict<K, T>(Dictionary<K, T> dict, ConvertDictionaryKey<K, T> convKey)
        where K : notnull
        where T : BProtoBaseStruct, new() => Index(dict, ReadResBin<T>(), convKey);

    public static List<T>? ReadResBinDict<K, T>(Dictionary<K, T> dict, string fileName, ConvertDictionaryKey<K, T> convKey)
        where K : notnull
        where T : BProtoBaseStruct, new() => Index(dict, ReadResBin<T>(fileName), convKey);

    public static List<T>? ReadResBinDict<K, T>(Dictionary<K, List<T>> dict, ConvertDictionaryKey<K, T> convKey)
        where K : notnull
        where T : BProtoBaseStruct, new() => Index(dict, ReadResBin<T>(), convKey);

    public static List<T>? ReadResBinDict<K, T>(Dictionary<K, List<T>> dict, string fileName, ConvertDictionaryKey<K, T> convKey)
        where K : notnull
        where T : BProtoBaseStruct, new() => Index(dict, ReadResBin<T>(fileName), convKey);

    public static List<T>? ReadResBinDict<K1, K2, T>(
        Dictionary<K1, Dictionary<K2, T>> dict,
        ConvertDictionaryKey<K1, T> convKey1,
        ConvertDictionaryKey<K2, T> convKey2
    )
        where K1 : notnull
        where K2 : notnull
        where T : BProtoBaseStruct, new() => Index(dict, ReadResBin<T>(), convKey1, convKey2);

    public static List<T>? ReadResBinDict<K1, K2, T>(
        Dictionary<K1, Dictionary<K2, T>> dict,
        string fileName,
        ConvertDictionaryKey<K1, T> convKey1,
        ConvertDictionaryKey<K2, T> convKey2
    )
        where K1 : notnull
        where K2 : notnull
        where T : BProtoBaseStruct, new() => Index(dict, ReadResBin<T>(fileName), convKey1, convKey2);

    public static ulong Make64Key(uint key1, uint key2) => ((ulong)key1 << 32) | key2;

    /// <summary>One record for each key. A repeated key ends the reading there.</summary>
    internal static List<T>? Index<K, T>(Dictionary<K, T> dict, List<T>? list, ConvertDictionaryKey<K, T> convKey)
        where K : notnull
    {
        dict.Clear();
        for (var i = 0; i < list?.Count; i++)
        {
            var key = convKey(list[i]);
            if (dict.TryAdd(key, list[i]))
                continue;
            BLogger.EditorFatal("配置表: {0} 第{1}行 有重复键值: {2} ", typeof(T).Name, i + 1, key);
            return null;
        }
        return list;
    }

    /// <summary>The records grouped by key, each group in file order.</summary>
    internal static List<T>? Index<K, T>(Dictionary<K, List<T>> dict, List<T>? list, ConvertDictionaryKey<K, T> convKey)
        where K : notnull
    {
        dict.Clear();
        foreach (var record in list ?? [])
        {
            var key = convKey(record);
            if (!dict.TryGetValue(key, out var group))
                dict.Add(key, group = []);
            group.Add(record);
        }
        return list;
    }

    /// <summary>One record for each pair of keys. A repeated pair ends the reading there.</summary>
    internal static List<T>? Index<K1, K2, T>(
        Dictionary<K1, Dictionary<K2, T>> dict,
        List<T>? list,
        ConvertDictionaryKey<K1, T> convKey1,
        ConvertDictionaryKey<K2, T> convKey2
    )
        where K1 : notnull
        where K2 : notnull
    {
        foreach (var record in list ?? [])
        {
            var key1 = convKey1(record);
            var key2 = convKey2(record);
            if (!dict.TryGetValue(key1, out var inner))
                dict.Add(key1, inner = []);
            if (inner.TryAdd(key2, record))
                continue;
            BLogger.Warning("配置表: {0} 重复键值: {1}, {2}", typeof(T).Name, key1, key2);
            return null;
        }
        return list;
    }
}
