/*
 * Runs the window of the layer wheel, the window for choosing its optional prize and the list of
 * recent winners. A draw goes from SendDraw to YongPanNetMgr, whose answer raises
 * YongPanStartTurn; the tower then spins and raises YongPanEndTurn, which brings control back to
 * EndTurn. The windows keep hardly any state and read YongPanDataMgr afresh on each redraw. The
 * tower has to be opened before anything is refreshed.
 */
namespace Holm.Game;

/// <summary>The layer wheel above the clouds. While it turns, nothing but the gifts and the rules can be opened.</summary>
public sealed class YongPanUI() : WheelWindow(ActivityType.ACTIVITY_TYPE_PEAK_ACT)
{
    private YongPanTower m_tower = null!;

    protected override WheelPrices Prices =>
        new(
            Data.YongPanCfg.ConsumeItemID,
            Data.YongPanCfg.MultiDrawCnt,
            (CurrencyType)Data.YongPanCfg.CostType,
            Data.YongPanCfg.CostItemMoney
        );
    /// <summary>
    /// 0 as long as no player data has come.
    /// </summary>
    protected override long SecondsUntilFree => Data.YongPanData?.FreeResetTime ?? 0;
    protected override bool IsTurning => Data.IsTurning;
    protected override ref int SkipFlag => ref Saved.IsSkipYongPanAnim;

    private static YongPanDataMgr Data => YongPanDataMgr.Instance;

    public override void OnBackKey() => OnClickCloseBtn();

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        AddUIEvent(IWelfareUI_Event.UpdateYongPanData, Refresh);
        AddUIEvent(IWelfareUI_Event.UpdateYongPanRoundAwardData, Refresh);
        // OnClickClosedBox raises this event, so a click on a closed box comes back to this
        // window, which shows the tip.
        AddUIEvent<CSBootyAwardList, Vector2>(IWelfareUI_Event.ShowYongPanRoundsBoxTip, ShowBoxTip);
        AddUIEvent(IWelfareUI_Event.YongPanClickPlayOneBtn, OnClickPlayOneBtn);
        AddUIEvent(IWelfareUI_Event.YongPanClickPlayTenBtn, OnClickPlayTenBtn);
        // IsSkipping is read when the answer arrives, not when the draw is sent, so a change of
        // the setting in between still counts.
        AddUIEvent(IWelfareUI_Event.YongPanStartTurn, () => m_tower.StartTurn(IsSkipping));
        AddUIEvent(IWelfareUI_Event.YongPanEndTurn, EndTurn);
    }

    protected override void OnCreate()
    {
        // Comes first, because EndTurn below works on m_tower.
        m_tower = Open<YongPanTower>(Texts.Lottery.LayerWheel, "wheel-heights", SysEffectSoundID.SysSoundEnterYongPan);
        ShowSide(Texts.Lottery.Winners, "items/trophy");
        m_btnChangeAward.sceneObject.SetActive(!Data.IsHideDiySelectBtn());
        Data.RecordCurLayer();
        EndTurn();
    }

    /// <summary>
    /// The flags belong to the data manager, which outlives the window. Were IsTurning left set by
    /// a window destroyed in mid-spin, the next one would open as if it were turning.
    /// </summary>
    protected override void OnDestroy() => Data.IsTurning = Data.IsFindingAward = false;

    protected override void SendDraw(uint count)
    {
        // A new run may have put the player back while he looked on.
        Data.RecordCurLayer();
        // Fixes LastLayer before the request goes out. If player data with another floor arrives
        // ahead of the answer, the light still runs on the layer where the draw was made.
        m_tower.RefreshLayer();
        YongPanNetMgr.PeakActDrawReq(count);
    }

    protected override void ClaimBox(int count) => YongPanNetMgr.TakeRoundsAwardReq(count);

    /// <summary>
    /// Lists the cells of all layers in one run. Cells for which ItemOf finds no award are left
    /// out.
    /// </summary>
    protected override void ShowRules() =>
        ShowRules(
            from cell in Data.GetAllDangWeiEntry().SelectMany(static layer => layer)
            let award = Data.ItemOf(cell)
            where award != null
            select (
                G.R(Texts.Lottery.LayerPrize, cell.DangWei, BootyHelper.GetBaseShowData(award).ItemName, award.AwardItemCnt),
                G.R(Texts.Weapons.GreenAmount, cell.ShowRate)
            ),
            G.R(Texts.Lottery.LayerRules)
        );

    protected override void OnClickClosedBox(CSBootyAwardList awards, Vector2 at) =>
        GameEvent.Get<IWelfareUI>().ShowYongPanRoundsBoxTip(awards, at);

    protected override void OnClickCloseBtn()
    {
        if (CheckStandsStill())
            Close();
    }

    protected override void OnClickSideBtn()
    {
        if (CheckStandsStill())
            UISys.Mgr.ShowWindowAsync<YongPanHuoJiangUI>();
    }

    protected override void OnClickChangeAwardBtn()
    {
        if (CheckStandsStill())
            UISys.Mgr.ShowWindowAsync<YongPanDiySelectUI>();
    }

    /// <summary>
    /// Moves the highlight as well, which Refresh doesn't. New data arriving in mid-spin leads to
    /// Refresh alone, so the highlight stays on the spinning layer until the spin is over. Before
    /// any player data has come, Refresh does nothing and the highlight goes to layer 1.
    /// </summary>
    private void EndTurn()
    {
        Refresh();
        m_tower.RefreshLayer();
    }

    private void Refresh()
    {
        if (Data.YongPanData is not { } state)
            return;
        m_tower.Refresh();
        RefreshBoxes(
            Texts.Lottery.Rounds,
            state.Rounds,
            Data.RoundsAwards.Select(static box => new WheelBox(
                box.Rounds,
                box.BootyAwardList,
                Data.CheckRoundsAwardIsTaken(box.Rounds),
                box.ICON
            )),
            static rounds => G.R(Texts.Lottery.Round, rounds)
        );
        RefreshButtons();
    }
}

public sealed class YongPanDiySelectUI() : PrizeChoiceWindow(ActivityType.ACTIVITY_TYPE_PEAK_ACT)
{
    private CSPeakRewardCfgEntry? m_BootyCfgEntry;

    protected override void OnCreate()
    {
        m_BootyCfgEntry = YongPanDataMgr.Instance.GetMaxBootyCfgEntry();
        var options = m_BootyCfgEntry == null ? [] : YongPanDataMgr.OptionsOf(m_BootyCfgEntry);
        // Without a cell to choose for, the list is empty. IndexOf gives -1 when the current
        // choice is not among the options.
        Offer(options.ConvertAll(static option => option.BootyAwardList), options.IndexOf(YongPanDataMgr.Instance.CurSelect!));
    }

    /// <summary>
    /// The index counts the offered options but is used on OptionalBootyCfgList, so OptionsOf must
    /// keep the order of that list. m_BootyCfgEntry is null when nothing was offered, and then
    /// there is no valid index.
    /// </summary>
    protected override void Choose(int index) =>
        YongPanNetMgr.PeakActSetOptionalBootyReq(m_BootyCfgEntry!, m_BootyCfgEntry!.OptionalBootyCfgList[index].BootyID);
}

/// <summary>Who has reached the top lately.</summary>
[Template("YongPanHuoJiangUI")]
public sealed partial class YongPanHuoJiangUI : UIWindow, IEventWindow
{
    private const SvrAwardHistoryType History = SvrAwardHistoryType.SVR_AWARD_HISTORY_TYPE_PEAK_ACT;

    private List<YongPanHuoJiangItem>? m_items;

    public ActivityType? Event => ActivityType.ACTIVITY_TYPE_PEAK_ACT;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void RegisterEvent() =>
        AddUIEvent<CSNotifySvrAwardHistoryData>(IWelfareUI_Event.OnXianJunbaoKuActRecordChange, Refresh);

    /// <summary>
    /// Fills no rows itself: they are drawn by Refresh when the history arrives as an event.
    /// </summary>
    protected override void OnCreate() => WinnersNetMgr.Ask(History);

    private void Refresh(CSNotifySvrAwardHistoryData data)
    {
        // The event can carry another kind of history, which would otherwise replace the winners
        // shown here.
        if (data.Type != (int)History)
            return;
        AdjustIconNum(ref m_items, data.AwardHistoryCnt, m_tfRows, m_itemRoot);
        for (var i = 0; i < data.AwardHistoryCnt; i++)
            m_items[i].SetValue(data.AwardHistoryList[i]);
        m_goEmpty.SetActive(data.AwardHistoryCnt == 0);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("YongPanHuoJiangUI/m_itemRoot")]
public sealed partial class YongPanHuoJiangItem : UIWindowWidget
{
    public void SetValue(CSSvrAwardHistoryEntry recordData)
    {
        var words = recordData.FormatMsg;
        // The texts use parameters 0 to 2, so at least three are needed: a message with ParamCnt 2
        // hides the row.
        Show(words is { Ret: 0, ParamCnt: > 2 });
        m_textName.text = G.R(Texts.Lottery.Winner, words.Params[0]);
        m_textValue.text = $"{words.Params[1]} ×{words.Params[2]}";
    }
}
