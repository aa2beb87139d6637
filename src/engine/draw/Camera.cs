namespace Holm.Engine;

/// <summary>What a camera does with the picture so far before it draws.</summary>
public enum ClearFlags
{
    Nothing,
    Color,
}

/// <summary>
/// Looks along its forward direction and draws what it sees without perspective, whatever the distance.
/// Several cameras draw one over the other, the one with the lowest depth first.
/// </summary>
public sealed class Camera : Behaviour
{
    private static readonly List<Camera> s_active = [];
    private static readonly Comparison<Camera> s_byDepth = static (a, b) =>
        a.depth != b.depth ? a.depth.CompareTo(b.depth) : a.GetInstanceID().CompareTo(b.GetInstanceID());

    /// <summary>Half the height of what it sees, in units of the world.</summary>
    public float orthographicSize { get; set; } = 5;
    public float depth { get; set; }

    /// <summary>A bit for each layer whose objects it draws.</summary>
    public int cullingMask { get; set; } = -1;
    public ClearFlags clearFlags { get; set; } = ClearFlags.Color;
    public Color backgroundColor { get; set; } = Color.black;

    /// <summary>The part of the window it fills, from 0 to 1.</summary>
    public Rect rect { get; set; } = new(0, 0, 1, 1);

    public Rect pixelRect => new(rect.x * Screen.width, rect.y * Screen.height, rect.width * Screen.width, rect.height * Screen.height);
    public float aspect => pixelRect is { height: > 0 } r ? r.width / r.height : 1;

    /// <summary>Called after it has drawn.</summary>
    public event Action? Drawn;

    /// <summary>Pixels from the lower left corner of the window; z is the distance ahead.</summary>
    public Vector3 WorldToScreenPoint(Vector3 world)
    {
        Aim();
        var seen = world - Eye;
        var (area, scale) = (pixelRect, pixelRect.height / (2 * orthographicSize));
        return new Vector3(
            area.center.x + Vector3.Dot(seen, Right) * scale,
            area.center.y + Vector3.Dot(seen, Up) * scale,
            Vector3.Dot(seen, Forward)
        );
    }

    /// <summary>The way back: the point of the world that lies under a pixel, z ahead of the camera.</summary>
    public Vector3 ScreenToWorldPoint(Vector3 screen)
    {
        Aim();
        var (area, scale) = (pixelRect, 2 * orthographicSize / pixelRect.height);
        return Eye + (screen.x - area.center.x) * scale * Right + (screen.y - area.center.y) * scale * Up + screen.z * Forward;
    }

    protected internal override void OnEnable() => s_active.Add(this);

    protected internal override void OnDisable() => s_active.Remove(this);

    /// <summary>Active cameras in the order in which they draw.</summary>
    internal static List<Camera> Sorted
    {
        get
        {
            s_active.Sort(s_byDepth);
            return s_active;
        }
    }

    internal bool IsAwaited => Drawn is not null;
    internal Vector3 Eye { get; private set; }
    internal Vector3 Right { get; private set; }
    internal Vector3 Up { get; private set; }
    internal Vector3 Forward { get; private set; }

    internal static bool AnyDraws(int layer)
    {
        foreach (var camera in s_active)
            if ((1 << layer & camera.cullingMask) != 0)
                return true;
        return false;
    }

    /// <summary>Works out where it stands and looks now.</summary>
    internal void Aim()
    {
        var rotation = transform.rotation;
        Eye = transform.position;
        Right = rotation * Vector3.right;
        Up = rotation * Vector3.up;
        Forward = rotation * Vector3.forward;
    }

    internal void OnDrawn()
    {
        try
        {
            Drawn?.Invoke();
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, $"after camera '{name}' had drawn");
        }
    }
}
