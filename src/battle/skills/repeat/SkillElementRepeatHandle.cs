namespace Holm.Battle;

/// <summary>Lets one element react to events for as long as its caster lives.</summary>
public abstract class SkillElementRepeatHandle
{
    /// <summary>Enough for every target.</summary>
    protected const int AllTargets = int.MaxValue;

    protected uint m_skillId;
    protected SkillAttrDamageData[] m_damageAttr = [];
    protected SkillRepeatPlayData m_ownPlayData = null!;

    /// <summary>The skill ignores what attributes would add to it.</summary>
    protected bool m_curSkillNotEffectByAttr;

    /// <summary>Shots that have come since the last reaction.</summary>
    internal int m_counterTriggerCnt;

    /// <summary>Reactions to changes of HP.</summary>
    internal int HpTriggleCount;

    public uint m_handleGID { get; private set; }
    public uint SkillId => m_skillId;
    public BattleContext Context => m_ownPlayData.Context;

    /// <summary>The caster's current run of the skill.</summary>
    public SkillPlayData? SkillPlayData => m_ownPlayData.Caster.SkillCaster?.GeSkillPlayDataBySkillId(m_skillId);

    /// <summary>The element's number in a merged timeline.</summary>
    public abstract uint ElemDataGid { get; }
    public abstract SkillElemTriggerType GetTriggerType();
    public abstract SkillRepeatTriggleParam GetRepeatTriggleParam();

    /// <summary>Whether enough time has passed since the last shot that counted, and how many targets may be handled.</summary>
    public abstract bool CheckShootTriggleTime(out int count);

    /// <summary>What is wrong with the element; null when it can run.</summary>
    public virtual string? CheckElementConfig() => null;

    protected virtual void OnInit() { }

    protected virtual void OnDestroy() { }

    // The caster is always the one whose skill it is.

    public virtual void OnShootTarget(ActorEntity caster, SkillTriggleShootData shootData, int triggleCount) { }

    public virtual void OnKillTarget(ActorEntity caster, ActorEntity target) { }

    public virtual void OnKilled(ActorEntity target) { }

    public virtual void OnTranslateStart(ActorEntity caster, int transId) { }

    public virtual void OnTranslateFinish(ActorEntity caster, int transId) { }

    public virtual void OnHitScene(ActorEntity caster, HitWallTriggerData triggerData) { }

    public virtual void OnSelfTrigger(ActorEntity caster) { }

    public virtual void OnPlaySkill(ActorEntity caster, SkillPlayData playData) { }

    public virtual void OnHitted(ActorEntity caster) { }

    public virtual void OnSkillDurationChange(ActorEntity caster, FP durationTime) { }

    public virtual void TriggerNoneBullet(ActorEntity ownActor) { }

    public virtual void TriggerHpChange(ActorEntity ownActor) { }

    public virtual void TriggerBulletCreate(ActorEntity ownActor) { }

    internal void Bind(SkillRepeatPlayData playData) => (m_ownPlayData, m_skillId) = (playData, playData.m_skillId);

    public void Init(SkillBaseConfg baseConfig)
    {
        m_handleGID = Context.AllocNextHandleGID();
        m_damageAttr = baseConfig.AttrDamageData;
        m_curSkillNotEffectByAttr = baseConfig.NotAffectByAttr == 1;
        OnInit();
    }

    public void Destroy() => OnDestroy();

    /// <summary>A bonus from attributes, if the skill takes any.</summary>
    protected FP GetAttrUpdateVal(FP val) => m_curSkillNotEffectByAttr ? FP.Zero : val;

    /// <summary>How many entries of a shot to look at.</summary>
    protected static int CountTargets(SkillTriggleShootData shootData, int triggleCount) =>
        Math.Min(shootData.m_listTarget.Count, triggleCount);

    /// <summary>An element that reacts to the shots it makes would never end.</summary>
    protected string? CheckShootId(int producedShootId, bool alsoHitScene = false)
    {
        var trigger = GetRepeatTriggleParam();
        var listens =
            trigger.m_eventType is SkillRepeatTriggleEvent.ShootEvent or SkillRepeatTriggleEvent.KillTarget
            || (alsoHitScene && trigger.m_eventType == SkillRepeatTriggleEvent.HitSceneEvent);
        return listens && trigger.m_shootId == producedShootId ? "无效的shootid, 触发的shootid和产生的shootid不能一样" : null;
    }
}

public abstract class SkillTemplateRepeatHandle<T>(T elemData) : SkillElementRepeatHandle
    where T : SkillElemData
{
    private FP m_shootTriggleTime;

    protected readonly T m_elemData = elemData;

    public T ElemData => m_elemData;
    public override uint ElemDataGid => m_elemData.m_gid;

    public override SkillElemTriggerType GetTriggerType() => m_elemData.m_triggerType;

    public override SkillRepeatTriggleParam GetRepeatTriggleParam() => m_elemData.m_triggleRepeat;

    public override bool CheckShootTriggleTime(out int count)
    {
        count = AllTargets;
        var trigger = m_elemData.m_triggleRepeat;
        if (trigger.m_eventType != SkillRepeatTriggleEvent.ShootEvent)
            return true;
        if (trigger.m_triigleInterval > FP.Zero)
            count = Math.Max(1, trigger.m_triigleMaxCnt);
        if (m_shootTriggleTime + trigger.m_triigleInterval > Context.time)
            return false;
        m_shootTriggleTime = Context.time;
        return true;
    }
}
