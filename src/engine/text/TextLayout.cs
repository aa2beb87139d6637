using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;

namespace Holm.Engine;

/// <summary>One character of a laid out text. Those that show nothing have no width: tags, line breaks, and blanks at the end of a line.</summary>
public struct TextCharacter
{
    /// <summary>The pen's position, from the line's left end.</summary>
    public float x;
    public float width;

    internal Glyph glyph;
    internal int codePoint;
    internal float size;
    internal Color32? color;
}

/// <summary>A line: its first character, the one after its last, how wide it is, and where its baseline lies below the top of the text.</summary>
public readonly record struct TextLine(int start, int end, float width, float baseline);

/// <summary>Reads a text with its tags, measures it and breaks it into lines. It keeps its lists, so that laying out again allocates nothing.</summary>
public sealed class TextLayout
{
    private const string ClosingMarks =
        "!%),.:;?]}\u00A2\u00B0\u2019\u201D\u2026"
        + "\u3001\u3002\u3009\u300B\u300D\u300F\u3011\u3015\u3017\uFF01\uFF05\uFF09\uFF0C\uFF0E\uFF1A\uFF1B\uFF1F\uFF3D\uFF5D\uFF5E\u00B7\u2014";

    /// <summary>The last one counts: it stays with its number.</summary>
    private const string OpeningMarks = "([{\u2018\u201C\u3008\u300A\u300C\u300E\u3010\u3014\u3016\uFF08\uFF3B\uFF5B\u7B2C";

    /// <summary>Marks that Latin and Chinese writing share by number, but not by place and width.</summary>
    private const string SharedMarks = "\u00B7\u2014\u2018\u2019\u201C\u201D\u2026";

    private static readonly Dictionary<string, Color32> s_colorNames = new()
    {
        ["white"] = Color.white,
        ["black"] = Color.black,
        ["red"] = new Color(1, 0, 0),
        ["green"] = new Color(0, 0.5f, 0),
        ["blue"] = new Color(0, 0, 1),
        ["yellow"] = new Color(1, 1, 0),
        ["orange"] = new Color(1, 0.65f, 0),
        ["grey"] = new Color(0.5f, 0.5f, 0.5f),
    };

    // A rectangle that was sized after the text comes back with a rounding error.
    private const float Tolerance = 0.01f;

    private const int FewestInLastLine = 3;

    // Between the rims of two words, as a part of the letters' size.
    private const float WordGap = 0.07f;

    private readonly List<TextCharacter> m_characters = [];
    private readonly List<TextLine> m_lines = [];
    private readonly Stack<Color32?> m_colors = [];
    private readonly Stack<float> m_sizes = [];
    private float m_fontSize;

    public IReadOnlyList<TextCharacter> characters => m_characters;
    public IReadOnlyList<TextLine> lines => m_lines;
    public float width { get; private set; }
    public float height { get; private set; }

    internal ReadOnlySpan<TextCharacter> Characters => CollectionsMarshal.AsSpan(m_characters);
    internal ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(m_lines);

    /// <summary>Makes room for one line of so many characters, here and in the mesh that will show it.</summary>
    internal void Reserve(int length, CanvasMesh mesh)
    {
        m_characters.EnsureCapacity(length);
        m_lines.EnsureCapacity(1);
        mesh.vertices.EnsureCapacity(4 * length);
    }

    /// <summary>Reads the characters and their widths at the given size.</summary>
    /// <param name="rim">Width of the rim around the letters: words stay further apart than that, or they would read as one.</param>
    internal void Read(ReadOnlySpan<char> text, Font font, float fontSize, bool tags, float letterSpacing = 0, float rim = 0)
    {
        m_characters.Clear();
        m_characters.EnsureCapacity(text.Length);
        m_colors.Clear();
        m_sizes.Clear();
        m_fontSize = fontSize;
        var (color, size) = ((Color32?)null, fontSize);
        for (var i = 0; i < text.Length; )
        {
            var tag = tags && text[i] == '<' ? ReadTag(text[i..], ref color, ref size) : 0;
            if (tag > 0)
            {
                AddSilent(tag, size);
                i += tag;
                continue;
            }
            Rune.DecodeFromUtf16(text[i..], out var rune, out var length);
            Add(font, rune, size, color, letterSpacing, rim);
            AddSilent(length - 1, size);
            i += length;
        }
    }

    /// <summary>Breaks the text into lines no wider than the limit, which only a single character may pass.</summary>
    internal void Break(float limit, float lineSpacing)
    {
        m_lines.Clear();
        (width, height) = (0, 0);
        var start = 0;
        do start = AddLine(start, limit, lineSpacing);
        while (start < m_characters.Count);
        if (m_characters.Count > 0 && m_characters[^1].codePoint == '\n')
            AddLine(start, limit, lineSpacing);
    }

    private void Add(Font font, Rune rune, float size, Color32? color, float letterSpacing, float rim)
    {
        var character = new TextCharacter
        {
            codePoint = rune.Value,
            size = size,
            color = color,
        };
        if (!IsSilent(rune.Value))
        {
            character.glyph = GlyphOf(rune.Value, font);
            character.width = character.glyph.advance * size + letterSpacing;
            if (rune.Value == ' ' && rim > 0)
                character.width = Math.Max(character.width, 2 * rim + WordGap * size);
            Kern(character);
        }
        m_characters.Add(character);
    }

    /// <summary>A shared mark comes from the font of the character before it, which may be one that stands in.</summary>
    private Glyph GlyphOf(int codePoint, Font font)
    {
        var before = m_characters.Count > 0 ? m_characters[^1].glyph.font : null;
        if (before is { IsDestroyed: false } && IsIn(SharedMarks, codePoint) && before.Find(codePoint) is { id: not 0 } glyph)
            return glyph;
        return font.Find(codePoint);
    }

    private void Kern(in TextCharacter next)
    {
        if (m_characters.Count == 0)
            return;
        ref var last = ref CollectionsMarshal.AsSpan(m_characters)[^1];
        if (last.glyph.font is { IsDestroyed: false } font && ReferenceEquals(font, next.glyph.font))
            last.width += font.GetKerning(last.codePoint, next.codePoint) * last.size;
    }

    private void AddSilent(int count, float size)
    {
        for (; count > 0; count--)
            m_characters.Add(new TextCharacter { size = size });
    }

    // Line breaks, and marks that only tell how their neighbours look.
    private static bool IsSilent(int codePoint) => codePoint is < 32 or 0x200B or 0x200D or 0xFEFF or (>= 0xFE00 and <= 0xFE0F);

    /// <summary>Applies the tag at the start of the text and returns its length; 0 when there is none.</summary>
    private int ReadTag(ReadOnlySpan<char> text, ref Color32? color, ref float size)
    {
        var end = text.IndexOf('>');
        if (end < 0)
            return 0;
        var tag = text[1..end];
        if (tag.StartsWith("color=") && TryReadColor(tag[6..], out var newColor))
        {
            m_colors.Push(color);
            color = newColor;
        }
        else if (tag.StartsWith("size=") && float.TryParse(tag[5..], NumberStyles.Float, CultureInfo.InvariantCulture, out var newSize))
        {
            m_sizes.Push(size);
            size = newSize;
        }
        else if (tag is "/color" && m_colors.TryPop(out var outerColor))
            color = outerColor;
        else if (tag is "/size" && m_sizes.TryPop(out var outerSize))
            size = outerSize;
        else
            return 0;
        return end + 1;
    }

    private static bool TryReadColor(ReadOnlySpan<char> text, out Color32 color)
    {
        var word = text.Trim('"').ToString();
        if (s_colorNames.TryGetValue(word, out color))
            return true;
        var found = Color.TryParse(word, out var parsed);
        color = parsed;
        return found;
    }

    /// <summary>Adds the line that starts at a character and returns the start of the next one.</summary>
    private int AddLine(int start, float limit, float lineSpacing)
    {
        var all = CollectionsMarshal.AsSpan(m_characters);
        var (pen, end, breakAt) = (0f, start, -1);
        for (; end < all.Length && all[end].codePoint != '\n'; end++)
        {
            if (end > start && MayBreakBefore(all, end))
                breakAt = end;
            var isTooWide = pen + all[end].width > limit + Tolerance && all[end].width > 0 && !IsBlank(all[end].codePoint);
            if (isTooWide && end > start)
                break;
            all[end].x = pen;
            pen += all[end].width;
        }
        var isWrapped = end < all.Length && all[end].codePoint != '\n';
        if (isWrapped && breakAt > start)
            end = BeforeTheLastFew(all, start, breakAt, limit);
        else if (end < all.Length && !isWrapped)
            all[end].x = pen;
        Close(all, start, end, lineSpacing);
        return isWrapped ? end : end + 1;
    }

    /// <summary>Moves a break back so that no Chinese paragraph ends in a line of one or two characters, if three have room there.</summary>
    private static int BeforeTheLastFew(ReadOnlySpan<TextCharacter> all, int start, int breakAt, float limit)
    {
        if (!IsIdeograph(all[breakAt - 1].codePoint) && !IsIdeograph(all[breakAt].codePoint))
            return breakAt;
        var (count, rest) = (0, 0f);
        for (var i = breakAt; i < all.Length && all[i].codePoint != '\n'; i++)
        {
            rest += all[i].width;
            if (Counts(all[i]) && ++count == FewestInLastLine)
                return breakAt;
        }
        for (var i = breakAt - 1; i > start && !IsBlank(all[i].codePoint); i--)
        {
            rest += all[i].width;
            if (rest > limit)
                break;
            if (Counts(all[i]))
                count++;
            if (count >= FewestInLastLine && MayBreakBefore(all, i))
                return i;
        }
        return breakAt;

        static bool Counts(in TextCharacter character) => character.width > 0 && !IsIn(ClosingMarks, character.codePoint);
    }

    private void Close(ReadOnlySpan<TextCharacter> all, int start, int end, float lineSpacing)
    {
        var (size, lineWidth) = (0f, 0f);
        foreach (ref readonly var character in all[start..end])
        {
            size = Math.Max(size, character.size);
            // Blanks at the end of a line hang over its edge.
            if (character.width > 0 && !IsBlank(character.codePoint))
                lineWidth = character.x + character.width;
        }
        if (size == 0)
            size = end < all.Length ? all[end].size : m_fontSize;
        // The middle of the capitals is the middle of the line.
        var top = m_lines.Count == 0 ? 0 : height + (lineSpacing - 1) * Font.LineHeight * size;
        m_lines.Add(new TextLine(start, end, lineWidth, top + (Font.LineHeight / 2 + Font.Middle) * size));
        width = Math.Max(width, lineWidth);
        height = top + Font.LineHeight * size;
    }

    private static bool IsBlank(int codePoint) => codePoint is ' ' or 0x3000;

    private static bool MayBreakBefore(ReadOnlySpan<TextCharacter> all, int at)
    {
        var before = at - 1;
        while (before > 0 && all[before].codePoint == 0)
            before--;
        var (left, right) = (all[before].codePoint, all[at].codePoint);
        if (right == 0 || IsBlank(right) || IsIn(ClosingMarks, right) || IsIn(OpeningMarks, left))
            return false;
        return IsBlank(left) || left == '-' && right is < '0' or > '9' || IsIdeograph(left) || IsIdeograph(right);
    }

    private static bool IsIn(string marks, int codePoint) => codePoint < 0x10000 && marks.Contains((char)codePoint);

    // Kana, Chinese characters and their punctuation, full-width forms; between them a line may break anywhere.
    private static bool IsIdeograph(int codePoint) =>
        codePoint is (>= 0x2E80 and < 0xA000) or (>= 0xF900 and < 0xFB00) or (>= 0xFF00 and < 0xFFF0) or >= 0x20000;
}
