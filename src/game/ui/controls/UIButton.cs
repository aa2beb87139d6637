using System.Collections;

[assembly: TemplateElement("Button", typeof(Holm.Game.UIButton))]

namespace Holm.Game;

/// <summary>The button of all windows: it clicks audibly, can turn grey, and can ignore a hasty second click.</summary>
public class UIButton : Button
{
    /// <summary>The face of a button that can't be used now, also where a click says why.</summary>
    public const string DisabledLook = "btn-disabled";

    // So long a click's answer may take.
    private const float AnswerTime = 1;

    private static readonly List<Graphic> s_graphics = [];
    private static Action<int>? s_playSoundAction;

    private float m_protectedUntil;
    private Sprite? m_usualLook;

    /// <summary>Any button is clicked, before its sound and its work.</summary>
    public static Action? Clicked { get; set; }

    /// <summary>Gives way while it is pressed.</summary>
    public bool ClickScale
    {
        get => pressScale != 1;
        set => pressScale = value ? 0.94f : 1;
    }

    /// <summary>Overshoots a little as it comes back.</summary>
    public bool SpringScale
    {
        get => releaseEase == Ease.OutBack;
        set => releaseEase = value ? Ease.OutBack : Ease.Linear;
    }

    /// <summary>Things outside it that give way along with it.</summary>
    public List<Transform>? ChlidObj { get; set; }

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

    /// <summary>Without it the button has the disabled face, but still takes clicks, to say what is missing.</summary>
    public bool IsPromising
    {
        set
        {
            if (m_usualLook == null)
                m_usualLook = targetImage!.sprite;
            targetImage!.sprite = value ? m_usualLook : DResources.FindSprite(DisabledLook);
        }
    }

    /// <summary>Hears every press, also those that the protection ignores.</summary>
    public Action? pointAction { get; set; }
    public Action<PointerEvent>? OnPointerDownAction { get; set; }
    public Action<PointerEvent>? OnPointerUpAction { get; set; }

    protected override bool isInviting =>
        base.isInviting && (targetImage == null || targetImage.sprite == null || targetImage.sprite.name != DisabledLook);

    private bool isProtected => Time.unscaledTime < m_protectedUntil;

    public static void AddPlaySoundAction(Action<int> onClick) => s_playSoundAction += onClick;

    /// <summary>For the controls that are no buttons.</summary>
    internal static void PlayClick() => s_playSoundAction?.Invoke(2);

    public void InitListener(Action<PointerEvent>? PointerDownAction, Action<PointerEvent>? PointerUpAction) =>
        (OnPointerDownAction, OnPointerUpAction) = (PointerDownAction, PointerUpAction);

    /// <summary>Comes back from a press that nobody will end.</summary>
    public void RecoverClick() => EndPress(false);

    /// <summary>Takes the colour out of everything on the button, or gives it back.</summary>
    public void SetGray(bool isGray)
    {
        sceneObject.GetComponentsInChildren(s_graphics, true);
        foreach (var graphic in s_graphics)
            graphic.material = isGray ? Material.gray : null;
    }

    public override void OnPointerDown(PointerEvent e)
    {
        pointAction?.Invoke();
        if (isProtected)
            return;
        base.OnPointerDown(e);
        OnPointerDownAction?.Invoke(e);
    }

    public override void OnPointerUp(PointerEvent e)
    {
        base.OnPointerUp(e);
        if (!isProtected)
            OnPointerUpAction?.Invoke(e);
    }

    public override void OnPointerClick(PointerEvent e)
    {
        if (isProtected || !IsInteractable())
            return;
        Clicked?.Invoke();
        if (isClickSound)
            s_playSoundAction?.Invoke(clickSoundName);
        if (protect_Click)
            m_protectedUntil = Time.unscaledTime + protectTime;
        var offer = Offer;
        base.OnPointerClick(e);
        if (!IsDestroyed && isActiveAndEnabled)
            StartRoutine(AwaitOtherOffer(offer));
    }

    /// <summary>The words on it, without any numbers.</summary>
    private int Offer
    {
        get
        {
            var offer = new HashCode();
            sceneObject.GetComponentsInChildren(s_graphics);
            foreach (var graphic in s_graphics)
                if (graphic is Text { text: var words })
                    foreach (var letter in words)
                        if (char.IsLetter(letter))
                            offer.Add(letter);
            return offer.ToHashCode();
        }
    }

    /// <summary>When a click makes another button of it, as a claim does, a quick second one was meant for the first.</summary>
    private IEnumerator AwaitOtherOffer(int offer)
    {
        for (var end = Time.unscaledTime + AnswerTime; Time.unscaledTime < end; )
        {
            yield return null;
            if (Offer == offer)
                continue;
            DEngineUtil.AddBehaviour<PressShield>(sceneObject).Raise(RowWatch.Moment);
            yield break;
        }
    }

    protected override void OnApplicationFocus(bool focus) => RecoverClick();

    protected override void OnScale(Vector3 to, float seconds, Ease ease)
    {
        if (ChlidObj == null)
            return;
        foreach (var along in ChlidObj)
        {
            if (along == null)
                continue;
            Tween.Cancel(along.sceneObject);
            Tween.Scale(along.sceneObject, to, seconds).SetEase(ease).SetIgnoreTimeScale();
        }
    }

    protected override void DoStateTransition(SelectionState state, bool instant)
    {
        base.DoStateTransition(state, instant);
        var isDisabled = state == SelectionState.Disabled;
        DEngineUtil.SetSceneObjectActive(NoClickObj, isDisabled);
        if (IsGray)
            SetGray(isDisabled);
        if (isDisabled)
            RecoverClick();
    }
}
