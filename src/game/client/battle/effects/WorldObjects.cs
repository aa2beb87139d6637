namespace Holm.Game;

/// <summary>
/// Makes what is seen in a battle, by its path, and keeps what is given back for the next who asks. Content lies on the player's disk, so
/// everything is there at once. All of it lies on the ground: up in a picture is forward in the world.
/// </summary>
public static class WorldObjects
{
    /// <summary>Pictures lie on the ground, under a camera that looks down.</summary>
    public static readonly Quaternion Flat = Quaternion.Euler(90, 0, 0);

    private static readonly Dictionary<string, Stack<SceneObject>> s_free = [];
    private static readonly Dictionary<string, Func<string, SceneObject, bool>> s_builders = new()
    {
        ["Map"] = BattleModels.BuildMap,
        ["Model"] = BattleModels.Build,
        ["Effect"] = BuildEffect,
    };
    private static readonly HashSet<string> s_missing = [];
    private static SceneObject? s_store;

    /// <summary>Null when there is nothing of that path, which is logged once.</summary>
    public static SceneObject? Alloc(string path, Transform? parent = null)
    {
        if (path == "" || s_missing.Contains(path))
            return null;
        while (s_free.TryGetValue(path, out var free) && free.TryPop(out var rested))
        {
            if (rested == null)
                continue;
            rested.transform.SetParent(parent, false);
            DTransform.ResetLocalPosScaleRot(rested.transform);
            rested.SetActive(true);
            return rested;
        }
        var made = new SceneObject(path, parent);
        made.AddComponent<WorldObjectPath>().Path = path;
        if (s_builders.TryGetValue(path[..Math.Max(path.IndexOf('/'), 0)], out var build) && build(path, made))
            return made;
        EngineObject.Destroy(made);
        s_missing.Add(path);
        DLogger.Error("load template [{0}] failed", path);
        return null;
    }

    public static void Free(SceneObject? thing)
    {
        if (thing == null)
            return;
        if (thing.GetComponent<WorldObjectPath>() is not { } origin)
        {
            EngineObject.Destroy(thing);
            return;
        }
        thing.SetActive(false);
        thing.transform.SetParent(Store, false);
        if (!s_free.TryGetValue(origin.Path, out var free))
            s_free[origin.Path] = free = new Stack<SceneObject>();
        free.Push(thing);
    }

    /// <summary>Lets go of everything that rests.</summary>
    public static void Clear()
    {
        s_free.Clear();
        s_missing.Clear();
        EngineObject.Destroy(s_store);
        s_store = null;
    }

    private static Transform Store
    {
        get
        {
            if (s_store == null)
            {
                s_store = new SceneObject("FreeWorldObjects");
                s_store.SurviveSceneChange();
                s_store.SetActive(false);
            }
            return s_store.transform;
        }
    }

    /// <summary>"Effect/Bullet/axe" are the particles "bullet/axe", or else "axe".</summary>
    internal static ParticleEffect? FindParticles(string path)
    {
        var parts = path.Split('/', 3);
        return parts.Length < 3 ? null : Find($"{parts[1].ToLowerInvariant()}/{parts[2]}") ?? Find(parts[2]);
    }

    /// <summary>A beam of its name, or particles.</summary>
    private static bool BuildEffect(string path, SceneObject made)
    {
        if (EffectLines.Build(path[(path.IndexOf('/', "Effect/".Length) + 1)..], made))
            return true;
        if (FindParticles(path) is not { } particles)
            return false;
        var look = new SceneObject("look", made.transform) { transform = { localRotation = Flat } };
        look.AddComponent<ParticleSystem>().effect = particles;
        return true;
    }

    private static ParticleEffect? Find(string name) => DResources.Find<ParticleEffect>(name);
}

/// <summary>Remembers what an object was made as.</summary>
public sealed class WorldObjectPath : Component
{
    public string Path { get; internal set; } = "";
}
