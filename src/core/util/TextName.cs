using System.Collections.Generic;
using System.Linq;
using System.Text.RegularExpressions;

namespace Holm.Core;

/// <summary>
/// A text is known by a name such as "Shop.SoldOut". Its id follows from that, so nobody hands out numbers; what had a number before
/// keeps it, and its row says so: "Modes.Closed=20450009".
/// The compiler reads this file too, so it keeps to what the oldest libraries have.
/// </summary>
public static class TextName
{
    private const int FirstId = 1_000_000_000;

    /// <summary>A group and a name with a dot between them, each of letters and digits and beginning with a capital.</summary>
    public static bool IsValid(string name) => Regex.IsMatch(name, @"^[A-Z][A-Za-z0-9]*\.[A-Z][A-Za-z0-9]*$");

    /// <summary>The id of a text whose row gives none.</summary>
    public static int IdOf(string name)
    {
        var hash = 2166136261;
        foreach (var letter in name)
            hash = unchecked((hash ^ letter) * 16777619);
        return FirstId + (int)(hash % FirstId);
    }

    /// <summary>The names in a file of texts, each with its number or member of TextDefine if the row gives one.</summary>
    public static IEnumerable<(string Name, string Id)> In(string csv) =>
        csv.Split('\n').Select(line => Split(line.Split(',')[0])).Where(text => IsValid(text.Name));

    /// <summary>Takes apart what a row begins with.</summary>
    public static (string Name, string Id) Split(string known)
    {
        var sign = known.IndexOf('=');
        return sign < 0 ? (known, "") : (known.Substring(0, sign), known.Substring(sign + 1));
    }
}
