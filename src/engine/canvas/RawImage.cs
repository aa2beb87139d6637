namespace Holm.Engine;

/// <summary>Shows a texture, or a part of it, that is no sprite: a capture or a downloaded picture.</summary>
public class RawImage : Graphic
{
    public Texture? texture { get; set; }

    /// <summary>The part of the texture to show, from 0 to 1.</summary>
    public Rect uvRect { get; set; } = new(0, 0, 1, 1);

    public override Texture? mainTexture => texture;

    protected override void OnPopulateMesh(CanvasMesh mesh) => throw new NotImplementedException();
}
