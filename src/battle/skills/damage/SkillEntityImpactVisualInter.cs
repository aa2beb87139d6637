namespace Holm.Battle;

/// <summary>Calls of an actor's visual about the hits it receives. The first number is the caster's, or 0.</summary>
public sealed class SkillEntityImpactVisualInter
{
    public Action<uint, DamageInfo, SkillImpactData, SkillImpactSource?>? OnSkillImpact;
    public Action<uint>? OnSkillImpactMiss;
}
