namespace Holm.Battle;

/// <summary>Shows what a player could have.</summary>
public sealed class SampleLevelLogic(BattleContext context) : WaveLevelLogic(context, BattleLevelLogicType.SampleLevelType);
