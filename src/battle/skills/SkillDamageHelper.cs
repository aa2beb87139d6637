/*
 * Declares, for one battle's context, an attribute lookup by source actor, type, skill and
 * sub-skill.
 */
namespace Holm.Battle;

/// <summary>Computes what a hit does.</summary>
public sealed class SkillDamageHelper(BattleContext context)
{
    public FP GetCalFinalSkillAttrByType(ActorEntity sourceActor, ActorAttrDataType type, uint skillID, uint subSkillID) => throw new NotImplementedException();
}
