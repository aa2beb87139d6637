using System.Globalization;
using System.Text.RegularExpressions;

namespace Holm.Content.Sound;

/// <summary>A note as it sounds: times in seconds, pitch in hertz. It glides when it ends on another pitch.</summary>
public readonly record struct Note(double Start, double Length, float Hertz, float EndHertz, float Loudness)
{
    /// <summary>Which drum, where pitch means nothing.</summary>
    public char Drum { get; init; }
}

/// <summary>One sign of a line of music with its place and length in steps.</summary>
public readonly record struct Sign(string Text, int Start, int Length);

/// <summary>
/// Reads lines of music. Signs stand one after another, each a step long or as long as ":n" says; "." is a rest, "!" accents,
/// "( ... )8" repeats, and "|" closes a bar, which must then be full.
/// </summary>
public static partial class Score
{
    private const string Naturals = "C D EF G A B";

    [GeneratedRegex(@"\(([^()]*)\)(\d+)")]
    private static partial Regex Repeat { get; }

    public static (List<Sign> Signs, int Steps) Read(string line, int barSteps)
    {
        var signs = new List<Sign>();
        var at = 0;
        line = Repeat.Replace(
            line,
            m => string.Concat(Enumerable.Repeat($"{m.Groups[1].Value} ", int.Parse(m.Groups[2].Value, CultureInfo.InvariantCulture)))
        );
        foreach (var token in line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            if (token == "|")
            {
                if (at % barSteps != 0)
                    throw new FormatException($"bar {at / barSteps + 1} has {at % barSteps} steps in place of {barSteps}");
                continue;
            }
            var parts = token.Split(':');
            var length = 1;
            if (
                parts.Length > 2
                || parts.Length == 2
                    && (!int.TryParse(parts[1], NumberStyles.None, CultureInfo.InvariantCulture, out length) || length == 0)
            )
                throw new FormatException($"can't read {token}");
            if (parts[0] != ".")
                signs.Add(new Sign(parts[0], at, length));
            at += length;
        }
        return (signs, at);
    }

    /// <summary>"F#4" as its number of semitones, where A4 is 69.</summary>
    public static int Pitch(string name)
    {
        var (note, rest) = PitchClass(name);
        if (!int.TryParse(rest, NumberStyles.None, CultureInfo.InvariantCulture, out var octave))
            throw new FormatException($"{name} isn't a note such as F#4");
        return note + 12 * (octave + 1);
    }

    /// <summary>The note that a name begins with, 0 for C, and what follows it.</summary>
    public static (int Note, string After) PitchClass(string name)
    {
        var note = name == "" ? -1 : Naturals.IndexOf(name[0]);
        if (note < 0 || name[0] == ' ')
            throw new FormatException($"{name} isn't a note");
        return name[1..] switch
        {
            ['#', .. var after] => (note + 1, after),
            ['b', .. var after] => (note - 1, after),
            var after => (note, after),
        };
    }

    public static float Hertz(double pitch) => (float)(440 * Math.Pow(2, (pitch - 69) / 12));
}
