namespace Holm.Battle;

/// <summary>Walks several lists as if they were one. It keeps references: what the lists hold is read during the walk.</summary>
public sealed class FMultiList<T>
    where T : class
{
    private readonly List<List<T>> m_listData = [];
    private int m_currList;
    private int m_currListOffset;

    public T? Current { get; private set; }

    public void AddList(List<T> list) => m_listData.Add(list);

    public void Clear()
    {
        m_listData.Clear();
        m_currList = m_currListOffset = 0;
        Current = null;
    }

    public bool MoveNext()
    {
        for (; m_currList < m_listData.Count; m_currList++, m_currListOffset = 0)
        {
            if (m_currListOffset >= m_listData[m_currList].Count)
                continue;
            Current = m_listData[m_currList][m_currListOffset++];
            return true;
        }
        Current = null;
        return false;
    }
}
