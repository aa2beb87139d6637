namespace Holm.Battle;

/// <summary>A stage of a chapter for two players behind one wall.</summary>
public sealed class TeamLevelLogic : BattleLevelLogic
{
    public TeamLevelLogic(BattleContext context) : base(context, BattleLevelLogicType.TeamworkType) { }
}
