/*
 * Puts two random words together as a player's name, and adds a number once the plain name turns
 * out to be taken.
 */
namespace Holm.Server;

/// <summary>Names for those who can't think of one.</summary>
internal static class Names
{
    /// <summary>
    /// No word in either list is longer than 6 letters, on which the length promised by Make rests.
    /// </summary>
    private static readonly string[] s_first =
    [
        "Brave",
        "Happy",
        "Lucky",
        "Merry",
        "Sunny",
        "Quick",
        "Tiny",
        "Swift",
        "Jolly",
        "Mighty",
        "Clever",
        "Golden",
        "Silver",
        "Stormy",
        "Bold",
        "Witty",
        "Cosy",
        "Plucky",
    ];

    private static readonly string[] s_last =
    [
        "Otter",
        "Badger",
        "Falcon",
        "Hare",
        "Robin",
        "Turtle",
        "Fox",
        "Wolf",
        "Beaver",
        "Raven",
        "Mole",
        "Owl",
        "Pony",
        "Lynx",
        "Bison",
        "Heron",
        "Finch",
        "Gopher",
    ];

    /// <summary>At most 12 letters and two digits.</summary>
    public static string Make(Func<string, bool> isTaken)
    {
        var name = Pick(s_first) + Pick(s_last);
        // Draws anew, words and all, until a name is free. The number runs from 10 to 99, as the
        // upper bound is left out.
        while (isTaken(name))
            name = $"{Pick(s_first)}{Pick(s_last)}{Random.Shared.Next(10, 100)}";
        return name;
    }

    private static string Pick(string[] words) => words[Random.Shared.Next(words.Length)];
}
