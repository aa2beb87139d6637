namespace Holm.Game;

/// <summary>Notes where the renderers of an effect stand in the queue. It moves none of them.</summary>
public sealed class SetRenderQueue : Behaviour
{
    public int mRendererQueue { get; set; }
    public List<Renderer> mRd { get; } = [];
}
