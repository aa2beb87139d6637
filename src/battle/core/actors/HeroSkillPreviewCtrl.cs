namespace Holm.Battle;

/// <summary>Casts a chosen skill at the nearest enemy, for the skill editor.</summary>
public sealed class HeroSkillPreviewCtrl : ActorEntityCmpt
{
    public void DoSkill(uint uiSkillId, int nSkillDispId, ActorEntity? objTarget) => throw new NotImplementedException();
    public ActorEntity? GetAttackableTarget(uint uiSkillId) => throw new NotImplementedException();
    public bool IsSkillJumpType(uint skillId) => throw new NotImplementedException();
}
