namespace Holm.Battle;

/// <summary>A pet beside the player, with the player's attributes and a skill of its own.</summary>
public sealed class PetEntity(BattleContext context) : ActorEntity(context)
{
    public PlayerEntity? MainPlayerEntity;

    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityPet;
    public override uint ActorConfigId => 0;
    public override ActorEntityType ActorType => ActorEntityType.ePet;
    public void SetMainPlayer(PlayerEntity player) => throw new NotImplementedException();
    public uint GetPetSkillID() => throw new NotImplementedException();
}
