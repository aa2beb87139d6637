namespace Holm.Battle;

/// <summary>Runs an actor's tree of tasks.</summary>
public sealed class AICmpt : ActorEntityCmpt
{
}
