using System.Globalization;
using System.Xml.Linq;

namespace Holm.Engine;

/// <summary>The named looks that templates refer to: fonts, colours, and styles, which are attributes under one name.</summary>
internal sealed class TemplateStyles
{
    private readonly Dictionary<string, Color> m_colors = [];
    private readonly Dictionary<string, Dictionary<string, string>> m_styles = [];

    /// <summary>Reads a file of styles and loads the fonts it names.</summary>
    public static TemplateStyles Read(string file, string text, string fonts)
    {
        var styles = new TemplateStyles();
        foreach (var element in XDocument.Parse(text).Root!.Elements())
        {
            var name = (string?)element.Attribute("name") ?? throw new FormatException($"{file}: a {element.Name} without a name");
            if (element.Name == "Font")
                LoadFont(name, element, fonts);
            else if (element.Name == "Color")
                styles.m_colors[name] = Color.Parse((string?)element.Attribute("value") ?? "");
            else
                styles.Add(name, element);
        }
        return styles;
    }

    public bool TryGetColor(string name, out Color color) => m_colors.TryGetValue(name, out color);

    /// <summary>An element's attributes on top of those of its styles: first the one named like the element, then those it names itself.</summary>
    public Dictionary<string, string> Apply(TemplateNode node)
    {
        var values = new Dictionary<string, string>(m_styles.GetValueOrDefault(node.Element) ?? []);
        foreach (var name in (node.Values.GetValueOrDefault("style") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
        foreach (
            var (key, value) in m_styles.GetValueOrDefault(name) ?? throw new TemplateException(node.Place, $"there is no style '{name}'")
        )
            values[key] = value;
        if (node.Values.TryGetValue("fontSize", out var size) && values.TryGetValue("fontSize", out var usual))
            ScaleRims(values, Number(size, node) / Number(usual, node), node);
        foreach (var (key, value) in node.Values)
            values[key] = value;
        return values;
    }

    private void Add(string name, XElement element)
    {
        var values = new Dictionary<string, string>(element.Attribute("like") is { } like ? m_styles[like.Value] : []);
        foreach (var attribute in element.Attributes())
            if (attribute.Name != "name" && attribute.Name != "like")
                values[attribute.Name.LocalName] = attribute.Value;
        m_styles[name] = values;
    }

    private static void LoadFont(string name, XElement element, string fonts)
    {
        Font[] fallbacks = element.Attribute("fallback") is { } other ? [Font.Find(other.Value)!] : [];
        var font = Font.Load(name, Path.Combine(fonts, (string?)element.Attribute("file") ?? ""), fallbacks);
        if (name == "text")
            Font.standard = font;
    }

    /// <summary>A style says how wide a rim is at its own size; it grows and shrinks with the letters.</summary>
    private static void ScaleRims(Dictionary<string, string> values, float factor, TemplateNode node)
    {
        foreach (var key in (ReadOnlySpan<string>)["outlineWidth", "shadowDistance"])
            if (values.TryGetValue(key, out var width))
                values[key] = (Number(width, node) * factor).ToString(CultureInfo.InvariantCulture);
    }

    private static float Number(string text, TemplateNode node) => TemplateValues.ReadNumbers(text, node, 1)[0];
}
