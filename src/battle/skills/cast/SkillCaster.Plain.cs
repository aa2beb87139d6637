/*
 * Plays a skill as one immediate hit. PlayPlainAttack picks a target, enters the casting state,
 * notes when the cast ends and when the skill is ready again, and then deals the hit;
 * CheckPlainAttack sends the finish event once the end time is reached. PlainSkill keeps the hit
 * source and ready time of one skill id for reuse by later casts.
 */
namespace Holm.Battle;

/// <summary>What a skill without a timeline does: one hit on one enemy, then a rest.</summary>
public sealed partial class SkillCaster
{
    private readonly List<PlainSkill> m_plainSkills = [];
    private uint m_plainSkillId;
    private FP m_castEndTime;

    private void CheckPlainAttack()
    {
        if (m_plainSkillId != 0 && Context.time >= m_castEndTime) ActorEntityEventHelper.SendStateEvent(m_actor, ActorStateEvent.Actor_Finish_Cast);
    }

    private bool IsPlainAttackInCD(uint skillId)
    {
        foreach (var skill in m_plainSkills)
            if (skill.Source.m_skillId == skillId) return Context.time < skill.ReadyTime;
        return false;
    }

    private bool PlayPlainAttack(SkillBaseConfg cfg, bool forceCaster, bool checkCd)
    {
        if (m_actor.IsDied || (m_plainSkillId != 0 && !forceCaster)) return false;
        if (checkCd && IsSkillInCD(cfg.SkillID)) return false;
        var enemies = ActorEntityHelper.GetEnemySide(m_actor);
        var target = ActorEntityHelper.IsDied(m_actor.Target)
            ? Context.actorMgr.FindTargetHelper.FindNearActor(m_actor, m_actor.Position, enemies, -1, null, FindNearSortType.SortByEuclideanDis) : m_actor.Target;
        // EnterCast comes last, because it changes the actor's state and nothing should do so
        // without a target.
        if (target == null || !EnterCast()) return false;

        m_plainSkillId = cfg.SkillID;
        m_castEndTime = Context.time + cfg.SkillDurationTime;
        var skill = m_plainSkills.Find(plain => plain.Source.m_skillId == cfg.SkillID);
        if (skill == null) m_plainSkills.Add(skill = new PlainSkill(cfg.SkillID));
        // Counted from the start of the cast: at time 10, with a duration of 1 and a cooldown of
        // 3, the cast ends at 11 and the skill is ready at 13.
        skill.ReadyTime = Context.time + cfg.SkillCD;
        m_actor.ShootTarget = target;
        ActorEntityEventHelper.SendSkillPlay(m_actor, cfg.SkillID);
        Context.damageHelper.Hit(m_actor, target, skill.Source);
        return true;
    }

    private sealed class PlainSkill(uint skillId)
    {
        public readonly SkillImpactSource Source = new() { m_skillId = skillId };
        public FP ReadyTime;
    }
}
