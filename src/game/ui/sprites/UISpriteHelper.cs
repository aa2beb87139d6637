namespace Holm.Game;

/// <summary>Gives pictures their sprites by name, and takes the colour out of them. A sprite that doesn't exist changes nothing.</summary>
public sealed class UISpriteHelper : Singleton<UISpriteHelper>
{
    private static readonly List<Image> s_images = [];

    public void SetSprite(Image? image, string? spriteName, bool bSetNativeSize = false)
    {
        if (image == null || Find(spriteName) is not { } sprite)
            return;
        image.sprite = sprite;
        if (bSetNativeSize)
            image.SetNativeSize();
    }

    public void SetSprite(SpriteRenderer? renderer, string? spriteName)
    {
        if (renderer != null && Find(spriteName) is { } sprite)
            renderer.sprite = sprite;
    }

    public void SetGray(Image? image, bool isGray)
    {
        if (image != null)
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

    private static Sprite? Find(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return null;
        var sprite = DResources.FindSprite(name);
        if (sprite == null)
            DLogger.EditorWarning("there is no sprite {0}", name);
        return sprite;
    }
}
