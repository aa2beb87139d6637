/*
 * Turns template files into checked element trees and into the typed members of a window or
 * widget. Check and FindMembers both go through Read, which parses a template on first use and
 * keeps its tree in m_read. Members then walks that tree and decides which nodes become fields,
 * stopping at widgets, whose insides form a scope of their own. Faults surface only through Check;
 * FindMembers answers a malformed template with an empty list.
 */
using System.Collections.Generic;
using System.Collections.Immutable;
using System.IO;
using System.Linq;
using Holm.Engine;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Holm.Codegen.Windows;

/// <summary>A template file as the compiler was handed it.</summary>
internal sealed record TemplateFile(string Path, string Text)
{
    public string Name { get; } = System.IO.Path.GetFileNameWithoutExtension(Path);
}

/// <summary>A component that stands for an element, by the program's own word.</summary>
internal sealed record ElementType(string Element, string Type);

/// <summary>A named element that becomes a field.</summary>
internal sealed record TemplateMember(string Name, string Path, string Type, TemplatePlace Place);

/// <summary>All templates of a program, with the types of their elements.</summary>
internal sealed record WindowTemplates(ImmutableArray<TemplateFile> Files, ImmutableArray<ElementType> Elements)
{
    /// <summary>
    /// A file of this name is no window, so Templates and FindMembers pass it over. The reader can
    /// still ask for its text through m_byName.
    /// </summary>
    private const string Styles = "styles";

    // Hundreds of classes ask for their members, so each file is read once.
    private readonly ILookup<string, TemplateFile> m_byName = Files.ToLookup(file => file.Name);
    /// <summary>
    /// Touched only under the lock in Read. A template whose reading throws is not stored here.
    /// </summary>
    private readonly Dictionary<string, TemplateNode> m_read = [];
    private TemplateReader? m_reader;

    public IEnumerable<TemplateFile> Templates => Files.Where(file => file.Name != Styles);

    /// <summary>Says what is wrong with the files, each fault once, however many templates use it.</summary>
    public IEnumerable<Diagnostic> Check()
    {
        // Keyed by place and error id, so a fault in a file that several templates use is met
        // several times but kept once.
        var found = new Dictionary<(TemplatePlace, string), Diagnostic>();
        foreach (var file in Templates)
        {
            var errors = new List<Diagnostic>();
            // A malformed template ends only its own checks; the loop goes on with the next file.
            try
            {
                var root = Read(file.Name);
                CheckElements(root, errors);
                CheckNames(root, errors);
            }
            catch (TemplateException e)
            {
                errors.Add(At(e.Place, WindowErrors.Malformed, e.Reason));
            }
            foreach (var error in errors)
                found[(PlaceOf(error), error.Id)] = error;
        }
        return found.Values;
    }

    /// <summary>The members of a template, or of a widget in it by a path such as "ShopUI/m_itemGoods"; null when there is none of that name.</summary>
    public ImmutableArray<TemplateMember>? FindMembers(string path)
    {
        var names = path.Split('/');
        if (names[0] == Styles || !m_byName.Contains(names[0]))
            return null;
        try
        {
            var node = Read(names[0]);
            // Each further name is sought at any depth below the node found so far.
            // "ShopUI/m_itemGoods" starts at the root of ShopUI and takes the first node called
            // m_itemGoods, with parents tried before their children.
            foreach (var name in names.Skip(1))
            {
                if (All(node).FirstOrDefault(below => below.Name == name) is not { } found)
                    return null;
                node = found;
            }
            // Of members with the same name the first wins, so no field is declared twice;
            // CheckNames reports the others.
            return [.. Members(node, "").GroupBy(member => member.Name).Select(same => same.First())];
        }
        catch (TemplateException)
        {
            // Reported at its own place.
            return [];
        }
    }

    private TemplateNode Read(string template)
    {
        // The lock covers the reader as well as the dictionary, because callers may run at the
        // same time and share both.
        lock (m_read)
        {
            m_reader ??= new TemplateReader(name => m_byName[name].FirstOrDefault()?.Text);
            return m_read.TryGetValue(template, out var known) ? known : m_read[template] = m_reader.Read(template);
        }
    }

    /// <summary>
    /// Depth first, with paths relative to the starting node: m_btnBuy inside Top gets
    /// "Top/m_btnBuy". Nodes without the m_ prefix yield no member but still add to the path. A
    /// Component is skipped together with all below it.
    /// </summary>
    private IEnumerable<TemplateMember> Members(TemplateNode around, string path)
    {
        foreach (var node in around.Children.Where(child => child.Element != "Component"))
        {
            var own = path + node.Name;
            if (node.Name.StartsWith("m_", System.StringComparison.Ordinal))
                yield return new TemplateMember(node.Name, own, TypeOf(node), node.Place);
            // A widget is itself a member, but what lies in it belongs to the widget and is found
            // by asking for the widget's path.
            if (node.IsWidget)
                continue;
            foreach (var member in Members(node, own + "/"))
                yield return member;
        }
    }

    /// <summary>
    /// The node's name decides first, then a type registered for the element, then one registered
    /// for its part, and last the engine's own type. A built-in element with the parts A and B
    /// counts as B, and one without parts as RectTransform.
    /// </summary>
    private string TypeOf(TemplateNode node)
    {
        if (TemplateElements.TypeByName(node.Name) is { } byName)
            return "Holm.Engine." + byName;
        var part = TemplateElements.BuiltIn.TryGetValue(node.Element, out var parts)
            ? parts.LastOrDefault() ?? "RectTransform"
            : node.Element;
        return Registered(node.Element) ?? Registered(part) ?? "Holm.Engine." + part;
    }

    private string? Registered(string element) => Elements.FirstOrDefault(known => known.Element == element)?.Type;

    private void CheckElements(TemplateNode root, List<Diagnostic> errors)
    {
        // All leaves out the root, so it is put in front to be checked too.
        foreach (var node in All(root).Prepend(root))
            if (node.Element != "Component" && !TemplateElements.BuiltIn.ContainsKey(node.Element) && Registered(node.Element) == null)
                errors.Add(At(node.Place, WindowErrors.UnknownElement, node.Element));
    }

    /// <summary>
    /// Names must be unique within one scope only; a widget may repeat a name of its surroundings.
    /// All also reaches widgets inside widgets, so these are checked more than once, and Check
    /// folds the repeats.
    /// </summary>
    private void CheckNames(TemplateNode scope, List<Diagnostic> errors)
    {
        var known = new Dictionary<string, TemplatePlace>();
        foreach (var member in Members(scope, ""))
        {
            if (known.TryGetValue(member.Name, out var first))
                errors.Add(At(member.Place, WindowErrors.DuplicateName, member.Name, first.Line));
            else
                known.Add(member.Name, member.Place);
        }
        foreach (var widget in All(scope).Where(node => node.IsWidget))
            CheckNames(widget, errors);
    }

    /// <summary>
    /// Everything below the root, each parent before its children, without the root itself.
    /// </summary>
    private static IEnumerable<TemplateNode> All(TemplateNode root) => root.Children.SelectMany(child => All(child).Prepend(child));

    private Diagnostic At(TemplatePlace place, DiagnosticDescriptor error, params object[] words)
    {
        var path = Files.FirstOrDefault(file => file.Name == place.File)?.Path ?? place.File;
        var position = new LinePosition(System.Math.Max(place.Line - 1, 0), System.Math.Max(place.Column - 1, 0));
        return Diagnostic.Create(error, Location.Create(path, default, new LinePositionSpan(position, position)), words);
    }

    /// <summary>
    /// Serves only as a key in Check: it holds the path and counts from 0, unlike the places that
    /// the reader gives.
    /// </summary>
    private static TemplatePlace PlaceOf(Diagnostic error) =>
        error.Location.GetLineSpan() is var at
            ? new TemplatePlace(at.Path, at.StartLinePosition.Line, at.StartLinePosition.Character)
            : default;

    // By value, so that an unchanged folder writes nothing anew.
    public bool Equals(WindowTemplates? other) =>
        other != null && Files.SequenceEqual(other.Files) && Elements.SequenceEqual(other.Elements);

    /// <summary>
    /// Equal values have equally many files, so this agrees with Equals; where counts collide,
    /// Equals decides.
    /// </summary>
    public override int GetHashCode() => Files.Length;
}
