/*
 * Keeps a running account of a player's kills, merges and damage. InitRecords, called from Init,
 * seeds the damage list and the rank counts from the create parameters, while the kills by monster
 * id and the merge levels start empty. The Record methods then add to these tallies during play,
 * and some also feed m_taskEventData, from which SnapMergeBagItemData later reads the merges. The
 * Snap methods hand out clones or new entries, so a snapshot doesn't change as the fight goes on.
 */
namespace Holm.Battle;

/// <summary>What the player has done so far, for the result and the next stage.</summary>
public sealed partial class BattlePlayer
{
    /// <summary>Skills above it are the player's own; robot and gun are weapons.</summary>
    private const int HighestWeaponCastType = 2;

    // In the order of the first kill.
    private readonly List<BattleMonsterKillData> m_killDataList = [];
    /// <summary>
    /// Zero until the first RecordSecondKillTime, so the first wait is measured from battle time
    /// zero.
    /// </summary>
    private FP m_curSecondKillTime;
    private FP m_secondKillInterval;

    /// <summary>In the order of the first hit.</summary>
    public readonly List<BattleWeaponDamageData> m_damageDataList = [];
    public readonly TaskEventData m_taskEventData = new();

    /// <summary>The level that each merge of this stage has led to.</summary>
    public readonly List<int> m_mergeLvList = [];
    public readonly BattleKillMonsterNumData BattleKillMonsterNumData = new();

    /// <summary>Summoned monsters have no rank.</summary>
    public void RecordKillMonster(MonsterEntity monster)
    {
        var id = monster.Cfg.MonsterID;
        m_taskEventData.RecordKillMonsterId(id);
        var kills = m_killDataList.FindBy(static data => data.MonsterID, id);
        if (kills == null)
            m_killDataList.Add(kills = new BattleMonsterKillData { MonsterID = id });
        kills.KillCnt++;

        // Leaves only after the count by id and the task event, so a summoned monster is missing
        // from the rank counts alone.
        if (monster.CreateData.m_monsterParam is { SkillSummon: true })
            return;
        if (monster.IsBoss())
            BattleKillMonsterNumData.BossNum++;
        else if (monster.IsElite())
            BattleKillMonsterNumData.EliteNum++;
        else
            BattleKillMonsterNumData.NormalNum++;
    }

    /// <summary>Remembers which levels which items have reached.</summary>
    public void RecordMergeBagItem(int itemId, int mergeLv) => m_taskEventData.RecordWeaponComposeId(itemId, mergeLv);

    public void RecordMerge(BattleBagItemData result)
    {
        RecordMergeBagItem(result.ItemID, result.MergeLv);
        m_mergeLvList.Add(result.MergeLv);
    }

    /// <summary>
    /// Only asks; the wait starts again when RecordSecondKillTime is called. With a last time of 10
    /// and an interval of 3, it is true from 13 on, 13 included.
    /// </summary>
    public bool CheckSecondKillCD() => Context.time >= m_curSecondKillTime + m_secondKillInterval;

    public void RecordSecondKillTime() => m_curSecondKillTime = Context.time;

    /// <summary>The player's own skills have an account each; everything else is the item's.</summary>
    public void RecordPlayerDamage(BigNumber damage, int itemId, uint skillId)
    {
        // A cast type of 3 or more books under item 0 and the skill's id, and itemId is ignored. A
        // skill without a config fails the pattern and counts for the item.
        if (SkillConfigMgr.Instance.GetSkillBaseConfig(skillId) is { SkillCastType: > HighestWeaponCastType })
            AddDamage(0, skillId, damage);
        else
            RecordWeaponDamage(itemId, damage);
        Context.logic.SendVisualEvent(EntityVisualEvent.DEBUG_BATTLE_PLAYER_DMG_CHANGE, canMerged: true);
    }

    public void RecordWeaponDamage(int itemId, BigNumber damage)
    {
        // Skill 0 puts all damage of an item into one entry, whichever skill dealt it.
        AddDamage(itemId, 0, damage);
        Context.logic.SendVisualEvent(EntityVisualEvent.DEBUG_BATTLE_BAT_WEAPON_CHANGE, canMerged: true);
    }

    // The first three append to the list.

    public void SnapKillMonsterData(ref List<BattleMonsterKillData>? list) =>
        (list ??= []).AddRange(m_killDataList.ConvertAll(kills => kills.Clone()));

    public void SnapMergeBagItemData(ref List<MergeWeaponRecordData>? list)
    {
        list ??= [];
        foreach (var merge in m_taskEventData.WeaponComposeDatas)
        {
            if (BattleBagCfgMgr.Instance.GetBagItemCfg(merge.WeaponItemId) is not { } item)
                continue;
            // Super weapons are left out here, and the entry carries the item's LinkID, not its
            // item id.
            if ((BattleBagItemType)item.ItemType == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_EQUIP)
                list.Add(new MergeWeaponRecordData { WeaponID = item.LinkID, MaxMergeLv = merge.WeaponItemLv });
        }
    }

    public void SnapWeaponDamageData(ref List<BattleWeaponDamageData>? list) =>
        (list ??= []).AddRange(m_damageDataList.ConvertAll(data => data.Clone()));

    /// <summary>
    /// Replaces the caller's list; before OnGamePlayerStart has made the task manager, the result
    /// is empty.
    /// </summary>
    public void SnapBattleTaskData(ref List<BattleTaskData>? list) =>
        list = m_battleTaskDataMgr?.m_battleTaskList.ConvertAll(task => task.Clone()) ?? [];

    private void InitRecords(BattlePlayerCreateParam param)
    {
        // Cloned because AddDamage changes entries in place, which would otherwise alter the
        // create parameters.
        m_damageDataList.AddRange(param.WeaponItemDamageDatas.ConvertAll(data => data.Clone()));
        BattleKillMonsterNumData.Copy(param.BattleKillMonsterNumData);
        m_secondKillInterval = ParamConfigMgr.Instance.GetFloatParam(FuncIdDef.SecondKillInterval);
    }

    private void AddDamage(int itemId, uint skillId, BigNumber damage)
    {
        // Item and skill together are the key. Hits of 30 and 20 with item 5 leave one entry (5,
        // 0) with 50.
        foreach (var data in m_damageDataList)
        {
            if (data.ItemID != itemId || data.SkillID != skillId)
                continue;
            data.Damage += damage;
            return;
        }
        m_damageDataList.Add(
            new BattleWeaponDamageData
            {
                ItemID = itemId,
                SkillID = skillId,
                Damage = damage,
            }
        );
    }
}
