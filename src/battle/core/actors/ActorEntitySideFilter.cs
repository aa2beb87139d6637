/*
 * Decides by side whether an actor is wanted; ActorEntityMgr asks it once per side list when it
 * gathers targets.
 */
namespace Holm.Battle;

/// <summary>Selects one side, or all the others.</summary>
public partial struct ActorEntitySideFilter(ActorEntitySide side, bool filterEnemy)
{
    public bool MatchAllSide = false;
    public ActorEntitySide m_side = side;
    public bool m_filterEnemy = filterEnemy;

    /// <summary>
    /// Reads as (side == m_side) != m_filterEnemy. With SideAtk and the enemy flag, SideDef gives
    /// false != true and matches, while SideAtk gives true != true and doesn't.
    /// </summary>
    public readonly bool IsMatch(ActorEntitySide side) =>
        MatchAllSide || (side != ActorEntitySide.SideNone && side == m_side != m_filterEnemy);
}
