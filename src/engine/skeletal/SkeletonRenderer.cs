/*
 * Draws the pictures of a skeleton's slots as quads in the world and keeps one child transform for
 * each named point. Setting data drops the old skeleton, calls the hook for subclasses, then finds
 * or makes the children and places them; the skeleton itself is built when first read. After that
 * Update moves the points and Draw reads the pose as it stands, and nothing here plays clips.
 * Points that a bone aims at feed the pose, while the others follow it.
 */
namespace Holm.Engine;

/// <summary>Shows a jointed character in the world, 100 design pixels to a unit, and keeps its named points as children of its object.</summary>
public class SkeletonRenderer : Renderer
{
    private readonly Dictionary<Material, Material> m_customMaterials = [];
    /// <summary>
    /// Runs parallel to the Points of the data: the transform at an index belongs to the point at
    /// the same index.
    /// </summary>
    private Transform[] m_points = [];
    private SkeletonData? m_data;

    [NotCloned]
    private Skeleton? m_skeleton;

    public SkeletonData? data
    {
        get => m_data;
        set
        {
            // Setting the same data again keeps the current pose, skin and points.
            if (ReferenceEquals(m_data, value))
                return;
            m_data = value;
            m_skeleton = null;
            // The old skeleton is already gone here, so an override that reads skeleton gets the
            // one for the new data.
            OnSkeletonChanged();
            FindPoints();
            MovePoints();
        }
    }

    /// <summary>The character's pose and skin; null without data.</summary>
    public Skeleton? skeleton => m_skeleton ??= m_data is null ? null : new Skeleton(m_data);

    /// <summary>Materials that take the place of those of the atlases.</summary>
    public IDictionary<Material, Material> customMaterials => m_customMaterials;

    /// <summary>The place of a bone in the world; null when there is no such bone.</summary>
    public Vector3? GetBonePosition(string bone) =>
        skeleton is { } shown && shown.data.FindBone(bone) is var at and >= 0
            ? transform.TransformPoint(shown.GetBone(at).position / Sprite.PixelsPerUnit)
            : null;

    /// <summary>How far up its pictures reach now, from its place on.</summary>
    public float GetHeight()
    {
        // Starting from 0 means that pictures wholly below the pivot, or no data at all, give a
        // height of 0.
        var top = 0f;
        Span<Vector2> corners = stackalloc Vector2[4];
        for (var slot = 0; slot < (skeleton?.data.slots.Count ?? 0); slot++)
        {
            if (!skeleton!.GetPicture(slot, corners, out _, out _))
                continue;
            foreach (var corner in corners)
                top = MathF.Max(top, corner.y);
        }
        return top / Sprite.PixelsPerUnit * transform.lossyScale.y;
    }

    protected internal override void Update() => MovePoints();

    protected internal override void Draw(DrawList list)
    {
        if (skeleton is not { } shown)
            return;
        var place = Placement.Of(transform);
        Span<Vector2> corners = stackalloc Vector2[4];
        for (var slot = 0; slot < shown.data.slots.Count; slot++)
        {
            if (!shown.GetPicture(slot, corners, out var sprite, out var color))
                continue;
            list.AddQuad(
                sprite.texture,
                MaterialFor(sprite.texture),
                sprite.uv,
                color,
                Point(corners[0]),
                Point(corners[1]),
                Point(corners[2]),
                Point(corners[3])
            );
        }

        Vector3 Point(Vector2 corner) => place.Point(corner.x / Sprite.PixelsPerUnit, corner.y / Sprite.PixelsPerUnit);
    }

    private protected virtual void OnSkeletonChanged() { }

    private void FindPoints()
    {
        // A child that already bears the name is taken over, so only missing ones are made, on the
        // layer of this object.
        m_points = m_data is null
            ? []
            :
            [
                .. m_data.points.Select(name =>
                    transform.Find(name) ?? new SceneObject(name, transform) { layer = sceneObject.layer }.transform
                ),
            ];
        if (skeleton is not { } shown)
            return;
        // Aimed points are placed too, just this once: MovePoints reads their position and needs a
        // starting place from the pose.
        for (var i = 0; i < m_points.Length; i++)
            PutOnBone(m_points[i], shown, shown.data.Points[i]);
    }

    /// <summary>Points go with their bones, but those that bones aim at are moved by others.</summary>
    private void MovePoints()
    {
        if (m_points.Length == 0 || skeleton is not { } shown)
            return;
        // Aiming comes first because it can turn bones that carry other points; in one mixed pass,
        // some of those would be placed from the pose before the turn.
        var points = shown.data.Points;
        for (var i = 0; i < points.Length; i++)
            if (points[i].aimedBy >= 0)
                shown.Aim(points[i].aimedBy, (Vector2)m_points[i].localPosition * Sprite.PixelsPerUnit);
        for (var i = 0; i < points.Length; i++)
            if (points[i].aimedBy < 0)
                PutOnBone(m_points[i], shown, points[i]);
    }

    private static void PutOnBone(Transform point, Skeleton shown, in SkeletonPoint at)
    {
        var (position, angle) = shown.GetBone(at.bone, at.at);
        point.localPosition = position / Sprite.PixelsPerUnit;
        point.localEulerAngles = new Vector3(0, 0, angle + at.angle);
    }

    private Material? MaterialFor(Texture texture)
    {
        // Without custom materials the loop ends at once. Otherwise the atlas that owns the
        // texture gives the key to look up, and a texture without a match gets the shared
        // material.
        for (var i = 0; m_customMaterials.Count > 0 && i < m_data!.atlases.Count; i++)
            if (
                ReferenceEquals(m_data.atlases[i].texture, texture)
                && m_customMaterials.TryGetValue(m_data.atlases[i].material, out var custom)
            )
                return custom;
        return sharedMaterial;
    }
}
