using Holm.Core;

namespace ResDef;

/// <summary>When an activity is open. A type may have several rows, whose runs must not overlap.</summary>
[Record, ServerTable, TableGroup(nameof(ActivityType))]
public sealed partial class CalendarConfig
{
    public int ActivityType; // ActivityType
    public byte Counts; // CalendarCount
    public int FirstDay; // From 1
    public int Days; // 0: always open
    public int Period; // Days from one run's start to the next; 0: once

    [MaxBytes(128)]
    public string EntranceName; // Empty: it has no button of its own

    [MaxBytes(64)]
    public string Name; // Without a button: what the letter is called that brings what was left unclaimed

    [MaxBytes(128)]
    public string EntranceIcon;
}

/// <summary>Which day is day 1 of a row of the calendar.</summary>
public enum CalendarCount
{
    CALENDAR_FROM_SERVER = 0,
    CALENDAR_FROM_ROLE = 1,

    /// <summary>The Monday of the server's first week.</summary>
    CALENDAR_FROM_MONDAY = 2,
}

/// <summary>Where a plain player stands on a day. Made-up players grow along these rows.</summary>
[Record, ServerTable]
public sealed partial class CurveConfig
{
    public float Day;
    public float ChaptersWon;
    public float Level;
    public float WeaponLevel;
    public float WeaponStar;
    public float Attack;
    public float Health;
}
