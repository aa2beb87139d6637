namespace Holm.Game;

/// <summary>How a duration is written. The Chinese ones use words where the others use signs.</summary>
public enum FormatTimeType
{
    HourMinSecType = 0,
    HourType = 1,
    TotalHorType = 2,
    HourMinType = 3,
    MinSecType = 4,
    SecMillType = 5,
    DayHourMinType = 6,
    DayHourMinSecType = 7,
    ChineseHourMinType = 8,
    ChineseHourMinSecType = 9,
    ChineseDayHourMinSecType = 10,
    DayToHourMinSecType = 11,
    DayHourMinType_1 = 12,
    ChineseMinSecType = 13,
}

/// <summary>Which parts of a date are written, and the word after each.</summary>
public sealed class DateFormatParam
{
    /// <summary>Bit 0 year, then month, day, hour, minute, second.</summary>
    public uint mask;
    public string strYear = "",
        strMonth = "",
        strDay = "",
        strHour = "",
        strMin = "",
        strSec = "";
    public bool numToChinese;

    /// <summary>Two digits for month and day too.</summary>
    public bool showDouble;
}
