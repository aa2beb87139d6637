namespace Holm.Battle;

public enum SkillRuleEventType
{
    RuleEventNone,
    RuleLockTargetHitEvent,
    RuleHitGroundEvnet,
    RuleHitRandomTriggerHit,
    RuleSelectRandomEnemy,
    RuleSelfTrigger,
    RuleHitCasterRandomTriggerHit,
    SelectEnemyTrigger,
}

/// <summary>Chooses where and at whom the skill's other elements act. Each kind has its own settings.</summary>
public sealed class SkillElemRuleEvent : SkillElemData
{
    public SkillRuleEventType m_eventType;
    public SkillCoreDummyPoint m_shootPoint = SkillCoreDummyPoint.DM_ACTOR_S_ROOT;
    public SkillRuleEventTriggerShoot m_triggerShootEvent = new(); // RuleLockTargetHitEvent
    public SkillRuleEventTriggerHitScene m_triggerHitScene = new(); // RuleHitGroundEvnet
    public SkillRuleEventHitRandomTriggerHit m_hitRandomTriggerHit = new(); // RuleHitRandomTriggerHit
    public FP m_triggleInterval; // seconds between two reactions to shots
    public SkillRuleEventSelectRandomEnemy m_selectRandomEnemy = new(); // RuleSelectRandomEnemy, SelectEnemyTrigger
    public SkillRuleEventSelfTrigger m_selfTriggerEvent = new(); // RuleSelfTrigger
}

public sealed class SkillRuleEventTriggerShoot : DDataPropertyBase
{
    public byte m_shootId;
}

public enum SkillElemRulePositionType
{
    FromCaster,
    FromTarget,
    FromLockTargetPos,
    FromHitPoint,
    FromShootPoint,
    DefineArea,
}

/// <summary>Hits points on the ground.</summary>
public sealed class SkillRuleEventTriggerHitScene : DDataPropertyBase
{
    public byte m_shootId;
    public SkillElemRulePositionType m_type;
    public TSVector m_minDefineArea;
    public TSVector m_maxDefineArea;
    public TSVector m_posOffset;
    public FP m_range = 1;
    public FP m_triggerInterval;
    public FP m_triggerCount = 1;
}

/// <summary>Hits again, by chance.</summary>
public sealed class SkillRuleEventHitRandomTriggerHit : DDataPropertyBase
{
    public FP m_random = FP.EN1;
    public byte m_shootId;
    public FP m_delayTriggerTime;
}

public enum SkillElemRuleLoopType
{
    SingleLayer,
    DoubleLayer,
}

/// <summary>Selects enemies, over and over: an outer round of inner ones, or the outer one alone.</summary>
public sealed class SkillRuleEventSelectRandomEnemy : DDataPropertyBase
{
    public SkillElemRuleLoopType m_loopType;
    public int m_outerLayerCallCnt = 1;
    public FP m_outerLayerDurTime = 1;
    public FP m_outerLayerMinDurTime; // however short cooldowns become; -1 is no limit
    public int m_innerLayerCallCnt = 1;
    public FP m_innerLayerDurTime = 1;
    public byte m_shootId;
    public int m_shootCnt = 1;
    public FP m_shootDurTime; // seconds between the targets of one selection
    public FP m_randomRate = 1;
    public SearchTargetParam m_searchTargetParam = new();
}

public enum SkillSelfTriggerLoopType
{
    Once,
    Loop,
}

public sealed class SkillRuleEventSelfTrigger : DDataPropertyBase
{
    public int m_counterNeedTriggerCnt; // calls let pass before each event
    public SkillSelfTriggerLoopType m_loopType;
    public int m_tickCount = -1; // -1 is no limit
    public bool m_runWhenTrigger; // the first one at once
    public FP m_delayStartTime;
    public FP m_miniIntervalTime = -1; // however short cooldowns become; -1 is no limit
    public FP m_intervalTime = 1;
    public FP m_coolTime;
    public FP m_randomRate = 1;
    public int m_triggerSelfId;
}

public enum SkillDispFindTargetAreaType
{
    Rect,
    Fan,
}

/// <summary>Looks for targets. Nothing comes of it.</summary>
public sealed class SkillElemTargetFind : SkillElemData
{
    public SkillDispFindTargetType m_FindTargetType;
    public SkillDispFindTargetAreaType m_FindTargetAreaType;
    public SkillDispFindTargetAreaFanParam m_areaFanParam = new();
    public SkillDispFindTargetAreaRectParam m_areaRectParam = new();
    public bool m_bossPriority;
    public int m_findTargetNum = 1;
    public FP m_findTargetInterval;
}

public sealed class SkillDispFindTargetAreaFanParam : DDataPropertyBase
{
    public FP m_radiu;
    public FP m_angle;
}

public sealed class SkillDispFindTargetAreaRectParam : DDataPropertyBase
{
    public FP m_width;
    public FP m_length;
}

public enum SkillElemClearType
{
    ClearBullet,
}

/// <summary>Ends the flying bullets that are aimed at the caster's side.</summary>
public sealed class SkillElemClear : SkillElemData
{
    public SkillElemClearType m_clearType;
}
