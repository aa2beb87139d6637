/*
 * Answers the clients' guild requests and gives other features the lookups, guards and shared
 * steps for guilds. A request gets its guild from one of the Require overloads, goes through its
 * refusals, and only then changes anything; Note and Tell pass the outcome on to the members.
 * Membership is kept on two sides, in the guild's Members and in the player's GuildTies, so
 * joining and parting have to go through Seat and Unseat, which change both. Ticks watch who is
 * here, and the daily turn replaces leaders who stay away.
 */
namespace Holm.Server;

/// <summary>Keeps the guilds: who is in them, what each may do, their levels and logs.</summary>
internal sealed partial class Guilds : Feature, IChatGuilds
{
    /// <summary>
    /// Found adds the store's next number to this. An id of 0 stays free to mean that a player has
    /// no guild, which RequireFree relies on.
    /// </summary>
    private const ulong FirstId = 2000;
    /// <summary>
    /// Note trims the log to KeptEvents; the other two are the highest join conditions that
    /// ChangeInfo accepts.
    /// </summary>
    private const int KeptEvents = 32,
        MostLevelAsked = 999,
        MostPowerAsked = 99_999_999;

    // Seconds between two looks at who is here.
    private const uint LookPause = 3;

    /// <summary>
    /// Walks the store again at each enumeration, so a guild just founded is in it, and CheckName
    /// and Seat go through the whole store each time.
    /// </summary>
    public IEnumerable<Guild> All => Store.Keys<Guild>().Select(id => Store.Get<Guild>(id));

    public override void Route(Routes routes)
    {
        routes.On<CSCreateLeagueReq, CSCreateLeagueRes>(Create);
        routes.On<CSLeagueRenameReq, CSLeagueRenameRes>(Rename);
        routes.On<CSLeagueChangeInfoReq, CSLeagueChangeInfoRes>(ChangeInfo);
        routes.On<CSLeagueChangeNoticeReq, CSLeagueChangeNoticeRes>(ChangeNotice);
        routes.On<CSLeagueAppointReq, CSLeagueAppointRes>(Appoint);
        routes.On<CSLeagueKickReq, CSLeagueKickRes>(Kick);
        routes.On<CSLeagueLeaderTransferReq, CSLeagueLeaderTransferRes>(HandOver);
        routes.On<CSLeagueLeaveReq, CSLeagueLeaveRes>((player, _, _) => Leave(player));
        routes.On<CSLeagueDissolveReq, CSLeagueDissolveRes>((player, _, _) => Dissolve(player));
        routes.Gm("guildexp", (player, line) => AddExp(Require(player), line.Number(0)));
        // Handed over as a function, so that a call gets the guilds as they are then and not as
        // they were at routing.
        Use<Boards>().SupplyGuilds(() => All.Select(ShowOf));
    }

    public override void OnEnter(Player player) => Tell(player, GuildNews.All);

    /// <summary>Members see in their lists who is here now, and what has become of him.</summary>
    public override void OnTick(Player player)
    {
        // Shown belongs to the guild, not to the player, so the first member to tick after the
        // pause looks for all of them. With a look at 100, ticks at 101 and 102 return here and
        // one at 103 goes on.
        if (Of(player) is not { } guild || Store.Get<Shown>(guild.Id) is not { } shown || Clock.Now < shown.Time + LookPause)
            return;
        // The members are boiled down to one number, so a change is found by comparing it with the
        // last one, without keeping a copy of the list.
        var look = guild.Members.Select(member => Players.Get(member.RoleId)).Look();
        if (shown.Look != look)
            Tell(guild, GuildNews.Members);
        (shown.Look, shown.Time) = (look, Clock.Now);
    }

    public override void OnNewDay(Player player, Turn turn) => Tell(player, GuildNews.All);

    public override void OnNewDay(Turn turn)
    {
        foreach (var guild in All)
            ReplaceAbsentLeader(guild);
    }

    public override void FillLooks(Player player, CSRoleBaseShowData looks) => looks.LeagueID = GuildOf(player);

    /// <summary>
    /// Gives 0 for a player without a guild; Unseat gets him there by storing fresh GuildTies.
    /// </summary>
    public ulong GuildOf(Player player) => player.State<GuildTies>().Guild;

    /// <summary>
    /// An id that no guild has gives an empty list, not a refusal.
    /// </summary>
    public IEnumerable<ulong> MembersOf(ulong guild) => Store.Find<Guild>(guild)?.Members.Select(member => member.RoleId) ?? [];

    public Guild? Of(Player player) => Store.Find<Guild>(GuildOf(player));

    public Guild Require(Player player) => Of(player) ?? throw new Refusal(Why.NoGuild);

    /// <summary>The player's guild, if his position has that right.</summary>
    public Guild Require(Player player, LeagueGrantType grant)
    {
        var guild = Require(player);
        // Rights hang on the position, not on the person: the member's Pos picks the table row,
        // and its CareerGrant lists what he may do.
        Refuse.Unless(Tables.Row<LeaguePrivilegeConfig>((int)guild.Require(player.Id).Pos).CareerGrant.Contains((int)grant), Why.NoRight);
        return guild;
    }

    /// <summary>The player's guild, if both he and it have the level for that function.</summary>
    public Guild Require(Player player, FuncType function)
    {
        var guild = Require(player);
        // Two separate hurdles: the player's own progress first, then the guild's level, whose
        // refusal also carries the level needed.
        player.RequireOpen(function);
        Refuse.Unless(Opens(guild, function), TextDefine.ID_LABEL_JIAZU_BUILD_NO_OPEN_TIP, OpenLevelOf(function));
        return guild;
    }

    public bool Opens(Guild guild, FuncType function) => guild.Level >= OpenLevelOf(function);

    /// <summary>
    /// A parameter without a row counts as 0. For a waiting time that means no wait at all.
    /// </summary>
    public int Param(LeagueParamType type) => (int)(Tables.Find<LeagueParamConfig>((int)type)?.Param ?? 0);

    public LeagueGradeConfig GradeOf(Guild guild) => Tables.Row<LeagueGradeConfig>(guild.Level);

    /// <summary>
    /// Asks for room for one more: with a limit of 30, a guild of 29 passes and one of 30 doesn't.
    /// </summary>
    public bool HasRoom(Guild guild) => guild.Members.Count < GradeOf(guild).PlayerNumLimit;

    /// <summary>Refuses a player who has a guild, or had one until a short while ago.</summary>
    public void RequireFree(Player player)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_LEAGUE);
        Refuse.If(GuildOf(player) != 0, Texts.Guild.InAGuild);
        // Someone who left at 1000 with a wait of 600 is refused up to 1599 and free at 1600. Kick
        // leaves LeaveTime as it was, so being sent away starts no new wait here.
        var freeFrom = player.State<GuildTies>().LeaveTime + Param(LeagueParamType.LEAGUE_DISSOLVE_OR_EXIT_CD);
        Refuse.If(Clock.Now < freeFrom, TextDefine.ID_LABEL_JIAZU_APPLY_CD_TEXT);
    }

    /// <summary>Keeps a new guild, which has no members yet.</summary>
    public Guild Found(string name, string founder, uint time)
    {
        // The name is taken as given, so check it before, as Create does. The caller also has to
        // seat a leader, since the daily turn asks every stored guild for its Leader.
        var guild = new Guild
        {
            Id = FirstId + Store.NextId<Guild>(),
            Name = name,
            Flag = Param(LeagueParamType.LEAGUE_DEFUALT_FLAG),
            Totem = Param(LeagueParamType.LEAGUE_DEFUALT_TOTEM),
            CreateTime = time,
            Log = [new GuildEvent(LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_CREATE, time, [founder, name])],
        };
        Store.Put(guild.Id, guild);
        return guild;
    }

    /// <summary>Lets a player in, and has the others greet him.</summary>
    public void Welcome(Guild guild, Player player)
    {
        // Only the room is checked here. That the player has no guild must be settled before,
        // because Seat overwrites his ties without removing him from another guild's Members.
        Refuse.Unless(HasRoom(guild), Why.GuildFull);
        Seat(guild, player, LEAGUE_POS.LEAGUE_POS_NORMAL);
        Note(guild, LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_MEMBER_JOIN, player.Name);
        Use<Chat>().Post(player, CS_CHAT_TYPE.CS_CHAT_LEAGUE, player.Name, ChatLine.JoinedGuild);
    }

    /// <summary>
    /// Leaves out the made-up members that Population knows.
    /// </summary>
    public List<Player> RealOf(Guild guild) =>
        [.. guild.Members.Where(member => !Population.Has(member.RoleId)).Select(member => Players.Get(member.RoleId))];

    /// <summary>Sends a member what he can't claim any more, if there is any.</summary>
    public void MailRest(Player member, List<Gift> gifts)
    {
        if (gifts.Count > 0)
            Mailbox.Send(member, Tables.Text(Texts.Guild.SentAwayTitle), Tables.Text(Texts.Guild.BoxesSent), gifts);
    }

    public void AddExp(Guild guild, int exp)
    {
        // Say level 1 needs 100 and level 2 needs 300: 150 gained from nothing leaves level 2 with
        // 50. One gain can climb several levels.
        guild.Exp += exp;
        while (guild.Exp >= GradeOf(guild).Exp && Tables.Find<LeagueGradeConfig>(guild.Level + 1) != null)
        {
            // Must come before the level is raised in the next line, because GradeOf reads the
            // current level and would otherwise subtract the price of the next one.
            guild.Exp -= GradeOf(guild).Exp;
            Note(guild, LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_UPGRADE, $"{++guild.Level}");
            Tell(guild, GuildNews.All);
        }
        // Only matters at the highest level, where the loop stops for want of a next row: what is
        // beyond that grade's Exp is lost.
        guild.Exp = Math.Min(guild.Exp, GradeOf(guild).Exp);
        Tell(guild, GuildNews.Record);
    }

    private int OpenLevelOf(FuncType function) => Tables.Row<LeagueSystemConfig>((int)function).OpenLevel;

    private void Create(Player player, CSCreateLeagueReq request, CSCreateLeagueRes reply)
    {
        RequireFree(player);
        CheckName(request.LeagueName);
        // Paid after both checks, so that a name refused costs nothing, and before Found, so that
        // no guild is stored without payment.
        player.Wallet.Take(
            (CurrencyType)Param(LeagueParamType.LEAGUE_CREATE_CURRENCY_TYPE),
            Param(LeagueParamType.LEAGUE_CREATE_CURRENCY_NUM)
        );

        var guild = Found(request.LeagueName, player.Name, Clock.Now);
        guild.Condition.CheckType = 1;
        Seat(guild, player, LEAGUE_POS.LEAGUE_POS_LEADER);
    }

    private void Rename(Player player, CSLeagueRenameReq request, CSLeagueRenameRes reply)
    {
        var guild = Require(player, LeagueGrantType.LEAGUE_GRANT_CONFIG);
        Refuse.If(Clock.Now < guild.NextRenameTime, Texts.Guild.RenamedLately);
        // The guild is passed along so that it may change the case of its own name.
        CheckName(request.LeagueName, guild);

        guild.Name = request.LeagueName;
        guild.NextRenameTime = Clock.Now + (uint)Param(LeagueParamType.LEAGUE_APPLY_RENAME_CD);
        Note(guild, LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_RENAME, player.Name, guild.Name);
        Tell(guild, GuildNews.Guild);
    }

    /// <param name="renamed">Its own name may be written in another way.</param>
    private void CheckName(string name, Guild? renamed = null)
    {
        // The length counts UTF-16 units, as string.Length does, not bytes.
        Refuse.Unless(Players.IsPlain(name) && name.Length <= Param(LeagueParamType.LEAGUE_NAME_LEN), Why.BadName);
        // Case doesn't set two guilds apart, but a guild's own name is compared exactly: "Wolves"
        // may become "WOLVES", while "Wolves" again is refused as taken. Without a renamed guild,
        // all comparisons ignore case.
        Refuse.If(
            All.Any(guild =>
                Multilingual.InAny(
                    guild.Name,
                    own => own.Equals(name, guild == renamed ? StringComparison.Ordinal : StringComparison.OrdinalIgnoreCase)
                )
            ),
            Why.NameTaken
        );
    }

    private void ChangeInfo(Player player, CSLeagueChangeInfoReq request, CSLeagueChangeInfoRes reply)
    {
        var guild = Require(player, LeagueGrantType.LEAGUE_GRANT_CONFIG);
        var asked = request.JoinCondition;
        // A request without a JoinCondition fails this pattern too, so the lines below can read
        // asked freely.
        Refuse.Unless(asked is { Level: >= 0 and <= MostLevelAsked, FightVal: <= MostPowerAsked, CheckType: <= 1 });
        Refuse.Unless(
            Owns(LeagueFlagType.LEAGUE_FLAG, request.LeagueFlag) && Owns(LeagueFlagType.LEAGUE_TOTEM, request.LeagueTotem),
            Why.NotOpen
        );

        guild.Flag = request.LeagueFlag;
        guild.Totem = request.LeagueTotem;
        guild.Declaration = request.LeagueDeclaration.Trim();
        // Built anew from the three checked values, so that nothing else in the request's object
        // gets into the stored guild.
        guild.Condition = new CSLeagueJoinCondition
        {
            Level = asked.Level,
            FightVal = asked.FightVal,
            CheckType = asked.CheckType,
        };
        Tell(guild, GuildNews.Record);

        bool Owns(LeagueFlagType type, int id) => FlagsOf(guild).Any(row => row.FlagType == (int)type && row.FlagID == id);
    }

    /// <summary>
    /// Type 0 is open to all and type 1 from the level in UnlockParam[0] on; a row of another type
    /// is never offered. UnlockParam is read for type 1 only.
    /// </summary>
    private IEnumerable<LeagueFlagConfig> FlagsOf(Guild guild) =>
        Tables.All<LeagueFlagConfig>().Where(row => row.UnlockType == 0 || row.UnlockType == 1 && guild.Level >= row.UnlockParam[0]);

    private void ChangeNotice(Player player, CSLeagueChangeNoticeReq request, CSLeagueChangeNoticeRes reply)
    {
        var guild = Require(player, LeagueGrantType.LEAGUE_GRANT_NOTICE);
        guild.Notice = request.Notice.Trim();
        Tell(guild, GuildNews.Record);
    }

    private void Appoint(Player player, CSLeagueAppointReq request, CSLeagueAppointRes reply)
    {
        // No grant is asked for: rank alone decides. Someone at LEAGUE_POS_NORMAL can't appoint at
        // all, as no position fits the range below.
        var guild = Require(player);
        var (member, pos) = (Below(guild, player, request.RoleID), (LEAGUE_POS)request.Pos);
        // A greater Pos is a lower rank. The player can give only positions below his own, so he
        // can't make an equal or a second leader, and nothing beyond the last position gets
        // stored.
        Refuse.Unless(pos > guild.Require(player.Id).Pos && pos <= LEAGUE_POS.LEAGUE_POS_NORMAL, Why.NoRight);
        Refuse.If(member.Pos == pos, Why.Outdated);
        // The member himself is not in this count, since his present position was just found to
        // differ. With a limit of 2, one holder lets him in and two don't.
        var (held, grade) = (guild.Members.Count(other => other.Pos == pos), GradeOf(guild));
        Refuse.If(pos == LEAGUE_POS.LEAGUE_POS_VICE_LEADER && held >= grade.DeputyNumLimit, TextDefine.ID_LABEL_JIAZU_FUZUZHANG_FULL);
        Refuse.If(pos == LEAGUE_POS.LEAGUE_POS_ZHANGLAO && held >= grade.ElderNumLimit, TextDefine.ID_LABEL_JIAZU_ZHANGLAO_FULL);

        member.Pos = pos;
        var title = Tables.Row<LeaguePrivilegeConfig>((int)pos).CareerName;
        Note(guild, LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_APPOINT, player.Name, Players.Get(member.RoleId).Name, title);
        Tell(guild, GuildNews.Members | GuildNews.Applicants);
    }

    private void Kick(Player player, CSLeagueKickReq request, CSLeagueKickRes reply)
    {
        var guild = Require(player, LeagueGrantType.LEAGUE_GRANT_REMOVE_MEMBER);
        var victim = Players.Get(Below(guild, player, request.KickRoleID).RoleId);
        // Passing his old LeaveTime back keeps him free to join elsewhere; the wait is set for
        // this guild alone, in TurnedAway.
        Unseat(guild, victim, victim.State<GuildTies>().LeaveTime);
        guild.TurnedAway[victim.Id] = Clock.Now + (uint)Param(LeagueParamType.LEAGUE_DISSOLVE_OR_EXIT_CD);
        Note(guild, LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_KICK, victim.Name, player.Name);
        Mailbox.Send(victim, Tables.Text(Texts.Guild.SentAwayTitle), Tables.Text(Texts.Guild.SentAwayText, player.Name, guild.Name));
    }

    private void HandOver(Player player, CSLeagueLeaderTransferReq request, CSLeagueLeaderTransferRes reply)
    {
        var guild = Require(player, LeagueGrantType.LEAGUE_GRANT_ABDICATION);
        // Below also rules out that he names himself.
        Crown(guild, Below(guild, player, request.TransferRoleID), LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_TRANSFER);
    }

    /// <summary>The guild of a leader who stays away goes to the most helpful real member. Made-up ones wait for him: they would never give it back.</summary>
    private void ReplaceAbsentLeader(Guild guild)
    {
        // A made-up leader never counts as absent, so his guild is left alone.
        if (!IsAbsent(guild.Leader()))
            return;
        // The absent leader is filtered out with the other absent ones. If nobody is left, MaxBy
        // gives null and the guild keeps its leader until a later daily turn finds an heir.
        if (
            guild.Members.Where(member => !Population.Has(member.RoleId) && !IsAbsent(member)).MaxBy(member => member.Contribution) is
            { } heir
        )
        {
            // Has to be read before Crown, which changes who the leader is.
            var replaced = Players.Get(guild.Leader().RoleId);
            Crown(guild, heir, LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_TRANSFER_AUTO);
            Mailbox.Send(
                replaced,
                Tables.Text(Texts.Guild.SentAwayTitle),
                Tables.Text(Texts.Guild.Replaced, Players.Get(heir.RoleId).Name, guild.Name)
            );
        }

        // Counts from the later of login and logout, and never for someone online. With a logout
        // at 5000, a login at 4000 and a limit of 1000 seconds, he is absent from 6001 on.
        bool IsAbsent(GuildMember member) =>
            !Population.Has(member.RoleId)
            && Players.Get(member.RoleId) is { IsOnline: false, Role: var role }
            && Clock.Now > Math.Max(role.LastLogoutTime, role.LastLoginTime) + Param(LeagueParamType.LEAGUE_AUTO_ABDICATION);
    }

    private void Crown(Guild guild, GuildMember heir, LEAGUE_LOG_TYPE how)
    {
        // Found before the positions change, and both change together, so the guild keeps one
        // leader. The old one drops to the lowest position, whatever the heir held.
        var leader = guild.Leader();
        (leader.Pos, heir.Pos) = (LEAGUE_POS.LEAGUE_POS_NORMAL, LEAGUE_POS.LEAGUE_POS_LEADER);
        Note(guild, how, Players.Get(leader.RoleId).Name, Players.Get(heir.RoleId).Name);
        Tell(guild, GuildNews.Members | GuildNews.Applicants);
    }

    private void Leave(Player player)
    {
        var guild = Require(player, LeagueGrantType.LEAGUE_GRANT_EXIT);
        // He has to hand the guild over first, or dissolve it once he is alone, so that no guild
        // with members loses its leader.
        Refuse.If(guild.Leader().RoleId == player.Id, TextDefine.ID_LABEL_JIAZU_CANT_EXIT);
        Unseat(guild, player, Clock.Now);
        Note(guild, LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_MEMBER_LEAVE, player.Name);
    }

    private void Dissolve(Player player)
    {
        var guild = Require(player, LeagueGrantType.LEAGUE_GRANT_DISSOLUTION);
        Refuse.If(guild.Members.Count > 1, TextDefine.ID_LABEL_JIAZU_JIESAN_RULE);
        // Deleting comes last, as the steps before still work on the guild: its applications are
        // dropped, and Unseat settles the last member's rewards and ties.
        Use<GuildGate>().Drop(guild, _ => true);
        Unseat(guild, player, Clock.Now);
        Use<Chat>().ForgetGuild(guild.Id);
        Store.Delete<Guild>(guild.Id);
    }

    /// <summary>A member who ranks below the player.</summary>
    private static GuildMember Below(Guild guild, Player player, ulong roleId)
    {
        var member = guild.Require(roleId);
        // Equal rank isn't enough, which shuts out the player himself as well.
        Refuse.Unless(member.Pos > guild.Require(player.Id).Pos, Why.NoRight);
        return member;
    }

    private void Seat(Guild guild, Player player, LEAGUE_POS pos)
    {
        // His applications go in all guilds, this one included, so that none can still be accepted
        // once he belongs somewhere.
        foreach (var asked in All)
            Use<GuildGate>().Drop(asked, application => application.RoleId == player.Id);
        guild.Members.Add(
            new GuildMember
            {
                RoleId = player.Id,
                Pos = pos,
                JoinTime = Clock.Now,
                Day = Clock.Today - 1,
            }
        );
        // The other half of membership: Of and GuildOf read this, not the Members list.
        player.State<GuildTies>().Guild = guild.Id;
        player.Dirty(RolePart.Base);
        Tell(guild, GuildNews.Members | GuildNews.Record);
        Tell(player, GuildNews.All);
        player.Later(Use<Chat>().TellHistory);
    }

    /// <param name="leaveTime">From then on he has to wait for another guild.</param>
    private void Unseat(Guild guild, Player player, uint leaveTime)
    {
        // Comes before he is removed, while both features can still find him in the guild. Made-up
        // players get no mail.
        if (!player.IsMadeUp)
            MailRest(player, [.. Use<GuildBoss>().TakeBoxes(player, guild), .. Use<GuildWork>().TakeRest(player, guild)]);
        guild.Members.Remove(guild.Require(player.Id));
        // Replaces the whole record instead of clearing the guild in it, so of the old ties only
        // the given leaveTime lives on.
        Store.Put(player.Id, new GuildTies { LeaveTime = leaveTime });
        player.Dirty(RolePart.Base);
        Tell(guild, GuildNews.Members | GuildNews.Record);
        // Told on his own, since news to the guild goes by the Members he has just left.
        Tell(player, GuildNews.Own);
    }

    private void Note(Guild guild, LEAGUE_LOG_TYPE type, params string[] words)
    {
        // Keeps the last 31 and adds the new one, so a full log of 32 loses its oldest event.
        guild.Log = [.. guild.Log.TakeLast(KeptEvents - 1), new GuildEvent(type, Clock.Now, words)];
        Tell(guild, GuildNews.Log);
    }

    /// <summary>The members as their lists show them.</summary>
    [Unsaved]
    private sealed class Shown
    {
        /// <summary>
        /// Both start at 0, so the first tick for a guild is not held back by the pause.
        /// </summary>
        public int Look;
        public uint Time;
    }
}
