/*
 * Builds each drum from two parts, a sine that falls in pitch (Skin) and filtered noise (Hiss).
 * Play picks them by the letter of the note and has the signature of an Instrument, so the band
 * treats the kit like any other. Both parts add to the buffer instead of overwriting it, so they
 * can be layered.
 */
namespace Holm.Content.Sound;

/// <summary>A small kit. In a line of music each drum is a letter.</summary>
public static class Drums
{
    /// <summary>kick, snare, hat, open hat, shaker, clap, tom, floor tom, big drum, crash</summary>
    public const string Letters = "kshoactfbx";

    public static void Play(Span<float> into, Note note, Random noise)
    {
        var loud = note.Loudness;
        switch (note.Drum)
        {
            case 'k':
                Skin(into, 130, 48, 0.28f, 1.1f * loud);
                Hiss(into, noise, 0.01f, 0.3f * loud, 0.3f);
                break;
            case 's':
                Skin(into, 240, 180, 0.12f, 0.4f * loud);
                Hiss(into, noise, 0.2f, 1.2f * loud, 0.55f);
                break;
            case 'h':
                Hiss(into, noise, 0.07f, 0.45f * loud, 0.95f);
                break;
            case 'o':
                Hiss(into, noise, 0.28f, 0.28f * loud, 0.95f);
                break;
            case 'a':
                Hiss(into, noise, 0.12f, 1.1f * loud, 0.85f, 0.02f);
                break;
            case 'c':
                // Two short bursts and a longer one, 350 samples or about 11 milliseconds apart.
                // The Math.Min turns a start beyond a short buffer into an empty slice, where
                // slicing would throw.
                for (var i = 0; i < 3; i++)
                    Hiss(into[Math.Min(into.Length, i * 350)..], noise, i < 2 ? 0.02f : 0.14f, 0.45f * loud, 0.5f);
                break;
            case 't':
                Skin(into, 210, 130, 0.25f, 0.8f * loud);
                break;
            case 'f':
                Skin(into, 140, 85, 0.35f, 0.95f * loud);
                break;
            case 'b':
                Skin(into, 90, 42, 0.9f, 1.2f * loud);
                Hiss(into, noise, 0.06f, 0.25f * loud, 0.15f);
                break;
            case 'x':
                Hiss(into, noise, 1.3f, 0.4f * loud, 0.9f);
                break;
        }
    }

    private static void Skin(Span<float> into, float from, float to, float fade, float strength)
    {
        var length = Math.Min(into.Length, (int)(fade * Instruments.Rate));
        var phase = 0f;
        for (var i = 0; i < length; i++)
        {
            var part = (float)i / length;
            // The phase counts whole turns, hence the Tau below. The pitch falls fast: halfway
            // through, a kick from 130 to 48 is at about 49 hertz.
            phase += (to + (from - to) * MathF.Exp(-part * 9)) / Instruments.Rate;
            // Rising over 30 samples avoids a click at the start, and 1 - part brings the end down
            // to nothing.
            into[i] += strength * MathF.Min(1, i / 30f) * (1 - part) * MathF.Exp(-part * 3) * MathF.Sin(MathF.Tau * phase);
        }
    }

    /// <summary>Noise; edge 0 keeps the deep part, 1 only the high one.</summary>
    private static void Hiss(Span<float> into, Random noise, float fade, float strength, float edge, float attack = 0.0005f)
    {
        // At 1.2 times the fade the noise is down to e^-6, about a four-hundredth, so cutting it
        // there is hardly heard.
        var length = Math.Min(into.Length, (int)(fade * 1.2f * Instruments.Rate));
        var (deep, deeper) = (0f, 0f);
        for (var i = 0; i < length; i++)
        {
            var value = noise.NextSingle() * 2 - 1;
            // Two low-pass steps in a row; the second must use the value just updated.
            deep += 0.35f * (value - deep);
            deeper += 0.35f * (deep - deeper);
            var time = (float)i / Instruments.Rate;
            // What the filters took out is the high part. The attack must be above 0, or the first
            // sample would be 0 / 0 and put NaN into the buffer.
            into[i] +=
                strength * Math.Min(1, time / attack) * MathF.Exp(-5 * time / fade) * (edge * (value - deeper) + (1 - edge) * 2 * deeper);
        }
    }
}
