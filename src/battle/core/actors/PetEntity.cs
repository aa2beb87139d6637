/*
 * Sets up a pet that takes its base attributes from a player and names that player as its owner.
 * SetMainPlayer provides both, so GetOwnerEntity returns null until it has been called.
 */
namespace Holm.Battle;

/// <summary>A pet beside the player, with the player's attributes and a skill of its own.</summary>
public sealed class PetEntity(BattleContext context) : ActorEntity(context)
{
    public PlayerEntity? MainPlayerEntity { get; private set; }

    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityPet;

    public override uint ActorConfigId => 0;
    public override ActorEntityType ActorType => ActorEntityType.ePet;

    public override ActorEntity? GetOwnerEntity() => MainPlayerEntity;

    protected override void InitModelAttr()
    {
        base.InitModelAttr();
        if (Context.logic.LogicType == BattleLevelLogicType.TeamworkType)
            SetScale(ParamConfigMgr.Instance.GetFloatParam(FuncIdDef.TeamPetScale));
    }

    protected override bool OnEnterMap()
    {
        if (!Context.IsSkillEditor)
            AddCmpt<ActorAddMpCmpt>();
        return true;
    }

    protected override void AfterCreated() => AddPlayerSkills();

    public void SetMainPlayer(PlayerEntity player)
    {
        MainPlayerEntity = player;
        ActorData.m_baseData.Set(player.ActorData.m_baseData);
        // The base values have just been replaced, so whatever was worked out from the old ones
        // has to be marked as stale.
        ActorData.MarkBaseImpactDirty();
    }

    /// <summary>
    /// Any gap on the way gives 0 for no skill: no pet ID, no owning player or no battle row.
    /// </summary>
    public uint GetPetSkillID() => CreateData.m_petId == 0 ? 0 : OwnPlayer?.GetPetBattleCfg(CreateData.m_petId)?.SkillID ?? 0;
}
