/*
 * Keeps the state of the treasure wheel and carries its requests to the server.
 * DuShiMiZangNetMgr.Init hands both pushes to DuShiMiZangDataMgr, which stores them and then tells
 * the windows through IWelfareUI. Cells, boxes and parameters are merged into dictionaries by key,
 * while the player's counters and taken boxes are replaced as a whole. The remaining members work
 * out their answers from these on each call, so nothing derived has to be kept in step.
 */
namespace Holm.Game;

/// <summary>The treasure wheel: its cells and boxes, and the player's luck.</summary>
public sealed class DuShiMiZangDataMgr : BaseLogicSys<DuShiMiZangDataMgr>
{
    // A later push writes over cells and boxes, each in its place, and takes none away.
    private readonly OrderedDictionary<uint, CSXianJunActCfgEntry> m_dictCfgEntry = [];
    private readonly OrderedDictionary<uint, CSXianJunCumuBootyCfgEntry> m_dictCumuAwardCfg = [];
    /// <summary>
    /// Filled by UpdateActCfg under the FuncID of the parameter. The properties below give 0 for
    /// one that hasn't come.
    /// </summary>
    private readonly Dictionary<TreasureWheelParam, uint> m_params = [];
    /// <summary>
    /// Holds the turn counts of the boxes already taken, which are also the keys of
    /// m_dictCumuAwardCfg.
    /// </summary>
    private List<uint> m_cumuAwardTakeIDList = [];

    public uint TotalTurnCnt { get; private set; }

    /// <summary>The luck, which brings a grand prize at <see cref="GuaranteedCnt"/>.</summary>
    public uint XianYunValue { get; private set; }
    public uint LastFreeTime { get; private set; }
    /// <summary>
    /// Goes by the cells alone: boxes or parameters without cells don't make it true.
    /// </summary>
    public bool IsInitConfigFinish => m_dictCfgEntry.Count > 0;

    public CurrencyType CostMoneyType => (CurrencyType)m_params.GetValueOrDefault(TreasureWheelParam.CostMoneyType);
    public uint OneCostMoneyCnt => m_params.GetValueOrDefault(TreasureWheelParam.OneCostMoneyCnt);
    public uint MultipCostMoneyCnt => m_params.GetValueOrDefault(TreasureWheelParam.MultipCostMoneyCnt);
    public uint FreeInterval => m_params.GetValueOrDefault(TreasureWheelParam.FreeInterval);
    public uint MultipTurnCnt => m_params.GetValueOrDefault(TreasureWheelParam.MultipTurnCnt);
    public uint GuaranteedCnt => m_params.GetValueOrDefault(TreasureWheelParam.GuaranteedCnt);
    public uint CostItemId => m_params.GetValueOrDefault(TreasureWheelParam.CostItemId);
    public CurrencyType BuyItemMoneyType => (CurrencyType)m_params.GetValueOrDefault(TreasureWheelParam.BuyItemMoneyType);
    public uint ItemPrice => m_params.GetValueOrDefault(TreasureWheelParam.ItemPrice);

    /// <summary>
    /// Widened to long before adding, so that the sum of the two uints can't wrap round. The result
    /// may be negative: 1000 + 86400 - 90000 gives -2600 once the wait is over.
    /// </summary>
    public long SecondsUntilFree => (long)LastFreeTime + FreeInterval - TimeUtil.GetServerSeconds();

    public IReadOnlyDictionary<uint, CSXianJunActCfgEntry> GetActCfgEntryDic() => m_dictCfgEntry;

    public IReadOnlyDictionary<uint, CSXianJunCumuBootyCfgEntry> GetCumuAwardDic() => m_dictCumuAwardCfg;

    public bool IsFreeTurn() => RedDots.IsOver(SecondsUntilFree);

    public bool CheckCumuAwardIsTake(uint cumuCnt) => m_cumuAwardTakeIDList.Contains(cumuCnt);

    /// <summary>
    /// Reaching the count is enough: a box at 10 can be taken from the 10th turn on, once.
    /// </summary>
    public bool CheckCumuAwardCanTake(uint cumuCnt) => TotalTurnCnt >= cumuCnt && !CheckCumuAwardIsTake(cumuCnt);

    /// <summary>
    /// Works on the keys, because each box is stored under the number of turns it needs.
    /// </summary>
    public bool HasCumuAwardCanTake() => m_dictCumuAwardCfg.Keys.Any(CheckCumuAwardCanTake);

    public void UpdateActCfg(CSNotifyXianJunActCfg push)
    {
        // Copies are stored, since the entries outlive the push. The count says how many entries
        // of the list are filled.
        foreach (var cell in ProtoUtil.CloneAll(push.XianJunActCfgList, push.XianJunActCfgCnt))
            m_dictCfgEntry[cell.CellID] = cell;
        foreach (var box in ProtoUtil.CloneAll(push.CumuBootyCfgList, push.CumuBootyCfgCnt))
            m_dictCumuAwardCfg[box.CumuCnt] = box;
        foreach (var param in push.XianJunActParamCfgList.Take((int)push.XianJunActParamCfgCnt))
            m_params[(TreasureWheelParam)param.FuncID] = param.FuncValue;
        // Raised after all three loops, so that listeners don't meet new cells with old
        // parameters.
        GameEvent.Get<IWelfareUI>().OnXianJunBaoKuActCfgChange();
    }

    public void UpdateActData(CSNotifyXianJunActData push)
    {
        TotalTurnCnt = push.TotalTurnCnt;
        XianYunValue = push.XianYunValue;
        LastFreeTime = push.LastFreeTime;
        // The push brings the full list, so boxes missing from it count as not taken.
        m_cumuAwardTakeIDList = [.. push.AwardCumuBootyList.Take((int)push.AwardCumuBootyCnt)];
        GameEvent.Get<IWelfareUI>().OnXianJunBaoKuActDataChange();
    }

    /// <summary>
    /// Emptying the cells also turns IsInitConfigFinish back to false until the next configuration
    /// arrives.
    /// </summary>
    public override void OnRoleLogout()
    {
        m_dictCfgEntry.Clear();
        m_dictCumuAwardCfg.Clear();
        m_cumuAwardTakeIDList.Clear();
        TotalTurnCnt = 0;
        XianYunValue = 0;
        LastFreeTime = 0;
    }
}

public sealed class DuShiMiZangNetMgr : DataCenterModule<DuShiMiZangNetMgr>
{
    private static IWelfareUI Tell => GameEvent.Get<IWelfareUI>();

    public override void Init()
    {
        // The data manager is looked up anew for each push, not bound once when Init runs.
        Net.On<CSNotifyXianJunActCfg>(static push => DuShiMiZangDataMgr.Instance.UpdateActCfg(push));
        Net.On<CSNotifyXianJunActData>(static push => DuShiMiZangDataMgr.Instance.UpdateActData(push));
    }

    /// <summary>The window can't be closed until the rewards are shown, or the spin has failed.</summary>
    public void ReqXianJunActTurn(uint turnCount)
    {
        // Locks the window before the request leaves, so that it can't be closed while the answer
        // is under way. A failure unlocks it here; after a success this method leaves it locked,
        // and unlocking is up to those who handle the result.
        Tell.OnSetXianJunClose(false);
        Net.Ask<CSXianJunActTurnRes>(
            new CSXianJunActTurnReq { TurnCnt = turnCount },
            static reply => Tell.OnXianJunBaoKuTurnResult(ProtoUtil.Clone(reply)),
            failed: static () => Tell.OnSetXianJunClose(true)
        );
    }

    /// <summary>
    /// Shows the rewards but doesn't mark the box as taken. That comes with the next
    /// CSNotifyXianJunActData.
    /// </summary>
    public void ReqGetXianJunActBoxAward(uint needTurnCnt) =>
        Net.Ask<CSGetXianJunActBoxAwardRes>(
            new CSGetXianJunActBoxAwardReq { CumuCnt = needTurnCnt },
            static reply => BootyHelper.ShowRewards(reply.BootyAwardList)
        );
}
