/*
 * Draws the page of daily login gifts, with a free and a paid reward in each row, and sends its
 * claims and its purchase. A push of configuration or progress for this activity leads to Refresh,
 * which copies the days, sets the look and the buttons, and redraws the list. Each row works out
 * one state for its button from the states of its two rewards and calls back into the page when
 * tapped. The page writes no progress itself: after a claim it waits for the next push.
 */
using static Holm.Proto.LoginActSignStatus;

namespace Holm.Game;

/// <summary>A gift for each day, and beside it a second row that one purchase opens. Every claim takes all that is due.</summary>
public sealed class UpPoolLoginWelfareUI() : UpPoolPage(Texts.Lottery.VisitRules)
{
    private UIRecycleListWidget<UpPoolLoginWelfareRewardRowItem> m_loopScrollWidget = null!;
    /// <summary>
    /// The list's callback indexes into this, so Refresh replaces it before it sets the row count.
    /// </summary>
    private List<CSLoginActCfgEntry> m_days = [];

    /// <summary>
    /// A day without progress has nothing to claim; otherwise one due reward of the two is enough.
    /// </summary>
    public static bool CanGetReward(CSLoginActEntry? entry) =>
        entry != null && (StateOf(entry.LoginStatus) == ClaimState.Claim || StateOf(entry.PPPStatus) == ClaimState.Claim);

    /// <summary>A reward of which nothing is known is plain if it is free, and else locked.</summary>
    public static ClaimState StateOf(byte? status, bool isPaid = false) =>
        (LoginActSignStatus)(status ?? 0) switch
        {
            LOGIN_ACT_SUPP_SIGNIN_STATUS or LOGIN_ACT_CAN_RECV_STATUS => ClaimState.Claim,
            LOGIN_ACT_HAD_RECV_STATUS => ClaimState.Done,
            LOGIN_ACT_NONE_STATUS when !isPaid => ClaimState.Go,
            _ => ClaimState.Locked,
        };

    protected override void RegisterEvent()
    {
        AddUIEvent<uint>(IWelfareUI_Event.OnLoginWelfareConfigUpdate, Refresh);
        AddUIEvent<uint>(IWelfareUI_Event.OnLoginWelfareDataUpdata, Refresh);
    }

    protected override void OnCreate()
    {
        m_btnOneKeyGet.sceneObject.SetActive(true);
        m_loopScrollWidget = CreateWidget<UIRecycleListWidget<UpPoolLoginWelfareRewardRowItem>>(m_scrollList.sceneObject)!;
        // Starts with no rows, as the days are filled in by Refresh. The callback looks up
        // progress and purchase each time it fills a row, so a redraw shows the latest state.
        m_loopScrollWidget.Init(
            0,
            m_itemDayRow,
            (row, i) =>
                row.Init(
                    m_days[i],
                    ProgressOf(m_days[i]),
                    Data.IsPPPLoginWelfareGoods(Activity),
                    OnClickOneKeyGetBtn,
                    OnClickActiveSuperWelfareBtn
                )
        );
        // Pushes that came before the page was open raise no event for it, so it draws once by
        // itself.
        Refresh((uint)Activity);
    }

    protected override void OnClickOneKeyGetBtn()
    {
        // Checked here first, so that a tap with nothing due sends no request.
        if (Data.HaveLoginWelfareRewardToGet(Activity))
            UpPoolNetMgr.Instance.OneKeyLoginActSignReq((uint)Activity);
        else
            UIManager.ShowTipMsg(Texts.Lottery.NothingToClaim);
    }

    protected override void OnClickActiveSuperWelfareBtn()
    {
        // The first day's product stands for the whole paid row. With no days, or a product of 0,
        // the offer counts as over; once the row is bought, a tap does nothing.
        if (m_days is not [{ PPPShopID: not 0 } first, ..])
            UIManager.ShowTipMsg(Texts.Common.Over);
        else if (!Data.IsPPPLoginWelfareGoods(Activity))
            Offers.Buy(first.PPPShopID);
    }

    /// <summary>
    /// If a day occurs twice in the progress, the later entry wins.
    /// </summary>
    private CSLoginActEntry? ProgressOf(CSLoginActCfgEntry day) =>
        Data.GetLoginActDataByActType(Activity) is { } data
            ? data.LoginActList.Take((int)data.LoginActCnt).LastOrDefault(entry => entry.LoginDay == day.LoginDay)
            : null;

    private string Dates()
    {
        // An unknown activity, or one whose end is 0, has no dates to show, and the line under the
        // words stays empty.
        if (ActivityDataMgr.Instance.GetActivityEntry(Activity) is not { EndTime: not 0 } run)
            return "";
        var (first, last) = (TimeUtil.UTCToSvrLocalDateTime(run.OpenTime), TimeUtil.UTCToSvrLocalDateTime(run.EndTime));
        return G.R(Texts.Common.FromTo, first.Month, first.Day, last.Month, last.Day);
    }

    private void Refresh(uint activityType)
    {
        // Both events name the activity they concern. One for another activity, or one that comes
        // before the configuration, leaves the page as it is.
        if (activityType != (uint)Activity || Data.GetLoginActCfgByActType(Activity) is not { } config)
            return;
        m_days = [.. config.LoginActList.Take(config.LoginActCnt)];
        m_btnOneKeyGet.IsPromising = Data.HaveLoginWelfareRewardToGet(Activity);
        m_textTime.CountToEndOf(Activity);
        m_textWords.text = $"{G.R(Texts.Lottery.VisitWords)}\n{Dates()}";
        // The first day also supplies the look of the whole page, so the configuration must hold
        // at least one day. Without a look the page keeps its present one.
        if (ActivityExtraCfgMgr.Instance.GetLoginActResCfg(config.LoginActList[0].ActResrcID) is { } look)
        {
            ShowLook(
                look.ActBgImgPath,
                look.ActTitleImgPath,
                look.ActLeftTimeImgPath,
                look.ActLeftTimeStrColor,
                look.ActCallBtnImgPath,
                look.JumpID
            );
            m_textHeadline.text = look.EntrName;
            UICommonCfg.SetSprite(m_goActiveInfo.GetComponent<Image>(), look.ActBtnBgImg);
            m_textSecondRowOpen.color = m_btnActiveSuperWelfare.Caption.color = Color.Parse("#" + look.ActBtnTxtColor);
        }

        var isBought = Data.IsPPPLoginWelfareGoods(Activity);
        m_goActiveInfo.SetActive(isBought);
        m_btnActiveSuperWelfare.sceneObject.SetActive(!isBought);
        m_btnActiveSuperWelfare.SetGoods(config.LoginActList[0].PPPShopID);
        m_loopScrollWidget.SetItemCount(m_days.Count, true);
        // Moves to the first day with something to claim. If there is none, FindIndex gives -1 and
        // the list goes to its top.
        m_loopScrollWidget.LoopRectView.MoveToIndex(Math.Max(m_days.FindIndex(day => CanGetReward(ProgressOf(day))), 0));
    }
}

[Template("UpPoolPage/m_itemDayRow")]
public sealed partial class UpPoolLoginWelfareRewardRowItem : UILoopItemWidget
{
    /// <summary>
    /// Both lists are kept between calls of Init, so a row that is filled again reuses its icons.
    /// </summary>
    private List<UpPoolRewardItem>? m_loginRewardList,
        m_PPPRewardList;
    private Action m_onClick = null!;

    /// <summary>
    /// A row serves different days in turn, so everything that depends on the day has to be set on
    /// each call, hidden parts included.
    /// </summary>
    public void Init(CSLoginActCfgEntry day, CSLoginActEntry? progress, bool isBought, Action claim, Action buy)
    {
        var (free, paid) = (UpPoolLoginWelfareUI.StateOf(progress?.LoginStatus), UpPoolLoginWelfareUI.StateOf(progress?.PPPStatus, true));
        sceneObject.name = $"day{day.LoginDay}";
        m_textDayTitle.text = G.R(Texts.Events.PartyDay, day.LoginDay);
        UpPoolRewardItem.ShowAll(
            this,
            ref m_loginRewardList,
            m_tfFree,
            day.LoginBootyList.AwardItem.Take(day.LoginBootyList.AwardItemCnt),
            free
        );
        UpPoolRewardItem.ShowAll(this, ref m_PPPRewardList, m_tfPaid, day.PPPBootyList.AwardItem.Take(day.PPPBootyList.AwardItemCnt), paid);

        // Anything due goes before all else; Rest decides only among the other cases. With the
        // free gift taken and the paid one locked, the button offers the purchase if the row is
        // not bought, and otherwise gives way to the text naming the day.
        var state = UpPoolLoginWelfareUI.CanGetReward(progress) ? ClaimState.Claim : Rest(free, paid, isBought);
        m_onClick = state == ClaimState.Go ? buy : claim;
        m_btnGet.SetState(state, state == ClaimState.Go ? G.R(Texts.Lottery.Unlock) : null);
        m_btnGet.sceneObject.SetActive(state != ClaimState.Locked);
        m_textLock.text = state == ClaimState.Locked ? G.R(Texts.Events.LogInDays, day.LoginDay) : "";
    }

    /// <summary>What the button says when nothing can be claimed.</summary>
    private static ClaimState Rest(ClaimState free, ClaimState paid, bool isBought)
    {
        // While the free gift is neither due nor taken, its day is still to come, so the row shows
        // as locked even if the paid row could be bought.
        if (free != ClaimState.Done)
            return ClaimState.Locked;
        if (paid == ClaimState.Done)
            return ClaimState.Done;
        return isBought ? ClaimState.Locked : ClaimState.Go;
    }

    private void OnClickGetBtn() => m_onClick();
}
