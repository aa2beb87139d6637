/*
 * Keeps the selected builds in order and passes each on to the owner's affix data.
 */
namespace Holm.Battle;

/// <summary>The builds that a player has. It offers none yet.</summary>
public sealed class RandomBuildCtrl(BattlePlayer ownPlayer)
{
    public List<uint> SelectedBuildIds { get; } = [];

    /// <summary>
    /// Selecting a build again lists it again and calls AddAffix once more.
    /// </summary>
    public void SelectBuild(uint buildId, bool isNewSelect)
    {
        SelectedBuildIds.Add(buildId);
        ownPlayer.m_affixDataMgr.AddAffix(buildId, 0, isNewSelect);
    }

    public void SelectBuildByType(AffixEffectType type) { }
    public void RequestRandomSkill() { }
    public void ReTriggerCacheSkill() { }
    public void RequestReRandSkill(ReRandSkillType reRandType, uint gid) { }
}
