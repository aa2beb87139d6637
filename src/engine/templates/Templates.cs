namespace Holm.Engine;

/// <summary>Makes objects after the templates in the content folder "ui", each a file named after its window or widget.</summary>
public static class Templates
{
    private static readonly Dictionary<string, Type> s_registered = [];
    private static TemplateLibrary? s_library;

    /// <summary>The text of that name, in the player's language.</summary>
    public static Func<string, string?>? texts { get; set; }

    /// <summary>Reads the styles and finds the templates, in the mounted content or in the given folders.</summary>
    public static void Mount(string? ui = null, string? fonts = null) =>
        s_library = new TemplateLibrary(
            ui == null ? Assets.source : new FolderSource(ui),
            ui == null ? "ui" : "",
            fonts ?? Path.Combine(Assets.folder, "fonts"),
            s_registered
        );

    /// <summary>Makes a component known as an element, or puts it in the place of a built-in one. To be done before mounting.</summary>
    public static void Register(string element, Type component) => s_registered[element] = component;

    public static IEnumerable<string> names => Library.Names;

    public static bool Exists(ReadOnlySpan<char> name) => s_library?.Has(name) == true;

    /// <summary>Makes what the template describes.</summary>
    public static SceneObject Create(string name, Transform? parent = null) => Library.GetPlan(name).Build(parent, texts);

    /// <summary>Reads a template now, so that creating it takes less.</summary>
    internal static void Prepare(string name) => Library.GetPlan(name);

    /// <summary>Builds so many ahead, for parents of that layer: the next who create the template get those. They go with the scene.</summary>
    public static void Stock(string name, int count, int layer) => Library.GetPlan(name).Stock(count, layer, texts);

    /// <summary>A template as an asset; null when there is none of that name.</summary>
    public static SceneTemplate? Find(string name) =>
        s_library?.Names.Contains(name) == true ? new SceneTemplate(name, parent => Create(name, parent)) : null;

    /// <summary>Templates that were made ready hold their sprites; they are made ready anew when they are next used.</summary>
    internal static void ForgetPlans() => s_library?.ForgetPlans();

    private static TemplateLibrary Library => s_library ?? throw new InvalidOperationException("the templates aren't mounted");
}

/// <summary>The template files of one folder with their styles.</summary>
internal sealed class TemplateLibrary
{
    private const string Styles = "styles";

    private readonly Dictionary<string, string> m_files = [];
    private readonly Dictionary<string, TemplatePlan> m_plans = [];
    private readonly Dictionary<string, Type> m_registered;
    private readonly TemplateReader m_reader;

    public TemplateLibrary(IContentSource source, string folder, string fonts, Dictionary<string, Type> registered)
    {
        foreach (var file in source.List(folder).Where(file => file.EndsWith(".xml", StringComparison.Ordinal)))
            m_files.Add(Path.GetFileNameWithoutExtension(file), file);
        m_registered = registered;
        m_reader = new TemplateReader(name => m_files.TryGetValue(name, out var file) ? Read(file) : null);
        styles = TemplateStyles.Read(m_files[Styles], Read(m_files[Styles]) ?? "", fonts);
        m_files.Remove(Styles);

        string? Read(string file) => source.Read(file) is { } bytes ? System.Text.Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF') : null;
    }

    public TemplateStyles styles { get; }
    public Dictionary<string, string>.KeyCollection Names => m_files.Keys;

    public bool Has(ReadOnlySpan<char> name) => m_files.GetAlternateLookup<ReadOnlySpan<char>>().ContainsKey(name);

    public TemplatePlan GetPlan(string name)
    {
        if (m_plans.TryGetValue(name, out var known))
            return known;
        var root = m_reader.Read(name);
        if (!root.Values.ContainsKey("name"))
            root.Name = name;
        return m_plans[name] = new TemplatePlan(root, this);
    }

    public void ForgetPlans()
    {
        foreach (var plan in m_plans.Values)
            plan.DropSpares();
        m_plans.Clear();
    }

    public IEnumerable<Type> GetComponents(TemplateNode node)
    {
        var own = m_registered.GetValueOrDefault(node.Element);
        if (!TemplateElements.BuiltIn.TryGetValue(node.Element, out var parts))
        {
            if (own is null)
                throw new TemplateException(node.Place, $"there is no element '{node.Element}'");
            // What can be pressed has a picture, as buttons do.
            return own.IsSubclassOf(typeof(Selectable)) ? [FindType(nameof(Image)), own] : [own];
        }
        var types = Array.ConvertAll(parts, FindType);
        if (own is not null)
            types[^1] = own;
        return types;
    }

    public Type GetComponent(TemplateNode node)
    {
        var name = node.Values.GetValueOrDefault("type") ?? "";
        return m_registered.GetValueOrDefault(name)
            ?? typeof(Component).Assembly.GetType($"Holm.Engine.{name}")
            ?? throw new TemplateException(node.Place, $"there is no component '{name}'");
    }

    /// <summary>The program's own class in the place of a built-in one, if it has one.</summary>
    public Type GetComponent(Type builtIn) => m_registered.GetValueOrDefault(builtIn.Name) ?? builtIn;

    // An image in a button is as much the game's own as one that stands alone.
    private Type FindType(string part) =>
        m_registered.GetValueOrDefault(part) ?? typeof(Component).Assembly.GetType($"Holm.Engine.{part}", true)!;
}
