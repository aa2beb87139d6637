namespace Holm.Engine;

/// <summary>A jointed character on a canvas, standing on the pivot of its rectangle; a design pixel is a unit of the canvas.</summary>
public sealed class SkeletonGraphic : Graphic
{
    private SkeletonData? m_data;

    [NotCloned]
    private Skeleton? m_skeleton;

    [NotCloned]
    private SkeletonState? m_state;

    public SkeletonData? data
    {
        get => m_data;
        set
        {
            if (ReferenceEquals(m_data, value))
                return;
            m_data = value;
            m_skeleton = null;
            m_state = null;
        }
    }

    /// <summary>Whether it goes on while the game's time stands still, as windows do.</summary>
    public bool useUnscaledTime { get; set; } = true;

    /// <summary>Its pose and skin; null without data.</summary>
    public Skeleton? skeleton => m_skeleton ??= m_data is null ? null : new Skeleton(m_data);

    /// <summary>The clips it plays; null without data.</summary>
    public SkeletonState? state => m_state ??= skeleton is { } shown ? new SkeletonState(shown) : null;

    protected internal override void Update() => state?.Pass(useUnscaledTime ? Time.SteadyDeltaTime : Time.deltaTime);

    // It changes in every frame, so it is drawn straight from its bones.
    protected override void OnPopulateMesh(CanvasMesh mesh) { }

    internal override void Draw(DrawList list, in CanvasPlace place)
    {
        if (skeleton is not { } shown)
            return;
        Span<Vector2> corners = stackalloc Vector2[4];
        for (var slot = 0; slot < shown.data.slots.Count; slot++)
        {
            if (!shown.GetPicture(slot, corners, out var sprite, out var tint))
                continue;
            list.AddQuad(
                sprite.texture,
                material,
                sprite.uv,
                tint * color * new Color(1, 1, 1, place.alpha),
                place.ToWorld(corners[0]),
                place.ToWorld(corners[1]),
                place.ToWorld(corners[2]),
                place.ToWorld(corners[3])
            );
        }
    }
}
