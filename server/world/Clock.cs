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
/// The only source of time. Times are UTC seconds; days are numbered as <see cref="DateOnly.DayNumber"/> and turn at local midnight. It never goes
/// back, so no time that was noted lies ahead of it: when the machine's clock is set back, or years ahead, the game's time goes on from where it was
/// until the two agree again.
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

    // Nobody can have played before 2026. A machine whose clock has lost its battery thinks so.
    private const uint Beginning = 56 * 365 * Day + 14 * Day;

    private const uint LongestAbsence = 5 * 366 * Day;

    // If more would pass at once though the machine is still behind, its clock has been set right. The second is for a start: somebody may have been away.
    private const uint LongestJump = 2 * Day,
        LongestBreak = 60 * Day;

    // The latest time is kept when the server stops, and in between for the case that it is killed.
    private const uint KeptEach = 10 * Minute;

    private uint m_nextKeep;

    /// <summary>The same throughout a transaction.</summary>
    public uint Now { get; private set; }
    public int Today { get; private set; }

    /// <summary>Seconds by which the game's time is ahead of the machine's clock; below 0 it is behind.</summary>
    public long Lead { get; private set; }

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
        var (machine, latest) = (source.GetUtcNow().ToUnixTimeSeconds() + state.Offset, Math.Max(Now, LatestOf(state)));
        var behind = latest - machine;
        if (Fits(machine))
            state.Correction = 0;
        else if (behind > 0 && Math.Abs(behind - state.Correction) > (Now == 0 ? LongestBreak : LongestJump))
            state.Correction = Least(behind);
        // On top of what it is already: a clock that was days ahead once is still set right by a second now and then.
        else if (!Fits(machine + state.Correction))
            state.Correction += Least(behind - state.Correction);
        Now = (uint)(machine + state.Correction);
        Lead = state.Correction;
        Today = DayOf(Now);
        if (state.OpenTime == 0)
            state.OpenTime = Now;

        bool Fits(long time) => time >= latest && time < End && (state.Latest == 0 || time < latest + LongestAbsence);

        // In whole days, so that they still turn at midnight, unless it is less than one.
        static long Least(long seconds) => seconds is > 0 and < Day ? seconds : (long)Math.Ceiling(seconds / (double)Day) * Day;
    }

    /// <summary>The next start of the server goes on from here, if its machine's clock is behind by then.</summary>
    public void Keep() => store.Get<State>().Latest = Now;

    /// <summary>The same now and then. It needs a transaction of its own: on a full disk that fails, and all else must still be answered.</summary>
    public void KeepInBetween()
    {
        if (Now < m_nextKeep)
            return;
        m_nextKeep = Now + KeptEach;
        Keep();
    }

    // Earlier versions have kept only the day.
    private uint LatestOf(State state) =>
        state.Latest != 0 ? state.Latest
        : store.Get<LastDay>().Day is > 0 and var day && StartOf(day) is >= Beginning and < End and var start ? start
        : Beginning;

    /// <summary>For developers: from now on it is that much later.</summary>
    public void Advance(uint seconds)
    {
        store.Get<State>().Offset += seconds;
        Now += seconds;
        Read();
    }

    [Saved("Clock.State")]
    private sealed class State
    {
        /// <summary>Seconds that developers have skipped.</summary>
        public long Offset;

        /// <summary>Seconds by which the machine's clock is behind.</summary>
        public long Correction;
        public uint Latest;
        public uint OpenTime;
    }
}
