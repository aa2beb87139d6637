namespace Holm.Engine;

/// <summary>A component that a camera draws. Cameras sort by sorting layer, order, render queue and distance, then call Draw.</summary>
public abstract class Renderer : Behaviour
{
    private readonly PropertyBlock m_values = new();
    private Material? m_ownMaterial;

    public string sortingLayerName
    {
        get => SortingLayer.IDToName(sortingLayerID);
        set => sortingLayerID = SortingLayer.NameToID(value);
    }

    public int sortingLayerID { get; set; } = SortingLayer.NameToID("Default");
    public int sortingOrder { get; set; }

    /// <summary>What it is drawn with, perhaps together with others; null for the plain way.</summary>
    public Material? sharedMaterial { get; set; }

    /// <summary>A material of its own, copied from the shared one when it is first asked for.</summary>
    public Material material
    {
        get
        {
            if (m_ownMaterial == null || sharedMaterial != m_ownMaterial) sharedMaterial = m_ownMaterial = sharedMaterial?.Clone() ?? new Material(Shader.sprite);
            return m_ownMaterial!;
        }
        set => sharedMaterial = m_ownMaterial = value;
    }

    /// <summary>Copies the values that this renderer alone has into the block.</summary>
    public void GetPropertyBlock(PropertyBlock block) => block.CopyFrom(m_values);

    /// <summary>
    /// Takes over the values of the block. Tint "_Color", highlight "_HightLightOpen", "_HighlightColor" and "_HighlightVal",
    /// "_GrayPhase" and the rim "_OutLineOpen", "_OutlineColor" and "_OutlineWidth" (design pixels) work with every shader;
    /// others reach the shaders that declare them.
    /// </summary>
    public void SetPropertyBlock(PropertyBlock? block)
    {
        if (block is null) m_values.Clear();
        else m_values.CopyFrom(block);
        Wear = m_values.count == 0 ? null : Engine.Wear.Of(m_values);
    }

    internal Wear? Wear { get; private set; }
    internal PropertyBlock Values => m_values;

    /// <summary>Appends what it looks like to the frame; nothing here may allocate once it is warm.</summary>
    protected internal abstract void Draw(DrawList list);
}
