/*
 * Three independent lookups: a chapter row by its id, the weapon rows that share a library id, and
 * a parameter row by its function id.
 */
namespace Holm.Game;

/// <summary>The world boss: its model and the weapons that are stronger against it.</summary>
public sealed class WorldBossConfigMgr : Singleton<WorldBossConfigMgr>
{
    private readonly ResDictionary<int, WorldBossChapterConfig> m_worldBossChapterConfig = new(row => row.ChapterID);
    private readonly ResDictionaryList<int, WorldBossWeaponLibConfig> m_worldBossWeaponLibConfigListDic = new(row => row.LibID);
    private readonly ResDictionary<uint, WorldBossParamConfig> m_WorldBossParamConfigDic = new(row => row.FuncID);

    public WorldBossChapterConfig? GetWorldBossChapterConfig(int chapterID) => m_worldBossChapterConfig.Get(chapterID);

    /// <summary>
    /// Many rows may carry the same LibID, so the result is the whole group, or null for an unknown
    /// library.
    /// </summary>
    public List<WorldBossWeaponLibConfig>? GetWorldBossWeaponLibConfigs(int libId) => m_worldBossWeaponLibConfigListDic.Find(libId);

    /// <summary>
    /// Hands out the row itself and not a number, so the caller has to deal with a missing one.
    /// </summary>
    public WorldBossParamConfig? GetWorldBossParamConfig(WorldBossFuncID funcID) => m_WorldBossParamConfigDic.Get((uint)funcID);
}
