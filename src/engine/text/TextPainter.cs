namespace Holm.Engine;

/// <summary>How a laid out text is turned into letters: where it stands, how big it is drawn, and in which colours.</summary>
internal readonly record struct TextPaint(
    Rect room,
    TextAnchor alignment,
    bool truncates,
    float factor,
    float pixels,
    float rim,
    Color color,
    Color top,
    Color bottom,
    (Color top, Color bottom)? right = null,
    bool isFloating = false
)
{
    // To each doubling of the size.
    private const int SizesOfFloating = 4;

    /// <summary>
    /// How large the pictures of letters are that are to be seen in a size. What floats through the world grows and shrinks anyway, so few sizes
    /// will do, and a number that is a little larger than the last one has no letters drawn.
    /// </summary>
    public float SizeOfPictures(float seen) =>
        Math.Min(
            isFloating ? float.Exp2(MathF.Ceiling(MathF.Log2(seen) * SizesOfFloating - 0.01f) / SizesOfFloating) : seen,
            GlyphAtlas.LargestSize
        );

    /// <summary>Where the pen begins a line of the laid out text.</summary>
    public Vector2 LineStart(TextLayout layout, in TextLine line)
    {
        var top = ((int)alignment / 3) switch
        {
            0 => room.yMax,
            1 => room.center.y + layout.height * factor / 2,
            _ => room.y + layout.height * factor,
        };
        return new Vector2(room.x + (room.width - line.width * factor) * ((int)alignment % 3) / 2, top - line.baseline * factor);
    }

    /// <summary>A way of whole pixels: letters that are that far apart are all as sharp as the first one.</summary>
    public Vector2 OnPixels(Vector2 way) => new Vector2(MathF.Round(way.x * pixels), MathF.Round(way.y * pixels)) / pixels;
}

internal static class TextPainter
{
    // The atlas may start anew on the way: on each bigger texture, and once more on the largest. A text that fills even that one can't be helped.
    private const int MostTries = 4;

    /// <summary>Fills the mesh with one piece for each character, and returns where the pen begins the first line.</summary>
    public static Vector2 Fill(CanvasMesh mesh, TextLayout layout, in TextPaint paint)
    {
        var start = paint.LineStart(layout, layout.Lines[0]);
        var atlas = GlyphAtlas.shared;
        for (var tries = 0; tries < MostTries; tries++)
        {
            var number = atlas.number;
            mesh.Clear();
            mesh.vertices.EnsureCapacity(4 * layout.Characters.Length);
            FillOnce(mesh, layout, paint, start);
            if (number == atlas.number)
                break;
        }
        return start;
    }

    /// <summary>A whole text in three passes, so that no letter's rim covers its neighbour: the rims moved down, the rims, the letters.</summary>
    public static void Draw(DrawList list, in CanvasPlace place, CanvasMesh mesh, Material? material, Color rim, float shadow)
    {
        var texture = GlyphAtlas.shared.texture;
        if (rim.a > 0 && shadow > 0)
            place.Draw(list, mesh, texture, material, new Rim(rim, new Vector2(0, -shadow)));
        if (rim.a > 0)
            place.Draw(list, mesh, texture, material, new Rim(rim, Vector2.zero));
        place.Draw(list, mesh, texture, material);
    }

    private static void FillOnce(CanvasMesh mesh, TextLayout layout, in TextPaint paint, Vector2 first)
    {
        var characters = layout.Characters;
        var lines = layout.Lines;
        for (var i = 0; i < lines.Length; i++)
        {
            var next = i + 1 < lines.Length ? lines[i + 1].start : characters.Length;
            var start = paint.LineStart(layout, lines[i]);
            var isHidden = paint.truncates && i > 0 && start.y < paint.room.y;
            for (var c = lines[i].start; c < next; c++)
            {
                var pen = new Vector2(start.x + characters[c].x * paint.factor, start.y);
                AddCharacter(mesh, characters[c], first + paint.OnPixels(pen - first), isHidden, paint);
            }
        }
    }

    private static void AddCharacter(CanvasMesh mesh, in TextCharacter character, Vector2 pen, bool isHidden, in TextPaint paint)
    {
        var size = character.size * paint.factor * paint.pixels;
        var scale = size / paint.SizeOfPictures(size);
        var picture =
            isHidden || character.glyph.font == null
                ? default
                : GlyphAtlas.shared.Get(
                    character.glyph.font,
                    character.glyph.id,
                    size / scale,
                    paint.rim * paint.factor * paint.pixels / scale
                );
        var (k, shape) = (scale / paint.pixels, picture.place);
        var place = new Rect(pen.x + shape.x * k, pen.y + shape.y * k, shape.width * k, shape.height * k);

        var color = paint.color;
        if (character.color is { } own)
            color = (Color)own * new Color(1, 1, 1, paint.color.a);
        var first = mesh.vertices.Count;
        mesh.AddRect(place, picture.uv, color);
        var corners = mesh.Corners[first..];
        foreach (ref var corner in corners)
            corner.rimShift = picture.rimShift;
        if (paint.top != Color.white || paint.bottom != Color.white || paint.right != null)
            Shade(corners, color, place.center.x, pen.y, 2 * Font.Middle * character.size * paint.factor, paint);
    }

    private static void Shade(Span<CanvasVertex> corners, Color color, float middle, float baseline, float capitals, in TextPaint paint)
    {
        foreach (ref var corner in corners)
        {
            var (top, bottom) = corner.position.x > middle && paint.right is { } right ? right : (paint.top, paint.bottom);
            corner.color = color * Color.Lerp(bottom, top, (corner.position.y - baseline) / capitals);
        }
    }
}
