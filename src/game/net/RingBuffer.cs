namespace Holm.Game;

/// <summary>Bytes that leave in the order in which they came. One byte of its size stays free, which tells full from empty.</summary>
public sealed class RingBuffer(int maxSize, bool autoIncrease)
{
    private byte[] m_buff = new byte[maxSize];
    private int m_buffHead;
    private int m_buffTail;

    public int GetDataLen() => m_buffHead <= m_buffTail ? m_buffTail - m_buffHead : m_buffTail + m_buff.Length - m_buffHead;

    public int GetCapacity() => m_buff.Length - 1;

    public void Clear() => m_buffHead = m_buffTail = 0;

    /// <summary>False when there is no room for all of it; then nothing is added.</summary>
    public bool PushData(byte[] src, int offset, int dataLen)
    {
        if (!EnsureCapacity(dataLen))
            return false;
        var untilEnd = Math.Min(dataLen, m_buff.Length - m_buffTail);
        src.AsSpan(offset, untilEnd).CopyTo(m_buff.AsSpan(m_buffTail));
        src.AsSpan(offset + untilEnd, dataLen - untilEnd).CopyTo(m_buff);
        m_buffTail = (m_buffTail + dataLen) % m_buff.Length;
        return true;
    }

    /// <summary>Takes out as much as there is, up to the given length, and tells how much it was.</summary>
    public int FetchData(byte[] dest, int offset, int dataLen)
    {
        dataLen = Math.Min(dataLen, GetDataLen());
        if (dataLen <= 0)
            return 0;
        var untilEnd = Math.Min(dataLen, m_buff.Length - m_buffHead);
        m_buff.AsSpan(m_buffHead, untilEnd).CopyTo(dest.AsSpan(offset));
        m_buff.AsSpan(0, dataLen - untilEnd).CopyTo(dest.AsSpan(offset + untilEnd));
        m_buffHead = (m_buffHead + dataLen) % m_buff.Length;
        return dataLen;
    }

    private bool EnsureCapacity(int dataLen)
    {
        var used = GetDataLen();
        if (used + dataLen <= GetCapacity())
            return true;
        if (!autoIncrease)
        {
            BLogger.Warning("ring buffer is full now, in data[{0}] new data[{1}]", used, dataLen);
            return false;
        }
        var grown = new byte[((used + dataLen) / m_buff.Length + 1) * m_buff.Length];
        FetchData(grown, 0, used);
        m_buff = grown;
        m_buffHead = 0;
        m_buffTail = used;
        BLogger.Warning("auto increase ring buffer, new size is {0}", grown.Length);
        return true;
    }
}
