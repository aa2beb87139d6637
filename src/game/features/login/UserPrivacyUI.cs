namespace Holm.Game;

/// <summary>The user agreement, or the privacy policy: a page in the web view, or its text where there is none.</summary>
[Template("UserPrivacyUI")]
public sealed partial class UserPrivacyUI : UIWindow
{
    private const float LeastHeight = 240,
        MostHeight = 820,
        Edge = 40;

    public override ModalType GetModalType() => ModalType.UndertintHaveClose;

    public void Init(string title, string content)
    {
        m_textTitle.text = title;
        m_textContent.text = "";
        if (DWebView.m_imp == null)
            DHttpRequest.Request(content, ShowText, 0, false);
        else
            DWebView.OpenWebView(content);
    }

    protected override void OnDestroy() => DWebView.CloseWebView();

    private void ShowText(CSMsgResult result, string? text)
    {
        if (!IsCreated || result != CSMsgResult.NoError)
            return;
        m_textContent.text = text ?? "";
        ((RectTransform)m_scrollView.transform).SetSizeWithCurrentAnchors(
            1,
            Math.Clamp(m_textContent.preferredHeight + Edge, LeastHeight, MostHeight)
        );
    }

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
