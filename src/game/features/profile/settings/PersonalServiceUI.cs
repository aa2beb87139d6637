/*
 * Opens the customer service window on the ShowPersonalServiceUI event and fills it from the
 * config in ServiceDataMgr. UseQQ decides what the button does: 1 copies the number, any other
 * value opens Url.
 */
namespace Holm.Game;

public sealed class PersonalServiceUIController : IUiController
{
    public void RegUIMessage() =>
        GameEvent.AddListener(IPersonalServiceUI_Event.ShowPersonalServiceUI, static () => UISys.Mgr.ShowWindowAsync<PersonalServiceUI>());
}

/// <summary>The customer service's notices, and a button that copies its number or opens its page.</summary>
[Template("PersonalServiceUI")]
public sealed partial class PersonalServiceUI : UIWindow
{
    private static CSNotifyVipServiceCfg Contact => ServiceDataMgr.Instance.NotifyVipCfg;

    protected override void OnCreate()
    {
        var notices = Contact.NoticeList.Take(Contact.NoticeCnt).Select(static notice => notice.Title + notice.ShowText).ToList();
        // The last notice stands apart from the rest. Of A, B and C, the description gets A and B
        // on two lines and the service text gets C; a single notice leaves the description empty.
        m_textDesc.text = string.Join('\n', notices.SkipLast(1));
        m_textService.text = notices.LastOrDefault("");
        m_textContact.text = G.R(Contact.UseQQ == 1 ? Texts.Settings.CopyNumber : Texts.Settings.OpenPage);
    }

    private void OnClickContactBtn()
    {
        if (Contact.UseQQ != 1)
        {
            if (!Application.OpenAddress(Contact.Url))
                UIManager.ShowTipMsg(Texts.Settings.NoPage);
            return;
        }
        Application.clipboard = $"{Contact.QQ}";
        DZavLib.SaveStringToClipboard($"{Contact.QQ}");
        UIManager.ShowTipMsg(TextDefine.ID_LABEL_SETTING_COPY);
        // Once the server has a record, further copies ask for nothing.
        if (!ServiceDataMgr.Instance.IsServerHaveRecorded)
            ServiceDataMgr.Instance.ReqServiceRecord();
    }

    private void OnClickCloseBtn() => Close();
}
