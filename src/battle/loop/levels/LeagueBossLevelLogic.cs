namespace Holm.Battle;

/// <summary>A guild's boss, against the clock.</summary>
public sealed class LeagueBossLevelLogic : BattleLevelLogic
{
    public LeagueBossLevelLogic(BattleContext context) : base(context, BattleLevelLogicType.LeagueBossType) { }
}
