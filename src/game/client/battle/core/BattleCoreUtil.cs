namespace Holm.Game;

using Holm.Battle;

public enum OrientationState
{
    None,
    Up,
    Right,
    Down,
    Left,
}

/// <summary>The running battle's pace, and its numbers as the engine's.</summary>
public static class BattleCoreUtil
{
    /// <summary>Null between battles.</summary>
    public static Battle? CurrBattle { get; internal set; }

    public static int FixedFps { get; private set; } = 30;

    /// <summary>Seconds that a frame of the simulation stands for.</summary>
    public static float FixedDeltaTime { get; private set; } = 1 / 30f;

    /// <summary>How long pictures take to glide to a new place: a little longer than a frame, so that they never stand still in between.</summary>
    public static float SmoothDeltaTime => FixedDeltaTime * 1.5f;

    public static void SetFps(int fps) => (FixedFps, FixedDeltaTime) = (fps, 1f / fps);

    public static Vector3 TsToVec(TSVector vec) => new(vec.x.AsFloat, vec.y.AsFloat, vec.z.AsFloat);

    /// <summary>The same on the ground.</summary>
    public static Vector3 TsToGround(TSVector vec) => new(vec.x.AsFloat, 0, vec.z.AsFloat);

    public static Quaternion TsToQuat(TSQuaternion vec) => new(vec.x.AsFloat, vec.y.AsFloat, vec.z.AsFloat, vec.w.AsFloat);

    /// <summary>1 for a rotation to the left, -1 for one to the right.</summary>
    public static int GetOrientation(Quaternion rotation)
    {
        var y = rotation.eulerAngles.y % 360;
        return CheckOrientationR_L(y < 0 ? y + 360 : y) == OrientationState.Left ? 1 : -1;
    }

    public static OrientationState CheckOrientationR_L(float y) => y is > 180 and <= 360 ? OrientationState.Left : OrientationState.Right;
}
