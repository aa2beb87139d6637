namespace Holm.Engine;

/// <summary>Shows a texture, or a part of it, that is no sprite: a capture or a downloaded picture.</summary>
public class RawImage : Graphic
{
    public Texture? texture
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The part of the texture to show, from 0 to 1 and counted from its lower left corner.</summary>
    public Rect uvRect
    {
        get;
        set => Change(ref field, value);
    } = new(0, 0, 1, 1);

    public override Texture? mainTexture => texture;

    public override void SetNativeSize()
    {
        if (texture == null)
            return;
        rectTransform.anchorMax = rectTransform.anchorMin;
        rectTransform.sizeDelta = new Vector2(texture.width * uvRect.width, texture.height * uvRect.height);
    }

    protected override void OnPopulateMesh(CanvasMesh mesh) =>
        mesh.AddRect(rectTransform.rect, new Rect(uvRect.x, 1 - uvRect.y, uvRect.width, -uvRect.height), color);
}
