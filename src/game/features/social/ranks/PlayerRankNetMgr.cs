namespace Holm.Game;

/// <summary>Asks for leaderboards and sends likes. The answers come as events of <see cref="IPlayerRankUI"/>.</summary>
public sealed class PlayerRankNetMgr : DataCenterModule<PlayerRankNetMgr>
{
    private static PlayerRankDataMgr Data => PlayerRankDataMgr.Instance;

    public override void Init()
    {
        Net.On<CSGetPlayerRankRes>(HandlePlayerRankData);
        Net.On<CSNotifyRankLikeData>(Data.UpdataRankLikeInfo);
        Net.On<CSNotifyRankLikePlayerData>(Data.UpdatePlayerRankLikeInfo);
    }

    public void GetRankReq(CSRankIDCommonList RankID, int TopCnt, RankType rankType = RankType.RANK_TYPE_PLAYER)
    {
        if (rankType == RankType.RANK_TYPE_LEAGUE)
            Net.Ask<CSGetLeagueRankRes>(new CSGetLeagueRankReq { RankID = (int)RankID, TopCnt = TopCnt }, GetLeagueRankRes);
        else
            Net.Ask<CSGetRankRes>(new CSGetRankReq { RankID = (int)RankID, TopCnt = TopCnt }, Data.UpdataRankInfo);
    }

    /// <summary>Asks for one player's place.</summary>
    public void PlayerRankReq(CSRankIDCommonList type, ulong roleID, int svrID) =>
        Net.Send(
            new CSGetPlayerRankReq
            {
                RankID = (int)type,
                RoleID = roleID,
                SvrID = svrID,
            }
        );

    public void SetRankLikeReq(CSRankIDCommonList rankID, ulong roleID, int rank) =>
        Net.Ask<CSRankLikeRes>(
            new CSRankLikeReq
            {
                RankTypeID = (int)rankID,
                RoleID = roleID,
                Ranking = rank,
            },
            static reply => BootyHelper.ShowRewards(ProtoUtil.Clone(reply.BootyAwardList))
        );

    private static void GetLeagueRankRes(CSGetLeagueRankRes reply) =>
        GameEvent.Get<IPlayerRankUI>().OnLeagueRankRet(ProtoUtil.Clone(reply));

    private static void HandlePlayerRankData(CSGetPlayerRankRes reply)
    {
        if (!Net.IsRefused(reply.Result))
            GameEvent.Get<IPlayerRankUI>().OnPlayerSelfRankChanged(reply);
    }
}
