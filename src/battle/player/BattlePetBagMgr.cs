/*
 * Holds the run data of each pet, with the weapons in its bag, and answers requests to move or
 * merge those weapons with false or no effect.
 */
namespace Holm.Battle;

/// <summary>The bags of a player's pets. Pets carry nothing yet, and don't fight.</summary>
public sealed class BattlePetBagMgr
{
    public List<BattlePetRunData> m_petRunData = [];

    public PetBattleCfg? GetPetBattleCfg(uint petId) => null;
    public void TryOperatePetBag(bool isPutIn, uint uid, byte slotID, uint weaponID, uint mergeLv) { }
    public bool TryPetBagMergeInBag(byte slotID, int targetGridIdx) => false;
    public bool TryPetBagMergeOutBag(byte slotID, uint targetUid) => false;
    public bool TryPetBagExchange(byte slotID, byte targetSlotId) => false;
}

public sealed class BattlePetRunData
{
    public uint PetID;
    public List<BattlePetBagWeaponData>? PetBagWeaponList;

    /// <summary>
    /// The weapons are cloned one by one, so changing the copy leaves this pet's bag alone; a null
    /// list stays null.
    /// </summary>
    public BattlePetRunData Clone() => new() { PetID = PetID, PetBagWeaponList = PetBagWeaponList?.ConvertAll(weapon => weapon.Clone()) };
}

public sealed class BattlePetBagWeaponData
{
    public uint Uid;
    public int ItemID;
    public int Mergelevel;

    /// <summary>
    /// A shallow copy is enough while the fields are plain numbers.
    /// </summary>
    public BattlePetBagWeaponData Clone() => (BattlePetBagWeaponData)MemberwiseClone();
}
