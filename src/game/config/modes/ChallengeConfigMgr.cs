namespace Holm.Game;

/// <summary>The cards of the challenge page.</summary>
public sealed class ChallengeConfigMgr : Singleton<ChallengeConfigMgr>
{
    private readonly ResDictionary<int, ChallengeConfig> m_dicChallengeCfg = new(row => row.ChallengeID);

    /// <summary>The table's own list, which the challenge page sorts for everyone.</summary>
    public List<ChallengeConfig> GetCfgList() => m_dicChallengeCfg.RawList;

    public ChallengeConfig? GetChallengeConfig(int challengeID) => m_dicChallengeCfg.Get(challengeID);
}
