namespace Holm.Battle;

/// <summary>One stage of a chapter.</summary>
public sealed class NormalLevelLogic(BattleContext context) : WaveLevelLogic(context, BattleLevelLogicType.NormalLevelType)
{
    // In a chapter builds are offered, not given.
    protected override void OnPlayerReady(BattlePlayer player) { }
}
