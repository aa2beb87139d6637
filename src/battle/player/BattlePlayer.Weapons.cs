/*
 * Keeps the weapon actors in step with the items in the bag and the pets' slots, and starts their
 * skills. RefreshWeapons rebuilds the bag's part and then the pets' part of m_bagWeaponList:
 * matching actors are reused, missing ones come from MakeBagWeapon, and ReplaceWeapons destroys
 * the rest. ProcessBagWeaponSkill then walks that list to set the auto casters going.
 * BagMergeDirty asks for a rebuild, while m_isBagWeaponChanged notes that actors came or went,
 * which ReturnBatlle uses to decide whether the weapons must be started again.
 */
namespace Holm.Battle;

/// <summary>The actors that fight for the weapons in the bag and in the pets' slots.</summary>
public sealed partial class BattlePlayer
{
    private static readonly FP s_petSkillDelay = FP.EN1;

    // Refilled by each query.
    private readonly List<BagWeaponEntity> m_tmpBagWeaponList = [];
    /// <summary>
    /// Set when a weapon actor is made or destroyed. Only ReturnBatlle clears it, so changes from
    /// earlier refreshes count there too.
    /// </summary>
    private bool m_isBagWeaponChanged;

    /// <summary>The bag's weapons, then those of the pets. Their order decides who fires first.</summary>
    public readonly List<BagWeaponEntity> m_bagWeaponList = [];

    /// <summary>What the screens list: super weapons, then the others.</summary>
    public readonly List<BagWeaponSkillDataVisual> m_listBagWeaponSkillDataVisual = [];

    /// <summary>Lets the weapons fire, one shortly after the other. One that was placed in this very frame takes part.</summary>
    public void ProcessBagWeaponSkill()
    {
        // Must come before the start, which walks m_bagWeaponList. After ReturnBatlle's own
        // refresh the flag is already down, so nothing is rebuilt twice.
        if (BagMergeDirty)
            RefreshWeapons();
        m_listBagWeaponSkillDataVisual.Clear();
        // The parameter counts hundredths: 20 gives 0.2 between one weapon and the next.
        var interval = FP.EN2 * ParamConfigMgr.Instance.GetIntParam(FuncIdDef.BagWeaponPlaySkillInter);
        StartWeapons(areSuperWeapons: true, interval);
        StartWeapons(areSuperWeapons: false, interval);
    }

    public void ProcessPetAutoSkill()
    {
        if (LeftPetEntity != null)
            StartAutoSkill(LeftPetEntity, LeftPetEntity.GetPetSkillID(), s_petSkillDelay);
        if (RightPetEntity != null)
            StartAutoSkill(RightPetEntity, RightPetEntity.GetPetSkillID(), s_petSkillDelay);
    }

    /// <summary>The player has rearranged the bag during the fight.</summary>
    public void ReturnBatlle()
    {
        RefreshWeapons();
        // If every actor was kept, for instance when weapons only changed places, the skills run
        // on without a new start.
        if (m_isBagWeaponChanged)
        {
            m_isBagWeaponChanged = false;
            ProcessBagWeaponSkill();
            Tell(EntityVisualEvent.PLAYER_RETURN_BATTLE);
        }
        if (!BagBulletDirty)
            return;
        BagBulletDirty = false;
        if (PlayerEntity != null)
            PlayerEntity.ProcessGunBuild();
    }

    // The lists are valid until the next query.

    public List<BagWeaponEntity> GetBagWeaponEntitysByMergeLv(int mergeLv) => Select(weapon => weapon.GetWeaponMergeLv() == mergeLv);

    public List<BagWeaponEntity> GetBagWeaponEntitysByGroupID(int groupID) =>
        Select(weapon => BattleBagCfgMgr.Instance.CheckIsInGroup(groupID, weapon.WeaponItemID));

    /// <summary>
    /// Counting refills the shared list as well, so it invalidates a list taken from an earlier
    /// query.
    /// </summary>
    public int GetBagWeaponIdNum(int weaponId) => Select(weapon => weapon.WeaponItemID == weaponId).Count;

    /// <summary>
    /// Counts different item ids, pets' weapons included: ids 5, 5 and 8 give 2. The shared list
    /// stays untouched.
    /// </summary>
    public int GetBagWeaponTypeNum() => m_bagWeaponList.DistinctBy(weapon => weapon.WeaponItemID).Count();

    private static void StartAutoSkill(ActorEntity actor, uint skillId, FP delay)
    {
        if (skillId == 0 || actor.SkillCaster?.SkillAutoCasterHelper is not { } autoCaster)
            return;
        autoCaster.AddSkill(skillId);
        autoCaster.SetActive(true, delay);
    }

    private void RefreshWeapons()
    {
        // Lowered before the rebuild, so a change flagged while it runs would still be seen in the
        // next frame.
        BagMergeDirty = false;
        CreateBagWeapon();
        CreatePetBagWeapon();
        if (!Context.logic.IsFightStage())
            return;
        // One that comes later gets what the others got when the fight began.
        ProcessGridBuild();
        ProcessBagWeaponElement();
    }

    /// <summary>Gives each placed weapon an actor. One that has kept its level keeps its actor, with cooldowns and all.</summary>
    private void CreateBagWeapon()
    {
        // Returns before ReplaceWeapons, so a bag without a grid leaves the existing actors as
        // they are.
        if (m_mergeBagMgr.m_mergeBagData.GridCnt == 0)
            return;
        var weapons = new List<BagWeaponEntity>();
        foreach (var item in m_mergeBagMgr.m_mergeBagData.AllItemDatas)
        {
            // Without a player actor every item is skipped, and ReplaceWeapons then removes all of
            // the bag's weapons.
            if (item.GridIdx < 0 || PlayerEntity == null)
                continue;
            if (item.Type is not (BattleBagItemType.BATTLE_BAG_ITEM_TYPE_EQUIP or BattleBagItemType.BATTLE_BAG_ITEM_TYPE_SUPER_WEAPON))
                continue;
            // A merge from level 2 to 3 finds no match here: a new actor is made, and
            // ReplaceWeapons destroys the old one.
            var weapon = m_bagWeaponList.Find(old =>
                !old.IsFromPet && old.GetWeaponUID() == item.uid && old.GetWeaponMergeLv() == item.MergeLv
            );
            if (weapon == null)
                weapon = MakeBagWeapon(item.ItemID, RobotAssistEntity, entity => entity.InitBagData(item));
            if (weapon != null)
                weapons.Add(weapon);
        }
        ReplaceWeapons(weapons, isFromPet: false);
        // Set even if no actor changed. Update checks this flag before it refreshes weapons, so a
        // refresh made there reaches the HP one update later.
        m_isCallRefreshHP = true;
        FeedTask(BattleTaskType.BATTLE_TASK_TYPE_FIRST_FULL_BAG, 0);
    }

    /// <summary>The same for the pets that fight.</summary>
    private void CreatePetBagWeapon()
    {
        var weapons = new List<BagWeaponEntity>();
        foreach (var slot in m_petMergeBagMgr.m_petRunData)
        {
            // The weapons of a skipped pet don't get into the new list, so ReplaceWeapons destroys
            // their actors.
            if (PlayerEntity == null || GetPetBattleCfg(slot.PetID) is not { IsBattle: true, IsActive: true })
                continue;
            // The first slot belongs to the left pet, all others to the right one.
            var isLeft = slot == m_petMergeBagMgr.m_petRunData[0];
            foreach (var data in slot.PetBagWeaponList)
            {
                var weapon = m_bagWeaponList.Find(old =>
                    old.IsFromPet
                    && old.PetID == slot.PetID
                    && old.GetWeaponUID() == data.Uid
                    && old.GetWeaponMergeLv() == data.Mergelevel
                    && old.GetWeaponItemId() == data.ItemID
                );
                if (weapon == null)
                    weapon = MakeBagWeapon(
                        data.ItemID,
                        isLeft ? LeftPetEntity : RightPetEntity,
                        entity => entity.InitPetBagData(data, slot.PetID, isLeft)
                    );
                if (weapon != null)
                    weapons.Add(weapon);
            }
        }
        if (m_petMergeBagMgr.m_petRunData.Count > 0)
            m_isCallRefreshHP = true;
        ReplaceWeapons(weapons, isFromPet: true);
    }

    private List<BagWeaponEntity> Select(Predicate<BagWeaponEntity> match)
    {
        m_tmpBagWeaponList.Clear();
        foreach (var weapon in m_bagWeaponList)
            if (match(weapon))
                m_tmpBagWeaponList.Add(weapon);
        return m_tmpBagWeaponList;
    }

    private void StartWeapons(bool areSuperWeapons, FP interval)
    {
        // The delay follows the place in the whole list, not in this pass. With an interval of 0.2
        // and the order normal, super, normal, the delays are 0, 0.2 and 0.4, although the super
        // weapon is started first.
        for (var i = 0; i < m_bagWeaponList.Count; i++)
        {
            var weapon = m_bagWeaponList[i];
            var item = weapon.GetBagData()!;
            // Reads as (type is super weapon) != areSuperWeapons, so each pass skips the other
            // kind.
            if (item.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_SUPER_WEAPON != areSuperWeapons)
                continue;
            var visual = new BagWeaponSkillDataVisual();
            visual.Copy(item);
            m_listBagWeaponSkillDataVisual.Add(visual);
            StartAutoSkill(weapon, weapon.GetWeaponSkillID(), interval * i);
        }
    }

    private void ReplaceWeapons(List<BagWeaponEntity> weapons, bool isFromPet)
    {
        // Runs backwards because RemoveAt shifts the entries behind it. Kept actors are taken out
        // too and come back below in their new order.
        for (var i = m_bagWeaponList.Count - 1; i >= 0; i--)
        {
            var old = m_bagWeaponList[i];
            if (old.IsFromPet != isFromPet)
                continue;
            m_bagWeaponList.RemoveAt(i);
            if (weapons.Contains(old))
                continue;
            Context.actorMgr.DestroyActor(old);
            m_isBagWeaponChanged = true;
        }
        // Appending puts the refreshed part last. The bag's weapons end up before the pets' only
        // because RefreshWeapons handles the pets second.
        m_bagWeaponList.AddRange(weapons);
    }

    /// <summary>Null for a weapon without a skill.</summary>
    private BagWeaponEntity? MakeBagWeapon(int itemId, ActorEntity? place, Action<BagWeaponEntity> initItem)
    {
        if (BattleBagCfgMgr.Instance.GetBagItemCfg(itemId) is not { } item)
            return null;
        var type = (BattleBagItemType)item.ItemType;
        var weapon = type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_EQUIP ? BattleBagCfgMgr.Instance.GetWeaponCfg(item.LinkID) : null;
        var superWeapon =
            type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_SUPER_WEAPON
                ? SuperWeaponCfgMgr.Instance.GetSuperWeaponBaseConfig((uint)item.LinkID)
                : null;
        // Checked before an actor exists, so there is nothing to clean up. Items of other types
        // have neither config and end here as well.
        if ((weapon?.SkillID ?? superWeapon?.SkillID ?? 0) == 0)
            return null;

        // Both callers skip their items while PlayerEntity is null, which the null-forgiving
        // access relies on.
        var data = ActorEntityCreateData.CreateBagWeaponCreateData(
            PlayerEntity!.CreateData.m_playerCreateParam!,
            ActorEntitySide.SideAtk,
            this
        );
        data.SetBornPos(place == null ? TSVector.zero : place.Position, TSVector.forward);
        if (Context.actorMgr.CreateActorEntity(data) is not BagWeaponEntity entity)
            return null;
        // The item data, the owner and the configs are set before ProcessSkill and
        // ProcessGridEffect run; keep that order.
        initItem(entity);
        entity.SetMainPlayer(PlayerEntity);
        entity.SetWeaponConfig(weapon);
        entity.SetSuperWeaponConfig(superWeapon);
        entity.ProcessSkill();
        entity.ProcessGridEffect();
        m_isBagWeaponChanged = true;
        return entity;
    }
}
