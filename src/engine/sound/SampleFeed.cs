namespace Holm.Engine;

/// <summary>The samples of one playing sound, block by block. The mixing thread turns the blocks.</summary>
internal abstract class SampleFeed : IDisposable
{
    /// <summary>Interleaved samples; what lies beyond the frames is old.</summary>
    public short[] block { get; protected set; } = [];
    public int frames { get; protected set; }
    public volatile bool loop;

    /// <summary>Goes on to the next block, or says that there is none. A block that is late has no frames, unless the caller has time to wait.</summary>
    public abstract bool Turn(bool wait);

    public virtual void Dispose() { }

    public static void Convert(ReadOnlySpan<float> from, Span<short> to)
    {
        for (var i = 0; i < from.Length; i++)
            to[i] = (short)(Math.Clamp(from[i], -1, 1) * short.MaxValue);
    }
}

/// <summary>A sound that lies in memory: one block, as often as it loops.</summary>
internal sealed class MemoryFeed(short[] samples, int channels) : SampleFeed
{
    public override bool Turn(bool wait)
    {
        if (samples.Length == 0 || frames > 0 && !loop)
            return false;
        (block, frames) = (samples, samples.Length / channels);
        return true;
    }
}

/// <summary>A sound of which only the length matters.</summary>
internal sealed class UnheardFeed(int length) : SampleFeed
{
    public override bool Turn(bool wait)
    {
        if (length == 0 || frames > 0 && !loop)
            return false;
        frames = length;
        return true;
    }
}

/// <summary>A sound that is decoded while it plays: one block is heard while a worker fills the other.</summary>
internal sealed class StreamFeed : SampleFeed
{
    private readonly SampleReader m_reader;
    private readonly float[] m_part;
    private short[] m_next;
    private int m_nextFrames;
    private Task m_filling;

    public StreamFeed(SampleReader reader)
    {
        m_reader = reader;
        var half = reader.rate / 2 * reader.channels;
        (block, m_next, m_part) = (new short[half], new short[half], new float[half]);
        m_filling = Task.Run(Fill);
    }

    public override bool Turn(bool wait)
    {
        if (wait)
            m_filling.Wait();
        frames = 0;
        if (!m_filling.IsCompleted)
            return true;
        if (m_nextFrames == 0)
            return false;
        (block, m_next) = (m_next, block);
        frames = m_nextFrames;
        m_filling = Task.Run(Fill);
        return true;
    }

    public override void Dispose() => m_filling.ContinueWith(_ => m_reader.Dispose(), TaskScheduler.Default);

    private void Fill()
    {
        var count = m_reader.Read(m_part);
        while (count < m_part.Length && loop && m_reader.frames > 0)
        {
            m_reader.Rewind();
            count += m_reader.Read(m_part.AsSpan(count));
        }
        Convert(m_part.AsSpan(0, count), m_next);
        m_nextFrames = count / m_reader.channels;
    }
}
