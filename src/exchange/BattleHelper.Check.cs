/*
 * Turns the state of a battle into the protocol's record and compares a battle that was played
 * again with such a record. ConvSnap2Cs fills the record from a snapshot. CheckResult compares
 * frames, outcome and counts first, then hands each player to CheckResultByPlayerData, which walks
 * the table s_parts. Both directions convert a player with the same ToCsResult, so a replayed
 * player and a reported one have gone through the same rounding and cutting before they are
 * compared. The first difference ends the check: Differ logs it and its code goes back to the
 * caller.
 */
using static Holm.Proto.CSBattleCheckResult;

namespace Holm.Exchange;

using Holm.Battle;

// The result of a stage as it is reported, and its comparison with one that was reported.
public static partial class BattleHelper
{
    /// <summary>A battle may end a few frames apart: the last commands travel.</summary>
    private const int FrameTolerance = 4;

    /// <summary>A list that is longer than the record has room for is cut short, with a warning.</summary>
    public static void ConvSnap2Cs(BattleRuntimeCheckSnap snap, CSBattleRunCheckData cs)
    {
        // The time goes into the record only; CheckResult measures the length of a battle in
        // frames and does not look at it.
        cs.OnlyBattleTime = snap.OnlyBattleUseTime;
        cs.IsWin = snap.IsWin;
        // Monsters are reported by number alone, so the check can tell that one is missing but not
        // which one.
        cs.MonsterCount = snap.m_listMonsterData.Count;
        // Write fills the array that the record already holds and returns how many entries it
        // wrote, so the count and the array have to come from the same call.
        cs.PlayerCount = snap.m_listPlayerData.Write(cs.PlayerRunData, ToCsResult);
    }

    /// <summary>The first difference between a battle that was played again and what was reported of it.</summary>
    public static CSBattleCheckResult CheckResult(
        Battle battle,
        InputCmdDataSet inputDataSet,
        CSBattleRunCheckData checkData,
        bool isBattleResult
    )
    {
        // The snapshot is taken once, so all comparisons below look at the same state of the
        // battle.
        var snap = battle.GetCurrSnap();
        // The distance is taken in long, so it cannot wrap when the replay is the shorter of the
        // two. The limit itself already fails: 1000 frames against 1003 differ by 3 and pass, 1000
        // against 1004 differ by 4 and do not.
        if (Math.Abs((long)battle.BattleStep.CurrFrameId - inputDataSet.TotalRunFrameCount) >= FrameTolerance)
            return Differ(
                $"check simulate frameCnt failed:{battle.BattleStep.CurrFrameId},{inputDataSet.TotalRunFrameCount}, playerCount:{snap.m_listPlayerData.Count}",
                CS_BATTLE_CHECK_FRAMECOUNT_ERR
            );
        // The outcome is compared twice because it is reported twice: here the snapshot's flag
        // against the one in the record.
        if (snap.IsWin != checkData.IsWin)
            return Differ($"check IsWin failed ,Win is :{snap.IsWin},{checkData.IsWin} ", CS_BATTLE_CHECK_LEVEL_RESULT_ERROR);
        // This one compares the battle's own flag with the result that the caller passes
        // separately from the record, and it has its own code so the two cases can be told apart.
        if (battle.IsBattleWin != isBattleResult)
            return Differ(
                $"check client push level result failed ,server result is :{battle.IsBattleWin},client is{isBattleResult} ",
                CS_BATTLE_CHECK_CLIENT_PUSH_LEVEL_RESULT_ERROR
            );
        // This has to come before the loop over the players, which indexes the snapshot's list by
        // the reported count.
        if (snap.m_listPlayerData.Count != checkData.PlayerCount)
            return Differ(
                $"check playerCnt failed:snap playerCnt is {snap.m_listPlayerData.Count}, verify playerCnt is {checkData.PlayerCount}",
                CS_BATTLE_CHECK_PLAYER_COUNT
            );
        // The number of monsters is checked before any player, so a wrong number hides differences
        // in the players' data.
        if (snap.m_listMonsterData.Count != checkData.MonsterCount)
            return Differ(
                $"check MonsterCount failed:snap m_listMonsterData is {snap.m_listMonsterData.Count}, verify MonsterCount is {checkData.MonsterCount}",
                CS_BATTLE_CHECK_MONSTER_COUNT_ERR
            );
        // Players are paired by position, not by role, so both sides must list them in the same
        // order. The pattern keeps the code in result and matches only when it is not OK; the
        // first player that differs decides what is returned, and later ones are not looked at.
        for (var i = 0; i < checkData.PlayerCount; i++)
            if (CheckResultByPlayerData(snap.m_listPlayerData[i], checkData.PlayerRunData[i]) is var result and not CS_BATTLE_CHECK_OK)
                return result;
        return CS_BATTLE_CHECK_OK;
    }

    /// <summary>Both are compared as they are reported, part by part in a fixed order.</summary>
    public static CSBattleCheckResult CheckResultByPlayerData(BattlePlayRuntimeData snap, CSBattlePlayerRunData run)
    {
        // The snapshot is converted before it is compared. A list too long for the record is
        // thereby cut on this side as it was on the reported one, and does not count as a
        // difference.
        var own = ToCsResult(snap);
        // The order of the table decides which code is returned when several parts differ: with
        // both hp and Gold wrong, only hp is logged and returned. The sequences are lazy, so the
        // texts for the message are built only after a mismatch.
        foreach (var (name, code, part) in s_parts)
            if (!part(own).SequenceEqual(part(run)))
                return Differ(
                    $"check simulate {name} failed:{string.Join(' ', part(own))},{string.Join(' ', part(run))} role:{snap.m_roleID}",
                    code
                );
        return CS_BATTLE_CHECK_OK;
    }

    /// <summary>
    /// One entry for each part that is compared: the name for the log, the code to return and a
    /// function that flattens the part into longs. Single values become a sequence of one, so
    /// numbers and lists go through the same SequenceEqual. Only fields picked here are compared; a
    /// field added to the record needs a place here as well. The order of fields inside a part is
    /// free, since both sides use the same function, but it is the order seen in the log.
    /// </summary>
    private static readonly (string name, CSBattleCheckResult code, Func<CSBattlePlayerRunData, IEnumerable<long>> part)[] s_parts =
    [
        ("m_roleID", CS_BATTLE_CHECK_PLAYER_HP_ERR, static run => [(long)run.RoleID]),
        ("hp", CS_BATTLE_CHECK_PLAYER_HP_ERR, static run => [run.HP]),
        ("mp", CS_BATTLE_CHECK_PLAYER_MP_ERR, static run => [run.MP]),
        ("Gold", CS_BATTLE_CHECK_PLAYER_GOLD_ERR, static run => [run.Gold]),
        ("Level", CS_BATTLE_CHECK_PLAYER_LV_ERR, static run => [run.Level]),
        ("Exp", CS_BATTLE_CHECK_PLAYER_EXP_ERR, static run => [run.Exp]),
        ("Shield", CS_BATTLE_CHECK_PLAYER_SHIELD_ERR, static run => [run.Shield]),
        ("AutoReliveNum", CS_BATTLE_CHECK_PLAYER_AUTORELIVENUM_ERR, static run => [run.AutoReliveNum]),
        ("TotalReliveNum", CS_BATTLE_CHECK_PLAYER_TOTALRELIVENUM_ERR, static run => [run.TotalReliveNum]),
        ("OnEnterFightStageTime", CS_BATTLE_CHECK_PLAYER_ENTER_FIGHT_STAGE_TIME, static run => [(long)run.OnEnterFightStageTime]),
        (
            "FreqLimit",
            CS_BATTLE_CHECK_PLAYER_FREQLIMITRUNDATA_ERR,
            static run => All(run.FreqLimitList, run.FreqLimitCnt, static x => [x.AdCnt, x.Key, x.Value])
        ),
        (
            "UnlockGrid",
            CS_BATTLE_CHECK_PLAYER_UNLOCKGRIDLIST_ERR,
            static run => All(run.UnlockGridDataList, run.UnlockGridDataCnt, static x => [x.GridIdx, x.MagicType, x.BuildID])
        ),
        (
            "BuildGroupKey",
            CS_BATTLE_CHECK_PLAYER_BUILDGROUPKEYLISTS_ERR,
            static run => All(run.BuildGroupKeyLists, run.BuildGroupKeyCount, static x => [x])
        ),
        (
            "GridItem",
            CS_BATTLE_CHECK_PLAYER_BATTLEGRIDITEMDATA_ERR,
            static run => All(run.GridItemList, run.GridItemCnt, static x => [x.MergeLevel, x.ItemId, x.Pos])
        ),
        (
            "KillData",
            CS_BATTLE_CHECK_PLAYER_BATTLEMONSTERKILLDATA_ERR,
            static run => All(run.KillDataList, run.KillDataCnt, static x => [x.MonsterId, x.MonsterNum])
        ),
        (
            "WeaponRecordData",
            CS_BATTLE_CHECK_PLAYER_MERGEWEAPONRECORDDATA_ERR,
            static run => All(run.WeaponRecordDataList, run.WeaponRecordDataCnt, static x => [x.WeaponId, x.MaxMergeLv])
        ),
        (
            "WeaponDamageData",
            CS_BATTLE_CHECK_PLAYER_WEAPONDAMAGEDATA_ERR,
            static run => All(run.WeaponDamageDataList, run.WeaponDamageDataCnt, static x => [x.ItemID, x.Damage, x.SkillID])
        ),
        (
            "GroupRandomData",
            CS_BATTLE_CHECK_PLAYER_GROUPRANDOMCNTDATA_ERR,
            static run => All(run.GroupRandomDataList, run.GroupRandomDataCnt, static x => [x.GroupID, x.Cnt])
        ),
        (
            "LimitNumItem",
            CS_BATTLE_CHECK_PLAYER_LIMITNUMITEMCNTDATA_ERR,
            static run => All(run.LimitNumItemRecordList, run.LimitNumItemRecordCnt, static x => [x.GroupID, x.Cnt, x.ItemID])
        ),
        (
            "KillMonsterNum",
            CS_BATTLE_CHECK_PLAYER_BATTLEKILLMONSTERNUMDATA_ERR,
            static run => [run.KillMonsterNumData.BossNum, run.KillMonsterNumData.EliteNum, run.KillMonsterNumData.NormalNum]
        ),
        (
            "PetBagRunData",
            CS_BATTLE_CHECK_PET_BAG_RUN_DATA_ERR,
            static run =>
                All(
                    run.PetList,
                    run.PetCnt,
                    static x =>
                        [
                            x.SlotID,
                            x.PetID,
                            x.Energy,
                            .. All(x.PetBagWeaponList, x.PetBagWeaponCnt, static weapon => [weapon.ItemId, weapon.MergeLevel, weapon.Uid]),
                        ]
                )
        ),
        (
            "battleCacheSkill",
            CS_BATTLE_CHECK_BATTLE_CACHE_SKILL_DATA_ERR,
            static run =>
                All(
                    run.BattleCacheSkill,
                    run.CacheSkillCnt,
                    static x =>
                        [
                            x.ActorID,
                            x.GID,
                            x.LogicType,
                            x.LibraryID,
                            x.CanLearnNum,
                            x.RandomSkillEventType,
                            .. All(x.BuildIDs, x.BuildCnt, static id => [id]),
                        ]
                )
        ),
        ("LeagueBossSchedule", CS_BATTLE_CHECK_PLAYER_LEAGUEBOSSSCHEDULE_ERR, static run => [run.LeagueBossSchedule]),
        (
            "MergeBagWishPoolData",
            CS_BATTLE_CHECK_PLAYER_MERGEBAGWISHPOOLDATA_ERR,
            static run =>
                [
                    run.MergeBagWishPoolData.WishLevel,
                    run.MergeBagWishPoolData.WishEnergy,
                    run.MergeBagWishPoolData.WishBagWeaponLibID,
                    run.MergeBagWishPoolData.WishLastBagWeaponCnt,
                ]
        ),
        (
            "BattleTask",
            CS_BATTLE_CHECK_PLAYER_BATTLE_TASK_ERR,
            static run => All(run.BattleTaskDataList, run.BattleTaskCnt, static x => [x.IsFin, x.TaskParam1, x.TaskParam2])
        ),
        ("ChallengeStarCnt", CS_BATTLE_CHECK_PLAYER_STAR, static run => [run.ChallengeStarCnt]),
        ("RefreshCnt", CS_BATTLE_CHECK_REFRESH_CNT, static run => [run.RefreshCnt]),
    ];

    /// <summary>
    /// Only the first count entries are in use, so what lies behind them in the array is left out.
    /// The count is put in front: one kill entry with MonsterId 7 and MonsterNum 3 gives 1, 7, 3,
    /// and an empty list gives a single 0. In nested lists this count also marks where the inner
    /// list begins and how long it is, so different groupings of the same numbers do not look
    /// equal.
    /// </summary>
    private static IEnumerable<long> All<T>(T[] list, long count, Func<T, IEnumerable<long>> fields) =>
        list.Take((int)count).SelectMany(fields).Prepend(count);

    /// <summary>
    /// Returning the code lets a caller log and leave in one statement.
    /// </summary>
    private static CSBattleCheckResult Differ(string what, CSBattleCheckResult code)
    {
        // The text is passed as an argument and not as the format, so braces in it would not be
        // taken for placeholders.
        BLogger.Info("{0}", what);
        return code;
    }

    /// <summary>
    /// Used for reporting as well as for checking, so a change here alters both sides of the
    /// comparison at once.
    /// </summary>
    private static CSBattlePlayerRunData ToCsResult(BattlePlayRuntimeData snap)
    {
        // The arrays and inner records must exist once the record is constructed, because the
        // calls below write into them and do not create them. Mana goes out as the raw value of
        // the fixed-point number, so nothing is rounded.
        var cs = new CSBattlePlayerRunData
        {
            RoleID = snap.m_roleID,
            HP = snap.m_hp,
            MP = snap.m_mp,
            Mana = (ulong)snap.m_mana.RawValue,
            Shield = snap.m_shield,
            Gold = snap.m_gold,
            Level = snap.m_level,
            Exp = snap.m_exp,
            AutoReliveNum = snap.m_autoReliveNum,
            TotalReliveNum = snap.m_totalReliveNum,
            OnEnterFightStageTime = snap.m_onEnterFightStageTime,
            LeagueBossSchedule = snap.m_leagueBossHpBarNum,
            ChallengeStarCnt = snap.ChallengeStarCnt,
            RefreshCnt = snap.RefreshCnt,
        };
        // For each list the count is stored beside its array. ToCs is chosen by the type of the
        // element, and the same overloads serve the start record, so an entry looks alike in both.
        cs.FreqLimitCnt = (uint)snap.m_freqLimitRunData.Write(cs.FreqLimitList, ToCs);
        cs.BuildGroupKeyCount = snap.m_buildGroupKeyLists.Write(cs.BuildGroupKeyLists, static key => (long)key);
        cs.UnlockGridDataCnt = snap.m_unlockGridDataList.Write(cs.UnlockGridDataList, ToCs);
        cs.GridItemCnt = snap.m_gridItemList.Write(cs.GridItemList, ToCs);
        // Kills and weapon records are converted in place because the start record has no such
        // lists to share a ToCs with.
        cs.KillDataCnt = snap.m_killMonsterDatas.Write(
            cs.KillDataList,
            static kill => new CSBattleKillData { MonsterId = (int)kill.MonsterID, MonsterNum = kill.KillCnt }
        );
        cs.WeaponRecordDataCnt = snap.m_bagWeaponRecordDatas.Write(
            cs.WeaponRecordDataList,
            static weapon => new CSBattleWeaponRecordData { WeaponId = weapon.WeaponID, MaxMergeLv = weapon.MaxMergeLv }
        );
        cs.WeaponDamageDataCnt = snap.m_weaponDamageDatas.Write(cs.WeaponDamageDataList, ToCs);
        cs.LimitNumItemRecordCnt = snap.m_limitNumItemCntDatas.Write(cs.LimitNumItemRecordList, ToCs);
        cs.GroupRandomDataCnt = snap.m_groupRandomCntDatas.Write(cs.GroupRandomDataList, ToCs);
        cs.PetCnt = snap.m_petBagList.Write(cs.PetList, ToCs);
        cs.CacheSkillCnt = snap.m_battleCacheSkills.Write(cs.BattleCacheSkill, ToCs);
        cs.BattleTaskCnt = snap.m_battleTaskDataList.Write(cs.BattleTaskDataList, ToCs);
        // These two have no count: this Write copies field by field into a record that is already
        // there and returns nothing.
        Write(snap.m_battleKillMonsterNumData, cs.KillMonsterNumData);
        Write(snap.m_wishPoolData, cs.MergeBagWishPoolData);
        return cs;
    }
}
