/*
 * Answers questions about an actor's side, kind and state for code that picks or filters targets.
 * Many of the checks accept null by their signatures, so callers can pass a target they have not
 * tested.
 */
namespace Holm.Battle;

public static class ActorEntityHelper
{
    public static ActorEntitySide GetEnemySides(ActorEntitySide side) => throw new NotImplementedException();
    /// <summary>
    /// Despite the similar name, this gives a filter and GetEnemySides gives a side. The filter is
    /// built from one's own side and true, not from the enemy's side.
    /// </summary>
    public static ActorEntitySideFilter GetEnemySide(ActorEntitySide side) => new(side, true);
    public static ActorEntitySideFilter GetEnemySide(ActorEntity actor) => new(actor.ActorEntitySide, true);
    /// <summary>
    /// Plain equality: a target counts when its side is exactly the value that GetEnemySides
    /// returns.
    /// </summary>
    public static bool IsEnemySide(ActorEntitySide mySide, ActorEntitySide targetSide) => targetSide == GetEnemySides(mySide);
    public static bool IsDied(ActorEntity? actor) => throw new NotImplementedException();
    public static bool IsPlayerActor(ActorEntity? actor) => throw new NotImplementedException();
    public static bool IsGamePlayerActor(ActorEntity? actor) => IsPlayerActor(actor);
    public static bool IsMonsterActor(ActorEntity? actor) => throw new NotImplementedException();
    public static bool CanBeSelectAsTarget(ActorEntity? actor) => throw new NotImplementedException();
    public static bool CheckActorCreatedByPlayerActor(ActorEntity actor) => throw new NotImplementedException();
    public static bool TryMoveState(ActorEntity actor) => throw new NotImplementedException();

    /// <summary>Heals by the way that hits take, with the actor as its own caster.</summary>
    public static void DirectAddHp(ActorEntity actor, int num) => throw new NotImplementedException();
}
