namespace Holm.Server;

/// <summary>Two players who have agreed on a hard chapter. Whoever is alone has none.</summary>
[Unsaved]
internal sealed class Team
{
    public ulong Captain,
        Mate;
    public int Chapter;

    public ulong OtherThan(Player player) => player.Id == Captain ? Mate : Captain;
}

/// <summary>Who is in a team with whom. A team outlasts its battles, and for a while a lost connection.</summary>
internal sealed class Teams : Feature
{
    // Seconds for which one waits for the other's line.
    private const uint Patience = 60;

    public override void Route(Routes routes)
    {
        routes.On<CSKickBattleTeamPlayerReq, CSKickBattleTeamPlayerRes>(Kick);
        routes.On<CSLeaveBattleTeamReq, CSLeaveBattleTeamRes>(Quit);
        routes.On<CSTeamChangeSelectChapterReq, CSTeamChangeSelectChapterRes>(ChangeChapter);
        routes.Gm("team", (player, line) => Form(player, OneWithoutBattle(player) ?? throw new Refusal(Why.Gone), line.Number(0)));
    }

    /// <summary>A made-up player waits for nobody. In a battle the other one sees by this that he is away, and they are a team again afterwards.</summary>
    public override void OnLeave(Player player)
    {
        if (Of(player) is { } team && RealMembersOf(team).Count() > 1 && Use<Battles>().Find(player) == null)
        {
            Store.Get<Seat>(player.Id).AwaySince = Clock.Now;
            Tell(Players.Get(team.OtherThan(player)), team);
        }
        else
            Leave(player);
    }

    public override void OnEnter(Player player)
    {
        if (Of(player) is not { } team)
            return;
        Store.Get<Seat>(player.Id).AwaySince = 0;
        foreach (var member in RealMembersOf(team))
            Tell(member, team);
    }

    public override void OnResume(Player player)
    {
        if (Of(player) == null)
            Reunite(player);
        else
            OnEnter(player);
    }

    /// <summary>Who was blocked during the battle has fought it to its end, but not the next one.</summary>
    public override void OnChapterEnd(Player player, ChapterConfig chapter, CSLevelActorRunData end, CSNotifyFinChapter result)
    {
        if (Of(player) is { } team && Friends.AreAtOdds(player, Players.Get(team.OtherThan(player))))
            Leave(player);
    }

    public override void OnTick(Player player)
    {
        if (
            Of(player) is { } team
            && Store.Find<Seat>(team.OtherThan(player)) is { AwaySince: > 0 } other
            && Clock.Now > other.AwaySince + Patience
        )
            Disband(team, team.OtherThan(player));
    }

    /// <summary>Two who are still in one battle are a team again, unless one has yet to say whether he comes back to it.</summary>
    public void Reunite(Player player)
    {
        var battles = Use<Battles>();
        if (Of(player) == null && battles.Find(player) is { IsTeam: true } campaign)
        {
            var both = campaign.Fighters.ConvertAll(fighter => Players.Get(fighter.RoleId));
            if (both.TrueForAll(each => each.IsMadeUp || each.IsOnline && battles.Find(each) == campaign && !campaign.Of(each).IsAway))
            {
                Form(both[0], both[1], campaign.Chapter);
                return;
            }
        }
        Tell(player, Of(player));
    }

    /// <summary>Null for who is alone, and for made-up players, who can be in many.</summary>
    public Team? Of(Player player) => Store.Find<Seat>(player.Id) is { } seat ? Store.Find<Team>(seat.Team) : null;

    /// <summary>Neither in a team nor in a battle.</summary>
    public bool IsFree(Player player) => player.IsMadeUp || player.IsOnline && Of(player) == null && Use<Battles>().Find(player) == null;

    /// <summary>A made-up player knows the hard chapters whose normal ones he has won.</summary>
    public bool HasOpened(Player player, ChapterConfig chapter) =>
        player.IsMadeUp ? player.Progress.LastWon?.ChapterNum >= chapter.ChapterNum : player.Progress.IsOpen(chapter);

    /// <summary>The chapter of a request, which the player must be able to play with another.</summary>
    public ChapterConfig RequireChapter(Player player, ChapterInfo asked)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_LEVEL_ELITE);
        var chapter = Tables.Find<ChapterConfig>(asked.ChapterID);
        Refuse.Unless(chapter is { CanMultiPlayer: 1 } && HasOpened(player, chapter), Why.NotOpen);
        return chapter;
    }

    public void Form(Player captain, Player mate, int chapter)
    {
        Leave(captain);
        Leave(mate);
        var team = new Team
        {
            Captain = captain.Id,
            Mate = mate.Id,
            Chapter = chapter,
        };
        var key = captain.IsMadeUp ? mate.Id : captain.Id;
        Store.Put(key, team);
        foreach (var member in RealMembersOf(team))
        {
            Store.Put(member.Id, new Seat { Team = key });
            Use<TeamInvitations>().Withdraw(member);
            Tell(member, team);
        }
    }

    /// <summary>The other one stays behind as his own captain.</summary>
    public void Leave(Player player)
    {
        if (Of(player) is { } team)
            Disband(team, player.Id);
    }

    public void Disband(Team team, ulong leaver)
    {
        Store.Delete<Team>(Population.Has(team.Captain) ? team.Mate : team.Captain);
        foreach (var member in RealMembersOf(team))
        {
            Store.Delete<Seat>(member.Id);
            Tell(member, member.Id == leaver ? null : new Team { Captain = member.Id, Chapter = team.Chapter });
        }
    }

    private Player? OneWithoutBattle(Player host) =>
        Players.Online.FirstOrDefault(other => other != host && Use<Battles>().Find(other) == null);

    /// <summary>Those who start this chapter when the player does, the captain first. For any other kind of battle he leaves his team.</summary>
    public Player[] Muster(Player player, ChapterConfig chapter)
    {
        Use<TeamInvitations>().Withdraw(player);
        if (chapter.CanMultiPlayer == 0 || Of(player) is not { } team)
        {
            Leave(player);
            return [player];
        }

        Refuse.Unless(team.Captain == player.Id, Texts.Coop.CaptainOnly);
        var mate = Players.Get(team.Mate);
        Refuse.Unless(mate.IsMadeUp || mate.IsOnline, Texts.Coop.MateOffline, mate.Name);
        Refuse.Unless(HasOpened(mate, chapter), Texts.Coop.MateLocked);
        Refuse.Unless(HasStamina(mate, chapter), Texts.Coop.MateTired);
        Refuse.If(Use<Battles>().Find(mate) != null, Texts.Coop.InBattle);
        return [player, mate];
    }

    public static bool HasStamina(Player player, ChapterConfig chapter) =>
        player.IsMadeUp || player.Wallet.Count(CurrencyType.CURRENCY_STMA) >= chapter.StartCostStma;

    public ChapterInfo InfoOf(int chapter) => new() { ChapterID = chapter, Difficult = Tables.Row<ChapterConfig>(chapter).Difficult };

    private void Kick(Player player, CSKickBattleTeamPlayerReq request, CSKickBattleTeamPlayerRes reply)
    {
        var team = RequireCaptain(player);
        Refuse.Unless(team.Mate == request.RoleID, Why.Gone);
        Disband(team, team.Mate);
    }

    // His captain may have started just before.
    private void Quit(Player player, CSLeaveBattleTeamReq request, CSLeaveBattleTeamRes reply)
    {
        Refuse.If(Use<Battles>().Find(player) != null, Texts.Coop.InBattle);
        Leave(player);
    }

    private void ChangeChapter(Player player, CSTeamChangeSelectChapterReq request, CSTeamChangeSelectChapterRes reply)
    {
        var team = RequireCaptain(player);
        var chapter = RequireChapter(player, request.Chapter);
        Refuse.Unless(HasOpened(Players.Get(team.Mate), chapter), Texts.Coop.MateLocked);
        team.Chapter = chapter.ChapterID;
        foreach (var member in RealMembersOf(team))
            Tell(member, team);
    }

    private Team RequireCaptain(Player player)
    {
        var team = Of(player);
        Refuse.If(team == null, Why.Gone);
        Refuse.Unless(team.Captain == player.Id, Texts.Coop.CaptainOnly);
        Refuse.If(Use<Battles>().Find(player) != null, Texts.Coop.InBattle);
        return team;
    }

    private IEnumerable<Player> MembersOf(Team team) => ((ulong[])[team.Captain, team.Mate]).Where(id => id != 0).Select(Players.Get);

    private IEnumerable<Player> RealMembersOf(Team team) => MembersOf(team).Where(member => !member.IsMadeUp);

    private void Tell(Player player, Team? team)
    {
        var push = new CSNotifyTeamPlayerData();
        if (team != null)
        {
            push.Chapter = InfoOf(team.Chapter);
            push.PlayerCount = (byte)
                push.TeamPlayerData.Fill(
                    MembersOf(team)
                        .Select(member =>
                        {
                            var looks = member.Looks();
                            // A made-up player who has gone to bed still fights along.
                            if (member.IsMadeUp)
                                looks.LastLogoutTime = 0;
                            return new CSBattleTeamPlayerEntry { RoleBaseData = looks, IsCaptain = (member.Id == team.Captain).ToFlag() };
                        })
                );
        }
        player.Push(push);
    }

    [Unsaved]
    private sealed class Seat
    {
        public ulong Team;

        /// <summary>0 while he is there.</summary>
        public uint AwaySince;
    }
}
