namespace Holm.Battle;

/// <summary>
/// Casts an actor's skills. At most one active skill is current: the others wait until its first part has ended, its rest goes on beside them.
/// Attached and automatic skills run on their own. How runs go on, and cooldowns, have files of their own.
/// </summary>
public sealed partial class SkillCaster : ActorEntityCmpt
{
    private readonly List<uint> m_waitToPlayBuildSkill = [];
    private readonly List<ActorEntity> m_searchResultList = [];
    private readonly Dictionary<uint, ActorEntity> m_lockActorEntities = [];

    // The active skill to cast after the current one; 0 for none.
    private uint m_nextSkillId;
    private bool m_isNextZhaoshi;
    private bool m_hasShootPoint;
    private TSVector m_shootPointPos;

    public SkillRepeatMgr RepeatTriggerMgr { get; private set; } = null!;
    public SubSkillMgr? m_subSkillMgr { get; private set; }

    /// <summary>Monsters have none.</summary>
    public SkillAutoCasterHelper? SkillAutoCasterHelper { get; private set; }

    public override void Awake()
    {
        RepeatTriggerMgr = new SkillRepeatMgr(m_actor);
        if (m_actor.ActorType != ActorEntityType.eMonster)
        {
            SkillAutoCasterHelper = FMemPool<SkillAutoCasterHelper>.Instance.Alloc();
            SkillAutoCasterHelper.Init(Context, this);
        }
        AddEventListener<ActorStateID, ActorStateID>(ActorEntityEventType.ActorStateChanged, OnActorStateChange);
        AddEventListener<ActorEntity?, DamageInfo, SkillImpactData, SkillImpactSource>(ActorEntityEventType.SkillImpacted, OnSkillImpact);
        AddEventListener<bool, TSVector>(ActorEntityEventType.SetShootPoint, OnSetShootPoint);
        AddEventListener<int>(ActorEntityEventType.SendBulletChange, OnBulletChange);
        AddEventListener<uint, FP>(ActorEntityEventType.ActorSkillDurationChange, OnSkillDurationChange);
        AddEventListener<FP, bool>(ActorEntityEventType.ActorHpChg, OnActorHpChg);
    }

    public override void OnVisualReady()
    {
        var param = EntityVisualEventParam.CreateEventParam<EntityVisualSkillCreateRepeatMgrParam>(
            EntityVisualEvent.ACTOR_SKILL_CREATE_REPEAT_MGR
        );
        param.visualInter = RepeatTriggerMgr.VisualInter;
        m_actor.SendVisualEvent(EntityVisualEvent.ACTOR_SKILL_CREATE_REPEAT_MGR, param, canMerged: true);
    }

    public override void FixedUpdate(FP deltaTime)
    {
        AutoShoot();
        if (m_actor.IsDied)
            return;
        CheckSkillCDStatus();
        CheckRunningSkill();
        CheckWaitRunSkill();
        CheckWaitRunBuildSkill();
    }

    public override void OnDestroy()
    {
        StopAllSkill();
        RepeatTriggerMgr.DestoryFromActor();
        DoFreeSkillCDCtrls();
        FMemPool<SkillAutoCasterHelper>.Instance.Free(SkillAutoCasterHelper);
        SkillAutoCasterHelper = null;
    }

    /// <summary>
    /// True when the skill has begun, or one that is attached already has gained a stack. Forced, an active skill waits for the current one to end; a
    /// build's skill waits for its cooldown.
    /// </summary>
    public bool PlaySkill(uint skillId, bool forceCaster, bool checkCd, bool isZhaoShi, bool buildSkill)
    {
        if (Context.IsBattleFinish || SkillConfigMgr.Instance.GetSkillBaseConfig(skillId) is not { } config)
            return false;
        if (checkCd && !Context.IsSkillEditor && IsSkillInCD(skillId))
        {
            if (buildSkill)
                m_waitToPlayBuildSkill.Add(skillId);
            return false;
        }
        if (!Context.IsSkillEditor && (m_actor.ActorData.MP < config.CostMP || IsSilenced(config)))
            return false;
        return config.SkillType == (byte)SkillType.ACTIVE_SKILL ? PlayActiveSkill(config, forceCaster, isZhaoShi) : PlayOwnSkill(config);
    }

    /// <summary>Casts an active skill at a point, free of charge.</summary>
    public void PlaySkillToDestPosition(uint skillId, TSVector destPosition)
    {
        if (SkillConfigMgr.Instance.GetSkillBaseConfig(skillId) is not { SkillType: (byte)SkillType.ACTIVE_SKILL } config)
            return;
        if (m_currPlayData != null || !m_actor.BuffMgr.CanSkill() || !EnterCast() || AllocCast(config) is not { } play)
            return;
        play.SetDestPosition(destPosition);
        DoPlaySkill(play, null, false);
    }

    public void CreateSubSkillMgr() => m_subSkillMgr ??= new SubSkillMgr(this);

    /// <summary>The skill's timeline has changed; null stands for the common one.</summary>
    public void ReloadSkillDisp(uint skillId, SkillDispData? newSkillDispData) =>
        RepeatTriggerMgr.SetDirtyRepeatSkill(skillId, newSkillDispData);

    /// <summary>The timeline with the actor's sub-skills, else that of all.</summary>
    public SkillDispData? GetSkillDispData(int skillDispID) =>
        m_subSkillMgr?.TryGetSkillDispData(skillDispID) ?? SkillDispConfigMgr.Instance.GetSkillDispData(skillDispID);

    /// <summary>Whom the last search of the skill has found.</summary>
    public ActorEntity? GetLockActorEntity(uint skillId) => m_lockActorEntities.GetValueOrDefault(skillId);

    /// <summary>Where the player aims, if he does.</summary>
    public bool TryGetShootPoint(out TSVector targetPos)
    {
        targetPos = m_hasShootPoint ? m_shootPointPos : TSVector.zero;
        return m_hasShootPoint;
    }

    private void AutoShoot()
    {
        if (m_actor.WeaponSkillId != 0 && m_actor is PlayerEntity)
            PlaySkill(m_actor.WeaponSkillId, true, true, true, false);
    }

    private bool IsSilenced(SkillBaseConfg config) =>
        config.CanBeSilence == 1
        && config.SkillType != (byte)SkillType.ATTACH_SKILL
        && m_actor.BuffMgr.StateMgr.IsBuffState(BuffStateID.BUFF_STATE_SILENCE);

    private bool PlayActiveSkill(SkillBaseConfg config, bool forceCaster, bool isZhaoShi)
    {
        if (m_currPlayData != null)
        {
            var isAiming = m_currPlayData.m_skillId == config.SkillID && m_currPlayData.Status == SkillPlayStatus.PlayingAim;
            if (forceCaster && !isAiming)
                (m_nextSkillId, m_isNextZhaoshi) = (config.SkillID, isZhaoShi);
            return false;
        }
        if (m_nextSkillId != 0 || !m_actor.BuffMgr.CanSkill())
            return false;
        var target = SearchTargetByRuleHandle(config);
        if (target == null && config.NoTargetCaster == 0)
        {
            // The gun just waits for the next monster. Who presses a skill hears why nothing happens.
            if (isZhaoShi && config.SkillID != m_actor.WeaponSkillId && m_actor is PlayerEntity { OwnPlayer: { } player })
                Context.logic.SendVisualEvent(EntityVisualEvent.ACTOR_ACTIVE_SKILL_FIND_TARGET_FAIL, player.PlayerID);
            return false;
        }

        // Weapons have no body that could cast, nor have pets with a target.
        if (m_actor.ActorType == ActorEntityType.eBagWeapon || (m_actor.ActorType == ActorEntityType.ePet && target != null))
            ShowCompanion(config, target);
        else if (!EnterCast())
            return false;
        if (AllocCast(config) is not { } play)
            return false;
        CostMpAndAddCD(config);
        DoPlaySkill(play, target, isZhaoShi);
        return true;
    }

    /// <summary>A cast that can't be played ends at once, since nothing else would end it.</summary>
    private SkillPlayData? AllocCast(SkillBaseConfg config)
    {
        var play = AllocPlayData(config);
        if (play == null && m_actor.CurrState == ActorStateID.Skill)
            ActorEntityEventHelper.SendStateEvent(m_actor, ActorStateEvent.Actor_Finish_Cast);
        return play;
    }

    /// <summary>Attached and automatic skills run once; casting them again only adds a stack.</summary>
    private bool PlayOwnSkill(SkillBaseConfg config)
    {
        if (FindAttachPlayData(config.SkillID) != null)
        {
            RepeatTriggerMgr.AddRepeatSkillStack(config.SkillID);
            return true;
        }
        if (config is { SkillType: (byte)SkillType.AUTO_ACTIVE_SKILL, CloseAutoUse: not 1 })
            SkillAutoCasterHelper?.AddSkill(config.SkillID);
        var target = SearchTargetByRuleHandle(config);
        if ((target == null && config.NoTargetCaster == 0) || AllocPlayData(config) is not { } play)
            return false;
        CostMpAndAddCD(config);
        if (GetSkillCdCtrl(config.SkillID)!.Status == SkillCDStatus.CoolDown)
        {
            SkillPlayPool.Instance.Free(play);
            return false;
        }
        DoPlaySkill(play, target, false);
        ShowCompanion(config, target);
        return true;
    }

    private bool EnterCast()
    {
        ActorEntityEventHelper.SendStateEvent(m_actor, ActorStateEvent.Actor_Skill_Cast);
        return m_actor.CurrState == ActorStateID.Skill;
    }

    /// <summary>A weapon's cast is shown by the robot or the pet that carries it, a pet's by itself.</summary>
    private void ShowCompanion(SkillBaseConfg config, ActorEntity? target)
    {
        if (target == null || m_actor.OwnPlayer is not { } player)
            return;
        ActorEntity? companion = m_actor switch
        {
            BagWeaponEntity { IsFromPet: true, IsLeftPet: true } => player.LeftPetEntity,
            BagWeaponEntity { IsFromPet: true } => player.RightPetEntity,
            BagWeaponEntity => player.RobotAssistEntity,
            PetEntity => m_actor,
            _ => null,
        };
        if (companion != null)
            companion.SendVisualEvent(EntityVisualEvent.ACTOR_SKILL_PLAY_ANIM, config.SkillID, canMerged: true);
    }

    /// <summary>The target that the skill's first selecting rule finds.</summary>
    private ActorEntity? SearchTargetByRuleHandle(SkillBaseConfg config)
    {
        if (FindSelection(GetSkillDispData((int)config.SkillDispID)?.m_allRuleEvent) is not { } rule)
            return null;
        var search = rule.m_selectRandomEnemy.m_searchTargetParam;
        var center = search.m_centerPosType == SkillSearchTargetCenterType.DefinePos ? search.m_defineCenterPos : m_actor.Position;
        m_searchResultList.Clear();
        Context.actorMgr.FindTargetHelper.FindTargetBySeleEnemyParam(
            m_actor,
            center,
            search,
            config.SkillID,
            rule.m_subSkillID,
            config.NotAffectByAttr == 1,
            1,
            null,
            m_searchResultList,
            forSkillTarget: true,
            ignoreDis: false
        );
        if (m_searchResultList.Count == 0)
            return null;
        return m_lockActorEntities[config.SkillID] = m_searchResultList[0];
    }

    /// <summary>Those that run while the skill plays go before those that react.</summary>
    private static SkillElemRuleEvent? FindSelection(SkillElemRuleEvent[]? rules)
    {
        SkillElemRuleEvent? reacting = null;
        foreach (var rule in rules ?? [])
        {
            if (rule.m_eventType is not (SkillRuleEventType.RuleSelectRandomEnemy or SkillRuleEventType.SelectEnemyTrigger))
                continue;
            if (rule.m_triggerType == SkillElemTriggerType.TriggerTypeRange)
                return rule;
            reacting ??= rule;
        }
        return reacting;
    }

    private void OnActorStateChange(ActorStateID oldVal, ActorStateID newVal)
    {
        if (newVal != ActorStateID.Die)
            return;
        RepeatTriggerMgr.TriggleKilledByOtherEvent();
        if (m_actor.ActorType == ActorEntityType.eMonster)
            Context.actorSnapshotMgr.CheckNeedActorSnapshotByDestroy(m_actor);
    }

    private void OnSkillImpact(ActorEntity? caster, DamageInfo damage, SkillImpactData impactData, SkillImpactSource source) =>
        RepeatTriggerMgr.TriggerOnHittedEvent(damage);

    private void OnSetShootPoint(bool hasShootPoint, TSVector shootPointPos) =>
        (m_hasShootPoint, m_shootPointPos) = (hasShootPoint, shootPointPos);

    private void OnBulletChange(int bulletCount)
    {
        if (bulletCount == 0)
            RepeatTriggerMgr.TriggleNoneBulletEvent();
    }

    private void OnSkillDurationChange(uint skillID, FP durationTime) => RepeatTriggerMgr.TriggerSkillDurationChange(skillID, durationTime);

    private void OnActorHpChg(FP hpPercent, bool isDecrease) => RepeatTriggerMgr.TriggerHpChange(hpPercent);
}
