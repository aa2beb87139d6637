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

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;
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
