namespace Holm.Engine;

/// <summary>The named layers that scene objects belong to: cameras and physics pick objects by them. There are 32.</summary>
public static class Layers
{
    private static readonly List<string> s_names = ["Default"];

    /// <summary>Names the layers in the order of their numbers, in place of those before.</summary>
    public static void Define(params ReadOnlySpan<string> names)
    {
        if (names.Length > 32)
            throw new ArgumentException($"{names.Length} layers; a mask has room for 32");
        s_names.Clear();
        s_names.AddRange(names);
    }

    /// <summary>The layer's number, or -1 when no layer has that name.</summary>
    public static int Find(string name) => s_names.IndexOf(name);

    public static string NameOf(int layer) => layer >= 0 && layer < s_names.Count ? s_names[layer] : "";

    /// <summary>A bit for each of the named layers.</summary>
    public static int Mask(params ReadOnlySpan<string> names)
    {
        var mask = 0;
        foreach (var name in names)
            if (Find(name) is var layer and >= 0)
                mask |= 1 << layer;
        return mask;
    }
}
