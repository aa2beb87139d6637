using SkiaSharp;

namespace Holm.Engine;

/// <summary>Where a glyph's picture lies: its place in pixels around the pen (y up), its part of the texture, and how far to the right its rimmed copy is.</summary>
internal readonly record struct GlyphPicture(Rect place, Rect uv, float rimShift);

/// <summary>
/// The texture that all text is drawn from. A glyph is drawn into it when it is first needed at a size.
/// When it is full it starts anew on a bigger texture; its number then says that meshes made before are worthless.
/// </summary>
internal sealed class GlyphAtlas
{
    /// <summary>Letters bigger than this are drawn from a picture of this size.</summary>
    public const float LargestSize = 400;

    private const int FirstSide = 1024,
        UsualSide = 2048,
        LargestSide = 4096;

    private readonly Dictionary<(int font, ushort glyph, ushort size, ushort rim), GlyphPicture> m_pictures = [];
    private readonly SKPaint m_paint = new() { IsAntialias = true, Color = SKColors.White };
    private SKBitmap? m_sheet;
    private SKCanvas? m_canvas;
    private int m_side;
    private int m_x,
        m_y,
        m_rowHeight;
    private (Texture texture, int frame)? m_outgrown;

    public static GlyphAtlas shared { get; } = new();

    public Texture texture { get; private set; } = null!;
    public int number { get; private set; }

    private GlyphAtlas() => Restart(FirstSide);

    /// <summary>Forgets everything: another window has another graphics card to draw with.</summary>
    public void Reset() => Restart(FirstSide);

    /// <summary>
    /// Starts anew unless there is room for the letters of some more screens. All texts are then drawn anew, so this belongs behind a loading screen.
    /// </summary>
    public void MakeRoom()
    {
        if (m_side < UsualSide || m_y > m_side / 2)
            Restart(Math.Max(m_side, UsualSide));
    }

    /// <summary>The picture of a glyph in a size and with a rim, both in pixels.</summary>
    public GlyphPicture Get(Font font, ushort glyph, float size, float rim)
    {
        DropOutgrown();
        var key = (font.GetInstanceID(), glyph, Step(size), Step(rim));
        return m_pictures.TryGetValue(key, out var known) ? known : m_pictures[key] = Draw(font, glyph, Step(size) / 8f, Step(rim) / 8f);
    }

    // An eighth of a pixel: nobody sees less, and a size that was worked out twice finds the same picture.
    private static ushort Step(float pixels) => (ushort)Math.Clamp(MathF.Round(pixels * 8), 0, ushort.MaxValue);

    private GlyphPicture Draw(Font font, ushort glyph, float size, float rim)
    {
        using var outline = font.GetOutline(glyph, size);
        if (outline == null || outline.IsEmpty)
            return default;
        var bounds = outline.TightBounds;
        var margin = rim + 1;
        var (left, top) = ((int)MathF.Floor(bounds.Left - margin), (int)MathF.Floor(bounds.Top - margin));
        var width = (int)MathF.Ceiling(bounds.Right + margin) - left;
        var height = (int)MathF.Ceiling(bounds.Bottom + margin) - top;
        var copies = rim > 0 ? 2 : 1;

        var canvas = BeginPicture(width * copies, height);
        var paint = m_paint;
        paint.Style = SKPaintStyle.Fill;
        canvas.Translate(-left, -top);
        canvas.DrawPath(outline, paint);
        if (rim > 0)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = rim * 2;
            paint.StrokeJoin = SKStrokeJoin.Round;
            canvas.Translate(width, 0);
            canvas.DrawPath(outline, paint);
        }
        var (x, y) = Reserve(width * copies, height);
        texture.Write(x, y, width * copies, height, EndPicture(width * copies, height));
        float k = 1f / m_side;
        return new GlyphPicture(
            new Rect(left, -top - height, width, height),
            new Rect(x * k, (y + height) * k, width * k, -height * k),
            rim > 0 ? width * k : 0
        );
    }

    /// <summary>All letters are drawn in the corner of one sheet, which grows with the largest.</summary>
    private SKCanvas BeginPicture(int width, int height)
    {
        if (m_canvas == null || m_sheet!.Width < width || m_sheet.Height < height)
        {
            var size = (width: Math.Max(width, m_sheet?.Width ?? 256), height: Math.Max(height, m_sheet?.Height ?? 128));
            m_canvas?.Dispose();
            m_sheet?.Dispose();
            m_sheet = new SKBitmap(new SKImageInfo(size.width, size.height, SKColorType.Alpha8, SKAlphaType.Premul));
            m_canvas = new SKCanvas(m_sheet);
        }
        m_canvas.Save();
        m_canvas.ClipRect(new SKRect(0, 0, width, height));
        m_canvas.Clear();
        return m_canvas;
    }

    /// <summary>Its rows, moved together.</summary>
    private ReadOnlySpan<byte> EndPicture(int width, int height)
    {
        m_canvas!.Restore();
        var pixels = m_sheet!.GetPixelSpan();
        for (var y = 1; y < height; y++)
            pixels.Slice(y * m_sheet.RowBytes, width).CopyTo(pixels[(y * width)..]);
        return pixels[..(width * height)];
    }

    private (int x, int y) Reserve(int width, int height)
    {
        if (m_x + width > m_side)
        {
            m_x = 0;
            m_y += m_rowHeight;
            m_rowHeight = 0;
        }
        if (width > m_side || m_y + height > m_side)
        {
            Restart(Math.Min(m_side * 2, LargestSide));
            return Reserve(width, height);
        }
        var at = (m_x, m_y);
        m_x += width;
        m_rowHeight = Math.Max(m_rowHeight, height);
        return at;
    }

    private void Restart(int side)
    {
        if (texture is { } before)
            m_outgrown = (before, Time.frameCount);
        m_side = side;
        m_x = 0;
        m_y = 0;
        m_rowHeight = 0;
        m_pictures.Clear();
        texture = new Texture(side, side)
        {
            name = "letters",
            isWhite = true,
            gathers = true,
        };
        number++;
    }

    // The frame in which it was replaced still draws from it.
    private void DropOutgrown()
    {
        if (m_outgrown is not { } old || old.frame == Time.frameCount)
            return;
        EngineObject.Destroy(old.texture);
        m_outgrown = null;
    }
}
