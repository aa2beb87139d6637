namespace Holm.Game;

public static partial class DEngineUtil
{
    public static void SetMaterialVector3(Material mat, PropertyName nameId, Vector3 val) =>
        mat.SetVector(nameId, new System.Numerics.Vector4(val.x, val.y, val.z, 0));

    public static void SetMaterialVector4(Material mat, PropertyName nameId, System.Numerics.Vector4 val) => mat.SetVector(nameId, val);

    /// <summary>Gives all renderers of an object their place in the drawing order; a queue of 0 leaves the materials alone.</summary>
    public static void SetRendererOrder(SceneObject? go, string sortingLayerName, int sortingOrder, int rendererQueue)
    {
        foreach (var renderer in All<Renderer>(go, true))
        {
            if (rendererQueue != 0)
                renderer.material.renderQueue = rendererQueue;
            renderer.sortingLayerName = sortingLayerName;
            renderer.sortingOrder = sortingOrder;
        }
    }

    /// <summary>Tints all sprites of an object; the colour is 0xRRGGBB.</summary>
    public static void SetSpriteRendererColor(SceneObject goRoot, int color)
    {
        var tint = new Color((color >> 16 & 255) / 255f, (color >> 8 & 255) / 255f, (color & 255) / 255f);
        foreach (var sprite in All<SpriteRenderer>(goRoot, true))
            sprite.color = tint;
    }

    /// <summary>Moves on by hand what stands still while the game does.</summary>
    public static void UnscaleUpdate(SceneObject go, float delataTime)
    {
        UnscaleUpdateAnimator(go, delataTime);
        UnscaleUpdateParticle(go, delataTime);
    }
}
