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

    /// <summary>0 for none.</summary>
    public int GetBuffId(SkillBaseConfg? skill)
    {
        if (m_buffIdSourceType == SKillBuffIdSourceType.SpecBuffId)
            return m_buffId;
        return skill != null && (uint)m_buffIndex < skill.BuffID.Length ? skill.BuffID[m_buffIndex] : 0;
    }

    public bool CheckTargetHaveBuffstate(ActorEntity? target) =>
        m_buffStateIdTrigger == 0 || target == null || target.CheckSetBuffStateId((BuffStateID)m_buffStateIdTrigger);

    /// <summary>Draws only when there is a chance to fail.</summary>
    public bool CheckRandom(TSRandom random) => m_randomRate >= FP.One || random.Next(FP.Zero, FP.One) <= m_randomRate;
}
