namespace Holm.Engine;

/// <summary>Does something when clicked.</summary>
public class Button : Selectable, IPointerClickHandler
{
    public Button() => pressScale = 0.94f;

    public Signal onClick { get; } = new();

    /// <summary>Does what a click does, for a key that stands for the button.</summary>
    public void Press() => OnPointerClick(new PointerEvent());

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (IsInteractable())
            onClick.Invoke();
    }
}
