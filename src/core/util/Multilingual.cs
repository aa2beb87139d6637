using System.Text;

namespace Holm.Core;

/// <summary>
/// A text in several languages that is one string: it can be kept, joined with others and handed on like any other, until somebody reads it in his own.
/// Between the marks stands the text in English, then each translation behind its language: "\u0001Axe\u0002cn=斧\u0003".
/// </summary>
public static class Multilingual
{
    public const string English = "en";

    private const char Begin = '\u0001',
        Next = '\u0002',
        End = '\u0003';

    // Called as in the content. All other areas speak English.
    private static readonly Dictionary<string, string> s_byArea = new()
    {
        ["CN"] = "cn",
        ["TW"] = "cht",
        ["KR"] = "kr",
        ["JP"] = "jp",
        ["VN"] = "vn",
    };

    /// <summary>What whoever uses this program reads.</summary>
    public static string own { get; set; } = English;

    public static IEnumerable<string> Languages => s_byArea.Values.Prepend(English);

    public static bool IsLanguage(string name) => Languages.Contains(name);

    public static string LanguageOf(string? area) => s_byArea.GetValueOrDefault(area ?? "", English);

    /// <summary>One string of them all. The first is the English one, which stands in where a translation is missing.</summary>
    public static string Join(IEnumerable<(string language, string text)> texts)
    {
        var english = "";
        var joined = new StringBuilder();
        foreach (var (language, text) in texts)
            if (language == English)
                english = text;
            else if (text != english)
                joined.Append(Next).Append(language).Append('=').Append(text);
        return joined.Length == 0 ? english : $"{Begin}{english}{joined}{End}";
    }

    /// <summary>A text that was never joined, such as what somebody typed: marks in it mean nothing.</summary>
    public static string Plain(string text) => text.Replace(Begin, ' ').Replace(Next, ' ').Replace(End, ' ');

    /// <summary>All of a text in one language.</summary>
    public static string In(string text, string language)
    {
        var begin = text.IndexOf(Begin);
        if (begin < 0)
            return text;
        var (read, at) = (new StringBuilder(), 0);
        for (; begin >= 0 && text.IndexOf(End, begin) is >= 0 and var end; begin = text.IndexOf(Begin, at))
        {
            read.Append(text, at, begin - at).Append(Choose(text[(begin + 1)..end].Split(Next), language));
            at = end + 1;
        }
        return read.Append(text, at, text.Length - at).ToString();
    }

    /// <summary>Whether that holds for a text in any of its languages.</summary>
    public static bool InAny(string text, Func<string, bool> holds) =>
        text.Contains(Begin) ? Languages.Any(language => holds(In(text, language))) : holds(text);

    /// <summary>Fills in a text's placeholders in each of its languages, with what stands for them in that.</summary>
    public static string Fill(string text, params object?[] args) =>
        InEach(
            [text, .. args.OfType<string>()],
            language =>
                TextFormat.Fill(In(text, language), Array.ConvertAll(args, value => value is string word ? In(word, language) : value))
        );

    /// <summary>Makes a text of others, once for each language that they are in.</summary>
    public static string InEach(string[] texts, Func<string, string> make)
    {
        return Array.Exists(texts, text => text.Contains(Begin))
            ? Join(Languages.Where(IsSpoken).Select(language => (language, make(language))))
            : make(English);

        bool IsSpoken(string language) => language == English || Array.Exists(texts, text => text.Contains($"{Next}{language}="));
    }

    private static string Choose(string[] texts, string language) =>
        Array.Find(texts[1..], text => text.StartsWith(language + "=", StringComparison.Ordinal)) is { } own
            ? own[(language.Length + 1)..]
            : texts[0];
}
