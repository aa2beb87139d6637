namespace Holm.Battle;

/// <summary>Plays an actor's skills.</summary>
public sealed class SkillCaster : ActorEntityCmpt
{
    /// <summary>The skill being cast, or 0.</summary>
    public uint CurrSkillId { get; private set; }

    public bool PlaySkill(uint skillId, bool forceCaster, bool checkCd, bool isZhaoShi, bool buildSkill) => false;
    public void PlaySkillToDestPosition(uint skillId, TSVector destination) { }
    public bool IsSkillInCD(uint skillId) => false;
    public void StopSkill() { }
    public void CreateSubSkillMgr() { }
}
