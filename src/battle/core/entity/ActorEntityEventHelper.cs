/*
 * Ties each event id to the number, types and order of its arguments, so that senders cannot
 * disagree about them. A listener's signature has to follow the matching method here, and a change
 * to one means a change to both. The forwarding methods do not test the actor: null throws, while
 * a destroyed actor, though equal to null, still has its bus.
 */
namespace Holm.Battle;

/// <summary>Sends the events of an actor's bus with the arguments that they carry.</summary>
public static class ActorEntityEventHelper
{
    public static void SendCtrlMoveToPos(ActorEntity actor, MoveCmptParam param) => actor.Event.SendEvent(ActorEntityEventType.CtrlMoveToPos, param);
    public static void SendCtrlMove(ActorEntity actor, bool move) => actor.Event.SendEvent(ActorEntityEventType.ActorCtrlMove, move);
    /// <summary>
    /// Without data it still sends two arguments, the second null, so listeners take both. The
    /// second is typed as object, whatever is passed.
    /// </summary>
    public static void SendStateEvent(ActorEntity actor, ActorStateEvent eventId, object? data = null) => actor.Event.SendEvent(ActorEntityEventType.ActorStateEvent, eventId, data);
    public static void SendBuffStateChanged(ActorEntity actor, BuffStateID stateId, bool set) => actor.Event.SendEvent(ActorEntityEventType.ActorBuffStateChange, stateId, set);
    /// <summary>
    /// Carries no value; a listener has to fetch the new speed itself.
    /// </summary>
    public static void SendMoveSpeedChanged(ActorEntity actor) => actor.Event.SendEvent(ActorEntityEventType.ActorMoveSpeedChanged);
    public static void SendCanMoveChanged(ActorEntity actor) => actor.Event.SendEvent(ActorEntityEventType.ActorCanMoveChanged);
    public static void SendHpChg(ActorEntity actor, FP hpPercent, bool isDecrease) => actor.Event.SendEvent(ActorEntityEventType.ActorHpChg, hpPercent, isDecrease);
    public static void SendMpChg(ActorEntity actor) => actor.Event.SendEvent(ActorEntityEventType.ActorMpChg);
    /// <summary>
    /// Old comes before new. Both have the same type, so listeners that swap them still compile.
    /// </summary>
    public static void SendStateChanged(ActorEntity actor, ActorStateID oldState, ActorStateID newState) => actor.Event.SendEvent(ActorEntityEventType.ActorStateChanged, oldState, newState);
    /// <summary>
    /// Old value, then new, both int; a listener gets the change as newVal - oldVal, for example 30
    /// - 50 = -20 for a loss.
    /// </summary>
    public static void SendShieldChg(ActorEntity actor, int oldVal, int newVal) => actor.Event.SendEvent(ActorEntityEventType.ActorShiledChanged, oldVal, newVal);
    public static void SendInvincibleDeathChg(ActorEntity actor, int oldVal, int newVal) => actor.Event.SendEvent(ActorEntityEventType.ActorInvincibleDeathChanged, oldVal, newVal);
    /// <summary>
    /// Adding sends the whole item, but removal sends just the id.
    /// </summary>
    public static void SendActorBuffAdd(ActorEntity actor, BufferItem buffItem) => actor.Event.SendEvent(ActorEntityEventType.ActorBuffAdd, buffItem);
    /// <summary>
    /// A different event from SendRemoveBuff, though both carry one buff id: a listener on one does
    /// not hear the other.
    /// </summary>
    public static void SendActorBuffRmv(ActorEntity actor, int buffId) => actor.Event.SendEvent(ActorEntityEventType.ActorBuffRmv, buffId);
    public static void SendUseActiveSkill(ActorEntity actor, uint skillId, UseActiveSkillEventParam param) => actor.Event.SendEvent(ActorEntityEventType.UseActiveSkill, skillId, param);
    public static void SendSkillDurationChange(ActorEntity actor, uint skillID, FP durationTime) => actor.Event.SendEvent(ActorEntityEventType.ActorSkillDurationChange, skillID, durationTime);
    /// <summary>
    /// Last status first, then the current one, so a listener can tell which transition took place.
    /// </summary>
    public static void SendSkillCDStatusChange(ActorEntity actor, uint skillID, SkillCDStatus lastStatus, SkillCDStatus curStatus) => actor.Event.SendEvent(ActorEntityEventType.ActorSkillCDStatusChange, skillID, lastStatus, curStatus);
    /// <summary>
    /// Goes out on the bus of the actor passed first; the caster is just the argument and its own
    /// bus hears nothing.
    /// </summary>
    public static void SendSkillImpactedMiss(ActorEntity actor, ActorEntity caster) => actor.Event.SendEvent(ActorEntityEventType.SkillImpactedMiss, caster);
    public static void SendRemoveBuff(ActorEntity actor, int buffId) => actor.Event.SendEvent(ActorEntityEventType.SendRemoveBuff, buffId);
    /// <summary>
    /// Two ints, id before count, which the compiler cannot tell apart.
    /// </summary>
    public static void SendBuffStackNumChange(ActorEntity actor, int buffId, int stackNum) => actor.Event.SendEvent(ActorEntityEventType.SendBuffStackNumChange, buffId, stackNum);

    public static void SendSkillImpacted(ActorEntity actor, ActorEntity caster, DamageInfo damageInfo, SkillImpactData impactData, SkillImpactSource source) => throw new NotImplementedException();
    public static void SendProcessDamage(ActorEntity actor, ActorEntity caster, DamageInfo damageInfo, SkillImpactData impactData, SkillImpactSource source) => throw new NotImplementedException();
    public static void SendSkillPlay(ActorEntity actor, uint skillId) => throw new NotImplementedException();
}
