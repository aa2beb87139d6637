namespace Holm.Battle;

/// <summary>Plays an actor's skills. For now each of them is the same plain attack: one hit on one enemy, then a rest.</summary>
public sealed class SkillCaster : ActorEntityCmpt
{
    private readonly List<SkillState> m_skills = [];
    private FP m_castEndTime;

    public SkillRepeatMgr RepeatTriggerMgr { get; private set; } = null!;
    public SubSkillMgr? m_subSkillMgr { get; private set; }

    /// <summary>The skill being cast, or 0.</summary>
    public uint CurrSkillId { get; private set; }

    public override void Awake() => RepeatTriggerMgr = new SkillRepeatMgr(m_actor);

    public override void FixedUpdate(FP deltaTime)
    {
        if (CurrSkillId != 0 && Context.time >= m_castEndTime) ActorEntityEventHelper.SendStateEvent(m_actor, ActorStateEvent.Actor_Finish_Cast);
    }

    public bool PlaySkill(uint skillId, bool forceCaster, bool checkCd, bool isZhaoShi, bool buildSkill)
    {
        if (m_actor.IsDied || (CurrSkillId != 0 && !forceCaster)) return false;
        if (SkillConfigMgr.Instance.GetSkillBaseConfig(skillId) is not { } cfg || (checkCd && IsSkillInCD(skillId))) return false;
        var target = ActorEntityHelper.IsDied(m_actor.Target) ? Context.actorMgr.FindTargetHelper.FindNearestEnemy(m_actor) : m_actor.Target;
        if (target == null) return false;
        ActorEntityEventHelper.SendStateEvent(m_actor, ActorStateEvent.Actor_Skill_Cast);
        if (m_actor.CurrState != ActorStateID.Skill) return false;

        CurrSkillId = skillId;
        m_castEndTime = Context.time + cfg.SkillDurationTime;
        var skill = GetState(skillId);
        skill.ReadyTime = Context.time + cfg.SkillCD;
        m_actor.ShootTarget = target;
        ActorEntityEventHelper.SendSkillPlay(m_actor, skillId);
        Context.damageHelper.Hit(m_actor, target, skill.Source);
        return true;
    }

    public void PlaySkillToDestPosition(uint skillId, TSVector destination) =>
        PlaySkill(skillId, forceCaster: true, checkCd: false, isZhaoShi: false, buildSkill: false);

    public bool IsSkillInCD(uint skillId) => Context.time < GetState(skillId).ReadyTime;

    /// <summary>The actor has left its casting state.</summary>
    public void StopSkill() => CurrSkillId = 0;
    public void CreateSubSkillMgr() => m_subSkillMgr ??= new SubSkillMgr(this);
    public SkillPlayData? GeSkillPlayDataBySkillId(uint skillId) => null;

    public SkillCDCtrl? GetSkillCdCtrl(uint skillId) => null;

    /// <summary>The share of the skill's cooldown that is left.</summary>
    public FP GetSkillCDPercent(uint skillId) => FP.Zero;
    public void ReduceCDTime(uint skillID, FP reduceTime) { }
    public void ReduceAllCDTime(FP reduceTime) { }
    public void ReduceCDPercentTime(uint skillID, FP percent) { }
    public void ReduceAllCDPercentTime(FP percent) { }

    /// <summary>Where the player aims, if he does.</summary>
    public bool TryGetShootPoint(out TSVector targetPos)
    {
        targetPos = TSVector.zero;
        return false;
    }

    private SkillState GetState(uint skillId)
    {
        foreach (var skill in m_skills)
            if (skill.Source.m_skillId == skillId) return skill;
        var added = new SkillState(skillId);
        m_skills.Add(added);
        return added;
    }

    private sealed class SkillState(uint skillId)
    {
        public readonly SkillImpactSource Source = new() { m_skillId = skillId };
        public FP ReadyTime;
    }
}
