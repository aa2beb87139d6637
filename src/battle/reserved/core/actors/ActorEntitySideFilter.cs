namespace Holm.Battle;

public partial struct ActorEntitySideFilter
{
    /// <summary>The number of the player-versus-player side whose own colliders a bullet passes; 0 for the other sides.</summary>
    public readonly int GetExceptTag() => m_filterEnemy ? ActorEntityLayer.GetPvpTag(m_side) : 0;
}
