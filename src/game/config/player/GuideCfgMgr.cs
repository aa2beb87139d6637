namespace Holm.Game;

/// <summary>The guides of the forced tutorial and their steps.</summary>
public sealed class GuideCfgMgr : Singleton<GuideCfgMgr>
{
    private readonly ResDictionary<int, ForceGuideConfig> m_dicForceGuideCfg = new(row => row.GuideID);
    private readonly ResDictionary2<int, int, ForceGuideSequenceCfg> m_dicSequencdCfg = new(row => row.GuideID, row => row.SeqID);

    public ForceGuideConfig? GetGuideConfig(int guideID) => m_dicForceGuideCfg.Get(guideID);

    /// <summary>In file order: of several guides that may start, the first one does.</summary>
    public List<ForceGuideConfig> GetForceGuideConfigs() => m_dicForceGuideCfg.RawList;

    public ForceGuideSequenceCfg? GetSequenceCfg(int guideID, int seqID) => m_dicSequencdCfg.Get(guideID, seqID);
}
