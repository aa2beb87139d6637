/*
 * Holds what the server has told about the lucky wheel, sends the player's requests and opens the
 * window. LuckWheelNetMgr.Init ties the two pushes to LuckWheelDataMgr, which stores them and then
 * raises an ILuckWheelUI event for the windows to redraw. Requests for spins, boxes and the grand
 * prize go out through LuckWheelNetMgr. Their answers leave the counters, the claimed boxes and
 * the chosen prize alone, as those change with the next data push.
 */
namespace Holm.Game;

/// <summary>The lucky wheel: its cells and boxes, and how far the player is.</summary>
public sealed class LuckWheelDataMgr : DataCenterModule<LuckWheelDataMgr>
{
    private const int UsualFreeInterval = 86400;

    /// <summary>
    /// Holds the spin counts at which the claimed boxes stand, not their places in EastHanBoxCfgs.
    /// </summary>
    private List<int> m_gotRewardBoxProgressList = [];

    public List<CSTurnTableGridConfig> EastHanBaseCfgs { get; private set; } = [];
    public List<CSTurnTableBoxConfig> EastHanBoxCfgs { get; private set; } = [];
    public CSTurnTableParamConfig? TurnTableParamCfg { get; private set; }
    public CSTurnTableResouceConfig? ResourceCfg { get; private set; }

    /// <summary>The cell of the grand prize, and the prizes to choose from.</summary>
    public CSTurnTableGridConfig? SSRTurnTableGridCfg { get; private set; }
    public CSTurnTableAwardPoolConfig? TurnTableAwardPoolConfig { get; private set; }
    public uint AwardPoolID { get; private set; }

    /// <summary>All spins of this run.</summary>
    public int CurLotteryCnt { get; private set; }

    /// <summary>Those that count towards the promised grand prize.</summary>
    public int LotteryCnt { get; private set; }
    public int DailyFreeLotteryTime { get; private set; }

    /// <summary>-1 while none is chosen.</summary>
    public int MaxAwardBootyIdx { get; private set; } = -1;
    public List<CSBootyAwardItem> m_bootyAwardList { get; private set; } = [];

    /// <summary>
    /// Builds a new list on each call, empty while no pool is known. BootyCnt says how many entries
    /// of the pool count.
    /// </summary>
    public List<CSBootyAwardList> GrandPrizes => TurnTableAwardPoolConfig is { } pool ? [.. pool.BootyList.Take((int)pool.BootyCnt)] : [];
    /// <summary>
    /// An index of -1 lies outside the list, so the result is null while nothing is chosen.
    /// </summary>
    public CSBootyAwardItem? ChosenPrize => GrandPrizes.ElementAtOrDefault(MaxAwardBootyIdx)?.First();

    /// <summary>
    /// DailyFreeLotteryTime is a moment in server seconds from which the interval runs. With 1000,
    /// an interval of 86400 and a clock at 50000, 37400 seconds remain; from 87400 on the result is
    /// 0 or less.
    /// </summary>
    public int GetRemainFreeTime() =>
        (TurnTableParamCfg?.FreeInterval ?? UsualFreeInterval) + DailyFreeLotteryTime - TimeUtil.GetServerSeconds();

    public bool IsFreeOnce() => RedDots.IsOver(GetRemainFreeTime());

    public bool IsClaimedBox(int lotteryCnt) => m_gotRewardBoxProgressList.Contains(lotteryCnt);

    /// <summary>
    /// A box at 30 spins lights the dot from the 30th spin on, until it is claimed.
    /// </summary>
    public bool GetBoxRed() => EastHanBoxCfgs.Exists(box => !IsClaimedBox(box.LotteryCnt) && box.LotteryCnt <= CurLotteryCnt);

    public bool GetLuckWheelRedAll() => IsFreeOnce() || GetBoxRed();

    public void UpdateEastHanCfg(CSNotifyTurnTableCfg push)
    {
        // The entries are kept after this call, so they come from a copy and not from the message
        // itself.
        var cfg = ProtoUtil.Clone(push);
        EastHanBaseCfgs = [.. cfg.GridCfgList.Take(cfg.GridCfgCnt)];
        EastHanBoxCfgs = [.. cfg.BoxCfgList.Take(cfg.BoxCfgCnt)];
        (TurnTableParamCfg, ResourceCfg) = (cfg.FuncParamCfg, cfg.ResourceCfg);

        // If several cells are marked as final, the last one counts. If none is,
        // SSRTurnTableGridCfg keeps its earlier value while AwardPoolID becomes 0.
        var grand = EastHanBaseCfgs.FindLast(static cell => cell.IsFinalReward == 1);
        SSRTurnTableGridCfg = grand ?? SSRTurnTableGridCfg;
        AwardPoolID = grand?.AwardPoolID ?? 0;
        // Needs AwardPoolID from the line above. Without a matching pool this is null, and
        // GrandPrizes is empty.
        TurnTableAwardPoolConfig = cfg.AwardPoolList.Take(cfg.AwardPoolCnt).FirstOrDefault(pool => pool.AwardPoolID == AwardPoolID);
        GameEvent.Get<ILuckWheelUI>().UpdateLuckWheelCfg();
    }

    // The message names the two counters the other way round.
    public void UpdateEastHanData(CSNotifyTurnTableData data)
    {
        (CurLotteryCnt, LotteryCnt) = (data.LotteryCnt, data.CurrLotteryCnt);
        DailyFreeLotteryTime = (int)data.DailyFreeLotteryTime;
        MaxAwardBootyIdx = data.MaxAwardBootyIdx;
        m_gotRewardBoxProgressList = [.. data.RecvBoxList.Take(data.RecvBoxCnt)];
        GameEvent.Get<ILuckWheelUI>().LuckWheelUpdate();
    }

    public void UpdateEastHanAward(CSBootyAwardList list) => m_bootyAwardList = ProtoUtil.CloneAll(list.AwardItem, list.AwardItemCnt);

    /// <summary>
    /// With these gone, Prices of the window is null, GrandPrizes is empty and the free spin falls
    /// back on UsualFreeInterval.
    /// </summary>
    public override void OnRoleLogout()
    {
        EastHanBaseCfgs = [];
        EastHanBoxCfgs = [];
        m_gotRewardBoxProgressList = [];
        m_bootyAwardList = [];
        TurnTableAwardPoolConfig = null;
        TurnTableParamCfg = null;
        ResourceCfg = null;
    }
}

public sealed class LuckWheelNetMgr : DataCenterModule<LuckWheelNetMgr>
{
    public override void Init()
    {
        Net.On<CSNotifyTurnTableCfg>(LuckWheelDataMgr.Instance.UpdateEastHanCfg);
        Net.On<CSNotifyTurnTableData>(LuckWheelDataMgr.Instance.UpdateEastHanData);
    }

    public void SendTurntableTurnReq(uint turnCount) =>
        Net.Ask<CSTurnTableLotteryRes>(
            new CSTurnTableLotteryReq { LotteryCnt = turnCount },
            static reply =>
            {
                LuckWheelDataMgr.Instance.UpdateEastHanAward(reply.BootyAwardList);
                // The wheel keeps the award list until its pointer has stopped, long after this
                // handler has returned, so it gets a copy.
                GameEvent.Get<ILuckWheelUI>().LuckWheelTurntableTurnSucc(ProtoUtil.Clone(reply));
            }
        );

    public void SendTableBoxAwardReq(int lotteryCnt) =>
        Net.Ask<CSTurnTableRecvAwardRes>(
            new CSTurnTableRecvAwardReq { LotteryCnt = lotteryCnt },
            static reply => BootyHelper.ShowRewards(reply.BootyAwardList)
        );

    /// <summary>
    /// The index counts within GrandPrizes, as MaxAwardBootyIdx does.
    /// </summary>
    public void SendTurnTableChooseBootyReq(int index) =>
        Net.Ask<CSTurnTableChooseBootyRes>(
            new CSTurnTableChooseBootyReq { BootyIDIdx = index },
            static _ =>
            {
                AudioSys.PlayWorn();
                UIManager.ShowTipMsg(Texts.Lottery.Chosen);
            }
        );
}

public sealed class LuckWheelUIController : IUiController
{
    public void RegUIMessage() =>
        GameEvent.AddListener(ILuckWheelUI_Event.ShowLuckWheelUI, static () => UISys.Mgr.ShowFullWindowAsync<LuckWheelUI>());
}
