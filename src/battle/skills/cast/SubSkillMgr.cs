namespace Holm.Battle;

/// <summary>The sub-skills that a caster's skills have been given. Changes are made between a start and an end.</summary>
public sealed class SubSkillMgr(SkillCaster caster)
{
    public SkillCaster m_caster = caster;

    /// <summary>False when the skill can't be changed now.</summary>
    public bool StartMergeSkill(uint skillId) => throw new NotImplementedException();
    public void AddSubSkill(uint subSkillId) => throw new NotImplementedException();
    public void RemoveSubSkill(uint subSkillId) => throw new NotImplementedException();

    /// <summary>Holds one stack back, or the next one that comes.</summary>
    public void RejectSubSkill(uint subSkillId) => throw new NotImplementedException();
    public void RmvRejectSubSkill(uint subSkillId) => throw new NotImplementedException();
    public void ClearSubSkill() => throw new NotImplementedException();
    public void EndMergeSkill() => throw new NotImplementedException();
}
