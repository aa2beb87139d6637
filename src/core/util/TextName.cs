namespace Holm.Core;

/// <summary>
/// A text that is known by a name such as "Shop.SoldOut". Its id follows from the name, so nobody hands out numbers.
/// The compiler reads this file too, so it keeps to what the oldest libraries have.
/// </summary>
public static class TextName
{
    private const int FirstId = 1_000_000_000;

    /// <summary>A group and a name with a dot between them, each of letters and digits and beginning with a capital.</summary>
    public static bool IsValid(string name) =>
        System.Text.RegularExpressions.Regex.IsMatch(name, @"^[A-Z][A-Za-z0-9]*\.[A-Z][A-Za-z0-9]*$");

    public static int IdOf(string name)
    {
        var hash = 2166136261;
        foreach (var letter in name)
            hash = unchecked((hash ^ letter) * 16777619);
        return FirstId + (int)(hash % FirstId);
    }
}
