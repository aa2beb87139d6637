namespace Holm.Engine;

/// <summary>
/// A file of content/animators: named states that move the parts of an object, and what leads from one to the other.
/// </summary>
[SharedByClones]
public sealed record AnimatorController
{
    /// <summary>The state it begins with.</summary>
    public required string start { get; init; }
    public required Dictionary<string, AnimatorMotion> states { get; init; }

    /// <summary>Ways that lead out of every state.</summary>
    public AnimatorWay[] always { get; init; } = [];
}

/// <summary>One state. Its parts are paths of child names, "" for the object itself.</summary>
public sealed record AnimatorMotion
{
    public float length { get; init; }
    public bool loop { get; init; }
    public Dictionary<string, PartMove> parts { get; init; } = [];

    /// <summary>Numbers that are handed to listeners when their time has come.</summary>
    public AnimatorEvent[] events { get; init; } = [];
    public AnimatorWay[] next { get; init; } = [];
}

/// <summary>Curves over the seconds of a state. They start from how the part was placed: they add to place and angle, and multiply size and opacity.</summary>
public sealed record PartMove
{
    public Curve? x { get; init; }
    public Curve? y { get; init; }
    public Curve? turn { get; init; }
    public Curve? scale { get; init; }
    public Curve? scaleX { get; init; }
    public Curve? scaleY { get; init; }
    public Curve? alpha { get; init; }
}

/// <summary>A way to another state: open while every parameter named has its value (true is 1), or without any at the end of the state.</summary>
public sealed record AnimatorWay
{
    public required string to { get; init; }
    public Dictionary<string, float> when { get; init; } = [];
}

/// <summary>A number that is called out when its time in the state has come.</summary>
public readonly record struct AnimatorEvent(float at, int id);
