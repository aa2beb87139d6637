namespace Holm.Game;

/// <summary>
/// Makes what is seen in a battle, by its path, and has the pool keep what is given back for the next who asks. Content lies on the player's disk, so
/// everything is there at once. All of it lies on the ground: up in a picture is forward in the world.
/// </summary>
public static class WorldObjects
{
    /// <summary>Pictures lie on the ground, under a camera that looks down.</summary>
    public static readonly Quaternion Flat = Quaternion.Euler(90, 0, 0);

    // A picture that flies as it is: longer than any shot, in seconds, and as wide as a thrown weapon, in design pixels.
    private const float PictureLife = 60,
        PictureSize = 72;

    private static readonly Dictionary<string, Func<string, SceneObject, bool>> s_builders = new()
    {
        ["Map"] = BattleModels.BuildMap,
        ["Model"] = BattleModels.Build,
        ["Effect"] = BuildEffect,
    };
    private static readonly Dictionary<(string path, string kind), string> s_variants = [];
    private static readonly Dictionary<string, ParticleEffect?> s_particles = [];
    private static readonly HashSet<string> s_missing = [];

    static WorldObjects()
    {
        foreach (var (folder, build) in s_builders)
            XResource.RegTemplateMaker(folder + "/", path => new SceneTemplate(path, parent => Build(path, parent, build)));
    }

    /// <summary>Null when there is nothing of that path, which is logged once.</summary>
    public static SceneObject? Alloc(string path, Transform? parent = null)
    {
        if (path == "" || s_missing.Contains(path))
            return null;
        if (XResource.AllocOrNewInstanceGo(path, parent, true, Vector3.zero, Quaternion.identity, true) is { } made)
            return made;
        s_missing.Add(path);
        DLogger.Error("load template [{0}] failed", path);
        return null;
    }

    /// <summary>Whether the path is that of a land, a model or an effect of the field; windows make their effects themselves.</summary>
    public static bool Makes(string path) =>
        s_builders.ContainsKey(path.Split('/')[0]) && !path.StartsWith("Effect/UI/", StringComparison.Ordinal);

    /// <summary>The effect "path-kind" if there is one, else the path itself.</summary>
    public static string GetVariant(string path, string? kind)
    {
        if (kind == null)
            return path;
        if (!s_variants.TryGetValue((path, kind), out var variant))
            s_variants[(path, kind)] = variant = FindParticles($"{path}-{kind}") != null ? $"{path}-{kind}" : path;
        return variant;
    }

    /// <summary>Leaves at least so many in the pool, effects with the record of their drawing order.</summary>
    public static void Stock(string path, int count)
    {
        var made = Enumerable.Range(0, count).Select(_ => Alloc(path)).OfType<SceneObject>().ToList();
        if (path.StartsWith("Effect/", StringComparison.Ordinal))
            made.ForEach(static effect => DEngineUtil.AddBehaviour<EffectOrderRecordBehaviour>(effect));
        made.ForEach(Free);
    }

    public static void Free(SceneObject? thing) => DResources.DestroyObject(thing);

    /// <summary>Lets go of everything that rests, and of the bundles, pictures and sounds that only the battle needed.</summary>
    public static void Clear()
    {
        s_missing.Clear();
        s_particles.Clear();
        DResources.FreeCacheAndPool();
        RoutineMgr.Instance.StartGlobalRoutine(nameof(UnloadUnused), UnloadUnused());
    }

    // Once the battle is off the screen, and what follows it has taken hold of its own things. Where frames are long
    // that is sooner than the third, by which the loading screen would be gone.
    private static System.Collections.IEnumerator UnloadUnused()
    {
        yield return null;
        for (var frame = 1; frame < 3 && !UIJumpMgr.IsAtMainScreen; frame++)
            yield return null;
        DResources.UnloadUnusedAb(true);
        DResources.UnloadUnusedAssets();
    }

    private static SceneObject? Build(string path, Transform? parent, Func<string, SceneObject, bool> build)
    {
        var made = new SceneObject(path, parent);
        made.AddComponent<WorldObjectPath>().Path = path;
        if (build(path, made))
            return made;
        EngineObject.Destroy(made);
        return null;
    }

    /// <summary>"Effect/Bullet/axe" are the particles "bullet/axe", or else "axe"; "Effect/Bullet/weapons/axe" is a picture that flies as it is.</summary>
    internal static ParticleEffect? FindParticles(string path)
    {
        if (s_particles.TryGetValue(path, out var known))
            return known;
        var parts = path.Split('/', 3);
        if (parts.Length < 3)
            return s_particles[path] = null;
        // Elsewhere the same path may mean a template: "Effect/UI/red-dot" is one, beside a picture of that name.
        var canBePicture = parts[1] == "Bullet";
        return s_particles[path] =
            Find($"{parts[1].ToLowerInvariant()}/{parts[2]}") ?? Find(parts[2]) ?? (canBePicture ? Picture(parts[2]) : null);
    }

    private static ParticleEffect? Picture(string name) =>
        DResources.FindSprite(name) == null
            ? null
            : new ParticleEffect
            {
                duration = PictureLife,
                loop = true,
                streams =
                [
                    new ParticleStream
                    {
                        sprites = [name],
                        local = true,
                        max = 1,
                        bursts = [new ParticleBurst { count = new Between(1, 1) }],
                        life = new Between(PictureLife, PictureLife),
                        size = new Between(PictureSize, PictureSize),
                    },
                ],
            };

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
