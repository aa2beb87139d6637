namespace Holm.Server;

/// <summary>From one day to a later one. Weeks begin on Monday.</summary>
internal readonly record struct Turn(int From, int To)
{
    public int Days => To - From;
    public bool IsNewWeek => Clock.WeekOf(From) != Clock.WeekOf(To);
    public bool IsNewMonth => Clock.MonthOf(From) != Clock.MonthOf(To);

    /// <summary>Null until there is a new day. If the last one lies further ahead than tomorrow, the clock was wrong then, and today begins anew.</summary>
    public static Turn? After(int last, int today) =>
        last < today ? new Turn(last, today)
        : last > today + 1 ? new Turn(today - 1, today)
        : null;
}

/// <summary>The last day that has turned for the world.</summary>
[Saved("World.State")]
internal sealed class LastDay
{
    public int Day;
}

/// <summary>
/// The only source of time. Times are UTC seconds; days are numbered as <see cref="DateOnly.DayNumber"/> and turn at local midnight. When the
/// machine's clock is set back by days, or far ahead, the game's time goes on from the last day that it has seen.
/// </summary>
internal sealed class Clock(TimeProvider source, Store store, Tables tables)
{
    public const int Minute = 60,
        Hour = 3600,
        Day = 86400;

    // Seconds for which a request may have been under way.
    private const uint Grace = 5;

    /// <summary>The protocol has signed times in places, so no clock is believed from here on.</summary>
    public const uint End = int.MaxValue - 366 * Day;

    private const int TenYears = 3653;
    private static readonly int s_end = DateOnly.FromDateTime(DateTime.UnixEpoch.AddSeconds(End)).DayNumber;

    /// <summary>The same throughout a transaction.</summary>
    public uint Now { get; private set; }
    public int Today { get; private set; }

    /// <summary>When this server first ran.</summary>
    public uint OpenTime => store.Get<State>().OpenTime;

    /// <summary>1 on the server's first day.</summary>
    public int ServerDay => Math.Max(1, Today - DayOf(OpenTime) + 1);

    /// <summary>Whoever is heard now may have asked yesterday: what was free then still is.</summary>
    public bool HasDayJustTurned => Now < StartOf(Today) + Grace;

    /// <summary>Seconds to add for the local time.</summary>
    public int ZoneOffset => (int)source.LocalTimeZone.GetUtcOffset(DateTimeOffset.FromUnixTimeSeconds(Now)).TotalSeconds;

    public uint NextDay => StartOf(Today + 1);
    public uint NextWeek => StartOf((WeekOf(Today) + 1) * 7);
    public uint NextMonth => StartOf(DateOnly.FromDayNumber(Today).AddMonths(1) is var next ? next.DayNumber - next.Day + 1 : 0);

    private int DayBegins => tables.Param(FuncIdDef.DayResetTime);

    public static int WeekOf(int day) => day / 7;

    /// <summary>1 for Monday, 7 for Sunday.</summary>
    public static int WeekdayOf(int day) => day % 7 + 1;

    public static int MonthOf(int day) => DateOnly.FromDayNumber(day) is var date ? date.Year * 12 + date.Month : 0;

    public int DayOf(long time) =>
        DateOnly
            .FromDateTime(TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(time - DayBegins), source.LocalTimeZone).DateTime)
            .DayNumber;

    public uint StartOf(int day) => ToTime(DateOnly.FromDayNumber(day).ToDateTime(TimeOnly.MinValue).AddSeconds(DayBegins));

    public uint ToTime(DateTime local) => (uint)new DateTimeOffset(local, source.LocalTimeZone.GetUtcOffset(local)).ToUnixTimeSeconds();

    /// <summary>Looks at the machine's clock; each transaction begins with this.</summary>
    public void Read()
    {
        var state = store.Get<State>();
        var machine = source.GetUtcNow().ToUnixTimeSeconds() + state.Offset;
        var today = DayOf(machine);
        state.Correction = CorrectionOf(today, state.Correction);
        Now = (uint)(machine + state.Correction * (long)Day);
        Today = state.Correction == 0 ? today : DayOf(Now);
        if (state.OpenTime == 0)
            state.OpenTime = Now;
    }

    /// <summary>The days to add to the machine's date, none as soon as that fits.</summary>
    private int CorrectionOf(int today, int before)
    {
        var last = store.Get<LastDay>().Day;
        if (last == 0 || last >= s_end)
            last = Math.Min(today, s_end - TenYears);
        return Fits(today) ? 0
            : Fits(today + before) ? before
            : last - today;

        bool Fits(int day) => day >= last - 1 && day < s_end;
    }

    /// <summary>For developers: from now on it is that much later.</summary>
    public void Advance(uint seconds)
    {
        store.Get<State>().Offset += seconds;
        Read();
    }

    [Saved("Clock.State")]
    private sealed class State
    {
        /// <summary>Seconds that developers have skipped.</summary>
        public long Offset;

        /// <summary>Days by which the machine's clock is wrong.</summary>
        public int Correction;
        public uint OpenTime;
    }
}
