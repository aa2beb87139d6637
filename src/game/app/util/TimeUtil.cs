namespace Holm.Game;

/// <summary>The server's clock, days between two times, and how durations and dates are written.</summary>
public static partial class TimeUtil
{
    /// <summary>In seconds.</summary>
    public const int Minute = 60,
        Hour = 60 * Minute,
        Day = 24 * Hour,
        Week = 7 * Day;

    public static readonly DateTime InitTime = new(1970, 1, 1);

    private static bool s_isAtHome;
    private static float lastUpdateSeverTime;
    private static int LastFeedBackTime;

    /// <summary>UTC seconds as the server sent them last; 0 while its clock is unknown.</summary>
    public static long ServerTime { get; private set; }

    /// <summary>Seconds from UTC to the server's own time of day.</summary>
    public static int ServerTimeGreenwich { get; private set; }

    public static void SetServerTime(ulong curSvrTime, int Secswest)
    {
        lastUpdateSeverTime = GameTime.realtimeSinceStartup;
        ServerTime = (long)curSvrTime;
        ServerTimeGreenwich = Secswest;
        s_isAtHome = HomeOffsetAt((long)curSvrTime) == Secswest;
    }

    public static int GetServerSeconds() => (int)ServerTime + (int)GameTime.realtimeSinceStartup - (int)lastUpdateSeverTime;

    public static int GetSvrLocalSec() => (int)UTCToSvrLocalSec(GetServerSeconds());

    /// <summary>On a server in the player's own zone also right for times before the clocks changed, and after they will.</summary>
    public static double UTCToSvrLocalSec(double utcTime) => utcTime + (s_isAtHome ? HomeOffsetAt((long)utcTime) : ServerTimeGreenwich);

    /// <summary>Whether two moments, in UTC seconds, lie on one of the player's days, which begin when the server's do.</summary>
    public static bool IsTheSameDay(long lhs, long rhs) => DayOf(lhs) == DayOf(rhs);

    public static bool IsToday(long utcTime) => IsTheSameDay(utcTime, GetServerSeconds());

    /// <summary>How many new days have begun since a moment in UTC seconds.</summary>
    public static int DaysSince(long utcTime) => DayOf(GetServerSeconds()) - DayOf(utcTime);

    public static DateTime UTCToSvrLocalDateTime(double utcTime) => InitTime.AddSeconds(UTCToSvrLocalSec(utcTime));

    public static DateTime UtcToLocalDateTime(uint utcTime) =>
        DateTime.SpecifyKind(InitTime.AddSeconds(utcTime), DateTimeKind.Utc).ToLocalTime();

    /// <summary>How many times a day began between two times, when days begin that many seconds past midnight.</summary>
    public static uint CalcDiffDay(uint time1, uint time2, uint offsetZeroSecond)
    {
        var (early, late) = (Math.Min(time1, time2) - offsetZeroSecond, Math.Max(time1, time2) - offsetZeroSecond);
        return (late - early / Day * Day) / Day;
    }

    public static uint CalcPassTimes(uint time1, uint time2, uint offsetZeroSecond) => CalcDiffDay(time1, time2, offsetZeroSecond);

    public static int GetHowManySecondToNextTime(int time, int offset) => time == 0 ? 0 : offset - time % Day + Day;

    public static void SetFeedBackTime() => LastFeedBackTime = GetServerSeconds();

    /// <summary>Below 0 once the player may write again.</summary>
    public static int GetCanFeedBackCoolTime() => LastFeedBackTime - GetServerSeconds() + 1;

    public static string GetFormatTimeAuto(float time) =>
        GetFormatTime(
            time,
            time switch
            {
                <= 3600 => FormatTimeType.MinSecType,
                <= Day => FormatTimeType.HourMinSecType,
                _ => FormatTimeType.DayHourMinSecType,
            },
            " : "
        );

    /// <summary>A duration in seconds as text; "fenge" stands between the parts of those types that have no words.</summary>
    public static string GetFormatTime(double time, FormatTimeType formatType, string fenge)
    {
        var t = TimeSpan.FromSeconds(time);
        var (hour, min, sec) = (Two(t.Hours), Two(t.Minutes), Two(t.Seconds));
        var allHours = t.Days * 24 + t.Hours;
        var texts = TextConfigMgr.Instance;
        return formatType switch
        {
            FormatTimeType.HourMinSecType => string.Join(fenge, hour, min, sec),
            FormatTimeType.HourType => Plain(t.Hours),
            FormatTimeType.TotalHorType => t.TotalHours.ToString(CultureInfo.InvariantCulture),
            FormatTimeType.HourMinType => string.Join(fenge, hour, min),
            FormatTimeType.MinSecType => string.Join(fenge, Two(t.Hours * 60 + t.Minutes), sec),
            FormatTimeType.SecMillType => string.Join(fenge, sec, Two(t.Milliseconds / 10)),
            FormatTimeType.DayHourMinType => texts.GetText(TextDefine.ID_LABEL_DAY_HOUR_MIN_TEXT, t.Days, hour, min),
            FormatTimeType.DayHourMinSecType when t.Days > 0 => texts.GetText(
                TextDefine.ID_LABEL_DAY_HOUR_MIN_SEC_TEXT,
                t.Days,
                hour,
                min,
                sec
            ),
            FormatTimeType.DayHourMinType_1 when t.Days > 0 => texts.GetText(TextDefine.ID_LABEL_DAY_HOUR_MIN_TEXT_1, t.Days, hour, min),
            FormatTimeType.DayHourMinSecType or FormatTimeType.DayHourMinType_1 => string.Join(":", hour, min, sec),
            FormatTimeType.ChineseHourMinType => texts.GetText(TextDefine.ID_LABEL_COMMON_HOUR_MIN_TEXT, allHours, t.Minutes),
            FormatTimeType.ChineseHourMinSecType => texts.GetText(
                TextDefine.ID_LABEL_CHINESE_HOUR_MIN_SEC_TEXT,
                t.Hours,
                t.Minutes,
                t.Seconds
            ),
            FormatTimeType.ChineseDayHourMinSecType => texts.GetText(
                TextDefine.ID_LABEL_CHINESE_DAY_HOUR_MIN_SEC_TEXT,
                t.Days,
                t.Hours,
                t.Minutes,
                t.Seconds
            ),
            FormatTimeType.ChineseMinSecType => texts.GetText(TextDefine.ID_LABEL_CHINESE_MIN_SEC_TEXT, t.Minutes, t.Seconds),
            FormatTimeType.DayToHourMinSecType => string.Join(fenge, Two(allHours), min, sec),
            _ => "",
        };
    }

    private static int DayOf(long utcTime) => (int)Math.Floor((UTCToSvrLocalSec(utcTime) - Params.Int(FuncIdDef.DayResetTime)) / Day);

    private static int HomeOffsetAt(long utcTime) =>
        (int)Time.clock.LocalTimeZone.GetUtcOffset(DateTimeOffset.FromUnixTimeSeconds(utcTime)).TotalSeconds;

    private static string Two(int number) => number.ToString("D2", CultureInfo.InvariantCulture);

    private static string Plain(int number) => number.ToString(CultureInfo.InvariantCulture);
}
