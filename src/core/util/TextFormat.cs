using System.Globalization;
using System.Text.RegularExpressions;

namespace Holm.Core;

/// <summary>Fills the placeholders of texts. Numbers look alike on every machine, whatever its language.</summary>
public static partial class TextFormat
{
    private static readonly Numbers s_numbers = new();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag { get; }

    /// <summary>The text with {0}, {1} ... filled in; as it stands when its placeholders don't fit the arguments.</summary>
    public static string Fill(string text, params object?[] args)
    {
        try
        {
            return string.Format(s_numbers, text, args);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            return text;
        }
    }

    /// <summary>A description of an item, of which the first parameters are in use.</summary>
    public static string Describe(string desc, int paramCnt, float param1, float param2, float param3) =>
        paramCnt switch
        {
            < 0 => "",
            0 => desc,
            1 => Fill(desc, param1),
            2 => Fill(desc, param1, param2),
            _ => Fill(desc, param1, param2, param3),
        };

    /// <summary>Plain digits, of which seven count: 0.15f * 100 reads 15, not 15.000001.</summary>
    public static string Number(float value) =>
        MathF.Abs(value) < 1e28f
            ? ((decimal)value).ToString("0.############################", CultureInfo.InvariantCulture)
            : value.ToString("G7", CultureInfo.InvariantCulture);

    /// <summary>
    /// Also knows {0:piece|pieces}, the word that fits the number; {0:*10}: languages that count in thousands multiply what comes in
    /// ten-thousands; and {0:tenths}, what a discount of so many per cent leaves, as Chinese shops write it.
    /// </summary>
    private sealed class Numbers : IFormatProvider, ICustomFormatter
    {
        private const string Tenths = "tenths";

        public object? GetFormat(Type? formatType) => formatType == typeof(ICustomFormatter) ? this : null;

        public string Format(string? format, object? arg, IFormatProvider? formatProvider) =>
            arg switch
            {
                _ when format?.Split('|') is [var one, var many] => Tag.Replace(Format("", arg, null), "") == "1" ? one : many,
                not null when format == Tenths => Multiply(100 - Convert.ToDecimal(arg, CultureInfo.InvariantCulture), "0.1"),
                not null when format is ['*', .. var factor] => Multiply(arg, factor),
                float number when string.IsNullOrEmpty(format) => Number(number),
                IFormattable value => value.ToString(format, CultureInfo.InvariantCulture),
                _ => arg?.ToString() ?? "",
            };

        private static string Multiply(object number, string factor) =>
            (Convert.ToDecimal(number, CultureInfo.InvariantCulture) * decimal.Parse(factor, CultureInfo.InvariantCulture)).ToString(
                "0.##",
                CultureInfo.InvariantCulture
            );
    }
}
