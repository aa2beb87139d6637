namespace Holm.Game;

public sealed partial class UIManager
{
    /// <summary>What it is known by: the name of its class.</summary>
    public static string GetWindowTypeName<T>()
        where T : UIWindow => typeof(T).Name;

    /// <summary>The same, and whether the pointer is down.</summary>
    public bool GetMouseDownUiPos(out Vector3 screenPos)
    {
        screenPos = GetMouseUiPos();
        return Input.pointerHeld;
    }
}
