namespace Holm.Engine;

/// <summary>How loud ears find a stereo sound, in LUFS as ITU-R BS.1770 weighs it.</summary>
public sealed class LoudnessMeter
{
    /// <summary>Steps a second in which the loudness of a longer sound is kept.</summary>
    public const int Steps = 10;

    // A level meter's "fast": shorter sounds seem softer than they are.
    private const float Moment = 0.125f;
    private const float Silence = -70,
        Gate = -10;

    private readonly int m_rate;
    private readonly Ear m_left,
        m_right;
    private readonly List<double> m_steps = [];
    private double m_moment,
        m_loudest,
        m_sum;
    private int m_frames;

    /// <param name="lowest">What lies below this many hertz isn't heard, as on small speakers.</param>
    public LoudnessMeter(int rate, double lowest = Ear.Lowest)
    {
        m_rate = rate;
        m_left = new Ear(rate, lowest);
        m_right = new Ear(rate, lowest);
    }

    /// <summary>Of the loudest moment.</summary>
    public float loudest => ToLufs(m_loudest);

    public int steps => m_steps.Count;

    public void Add(ReadOnlySpan<float> frames)
    {
        for (var i = 0; i < frames.Length; i += 2)
            Add(frames[i], frames[i + 1]);
    }

    public void Add(float left, float right)
    {
        var (heardLeft, heardRight) = (m_left.Hear(left), m_right.Hear(right));
        var energy = heardLeft * heardLeft + heardRight * heardRight;
        m_moment += (energy - m_moment) / (Moment * m_rate);
        m_loudest = Math.Max(m_loudest, m_moment);
        m_sum += energy;
        if (++m_frames < m_rate / Steps)
            return;
        m_steps.Add(m_sum / m_frames);
        (m_sum, m_frames) = (0, 0);
    }

    /// <summary>Over the steps that count, without those in which next to nothing sounds.</summary>
    public float GetAverage(Predicate<int>? counts = null)
    {
        var heard = m_steps.Where((energy, step) => counts?.Invoke(step) != false && ToLufs(energy) > Silence).ToList();
        if (heard.Count == 0)
            return Silence;
        var floor = ToLufs(heard.Average()) + Gate;
        return ToLufs(heard.Where(energy => ToLufs(energy) > floor).Average());
    }

    private static float ToLufs(double energy) => (float)(10 * Math.Log10(Math.Max(energy, 1e-12)) - 0.691);

    /// <summary>The head lifts what is high, and hardly hears what is deep.</summary>
    private sealed class Ear
    {
        public const double Lowest = 38.135;

        private readonly Filter m_head,
            m_ear;

        public Ear(int rate, double lowest)
        {
            var (gain, k) = (1.58486, Math.Tan(Math.PI * 1681.974 / rate));
            var (band, square, whole) = (1.25872 * k / 0.70718, k * k, 1 + k / 0.70718 + k * k);
            m_head = new Filter(
                (gain + band + square) / whole,
                2 * (square - gain) / whole,
                (gain - band + square) / whole,
                2 * (square - 1) / whole,
                (1 - k / 0.70718 + square) / whole
            );
            k = Math.Tan(Math.PI * lowest / rate);
            (square, whole) = (k * k, 1 + k / 0.50033 + k * k);
            m_ear = new Filter(1, -2, 1, 2 * (square - 1) / whole, (1 - k / 0.50033 + square) / whole);
        }

        public double Hear(double sample) => m_ear.Pass(m_head.Pass(sample));
    }

    private sealed class Filter(double b0, double b1, double b2, double a1, double a2)
    {
        private double m_first,
            m_second;

        public double Pass(double sample)
        {
            var result = b0 * sample + m_first;
            m_first = b1 * sample - a1 * result + m_second;
            m_second = b2 * sample - a2 * result;
            return result;
        }
    }
}
