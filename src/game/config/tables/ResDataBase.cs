namespace Holm.Game;

/// <summary>
/// One table in memory. It is read when something first asks for it, once, whether or not that succeeds, and stays for the life
/// of the process. Rows and lists are shared: callers only read them.
/// </summary>
public abstract class ResDataBase<T>
    where T : class, ProtoBaseStruct, new()
{
    private List<T> m_rawList = [];
    private bool m_loaded;

    /// <summary>All rows in the order of the file; none when the table couldn't be read.</summary>
    public List<T> RawList
    {
        get
        {
            CheckLoad();
            return m_rawList;
        }
    }

    /// <summary>Reads the table and builds the index.</summary>
    protected abstract List<T>? LoadFromFile();

    protected void CheckLoad()
    {
        if (!m_loaded)
            Load();
    }

    private void Load()
    {
        // First, so that a query made during the load doesn't start another one.
        m_loaded = true;
        m_rawList = LoadFromFile() ?? [];
    }
}
