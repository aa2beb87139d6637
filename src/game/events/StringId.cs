namespace Holm.Game;

/// <summary>Gives each event name a small number, 1, 2, 3 ... in order of first use. The numbers live only in this process: never store or send one.</summary>
public static class StringId
{
    private static readonly Dictionary<string, int> m_eventTypeHashMap = [];
    private static readonly Dictionary<int, string> m_eventHashToStringMap = [];
    private static int m_currId;

    public static int StringToHash(string val)
    {
        if (m_eventTypeHashMap.TryGetValue(val, out var id))
            return id;
        m_eventTypeHashMap[val] = ++m_currId;
        m_eventHashToStringMap[m_currId] = val;
        return m_currId;
    }

    /// <summary>Empty for a number that was never given out.</summary>
    public static string HashToString(int hash) => m_eventHashToStringMap.GetValueOrDefault(hash, "");
}
