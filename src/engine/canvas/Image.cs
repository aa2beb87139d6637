namespace Holm.Engine;

public enum ImageType { Simple, Sliced, Tiled, Filled }
public enum FillMethod { Horizontal, Vertical, Radial360 }

/// <summary>Shows a sprite: as it is, with borders that keep their size, repeated, or only a part of it.</summary>
public class Image : Graphic
{
    public Sprite? sprite { get; set; }
    public ImageType type { get; set; }

    /// <summary>Keeps the sprite's proportions and leaves the rest of the rectangle empty.</summary>
    public bool preserveAspect { get; set; }

    /// <summary>Factor on the width of a sliced sprite's borders.</summary>
    public float borderScale { get; set; } = 1;

    public FillMethod fillMethod { get; set; }

    /// <summary>Fills from the right, from the top, or counter-clockwise.</summary>
    public bool fillReversed { get; set; }

    /// <summary>The part of a filled image that shows, from 0 to 1.</summary>
    public float fillAmount { get; set; } = 1;

    public override Texture? mainTexture => sprite?.texture;

    protected override void OnPopulateMesh(CanvasMesh mesh) => throw new NotImplementedException();
}
