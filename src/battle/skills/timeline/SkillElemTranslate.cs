namespace Holm.Battle;

/// <summary>Moves the caster or the targets of a shot.</summary>
public sealed class SkillElemTranslate : SkillElemData
{
    public SkillTranslateParam m_transParam = new();
}

public enum SkillMoveActorType
{
    SKILL_MOVE_CASTER = 1,
    SKILL_MOVE_TARGET,
}

public enum SkillMoveDestType
{
    SKILL_MOVE_DEST_FORWARD,
    SKILL_MOVE_DEST_BACKWARD,
    SKILL_JUMP_TO_POS,
    SKILL_MOVE_AWAY,
    SKILL_MOVE_SELF_RANDE,
    SKILL_MOVE_TO_CASTER,
    SKILL_MOVE_TO_AREA_MOMENT,
}

public sealed class SkillTranslateParam : DDataPropertyBase
{
    public SkillMoveActorType m_actorType = SkillMoveActorType.SKILL_MOVE_CASTER;
    public SkillMoveDestType m_destType;
    public FP m_gravity = 100; // of a jump
    public TSVector m_minCenterArea; // SKILL_MOVE_TO_AREA_MOMENT
    public TSVector m_maxCenterArea;
    public FP m_range; // by how much the place reached may differ
    public FP m_selfMinrRange; // SKILL_MOVE_SELF_RANDE
    public FP m_selfMaxrRange;
    public FP m_initSpeed;
    public FP m_accelSpeed;
    public FP m_maxDis; // of targets that are pushed or pulled
    public bool m_triggerSkillFinish = true; // an obstacle ends the skill
    public bool m_colliderStopWithActor = true; // unused
    public int m_translateId; // by which other elements react to the move
    public bool m_colliderWallReflect; // unused
    public FP m_delayMove;
}

public enum SkillElemRotateMode
{
    ModeAimTarget,
    ModeCurve,
}

/// <summary>Turns the caster.</summary>
public sealed class SkillElemRotate : SkillElemData
{
    public SkillElemRotateMode m_mode;
    public SkillRotateCurveData m_curveData = new();
    public FP m_rotateAimSpeed = -1; // below 0: at once
}

public sealed class SkillRotateCurveData : DDataPropertyBase
{
    public int m_cycleCount; // unused
    public string m_curve = "";
    public FP m_curveDurTime = 1;
}
