namespace Holm.Engine;

/// <summary>
/// A file of content/skeletal: a jointed character. Lengths are design pixels, angles degrees counter-clockwise, times seconds.
/// It may take over everything of a base and then only say what is different.
/// </summary>
internal sealed record SkeletonFile
{
    public string? @base { get; init; }

    /// <summary>Seconds in which one clip passes into the next.</summary>
    public float? mix { get; init; }

    /// <summary>Each after the one it hangs on.</summary>
    public BoneData[] bones { get; init; } = [];

    /// <summary>From back to front.</summary>
    public SlotData[] slots { get; init; } = [];

    /// <summary>What each skin shows under the names that slots use. What a skin lacks comes from "default".</summary>
    public Dictionary<string, Dictionary<string, PictureData>> skins { get; init; } = [];
    public Dictionary<string, PointData> points { get; init; } = [];
    public Dictionary<string, ClipData> clips { get; init; } = [];

    /// <summary>This file on top of its base.</summary>
    public SkeletonFile Over(SkeletonFile below) =>
        new()
        {
            mix = mix ?? below.mix,
            bones = [.. below.bones, .. bones],
            slots = [.. below.slots, .. slots],
            skins = below
                .skins.Keys.Union(skins.Keys)
                .ToDictionary(skin => skin, skin => Join(below.skins.GetValueOrDefault(skin), skins.GetValueOrDefault(skin))),
            points = Join(below.points, points),
            clips = Join(below.clips, clips),
        };

    private static Dictionary<string, T> Join<T>(Dictionary<string, T>? below, Dictionary<string, T>? above)
    {
        var joined = new Dictionary<string, T>(below ?? []);
        foreach (var (name, value) in above ?? [])
            joined[name] = value;
        return joined;
    }
}

/// <summary>A joint and where it sits on the one it hangs on.</summary>
public sealed record BoneData
{
    public required string name { get; init; }
    public string? on { get; init; }
    public Vector2 at { get; init; }
    public float angle { get; init; }
    public Vector2 scale { get; init; } = Vector2.one;

    /// <summary>The point that it always turns to; the point may be moved by others.</summary>
    public string? aim { get; init; }
}

/// <summary>A place in the drawing order that shows one picture at a time, or none.</summary>
public sealed record SlotData
{
    public required string name { get; init; }
    public required string bone { get; init; }
    public string? shows { get; init; }
    public Color color { get; init; } = Color.white;
}

/// <summary>A sprite and how it lies on its bone.</summary>
public sealed record PictureData
{
    public required string sprite { get; init; }
    public Vector2 at { get; init; }
    public float angle { get; init; }
    public Vector2 scale { get; init; } = Vector2.one;
    public Color color { get; init; } = Color.white;
}

/// <summary>A named place on a bone, for weapons and effects.</summary>
public sealed record PointData
{
    public required string bone { get; init; }
    public Vector2 at { get; init; }
    public float angle { get; init; }
}

/// <summary>A movement. Curves start from how the character is drawn: they add to place and angle and multiply sizes.</summary>
public sealed record ClipData
{
    public required float length { get; init; }
    public Dictionary<string, BoneMove> bones { get; init; } = [];
    public Dictionary<string, SlotChange> slots { get; init; } = [];

    /// <summary>Names that are called out when the clip passes their time.</summary>
    public EventData[] events { get; init; } = [];
}

/// <summary>How one bone moves; what is missing stays as it was drawn.</summary>
public sealed record BoneMove
{
    public Curve? x { get; init; }
    public Curve? y { get; init; }
    public Curve? turn { get; init; }
    public Curve? scaleX { get; init; }
    public Curve? scaleY { get; init; }
}

/// <summary>What a slot shows while a clip runs.</summary>
public sealed record SlotChange
{
    /// <summary>What is shown from a time on; an empty name for nothing.</summary>
    public ShowData[] shows { get; init; } = [];
    public Gradient? color { get; init; }
}

/// <summary>A slot shows something else from this time on.</summary>
public readonly record struct ShowData(float at, string name);

/// <summary>A name that is called out at this time.</summary>
public readonly record struct EventData(float at, string name);
