/*
 * Prepares a character's file for playing: names of bones and slots become indexes once, at
 * construction, so a clip or slot that names an unknown bone throws then and not while playing.
 * What changes from one character to the next lives in Skeleton, which reads this shared data by
 * those indexes. SkeletonClip.Apply writes a moment of a clip into a Skeleton, whose PlaceBones
 * must follow before the bones lie accordingly.
 */
using System.Numerics;

namespace Holm.Engine;

/// <summary>A jointed character with its skins and clips. All that wear it share it.</summary>
[SharedByClones]
public sealed class SkeletonData
{
    public const string DefaultSkin = "default";

    private readonly Dictionary<string, Dictionary<string, SkeletonPicture>> m_skins;
    private readonly Dictionary<string, SkeletonClip> m_clips;

    internal SkeletonData(string name, SkeletonFile file)
    {
        // Order matters from here on: BoneNamed and SlotNamed search bones and slots and put the
        // name in their errors, so these three come first.
        this.name = name;
        bones = file.bones;
        slots = file.slots;
        points = [.. file.points.Keys];
        // Only a missing value becomes 0.1 seconds; a 0 in the file stays 0.
        mix = file.mix ?? 0.1f;
        // Runs parallel to bones: a hip without a parent and a thigh on it give -1, 0.
        Parents = [.. file.bones.Select(bone => bone.on is null ? -1 : BoneNamed(bone.on))];
        // Same order as the names in points, so one index serves both. The last value is the first
        // bone that aims at the point, or -1.
        Points =
        [
            .. file.points.Select(point => new SkeletonPoint(
                BoneNamed(point.Value.bone),
                point.Value.at,
                point.Value.angle,
                Array.FindIndex(file.bones, bone => bone.aim == point.Key)
            )),
        ];
        SlotBones = [.. file.slots.Select(slot => BoneNamed(slot.bone))];
        m_skins = file.skins.ToDictionary(
            skin => skin.Key,
            skin => skin.Value.ToDictionary(picture => picture.Key, picture => new SkeletonPicture(picture.Value))
        );
        // New skeletons start in the default skin and FindPicture falls back on it, so it must
        // exist even if the file has none.
        m_skins.TryAdd(DefaultSkin, []);
        // The clips receive this object half built, which works because they only look up bones
        // and slots, both set above.
        m_clips = file.clips.ToDictionary(clip => clip.Key, clip => new SkeletonClip(clip.Key, clip.Value, this));
        // One atlas for each distinct texture, however many pictures share it; it reads the
        // finished skins, so it comes after them.
        atlases =
        [
            .. m_skins
                .Values.SelectMany(skin => skin.Values)
                .Select(picture => picture.sprite.texture)
                .Distinct()
                .Select(texture => new SkeletonAtlas(texture)),
        ];
    }

    public string name { get; }
    public IReadOnlyList<BoneData> bones { get; }
    public IReadOnlyList<SlotData> slots { get; }

    /// <summary>Names of the places on it that things can be attached to.</summary>
    public IReadOnlyList<string> points { get; }

    /// <summary>Seconds in which one clip passes into the next.</summary>
    public float mix { get; }
    public IReadOnlyCollection<SkeletonClip> clips => m_clips.Values;

    /// <summary>The textures that its pictures come from.</summary>
    public IReadOnlyList<SkeletonAtlas> atlases { get; }

    public SkeletonClip? FindClip(string? name) => name is null ? null : m_clips.GetValueOrDefault(name);

    public bool HasSkin(string name) => m_skins.ContainsKey(name);

    /// <summary>The number of a bone, or -1.</summary>
    public int FindBone(string name)
    {
        for (var i = 0; i < bones.Count; i++)
            if (bones[i].name == name)
                return i;
        return -1;
    }

    internal int[] Parents { get; }
    internal SkeletonPoint[] Points { get; }
    internal int[] SlotBones { get; }

    /// <summary>
    /// For names that must exist; FindBone is the one to ask when a missing bone is an ordinary
    /// answer.
    /// </summary>
    internal int BoneNamed(string name) =>
        FindBone(name) is var at and >= 0 ? at : throw new ArgumentException($"skeleton '{this.name}' has no bone '{name}'");

    internal int SlotNamed(string name)
    {
        for (var i = 0; i < slots.Count; i++)
            if (slots[i].name == name)
                return i;
        throw new ArgumentException($"skeleton '{this.name}' has no slot '{name}'");
    }

    internal SkeletonPicture? FindPicture(string skin, string? name)
    {
        if (string.IsNullOrEmpty(name))
            return null;
        // A skin needs only the pictures that differ: one with just a "hat" still shows "arm" from
        // the default skin. If neither has the name the result is null, but an unknown skin
        // throws.
        return m_skins[skin].GetValueOrDefault(name) ?? m_skins[DefaultSkin].GetValueOrDefault(name);
    }
}

/// <summary>One texture of a character and the material it is drawn with unless a renderer puts another in its place.</summary>
public sealed class SkeletonAtlas(Texture texture)
{
    public Texture texture { get; } = texture;
    public Material material { get; } = new(Shader.sprite);
}

/// <summary>A place on a bone, and the bone that points to it or -1.</summary>
internal readonly record struct SkeletonPoint(int bone, Vector2 at, float angle, int aimedBy);

/// <summary>A picture with its corners as its bone sees them.</summary>
internal sealed class SkeletonPicture
{
    public SkeletonPicture(PictureData data)
    {
        sprite = Assets.GetSprite(data.sprite);
        color = data.color;
        // Scales, turns and then shifts the picture, since the left factor applies first.
        var place =
            Matrix3x2.CreateScale(data.scale.x, data.scale.y)
            * Matrix3x2.CreateRotation(data.angle * MathF.PI / 180)
            * Matrix3x2.CreateTranslation(data.at.x, data.at.y);
        // Shifts the rectangle so that the pivot lies at 0, 0: a size of 100 by 40 with pivot
        // (0.5, 0) spans x from -50 to 50 and y from 0 to 40 before Inside is asked.
        var area = sprite.Inside(new Rect(-sprite.pivot.x * sprite.size.x, -sprite.pivot.y * sprite.size.y, sprite.size.x, sprite.size.y));
        // Worked out once, as a pose moves only the bone. The corners run round the edge, and
        // GetPicture hands them on in this order.
        corners =
        [
            System.Numerics.Vector2.Transform(new(area.x, area.y), place),
            System.Numerics.Vector2.Transform(new(area.x, area.yMax), place),
            System.Numerics.Vector2.Transform(new(area.xMax, area.yMax), place),
            System.Numerics.Vector2.Transform(new(area.xMax, area.y), place),
        ];
    }

    public Sprite sprite { get; }
    public Color color { get; }
    public System.Numerics.Vector2[] corners { get; }
}

/// <summary>A movement of one character.</summary>
public sealed class SkeletonClip
{
    private readonly (int bone, BoneMove move)[] m_bones;
    private readonly (int slot, SlotChange change)[] m_slots;

    internal SkeletonClip(string name, ClipData data, SkeletonData skeleton)
    {
        this.name = name;
        duration = data.length;
        Events = data.events;
        m_bones = [.. data.bones.Select(entry => (skeleton.BoneNamed(entry.Key), entry.Value))];
        m_slots = [.. data.slots.Select(entry => (skeleton.SlotNamed(entry.Key), entry.Value))];
    }

    public string name { get; }
    public float duration { get; }
    public IReadOnlyList<EventData> events => Events;

    internal EventData[] Events { get; }

    /// <summary>Brings what it moves to where it is at a time; the rest stays.</summary>
    internal void Apply(Skeleton skeleton, float time)
    {
        foreach (var (bone, move) in m_bones)
        {
            // Taken by reference, so the writes reach the skeleton's array. Values replace what
            // was there instead of adding to it, and a missing curve leaves its number alone, so
            // leftovers stay unless Rest ran before.
            ref var pose = ref skeleton.Pose[bone];
            if (move.x is { } x)
                pose.x = x.Evaluate(time);
            if (move.y is { } y)
                pose.y = y.Evaluate(time);
            if (move.turn is { } turn)
                pose.turn = turn.Evaluate(time);
            if (move.scaleX is { } scaleX)
                pose.scaleX = scaleX.Evaluate(time);
            if (move.scaleY is { } scaleY)
                pose.scaleY = scaleY.Evaluate(time);
        }
        foreach (var (slot, change) in m_slots)
        {
            if (change.color is { } color)
                skeleton.SetColor(slot, color.Evaluate(time));
            // Replays the changes from the start, so a jump in time lands right too. With "open"
            // at 0 and "shut" at 0.5, time 0.7 shows both in turn and "shut" remains. This relies
            // on the entries being in order of time; before the first one the slot keeps what it
            // had.
            foreach (var show in change.shows)
                if (show.at <= time)
                    skeleton.Show(slot, show.name);
        }
    }
}
