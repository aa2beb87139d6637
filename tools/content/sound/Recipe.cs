namespace Holm.Content.Sound;

/// <summary>A sound as its designer writes it. content/README.md has examples.</summary>
public sealed record Recipe
{
    public const int Written = 4;

    /// <summary>Beats a minute, beats a bar, and steps a beat. Effects have neither: their steps last a twentieth of a second.</summary>
    public float Tempo { get; init; } = 1200;
    public int Beats { get; init; } = 4;
    public int Grid { get; init; } = 1;

    /// <summary>How much of a step every second one comes late.</summary>
    public float Swing { get; init; }

    /// <summary>Echo of the room, 0 to 1.</summary>
    public float Room { get; init; }

    /// <summary>In LUFS: of music as a whole, of anything else in its loudest moment.</summary>
    public float Loudness { get; init; } = -20;

    /// <summary>Music: plays round and round, in stereo.</summary>
    public bool Loop { get; init; }

    /// <summary>Chords for strum and follow: "C | F G | Am"; those of a bar share it.</summary>
    public string Chords { get; init; } = "";

    /// <summary>Makes one version for each entry, so many semitones higher.</summary>
    public int[] Rise { get; init; } = [];

    /// <summary>Music: the bars with which it may begin, counted from 1. It takes them in turn.</summary>
    public int[] Begin { get; init; } = [];

    public Track[] Tracks { get; init; } = [];
}

/// <summary>One instrument and its music, in exactly one of four ways. It starts over until the sound is at its end.</summary>
public sealed record Track
{
    public string Play { get; init; } = "";

    /// <summary>Notes by name: "C5 E5:2 . G5>C6".</summary>
    public string? Notes { get; init; }

    /// <summary>Ukulele chords, struck down or up: "d . d u".</summary>
    public string? Strum { get; init; }

    /// <summary>Degrees of the chord: "1 . 5 .".</summary>
    public string? Follow { get; init; }

    /// <summary>Letters of drums: "k h s h".</summary>
    public string? Hits { get; init; }

    public float Volume { get; init; } = 0.5f;

    /// <summary>Only a version of that name has it: "late" of fight makes fight-late, which has all other tracks too.</summary>
    public string? Only { get; init; }

    /// <summary>-1 is left, 1 is right.</summary>
    public float Pan { get; init; }

    /// <summary>Where the chord's first degree lies. Notes sound as written in octave 4, and higher or lower with it.</summary>
    public int Octave { get; init; } = Recipe.Written;
}
