using Holm.Core;

namespace Holm.Content.Tables;

/// <summary>The languages of texts, called by their column's name. A table holds all of them, and each game reads its own.</summary>
public static class Language
{
    public const string Default = Multilingual.English;

    /// <summary>Every text stands in these. Of the others, what isn't translated stays English.</summary>
    public static readonly string[] Needed = [Default, "cn"];

    public static bool IsKnown(string name) => Multilingual.IsLanguage(name);
}
