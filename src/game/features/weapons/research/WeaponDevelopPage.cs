/*
 * Runs the research table from request to reward. Research sends the chosen rate, and the answer
 * comes back as an event to SetTargetList, which either shows the reward at once or queues the
 * steps of the light. OnUpdate plays the queue, and EndSpin empties it, announces that the light
 * has stopped and shows the reward. A set m_res marks a running light: RefreshUI and RefreshCost
 * then do nothing, and UnlessTurning answers a tap with a tip. The redraw that was held back comes
 * with the event that EndSpin raises.
 */
namespace Holm.Game;

/// <summary>Research by hand: three weapons lie on the table, and a light runs over them to the one that the server drew.</summary>
[Template("WeaponDevelopPage")]
public sealed partial class WeaponDevelopPage : ChildPageBase
{
    /// <summary>
    /// Indexed by the card's position in the offers; a card beyond the third would land at (0, 0).
    /// </summary>
    private static readonly Vector2[] s_cardPlaces = [new(-234, -13), new(0, -119), new(234, -13)];

    /// <summary>
    /// Each step holds how long to wait before it and an index into m_itemListTemp, so the two must
    /// be set up together.
    /// </summary>
    private readonly Queue<WheelStepData> m_pieceList = [];
    private List<WeaponDevelopItem>? m_weaponItemList;
    private List<WeaponDevelopLuckItem>? m_luckItemList;
    private List<WeaponDevelopRateItem>? m_rateItemList;

    /// <summary>The cards that the light runs over.</summary>
    private List<WeaponDevelopItem> m_itemListTemp = [];

    /// <summary>The draw that the light is on its way to; null while it stands still.</summary>
    private CSBagWeaponResearchRes? m_res;
    /// <summary>
    /// The rate picked on the page, which may differ from Data.Rate until a request carries it to
    /// the server.
    /// </summary>
    private uint m_rate;
    /// <summary>
    /// Seconds since the last step of the light, or since the start of the spin.
    /// </summary>
    private float m_time;

    private static WeaponCenterDataMgr Data => WeaponCenterDataMgr.Instance;
    private static ActorSaveData Saved => ClientSaveData.Instance.GetSaveData<ActorSaveData>();
    /// <summary>
    /// The price of the next draw, hence the + 1: with no draws made it looks up draw 1. It is
    /// looked up anew on each read, so it follows m_rate, and it is null when no row fits.
    /// </summary>
    private BagWeaponResearchCostConfig? Cost =>
        WeaponCenterCfgMgr.Instance.GetBagWeaponResearchCostConfig(m_rate, (uint)Data.DrawTimes + 1);

    public override void OnPageShowed(int oldShowType, int newShowType) => RefreshUI(isNewSet: false);

    /// <summary>Shows at once what the light is still on its way to.</summary>
    public void EndSpin()
    {
        if (m_res is not { } res)
            return;
        // Must come before the event below, because RefreshUI returns early while m_res is set and
        // the table would keep its old state. The local res keeps the reward for the last line,
        // and a second call finds null and does nothing.
        m_res = null;
        m_pieceList.Clear();
        GameEvent.Get<IWeaponCenterUI>().WeaponDevelopIsTurning(false);
        SetAwardUI(res);
    }

    protected override void OnCreate()
    {
        WeaponCenterUI.ShowTickets(this);
        // Set before the listener is added, so that restoring the saved choice does not save it
        // again.
        m_toggleSkipAnim.isOn = Saved.IsSkipWeaponResearchAnim != 0;
        m_toggleSkipAnim.onValueChanged.AddListener(OnToggleSkipAnimChange);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent<uint, uint>(IActorLogicEvent_Event.OnMainPlayerDiamondChange, (_, _) => RefreshCost());
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, RefreshCost);
        AddUIEvent(IWeaponCenterUI_Event.UpdateBagWeaponResearchData, () => RefreshUI(Data.IsNew));
        // Catches up on data changes that arrived during a spin, which RefreshUI had ignored.
        AddUIEvent<bool>(IWeaponCenterUI_Event.WeaponDevelopIsTurning, _ => RefreshUI(Data.IsNew));
        AddUIEvent<CSBagWeaponResearchRes>(IWeaponCenterUI_Event.OnBagWeaponResearch, SetTargetList);
    }

    protected override void OnUpdate()
    {
        if (m_res == null)
            return;
        m_time += GameTime.deltaTime;
        // Plays at most one step a frame and starts the clock again from zero after each. Once the
        // last step is taken, the next update finds the queue empty and ends the spin.
        if (!m_pieceList.TryPeek(out var step))
            EndSpin();
        else if (m_time >= step.waitTime)
        {
            m_time = 0;
            m_itemListTemp.ElementAtOrDefault(m_pieceList.Dequeue().index)?.SetSelectTempAnim();
        }
    }

    // The chips are the player's already: he must not miss them by leaving the room.
    protected override void OnHidden() => EndSpin();

    private static void SetAwardUI(CSBagWeaponResearchRes res)
    {
        if (res.BootyList.AwardItemCnt == 0)
            return;
        BootyHelper.ShowRewards(res.BootyList);
    }

    private void RefreshUI(bool isNewSet)
    {
        // The table must stand still under a running light: a redraw would mark the drawn weapon
        // as got and give the result away.
        if (m_res != null)
            return;
        m_goFlush.SetActive(Data.TotalDrawTimes > 0 && WeaponCenterDataMgr.NeedsChips);
        m_textFlushTime.RunTo(Data.NextRefreshTime);
        SetLuckUI();

        var offers = Data.GetResearchBagWeaponEntryList();
        this.Fill(ref m_weaponItemList, offers, m_tfWeaponNode, (card, offer) => card.Refresh(offer, isNewSet), m_itemWeapon);
        foreach (var (i, card) in m_weaponItemList.Index())
            card.transform.anchoredPosition = s_cardPlaces.ElementAtOrDefault(i);

        // The rate can be picked only before the first draw on this table; afterwards the fixed
        // rate is shown in its place.
        m_tfMultipleNode.sceneObject.SetActive(Data.DrawTimes == 0);
        m_goCurrMutiple.SetActive(Data.DrawTimes > 0);
        // Must stay behind the Fill of the cards: it walks m_weaponItemList, and each card needs
        // its new entry before its chips are multiplied.
        ChooseRate(Data.Rate);
    }

    private void SetLuckUI()
    {
        var milestones = WeaponCenterCfgMgr.Instance.GetBagWeaponLuckyRoundCfgShowList((uint)Data.Round);
        m_textLuckValue.text = $"{Data.LuckyValue}";
        m_sliderLuck.value = StepBar.Fill(Data.LuckyValue, milestones.Select(static row => (long)row.LuckyValue));
        this.Fill(ref m_luckItemList, milestones, m_tfQualityNode, static (cell, row) => cell.Refresh(row), m_itemLuck);
        // Spreads the milestones evenly, whatever their luck values: four of them stand at 0.25,
        // 0.5, 0.75 and 1.
        foreach (var (i, cell) in m_luckItemList.Index())
            cell.transform.anchorMin = cell.transform.anchorMax = new Vector2((i + 1f) / milestones.Count, 0.5f);

        // Takes the first row above the current luck, so the rows must come in rising order. With
        // rows at 10, 30 and 60 and a luck of 30, it finds 60 and the tip says 30 to go.
        if (milestones.Find(static row => row.LuckyValue > Data.LuckyValue) is not { } next)
            return;
        var quality = (ColorQuality)next.Quality;
        var color = UICommonCfg.GetQualityColorText(quality);
        m_textResearchTip.text = G.R(
            Texts.Weapons.LuckUntilNext,
            color,
            next.LuckyValue - Data.LuckyValue,
            color,
            UICommonCfg.GetQualityName(quality)
        );
    }

    /// <summary>
    /// Redraws everything that depends on the rate: the buttons, the chips on the cards and the
    /// price. A tap on a button comes back here with its own rate, and nothing is sent until
    /// Research. The next RefreshUI returns to Data.Rate.
    /// </summary>
    private void ChooseRate(uint rate)
    {
        m_rate = rate;
        m_textCurrMultiple.text = G.R(Texts.Weapons.StarsTimes, rate);
        this.Fill(
            ref m_rateItemList,
            WeaponCenterCfgMgr.Instance.GetRewardRateList(),
            m_tfMultipleNode,
            (cell, offered) => cell.Refresh(offered, offered == rate, () => UnlessTurning(() => ChooseRate(offered))),
            m_itemRate
        );
        m_weaponItemList!.ForEach(card => card.RefreshChipCnt(rate));
        RefreshCost();
    }

    private void RefreshCost()
    {
        if (m_res != null || Cost is not { } cost)
            return;
        // A currency type below 1 means that the draw is paid with an item.
        if (cost.CostCurrencyType < 1)
            m_btnResearch.SetItemCost((uint)cost.CostItemID, (uint)cost.CostItemCnt);
        else
            m_btnResearch.SetCost((CurrencyType)cost.CostCurrencyType, (uint)cost.CostCurrencyNum);
    }

    /// <summary>
    /// With the animation skipped, m_res stays null, so the table is never locked and the reward
    /// appears at once.
    /// </summary>
    private void SetTargetList(CSBagWeaponResearchRes res)
    {
        if (m_toggleSkipAnim.isOn)
        {
            SetAwardUI(res);
            return;
        }
        (m_res, m_time) = (res, 0);
        // The light runs only over weapons not yet drawn, by the entries that the cards hold now.
        m_itemListTemp = m_weaponItemList!.FindAll(static card => !card.IsDraw);
        // FindIndex gives -1 when the drawn weapon is not among these cards; the first card is
        // then the target.
        var target = Math.Max(0, m_itemListTemp.FindIndex(card => card.WeaponID == res.BagWeaponID));
        var start = DEngineUtil.RandomRangeInt(0, m_itemListTemp.Count);
        // The starting card is lit here, outside the queue; with no cards left nothing is lit.
        m_itemListTemp.ElementAtOrDefault(start)?.SetSelectTempAnim();
        foreach (var step in ResearchSpin.Steps(m_itemListTemp.Count, start, target))
            m_pieceList.Enqueue(step);
    }

    private void UnlessTurning(Action act)
    {
        if (m_res != null)
            UIManager.ShowTipMsg(Texts.Lottery.WheelStillTurns);
        else
            act();
    }

    private void Research()
    {
        // Checked with the same m_rate that the request carries, so the price shown, the price
        // checked and the rate sent belong together.
        if (!WeaponCenterDataMgr.CheckCanPay(Cost))
            return;
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundWeaponCenter_1);
        WeaponCenterNetMgr.Instance.BagWeaponResearchReq(m_rate, false);
    }

    private void OnToggleSkipAnimChange(bool isOn)
    {
        if (m_res != null && isOn)
        {
            UIManager.ShowTipMsg(Texts.Lottery.WheelStillTurns);
            // Turning the toggle back calls this listener again with false, and that inner call
            // saves the setting as 0; the outer one must therefore return without saving.
            m_toggleSkipAnim.isOn = false;
            return;
        }
        Saved.IsSkipWeaponResearchAnim = isOn ? 1 : 0;
        Saved.Save();
    }

    private void OnClickResearchBtn() => UnlessTurning(Research);

    /// <summary>
    /// The request is only handed over as the question's callback; it is not sent from here.
    /// </summary>
    private void OnClickGiveUpBtn() =>
        UnlessTurning(static () => ResearchQuestions.CheckDiscardQuality(WeaponCenterNetMgr.Instance.BagWeaponResearchGiveUpReq));

    private void OnClickFlushBtn() => UnlessTurning(static () => UISys.Mgr.ShowWindowAsync<WeaponFluashTipUI>());

    private void OnClickRuleBtn() => WeaponDevelpRuleUI.Show(WeaponCenterPageType.WeaponDevelopType);

    private void OnClickAutoBtn() => UISys.Mgr.ShowWindowAsync<WeaponDevelopAutoStartUI>();
}
