namespace Holm.Battle;

/// <summary>Lays out what a skill shoots. Nothing shoots yet.</summary>
public sealed class SkillShootUtil(BattleContext context)
{
    public BattleContext Context => context;
}
