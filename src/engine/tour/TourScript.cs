using System.Globalization;
using System.Text.RegularExpressions;

namespace Holm.Engine;

/// <summary>One step as it is written. A line that begins with "2:" is for the second player, one with "both:" for the two at once.</summary>
internal sealed record TourLine(int number, string text, bool isForSecond, bool isForBoth, string step, string[] words);

/// <summary>Reads the text of a tour: one step a line, quotes and brackets hold words together, # begins a remark.</summary>
public static partial class TourScript
{
    public static float Number(string word) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"'{word}' is no number");

    /// <summary>"90s", "30m", "2h" or "7d".</summary>
    public static TimeSpan Duration(string word) =>
        word switch
        {
            [.. var number, 's'] => TimeSpan.FromSeconds(Number(number)),
            [.. var number, 'm'] => TimeSpan.FromMinutes(Number(number)),
            [.. var number, 'h'] => TimeSpan.FromHours(Number(number)),
            [.. var number, 'd'] => TimeSpan.FromDays(Number(number)),
            _ => throw new FormatException($"'{word}' is no duration such as 90s, 30m, 2h or 7d"),
        };

    /// <summary>Whether a text reads like the pattern, in which * stands for anything. Colours and sizes don't count.</summary>
    public static bool Reads(string text, string pattern)
    {
        if (text == pattern)
            return true;
        var plain = Plain(text);
        return pattern.Contains('*')
            ? Regex.IsMatch(plain, $"^{Regex.Escape(pattern).Replace("\\*", ".*")}$", RegexOptions.Singleline)
            : plain == pattern;
    }

    /// <summary>A text without its tags, on one line.</summary>
    public static string Plain(string text) => Tags().Replace(text, "").Replace('\n', ' ').Trim();

    internal static Vector2 Pair(string pair, char between) =>
        pair.Split(between) is [var a, var b]
            ? new Vector2(Number(a), Number(b))
            : throw new FormatException($"'{pair}' isn't two numbers with '{between}' between them");

    internal static List<TourLine> Read(string script)
    {
        var lines = new List<TourLine>();
        var number = 0;
        foreach (var text in script.Split('\n').Select(static text => text.Trim()))
        {
            number++;
            if (text == "" || text[0] == '#')
                continue;
            var (isForSecond, isForBoth) = (
                text.StartsWith("2: ", StringComparison.Ordinal),
                text.StartsWith("both: ", StringComparison.Ordinal)
            );
            var step = isForSecond || isForBoth ? text[(text.IndexOf(' ') + 1)..] : text;
            var words = Words().Matches(step).Select(static match => Unquote(match.Value)).ToArray();
            lines.Add(new TourLine(number, text, isForSecond, isForBoth, words.FirstOrDefault(""), [.. words.Skip(1)]));
        }
        return lines;
    }

    private static string Unquote(string word) => word is ['"', .. var inner, '"'] ? inner : word;

    [GeneratedRegex("""(?:"[^"]*"|\[[^\]]*\]|\S)+""")]
    private static partial Regex Words();

    [GeneratedRegex("</?(color|size|b|i|a|u)([ =][^>]*)?>")]
    private static partial Regex Tags();
}
