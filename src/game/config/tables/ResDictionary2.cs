/*
 * Keeps a table in nested dictionaries, the outer by the first key and the inner by the second.
 * The first use of Data, directly or through a lookup, has the base class run LoadFromFile, which
 * fills m_data; later uses find it filled. A pair that comes twice leaves the rows before it in
 * Data, but RawList empty.
 */
using System.Diagnostics.CodeAnalysis;

namespace Holm.Game;

/// <summary>A table with one row per pair of keys.</summary>
public sealed class ResDictionary2<K1, K2, T>(ConvertDictionaryKey<K1, T> convKey1, ConvertDictionaryKey<K2, T> convKey2) : ResDataBase<T>
    where K1 : notnull
    where K2 : notnull
    where T : class, ProtoBaseStruct, new()
{
    private readonly Dictionary<K1, Dictionary<K2, T>> m_data = [];

    public Dictionary<K1, Dictionary<K2, T>> Data
    {
        get
        {
            CheckLoad();
            return m_data;
        }
    }

    /// <summary>The row, or null.</summary>
    public T? Find(K1 key1, K2 key2) => TryGetValue(key1, key2, out var row, true) ? row : null;

    /// <summary>The row, or null and an entry in the log.</summary>
    public T? Get(K1 key1, K2 key2) => TryGetValue(key1, key2, out var row, false) ? row : null;

    public bool TryGetValue(K1 key1, K2 key2, [MaybeNullWhen(false)] out T itemData, bool hideErrorLog)
    {
        // When the first key is missing, && skips the inner lookup, so the out parameter needs its
        // value beforehand.
        itemData = null;
        if (Data.TryGetValue(key1, out var inner) && inner.TryGetValue(key2, out itemData))
            return true;
        if (!hideErrorLog)
            DLogger.Error("get config {0} failed, key1: {1}, key2: {2}!", typeof(T).FullName, key1, key2);
        return false;
    }

    protected override List<T>? LoadFromFile() => ResBinUtil.ReadResBinDict(m_data, convKey1, convKey2);
}
