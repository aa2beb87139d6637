namespace Holm.Battle;

/// <summary>What a pet can do in the battle.</summary>
public sealed class PetBattleCfg
{
    public byte SlotID;
    public uint PetID;
    public uint Star;

    /// <summary>The weapon in the slot fights only when both are set.</summary>
    public bool IsActive = true;
    public bool IsBattle = true;

    /// <summary>Which weapons the pet can raise, by their tag.</summary>
    public bool IsAllType;
    public List<byte> PetSkillMgicTypeList = [];

    /// <summary>By how many levels at a time.</summary>
    public int LvUpNum;
    public int CurEnergy;
    public int MaxEnergy;

    /// <summary>Comes back with each merge stage.</summary>
    public int RevertEnergy;
    public uint SkillID;
}

/// <summary>The slots of a player's pets. Each holds one weapon, which fights beside its pet, and which the pet may raise.</summary>
public sealed partial class BattlePetBagMgr(BattlePlayer owner)
{
    private readonly Dictionary<uint, PetBattleCfg> m_petBattleCfgDic = [];

    /// <summary>The slots; the first one belongs to the left pet.</summary>
    public List<BattlePetRunData> m_petRunData { get; } = [];

    private BattleLevelLogic Logic => owner.Context.logic;
    private BattleMergeBagMgr Bag => owner.m_mergeBagMgr;

    public void Init()
    {
        var param = owner.m_createParam;
        var isNew = Logic.CurIsFirstStage() && owner.ReliveNum == 0;
        if (isNew)
            CreateSlots(param);
        else
            m_petRunData.AddRange(param.PetBagDatas.ConvertAll(slot => slot.Clone()));
        foreach (var pet in param.PetDatas)
            if (pet.PetID != 0)
                ProcessPetBattleCfg(pet, isNew);
        // An empty bag has nothing to make the weapons' actors for.
        owner.BagMergeDirty |= m_petRunData.Exists(static slot => slot.PetBagWeaponList.Count > 0);
    }

    /// <summary>Lets the pets raise their weapons, as far as their energy goes.</summary>
    public void ProcessPetSkill()
    {
        foreach (var slot in m_petRunData)
        {
            if (slot.PetBagWeaponList is not [{ ItemID: not 0 } weapon] || IsMaxLv(weapon))
                continue;
            if (
                BattleBagCfgMgr.Instance.GetBagItemCfg(weapon.ItemID) is not { } item
                || GetPetBattleCfg(slot.PetID) is not { MaxEnergy: > 0 } pet
            )
                continue;
            if (BattleBagCfgMgr.Instance.GetItemMergeCfg(weapon.ItemID, weapon.Mergelevel) is not { } merge)
                continue;
            if (pet.RevertEnergy > 0 && slot.Energy < pet.MaxEnergy)
                slot.Energy = Math.Min(slot.Energy + pet.RevertEnergy, pet.MaxEnergy);
            if (slot.Energy >= merge.PetCostEnergy && (pet.IsAllType || pet.PetSkillMgicTypeList.Contains(item.PetSkillMagicTag)))
            {
                slot.Energy -= merge.PetCostEnergy;
                weapon.Mergelevel = Math.Min(weapon.Mergelevel + pet.LvUpNum, BattleBagCfgMgr.Instance.GetItemMaxMergeLv(weapon.ItemID));
                owner.BagMergeDirty = true;
                var param = EntityVisualEventParam.CreateEventParam<PlayerPetBagWeaponLvUpParam>(
                    EntityVisualEvent.LEVEL_PET_BAG_WEAPON_CHANGE
                );
                (param.playerId, param.PetId) = (owner.PlayerID, slot.PetID);
                Logic.SendVisualEvent(EntityVisualEvent.LEVEL_PET_BAG_WEAPON_CHANGE, param);
            }
            pet.CurEnergy = slot.Energy;
        }
    }

    /// <summary>Puts a bag item into a slot, or takes the slot's weapon out. The player must have exactly that weapon.</summary>
    public void TryOperatePetBag(bool isPutIn, uint uid, byte slotID, uint weaponID, uint mergeLv)
    {
        if (GetPetRunData(slotID) is not { } slot)
            return;
        if (isPutIn)
            PutIn(slot, uid, (int)weaponID, (int)mergeLv);
        else
            TakeOut(slot, uid, (int)weaponID, (int)mergeLv);
    }

    /// <summary>Drops the slot's weapon on a cell of the bag, where it may merge.</summary>
    public bool TryPetBagMergeInBag(byte slotID, int targetGridIdx)
    {
        if (targetGridIdx < 0 || GetPetRunData(slotID) is not { PetBagWeaponList: [var weapon, ..] } slot)
            return false;
        if (Bag.CreateBagItemToBag(weapon.ItemID, targetGridIdx, weapon.Mergelevel, uid: weapon.Uid) == null)
        {
            BLogger.EditorFatal("TryPetBagMergeInBag CreateBagItem error. bagItemId:{0}", weapon.ItemID);
            return false;
        }
        slot.PetBagWeaponList.Remove(weapon);
        OnSlotsChanged();
        return true;
    }

    /// <summary>Merges the slot's weapon into its like beside the bag.</summary>
    public bool TryPetBagMergeOutBag(byte slotID, uint targetUid)
    {
        if (GetPetRunData(slotID) is not { PetBagWeaponList: [var weapon, ..] } slot)
            return false;
        if (Bag.GetOpenBagItem(targetUid) is not { } target || !target.CheckCanMerge(weapon.ItemID, -1, weapon.Mergelevel))
            return false;
        target.AddMergeLv(1);
        target.Claim = BagItemClaim.Own;
        owner.RecordMerge(target);
        Bag.TellMerge(target);
        slot.PetBagWeaponList.Remove(weapon);
        OnSlotsChanged();
        return true;
    }

    /// <summary>Moves a weapon to another pet. Two alike merge there, others change places.</summary>
    public bool TryPetBagExchange(byte slotID, byte targetSlotId)
    {
        if (slotID == targetSlotId)
            return false;
        if (GetPetRunData(slotID) is not { PetBagWeaponList: [var weapon, ..] } source || GetPetRunData(targetSlotId) is not { } target)
            return false;
        if (target.PetBagWeaponList is [var other, ..])
        {
            if (CanMerge(other, weapon.ItemID, weapon.Mergelevel))
            {
                source.PetBagWeaponList.Remove(weapon);
                (other.Uid, other.Mergelevel) = (weapon.Uid, weapon.Mergelevel + 1);
                TellMerge(targetSlotId);
            }
            else
            {
                (source.PetBagWeaponList[0], target.PetBagWeaponList[0]) = (other, weapon);
            }
        }
        else
        {
            source.PetBagWeaponList.Remove(weapon);
            target.PetBagWeaponList.Add(weapon);
        }
        TellItemsChanged();
        OnSlotsChanged();
        return true;
    }

    /// <summary>What dropping an item on a slot would do: 0 nothing, 1 put it in, 2 merge, 3 swap.</summary>
    public int CheckCanPutIn(byte slotID, int weaponID, int mergeLv)
    {
        if (GetPetData(slotID) is not { PetID: not 0 } || GetPetRunData(slotID) is not { } slot)
            return 0;
        if (slot.PetBagWeaponList is not [var weapon, ..])
            return 1;
        return CanMerge(weapon, weaponID, mergeLv) ? 2 : 3;
    }

    /// <summary>Empties the slots; the pets keep their energy.</summary>
    public void ResetPetRunData()
    {
        foreach (var slot in m_petRunData)
            slot.PetBagWeaponList.Clear();
        OnSlotsChanged();
    }

    /// <summary>The first weapon of that kind with exactly that level that isn't taken yet; 0 when there is none.</summary>
    public uint GetPetMergeSuperWeaponUid(int itemId, int mergeLv, List<uint>? taken = null)
    {
        foreach (var slot in m_petRunData)
        {
            if (
                slot.PetBagWeaponList is [var weapon, ..]
                && weapon.ItemID == itemId
                && weapon.Mergelevel == mergeLv
                && taken?.Contains(weapon.Uid) != true
            )
                return weapon.Uid;
        }
        return 0;
    }

    /// <summary>How many pets hold such a weapon for a super weapon.</summary>
    public int CountPetWeapons(int itemId, int mergeLv)
    {
        var count = 0;
        foreach (var slot in m_petRunData)
            if (slot.PetBagWeaponList is [var weapon, ..] && weapon.ItemID == itemId && weapon.Mergelevel == mergeLv)
                count++;
        return count;
    }

    public void DeletePetWeapon(uint uid)
    {
        foreach (var slot in m_petRunData)
        {
            if (slot.PetBagWeaponList.RemoveAll(weapon => weapon.Uid == uid) == 0)
                continue;
            OnSlotsChanged();
            return;
        }
    }

    public PetBattleCfg? GetPetBattleCfg(uint petId) => m_petBattleCfgDic.GetValueOrDefault(petId);

    public BattlePetRunData? GetPetRunData(byte slotID) => m_petRunData.Find(slot => slot.SlotID == slotID);

    public BattlePetBagWeaponData? GetPetBagWeaponData(byte slotID) => GetPetRunData(slotID)?.PetBagWeaponList.FirstOrDefault();

    public BattlePetData? GetPetData(byte slotID) => owner.m_createParam.PetDatas.Find(pet => pet.SlotID == slotID);

    private static bool IsMaxLv(BattlePetBagWeaponData weapon) =>
        weapon.Mergelevel >= BattleBagCfgMgr.Instance.GetItemMaxMergeLv(weapon.ItemID);

    private static bool CanMerge(BattlePetBagWeaponData weapon, int itemID, int mergeLv) =>
        weapon.ItemID == itemID && weapon.Mergelevel == mergeLv && !IsMaxLv(weapon);

    /// <summary>
    /// Each trial and each climb of the tower starts with what the pets carried in the last one.
    /// In the tower that was paid for, so the weapon of a pet that has left the line-up lies beside the bag.
    /// </summary>
    private void CreateSlots(BattlePlayerCreateParam param)
    {
        m_petRunData.AddRange(param.PetDatas.ConvertAll(pet => new BattlePetRunData { SlotID = pet.SlotID, PetID = pet.PetID }));
        var isTower = Logic.LogicType == BattleLevelLogicType.TowerType;
        if (!isTower && Logic.LogicType != BattleLevelLogicType.TrialType)
            return;
        foreach (var old in param.PetBagDatas)
        {
            if (m_petRunData.Find(slot => slot.PetID == old.PetID) is { } slot)
                slot.PetBagWeaponList.AddRange(old.PetBagWeaponList.ConvertAll(weapon => weapon.Clone()));
            else if (isTower)
                old.PetBagWeaponList.ForEach(HandBack);
        }
    }

    /// <summary>With the first items of the merge stage, since those replace what lies there.</summary>
    private void HandBack(BattlePetBagWeaponData weapon) =>
        Bag.AddGPSkillItemData(new GPSkillAddItemData { ItemID = weapon.ItemID, MergeLv = weapon.Mergelevel });

    /// <summary>Of each kind of skill the one of the highest star counts.</summary>
    private void ProcessPetBattleCfg(BattlePetData pet, bool isFirstStage)
    {
        var cfg = new PetBattleCfg
        {
            PetID = pet.PetID,
            Star = pet.Star,
            SlotID = pet.SlotID,
        };
        for (var type = PetSkillType.PET_GET_ONE_BAG_GRID; type <= PetSkillType.PET_SKILL; type++)
            if (FindSkill(pet, type) is { } skill)
                ApplySkill(cfg, type, skill.SkillParam, isFirstStage);
        m_petBattleCfgDic[pet.PetID] = cfg;
    }

    private static PetSkillConfig? FindSkill(BattlePetData pet, PetSkillType type)
    {
        for (var star = pet.Star; star >= 1; star--)
        {
            if (PetConfigMgr.Instance.GetPetUpStarCfg(pet.PetID, star) is not { } row)
                continue;
            for (var i = row.PetSkillList.Length - 1; i >= 0; i--)
                if (PetConfigMgr.Instance.GetPetSkillCfg(row.PetSkillList[i]) is { } skill && skill.SkillType == (uint)type)
                    return skill;
        }
        return null;
    }

    private void ApplySkill(PetBattleCfg cfg, PetSkillType type, int[] param, bool isFirstStage)
    {
        switch (type)
        {
            case PetSkillType.PET_CONSUME_ENERGY_UP_lV:
                cfg.LvUpNum = param[1];
                cfg.IsAllType = param[2] == 1;
                if (cfg.IsAllType)
                    break;
                if (param[3] != 0)
                    cfg.PetSkillMgicTypeList.Add((byte)param[3]);
                if (param[4] != 0)
                    cfg.PetSkillMgicTypeList.Add((byte)param[4]);
                break;
            case PetSkillType.PET_ADD_ENERGY_MAX_VALUE:
                cfg.MaxEnergy = param[0];
                if (GetPetRunData(cfg.SlotID) is not { } slot)
                    break;
                if (isFirstStage)
                    slot.Energy = cfg.MaxEnergy;
                cfg.CurEnergy = slot.Energy;
                break;
            case PetSkillType.PET_RESTORE_PET_ENERGY:
                cfg.RevertEnergy = param[1];
                break;
            case PetSkillType.PET_SKILL:
                cfg.SkillID = (uint)param[0];
                break;
        }
    }

    private void PutIn(BattlePetRunData slot, uint uid, int weaponID, int mergeLv)
    {
        if (Bag.GetOpenBagItem(uid) is not { } item || item.ItemID != weaponID || item.MergeLv != mergeLv)
            return;
        if (slot.PetBagWeaponList is not [var weapon, ..])
            slot.PetBagWeaponList.Add(
                new BattlePetBagWeaponData
                {
                    Uid = uid,
                    ItemID = weaponID,
                    Mergelevel = mergeLv,
                }
            );
        else if (!(CanMerge(weapon, weaponID, mergeLv) ? TryMerge(slot, weapon) : TrySwap(slot, weapon, item)))
            return;
        Bag.DeleteItem(item);
        OnSlotsChanged();
    }

    /// <summary>Fails only when a random merge finds nothing.</summary>
    private bool TryMerge(BattlePetRunData slot, BattlePetBagWeaponData weapon)
    {
        if (Logic.IsStarChallengeRandomMerge())
        {
            var itemId = owner.m_randomItemMgr.StarChallengeRandomMergeItem(weapon.ItemID);
            if (BattleBagCfgMgr.Instance.GetBagItemCfg(itemId) == null)
                return false;
            weapon.ItemID = itemId;
        }
        weapon.Mergelevel++;
        TellMerge(slot.SlotID);
        return true;
    }

    private bool TrySwap(BattlePetRunData slot, BattlePetBagWeaponData weapon, BattleBagItemData item)
    {
        if (!TryReturnToBag(slot, weapon, EntityVisualEvent.LEVEL_PET_BAG_WEAPON_REPLACE))
            return false;
        (weapon.Uid, weapon.ItemID, weapon.Mergelevel) = (item.uid, item.ItemID, item.MergeLv);
        TellItemsChanged();
        return true;
    }

    private void TakeOut(BattlePetRunData slot, uint uid, int weaponID, int mergeLv)
    {
        var weapon = slot.PetBagWeaponList.Find(weapon => weapon.Uid == uid && weapon.ItemID == weaponID && weapon.Mergelevel == mergeLv);
        if (weapon == null || !TryReturnToBag(slot, weapon, EntityVisualEvent.LEVEL_PET_BAG_WEAPON_OUT_OPERATE))
            return;
        slot.PetBagWeaponList.Remove(weapon);
        TellItemsChanged();
        OnSlotsChanged();
    }

    /// <summary>Makes a bag item of the weapon, beside the bag. It keeps its number: whoever counts weapons must not take it for a new one.</summary>
    private bool TryReturnToBag(BattlePetRunData slot, BattlePetBagWeaponData weapon, EntityVisualEvent eventId)
    {
        var item = Bag.CreateBagItemToBag(weapon.ItemID, -1, weapon.Mergelevel, uid: weapon.Uid);
        if (item == null)
        {
            BLogger.EditorFatal("TryOperatePetBag CreateBagItem error. bagItemId:{0}", weapon.ItemID);
            return false;
        }
        var param = EntityVisualEventParam.CreateEventParam<PlayerPetBagWeaponReplaceParam>(eventId);
        param.playerId = owner.PlayerID;
        param.SlotId = slot.SlotID;
        param.Uid = item.uid;
        Logic.SendVisualEvent(eventId, param);
        return true;
    }

    private void TellMerge(byte slotID)
    {
        var param = EntityVisualEventParam.CreateEventParam<PlayerPetBagItemSuccParam>(EntityVisualEvent.LEVEL_PET_BAG_MERGE_SUCC);
        (param.playerId, param.slotId) = (owner.PlayerID, slotID);
        Logic.SendVisualEvent(EntityVisualEvent.LEVEL_PET_BAG_MERGE_SUCC, param);
    }

    private void TellItemsChanged() => owner.Tell(EntityVisualEvent.LEVEL_BAG_ITEM_CHG, canMerged: true);

    /// <summary>The pets' weapons are made anew, and the gun loads what bullets they carry now.</summary>
    private void OnSlotsChanged()
    {
        owner.BagMergeDirty = owner.BagBulletDirty = true;
        owner.Tell(EntityVisualEvent.PLAYER_PET_BAG_OPERATE, canMerged: true);
    }
}
