/*
 * Shows the star steps of a featured weapon as a recycled list, with a free gift and a paid part
 * per step. The page reads config and progress afresh through its properties and keeps no copy, so
 * RefreshView can run whenever the star data event arrives. OnCreate sets the row callback first,
 * then lets RefreshView give the number of rows, and scrolls last. The callback passes config,
 * progress and look to UpPoolRewarRowItem.SetCfg, which draws the row and wires the claim request.
 * Step index, config entry and award entry are matched by position.
 */
namespace Holm.Game;

/// <summary>For each star of a featured weapon a free gift, taken by tapping it, and more for money.</summary>
public sealed class UpPoolUpStarUI() : UpPoolPage(Texts.Lottery.FeaturedStarsWords)
{
    private UIRecycleListWidget<UpPoolRewarRowItem> m_loopScrollWidget = null!;

    private CSNotifyWeaponUpLevActCfg? Config => Data.GetHeroUpStarActCfgByType(Activity);
    private CSNotifyWeaponUpLevActData? Progress => Data.GetHeroUpStarActDataByType(Activity);

    /// <summary>
    /// The look hangs on the resource of the first step and serves the whole page. The count is
    /// tested before index 0 is read, so an activity without steps gives null and the page keeps
    /// the art it has.
    /// </summary>
    public static StarUpRewardResConfig? LookOf(ActivityType activity) =>
        Data.GetHeroUpStarActCfgByType(activity) is { WeaponUpLevBootyCnt: > 0 } cfg
            ? ActivityExtraCfgMgr.Instance.GetStarUpRewardActResCfg(cfg.WeaponUpLevBootyList[0].ResrcID)
            : null;

    protected override void RegisterEvent() => AddUIEvent(IUpPoolUI_Event.UpdateHeroUpStarData, RefreshView);

    protected override void OnCreate()
    {
        m_textWords.text = G.R(Texts.Lottery.StarWords);
        m_loopScrollWidget = CreateWidget<UIRecycleListWidget<UpPoolRewarRowItem>>(m_scrollList.sceneObject)!;
        // Starts with zero rows, so the callback's Config! is not needed until RefreshView has
        // found a config with steps.
        m_loopScrollWidget.Init(
            0,
            m_itemStarRow,
            (row, i) => row.SetCfg(Config!, i, WeaponOf(Activity)?.Name ?? "", IsReached(i), TakenOf(i), LookOf(Activity))
        );
        RefreshView();
        // Must follow RefreshView, which sets the row count. The update event runs RefreshView
        // alone, so claiming a gift does not start this jump again.
        JumpToLastestCanGetReward();
    }

    /// <summary>
    /// Unknown progress compares as false, so nothing counts as reached. The step must lie below
    /// WeaponUpLevBootyCnt, which also guarantees that Config is there.
    /// </summary>
    private bool IsReached(int step) => Progress?.CurrLevel >= Config!.WeaponUpLevBootyList[step].Level;

    /// <summary>
    /// Award entries exist up to RecvAwardCnt. With a count of 2, steps 0 and 1 have an entry and
    /// step 2 gives null, which callers read as nothing taken.
    /// </summary>
    private CSWeaponUpLevAwardEntry? TakenOf(int step) => step < Progress?.RecvAwardCnt ? Progress.RecvAwardList[step] : null;

    private void RefreshView()
    {
        m_textTime.CountToEndOf(Activity);
        if (LookOf(Activity) is { } look)
        {
            ShowLook(
                look.ActBgImgPath,
                look.ActTitleImgPath,
                look.ActLeftTimeImgPath,
                look.ActLeftTimeStrColor,
                look.ActCallBtnImgPath,
                look.JumpID
            );
            UICommonCfg.SetSprite(m_goSumTip.GetComponent<Image>(), look.ActDescTxtBgImg);
            DUIUitl.SetZavOutlineColor(m_textSumTip.transform, Color.Parse("#" + look.ActDescTxtOutline));
        }
        m_goSumTip.SetActive(WeaponOf(Activity) != null);
        if (WeaponOf(Activity) is { } weapon)
        {
            m_textHeadline.text = weapon.Name;
            m_textSumTip.text = G.R(Texts.Lottery.RaiseStarsOf, weapon.Name);
            UICommonCfg.SetSprite(m_imgEmblem, BootyHelper.GetBaseShowData((uint)weapon.ChipItemID, 0).Icon);
        }
        m_loopScrollWidget.SetItemCount((int)(Config?.WeaponUpLevBootyCnt ?? 0));
    }

    // To the first free gift that waits, or else to the first later step that can be bought.
    private void JumpToLastestCanGetReward()
    {
        // With steps 0 to 2 reached and the free gifts of 0 and 1 taken, the result is 2. With all
        // three free gifts taken and step 1 paid, the second list gives 2 again. Step 0 is left
        // out of that list, or an unpaid first step would hide later ones. Finding nothing also
        // gives 0, which means no scrolling.
        var reached = Enumerable.Range(0, (int)(Config?.WeaponUpLevBootyCnt ?? 0)).Where(IsReached).ToList();
        var first = reached
            .Where(step => TakenOf(step)?.FreeBootyReceived != 1)
            .Concat(reached.Where(step => step > 0 && TakenOf(step)?.PPPBootyReceived != 1))
            .FirstOrDefault();
        if (first > 0)
            m_loopScrollWidget.LoopRectView.MoveToIndex(first);
    }
}

[Template("UpPoolPage/m_itemStarRow")]
public sealed partial class UpPoolRewarRowItem : UILoopItemWidget
{
    private List<UpPoolRewardItem>? m_freeRewardItem,
        m_items;
    /// <summary>
    /// Kept from SetCfg for the pay button, whose handler gets no arguments. Rows are recycled, so
    /// both values must be set again for every step shown.
    /// </summary>
    private uint m_goodsId;
    private bool m_isAct;

    public void SetCfg(
        CSNotifyWeaponUpLevActCfg config,
        int index,
        string weapon,
        bool isAct,
        CSWeaponUpLevAwardEntry? taken,
        StarUpRewardResConfig? look
    )
    {
        var step = config.WeaponUpLevBootyList[index];
        var isPaid = taken?.PPPBootyReceived == 1;
        (m_goodsId, m_isAct) = (step.GoodID, isAct);
        sceneObject.name = $"star{step.Level}";
        m_textStar.text = $"{step.Level}";
        if (look != null)
        {
            UICommonCfg.SetSprite(m_imgStarBg, look.ActStarIconImg);
            UICommonCfg.SetSprite(m_goActFlag.GetComponent<Image>(), look.ActStarProgressImg);
            UICommonCfg.SetSprite(m_btnPay.targetImage, look.ActBuyBtnImg);
        }
        UISpriteHelper.Instance.SetGray(m_imgStarBg, !isAct);
        // The last row has no next step to lead to: with 5 steps, rows 0 to 3 show this part and
        // row 4 hides it.
        m_goActPro.SetActive(index < config.WeaponUpLevBootyCnt - 1);
        m_goActFlag.SetActive(isAct);

        // At most one free award is shown, even if the step lists more. Tapping sends the step's
        // star level, not its row index.
        UpPoolRewardItem.ShowAll(
            this,
            ref m_freeRewardItem,
            m_tfFree,
            step.FreeBootyAwardList.AwardItem.Take(Math.Min(step.FreeBootyAwardList.AwardItemCnt, 1)),
            ClaimButton.StateOf(taken?.FreeBootyReceived == 1, isAct),
            () => UpPoolNetMgr.SendHeroUpStarActRecvReq(config.ActivityType, config.ActivityID, step.Level)
        );
        // The second argument stays false and no action is given, because the paid part is got
        // through the pay button and not by tapping the reward.
        UpPoolRewardItem.ShowAll(
            this,
            ref m_items,
            m_tfPaid,
            step.PPPBootyAwardList.AwardItem.Take(step.PPPBootyAwardList.AwardItemCnt),
            ClaimButton.StateOf(isPaid, false, isAct)
        );
        m_goGetFlag.SetActive(isPaid && taken?.FreeBootyReceived == 1);
        m_btnPay.sceneObject.SetActive(isAct && !isPaid);
        m_btnPay.SetGoods(step.GoodID);
        m_textUnLockTips.text = isAct ? "" : G.R(Texts.Lottery.NeedsStars, weapon, step.Level);
    }

    private void OnClickPayBtn()
    {
        if (m_isAct)
            Offers.Buy(m_goodsId);
        else
            UIManager.ShowTipMsg(Texts.Lottery.RaiseStarsFirst);
    }
}
