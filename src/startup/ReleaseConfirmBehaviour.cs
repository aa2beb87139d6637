/*
 * Shows a text with two buttons and runs the callback that belongs to the one pressed. The base
 * class finds its parts by path under its own transform, connects both buttons in OnCreate and
 * keeps one pair of callbacks, which Show replaces. A subclass's ShowConfirm leads to Show, and a
 * click leads through ConfirmOnClick or SecondOnClick to the stored callback.
 */
using static Holm.Game.StartupTextDefine;

namespace Holm.Startup;

/// <summary>A dialog of the start screen: a text, a button to confirm, and a second one.</summary>
public abstract class ReleaseDialog(string secondButton, int secondLabel) : Behaviour
{
    protected Action? m_confirmAction,
        m_secondAction;

    /// <summary>
    /// Found by path at each use, so the object under GoButton must bear the name given to the
    /// constructor.
    /// </summary>
    protected SceneObject SecondButton => transform.Find($"GoButton/{secondButton}")!.sceneObject;

    public abstract void ConfirmOnClick();

    protected abstract void SecondOnClick();

    protected void Show(string? content, Action? confirmAction, Action? secondAction)
    {
        (m_confirmAction, m_secondAction) = (confirmAction, secondAction);
        sceneObject.SetActive(true);
        transform.Find("Frame/Paper/Content")!.GetComponent<Text>()!.text = content ?? "";
        SetLabel("Frame/Ribbon/Title", ID_STARTUP_DIALOG_TITLE);
        SetLabel("GoButton/ButtonConfirm/Title", ID_STARTUP_CONFIRM);
        SetLabel($"GoButton/{secondButton}/Title", secondLabel);
    }

    protected override void OnCreate()
    {
        transform.Find("GoButton/ButtonConfirm")!.GetComponent<Button>()!.onClick.AddListener(ConfirmOnClick);
        SecondButton.GetComponent<Button>()!.onClick.AddListener(SecondOnClick);
    }

    // Without the text table, the template's own words stay.
    private void SetLabel(string path, int textId)
    {
        // Both conditions must hold: a null or empty text, or a path without a Text component,
        // leaves the label untouched.
        if (
            StartupTextConfigMgr.Instance.GetText(textId) is { Length: > 0 } text
            && DEngineUtil.FindChildComponent<Text>(transform, path) is { } label
        )
            label.text = text;
    }
}

/// <summary>The general one. Both buttons close it.</summary>
public sealed class ReleaseConfirmBehaviour() : ReleaseDialog("ButtonCancel", ID_STARTUP_CANCEL)
{
    public void ShowConfirm(string? content, bool showCancel, Action? confirmAction, Action? cancelAction)
    {
        // The cancel button is switched at each call, since an earlier call may have hidden it.
        SecondButton.SetActive(showCancel);
        Show(content, confirmAction, cancelAction);
    }

    public override void ConfirmOnClick() => Close(m_confirmAction);

    public void CancelOnClick() => Close(m_secondAction);

    protected override void SecondOnClick() => CancelOnClick();

    private void Close(Action? action)
    {
        // Hiding comes first, so that an action which opens this dialog again leaves it open.
        sceneObject.SetActive(false);
        action?.Invoke();
    }
}

/// <summary>The one with a help button. It stays open.</summary>
public sealed class ReleaseConfirmBehaviourIos() : ReleaseDialog("ButtonHelp", ID_STARTUP_HELP)
{
    public void ShowConfirm(string? content, Action? confirmAction, Action? helpAction) => Show(content, confirmAction, helpAction);

    public override void ConfirmOnClick() => m_confirmAction?.Invoke();

    public void HelpOnClick() => m_secondAction?.Invoke();

    protected override void SecondOnClick() => HelpOnClick();
}
