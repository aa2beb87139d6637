namespace Holm.Battle;

public delegate K ConvertDictionaryKey<K, T>(T record);

/// <summary>A table that is read when it is first asked for, and only once.</summary>
public abstract class ResDataBase<T>
    where T : BProtoBaseStruct, new()
{
    private List<T> m_rawList = [];
    private bool m_loaded;

    /// <summary>All rows in file order; none when the file is missing or damaged.</summary>
    public List<T> RawList
    {
        get
        {
            CheckLoad();
            return m_rawList;
        }
    }

    protected void CheckLoad()
    {
        if (m_loaded)
            return;
        m_loaded = true;
        m_rawList = LoadFromFile(typeof(T).Name) ?? [];
    }

    protected abstract List<T>? LoadFromFile(string fileName);
}

/// <summary>One row for each key.</summary>
public sealed class ResDictionary<K, T>(ConvertDictionaryKey<K, T> convKey) : ResDataBase<T>
    where K : notnull
    where T : class, BProtoBaseStruct, new()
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

    public T? Find(K key) => Data.GetValueOrDefault(key);

    protected override List<T>? LoadFromFile(string fileName) => ResBinUtil.ReadResBinDict(m_data, fileName, convKey);
}

/// <summary>The rows of each key, in file order.</summary>
public sealed class ResDictionaryList<K, T>(ConvertDictionaryKey<K, T> convKey) : ResDataBase<T>
    where K : notnull
    where T : class, BProtoBaseStruct, new()
{
    private readonly Dictionary<K, List<T>> m_data = [];

    public Dictionary<K, List<T>> Data
    {
        get
        {
            CheckLoad();
            return m_data;
        }
    }

    public List<T>? Find(K key) => Data.GetValueOrDefault(key);

    protected override List<T>? LoadFromFile(string fileName) => ResBinUtil.ReadResBinDict(m_data, fileName, convKey);
}

/// <summary>One row for each pair of keys.</summary>
public sealed class ResDictionary2<K1, K2, T>(ConvertDictionaryKey<K1, T> convKey1, ConvertDictionaryKey<K2, T> convKey2) : ResDataBase<T>
    where K1 : notnull
    where K2 : notnull
    where T : class, BProtoBaseStruct, new()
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

    public T? Find(K1 key1, K2 key2) => Data.TryGetValue(key1, out var inner) ? inner.GetValueOrDefault(key2) : null;

    protected override List<T>? LoadFromFile(string fileName) => ResBinUtil.ReadResBinDict(m_data, fileName, convKey1, convKey2);
}
