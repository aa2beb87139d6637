namespace Holm.Server;

/// <summary>Names for those who can't think of one, and for the made-up players. The words are the content's.</summary>
internal sealed class Names(Tables tables)
{
    /// <summary>At most 12 letters and two digits.</summary>
    public string Make(Draws draws, Func<string, bool> isTaken, string language)
    {
        var (qualities, animals) = (Words(Texts.Names.Qualities, ' ', language), Words(Texts.Names.Animals, ' ', language));
        var name = draws.OneOf(qualities) + draws.OneOf(animals);
        while (isTaken(name))
            name = $"{draws.OneOf(qualities)}{draws.OneOf(animals)}{draws.Between(10, 99)}";
        return name;
    }

    /// <summary>Always the same ones, and no two alike. Each has a name in every language.</summary>
    public string[] OfTheMadeUp(int count)
    {
        var names = Multilingual.Languages.Select(language => (language, all: OfTheMadeUp(count, language))).ToList();
        return [.. Enumerable.Range(0, count).Select(i => Multilingual.Join(names.Select(own => (own.language, own.all[i]))))];
    }

    private string[] OfTheMadeUp(int count, string language)
    {
        var draws = Draws.Lasting(count);
        var (styles, people) = (Words(Texts.Names.Styles, '|', language), Words(Texts.Names.People, ' ', language));
        var (qualities, animals) = (Words(Texts.Names.Qualities, ' ', language), Words(Texts.Names.Animals, ' ', language));
        return [.. Enumerable.Range(0, int.MaxValue).Select(_ => Next()).Distinct().Take(count)];

        string Next() =>
            TextFormat.Fill(draws.OneOf(styles), draws.OneOf(people), draws.OneOf(qualities), draws.OneOf(animals), draws.Between(2, 99));
    }

    private string[] Words(TextDefine list, char between, string language) => Multilingual.In(tables.Text(list), language).Split(between);
}
