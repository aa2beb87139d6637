namespace Holm.Game;

/// <summary>A table whose rows are gathered by a key, in file order. The keys stand in the order in which they first appear.</summary>
public sealed class ResDictionaryList<K, T>(ConvertDictionaryKey<K, T> convKey) : ResDataBase<T>
    where K : notnull
    where T : class, ProtoBaseStruct, new()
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

    /// <summary>The rows of the key, or null.</summary>
    public List<T>? Find(K key) => Data.GetValueOrDefault(key);

    protected override List<T>? LoadFromFile() => ResBinUtil.ReadResBinDict(m_data, convKey);
}
