/*
 * Carries the criteria for picking actors by side; the constructor fills the side and the flag,
 * while MatchAllSide starts false and is set separately.
 */
namespace Holm.Battle;

/// <summary>Selects one side, or all the others.</summary>
public struct ActorEntitySideFilter(ActorEntitySide side, bool filterEnemy)
{
    public bool MatchAllSide = false;
    public ActorEntitySide m_side = side;
    public bool m_filterEnemy = filterEnemy;

    public readonly bool IsMatch(ActorEntitySide side) => throw new NotImplementedException();
    public readonly int GetExceptTag() => throw new NotImplementedException();
}
