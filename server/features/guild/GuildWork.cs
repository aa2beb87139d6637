/*
 * Keeps what a member does for his guild in a day: paying to build, handing in tasks and opening
 * the boxes that these reach. Build raises the guild's shared counters through Raise, ClaimTask
 * the member's own points, and the two Open methods compare them with a box's threshold. A
 * player's part lies in GuildDay, which is deleted at his own new day, while the guild's counters
 * restart at the turn for all guilds. That turn first copies the guild's progress to its members,
 * so that TakeRest can still pay the boxes of a day that is over.
 */
namespace Holm.Server;

/// <summary>A member's day: building and tasks, each with its row of boxes.</summary>
internal sealed class GuildWork : Feature
{
    /// <summary>
    /// Of these builders, one is the newest, so Raise keeps two of the earlier ones.
    /// </summary>
    private const int CostsGoods = 2,
        KeptBuilders = 3;

    private Guilds Guilds => Use<Guilds>();

    public override void Route(Routes routes)
    {
        routes.On<CSLeagueBuildReq, CSLeagueBuildRes>(Build);
        routes.On<CSLeagueBuildRewardReq, CSLeagueBuildRewardRes>(OpenBuildBox);
        routes.On<CSLeagueTaskAwardReq, CSLeagueTaskAwardRes>(ClaimTask);
        routes.On<CSLeagueTaskActiveAwardReq, CSLeagueTaskActiveAwardRes>(OpenTaskBox);
    }

    public override IEnumerable<Gift> TakeDay(Player player) => Guilds.Of(player) is { } guild ? TakeRest(player, guild) : [];

    public override void OnNewDay(Player player, Turn turn) => Store.Delete<GuildDay>(player.Id);

    public override void OnNewDay(Turn turn)
    {
        foreach (var guild in Guilds.All)
        {
            // Has to run before the reset below. Only members still on the day that ends get the
            // copy: one last here on Monday keeps Monday's 80 when Tuesday ends at 20.
            foreach (var member in Guilds.RealOf(guild).Where(member => member.Role.Day == turn.From))
                member.State<GuildDay>().Built = guild.BuildProgress;
            guild.BuildProgress = guild.BuildExp = 0;
            guild.Builders.Clear();
            // Activity adds up over the week, unlike the daily Points that ClaimTask raises along
            // with it.
            if (turn.IsNewWeek)
                guild.Members.ForEach(member => member.Activity = 0);
        }
    }

    public override void OnDeed(Player player, Deed deed)
    {
        // Task progress is worked out from the deeds when it is sent, so only the client has to be
        // told, and only if some task counts this deed.
        if (Guilds.GuildOf(player) != 0 && Tables.All<LeagueTaskConfig>().Exists(task => deed.CountFor(task.Behavior) > 0))
            Guilds.Tell(player, GuildNews.Own);
    }

    /// <summary>Takes the boxes that the guild and a member have reached on his last day here. Tasks count once they are handed in.</summary>
    public List<Gift> TakeRest(Player member, Guild guild)
    {
        var day = member.State<GuildDay>();
        // If the member's day is still running, the guild's live figure holds. Otherwise it has
        // been reset since, and the copy made at the turn is used.
        var built = member.Role.Day == Clock.Today ? guild.BuildProgress : day.Built;
        // Add marks the box as taken while filtering and gives false for one already opened. It
        // must stand after the threshold test, or boxes out of reach would be marked too. The
        // query may run only once, since a second pass would find everything taken.
        var shared = Tables.All<GuildBuildBoxConfig>().Where(box => built >= box.Progress && day.BuildBoxes.Add(box.Progress));
        var own = Tables.All<LeagueTaskRewardConfig>().Where(box => day.Points >= box.Liveness && day.TaskBoxes.Add(box.Liveness));
        return
        [
            .. shared
                .Select(box => (long)box.BootyID)
                .Concat(own.Select(box => (long)box.RewardId))
                .SelectMany(id => member.Wallet.Roll(id)),
        ];
    }

    public CSNotifyLeagueConfig Boxes()
    {
        var boxes = new CSNotifyLeagueConfig();
        boxes.BuildProgressCfgCnt = boxes.BuildProgressCfgList.Fill(
            Tables
                .All<GuildBuildBoxConfig>()
                .Select(row => new CSLeagueBuildProgressCfgEntry
                {
                    DailyProgress = (uint)row.Progress,
                    BootyAwardList = Tables.Preview(row.BootyID).ToAwards(),
                    BoxIcon = row.BoxIcon,
                })
        );
        return boxes;
    }

    public void Fill(Player player, Guild guild, CSNotifyRoleLeagueData own)
    {
        var day = player.State<GuildDay>();
        own.DailyBuildCnt = own.DailyBuildList.Fill(
            day.Builds.Select(built => new CSDailyBuildEntry { BuildID = built.Key, BuildCnt = built.Value })
        );
        own.AwardBuildCnt = own.AwardBuildList.Fill(day.BuildBoxes);
        // Building is reported in any case, tasks only once the guild has them open.
        if (!Guilds.Opens(guild, FuncType.FUNC_TYPE_LEAGUE_RENWU))
            return;

        own.TaskActive = day.Points;
        own.TaskActiveCnt = own.TaskActiveList.Fill(day.TaskBoxes);
        own.TaskCnt = (uint)
            own.TaskList.Fill(
                from task in Tables.All<LeagueTaskConfig>()
                let done = ProgressOf(player, task)
                select new CSLeagueTaskEntry
                {
                    // No finishing time is kept: a finished task carries the time of this message,
                    // an unfinished one 0.
                    TaskID = (int)task.TaskID,
                    Progress = done,
                    CompleteTime = done >= task.TotalProgress ? (int)Clock.Now : 0,
                    IsGetAward = day.Tasks.Contains(task.TaskID).ToFlag(),
                }
            );
    }

    /// <summary>What the guild gains by a member's building, up to the limits of its day.</summary>
    public void Raise(Guild guild, GuildMember member, string name, LeagueBuildConfig row)
    {
        // Grants only what is left of the day's limit. With a limit of 500, 480 gained and a row
        // worth 50, the guild gets 20, and after that 0. The lower bound keeps a guild already
        // above its limit from losing experience.
        var exp = Math.Clamp(Guilds.GradeOf(guild).MaxBuildExpOneDay - guild.BuildExp, 0, row.GetLeagueExp);
        guild.BuildExp += exp;
        guild.BuildProgress = Math.Min(
            guild.BuildProgress + row.GetBuildProgress,
            Guilds.Param(LeagueParamType.LEAGUE_BUILD_PROGRESS_LIMIT)
        );
        guild.Builders = [.. guild.Builders.TakeLast(KeptBuilders - 1), new GuildBuilder(name, exp, Clock.Now)];
        // The member is credited in full even when the guild has reached its limits for the day.
        member.Contribution += (uint)row.GetLeagueCtb;
        Guilds.AddExp(guild, exp);
        Guilds.Tell(guild, GuildNews.Log | GuildNews.Members);
    }

    /// <summary>
    /// Capped at the goal, so reaching TotalProgress is the test for done. Absolute tasks count
    /// deeds from all time, the others just today's.
    /// </summary>
    private static int ProgressOf(Player player, LeagueTaskConfig task) =>
        (int)
            Math.Min(
                task.IsAbsoluteProgress == 1 ? player.Deeds.Ever(task.Behavior) : player.Deeds.Today(task.Behavior),
                task.TotalProgress
            );

    private void Build(Player player, CSLeagueBuildReq request, CSLeagueBuildRes reply)
    {
        var guild = Guilds.Require(player, FuncType.FUNC_TYPE_LEAGUE_JIANSHE);
        var row = Tables.All<LeagueBuildConfig>().Find(row => row.BuildID == request.BuildID) ?? throw new Refusal(Why.Gone);
        var builds = player.State<GuildDay>().Builds;
        // The count already includes this building when it is compared: with a limit of 3, the
        // third passes as 3 > 3 is false, and the fourth is refused.
        builds[row.BuildID] = builds.GetValueOrDefault(row.BuildID) + 1;
        Refuse.If(builds[row.BuildID] > row.DailyFrequencyLimit, TextDefine.ID_LABEL_JIAZU_BUILD_CNT_FULL);

        player.Wallet.Take(
            row.CostType == CostsGoods
                ? Gift.Goods(row.CostItemID, row.CostItemCnt)
                : Tables.Money((CurrencyType)row.CostCurrency, row.CostCurrencyCnt)
        );
        // This is the currency in the player's wallet; Raise adds the same amount to Contribution
        // in his member record.
        player.Wallet.Give(CurrencyType.CURRENCY_LEAGUE_GONGXIAN, row.GetLeagueCtb);
        Raise(guild, guild.Require(player.Id), player.Name, row);
        player.Did(BehaviorType.BEHAVIOR_GUILD_BUILD);
        Guilds.Tell(player, GuildNews.Own);
    }

    private void OpenBuildBox(Player player, CSLeagueBuildRewardReq request, CSLeagueBuildRewardRes reply)
    {
        var guild = Guilds.Require(player, FuncType.FUNC_TYPE_LEAGUE_JIANSHE);
        // Boxes are known by the progress they need, which is both the key of the row and the mark
        // in BuildBoxes.
        var box = Tables.Row<GuildBuildBoxConfig>(request.BuildProgress);
        Refuse.If(guild.BuildProgress < box.Progress, Why.NothingToClaim);
        // Add gives false if the mark is already there, so one step both tests and records the
        // claim, ahead of the reward.
        Refuse.Unless(player.State<GuildDay>().BuildBoxes.Add(box.Progress), Why.Claimed);
        reply.BootyAwardList = player.Wallet.GiveBooty(box.BootyID).ToAwards();
        Guilds.Tell(player, GuildNews.Own);
    }

    private void ClaimTask(Player player, CSLeagueTaskAwardReq request, CSLeagueTaskAwardRes reply)
    {
        var guild = Guilds.Require(player, FuncType.FUNC_TYPE_LEAGUE_RENWU);
        var (task, day) = (Tables.Row<LeagueTaskConfig>(request.TaskID), player.State<GuildDay>());
        Refuse.If(ProgressOf(player, task) < task.TotalProgress, Why.NothingToClaim);
        Refuse.Unless(day.Tasks.Add(task.TaskID), Why.Claimed);

        // Points open today's task boxes, so a finished task brings a box nearer only once it is
        // claimed.
        day.Points += (int)task.Liveness;
        guild.Require(player.Id).Activity += task.Liveness;
        Guilds.Tell(guild, GuildNews.Members);
        Guilds.Tell(player, GuildNews.Own);
    }

    private void OpenTaskBox(Player player, CSLeagueTaskActiveAwardReq request, CSLeagueTaskActiveAwardRes reply)
    {
        Guilds.Require(player, FuncType.FUNC_TYPE_LEAGUE_RENWU);
        // A box is named by the points that it needs, so the client's number has to equal a row's
        // Liveness exactly.
        var box = Tables.All<LeagueTaskRewardConfig>().Find(row => row.Liveness == request.Active) ?? throw new Refusal(Why.Gone);
        var day = player.State<GuildDay>();
        Refuse.If(day.Points < box.Liveness, Why.NothingToClaim);
        Refuse.Unless(day.TaskBoxes.Add(box.Liveness), Why.Claimed);
        reply.BootyAwardList = player.Wallet.GiveBooty(box.RewardId).ToAwards();
        Guilds.Tell(player, GuildNews.Own);
    }

    [Saved("GuildWork.GuildDay")]
    private sealed class GuildDay
    {
        /// <summary>
        /// Times built today, by BuildID.
        /// </summary>
        public Dictionary<uint, uint> Builds = [];
        public SortedSet<uint> Tasks = [];
        /// <summary>
        /// Hold the thresholds of boxes already taken, not their reward ids. TakeRest and the Open
        /// methods share them, so no box is paid by both.
        /// </summary>
        public SortedSet<int> BuildBoxes = [],
            TaskBoxes = [];
        public int Points;

        /// <summary>How far the guild had built when the day was over.</summary>
        public int Built;
    }
}
