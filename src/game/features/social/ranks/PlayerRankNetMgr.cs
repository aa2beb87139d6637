namespace Holm.Game;

/// <summary>Asks for leaderboards and sends likes. The answers come as events of <see cref="IPlayerRankUI"/>.</summary>
public sealed class PlayerRankNetMgr : DataCenterModule<PlayerRankNetMgr>
{
    // The last board that was asked for, and when; 0 once its answer got lost.
    private Action? m_ask;
    private int m_time;

    private static PlayerRankDataMgr Data => PlayerRankDataMgr.Instance;

    public override void OnRoleLogout() => m_ask = null;

    public override void Init()
    {
        Net.On<CSGetPlayerRankRes>(HandlePlayerRankData);
        Net.On<CSNotifyRankLikeData>(Data.UpdataRankLikeInfo);
        Net.On<CSNotifyRankLikePlayerData>(push =>
        {
            Data.UpdatePlayerRankLikeInfo(push);
            // They come with a new day, which has new boards, and with a new connection. Somebody may still look at the last one.
            if (m_ask != null && !TimeUtil.IsToday(m_time))
                AskAgain();
        });
    }

    public void GetRankReq(CSRankIDCommonList RankID, int TopCnt, RankType rankType = RankType.RANK_TYPE_PLAYER)
    {
        m_ask = () => Ask(RankID, TopCnt, rankType, wait: false);
        m_time = TimeUtil.GetServerSeconds();
        Ask(RankID, TopCnt, rankType, wait: true);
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

    private void AskAgain()
    {
        m_time = TimeUtil.GetServerSeconds();
        m_ask!();
    }

    private void Ask(CSRankIDCommonList board, int count, RankType type, bool wait)
    {
        if (type == RankType.RANK_TYPE_LEAGUE)
            Net.Ask<CSGetLeagueRankRes>(new CSGetLeagueRankReq { RankID = (int)board, TopCnt = count }, GetLeagueRankRes, wait, Forget);
        else
            Net.Ask<CSGetRankRes>(new CSGetRankReq { RankID = (int)board, TopCnt = count }, Data.UpdataRankInfo, wait, Forget);

        void Forget() => m_time = 0;
    }

    private static void GetLeagueRankRes(CSGetLeagueRankRes reply) =>
        GameEvent.Get<IPlayerRankUI>().OnLeagueRankRet(ProtoUtil.Clone(reply));

    private static void HandlePlayerRankData(CSGetPlayerRankRes reply)
    {
        if (!Net.IsRefused(reply.Result))
            GameEvent.Get<IPlayerRankUI>().OnPlayerSelfRankChanged(reply);
    }
}
