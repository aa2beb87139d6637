namespace Holm.Engine;

/// <summary>Does something when clicked.</summary>
public class Button : Selectable, IPointerClickHandler
{
    public Button() => pressScale = 0.94f;

    public Signal onClick { get; } = new();

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (IsInteractable())
            onClick.Invoke();
    }
}
