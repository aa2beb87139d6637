namespace Holm.Game;

/// <summary>A player, or a robot, whose defence can be attacked.</summary>
public sealed class VirFightPlayerInfoData;
