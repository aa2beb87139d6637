/*
 * Runs the window of the lucky wheel and the one for choosing its grand prize. SendDraw asks
 * LuckWheelNetMgr for spins, and the answer comes back as an event that starts LuckWheelItem. New
 * player data raises LuckWheelUpdate, which redraws cells, promise, boxes and buttons from
 * LuckWheelDataMgr. The wheel must exist before that, since even IsTurning asks it.
 */
namespace Holm.Game;

/// <summary>The lucky wheel at the fair. It may be left in mid-spin: the rewards are paid already.</summary>
public sealed class LuckWheelUI() : WheelWindow(ActivityType.ACTIVITY_TYPE_EAST_HAN_TREASURY)
{
    private LuckWheelItem m_luckWheelItem = null!;

    /// <summary>
    /// Null until the parameters have come from the server.
    /// </summary>
    protected override WheelPrices? Prices =>
        Data.TurnTableParamCfg is { } cfg
            ? new(cfg.CostItemID, cfg.MultyTurnCnt, (CurrencyType)cfg.CostMoneyType, cfg.CostMoneyCntOnce)
            : null;
    protected override long SecondsUntilFree => Data.GetRemainFreeTime();
    protected override bool IsTurning => m_luckWheelItem.IsTurning;
    protected override ref int SkipFlag => ref Saved.IsSkipSuperWelfareWheelAnim;

    private static LuckWheelDataMgr Data => LuckWheelDataMgr.Instance;

    public override void OnBackKey() => OnClickCloseBtn();

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        AddUIEvent<CSTurnTableLotteryRes>(
            ILuckWheelUI_Event.LuckWheelTurntableTurnSucc,
            res => m_luckWheelItem.TurnTableSucc(res, IsSkipping)
        );
        AddUIEvent(ILuckWheelUI_Event.LuckWheelUpdate, LuckWheelUpdate);
    }

    protected override void OnCreate()
    {
        m_luckWheelItem = Open<LuckWheelItem>(Texts.Lottery.LuckyWheel, "wheel-fair", SysEffectSoundID.SysSoundZhuanPan_Enter);
        m_luckWheelItem.InitLuckWheel();
        m_goPromise.SetActive(true);
        LuckWheelUpdate();
    }

    protected override void SendDraw(uint count) => LuckWheelNetMgr.Instance.SendTurntableTurnReq(count);

    protected override void ClaimBox(int count) => LuckWheelNetMgr.Instance.SendTableBoxAwardReq(count);

    protected override void OnClickCloseBtn()
    {
        // Comes before Close, so that the rewards of an unfinished spin are still shown. It does
        // nothing when the wheel stands still.
        m_luckWheelItem.EndTurn();
        Close();
    }

    /// <summary>
    /// The grand prize keeps its line even when none is chosen, with a text about the own choice in
    /// place of a name. Other cells without an award are left out.
    /// </summary>
    protected override void ShowRules() =>
        ShowRules(
            from cell in Data.EastHanBaseCfgs
            let award = cell.IsFinalReward == 1 ? Data.ChosenPrize : cell.BootyList.First()
            where award != null || cell.IsFinalReward == 1
            select (award == null ? G.R(Texts.Lottery.OwnChoice, 1) : NameOf(award), cell.ShowRate),
            G.R(Texts.Lottery.WheelRules)
        );

    private void LuckWheelUpdate()
    {
        // Must come first, because GrandPrize below reads what the cells show.
        m_luckWheelItem.UpdateLuckWheel();
        m_textSSRRewardTip.text = m_luckWheelItem.GrandPrize?.ItemName ?? G.R(Texts.Lottery.GrandPrize);
        // Counts down with LotteryCnt: a LotteryMaxCnt of 100 and 37 spins leave 63. The boxes
        // below go by CurLotteryCnt, the spins of the whole run.
        m_textSSRTitle.text = Data.SSRTurnTableGridCfg is { } grand
            ? G.R(Texts.Lottery.SpinsUntilGrandPrize, grand.LotteryMaxCnt - Data.LotteryCnt)
            : "";
        RefreshBoxes(
            Texts.Lottery.Spins,
            Data.CurLotteryCnt,
            Data.EastHanBoxCfgs.Select(static box => new WheelBox(box.LotteryCnt, box.BootyList, Data.IsClaimedBox(box.LotteryCnt)))
        );
        RefreshButtons();
    }
}

public sealed class LuckWheelSSRSelectUI() : PrizeChoiceWindow(ActivityType.ACTIVITY_TYPE_EAST_HAN_TREASURY)
{
    protected override void OnCreate()
    {
        var data = LuckWheelDataMgr.Instance;
        if (data.TurnTableAwardPoolConfig == null)
            UIManager.ShowTipMsg(Texts.Lottery.BadWheel);
        // With nothing chosen yet, -1 becomes 0, so the first prize is passed as the current one.
        // Without a pool the list is empty.
        Offer(data.GrandPrizes, Math.Max(data.MaxAwardBootyIdx, 0));
    }

    protected override void Choose(int index) => LuckWheelNetMgr.Instance.SendTurnTableChooseBootyReq(index);
}
