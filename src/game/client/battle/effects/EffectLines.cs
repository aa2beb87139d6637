/*
 * Builds beams and lightning from a table of looks, without a template: Build puts a controller on
 * the given object and hands it two line bands, a wide rim and a narrow core.
 */
namespace Holm.Game;

/// <summary>Beams and lightning: how wide, in which colours, and how far they jitter.</summary>
internal static class EffectLines
{
    private static readonly Dictionary<string, (float width, string core, string rim, float jitter)> s_lines = new()
    {
        ["lightning"] = (0.085f, "FFF7B0", "7A45E0", 0.24f),
        ["laser"] = (0.12f, "FFFFFF", "FF5A6E", 0),
        ["frost"] = (0.12f, "FFFFFF", "8FE0FF", 0),
        ["aim"] = (0.03f, "FFFFFF80", "FFFFFF40", 0),
    };

    public static bool Build(string name, SceneObject made)
    {
        // An unknown name leaves the object untouched.
        if (!s_lines.TryGetValue(name, out var look))
            return false;
        var line = made.AddComponent<LineRenderController>();
        line.Jitter = look.jitter;
        // For the laser the rim is 0.12 * 2.4 = 0.288 wide and the core 0.12; the higher order
        // draws the core on top.
        Add("rim", look.rim, 2.4f, 0);
        Add("core", look.core, 1, 1);
        return true;

        void Add(string part, string color, float width, int order)
        {
            var band = new SceneObject(part, made.transform).AddComponent<LineRenderer>();
            (band.widthMultiplier, band.sortingOrder) = (look.width * width, order);
            band.colors = new Gradient((0, Color.Parse(color)));
            line.Add(band);
        }
    }
}
