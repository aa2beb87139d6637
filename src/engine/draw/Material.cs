using System.Numerics;

namespace Holm.Engine;

/// <summary>How new pixels meet those already there: they cover them, add their light, or darken them by their colour.</summary>
public enum Blend
{
    Cover,
    Add,
    Multiply,
}

/// <summary>A shader with its settings. Neighbours share a draw call unless their shaders read different values.</summary>
public sealed class Material : EngineObject
{
    internal const int DefaultQueue = 3000;

    private const string GrayKeyword = "GRAY_ON";
    private const string ClipKeyword = "CLIP_RECT";

    private static readonly PropertyName s_clipRect = "_ClipRect";

    private readonly PropertyBlock m_values = new();
    private readonly SortedSet<string> m_keywords = new(StringComparer.Ordinal);
    private Shader m_shader;
    private Blend m_blend;
    private Vector2 m_textureOffset,
        m_textureScale = Vector2.one;

    public Material(Shader shader) => m_shader = shader;

    public Material(string shader)
        : this(Shader.Find(shader) ?? throw new ArgumentException($"there is no shader '{shader}'")) { }

    public static Material additive { get; } = new(Shader.sprite) { name = "Additive", blend = Blend.Add };
    public static Material multiply { get; } = new(Shader.sprite) { name = "Multiply", blend = Blend.Multiply };

    /// <summary>White, as in the moment of a hit.</summary>
    public static Material flash { get; } =
        Ready("Flash", ("_HightLightOpen", Vector4.One), ("_HighlightColor", Vector4.One), ("_HighlightVal", Vector4.One));

    /// <summary>Without colours, for what can't be used now.</summary>
    public static Material gray { get; } = Ready("Gray", ("_GrayPhase", Vector4.One));

    public Shader shader
    {
        get => m_shader;
        set
        {
            m_shader = value;
            OnValuesChanged();
        }
    }

    public Blend blend
    {
        get => m_blend;
        set
        {
            m_blend = value;
            OnValuesChanged();
        }
    }

    /// <summary>Up to 2500 it is drawn before everything else; among renderers of one sorting order the lower one comes first.</summary>
    public int renderQueue { get; set; } = DefaultQueue;

    /// <summary>The part of the texture that is shown, counted from its lower left corner: pictures in rows and columns play by moving it.</summary>
    public Vector2 mainTextureOffset
    {
        get => m_textureOffset;
        set
        {
            m_textureOffset = value;
            OnValuesChanged();
        }
    }

    public Vector2 mainTextureScale
    {
        get => m_textureScale;
        set
        {
            m_textureScale = value;
            OnValuesChanged();
        }
    }

    public void SetFloat(PropertyName name, float value) => Set(name, new Vector4(value, 0, 0, 0));

    public void SetVector(PropertyName name, Vector4 value) => Set(name, value);

    public void SetColor(PropertyName name, Color value) => Set(name, new Vector4(value.r, value.g, value.b, value.a));

    public void SetTexture(PropertyName name, Texture? value)
    {
        m_values.SetTexture(name, value);
        OnValuesChanged();
    }

    public float GetFloat(PropertyName name) => m_values.GetFloat(name);

    public Vector4 GetVector(PropertyName name) => m_values.GetVector(name);

    public Color GetColor(PropertyName name) => m_values.GetColor(name);

    public Texture? GetTexture(PropertyName name) => m_values.GetTexture(name);

    public void EnableKeyword(string keyword)
    {
        if (m_keywords.Add(keyword))
            OnKeywordsChanged();
    }

    public void DisableKeyword(string keyword)
    {
        if (m_keywords.Remove(keyword))
            OnKeywordsChanged();
    }

    public Material Clone()
    {
        var copy = new Material(m_shader)
        {
            name = name,
            blend = blend,
            renderQueue = renderQueue,
            mainTextureOffset = mainTextureOffset,
            mainTextureScale = mainTextureScale,
        };
        copy.m_values.CopyFrom(m_values);
        copy.m_keywords.UnionWith(m_keywords);
        copy.OnKeywordsChanged();
        return copy;
    }

    internal PropertyBlock Values => m_values;

    /// <summary>What its values do to vertices; null when nothing.</summary>
    internal Wear? Wear { get; private set; }

    /// <summary>With the keyword CLIP_RECT only what lies inside "_ClipRect" shows: left, bottom, right and top in the world.</summary>
    internal Rect? Clip { get; private set; }

    /// <summary>The shader's keywords as one text; equal texts are the same object.</summary>
    internal string Variant { get; private set; } = "";

    /// <summary>True when the shader itself reads some of the values: then no other material can share the draw call.</summary>
    internal bool IsOwn { get; private set; }

    private void Set(PropertyName name, Vector4 value)
    {
        m_values.SetVector(name, value);
        OnValuesChanged();
    }

    private void OnKeywordsChanged()
    {
        Variant = string.Intern(string.Join(' ', m_keywords.Where(static keyword => keyword is not (GrayKeyword or ClipKeyword))));
        OnValuesChanged();
    }

    private void OnValuesChanged()
    {
        var wear = Engine.Wear.Of(m_values);
        wear = wear with
        {
            gray = m_keywords.Contains(GrayKeyword) ? (byte)255 : wear.gray,
            light = m_blend == Blend.Add ? (byte)255 : (byte)0,
            uvOffset = new Vector2(m_textureOffset.x, 1 - m_textureOffset.y - m_textureScale.y),
            uvScale = m_textureScale,
        };
        Wear = wear == Engine.Wear.Nothing ? null : wear;
        var clip = m_values.GetVector(s_clipRect);
        Clip = m_keywords.Contains(ClipKeyword) ? new Rect(clip.X, clip.Y, clip.Z - clip.X, clip.W - clip.Y) : null;
        IsOwn = m_shader.ReadsAny(m_values);
    }

    private static Material Ready(string name, params ReadOnlySpan<(PropertyName name, Vector4 value)> values)
    {
        var material = new Material(Shader.sprite) { name = name };
        foreach (var (key, value) in values)
            material.SetVector(key, value);
        return material;
    }
}
