namespace Holm.Battle;

/// <summary>The weapons that a player has picked for the battle: none yet.</summary>
public sealed class PlayerBagWeaponMgr
{
    public PlayerPickBagWeaponData? GetWeaponData(int weaponId) => null;
    public PlayerPickSuperWeaponData? GetSuperWeaponData(int weaponId) => null;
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
