/*
 * Gives each event it covers a typed method, so that the arguments sent agree in number, order and
 * type with what listeners of that event take. The dispatcher can check this only when it calls,
 * so a changed parameter here must be matched in the listeners. Listeners run before a method
 * returns, and the actor may have changed state by then. Skill hits and skill plays can go to more
 * than one bus: a bag weapon's are passed on to its player's entity.
 */
using static Holm.Battle.ActorEntityEventType;

namespace Holm.Battle;

/// <summary>Sends the events of an actor's bus with the arguments that they carry.</summary>
public static class ActorEntityEventHelper
{
    public static void SendCtrlMoveToPos(ActorEntity actor, MoveCmptParam param) => actor.Event.SendEvent(CtrlMoveToPos, param);

    public static void SendCtrlMove(ActorEntity actor, bool move) => actor.Event.SendEvent(ActorCtrlMove, move);

    /// <summary>
    /// The enum's name is written out because ActorStateEvent alone is the type of the argument.
    /// Data is declared as object, so listeners need to take object too, whatever is inside.
    /// </summary>
    public static void SendStateEvent(ActorEntity actor, ActorStateEvent eventId, object? data = null) =>
        actor.Event.SendEvent(ActorEntityEventType.ActorStateEvent, eventId, data);

    public static void SendBuffStateChanged(ActorEntity actor, BuffStateID stateId, bool set) =>
        actor.Event.SendEvent(ActorBuffStateChange, stateId, set);

    public static void SendMoveSpeedChanged(ActorEntity actor) => actor.Event.SendEvent(ActorMoveSpeedChanged);

    public static void SendCanMoveChanged(ActorEntity actor) => actor.Event.SendEvent(ActorCanMoveChanged);

    public static void SendHpChg(ActorEntity actor, FP hpPercent, bool isDecrease) =>
        actor.Event.SendEvent(ActorHpChg, hpPercent, isDecrease);

    public static void SendMpChg(ActorEntity actor) => actor.Event.SendEvent(ActorMpChg);

    public static void SendStateChanged(ActorEntity actor, ActorStateID oldState, ActorStateID newState) =>
        actor.Event.SendEvent(ActorStateChanged, oldState, newState);

    /// <summary>
    /// Old and new have the same type, so the dispatcher can't notice if they are swapped.
    /// </summary>
    public static void SendShieldChg(ActorEntity actor, int oldVal, int newVal) =>
        actor.Event.SendEvent(ActorShiledChanged, oldVal, newVal);

    public static void SendInvincibleDeathChg(ActorEntity actor, int oldVal, int newVal) =>
        actor.Event.SendEvent(ActorInvincibleDeathChanged, oldVal, newVal);

    public static void SendActorBuffAdd(ActorEntity actor, BufferItem buffItem) => actor.Event.SendEvent(ActorBuffAdd, buffItem);

    public static void SendActorBuffRmv(ActorEntity actor, int buffId) => actor.Event.SendEvent(ActorBuffRmv, buffId);

    /// <summary>
    /// The id goes out as uint; a listener that takes int for it would be reported and not called.
    /// </summary>
    public static void SendUseActiveSkill(ActorEntity actor, uint skillId, UseActiveSkillEventParam param) =>
        actor.Event.SendEvent(UseActiveSkill, skillId, param);

    public static void SendSkillDurationChange(ActorEntity actor, uint skillID, FP durationTime) =>
        actor.Event.SendEvent(ActorSkillDurationChange, skillID, durationTime);

    public static void SendSkillCDStatusChange(ActorEntity actor, uint skillID, SkillCDStatus lastStatus, SkillCDStatus curStatus) =>
        actor.Event.SendEvent(ActorSkillCDStatusChange, skillID, lastStatus, curStatus);

    public static void SendSkillImpactedMiss(ActorEntity actor, ActorEntity? caster) => actor.Event.SendEvent(SkillImpactedMiss, caster);

    /// <summary>
    /// Without the enum's name, SendRemoveBuff would mean this method.
    /// </summary>
    public static void SendRemoveBuff(ActorEntity actor, int buffId) => actor.Event.SendEvent(ActorEntityEventType.SendRemoveBuff, buffId);

    public static void SendBuffStackNumChange(ActorEntity actor, int buffId, int stackNum) =>
        actor.Event.SendEvent(ActorEntityEventType.SendBuffStackNumChange, buffId, stackNum);

    /// <summary>Tells the target, then the caster if there is one, then the player whose weapon the caster is.</summary>
    public static void SendSkillImpacted(
        ActorEntity actor,
        ActorEntity? caster,
        DamageInfo damageInfo,
        SkillImpactData impactData,
        SkillImpactSource source
    )
    {
        // Reset once, before the first listener, and not again between the buses.
        damageInfo.m_runtimeOption.Reset();
        actor.Event.SendEvent(SkillImpacted, caster, damageInfo, impactData, source);
        if (caster == null)
            return;
        // The caster's bus gets the target as first argument where the target's bus got the
        // caster; the types are the same, so only the event tells which it is.
        caster.Event.SendEvent(SkillImpact, actor, damageInfo, impactData, source);
        if (FindWeaponOwner(caster, out var player))
            player.Event.SendEvent(BagWeaponSkillImpact, caster, actor, damageInfo, impactData, source);
    }

    public static void SendProcessDamage(
        ActorEntity actor,
        ActorEntity? caster,
        DamageInfo damageInfo,
        SkillImpactData impactData,
        SkillImpactSource source
    )
    {
        damageInfo.m_runtimeOption.Reset();
        actor.Event.SendEvent(ProcessDamage, caster, damageInfo, impactData, source);
    }

    /// <summary>Tells the actor, then the player whose weapon it is.</summary>
    public static void SendSkillPlay(ActorEntity actor, uint skillId)
    {
        actor.Event.SendEvent(ActorSkillPlay, skillId);
        if (FindWeaponOwner(actor, out var player))
            player.Event.SendEvent(BagWeaponSkillPlay, actor, skillId);
    }

    private static bool FindWeaponOwner(ActorEntity actor, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out ActorEntity? player)
    {
        // Anything but a bag weapon gives false, and so does a bag weapon without a player or
        // whose player has no entity.
        player = actor.ActorType == ActorEntityType.eBagWeapon ? actor.OwnPlayer?.PlayerEntity : null;
        return player != null;
    }
}
