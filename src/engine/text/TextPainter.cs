namespace Holm.Engine;

/// <summary>How a laid out text is turned into letters: where it stands, how big it is drawn, and in which colours.</summary>
internal readonly record struct TextPaint(Rect room, TextAnchor alignment, bool truncates, float factor, float pixels, float rim, Color color, Color top, Color bottom)
{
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
}

internal static class TextPainter
{
    /// <summary>Fills the mesh with one piece for each character.</summary>
    public static void Fill(CanvasMesh mesh, TextLayout layout, in TextPaint paint)
    {
        var atlas = GlyphAtlas.shared;
        int number;
        do
        {
            number = atlas.number;
            mesh.Clear();
            FillOnce(mesh, layout, paint);
        }
        // The atlas started anew on the way. Once it has its largest size that can't help any more.
        while (number != atlas.number && !atlas.isLargest);
    }

    /// <summary>A whole text in three passes, so that no letter's rim covers its neighbour: the rims moved down, the rims, the letters.</summary>
    public static void Draw(DrawList list, in CanvasPlace place, CanvasMesh mesh, Material? material, Color rim, float shadow)
    {
        var (at, texture) = (place.OnGrid(), GlyphAtlas.shared.texture);
        if (rim.a > 0 && shadow > 0) at.Draw(list, mesh, texture, material, new TextRim(rim, shadow));
        if (rim.a > 0) at.Draw(list, mesh, texture, material, new TextRim(rim, 0));
        at.Draw(list, mesh, texture, material);
    }

    private static void FillOnce(CanvasMesh mesh, TextLayout layout, in TextPaint paint)
    {
        var characters = layout.Characters;
        var lines = layout.Lines;
        for (var i = 0; i < lines.Length; i++)
        {
            var next = i + 1 < lines.Length ? lines[i + 1].start : characters.Length;
            var start = paint.LineStart(layout, lines[i]);
            var isHidden = paint.truncates && i > 0 && start.y < paint.room.y;
            for (var c = lines[i].start; c < next; c++)
                AddCharacter(mesh, characters[c], new Vector2(start.x + characters[c].x * paint.factor, start.y), isHidden, paint);
        }
    }

    private static void AddCharacter(CanvasMesh mesh, in TextCharacter character, Vector2 pen, bool isHidden, in TextPaint paint)
    {
        var px = paint.pixels;
        // On whole pixels the letters stay sharp.
        var (x, y) = (MathF.Round(pen.x * px), MathF.Round(pen.y * px));
        var size = character.size * paint.factor * px;
        var scale = Math.Max(1, size / GlyphAtlas.LargestSize);
        var picture = isHidden || character.glyph.font == null ? default
            : GlyphAtlas.shared.Get(character.glyph.font, character.glyph.id, size / scale, paint.rim * paint.factor * px / scale);
        var place = new Rect((x + picture.place.x * scale) / px, (y + picture.place.y * scale) / px, picture.place.width * scale / px, picture.place.height * scale / px);

        var color = paint.color;
        if (character.color is { } own) color = (Color)own * new Color(1, 1, 1, paint.color.a);
        var first = mesh.vertices.Count;
        mesh.AddRect(place, picture.uv, color);
        var corners = mesh.Corners[first..];
        foreach (ref var corner in corners) corner.rimShift = picture.rimShift;
        if (paint.top != Color.white || paint.bottom != Color.white) Shade(corners, color, pen.y, 2 * Font.Middle * character.size * paint.factor, paint);
    }

    private static void Shade(Span<CanvasVertex> corners, Color color, float baseline, float capitals, in TextPaint paint)
    {
        foreach (ref var corner in corners)
            corner.color = color * Color.Lerp(paint.bottom, paint.top, (corner.position.y - baseline) / capitals);
    }
}
