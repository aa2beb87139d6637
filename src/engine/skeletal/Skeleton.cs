/*
 * Turns one pose per bone into one matrix per bone and remembers what each slot shows. Rest resets
 * the pose and slots, SkeletonClip.Apply writes into them, PlaceBones then works out the matrices,
 * and GetBone and GetPicture read those. A change to Pose has no effect on the matrices until
 * PlaceBones runs, whereas stretching and aiming call it themselves. The shared SkeletonData is
 * only read here.
 */
using System.Numerics;

namespace Holm.Engine;

/// <summary>How far a bone is from where it was drawn.</summary>
internal struct BonePose
{
    /// <summary>
    /// Offsets add and scales multiply, so rest is 0 for the former and 1 for the latter; a default
    /// BonePose would shrink its bone to nothing.
    /// </summary>
    public static readonly BonePose Rest = new() { scaleX = 1, scaleY = 1 };

    public float x,
        y,
        turn,
        scaleX,
        scaleY;

    /// <summary>
    /// The turn is blended as a plain number, not the short way round: halfway from 350 to 10 is
    /// 180. Values of t outside 0 to 1 go beyond the ends.
    /// </summary>
    public static BonePose Lerp(in BonePose a, in BonePose b, float t) =>
        new()
        {
            x = a.x + (b.x - a.x) * t,
            y = a.y + (b.y - a.y) * t,
            turn = a.turn + (b.turn - a.turn) * t,
            scaleX = a.scaleX + (b.scaleX - a.scaleX) * t,
            scaleY = a.scaleY + (b.scaleY - a.scaleY) * t,
        };
}

/// <summary>One character as it stands now: its pose, its skin and what its slots show. Its space is in design pixels.</summary>
public sealed class Skeleton
{
    private readonly Matrix3x2[] m_bones;
    /// <summary>
    /// The name is kept even when no picture was found for it, so that SetSkin can look it up again
    /// in another skin.
    /// </summary>
    private readonly (string? name, SkeletonPicture? picture, Color color)[] m_slots;
    /// <summary>
    /// In design pixels of the whole character; null where a bone has no aim. Resting the pose
    /// leaves these as they are.
    /// </summary>
    private readonly Vector2?[] m_aims;
    private Vector2 m_scale = Vector2.one;

    public Skeleton(SkeletonData data)
    {
        this.data = data;
        Pose = new BonePose[data.bones.Count];
        m_bones = new Matrix3x2[data.bones.Count];
        m_aims = new Vector2?[data.bones.Count];
        m_slots = new (string?, SkeletonPicture?, Color)[data.slots.Count];
        SetToSetupPose();
    }

    public SkeletonData data { get; }
    public string skin { get; private set; } = SkeletonData.DefaultSkin;

    /// <summary>Stretches the whole character; a negative value mirrors it.</summary>
    public float scaleX
    {
        get => m_scale.x;
        set => Stretch(new Vector2(value, m_scale.y));
    }

    public float scaleY
    {
        get => m_scale.y;
        set => Stretch(new Vector2(m_scale.x, value));
    }

    public void SetSkin(string name)
    {
        // An unknown skin must not get through, because FindPicture indexes the skins by this name
        // and would throw.
        if (!data.HasSkin(name))
        {
            EngineLog.Warning($"skeleton '{data.name}' has no skin '{name}'");
            return;
        }
        skin = name;
        foreach (ref var slot in m_slots.AsSpan())
            slot.picture = data.FindPicture(name, slot.name);
    }

    /// <summary>Everything back to how it was drawn.</summary>
    public void SetToSetupPose()
    {
        Rest();
        PlaceBones();
    }

    /// <summary>Where a point of a bone lies now, and which way the bone points, in degrees.</summary>
    public (Vector2 position, float angle) GetBone(int bone, Vector2 point = default)
    {
        var at = System.Numerics.Vector2.Transform(new(point.x, point.y), m_bones[bone]);
        // M11 and M12 tell where the bone's x axis points: 0 and 1 give 90 degrees, and a bone
        // mirrored along x but not turned gives 180.
        return (new Vector2(at.X, at.Y), MathF.Atan2(m_bones[bone].M12, m_bones[bone].M11) * 180 / MathF.PI);
    }

    internal BonePose[] Pose { get; }

    internal void Rest()
    {
        Pose.AsSpan().Fill(BonePose.Rest);
        for (var i = 0; i < m_slots.Length; i++)
        {
            Show(i, data.slots[i].shows);
            m_slots[i].color = data.slots[i].color;
        }
    }

    internal void Show(int slot, string? name)
    {
        // Compares the string object, not its text; equal text in another object merely costs a
        // lookup with the same result.
        if (ReferenceEquals(m_slots[slot].name, name))
            return;
        m_slots[slot].name = name;
        m_slots[slot].picture = data.FindPicture(skin, name);
    }

    internal void SetColor(int slot, Color color) => m_slots[slot].color = color;

    /// <summary>Has a bone point to a place until told otherwise.</summary>
    internal void Aim(int bone, Vector2 target)
    {
        if (m_aims[bone] is { } before && before.Equals(target))
            return;
        m_aims[bone] = target;
        PlaceBones();
    }

    /// <summary>Works out where the bones lie after the pose has changed.</summary>
    internal void PlaceBones()
    {
        // Needs parents to come before their children in the data, since a child builds on its
        // parent's matrix from this same pass.
        for (var i = 0; i < m_bones.Length; i++)
        {
            var (bone, pose) = (data.bones[i], Pose[i]);
            var parent = data.Parents[i] < 0 ? Matrix3x2.CreateScale(m_scale.x, m_scale.y) : m_bones[data.Parents[i]];
            var turn = (bone.angle + pose.turn) * MathF.PI / 180;
            var place = Matrix3x2.CreateTranslation(bone.at.x + pose.x, bone.at.y + pose.y) * parent;
            // Sees the target from the bone's joint and adds its direction to the bone's own turn:
            // a target at 90 degrees and a drawn angle of 10 give 100. When a parent is flattened
            // there is no inverse, and the bone keeps its posed turn.
            if (m_aims[i] is { } target && Matrix3x2.Invert(place, out var back))
            {
                var way = System.Numerics.Vector2.Transform(new(target.x, target.y), back);
                turn += MathF.Atan2(way.Y, way.X);
            }
            m_bones[i] =
                Matrix3x2.CreateScale(bone.scale.x * pose.scaleX, bone.scale.y * pose.scaleY) * Matrix3x2.CreateRotation(turn) * place;
        }
    }

    private void Stretch(Vector2 scale)
    {
        m_scale = scale;
        PlaceBones();
    }

    /// <summary>The corners of each picture shown, from back to front.</summary>
    internal bool GetPicture(int slot, Span<Vector2> corners, out Sprite sprite, out Color color)
    {
        var (_, picture, slotColor) = m_slots[slot];
        (sprite, color) = (picture?.sprite!, default);
        // An empty slot gives false, a null sprite and corners left untouched, so the result must
        // be checked first.
        if (picture is null)
            return false;
        color = slotColor * picture.color;
        var bone = m_bones[data.SlotBones[slot]];
        for (var i = 0; i < 4; i++)
        {
            var corner = System.Numerics.Vector2.Transform(picture.corners[i], bone);
            corners[i] = new Vector2(corner.X, corner.Y);
        }
        return true;
    }
}
