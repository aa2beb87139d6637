namespace Holm.Battle;

/// <summary>The city wall. Its HP and shield are the main player's.</summary>
public sealed class WallEntity(BattleContext context) : ActorEntity(context)
{
    public uint FashionID;
    public uint ModelID;
    public PlayerEntity? MainPlayerEntity;

    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityWall;
    public override uint ActorConfigId => 0;
    public override ActorEntityType ActorType => ActorEntityType.eWall;
    public void SetMainPlayer(PlayerEntity player) => throw new NotImplementedException();
}
