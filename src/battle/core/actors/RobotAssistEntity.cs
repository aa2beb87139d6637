/*
 * Describes a robot actor without a config row, whose scale is read from a parameter in team
 * battles.
 */
namespace Holm.Battle;

/// <summary>The robot at whose place the bag weapons stand.</summary>
public sealed class RobotAssistEntity(BattleContext context) : ActorEntity(context)
{
    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityRobotAssist;

    public override uint ActorConfigId => 0;
    public override ActorEntityType ActorType => ActorEntityType.eRobotAssist;

    protected override void InitModelAttr()
    {
        base.InitModelAttr();
        // Comes after the base setup, so that the team scale is the last one set.
        if (Context.logic.LogicType == BattleLevelLogicType.TeamworkType)
            SetScale(ParamConfigMgr.Instance.GetFloatParam(FuncIdDef.TeamRobotAssistScale));
    }
}
