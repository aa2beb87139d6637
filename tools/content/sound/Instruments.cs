namespace Holm.Content.Sound;

/// <summary>Adds one note to a buffer that begins where the note does.</summary>
public delegate void Instrument(Span<float> into, Note note, Random noise);

/// <summary>The toy workshop's band.</summary>
public static class Instruments
{
    public const int Rate = 32000;

    /// <summary>Seconds that a note may sound on after its length.</summary>
    public const float LongestTail = 2.5f;

    /// <summary>One way in which a struck body swings: pitch and strength against the whole, seconds until it has faded.</summary>
    private readonly record struct Mode(float Ratio, float Strength, float Fade);

    private static readonly Mode[] s_marimba = [new(1, 1, 0.75f), new(3.93f, 0.28f, 0.16f), new(9.3f, 0.1f, 0.05f)];

    // The tongue of a comb, held at one end.
    private static readonly Mode[] s_tine = [new(1, 1, 2.2f), new(2, 0.3f, 1.2f), new(6.27f, 0.14f, 0.25f), new(17.5f, 0.03f, 0.05f)];
    private static readonly Mode[] s_glockenspiel =
    [
        new(1, 1, 1.5f),
        new(2.76f, 0.32f, 0.6f),
        new(5.4f, 0.16f, 0.22f),
        new(8.9f, 0.05f, 0.08f),
    ];
    private static readonly Mode[] s_glass =
    [
        new(1, 1, 1.1f),
        new(2.005f, 0.45f, 0.9f),
        new(3.01f, 0.2f, 0.5f),
        new(5.2f, 0.18f, 0.25f),
        new(8.4f, 0.08f, 0.1f),
    ];
    private static readonly Mode[] s_wood = [new(1, 1, 0.07f), new(2.58f, 0.6f, 0.045f), new(4.7f, 0.3f, 0.02f)];
    private static readonly Mode[] s_bass = [new(1, 1, 0.9f), new(2, 0.5f, 0.5f), new(3, 0.22f, 0.3f), new(4, 0.1f, 0.18f)];
    private static readonly Mode[] s_metal =
    [
        new(1, 1, 0.5f),
        new(1.48f, 0.7f, 0.4f),
        new(2.31f, 0.6f, 0.3f),
        new(3.73f, 0.5f, 0.2f),
        new(5.9f, 0.4f, 0.12f),
    ];

    public static readonly Dictionary<string, Instrument> All = new()
    {
        ["marimba"] = (into, note, _) => Strike(into, note, s_marimba, 0.002f),
        ["glockenspiel"] = (into, note, _) => Strike(into, note, s_glockenspiel, 0.001f),
        ["musicbox"] = (into, note, _) => Strike(into, note, s_tine, 0.002f),
        ["glass"] = (into, note, _) => Strike(into, note, s_glass, 0.004f),
        ["wood"] = (into, note, _) => Strike(into, note, s_wood, 0.0005f),
        ["metal"] = (into, note, _) => Strike(into, note, s_metal, 0.001f),
        ["bass"] = (into, note, _) => Strike(into, note, s_bass, 0.006f),
        ["ukulele"] = Pluck,
        ["brass"] = Blow,
        ["whistle"] = Whistle,
        ["pop"] = Pop,
        ["noise"] = Rush,
        ["drums"] = Drums.Play,
    };

    private static void Strike(Span<float> into, Note note, Mode[] modes, float attack)
    {
        foreach (var mode in modes)
        {
            var hertz = note.Hertz * mode.Ratio;
            if (hertz > Rate * 0.45f)
                continue;
            // High notes fade sooner, as short bars do.
            var fade = mode.Fade * Math.Clamp(MathF.Sqrt(520 / note.Hertz), 0.5f, 1.6f);
            Ring(into, hertz, note.Loudness * mode.Strength, fade, attack);
        }
    }

    /// <summary>A fading sine, turned step by step; its fade is the time to a thousandth.</summary>
    internal static void Ring(Span<float> into, float hertz, float strength, float fade, float attack)
    {
        var (sin, cos) = MathF.SinCos(MathF.Tau * hertz / Rate);
        var shrink = MathF.Exp(-6.9f / (fade * Rate));
        (sin, cos) = (sin * shrink, cos * shrink);
        var (x, y) = (strength, 0f);
        var length = Math.Min(into.Length, (int)(fade * 1.3f * Rate));
        for (var i = 0; i < length; i++)
        {
            into[i] += y * Math.Min(1, i / (attack * Rate));
            (x, y) = (x * cos - y * sin, x * sin + y * cos);
        }
    }

    /// <summary>A string: a push that runs round a loop and loses its edge on the way. A little noise makes each one different.</summary>
    private static void Pluck(Span<float> into, Note note, Random noise)
    {
        const float brightness = 0.42f;
        var period = Rate / note.Hertz - brightness;
        var length = (int)period;
        var part = period - length;
        var loop = new float[length + 1];
        var (soft, softer) = (0f, 0f);
        // As strong as the string is long, so that low notes are no softer.
        var push = 0.58f * MathF.Sqrt(loop.Length);
        for (var i = 0; i < loop.Length; i++)
        {
            soft += 0.45f * ((i == 0 ? push : 0) + 0.25f * (noise.NextSingle() * 2 - 1) - soft);
            loop[i] = softer += 0.45f * (soft - softer);
        }
        // Plucked at a fifth of its length, a string lacks every fifth overtone.
        for (var i = loop.Length - 1; i >= loop.Length / 5; i--)
            loop[i] -= loop[i - loop.Length / 5];

        var mean = loop.Average();
        for (var i = 0; i < loop.Length; i++)
            loop[i] -= mean;

        var keep = MathF.Exp(-6.9f / (1.5f * MathF.Sqrt(330 / note.Hertz) * note.Hertz));
        var damp = (int)((note.Length + 0.25) * Rate);
        var last = 0f;
        for (int i = 0, at = 0; i < into.Length; i++)
        {
            var next = at + 1 == loop.Length ? 0 : at + 1;
            var value = loop[next] + part * (loop[at] - loop[next]);
            into[i] += 2.4f * note.Loudness * Math.Min(1, i / 30f) * value * (i < damp ? 1 : MathF.Exp((damp - i) / (0.06f * Rate)));
            loop[at] = keep * (brightness * last + (1 - brightness) * value);
            last = value;
            at = next;
        }
        Ring(into, 270, 0.25f * note.Loudness, 0.08f, 0.001f); // the body's knock
    }

    /// <summary>Two saw waves slightly apart, of which one leads, or they would silence each other now and then; the lips open with the attack and brighten the tone.</summary>
    private static void Blow(Span<float> into, Note note, Random noise)
    {
        var length = Math.Min(into.Length, (int)((note.Length + 0.12) * Rate));
        var release = (int)(note.Length * Rate);
        var start = noise.NextSingle();
        var phases = (start, start);
        var (low, band) = (0f, 0f);
        for (var i = 0; i < length; i++)
        {
            var time = (float)i / Rate;
            var open = Math.Min(1, time / 0.05f) * (i < release ? 1 : MathF.Exp((release - i) / (0.03f * Rate)));
            var wave = MathF.Sin(MathF.Tau * 5.3f * time) * Math.Clamp((time - 0.25f) * 4, 0, 1);
            var hertz = Glide(note, time) * (1 + 0.004f * wave - 0.03f * MathF.Exp(-time / 0.02f));
            phases = (Step(phases.Item1, hertz * 0.997f), Step(phases.Item2, hertz * 1.003f));
            var saw = 1.4f * phases.Item1 + 0.6f * phases.Item2 - 1;
            var cutoff = 2 * MathF.Sin(MathF.PI * Math.Min(0.15f, hertz * (1.2f + 4 * open * open) / Rate));
            low += cutoff * band;
            band += cutoff * (saw - low - 0.9f * band);
            into[i] += 0.8f * note.Loudness * open * low;
        }
    }

    private static void Whistle(Span<float> into, Note note, Random noise)
    {
        var length = Math.Min(into.Length, (int)((note.Length + 0.08) * Rate));
        var release = (int)(note.Length * Rate);
        var (phase, air) = (0f, 0f);
        for (var i = 0; i < length; i++)
        {
            var time = (float)i / Rate;
            var open = Math.Min(1, time / 0.03f) * (i < release ? 1 : MathF.Exp((release - i) / (0.02f * Rate)));
            phase = Step(phase, Glide(note, time) * (1 + 0.006f * MathF.Sin(MathF.Tau * 5.8f * time) * Math.Min(1, time * 3)));
            air += 0.3f * (noise.NextSingle() * 2 - 1 - air);
            into[i] +=
                note.Loudness * open * (0.7f * MathF.Sin(MathF.Tau * phase) + 0.08f * MathF.Sin(2 * MathF.Tau * phase) + 0.04f * air);
        }
    }

    /// <summary>A bubble: a short sine that leaps to its end pitch.</summary>
    private static void Pop(Span<float> into, Note note, Random noise)
    {
        var end = note.EndHertz == note.Hertz ? note.Hertz * 2 : note.EndHertz;
        var length = Math.Min(into.Length, (int)(note.Length * Rate));
        var phase = 0f;
        for (var i = 0; i < length; i++)
        {
            var part = (float)i / length;
            phase = Step(phase, note.Hertz * MathF.Pow(end / note.Hertz, MathF.Sqrt(part)));
            into[i] += note.Loudness * Math.Min(1, i / 40f) * (1 - part) * (1 - part) * MathF.Sin(MathF.Tau * phase);
        }
    }

    /// <summary>Noise around a pitch that may glide: wind, steam, blasts.</summary>
    private static void Rush(Span<float> into, Note note, Random noise)
    {
        var length = Math.Min(into.Length, (int)(note.Length * Rate));
        var (low, band) = (0f, 0f);
        for (var i = 0; i < length; i++)
        {
            var part = (float)i / length;
            var cutoff = 2 * MathF.Sin(MathF.PI * Math.Min(0.2f, Glide(note, (float)i / Rate) / Rate));
            low += cutoff * band;
            band += cutoff * (noise.NextSingle() * 2 - 1 - low - 0.7f * band);
            into[i] += 1.4f * note.Loudness * Math.Min(1, part / 0.08f) * (1 - part) * (1 - part) * band;
        }
    }

    private static float Glide(Note note, float time) =>
        note.Hertz == note.EndHertz
            ? note.Hertz
            : note.Hertz * MathF.Pow(note.EndHertz / note.Hertz, Math.Min(1, time / (float)note.Length));

    private static float Step(float phase, float hertz)
    {
        phase += hertz / Rate;
        return phase - MathF.Floor(phase);
    }
}
