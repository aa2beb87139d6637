/*
 * Turns one node of a template into a plan, from which scene objects can be built again and again.
 * The constructor does the reading, so an unknown attribute throws there and not at building.
 * Build hands out a spare if a fitting one waits, which takes an earlier call of Stock; else it
 * makes the whole tree, fills in the references between its elements and switches the root on
 * last. Settings point to components by index, so the list of components may grow at its end but
 * must keep its order.
 */
using System.Reflection;

namespace Holm.Engine;

/// <summary>An element of a template made ready: every value is read, so that building one more costs little.</summary>
internal sealed class TemplatePlan
{
    // Short words for what has another name on each component.
    private static readonly Dictionary<string, string[]> s_aliases = new()
    {
        ["align"] = ["alignment", "childAlignment"],
        ["gap"] = ["spacing"],
        ["animator"] = ["controller"],
    };

    // Components that come by themselves with one of their attributes.
    private static readonly Type[] s_extras =
    [
        typeof(LayoutElement),
        typeof(ContentSizeFitter),
        typeof(CanvasGroup),
        typeof(Canvas),
        typeof(Mask),
        typeof(Image),
        typeof(Animator),
        typeof(MeantLook),
    ];

    /// <summary>
    /// Keys that the constructor doesn't look for on components: "active" goes to m_active, the
    /// last three to AddText.
    /// </summary>
    private static readonly HashSet<string> s_ownKeys = ["name", "style", "active", "text", "label", "labelSize"];

    private readonly TemplateLibrary m_library;
    private readonly TemplateNode m_node;
    private readonly TemplateRect m_rect;
    private readonly bool m_active;
    private readonly List<Type> m_components;
    private readonly List<Setting> m_settings = [];
    private readonly List<TemplatePlan> m_children = [];
    /// <summary>
    /// The switched-off parent of the spares, null until Stock first runs.
    /// </summary>
    private SceneObject? m_spares;

    public TemplatePlan(TemplateNode node, TemplateLibrary library)
    {
        m_library = library;
        m_node = node;
        m_components = [.. library.GetComponents(node)];
        var values = library.styles.Apply(node);
        // Only the word "no" switches it off; a missing value leaves it on.
        m_active = values.GetValueOrDefault("active") is not "no";
        // Counted before the settings, which may append extras, so that the search covers the
        // element's own components whatever the order of the keys.
        var own = m_components.Count;
        foreach (var (key, value) in values)
            if (!TemplateRect.Keys.Contains(key) && !s_ownKeys.Contains(key))
                AddSetting(key, value, 0, own);
        // The sprite is one of the settings, so they must be read before this. Without one, Find
        // gives an empty setting and the picture is null.
        var picture = m_settings.Find(setting => setting.member?.Name == nameof(Image.sprite)).value as Sprite;
        if (picture is { border: not (0, 0, 0, 0) } && !values.ContainsKey("type"))
            AddSetting("type", "sliced", 0, m_components.Count);
        // AddText asks for the height of this rectangle and FitToContent for its anchors, so both
        // have to come later.
        m_rect = TemplateRect.Read(values, node, picture?.size ?? default);
        if (values.TryGetValue("text", out var text))
            AddText(text, values);
        FitToContent(values);
        foreach (var child in node.Children)
        {
            // A Component node adds to this object instead of making one below it. As this comes
            // after FitToContent, a layout added in this way doesn't make the object fit its
            // content.
            if (child.Element == "Component")
                AddComponent(child);
            else
                m_children.Add(new TemplatePlan(child, library));
        }
    }

    /// <summary>Makes the object with all below it, and switches it on when it is complete.</summary>
    public SceneObject Build(Transform? parent, Func<string, string?>? texts)
    {
        // A spare got its texts when it was stocked; those given here count only for an object
        // built now.
        var root = TakeSpare(parent) ?? BuildUnseen(parent, texts);
        root.SetActive(m_active);
        return root;
    }

    /// <summary>Builds ahead until so many wait, for parents of that layer.</summary>
    public void Stock(int count, int layer, Func<string, string?>? texts)
    {
        // The layer is set when the holder is made; later calls keep that one.
        if (m_spares == null)
            (m_spares = new SceneObject("Spares") { layer = layer }).SetActive(false);
        // The count is how many shall wait in all: with 3 there and 5 asked for, 2 are built.
        while (m_spares.transform.childCount < count)
            BuildUnseen(m_spares.transform, texts);
    }

    public void DropSpares() => EngineObject.Destroy(m_spares);

    private SceneObject? TakeSpare(Transform? parent)
    {
        // Null sends the caller on to build a new one. A spare never goes to a parent on another
        // layer.
        if (m_spares == null || m_spares.transform.childCount == 0 || parent is null || parent.sceneObject.layer != m_spares.layer)
            return null;
        var spare = m_spares.transform.GetChild(0);
        spare.SetParent(parent, false);
        return spare.sceneObject;
    }

    private SceneObject BuildUnseen(Transform? parent, Func<string, string?>? texts)
    {
        // An element may refer to one that is built after it, so references wait until the tree is
        // complete. They are looked up at each build because they must point into its own objects.
        // The plan goes along so that an error names the place of the element that refers.
        var links = new List<(TemplatePlan plan, Setting setting, Component on)>();
        var root = Build(parent, texts, links, false);
        foreach (var (plan, setting, on) in links)
            setting.Set(on, plan.FindLinked((Link)setting.value, on.transform, root.transform));
        return root;
    }

    private SceneObject Build(Transform? parent, Func<string, string?>? texts, List<(TemplatePlan, Setting, Component)> links, bool active)
    {
        var built = SceneObject.CreateRect(m_node.Name, parent);
        built.SetActive(active);
        m_rect.Apply((RectTransform)built.transform);
        var components = new Component[m_components.Count];
        for (var i = 0; i < components.Length; i++)
            components[i] = built.AddComponent(m_components[i]);
        foreach (var setting in m_settings)
        {
            var on = components[setting.component];
            // Without a lookup, or where it gives null, a named text shows its own name.
            if (setting.value is Link)
                links.Add((this, setting, on));
            else
                setting.Set(on, setting.value is TextId text ? texts?.Invoke(text.name) ?? text.name : setting.value);
        }
        // This is the private Build, so references from below join the same list, and spares of
        // the children's plans aren't used.
        foreach (var child in m_children)
            child.Build(built.transform, texts, links, child.m_active);
        return built;
    }

    /// <summary>Finds who has a property or field of that name, among the given components or those that come with it.</summary>
    private void AddSetting(string key, string value, int first, int end)
    {
        // An alias replaces the key, and each of its names is tried on the given components and
        // then on the extras: "align" looks for "alignment" everywhere before "childAlignment".
        // Where two components have the member, the earlier one gets it.
        foreach (var name in s_aliases.GetValueOrDefault(key) ?? [key])
        {
            for (var i = first; i < end; i++)
                if (FindMember(m_components[i], name) is { } member)
                {
                    m_settings.Add(new Setting(i, member, Read(value, member)));
                    return;
                }
            foreach (var extra in s_extras)
                if (FindMember(extra, name) is { } member)
                {
                    // The member is found on the extra but set on the component that the library
                    // gives for it, so that one must be of the extra's type or derive from it.
                    m_settings.Add(new Setting(IndexOf(m_library.GetComponent(extra)), member, Read(value, member)));
                    return;
                }
        }
        throw new TemplateException(m_node.Place, $"a {m_node.Element} has no '{key}'");
    }

    private int IndexOf(Type component)
    {
        // Several attributes of one extra share a single component.
        if (!m_components.Contains(component))
            m_components.Add(component);
        return m_components.IndexOf(component);
    }

    private object Read(string value, MemberInfo member)
    {
        // A reference has no object yet, so only its name and type are kept. Other values are read
        // once, and the same one is set on each object built.
        var type = member is PropertyInfo property ? property.PropertyType : ((FieldInfo)member).FieldType;
        return type.IsAssignableTo(typeof(SceneObject)) || type.IsAssignableTo(typeof(Component))
            ? new Link(value, type)
            : TemplateValues.Read(value, type, m_node, m_library.styles);
    }

    /// <summary>A text of its own, or a label where the element has none. "Group.Name" names a text of the game.</summary>
    private void AddText(string text, Dictionary<string, string> values)
    {
        for (var i = 0; i < m_components.Count; i++)
        {
            if (FindMember(m_components[i], "text") is not { } member)
                continue;
            // A name is only wrapped here and looked up at each build; other texts are used as
            // they stand.
            m_settings.Add(new Setting(i, member, Core.TextName.IsValid(text) ? new TextId(text) : text));
            return;
        }
        // No component takes a text, so a child gets it. Unless "label" names a style, the height
        // picks it: 100 gives "label button", 80 "label button.m" and 50 "label button.s". The
        // label's plan comes through AddText as well, where its own component has to take the
        // text.
        var label = new TemplateNode("Text", m_node.Place) { Name = "text" };
        label.Values["style"] =
            "label "
            + (
                values.GetValueOrDefault("label")
                ?? (
                    m_rect.size.y >= 94 ? "button"
                    : m_rect.size.y >= 72 ? "button.m"
                    : "button.s"
                )
            );
        if (values.TryGetValue("labelSize", out var size))
            label.Values["fontSize"] = size;
        label.Values["text"] = text;
        // Added before the children of the template, so it is built first.
        m_children.Add(new TemplatePlan(label, m_library));
    }

    /// <summary>Texts and layouts without a size take the one that their content wants.</summary>
    private void FitToContent(Dictionary<string, string> values)
    {
        if (!m_components.Exists(type => type.IsAssignableTo(typeof(Text)) || type.IsAssignableTo(typeof(LayoutGroup))))
            return;
        // Equal anchors mean that the width doesn't stretch with the parent, so it can follow the
        // content; with anchors of 0 and 1 it is left alone. The empty range from 0 to 0 sends the
        // search straight to the extras.
        if (!values.ContainsKey("size") && !values.ContainsKey("width") && m_rect.anchorMin.x == m_rect.anchorMax.x)
            AddSetting("fitWidth", "yes", 0, 0);
        if (!values.ContainsKey("size") && !values.ContainsKey("height") && m_rect.anchorMin.y == m_rect.anchorMax.y)
            AddSetting("fitHeight", "yes", 0, 0);
    }

    private void AddComponent(TemplateNode node)
    {
        // Added even if the object has one of this type already.
        m_components.Add(m_library.GetComponent(node));
        foreach (var (key, value) in node.Values)
            if (key != "type")
                AddSetting(key, value, m_components.Count - 1, m_components.Count);
    }

    private static MemberInfo? FindMember(Type type, string name)
    {
        const BindingFlags Public = BindingFlags.Instance | BindingFlags.Public;
        // A property without a public setter counts as missing, so the search goes on to the next
        // component.
        if (type.GetProperty(name, Public) is { } property)
            return property.SetMethod is { IsPublic: true } ? property : null;
        return type.GetField(name, Public);
    }

    /// <summary>The nearest element of that name: below the one that refers to it, else below those around it.</summary>
    private object FindLinked(Link link, Transform from, Transform root)
    {
        // Goes up one parent at a time, so a row finds its own "icon" before that of another row.
        // The search ends at the root, which keeps references inside what was built. A match
        // without the wanted component throws at once.
        for (var at = from; ; at = at.parent!)
        {
            if (at.FindDeep(link.name) is { } found)
                return link.type == typeof(SceneObject)
                    ? found.sceneObject
                    : found.sceneObject.GetComponent(link.type) ?? throw Missing(link);
            if (ReferenceEquals(at, root))
                throw Missing(link);
        }
    }

    private TemplateException Missing(Link link) => new(m_node.Place, $"there is no {link.type.Name} '{link.name}' to refer to");

    /// <summary>
    /// Tells a text to be looked up at building from a plain string.
    /// </summary>
    private readonly record struct TextId(string name);

    private readonly record struct Link(string name, Type type);

    /// <summary>
    /// Holds an index instead of a component, as each build makes new ones.
    /// </summary>
    private readonly record struct Setting(int component, MemberInfo member, object value)
    {
        public void Set(Component on, object to)
        {
            if (member is PropertyInfo property)
                property.SetValue(on, to);
            else
                ((FieldInfo)member).SetValue(on, to);
        }
    }
}
