/*
 * Keeps what the server has told about the mirror duel and answers the windows' questions from it.
 * The Update methods copy messages into plans, slots, rivals, records and counters, and those for
 * the main and the match data then raise an event so that windows redraw. The queries work out
 * from these the fights left, the cost of the plan, claimable rewards and the red dot. Places are
 * kept as numbers from 1, and whoever has none gets one more than the last mirror. OnRoleLogout
 * clears it all, so the next role starts without the former one's data.
 */
using static ResDef.VirtualFightFuncID;

namespace Holm.Game;

/// <summary>The mirror duel: the player's plans, guards and claims, his rivals and his records.</summary>
public sealed class VirtualFightDataMgr : BaseLogicSys<VirtualFightDataMgr>
{
    public const ActivityType Activity = ActivityType.ACTIVITY_TYPE_VIRTUAL_FIGHT;

    private readonly Dictionary<byte, VirtualFightPlanData> m_dicPlanData = [];
    /// <summary>
    /// The highest unlocked unit id of each type; units with lower ids of that type count as
    /// unlocked too.
    /// </summary>
    private readonly Dictionary<int, uint> m_dictUnLockUnitTypeToMaxId = [];
    /// <summary>
    /// True once the main data has arrived. Until then there is no red dot and nothing can be
    /// bought.
    /// </summary>
    private bool m_isTold;
    /// <summary>
    /// The player's own slots, and those of the rival queried last.
    /// </summary>
    private List<VirFightSlotData> m_mySlotDataList = [],
        m_tempSlotDataList = [];
    private List<VirFightPlayerInfoData> m_matchPlayerInfoData = [];
    /// <summary>
    /// Null when the server names nobody.
    /// </summary>
    private VirFightPlayerInfoData? m_saoDangPlayerInfoData;

    public static CSGamePlayCfgEntry? Rules => ChallengeDataMgr.Instance.GetChallengeActCfgsBySysOpenID(FuncType.FUNC_TYPE_VIRTUAL_FIGHT);
    public static bool IsOpen => ActivityDataMgr.Instance.IsActivtyOpen(Activity);

    /// <summary>The best tier that was paid; 0 for none.</summary>
    public int RecvMaxRankAward { get; set; }
    public byte CurrWeaponPlan { get; set; }
    public int LastDrawHangBootyTime { get; set; }
    public byte DailyRewardGet { get; set; }
    public int DailyRefreshCnt { get; private set; }
    public int LastRefreshTime { get; private set; }

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<CSVirtualFightBattleRecordEntry> BattleRecords { get; private set; } = [];
    public IReadOnlyList<CSVirtualFightMaxRankAwardCfg> MaxRankAwardCfgs { get; private set; } = [];

    /// <summary>
    /// The best place reached, where a smaller number is better; 0 means none so far.
    /// </summary>
    public int MaxRank { get; private set; }

    /// <summary>Fights ever, fights today, and those that were bought and that items have brought today.</summary>
    public int TotalChangeCnt { get; private set; }
    public int TodayChangeUnitCnt { get; private set; }
    public int ToadyBuyChangeCnt { get; private set; }
    public int ItemAddChangeCnt { get; private set; }

    /// <summary>
    /// A tier can be claimed if the best place is at least as good and no equal or better tier was
    /// claimed. With best place 80 and tier 500 claimed, tier 100 can be claimed, tier 500 is done
    /// and tier 50 is out of reach.
    /// </summary>
    public bool HasMaxRankAward => MaxRankAwardCfgs.Any(tier => GetMaxRankState(tier.MaxRank) == VirtualFightMaxRankState.CanGet);
    public bool HasRed => m_isTold && (CheckRewardIsFull() || HasMaxRankAward || CheckSlotRed() || CheckUnitCanUnLock());

    public static int Param(VirtualFightFuncID id) => VirtualFightCfgMgr.Instance.GetIntParam(id);

    public void UpdateVirFightData(CSNotifyVirtualFightData notify)
    {
        m_isTold = true;
        MaxRank = notify.HighestRank;
        (TotalChangeCnt, TodayChangeUnitCnt) = (notify.ChallengeCnt, notify.DailyChallengeCnt);
        (ToadyBuyChangeCnt, ItemAddChangeCnt) = (notify.DailyBuyChallengeCnt, notify.ItemAddChallengeCnt);
        RecvMaxRankAward = notify.RecvHighestRankAward;
        CurrWeaponPlan = notify.CurrWeaponPlan;
        LastDrawHangBootyTime = notify.LastRecvHangBootyTime;
        DailyRewardGet = notify.RecvDailyAward;
        // The count tells how many entries of the list are valid. A plan that isn't among them
        // keeps what was stored before.
        foreach (var plan in notify.PlanList.Take(notify.PlanCnt))
            m_dicPlanData[plan.Plan] = new VirtualFightPlanData(
                plan.Plan,
                [
                    .. plan
                        .WeaponList.Take(plan.WeaponCnt)
                        .Select(static weapon => new VirtualFightPlanWeaponData(weapon.ItemID, weapon.MergeLevel, weapon.Pos)),
                ]
            );
        // Slots are built from the configuration the first time and reused later, so a slot that
        // the message leaves out keeps its state.
        m_mySlotDataList = Manned(m_mySlotDataList.Count > 0 ? m_mySlotDataList : NewSlots(), notify.SlotList.Take(notify.SlotCnt));
        foreach (var kind in notify.UnLockDefUnitList.Take(notify.UnLockDefUnitCnt))
            UpdateUnLockUnitTypeToMaxId(kind.Type, kind.UnitID);
        // Raised last, so that listeners see all the new values together.
        GameEvent.Get<IChallenge>().UpdateVirFightData();
    }

    public void UpdateVirFightMatchData(CSVirtualFightNotifyMatchData data)
    {
        (DailyRefreshCnt, LastRefreshTime) = (data.DailyRefreshCnt, data.LastRefreshTime);
        m_matchPlayerInfoData = [.. data.MatchList.Take(data.MatchCnt).Select(ToRival)];
        // A role id of 0 marks an empty entry.
        m_saoDangPlayerInfoData = data.SaoDangPlayer.BaseShowData.RoleID != 0 ? ToRival(data.SaoDangPlayer) : null;
        GameEvent.Get<IChallenge>().OnVirFightMatchDataUpdate();

        static VirFightPlayerInfoData ToRival(CSVirtualFightMatchEntry entry) =>
            new(entry.BaseShowData, entry.Rank) { CanChallenge = true };
    }

    public void UpdateBattleRecordData(CSVirtualFightNotifyBattleRecordData data) =>
        BattleRecords = [.. ProtoUtil.CloneAll(data.BattleRecordList, data.BattleRecordCnt)];

    public void UpdateMaxRankAwardCfg(CSVirtualFightNotifyCfg cfg) =>
        MaxRankAwardCfgs = [.. ProtoUtil.CloneAll(cfg.MaxRankAwardCfgList, cfg.MaxRankAwardCfgCnt)];

    /// <summary>
    /// Starts from new slots, unlike the player's own, so that no guard of an earlier rival is left
    /// standing.
    /// </summary>
    public void UpdateQueryUnitData(CSVirtualFightGetFightPlanRes res) =>
        m_tempSlotDataList = Manned(NewSlots(), res.SlotList.Take(res.SlotCnt));

    public void UpdateUnLockUnitTypeToMaxId(int unitType, uint maxId) => m_dictUnLockUnitTypeToMaxId[unitType] = maxId;

    /// <summary>
    /// The slot becomes open and empty, so from then on it counts as one that can be manned.
    /// </summary>
    public void UnLockSlotUpdateData(uint slotId) => m_mySlotDataList.Find(slot => slot.SlotId == slotId)?.UpdateSlotData(0, true);

    public override void OnRoleLogout()
    {
        m_dicPlanData.Clear();
        m_dictUnLockUnitTypeToMaxId.Clear();
        m_saoDangPlayerInfoData = null;
        m_isTold = false;
        MaxRank = TotalChangeCnt = TodayChangeUnitCnt = ToadyBuyChangeCnt = ItemAddChangeCnt = 0;
        m_mySlotDataList = [];
        m_tempSlotDataList = [];
        m_matchPlayerInfoData = [];
        (BattleRecords, MaxRankAwardCfgs) = ([], []);
        RecvMaxRankAward = 0;
        LastDrawHangBootyTime = 0;
        DailyRefreshCnt = 0;
        LastRefreshTime = 0;
        CurrWeaponPlan = 0;
        DailyRewardGet = 0;
    }

    /// <summary>
    /// The sum is null without rules, and the ?? then covers the whole of it. With 5 free, 2 bought
    /// and 1 from items the limit is 8; after 6 fights GetTodayCanFightCnt gives 2.
    /// </summary>
    public int GetTodayCanFightMaxCnt() => Rules?.DailyFreeChallengeCnt + ToadyBuyChangeCnt + ItemAddChangeCnt ?? 0;

    public int GetTodayCanFightCnt() => Rules == null ? 0 : GetTodayCanFightMaxCnt() - TodayChangeUnitCnt;

    public int GetToDayCanBuyCnt() => m_isTold && Rules != null ? (int)Rules.DailyBuyChallengeCnt - ToadyBuyChangeCnt : 0;

    /// <summary>
    /// The server's 0 becomes the number of mirrors plus 1, so those without a place sort behind
    /// everybody who has one.
    /// </summary>
    public int GetRankVal(int fromSvrRank) => fromSvrRank > 0 ? fromSvrRank : Param(VIRTUAL_FIGHT_INIT_ROBOT_CNT) + 1;

    /// <summary>
    /// Pass true for a number straight from the server; one from VirFightPlayerInfoData.Rank has
    /// been converted already.
    /// </summary>
    public string GetRankStr(int rankVal, bool fromSvrRank) =>
        (fromSvrRank ? GetRankVal(rankVal) : rankVal) is var rank && HasPlace(rank) ? $"{rank}" : G.R(Texts.Duel.Unranked);

    /// <summary>Behind the last mirror all stand without one.</summary>
    public static bool HasPlace(int rank) => rank >= 1 && rank <= Param(VIRTUAL_FIGHT_INIT_ROBOT_CNT);

    public List<VirFightPlayerInfoData> GetMatchDataList() => m_matchPlayerInfoData;

    /// <summary>The rival who is beaten without a fight.</summary>
    public VirFightPlayerInfoData? GetSaoDangPlayerInfoData() => m_saoDangPlayerInfoData;

    /// <summary>
    /// False for everybody while there is no such rival, because null equals no role id.
    /// </summary>
    public bool IsSwept(VirFightPlayerInfoData rival) => m_saoDangPlayerInfoData?.RoleId == rival.RoleId;

    /// <summary>The guards of the rival who was asked for last.</summary>
    public List<VirFightSlotData> GetVirFightUnitDataListByQuery() => m_tempSlotDataList;

    public List<VirFightSlotData> GetMySlotDataList() => m_mySlotDataList;

    public VirtualFightPlanData? GetPlanData(byte plan) => m_dicPlanData.GetValueOrDefault(plan);

    public IReadOnlyList<VirtualFightPlanWeaponData>? GetCurPlanWeaponList() => GetPlanData(CurrWeaponPlan)?.WeaponList;

    public bool CheckPlanHasWeapon() => GetCurPlanWeaponList()?.Count > 0;

    /// <summary>
    /// Copies of the same weapon and level climb their price ladder, so the plan is priced as a
    /// whole. An empty plan costs 0, which is why CheckPlanHasWeapon is a test of its own; a
    /// missing plan or player gives false.
    /// </summary>
    public bool CheckPlanWeaponCost() =>
        GetCurPlanWeaponList() is { } weapons
        && PlayerData.Current?.GetMoney(CurrencyType.CURRENCY_VIRTUAL_FIGHT_COIN)
            >= VirtualFightPlanData.CostOf(weapons.Select(static weapon => (weapon.ItemID, (int)weapon.MergeLevel)));

    /// <summary>
    /// 0 for a type of which nothing is unlocked.
    /// </summary>
    public uint GetMaxUnitIdCurUnLockUnitType(int unitType) => m_dictUnLockUnitTypeToMaxId.GetValueOrDefault(unitType);

    /// <summary>
    /// Looks for a unit above the highest unlocked one that has an unlock condition and whose
    /// number of fights has been reached. A type without units gives false.
    /// </summary>
    public bool CheckUnitCanUnLockCurType(int unitType) =>
        VirtualFightCfgMgr
            .Instance.GetDefUnitCfgListByUnitType((byte)unitType)
            ?.Exists(unit =>
                unit.UnitID > GetMaxUnitIdCurUnLockUnitType(unitType) && unit.UnlockType != 0 && unit.UnlockParam <= TotalChangeCnt
            ) == true;

    public bool CheckUnitCanUnLock() => Enum.GetValues<VirtualFightSlotType>().Any(type => CheckUnitCanUnLockCurType((int)type));

    /// <summary>
    /// Calls for attention if a slot can be opened, or if an open one stands empty.
    /// </summary>
    public bool CheckSlotRed() => m_mySlotDataList.Exists(static slot => slot.CanUnLock() || slot.CanPlanFight());

    public bool CheckCanPlanFight() => m_mySlotDataList.Exists(static slot => slot.CanPlanFight());

    /// <summary>
    /// Passes on the seconds left until the income stops growing: last claimed at 1000 with a limit
    /// of 3600, at 4700 it is -100. The cast keeps the sum from overflowing an int.
    /// </summary>
    public bool CheckRewardIsFull() =>
        IsOpen && RedDots.IsOver((long)LastDrawHangBootyTime + Param(VIRTUAL_FIGHT_HANG_MAX_TIME) - TimeUtil.GetServerSeconds());

    /// <summary>
    /// One fight today earns the daily reward, as long as it hasn't been claimed.
    /// </summary>
    public bool CheckDailyReward() => TodayChangeUnitCnt >= 1 && DailyRewardGet == 0;

    /// <summary>Of the tier that asks for this place.</summary>
    public VirtualFightMaxRankState GetMaxRankState(int low) =>
        MaxRank == 0 || MaxRank > low ? VirtualFightMaxRankState.CantGet
        : RecvMaxRankAward != 0 && RecvMaxRankAward <= low ? VirtualFightMaxRankState.HasGet
        : VirtualFightMaxRankState.CanGet;

    private static List<VirFightSlotData> NewSlots() =>
        VirtualFightCfgMgr.Instance.GetSlotCfgList().ConvertAll(static row => new VirFightSlotData(row));

    /// <summary>
    /// Changes the given slots in place and returns the same list. Being named in the message is
    /// what opens a slot, even with unit 0; an id that no slot has is passed over.
    /// </summary>
    private static List<VirFightSlotData> Manned(List<VirFightSlotData> slots, IEnumerable<CSVirtualFightSlotEntry> guards)
    {
        foreach (var guard in guards)
            slots.Find(slot => slot.SlotId == guard.SlotID)?.UpdateSlotData(guard.UnitID, true);
        return slots;
    }
}
