namespace Holm.Server;

/// <summary>
/// The made-up players as teammates: they answer invitations and cards after a moment, and now and then ask for help themselves.
/// In the battle a <see cref="Companion"/> plays for them. Their chance is their own, so that they don't shift the draws of anything else.
/// </summary>
internal sealed class Volunteers : Feature
{
    // One in so many says no, each for an hour at a time.
    private const int Unwilling = 5;

    // Seconds that a player spends outside of teams and battles before he is asked.
    private const int CardEvery = 240,
        InvitationEvery = 900;

    // Seconds before a made-up captain starts unasked, and before he says goodbye after the battle.
    private const int StartAfter = 20,
        LeaveAfter = 8;

    private enum Act
    {
        AnswerInvitation,
        AnswerCard,
        AnswerGuildCard,
        Start,
        Leave,
        Express,
    }

    private Teams Teams => Use<Teams>();
    private TeamInvitations Invitations => Use<TeamInvitations>();

    public override void Route(Routes routes)
    {
        routes.Gm("teaminvite", (player, _) => Refuse.Unless(TryAskForHelp(player, byCard: false), Why.NotOpen));
        routes.Gm("teamcard", (player, _) => Refuse.Unless(TryAskForHelp(player, byCard: true), Why.NotOpen));
    }

    public override void OnLeave(Player player) => Store.Delete<Plans>(player.Id);

    public override void OnTick(Player player)
    {
        if (!player.IsOnline || !player.IsOpen(FuncType.FUNC_TYPE_LEVEL_ELITE))
            return;
        var plans = player.State<Plans>();
        var due = plans.Coming.FindAll(plan => plan.Time <= Clock.Now);
        plans.Coming.RemoveAll(due.Contains);
        foreach (var plan in due)
            Do(plan.Act, player, Players.Get(plan.Who));

        if (!Teams.IsFree(player))
            return;
        if (++plans.IdleSeconds % InvitationEvery == 0)
            TryAskForHelp(player, byCard: false);
        else if (plans.IdleSeconds % CardEvery == 0)
            TryAskForHelp(player, byCard: true);
    }

    public override void OnChapterEnd(Player player, ChapterConfig chapter, CSLevelActorRunData end, CSNotifyFinChapter result)
    {
        if (Teams.Of(player) is { } team && Population.Has(team.Captain))
            Plan(player, team.Captain, Act.Leave, LeaveAfter);
    }

    /// <summary>Those who are awake and know the chapter; first the ones whom it suits.</summary>
    public IEnumerable<Player> For(ChapterConfig chapter)
    {
        var unlocks = chapter.UnlockLevel;
        return Population
            .Ids.Where(id => Population.IsAwake(id, Clock.Now))
            .Select(id => Population.StandingOf(World, id))
            .Where(standing => standing.ChaptersWon >= chapter.ChapterNum)
            .OrderBy(standing => standing.Level < unlocks)
            .ThenBy(standing => Math.Abs(standing.Level - unlocks))
            .Select(standing => Players.Get(standing.Id));
    }

    /// <summary>Of several only one who is willing answers, so that no row of refusals comes: whom it suits, as a far stronger one would win alone.</summary>
    public void OnInvited(Player host, List<Player> guests, ChapterConfig chapter)
    {
        guests = [.. guests.OrderBy(guest => Math.Abs((long)guest.Level - chapter.UnlockLevel))];
        if ((guests.Find(IsWilling) ?? guests.FirstOrDefault()) is { } guest)
            Plan(host, guest.Id, Act.AnswerInvitation, DrawsFor(host).Between(2, 4));
    }

    public void OnCard(Player host, TeamCardType type, ChapterConfig chapter)
    {
        var isForGuild = type == TeamCardType.TEAM_CARD_TYPE_LEAGUE;
        var guilds = Use<Chat>().Guilds;
        var readers = For(chapter).Where(reader => !isForGuild || guilds?.GuildOf(reader) == guilds?.GuildOf(host));
        if (readers.FirstOrDefault(reader => IsWilling(reader) && !Friends.HasBlocked(host, reader.Id)) is { } willing)
            Plan(host, willing.Id, isForGuild ? Act.AnswerGuildCard : Act.AnswerCard, DrawsFor(host).Between(8, 14));
    }

    public void OnJoined(Player guest, Player captain)
    {
        guest.State<Plans>().Coming.Clear();
        Plan(guest, captain.Id, Act.Start, StartAfter);
    }

    public void OnUrged(Player mate, Player captain)
    {
        if (Use<Battles>().Find(mate) == null)
            Plan(mate, captain.Id, Act.Start, 2);
    }

    public void OnExpressed(Player player, ulong other) => Plan(player, other, Act.Express, 2);

    private void Do(Act act, Player player, Player other)
    {
        var team = Teams.Of(player) is { } own && own.OtherThan(player) == other.Id ? own : null;
        var campaign = Use<Battles>().Find(player);
        switch (act)
        {
            case Act.AnswerInvitation when !IsWilling(other):
                Invitations.Decline(other, player);
                break;
            case Act.AnswerInvitation:
                Join(player, other, Invitations.InvitationOf(player, other));
                break;
            case Act.AnswerCard:
                Join(player, other, Invitations.CardOf(player, TeamCardType.TEAM_CARD_TYPE_NORMAL));
                break;
            case Act.AnswerGuildCard:
                Join(player, other, Invitations.CardOf(player, TeamCardType.TEAM_CARD_TYPE_LEAGUE));
                break;
            case Act.Start when team != null && campaign == null:
                Start(team, player, other);
                break;
            case Act.Leave when team != null && campaign == null:
                Teams.Disband(team, other.Id);
                break;
            case Act.Express when campaign is { IsTeam: true }:
                var faces = Use<TeamTalk>().Expressions.FindAll(row => row.ChatTextID == 0);
                Use<TeamTalk>().Show(campaign, other.Id, DrawsFor(player).OneOf(faces).GifID);
                break;
        }
    }

    private void Join(Player host, Player guest, TeamInvitations.Call? call)
    {
        // Either may have blocked the other since the call.
        if (call != null && Teams.IsFree(host) && !Friends.AreAtOdds(host, guest))
            Teams.Form(host, guest, call.Chapter);
    }

    private void Start(Team team, Player mate, Player captain)
    {
        mate.State<Plans>().Coming.Clear();
        var chapter = Tables.Row<ChapterConfig>(team.Chapter);
        if (Teams.HasStamina(mate, chapter))
            Use<Battles>().Start(chapter, captain, mate);
        else
            Teams.Disband(team, captain.Id);
    }

    private bool TryAskForHelp(Player player, bool byCard)
    {
        var open = Tables.All<ChapterConfig>().FindAll(chapter => chapter.CanMultiPlayer == 1 && Teams.HasOpened(player, chapter));
        if (open.Count == 0)
            return false;
        var draws = DrawsFor(player);
        var chapter = draws.OneOf(open);
        if (For(chapter).Take(Tables.Param(FuncIdDef.TeamRefreshPlayerCnt)).ToList() is not { Count: > 0 } needy)
            return false;
        if (!byCard)
            return Invitations.TryInvite(draws.OneOf(needy), player, chapter);
        Invitations.PostCard(draws.OneOf(needy), TeamCardType.TEAM_CARD_TYPE_NORMAL, chapter);
        return true;
    }

    private bool IsWilling(Player madeUp) => Draws.Lasting((long)madeUp.Id, Clock.Now / Clock.Hour).Between(1, Unwilling) > 1;

    private Draws DrawsFor(Player player) => Draws.Lasting((long)player.Id, Clock.Now);

    private void Plan(Player player, ulong who, Act act, int seconds)
    {
        var coming = player.State<Plans>().Coming;
        var time = Clock.Now + (uint)seconds;
        if (!coming.Exists(plan => plan.Who == who && plan.Act == act && plan.Time <= time))
            coming.Add(new Intent(who, act, time));
    }

    private sealed record Intent(ulong Who, Act Act, uint Time);

    /// <summary>What made-up players are about to do for one real player.</summary>
    [Unsaved]
    private sealed class Plans
    {
        public List<Intent> Coming = [];
        public int IdleSeconds;
    }
}
