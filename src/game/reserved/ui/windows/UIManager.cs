namespace Holm.Game;

public sealed partial class UIManager
{
    /// <summary>The same, and whether the pointer is down.</summary>
    public bool GetMouseDownUiPos(out Vector3 screenPos)
    {
        screenPos = GetMouseUiPos();
        return Input.pointerHeld;
    }
}
