/*
 * Clicks and drags on a widget's object reach one stored action per kind of event, which gets the
 * widget itself, typed as T. The listeners look that action up when the event comes, so a later
 * bind only has to swap it. Click and drag share the three event parameters: the latest bind of
 * either kind overwrites them for both, with null where one is left out.
 */
namespace Holm.Game;

/// <summary>
/// A widget that can be clicked and dragged, and hands itself to whoever wants to know. Binding again replaces the action, so an item
/// that shows something else is bound anew at no cost.
/// </summary>
public abstract class UIEventItem<T> : UIWindowWidget
    where T : UIEventItem<T>
{
    private Action<T>? m_clickAction;
    private Dictionary<TriggerType, Action<T, PointerEvent>?>? m_dragActions;

    public object? EventParam1 { get; private set; }
    public object? EventParam2 { get; private set; }
    public object? EventParam3 { get; private set; }
    public Action<T>? MainClickAction => m_clickAction;

    /// <summary>
    /// Read only when a click is bound while no action is stored, so set both before the first
    /// bind.
    /// </summary>
    public bool IsClickSound { get; set; } = true;
    public int ClickSoundName { get; set; } = 2;

    public void BindClickEvent(Action<T>? clickAction, object? eParam1 = null, object? eParam2 = null, object? eParam3 = null)
    {
        if (m_clickAction == null)
            ListenToClicks();
        m_clickAction = clickAction;
        SetEventParam(eParam1, eParam2, eParam3);
    }

    public void BindBeginDragEvent(
        Action<T, PointerEvent>? action,
        object? eParam1 = null,
        object? eParam2 = null,
        object? eParam3 = null
    ) => BindDrag(TriggerType.BeginDrag, action, eParam1, eParam2, eParam3);

    public void BindDragEvent(Action<T, PointerEvent>? action, object? eParam1 = null, object? eParam2 = null, object? eParam3 = null) =>
        BindDrag(TriggerType.Drag, action, eParam1, eParam2, eParam3);

    public void BindEndDragEvent(Action<T, PointerEvent>? action, object? eParam1 = null, object? eParam2 = null, object? eParam3 = null) =>
        BindDrag(TriggerType.EndDrag, action, eParam1, eParam2, eParam3);

    public void SetEventParam(object? eParam1, object? eParam2 = null, object? eParam3 = null)
    {
        EventParam1 = eParam1;
        EventParam2 = eParam2;
        EventParam3 = eParam3;
    }

    private void ListenToClicks()
    {
        var button = m_go.GetComponent<Button>();
        if (button == null)
            button = m_go.AddComponent<UIButton>();
        if (button is UIButton own)
            (own.isClickSound, own.clickSoundName) = (IsClickSound, ClickSoundName);
        // After a bind with null the next one comes here again; without the removal one click
        // would then run the action twice.
        button.onClick.RemoveListener(OnClick);
        button.onClick.AddListener(OnClick);
    }

    private void OnClick() => m_clickAction?.Invoke((T)this);

    private void BindDrag(TriggerType type, Action<T, PointerEvent>? action, object? eParam1, object? eParam2, object? eParam3)
    {
        var actions = m_dragActions ??= [];
        // The key stays even when the action is null, so each type gets one listener however often
        // it is bound.
        if (!actions.ContainsKey(type))
            DEngineUtil.AddBehaviour<EventTrigger>(m_go)[type].AddListener(e => actions[type]?.Invoke((T)this, e));
        actions[type] = action;
        SetEventParam(eParam1, eParam2, eParam3);
    }
}
