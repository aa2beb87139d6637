namespace Holm.Engine;

/// <summary>The date and time of a tour, for the game and its server alike. It moves with the frames only, and any thread may read it.</summary>
public sealed class TourClock : TimeProvider
{
    /// <summary>A Monday morning.</summary>
    public static readonly DateTimeOffset FirstMoment = new(2030, 1, 7, 10, 0, 0, TimeSpan.Zero);

    private long m_now = FirstMoment.UtcTicks;
    private long m_played;
    private long m_held;
    private bool m_isHeld;
    private TimeZoneInfo m_zone = TimeZoneInfo.Utc;

    public override TimeZoneInfo LocalTimeZone => m_zone;
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override DateTimeOffset GetUtcNow() => new(Interlocked.Read(ref m_now), TimeSpan.Zero);

    /// <summary>Counts the time that was played, and not what was skipped: no connection is given up over a jump.</summary>
    public override long GetTimestamp() => Interlocked.Read(ref m_played);

    /// <summary>While it is held the frames go on, but no second passes. It catches up afterwards.</summary>
    public bool isHeld
    {
        get => m_isHeld;
        set
        {
            m_isHeld = value;
            Skip(TimeSpan.FromTicks(m_held));
            m_held = 0;
        }
    }

    /// <summary>The game is played so many hours east of Greenwich. Summer time begins at 2:00 on its day, if there is one, and stays.</summary>
    internal void Live(float hours, DateTime? summerTime)
    {
        TimeZoneInfo.AdjustmentRule[] rules = [];
        if (summerTime is { } day)
        {
            var begin = TimeZoneInfo.TransitionTime.CreateFixedDateRule(DateTime.MinValue.AddHours(2), day.Month, day.Day);
            var end = TimeZoneInfo.TransitionTime.CreateFixedDateRule(DateTime.MinValue.AddHours(3), 12, 31);
            rules =
            [
                TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(
                    new(day.Year, 1, 1),
                    new(day.Year, 12, 31),
                    TimeSpan.FromHours(1),
                    begin,
                    end
                ),
            ];
        }
        m_zone = TimeZoneInfo.CreateCustomTimeZone("tour", TimeSpan.FromHours(hours), "tour", "tour", "tour", rules);
    }

    internal void Play(TimeSpan time)
    {
        Interlocked.Add(ref m_played, time.Ticks);
        if (m_isHeld)
            m_held += time.Ticks;
        else
            Skip(time);
    }

    internal void Skip(TimeSpan time) => Interlocked.Add(ref m_now, time.Ticks);
}
