using System.Diagnostics.CodeAnalysis;

namespace Holm.Battle;

public delegate K ConvertDictionaryKey<K, T>(T record);

/// <summary>Whether a row of another table belongs to this one.</summary>
public delegate bool FilterResBin<T>(T record);

public interface IResRawListInterface<T>
{
    List<T> RawList { get; }
}

/// <summary>A table that is read when it is first asked for, and only once: from its file, or from the rows of another table.</summary>
public abstract class ResDataBase<T>(string? fileName) : IResRawListInterface<T>
    where T : BProtoBaseStruct, new()
{
    private List<T> m_rawList = [];
    private bool m_loaded;

    /// <summary>The table whose rows this one finds by other keys; without one the file is read.</summary>
    public IResRawListInterface<T>? SourceRawList { get; init; }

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
        var rows =
            SourceRawList != null
                ? LoadFromSourceList(SourceRawList)
                : LoadFromFile(string.IsNullOrEmpty(fileName) ? typeof(T).Name : fileName);
        m_rawList = rows ?? [];
    }

    protected abstract List<T>? LoadFromFile(string fileName);

    protected abstract List<T>? LoadFromSourceList(IResRawListInterface<T> sourceList);
}

/// <summary>One row for each key.</summary>
public sealed class ResDictionary<K, T>(ConvertDictionaryKey<K, T> convKey, string? fileName = null) : ResDataBase<T>(fileName)
    where K : notnull
    where T : class, BProtoBaseStruct, new()
{
    private readonly Dictionary<K, T> m_data = new(UlongEqualityComparer.For<K>());

    /// <summary>Chooses among the rows of the source table; a file is always read whole.</summary>
    public FilterResBin<T>? Filter { get; init; }

    public Dictionary<K, T> Data
    {
        get
        {
            CheckLoad();
            return m_data;
        }
    }

    public T? Find(K key) => Data.GetValueOrDefault(key);

    public bool TryGetValue(K key, [NotNullWhen(true)] out T? itemData) => Data.TryGetValue(key, out itemData);

    protected override List<T>? LoadFromFile(string fileName) => ResBinUtil.ReadResBinDict(m_data, fileName, convKey);

    protected override List<T>? LoadFromSourceList(IResRawListInterface<T> sourceList) =>
        ResBinUtil.Index(m_data, sourceList.RawList.FindAll(row => Filter?.Invoke(row) ?? true), convKey);
}

/// <summary>The rows of each key, in file order.</summary>
public sealed class ResDictionaryList<K, T>(ConvertDictionaryKey<K, T> convKey, string? fileName = null) : ResDataBase<T>(fileName)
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

    protected override List<T>? LoadFromSourceList(IResRawListInterface<T> sourceList) =>
        ResBinUtil.Index(m_data, sourceList.RawList, convKey);
}

/// <summary>One row for each pair of keys.</summary>
public sealed class ResDictionary2<K1, K2, T>(
    ConvertDictionaryKey<K1, T> convKey1,
    ConvertDictionaryKey<K2, T> convKey2,
    string? fileName = null
) : ResDataBase<T>(fileName)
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

    public bool TryGetValue(K1 key1, K2 key2, [NotNullWhen(true)] out T? itemData) => (itemData = Find(key1, key2)) != null;

    protected override List<T>? LoadFromFile(string fileName) => ResBinUtil.ReadResBinDict(m_data, fileName, convKey1, convKey2);

    protected override List<T>? LoadFromSourceList(IResRawListInterface<T> sourceList) =>
        ResBinUtil.Index(m_data, sourceList.RawList, convKey1, convKey2);
}
