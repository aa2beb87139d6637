using System.Runtime.InteropServices;

[assembly: TemplateElement("VerticalText", typeof(Holm.Game.VerticalText))]

namespace Holm.Game;

/// <summary>Writes the text on its object in columns, each character upright. A line break begins a column, and so does the lower edge unless the text may overflow.</summary>
public sealed class VerticalText : MeshEffect
{
    public enum HorizontalAlignment
    {
        LeftToRight,
        RightToLeft,
    }

    public enum VerticalAlignment
    {
        UpperToLower,
        LowerToUpper,
    }

    /// <summary>From one character to the next, in font sizes. Columns stand a line's spacing apart.</summary>
    public float textSpacing { get; set; } = 1;
    public HorizontalAlignment hAlign { get; set; }
    public VerticalAlignment vAlign { get; set; }

    protected override void ModifyMesh(CanvasMesh mesh)
    {
        if (GetComponent<Text>() is not { } text)
            return;
        var (room, size) = (text.rectTransform.rect, text.fontSize);
        var step = new Vector2(size * text.lineSpacing, size * textSpacing);
        // 0 at the left and at the top, 1 at the other edge.
        var (across, down) = ((int)text.alignment % 3 / 2f, (int)text.alignment / 3 / 2f);
        var start = new Vector2(room.x + size / 2 + (room.width - size) * across, room.yMax - size / 2 - (room.height - size) * down);

        var columns = BreakColumns(text, step.y);
        foreach (var (x, column) in columns.Index())
        foreach (var (y, character) in column.Index())
        {
            var right = (hAlign == HorizontalAlignment.LeftToRight ? x : columns.Count - 1 - x) - (columns.Count - 1) * across;
            var below = (vAlign == VerticalAlignment.UpperToLower ? y : column.Count - 1 - y) - (column.Count - 1) * down;
            Move(mesh, text, character, start + new Vector2(right * step.x, -below * step.y));
        }
    }

    private static List<List<int>> BreakColumns(Text text, float step)
    {
        var limit = text.verticalOverflow == VerticalOverflow.Overflow ? float.MaxValue : text.rectTransform.rect.height;
        var characters = text.layout.characters;
        List<List<int>> columns =
        [
            [],
        ];
        for (var i = 0; i < characters.Count; i++)
        {
            var isBreak = text.text[i] == '\n';
            var isSeen = !isBreak && characters[i].width > 0;
            if (isBreak || isSeen && columns[^1].Count > 0 && (columns[^1].Count + 1) * step > limit)
                columns.Add([]);
            if (isSeen)
                columns[^1].Add(i);
        }
        return columns;
    }

    /// <summary>Sideways it goes by the room that the character takes in a line, so that a comma stays at its side.</summary>
    private static void Move(CanvasMesh mesh, Text text, int character, Vector2 to)
    {
        if (4 * character + 3 >= mesh.vertices.Count)
            return;
        var corners = CollectionsMarshal.AsSpan(mesh.vertices).Slice(4 * character, 4);
        var from = new Vector2(
            text.GetCaret(character).foot.x + text.layout.characters[character].width / 2,
            (corners[0].position.y + corners[2].position.y) / 2
        );
        foreach (ref var corner in corners)
            corner.position += to - from;
    }
}
