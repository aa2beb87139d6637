/*
 * Draws the image on its object grey, cut to a circle or both, by swapping the image's material. A
 * new value for either property picks the material again and calls Refresh, while ModifyMesh
 * supplies the corner positions for the circle. With both off the image's material is set back to
 * null.
 */
using System.Runtime.InteropServices;

[assembly: TemplateElement("UIImageEffect", typeof(Holm.Game.UIImageEffect))]

namespace Holm.Game;

/// <summary>Cuts a picture to a circle, as for faces, or takes the colour out of it.</summary>
public sealed class UIImageEffect : MeshEffect
{
    private const string GRAY_KEYWORD_NAME = "GRAY_ON";

    private static readonly PropertyName s_isCircle = "_IsCircle";
    /// <summary>
    /// Shared by all instances, so changing a material here changes each image with the same pair
    /// of flags.
    /// </summary>
    private static readonly Dictionary<(bool gray, bool circle), Material> s_dicMats = [];

    public bool IsGray
    {
        get;
        set => Change(ref field, value);
    }
    public bool IsCircle
    {
        get;
        set => Change(ref field, value);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        ApplyChange();
    }

    /// <summary>Tells the material where in the picture each corner lies.</summary>
    protected override void ModifyMesh(CanvasMesh mesh)
    {
        if (!IsCircle || GetComponent<Image>() is not { sprite: { IsDestroyed: false } sprite })
            return;
        // A sprite may cover only part of its texture, so uv0 is rescaled to run from 0 to 1
        // across the sprite: with uv.x 0.25 and uv.width 0.5, a corner at 0.75 gets 1.
        var uv = sprite.uv;
        foreach (ref var vertex in CollectionsMarshal.AsSpan(mesh.vertices))
            vertex.uv1 = new Vector2((vertex.uv0.x - uv.x) / uv.width, (vertex.uv0.y - uv.y) / uv.height);
    }

    private void Change(ref bool field, bool value)
    {
        if (field == value)
            return;
        field = value;
        ApplyChange();
        Refresh();
    }

    private void ApplyChange()
    {
        if (GetComponent<Image>() is { } image)
            image.material = IsGray || IsCircle ? GetMat(IsGray, IsCircle) : null;
    }

    private static Material GetMat(bool isGray, bool isCircle)
    {
        if (s_dicMats.TryGetValue((isGray, isCircle), out var known))
            return known;
        var material = new Material("Mat/UIMat");
        if (isGray)
            material.EnableKeyword(GRAY_KEYWORD_NAME);
        material.SetFloat(s_isCircle, isCircle ? 1 : 0);
        return s_dicMats[(isGray, isCircle)] = material;
    }
}
