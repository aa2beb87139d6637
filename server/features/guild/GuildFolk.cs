/*
 * Makes made-up players behave like guild members. Settle founds their guilds when the first
 * player enters; after that, OnTick of an online player drives his guild: members whose hour has
 * come build, do tasks, haggle and fight, and visitors knock at guilds with a real leader.
 * GuildMember.Day records the last day a member has done, which keeps several online members from
 * triggering the same work twice. OnNewDay makes up for missed days with average building
 * experience, without playing them through.
 */
namespace Holm.Server;

/// <summary>
/// The made-up players' life in guilds. They have a dozen of their own, each does his part at his own hour of the day,
/// and those without a guild ask at the gates of real ones. Only guilds that somebody is online in are lived by the hour.
/// </summary>
internal sealed class GuildFolk : Feature
{
    private const uint TimeToAnswer = 3 * Clock.Minute,
        FirstVisitor = 10 * Clock.Minute,
        BetweenVisitors = 90 * Clock.Minute;

    // One in so many stays without a guild; and the hours of the day in which the others come.
    private const int Loners = 5,
        BusyHours = 19,
        MostVisitorsAtOnce = 4;

    // The chance that a member builds the first kind, and how much of it is left for each dearer one.
    private const double Diligence = 0.95,
        Thrift = 0.72,
        CheerChance = 0.25;

    // A member of this attack takes off so many bars in a fight at the first difficulty.
    private const double UsualAttack = 400,
        UsualBars = 5,
        MostBars = 15;

    private Guilds Guilds => Use<Guilds>();

    public override void Route(Routes routes)
    {
        routes.Gm("joinguild", (player, line) => Join(player, line.Rest));
        routes.Gm("guildguests", (player, line) => Visit(Guilds.Require(player), line.Number(0)));
    }

    public override void OnEnter(Player player) => Settle();

    /// <summary>What was built while nobody watched.</summary>
    public override void OnNewDay(Turn turn)
    {
        // The experience that one member's building brings on an average day: each kind's yield
        // times its chance, summed.
        var usual = Tables.All<LeagueBuildConfig>().Select((row, i) => row.GetLeagueExp * BuildChance(i)).Sum();
        foreach (var guild in Guilds.All)
        {
            guild.Name = InAllLanguages(guild.Name);
            var visits = 0;
            foreach (var member in guild.Members.Where(member => Population.Has(member.RoleId) && member.Day < turn.To - 1))
            {
                // Counts the full days missed: if today is 100 and the member last acted on 97,
                // these are 98 and 99. Day then becomes 99, so today's part is still to come in
                // OnTick.
                visits += turn.To - 1 - member.Day;
                member.Day = turn.To - 1;
            }
            // However many members there are, a guild can't gain more than its daily maximum for
            // each day passed.
            Guilds.AddExp(guild, (int)Math.Min(visits * usual, (long)turn.Days * Guilds.GradeOf(guild).MaxBuildExpOneDay));
        }
    }

    public override void OnTick(Player player)
    {
        if (!player.IsOpen(FuncType.FUNC_TYPE_LEAGUE))
            return;
        if (Guilds.Of(player) == null)
            AnswerApplications(player);
        // Looked up again, because AnswerApplications may just have brought the player into a
        // guild.
        if (Guilds.Of(player) is not { } guild)
            return;

        foreach (var member in guild.Members.Where(IsDue))
            DoPart(guild, member);
        if (!Population.Has(guild.Leader().RoleId))
            SendVisitors(guild);
    }

    /// <summary>The first made-up guilds were founded in the server's language alone.</summary>
    private string InAllLanguages(string name) =>
        Tables.All<MadeUpGuildConfig>().Find(row => Multilingual.InAny(row.Name, own => own == name))?.Name ?? name;

    /// <summary>
    /// Falls with each kind: 0.95 for the first, 0.684 for the second, about 0.49 for the third.
    /// </summary>
    private static double BuildChance(int kind) => Diligence * Math.Pow(Thrift, kind);

    /// <summary>Founds the made-up guilds, once.</summary>
    private void Settle()
    {
        if (Store.Get<State>().IsSettled)
            return;
        Store.Get<State>().IsSettled = true;

        // The strongest share comes first, so the best players fill the first guilds and lead
        // them. Of every five in this order the fifth is left out.
        var folk = new Queue<ulong>(
            Population.Ids.OrderByDescending(id => Population.StandingOf(World, id).Share).Where((_, i) => i % Loners != Loners - 1)
        );
        foreach (var row in Tables.All<MadeUpGuildConfig>())
        {
            // Peek names the same player whom the loop below dequeues first, as the leader. It
            // throws on an empty queue, so there must be folk left for every row. A guild of level
            // 4 appears to be 36 days old.
            var guild = Guilds.Found(row.Name, Population.NameOf(World, folk.Peek()), Clock.Now - (uint)row.Level * 9 * Clock.Day);
            guild.Declaration = row.Declaration;
            guild.Level = row.Level;
            guild.Flag = row.Flag;
            guild.Totem = row.Totem;
            guild.Condition = new CSLeagueJoinCondition
            {
                Level = row.MinLevel,
                FightVal = row.MinFight,
                CheckType = row.Approves,
            };
            guild.Exp = Guilds.GradeOf(guild).Exp / 4;
            // The count is tested before the queue, so that a full guild doesn't take out a player
            // who would then belong nowhere.
            for (var i = 0; i < row.MemberCnt && folk.TryDequeue(out var id); i++)
            {
                // The first members get the positions 1, 2 and so on, one each, until NORMAL is
                // reached; the rest stay at that.
                var pos = (LEAGUE_POS)Math.Min(i + 1, (int)LEAGUE_POS.LEAGUE_POS_NORMAL);
                guild.Members.Add(
                    new GuildMember
                    {
                        RoleId = id,
                        Pos = pos,
                        JoinTime = guild.CreateTime,
                        Day = Clock.Today - 1,
                    }
                );
                Store.Put(id, new GuildTies { Guild = guild.Id });
            }
        }
    }

    private void Join(Player player, string name)
    {
        Refuse.If(Guilds.GuildOf(player) != 0, Texts.Guild.InAGuild);
        Guilds.Welcome(
            Guilds.All.FirstOrDefault(guild => Multilingual.InAny(guild.Name, own => own == name)) ?? throw new Refusal(Why.GuildGone),
            player
        );
    }

    /// <summary>A made-up leader takes everybody for whom there is room.</summary>
    private void AnswerApplications(Player player)
    {
        var asked = Use<GuildGate>().AskedBy(player).ToList();
        // Corrects the flag from the applications found, so it goes out once none is left.
        player.State<GuildTies>().HasAsked = asked.Count > 0;
        var guild = asked.Find(guild =>
            Population.Has(guild.Leader().RoleId)
            && Guilds.HasRoom(guild)
            && guild.Applications.Exists(application => application.RoleId == player.Id && Clock.Now >= application.Time + TimeToAnswer)
        );
        if (guild != null)
            Guilds.Welcome(guild, player);
    }

    /// <summary>
    /// Spreads the members over the day and shifts them from one day to the next. Member 10 on day
    /// 100 gets hour (70 + 500) % 19 = 0 and second 3970 % 3600 = 370, so 00:06:10; on day 101 it
    /// is hour 5. The last hour is 18, so everyone's turn comes before 19:00.
    /// </summary>
    private bool IsDue(GuildMember member) =>
        Population.Has(member.RoleId)
        && member.Day < Clock.Today
        && Clock.Now
            >= Clock.StartOf(Clock.Today)
                + (member.RoleId * 7 + (ulong)Clock.Today * 5) % BusyHours * Clock.Hour
                + member.RoleId * 397 % Clock.Hour;

    private void DoPart(Guild guild, GuildMember member)
    {
        // Set before the work, so that the member is no longer due on the next tick or for another
        // online player.
        member.Day = Clock.Today;
        var (name, draws) = (Population.NameOf(World, member.RoleId), Draws.Lasting((long)member.RoleId, Clock.Today));
        foreach (var row in Tables.All<LeagueBuildConfig>().Where((_, i) => draws.Chance(BuildChance(i))))
            Use<GuildWork>().Raise(guild, member, name, row);
        if (Guilds.Opens(guild, FuncType.FUNC_TYPE_LEAGUE_RENWU))
            member.Activity += (uint)Tables.All<LeagueTaskConfig>().Where(_ => draws.Chance(Thrift)).Sum(task => task.Liveness);
        Guilds.Tell(guild, GuildNews.Members);

        Haggle(guild, member, name);
        if (Use<GuildBoss>().IsAwake && Guilds.Opens(guild, FuncType.FUNC_TYPE_LEAGUE_BOSS))
            Fight(guild, member, draws);
    }

    /// <summary>They leave a cut for each real member.</summary>
    private void Haggle(Guild guild, GuildMember member, string name)
    {
        var market = Use<GuildMarket>();
        if (market.OfferOf(guild) is not { } offer || GuildMarket.HasCut(offer, member.RoleId))
            return;
        // With five cuts left and four real members still to cut, this one may cut; with four left
        // he holds back.
        if (
            market.CutsLeft(offer) > guild.Members.Count(other => !Population.Has(other.RoleId) && !GuildMarket.HasCut(offer, other.RoleId))
        )
            market.Cut(guild, offer, member.RoleId, name);
    }

    private void Fight(Guild guild, GuildMember member, Draws draws)
    {
        var boss = Use<GuildBoss>();
        var might = Population.StandingOf(World, member.RoleId).Attack / UsualAttack;
        // At an HpRate of 1, attack 400 gives 5 bars; attack 800 against a rate of 3 gives 5 * 2 *
        // 2 / 4 = 5 as well. The cap comes before the luck of 0.7 to 1.3, so a fight can exceed
        // MostBars.
        var bars = Math.Min(UsualBars * might * 2 / (1 + boss.RowOf(guild).HpRate), MostBars) * (0.7 + 0.6 * draws.Fraction());
        // All of the day's attempts are reported as one hit, rounded up so that even the weakest
        // takes off a bar.
        boss.Hit(guild, member, (uint)Math.Ceiling(bars * boss.Attempts));
        if (draws.Chance(CheerChance))
            boss.Cheer(guild);
    }

    private void SendVisitors(Guild guild)
    {
        // 0 means that no visit has been planned yet.
        if (guild.NextVisitorTime == 0)
            guild.NextVisitorTime = Clock.Now + FirstVisitor;
        if (Clock.Now < guild.NextVisitorTime)
            return;
        // Makes up for time when nobody was online: 200 minutes overdue give 1 + 200 / 90 = 3
        // visitors, and from 270 on it stays at four. The next visit is planned from now, not from
        // the missed time.
        Visit(guild, (int)Math.Min(1 + (Clock.Now - guild.NextVisitorTime) / BetweenVisitors, MostVisitorsAtOnce));
        guild.NextVisitorTime = Clock.Now + BetweenVisitors;
    }

    private void Visit(Guild guild, int count)
    {
        var (gate, wait) = (Use<GuildGate>(), Guilds.Param(LeagueParamType.LEAGUE_DISSOLVE_OR_EXIT_CD));
        // Who left a guild lately has to wait as long as a real player. The sorting is stable, so
        // players with guilds open come first, yet in shuffled order among themselves.
        var visitors = Draws
            .Shuffled(Population.Ids)
            .Where(id => Store.Get<GuildTies>(id) is { Guild: 0 } ties && Clock.Now >= ties.LeaveTime + wait)
            .Select(Players.Get)
            .Where(visitor => gate.Suits(guild, visitor) && !GuildGate.HasAsked(guild, visitor))
            .OrderByDescending(visitor => visitor.IsOpen(FuncType.FUNC_TYPE_LEAGUE));
        // TakeWhile asks again before each knock, as the one before may have filled the queue or,
        // if the guild admits at once, the last place.
        foreach (var visitor in visitors.Take(count).TakeWhile(_ => gate.CanQueue(guild) && Guilds.HasRoom(guild)))
            gate.Knock(guild, visitor);
    }

    [Saved("GuildFolk.State")]
    private sealed class State
    {
        public bool IsSettled;
    }
}
