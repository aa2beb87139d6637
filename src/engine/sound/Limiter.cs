using Frame = System.Numerics.Vector2;

namespace Holm.Engine;

/// <summary>Keeps many sounds together from being cut off: all become softer just before a loud moment, and slowly as loud as before.</summary>
internal sealed class Limiter
{
    private const float Highest = 0.98f;

    // It hears 2 ms ahead, and needs up to a second to let go.
    private const int Ahead = Mix.Rate / 500;
    private const float Rise = 1f / Mix.Rate;

    private readonly Frame[] m_waiting = new Frame[Ahead];
    private int m_next,
        m_held;
    private float m_level = 1,
        m_lowest = 1,
        m_fall;

    public void Pass(Span<float> buffer)
    {
        for (var i = 0; i < buffer.Length; i += 2)
        {
            var (left, right) = (buffer[i], buffer[i + 1]);
            Prepare(Math.Max(MathF.Abs(left), MathF.Abs(right)));
            var frame = m_waiting[m_next] * m_level;
            m_waiting[m_next] = new Frame(left, right);
            m_next = (m_next + 1) % Ahead;
            (buffer[i], buffer[i + 1]) = (frame.X, frame.Y);
        }
    }

    /// <summary>Moves the level so that it is low enough once this peak leaves.</summary>
    private void Prepare(float peak)
    {
        if (peak > Highest)
        {
            var wanted = Highest / peak;
            (m_lowest, m_fall) = (Math.Min(m_lowest, wanted), Math.Max(m_fall, (m_level - wanted) / Ahead));
            m_held = Ahead + 1;
        }
        if (m_held > 0)
        {
            m_held--;
            m_level = Math.Min(m_level, Math.Max(m_lowest, m_level - m_fall));
            return;
        }
        (m_lowest, m_fall) = (1, 0);
        m_level = Math.Min(1, m_level + Rise);
    }
}
