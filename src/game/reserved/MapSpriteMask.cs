/*
 * Hands the map shader the texture areas of a picture and its mask, plus the mask's texture.
 * RefreshMask does the work; OnCreate calls it once, and Update calls it again when either sprite
 * differs from the one last handed over.
 */
using Vector4 = System.Numerics.Vector4;

namespace Holm.Game;

/// <summary>Lets a picture of the map show only where a second one is opaque. Its material must have the map's shader.</summary>
public sealed class MapSpriteMask : Behaviour
{
    private const string ShaderName = "Varnok/Map Sprite";

    private Sprite? m_lastSprite,
        m_lastMaskSprite;

    public Sprite? MaskSprite { get; set; }
    /// <summary>
    /// Looked up again for as long as none has been found.
    /// </summary>
    public SpriteRenderer? SpriteRenderer => field = field != null ? field : GetComponent<SpriteRenderer>();

    public void RefreshMask()
    {
        // With another shader nothing is remembered either, so Update keeps trying while the
        // sprites differ.
        if (SpriteRenderer is not { sharedMaterial.shader.name: ShaderName } picture)
            return;
        (m_lastSprite, m_lastMaskSprite) = (picture.sprite, MaskSprite);
        picture.material.SetVector("_SpriteUVAndWH", GetPlace(picture.sprite));
        picture.material.SetVector("_MaskUVAndWH", GetPlace(MaskSprite));
        picture.material.SetTexture("_MaskTex", MaskSprite != null ? MaskSprite.texture : null);
    }

    protected override void OnCreate() => RefreshMask();

    protected override void Update()
    {
        if (MaskSprite != m_lastMaskSprite || SpriteRenderer != null && SpriteRenderer.sprite != m_lastSprite)
            RefreshMask();
    }

    /// <summary>
    /// Without a sprite the area is the whole texture: offset 0, 0 and size 1, 1.
    /// </summary>
    private static Vector4 GetPlace(Sprite? sprite) =>
        sprite == null ? new Vector4(0, 0, 1, 1) : new Vector4(sprite.uv.x, sprite.uv.y, sprite.uv.width, sprite.uv.height);
}
