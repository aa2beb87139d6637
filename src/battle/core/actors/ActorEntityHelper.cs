/*
 * Tells sides and kinds of actors apart, and asks actors to walk or heal. The tests that take a
 * nullable actor accept null and count it as dead or as no match, so a failed lookup can be passed
 * straight in. Walking and healing go out as events through ActorEntityEventHelper, so the outcome
 * depends on how the actor takes them.
 */
using System.Diagnostics.CodeAnalysis;

namespace Holm.Battle;

public static partial class ActorEntityHelper
{
    /// <summary>
    /// Only attackers and defenders have a single opposite; any other side, the PvP ones included,
    /// gives SideNone.
    /// </summary>
    public static ActorEntitySide GetEnemySides(ActorEntitySide side) =>
        side switch
        {
            ActorEntitySide.SideAtk => ActorEntitySide.SideDef,
            ActorEntitySide.SideDef => ActorEntitySide.SideAtk,
            _ => ActorEntitySide.SideNone,
        };

    /// <summary>
    /// Wider than GetEnemySides: for SideAtk this filter matches SideDef but also SideNpc and the
    /// PvP sides.
    /// </summary>
    public static ActorEntitySideFilter GetEnemySide(ActorEntitySide side) => new(side, true);

    public static ActorEntitySideFilter GetEnemySide(ActorEntity actor) => new(actor.ActorEntitySide, true);

    public static bool IsEnemySide(ActorEntitySide mySide, ActorEntitySide targetSide) => targetSide == GetEnemySides(mySide);

    public static bool IsDied([NotNullWhen(false)] ActorEntity? actor) => actor == null || actor.IsDied;

    public static bool IsPlayerActor([NotNullWhen(true)] ActorEntity? actor) =>
        actor != null && actor.ActorType == ActorEntityType.eGamePlayer;

    public static bool IsMonsterActor([NotNullWhen(true)] ActorEntity? actor) =>
        actor != null && actor.ActorType == ActorEntityType.eMonster;

    public static bool CanBeSelectAsTarget([NotNullWhen(true)] ActorEntity? actor) => !IsDied(actor) && HasBody(actor.ActorType);

    /// <summary>Weapons, pets, robots and players themselves stand behind the wall and can't be hit.</summary>
    public static bool HasBody(ActorEntityType type) =>
        type is not (ActorEntityType.eGamePlayer or ActorEntityType.eBagWeapon or ActorEntityType.eRobotAssist or ActorEntityType.ePet);

    /// <summary>Whether the actor walks, after asking it to if need be.</summary>
    public static bool TryMoveState(ActorEntity actor)
    {
        if (actor.CurrState != ActorStateID.Move)
            ActorEntityEventHelper.SendStateEvent(actor, ActorStateEvent.Actor_Move);
        // Read again, because the state machine may have refused the event.
        return actor.CurrState == ActorStateID.Move;
    }

    /// <summary>Heals by the way that hits take, with the actor as its own caster.</summary>
    public static void DirectAddHp(ActorEntity actor, int num)
    {
        var states = actor.BuffMgr.StateMgr;
        if (states.IsBuffState(BuffStateID.BUFF_STATE_BAN_ADD_HP))
            return;
        // The state's parameter is the part of the heal that remains: 100 with a part of 0.5 heals
        // 50.
        if (num >= 1 && states.IsBuffState(BuffStateID.BUFF_STATE_HARD_WOUND))
        {
            states.GetStateParamFromVisual(BuffStateID.BUFF_STATE_HARD_WOUND, out var part);
            num = ((FP)num * part).AsInt;
        }
        // Capped at what is missing: with 980 of 1000 hit points a heal of 50 becomes 20 and is
        // sent as damage of -20. At full health, or for a number below one, nothing is sent.
        var healed = Math.Min(num, actor.ActorData.MaxHp - actor.ActorData.Hp);
        if (healed <= 0)
            return;

        // Records of its own: a heal may cause another one.
        var damage = new DamageInfo { damage = -healed };
        ActorEntityEventHelper.SendSkillImpacted(
            actor,
            actor,
            damage,
            new SkillImpactData { m_ImpactType = SkillImpactType.ADD_HP },
            new SkillImpactSource()
        );
    }
}
