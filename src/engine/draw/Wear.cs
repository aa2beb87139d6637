namespace Holm.Engine;

/// <summary>
/// What a material or a renderer's own values do to a picture and what fits into its vertices, so that a flashing,
/// grey or glowing thing stays in the draw call of its neighbours.
/// </summary>
internal readonly record struct Wear
{
    private static readonly PropertyName s_tint = "_Color",
        s_gray = "_GrayPhase";
    private static readonly PropertyName s_highlightOpen = "_HightLightOpen",
        s_highlight = "_HighlightColor",
        s_highlightAmount = "_HighlightVal";
    private static readonly PropertyName s_outlineOpen = "_OutLineOpen",
        s_outline = "_OutlineColor",
        s_outlineWidth = "_OutlineWidth";

    public static readonly Wear Nothing = new() { tint = Color32.white, uvScale = Vector2.one };

    public Color32 tint { get; init; }
    public Color32 overlay { get; init; }
    public byte gray { get; init; }
    public byte light { get; init; }

    /// <summary>Brighter, as what the mouse points at.</summary>
    public byte glow { get; init; }

    /// <summary>Drawn without its texture.</summary>
    public bool plain { get; init; }
    public Vector2 uvOffset { get; init; }
    public Vector2 uvScale { get; init; }
    public Vector3 shift { get; init; }

    /// <summary>A rim around the picture; a renderer's alone.</summary>
    public Color32 outline { get; init; }
    public float outlineWidth { get; init; }

    public static Wear Of(PropertyBlock values)
    {
        if (values.count == 0)
            return Nothing;
        var outlined = values.GetFloat(s_outlineOpen) > 0;
        return Nothing with
        {
            tint = values.Has(s_tint) ? values.GetColor(s_tint) : Color.white,
            overlay =
                values.GetFloat(s_highlightOpen) > 0
                    ? values.GetColor(s_highlight) with
                    {
                        a = values.GetFloat(s_highlightAmount),
                    }
                    : Color.clear,
            gray = Part(values.GetFloat(s_gray)),
            outline = outlined ? values.GetColor(s_outline) : Color.clear,
            outlineWidth = outlined ? values.GetFloat(s_outlineWidth) : 0,
        };
    }

    /// <summary>A renderer's own wear together with that of the material.</summary>
    public Wear Over(in Wear material) =>
        this with
        {
            tint = Multiply(tint, material.tint),
            overlay = overlay.a > 0 ? overlay : material.overlay,
            gray = Math.Max(gray, material.gray),
            light = material.light,
            uvOffset = material.uvOffset,
            uvScale = material.uvScale,
        };

    public Wear Faded(float opacity) => this with { tint = tint with { a = (byte)(tint.a * opacity) } };

    public void Apply(Span<Vertex> vertices)
    {
        foreach (ref var vertex in vertices)
        {
            vertex.position += shift;
            vertex.uv = uvOffset + Vector2.Scale(vertex.uv, uvScale);
            vertex.color = Multiply(vertex.color, tint);
            if (overlay.a > 0)
                vertex.overlay = overlay;
            vertex.effects = new Color32(gray, light, plain ? (byte)255 : (byte)0, glow);
        }
    }

    private static byte Part(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);

    private static Color32 Multiply(Color32 a, Color32 b) =>
        b == Color32.white ? a : new Color32(Multiply(a.r, b.r), Multiply(a.g, b.g), Multiply(a.b, b.b), Multiply(a.a, b.a));

    private static byte Multiply(byte a, byte b) => (byte)((a * b + 127) / 255);
}
