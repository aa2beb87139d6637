namespace Holm.Engine;

/// <summary>The named layers that renderers are sorted by before anything else, from back to front.</summary>
public static class SortingLayer
{
    private static readonly List<string> s_names = ["Default"];

    /// <summary>Names the layers from back to front, in place of those before.</summary>
    public static void Define(params ReadOnlySpan<string> names)
    {
        s_names.Clear();
        s_names.AddRange(names);
    }

    /// <summary>The number of a layer, or that of "Default" when there is none of that name.</summary>
    public static int NameToID(string name) => Math.Max(s_names.IndexOf(name), Math.Max(s_names.IndexOf("Default"), 0));

    public static string IDToName(int id) => id >= 0 && id < s_names.Count ? s_names[id] : "";
}
