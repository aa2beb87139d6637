/*
 * Compiles the text of a formula once into nested functions, which Evaluate then runs against a
 * Scope. The constructor splits the text into words and calls Choice; from there each method reads
 * one level of precedence and calls the next tighter one, from Choice over Either, Both,
 * Comparison, Range, Sum, Product, Signed, Power and Given to Part and Single. They share the
 * position m_next, which matters only while compiling. The functions they return keep all they
 * need in locals, so a Formula can be evaluated again and again.
 */
using System.Collections.Concurrent;
using System.Globalization;

namespace Holm.Content.Tables;

/// <summary>A slip in a formula, or in what it is given. What it is about has the place to mend.</summary>
public sealed class FormulaException(string text, Node? about = null) : Exception(text)
{
    /// <summary>
    /// The node that caused the slip, or null when the formula itself is at fault or no node is
    /// known.
    /// </summary>
    public Node? About { get; } = about;
}

/// <summary>
/// Works out what stands behind "=" in a row for many: numbers and names, + - * / % ^, comparisons, &amp; and |, a ? b : c, a ?? b for what isn't
/// given, 1..30, list[2], thing.part, round(x, digits), neat(x) for a price such as 1300, floor(x), min(a, b), max(a, b), count(list).
/// </summary>
public sealed class Formula
{
    /// <summary>
    /// A compiled piece of a formula. Null means that the value isn't given, which ?? can replace.
    /// </summary>
    private delegate Node? Term(Scope scope);

    /// <summary>
    /// Keyed by the exact text. A formula that can't be read is not kept, so it throws anew each
    /// time it is asked for.
    /// </summary>
    private static readonly ConcurrentDictionary<string, Formula> s_known = [];
    /// <summary>
    /// Signs of two characters must come first, as Split takes the first that fits: otherwise &lt;=
    /// would be read as &lt; and =.
    /// </summary>
    private static readonly string[] s_signs = ["..", "??", "!=", "<=", ">=", .. "+-*/%^=<>&|!?:()[].,".Select(sign => sign.ToString())];

    private readonly List<string> m_words;
    private readonly Term m_term;
    private int m_next;

    private Formula(string text)
    {
        m_words = Split(text);
        m_term = Choice();
        // Words left over are an error: "1 2" stops after 1 and complains about 2.
        if (Peek != "")
            throw new FormulaException($"{Peek} isn't expected there");
    }

    public static Formula Of(string text) => s_known.GetOrAdd(text, t => new Formula(t));

    public Node Evaluate(Scope scope) => m_term(scope) ?? throw new FormulaException("comes out as nothing");

    /// <summary>
    /// Empty at the end. No word is empty, so this can't be mistaken for one.
    /// </summary>
    private string Peek => m_next < m_words.Count ? m_words[m_next] : "";

    /// <summary>
    /// Makes "1..30" into 1, .. and 30, since a dot belongs to a number only when a digit follows
    /// it; 1.5 stays one word.
    /// </summary>
    private static List<string> Split(string text)
    {
        var words = new List<string>();
        for (var i = 0; i < text.Length; )
        {
            var start = i;
            if (char.IsAsciiDigit(text[i]))
                // The dots of 1..30 belong to no number.
                while (
                    i < text.Length
                    && (char.IsAsciiDigit(text[i]) || text[i] == '.' && i + 1 < text.Length && char.IsAsciiDigit(text[i + 1]))
                )
                    i++;
            else if (char.IsLetter(text[i]) || text[i] == '_')
                while (i < text.Length && (char.IsLetterOrDigit(text[i]) || text[i] == '_'))
                    i++;
            else if (char.IsWhiteSpace(text[i]))
            {
                i++;
                continue;
            }
            else
                i +=
                    s_signs.FirstOrDefault(sign => string.CompareOrdinal(text, start, sign, 0, sign.Length) == 0)?.Length
                    ?? throw new FormulaException($"{text[i]} has no meaning in a formula");
            words.Add(text[start..i]);
        }
        return words;
    }

    /// <summary>
    /// Moves on only if the word fits, so callers can try one sign after another.
    /// </summary>
    private bool Take(string word)
    {
        if (Peek != word)
            return false;
        m_next++;
        return true;
    }

    private void Expect(string word)
    {
        if (!Take(word))
            throw new FormulaException($"expected {word}, found {(Peek == "" ? "the end" : Peek)}");
    }

    private Term Choice()
    {
        var condition = Either();
        if (!Take("?"))
            return condition;
        var then = Choice();
        Expect(":");
        var otherwise = Choice();
        // Only the chosen side is worked out, so the other may divide by 0 or lack a value. As
        // both sides are read by Choice, a ? b : c ? d : e needs no parentheses.
        return scope => scope.IsTrue(condition(scope)) ? then(scope) : otherwise(scope);
    }

    private Term Either()
    {
        var left = Both();
        while (Take("|"))
        {
            // The function must hold the left side as it is now. If it used left itself, which is
            // assigned next, it would call itself without end. The loops below do the same.
            var (first, second) = (left, Both());
            left = scope => scope.Truth(scope.IsTrue(first(scope)) || scope.IsTrue(second(scope)));
        }
        return left;
    }

    /// <summary>
    /// Binds tighter than |, so a | b &amp; c means a | (b &amp; c). The right side isn't worked
    /// out when the left one is false.
    /// </summary>
    private Term Both()
    {
        var left = Comparison();
        while (Take("&"))
        {
            var (first, second) = (left, Comparison());
            left = scope => scope.Truth(scope.IsTrue(first(scope)) && scope.IsTrue(second(scope)));
        }
        return left;
    }

    /// <summary>
    /// Takes one comparison at most: in 1 &lt; 2 &lt; 3 the second &lt; is left over and the
    /// constructor rejects it. Both sides are compared as numbers.
    /// </summary>
    private Term Comparison()
    {
        var left = Range();
        var sign = Peek;
        if (sign is not ("=" or "!=" or "<" or "<=" or ">" or ">="))
            return left;
        m_next++;
        var right = Range();
        return scope =>
        {
            var order = scope.Read(left(scope)).CompareTo(scope.Read(right(scope)));
            return scope.Truth(
                sign switch
                {
                    "=" => order == 0,
                    "!=" => order != 0,
                    "<" => order < 0,
                    "<=" => order <= 0,
                    ">" => order > 0,
                    _ => order >= 0,
                }
            );
        };
    }

    /// <summary>
    /// Includes both ends: 2..5 gives 2, 3, 4, 5, while 5..2 gives an empty list. Ends lose their
    /// fraction, and since they are sums, 1..n+1 runs to n+1.
    /// </summary>
    private Term Range()
    {
        var first = Sum();
        if (!Take(".."))
            return first;
        var last = Sum();
        return scope =>
        {
            var from = (int)scope.Read(first(scope));
            var to = (int)scope.Read(last(scope));
            return scope.List(Enumerable.Range(from, Math.Max(0, to - from + 1)).Select(number => scope.Write(number)));
        };
    }

    private Term Sum()
    {
        var left = Product();
        while (Peek is "+" or "-")
        {
            // Takes exactly one sign either way. With a plus the second Take never runs; with a
            // minus it succeeds and makes plus false.
            var plus = Take("+") || !Take("-");
            var (first, second) = (left, Product());
            left = scope => scope.Write(scope.Read(first(scope)) + (plus ? 1 : -1) * scope.Read(second(scope)));
        }
        return left;
    }

    /// <summary>
    /// Works from the left: 8 / 4 * 2 is 4. The remainder takes the sign of its first number, so -7
    /// % 3 is -1.
    /// </summary>
    private Term Product()
    {
        var left = Signed();
        while (Peek is "*" or "/" or "%")
        {
            var sign = m_words[m_next++];
            var (first, second) = (left, Signed());
            left = scope =>
            {
                var (a, b) = (scope.Read(first(scope)), scope.Read(second(scope)));
                // Checked when the formula runs, as the divisor may come from the scope.
                if (sign != "*" && b == 0)
                    throw new FormulaException("divides by nothing");
                return scope.Write(
                    sign switch
                    {
                        "*" => a * b,
                        "/" => a / b,
                        _ => a % b,
                    }
                );
            };
        }
        return left;
    }

    /// <summary>
    /// Looser than ^, so -2^2 is -4, but tighter than comparisons, so !a = b means (!a) = b.
    /// </summary>
    private Term Signed()
    {
        if (Take("!"))
        {
            var condition = Signed();
            return scope => scope.Truth(!scope.IsTrue(condition(scope)));
        }
        if (!Take("-"))
            return Power();
        var value = Signed();
        return scope => scope.Write(-scope.Read(value(scope)));
    }

    private Term Power()
    {
        var value = Given();
        if (!Take("^"))
            return value;
        // Reading the exponent with Signed allows 2^-1 and groups from the right: 2^3^2 is 2^9, or
        // 512.
        var times = Signed();
        return scope => scope.Write(Math.Pow(scope.Read(value(scope)), scope.Read(times(scope))));
    }

    /// <summary>
    /// Binds tighter than all arithmetic: a ?? 1 + 2 means (a ?? 1) + 2. The right side can't begin
    /// with a minus, so a negative default needs parentheses, as in a ?? (-1). It is worked out
    /// only when the left side is null.
    /// </summary>
    private Term Given()
    {
        var value = Part();
        if (!Take("??"))
            return value;
        var otherwise = Given();
        return scope => value(scope) ?? otherwise(scope);
    }

    /// <summary>
    /// Reads any chain of parts and indexes, such as a.b[2].c, wrapping what it has so far at each
    /// turn.
    /// </summary>
    private Term Part()
    {
        var value = Single();
        while (true)
        {
            var whole = value;
            if (Take("."))
            {
                var name = m_words[m_next++];
                // Only a part directly before ?? may be missing: in a.b.c ?? 0 that is c, while b
                // is still needed.
                var needed = Peek != "??";
                value = scope => scope.Part(whole(scope), name, needed);
            }
            else if (Take("["))
            {
                var index = Choice();
                Expect("]");
                // The index may be any formula; its fraction is cut off.
                value = scope => Item(whole(scope), (int)scope.Read(index(scope)));
            }
            else
                return value;
        }
    }

    /// <summary>Lists count from 1, as levels do.</summary>
    private static Node Item(Node? list, int index) =>
        list?.Kind != NodeKind.List ? throw new FormulaException("isn't a list", list)
        : index < 1 || index > list.Items.Count
            ? throw new FormulaException($"has {list.Items.Count} entries, number {index} is asked for", list)
        : list.Items[index - 1];

    private Term Single()
    {
        if (Take("("))
        {
            var inner = Choice();
            Expect(")");
            return inner;
        }
        if (Take("["))
        {
            var items = Items("]");
            return scope => scope.List(items.Select(item => item(scope)!));
        }
        if (Peek == "" || s_signs.Contains(Peek))
            throw new FormulaException($"expected a value, found {(Peek == "" ? "the end" : Peek)}");
        var word = m_words[m_next++];
        if (char.IsAsciiDigit(word[0]))
        {
            // Parsed once here, not at each evaluation.
            var number = double.Parse(word, CultureInfo.InvariantCulture);
            return scope => scope.Write(number);
        }
        // A name without parentheses is looked up in the scope at each evaluation.
        if (!Take("("))
            return scope => scope.Find(word);
        var values = Items(")");
        // Apart from Call because it needs the node and not its number. A value that isn't given
        // counts as 0 entries.
        if (word == "count" && values is [var counted])
            return scope => scope.Write(counted(scope)?.Items.Count ?? 0);
        // The name and the number of values are checked only when this runs, so an unknown
        // function still compiles.
        return scope => scope.Write(Call(word, [.. values.Select(value => scope.Read(value(scope)))]));
    }

    /// <summary>
    /// Reads up to the closing sign and takes it too. The list may be empty, and a comma before the
    /// end is allowed.
    /// </summary>
    private List<Term> Items(string end)
    {
        var items = new List<Term>();
        while (!Take(end))
        {
            items.Add(Choice());
            if (Peek != end)
                Expect(",");
        }
        return items;
    }

    /// <summary>
    /// For neat, two leading digits stay: 1284 has the logarithm 3.1, so digits is 1 - 3 = -2 and
    /// the result 1300. The limit of 0 makes small numbers whole, 7.6 becoming 8, and 0 is set
    /// apart because it has no logarithm.
    /// </summary>
    private static double Call(string function, double[] values) =>
        (function, values) switch
        {
            ("round", [var x]) => Round(x, 0),
            ("round", [var x, var digits]) => Round(x, (int)digits),
            ("neat", [var x]) => x == 0 ? 0 : Round(x, Math.Min(0, 1 - (int)Math.Floor(Math.Log10(Math.Abs(x))))),
            ("floor", [var x]) => Math.Floor(x),
            ("min", [var a, var b]) => Math.Min(a, b),
            ("max", [var a, var b]) => Math.Max(a, b),
            _ => throw new FormulaException($"there is no {function} of {values.Length} values"),
        };

    /// <summary>To the nearest number with so many digits, a half to the even one; -1 rounds to tens.</summary>
    private static double Round(double value, int digits)
    {
        // Text is cut by the number's exact value. Math.Round multiplies first, and can so turn a little less than a half into a half.
        if (digits > 0)
            return double.Parse(value.ToString($"F{digits}", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);
        // Here digits is 0 or less, so the unit is 1, 10, 100 and so on: 1250 with -2 is 12.5
        // units, which goes to the even 12 and gives 1200.
        var unit = Math.Pow(10, -digits);
        return Math.Round(value / unit) * unit;
    }
}
