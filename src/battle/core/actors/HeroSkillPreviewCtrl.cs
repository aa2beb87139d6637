namespace Holm.Battle;

/// <summary>Casts a chosen skill at the nearest enemy as soon as the actor is free, for the skill editor.</summary>
public sealed class HeroSkillPreviewCtrl : ActorEntityCmpt
{
    // So long a cast that waits can't be replaced.
    private static readonly FP s_leastWait = FP.EN2 * 25;

    private static readonly FP m_AttackRange = FP.EN1 * 25;

    private readonly FMultiList<ActorEntity> m_listResult = new();
    private uint m_cmdSkillId;
    private FP m_triggerTime;
    private ActorEntity? m_skillTarget;

    public void DoSkill(uint uiSkillId, int nSkillDispId, ActorEntity? objTarget)
    {
        if (m_cmdSkillId != 0 && Context.time < m_triggerTime + s_leastWait)
            return;
        m_cmdSkillId = uiSkillId;
        m_triggerTime = Context.time;
        m_skillTarget = objTarget == null ? GetAttackableTarget(uiSkillId) : objTarget;
    }

    public override void FixedUpdate(FP deltaTime)
    {
        var caster = m_actor.SkillCaster;
        if (caster == null || m_cmdSkillId == 0 || caster.CurrSkillId != 0)
            return;
        var skillId = m_cmdSkillId;
        m_cmdSkillId = 0;
        // Without a target a jump leads one unit ahead: the direction is brought to that length after it was stretched.
        if (m_skillTarget == null && IsSkillJumpType(skillId))
            caster.PlaySkillToDestPosition(skillId, m_actor.Position + (m_actor.Forward * m_AttackRange).normalized);
        else
            caster.PlaySkill(skillId, forceCaster: false, checkCd: true, isZhaoShi: false, buildSkill: false);
        m_skillTarget = null;
    }

    /// <summary>The nearest enemy; of several the first.</summary>
    public ActorEntity? GetAttackableTarget(uint uiSkillId)
    {
        ActorEntity? nearest = null;
        var nearestSquare = FP.MaxValue;
        Context.actorMgr.GetAllActorsBySide(ActorEntityHelper.GetEnemySide(m_actor), m_listResult);
        while (m_listResult.MoveNext())
        {
            var square = TSVector.DistanceSquare(m_listResult.Current!.Position, m_actor.Position);
            if (square >= nearestSquare)
                continue;
            (nearest, nearestSquare) = (m_listResult.Current, square);
        }
        return nearest;
    }

    public bool IsSkillJumpType(uint skillId)
    {
        var dispId = SkillConfigMgr.Instance.GetSkillDispIdBySkillId(skillId);
        if (dispId <= 0 || SkillDispConfigMgr.Instance.GetSkillDispData(dispId) is not { m_allElemTranslate: [var first, ..] })
            return false;
        return first.m_transParam.m_destType is SkillMoveDestType.SKILL_JUMP_TO_POS or SkillMoveDestType.SKILL_MOVE_SELF_RANDE;
    }
}
