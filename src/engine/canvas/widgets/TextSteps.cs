/*
 * Moves a caret through a string without keeping state: each step takes a UTF-16 index and returns
 * another.
 */
using System.Globalization;

namespace Holm.Engine;

/// <summary>Places in a text that a caret can stand at: between letters with all that belongs to them, and at the ends of words.</summary>
internal static class TextSteps
{
    public static int After(string text, int at) =>
        at >= text.Length ? text.Length : at + StringInfo.GetNextTextElementLength(text.AsSpan(at));

    /// <summary>
    /// Elements are measured only forwards, so it walks from the start; at must not exceed the
    /// length.
    /// </summary>
    public static int Before(string text, int at)
    {
        var before = 0;
        for (var next = 0; next < at; next = After(text, next))
            before = next;
        return before;
    }

    /// <summary>
    /// Skips the gap before the caret first: in "ab, cd", 4 gives 0.
    /// </summary>
    public static int WordStart(string text, int at)
    {
        while (at > 0 && !IsLetter(text[at - 1]))
            at--;
        while (at > 0 && IsLetter(text[at - 1]))
            at--;
        return at;
    }

    public static int WordEnd(string text, int at)
    {
        while (at < text.Length && !IsLetter(text[at]))
            at++;
        while (at < text.Length && IsLetter(text[at]))
            at++;
        return at;
    }

    /// <summary>
    /// The search starts before the caret, so a break right at it doesn't count.
    /// </summary>
    public static int LineStart(string text, int at) => at == 0 ? 0 : text.LastIndexOf('\n', at - 1) + 1;

    public static int LineEnd(string text, int at) => text.IndexOf('\n', at) is var end and >= 0 ? end : text.Length;

    /// <summary>
    /// Surrogates count, so no word ends inside a pair.
    /// </summary>
    private static bool IsLetter(char c) => char.IsLetterOrDigit(c) || char.IsSurrogate(c);
}
