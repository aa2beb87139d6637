namespace Holm.Engine;

/// <summary>A stretch of a packed sound: one to eight blocks of equal size, as whole numbers of steps.</summary>
public sealed class SoundFrame(int channels)
{
    public const int Length = 1024;

    /// <summary>Of each block. Short ones are for what begins suddenly.</summary>
    public int Size { get; set; } = Length;

    /// <summary>For each band of each block how coarse its steps are; all channels share them.</summary>
    public int[] Steps { get; } = new int[SoundCode.Bands * Length / SoundCode.Shortest];

    /// <summary>The strengths of each channel, block after block.</summary>
    public int[][] Values { get; } = [.. Enumerable.Range(0, channels).Select(static _ => new int[Length])];
}

/// <summary>Writes the frames of a packed sound and reads them, with the same code. A packet of them can be read without those before it.</summary>
public sealed class SoundCode
{
    public const int Shortest = 128,
        FramesInPacket = 16;

    private const int LongestRow = 14,
        LongestNumber = 16,
        ChancesOfNumber = LongestRow + LongestNumber,
        Surroundings = 12,
        MiddleStep = 16;

    // Where the bands begin in the shortest block. They are about as wide as ears can tell apart.
    private static readonly int[] s_bands = [0, 1, 2, 3, 4, 5, 6, 7, 8, 10, 12, 14, 16, 19, 22, 26, 31, 37, 44, 53, 64, 78, 96, Shortest];
    public static readonly int Bands = s_bands.Length - 1;

    private readonly ushort[] m_sizeChances = new ushort[ChancesOfNumber],
        m_stepChances = new ushort[2 * ChancesOfNumber],
        m_valueChances;

    // What the last block had, which tells much about the next.
    private readonly int[] m_steps = new int[Bands];
    private readonly int[][] m_values;
    private int m_size;

    public SoundCode(int channels)
    {
        m_values = [.. Enumerable.Range(0, channels).Select(static _ => new int[SoundFrame.Length + 1])];
        m_valueChances = new ushort[channels * Surroundings * ChancesOfNumber];
    }

    public static Range GetBand(int band, int size) => (s_bands[band] * (size / Shortest))..(s_bands[band + 1] * (size / Shortest));

    public static float GetStep(int step) => MathF.Pow(2, step / 2f - 20);

    /// <summary>Forgets what it has learned.</summary>
    public void BeginPacket()
    {
        m_sizeChances.AsSpan().Fill(BitCoder.Even);
        m_stepChances.AsSpan().Fill(BitCoder.Even);
        m_valueChances.AsSpan().Fill(BitCoder.Even);
        m_steps.AsSpan().Fill(MiddleStep);
        Array.ForEach(m_values, Array.Clear);
        m_size = SoundFrame.Length;
    }

    public void Code(BitCoder coder, SoundFrame frame)
    {
        var halvings = CodeNumber(coder, int.Log2(SoundFrame.Length / frame.Size), m_sizeChances, isSigned: false);
        frame.Size = Math.Max(Shortest, SoundFrame.Length >> halvings);
        for (var block = 0; block < SoundFrame.Length / frame.Size; block++)
        {
            CodeSteps(coder, frame.Steps.AsSpan(block * Bands, Bands));
            for (var channel = 0; channel < m_values.Length; channel++)
                CodeValues(coder, frame.Values[channel].AsSpan(block * frame.Size, frame.Size), channel);
            m_size = frame.Size;
        }
    }

    private void CodeSteps(BitCoder coder, Span<int> steps)
    {
        var change = 0;
        for (var band = 0; band < Bands; band++)
        {
            // When one band gets louder, so does the next.
            var expected = m_steps[band] + change * 3 / 4;
            steps[band] = expected + CodeNumber(coder, steps[band] - expected, m_stepChances.AsSpan(band == 0 ? 0 : ChancesOfNumber));
            change = steps[band] - m_steps[band];
            m_steps[band] = steps[band];
        }
    }

    private void CodeValues(BitCoder coder, Span<int> values, int channel)
    {
        var before = m_values[channel];
        Span<int> sizes = stackalloc int[values.Length];
        for (var i = 0; i < values.Length; i++)
        {
            var same = i * m_size / values.Length;
            var around =
                (i > 0 ? 2 * sizes[i - 1] : 0)
                + (i > 1 ? sizes[i - 2] : 0)
                + 2 * before[same]
                + before[same + 1]
                + before[Math.Max(0, same - 1)];
            var chances = m_valueChances.AsSpan((channel * Surroundings + GetSurrounding(around)) * ChancesOfNumber);
            values[i] = CodeNumber(coder, values[i], chances);
            sizes[i] = Math.Abs(values[i]);
        }
        sizes.CopyTo(before);
        before[values.Length] = 0;
    }

    private static int GetSurrounding(int around) =>
        around switch
        {
            < 6 => around,
            < 8 => 6,
            < 11 => 7,
            < 16 => 8,
            < 26 => 9,
            < 45 => 10,
            _ => 11,
        };

    /// <summary>Small ones as so many ones and a zero; what goes beyond that has first its length and then its bits.</summary>
    private static int CodeNumber(BitCoder coder, int number, Span<ushort> chances, bool isSigned = true)
    {
        var (wanted, size) = (Math.Abs(number), 0);
        while (size < LongestRow && coder.Code(size < wanted ? 1 : 0, ref chances[size]) == 1)
            size++;
        if (size == LongestRow)
        {
            var (beyond, length) = (wanted - LongestRow + 1, 0);
            while (length < LongestNumber - 1 && coder.Code(beyond >> (length + 1) > 0 ? 1 : 0, ref chances[LongestRow + length]) == 1)
                length++;
            var rest = 1;
            for (var bit = length - 1; bit >= 0; bit--)
                rest = rest << 1 | coder.Code(beyond >> bit & 1);
            size += rest - 1;
        }
        return size == 0 || !isSigned || coder.Code(number < 0 ? 1 : 0) == 0 ? size : -size;
    }
}
