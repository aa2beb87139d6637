namespace Holm.Engine;

public enum SelectionState { Normal, Pressed, Disabled }

/// <summary>A control that a player can use, with looks for its states.</summary>
public abstract class Selectable : Behaviour, IPointerDownHandler, IPointerUpHandler
{
    private bool m_interactable = true;

    public bool interactable
    {
        get => m_interactable;
        set => m_interactable = value;
    }

    /// <summary>The graphic that shows the state.</summary>
    public Graphic? targetGraphic { get; set; }

    /// <summary>Interactable itself and not locked by a group above.</summary>
    public virtual bool IsInteractable() => m_interactable;

    public virtual void OnPointerDown(PointerEvent e) { }
    public virtual void OnPointerUp(PointerEvent e) { }

    protected virtual void DoStateTransition(SelectionState state, bool instant) { }
}

/// <summary>Does something when clicked.</summary>
public class Button : Selectable, IPointerClickHandler
{
    public Signal onClick { get; } = new();

    /// <summary>Size while pressed; 1 for none of the built-in animation.</summary>
    public float pressScale { get; set; } = 0.94f;

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (isActiveAndEnabled && IsInteractable()) onClick.Invoke();
    }
}
