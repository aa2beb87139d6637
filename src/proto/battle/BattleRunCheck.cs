/*
 * Describes the end state of a battle, so that a client's run and the server's replay can be
 * compared field by field. CSBattleRunCheckData holds the battle-wide results and up to two
 * players, whose records hold scalars and counted lists; the enum names the first-class outcomes
 * of the comparison, from a match to a failed setup or a differing field. The request and the
 * answer for verifying a battle both carry a CSBattleRunCheckData. Each counted list is paired by
 * name with the count declared just before it, so the two must change together.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>In what the played-again battle differs from the client's.</summary>
public enum CSBattleCheckResult
{
    /// <summary>
    /// Codes are consecutive numbers and not bit flags, so they can't be combined: 1 | 2 gives 3,
    /// which already means a frame count error. One value therefore reports one difference, even if
    /// several fields differ.
    /// </summary>
    CS_BATTLE_CHECK_OK = 0,
    CS_BATTLE_CHECK_INPUT_INVALID = 1,
    CS_BATTLE_CHECK_CREATE_BATTLE_FAILED = 2,
    CS_BATTLE_CHECK_FRAMECOUNT_ERR = 3,
    CS_BATTLE_CHECK_PLAYER_COUNT = 4,
    CS_BATTLE_CHECK_PLAYER_HP_ERR = 5, // also another role
    CS_BATTLE_CHECK_PLAYER_MP_ERR = 6,
    CS_BATTLE_CHECK_PLAYER_GOLD_ERR = 7,
    CS_BATTLE_CHECK_PLAYER_LV_ERR = 8,
    CS_BATTLE_CHECK_PLAYER_EXP_ERR = 9,
    CS_BATTLE_CHECK_PLAYER_SHIELD_ERR = 10,
    CS_BATTLE_CHECK_PLAYER_AUTORELIVENUM_ERR = 11,
    CS_BATTLE_CHECK_PLAYER_TOTALRELIVENUM_ERR = 12,
    CS_BATTLE_CHECK_PLAYER_FREQLIMITRUNDATA_ERR = 13,
    CS_BATTLE_CHECK_PLAYER_UNLOCKGRIDLIST_ERR = 14,
    CS_BATTLE_CHECK_PLAYER_BUILDGROUPKEYLISTS_ERR = 15,
    CS_BATTLE_CHECK_PLAYER_BATTLEGRIDITEMDATA_ERR = 16,
    CS_BATTLE_CHECK_PLAYER_BATTLEMONSTERKILLDATA_ERR = 17,
    CS_BATTLE_CHECK_PLAYER_MERGEWEAPONRECORDDATA_ERR = 18,
    CS_BATTLE_CHECK_PLAYER_WEAPONDAMAGEDATA_ERR = 19,
    CS_BATTLE_CHECK_PLAYER_GROUPRANDOMCNTDATA_ERR = 20,
    CS_BATTLE_CHECK_PLAYER_LIMITNUMITEMCNTDATA_ERR = 21,
    CS_BATTLE_CHECK_PLAYER_BATTLEKILLMONSTERNUMDATA_ERR = 22,
    CS_BATTLE_CHECK_BATTLE_VERSION_FAIL = 23,
    CS_BATTLE_CHECK_MONSTER_COUNT_ERR = 24,
    CS_BATTLE_CHECK_PET_BAG_RUN_DATA_ERR = 25,
    CS_BATTLE_CHECK_BATTLE_CACHE_SKILL_DATA_ERR = 26,
    CS_BATTLE_CHECK_LEVEL_RESULT_ERROR = 27,
    CS_BATTLE_CHECK_CLIENT_PUSH_LEVEL_RESULT_ERROR = 28,
    CS_BATTLE_CHECK_PLAYER_LEAGUEBOSSSCHEDULE_ERR = 29,
    CS_BATTLE_CHECK_PLAYER_MERGEBAGWISHPOOLDATA_ERR = 30,
    CS_BATTLE_CHECK_PLAYER_BATTLE_TASK_ERR = 31,
    CS_BATTLE_CHECK_PLAYER_ENTER_FIGHT_STAGE_TIME = 32,
    CS_BATTLE_CHECK_PLAYER_STAR = 33,
    CS_BATTLE_CHECK_REFRESH_CNT = 34,
}

/// <summary>What the client's simulation ended with. The server plays the battle again and compares.</summary>
[Record]
public sealed partial class CSBattleRunCheckData
{
    public byte IsWin;
    /// <summary>
    /// Whole seconds, so a difference of less than a second may not show.
    /// </summary>
    public uint OnlyBattleTime; // seconds of fighting
    public int MonsterCount; // monsters still alive
    public int PlayerCount;

    [Counted(nameof(PlayerCount), 2)]
    public CSBattlePlayerRunData[] PlayerRunData;
}

/// <summary>A player at the end; lists longer than they can be here are left empty.</summary>
[Record]
public sealed partial class CSBattlePlayerRunData
{
    /// <summary>
    /// From HP to RefreshCnt this has the fields of CSLevelActorRunData, with the same list limits,
    /// and adds the role, the task events, the kills by monster and the weapon records. A field
    /// added to one usually needs its counterpart in the other.
    /// </summary>
    public ulong RoleID;
    public int HP;
    public int MP;
    /// <summary>
    /// The real amount times 2^32: 1.5 is stored as 6442450944.
    /// </summary>
    public ulong Mana; // fixed-point, 32 fraction bits
    public int Shield; // always 0
    public int Gold;
    public int Level;
    public int Exp;
    public int AutoReliveNum;
    public int TotalReliveNum;
    /// <summary>
    /// A count of 0 has two meanings, here and for the lists below: no entries, or too many. With
    /// 21 limits for 20 places the list is left empty, so it looks like a player who used none.
    /// </summary>
    public uint FreqLimitCnt;

    [Counted(nameof(FreqLimitCnt), 20)]
    public CSFreqLimitData[] FreqLimitList;
    public int UnlockGridDataCnt;

    [Counted(nameof(UnlockGridDataCnt), 50)]
    public CSMergeBagUnlockGirdData[] UnlockGridDataList;
    public int GridItemCnt;

    [Counted(nameof(GridItemCnt), 50)]
    public CSBattleGridItemData[] GridItemList;
    public CSBattleTaskEventData TaskEventData;
    /// <summary>
    /// Counts by monster id; KillMonsterNumData below counts by rank instead, so neither can stand
    /// in for the other.
    /// </summary>
    public int KillDataCnt;

    [Counted(nameof(KillDataCnt), 20)]
    public CSBattleKillData[] KillDataList;
    /// <summary>
    /// Can't be rebuilt from GridItemList, which shows merge levels at the end and not the highest
    /// ones.
    /// </summary>
    public int WeaponRecordDataCnt;

    [Counted(nameof(WeaponRecordDataCnt), 80)]
    public CSBattleWeaponRecordData[] WeaponRecordDataList;
    public int WeaponDamageDataCnt;

    [Counted(nameof(WeaponDamageDataCnt), 20)]
    public CSBattleWeaponDamageRunData[] WeaponDamageDataList;
    public int LimitNumItemRecordCnt;

    [Counted(nameof(LimitNumItemRecordCnt), 100)]
    public CSLimitNumItemRandomRecordData[] LimitNumItemRecordList;
    public int GroupRandomDataCnt;

    [Counted(nameof(GroupRandomDataCnt), 40)]
    public CSGroupRandomCntData[] GroupRandomDataList;
    public int BuildGroupKeyCount;

    [Counted(nameof(BuildGroupKeyCount), 200)]
    public long[] BuildGroupKeyLists;
    public CSBattleKillMonsterNumData KillMonsterNumData;
    public int PetCnt;

    [Counted(nameof(PetCnt), 3)]
    public CSBattlePetRunData[] PetList;
    public int CacheSkillCnt;

    [Counted(nameof(CacheSkillCnt), 30)]
    public CSBattleCacheSkill[] BattleCacheSkill;
    public int LeagueBossSchedule;
    public CSMergeBagWishPoolData MergeBagWishPoolData;
    public ulong TotalDamage; // always 0
    public int BattleTaskCnt;

    [Counted(nameof(BattleTaskCnt), 20)]
    public CSBattleTaskData[] BattleTaskDataList;
    public uint OnEnterFightStageTime;
    public int ChallengeStarCnt;
    public int RefreshCnt;
}

/// <summary>Always zeros.</summary>
[Record]
public sealed partial class CSBattleTaskEventData
{
    public int KillEntityNum;
    public int KillBossNum;
}

/// <summary>Monsters of one kind that the player killed.</summary>
[Record]
public sealed partial class CSBattleKillData
{
    public int MonsterId;
    public int MonsterNum;
}

/// <summary>The highest merge level of a weapon.</summary>
[Record]
public sealed partial class CSBattleWeaponRecordData
{
    public int WeaponId;
    public int MaxMergeLv;
}
