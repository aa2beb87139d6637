namespace Holm.Engine;

/// <summary>What a canvas object offers to tweens: its place relative to its anchors, and its size.</summary>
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

/// <summary>A component that fades an object with all below it.</summary>
public interface IFaded
{
    float alpha { get; set; }
}

/// <summary>A change over time of something on a scene object. The value is only a handle: it can be copied, kept or dropped.</summary>
public readonly record struct Tween(int id)
{
    public static Tween Move(SceneObject target, Vector3 to, float seconds) => throw new NotImplementedException();
    public static Tween MoveLocal(SceneObject target, Vector3 to, float seconds) => throw new NotImplementedException();
    public static Tween MoveAnchored(SceneObject target, Vector2 to, float seconds) => throw new NotImplementedException();
    public static Tween Scale(SceneObject target, Vector3 to, float seconds) => throw new NotImplementedException();
    public static Tween RotateZ(SceneObject target, float degrees, float seconds) => throw new NotImplementedException();
    public static Tween Size(SceneObject target, Vector2 to, float seconds) => throw new NotImplementedException();
    public static Tween Alpha(SceneObject target, float to, float seconds) => throw new NotImplementedException();
    public static Tween Tint(SceneObject target, Color to, float seconds) => throw new NotImplementedException();
    public static Tween Value(SceneObject target, float from, float to, float seconds, Action<float> apply) => throw new NotImplementedException();

    /// <summary>Calls back once after some time, unless the target is gone by then.</summary>
    public static Tween Call(SceneObject target, float seconds, Action action) => throw new NotImplementedException();

    public static void Cancel(int id) => throw new NotImplementedException();
    public static void Cancel(SceneObject? target) => throw new NotImplementedException();
    public static bool IsRunning(int id) => throw new NotImplementedException();
    public static bool IsRunning(SceneObject? target) => throw new NotImplementedException();

    public Tween SetEase(Ease ease) => throw new NotImplementedException();
    public Tween SetDelay(float seconds) => throw new NotImplementedException();
    public Tween SetIgnoreTimeScale(bool ignore = true) => throw new NotImplementedException();

    /// <summary>Runs to the end and back again, that many times there or back; 0 goes on until cancelled.</summary>
    public Tween SetPingPong(int times = 0) => throw new NotImplementedException();
    public Tween OnComplete(Action action) => throw new NotImplementedException();
}
