using System.Numerics;

namespace Holm.Engine;

/// <summary>
/// A block of a sound as strengths of cosines, and back. Neighbouring blocks are turned into each other first, so that what is lost of the strengths isn't
/// heard as a seam.
/// </summary>
public sealed class Cosines
{
    private readonly Complex[] m_turns,
        m_roots,
        m_work;
    private readonly float m_scale;

    public Cosines(int size)
    {
        var half = size / 2;
        m_work = new Complex[half];
        m_turns = [.. Enumerable.Range(0, half).Select(i => Complex.FromPolarCoordinates(1, -Math.PI * (4 * i + 1) / (4 * size)))];
        m_roots = [.. Enumerable.Range(0, half / 2).Select(i => Complex.FromPolarCoordinates(1, -Math.Tau * i / half))];
        m_scale = MathF.Sqrt(2f / size);
    }

    /// <summary>Turns the end of a block and the beginning of the next one into each other, or back.</summary>
    public static void Overlap(Span<float> left, Span<float> right, int length, bool back)
    {
        for (var i = 0; i < length / 2; i++)
        {
            var slope = MathF.Sin(MathF.PI / 4 * (1 + (2 * i + 1f) / length));
            var (more, less) = MathF.SinCos(MathF.PI / 2 * slope * slope);
            if (back)
                less = -less;
            var (before, after) = (left[^(i + 1)], right[i]);
            (left[^(i + 1)], right[i]) = (more * before - less * after, more * after + less * before);
        }
    }

    /// <summary>Samples to strengths. Strengths become samples in the same way.</summary>
    public void Transform(Span<float> block)
    {
        for (var i = 0; i < m_work.Length; i++)
            m_work[i] = new Complex(block[2 * i], block[^(2 * i + 1)]) * m_turns[i];
        FindWaves();
        for (var i = 0; i < m_work.Length; i++)
        {
            var strength = m_work[i] * m_turns[i];
            (block[2 * i], block[^(2 * i + 1)]) = (m_scale * (float)strength.Real, -m_scale * (float)strength.Imaginary);
        }
    }

    /// <summary>A fast Fourier transform.</summary>
    private void FindWaves()
    {
        var size = m_work.Length;
        for (int i = 1, mirrored = 0; i < size; i++)
        {
            var bit = size >> 1;
            for (; (mirrored & bit) != 0; bit >>= 1)
                mirrored ^= bit;
            mirrored ^= bit;
            if (i < mirrored)
                (m_work[i], m_work[mirrored]) = (m_work[mirrored], m_work[i]);
        }
        for (var half = 1; half < size; half *= 2)
        for (var begin = 0; begin < size; begin += 2 * half)
        for (var i = 0; i < half; i++)
        {
            var (even, odd) = (m_work[begin + i], m_work[begin + i + half] * m_roots[i * (size / 2 / half)]);
            (m_work[begin + i], m_work[begin + i + half]) = (even + odd, even - odd);
        }
    }
}
