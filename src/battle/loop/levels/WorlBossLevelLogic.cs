namespace Holm.Battle;

/// <summary>The world's boss: whoever lasts the whole time has won.</summary>
public sealed class WorlBossLevelLogic : BattleLevelLogic
{
    public WorlBossLevelLogic(BattleContext context) : base(context, BattleLevelLogicType.WorldBossType) { }
}
