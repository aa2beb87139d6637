using Frame = System.Numerics.Vector2;

namespace Holm.Engine;

/// <summary>One sound on its way to the speakers. The game sets what it should be like; the mixing thread follows without a click.</summary>
internal sealed class Voice
{
    // Share of the way to the wanted loudness done with each frame: about 5 ms for most of it.
    private const float Glide = 1 / 240f;

    private readonly MemoryFeed m_memory = new();
    private SampleFeed m_feed = null!;
    private int m_channels,
        m_rate;

    public volatile float left,
        right,
        pitch;
    public volatile bool isPaused,
        isStopped;
    private volatile bool m_isOver;
    private bool m_hasBegun;

    // It may begin in the middle of a note, so it glides in.
    private bool m_isTune;
    private float m_left,
        m_right;

    // The next frame of the block.
    private double m_at;

    // What is heard lies between the second and the third of four frames, on a curve through them all.
    private Frame m_first,
        m_second,
        m_third,
        m_fourth;
    private double m_between;

    /// <summary>True when the sound has come to its end, or was stopped and has faded.</summary>
    public bool isOver => m_isOver;
    public bool loop
    {
        set => m_feed.loop = value;
    }
    public string name { get; private set; } = "";

    public AudioMixerGroup? group { get; private set; }

    /// <summary>Makes it a new voice, for that sound.</summary>
    public void Begin(AudioClip clip, bool loop, AudioMixerGroup? group = null)
    {
        (name, this.group) = (clip.name, group);
        m_feed = clip.Open(loop, m_memory);
        m_channels = clip.channels;
        m_rate = clip.rate;
        m_isTune = loop;
        m_at = m_feed.begin;
        ForgetFrames();
        isPaused = false;
        isStopped = false;
        m_isOver = false;
        m_hasBegun = false;
    }

    /// <summary>Adds the next part of the sound to a stereo buffer.</summary>
    public void MixInto(Span<float> buffer, int bufferRate, bool wait)
    {
        // It began before anybody listened, and has only its length.
        if (m_feed is UnheardFeed)
        {
            Skip(buffer.Length / 2f / bufferRate);
            return;
        }
        var isQuiet = isPaused || isStopped;
        var (toLeft, toRight) = isQuiet ? (0, 0) : (left, right);
        if (!m_hasBegun)
        {
            m_hasBegun = true;
            (m_left, m_right) = m_isTune ? (0, 0) : (toLeft, toRight);
        }
        if (isQuiet && m_left + m_right < 1e-3f)
        {
            if (isStopped)
                End();
            return;
        }
        var step = (double)m_rate * pitch / bufferRate;
        for (var i = 0; i < buffer.Length; i += 2, m_between += step)
        {
            for (; m_between >= 1; m_between--)
                if (!ReadFrame(wait))
                    return;
            m_left += (toLeft - m_left) * Glide;
            m_right += (toRight - m_right) * Glide;
            var frame = Interpolate((float)m_between);
            buffer[i] += frame.X * m_left;
            buffer[i + 1] += frame.Y * m_right;
        }
    }

    /// <summary>Goes on without a sample being worked out.</summary>
    public void Skip(float seconds)
    {
        if (isStopped)
            End();
        if (isStopped || isPaused)
            return;
        m_at += (double)m_rate * pitch * seconds;
        TurnBlock(true);
    }

    // As if it were three frames late: so it reads three before one is heard.
    private void ForgetFrames()
    {
        m_second = default;
        m_third = default;
        m_fourth = default;
        m_between = 3;
    }

    private bool TurnBlock(bool wait)
    {
        while (m_at >= m_feed.frames)
        {
            m_at -= m_feed.frames;
            if (!m_feed.Turn(wait))
            {
                End();
                return false;
            }
            if (m_feed.frames == 0)
                return false;
        }
        return true;
    }

    private bool ReadFrame(bool wait)
    {
        if (m_at >= m_feed.frames && !TurnBlock(wait))
            return false;
        var at = (int)m_at * m_channels;
        var (left, right) = (m_feed.block[at], m_feed.block[at + (m_channels > 1 ? 1 : 0)]);
        m_first = m_second;
        m_second = m_third;
        m_third = m_fourth;
        m_fourth = new Frame(left, right) / 32768;
        m_at++;
        return true;
    }

    private Frame Interpolate(float part) =>
        m_second
        + 0.5f
            * part
            * (
                m_third
                - m_first
                + part * (2 * m_first - 5 * m_second + 4 * m_third - m_fourth + part * (3 * (m_second - m_third) + m_fourth - m_first))
            );

    private void End()
    {
        m_isOver = true;
        m_feed.Dispose();
        m_feed = m_memory;
    }
}
