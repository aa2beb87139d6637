namespace Holm.Engine;

/// <summary>A component that a camera draws. Cameras sort by render queue, sorting layer, order and distance, then call Draw.</summary>
public abstract class Renderer : Behaviour
{
    public string sortingLayerName { get; set; } = "Default";
    public int sortingOrder { get; set; }

    /// <summary>Appends what it looks like to the frame; nothing here may allocate once it is warm.</summary>
    protected internal abstract void Draw(DrawList list);
}
