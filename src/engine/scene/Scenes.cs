namespace Holm.Engine;

/// <summary>The scenes that can be shown by name, and the objects that stand in the current one.</summary>
public static class Scenes
{
    private static readonly Dictionary<string, Func<IEnumerable<float>>> s_builders = [];
    private static SceneLoad? s_load;

    internal static List<Transform> Roots { get; } = [];

    /// <summary>Name of the scene loaded last.</summary>
    public static string current { get; private set; } = "";

    /// <summary>Name of the scene that is on its way, or else of the current one.</summary>
    public static string latest => s_load?.name ?? current;
    public static IReadOnlyList<Transform> roots => Roots;

    /// <summary>Says how a scene's objects are made.</summary>
    public static void Register(string name, Action build) =>
        Register(
            name,
            () =>
            {
                build();
                return [];
            }
        );

    /// <summary>A scene built over several frames: each value is the progress so far, from 0 to 1.</summary>
    public static void Register(string name, Func<IEnumerable<float>> build) => s_builders[name] = build;

    /// <summary>Puts another scene in place of the current one when the next frame begins; objects that survive scene changes stay.</summary>
    public static SceneLoad Load(string name)
    {
        if (!s_builders.TryGetValue(name, out var build))
            throw new ArgumentException($"there is no scene '{name}'");
        s_load?.End();
        return s_load = new SceneLoad(name, build);
    }

    /// <summary>The object at a path of names that begins with a root, active or not.</summary>
    public static Transform? Find(string path)
    {
        var slash = path.IndexOf('/');
        foreach (var root in Roots)
        {
            if (root.name != (slash < 0 ? path : path[..slash]))
                continue;
            if (slash < 0)
                return root;
            if (root.Find(path[(slash + 1)..]) is { } below)
                return below;
        }
        return null;
    }

    /// <summary>The first object of that name, active or not, searched depth-first from root to root.</summary>
    public static Transform? FindDeep(string name)
    {
        foreach (var root in Roots)
        {
            if (root.name == name)
                return root;
            if (root.FindDeep(name) is { } below)
                return below;
        }
        return null;
    }

    internal static bool IsRegistered(string name) => s_builders.ContainsKey(name);

    /// <summary>Goes on with the scene on its way: the old one leaves first, the new one takes as many frames as it wants.</summary>
    internal static void RunLoad()
    {
        if (s_load is not { } load)
            return;
        if (!load.HasBegun)
        {
            DestroyRoots(false);
            current = load.name;
        }
        load.Step();
        if (load.isDone && ReferenceEquals(load, s_load))
            s_load = null;
    }

    internal static void Clear()
    {
        s_load = null;
        current = "";
        DestroyRoots(true);
        Roots.Clear();
    }

    private static void DestroyRoots(bool survivorsToo)
    {
        foreach (var root in Roots.ToArray())
            if (survivorsToo || !root.sceneObject.Survives)
                EngineObject.Destroy(root.sceneObject);
    }
}

/// <summary>A scene on its way.</summary>
public sealed class SceneLoad : IWait
{
    private readonly Func<IEnumerable<float>> m_build;
    private IEnumerator<float>? m_steps;

    internal SceneLoad(string name, Func<IEnumerable<float>> build) => (this.name, m_build) = (name, build);

    public string name { get; }

    /// <summary>From 0 to 1.</summary>
    public float progress { get; private set; }

    /// <summary>True as well when another scene was asked for before this one was complete.</summary>
    public bool isDone { get; private set; }

    internal bool HasBegun => m_steps is not null;

    internal void Step()
    {
        try
        {
            m_steps ??= m_build().GetEnumerator();
            if (m_steps.MoveNext())
            {
                progress = Math.Clamp(m_steps.Current, 0, 1);
                return;
            }
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, $"scene '{name}'");
        }
        End();
        progress = 1;
    }

    internal void End()
    {
        isDone = true;
        m_steps?.Dispose();
    }
}
