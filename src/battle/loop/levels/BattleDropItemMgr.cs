/*
 * Declares the update, death, drop, collect and removal calls for one player's dropped items, and
 * each of them throws NotImplementedException when it is called.
 */
namespace Holm.Battle;

/// <summary>One player's drops on the field.</summary>
public sealed class BattleDropItemMgr(BattlePlayer ownPlayer)
{
    public void OnUpdate() => throw new NotImplementedException();
    public void OnActorDie(ActorEntity actor, Action? act = null) => throw new NotImplementedException();
    public void CreateDropItemInWorldScene(uint dropLibId) => throw new NotImplementedException();
    public void BeginCollect() => throw new NotImplementedException();
    public void DestroyAll() => throw new NotImplementedException();
}
