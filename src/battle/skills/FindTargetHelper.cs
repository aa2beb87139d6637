namespace Holm.Battle;

/// <summary>Finds the actors that a skill aims at.</summary>
public sealed class FindTargetHelper(ActorEntityMgr actorEntityMgr)
{
}
