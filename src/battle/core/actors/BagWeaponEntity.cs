namespace Holm.Battle;

/// <summary>A weapon in the merge bag or in a pet's bag. It has no body; it owns the weapon's skill and attributes.</summary>
public sealed class BagWeaponEntity(BattleContext context) : ActorEntity(context)
{
    public PlayerEntity? MainPlayerEntity;
    public bool IsFromPet;
    public uint PetID;
    public bool IsLeftPet;
    public int WeaponItemID;

    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityBagWeapon;
    public override uint ActorConfigId => (uint)WeaponItemID;
    public override ActorEntityType ActorType => ActorEntityType.eBagWeapon;
    public ActorAttrImpactMgr WeaponImpactMgr => throw new NotImplementedException();

    public void InitBagData(BattleBagItemData item) => throw new NotImplementedException();
    public void InitPetBagData(BattlePetBagWeaponData data, uint petID, bool isLeftPet) => throw new NotImplementedException();
    public void SetMainPlayer(PlayerEntity player) => throw new NotImplementedException();
    public void SetWeaponConfig(BagWeaponConfig? row) => throw new NotImplementedException();
    public void SetSuperWeaponConfig(SuperWeaponBaseConfig? row) => throw new NotImplementedException();
    public void ProcessSkill() => throw new NotImplementedException();
    public void ProcessGridEffect() => throw new NotImplementedException();
    public void ProcessGamePlaySkill() => throw new NotImplementedException();
    public void ProcessElementBuild() => throw new NotImplementedException();
    public bool CheckIsCurHasGridEffect() => throw new NotImplementedException();
    public BattleBagItemData? GetBagData() => throw new NotImplementedException();
    public uint GetWeaponUID() => throw new NotImplementedException();
    public int GetWeaponMergeLv() => throw new NotImplementedException();
    public int GetWeaponItemId() => throw new NotImplementedException();
    public uint GetWeaponSkillID() => throw new NotImplementedException();
}
