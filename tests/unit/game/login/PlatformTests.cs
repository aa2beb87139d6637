/*
 * Checks the voice messages, the JSON and the agreement text that go between the game and a
 * platform. VoiceImImp works through the static ZavLib.VoicePackage, which a test replaces with
 * SlowVoice: that one notes what is fetched and played, and a download ends when the test calls
 * OnDownloaded.
 */
namespace Holm.Game.Tests.Login;

/// <summary>The bridges to a platform, against ones that answer when the test says so.</summary>
public sealed class PlatformTests : IDisposable
{
    private readonly EngineHost m_engine = EngineHost.Silent();
    /// <summary>
    /// The package is static, so Dispose has to put back the one that was there before the test.
    /// </summary>
    private readonly IVoicePackage? m_before = ZavLib.VoicePackage;

    public PlatformTests() => TestGame.Start();

    public void Dispose()
    {
        ZavLib.VoicePackage = m_before;
        m_engine.Dispose();
    }

    [Fact]
    public void A_voice_waits_for_the_login_and_only_the_last_one_is_played()
    {
        var (package, voice, ends) = (new SlowVoice(), new VoiceImImp(), new List<bool>());
        ZavLib.VoicePackage = package;
        voice.Init("7", "", "", 0, 0);
        voice.SetPlayCompleteCallback(ends.Add);

        voice.StartPlayAudio("1", "first");
        Assert.Empty(package.Fetched);
        // The first request was held back until now: the login fetches it, and the second one is
        // fetched at once.
        voice.OnLogin(0, "7");
        voice.StartPlayAudio("2", "second");
        Assert.Equal(["first", "second"], package.Fetched.Select(static each => each.Url));

        package.Fetched.ForEach(each => voice.OnDownloaded(0, each.Url, each.Path));
        // Both downloads end in the order of their requests, yet only the later request may sound,
        // and the two bring a single callback.
        Assert.Equal([$"{UserData.folder}/Voice/2.amr"], package.Played);
        Assert.Single(ends);
    }

    [Fact]
    public void Json_of_a_dictionary_holds_any_text()
    {
        // Quote, backslash and line break all need escaping in JSON. The text serves as key and as
        // value, so both sides are tried.
        const string Odd = "a\"b\\c\n";
        Assert.Equal(
            Odd,
            DJson.Deserialize(ZavLibNative.ConvertDictionaryToJson(new() { [Odd] = Odd, ["k"] = "v" }))!.GetStringDataByKey(Odd)
        );
        Assert.Equal("{}", ZavLibNative.ConvertDictionaryToJson([]));
    }

    /// <summary>
    /// A paragraph takes 15 lines. At exactly 30 an empty third one follows the two full ones.
    /// </summary>
    [Theory]
    [InlineData(14, new[] { 14 })]
    [InlineData(30, new[] { 15, 15, 0 })]
    [InlineData(31, new[] { 15, 15, 1 })]
    public void The_agreement_is_cut_into_paragraphs(int lines, int[] expected) =>
        Assert.Equal(
            expected,
            UserPrivacyUI.SplitParagraphs(string.Join('\n', Enumerable.Repeat("x", lines))).Select(static text => text.Count('x'))
        );

    private sealed class SlowVoice : DesktopVoice
    {
        public List<(string Url, string Path)> Fetched { get; } = [];
        public List<string> Played { get; } = [];

        public override int Login(string userID, string password, string token) => 0;

        protected override bool Fetch(string url, string path)
        {
            // Noting the call and returning true leaves the download pending until the test
            // reports its end.
            Fetched.Add((url, path));
            return true;
        }

        protected override void Sound(string path) => Played.Add(path);
    }
}
