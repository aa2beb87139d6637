/*
 * Two player tests that rest on IsPlayerActor: one for the actor, one for its owner.
 */
using System.Diagnostics.CodeAnalysis;

namespace Holm.Battle;

public static partial class ActorEntityHelper
{
    public static bool IsGamePlayerActor([NotNullWhen(true)] ActorEntity? actor) => IsPlayerActor(actor);

    public static bool CheckActorCreatedByPlayerActor(ActorEntity actor) => IsPlayerActor(actor.GetOwnerEntity());
}
