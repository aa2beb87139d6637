// Compiled into the generator as well, which reads templates the way the game does.
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Holm.Engine;

/// <summary>
/// Reads a template with all that it uses. <c>&lt;Use template="Slot" quality="3"/&gt;</c> stands for the root of another template: its
/// parameters, declared there as <c>&lt;Param name="quality" value="1"/&gt;</c>, replace <c>{quality}</c>, its other attributes replace those
/// of the root, and its children take the place of <c>&lt;Content/&gt;</c>, those that say <c>into="foot"</c> that of
/// <c>&lt;Content name="foot"/&gt;</c>. An element whose attribute "if" is empty or "no" is left out.
/// </summary>
internal sealed class TemplateReader(Func<string, string?> open)
{
    private const int DeepestUse = 16;

    private readonly Dictionary<string, XElement> m_files = [];

    /// <summary>Reads the template of that name; the place is where it was asked for.</summary>
    public TemplateNode Read(string name, TemplatePlace from = default)
    {
        var root = Open(name, from);
        var nodes = Expand(root, new Frame(name, root, []), 0);
        return nodes.Count == 1 ? nodes[0] : throw new TemplateException(new TemplatePlace(name, 1, 1), "a template has one root");
    }

    private XElement Open(string name, TemplatePlace from)
    {
        if (m_files.TryGetValue(name, out var known))
            return known;
        var text = open(name) ?? throw new TemplateException(from, $"there is no template '{name}'");
        try
        {
            return m_files[name] = XDocument.Parse(text, LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException e)
        {
            throw new TemplateException(new TemplatePlace(name, e.LineNumber, e.LinePosition), e.Message);
        }
    }

    private List<TemplateNode> Expand(XElement element, Frame frame, int depth)
    {
        var place = PlaceOf(element, frame);
        if (element.Attribute("if") is { } condition && Fill(condition, frame) is "" or "no")
            return [];
        return element.Name.LocalName switch
        {
            "Param" => [],
            "Content" => frame.Take((string?)element.Attribute("name") ?? ""),
            "Part" => element.Elements().SelectMany(child => Expand(child, frame, depth)).ToList(),
            "Use" => [Use(element, frame, place, depth)],
            _ => [Build(element, frame, place, depth)],
        };
    }

    private TemplateNode Build(XElement element, Frame frame, TemplatePlace place, int depth)
    {
        var node = new TemplateNode(element.Name.LocalName, place);
        foreach (var attribute in element.Attributes())
            node.Values[attribute.Name.LocalName] = Fill(attribute, frame);
        foreach (var child in element.Elements())
            node.Children.AddRange(Expand(child, frame, depth));
        node.Values.Remove("if");
        node.Values.Remove("into");
        Name(node);
        return node;
    }

    private TemplateNode Use(XElement element, Frame frame, TemplatePlace place, int depth)
    {
        if (depth == DeepestUse)
            throw new TemplateException(place, "a template uses itself");
        var name = element.Attribute("template") is { } attribute
            ? Fill(attribute, frame)
            : throw new TemplateException(place, "Use needs the name of a template");
        var used = Open(name, place);
        var inner = new Frame(name, used, ReadContent(element, used, frame, depth));
        var overrides = new Dictionary<string, string>();
        foreach (var given in element.Attributes().Where(a => a.Name != "template" && a.Name != "if" && a.Name != "into"))
            (inner.Params.ContainsKey(given.Name.LocalName) ? inner.Params : overrides)[given.Name.LocalName] = Fill(given, frame);

        var roots = Expand(used, inner, depth + 1);
        if (roots.Count != 1)
            throw new TemplateException(place, $"'{name}' has {roots.Count} roots; only one can be used");
        foreach (var pair in overrides)
            roots[0].Values[pair.Key] = pair.Value;
        Name(roots[0]);
        return roots[0];
    }

    /// <summary>What a user puts into a template, by the name of the place that it goes to.</summary>
    private List<(string place, TemplateNode node)> ReadContent(XElement use, XElement used, Frame frame, int depth)
    {
        var content = new List<(string, TemplateNode)>();
        foreach (var child in use.Elements())
        {
            var into = (string?)child.Attribute("into") ?? "";
            if (!used.Descendants("Content").Any(place => ((string?)place.Attribute("name") ?? "") == into))
                throw new TemplateException(
                    PlaceOf(child, frame),
                    $"there is no content {(into == "" ? "" : $"'{into}' ")}to put this into"
                );
            content.AddRange(Expand(child, frame, depth).Select(node => (into, node)));
        }
        return content;
    }

    private static void Name(TemplateNode node)
    {
        node.Name = node.Values.TryGetValue("name", out var name) ? name : node.Element;
        // Paths lead through unnamed elements too, so each of them needs a name of its own.
        var taken = new HashSet<string>();
        foreach (var child in node.Children)
        {
            var plain = child.Name;
            if (!child.Values.ContainsKey("name"))
                for (var i = 2; taken.Contains(child.Name); i++)
                    child.Name = $"{plain} {i}";
            taken.Add(child.Name);
        }
    }

    private static string Fill(XAttribute attribute, Frame frame)
    {
        var text = attribute.Value;
        if (text.IndexOf('{') < 0)
            return text;
        var filled = new StringBuilder();
        var at = 0;
        for (int open; (open = text.IndexOf('{', at)) >= 0; )
        {
            var close = text.IndexOf('}', open);
            var name = close < 0 ? "" : text.Substring(open + 1, close - open - 1);
            // Texts have places to fill in as well: {0}.
            var isText = close < 0 || name.Length > 0 && char.IsDigit(name[0]);
            if (!isText && !frame.Params.ContainsKey(name))
                throw new TemplateException(PlaceOf(attribute, frame), $"there is no parameter '{name}'");
            var end = close < 0 ? text.Length : close + 1;
            filled.Append(text, at, open - at).Append(isText ? text.Substring(open, end - open) : frame.Params[name]);
            at = end;
        }
        return filled.Append(text, at, text.Length - at).ToString();
    }

    private static TemplatePlace PlaceOf(IXmlLineInfo at, Frame frame) => new(frame.File, at.LineNumber, at.LinePosition);

    /// <summary>What a file is read with: the values of its parameters, and what the user put into it.</summary>
    private sealed class Frame
    {
        private readonly List<(string place, TemplateNode node)> m_content;

        public Frame(string file, XElement root, List<(string place, TemplateNode node)> content)
        {
            (File, m_content) = (file, content);
            foreach (var param in root.Elements("Param"))
                Params[(string?)param.Attribute("name") ?? ""] = (string?)param.Attribute("value") ?? "";
        }

        public string File { get; }
        public Dictionary<string, string> Params { get; } = [];

        public List<TemplateNode> Take(string place) => [.. m_content.Where(given => given.place == place).Select(given => given.node)];
    }
}
