namespace Holm.Game;

/// <summary>The user agreement, or the privacy policy: a page in the web view; in a mini game, its text.</summary>
[Template("UserPrivacyUI")]
public sealed partial class UserPrivacyUI : UIWindow
{
    public override ModalType GetModalType() => ModalType.UndertintHaveClose;

    public void Init(string title, string content)
    {
        m_textTitle.text = title;
        m_textContent.text = MiniGameLib.IsMiniGame() ? content : "";
        if (MiniGameLib.IsMiniGame())
            return;
        DWebView.CloseWebView();
        PanelWebView.OpenOver(this, (RectTransform)m_scrollView.transform, content);
    }

    protected override void OnDestroy() => DWebView.CloseWebView();

    // The news had to wait for this.
    private void OnClickCloseBtn()
    {
        if (LoginSys.Instance.IsFirstOpenUserPrivacy())
            LoginSys.LoadNotify();
        LoginSys.Instance.SetFirstOpenUserPrivacy(false);
        Close();
    }
}

/// <summary>For whom the game is made.</summary>
[Template("AgeTipsUI")]
public sealed partial class AgeTipsUI : UIWindow
{
    public override ModalType GetModalType() => ModalType.UndertintHaveClose;

    protected override void OnCreate()
    {
        m_textTitle.text = TextConfigMgr.Instance.GetText(Texts.Login.AgeTitle);
        m_textContent.text = TextConfigMgr.Instance.GetText(TextDefine.ID_LABEL_AGE_TIP);
    }

    private void OnClickCloseBtn() => Close();
}
