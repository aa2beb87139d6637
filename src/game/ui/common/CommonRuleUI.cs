namespace Holm.Game;

/// <summary>The rules of something, to read.</summary>
[Template("CommonRuleUI")]
public sealed partial class CommonRuleUI : UIWindow
{
    private const float LeastHeight = 240,
        MostHeight = 820,
        Edge = 40;

    public override ModalType GetModalType() => ModalType.UndertintHaveClose;

    public void InitContent(string title, string content)
    {
        m_textTitle.text = string.IsNullOrEmpty(title) ? G.R(TextDefine.ID_LABEL_RULE_TITLE) : title;
        m_textContent.text = content;
        // As high as the text, and to be scrolled where that is too much.
        ((RectTransform)m_scrollView.transform).SetSizeWithCurrentAnchors(
            1,
            Math.Clamp(m_textContent.preferredHeight + Edge, LeastHeight, MostHeight)
        );
    }

    private void OnClickCloseBtn() => Close();
}
