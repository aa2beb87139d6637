namespace Holm.Battle;

/// <summary>A fight against another player's plan of defence.</summary>
public sealed class VirtualFightLevelLogic : BattleLevelLogic
{
    public VirtualFightLevelLogic(BattleContext context) : base(context, BattleLevelLogicType.VirtualFightType) { }
}
