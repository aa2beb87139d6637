namespace Holm.Battle;

/// <summary>Gives the owning player mana for kills.</summary>
public sealed class ActorAddMpCmpt : ActorEntityCmpt
{
}
