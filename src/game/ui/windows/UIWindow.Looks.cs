namespace Holm.Game;

/// <summary>What lies between a window and everything behind it. Those that "have close" close the window at a click.</summary>
public enum ModalType
{
    NormalType,
    TransparentType,
    NormalType75,
    UndertintHaveClose,
    NormalHaveClose,
    TransparentHaveClose,
    NoneType,
}

// The dimmed background of a window, and how it comes and goes.
public abstract partial class UIWindow
{
    private const float OpenScale = 0.82f,
        OpenTime = 0.22f,
        DimTime = 0.16f;
    private const float SurpriseTime = 0.6f;
    private const float CloseScale = 0.9f,
        CloseTime = 0.12f;

    private static readonly (float alpha, bool closes)[] s_modals =
    [
        (1, false),
        (0.01f, false),
        (0.75f, false),
        (0.4f, true),
        (1, true),
        (0.01f, true),
        (0, false),
    ];

    private Image? m_ModalSprite;
    private UIButton? m_modalCloseBtn;
    private float m_ExtraSetModalAlpha;

    /// <summary>Pops up when it opens, and shrinks away when it closes.</summary>
    internal bool m_TweenPop { get; set; }
    protected bool m_TweenPopIng { get; private set; }

    /// <summary>Whether what lies behind it is darkened.</summary>
    public bool IsDimming => GetModalType() is not (ModalType.TransparentType or ModalType.TransparentHaveClose or ModalType.NoneType);

    public virtual ModalType GetModalType() =>
        IsFullScreen || GetWindowType() == UIWindowType.WindowTop ? ModalType.TransparentType : ModalType.NormalType;

    /// <summary>How far its background reaches down, from the middle of the screen; null if over all. What lies below can be pressed.</summary>
    protected virtual float? ModalFloor => null;

    /// <summary>The click that closes it on its background makes no sound of its own.</summary>
    public virtual bool IsCloseClickSound() => false;

    protected virtual void OnTweenPopComplete() => m_TweenPopIng = false;

    /// <summary>Replaces the alpha of the modal type. To be called before the window is created, or in OnCreate.</summary>
    public void SetModalAlphaManually(float alpha) => m_ExtraSetModalAlpha = alpha;

    public void SetModalCloseBtnActive(bool isActive)
    {
        if (m_modalCloseBtn != null)
            m_modalCloseBtn.enabled = isActive;
    }

    public void SetModalState(ModalType type)
    {
        var (alpha, closes) = s_modals[(int)type];
        if (m_ExtraSetModalAlpha > 0)
            alpha = m_ExtraSetModalAlpha;
        if (m_ModalSprite != null)
            ZavUtil.SafeDestroy(m_ModalSprite.sceneObject);
        if (alpha <= 0 || DResources.AllocSceneObject("UI/ModalSprite", m_transform) is not { } modal)
            return;
        modal.transform.SetAsFirstSibling();
        m_ModalSprite = modal.GetComponent<Image>()!;
        m_ModalSprite.color = Color.white with { a = alpha };
        if (ModalFloor is { } floor)
        {
            var rect = m_ModalSprite.rectTransform;
            (rect.anchorMin, rect.offsetMin) = (rect.anchorMin with { y = 0.5f }, rect.offsetMin with { y = floor });
        }
        if (!closes)
            return;
        m_modalCloseBtn = DEngineUtil.AddBehaviour<UIButton>(modal);
        m_modalCloseBtn.ClickScale = false;
        m_modalCloseBtn.isClickSound = !IsCloseClickSound();
        m_modalCloseBtn.onClick.AddListener(CloseFromOutside);
    }

    /// <summary>Who just misses a button, such as one that doubles a reward, doesn't want to close the window.</summary>
    private void CloseFromOutside()
    {
        if (Pointers.FindMissed(Input.pointerPosition) is not { } missed || missed.name.StartsWith("m_btnClose"))
            Close();
    }

    /// <summary>
    /// For what comes up unasked, such as in the middle of a fight, where a press decides something: a hand may be on its way to what lay there.
    /// </summary>
    public void HoldBackHands() => HoldBackPresses(SurpriseTime);

    /// <summary>Whether a press would come too early.</summary>
    protected bool IsHeldBack => PressShield.Covers(m_go, Time.unscaledTime);

    /// <summary>Takes no press before the player has seen it for so many seconds: a quick second click was meant for what was there before.</summary>
    protected void HoldBackPresses(float seconds) => DEngineUtil.AddBehaviour<PressShield>(m_go).Raise(seconds);

    /// <summary>Comes up with a little bounce, also while the game is paused.</summary>
    public void TweenPop()
    {
        if (m_TweenPopIng || IsDestroyed)
            return;
        m_TweenPopIng = true;
        Tween.Cancel(m_go);
        m_transform.localScale = Vector3.one * OpenScale;
        Tween.Scale(m_go, Vector3.one, OpenTime).SetEase(Ease.OutBack).SetIgnoreTimeScale().OnComplete(OnTweenPopComplete);
        if (m_ModalSprite == null)
            return;
        var alpha = m_ModalSprite.color.a;
        m_ModalSprite.color = Color.white with { a = 0 };
        Tween.Alpha(m_ModalSprite.sceneObject, alpha, DimTime).SetIgnoreTimeScale();
    }

    private protected override void KeepLooks()
    {
        if (m_visible)
            BeforeHiding();
        if (m_TweenPop && m_visible)
            m_go.AddComponent<Afterimage>();
    }

    private protected override void BeforeHiding() => GoneButtons.Remember(m_go);

    /// <summary>The window is gone; what popped up is still seen shrinking, with all that was in it.</summary>
    private protected override void LetGo(SceneObject go)
    {
        if (go.GetComponent<Afterimage>() is not { } looks)
        {
            base.LetGo(go);
            return;
        }
        go.transform.SetParent(m_ownUIManager!.ClosingTrans, false);
        DEngineUtil.AddBehaviour<CanvasGroup>(go).blocksRaycasts = false;
        Tween.Scale(go, Vector3.one * CloseScale, CloseTime).SetEase(Ease.InQuad).SetIgnoreTimeScale();
        Tween.Alpha(go, 0, CloseTime).SetEase(Ease.InQuad).SetIgnoreTimeScale().OnComplete(Finish);

        void Finish()
        {
            looks.Finish();
            ZavUtil.SafeDestroy(go);
        }
    }
}
