/*
 * Builds a date text from the parts that a bit mask selects, in the fixed order from year to
 * second.
 */
namespace Holm.Game;

public static partial class TimeUtil
{
    /// <summary>The chosen parts of a date, each followed by its word; null without a choice.</summary>
    public static string? GetDateFormat(uint time, DateFormatParam? param, bool toSvrLocalTime)
    {
        if (param == null)
            return null;
        var date = toSvrLocalTime ? UTCToSvrLocalDateTime(time) : InitTime.AddSeconds(time);
        var texts = TextConfigMgr.Instance;
        // The order sets the mask bits: year is bit 0, second is bit 5. Month and day get two
        // digits only on request, the time of day always asks for them.
        ReadOnlySpan<(int number, string word, bool twoDigits)> parts =
        [
            (date.Year, param.strYear, false),
            (date.Month, param.strMonth, param.showDouble),
            (date.Day, param.strDay, param.showDouble),
            (date.Hour, param.strHour, true),
            (date.Minute, param.strMin, true),
            (date.Second, param.strSec, true),
        ];
        var text = new System.Text.StringBuilder();
        for (var i = 0; i < parts.Length; i++)
        {
            // A mask of 6, binary 110, keeps month and day. A mask of 0 skips all parts and gives
            // an empty text, not null.
            if ((param.mask >> i & 1) == 0)
                continue;
            var (number, word, twoDigits) = parts[i];
            // Chinese numerals ignore the two-digit choice, and only the year has its own way of
            // being written.
            if (param.numToChinese)
                text.Append(i == 0 ? texts.NumToChineseLikeYear(number) : texts.NumberToChinese(number));
            else
                text.Append(twoDigits ? Two(number) : Plain(number));
            text.Append(word);
        }
        return text.ToString();
    }
}
