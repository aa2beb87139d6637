namespace Holm.Battle;

/// <summary>One caster and one wall, to look at a skill.</summary>
public sealed class BattleSkillEditorLogic : BattleLevelLogic
{
    public BattleSkillEditorLogic(BattleContext context) : base(context, BattleLevelLogicType.SkillEditorType) { }
}
