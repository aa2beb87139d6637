using System.Text.RegularExpressions;

namespace Holm.Game;

/// <summary>Every text that a player sees, by its id, and numbers in the words of the game's language.</summary>
public sealed partial class TextConfigMgr : Singleton<TextConfigMgr>
{
    private const int Thousand = 1_000,
        Myriad = 10_000;

    private readonly ResDictionary<int, TextConfig> m_allText = new(row => (int)row.ID);

    [GeneratedRegex("<cid=([0-9]*)>(.*?)</cid>")]
    private static partial Regex TextColorRegex { get; }

    public string GetText(TextDefine id) => GetText((int)id);

    public string GetText(uint id) => GetText((int)id);

    public string GetText(TextDefine id, params object?[]? args) => GetText((int)id, args);

    /// <summary>Null when there is no such text.</summary>
    public string? FindText(int id) => m_allText.Find(id) is null ? null : GetText(id);

    /// <summary>"id:" and the id when there is no such text.</summary>
    public string GetText(int id) =>
        m_allText.Find(id) is { } row ? WithoutColorTags(row.Content) : string.Create(CultureInfo.InvariantCulture, $"id:{id}");

    /// <summary>The text with its arguments; unformatted when it expects another number of them.</summary>
    public string GetText(int id, params object?[]? args)
    {
        var text = GetText(id);
        if (args == null || m_allText.Find(id) is not { } row)
            return text;
        if (row.ArgNum == args.Length)
            return TextFormat.Fill(text, args);
        DLogger.Error("invalid string arg num, strId[{0}] config num[{1}] input num[{2}]", id, row.ArgNum, args.Length);
        return text;
    }

    /// <summary>What the server's answer tells the player; empty when all went well.</summary>
    public string GetText(ProtoResult result)
    {
        if (result.Ret == 0)
            return "";
        if (m_allText.Find(result.Ret) is not { } row)
            return TextFormat.Fill("Error msg not in textConf, id:{0}", result.Ret);
        if (row.ArgNum == result.ParamCnt)
            return result.ParamCnt > 0 ? TextFormat.Fill(row.Content, result.Params[..result.ParamCnt]) : row.Content;
        DLogger.Error("param count[{0}] server res param count[{1}]", row.ArgNum, result.ParamCnt);
        return row.Content;
    }

    /// <summary>Ten-thousands and hundred-millions with at most two decimals, cut off; thousands on demand. The format isn't looked at.</summary>
    public string Numdispose(ulong tempNum, string format, bool isNeedThousand) => ShortNumber("", tempNum, isNeedThousand);

    public string Numdispose(int tempNum, string format) => ShortNumber(tempNum < 0 ? "-" : "", (ulong)Math.Abs((long)tempNum), false);

    /// <summary>A number with k, m or b and at most one decimal, cut off.</summary>
    public static string LetterDispose(ulong tempNum) =>
        tempNum switch
        {
            < 1_000 => Plain(tempNum),
            < 1_000_000 => Cut(tempNum / 1e3f, 1) + "k",
            < 1_000_000_000 => Cut(tempNum / 1e6f, 1) + "m",
            _ => Cut(tempNum / 1e9f, 1) + "b",
        };

    public string GetThousandFormatStr(ulong val) =>
        val <= 100_000 ? Plain(val) : GetText(TextDefine.ID_LABEL_COMM_MONEY_WAN, val / Myriad);

    public string Floatdispose(float tempNum, string format) => TextFormat.Fill(format, tempNum);

    /// <summary>A Chinese numeral of 0 to 99. A language that has no word for the ten takes plain digits.</summary>
    public string NumberToChinese(int number)
    {
        var ten = GetText(TextDefine.ID_LABEL_TEN);
        if (number < 0 || ten == "10")
            return number.ToString(CultureInfo.InvariantCulture);
        if (number < 10)
            return OneNumToChinese(number);
        if (number > 99)
            return OneNumToChinese(Plain((ulong)number)[0] - '0');
        var (tens, ones) = Math.DivRem(number, 10);
        return (tens > 1 ? OneNumToChinese(tens) : "") + ten + (ones > 0 ? OneNumToChinese(ones) : "");
    }

    /// <summary>Digit by digit, as years are read.</summary>
    public string NumToChineseLikeYear(int num) =>
        num <= 0 ? "" : string.Concat(Plain((ulong)num).Select(digit => OneNumToChinese(digit - '0')));

    public string OneNumToChinese(int singleNum) => GetText(TextDefine.ID_LABEL_ZERO + singleNum);

    private string ShortNumber(string sign, ulong number, bool isNeedThousand)
    {
        string Amount(TextDefine unit, float amount) => GetText(unit, sign + Cut(amount, 2));

        if (isNeedThousand && number is >= Thousand and < 100_000_000)
            return Amount(TextDefine.ID_LABEL_COMM_THOUSAND, number / (float)Thousand);
        if (number < Myriad)
            return sign + Plain(number);

        // A language that writes a myriad as ten thousands has a word for the million. What would round up to one is one.
        if (number is >= 999_995 and < 100_000_000 && Amount(TextDefine.ID_LABEL_COMM_MYRIAD, 1).Contains("10"))
            return GetText(
                TextDefine.ID_LABEL_COMM_BILLION,
                FormattableString.Invariant($"{sign}{Math.Max(number, 1_000_000) / 10_000 / 10_000m}")
            );
        if (number < 100_000_000)
            return Amount(TextDefine.ID_LABEL_COMM_MYRIAD, number / (float)Myriad);
        return Amount(TextDefine.ID_LABEL_COMM_BILLION, number / (float)Myriad / Myriad);
    }

    private static string Cut(float number, int decimals)
    {
        var text = TextFormat.Number(ZavMath.NormalizeFloat(number));
        var point = text.IndexOf('.');
        return point < 0 ? text : text[..Math.Min(text.Length, point + 1 + decimals)];
    }

    private static string Plain(ulong number) => number.ToString(CultureInfo.InvariantCulture);

    private static string WithoutColorTags(string text) => text.Contains("<cid=") ? TextColorRegex.Replace(text, "$2") : text;
}
