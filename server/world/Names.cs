namespace Holm.Server;

/// <summary>Names for those who can't think of one, and for the made-up players.</summary>
internal static class Names
{
    private static readonly string[] s_qualities =
        "Brave Happy Lucky Merry Sunny Quick Tiny Swift Jolly Mighty Clever Golden Silver Stormy Bold Witty Cosy Plucky".Split(' ');

    private static readonly string[] s_animals =
        "Otter Badger Falcon Hare Robin Turtle Fox Wolf Beaver Raven Mole Owl Pony Lynx Bison Heron Finch Gopher".Split(' ');

    private static readonly string[] s_people = (
        "Nora Milo Ada Finn Juno Theo Ivy Remy Luna Otis Pia Hugo Wren Ezra Tilda Kai Zoe Bruno Elsa Nico Suki Omar Freya Leo Mina Jasper "
        + "Yara Felix Nell Arlo Lotte Ravi Cleo Ansel Bea Tomas Greta Idris Lumi Pablo Hana Emil Rosa Jonah Mei Sven Alba Kofi Edie Luca"
    ).Split(' ');

    private static readonly string[] s_styles = ["{0}", "Captain {0}", "{1}{0}", "{0} {2}", "{0}{3}", "{1}{2}", "{0}_{3}", "Little {0}"];

    /// <summary>At most 12 letters and two digits.</summary>
    public static string Make(Draws draws, Func<string, bool> isTaken)
    {
        var name = draws.OneOf(s_qualities) + draws.OneOf(s_animals);
        while (isTaken(name))
            name = $"{draws.OneOf(s_qualities)}{draws.OneOf(s_animals)}{draws.Between(10, 99)}";
        return name;
    }

    /// <summary>Always the same ones, and no two alike.</summary>
    public static string[] OfTheMadeUp(int count)
    {
        var draws = Draws.Lasting(count);
        return [.. Enumerable.Range(0, int.MaxValue).Select(_ => Next()).Distinct().Take(count)];

        string Next() =>
            string.Format(
                draws.OneOf(s_styles),
                draws.OneOf(s_people),
                draws.OneOf(s_qualities),
                draws.OneOf(s_animals),
                draws.Between(2, 99)
            );
    }
}
