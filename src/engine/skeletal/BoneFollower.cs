namespace Holm.Engine;

/// <summary>Keeps its object on a bone of a jointed character.</summary>
public sealed class BoneFollower : Behaviour
{
    public SkeletonRenderer? target { get; set; }
    public string boneName { get; set; } = "";

    /// <summary>Whether it turns with the bone too.</summary>
    public bool followRotation { get; set; } = true;

    protected internal override void LateUpdate()
    {
        if (target == null || target.skeleton is not { } shown || shown.data.FindBone(boneName) is not (var bone and >= 0))
            return;
        var (position, angle) = shown.GetBone(bone);
        transform.position = target.transform.TransformPoint(position / Sprite.PixelsPerUnit);
        if (followRotation)
            transform.rotation = target.transform.rotation * Quaternion.Euler(0, 0, angle);
    }
}
