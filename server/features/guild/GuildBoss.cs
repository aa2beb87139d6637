/*
 * Lets guild members fight a shared weekly boss and pays for the health bars they take off. A
 * fight runs through Admit, which notes guild and difficulty in a GuildFight, then Prepare,
 * OnStagePlayed for the best count of bars, and Settle, which credits the fighter's GuildHunter
 * and, where it still applies, the guild's Hunt. Claims and letters both draw their rewards from
 * TakeDue, which marks them as claimed. When the week turns, EndWeek has to mail what is left
 * before the hunts are replaced; a fight still running then keeps the ended week in Late and is
 * settled against it.
 */
using Holm.Battle;

namespace Holm.Server;

/// <summary>The guild's boss of the week. Every health bar that a member takes off counts for him and for all, however the fight ends.</summary>
internal sealed class GuildBoss : ChapterKind
{
    public bool IsAwake => Calendar.FindOn(Clock.Today, ActivityType.ACTIVITY_TYPE_LEAGUE_BOSS) != null;
    public int Attempts => Param(LeagueBossFuncParamType.LEAGUE_BOSS_FUNC_PARAM_CHALLENGE_MAX_NUM);

    private Guilds Guilds => Use<Guilds>();
    private int Week => Clock.WeekOf(Clock.Today);

    private int Chapter
    {
        get
        {
            // The bosses take turns by week: with three distinct chapters, week 100 gives index
            // 100 % 3 = 1, the second one.
            var bosses = Tables.All<LeagueBossDifficultyConfig>().Select(row => row.ChapterID).Distinct().ToList();
            return bosses[Week % bosses.Count];
        }
    }

    public override bool Plays(ChapterType type) => type == ChapterType.CHAPTER_TYPE_LEAGUE_BOSS;

    public override void Route(Routes routes)
    {
        routes.On<CSLeagueBossHelpReq, CSLeagueBossHelpRes>((player, _, _) => Cheer(player));
        routes.On<CSLeagueBossChangeDifficultyReq, CSLeagueBossChangeDifficultyRes>(ChangeDifficulty);
        routes.On<CSLeagueBossDrawAwardReq, CSLeagueBossDrawAwardRes>(Claim);
        routes.Gm("guildbars", (player, line) => Score(player, Guilds.Require(player), (uint)line.Number(0)));
    }

    public override void OnNewDay(Player player, Turn turn)
    {
        // A record marked with the current week was made by TakeBoxes while the player was away.
        // It already belongs to the new week, so deleting it would forget the claims in it and pay
        // those boxes again.
        if (turn.IsNewWeek && player.State<GuildHunter>().Week != Week)
            Store.Delete<GuildHunter>(player.Id);
        else
            player.State<GuildHunter>().Fights = player.State<GuildHunter>().Cheers = 0;
    }

    public override void OnNewDay(Turn turn)
    {
        if (!turn.IsNewWeek)
            return;
        // Must run before the hunts below are replaced, since EndWeek reads the old bars from
        // guild.Hunt. Players last here in an earlier week are passed over.
        foreach (var player in Players.Real.Where(player => Clock.WeekOf(player.Role.Day) == Clock.WeekOf(turn.From)))
            EndWeek(player);
        foreach (var guild in Guilds.All)
        {
            // A new object rather than cleared fields, because a LateHunt may still hold the old
            // one. NextDifficulty reads the old hunt before the assignment takes effect.
            guild.Hunt = new GuildHunt { Difficulty = NextDifficulty(guild), HighestBeaten = guild.Hunt.HighestBeaten };
            guild.Members.ForEach(member => member.BossBars = 0);
        }
    }

    public override void OnTick(Player player)
    {
        if (Guilds.Of(player) is { } guild)
            LetCheersFade(guild);
    }

    public override void Admit(Player player, ChapterConfig chapter)
    {
        var (guild, own) = (RequireAwake(player), player.State<GuildHunter>());
        Refuse.Unless(chapter.ChapterID == Chapter, Why.Over);
        // Compares the count from before this fight: with two attempts, 0 and 1 pass and 2 is
        // refused.
        Refuse.If(own.Fights++ >= Attempts, Texts.Guild.NoAttemptsLeft);

        // Guild and difficulty are noted now because the player may change guilds, or the guild
        // its difficulty, before the fight is settled. The fresh record also starts again at 0
        // bars.
        Store.Put(player.Id, new GuildFight { Guild = guild.Id, Difficulty = guild.Hunt.Difficulty });
        player.Did(BehaviorType.BEHAVIOR_GUILD_BOSS);
        player.Did(BehaviorType.BEHAVIOR_CHALLENGE, 1, chapter.ChapterType);
        Guilds.Tell(player, GuildNews.OwnBoss);
    }

    public override void Prepare(Player captain, ChapterConfig chapter, Campaign campaign)
    {
        var guild = Guilds.Require(captain);
        var (boss, cheers) = (RowOf(guild), Tables.Row<LeagueBossHelpConfig>(guild.Hunt.Cheers));
        // The battle reckons in fixed point, so the rates are scaled by FP.L_ONE. The cheers are
        // those in effect at the start; later ones don't change this battle's data.
        campaign.Mode.LeagueBossData = new CSBattleLeagueBossData
        {
            DamageRate = (long)((double)boss.DamageRate * FP.L_ONE),
            HpRate = (long)((double)boss.HpRate * FP.L_ONE),
            BuildID = (uint)cheers.BuffID,
            InitMoney = (uint)cheers.InitMoney,
        };
    }

    public override void OnStagePlayed(Player player, ChapterConfig chapter, CSBattlePlayerRunData end)
    {
        // Keeps the highest count reported, so a later stage report of 2 after one of 3 leaves 3.
        if (Plays((ChapterType)chapter.ChapterType) && Store.Find<GuildFight>(player.Id) is { } fight)
            fight.Bars = Math.Max(fight.Bars, end.LeagueBossSchedule);
    }

    // A fight for another guild counts only for the fighter; one of another difficulty also for his place among the members.
    public override void Settle(Player player, Campaign campaign, CSNotifyFinChapter result)
    {
        var (fight, guild) = (player.State<GuildFight>(), Guilds.Of(player));
        // Late is set if the week turned during the fight. The bars then belong to the ended
        // week's hunt and not to the one that has replaced it.
        var hunt = fight.Late == null ? guild?.Hunt : fight.Late.Hunt;
        // Without a guild the left side is null, which equals no id, so this is false. When it is
        // true, hunt is not null, on which ScoreLate relies.
        var isForGuild = guild?.Id == fight.Guild && hunt?.Difficulty == fight.Difficulty;
        if (fight.Late == null)
        {
            Score(player, isForGuild ? guild : null, (uint)fight.Bars);
            if (!isForGuild && guild?.Id == fight.Guild)
            {
                // The guild has changed its difficulty since the start: the bars show beside the
                // member's name but don't count towards the new difficulty's total.
                guild.Require(player.Id).BossBars += (uint)fight.Bars;
                Guilds.Tell(guild, GuildNews.Members);
            }
        }
        else
            ScoreLate(player, fight.Late, isForGuild, (uint)fight.Bars);
        // Read after scoring, so the guild's total includes this fight: 40 bars before and 3 now
        // are reported as 43.
        result.LeagueBossData = new CSLeagueBossData { CurLeagueBossSchedule = fight.Bars, AllLeagueBossSchedule = (int)(hunt?.Bars ?? 0) };
        Store.Delete<GuildFight>(player.Id);
        Guilds.Tell(player, GuildNews.OwnBoss);
        Guilds.TellNow(player);
    }

    public LeagueBossDifficultyConfig RowOf(Guild guild) => Tables.Row<LeagueBossDifficultyConfig>(guild.Hunt.Difficulty, Chapter);

    /// <summary>The guild earns its experience once a week for each difficulty.</summary>
    public void Hit(Guild guild, GuildMember member, uint bars)
    {
        var (hunt, boss) = (guild.Hunt, RowOf(guild));
        member.BossBars += bars;
        hunt.Bars += bars;
        Guilds.Tell(guild, GuildNews.Members | GuildNews.Boss);
        // Add returns false for a difficulty beaten before. With 100 needed, going from 95 to 102
        // pays the experience, and the next hit at 105 stops here. Beaten outlasts a change of
        // difficulty, so going back to an easier one doesn't pay again.
        if (hunt.Bars < boss.SuccNeedProgress || !hunt.Beaten.Add(hunt.Difficulty))
            return;
        hunt.HighestBeaten = Math.Max(hunt.HighestBeaten, hunt.Difficulty);
        Guilds.AddExp(guild, (int)boss.SuccExp);
    }

    /// <summary>One more cheer is in effect, and all of them last anew.</summary>
    public void Cheer(Guild guild)
    {
        // Cheers that have run out must go first, or the new CheerTime below would revive them.
        LetCheersFade(guild);
        // The count is also the key of a LeagueBossHelpConfig row, with 0 for no cheers. Five rows
        // therefore allow four cheers; a further one only renews the time.
        guild.Hunt.Cheers = Math.Min(guild.Hunt.Cheers + 1, Tables.All<LeagueBossHelpConfig>().Count - 1);
        guild.Hunt.CheerTime = Clock.Now;
        Guilds.Tell(guild, GuildNews.Boss);
    }

    public LeagueBossData DataOf(Guild guild) =>
        new()
        {
            CurrDifficulty = guild.Hunt.Difficulty,
            NextDifficulty = guild.Hunt.Difficulty,
            FinDifficulty = guild.Hunt.HighestBeaten,
            CurrChapterID = Chapter,
            HelpStartTime = guild.Hunt.CheerTime,
            HelpCnt = guild.Hunt.Cheers,
            Progress = guild.Hunt.Bars,
            ChangeDifficultyCnt = guild.Hunt.Changes,
        };

    public static CSNotifyRoleLeagueBossData DataOf(Player player)
    {
        var own = player.State<GuildHunter>();
        var data = new CSNotifyRoleLeagueBossData
        {
            ChallengeCnt = own.Fights,
            HelpCnt = (uint)own.Cheers,
            Progress = own.Bars,
        };
        // The sets are sorted upwards, so Reverse puts the highest claim first.
        data.PersonalAwardRecordCnt = (uint)data.PersonalAwardRecordList.Fill(own.OwnClaims.Reverse());
        data.LeagueAwardRecordCnt = (uint)data.LeagueAwardRecordList.Fill(own.GuildClaims.Reverse());
        return data;
    }

    /// <summary>A made-up leader dares more after a week in which the boss fell, and less after one in which it lost not even half.</summary>
    private int NextDifficulty(Guild guild)
    {
        var hunt = guild.Hunt;
        // Real leaders choose for themselves, and a week without a single bar says nothing about
        // the guild's strength.
        if (!Population.Has(guild.Leader().RoleId) || hunt.Bars == 0)
            return hunt.Difficulty;
        // If 100 bars are needed, 49 lower the difficulty by one, as 98 < 100, while 50 to 99 keep
        // it. The clamp holds the result between 1 and the hardest difficulty in the table.
        var step =
            hunt.Beaten.Contains(hunt.Difficulty) ? 1
            : hunt.Bars * 2 < RowOf(guild).SuccNeedProgress ? -1
            : 0;
        return Math.Clamp(hunt.Difficulty + step, 1, Tables.All<LeagueBossDifficultyConfig>().Max(row => row.Difficulty));
    }

    /// <summary>
    /// Credits the player, and through Hit also his guild. Null for the guild means that the bars
    /// count for him alone.
    /// </summary>
    private void Score(Player player, Guild? guild, uint bars)
    {
        player.State<GuildHunter>().Bars += bars;
        Guilds.Tell(player, GuildNews.OwnBoss);
        if (guild != null)
            Hit(guild, guild.Require(player.Id), bars);
    }

    private int Param(LeagueBossFuncParamType type) => Tables.Row<LeagueBossFuncParamConfig>((int)type).Value;

    /// <summary>
    /// Refuses who has no guild or whose boss isn't open. It also lets old cheers fade, so that
    /// callers don't work with cheers that have run out since the last tick.
    /// </summary>
    private Guild RequireAwake(Player player)
    {
        var guild = Guilds.Require(player, FuncType.FUNC_TYPE_LEAGUE_BOSS);
        Refuse.Unless(Calendar.IsOpen(player, ActivityType.ACTIVITY_TYPE_LEAGUE_BOSS), Texts.Guild.BossAsleep);
        LetCheersFade(guild);
        return guild;
    }

    /// <summary>
    /// All cheers end together, counted from the last one: at 1000 with a duration of 600 they hold
    /// through 1599 and are gone at 1600. The test for 0 comes first, so the guild isn't told anew
    /// on every tick.
    /// </summary>
    private void LetCheersFade(Guild guild)
    {
        if (
            guild.Hunt.Cheers == 0
            || Clock.Now < guild.Hunt.CheerTime + Param(LeagueBossFuncParamType.LEAGUE_BOSS_FUNC_PARAM_HELP_DURATION)
        )
            return;
        guild.Hunt.Cheers = 0;
        Guilds.Tell(guild, GuildNews.Boss);
    }

    private void Cheer(Player player)
    {
        var guild = RequireAwake(player);
        // The player's own daily limit, apart from the cap on the guild's cheers: a cheer is used
        // up even if the guild is already at its highest count.
        Refuse.If(
            player.State<GuildHunter>().Cheers++ >= Param(LeagueBossFuncParamType.LEAGUE_BOSS_FUNC_PARAM_HELP_MAX_NUM),
            Texts.Guild.NoCheersLeft
        );
        Cheer(guild);
        Guilds.Tell(player, GuildNews.OwnBoss);
    }

    /// <summary>Takes the guild's boxes that a member has earned and not claimed, before he or the guild's bars are gone. He may not have been here this week.</summary>
    public List<Gift> TakeBoxes(Player member, Guild guild)
    {
        // His record is still that of an earlier week, whose claims would hide this week's boxes.
        // The new one carries Week, by which OnNewDay knows to keep it when he returns.
        if (Clock.WeekOf(member.Role.Day) != Week && member.State<GuildHunter>().Week != Week)
            Store.Put(member.Id, new GuildHunter { Week = Week });
        Guilds.Tell(member, GuildNews.OwnBoss);
        return
        [
            .. TakeDue(member.State<GuildHunter>(), guild.Hunt, JiaZuBossAwardType.eFamilyAward)
                .SelectMany(row => member.Wallet.Roll(row.BootyID)),
        ];
    }

    /// <summary>The guild's bar starts anew; what members have claimed stays claimed.</summary>
    private void ChangeDifficulty(Player player, CSLeagueBossChangeDifficultyReq request, CSLeagueBossChangeDifficultyRes reply)
    {
        Guilds.Require(player, FuncType.FUNC_TYPE_LEAGUE_BOSS);
        var guild = Guilds.Require(player, LeagueGrantType.LEAGUE_GRANT_BOSS_CHANGE_DIFFICULTY);
        var (hunt, wanted) = (guild.Hunt, Tables.Row<LeagueBossDifficultyConfig>(request.Difficulty, Chapter).Difficulty);
        Refuse.If(wanted == hunt.Difficulty, Texts.Guild.SameDifficulty);
        // One step beyond the hardest beaten is allowed: with 3 beaten, 4 may be chosen but not 5.
        Refuse.If(wanted > hunt.HighestBeaten + 1, Texts.Guild.BeatEasierFirst);
        // Comes after the other refusals, so that a wrong choice doesn't use up one of the week's
        // changes.
        Refuse.If(hunt.Changes++ >= Param(LeagueBossFuncParamType.LEAGUE_BOSS_FUNC_PARAM_DIFFICULTY_CHANGE_NUM_MAX), Why.WeeklyLimit);

        // Boxes are reckoned from the guild's bars and difficulty, so they must be taken before
        // both are overwritten below.
        foreach (var member in Guilds.RealOf(guild))
            Guilds.MailRest(member, TakeBoxes(member, guild));
        (hunt.Difficulty, hunt.Bars) = (wanted, 0);
        Guilds.Tell(guild, GuildNews.Boss);
    }

    /// <summary>Pays all of a kind that are reached and lie above the highest claim.</summary>
    private void Claim(Player player, CSLeagueBossDrawAwardReq request, CSLeagueBossDrawAwardRes reply)
    {
        // TakeDue marks the rows as claimed before they are paid out here, so a repeated request
        // finds nothing due.
        var due = TakeDue(player.State<GuildHunter>(), RequireAwake(player).Hunt, (JiaZuBossAwardType)request.LeagueBossAwardType);
        Refuse.If(due.Count == 0, Why.NothingToClaim);
        reply.BootyAwardList = due.SelectMany(row => player.Wallet.GiveBooty(row.BootyID)).ToAwards();
        Guilds.Tell(player, GuildNews.OwnBoss);
    }

    /// <summary>
    /// Finds the rewards of one kind that are reached but unclaimed, and marks them at once; the
    /// caller has to pay them out. With claims up to 20 and 45 bars, rows at 30 and 40 are due. A
    /// null hunt yields nothing of the guild's kind, while a player's own rewards depend on neither
    /// guild nor difficulty.
    /// </summary>
    private List<LeagueBossAwardConfig> TakeDue(GuildHunter own, GuildHunt? hunt, JiaZuBossAwardType kind)
    {
        var isGuilds = kind == JiaZuBossAwardType.eFamilyAward;
        var (claims, bars) = isGuilds ? (own.GuildClaims, hunt?.Bars ?? 0) : (own.OwnClaims, own.Bars);
        // Max of an empty set is 0, so the first claim starts above 0. ToList is needed because
        // the filter reads claims.Max, which the next statement changes.
        var due = Tables
            .Group<LeagueBossAwardConfig>((int)kind)
            .Where(row => (!isGuilds || row.Difficulty == hunt?.Difficulty) && row.Progress > claims.Max && row.Progress <= bars)
            .ToList();
        claims.UnionWith(due.Select(row => row.Progress));
        return due;
    }

    /// <summary>
    /// The boss can still be claimed from when it wakes again, so what is left goes by mail only with the week. Who has left his guild gets what
    /// his own bars earn.
    /// </summary>
    private void EndWeek(Player player)
    {
        // Holds the records themselves. What MailRest marks as claimed here is therefore still
        // marked when a late fight is settled with the same week.
        var week = new LateHunt { Own = player.State<GuildHunter>(), Hunt = Guilds.Of(player)?.Hunt };
        MailRest(player, week);
        // A fight that outlasts a second week keeps the first one, in which it was begun.
        if (Store.Find<GuildFight>(player.Id) is { } fight)
            fight.Late ??= week;
    }

    /// <summary>The others' letters are on their way already, so these bars bring only the fighter something.</summary>
    private void ScoreLate(Player player, LateHunt week, bool isForGuild, uint bars)
    {
        // The bars go to the ended week's record, not to the player's present one, so they don't
        // help him in the new week. If 45 bars had paid the row at 40, 8 more make 53, and the
        // letter brings just the row at 50.
        week.Own.Bars += bars;
        if (isForGuild)
            week.Hunt!.Bars += bars;
        MailRest(player, week);
    }

    /// <summary>
    /// Goes through both kinds of rewards and rolls the contents for a letter instead of giving
    /// them to the wallet. Calling it again for the same week sends only what has been reached
    /// since.
    /// </summary>
    private void MailRest(Player player, LateHunt week) =>
        Calendar.MailRest(
            player,
            ActivityType.ACTIVITY_TYPE_LEAGUE_BOSS,
            Enum.GetValues<JiaZuBossAwardType>()
                .SelectMany(kind => TakeDue(week.Own, week.Hunt, kind))
                .SelectMany(row => player.Wallet.Roll(row.BootyID))
        );

    [Saved("GuildBoss.GuildHunter")]
    private sealed class GuildHunter
    {
        /// <summary>Today's.</summary>
        public int Fights,
            Cheers;

        /// <summary>This week's.</summary>
        public uint Bars;
        /// <summary>
        /// The bars at which rewards were claimed, not row ids. A guild reward is thus judged by
        /// its height alone, also after a change of difficulty.
        /// </summary>
        public SortedSet<uint> OwnClaims = [],
            GuildClaims = [];

        /// <summary>Only for who got boxes in a week in which he hadn't been here yet.</summary>
        public int Week;
    }

    /// <summary>What a running fight was begun for.</summary>
    [Saved("GuildBoss.GuildFight")]
    private sealed class GuildFight
    {
        /// <summary>
        /// The guild and difficulty at the start, which Settle compares with those at the end.
        /// </summary>
        public ulong Guild;
        public int Difficulty,
            Bars;

        /// <summary>Null until its week has ended.</summary>
        public LateHunt? Late;
    }

    /// <summary>A week that has ended in the midst of a fight.</summary>
    private sealed class LateHunt
    {
        /// <summary>
        /// The fighter's record from the ended week; his current one may have been deleted or begun
        /// anew meanwhile.
        /// </summary>
        public GuildHunter Own = new();

        /// <summary>Null for who was in no guild.</summary>
        public GuildHunt? Hunt;
    }
}
