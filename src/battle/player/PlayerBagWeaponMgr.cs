namespace Holm.Battle;

/// <summary>The weapons that a player has picked for the battle.</summary>
public sealed class PlayerBagWeaponMgr
{
    public PlayerPickBagWeaponData? GetWeaponData(int weaponId) => throw new NotImplementedException();
    public PlayerPickSuperWeaponData? GetSuperWeaponData(int weaponId) => throw new NotImplementedException();
}

public sealed class PlayerPickBagWeaponData
{
    public ActorAttrImpactMgr m_impactMgr = new();
    public List<uint> ElementIDList = [];
}

public sealed class PlayerPickSuperWeaponData
{
    public ActorAttrImpactMgr m_impactMgr = new();
}
