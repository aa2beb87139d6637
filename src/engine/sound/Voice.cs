namespace Holm.Engine;

/// <summary>One sound on its way to the speakers. The game sets what it should be like; the mixing thread follows without a click.</summary>
internal sealed class Voice(SampleFeed feed, int channels, int rate)
{
    // Share of the way to the wanted loudness done with each frame: about 5 ms for most of it.
    private const float Glide = 1 / 240f;

    public volatile float left,
        right,
        pitch = 1;
    public volatile bool isPaused,
        isStopped;
    private volatile bool m_isOver;
    private bool m_hasBegun;
    private float m_left,
        m_right;
    private double m_at;

    /// <summary>True when the sound has come to its end, or was stopped and has faded.</summary>
    public bool isOver => m_isOver;
    public bool loop
    {
        set => feed.loop = value;
    }

    /// <summary>Adds the next part of the sound to a stereo buffer.</summary>
    public void MixInto(Span<float> buffer, int bufferRate, bool wait)
    {
        var isQuiet = isPaused || isStopped;
        var (toLeft, toRight) = isQuiet ? (0, 0) : (left, right);
        if (!m_hasBegun)
            (m_hasBegun, m_left, m_right) = (true, toLeft, toRight);
        if (isQuiet && m_left + m_right < 1e-3f)
        {
            if (isStopped)
                End();
            return;
        }
        var step = (double)rate * pitch / bufferRate;
        for (var i = 0; i < buffer.Length; i += 2, m_at += step)
        {
            if (m_at >= feed.frames && !TurnBlock(wait))
                return;
            m_left += (toLeft - m_left) * Glide;
            m_right += (toRight - m_right) * Glide;
            buffer[i] += Sample(0) * m_left;
            buffer[i + 1] += Sample(channels > 1 ? 1 : 0) * m_right;
        }
    }

    /// <summary>Goes on without a sample being worked out.</summary>
    public void Skip(float seconds)
    {
        if (isStopped)
            End();
        if (isStopped || isPaused)
            return;
        m_at += (double)rate * pitch * seconds;
        TurnBlock(true);
    }

    private bool TurnBlock(bool wait)
    {
        while (m_at >= feed.frames)
        {
            m_at -= feed.frames;
            if (!feed.Turn(wait))
            {
                End();
                return false;
            }
            if (feed.frames == 0)
                return false;
        }
        return true;
    }

    private float Sample(int channel)
    {
        var frame = (int)m_at;
        var here = feed.block[frame * channels + channel];
        var next = feed.block[Math.Min(frame + 1, feed.frames - 1) * channels + channel];
        return (here + (next - here) * (float)(m_at - frame)) / 32768;
    }

    private void End()
    {
        m_isOver = true;
        feed.Dispose();
    }
}
