/*
 * Stores what the server sends about leaderboards: the last board, the likes by board, and the
 * likes this player has given. Each update clones the message into its field and then raises
 * OnPlayerRankChanged, upon which the views read the new state from here. The logout drops the
 * entries and the likes.
 */
namespace Holm.Game;

/// <summary>The board of players that was last asked for, whichever it was, and the likes.</summary>
public sealed class PlayerRankDataMgr : BaseLogicSys<PlayerRankDataMgr>
{
    private readonly Dictionary<CSRankIDCommonList, List<CSRankLikeEntry>> m_rankLikeDic = [];
    /// <summary>
    /// Null until the first push; up to then nothing counts as liked and no likes remain for today.
    /// </summary>
    private CSNotifyRankLikePlayerData? m_playerRankLikeData;

    /// <summary>Below 1 without a place.</summary>
    public int SelfRanking { get; private set; }
    public CSPlayerRankData? SelfRankData { get; private set; } = new();
    public int CurrRankType { get; private set; }

    /// <summary>The score of the place above the own.</summary>
    public ulong PreRankScore { get; private set; }

    /// <summary>The best first; always the same list.</summary>
    public List<CSPlayerRankData> PlayerRankDatas { get; } = [];

    public override void OnRoleLogout()
    {
        PlayerRankDatas.Clear();
        SelfRankData = null;
        m_rankLikeDic.Clear();
        m_playerRankLikeData = null;
    }

    public void UpdataRankInfo(CSGetRankRes res)
    {
        SelfRanking = res.SelfRanking;
        CurrRankType = res.RankID;
        PreRankScore = res.PreRankScore;
        SelfRankData = ProtoUtil.Clone(res.SelfRankData);
        PlayerRankDatas.Clear();
        PlayerRankDatas.AddRange(ProtoUtil.CloneAll(res.RankList, res.RankCnt));
        TellChange();
    }

    public void UpdataRankLikeInfo(CSNotifyRankLikeData res)
    {
        var (board, pushed) = ((CSRankIDCommonList)res.RankTypeID, ProtoUtil.CloneAll(res.LikeList, res.LikeCnt));
        // A full push, or the first for a board, replaces the list. Any other only updates known
        // entries and keeps their order: with A, B, C known, a push of B and D yields A, the new
        // B, C. If a role comes twice in a push, the later entry wins.
        m_rankLikeDic[board] =
            res.IsAll != 1 && m_rankLikeDic.TryGetValue(board, out var known)
                ? known.ConvertAll(entry => pushed.FindLast(newer => newer.RoleID == entry.RoleID) ?? entry)
                : pushed;
        TellChange();
    }

    public void UpdatePlayerRankLikeInfo(CSNotifyRankLikePlayerData res)
    {
        m_playerRankLikeData = ProtoUtil.Clone(res);
        TellChange();
    }

    /// <summary>Null for all but the first three.</summary>
    public CSRankLikeEntry? GetRankLikeEntry(CSRankIDCommonList rankID, ulong roleID) =>
        m_rankLikeDic.GetValueOrDefault(rankID)?.Find(entry => entry.RoleID == roleID);

    /// <summary>
    /// Only the first DataCnt entries of the array are valid, so the search stops there.
    /// </summary>
    public bool IsLiked(CSRankIDCommonList rankID, ulong roleID) =>
        m_playerRankLikeData is { } given
        && given.DataList.Take(given.DataCnt).Any(like => like.RankTypeID == (int)rankID && like.RoleID == roleID);

    public int GetTodayLikeRemain() => m_playerRankLikeData?.TodayLikeRemain ?? 0;

    private static void TellChange() => GameEvent.Get<IPlayerRankUI>().OnPlayerRankChanged();
}
