namespace Holm.Engine;

/// <summary>What the place of a canvas object offers to tweens: where it lies relative to its anchors, and its size.</summary>
public interface IAnchored
{
    Vector2 anchoredPosition { get; set; }
    Vector2 sizeDelta { get; set; }
}

/// <summary>A component with one colour that tints all of it.</summary>
public interface ITinted
{
    Color color { get; set; }
}

/// <summary>A component that fades its object with all below it.</summary>
public interface IFaded
{
    float alpha { get; set; }
}

/// <summary>
/// A change over time, from what is there when it begins to a given end. The value is a handle with an id above 0 that can be
/// copied, kept or dropped. A tween ends with its target.
/// </summary>
[NotCloned]
public readonly record struct Tween(int id)
{
    public static Tween Move(SceneObject target, Vector3 to, float seconds) =>
        TweenRun.Start(target, target.transform, TweenTrack.Position, to, seconds);

    public static Tween MoveLocal(SceneObject target, Vector3 to, float seconds) =>
        TweenRun.Start(target, target.transform, TweenTrack.LocalPosition, to, seconds);

    public static Tween MoveAnchored(SceneObject target, Vector2 to, float seconds) =>
        TweenRun.Start(target, target.transform, TweenTrack.AnchoredPosition, to, seconds);

    public static Tween Size(SceneObject target, Vector2 to, float seconds) =>
        TweenRun.Start(target, target.transform, TweenTrack.Size, to, seconds);

    public static Tween Scale(SceneObject target, Vector3 to, float seconds) =>
        TweenRun.Start(target, target.transform, TweenTrack.Scale, to, seconds);

    /// <summary>Turns to an angle in degrees, the shorter way round.</summary>
    public static Tween RotateZ(SceneObject target, float degrees, float seconds) =>
        TweenRun.Start(target, target.transform, TweenTrack.RotationZ, degrees, seconds);

    /// <summary>Fades the object's group when it has one, else the first thing on it that has a colour.</summary>
    public static Tween Alpha(SceneObject target, float to, float seconds) =>
        target.GetComponent<IFaded>() is { } group
            ? TweenRun.Start(target, group, TweenTrack.GroupAlpha, to, seconds)
            : TweenRun.Start(target, Tinted(target), TweenTrack.Alpha, to, seconds);

    /// <summary>Changes the colour, opacity included, of the first thing on the object that has one.</summary>
    public static Tween Tint(SceneObject target, Color to, float seconds) =>
        TweenRun.Start(target, Tinted(target), TweenTrack.Color, to, seconds);

    /// <summary>Hands every value on the way to the action; without a target only the program's end ends it early.</summary>
    public static Tween Value(SceneObject? target, float from, float to, float seconds, Action<float> apply) =>
        TweenRun.Start(target, apply, TweenTrack.Value, to, seconds, from);

    /// <summary>Calls back once after some seconds.</summary>
    public static Tween Call(SceneObject? target, float seconds, Action action) =>
        Value(target, 0, 1, seconds, static _ => { }).OnComplete(action);

    /// <summary>Stops it where it is, without the completion call.</summary>
    public static void Cancel(int id) => TweenRun.Find(id)?.End();

    /// <summary>Stops all tweens of the object.</summary>
    public static void Cancel(SceneObject? target) => TweenRun.EndAll(target);

    public static bool IsRunning(int id) => TweenRun.Find(id) is not null;

    public static bool IsRunning(SceneObject? target) => TweenRun.IsAnyOn(target);

    public Tween SetEase(Ease ease)
    {
        if (TweenRun.Find(id) is { } run)
            run.ease = ease;
        return this;
    }

    public Tween SetDelay(float seconds)
    {
        if (TweenRun.Find(id) is { } run)
            run.delay = seconds;
        return this;
    }

    public Tween SetIgnoreTimeScale(bool ignore = true)
    {
        if (TweenRun.Find(id) is { } run)
            run.ignoresTimeScale = ignore;
        return this;
    }

    /// <summary>Goes there, back, there and so on, that many ways altogether; 0 goes on until it is cancelled.</summary>
    public Tween SetPingPong(int ways = 0)
    {
        if (TweenRun.Find(id) is { } run)
            run.ways = ways == 0 ? int.MaxValue : ways;
        return this;
    }

    public Tween OnComplete(Action action)
    {
        if (TweenRun.Find(id) is { } run)
            run.completed = action;
        return this;
    }

    private static ITinted Tinted(SceneObject target) =>
        target.GetComponent<ITinted>() ?? throw new InvalidOperationException($"'{target.name}' has nothing on it that has a colour");
}
