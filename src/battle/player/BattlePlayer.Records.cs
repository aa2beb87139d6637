namespace Holm.Battle;

/// <summary>What the battle's result and its screens ask about the player.</summary>
public sealed partial class BattlePlayer
{
    private const int HighestWeaponCastType = 2;
    private const int WeaponItemType = 1;

    // In the order of the first kill or hit.
    private readonly List<BattleMonsterKillData> m_killDataList = [];
    private readonly List<BattleWeaponDamageData> m_damageDataList = [];

    public TaskEventData m_taskEventData = new();
    public BattleKillMonsterNumData BattleKillMonsterNumData = new();

    public int GetKillMonsterNum() => BattleKillMonsterNumData.NormalNum + BattleKillMonsterNumData.EliteNum + BattleKillMonsterNumData.BossNum;

    /// <summary>Summoned monsters have no rank.</summary>
    public void RecordKillMonster(MonsterEntity monster)
    {
        var id = monster.Cfg.MonsterID;
        if (!m_taskEventData.KillMonsterIds.Contains(id)) m_taskEventData.KillMonsterIds.Add(id);
        var kills = m_killDataList.Find(data => data.MonsterID == id);
        if (kills == null) m_killDataList.Add(kills = new BattleMonsterKillData { MonsterID = id });
        kills.KillCnt++;

        if (monster.CreateData.m_monsterParam is { SkillSummon: true }) return;
        if (monster.IsBoss()) BattleKillMonsterNumData.BossNum++;
        else if (monster.IsElite()) BattleKillMonsterNumData.EliteNum++;
        else BattleKillMonsterNumData.NormalNum++;
    }

    /// <summary>Remembers which levels which items have reached.</summary>
    public void RecordMergeBagItem(int itemId, int mergeLv)
    {
        var merges = m_taskEventData.WeaponComposeDatas;
        if (!merges.Exists(merge => merge.WeaponItemId == itemId && merge.WeaponItemLv == mergeLv))
            merges.Add(new WeaponComposeData { WeaponItemId = itemId, WeaponItemLv = mergeLv });
    }

    public bool CheckSecondKillCD() => Context.time >= m_curSecondKillTime + ParamConfigMgr.Instance.GetFloatParam(FuncIdDef.SecondKillInterval);
    public void RecordSecondKillTime() => m_curSecondKillTime = Context.time;

    /// <summary>The player's own skills have their own account; everything else is the weapon's.</summary>
    public void RecordPlayerDamage(BigNumber damage, int itemId, uint skillId)
    {
        if (SkillConfigMgr.Instance.GetSkillBaseConfig(skillId) is { SkillCastType: > HighestWeaponCastType }) AddDamage(0, skillId, damage);
        else RecordWeaponDamage(itemId, damage);
        Context.logic.SendVisualEvent(EntityVisualEvent.DEBUG_BATTLE_PLAYER_DMG_CHANGE, canMerged: true);
    }

    public void RecordWeaponDamage(int itemId, BigNumber damage) => AddDamage(itemId, 0, damage);

    public PetBattleCfg? GetPetBattleCfg(uint petId) => m_petMergeBagMgr?.GetPetBattleCfg(petId);
    public BagWeaponEntity? GetBagEntityByUid(uint uid) => null;
    public List<ManHuaSkillEntry> GetManHuaSkillEntryList() => m_createParam.ManHuaSkillEntryList;

    public bool CanUseSkill(uint skillID) =>
        !GetManHuaSkillEntryList().Exists(entry => entry.SkillID == skillID) || SkillConfigMgr.Instance.GetSkillBaseConfig(skillID) != null;

    public MergeBagData GetMergeBagData() => m_mergeBagMgr.Data;
    public List<uint> GetSelectedBuildIdList() => m_randomBuildCtrl.SelectedBuildIds;
    public List<BattlePetRunData>? GetPetBagDatas() => m_petMergeBagMgr?.m_petRunData;
    public List<RandomBuildNormalData> GetCacheSkillData() => [];

    // The first three append to the list.

    public void SnapKillMonsterData(ref List<BattleMonsterKillData>? list)
    {
        list ??= [];
        foreach (var kills in m_killDataList) list.Add(new BattleMonsterKillData { MonsterID = kills.MonsterID, KillCnt = kills.KillCnt });
    }

    public void SnapMergeBagItemData(ref List<MergeWeaponRecordData>? list)
    {
        list ??= [];
        foreach (var merge in m_taskEventData.WeaponComposeDatas)
            if (BattleBagCfgMgr.Instance.GetBagItemCfg(merge.WeaponItemId) is { ItemType: WeaponItemType } item)
                list.Add(new MergeWeaponRecordData { WeaponID = item.LinkID, MaxMergeLv = merge.WeaponItemLv });
    }

    public void SnapWeaponDamageData(ref List<BattleWeaponDamageData>? list)
    {
        list ??= [];
        foreach (var data in m_damageDataList) list.Add(new BattleWeaponDamageData { ItemID = data.ItemID, SkillID = data.SkillID, Damage = data.Damage });
    }

    public void SnapBattleTaskData(ref List<BattleTaskData>? list)
    {
        list ??= [];
        list.Clear();
        foreach (var task in m_battleTaskDataMgr?.m_battleTaskList ?? []) list.Add(task.Clone());
    }

    private void AddDamage(int itemId, uint skillId, BigNumber damage)
    {
        foreach (var data in m_damageDataList)
        {
            if (data.ItemID != itemId || data.SkillID != skillId) continue;
            data.Damage += damage;
            return;
        }
        m_damageDataList.Add(new BattleWeaponDamageData { ItemID = itemId, SkillID = skillId, Damage = damage });
    }
}
