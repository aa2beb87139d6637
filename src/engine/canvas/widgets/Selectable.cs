namespace Holm.Engine;

/// <summary>How a control looks to the player.</summary>
public enum SelectionState
{
    Normal,
    Pressed,
    Disabled,
}

/// <summary>A control that a player can use, with looks for its states.</summary>
public abstract class Selectable : Behaviour, IPointerDownHandler, IPointerUpHandler, IPointedAt
{
    [NotCloned]
    private bool m_isPressed;

    [NotCloned]
    private int m_tween;
    private Vector3 m_restingScale;

    /// <summary>Whether the player may use it.</summary>
    public bool interactable
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Refresh(false);
        }
    } = true;

    /// <summary>The picture that shows whether it can be used; its own unless set.</summary>
    public Image? targetImage
    {
        get => field != null ? field : GetComponent<Image>();
        set;
    }
    public Sprite? disabledSprite { get; set; }

    /// <summary>Its size while it is pressed; 1 for none of this animation.</summary>
    public float pressScale { get; set; } = 1;

    /// <summary>Seconds in which it gives way, and in which it comes back.</summary>
    public float pressTime { get; set; } = 0.06f;
    public float releaseTime { get; set; } = 0.14f;
    public Ease releaseEase { get; set; } = Ease.OutBack;

    /// <summary>Whether the mouse over it finds anything to press; not for what only sometimes has an answer.</summary>
    public bool answersMouse { get; set; } = true;

    protected bool isPressed => m_isPressed;

    /// <summary>Interactable itself and not locked by a group above.</summary>
    public virtual bool IsInteractable() => interactable && CanvasGroup.IsInteractable(transform);

    /// <summary>Whether it looks as if it could be used, also where it only says why it can't.</summary>
    protected virtual bool isInviting => answersMouse && IsInteractable() && (targetImage == null || targetImage.material != Material.gray);

    public virtual PointerShape ShapeAt(PointerEvent e) => isInviting ? PointerShape.Hand : PointerShape.Arrow;

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (m_isPressed || !IsInteractable())
            return;
        m_isPressed = true;
        Refresh(false);
        ShowPress();
    }

    public virtual void OnPointerUp(PointerEvent e) => EndPress(false);

    protected internal override void OnEnable() => Refresh(true);

    protected internal override void OnDisable() => EndPress(true);

    /// <summary>Called when the state changes, and for the first time when it is switched on.</summary>
    protected virtual void DoStateTransition(SelectionState state, bool instant)
    {
        if (disabledSprite != null && targetImage is { IsDestroyed: false } image)
            image.overrideSprite = state == SelectionState.Disabled ? disabledSprite : null;
    }

    /// <summary>Called when it sets out for another size, for what is to go along with it.</summary>
    protected virtual void OnScale(Vector3 to, float seconds, Ease ease) { }

    private void Refresh(bool instant) =>
        DoStateTransition(
            !IsInteractable() ? SelectionState.Disabled
                : m_isPressed ? SelectionState.Pressed
                : SelectionState.Normal,
            instant
        );

    /// <summary>Lets go of a press, whatever the pointer does.</summary>
    protected void EndPress(bool instant)
    {
        if (!m_isPressed)
            return;
        m_isPressed = false;
        Refresh(instant);
        if (pressScale == 1)
            return;
        Tween.Cancel(m_tween);
        if (instant)
            transform.localScale = m_restingScale;
        else
            m_tween = Tween.Scale(sceneObject, m_restingScale, releaseTime).SetEase(releaseEase).SetIgnoreTimeScale().id;
        OnScale(m_restingScale, instant ? 0 : releaseTime, releaseEase);
    }

    private void ShowPress()
    {
        if (pressScale == 1)
            return;
        // Still on its way back from the last press: where it was heading is its size at rest.
        if (!Tween.IsRunning(m_tween))
            m_restingScale = transform.localScale;
        Tween.Cancel(m_tween);
        m_tween = Tween.Scale(sceneObject, m_restingScale * pressScale, pressTime).SetIgnoreTimeScale().id;
        OnScale(m_restingScale * pressScale, pressTime, Ease.Linear);
    }
}
