namespace Holm.Engine;

/// <summary>
/// Packs bits into fewer, the better their chances are known; each chance learns from the bits that it meets. What a writer is given, a reader of its
/// bytes gives back, so one piece of code can serve both ways.
/// </summary>
public abstract class BitCoder
{
    public const ushort Even = 1 << (Precision - 1);

    private const int Precision = 12,
        Patience = 4;
    protected const uint Narrow = 1 << 24;

    /// <param name="chance">Of a 0.</param>
    public int Code(int bit, ref ushort chance)
    {
        bit = Split((Range >> Precision) * chance, bit);
        chance += (ushort)(bit == 0 ? ((1 << Precision) - chance) >> Patience : -(chance >> Patience));
        return bit;
    }

    /// <summary>A bit of which nothing is known.</summary>
    public int Code(int bit) => Split(Range >> 1, bit);

    protected uint Range { get; set; } = uint.MaxValue;

    /// <summary>A 0 keeps the part of the range below the bound, a 1 the rest.</summary>
    protected abstract int Split(uint bound, int bit);
}

public sealed class BitWriter : BitCoder
{
    private readonly List<byte> m_bytes = [];
    private ulong m_low;
    private byte m_last;
    private int m_carried = 1;

    public byte[] Finish()
    {
        for (var i = 0; i < 5; i++)
            Shift();
        // The first byte is always 0.
        return [.. m_bytes.Skip(1)];
    }

    protected override int Split(uint bound, int bit)
    {
        m_low += bit == 0 ? 0 : bound;
        Range = bit == 0 ? bound : Range - bound;
        for (; Range < Narrow; Range <<= 8)
            Shift();
        return bit;
    }

    // Later bits may still add 1 to what stands at the end, through any number of full bytes.
    private void Shift()
    {
        if (m_low is < 0xFF000000 or > uint.MaxValue)
        {
            var carry = (byte)(m_low >> 32);
            for (; m_carried > 0; m_carried--, m_last = 0xFF)
                m_bytes.Add((byte)(m_last + carry));
            m_last = (byte)(m_low >> 24);
        }
        m_carried++;
        m_low = (m_low & 0xFFFFFF) << 8;
    }
}

public sealed class BitReader : BitCoder
{
    private byte[] m_bytes = [];
    private int m_at,
        m_end;
    private uint m_code;

    public void Begin(byte[] bytes, int length)
    {
        m_bytes = bytes;
        m_at = 0;
        m_end = length;
        m_code = 0;
        Range = uint.MaxValue;
        for (var i = 0; i < 4; i++)
            Shift();
    }

    protected override int Split(uint bound, int bit)
    {
        bit = m_code < bound ? 0 : 1;
        m_code -= bit == 0 ? 0 : bound;
        Range = bit == 0 ? bound : Range - bound;
        for (; Range < Narrow; Range <<= 8)
            Shift();
        return bit;
    }

    private void Shift() => m_code = m_code << 8 | (m_at < m_end ? m_bytes[m_at++] : 0u);
}
