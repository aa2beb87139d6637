/*
 * Hands out the manager's own player list and counts a registered actor as 1.
 */
namespace Holm.Battle;

public sealed partial class ActorEntityMgr
{
    public List<ActorEntity> GetPlayerEntityList() => m_listPlayer;

    public int GetFlockNeighbourActorCount(uint actorId) => m_actorDic.ContainsKey(actorId) ? 1 : 0;
}
