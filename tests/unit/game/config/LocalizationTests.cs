/*
 * Checks what LocalizationManager makes of the region, the device and config/localization.json:
 * language, voice settings, price texts and translation requests. A LocalServer plays the
 * translation service, notes each request in m_request and replies with m_answer, while Device
 * answers for the platform library. Region, JSON and platform library are static, so they are set
 * before a test makes its manager.
 */
using System.Net;
using System.Reflection;
using System.Text;
using Holm.Tests;

namespace Holm.Game.Tests.Config;

public sealed class LocalizationTests : IDisposable
{
    private readonly TableFiles m_files = new();
    private readonly EngineHost m_engine = EngineHost.Silent();
    private readonly LocalServer m_server;
    private readonly List<string> m_request = [];
    private string m_answer = "";

    public LocalizationTests()
    {
        DJson.m_imp = new JsonImp();
        SetDevice("", "");
        // A test that starts the game leaves the area of the game's own settings.
        BaseConfigInfo.LocalAreaType = LocalAreaType.CN;
        // The server comes first because its address goes into the file. The only voice key in the
        // file is the one for TW.
        m_server = new LocalServer(Answer);
        m_files.WriteBytes(
            "config/localization.json",
            Encoding.UTF8.GetBytes(
                $$$"""{"translation": {"address": "{{{m_server.address}}}translate?api-version=3.0", "key": "k1", "key_us": "k2"}, "voice": {"app_key_tw": "a"}}"""
            )
        );
    }

    public void Dispose()
    {
        m_server.Dispose();
        m_engine.Dispose();
        m_files.Dispose();
        // This is static and would otherwise reach later tests.
        DZavLib.m_imp = null;
    }

    [Theory]
    [InlineData(LocalAreaType.CN, "cn", false, 0, 0)]
    [InlineData(LocalAreaType.TW, "cht", true, 3, 5)]
    [InlineData(LocalAreaType.US, "en", true, 2, 4)]
    [InlineData(LocalAreaType.INDO, "en", true, 0, 0)]
    [InlineData(LocalAreaType.JP, "jp", true, 0, 0)]
    public void A_region_has_its_language_and_voice_server(LocalAreaType area, string language, bool isForeign, int zone, int speech)
    {
        BaseConfigInfo.LocalAreaType = area;
        var manager = new LocalizationManager();
        Assert.Equal((language, isForeign), (manager.CurrentLanguageName, manager.NeedTranslate));
        // Making the manager also stores its language; a -1 here would mean that nothing was
        // stored.
        Assert.Equal((int)manager.CurrentLanguageType, StoredSettings.GetInt("select_language_type", -1));
        var voice = manager.GetVoiceInitCfg();
        Assert.Equal((zone, speech, area == LocalAreaType.TW ? "a" : ""), (voice.serverZone, voice.speechLanguage, voice.appKey));
    }

    /// <summary>
    /// In KR the part before the bar decides, and the bar has to be there: "KR|x" gives won, "KR"
    /// dollars. In TW the whole text has to be "TW". In CN the text that was passed in stays.
    /// </summary>
    [Theory]
    [InlineData(LocalAreaType.KR, "KR|x", "won")]
    [InlineData(LocalAreaType.KR, "US|x", "dollars")]
    [InlineData(LocalAreaType.KR, "KR", "dollars")]
    [InlineData(LocalAreaType.KR, "", "dollars")]
    [InlineData(LocalAreaType.TW, "TW", "won")]
    [InlineData(LocalAreaType.TW, "TW|x", "dollars")]
    [InlineData(LocalAreaType.CN, "US|x", "yuan")]
    public void Prices_follow_the_country_of_the_shop(LocalAreaType area, string country, string shown)
    {
        BaseConfigInfo.LocalAreaType = area;
        SetDevice("", country);
        var text = "yuan";
        new LocalizationManager().GetMoneyShowText(ref text, "dollars", "won");
        Assert.Equal(shown, text);
    }

    /// <summary>
    /// An empty list, a wrong type, an error object and an empty body all have to end in null
    /// without an exception.
    /// </summary>
    [Theory]
    [InlineData("""[{"translations": [{"text": "你好", "to": "zh"}]}]""", "你好")]
    [InlineData("""[{"translations": []}]""", null)]
    [InlineData("""[{"translations": 5}]""", null)]
    [InlineData("""{"error": {"code": 401000}}""", null)]
    [InlineData("", null)]
    public void A_text_is_sent_to_be_translated(string answer, string? translated)
    {
        m_answer = answer;
        // Only the part before the hyphen is sent, escaped so that its & and = can't add a
        // parameter to the query.
        SetDevice("zh&a=1-TW", "");
        string? got = null;
        var steps = new LocalizationManager().Translate("a \"b\"", text => got = text);
        // Runs the coroutine by hand. The engine steps until the current wait is done, but after
        // 1000 steps with 5 ms between them the loop moves on regardless.
        while (steps.MoveNext())
            for (var i = 0; i < 1000 && !((IWait)steps.Current!).isDone; i++, Thread.Sleep(5))
                m_engine.Step();
        // The last item is an id for tracing, which can't be known beforehand, so only its form is
        // checked below.
        Assert.Equal(
            ["POST", "/translate?api-version=3.0&to=zh%26a%3D1", "application/json", "k1", """[{"Text":"a \"b\""}]"""],
            m_request[..^1]
        );
        Assert.True(Guid.TryParseExact(m_request[^1], "D", out _));
        Assert.Equal(translated, got);
    }

    private async Task Answer(HttpListenerContext context)
    {
        var request = context.Request;
        // The request is noted before the response closes, so m_request is complete once the
        // client has its answer. The order here is the one the test compares.
        m_request.AddRange([
            request.HttpMethod,
            request.RawUrl!,
            request.ContentType!,
            request.Headers["Ocp-Apim-Subscription-Key"]!,
            await new StreamReader(request.InputStream).ReadToEndAsync(),
            request.Headers["X-ClientTraceId"]!,
        ]);
        context.Response.Close(Encoding.UTF8.GetBytes(m_answer), false);
    }

    private static void SetDevice(string language, string country)
    {
        // The proxy implements IZavLib and derives from Device, so one object can both take the
        // answers and be handed to the game.
        var device = DispatchProxy.Create<IZavLib, Device>();
        ((Device)(object)device).Answers = new()
        {
            [nameof(IZavLib.GetLocaleLanguage)] = language,
            [nameof(IZavLib.GetSdkCountryInfo)] = country,
        };
        DZavLib.m_imp = device;
    }

    /// <summary>Answers the two questions that matter here.</summary>
    public class Device : DispatchProxy
    {
        public Dictionary<string, object> Answers = [];

        /// <summary>
        /// A method without an entry in Answers throws a KeyNotFoundException.
        /// </summary>
        protected override object? Invoke(MethodInfo? method, object?[]? args) => Answers[method!.Name];
    }
}
