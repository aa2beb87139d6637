namespace Holm.Battle;

/// <summary>Brings the effects of its player's affixes to an actor: sub-skills, buffs and attributes.</summary>
public sealed class AffixSkillEffectCtrl : ActorEntityCmpt
{
}
