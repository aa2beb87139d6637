namespace Holm.Server;

/// <summary>A challenge mode: it opens with a function, perhaps only on some days, and tells the client of itself from then on.</summary>
internal abstract class Mode(ChapterType type, FuncType function, CSRankIDCommonList board, ActivityType? activity = null) : ChapterKind
{
    public ChapterType Type => type;

    /// <summary>Null for a mode without daily attempts.</summary>
    public ModeAttemptConfig? Rules => Tables.Find<ModeAttemptConfig>((int)function);

    public override bool Plays(ChapterType played) => played == type;

    public override void Route(Routes routes) => Use<Boards>().Supply(board, () => ScoresOn(Clock.Today));

    /// <summary>Places are paid at the end of each day, or of a mode's run of days; to who is still fighting then, after his fight.</summary>
    public override void OnNewDay(Turn turn)
    {
        if (RunOn(turn.From) != null && RunOn(turn.From) == RunOn(turn.To))
            return;
        var scores = ScoresOn(turn.From).ToList();
        var late = HasLateScores && scores.Count > 0 ? Players.Real.Where(IsInLateFight).ToHashSet() : [];
        foreach (var player in late)
            Store.Put(
                player.Id,
                new LateFight
                {
                    Board = board,
                    Day = turn.From,
                    Scores = scores,
                }
            );
        Use<Boards>().PayByMail(board, scores, player => !late.Contains(player));
    }

    public override void OnEnter(Player player)
    {
        OnProgress(player);
        TellLater(player);
    }

    public override void OnProgress(Player player)
    {
        if (!player.IsOpen(function) || player.IsMadeUp || !player.State<ModeBook>().Opened.Add(type))
            return;
        OnOpen(player);
        TellLater(player);
    }

    public override void OnNewDay(Player player, Turn turn)
    {
        player.State<ModeBook>().Today.Remove(type);
        TellLater(player);
    }

    /// <summary>Not in the next run of days, which is another contest.</summary>
    public override bool CanGoOn(Campaign campaign) => RunOn(campaign.Day) == RunOn(Clock.Today);

    /// <summary>Pushes all that the client knows of the mode.</summary>
    public abstract void Tell(Player player);

    /// <summary>Pays as for a fight, for one attempt.</summary>
    public virtual List<Gift> Sweep(Player player) => throw new Refusal(Why.NotOpen);

    public Attempts AttemptsOf(Player player)
    {
        var today = player.State<ModeBook>().Today;
        return today.GetValueOrDefault(type) ?? (today[type] = new Attempts());
    }

    /// <summary>Refuses the request unless the mode can be played now.</summary>
    public void RequireOpen(Player player)
    {
        player.RequireOpen(function);
        // It comes back within days.
        Refuse.If(activity is { } days && !Calendar.IsOpen(player, days), Texts.Modes.Closed);
    }

    /// <summary>Of everybody, as far as the day has come.</summary>
    protected abstract IEnumerable<Score> ScoresOn(int day);

    /// <summary>Whether a fight counts for the time in which it began, though it ends later. Such a mode calls ScoreLate for each that is over.</summary>
    protected virtual bool HasLateScores => false;

    /// <summary>What the player had when his fight's time ended; null for a fight that is in time.</summary>
    protected Score? LateScoreOf(Player player) =>
        LateScores(player)?.FirstOrDefault(score => score.RoleId == player.Id, new Score(player.Id, 0));

    /// <summary>Everybody's, as they count for the player's late fight.</summary>
    protected IReadOnlyList<Score>? LateScores(Player player) => Store.Find<LateFight>(player.Id)?.Scores;

    /// <summary>Changes that score's value, and pays his place. False for a fight that is in time.</summary>
    protected bool ScoreLate(Player player, Func<long, long> score)
    {
        if (LateScoreOf(player) is not { } own)
            return false;
        PayLate(player, own with { Value = score(own.Value) });
        return true;
    }

    /// <summary>Ends a late fight with this score. It counts for those who still fight for the same time, too.</summary>
    protected void PayLate(Player player, Score own)
    {
        var fight = Store.Get<LateFight>(player.Id);
        Store.Delete<LateFight>(player.Id);
        var others = Store.Keys<LateFight>().ConvertAll(id => Store.Get<LateFight>(id));
        foreach (var same in others.FindAll(other => other.Board == board && other.Day == fight.Day).Append(fight))
            same.Scores = [.. same.Scores.Where(score => score.RoleId != player.Id), own];
        Use<Boards>().PayByMail(board, fight.Scores, paid => paid == player);
    }

    private bool IsInLateFight(Player player) =>
        Use<Battles>().Find(player) is { } campaign
        && Plays((ChapterType)Tables.Row<ChapterConfig>(campaign.Chapter).ChapterType)
        && Store.Find<LateFight>(player.Id) == null;

    /// <summary>Null for a mode that is always open, too.</summary>
    protected Run? RunOn(int day) => activity is { } days ? Calendar.FindOn(day, days) : null;

    /// <summary>Who hasn't been here since a day still has the scores of the time before, which don't count.</summary>
    protected IEnumerable<Score> Scores(int since, Func<Player, long> ofReal, Func<Standing, double> ofMadeUp) =>
        Players
            .Real.Where(player => player.Role.Day >= since)
            .Select(player => new Score(player.Id, ofReal(player)))
            .Concat(MadeUpPlayers().Select(standing => new Score(standing.Id, (long)ofMadeUp(standing))));

    /// <summary>Those who are far enough for the mode.</summary>
    protected IEnumerable<Standing> MadeUpPlayers() =>
        Population
            .Ids.Select(id => Population.StandingOf(World, id))
            .Where(standing => standing.Level >= Tables.Row<FuncOpenConfig>((int)function).OpenLevel);

    /// <summary>The player has come far enough for the mode. Once.</summary>
    protected virtual void OnOpen(Player player) { }

    protected bool IsUnlocked(Player player) => player.IsOpen(function);

    protected void TellLater(Player player)
    {
        if (IsUnlocked(player))
            player.Later(Tell);
    }

    /// <summary>Counts a fight or a sweep, and takes an attempt where the mode has them.</summary>
    protected void UseAttempt(Player player)
    {
        RequireOpen(player);
        if (Rules is { } rules)
        {
            var attempts = AttemptsOf(player);
            Refuse.If(attempts.Used >= rules.FreeCnt + attempts.Bought + attempts.FromAdverts + attempts.FromItems, Texts.Modes.NoAttempt);
            attempts.Used++;
        }
        if (!IsFree)
            player.Did(BehaviorType.BEHAVIOR_CHALLENGE, 1, (int)type);
        TellLater(player);
    }

    /// <summary>What goods do that bring attempts.</summary>
    protected IEnumerable<Gift> AddAttempts(Player player, GoodsConfig goods, int count)
    {
        RequireOpen(player);
        AttemptsOf(player).FromItems += (short)(goods.Func.ArrFuncParam[0] * count);
        TellLater(player);
        return [];
    }

    /// <summary>The same for all players on a day.</summary>
    protected Draws DrawsOfToday(long topic = 0) => Draws.Lasting((long)type, Clock.Today, topic);

    /// <summary>How well a made-up player does on a day, around 1.</summary>
    protected double FormOf(Standing standing, int day) => 0.7 + 0.5 * Draws.Lasting((long)type, day, (long)standing.Id).Fraction();

    [Saved("Mode.ModeBook")]
    private sealed class ModeBook
    {
        public SortedSet<ChapterType> Opened = [];
        public Dictionary<ChapterType, Attempts> Today = [];
    }

    /// <summary>A board as it was when its time ended in the midst of the player's fight.</summary>
    [Saved("Mode.LateFight")]
    private sealed class LateFight
    {
        public CSRankIDCommonList Board;

        /// <summary>The last one that counts.</summary>
        public int Day;
        public List<Score> Scores = [];
    }
}

/// <summary>Of one day.</summary>
internal sealed class Attempts
{
    public short Used,
        Bought,
        FromAdverts,
        FromItems;
}
