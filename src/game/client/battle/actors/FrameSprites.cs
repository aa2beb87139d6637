namespace Holm.Game;

/// <summary>The pictures of a model that is drawn frame by frame, by the names of its movements.</summary>
public sealed class FrameSpritePool
{
    private static readonly string[] s_names =
    [
        "idle",
        "run",
        "death",
        "behit",
        "skill1",
        "skill2",
        "skill3",
        "skill4",
        "hurt1",
        "hurt2",
        "death1",
        "death2",
        "death3",
    ];

    private readonly Dictionary<string, List<Sprite>> m_lists = s_names.ToDictionary(static name => name, static _ => new List<Sprite>());

    public static bool IsLoop(string animName) => animName is "run" or "idle";

    /// <summary>Null for a name that no model knows.</summary>
    public List<Sprite>? GetSpriteList(string animName) => m_lists.GetValueOrDefault(animName);

    public void AddSprite(string animName, Sprite sprite) => GetSpriteList(animName)?.Add(sprite);

    /// <summary>By the number after the last underscore of their names.</summary>
    public void SortAll()
    {
        foreach (var (_, list) in m_lists)
            list.Sort(static (a, b) => GetFrameNumber(a).CompareTo(GetFrameNumber(b)));
    }

    private static int GetFrameNumber(Sprite sprite)
    {
        if (!int.TryParse(sprite.name.AsSpan(sprite.name.LastIndexOf('_') + 1), out var number))
            DLogger.Error("string to int error! string: {0}", sprite.name);
        return number;
    }
}

/// <summary>Loads each set of pictures once for a battle; all models of a kind share it.</summary>
public sealed class FrameSpriteManager : BaseLogicSys<FrameSpriteManager>
{
    private readonly Dictionary<string, FrameSpritePool> m_monsters = [];

    public static string GetPath(string monsterName) => "monsters/" + monsterName;

    /// <summary>Null when there is no such set.</summary>
    public FrameSpritePool? InitFrameSpritePool(string monsterName) =>
        m_monsters.GetValueOrDefault(monsterName) ?? LoadSpriteInfo(monsterName);

    public void ClearPool() => m_monsters.Clear();

    private FrameSpritePool? LoadSpriteInfo(string monsterName)
    {
        if (monsterName == "" || DResources.Find<SpriteSet>(GetPath(monsterName)) is not { } set)
            return null;
        var pool = new FrameSpritePool();
        foreach (var (name, strip) in set.strips)
        foreach (var sprite in strip.sprites)
            pool.AddSprite(name, sprite);
        return m_monsters[monsterName] = pool;
    }
}

/// <summary>One movement of one model, and how far it has come.</summary>
public sealed class FrameClipBase(IReadOnlyList<Sprite> sprites, bool isLoop)
{
    private int m_index;

    /// <summary>It doesn't repeat and has shown its last picture.</summary>
    public bool IsStop() => !isLoop && m_index >= sprites.Count;

    public void Leave() => m_index = 0;

    public void RandomSetInitIndex(Random random) => m_index = random.Next(sprites.Count);

    /// <summary>Null for a movement without pictures.</summary>
    public Sprite? GetNext()
    {
        if (sprites.Count == 0)
            return null;
        m_index = isLoop ? m_index % sprites.Count : Math.Min(m_index, sprites.Count - 1);
        return sprites[m_index++];
    }
}
