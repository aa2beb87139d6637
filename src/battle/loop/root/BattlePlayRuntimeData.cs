/*
 * Plain data about one player in a battle: health, currency, level, bag, kills, damage and tasks.
 * BattleRuntimeCheckSnap holds a list of these as part of a battle's result. The lists and nested
 * records start out empty and not null, so a new object can be read at once.
 */
namespace Holm.Battle;

/// <summary>What a player takes out of a battle.</summary>
public sealed class BattlePlayRuntimeData
{
    /// <summary>
    /// A ulong, as in the relay's records. The playerID that BattleInput takes is a uint and can't
    /// hold every such value.
    /// </summary>
    public ulong m_roleID;
    public int m_hp;
    public int m_mp;
    /// <summary>
    /// The only number here of type FP, where the others are integers.
    /// </summary>
    public FP m_mana;
    public int m_gold;
    public int m_level;
    public int m_exp;
    public int m_shield;
    public int m_autoReliveNum;
    public int m_totalReliveNum;
    public uint m_onEnterFightStageTime;
    public List<BattleFreqLimitData> m_freqLimitRunData = [];
    public List<MergeBagUnlockGirdData> m_unlockGridDataList = [];
    public List<ulong> m_buildGroupKeyLists = [];
    public List<BattleGridItemData> m_gridItemList = [];
    public List<BattleMonsterKillData> m_killMonsterDatas = [];
    public List<MergeWeaponRecordData> m_bagWeaponRecordDatas = [];
    public List<BattleWeaponDamageData> m_weaponDamageDatas = [];
    public List<GroupRandomCntData> m_groupRandomCntDatas = [];
    public List<LimitNumItemCntData> m_limitNumItemCntDatas = [];
    public BattleKillMonsterNumData m_battleKillMonsterNumData = new();
    public List<BattlePetRunData> m_petBagList = [];
    public List<RandomBuildNormalData> m_battleCacheSkills = [];
    public int m_leagueBossHpBarNum;
    public BagWeaponWishPoolData m_wishPoolData = new();
    public int RefreshCnt;
    public TaskEventData TaskEventData = new();
    public List<BattleTaskData> m_battleTaskDataList = [];
    public int ChallengeStarCnt;

    public void Snap(BattlePlayer player) => throw new NotImplementedException();
    public void SnapTaskEventData(TaskEventData data) => throw new NotImplementedException();
}
