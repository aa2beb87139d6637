namespace Holm.Game;

/// <summary>Keeps the player from touching anything while the game waits. What it says is seen only when that takes long, and it gives up in the end.</summary>
public abstract class WaitingWindow : UIWindow
{
    /// <summary>After so many seconds the player may ask once more.</summary>
    public const float GiveUpTime = 10;

    private const float m_waitShowElemTime = 1;

    private float m_uiLastShowTime;
    private bool m_hasWords;

    public sealed override UIWindowType GetWindowType() => UIWindowType.WindowMaxTop;

    public sealed override ModalType GetModalType() => ModalType.TransparentType;

    public sealed override bool IsSpecUI() => true;

    public sealed override bool IsFixedUI() => true;

    public sealed override bool LeadsOut => IsPatient;

    /// <summary>What is seen after a while.</summary>
    protected abstract SceneObject Sign { get; }

    /// <summary>Whether it waits as long as it takes.</summary>
    protected virtual bool IsPatient => false;

    /// <summary>The loading screen has a bar of its own.</summary>
    private bool SaysSomethingNew => m_hasWords || !UISys.Mgr.CheckWindowValid<LoadingUI>();

    protected void ShowTip(Text label, string tip)
    {
        m_hasWords = tip != "";
        label.text = tip;
        label.sceneObject.SetActive(m_hasWords);
    }

    protected override void OnVisible() => m_uiLastShowTime = GameTime.unscaledTime;

    protected override void OnUpdate()
    {
        var waited = GameTime.unscaledTime - m_uiLastShowTime;
        if (waited > m_waitShowElemTime && SaysSomethingNew)
            Sign.SetActive(true);
        if (waited > GiveUpTime && !IsPatient)
            Close();
    }
}
