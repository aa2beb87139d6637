namespace Holm.Battle;

/// <summary>Offers builds to the player. It has dice of its own.</summary>
public sealed class RandomBuildCtrl
{
    public void SelectBuild(uint buildId, bool isNewSelect) => throw new NotImplementedException();
    public void SelectBuildByType(AffixEffectType type) => throw new NotImplementedException();
    public void ReTriggerCacheSkill() => throw new NotImplementedException();
    public void RequestReRandSkill(ReRandSkillType reRandType, uint gid) => throw new NotImplementedException();
}
