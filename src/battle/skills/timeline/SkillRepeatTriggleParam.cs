namespace Holm.Battle;

/// <summary>What happens to a caster or by its skills.</summary>
public enum SkillRepeatTriggleEvent
{
    RepeatNoneEvent,
    ShootEvent,
    TranslateFinishEvent,
    HitSceneEvent,
    KillTarget,
    PlaySkill,
    KilledByOther,
    TriggerSelf,
    TriggerStartBattle,
    TriggerHitted,
    TranslateStartEvent,
    ReloadStartEvent,
    ReloadEndEvent,
    NoneBulletEvent,
    HpEvent,
    WaveEvent,
    BulletCreateEvent,
}

public enum DamageSkillMagicType
{
    SKILL_MAGIC_NONE,
    SKILL_MAGIC_PHYSICAL,
    SKILL_MAGIC_ICE,
    SKILL_MAGIC_FIRE,
    SKILL_MAGIC_POISON,
    SKILL_MAGIC_THUNDER,
}

/// <summary>The event that an element waits for, and which of them count.</summary>
public sealed class SkillRepeatTriggleParam : DDataPropertyBase
{
    public SkillRepeatTriggleEvent m_eventType;
    public int m_shootId; // of shots, scene hits, new bullets and kills; 0 or less is any kill
    public int m_triggerSelfId;
    public int m_translateId;
    public bool m_isMissTriggle = true; // misses count
    public bool m_isDeadTriggle = true; // hits that killed count
    public bool m_firstHitTarget; // only a bullet's first hit
    public bool m_leftOne = true; // of the first hit's targets one at random
    public DamageSkillMagicType m_magicType; // only hits of this magic
    public int m_buffStateIdTrigger; // only targets in this buff state
    public int m_bufIdTrigger; // only kills by this buff
    public int m_targetHaveBufIdTrigger; // only targets with this buff
    public int m_targetHaveOtherBuffIdTrigger; // ... or with this one
    public bool m_maskWall = true; // scene hits: walls
    public bool m_maskGround = true; // the ground always counts
    public bool m_maskItem = true; // scene hits: items
    public FP m_startBattleDelayTime; // unused
    public FP m_startBattleDurTime = 1; // unused
    public bool m_addHpTriggle; // heals count as hits received
    public FP m_disToWall; // hits and HP changes: only at least this far from the wall
    public bool m_hittedMissTriggle; // unused
    public bool m_useSkillTrigger; // plays of other skills than the main one
    public bool m_firstKillTarget; // only a play's first kill
    public bool m_critTriggle; // only critical hits
    public bool m_noneBulletTriggle; // not with the gun's last bullet
    public bool m_firstBulletTriggle; // only with a play's first bullet
    public int m_shootCount; // only shots that hit exactly so many
    public int m_maxShootCount; // at most so many targets of a shot, its last ones
    public int m_ownBufIdTrigger; // only while the caster has this buff
    public FP hpPercnt; // HP changes down to this share and below
    public int m_hpTriggleCount = 1; // ... so many times
    public int m_totalShootCount; // of all that a play hits, only every so manieth
    public int m_triggleWave; // unused
    public FP m_triigleInterval; // seconds between two reactions to shots
    public int m_triigleMaxCnt; // with an interval: targets for each reaction
    public bool m_buffStackControl; // not targets with m_buffStackMaxNum stacks of m_buffStackBuffId or more
    public bool m_buffStackLargeControl; // not targets with fewer stacks than that
    public int m_counterNeedTriggerCnt; // shots let pass before each reaction
    public int m_buffStackBuffId;
    public int m_buffStackMaxNum = 1;
}
