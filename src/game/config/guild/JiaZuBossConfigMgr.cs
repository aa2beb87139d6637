/*
 * Loads the guild boss tables and answers lookups on them. Difficulty rows need two keys, rewards
 * are grouped by type and can be narrowed to one difficulty, and helpers and parameters have one
 * key each.
 */
namespace Holm.Game;

/// <summary>The guild boss: difficulties, progress rewards and helpers.</summary>
public sealed class JiaZuBossConfigMgr : Singleton<JiaZuBossConfigMgr>
{
    /// <summary>
    /// The key order is difficulty first, then chapter; the levelId that
    /// GetGangBossDifficultyConfig takes is matched against ChapterID.
    /// </summary>
    private readonly ResDictionary2<int, int, LeagueBossDifficultyConfig> m_gangBossDiffConfigsDic = new(
        row => row.Difficulty,
        row => row.ChapterID
    );
    private readonly ResDictionaryList<int, LeagueBossAwardConfig> m_gangBossAwardConfigsDic = new(row => row.AwardType);
    private readonly ResDictionary<int, LeagueBossHelpConfig> m_gangBossHelpConfigsDic = new(row => row.Layer);
    private readonly ResDictionary<uint, LeagueBossFuncParamConfig> m_funcConfigsDic = new(row => row.FuncID);

    public LeagueBossDifficultyConfig? GetGangBossDifficultyConfig(int difficulty, int levelId) =>
        m_gangBossDiffConfigsDic.Get(difficulty, levelId);

    public List<LeagueBossAwardConfig>? GetGangBossAwardConfig(int awardType) => m_gangBossAwardConfigsDic.Find(awardType);

    /// <summary>Fills the list with the rewards of one difficulty; leaves it as it was when the type has none at all.</summary>
    public void GetGangBossAwardConfig(int awardType, int difficulty, List<LeagueBossAwardConfig> cfgs)
    {
        if (GetGangBossAwardConfig(awardType) is not { } awards)
            return;
        // Reached only when the type has rewards, so a known type without rows for this difficulty
        // leaves the list empty, while an unknown type leaves the caller's old entries in place.
        cfgs.Clear();
        cfgs.AddRange(awards.Where(row => row.Difficulty == difficulty));
    }

    public Dictionary<int, LeagueBossHelpConfig> GetGangBossHelpConfigs() => m_gangBossHelpConfigsDic.Data;

    public LeagueBossFuncParamConfig? GetGangBossParamConfig(LeagueBossFuncParamType funcId) => m_funcConfigsDic.Get((uint)funcId);
}
