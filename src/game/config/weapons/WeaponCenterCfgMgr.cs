namespace Holm.Game;

/// <summary>The weapon research centre: its pool, luck steps and prices.</summary>
public sealed class WeaponCenterCfgMgr : Singleton<WeaponCenterCfgMgr>
{
    private readonly ResDictionary<uint, BagWeaponResearchConfig> m_bagWeaponResearchConfigDic = new(row => row.ResearchID);
    private readonly ResDictionaryList<uint, BagWeaponLuckyRoundConfig> m_bagWeaponLuckyRoundConfigDic = new(row => row.Round);
    private readonly ResDictionary<ulong, BagWeaponResearchCostConfig> m_bagWeaponResearchCostConfigDic = new(row =>
        ResBinUtil.Make64Key(row.RewardRate, row.Times)
    );
    private readonly ResDictionary<uint, BagWeaponResearchParamConfig> m_BagWeaponResearchParamConfigDic = new(row => row.FuncID);

    private readonly List<uint> m_weaponQuaLiat = [];
    private readonly Dictionary<uint, List<BagWeaponResearchConfig>> m_weaponQuaDict = [];

    public BagWeaponResearchParamConfig? GetBagWeaponResearchParamConfig(uint funcID) => m_BagWeaponResearchParamConfigDic.Find(funcID);

    /// <summary>The price of a research by the multiple that the player chose and its number within the round.</summary>
    public BagWeaponResearchCostConfig? GetBagWeaponResearchCostConfig(uint rewardRate, uint time) =>
        m_bagWeaponResearchCostConfigDic.Find(ResBinUtil.Make64Key(rewardRate, time));

    public List<BagWeaponLuckyRoundConfig> GetBagWeaponLuckyRoundCfgShowList(uint round) =>
        m_bagWeaponLuckyRoundConfigDic.Find(round)?.FindAll(row => row.IsShow == 1) ?? [];

    public List<uint> GetRewardRateList() => [.. m_bagWeaponResearchCostConfigDic.RawList.Select(row => row.RewardRate).Distinct()];

    /// <summary>The lowest and the highest multiple; 1 always lies between them.</summary>
    public (int Lowest, int Highest) GetDevelopRateRange()
    {
        var rates = m_bagWeaponResearchCostConfigDic.RawList.Select(row => (int)row.RewardRate).Append(1).ToArray();
        return (rates.Min(), rates.Max());
    }

    /// <summary>Gathers the pool by quality, for the two queries below.</summary>
    public void InitWeaponQuaDict()
    {
        m_weaponQuaDict.Clear();
        foreach (var quality in m_bagWeaponResearchConfigDic.RawList.GroupBy(row => row.Quality))
            m_weaponQuaDict.Add(quality.Key, [.. quality]);
        m_weaponQuaLiat.Clear();
        m_weaponQuaLiat.AddRange(m_weaponQuaDict.Keys.OrderDescending());
    }

    public List<BagWeaponResearchConfig>? GetQuailyList(uint Quailty) => m_weaponQuaDict.GetValueOrDefault(Quailty);

    /// <summary>The qualities of the pool, the highest first.</summary>
    public List<uint> GetQuailtyIndeList() => m_weaponQuaLiat;
}
