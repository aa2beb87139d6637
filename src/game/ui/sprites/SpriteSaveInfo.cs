namespace Holm.Game;

/// <summary>Carries sprites along with its object, and finds them by name.</summary>
public sealed class SpriteSaveInfo : Behaviour
{
    private readonly Dictionary<string, Sprite> m_spriteMap = [];

    public List<Sprite?> Sprites = [];

    /// <summary>Of two with the same name the first is found.</summary>
    public void CacheSprites()
    {
        for (var i = 0; i < Sprites.Count; i++)
        {
            if (Sprites[i] is { IsDestroyed: false } sprite)
                m_spriteMap.TryAdd(sprite.name, sprite);
            else
                DLogger.EditorFatal("[{0}] cache sprite fail, miss sprite[{1}]", name, i);
        }
    }

    public Sprite? GetSprite(string spriteName) => m_spriteMap.GetValueOrDefault(spriteName);
}
