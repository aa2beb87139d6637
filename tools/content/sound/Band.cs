/*
 * Works out when, how high and how loud each note of a recipe sounds, without making any sound
 * itself. The constructor splits the chords into bars and fixes the number of steps and the
 * seconds of each. Play then repeats a track's line until the piece is full, and Sound turns each
 * sign into drums, a strum, a chord tone or written notes. All tracks of a looped recipe draw from
 * one random generator, so the order in which they are played affects the result.
 */
using Holm.Engine;

namespace Holm.Content.Sound;

/// <summary>Turns a recipe's lines into notes.</summary>
public sealed class Band
{
    // A strum goes over the strings; a stroke upwards is lighter and leaves out the first.
    private const double StringDelay = 0.011;

    // Nobody plays like clockwork.
    private const double Looseness = 0.005;

    private readonly Recipe m_recipe;
    /// <summary>
    /// The transposition is in semitones and is applied in Pitched, so drums are left alone.
    /// </summary>
    private readonly int m_transpose,
        m_barSteps;
    private readonly double m_step;
    private readonly List<Chord[]> m_bars;
    /// <summary>
    /// The fixed seed gives the same notes on each run, as long as tracks are enumerated in the
    /// same order.
    /// </summary>
    private readonly Random m_hand = new(1);

    public Band(Recipe recipe, int transpose)
    {
        m_recipe = recipe;
        m_transpose = transpose;
        m_barSteps = recipe.Beats * recipe.Grid;
        // Seconds of one step: tempo 120 and grid 4 give 60 / 120 / 4 = 0.125.
        m_step = 60.0 / recipe.Tempo / recipe.Grid;
        m_bars =
        [
            .. recipe
                .Chords.Split('|', StringSplitOptions.RemoveEmptyEntries)
                .Select(bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(c => new Chord(c)).ToArray()),
        ];
        var lines = recipe.Tracks.Select(t => Score.Read(Line(t), m_barSteps).Steps);
        // Chords decide the length if there are any. Otherwise the longest track does, and no
        // tracks at all give 0. The query is lazy, so with chords the lines aren't read here.
        Steps = m_bars.Count > 0 ? m_bars.Count * m_barSteps : lines.DefaultIfEmpty().Max();
        // What goes round is packed in whole frames. For that it plays a hair faster or slower.
        var frames = Length * Instruments.Rate / SoundFrame.Length;
        // 100.4 frames become 100 by shortening each step a little, and less than one frame
        // becomes one. Without steps, frames would be 0 and the division would spoil m_step.
        if (recipe.Loop && Steps > 0)
            m_step *= Math.Max(1, Math.Round(frames)) / frames;
    }

    public int Steps { get; }
    /// <summary>
    /// Computed on each call, so it follows the correction of m_step in the constructor.
    /// </summary>
    public double Length => Steps * m_step;

    /// <summary>The samples with which the music may begin.</summary>
    public IEnumerable<int> Begins =>
        m_recipe.Begin.Select(bar =>
            bar > 0 && bar * m_barSteps <= Steps
                ? (int)((bar - 1) * m_barSteps * m_step * Instruments.Rate)
                : throw new FormatException($"there is no bar {bar} to begin with")
        );

    /// <summary>
    /// Runs only as it is enumerated, so faults in a track's text are thrown then and not at the
    /// call.
    /// </summary>
    public IEnumerable<Note> Play(Track track)
    {
        var (signs, length) = Score.Read(Line(track), m_barSteps);
        // A line of 48 steps in a piece of 64 starts at 0 and 48, and its second round keeps only
        // signs before its step 16. A sign that starts in time keeps its full length.
        for (var round = 0; round < Steps; round += length)
            foreach (var sign in signs.Where(s => round + s.Start < Steps))
            foreach (var note in Sound(track, sign with { Start = round + sign.Start }))
                yield return note;
    }

    private static string Line(Track track)
    {
        string?[] lines = [track.Notes, track.Strum, track.Follow, track.Hits];
        return lines.OfType<string>().ToArray() is [var line]
            ? line
            : throw new FormatException("needs exactly one of notes, strum, follow and hits");
    }

    private IEnumerable<Note> Sound(Track track, Sign sign)
    {
        var accent = sign.Text.EndsWith('!');
        var text = accent ? sign.Text[..^1] : sign.Text;
        // Every second step comes late by a share of a step: with swing 0.3 and steps of 0.125
        // seconds, by 0.0375.
        var late = sign.Start % 2 == 1 ? m_recipe.Swing * m_step : 0;
        var start = sign.Start * m_step + late + (m_recipe.Loop ? m_hand.NextDouble() * Looseness : 0);
        // In a loop this varies from 0.92 to 1.08. It is drawn after the start, once per sign, so
        // the strings of a strum share both values.
        var loudness = track.Volume * (accent ? 1.3f : 1) * (m_recipe.Loop ? 0.92f + 0.16f * m_hand.NextSingle() : 1);
        var length = sign.Length * m_step;
        // Each letter is a drum of its own, so "kh" gives two notes at the same time.
        if (track.Hits != null)
            return text.Select(drum => Drum(drum, start, loudness));
        if (track.Strum != null)
            return Strum(text, sign.Start, start, length, loudness);
        if (track.Follow != null)
            return [Pitched(ChordAt(sign.Start).Tone(int.Parse(text), track.Octave), null, start, length, loudness)];
        var shift = 12 * (track.Octave - Recipe.Written);
        // Plus joins notes that sound together, and > leads from a first pitch to a last one.
        return text.Split('+')
            .Select(name => name.Split('>'))
            .Select(ends =>
                Pitched(Score.Pitch(ends[0]) + shift, ends.Length > 1 ? Score.Pitch(ends[1]) + shift : null, start, length, loudness)
            );
    }

    /// <summary>
    /// Drums have no pitch or length; the letter alone picks the sound. Unknown letters must fail
    /// here, as Drums.Play would pass over them in silence.
    /// </summary>
    private static Note Drum(char drum, double start, float loudness) =>
        Drums.Letters.Contains(drum)
            ? new Note(start, 0, 0, 0, loudness) { Drum = drum }
            : throw new FormatException($"there is no drum {drum}");

    private IEnumerable<Note> Strum(string stroke, int step, double start, double length, float loudness)
    {
        if (stroke is not ("d" or "u"))
            throw new FormatException($"a strum is d or u, not {stroke}");
        var strings = ChordAt(step).Strings;
        // Down sounds four strings at 0, 11, 22 and 33 milliseconds; up sounds the last three,
        // from the last to the second.
        return stroke == "d"
            ? strings.Select((pitch, i) => Pitched(pitch, null, start + i * StringDelay, length, loudness))
            : strings.Skip(1).Reverse().Select((pitch, i) => Pitched(pitch, null, start + i * StringDelay, length, 0.7f * loudness));
    }

    private Chord ChordAt(int step)
    {
        if (m_bars.Count == 0)
            throw new FormatException("strum and follow need chords");
        var bar = m_bars[step / m_barSteps];
        // Chords share a bar evenly. With two in 16 steps, step 7 gives 7 * 2 / 16 = 0 and step 8
        // gives 1. Multiplying first matters, as the division drops the rest.
        return bar[step % m_barSteps * bar.Length / m_barSteps];
    }

    private Note Pitched(int pitch, int? end, double start, double length, float loudness) =>
        new(start, length, Score.Hertz(pitch + m_transpose), Score.Hertz((end ?? pitch) + m_transpose), loudness);
}
