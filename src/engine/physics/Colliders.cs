namespace Holm.Engine;

/// <summary>A body that physics casts can hit.</summary>
public abstract class Collider : Behaviour
{
    internal static readonly List<Collider> All = [];

    /// <summary>The middle of the body as seen from its object.</summary>
    public Vector3 center { get; set; }

    /// <summary>Marks a zone: casts can be told to pass through.</summary>
    public bool isTrigger { get; set; }

    internal abstract Solid GetSolid();

    private protected Solid Round(Vector3 half, float radius) => new(transform.TransformPoint(center), transform.rotation, half, radius);

    protected internal override void OnEnable() => All.Add(this);

    protected internal override void OnDisable() => All.Remove(this);
}

/// <summary>A box that turns and stretches with its object.</summary>
public sealed class BoxCollider : Collider
{
    public Vector3 size { get; set; } = Vector3.one;

    internal override Solid GetSolid() => Round(Vector3.Scale(size, transform.lossyScale) / 2, 0);
}

/// <summary>A ball; of a stretched object the longest side counts.</summary>
public sealed class SphereCollider : Collider
{
    public float radius { get; set; } = 0.5f;

    internal override Solid GetSolid()
    {
        var scale = transform.lossyScale;
        return Round(Vector3.zero, radius * Math.Max(MathF.Abs(scale.x), Math.Max(MathF.Abs(scale.y), MathF.Abs(scale.z))));
    }
}

/// <summary>Every body is a box, thickened all around by a radius.</summary>
internal readonly record struct Solid(Vector3 center, Quaternion rotation, Vector3 half, float radius)
{
    /// <summary>The way from the nearest point of the box to the given one.</summary>
    public Vector3 From(Vector3 point)
    {
        var p = rotation.inverse * (point - center);
        return rotation * new Vector3(Beyond(p.x, half.x), Beyond(p.y, half.y), Beyond(p.z, half.z));
    }

    private static float Beyond(float at, float half) => at - Math.Clamp(at, -MathF.Abs(half), MathF.Abs(half));
}
