using System.Globalization;
using System.Runtime.InteropServices;

namespace Holm.Engine;

/// <summary>
/// Text that stands in the world, around the point of its object, 100 design pixels to a unit. Hundreds of them share a draw call,
/// and showing another number allocates nothing.
/// </summary>
public sealed class MeshText : Renderer, ITinted
{
    private readonly List<char> m_characters = [];
    private readonly TextLayout m_layout = new();
    private readonly CanvasMesh m_mesh = new();

    [NotCloned]
    private bool m_isStale = true;
    private Color m_color = Color.white;
    private float m_sharpness;
    private int m_atlas;

    public string text
    {
        get => new(CollectionsMarshal.AsSpan(m_characters));
        set => SetText(value);
    }

    public Font? font
    {
        get;
        set => Change(ref field, value);
    } = Font.standard;

    /// <summary>Design pixels.</summary>
    public float fontSize
    {
        get;
        set => Change(ref field, value);
    } = 34;
    public TextAnchor alignment
    {
        get;
        set => Change(ref field, value);
    } = TextAnchor.MiddleCenter;
    public float outlineWidth
    {
        get;
        set => Change(ref field, value);
    }
    public Color outlineColor { get; set; } = Color.black;
    public float shadowDistance { get; set; }
    public Color gradientTop
    {
        get;
        set => Change(ref field, value);
    } = Color.white;
    public Color gradientBottom
    {
        get;
        set => Change(ref field, value);
    } = Color.white;

    /// <summary>Colours of each letter's right corners, where they differ from those of its left ones.</summary>
    public (Color top, Color bottom)? gradientRight
    {
        get;
        set => Change(ref field, value);
    }

    public Color color
    {
        get => m_color;
        set
        {
            // Fading needs no new letters.
            if (value with { a = m_color.a } != m_color)
                m_isStale = true;
            m_color = value;
        }
    }

    /// <summary>Width and height of the text in units of the world, before the object's own scale.</summary>
    public Vector2 size
    {
        get
        {
            Arrange();
            return new Vector2(m_layout.width, m_layout.height) / Sprite.PixelsPerUnit;
        }
    }

    /// <summary>From now on a text of up to so many characters allocates nothing, not even the first.</summary>
    public void Reserve(int length)
    {
        m_characters.EnsureCapacity(length);
        m_layout.Reserve(length, m_mesh);
    }

    public void SetText(ReadOnlySpan<char> value)
    {
        if (value.SequenceEqual(CollectionsMarshal.AsSpan(m_characters)))
            return;
        m_characters.Clear();
        m_characters.AddRange(value);
        m_isStale = true;
    }

    public void SetNumber(long value)
    {
        Span<char> digits = stackalloc char[20];
        value.TryFormat(digits, out var length, provider: CultureInfo.InvariantCulture);
        SetText(digits[..length]);
    }

    protected internal override void Draw(DrawList list)
    {
        if (m_color.a <= 0 || m_characters.Count == 0)
            return;
        var sharpness = FindSharpness();
        if (m_isStale || sharpness != m_sharpness || m_atlas != GlyphAtlas.shared.number)
            Build(sharpness);
        var place = new CanvasPlace(Placement.Of(transform).Scaled(1 / Sprite.PixelsPerUnit), m_color.a, sharpness, default);
        TextPainter.Draw(list, place, m_mesh, sharedMaterial, outlineWidth > 0 ? outlineColor : Color.clear, shadowDistance);
    }

    private void Build(float sharpness)
    {
        Arrange();
        TextPainter.Fill(
            m_mesh,
            m_layout,
            new TextPaint(
                default,
                alignment,
                false,
                1,
                sharpness,
                outlineWidth,
                m_color with
                {
                    a = 1,
                },
                gradientTop,
                gradientBottom,
                gradientRight,
                isFloating: true
            )
        );
        m_isStale = false;
        m_sharpness = sharpness;
        m_atlas = GlyphAtlas.shared.number;
    }

    private void Arrange()
    {
        if (font == null)
            throw new InvalidOperationException($"'{name}' has no font to write with");
        m_layout.Read(CollectionsMarshal.AsSpan(m_characters), font, fontSize, true, rim: outlineWidth);
        m_layout.Break(float.PositiveInfinity, 1);
    }

    /// <summary>Pixels of the screen to a design pixel, in coarse steps, so that a camera that zooms doesn't have all letters drawn anew in each frame.</summary>
    private static float FindSharpness() =>
        Graphics.Drawing is not { } camera
            ? 1
            : Math.Clamp(MathF.Ceiling(camera.pixelRect.height / (2 * camera.orthographicSize) / Sprite.PixelsPerUnit * 4) / 4, 0.25f, 4);

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        m_isStale = true;
    }
}
