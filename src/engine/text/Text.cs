using System.Runtime.InteropServices;

namespace Holm.Engine;

/// <summary>Where a text or the children of a layout stand in their room.</summary>
public enum TextAnchor
{
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight,
}

/// <summary>Wrap breaks lines at the rectangle's edge; Overflow runs over it; Shrink makes the letters up to a fifth smaller and then wraps.</summary>
public enum HorizontalOverflow
{
    Wrap,
    Overflow,
    Shrink,
}

/// <summary>Lines that have no room are left out, or run over the lower edge.</summary>
public enum VerticalOverflow
{
    Truncate,
    Overflow,
}

/// <summary>
/// Writes text in any language. A piece in another colour or size stands between &lt;color=#RRGGBB&gt; or &lt;size=N&gt; and the closing tag.
/// Its mesh has four vertices for every character of the string, also for those that show nothing.
/// </summary>
public class Text : Graphic, ILayoutElement
{
    private const float SmallestShrink = 0.8f;

    private readonly TextLayout m_layout = new();

    [NotCloned]
    private string? m_read;

    // What Write was given; it is shown in place of the string while the count of its calls is above 0.
    [NotCloned]
    private List<char>? m_written;

    [NotCloned]
    private int m_writes;
    private Vector2 m_pen;
    private float m_pixels = 1;
    private int m_atlas;

    /// <summary>What is written. A text that shows something else than it was given exchanges it while its mesh is built.</summary>
    protected string m_text = "";

    public virtual string text
    {
        get => m_writes > 0 ? new string(Shown) : m_text;
        set
        {
            if (m_writes > 0)
                ChangeFont(ref m_writes, 0);
            ChangeSize(ref m_text, value ?? "");
        }
    }

    private ReadOnlySpan<char> Shown => m_writes > 0 ? CollectionsMarshal.AsSpan(m_written) : m_text;

    public Font? font
    {
        get;
        set => ChangeFont(ref field, value);
    } = Font.standard;
    public float fontSize
    {
        get;
        set => ChangeFont(ref field, value);
    } = 24;
    public bool supportRichText
    {
        get;
        set => ChangeFont(ref field, value);
    } = true;

    /// <summary>Room that is added behind each letter.</summary>
    public float letterSpacing
    {
        get;
        set => ChangeFont(ref field, value);
    }
    public float lineSpacing
    {
        get;
        set => ChangeSize(ref field, value);
    } = 1;
    public TextAnchor alignment
    {
        get;
        set => Change(ref field, value);
    } = TextAnchor.MiddleCenter;
    public HorizontalOverflow horizontalOverflow
    {
        get;
        set => ChangeSize(ref field, value);
    }
    public VerticalOverflow verticalOverflow
    {
        get;
        set => Change(ref field, value);
    } = VerticalOverflow.Overflow;

    /// <summary>Takes the biggest size between the two limits at which the whole text fits.</summary>
    public bool resizeTextForBestFit
    {
        get;
        set => Change(ref field, value);
    }
    public int resizeTextMinSize
    {
        get;
        set => Change(ref field, value);
    } = 10;
    public int resizeTextMaxSize
    {
        get;
        set => Change(ref field, value);
    } = 40;

    /// <summary>Width of the rim around the letters; the shadow is the rim moved down.</summary>
    public float outlineWidth
    {
        get;
        set => ChangeFont(ref field, value);
    }
    public Color outlineColor { get; set; } = Color.black;

    /// <summary>Switches rim and shadow off without forgetting them.</summary>
    public bool hidesOutline { get; set; }
    public float shadowDistance { get; set; }

    /// <summary>Colours that the letters are multiplied with at their top and bottom.</summary>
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

    /// <summary>Its characters and lines as they are shown. Letters that had to shrink take less room than it says, by one factor for all.</summary>
    public TextLayout layout
    {
        get
        {
            Arrange(rectTransform.rect.size);
            return m_layout;
        }
    }

    public override Texture? mainTexture => GlyphAtlas.shared.texture;

    /// <summary>Width of the text on unbroken lines.</summary>
    public virtual float preferredWidth
    {
        get
        {
            Break(float.PositiveInfinity);
            return m_layout.width;
        }
    }

    /// <summary>Height of the text within the width it has.</summary>
    public virtual float preferredHeight
    {
        get
        {
            var room = new Vector2(rectTransform.rect.width, float.PositiveInfinity);
            return (resizeTextForBestFit ? ArrangeAt(1, room) : Arrange(room)) * m_layout.height;
        }
    }

    /// <summary>Where a caret before the character at an index stands: its lower end, in the text's own space, and its height.</summary>
    public (Vector2 foot, float height) GetCaret(int index)
    {
        var paint = Prepare();
        var lines = m_layout.Lines;
        var at = lines.Length - 1;
        while (at > 0 && lines[at].start > index)
            at--;
        var characters = m_layout.Characters;
        var x =
            index < characters.Length && index < lines[at].end ? characters[index].x
            : lines[at].end > lines[at].start ? characters[lines[at].end - 1].x + characters[lines[at].end - 1].width
            : 0;
        var height = Font.LineHeight * fontSize * paint.factor;
        return (
            paint.LineStart(m_layout, lines[at]) + new Vector2(x * paint.factor, Font.Middle * fontSize * paint.factor - height / 2),
            height
        );
    }

    /// <summary>The index whose caret stands nearest to a point in the text's own space.</summary>
    public int GetIndexAt(Vector2 point)
    {
        var paint = Prepare();
        var lines = m_layout.Lines;
        var at = 0;
        while (
            at + 1 < lines.Length
            && point.y < paint.LineStart(m_layout, lines[at]).y - (Font.LineHeight / 2 - Font.Middle) * fontSize * paint.factor
        )
            at++;
        var x = (point.x - paint.LineStart(m_layout, lines[at]).x) / paint.factor;
        var characters = m_layout.Characters;
        var index = lines[at].start;
        while (index < lines[at].end && characters[index].x + characters[index].width / 2 < x)
            index++;
        // The end of a wrapped line is the beginning of the next one.
        return index == lines[at].end && at + 1 < lines.Length && lines[at + 1].start == index
            ? Math.Max(index - 1, lines[at].start)
            : index;
    }

    /// <summary>Where the letters of each line stand, from the baseline to the top of the capitals, in the text's own space.</summary>
    internal List<Rect> GetLineBoxes()
    {
        var paint = Prepare();
        var boxes = new List<Rect>();
        foreach (var line in m_layout.Lines)
        {
            var start = paint.LineStart(m_layout, line);
            boxes.Add(new Rect(start.x, start.y, line.width * paint.factor, 2 * Font.Middle * fontSize * paint.factor));
        }
        return boxes;
    }

    protected override void OnPopulateMesh(CanvasMesh mesh) => m_pen = TextPainter.Fill(mesh, m_layout, Prepare());

    internal override void Draw(DrawList list, in CanvasPlace place)
    {
        if (list.Clip is { } clip && IsFarFrom(clip, place.Cover(rectTransform.rect)))
            return;
        if (m_pixels != place.pixels || m_atlas != GlyphAtlas.shared.number)
            SetVerticesDirty();
        m_pixels = place.pixels;
        var mesh = GetMesh();
        m_atlas = GlyphAtlas.shared.number;
        TextPainter.Draw(
            list,
            place.OnGrid(m_pen),
            mesh,
            material,
            outlineWidth > 0 && !hidesOutline ? outlineColor : Color.clear,
            shadowDistance
        );
    }

    /// <summary>For numbers that change all the time: shows the characters without making a string of them.</summary>
    public void Write(ReadOnlySpan<char> characters)
    {
        if (characters.SequenceEqual(Shown))
            return;
        (m_written ??= []).Clear();
        m_written.AddRange(characters);
        ChangeFont(ref m_writes, m_writes + 1);
    }

    /// <summary>From now on writing up to so many characters allocates nothing, not even the first time.</summary>
    public void Reserve(int length)
    {
        (m_written ??= []).EnsureCapacity(length);
        m_layout.Reserve(length, Mesh);
    }

    /// <summary>The far rows of a long list cost no letters. It takes a whole view's distance, since a text may run over its rectangle.</summary>
    private static bool IsFarFrom(Rect clip, Rect own) => own.yMax < clip.y - clip.height || own.y > clip.yMax + clip.height;

    private void ChangeFont<T>(ref T field, T value)
    {
        m_read = null;
        ChangeSize(ref field, value);
    }

    private void Break(float width)
    {
        if (font == null)
            throw new InvalidOperationException($"'{name}' has no font to write with");
        if (!ReferenceEquals(m_read, m_text))
            m_layout.Read(Shown, font, fontSize, supportRichText, letterSpacing, outlineWidth);
        m_read = m_text;
        m_layout.Break(width, lineSpacing);
    }

    private TextPaint Prepare()
    {
        var room = rectTransform.rect;
        return new TextPaint(
            room,
            alignment,
            verticalOverflow == VerticalOverflow.Truncate,
            Arrange(room.size),
            m_pixels,
            outlineWidth,
            color,
            gradientTop,
            gradientBottom
        );
    }

    /// <summary>Breaks the lines for the room there is and returns the factor by which the letters have to shrink or may grow.</summary>
    private float Arrange(Vector2 room)
    {
        if (resizeTextForBestFit)
            return FindBestFit(room);
        if (horizontalOverflow != HorizontalOverflow.Shrink)
            return ArrangeAt(1, room);
        Break(float.PositiveInfinity);
        if (m_layout.width <= room.x)
            return 1;
        // In steps of half a pixel of the design, so that the atlas isn't filled with sizes that nobody can tell apart.
        var size = MathF.Floor(fontSize * room.x / m_layout.width * 2) / 2;
        return ArrangeAt(Math.Max(size / fontSize, SmallestShrink), room);
    }

    private float ArrangeAt(float factor, Vector2 room)
    {
        Break(horizontalOverflow == HorizontalOverflow.Overflow ? float.PositiveInfinity : room.x / factor);
        return factor;
    }

    private float FindBestFit(Vector2 room)
    {
        var (low, high) = (resizeTextMinSize, Math.Max(resizeTextMinSize, resizeTextMaxSize));
        while (low < high)
        {
            var size = (low + high + 1) / 2;
            var factor = ArrangeAt(size / fontSize, room);
            if (m_layout.height * factor <= room.y && m_layout.width * factor <= room.x)
                low = size;
            else
                high = size - 1;
        }
        return ArrangeAt(low / fontSize, room);
    }
}
