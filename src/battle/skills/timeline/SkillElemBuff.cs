namespace Holm.Battle;

public enum SkillBufferObjetType
{
    SKILL_BUFF_OBJECT_CASTER,
    SKILL_BUFF_OBJECT_TARGET,
    SKILL_BUFF_OBJECT_CASTER_OWNER,
    SKILL_BUFF_OBJECT_CASTER_AND_OWNER,
    SKILL_BUFF_OBJECT_WALL,
    SKILL_BUFF_OBJECT_WALL_SELF,
}

public enum SKillBuffIdSourceType
{
    SpecBuffId,
    FromSkillConfig,
}

/// <summary>Adds a buff.</summary>
public sealed class SkillElemBuff : SkillElemData
{
    public SkillBufferObjetType m_objectType;
    public SKillBuffIdSourceType m_buffIdSourceType; // FromSkillConfig: m_buffIndex of the skill's buffs
    public int m_buffId;
    public bool m_flyMonsterTrigger; // unused
    public int m_flyMonsterBuffID; // unused
    public int m_buffIndex;
    public bool m_canRepeatAddStack; // each reaction adds a stack
    public FP m_randomRate = 1;
    public int m_buffStateIdTrigger; // only who is in this buff state
    public int m_casterBuffFuncId; // the caster's buff function that lengthens the buff
}
