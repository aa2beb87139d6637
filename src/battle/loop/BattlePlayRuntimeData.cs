/*
 * Records a player's state at the moment of Snap: plain values first, then the bag, the builds,
 * the fight records and the progress. Entries that the player may still change are copied into new
 * objects where the copying is done here, and the player's own Snap methods fill the remaining
 * lists. The level's logic must already be in the context, because the bag and the progress depend
 * on it.
 */
namespace Holm.Battle;

/// <summary>What a player takes out of a battle.</summary>
public sealed class BattlePlayRuntimeData
{
    public ulong m_roleID;
    public int m_hp;
    public int m_mp;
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

    public void Snap(BattlePlayer player)
    {
        SnapValues(player);
        SnapBag(player);
        m_buildGroupKeyLists.Clear();
        // Null counts as no builds; the list, cleared just before, then stays empty.
        foreach (var buildId in player.GetSelectedBuildIdList() ?? [])
            m_buildGroupKeyLists.Add(buildId);
        // Passed by ref, so the player may refill the list or put another in its place. Read the
        // field again after a Snap instead of holding on to the old list.
        player.SnapKillMonsterData(ref m_killMonsterDatas!);
        player.SnapMergeBagItemData(ref m_bagWeaponRecordDatas!);
        player.SnapWeaponDamageData(ref m_weaponDamageDatas!);
        SnapTaskEventData(player.m_taskEventData);
        SnapProgress(player);
    }

    /// <summary>
    /// Carries over these two lists only; anything else in the data that should last must be added
    /// here. The weapons become new objects, so later changes to the player's entries do not reach
    /// the record. Do not pass this record's own TaskEventData: its lists are emptied before they
    /// are read.
    /// </summary>
    public void SnapTaskEventData(TaskEventData data)
    {
        TaskEventData.WeaponComposeDatas.Clear();
        foreach (var weapon in data.WeaponComposeDatas)
            TaskEventData.WeaponComposeDatas.Add(
                new WeaponComposeData { WeaponItemId = weapon.WeaponItemId, WeaponItemLv = weapon.WeaponItemLv }
            );
        TaskEventData.KillMonsterIds.Clear();
        TaskEventData.KillMonsterIds.AddRange(data.KillMonsterIds);
    }

    private void SnapValues(BattlePlayer player)
    {
        m_roleID = player.PlayerID;
        m_hp = player.m_hp;
        m_mp = player.MP;
        m_mana = player.Mana;
        m_gold = player.Gold;
        m_level = player.Level;
        m_exp = player.Exp;
        m_autoReliveNum = player.AutoReliveNum;
        // Automatic and other revivals together: 1 and 2 give 3, while m_autoReliveNum stays 1.
        m_totalReliveNum = player.AutoReliveNum + player.ReliveNum;
        m_onEnterFightStageTime = player.OnEnterFightStageTime;
        ChallengeStarCnt = player.ChallengeStarCnt;
        RefreshCnt = player.RefreshCnt;
        m_freqLimitRunData.Clear();
        // New objects, so that counts which go on rising in the battle leave the record as it was.
        foreach (var limit in player.FreqLimitDatas)
            m_freqLimitRunData.Add(
                new BattleFreqLimitData
                {
                    key = limit.key,
                    val = limit.val,
                    adCnt = limit.adCnt,
                }
            );
    }

    private void SnapBag(BattlePlayer player)
    {
        // Cleared before the check for a bag, so a player without one keeps no unlocked cells from
        // an earlier Snap.
        m_unlockGridDataList.Clear();
        if (player.GetMergeBagData() is not { } bag)
            return;
        m_unlockGridDataList.AddRange(bag.UnlockGridDataList.ConvertAll(cell => cell.Clone()));
        var isWorldBoss = player.Context.logic.LogicType == BattleLevelLogicType.WorldBossType;
        // The world boss takes AllInBagItemDatas, other battles AllItemDatas. An item on a cell is
        // stored with its index, 0 included: GridIdx 4 gives Pos 4. With a negative index, such as
        // -1, Pos comes from the item's claim through PosBeside, so that whose item it is does not
        // get lost.
        foreach (var item in isWorldBoss ? bag.AllInBagItemDatas : bag.AllItemDatas)
            m_gridItemList.Add(
                new BattleGridItemData
                {
                    ItemId = item.ItemID,
                    MergeLevel = item.MergeLv,
                    Pos = item.GridIdx >= 0 ? item.GridIdx : BattleGridItemData.PosBeside(item.Claim),
                }
            );
        // For the world boss the promised items are left out as well.
        if (isWorldBoss)
            return;
        // What was promised with the next draw comes in the next stage.
        foreach (var item in player.m_mergeBagMgr.PromisedItems)
            m_gridItemList.Add(
                new BattleGridItemData
                {
                    ItemId = item.ItemID,
                    MergeLevel = item.MergeLv,
                    Pos = BattleGridItemData.PosBeside(BagItemClaim.Own),
                }
            );
    }

    private void SnapProgress(BattlePlayer player)
    {
        player.m_randomItemMgr.SnapGroupRandomCntData(ref m_groupRandomCntDatas!);
        player.m_randomItemMgr.SnapLimitNumItemCntData(ref m_limitNumItemCntDatas!);
        m_battleKillMonsterNumData.Copy(player.BattleKillMonsterNumData);
        m_petBagList.Clear();
        // Null counts as no pets. Each pet is cloned, so its later changes stay out of the record.
        foreach (var pet in player.GetPetBagDatas() ?? [])
            m_petBagList.Add(pet.Clone());
        // Replaces the list instead of refilling it, and puts an empty one for null, so that
        // readers need no null check.
        m_battleCacheSkills = player.GetCacheSkillData() ?? [];
        // Comes from the battle's logic, whichever kind is running, and not from the player.
        m_leagueBossHpBarNum = player.Context.logic.GetLeagueBossSchedule();
        m_wishPoolData.Clone(player.GetWishPoolData());
        player.SnapBattleTaskData(ref m_battleTaskDataList!);
    }
}
