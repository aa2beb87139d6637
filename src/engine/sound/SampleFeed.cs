namespace Holm.Engine;

/// <summary>The samples of one playing sound, block by block. The mixing thread turns the blocks.</summary>
internal abstract class SampleFeed : IDisposable
{
    /// <summary>Interleaved samples; what lies beyond the frames is old.</summary>
    public short[] block { get; protected set; } = [];
    public int frames { get; protected set; }
    public volatile bool loop;

    /// <summary>The frame of the first block that is heard first.</summary>
    public int begin { get; protected set; }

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
internal sealed class MemoryFeed : SampleFeed
{
    private int m_length;

    public MemoryFeed Begin(short[] samples, int channels, bool loops, int first)
    {
        block = samples;
        frames = 0;
        m_length = samples.Length / channels;
        loop = loops;
        begin = first;
        return this;
    }

    public override bool Turn(bool wait)
    {
        if (m_length == 0 || frames > 0 && !loop)
            return false;
        frames = m_length;
        return true;
    }

    public override void Dispose() => block = [];
}

/// <summary>A sound of which only the length matters.</summary>
internal sealed class UnheardFeed : SampleFeed
{
    private readonly int m_length;

    public UnheardFeed(int length, int first) => (m_length, begin) = (length, first);

    public override bool Turn(bool wait)
    {
        if (m_length == 0 || frames > 0 && !loop)
            return false;
        frames = m_length;
        return true;
    }
}

/// <summary>A sound that is decoded while it plays: one block is heard while a worker fills the other.</summary>
internal sealed class StreamFeed : SampleFeed, IThreadPoolWorkItem
{
    /// <summary>Seconds that a block lasts.</summary>
    public const float BlockTime = 0.5f;

    private readonly SampleReader m_reader;
    private readonly float[] m_part;
    private short[] m_next;
    private int m_nextFrames;
    private readonly ManualResetEventSlim m_filled = new();

    public StreamFeed(SampleReader reader, int begin)
    {
        reader.Seek(begin);
        m_reader = reader;
        var half = (int)(reader.rate * BlockTime) * reader.channels;
        block = new short[half];
        m_next = new short[half];
        m_part = new float[half];
        BeginFill();
    }

    public override bool Turn(bool wait)
    {
        if (wait)
            m_filled.Wait();
        frames = 0;
        if (!m_filled.IsSet)
            return true;
        if (m_nextFrames == 0)
            return false;
        (block, m_next) = (m_next, block);
        frames = m_nextFrames;
        BeginFill();
        return true;
    }

    void IThreadPoolWorkItem.Execute()
    {
        try
        {
            Fill();
        }
        catch (Exception e)
        {
            // On a worker nobody would catch it. The sound ends where its file is damaged.
            m_nextFrames = 0;
            MainThread.Post(() => EngineLog.Warning($"a sound ends early: {e.Message}"));
        }
        m_filled.Set();
    }

    // It is its own piece of work, so music allocates nothing while it plays.
    private void BeginFill()
    {
        m_filled.Reset();
        ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
    }

    private void Fill()
    {
        var count = m_reader.Read(m_part);
        while (count < m_part.Length && loop && m_reader.frames > 0)
        {
            m_reader.Seek(0);
            count += m_reader.Read(m_part.AsSpan(count));
        }
        Convert(m_part.AsSpan(0, count), m_next);
        m_nextFrames = count / m_reader.channels;
    }
}
