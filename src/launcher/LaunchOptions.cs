/*
 * Turns the command line into one immutable record, working from its last word back to its first.
 * Parse peels off an option, parses the rest and sets its own value on that result, so the options
 * may come in any order, and one unknown word or missing value makes the whole result null.
 */
namespace Holm.Launcher;

/// <summary>How the program was asked to start.</summary>
internal sealed record LaunchOptions
{
    public const string Usage = """
        Holm.Launcher [--server ADDRESS] [--silent] [--tour FILE --shots DIR]
          --server ADDRESS  plays with others, on that server
          --silent          no window and no sound
          --tour FILE       plays the steps of a tour, then ends; the exit code is 0 when all of them passed
          --shots DIR       where the tour puts its pictures
        Holm.Launcher --journeys FILE|FOLDER ...
          plays tours side by side, each with data of its own
        """;

    /// <summary>
    /// Of a repeated option the first wins, as it is set last: "--server a --server b" gives a. The
    /// next word is taken whatever it is, so "--server --silent" gives the address "--silent".
    /// </summary>
    public string? Server { get; private init; }
    public bool IsSilent { get; private init; }
    public string? Tour { get; private init; }
    public string Shots { get; private init; } = "shots";

    /// <summary>Null when the words make no sense.</summary>
    public static LaunchOptions? Parse(ReadOnlySpan<string> words) =>
        words switch
        {
            [] => new LaunchOptions(),
            ["--server", var address, .. var rest] => Parse(rest) is { } more ? more with { Server = address } : null,
            ["--silent", .. var rest] => Parse(rest) is { } more ? more with { IsSilent = true } : null,
            ["--tour", var file, .. var rest] => Parse(rest) is { } more ? more with { Tour = file } : null,
            ["--shots", var folder, .. var rest] => Parse(rest) is { } more ? more with { Shots = folder } : null,
            _ => null,
        };
}
