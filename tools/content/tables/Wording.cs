/*
 * Checks game texts and their translations, passing each complaint to a callback instead of
 * throwing. The constructor turns the word list into patterns and a set of exempt texts, and Check
 * then runs one text of one language against them. Compare needs none of that state: it sets a
 * text beside its translation and looks only at the amounts in digits.
 */
using System.Text;
using System.Text.RegularExpressions;
using Holm.Content.Build;

namespace Holm.Content.Tables;

/// <summary>Holds texts to the words of WORDS.md, and to what reads right with any number.</summary>
public sealed partial class Wording
{
    public const string File = "WORDS.md";

    private const string Chinese = "cn",
        AsItStands = "- ";

    private readonly List<(string Language, Regex Wrong, string Right)> m_ruledOut = [];
    /// <summary>
    /// Whole texts, matched exactly and case-sensitively, that Check passes over entirely.
    /// </summary>
    private readonly HashSet<string> m_left = [];

    public Wording(Sources sources)
    {
        // Without the word list both collections stay empty, yet the comma and plural checks still
        // run.
        if (!sources.Has(File))
            return;
        // A table row needs exactly four cells between outer bars, the first of which is ignored.
        // A last cell of "foo, bar" gives two rules, and an empty one gives none. The script of
        // each ruled-out word decides its language: Chinese has no spaces to bound a word, so it
        // matches anywhere, while others match as whole words, in any case, with an optional s.
        foreach (var line in Encoding.UTF8.GetString(sources.Read(File)).Split('\n', StringSplitOptions.TrimEntries))
            if (line.StartsWith(AsItStands, StringComparison.Ordinal))
                m_left.Add(line[AsItStands.Length..]);
            else if (line.Split('|', StringSplitOptions.TrimEntries) is ["", _, var english, var chinese, var never, ""])
                foreach (var word in never.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
                    m_ruledOut.Add(
                        ChineseLetter().IsMatch(word)
                            ? (Chinese, new Regex(Regex.Escape(word)), chinese)
                            : (Language.Default, new Regex($@"\b{Regex.Escape(word)}s?\b", RegexOptions.IgnoreCase), english)
                    );
    }

    /// <summary>What the rules are read from.</summary>
    public static IEnumerable<string> Files(Sources sources) => sources.All.Where(file => file == File);

    public void Check(string text, string language, Action<string> complain)
    {
        if (m_left.Contains(text))
            return;
        // Each rule reports its first match only, however often the word occurs.
        foreach (var (_, wrong, right) in m_ruledOut.Where(word => word.Language == language))
            if (wrong.Match(text) is { Success: true } found)
                complain($"{language}: \"{found}\" has another word here: {right} ({File})");
        if (language == Chinese && HalfComma().IsMatch(text))
            complain($"{language}: beside a Chinese letter the comma is ，");
        // "{0} coins" is caught, but "{0} {0:coin|coins}" passes because a brace follows the
        // space, and "1 glass" because of its double s.
        if (language == Language.Default && FixedPlural().Match(text) is { Success: true } plural)
            complain($"{language}: \"{plural}\" must fit 1 as well, as in {{0}} {{0:coin|coins}}");
    }

    /// <summary>An amount in digits is the same in every language.</summary>
    public static void Compare(string text, string translation, string language, Action<string> complain)
    {
        var said = AmountsOf(translation).ToHashSet();
        // This runs one way: an amount found only in the translation isn't reported.
        foreach (var amount in AmountsOf(text).Where(amount => !said.Contains(amount)))
            complain($"{language}: {amount} stands only in the text in {Language.Default}");
    }

    /// <summary>
    /// Placeholders match without filling the group, so they come out empty and are dropped.
    /// "1,000" becomes "1000", so grouping doesn't matter, but "5%" and "5" stay different.
    /// </summary>
    private static IEnumerable<string> AmountsOf(string text) =>
        Amount().Matches(text).Select(static found => found.Groups["amount"].Value.Replace(",", "")).Where(static amount => amount != "");

    [GeneratedRegex(@"\p{IsCJKUnifiedIdeographs}")]
    private static partial Regex ChineseLetter();

    [GeneratedRegex(@"\p{IsCJKUnifiedIdeographs} ?,|, ?\p{IsCJKUnifiedIdeographs}")]
    private static partial Regex HalfComma();

    /// <summary>Or a placeholder, whose number isn't one.</summary>
    [GeneratedRegex(@"\{[^{}]*\}|(?<amount>\d+(,\d{3})*(\.\d+)?%?)")]
    private static partial Regex Amount();

    /// <summary>A placeholder or a 1, perhaps a word about the thing, then the thing in the plural. Names come before verbs, of which these few end alike.</summary>
    [GeneratedRegex(
        @"(?<![\w.,:/×-])(1|\{\d+(:\*\d+)?\})(</\w+>)? ((?!(and|for|has|is|of|to|was)\b)[A-Za-z-]+ )?(?!(has|was|is|as|this)\b)[A-Za-z]+[^\Ws]s\b"
    )]
    private static partial Regex FixedPlural();
}
