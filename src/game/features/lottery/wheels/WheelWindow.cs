/*
 * Gives wheels a common screen and leaves the wheel itself, its prices and its requests to
 * subclasses. A subclass calls Open while it is created, which sets up the scene and returns the
 * wheel widget, and uses RefreshButtons and RefreshBoxes to show its state. A tap on a spin button
 * passes through OnClickLottery, which picks a free draw or PayAndDraw, and ends in the subclass's
 * SendDraw. Boxes take a similar path through OnClickBox to ClaimBox. Bag, gift and activity
 * events refresh the parts that depend on them.
 */
namespace Holm.Game;

/// <summary>What spins cost: a ticket each, and so much of a currency for each ticket that is missing.</summary>
public sealed record WheelPrices(uint Ticket, uint MultiCount, CurrencyType Currency, uint TicketPrice);

/// <summary>A box that opens after so many spins or rounds.</summary>
public sealed record WheelBox(int Count, CSBootyAwardList Awards, bool IsTaken, string Icon = "art-chest-wood");

public enum LotteryType
{
    Once,
    Multy,
}

/// <summary>The screen of a wheel: its scene, the time left, the boxes, both ways to spin, gifts and rules. The wheel itself is put into the scene.</summary>
[Template("WheelWindow")]
public abstract partial class WheelWindow(ActivityType activity) : UIWindow, IEventWindow
{
    /// <summary>
    /// Offset handed to the tip together with the box it belongs to.
    /// </summary>
    private const int AboveBox = 60;

    // A wide screen shows only a strip of the backdrop: this one, not its floor.
    private const float Horizon = 0.45f;

    private List<WheelBoxItem>? m_boxItems;
    private CommonSuperBoxTip m_boxTips = null!;

    public override bool IsFullScreen => true;
    public ActivityType? Event => activity;
    public bool IsBusy => IsTurning;

    protected static ActorSaveData Saved => ClientSaveData.Instance.GetSaveData<ActorSaveData>();

    /// <summary>Null until the server has told them.</summary>
    protected abstract WheelPrices? Prices { get; }
    /// <summary>
    /// Zero or less means that a single spin is free now. It is read again at the tap, so the
    /// button's look does not decide what is paid.
    /// </summary>
    protected abstract long SecondsUntilFree { get; }
    protected abstract bool IsTurning { get; }

    /// <summary>Where the save keeps whether this wheel's show is skipped.</summary>
    protected abstract ref int SkipFlag { get; }

    protected bool IsSkipping => m_toggleJumpAnim.isOn;

    /// <summary>
    /// Must send the request without asking for payment, since free and paid draws both end here.
    /// It also serves as the callback of the ticket purchase.
    /// </summary>
    protected abstract void SendDraw(uint count);

    protected abstract void ClaimBox(int count);

    protected abstract void ShowRules();

    protected static string NameOf(CSBootyAwardItem award) => $"{BootyHelper.GetBaseShowData(award).ItemName} ×{award.AwardItemCnt}";

    /// <summary>
    /// The odds are read twice, once for each column, so they are put into a list first. That keeps
    /// prizes and rates in step and runs the caller's query once.
    /// </summary>
    protected static void ShowRules(IEnumerable<(string Prize, string Rate)> odds, string rules)
    {
        var rows = odds.ToList();
        var data = CommonActivityRuleData.Create(
            G.R(Texts.Common.RulesTitle),
            [
                CARTabData.CreateProperty(rows.Select(row => row.Prize), rows.Select(row => row.Rate), G.R(Texts.Weapons.Chances)),
                CARTabData.CreateText(rules, G.R(Texts.Common.RulesTitle)),
            ]
        );
        UISys.Mgr.ShowWindowAsync<CommonActivityRuleUI>(window => window.Init(data));
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IWelfareUI_Event.UpdataWheelGift, RefreshGifts);
        AddUIEvent(ICommUI_Event.OnActivityOpenChg, RefreshTime);
        // Tickets lie in the bag, so any change there can alter how the spin costs are shown.
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, RefreshButtons);
    }

    /// <summary>For OnCreate. It makes the wheel.</summary>
    protected T Open<T>(TextDefine title, string backdrop, SysEffectSoundID sound)
        where T : UIWindowWidget, new()
    {
        AudioSys.GameMgr.PlayUISoundEffect(sound);
        m_textTitle.text = G.R(title);
        UICommonCfg.SetSprite(m_imgBackdrop, backdrop);
        m_imgBackdrop.rectTransform.pivot = new Vector2(0.5f, Horizon);
        m_textAttempts.sceneObject.SetActive(false);
        // Set before the listener is added, or opening the window would itself write the flag and
        // save.
        m_toggleJumpAnim.isOn = SkipFlag != 0;
        m_toggleJumpAnim.onValueChanged.AddListener(OnToggleJumpAnimChange);
        m_boxTips = CreateWidgetByType<CommonSuperBoxTip>(transform, false)!;

        var currencies = CreateWidgetByType<CurrencyDisplayBlock>(m_rectCurrency)!;
        currencies.SetShowType(CurrencyType.CURRENCY_DIAMOND);
        currencies.SetShowItemType(Prices?.Ticket ?? 0);
        RefreshTime();
        RefreshGifts();
        return CreateWidgetByType<T>(m_tfScene)!;
    }

    /// <summary>
    /// Redraws both spin buttons from the wait and the prices. The countdown gets this method as
    /// its callback, so that the button can turn free when the wait is over.
    /// </summary>
    protected void RefreshButtons()
    {
        var wait = SecondsUntilFree;
        m_btnPlayOne.SetCaption(G.R(Texts.Lottery.Spin));
        ShowDot(m_goFreeRed, () => SecondsUntilFree <= 0);
        var free = TimeUtil.GetServerSeconds() + wait;
        // On its last day the event ends before another is free.
        var end = ActivityDataMgr.Instance.GetActivityEntry(activity)?.EndTime ?? 0;
        // With server time 1000 and a wait of 500, the next free spin comes at 1500. An event that
        // ends at 1400 gets no countdown, one that ends at 1600 does. An end of 0 sets no limit.
        if (wait > 0 && (end == 0 || end > free))
            m_textFreeTime.RunWith(Texts.Lottery.FreeIn, free, RefreshButtons);
        else
            m_textFreeTime.Stop();
        // Stands before the price check, so a free spin is shown even while the prices are
        // unknown.
        if (wait <= 0)
            m_btnPlayOne.SetFree();
        if (Prices is not { Ticket: not 0 } prices)
            return;
        if (wait > 0)
            m_btnPlayOne.SetItemCost(prices.Ticket, 1);
        m_btnPlayTen.SetCaption(G.R(Texts.Lottery.SpinTimes, prices.MultiCount));
        m_btnPlayTen.SetItemCost(prices.Ticket, prices.MultiCount);
    }

    /// <summary>
    /// Boxes with a count of zero or less are dropped before anything is measured. The others must
    /// come in rising order of count, because their places follow the list and not the counts.
    /// </summary>
    protected void RefreshBoxes(TextDefine counted, long reached, IEnumerable<WheelBox> all, Func<int, string>? caption = null)
    {
        var boxes = all.Where(static box => box.Count > 0).ToList();
        m_textPointsName.text = G.R(counted);
        m_textPoints.text = $"{reached}";
        m_progressPoints.normalizedValue = StepBar.Fill(reached, boxes.Select(static box => (long)box.Count));
        AdjustIconNum(ref m_boxItems, boxes.Count, m_tfChests);
        foreach (var (i, box) in boxes.Index())
        {
            var state = ClaimButton.StateOf(box.IsTaken, reached >= box.Count);
            // Boxes are spaced evenly: four of them stand at 0.25, 0.5, 0.75 and 1, whatever their
            // counts. The last one is therefore at the end of the bar.
            m_boxItems[i].Init(box, state, (i + 1f) / boxes.Count, caption?.Invoke(box.Count) ?? $"{box.Count}");
            // The click keeps the state worked out here. After a claim or a spin the boxes must be
            // refreshed, or a tap would still act on the old state.
            m_boxItems[i].BindClickEvent(item => OnClickBox(item, box, state));
        }
    }

    /// <summary>Says why not, while the wheel turns.</summary>
    protected bool CheckStandsStill()
    {
        if (IsTurning)
            UIManager.ShowTipMsg(Texts.Lottery.WheelStillTurns);
        return !IsTurning;
    }

    /// <summary>
    /// A turning wheel and a finished event are ruled out before anything is sent. The free spin
    /// applies to the single button alone, so the other one pays even when a spin is free. While
    /// prices are unknown, a paid tap does nothing.
    /// </summary>
    protected virtual void OnClickLottery(LotteryType type)
    {
        if (!CheckStandsStill())
            return;
        if (ActivityDataMgr.Instance.GetActivityEntry(activity) == null)
            UIManager.ShowTipMsg(Texts.Events.Over);
        else if (type == LotteryType.Once && SecondsUntilFree <= 0)
            SendDraw(1);
        else if (Prices is { MultiCount: > 0 } prices)
            PayAndDraw(prices, type == LotteryType.Once ? 1 : prices.MultiCount);
    }

    protected virtual void OnClickClosedBox(CSBootyAwardList awards, Vector2 at) => ShowBoxTip(awards, at);

    /// <summary>Lists rewards above the box at that place of the world.</summary>
    protected void ShowBoxTip(CSBootyAwardList awards, Vector2 at)
    {
        // Callers pass a place and not a box, so the box with the nearest x is taken. Before any
        // boxes exist there is no nearest one and no tip.
        if (m_boxItems?.MinBy(box => Math.Abs(box.transform.position.x - at.x)) is { } nearest)
            m_boxTips.SetValue(awards, AboveBox, nearest.transform);
    }

    protected virtual void OnClickCloseBtn() => Close();

    /// <summary>
    /// Does nothing unless a wheel overrides it. A wheel that calls ShowSide needs an override for
    /// the button to have an effect.
    /// </summary>
    protected virtual void OnClickSideBtn() { }

    protected virtual void OnClickChangeAwardBtn() { }

    /// <summary>The second thing to tap in the scene, across from the gifts.</summary>
    protected void ShowSide(TextDefine caption, string icon)
    {
        m_btnSide.sceneObject.SetActive(true);
        m_textSide.text = G.R(caption);
        // The button must have a direct child named "icon" with an Image on it.
        UICommonCfg.SetSprite(m_btnSide.transform.Find("icon")!.GetComponent<Image>(), icon);
    }

    /// <summary>
    /// Missing tickets lead to the packs first, if this wheel sells any: 7 tickets for 10 spins
    /// open the gift window and nothing is drawn. Without packs, CompletionItem gets the currency
    /// and the price per ticket. Its true result sends the draw at once, and SendDraw is handed in
    /// for the case where it goes on later.
    /// </summary>
    private void PayAndDraw(WheelPrices prices, uint count)
    {
        if (ActorHelper.GetItemCountByItemId(prices.Ticket) < count && WelfareDataMgr.Instance.HaveWheelGiftCfg(activity))
            OnClickWheelGiftBtn();
        else if (ActorHelper.CompletionItem(prices.Ticket, count, prices.Currency, prices.TicketPrice, SendDraw, GetType().Name))
            SendDraw(count);
    }

    private void RefreshTime() => m_textTime.CountToEndOf(activity);

    private void RefreshGifts()
    {
        m_btnWheelGift.sceneObject.SetActive(WelfareDataMgr.Instance.HaveWheelGiftCfg(activity));
        ShowDot(m_goGiftRed, () => WelfareDataMgr.Instance.CheckWheelGiftRedByType(activity));
    }

    /// <summary>
    /// Claiming goes before showing, so a box that is ready is claimed even if it holds one reward.
    /// Otherwise a single reward opens its own details, and several go to OnClickClosedBox, which a
    /// wheel may override. Opened boxes also come this way.
    /// </summary>
    private void OnClickBox(WheelBoxItem item, WheelBox box, ClaimState state)
    {
        if (state == ClaimState.Claim)
            ClaimBox(box.Count);
        else if (box.Awards.AwardItemCnt == 1)
            BootyHelper.CommonClickFunc(BootyHelper.GetBaseShowData(box.Awards.AwardItem[0]));
        else
            OnClickClosedBox(box.Awards, item.transform.position);
    }

    private void OnToggleJumpAnimChange(bool isOn)
    {
        // This assignment goes through the reference into the save data, and Save then stores it.
        SkipFlag = isOn ? 1 : 0;
        Saved.Save();
    }

    protected void OnClickPlayOneBtn() => OnClickLottery(LotteryType.Once);

    protected void OnClickPlayTenBtn() => OnClickLottery(LotteryType.Multy);

    private void OnClickTipBtn() => ShowRules();

    private void OnClickWheelGiftBtn() => UISys.Mgr.ShowWindowAsync<WheelGiftUI>(window => window.Init(activity));
}

/// <summary>A box on the bar of a wheel. One that holds a single reward shows that instead.</summary>
[Template("WheelBoxItem")]
public sealed partial class WheelBoxItem : UIEventItem<WheelBoxItem>
{
    private RewardItem? m_item;

    /// <summary>
    /// Runs again at each refresh of the boxes, so it sets every part both on and off instead of
    /// relying on what the last box left behind.
    /// </summary>
    public void Init(WheelBox box, ClaimState state, float at, string caption)
    {
        var isShowRewardItem = box.Awards.AwardItemCnt == 1;
        transform.anchorMin = transform.anchorMax = new Vector2(at, 0.5f);
        m_textCount.text = caption;
        m_goRays.SetActive(state == ClaimState.Claim);
        m_goRedPoint.SetActive(state == ClaimState.Claim);
        // The mark for a taken box is needed for a single reward alone. A chest shows the same by
        // its open picture.
        m_goRewardGetFlag.SetActive(isShowRewardItem && state == ClaimState.Done);
        m_imgIcon.sceneObject.SetActive(!isShowRewardItem);
        m_tfRewardNode.sceneObject.SetActive(isShowRewardItem);
        UICommonCfg.SetSprite(
            m_imgIcon,
            state switch
            {
                ClaimState.Done => "art-chest-open",
                ClaimState.Claim => "art-chest-gold",
                _ => box.Icon,
            }
        );
        // The reward widget is made once and then filled again, or each refresh would add another
        // one to the node.
        if (isShowRewardItem)
            (m_item ??= CreateWidgetByType<RewardItem>(m_tfRewardNode)!).ShowCounted(box.Awards.AwardItem[0], false);
    }
}
