/*
 * Turns away blank feedback and feedback sent during the cool-down, each with a tip, and hands the
 * rest to PersonSettingNetMgr.
 */
namespace Holm.Game;

/// <summary>Sends the player's words to those who run the game.</summary>
[Template("FeedBackUI")]
public sealed partial class FeedBackUI : UIWindow
{
    private void OnClickSendBtn()
    {
        // A remaining time of 0 still blocks; only a negative one lets the words through.
        if (string.IsNullOrWhiteSpace(m_inputContent.text))
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_SETTING_FEEDBACK_EMPTY);
        else if (TimeUtil.GetCanFeedBackCoolTime() is >= 0 and var wait)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_FEED_BACK_COOL_TIME_TIP, wait);
        else
            PersonSettingNetMgr.Instance.SendReflectionReq(m_inputContent.text);
    }

    private void OnClickCloseBtn() => Close();
}
