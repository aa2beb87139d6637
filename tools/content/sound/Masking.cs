using Holm.Engine;

namespace Holm.Content.Sound;

/// <summary>How much noise a sound hides, moment by moment and band by band. Notes hide less of it than what is noise itself.</summary>
public sealed class Masking
{
    private const int Slot = SoundCode.Shortest,
        Stretch = SoundFrame.Length;

    // Decibels by which hidden noise is softer than a note, more for each band of the ear upwards, and than other noise.
    private const double BelowNote = 20,
        BelowHigherNote = 0.6,
        BelowNoise = 12;

    // Effects are short and heard often: theirs is softer still.
    private const double BelowEffect = 5;

    // What is loud reaches so many decibels less far for each band of an ear up and down.
    private const double Up = 12,
        Down = 27;

    // It still hides something in the next slot, four milliseconds later.
    private const double Afterwards = 0.8;

    // The loudest sound of a file, as decibels at the ear.
    private const double Loudest = 92;

    // In decibels, how much the strengths of a band differ when it is noise, and how much more when it is a note.
    private const double UnevenNoise = 6,
        UnevenNote = 7;

    private readonly int m_rate;
    private readonly bool m_isRing;
    private readonly Cosines m_slotCosines = new(2 * Slot),
        m_stretchCosines = new(2 * Stretch);

    private Masking(int rate, bool isRing) => (m_rate, m_isRing) = (rate, isRing);

    /// <summary>For each slot and band the strength of noise, squared, in each of its values.</summary>
    public static double[][] Find(float[][] channels, int rate, bool isRing)
    {
        var masking = new Masking(rate, isRing);
        var hidden = channels.Select(masking.Find).ToArray();
        return [.. hidden[0].Zip(hidden[^1], (one, other) => one.Zip(other, Math.Min).ToArray())];
    }

    private double[][] Find(float[] samples)
    {
        var (spread, silence) = (GetSpread(), GetSilence());
        var hidden = new double[samples.Length / Slot + 1][];
        var (last, below) = (new double[SoundCode.Bands], new double[SoundCode.Bands]);
        // What goes round is hidden by its own end.
        for (var slot = m_isRing ? -Stretch / Slot : 0; slot < hidden.Length; slot++)
        {
            if (slot % (Stretch / Slot) == 0)
                below = FindDistances(samples, slot * Slot + Stretch / 2);
            var loud = Measure(samples, slot * Slot, m_slotCosines, Slot).Select(strengths => strengths.Sum()).ToArray();
            var now = new double[SoundCode.Bands];
            for (var band = 0; band < now.Length; band++)
            {
                for (var other = 0; other < now.Length; other++)
                    now[band] += loud[other] * below[other] * spread[band, other];
                last[band] = Math.Max(now[band], last[band] * Afterwards);
                now[band] = last[band] / WidthOf(band) + silence[band];
            }
            if (slot >= 0)
                hidden[slot] = now;
        }
        return hidden;
    }

    /// <summary>For each band how much softer than itself the noise must be that it hides.</summary>
    private double[] FindDistances(float[] samples, int at) =>
        [
            .. Measure(samples, at, m_stretchCosines, Stretch)
                .Select(
                    (strengths, band) =>
                    {
                        var mean = strengths.Average() + 1e-12;
                        var uneven = -strengths.Average(strength => ToDecibels(strength / mean + 1e-6));
                        var note = Math.Clamp((uneven - UnevenNoise) / UnevenNote, 0, 1);
                        var distance = note * (BelowNote + BelowHigherNote * PlaceInEar(MiddleOf(band))) + (1 - note) * BelowNoise;
                        return ToPower(-distance - (m_isRing ? 0 : BelowEffect));
                    }
                ),
        ];

    /// <summary>The strengths in each band, squared, in a window around that place.</summary>
    private double[][] Measure(float[] samples, int middle, Cosines cosines, int half)
    {
        var window = new float[2 * half];
        for (var i = 0; i < window.Length; i++)
        {
            var at = middle - half + i;
            if (m_isRing)
                at = (at + 2 * samples.Length) % samples.Length;
            window[i] = at < 0 || at >= samples.Length ? 0 : samples[at] * MathF.Sin(MathF.PI * (i + 0.5f) / window.Length);
        }
        cosines.Transform(window);
        return
        [
            .. Enumerable
                .Range(0, SoundCode.Bands)
                .Select(band => window[SoundCode.GetBand(band, window.Length)].Select(strength => (double)strength * strength).ToArray()),
        ];
    }

    private double[,] GetSpread()
    {
        var spread = new double[SoundCode.Bands, SoundCode.Bands];
        for (var band = 0; band < SoundCode.Bands; band++)
        for (var other = 0; other < SoundCode.Bands; other++)
        {
            var apart = PlaceInEar(MiddleOf(band)) - PlaceInEar(MiddleOf(other));
            spread[band, other] = ToPower(apart > 0 ? -Up * apart : Down * apart);
        }
        return spread;
    }

    /// <summary>The softest that can be heard when all is quiet.</summary>
    private double[] GetSilence() =>
        [
            .. Enumerable
                .Range(0, SoundCode.Bands)
                .Select(band =>
                {
                    var kilohertz = MiddleOf(band) / 1000;
                    var heard =
                        3.64 * Math.Pow(kilohertz, -0.8)
                        - 6.5 * Math.Exp(-0.6 * Math.Pow(kilohertz - 3.3, 2))
                        + 0.001 * Math.Pow(kilohertz, 4);
                    return ToPower(heard - Loudest) / 2 / WidthOf(band);
                }),
        ];

    private static double ToPower(double decibels) => Math.Pow(10, decibels / 10);

    private static double ToDecibels(double power) => 10 * Math.Log10(power);

    private static double PlaceInEar(double hertz) => 6 * Math.Asinh(hertz / 600);

    private static int WidthOf(int band) => SoundCode.GetBand(band, Slot).GetOffsetAndLength(Slot).Length;

    private double MiddleOf(int band)
    {
        var (from, length) = SoundCode.GetBand(band, Slot).GetOffsetAndLength(Slot);
        return (from + length / 2.0) * m_rate / 2 / Slot;
    }
}
