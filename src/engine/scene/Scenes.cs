namespace Holm.Engine;

/// <summary>The scenes that can be shown by name, and the objects that stand in the current one.</summary>
public static class Scenes
{
    private static readonly Dictionary<string, Func<IEnumerable<float>>> s_builders = [];

    internal static List<Transform> Roots { get; } = [];

    /// <summary>Name of the scene loaded last.</summary>
    public static string current { get; private set; } = "";
    public static IReadOnlyList<Transform> roots => Roots;

    /// <summary>Says how a scene's objects are made.</summary>
    public static void Register(string name, Action build) => Register(name, () => { build(); return []; });

    /// <summary>A scene built over several frames: each value is the progress so far, from 0 to 1.</summary>
    public static void Register(string name, Func<IEnumerable<float>> build) => s_builders[name] = build;

    /// <summary>Puts another scene in place of the current one when the next frame begins; objects that survive scene changes stay.</summary>
    public static SceneLoad Load(string name) => throw new NotImplementedException();

    /// <summary>The first object at a path of names, or of that name anywhere.</summary>
    public static SceneObject? Find(string pathOrName) => throw new NotImplementedException();
}

/// <summary>A scene on its way.</summary>
public sealed class SceneLoad : IWait
{
    public float progress { get; internal set; }
    public bool isDone { get; internal set; }
}
