namespace Holm.Game;

/// <summary>The user agreement, or the privacy policy: a page in the web view; in a mini game, its text.</summary>
[Template("UserPrivacyUI")]
public sealed partial class UserPrivacyUI : UIWindow
{
    // One text has room for only so many letters.
    private const int SHOW_LINE_NUM = 15;

    private List<UserPrivacyTextItem>? m_textList;

    public override ModalType GetModalType() => ModalType.NormalType;

    public override void OnBackKey() => OnClickCloseBtn();

    public void Init(string title, string content)
    {
        m_textTitle.text = title;
        if (MiniGameLib.IsMiniGame())
        {
            this.Fill(ref m_textList, SplitParagraphs(content), m_tfContent, static (item, paragraph) => item.Init(paragraph));
            return;
        }
        DWebView.CloseWebView();
        PanelWebView.OpenOver(this, (RectTransform)m_scrollView.transform, content);
    }

    /// <summary>The last one has what is left over, which may be nothing.</summary>
    public static List<string> SplitParagraphs(string content)
    {
        var lines = content.Split('\n');
        return
        [
            .. Enumerable
                .Range(0, lines.Length / SHOW_LINE_NUM + 1)
                .Select(i => string.Join('\n', lines.Skip(i * SHOW_LINE_NUM).Take(SHOW_LINE_NUM))),
        ];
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

[Template("UserPrivacyTextItem")]
public sealed partial class UserPrivacyTextItem : UIWindowWidget
{
    public void Init(string paragraph) => m_textParagraph.text = paragraph;
}
