namespace Holm.Game;

/// <summary>The leaderboards and what their places earn.</summary>
public sealed class RankConfigMgr : Singleton<RankConfigMgr>
{
    private readonly ResDictionary<uint, RankConfig> m_rankConfigs = new(row => row.RankID);
    private readonly ResDictionaryList<CSRankIDCommonList, RankBootyConfig> m_rankRewardLists = new(row => (CSRankIDCommonList)row.RankID);
    private readonly List<RankConfig> m_tempCfgList = [];

    public RankConfigMgr()
    {
        foreach (var bands in m_rankRewardLists.Data.Values)
            bands.Sort((a, b) => a.MinRank.CompareTo(b.MinRank));
    }

    public RankConfig? GetRankCfgById(uint id) => m_rankConfigs.Get(id);

    /// <summary>The leaderboards to choose from. The list is the same one each time: the next call refills it.</summary>
    public List<RankConfig> GetShowRankCfgList(bool isWechat)
    {
        m_tempCfgList.Clear();
        m_tempCfgList.AddRange(m_rankConfigs.RawList.Where(row => (isWechat ? row.QRVIsShow : row.IsShow) != 0));
        return m_tempCfgList;
    }

    /// <summary>The reward bands, the best places first.</summary>
    public List<RankBootyConfig>? GetRankRewardList(CSRankIDCommonList rankId) => m_rankRewardLists.Find(rankId);
}
