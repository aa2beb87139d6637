namespace Holm.Battle;

/// <summary>One stage of a chapter.</summary>
public sealed class NormalLevelLogic(BattleContext context) : WaveLevelLogic(context, BattleLevelLogicType.NormalLevelType)
{
    // Builds come with the bag weapons themselves.
    protected override void OnPlayerReady(BattlePlayer player) { }
}
