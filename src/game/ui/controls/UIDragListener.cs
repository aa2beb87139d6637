/*
 * Passes five kinds of pointer event from its object on to delegates, each handler handing its
 * event unchanged to the property that matches it. Where that property is null the event is
 * dropped. An owner sets the properties together through InitListener or one by one.
 */
namespace Holm.Game;

/// <summary>Hands the presses and drags on its object to whoever wants them.</summary>
public sealed class UIDragListener : Behaviour, IBeginDragHandler, IEndDragHandler, IDragHandler, IPointerDownHandler, IPointerUpHandler
{
    public Action<PointerEvent>? OnBeginDragAction { get; set; }
    public Action<PointerEvent>? OnEndDragAction { get; set; }
    public Action<PointerEvent>? OnDragAction { get; set; }
    public Action<PointerEvent>? OnPointerDownAction { get; set; }
    public Action<PointerEvent>? OnPointerUpAction { get; set; }

    /// <summary>
    /// Replaces all five delegates instead of adding to them, so a call without down and up also
    /// clears those set earlier.
    /// </summary>
    public void InitListener(
        Action<PointerEvent>? begin,
        Action<PointerEvent>? end,
        Action<PointerEvent>? drag,
        Action<PointerEvent>? down = null,
        Action<PointerEvent>? up = null
    )
    {
        OnBeginDragAction = begin;
        OnEndDragAction = end;
        OnDragAction = drag;
        (OnPointerDownAction, OnPointerUpAction) = (down, up);
    }

    public void OnBeginDrag(PointerEvent e) => OnBeginDragAction?.Invoke(e);

    public void OnEndDrag(PointerEvent e) => OnEndDragAction?.Invoke(e);

    public void OnDrag(PointerEvent e) => OnDragAction?.Invoke(e);

    public void OnPointerDown(PointerEvent e) => OnPointerDownAction?.Invoke(e);

    public void OnPointerUp(PointerEvent e) => OnPointerUpAction?.Invoke(e);
}
