/*
 * Pins down the results of small static helpers for time, rounding, random draws, hashing, text
 * ciphers, JSON and start-up settings. The constructor registers the JSON implementation that
 * DJson works with. The cipher key is static state in BaseConfigInfo, so it is remembered before a
 * test runs and put back in Dispose.
 */
namespace Holm.Game.Tests.App;

/// <summary>Small helpers where a slip would go unnoticed for long.</summary>
public sealed class UtilTests : IDisposable
{
    /// <summary>
    /// Read by a field initialiser, which runs before the constructor and before a test sets its
    /// own key.
    /// </summary>
    private readonly string? m_keyBefore = BaseConfigInfo.EncryptionIV;

    public UtilTests() => DJson.RegistImp(new JsonImp());

    public void Dispose() => BaseConfigInfo.EncryptionIV = m_keyBefore;

    /// <summary>
    /// A null type selects the automatic format, which shows hours only past 3600 seconds. 90061
    /// seconds are one day, 1:01:01: HourMinSecType drops the day, while DayToHourMinSecType turns
    /// it into 24 more hours. 59.128 is cut to 12 hundredths.
    /// </summary>
    [Theory]
    [InlineData(3600, " : ", null, "60 : 00")]
    [InlineData(3601, " : ", null, "01 : 00 : 01")]
    [InlineData(90061, ":", FormatTimeType.HourMinSecType, "01:01:01")]
    [InlineData(90061, ":", FormatTimeType.DayToHourMinSecType, "25:01:01")]
    [InlineData(59.128, ":", FormatTimeType.SecMillType, "59:12")]
    [InlineData(5400, ":", FormatTimeType.TotalHorType, "1.5")]
    [InlineData(5400, ":", FormatTimeType.DayHourMinSecType, "01:30:00")]
    public void Durations_read_as_they_should(double seconds, string between, FormatTimeType? type, string text) =>
        Assert.Equal(
            text,
            type == null ? TimeUtil.GetFormatTimeAuto((float)seconds) : TimeUtil.GetFormatTime(seconds, type.Value, between)
        );

    /// <summary>
    /// The hour is given in seconds and moves the start of the day. With 18,000 (five o'clock),
    /// 100,000 falls in day 0 (82,000 / 86,400) and 300,000 in day 3 (282,000 / 86,400), so the
    /// difference is 3; counted from midnight it would be 2. The order of the two times does not
    /// matter.
    /// </summary>
    [Theory]
    [InlineData(86399, 86400, 0, 1)]
    [InlineData(86400, 86399, 0, 1)]
    [InlineData(0, 86399, 0, 0)]
    [InlineData(100_000, 300_000, 18_000, 3)]
    public void Days_begin_at_their_hour(uint from, uint to, uint hour, uint days) =>
        Assert.Equal(days, TimeUtil.CalcDiffDay(from, to, hour));

    [Fact]
    public void Halves_round_to_even()
    {
        Assert.Equal([2, 4, -2, -4], new[] { 2.5f, 3.5f, -2.5f, -3.5f }.Select(ZavMath.RoundToInt));
        Assert.Equal(0.012f, ZavMath.NormalizeFloat(0.0125f));
    }

    [Fact]
    public void Drawn_without_putting_back_each_item_comes_once_and_weightless_ones_never()
    {
        List<(string name, uint weight)> items = [("none", 0), ("a", 5), ("b", 5), ("none", 0), ("c", 5)];
        // Nine are asked for but three have weight, so the draw has to end early. It is repeated
        // because a single lucky draw would prove little.
        for (var i = 0; i < 50; i++)
            Assert.Equal(["a", "b", "c"], ZavUtil.RandomItem(items, 9, item => item.weight, false).Select(item => item.name).Order());
    }

    [Fact]
    public void The_hash_behind_stored_keys_never_changes() => Assert.Equal(1099313834, DEngineUtil.GetHashCodeByString("abc"));

    [Theory]
    [InlineData("")]
    [InlineData("ten more letters than a block")]
    [InlineData("中文")]
    public void A_text_comes_back_from_its_cipher_only_with_the_same_key(string text)
    {
        BaseConfigInfo.EncryptionIV = "0123456789abcdef";
        var sealedText = DStringUtil.DoxxV2(text);
        Assert.Equal(text, DStringUtil.DexxV2(sealedText));
        Assert.Null(DStringUtil.DexxV2("zz"));
        BaseConfigInfo.EncryptionIV = "fedcba9876543210";
        // The two short texts skip the check with the other key.
        if (text.Length > 10)
            Assert.Null(DStringUtil.DexxV2(sealedText));
    }

    [Fact]
    public void Json_keeps_its_types_and_its_order()
    {
        var read = DJson.Deserialize("\uFEFF{\"n\":5,\"f\":5.0,\"big\":99999999999999999999,\"none\":null,\"list\":[1,[2]]}")!;
        // A number too large for 64 bits reads as 0, and a null as a null string. A value of the
        // wrong kind throws instead: 5 is no string, and 5.0 is no int although it is whole.
        Assert.Equal(
            (5, 5L, 0L, null),
            (read.GetIntDataByKey("n"), read.GetInt64DataByKey("n"), read.GetInt64DataByKey("big"), read.GetStringDataByKey("none"))
        );
        Assert.Throws<InvalidCastException>(() => read.GetStringDataByKey("n"));
        Assert.Throws<InvalidCastException>(() => read.GetIntDataByKey("f"));
        Assert.Equal(2, read.GetJsonDataByKey("list")!.GetJsonDataByIndex(1)!.GetIntDataByIndex(0));
        Assert.Null(DJson.Deserialize("5"));
        Assert.Null(DJson.Deserialize("{\"n\":"));

        var written = new DJsonData();
        written.AddDictData("n", 3);
        written.AddDictData("s", "\"é\n");
        // Keys keep the order in which they were added, and letters outside ASCII are escaped. An
        // empty object gives null, not "{}".
        Assert.Equal("{\"n\":3,\"s\":\"\\\"\\u00e9\\n\"}", DJson.Serialize(written));
        Assert.Null(DJson.Serialize(new DJsonData()));
    }

    [Fact]
    public void The_start_up_settings_fall_back_where_the_file_is_silent()
    {
        // 4294967297 is 2^32 + 1, so the stage wraps to 1 in 32 bits. The missing ad setting falls
        // back to "0".
        Assert.True(BaseConfigInfo.Init("", """{"channel":"holm","stage":4294967297,"hide_fps":2,"version":"1.0.2"}""", out _));
        Assert.Equal(
            ("holm", 1, false, "1.0.2", "0"),
            (BaseConfigInfo.PlatformName, BaseConfigInfo.CltStage, BaseConfigInfo.showFps, BaseConfigInfo.Version, BaseConfigInfo.HaveAdLib)
        );
        BaseConfigInfo.AbVersion = "3";
        (BaseConfigInfo.VerCheckUrl, BaseConfigInfo.Program) = ("B", "p");
        Assert.Equal(
            "B?channel=holm&real_channel=&ver=1.0.2.3&lua=0&stage=1&repairClient=0&pid=0&haveHotIl2cpp=0&program=p",
            DPlatform.GetCheckVersionUrl(false)
        );
        BaseConfigInfo.AbVersion = null;
        // An empty object has to undo the hidden frame rate of the first Init, not keep it.
        Assert.True(BaseConfigInfo.Init("", "{}", out _));
        Assert.True(BaseConfigInfo.showFps);
        Assert.False(BaseConfigInfo.Init("", "no json", out var error));
        Assert.Equal("parse config json error", error);
    }
}
