/*
 * Keeps the challenge modes' settings from the server and tells whether any mode deserves a red
 * mark. ChallengeNetMgr receives the settings and hands them to ChallengeDataMgr, which replaces
 * its table and then raises an event. It also sends the requests for sweeps and for buying
 * attempts.
 */
namespace Holm.Game;

/// <summary>The daily rules of the challenge modes.</summary>
public sealed partial class ChallengeDataMgr : DataCenterModule<ChallengeDataMgr>
{
    private readonly Dictionary<FuncType, CSGamePlayCfgEntry> m_gamePlayCfg = [];

    /// <summary>
    /// The wait is worked out in the server's local time, because the reset is a time of its day,
    /// but added to the unshifted clock. With 600 seconds to go, the result is now + 600.
    /// </summary>
    public static int GetNextRefreshTime()
    {
        var now = TimeUtil.GetServerSeconds();
        var reset = Params.Int(FuncIdDef.DayResetTime);
        return now + TimeUtil.GetHowManySecondToNextTime((int)TimeUtil.UTCToSvrLocalSec(now), reset);
    }

    /// <summary>Whether any mode has something for the player now.</summary>
    public static bool HasRed() =>
        IsOpen(FuncType.FUNC_TYPE_TRIAL) && ShiLianZhiDiDataMgr.Instance.IsUnplayed
        || IsOpen(FuncType.FUNC_TYPE_TOWER) && ClimbTowerDataMgr.Instance.AttemptsLeft > 0
        || IsOpen(FuncType.FUNC_TYPE_WORLD_BOSS, ActivityType.ACTIVITY_TYPE_WORLD_BOSS) && WorldBossDataMgr.Instance.AttemptsLeft > 0
        || StarChallengeDataMgr.Instance.NeedRed(true)
        || IsOpen(FuncType.FUNC_TYPE_GOLD_MATCH, ActivityType.ACTIVITY_TYPE_GOLD_MATCH) && GoldMatchDataMgr.Tickets > 0
        || IsOpen(FuncType.FUNC_TYPE_VIRTUAL_FIGHT, ActivityType.ACTIVITY_TYPE_VIRTUAL_FIGHT) && VirtualFightDataMgr.Instance.HasRed;

    public CSGamePlayCfgEntry? GetChallengeActCfgsBySysOpenID(FuncType funcType) => m_gamePlayCfg.GetValueOrDefault(funcType);

    public void UpdatePlayerChallengeData(CSNotifyGamePlayCfg push)
    {
        // A push replaces the whole table, so modes it leaves out are gone afterwards. Only the
        // first CfgCnt entries count.
        m_gamePlayCfg.Clear();
        foreach (var entry in push.CfgList.Take((int)push.CfgCnt))
            m_gamePlayCfg[(FuncType)entry.SystemID] = ProtoUtil.Clone(entry);
        GameEvent.Get<IBattleUI>().OnPlayerChallengeDataUpdate();
    }

    public override void OnRoleLogout() => m_gamePlayCfg.Clear();

    /// <summary>
    /// The function must be unlocked and, where an activity is given, that must be running; without
    /// one, the second test is skipped.
    /// </summary>
    private static bool IsOpen(FuncType function, ActivityType? activity = null) =>
        FuncOpenMgr.Instance.CheckFuncOpen(function) && (activity is not { } days || ActivityDataMgr.Instance.IsActivtyOpen(days));
}

public sealed class ChallengeNetMgr : DataCenterModule<ChallengeNetMgr>
{
    public override void Init()
    {
        Net.On<CSNotifyGamePlayCfg>(static push => ChallengeDataMgr.Instance.UpdatePlayerChallengeData(push));
    }

    public static void SaoDangReq(ChapterType chapterType) =>
        Net.Ask<CSGamePlaySaoDangRes>(
            new CSGamePlaySaoDangReq { ChapterType = (int)chapterType },
            static reply => GameEvent.Get<ICommUI>().ShowGetRewardUI(reply.BootyList, true, false)
        );

    /// <param name="isSwap">A sweep follows the purchase.</param>
    public void ChallengeActBuyCountReq(ChapterType chapterType, bool isSwap) =>
        Net.Ask<CSGamePlayBuyChallengeRes>(
            new CSGamePlayBuyChallengeReq { ChapterType = (int)chapterType, SaoDang = (byte)(isSwap ? 1 : 0) },
            static reply =>
            {
                GameEvent.Get<IWorldBossUI>().ChallengeActBuyCountRes(reply.ChapterType);
                // The reply decides on the sweep, not isSwap, so it is asked for only once the
                // purchase has been answered and announced.
                if (reply.SaoDang != 0)
                    SaoDangReq((ChapterType)reply.ChapterType);
            }
        );
}
