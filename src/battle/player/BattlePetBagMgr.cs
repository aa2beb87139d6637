namespace Holm.Battle;

/// <summary>The bags of a player's pets.</summary>
public sealed class BattlePetBagMgr
{
    public List<BattlePetRunData> m_petRunData = [];

    public PetBattleCfg? GetPetBattleCfg(uint petId) => throw new NotImplementedException();
    public void TryOperatePetBag(bool isPutIn, uint uid, byte slotID, uint weaponID, uint mergeLv) => throw new NotImplementedException();
    public bool TryPetBagMergeInBag(byte slotID, int targetGridIdx) => throw new NotImplementedException();
    public bool TryPetBagMergeOutBag(byte slotID, uint targetUid) => throw new NotImplementedException();
    public bool TryPetBagExchange(byte slotID, byte targetSlotId) => throw new NotImplementedException();
}

public sealed class BattlePetRunData
{
    public uint PetID;
    public List<BattlePetBagWeaponData>? PetBagWeaponList;

    public BattlePetRunData Clone() => throw new NotImplementedException();
}

public sealed class BattlePetBagWeaponData
{
    public uint Uid;
    public int ItemID;
    public int Mergelevel;
}
