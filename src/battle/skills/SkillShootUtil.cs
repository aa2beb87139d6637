namespace Holm.Battle;

/// <summary>Lays out what a skill shoots.</summary>
public sealed class SkillShootUtil(BattleContext context)
{
}
