namespace Holm.Game;

/// <summary>A button of a dialog: its name, and under it perhaps a small picture with a few words, such as a price.</summary>
[Template("DialogButton")]
public sealed partial class DialogButton : UIEventItem<DialogButton>
{
    public void Init(string name, string? sprite, string? icon, string? tip, bool isGray = false)
    {
        m_textName.text = name;
        UISpriteHelper.Instance.SetSprite(m_go.GetComponent<Image>(), isGray ? UIButton.DisabledLook : sprite);
        UISpriteHelper.Instance.SetSprite(m_imgIcon, icon);
        UISpriteHelper.Instance.SetGray(m_imgIcon, isGray);
        m_imgIcon.sceneObject.SetActive(!string.IsNullOrEmpty(icon));
        m_textTip.text = tip ?? "";
        m_goTip.SetActive(!string.IsNullOrEmpty(icon) || !string.IsNullOrEmpty(tip));
    }
}
