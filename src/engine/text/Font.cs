using HarfBuzzSharp;
using SkiaSharp;

namespace Holm.Engine;

/// <summary>Measures of one character at a font size, from the pen's position on the baseline.</summary>
public readonly record struct CharacterInfo(float advance, float minX, float maxX, float minY, float maxY);

/// <summary>A typeface with the ones that lend it the characters it lacks.</summary>
public sealed class Font : EngineObject
{
    /// <summary>Distance between two lines, as a part of the font size; the same for all fonts, so that mixed ones line up.</summary>
    public const float LineHeight = 1.28f;

    /// <summary>Height of the middle of the capitals above the baseline: what looks like the middle of a line.</summary>
    internal const float Middle = 0.355f;

    // Measures are taken at this size and scaled: letters of one text keep their places whatever the canvas is scaled to.
    private const int Unit = 1000;

    private static readonly Dictionary<string, Font> s_fonts = [];
    private static readonly Feature[] s_kerningOnly =
    [
        Feature.Parse("kern"),
        Feature.Parse("-liga"),
        Feature.Parse("-clig"),
        Feature.Parse("-calt"),
    ];

    private readonly string m_path;
    private readonly SKTypeface m_typeface;
    private SKFont? m_outlines;
    private readonly SKFont m_measure;
    private readonly HarfBuzzSharp.Font m_shaper;
    private readonly Font[] m_fallbacks;
    private readonly Dictionary<int, Glyph> m_glyphs = [];
    private readonly Dictionary<(int, int), float> m_kerning = [];

    private Font(string name, string path, SKData file, Font[] fallbacks)
    {
        this.name = name;
        m_path = path;
        m_fallbacks = fallbacks;
        m_typeface = SKTypeface.FromData(file) ?? throw new FormatException($"the file of font '{name}' is no font");
        m_measure = new SKFont(m_typeface, Unit)
        {
            Hinting = SKFontHinting.None,
            Subpixel = true,
            LinearMetrics = true,
        };
        using var blob = new Blob(file.Data, (int)file.Size, MemoryMode.ReadOnly, file.Dispose);
        using var face = new Face(blob, 0);
        m_shaper = new HarfBuzzSharp.Font(face);
        m_shaper.SetScale(Unit, Unit);
        m_shaper.SetFunctionsOpenType();
    }

    /// <summary>Makes a font file known under a name, in place of another that had it before.</summary>
    public static Font Load(string name, string path, params Font[] fallbacks) =>
        Find(name) is { IsDestroyed: false } known && known.m_path == path && known.m_fallbacks.AsSpan().SequenceEqual(fallbacks)
            ? known
            : s_fonts[name] = new Font(
                name,
                path,
                SKData.Create(path) ?? throw new FileNotFoundException($"there is no font file '{path}'"),
                fallbacks
            );

    /// <summary>What new texts are written in.</summary>
    public static Font? standard { get; set; }

    /// <summary>The font loaded under the name; null when there is none.</summary>
    public static Font? Find(string name) => s_fonts.GetValueOrDefault(name);

    /// <summary>The measures of a character; false when neither the font nor one of its fallbacks has it.</summary>
    public bool GetCharacterInfo(char character, out CharacterInfo info, float fontSize)
    {
        var glyph = Find(character);
        var k = fontSize / Unit;
        glyph.font.m_measure.GetGlyphWidths([glyph.id], out var bounds);
        var box = bounds[0];
        info = new CharacterInfo(glyph.advance * fontSize, box.Left * k, box.Right * k, -box.Bottom * k, -box.Top * k);
        return glyph.id != 0;
    }

    /// <summary>The glyph of a Unicode character: the first font that has one lends it.</summary>
    internal Glyph Find(int codePoint)
    {
        if (m_glyphs.TryGetValue(codePoint, out var known))
            return known;
        var owner = this;
        if (!Has(codePoint))
            foreach (var other in m_fallbacks)
                if (other.Has(codePoint))
                {
                    owner = other;
                    break;
                }
        var id = owner.m_measure.GetGlyph(codePoint);
        return m_glyphs[codePoint] = new Glyph(owner, id, owner.m_measure.GetGlyphWidths([id])[0] / Unit);
    }

    private bool Has(int codePoint) => m_measure.GetGlyph(codePoint) != 0;

    /// <summary>What the pen moves more or less between these two characters, as a part of the font size.</summary>
    internal float GetKerning(int left, int right)
    {
        // Ideographs fill their squares; asking for each of their pairs would cost more than it could ever move.
        if (left >= 0x2E80 || right >= 0x2E80)
            return 0;
        if (m_kerning.TryGetValue((left, right), out var known))
            return known;
        using var pair = new HarfBuzzSharp.Buffer();
        pair.AddCodepoints([left, right]);
        pair.GuessSegmentProperties();
        m_shaper.Shape(pair, s_kerningOnly);
        var moved = pair.Length == 2 ? pair.GetGlyphPositionSpan()[0].XAdvance / (float)Unit - Find(left).advance : 0;
        return m_kerning[(left, right)] = moved;
    }

    /// <summary>Works out now how these letters stand to each other.</summary>
    public void Prepare(string letters)
    {
        foreach (var left in letters)
        foreach (var right in letters)
            GetKerning(left, right);
    }

    /// <summary>From here on letters of new sizes find room, for which all texts may be drawn anew: behind a loading screen.</summary>
    public static void MakeRoom() => GlyphAtlas.shared.MakeRoom();

    /// <summary>The outline of a glyph at a size, or null for one that shows nothing.</summary>
    internal SKPath? GetOutline(ushort glyph, float size)
    {
        m_outlines ??= new SKFont(m_typeface) { Hinting = SKFontHinting.None, Subpixel = true };
        m_outlines.Size = size;
        return m_outlines.GetGlyphPath(glyph);
    }
}

/// <summary>A character's shape: the font that has it, its number there, and how far it moves the pen as a part of the font size.</summary>
internal readonly record struct Glyph(Font font, ushort id, float advance);
