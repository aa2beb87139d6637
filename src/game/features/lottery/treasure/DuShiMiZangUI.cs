/*
 * Runs the treasure wheel window: it asks the server for spins and box gifts, and draws what the
 * data manager and the pushed events bring back. A spin leaves through SendDraw; its result
 * returns as an event and goes to the wheel page, which runs a light to the prize and then shows
 * the awards. The page announces the start and end of a turn through IWelfareUI, and showing the
 * awards also turns the close button on again. The winners are asked for when the window is
 * created and then at intervals, and an answer of the right type refills the rows.
 */
using System.Text.RegularExpressions;

namespace Holm.Game;

/// <summary>The treasure wheel in its cave, with the latest winners below it.</summary>
public sealed class DuShiMiZangUI() : WheelWindow(ActivityType.ACTIVITY_TYPE_XIANJUN_ACT)
{
    private const SvrAwardHistoryType History = SvrAwardHistoryType.SVR_AWARD_HISTORY_TYPE_XIANJUN;
    private const float RecordInterval = 10;

    private XianJunBaoKuWheelPage m_wheelPage = null!;
    private List<XianJunBaoKuUIRecordItem>? m_recordItemList;
    /// <summary>
    /// Seconds since the winners were last asked for or a history push last came; both set it back
    /// to zero.
    /// </summary>
    private float m_reqTimer;

    protected override WheelPrices Prices => new(Data.CostItemId, Data.MultipTurnCnt, Data.BuyItemMoneyType, Data.ItemPrice);
    protected override long SecondsUntilFree => Data.SecondsUntilFree;
    protected override bool IsTurning => m_wheelPage.IsTurning;
    protected override ref int SkipFlag => ref Saved.IsSkipDuShiMiZangAnim;

    private static DuShiMiZangDataMgr Data => DuShiMiZangDataMgr.Instance;

    /// <summary>
    /// The back key obeys the same lock as the close button, which OnSetXianJunClose turns on and
    /// off.
    /// </summary>
    public override void OnBackKey()
    {
        if (m_btnClose.interactable)
            Close();
    }

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        AddUIEvent(IWelfareUI_Event.OnXianJunBaoKuActDataChange, Refresh);
        // IsSkipping is read when the result arrives, so a choice changed after the spin was sent
        // still counts.
        AddUIEvent<CSXianJunActTurnRes>(IWelfareUI_Event.OnXianJunBaoKuTurnResult, res => m_wheelPage.SetTargetList(res, IsSkipping));
        AddUIEvent<CSNotifySvrAwardHistoryData>(IWelfareUI_Event.OnXianJunbaoKuActRecordChange, RefreshRecord);
        AddUIEvent<bool>(IWelfareUI_Event.OnSetXianJunClose, isOn => m_btnClose.interactable = isOn);
    }

    protected override void OnCreate()
    {
        // The page has to exist before Refresh runs, since Refresh and IsTurning both reach into
        // it.
        m_wheelPage = Open<XianJunBaoKuWheelPage>(Texts.Lottery.TreasureWheel, "wheel-cave", SysEffectSoundID.SysSoundMiZang);
        ShowSide(Texts.Lottery.Exchange, "features/shop");
        m_scrollRecords.sceneObject.SetActive(true);
        WinnersNetMgr.Ask(History);
        Refresh();
    }

    protected override void OnUpdate()
    {
        // The time is added before the countdown is tested, so it also grows while the countdown
        // stands still. Once past 10 seconds, the next ask goes out in the first frame in which
        // the countdown runs.
        if ((m_reqTimer += Time.deltaTime) < RecordInterval || !m_textTime.IsRunning)
            return;
        m_reqTimer = 0;
        WinnersNetMgr.Ask(History);
    }

    protected override void OnClickLottery(LotteryType type)
    {
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundMiZangClick);
        // Until the configuration is complete a tap earns only a message and never reaches the
        // base class, so no spin is sent from here.
        if (Data.IsInitConfigFinish)
            base.OnClickLottery(type);
        else
            UIManager.ShowTipMsg(Texts.Lottery.WheelNotReady);
    }

    protected override void SendDraw(uint count) => DuShiMiZangNetMgr.Instance.ReqXianJunActTurn(count);

    protected override void ClaimBox(int count) => DuShiMiZangNetMgr.Instance.ReqGetXianJunActBoxAward((uint)count);

    protected override void ShowRules() =>
        ShowRules(
            Data.GetActCfgEntryDic().Values.Select(static cell => (NameOf(cell.BootyList.AwardItem[0]), cell.ShowRate)),
            G.R(Texts.Lottery.TreasureRules, Data.GuaranteedCnt)
        );

    protected override void OnClickSideBtn() => Exchanges.Open(ShopType.SHOP_TYPE_XIANJUN_ACT, CurrencyType.CURRENCY_XIANJUN_BAOJIN);

    /// <summary>
    /// Reads everything afresh from the data manager, so it may run at any time after the page is
    /// open. A box's CumuCnt is both its threshold and the key by which its taken mark is found.
    /// </summary>
    private void Refresh()
    {
        m_wheelPage.RefreshLuck();
        RefreshBoxes(
            Texts.Lottery.Spins,
            Data.TotalTurnCnt,
            Data.GetCumuAwardDic()
                .Values.Select(static box => new WheelBox((int)box.CumuCnt, box.BootyList, Data.CheckCumuAwardIsTake(box.CumuCnt)))
        );
        RefreshButtons();
    }

    private void RefreshRecord(CSNotifySvrAwardHistoryData data)
    {
        // Any history push starts the wait anew, even one of another type that the next check
        // drops.
        m_reqTimer = 0;
        if (data.Type != (int)History)
            return;
        AdjustIconNum(ref m_recordItemList, data.AwardHistoryCnt, m_rectRecordNode, m_itemRecord);
        // The list is read backwards: with 3 entries, row 0 gets entry 2 and row 2 gets entry 0.
        for (var i = 0; i < data.AwardHistoryCnt; i++)
            m_recordItemList[i].UpdateItem(data.AwardHistoryList[data.AwardHistoryCnt - 1 - i]);
    }
}

[Template("WheelWindow/m_itemRecord")]
public sealed partial class XianJunBaoKuUIRecordItem : UIWindowWidget
{
    /// <summary>The server's line with its parameters filled in. Braces that name none stay as they are.</summary>
    public static string LineOf(CSSvrAwardHistoryEntry record) =>
        Regex.Replace(record.Msg, @"\{([0-7])\}", place => record.FormatMsg.Params[place.Groups[1].Value[0] - '0']);

    /// <summary>
    /// A record whose Ret is not 0 hides its row. LineOf takes a single digit from 0 to 7 between
    /// braces: {3} becomes Params[3], while {8} and {12} stay in the text.
    /// </summary>
    public void UpdateItem(CSSvrAwardHistoryEntry recordData)
    {
        Show(recordData.FormatMsg.Ret == 0);
        m_textRecord.text = LineOf(recordData);
    }
}

/// <summary>Twelve prizes on a ship's wheel, and the luck in its hub.</summary>
[Template("XianJunBaoKuWheelPage")]
public sealed partial class XianJunBaoKuWheelPage : UIWindowWidget
{
    private readonly RunningLight m_light = new(fastLaps: 2, fastWait: 0.01f, slowdown: 0.005f);
    /// <summary>
    /// A cell's place here equals its place among the child nodes and is the index the light works
    /// with; Id is the server's name for it.
    /// </summary>
    private readonly List<(uint Id, WheelCell Cell)> m_LuckWheelItems = [];
    private CSXianJunActTurnRes? m_curTurnResult;

    public bool IsTurning => m_light.IsTurning;

    public void RefreshLuck() => m_progressLuck.Set(DuShiMiZangDataMgr.Instance.XianYunValue, DuShiMiZangDataMgr.Instance.GuaranteedCnt);

    /// <summary>Of several spins it shows the first.</summary>
    public void SetTargetList(CSXianJunActTurnRes res, bool isSkipAnim)
    {
        // Kept first, because ShowAwards reads it, either at once or when the light has stopped.
        m_curTurnResult = res;
        var cells = m_LuckWheelItems.Count;
        // Without an animation no turn is announced, so WheelIsTurning is raised neither with true
        // nor with false.
        if (isSkipAnim || cells == 0)
        {
            ShowAwards();
            return;
        }
        // An id that no cell carries gives -1, which becomes 0: the light then stops on the first
        // cell, while the awards shown are still those of the reply.
        var target = Math.Max(m_LuckWheelItems.FindIndex(item => item.Id == res.HitCellList.HitCellID[0]), 0);
        m_light.Start(cells, DEngineUtil.RandomRangeInt(0, cells), target, Highlight, EndTurn);
        GameEvent.Get<IWelfareUI>().WheelIsTurning(true);
    }

    protected override void OnCreate()
    {
        // Entries beyond the number of child nodes get no cell, which keeps GetChild within its
        // range.
        foreach (var (i, entry) in DuShiMiZangDataMgr.Instance.GetActCfgEntryDic().Values.Take(m_tfItemNode.childCount).Index())
        {
            var cell = CreateWidgetByType<WheelCell>(m_tfItemNode.GetChild(i))!;
            cell.SetValue(entry.BootyList.First(), entry.CellType != 0);
            m_LuckWheelItems.Add((entry.CellID, cell));
        }
    }

    protected override void OnUpdate() => m_light.Update();

    /// <summary>
    /// Hiding the page in mid-turn ends the turn at once, so the player still sees the awards and
    /// the close button comes back. Without the check, hiding an idle page would show old awards,
    /// or fail when there has been no spin.
    /// </summary>
    protected override void OnHidden()
    {
        if (IsTurning)
            EndTurn();
    }

    private void Highlight(WheelStepData step)
    {
        m_LuckWheelItems[step.index].Cell.Flash();
        // The margin of 0.01 counts a wait just short of PulseWait as settling; steps with a
        // shorter wait get the running sound.
        var isSettling = step.waitTime + 0.01f >= RunningLight.PulseWait;
        AudioSys.GameMgr.PlayUISoundEffect(isSettling ? SysEffectSoundID.SysSoundMiZangDingGe : SysEffectSoundID.SysSoundMiZangZouGe);
    }

    private void EndTurn()
    {
        m_light.Stop();
        GameEvent.Get<IWelfareUI>().WheelIsTurning(false);
        ShowAwards();
    }

    private void ShowAwards()
    {
        BootyHelper.ShowRewards(m_curTurnResult!.BootyAwardList);
        GameEvent.Get<IWelfareUI>().OnSetXianJunClose(true);
    }
}
