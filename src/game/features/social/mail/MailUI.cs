/*
 * Opens the mailbox and the pages behind links, and draws the list of letters. MailUI holds no
 * mail itself: it queries on creation and redraws from MailDataMgr whenever one of its events
 * comes. A click on a row opens the stored letter, or asks for it and waits for RefreshMailData.
 */
namespace Holm.Game;

public sealed class MailUIController : IUiController
{
    public void RegUIMessage()
    {
        GameEvent.AddListener(IMailUI_Event.ShowMailUI, static () => UISys.Mgr.ShowWindowAsync<MailUI>());
        GameEvent.AddListener<string, string>(IMailUI_Event.ShowMailLinkUI, ShowMailLinkUI);
    }

    /// <summary>Only pages of the web are opened.</summary>
    public static void ShowMailLinkUI(string title, string contentUrl)
    {
        // The address must be absolute and of one of the two schemes. Uri gives the scheme in
        // lower case, so HTTPS passes as well, while a bare "page.html", an empty text or a file
        // address ends in the tip.
        if (Uri.TryCreate(contentUrl, UriKind.Absolute, out var address) && address.Scheme is "http" or "https")
            UISys.Mgr.ShowWindowAsync<MailLinkUI>(page => page.Init(title, contentUrl));
        else
            UIManager.ShowTipMsg(Texts.Social.BadLink);
    }
}

/// <summary>The mailbox. It is drawn when the server has said what is new.</summary>
[Template("MailUI")]
public sealed partial class MailUI : UIWindow
{
    private List<MailItem>? m_mailItems;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void RegisterEvent()
    {
        // One reply often raises several of these events, as a list reply raises RefreshMailList
        // and then UpdateMail. All four therefore share one wrapped delegate instead of wrapping
        // the redraw four times.
        var refresh = Once(RefreshMailList);
        AddUIEvent(IMailUI_Event.RefreshMailList, refresh);
        AddUIEvent(IMailUI_Event.GetAllReward, refresh);
        AddUIEvent<ulong>(IMailUI_Event.GetReward, _ => refresh());
        AddUIEvent(IMailUI_Event.UpdateMail, refresh);
    }

    protected override void OnCreate()
    {
        // A reply without new letters raises RefreshMailList too, so an empty or unchanged mailbox
        // is drawn as well.
        MailDataMgr.Instance.QueryMailList();
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundYouXiangKaiQi);
    }

    protected override void OnDestroy()
    {
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundYouXiangGuanBi);
        GameEvent.Get<ICommUI>().ShowMoreUI(false);
    }

    private void RefreshMailList()
    {
        var mails = MailDataMgr.Instance.GetMailList();
        m_goEmpty.SetActive(mails.Count == 0);
        m_btnReceiveAll.sceneObject.SetActive(mails.Exists(MailDataMgr.IsUnclaimed));
        ShowDot(m_goRed, MailDataMgr.Instance.HasUnReadOrUnGetMail);
        this.Fill(ref m_mailItems, mails, m_tfRows, static (item, mail) => item.RefreshData(mail));
    }

    private void OnClickReceiveAllBtn() => MailDataMgr.Instance.FetchAllMailAttach();

    private void OnClickBackBtn() => Close();
}

/// <summary>A letter in the list.</summary>
[Template("MailItem")]
public sealed partial class MailItem : UIEventItem<MailItem>
{
    private CSMailListData m_mailInfo = null!;

    public void RefreshData(CSMailListData mailInfo)
    {
        m_mailInfo = mailInfo;
        m_textTitle.text = mailInfo.Title;
        m_textTime.text = GetTimeString(mailInfo.SendTime);

        // A letter that was read but still holds gifts isn't done: it has the icon of a read
        // letter, yet keeps the gift picture and the dot, and stays uncovered.
        var isDone = !MailDataMgr.IsPending(mailInfo);
        UICommonCfg.SetSprite(m_imgIcon, UICommonCfg.GetMailReadStateImg(mailInfo.ReadTime != 0));
        UICommonCfg.SetSprite(m_go.GetComponent<Image>(), UICommonCfg.GetMailStateBg(isDone));
        m_imgReward.sceneObject.SetActive(MailDataMgr.IsUnclaimed(mailInfo));
        m_imgCover.sceneObject.SetActive(isDone);
        m_goRed.SetActive(!isDone);
    }

    protected override void BindMemberProperty()
    {
        IsClickSound = false;
        BindClickEvent(_ => OnClick());
    }

    protected override void RegisterEvent() => AddUIEvent<CSMailData>(IMailUI_Event.RefreshMailData, OnQueryMailDetail);

    /// <summary>
    /// The server's local time is used, and the invariant culture keeps the format the same on
    /// every device. Month and day have no leading zeros, so the fifth of March ends in 3-5.
    /// </summary>
    private static string GetTimeString(uint timeStamp) =>
        TimeUtil.UTCToSvrLocalDateTime(timeStamp).ToString("yyyy-M-d", CultureInfo.InvariantCulture);

    private void OnClick()
    {
        // A letter opened since the login is shown at once from the store, without a request.
        if (MailDataMgr.Instance.GetMailData(m_mailInfo.MailID) is { } known)
            OnQueryMailDetail(known);
        else
            MailDataMgr.Instance.QueryMailDetail(m_mailInfo.MailID);
    }

    private void OnQueryMailDetail(CSMailData mail)
    {
        // The event reaches all rows that listen, so each compares the ID and only the row of that
        // letter opens it.
        if (mail.MailID == m_mailInfo.MailID)
            UISys.Mgr.ShowWindowAsync<MailContentUI>(letter => letter.RefreshData(mail));
    }
}
