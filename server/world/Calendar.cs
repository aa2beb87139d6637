namespace Holm.Server;

/// <summary>One opening of an activity. Start and End are its first and last open second, both 0 when it is always open.</summary>
/// <param name="Id">No two runs share it.</param>
/// <param name="Number">How many runs of its row came before, for what takes turns.</param>
internal sealed record Run(ActivityType Type, int Id, int Number, int FirstDay, uint Start, uint End);

/// <summary>Which activity is open when, and telling players and features of it.</summary>
internal sealed class Calendar : Feature
{
    private const int IdsOfAType = 100_000;

    public override void Route(Routes routes)
    {
        routes.On<CSGetActivityNextOpenTimeReq, CSGetActivityNextOpenTimeRes>(TellNextOpening);
        routes.On<CSGetActivityCfgReq, CSGetActivityCfgRes>(TellSettings);
    }

    /// <summary>The run that is open for the player; null when there is none.</summary>
    public Run? Find(Player player, ActivityType type) => player.State<State>().Open.Find(run => run.Type == type);

    public bool IsOpen(Player player, ActivityType type) => Find(player, type) != null;

    /// <summary>Refuses the request unless a run is open.</summary>
    public Run Require(Player player, ActivityType type) => Find(player, type) ?? throw new Refusal(Why.Over);

    /// <summary>The run of a day, for what is the same for all players.</summary>
    public Run? FindOn(int day, ActivityType type) =>
        Tables
            .Group<CalendarConfig>((int)type)
            .Select(row => RunOn(day, row, Clock.DayOf(Clock.OpenTime)))
            .FirstOrDefault(run => run != null);

    /// <summary>When the next run after today begins; 0: never.</summary>
    public uint NextOpening(Player player, ActivityType type)
    {
        var roleDay = Clock.DayOf(player.Role.CreateTime);
        var days = Tables.Group<CalendarConfig>((int)type).Select(row => NextDay(row, FirstDayOf(row, roleDay)));
        return days.Min() is { } day ? Clock.StartOf(day) : 0;

        int? NextDay(CalendarConfig row, int first)
        {
            if (row.Days == 0)
                return null;
            if (first > Clock.Today)
                return first;
            return row.Period == 0 ? null : first + ((Clock.Today - first) / row.Period + 1) * row.Period;
        }
    }

    /// <summary>Ends and opens runs. Each new day does this; a feature calls it when its <see cref="Feature.Hides"/> has changed.</summary>
    public void Refresh(Player player)
    {
        var state = player.State<State>();
        var open = RunsOn(player, player.Role.Day);
        End(player, open);
        var begun = open.ExceptBy(state.Open.Select(run => run.Id), run => run.Id).ToList();
        state.Open = open;
        foreach (var run in begun)
            World.Tell(feature => feature.OnRunOpen(player, run));
        if (begun.Count > 0)
            player.Later(Tell);
    }

    /// <summary>Ends the runs that are over on a day. Before that day begins for the player, since much that he has earned ends with the one before.</summary>
    public void EndBefore(Player player, int day) => End(player, RunsOn(player, day));

    /// <summary>Sends what the player has left unclaimed of his day, in one letter. Before the next one begins for him.</summary>
    public void EndDay(Player player)
    {
        if (World.Features.SelectMany(feature => feature.TakeDay(player)).ToList() is { Count: > 0 } rest)
            Mailbox.Send(player, Tables.Text(Texts.Server.DayRestTitle), Tables.Text(Texts.Server.DayRest), rest);
    }

    /// <summary>After the features have spoken, so that a new button finds its data.</summary>
    public void Tell(Player player)
    {
        player.RunLater();
        var open = player.State<State>().Open;
        var entrances = new CSNotifyActivityEntryConfig();
        entrances.ActivityCount = entrances.ActivityList.Fill(open.Select(EntranceOf).Where(entry => entry.EntranceName != ""));
        player.Push(entrances);

        var times = new CSNotifyActivityOpenConfig();
        times.ActivityCount = times.ActivityList.Fill(
            open.Select(run => new CSActivityOpenEntry
            {
                ActivityID = run.Id,
                ActivityType = (int)run.Type,
                OpenTime = run.Start,
                EndTime = run.End,
            })
        );
        player.Push(times);
    }

    /// <summary>Sends what was earned in an event and not claimed, if there is any.</summary>
    public void MailRest(Player player, ActivityType type, IEnumerable<Gift> rest)
    {
        if (rest.ToList() is { Count: > 0 } gifts)
            Mailbox.Send(player, NameOf(type), Tables.Text(Texts.Server.EventRest), gifts);
    }

    private List<Run> RunsOn(Player player, int day)
    {
        var roleDay = Clock.DayOf(player.Role.CreateTime);
        return
        [
            .. Tables
                .All<CalendarConfig>()
                .Select(row => RunOn(day, row, roleDay))
                .OfType<Run>()
                .Where(run => !World.Features.Any(feature => feature.Hides(player, run)))
                .DistinctBy(run => run.Type),
        ];
    }

    /// <summary>Nothing that was earned is lost with a run: it goes by mail, in one letter for all that have the same name.</summary>
    private void End(Player player, List<Run> open)
    {
        var state = player.State<State>();
        var ended = state.Open.ExceptBy(open.Select(run => run.Id), run => run.Id).ToList();
        if (ended.Count == 0)
            return;

        foreach (var runs in ended.GroupBy(run => NameOf(run.Type)))
            MailRest(
                player,
                runs.First().Type,
                runs.SelectMany(run => World.Features.SelectMany(feature => feature.TakeRest(player, run)))
            );
        foreach (var run in ended)
            World.Tell(feature => feature.OnRunEnd(player, run));
        state.Open.RemoveAll(ended.Contains);
        player.Later(Tell);
    }

    private string NameOf(ActivityType type) =>
        Tables.Group<CalendarConfig>((int)type).First() is var row && row.EntranceName != "" ? row.EntranceName : row.Name;

    private CSActivityEntryCfgEntry EntranceOf(Run run)
    {
        var row = Tables.Group<CalendarConfig>((int)run.Type).First();
        return new CSActivityEntryCfgEntry
        {
            ActivityID = (uint)run.Id,
            EntranceName = row.EntranceName,
            EntranceIcon = row.EntranceIcon,
        };
    }

    private Run? RunOn(int day, CalendarConfig row, int roleDay)
    {
        var type = (ActivityType)row.ActivityType;
        if (row.Days == 0)
            return new Run(type, row.ActivityType * IdsOfAType, 0, roleDay, 0, 0);

        var first = FirstDayOf(row, roleDay);
        var number = row.Period == 0 ? 0 : (day - first) / row.Period;
        var start = first + number * row.Period;
        if (day < first || day >= start + row.Days)
            return null;
        return new Run(
            type,
            row.ActivityType * IdsOfAType + start % IdsOfAType,
            number,
            start,
            Clock.StartOf(start),
            Clock.StartOf(start + row.Days) - 1
        );
    }

    private int FirstDayOf(CalendarConfig row, int roleDay) =>
        row.FirstDay
        - 1
        + (CalendarCount)row.Counts switch
        {
            CalendarCount.CALENDAR_FROM_ROLE => roleDay,
            CalendarCount.CALENDAR_FROM_MONDAY => Clock.WeekOf(Clock.DayOf(Clock.OpenTime)) * 7,
            _ => Clock.DayOf(Clock.OpenTime),
        };

    private void TellNextOpening(Player player, CSGetActivityNextOpenTimeReq request, CSGetActivityNextOpenTimeRes reply)
    {
        reply.ActivityType = request.ActivityType;
        reply.OpenTime = (int)NextOpening(player, (ActivityType)request.ActivityType);
    }

    private void TellSettings(Player player, CSGetActivityCfgReq request, CSGetActivityCfgRes reply)
    {
        reply.ActivityType = request.ActivityType;
        var run = Require(player, (ActivityType)request.ActivityType);
        reply.CfgList[reply.CfgCnt++] = new CSActivityOpenConfig
        {
            ActivityID = run.Id,
            ActivityType = request.ActivityType,
            ActivityName = EntranceOf(run).EntranceName,
        };
    }

    [Saved("Calendar.State")]
    private sealed class State
    {
        public List<Run> Open = [];
    }
}
