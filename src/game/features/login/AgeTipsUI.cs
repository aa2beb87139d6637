/*
 * Fills a title and a body text once, when the window is created, and then only waits for the
 * close button.
 */
namespace Holm.Game;

/// <summary>For whom the game is made.</summary>
[Template("AgeTipsUI")]
public sealed partial class AgeTipsUI : UIWindow
{
    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void OnCreate()
    {
        m_textTitle.text = TextConfigMgr.Instance.GetText(Texts.Login.AgeTitle);
        m_textContent.text = TextConfigMgr.Instance.GetText(TextDefine.ID_LABEL_AGE_TIP);
    }

    private void OnClickCloseBtn() => Close();
}
