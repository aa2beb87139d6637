[assembly: TemplateElement("Button", typeof(Holm.Game.UIButton))]

namespace Holm.Game;

/// <summary>The button of all windows: it clicks audibly, can turn grey, and can ignore a hasty second click.</summary>
public class UIButton : Button
{
    private static readonly List<Graphic> s_graphics = [];
    private static Action<int>? s_playSoundAction;

    private float m_protectedUntil;

    /// <summary>Gives way while it is pressed.</summary>
    public bool ClickScale
    {
        get => pressScale != 1;
        set => pressScale = value ? 0.94f : 1;
    }

    /// <summary>Takes no further click for a moment after one.</summary>
    public bool protect_Click { get; set; }
    public float protectTime { get; set; } = 0.2f;

    public bool isClickSound { get; set; } = true;

    /// <summary>What <see cref="AudioSys.OnClickButtonSound"/> understands.</summary>
    public int clickSoundName { get; set; } = 2;

    /// <summary>Turns grey, with all that lies on it, when it can't be used.</summary>
    public bool IsGray { get; set; }

    /// <summary>Shown while it can't be used.</summary>
    public SceneObject? NoClickObj { get; set; }

    public Action<PointerEvent>? OnPointerDownAction { get; set; }
    public Action<PointerEvent>? OnPointerUpAction { get; set; }

    private bool isProtected => Time.unscaledTime < m_protectedUntil;

    public static void AddPlaySoundAction(Action<int> onClick) => s_playSoundAction += onClick;

    /// <summary>Takes the colour out of everything on the button, or gives it back.</summary>
    public void SetGray(bool isGray)
    {
        sceneObject.GetComponentsInChildren(s_graphics, true);
        foreach (var graphic in s_graphics)
            graphic.material = isGray ? Material.gray : null;
    }

    public override void OnPointerDown(PointerEvent e)
    {
        if (isProtected)
            return;
        base.OnPointerDown(e);
        OnPointerDownAction?.Invoke(e);
    }

    public override void OnPointerUp(PointerEvent e)
    {
        base.OnPointerUp(e);
        OnPointerUpAction?.Invoke(e);
    }

    public override void OnPointerClick(PointerEvent e)
    {
        if (isProtected || !IsInteractable())
            return;
        if (isClickSound)
            s_playSoundAction?.Invoke(clickSoundName);
        if (protect_Click)
            m_protectedUntil = Time.unscaledTime + protectTime;
        base.OnPointerClick(e);
    }

    protected override void DoStateTransition(SelectionState state, bool instant)
    {
        base.DoStateTransition(state, instant);
        var isDisabled = state == SelectionState.Disabled;
        DEngineUtil.SetSceneObjectActive(NoClickObj, isDisabled);
        if (IsGray)
            SetGray(isDisabled);
    }
}
