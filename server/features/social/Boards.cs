/*
 * Ranks players on boards whose scores other features supply, and lets players like those at the
 * top. A request goes through BoardOf, which admits player boards only, then ScoresOf, which calls
 * the board's source, and Rank, which filters, sorts and numbers the result. Guilds take a
 * separate path through ListGuilds. Likes are saved twice: Given holds what a player gave today
 * and is cleared on a new day, while Liked counts what he received on each board and is kept.
 */
namespace Holm.Server;

/// <summary>What somebody has reached on a board. More is better, and of equals the earlier; a value of 0 has no place.</summary>
/// <param name="Place">For a board whose places are held and not counted; they may have gaps.</param>
/// <param name="Shown">What the row shows, where that isn't the value.</param>
internal readonly record struct Score(ulong RoleId, long Value, uint Since = 0, int Place = 0, ulong[]? Shown = null);

/// <summary>The leaderboards and their likes. Nothing is kept of a board: it is sorted from its scores whenever somebody looks.</summary>
internal sealed class Boards : Feature
{
    private const int LikeBooty = 28202,
        LikesADay = 3,
        LikedPlaces = 3,
        StagesAChapter = 1000;

    /// <summary>
    /// Filled through Supply. A board without a source counts as empty.
    /// </summary>
    private readonly Dictionary<CSRankIDCommonList, Func<IEnumerable<Score>>> m_sources = [];
    private Func<IEnumerable<LeagueShowData>>? m_guilds;

    private IEnumerable<Player> Everybody => Players.Real.Concat(Players.MadeUp);

    public override void Route(Routes routes)
    {
        routes.On<CSGetRankReq, CSGetRankRes>(List);
        routes.On<CSGetPlayerRankReq, CSGetPlayerRankRes>(ShowOne);
        routes.On<CSGetLeagueRankReq, CSGetLeagueRankRes>(ListGuilds);
        routes.On<CSRankLikeReq, CSRankLikeRes>(Like);
        routes.On<CSGetRankLikeDataReq>((player, request) => TellLikes(player, Ranking(BoardOf(request.RankTypeID)), request.RankTypeID));

        // These sources are called again for each look at the board, so they always yield current
        // values.
        Supply(CSRankIDCommonList.RANKID_NOMAL_CHAPTER, () => Everybody.Select(ChapterScore));
        Supply(CSRankIDCommonList.RANKID_ROLE_LEVEL, () => Everybody.Select(player => new Score(player.Id, player.Level)));
        Supply(CSRankIDCommonList.RANKID_ROLE_FIGHT_VAL, () => Everybody.Select(player => new Score(player.Id, player.FightVal)));
    }

    public override void OnEnter(Player player) => TellGiven(player);

    public override void OnNewDay(Player player, Turn turn)
    {
        player.State<Given>().Today.Clear();
        TellGiven(player);
    }

    /// <summary>Names, in a feature's Route, where the scores of a board come from: of real and made-up players, in any order.</summary>
    public void Supply(CSRankIDCommonList board, Func<IEnumerable<Score>> scores) => m_sources.Add(board, scores);

    /// <summary>The same for all guilds; the strongest is the first.</summary>
    public void SupplyGuilds(Func<IEnumerable<LeagueShowData>> guilds) => m_guilds = guilds;

    /// <summary>All who have a place, the best first, each with his place.</summary>
    public List<Score> Ranking(CSRankIDCommonList board) => Rank(board, ScoresOf(board));

    /// <summary>0 for none.</summary>
    public int RankOf(CSRankIDCommonList board, Player player) => Ranking(board).Find(score => score.RoleId == player.Id).Place;

    /// <summary>Sends the real players what their places earn. Call it before the scores are wiped, or hand in those of the time that has ended.</summary>
    public void PayByMail(CSRankIDCommonList board, IEnumerable<Score>? scores = null, Predicate<Player>? isPaid = null)
    {
        var name = Tables.Row<RankConfig>((long)board).RankName;
        // The scores are ranked here even when they are handed in, so the board's minimum and
        // length also apply to those of a time that has ended. Made-up players are dropped only
        // after the ranking, so they still take up places.
        foreach (var score in Rank(board, scores ?? ScoresOf(board)).Where(score => !Population.Has(score.RoleId)))
        {
            // MaxRank is the best place of a band and MinRank the worst, so the band for places 4
            // to 10 has MaxRank 4 and MinRank 10. A place outside the bands earns no mail.
            var band = Tables
                .Group<RankBootyConfig>((long)board)
                .FirstOrDefault(row => row.MaxRank <= score.Place && score.Place <= row.MinRank);
            if (band != null && Players.Find(score.RoleId) is { } player && isPaid?.Invoke(player) != false)
                Mailbox.Send(
                    player,
                    Tables.Text(Texts.Social.RankMailTitle, name, score.Place),
                    Tables.Text(Texts.Social.RankMailText, name, score.Place),
                    player.Wallet.Roll(band.BootyID)
                );
        }
    }

    /// <summary>A score as a row of a board.</summary>
    public CSPlayerRankData RowOf(Score score)
    {
        var row = new CSPlayerRankData { Rank = score.Place, BaseShowData = Players.Get(score.RoleId).Looks() };
        // A negative value is shown as 0, as the cast to ulong would turn it into a huge number.
        row.SpecParamCnt = row.SpecParam.Fill(score.Shown ?? [(ulong)Math.Max(0, score.Value)]);
        return row;
    }

    private void List(Player player, CSGetRankReq request, CSGetRankRes reply)
    {
        var board = BoardOf(request.RankID);
        // The scores are fetched once and used both for the ranking and for the player's own row,
        // so the two agree.
        var scores = ScoresOf(board);
        var ranking = Rank(board, scores);
        var own = ScoreOf(player, ranking, scores);

        reply.RankID = request.RankID;
        reply.RankCnt = (byte)reply.RankList.Fill(ranking.Take(Shown(request.RankID, request.TopCnt)).Select(RowOf));
        reply.SelfRanking = own.Place;
        reply.SelfRankData = RowOf(own);
        // The value of the one just ahead: for place 5 that of place 4, or of the nearest better
        // place where there are gaps. Without a place it is that of the last in the ranking, and
        // for the first, or on an empty board, it is 0.
        reply.PreRankScore = (ulong)Math.Max(0, ranking.FindLast(score => own.Place == 0 || score.Place < own.Place).Value);
        player.Reply();
        TellLikes(player, ranking, request.RankID);
    }

    private void ShowOne(Player player, CSGetPlayerRankReq request, CSGetPlayerRankRes reply)
    {
        var board = BoardOf(request.RankID);
        var scores = ScoresOf(board);
        var score = ScoreOf(Players.Get(request.RoleID), Rank(board, scores), scores);
        reply.RankID = request.RankID;
        reply.Ranking = score.Place;
        reply.PlayerRankData = RowOf(score);
    }

    private void ListGuilds(Player player, CSGetLeagueRankReq request, CSGetLeagueRankRes reply)
    {
        Refuse.Unless(request.RankID == (int)CSRankIDCommonList.RANKID_LEAGUE_FIGHT, Why.Gone);
        var guilds = (m_guilds?.Invoke() ?? []).OrderByDescending(guild => guild.Fight).ThenBy(guild => guild.LeagueID).ToList();
        // The rows keep the order of the guilds, so an index into one list also fits the other.
        var rows = guilds.ConvertAll(guild => new LeagueRankData { LeagueShowData = guild });
        var own = player.Looks().LeagueID;

        reply.RankID = request.RankID;
        reply.RankCnt = (byte)reply.RankList.Fill(rows.Take(Shown(request.RankID, request.TopCnt)));
        // FindIndex gives -1 for a player whose guild isn't listed, which becomes 0, for no place.
        reply.SelfRanking = guilds.FindIndex(guild => guild.LeagueID == own) + 1;
        if (reply.SelfRanking > 0)
            reply.SelfRankData = rows[reply.SelfRanking - 1];
    }

    private void Like(Player player, CSRankLikeReq request, CSRankLikeRes reply)
    {
        var ranking = Ranking(BoardOf(request.RankTypeID));
        var (like, given) = (new Liking(request.RankTypeID, request.RoleID), player.State<Given>().Today);
        // The client may have an old ranking before it, so the liked player has to be among the
        // first three rows at this moment.
        Refuse.Unless(ranking.Take(LikedPlaces).Any(score => score.RoleId == request.RoleID), Why.Outdated);
        Refuse.If(request.RoleID == player.Id, TextDefine.ID_LABEL_RANK_CLICK_SELF);
        // Liking is a record and compares by value, so the same player can be liked again on
        // another board, but not twice in a day on the same one.
        Refuse.If(given.Contains(like), Texts.Social.LikedAlready);
        Refuse.If(given.Count >= LikesADay, Texts.Social.NoLikesLeft);

        given.Add(like);
        var liked = Players.Get(request.RoleID).State<Liked>().OnBoard;
        liked[like.Board] = liked.GetValueOrDefault(like.Board) + 1;
        reply.BootyAwardList = player.Wallet.GiveBooty(LikeBooty).ToAwards();
        TellLikes(player, ranking, request.RankTypeID);
        TellGiven(player);
    }

    private void TellLikes(Player player, List<Score> ranking, int board)
    {
        // Covers the whole ranking, not just the rows that List has sent.
        var likes = new CSNotifyRankLikeData { RankTypeID = board, IsAll = 1 };
        likes.LikeCnt = likes.LikeList.Fill(
            ranking.Select(score => new CSRankLikeEntry
            {
                Ranking = (uint)score.Place,
                RoleID = score.RoleId,
                Like = LikesOf(score.RoleId, board),
            })
        );
        player.Push(likes);
    }

    // The made-up players like each other, too.
    private uint LikesOf(ulong id, int board) =>
        Players.Get(id).State<Liked>().OnBoard.GetValueOrDefault(board)
        + (Population.Has(id) ? (uint)(Draws.Lasting((long)id, board).Between(4, 30) + Clock.ServerDay * 3) : 0);

    private static void TellGiven(Player player)
    {
        var given = player.State<Given>().Today;
        var data = new CSNotifyRankLikePlayerData { TodayLikeRemain = LikesADay - given.Count };
        data.DataCnt = data.DataList.Fill(
            given.Select(like => new CSRankLikeRecordEntry { RankTypeID = like.Board, RoleID = like.RoleId })
        );
        player.Push(data);
    }

    /// <summary>
    /// Copied into a list, so that the source runs once however often the scores are read.
    /// </summary>
    private List<Score> ScoresOf(CSRankIDCommonList board) => [.. m_sources.GetValueOrDefault(board)?.Invoke() ?? []];

    /// <summary>
    /// Turns raw scores into a ranking. A held place passes without regard to its value, but the
    /// minimum level applies to both kinds. Counted scores all have Place 0, so the value decides:
    /// 70, 50 since 4 and 50 since 9 get places 1, 2 and 3. A source should not mix the two kinds,
    /// as 0 sorts ahead of the held places.
    /// </summary>
    private List<Score> Rank(CSRankIDCommonList board, IEnumerable<Score> scores)
    {
        var row = Tables.Row<RankConfig>((long)board);
        var worthy = scores
            .Where(score => score.Place > 0 || score.Value >= Math.Max(1, row.MinValue))
            .Where(score => row.MinLevel == 0 || Players.Get(score.RoleId).Level >= row.MinLevel);
        var sorted = worthy
            .OrderBy(score => score.Place)
            .ThenByDescending(score => score.Value)
            .ThenBy(score => score.Since)
            // Somebody real is ahead of whoever is made up and did as well.
            .ThenBy(score => Population.Has(score.RoleId))
            .ThenBy(score => score.RoleId);
        // The list is cut before it is numbered. Held places are left as they are, gaps included.
        return [.. sorted.Take(row.MaxRecord).Select((score, index) => score.Place > 0 ? score : score with { Place = index + 1 })];
    }

    // Who has no place is still shown what he has reached.
    private static Score ScoreOf(Player player, List<Score> ranking, List<Score> scores) =>
        ranking.Concat(scores).FirstOrDefault(score => score.RoleId == player.Id, new Score(player.Id, 0));

    private static Score ChapterScore(Player player)
    {
        var chapter = player.Progress.Furthest;
        var stage = player.Progress.BestStage(chapter.ChapterID);
        // Chapter and stage in one number that sorts by chapter first: stage 12 of chapter number
        // 3 gives 3012. This holds while stages stay below 1000. The client is shown the two parts
        // and not this number.
        var value = stage == 0 ? 0 : chapter.ChapterNum * StagesAChapter + stage;
        return new Score(player.Id, value, Shown: [(ulong)chapter.ChapterID, (ulong)stage]);
    }

    private CSRankIDCommonList BoardOf(int id) =>
        Tables.Row<RankConfig>(id).Type == (uint)RankType.RANK_TYPE_PLAYER ? (CSRankIDCommonList)id : throw new Refusal(Why.Gone);

    /// <summary>
    /// The client's wish is kept between 0 and the board's MaxShow: with a MaxShow of 100, 500
    /// becomes 100 and -1 becomes 0.
    /// </summary>
    private int Shown(int board, int wanted) => Math.Clamp(wanted, 0, Tables.Row<RankConfig>(board).MaxShow);

    private sealed record Liking(int Board, ulong RoleId);

    [Saved("Boards.Given")]
    private sealed class Given
    {
        public List<Liking> Today = [];
    }

    [Saved("Boards.Liked")]
    private sealed class Liked
    {
        public Dictionary<int, uint> OnBoard = [];
    }
}
