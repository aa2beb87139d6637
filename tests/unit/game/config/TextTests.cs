/*
 * Checks how rows of the text table are filled with arguments and how numbers are shortened into
 * strings with a unit. The constructor switches the culture to decimal commas, puts a small text
 * table in place and only then creates the manager; Dispose puts the culture back. Some tests go
 * through the manager, others call TextFormat directly, and the expected strings have a decimal
 * point in both.
 */
namespace Holm.Game.Tests.Config;

public sealed class TextTests : IDisposable
{
    private readonly TableFiles m_files = new();
    private readonly CultureInfo m_culture = CultureInfo.CurrentCulture;
    private readonly TextConfigMgr m_texts;

    public TextTests()
    {
        // A machine set to decimal commas must not show.
        var commas = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        // The invariant culture is read-only, so the separator can be changed only on a clone.
        commas.NumberFormat.NumberDecimalSeparator = ",";
        CultureInfo.CurrentCulture = commas;

        m_files.Put(
            Text(1, 0, "A<cid=3>B</cid>C<cid=12>D</cid>"),
            Text(2, 1, "{0} left"),
            Text(3, 1, "{0} of {1}"),
            Text(4, 2, "<cid=1>{0}</cid>/{1}"),
            Text((uint)TextDefine.ID_LABEL_COMM_MONEY_WAN, 1, "{0}W"),
            Text((uint)TextDefine.ID_LABEL_COMM_THOUSAND, 1, "{0}T"),
            Text((uint)TextDefine.ID_LABEL_COMM_MYRIAD, 1, "{0}M"),
            Text((uint)TextDefine.ID_LABEL_COMM_BILLION, 1, "{0}B")
        );
        m_texts = new TextConfigMgr();
    }

    public void Dispose()
    {
        CultureInfo.CurrentCulture = m_culture;
        m_files.Dispose();
    }

    [Fact]
    public void Texts_lose_their_colours_and_take_their_arguments()
    {
        Assert.Equal("ABCD", m_texts.GetText(1));
        // No row has the id 123, so the id itself becomes the text, and nothing is logged.
        Assert.Equal("id:123", m_texts.GetText(123));
        Assert.Equal("2.5 left", m_texts.GetText(2, 2.5f));
        Assert.Equal("7/x", m_texts.GetText(4, 7, "x"));
        // One argument matches the row's ArgNum of 1, so no error is logged, but {1} cannot be
        // filled and the whole pattern comes back untouched.
        Assert.Equal("{0} of {1}", m_texts.GetText(3, 7)); // It has a placeholder too many.
        Assert.Empty(m_files.Log);
        // Two arguments against an ArgNum of 1 are logged and the pattern is returned unfilled.
        // The log was checked to be empty just before, because the next check compares all of it.
        Assert.Equal("{0} left", m_texts.GetText(2, 7, 8));
        Assert.Equal(["ERROR invalid string arg num, strId[2] config num[1] input num[2]"], m_files.Log);
    }

    [Theory]
    [InlineData(0, 0, "")]
    [InlineData(5, 0, "Error msg not in textConf, id:5")]
    [InlineData(2, 1, "ab left")]
    [InlineData(2, 0, "{0} left")]
    [InlineData(1, 0, "A<cid=3>B</cid>C<cid=12>D</cid>")]
    public void A_server_result_becomes_a_message(int ret, byte paramCnt, string message)
    {
        var result = new ProtoResult { Ret = ret, ParamCnt = paramCnt };
        // The parameter is set in all cases, so the case of text 2 with a count of 0 shows that
        // ParamCnt decides whether it is used. Text 1 keeps its colour tags here, unlike in
        // GetText by id.
        result.Params[0] = "ab";
        Assert.Equal(message, m_texts.GetText(result));
    }

    /// <summary>
    /// The unit is chosen before rounding: 99,999,999 / 10,000 = 9999.9999 is written as 10000M,
    /// not as 1B. Trailing zeros are dropped, so 15,000 gives 1.5M.
    /// </summary>
    [Theory]
    [InlineData(999, "999")]
    [InlineData(9_999, "9999")]
    [InlineData(10_000, "1M")]
    [InlineData(12_345, "1.23M")]
    [InlineData(15_000, "1.5M")]
    [InlineData(99_999_999, "10000M")]
    [InlineData(100_000_000, "1B")]
    [InlineData(1_000_000_000_000_000, "10000000B")]
    [InlineData(-5, "-5")]
    [InlineData(-12_345, "-1.23M")]
    public void Numbers_take_a_unit(long number, string text) =>
        Assert.Equal(text, number is < 0 or > int.MaxValue ? Signed(number) : m_texts.Numdispose((ulong)number, "{0:0.00}", false));

    /// <summary>
    /// The placeholder multiplies by ten, so 1.23 becomes 12.3. Strings that hold a number are
    /// converted too; one that does not leaves the pattern as it was.
    /// </summary>
    [Theory]
    [InlineData("1.23", "12.3K")]
    [InlineData("10000", "100000K")]
    [InlineData(12ul, "120K")]
    [InlineData("many", "{0:*10}K")]
    public void A_language_of_thousands_converts_the_unit(object number, string text) =>
        Assert.Equal(text, TextFormat.Fill("{0:*10}K", number));

    /// <summary>
    /// The singular is taken for exactly 1, also as a string, a float or inside colour tags, which
    /// stay in the output. 1K and 21 take the plural.
    /// </summary>
    [Theory]
    [InlineData(0, "0 coins, all 0")]
    [InlineData(1, "1 coin, all 1")]
    [InlineData("1", "1 coin, all 1")]
    [InlineData(1f, "1 coin, all 1")]
    [InlineData("<color=#ED4D4D>1</color>", "<color=#ED4D4D>1</color> coin, all <color=#ED4D4D>1</color>")]
    [InlineData("1K", "1K coins, all 1K")]
    [InlineData(21, "21 coins, all 21")]
    public void A_word_fits_its_number(object number, string text) =>
        Assert.Equal(text, TextFormat.Fill("{0} {0:coin|coins}, all {0}", number));

    /// <summary>
    /// The argument is the percentage taken off: 100 - 15 = 85 percent is left, which is 8.5
    /// tenths.
    /// </summary>
    [Theory]
    [InlineData(50, "5折")]
    [InlineData(15, "8.5折")]
    public void A_discount_reads_as_what_is_left_of_the_price(int percentOff, string text) =>
        Assert.Equal(text, TextFormat.Fill("{0:tenths}折", percentOff));

    [Fact]
    public void Thousands_are_a_unit_on_demand()
    {
        Assert.Equal("5T", m_texts.Numdispose(5_000ul, "", true));
        Assert.Equal("999", m_texts.Numdispose(999ul, "", true));
        Assert.Equal("100000", m_texts.GetThousandFormatStr(100_000));
        // 123,456 / 10,000 = 12.3456 loses its decimals, while 100,000 above is still written in
        // full.
        Assert.Equal("12W", m_texts.GetThousandFormatStr(123_456));
    }

    /// <summary>
    /// The single decimal is cut, not rounded: 999,999 gives 999.9k and never reaches 1000k.
    /// </summary>
    [Theory]
    [InlineData(999, "999")]
    [InlineData(1_000, "1k")]
    [InlineData(1_250, "1.2k")]
    [InlineData(999_999, "999.9k")]
    [InlineData(2_000_000, "2m")]
    [InlineData(3_400_000_000, "3.4b")]
    public void Numbers_take_a_letter(ulong number, string text) => Assert.Equal(text, TextConfigMgr.LetterDispose(number));

    /// <summary>
    /// In floats 0.15 * 100 lies slightly above 15, and the text must hide that. Large values keep
    /// seven significant digits, and small ones must not turn into an exponent.
    /// </summary>
    [Theory]
    [InlineData(0.15f * 100f, "15")]
    [InlineData(0.5f, "0.5")]
    [InlineData(120f, "120")]
    [InlineData(12_345_678f, "12345680")]
    [InlineData(0.00001f, "0.00001")]
    public void Floats_read_as_plain_digits(float number, string text)
    {
        Assert.Equal(text, TextFormat.Number(number));
        Assert.Equal(text + "%", m_texts.Floatdispose(number, "{0}%"));
    }

    /// <summary>
    /// Ten to nineteen have no leading one and round tens no trailing zero. Where the text for ten
    /// is "10", 15 must read "15" and not "105".
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(7, "7")]
    [InlineData(10, "十")]
    [InlineData(15, "十5")]
    [InlineData(20, "2十")]
    [InlineData(35, "3十5")]
    [InlineData(15, "15", "10")]
    public void Chinese_numerals_are_spelled(int number, string text, string ten = "十")
    {
        var digits = Enumerable
            .Range(0, 11)
            .Select(digit => Text((uint)(TextDefine.ID_LABEL_ZERO + digit), 0, digit < 10 ? digit.ToString() : ten));
        m_files.Put(digits.ToArray());
        var texts = new TextConfigMgr();
        Assert.Equal(text, texts.NumberToChinese(number));
        Assert.Equal("2024", texts.NumToChineseLikeYear(2024));
    }

    /// <summary>
    /// Negative numbers need the int overload, so cases below int.MinValue would be cut by the
    /// cast.
    /// </summary>
    private string Signed(long number) => number < 0 ? m_texts.Numdispose((int)number, "") : m_texts.Numdispose((ulong)number, "", false);

    private static TextConfig Text(uint id, short argNum, string content) =>
        new()
        {
            ID = id,
            ArgNum = argNum,
            Content = content,
        };
}
