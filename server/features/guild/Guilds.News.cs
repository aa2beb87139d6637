/*
 * Collects what has changed for each player and sends it as messages in a fixed order. The Tell
 * methods only add flags to the player's Untold note and put off TellNow, which reads and clears
 * the flags and builds the messages from the guild as it is then. Several changes in one request
 * thus merge, and a message shows the final state. The remaining methods turn guild, members,
 * applicants and log into the shapes that these messages carry.
 */
namespace Holm.Server;

// What the clients are told, in the order that they need.
internal sealed partial class Guilds
{
    private const int MostWordBytes = 63;

    /// <summary>Tells all members at the end of the request.</summary>
    public void Tell(Guild guild, GuildNews news)
    {
        foreach (var member in guild.Members)
            Tell(member.RoleId, news);
    }

    public void Tell(ulong roleId, GuildNews news)
    {
        // Made-up members have no client, so they are left out before a player is looked up.
        if (!Population.Has(roleId))
            Tell(Players.Get(roleId), news);
    }

    public void Tell(Player player, GuildNews news)
    {
        // Nothing is saved up for a player who is offline.
        if (!player.IsOnline)
            return;
        // Flags are joined, so a part told twice goes out once. Should TellNow run again for the
        // same player, it finds no flags and sends nothing.
        player.Note<Untold>().News |= news;
        player.Later(TellNow);
    }

    public void TellNow(Player player)
    {
        var news = player.Note<Untold>().News;
        // Cleared before any message is built, because building can raise news itself: BargainOf
        // may draw a new pack and call Tell. Clearing at the end would wipe out those flags.
        player.Note<Untold>().News = 0;
        // Without a guild only the player's own record can be sent, and other flags lapse. This is
        // also how somebody who has just left learns of it.
        if (Of(player) is not { } guild)
        {
            if (news.HasFlag(GuildNews.Own))
                TellOwn(player, null);
            return;
        }

        var boss = Use<GuildBoss>();
        // The full message contains these five parts, so their single messages would repeat it.
        // Guild, Members and Bargain together, for instance, send just the full message and the
        // bargain. A part added to the full message belongs in this mask too.
        if (news.HasFlag(GuildNews.Guild))
            news &= ~(GuildNews.Members | GuildNews.Record | GuildNews.Applicants | GuildNews.Log | GuildNews.Boss);
        Push(GuildNews.Boxes, Use<GuildWork>().Boxes);
        Push(
            GuildNews.Guild,
            () =>
                new CSNotifyLeagueData
                {
                    LeagueBaseData = RecordOf(guild),
                    LeagueMemberData = MemberDataOf(guild),
                    LeagueApplyData = ApplicantsOf(guild),
                    LeagueLogData = LogOf(guild),
                    LeagueBossData = boss.DataOf(guild),
                }
        );

        // The hall reads the number of members when the record comes.
        Push(GuildNews.Members, () => new CSNotifyLeagueMemberData { LeagueMemberData = MemberDataOf(guild) });
        Push(GuildNews.Record, () => new CSNotifyLeagueBaseData { LeagueBaseData = RecordOf(guild) });
        Push(GuildNews.Applicants, () => new CSNotifyLeagueApplyData { LeagueApplyData = ApplicantsOf(guild) });
        Push(GuildNews.Log, () => new CSNotifyLeagueLogData { LeagueLogData = LogOf(guild) });
        // TellOwn pushes by itself since it also has to serve players without a guild. Its place
        // here sets the order: after the guild's parts, before the bargain.
        if (news.HasFlag(GuildNews.Own))
            TellOwn(player, guild);
        Push(GuildNews.Bargain, () => new CSNotifyLeagueDiscountStoreData { LeagueDiscountStoreData = Use<GuildMarket>().DataOf(guild) });
        Push(GuildNews.Boss, () => new CSNotifyLeagueBossData { BossData = boss.DataOf(guild) });
        Push(GuildNews.OwnBoss, () => GuildBoss.DataOf(player));

        // Takes a function rather than a message, so that parts nobody asked for are not built;
        // some of them look up every member.
        void Push(GuildNews part, Func<IMessage> message)
        {
            if (news.HasFlag(part))
                player.Push(message());
        }
    }

    /// <summary>What outsiders see. Their card has room for one text, which is the declaration.</summary>
    public LeagueShowData ShowOf(Guild guild) =>
        new()
        {
            LeagueID = guild.Id,
            LeagueName = guild.Name,
            LeagueNotice = guild.Declaration,
            LeagueFlag = guild.Flag,
            LeagueTotem = guild.Totem,
            Level = guild.Level,
            MemberCnt = guild.Members.Count,
            Fight = PowerOf(guild),
            JoinCondition = guild.Condition,
        };

    private void TellOwn(Player player, Guild? guild)
    {
        // LeagueID 0 tells the client that the player has no guild. GuildGate then fills in his
        // applications and starts the time in which the guild list stays the same, while for
        // members the work and market parts are added.
        var own = new CSNotifyRoleLeagueData { LeagueID = guild?.Id ?? 0, LastLeaveTime = player.State<GuildTies>().LeaveTime };
        if (guild == null)
            Use<GuildGate>().Fill(player, own);
        else
        {
            Use<GuildWork>().Fill(player, guild, own);
            Use<GuildMarket>().Fill(player, guild, own);
        }
        player.Push(own);
    }

    /// <summary>
    /// Added up afresh on each call from the members' present strength, so there is no stored total
    /// to keep in step.
    /// </summary>
    private ulong PowerOf(Guild guild) => (ulong)guild.Members.Sum(member => Players.Get(member.RoleId).FightVal);

    private LeagueBaseData RecordOf(Guild guild)
    {
        var record = new LeagueBaseData
        {
            LeagueID = guild.Id,
            LeagueName = guild.Name,
            LeagueFlag = guild.Flag,
            LeagueTotem = guild.Totem,
            LeagueDeclaration = guild.Declaration,
            LeagueNotice = guild.Notice,
            Level = guild.Level,
            Exp = (ulong)guild.Exp,
            Fight = PowerOf(guild),
            JoinCondition = guild.Condition,
            BuildProgress = guild.BuildProgress,
            ModifyNameCD = guild.NextRenameTime,
            CreateTime = guild.CreateTime,
        };
        // Flags with UnlockType 0 are left out, so the list holds just those that have an unlock
        // condition.
        record.FlagUnlockNum = record.FlagUnlockList.Fill(
            FlagsOf(guild)
                .Where(row => row.UnlockType != 0)
                .Select(row => new CSFlagUnlockEntry { FlagType = (byte)row.FlagType, FlagID = row.FlagID })
        );
        return record;
    }

    private LeagueMemberData MemberDataOf(Guild guild)
    {
        var data = new LeagueMemberData();
        // Fill's result becomes the count sent beside the list, so the two agree. The same pattern
        // serves the other lists here.
        data.MemberCnt = data.MemberList.Fill(
            from member in guild.Members
            let player = Players.Get(member.RoleId)
            select new LeagueMemberEntry
            {
                // Looks, presence and strength belong to the player and are read now; join time,
                // position and contribution belong to his membership.
                RoleBaseData = player.MiniLooks(),
                Online = player.SeemsOnline.ToFlag(),
                JoinTime = member.JoinTime,
                Pos = (int)member.Pos,
                Contribute = member.Contribution,
                LastOnlineTime = player.LastSeen,
                WeekActive = member.Activity,
                BossProgress = member.BossBars,
            }
        );
        return data;
    }

    private LeagueApplyData ApplicantsOf(Guild guild)
    {
        var data = new LeagueApplyData();
        data.ApplyCnt = data.ApplyList.Fill(
            from application in guild.Applications
            let player = Players.Get(application.RoleId)
            select new LeagueApplyEntry
            {
                ApplyTime = (int)application.Time,
                RoleBaseData = player.MiniLooks(),
                Online = player.SeemsOnline.ToFlag(),
                LastOnlineTime = player.LastSeen,
            }
        );
        return data;
    }

    private static LeagueLogData LogOf(Guild guild)
    {
        var data = new LeagueLogData();
        data.LogCnt = data.LogList.Fill(Enumerable.Reverse(guild.Log).Select(EntryOf));
        // Raise appends new builders at the end, so reversing puts the latest first. The static
        // Reverse makes a new sequence and leaves the guild's own list in order.
        data.BuildLogCnt = data.BuildLogList.Fill(
            Enumerable
                .Reverse(guild.Builders)
                .Select(builder => new LeagueBuildLogEntry
                {
                    RoleName = builder.Name,
                    DailyAddGangExp = builder.Exp,
                    BuildTime = builder.Time,
                })
        );
        return data;

        static LeagueLogEntry EntryOf(GuildEvent happened)
        {
            var entry = new LeagueLogEntry { Type = (int)happened.Type, Time = (int)happened.Time };
            entry.LogParamNum = entry.LogParamList.Fill(happened.Words.Select(word => word.Fit(MostWordBytes)));
            return entry;
        }
    }

    private sealed class Untold
    {
        /// <summary>
        /// The parts still to be sent; 0 when nothing is waiting.
        /// </summary>
        public GuildNews News;
    }
}
