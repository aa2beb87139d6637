namespace Holm.Content.Sound;

/// <summary>A chord by its name, such as Am7 or G/B.</summary>
public sealed class Chord
{
    private const int Frets = 5;

    private static readonly Dictionary<string, int[]> s_kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9],
        ["sus4"] = [0, 5, 7],
        ["sus2"] = [0, 2, 7],
        ["dim"] = [0, 3, 6],
        ["add9"] = [0, 4, 7, 14],
    };

    // G, C, E, A, as a ukulele is tuned.
    private static readonly int[] s_strings = [67, 60, 64, 69];

    private readonly int[] m_tones;
    private readonly int m_root,
        m_bass;

    public Chord(string name)
    {
        var parts = name.Split('/');
        (m_root, var kind) = Score.PitchClass(parts[0]);
        m_tones = s_kinds.GetValueOrDefault(kind) ?? throw new FormatException($"there is no chord {name}");
        m_bass = parts.Length > 1 ? Score.PitchClass(parts[1]).Note : m_root;
        Strings = Grip();
    }

    /// <summary>What each string of a ukulele sounds like, in the easiest grip that has all tones.</summary>
    public int[] Strings { get; }

    /// <summary>Degree 1 is the lowest note, 3 and 5 the tones above the root, 7 the fourth one, 8 and up the same an octave higher.</summary>
    public int Tone(int degree, int octave)
    {
        var (above, within) = Math.DivRem(degree - 1, 7);
        var low = 12 * (octave + 1 + above);
        if (within == 0)
            return low + Near(above == 0 ? m_bass : m_root);
        var index = within / 2;
        return low + Near(m_root) + (index < m_tones.Length ? m_tones[index] : 12);
    }

    /// <summary>Notes from G upwards lie below the C, so that a line doesn't leap.</summary>
    private static int Near(int note) => note >= 7 ? note - 12 : note;

    private int[] Grip()
    {
        var wanted = m_tones.Select(t => (m_root + t + 12) % 12).ToHashSet();
        var best = s_strings;
        var effort = int.MaxValue;
        for (var grip = 0; grip < Frets * Frets * Frets * Frets; grip++)
        {
            int[] frets = [grip % Frets, grip / Frets % Frets, grip / (Frets * Frets) % Frets, grip / (Frets * Frets * Frets)];
            int[] notes = [.. s_strings.Zip(frets, (s, f) => s + f)];
            if (frets.Sum() >= effort || !wanted.SetEquals(notes.Select(n => n % 12)))
                continue;
            (best, effort) = (notes, frets.Sum());
        }
        return best;
    }
}
