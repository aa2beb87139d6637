using System.Diagnostics.CodeAnalysis;

namespace Holm.Game;

/// <summary>A table with one row per key.</summary>
public sealed class ResDictionary<K, T>(ConvertDictionaryKey<K, T> convKey) : ResDataBase<T>
    where K : notnull
    where T : class, ProtoBaseStruct, new()
{
    private readonly Dictionary<K, T> m_data = [];

    public Dictionary<K, T> Data
    {
        get
        {
            CheckLoad();
            return m_data;
        }
    }

    /// <summary>The row, or null.</summary>
    public T? Find(K key) => Data.GetValueOrDefault(key);

    /// <summary>The row, or null and an entry in the log.</summary>
    public T? Get(K key) => TryGetValue(key, out var row, false) ? row : null;

    public bool TryGetValue(K key, [MaybeNullWhen(false)] out T itemData, bool hideErrorLog)
    {
        if (Data.TryGetValue(key, out itemData))
            return true;
        if (!hideErrorLog)
            DLogger.Error("get config {0} failed, key: {1}!", typeof(T).FullName, key);
        return false;
    }

    protected override List<T>? LoadFromFile() => ResBinUtil.ReadResBinDict(m_data, convKey);
}
