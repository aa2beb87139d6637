/*
 * Gets players into guilds: they list, search and apply, and officers accept or decline. Apply and
 * JoinAny check the guild's conditions before Knock or Welcome acts, and Answer ends the wait that
 * Knock began. Open applications sit in guild.Applications, and refusals in guild.TurnedAway as
 * the time until which they hold; the daily turn clears out both once they have run out. Shortlist
 * keeps for each player the guilds last shown, so that a list can be repeated.
 */
namespace Holm.Server;

/// <summary>The way into a guild: finding one, asking, and the officers' answer.</summary>
internal sealed class GuildGate : Feature
{
    private const int Accept = 1,
        Decline = 2,
        Listed = 8;

    // A client asks for the list after each of its own records. For so many seconds it gets the same one, or rows would jump under the finger.
    private const uint Steady = 2;

    // Seconds until somebody whom a guild has refused may ask it again.
    private const uint Pause = Clock.Hour;

    private Guilds Guilds => Use<Guilds>();

    public override void Route(Routes routes)
    {
        routes.On<CSRefreshLeagueListReq, CSRefreshLeagueListRes>(Recommend);
        routes.On<CSSearchLeagueReq, CSSearchLeagueRes>(Search);
        routes.On<CSLeagueApplyReq, CSLeagueApplyRes>(Apply);
        // Drops whatever application this player has with the guild. If there is none, nothing
        // matches and no refusal is raised here.
        routes.On<CSLeagueCancleApplyReq, CSLeagueCancleApplyRes>(
            (player, request, _) => Drop(Require(request.LeagueID), application => application.RoleId == player.Id)
        );
        routes.On<CSLeagueRandEnterReq, CSLeagueRandEnterRes>((player, _, _) => JoinAny(player));
        routes.On<CSLeagueApplyProcReq, CSLeagueApplyProcRes>(Answer);
    }

    public override void OnNewDay(Turn turn)
    {
        foreach (var guild in Guilds.All)
        {
            Drop(guild, application => Clock.Now >= application.Time + Guilds.Param(LeagueParamType.LEAGUE_APPLY_TIMEOUT));
            // HasSaidNo goes by the clock, so a refusal lapses without this; removing the entry
            // only keeps the table from growing.
            foreach (var id in guild.TurnedAway.Keys.Where(id => !HasSaidNo(guild, id)))
                guild.TurnedAway.Remove(id);
        }
    }

    public void Fill(Player player, CSNotifyRoleLeagueData own)
    {
        own.ApplyLeagueCnt = own.ApplyLeagueList.Fill(AskedBy(player).Select(guild => guild.Id));
        // Recommend repeats its list while the clock is below this mark. Set at 100, it covers
        // requests at 100 and 101; one at 102 draws anew.
        player.State<Shortlist>().SteadyUntil = Clock.Now + Steady;
    }

    /// <summary>
    /// Knock sets the flag, which spares players who never applied a walk through all guilds. Drop
    /// leaves it set, so the walk may find nothing. An application added without the flag would be
    /// missed here.
    /// </summary>
    public IEnumerable<Guild> AskedBy(Player player) =>
        player.State<GuildTies>().HasAsked ? Guilds.All.Where(guild => HasAsked(guild, player)) : [];

    public static bool HasAsked(Guild guild, Player player) => guild.Applications.Exists(application => application.RoleId == player.Id);

    /// <summary>
    /// Gives as one yes or no what Apply checks singly in order to name the reason. Whether the
    /// player is free to join, or the queue has space, is not part of it.
    /// </summary>
    public bool Suits(Guild guild, Player player) =>
        Guilds.HasRoom(guild)
        && player.Level >= guild.Condition.Level
        && player.FightVal >= guild.Condition.FightVal
        && !HasSaidNo(guild, player.Id)
        && !IsBlocked(guild, player);

    public bool CanQueue(Guild guild) => guild.Applications.Count < Guilds.Param(LeagueParamType.LEAGUE_MEMBER_APPLY_LIST_LIMIT);

    /// <summary>Lets the player in, or has him wait for an answer, as the guild wants it.</summary>
    public void Knock(Guild guild, Player player)
    {
        // Nothing is checked here, so callers must have done it. With CheckType 0 the player joins
        // at once and no application is stored.
        if (guild.Condition.CheckType == 0)
        {
            Guilds.Welcome(guild, player);
            return;
        }
        guild.Applications.Add(new GuildApplication(player.Id, Clock.Now));
        player.State<GuildTies>().HasAsked = true;
        Guilds.Tell(guild, GuildNews.Applicants);
        Guilds.Tell(player, GuildNews.Own);
    }

    public void Drop(Guild guild, Predicate<GuildApplication> isOver)
    {
        // FindAll returns a new list, so taking entries out of Applications inside the loop
        // doesn't disturb it.
        foreach (var application in guild.Applications.FindAll(isOver))
        {
            guild.Applications.Remove(application);
            Guilds.Tell(guild, GuildNews.Applicants);
            Guilds.Tell(application.RoleId, GuildNews.Own);
        }
    }

    /// <summary>
    /// The table holds when a refusal ends. An id that isn't in it yields 0, and no time is below
    /// that, so the answer is no.
    /// </summary>
    private bool HasSaidNo(Guild guild, ulong roleId) => Clock.Now < guild.TurnedAway.GetValueOrDefault(roleId);

    /// <summary>Made-up leaders block nobody.</summary>
    private bool IsBlocked(Guild guild, Player player) =>
        guild.Leader().RoleId is var leader && !Population.Has(leader) && Friends.HasBlocked(Players.Get(leader), player.Id);

    private Guild Require(ulong id) => Store.Find<Guild>(id) ?? throw new Refusal(Why.GuildGone);

    private void Recommend(Player player, CSRefreshLeagueListReq request, CSRefreshLeagueListRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_LEAGUE);
        var last = player.State<Shortlist>();
        // Stored ids are looked up again, and OfType leaves out guilds that no longer exist. An
        // empty result, like an expired mark, leads to a new draw.
        var guilds = Clock.Now < last.SteadyUntil ? last.Guilds.Select(Store.Find<Guild>).OfType<Guild>().ToList() : [];
        // The sort is stable, so the shuffle still decides within each group. True ranks above
        // false and HasAsked counts first: asked with room, asked but full, not asked with room,
        // not asked and full.
        if (guilds.Count == 0)
            guilds = [.. Draws.Shuffled(Guilds.All).OrderByDescending(guild => (HasAsked(guild, player), Guilds.HasRoom(guild)))];
        reply.LeagueCnt = reply.LeagueList.Fill(Show(player, guilds));
    }

    private void Search(Player player, CSSearchLeagueReq request, CSSearchLeagueRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_LEAGUE);
        var word = request.LeagueName.Trim();
        // The word may be part of a name in any language and case, but an id must match in full:
        // 12 doesn't find guild 123.
        var found = Guilds.All.Where(guild =>
            Multilingual.InAny(guild.Name, name => name.Contains(word, StringComparison.OrdinalIgnoreCase)) || $"{guild.Id}" == word
        );
        // A shorter name is a closer match: for "wolf", "Wolf" comes before "Wolf Riders". Sorting
        // has to precede the cut in Show, or the best match might be cut off.
        reply.LeagueCnt = reply.LeagueList.Fill(Show(player, found.OrderBy(guild => Multilingual.In(guild.Name, Multilingual.own).Length)));
        Refuse.If(reply.LeagueCnt == 0, Texts.Guild.NoSuchGuild);
    }

    private List<LeagueShowData> Show(Player player, IEnumerable<Guild> guilds)
    {
        var shown = guilds.Take(Listed).Select(Guilds.ShowOf).ToList();
        // Search comes through here too, so its result is what Recommend repeats while the mark
        // still holds.
        player.State<Shortlist>().Guilds = shown.ConvertAll(guild => guild.LeagueID);
        return shown;
    }

    private void Apply(Player player, CSLeagueApplyReq request, CSLeagueApplyRes reply)
    {
        Guilds.RequireFree(player);
        var guild = Require(request.LeagueID);
        Refuse.If(player.Level < guild.Condition.Level, TextDefine.ID_LABEL_JIAZU_APPLY_ERROR_LV);
        Refuse.If(player.FightVal < guild.Condition.FightVal, TextDefine.ID_LABEL_JIAZU_APPLY_ERROR_FIGHT);
        Refuse.Unless(Guilds.HasRoom(guild), Why.GuildFull);
        Refuse.If(IsBlocked(guild, player), Why.Blocked);
        Refuse.If(HasSaidNo(guild, player.Id), Texts.Guild.SaidNo);
        if (guild.Condition.CheckType != 0)
        {
            Refuse.If(HasAsked(guild, player), Texts.Guild.Applied);
            // The new application would be one more, hence >=. With a limit of 5, a player with
            // five open ones is refused.
            Refuse.If(AskedBy(player).Count() >= Guilds.Param(LeagueParamType.LEAGUE_MEMBER_APPLY_LIMIT), Texts.Guild.TooManyApplications);
            Refuse.Unless(CanQueue(guild), Texts.Guild.QueueFull);
        }
        Knock(guild, player);
    }

    /// <summary>Of those that let him in at once, the one with the most to do.</summary>
    private void JoinAny(Player player)
    {
        Guilds.RequireFree(player);
        var best = Guilds.All.Where(guild => guild.Condition.CheckType == 0 && Suits(guild, player)).MaxBy(guild => guild.Level);
        Guilds.Welcome(best ?? throw new Refusal(Texts.Guild.NoneOpen), player);
    }

    // The client says "refuse all" by naming nobody.
    private void Answer(Player player, CSLeagueApplyProcReq request, CSLeagueApplyProcRes reply)
    {
        var guild = Guilds.Require(player, LeagueGrantType.LEAGUE_GRANT_PROCESS_APPLY);
        Refuse.Unless(request.Proc is Accept or Decline);
        // RoleID 0 means everybody only when declining. When accepting it is compared like any
        // other id, so leaving out the name can't let everybody in.
        var isAll = request.IsAll == 1 || request is { RoleID: 0, Proc: Decline };
        var meant = guild.Applications.FindAll(application => isAll || application.RoleId == request.RoleID);
        Refuse.If(meant.Count == 0, isAll ? Texts.Guild.NoApplicants : Why.Outdated);

        if (request.Proc == Decline)
        {
            // meant is a list of its own and still names the applicants after Drop has removed
            // them from the guild.
            Drop(guild, meant.Contains);
            foreach (var application in meant)
                guild.TurnedAway[application.RoleId] = Clock.Now + Pause;
            return;
        }
        Refuse.Unless(Guilds.HasRoom(guild), Why.GuildFull);
        // TakeWhile is lazy and asks HasRoom again before each Welcome, so with two places and
        // three applicants the third isn't welcomed. Making a list first would ask only before
        // anybody had joined.
        foreach (var application in meant.TakeWhile(_ => Guilds.HasRoom(guild)))
            Guilds.Welcome(guild, Players.Get(application.RoleId));
    }

    /// <summary>The guilds that the player was last shown.</summary>
    [Unsaved]
    private sealed class Shortlist
    {
        public List<ulong> Guilds = [];
        public uint SteadyUntil;
    }
}
