/*
 * Gathers the sure rewards of a range of a chapter's stages, both ends included, into one merged
 * and sorted list.
 */
namespace Holm.Game;

/// <summary>What the stages of a chapter bring.</summary>
internal static class BattleRewards
{
    private const int Sure = 1,
        MostBooties = 3;

    /// <summary>All from one stage to another, the most precious first.</summary>
    public static List<BootyBaseShowData> Collect(int chapterId, int stage, int first = 1)
    {
        // An unknown chapter yields an empty list. Of each stage at most the first three booty IDs
        // are taken, before zeros are dropped, so an empty slot uses up a place.
        var rows = (LevelCfgMgr.Instance.GetLevelCfgs(chapterId) ?? [])
            .Where(level => level.Stage >= first && level.Stage <= stage)
            .SelectMany(static level => level.BootyIdList.Take(MostBooties))
            .Where(static id => id > 0)
            .SelectMany(static id => BootyConfigMgr.Instance.GetBootyConfigByBootyID((int)id) ?? [])
            .Where(static row => row.BootyType == Sure);
        return
        [
            .. BootyHelper
                .Merge(rows.Select(BootyHelper.GetBaseShowData))
                .OrderByDescending(static reward => reward.Quality)
                .ThenBy(static reward => reward.ItemId),
        ];
    }
}
