/*
 * Shows one opened letter with its text, links and gifts. The receive button only asks MailDataMgr
 * for the gifts; the window closes later, when a GetReward event names its letter. A click on a
 * link goes from MailLinkParam to MailUIController, which checks the address before MailLinkUI
 * shows the page in a web view laid over its scroll area.
 */
namespace Holm.Game;

/// <summary>An open letter. It closes when its gifts are taken.</summary>
[Template("MailContentUI")]
public sealed partial class MailContentUI : UIWindow
{
    private const float LeastText = 140,
        MostText = 380,
        Bed = 44;

    private List<RewardItem>? m_rewardList;
    private CSMailData? m_mailDetail;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void RefreshData(CSMailData mailDetail)
    {
        m_mailDetail = mailDetail;
        m_textSubject.text = mailDetail.Title;
        m_textSolution.text = G.R(TextDefine.ID_MAIL_CONTENT_NAME);
        m_textBody.SetLinkInfo(mailDetail.Content, new MailLinkParamCreator().CreateParam());

        var hasReward = mailDetail.AttachData.AwardItemCnt > 0;
        m_goReward.SetActive(hasReward);
        m_btnReceive.sceneObject.SetActive(mailDetail.AttachFetched == 0);
        m_goRewardFetch.SetActive(mailDetail.AttachFetched != 0);
        FillRewardList(mailDetail.AttachData);
        // A letter without gifts may use twice the height, 760 instead of 380.
        RefreshScrollSize(hasReward ? MostText : 2 * MostText);
    }

    protected override void RegisterEvent() => AddUIEvent<ulong>(IMailUI_Event.GetReward, OnGetReward);

    protected override void OnCreate() => AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundCommonTips);

    private void FillRewardList(CSBootyAwardList reward)
    {
        // AwardItem can be longer than AwardItemCnt, so the number of cells is set first; Zip then
        // stops at the last cell and leaves the unused tail alone.
        AdjustIconNum(ref m_rewardList, reward.AwardItemCnt, m_tfRewardRoot);
        foreach (var (cell, gift) in m_rewardList.Zip(reward.AwardItem))
        {
            var shown = BootyHelper.GetBaseShowData(gift);
            cell.InitItem(shown, true, false, true);
            cell.SetNumStr($"{shown.Num}");
        }
    }

    /// <summary>
    /// The height is the content plus 44, held between 140 and the limit: content of 50 gives 140,
    /// 300 gives 344, and 900 gives 380 where that is the limit.
    /// </summary>
    private void RefreshScrollSize(float most)
    {
        // The new text must be laid out now, as the height read next would otherwise still be that
        // of the old layout.
        LayoutRebuilder.ForceRebuildLayoutImmediate(m_rectContent);
        ((RectTransform)m_scrollText.transform).SetSizeWithCurrentAnchors(1, Math.Clamp(m_rectContent.rect.height + Bed, LeastText, most));
    }

    private void OnGetReward(ulong mailId)
    {
        // Before RefreshData the letter is null, which equals no ID, so a foreign event can't
        // close the window.
        if (mailId == m_mailDetail?.MailID)
            Close();
    }

    private void OnClickReceiveBtn()
    {
        if (m_mailDetail != null)
            MailDataMgr.Instance.FetchMailAttach(m_mailDetail.MailID);
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>Serves all links of a letter: each click tells it its address first.</summary>
public sealed class MailLinkParam : IZavLinkParam
{
    private string m_url = "";

    public void InitParam(string strFormat, object? parmValue) => m_url = strFormat;

    public string GetText() => "";

    public void LinkOnClick()
    {
        if (m_url != "")
            MailUIController.ShowMailLinkUI("", m_url);
    }
}

public sealed class MailLinkParamCreator : IZavLinkParamCreator
{
    public IZavLinkParam CreateParam() => new MailLinkParam();
}

/// <summary>The page behind a link: in the web view, or its text where there is none.</summary>
[Template("MailLinkUI")]
public sealed partial class MailLinkUI : UIWindow
{
    public void Init(string title, string contentUrl)
    {
        // Links in a letter pass an empty title, so their pages get the general mail title.
        m_textTitle.text = title == "" ? G.R(Texts.Social.Mail) : title;
        m_textContent.text = "";
        PanelWebView.OpenOver(this, (RectTransform)m_scrollView.transform, contentUrl);
    }

    protected override void OnDestroy() => DWebView.CloseWebView();

    private void OnClickAgreeBtn() => Close();
}
