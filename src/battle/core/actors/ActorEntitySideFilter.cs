namespace Holm.Battle;

/// <summary>Selects one side, or all the others.</summary>
public struct ActorEntitySideFilter(ActorEntitySide side, bool filterEnemy)
{
    public bool MatchAllSide = false;
    public ActorEntitySide m_side = side;
    public bool m_filterEnemy = filterEnemy;

    public readonly bool IsMatch(ActorEntitySide side) =>
        MatchAllSide || (side != ActorEntitySide.SideNone && side == m_side != m_filterEnemy);

    /// <summary>The number of the player-versus-player side whose own colliders a bullet passes; 0 for the other sides.</summary>
    public readonly int GetExceptTag() => m_filterEnemy ? ActorEntityLayer.GetPvpTag(m_side) : 0;
}
