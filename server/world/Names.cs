namespace Holm.Server;

/// <summary>Names for those who can't think of one, and for the made-up players. The words are the content's.</summary>
internal sealed class Names(Tables tables)
{
    private string[] Qualities => Words(Texts.Names.Qualities, ' ');
    private string[] Animals => Words(Texts.Names.Animals, ' ');

    /// <summary>At most 12 letters and two digits.</summary>
    public string Make(Draws draws, Func<string, bool> isTaken)
    {
        var name = draws.OneOf(Qualities) + draws.OneOf(Animals);
        while (isTaken(name))
            name = $"{draws.OneOf(Qualities)}{draws.OneOf(Animals)}{draws.Between(10, 99)}";
        return name;
    }

    /// <summary>Always the same ones, and no two alike.</summary>
    public string[] OfTheMadeUp(int count)
    {
        var draws = Draws.Lasting(count);
        var (styles, people, qualities, animals) = (Words(Texts.Names.Styles, '|'), Words(Texts.Names.People, ' '), Qualities, Animals);
        return [.. Enumerable.Range(0, int.MaxValue).Select(_ => Next()).Distinct().Take(count)];

        string Next() =>
            TextFormat.Fill(draws.OneOf(styles), draws.OneOf(people), draws.OneOf(qualities), draws.OneOf(animals), draws.Between(2, 99));
    }

    private string[] Words(TextDefine list, char between) => tables.Row<TextConfig>((long)list).Content.Split(between);
}
