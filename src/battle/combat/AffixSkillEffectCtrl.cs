namespace Holm.Battle;

/// <summary>What affixes change about an actor's skills.</summary>
public sealed class AffixSkillEffectCtrl : ActorEntityCmpt
{
}
