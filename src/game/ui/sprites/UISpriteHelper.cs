using System.Text.Json;

namespace Holm.Game;

/// <summary>
/// Gives pictures their sprites by name, and takes the colour out of them. A sprite that doesn't exist changes nothing.
/// It is there at once, but for the browser build: there a picture gets the last one that it asked for, when that has arrived.
/// </summary>
public sealed class UISpriteHelper : Singleton<UISpriteHelper>, ISpriteTool
{
    private static readonly List<Image> s_images = [];
    private static readonly Color s_waiting = new(0, 0, 0, 0);

    private readonly Dictionary<string, Sprite> m_spriteCache = [];
    private readonly Dictionary<string, Action<Sprite?>> m_actionCache = [];

    // For each image and sprite renderer that waits, what for.
    private readonly Dictionary<Component, string> m_imageTarget = new(ReferenceEqualityComparer.Instance);
    private Dictionary<string, string>? m_spritePathMap;

    public UISpriteHelper() =>
        DResources.ContentChanged += () =>
        {
            m_spritePathMap = null;
            m_spriteCache.Clear();
            m_actionCache.Clear();
            m_imageTarget.Clear();
        };

    /// <param name="nullClear">A picture that has no sprite yet is invisible until it gets one.</param>
    public void SetSprite(Image? image, string? spriteName, bool bSetNativeSize = false, bool nullClear = false)
    {
        if (image == null || string.IsNullOrEmpty(spriteName))
            return;
        if (nullClear && image.sprite == null)
            image.color = s_waiting;
        Request(image, spriteName, bSetNativeSize);
    }

    public void SetSprite(SpriteRenderer? renderer, string? spriteName, bool nullClear = false)
    {
        if (renderer == null || string.IsNullOrEmpty(spriteName))
            return;
        if (nullClear && renderer.sprite == null)
            renderer.color = s_waiting;
        Request(renderer, spriteName, false);
    }

    /// <summary>The resource path of a sprite, or null.</summary>
    public string? GetSpriteBelongPath(string? spriteName) =>
        string.IsNullOrEmpty(spriteName) ? null : (m_spritePathMap ??= ReadSpriteTable()).GetValueOrDefault(spriteName);

    public void SetGray(Image? image, bool isGray)
    {
        if (image == null)
            return;
        // A round picture stays round.
        if (image.GetComponent<UIImageEffect>() is { } effect)
            effect.IsGray = isGray;
        else
            image.material = isGray ? Material.gray : null;
    }

    /// <summary>All pictures of an object, those that are switched off included.</summary>
    public void SetGray(SceneObject? go, bool isGray)
    {
        if (go == null)
            return;
        go.GetComponentsInChildren(s_images, true);
        foreach (var image in s_images)
            SetGray(image, isGray);
    }

    private static Dictionary<string, string> ReadSpriteTable()
    {
        var paths = new Dictionary<string, string>();
        if (AssetBundleUtil.ParseJson(DResources.LoadTextResource(ContentNames.SpriteTable)) is { ValueKind: JsonValueKind.Object } table)
            foreach (var sprite in table.EnumerateObject())
                paths[sprite.Name] = sprite.Value.ToString();
        return paths;
    }

    // A tint that the template gave is kept; only the invisibility of waiting ends.
    private static void ApplySetSprite(Component target, Sprite sprite, bool bSetNativeSize)
    {
        if (target is SpriteRenderer renderer)
        {
            if (renderer.sprite == null && renderer.color == s_waiting)
                renderer.color = Color.white;
            renderer.sprite = sprite;
        }
        if (target is not Image image)
            return;
        if (image.sprite == null && image.color == s_waiting)
            image.color = Color.white;
        image.sprite = sprite;
        if (bSetNativeSize)
            image.SetNativeSize();
    }

    private void Request(Component target, string spriteName, bool bSetNativeSize)
    {
        if (m_spriteCache.TryGetValue(spriteName, out var known))
        {
            RemoveImageTarget(target);
            ApplySetSprite(target, known, bSetNativeSize);
        }
        else if (GetSpriteBelongPath(spriteName) is { } path)
            Load(target, spriteName, path, bSetNativeSize);
        else
            DLogger.EditorWarning("there is no sprite {0}", spriteName);
    }

    private void Load(Component target, string spriteName, string path, bool bSetNativeSize)
    {
        RecordImageTarget(target, spriteName);
        var isOnItsWay = m_actionCache.TryGetValue(spriteName, out var others);
        m_actionCache[spriteName] = others + OnArrived;
        if (isOnItsWay)
            return;
        if (GameCoreConfig.RunWebGLMode)
            DResources.LoadResourceAssetAsync<Sprite>(path, sprite => OnLoaded(spriteName, sprite), null);
        else
            OnLoaded(spriteName, DResources.Find<Sprite>(path));

        void OnArrived(Sprite? sprite)
        {
            if (!CheckImageTarget(target, spriteName))
                return;
            RemoveImageTarget(target);
            if (sprite != null && target != null)
                ApplySetSprite(target, sprite, bSetNativeSize);
        }
    }

    // One that didn't come is tried again at the next request.
    private void OnLoaded(string spriteName, Sprite? sprite)
    {
        if (sprite != null)
            m_spriteCache[spriteName] = sprite;
        if (m_actionCache.Remove(spriteName, out var waiting))
            waiting(sprite);
    }

    private void RecordImageTarget(Component target, string spriteName) => m_imageTarget[target] = spriteName;

    private void RemoveImageTarget(Component target) => m_imageTarget.Remove(target);

    private bool CheckImageTarget(Component target, string spriteName) => m_imageTarget.GetValueOrDefault(target) == spriteName;
}
