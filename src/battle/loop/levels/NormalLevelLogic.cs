namespace Holm.Battle;

/// <summary>One stage of a chapter.</summary>
public sealed class NormalLevelLogic : BattleLevelLogic
{
    public NormalLevelLogic(BattleContext context) : base(context, BattleLevelLogicType.NormalLevelType) { }
}
