/*
 * Tests the update in two ways. In this process, Start builds a silent engine and the start
 * screen, Until steps frames until a condition holds, and Confirm presses the button; the stub
 * server answers from m_spoilt first and from the published version 1.2 otherwise. In processes of
 * their own, Play runs the launcher through a scripted tour, once more for each restart. Both ways
 * keep their store in m_data, and WholeVersion judges what an update left there. The Release is
 * shared by all tests of the class, so whoever changes its folders has to put them back.
 */
using System.Diagnostics;
using System.Reflection;
using System.Text;
using Holm.Content.Pack;

namespace Holm.Startup.Tests;

/// <summary>The start screen against a server that a test can spoil, and the whole program against its own.</summary>
public sealed class UpdateTests : IClassFixture<Release>, IDisposable
{
    /// <summary>
    /// Two of the files in Release.Changed, under the names by which they are both served and
    /// stored.
    /// </summary>
    private const string Module = "Holm.Server.dll.bytes",
        Picture = "pictures_title-plate.ab";

    private readonly Release m_release;
    private readonly WebStub m_server;
    /// <summary>
    /// Answers by path without the leading slash. An entry wins over the honest answer, so clearing
    /// the dictionary mends the server.
    /// </summary>
    private readonly Dictionary<string, byte[]?> m_spoilt = [];
    private EngineHost? m_engine;
    private Transform m_screen = null!;
    /// <summary>
    /// Not readonly, as some tests go through several folders. The engine learns of another one
    /// only at the next Start, while Store follows at once.
    /// </summary>
    private string m_data;

    public UpdateTests(Release release)
    {
        m_release = release;
        m_data = release.NewDataFolder();
        // The lookup is made for each request, so a test can spoil or mend the server while the
        // game is running.
        m_server = new WebStub(path => m_spoilt.TryGetValue(path[1..], out var spoilt) ? spoilt : Honest(path[1..]));
        // Static, so it is set for each test: otherwise the mobile line of one test would make the
        // others ask before they download.
        HolmStartup.Network = static () => NetworkKind.Local;
    }

    /// <summary>
    /// Ends with a separator; the tests append file names to it directly.
    /// </summary>
    private string Store => AssetStore.GetDir(m_data);
    /// <summary>
    /// Empty while the dialog is hidden, even if its node still holds an old text. That lets a test
    /// wait for any dialog with Dialog != "".
    /// </summary>
    private string Dialog =>
        m_screen.Find("ConfirmUI/Frame/Paper/Content") is { sceneObject.activeInHierarchy: true } text
            ? text.GetComponent<Text>()!.text
            : "";
    private string Title => m_screen.Find("LoadingPannel/Title")!.GetComponent<Text>()!.text;

    public void Dispose()
    {
        m_engine?.Dispose();
        // Left set, these static fields would make the start of a later test skip its version
        // check.
        m_server.Dispose();
        (HolmStartParamData.fromGrayUpdate, HolmStartParamData.grayVerInfo) = (false, null);
    }

    [Fact]
    public void An_update_fetches_what_has_changed_and_no_more_and_asks_first_on_a_mobile_line()
    {
        HolmStartup.Network = static () => NetworkKind.Carrier;
        Start();
        Until(() => Dialog.Contains("3 files"));
        // Up to the question only the answer about the version, the root and the two indexes may
        // have been fetched, in this order.
        Assert.Equal(["/version", "/root.bytes", "/index_content.bytes", "/index_code.bytes"], m_server.Asked);

        Confirm();
        Until(() => m_screen.Find("LoadingPannel/Progress")!.sceneObject.activeSelf && Title.Contains("(0%)"));
        Until(() => Dialog.Contains("start anew"));
        // Skips the four requests checked above. What remains must be the changed files, each once
        // and in the order of the list.
        Assert.Equal(Release.Changed.Select(file => "/" + file), m_server.Asked.Skip(4));
        // Files have to travel at less than half their size. The picture, first in the list, is
        // left out, since WebP is compressed already.
        Assert.All(Release.Changed[1..], file => Assert.True(Honest(file)!.Length * 2 < new FileInfo(m_release.Next + file).Length, file));
        Assert.Equal("1.2", WholeVersion());
    }

    /// <summary>
    /// The first word chooses a case in Spoil, the second is a part of the message that the dialog
    /// has to show for it.
    /// </summary>
    [Theory]
    [InlineData("checksum", "arrived damaged")]
    [InlineData("signature", "not signed")]
    [InlineData("module with a fitting checksum", "arrived damaged")]
    [InlineData("name", "unsafe path")]
    [InlineData("name in the archive", "can't be unpacked")]
    [InlineData("cut off", "can't be unpacked")]
    [InlineData("larger than it says", "can't be unpacked")]
    [InlineData("silence", "given up")]
    [InlineData("index", "arrived damaged")]
    [InlineData("no version", "made no sense")]
    public void What_goes_wrong_leaves_the_store_alone_and_can_be_tried_again(string trouble, string words)
    {
        Spoil(trouble);
        Start();
        // Silence is noticed only by a time limit, so in that case the game's clock has to run.
        Until(() => Dialog != "", isPatient: trouble != "silence");
        Assert.Contains(words, Dialog);
        Assert.Equal("1.1", WholeVersion());
        Assert.DoesNotContain(Release.Changed, file => File.Exists(Store + file));
        // Looks through the whole release folder, because a name with "../" would put the file
        // outside the store.
        Assert.Empty(Directory.GetFiles(m_release.Folder, "evil", SearchOption.AllDirectories));

        // The same run has to recover: with the server mended, the button of the dialog tries
        // again without a new Start.
        m_spoilt.Clear();
        Confirm();
        Until(() => Dialog.Contains("start anew"));
        Assert.Equal("1.2", WholeVersion());
    }

    [Theory]
    [InlineData("index", "crc check failed: index_content.bytes")]
    [InlineData("checksum", "checkcrc failed")]
    [InlineData("signature", "not signed")]
    [InlineData("name", "unsafe path")]
    [InlineData("cut off", "decompress failed")]
    [InlineData("silence", "download failed")]
    public void Without_the_texts_a_failure_is_still_one(string trouble, string words)
    {
        Spoil(trouble);
        // The data folder is still empty, so LoadConfig finds no texts in it. Start then mounts
        // the real package but is told not to load them, which leaves the messages that are built
        // into the code.
        Assets.Mount(m_data);
        StartupTextConfigMgr.Instance.LoadConfig();
        Start(hasTexts: false);
        Until(() => Dialog != "", isPatient: trouble != "silence");
        Assert.Contains(words, Dialog);
        Assert.Equal("OK", m_screen.Find("ConfirmUI/GoButton/ButtonConfirm/Title")!.GetComponent<Text>()!.text);
        Assert.Equal("1.1", WholeVersion());
    }

    [Fact]
    public void Ended_in_any_frame_of_the_installation_the_next_start_finds_a_whole_version()
    {
        var found = new List<string>();
        for (var frames = 0; frames < 8; frames++)
        {
            m_data = m_release.NewDataFolder();
            // The round before left the server closed; without this the update would never get as
            // far as installing.
            m_spoilt.Clear();
            Start();
            Until(() => Title.StartsWith("Installing"));
            // Runs the given number of frames into the installation. The Start below disposes of
            // this engine, which is how the game ends here.
            m_engine!.Step(frames: frames);

            // A closed server stops the next start before it fetches anything, so what
            // WholeVersion sees is the store as it was left and repaired, not a second update.
            m_spoilt["version"] = """{"update":3,"err":"Closed"}"""u8.ToArray();
            Start();
            Until(() => Title == "Closed");
            found.Add(WholeVersion());
        }
        // Both versions must turn up, the old one first. If only one did, the eight frames would
        // not reach across the moment at which the store changes over.
        Assert.Equal(["1.1", "1.2"], found.Distinct());
    }

    [Fact]
    public void Killed_at_twenty_moments_of_an_update_the_next_start_finds_a_whole_version_and_ends_with_the_new_one()
    {
        // The moments are counted from the steps of the way, so that they spread over it however fast the machine is.
        string[] steps = ["StreamingAssets/ab/root.bytes", "download/root.bytes", "download/" + Picture, "StreamingAssets/ab/" + Picture];
        // ToArray makes the folders once; a lazy sequence would make new ones each time it is gone
        // through.
        var folders = Enumerable.Range(0, 20).Select(_ => m_release.NewDataFolder()).ToArray();
        Parallel.For(
            0,
            folders.Length,
            new ParallelOptions { MaxDegreeOfParallelism = 4 },
            i =>
            {
                using var program = Process.Start(Program(folders[i], "--silent"))!;
                // Twenty folders share four steps, so each step is waited for five times: folder 6
                // waits for download/ and the picture, as 6 % 4 is 2.
                var step = Path.Combine(folders[i], steps[i % steps.Length]);
                // The installed picture counts as well, in case the file of a step has come and
                // gone between two looks.
                var hasCome = SpinWait.SpinUntil(() => File.Exists(step) || File.Exists(AssetStore.GetDir(folders[i]) + Picture), 60_000);
                Thread.Sleep(Random.Shared.Next(150));
                program.Kill();
                program.WaitForExit();
                // Asserted only after the kill, so that a failure leaves no program running.
                Assert.True(hasCome, step);
            }
        );
        // One after the other, because the engine in this process and its settings are static or
        // shared.
        foreach (var folder in folders)
        {
            m_data = folder;
            m_spoilt["version"] = """{"update":3,"err":"Closed"}"""u8.ToArray();
            Start();
            Until(() => Title == "Closed");
            // The kill came after the changeover, so nothing is left to fetch. Otherwise the
            // mended server has to bring the store to 1.2.
            if (WholeVersion() == "1.2")
                continue;
            m_spoilt.Clear();
            Start();
            Until(() => Dialog.Contains("start anew"));
            Assert.Equal("1.2", WholeVersion());
        }
    }

    [Fact]
    public void The_store_remembers_which_native_library_it_belongs_to()
    {
        // The closed server leaves a store that is set up but not updated, with an engine running
        // that can carry the routines below.
        m_spoilt["version"] = """{"update":3,"err":"Closed"}"""u8.ToArray();
        Start();
        Until(() => Title == "Closed");
        File.WriteAllText(Store + AssetBundlePrepare.NativeLibMd5, "old");
        var prepare = AssetBundlePrepare.Instance;
        // StartRoutine needs frames to get anywhere; the Until after it supplies them. The mark
        // "old" differs from "new", so an update is due until "new" is saved.
        prepare.StartRoutine(prepare.CheckNeedUpdateNativeLib("new"));
        Until(() => prepare.IsNativeLibUpdate);
        prepare.StartRoutine(prepare.SaveNativeLibFile(AssetBundlePrepare.NativeLibMd5, "new"));
        Until(() => File.ReadAllText(Store + AssetBundlePrepare.NativeLibMd5) == "new");
        prepare.StartRoutine(prepare.CheckNeedUpdateNativeLib("new"));
        Until(() => !prepare.IsNativeLibUpdate);
    }

    [Fact]
    public void A_small_package_asks_with_the_version_that_it_took_until_that_is_refused()
    {
        m_spoilt["version"] = """{"update":3,"err":"Closed"}"""u8.ToArray();
        Start();
        // Recorded while the start is still waiting for its answer. On the desktop platform, a
        // refusal leaves the record as it is.
        DSmallPackage.RecordSmallPkgGrayInfo("1.0.0.1.2", "there");
        Until(() => Title == "Closed");
        Assert.True(DSmallPackage.GetSmallPkgGrayInfo(out var version, out var address));
        Assert.Equal(("1.0.0.1.2", "there"), (version, address));

        var desktop = DPlatform.m_imp;
        try
        {
            // From here on the platform says that it is a small package, and the same refusal has
            // to wipe out the record.
            DPlatform.m_imp = DispatchProxy.Create<IPlatform, SmallPackage>();
            Start();
            Until(() => Title == "Closed");
            Assert.False(DSmallPackage.GetSmallPkgGrayInfo(out _, out _));
        }
        finally
        {
            // The platform is static; later tests need the real one.
            DPlatform.m_imp = desktop;
        }
    }

    [Theory]
    [InlineData("en", "Go!!", "Holm Keep")]
    [InlineData("zh", "开始游戏", "霍姆城")]
    public void An_update_without_code_goes_on_into_the_game_without_a_restart_and_in_its_language(
        string language,
        string play,
        string world
    )
    {
        // Packed with the modules of 1.1, so only content differs. That is why the tour has no
        // expect-exit: the game must go on in the same process.
        var published = m_release.PublishNext(Path.Combine(m_release.Installed, "ab"));
        Play(
            $"""
            language {language}
            wait-for MainLoginUI
            expect-text m_textVersion "*1.0.0.1.2*"
            expect-text m_btnStart "{play}"
            wait-for "[{world}*]"
            start
            """,
            published
        );
    }

    [Fact]
    public void Whoever_was_updated_elsewhere_can_go_back_to_the_version_that_his_game_came_with()
    {
        // Here he would only get it again.
        Play(
            """
            wait-for MainLoginUI
            expect @AssetVersionMgr.isUpdated = True
            call ClientConnectWatcher.OfferPackage("Ask for a copy.")
            wait-for "[Ask for a copy.]"
            """,
            m_release.PublishNext(Path.Combine(m_release.Installed, "ab"))
        );
        // Uses the same data folder, so the store still holds 1.2, but nothing is published any
        // more. The way back is therefore open: the game exits once and comes up as 1.1.
        Play(
            """
            wait-for MainLoginUI
            expect-text m_textVersion "*1.0.0.1.2*"
            expect @AssetVersionMgr.isUpdated = True
            call ClientConnectWatcher.OfferPackage("Ask for a copy.")
            click CommonButtonTipUI/[OK]
            expect-exit
            wait-for MainLoginUI
            expect-text m_textVersion "*1.0.0.1.1*"
            expect @AssetVersionMgr.isUpdated = False
            """,
            m_release.NewDataFolder()
        );
    }

    /// <summary>
    /// An answer with prog_url is shown in one dialog and one with prog_help in another, so the
    /// node is part of the case. For the kind 4, the title has to name the number.
    /// </summary>
    [Theory]
    [InlineData("""{"update":2,"err":"New!","prog_url":"file:///bin/sh"}""", "ConfirmUI/Frame/Paper/Content", "New!")]
    [InlineData("""{"update":2,"err":"New!","prog_help":"http://help"}""", "ConfirmUIIos/Frame/Paper/Content", "New!")]
    [InlineData("""{"update":4}""", "LoadingPannel/Title", "(4)")]
    public void Other_answers_are_shown(string answer, string node, string words)
    {
        m_spoilt["version"] = Encoding.UTF8.GetBytes(answer);
        Start();
        Until(() => m_screen.Find(node) is { sceneObject.activeInHierarchy: true } text && text.GetComponent<Text>()!.text.Contains(words));
    }

    [Fact]
    public void Whoever_corrects_the_address_of_his_friends_server_need_not_start_the_game_anew()
    {
        var written = Path.Combine(AppContext.BaseDirectory, "server.txt");
        try
        {
            File.WriteAllText(written, "127.0.0.1:9");
            FriendsServer.ReadAnew();
            Start();
            // Start has set a full address. With a path alone, the server has to come from
            // server.txt, which names one that doesn't answer.
            BaseConfigInfo.VerCheckUrl = "/version";
            Until(() => Dialog.Contains("server.txt"));
            // No ReadAnew here: pressing the button must be enough to have the file read again.
            // The first line checks that a remark is passed over.
            File.WriteAllText(written, $"# Ann's\n{m_server.Address}");
            Confirm();
            Until(() => Dialog.Contains("start anew"));
        }
        finally
        {
            // The file lies beside the test program and would lead later starts to a server that
            // is gone.
            File.Delete(written);
            FriendsServer.ReadAnew();
        }
    }

    [Fact]
    public void A_version_that_the_login_offered_is_fetched_without_a_check()
    {
        m_spoilt["version"] = """{"update":3,"err":"Closed"}"""u8.ToArray();
        Start();
        Until(() => Title == "Closed");
        // Sets what the login would have left behind: the kind of update and the address to fetch
        // it from.
        HolmStartParamData.fromGrayUpdate = true;
        HolmStartParamData.grayVerInfo = new AssetVerInfo { m_updateType = AssetUpdateType.UPDATE_ASSET, m_assetUrl = m_server.Address };
        // A folder under the name of the picture makes copying fail after the download. Once it is
        // gone, the button has to finish the update.
        var inTheWay = Directory.CreateDirectory(Store + Picture);
        Start();
        Until(() => Dialog.Contains("copy file failed"));
        inTheWay.Delete();
        Confirm();
        Until(() => Dialog.Contains("start anew"));
        // The one request comes from the first Start. A second check would also have ended at
        // "Closed", since the server still says so.
        Assert.Single(m_server.Asked, "/version");
        Assert.Equal("1.2", WholeVersion());
    }

    [Fact]
    public void After_the_restart_the_program_shows_picture_table_and_module_and_loads_no_module_that_was_changed_since()
    {
        // The part of the tour that fetches the update and leaves; it is played again after each
        // damage below, which shows that the update was needed anew.
        const string Update = "start-screen\nwait-for \"[*start anew*]\"\nclick ConfirmUI/ButtonConfirm\nexpect-exit\n";
        // In version 1.2 the title plate is a copy of this picture, so its width tells the new
        // plate from the old. The table shows by "Go!!" and the module by the icon of the server's
        // state.
        var width = Texture.Decode(File.ReadAllBytes(Path.Combine(Release.Repository, "out/content/pictures/event-day.webp"))).width;
        Play(
            Update
                + $"""
                wait-for MainLoginUI
                expect-text m_textVersion "*1.0.0.1.2*"
                expect @DResources.FindSprite(title-plate).texture.width = {width}
                expect-text m_btnStart "Go!!"
                expect-sprite m_imgSrvState icon_fuquqi_huobao
                """
        );

        // Swaps text of equal length, so the module stays readable and only its digest is wrong.
        // The start has to notice, say so in the log and fetch it again.
        Release.Replace(Store + Module, Encoding.Unicode, "open|new|hot", "open|new|bad");
        Play(Update);
        Assert.Contains("not the publisher's", File.ReadAllText(Path.Combine(m_data, LogFile.Name)));
        Assert.Equal("1.2", WholeVersion());

        // Half a bundle is the other kind of damage. The block closes the file before the program
        // opens it.
        using (var table = File.OpenWrite(Store + "resbin.ab"))
            table.SetLength(table.Length / 2);
        Play(Update);
        Assert.Equal("1.2", WholeVersion());
    }

    [Fact]
    public void Whoever_does_not_want_to_try_a_failed_update_again_leaves()
    {
        var published = m_release.PublishNext(Path.Combine(m_release.Installed, "ab"));
        // The folder was made for this test, so a file can be taken away without harming the
        // shared release; fetching it then fails.
        File.Delete(Path.Combine(published, "1.2", "resbin.ab"));
        Play("start-screen\nwait-for \"[*Try again?*]\"\nclick ConfirmUI/ButtonCancel\nexpect-exit", published);
    }

    [Fact]
    public void A_chapter_goes_on_after_an_update_that_has_another_field_in_the_records_of_its_fighters()
    {
        // Nothing is published yet, so the chapter is begun and saved by version 1.1.
        Play(
            """
            start level 12 chapters 2 "setweapon 101 10 1"
            call BattleNetMgr.StartChapterReq(1001,1)
            battle wave 2
            """,
            m_release.NewDataFolder()
        );

        var modules = m_release.CopyModules();
        // Renames the field in all four modules, so that their references to each other still fit.
        // Both names have eleven letters, which keeps every offset, and the \0 that ends a name in
        // the metadata keeps longer names from being hit.
        foreach (var module in (string[])["Proto", "Exchange", "Server", "Game"])
            Release.Replace(Path.Combine(modules, $"Holm.{module}.dll.bytes"), Encoding.UTF8, "ElementList\0", "ElementShow\0");
        Play(
            """
            start-screen
            wait-for "[*start anew*]"
            click ConfirmUI/ButtonConfirm
            expect-exit
            expect-text m_textVersion "*1.0.0.1.2*"
            login
            click CommonButtonTipUI/[Continue]
            wait-for m_btnFight 30
            expect-text m_textWave "2 / *"
            battle wave 3
            """,
            m_release.PublishNext(modules)
        );
    }

    [Theory]
    [InlineData("SurviveSceneChange")] // a method that the engine hasn't
    [InlineData("Holm.Startup\0")] // the module itself can't be found
    public void A_version_that_does_not_start_gives_way_to_the_package(string name)
    {
        var modules = m_release.CopyModules();
        // As many X as the name has characters, so nothing in the module moves. In the second case
        // the closing \0 is overwritten too.
        Release.Replace(Path.Combine(modules, "Holm.Startup.dll.bytes"), Encoding.UTF8, name, new string('X', name.Length));
        // The first exit is the restart after the update, the second is the new version giving up.
        // After that the package starts, and a further restart stays with it though 1.2 is still
        // published.
        Play(
            """
            allow XXXX
            start-screen
            wait-for "[*start anew*]"
            click ConfirmUI/ButtonConfirm
            expect-exit
            expect-exit
            wait-for MainLoginUI
            expect-text m_textVersion "*1.0.0.1.1*"
            restart
            wait-for MainLoginUI
            expect-text m_textVersion "*1.0.0.1.1*"
            """,
            m_release.PublishNext(modules)
        );
    }

    [Fact]
    public void A_version_for_another_engine_is_not_published_or_offered_or_taken()
    {
        const string Other = "another program";
        var modules = Path.Combine(m_release.Installed, "ab");
        // Publishing itself must refuse, because the program differs while "version" was not
        // raised.
        var refusal = Assert.Throws<InvalidDataException>(() => m_release.PublishNext(modules, Other));
        Assert.Contains("Raise \"version\"", refusal.Message);

        // Signed with the right key, so the signature gives no reason to refuse; only the name of
        // the program does. The same root serves for the stub and for the published folder.
        var root = m_spoilt[AssetStore.Root] = RootOf(Honest("index_code.bytes")!, m_release.Key, Other);
        var published = m_release.NewDataFolder();
        File.WriteAllBytes(Path.Combine(Directory.CreateDirectory(Path.Combine(published, "1.2")).FullName, AssetStore.Root), root);
        Play("wait-for MainLoginUI\nexpect-text m_textVersion \"*1.0.0.1.1*\"", published);

        Start();
        Until(() => Scenes.latest == GameMain.SceneName);
        // Without this the test would also pass if the game had never looked at the offered
        // version.
        Assert.Contains("/" + AssetStore.Root, m_server.Asked);
        Assert.Equal("1.1", WholeVersion());
    }

    [Fact]
    public void A_version_for_one_world_is_fetched_at_its_door_and_the_other_worlds_ask_for_the_way_back()
    {
        // Lies in the folder that all tests share, so it has to be deleted again even if the tour
        // fails.
        var gray = Path.Combine(m_release.Published, "gray.json");
        File.WriteAllText(gray, """{"version":"1.2","worlds":[2]}""");
        try
        {
            // At first the game must start as 1.1, even after a restart, as only one world has the
            // new version. Choosing Frostgate brings the update; from then on Holm Keep, still on
            // the earlier version, turns the player away.
            Play(
                """
                start
                start-screen
                restart
                expect-text m_textVersion "*1.0.0.1.1*"
                click m_btnSelectSrv
                click SvrSelectItem[Frostgate]
                click m_btnStart
                click [OK]
                wait-for "[*start anew*]"
                click ConfirmUI/ButtonConfirm
                expect-exit
                expect-text m_textVersion "*1.0.0.1.2*"
                wait-for "[Frostgate*]"
                click m_btnSelectSrv
                click "SvrSelectItem[Holm Keep]"
                click m_btnStart
                wait-for "[This server plays an earlier version*]"
                """
            );
        }
        finally
        {
            File.Delete(gray);
        }
    }

    /// <summary>
    /// Replaces one answer of the server and then makes the files that vouch for it fit again, so
    /// that each case gets past the earlier checks and fails at the one it is meant for.
    /// </summary>
    private void Spoil(string trouble)
    {
        var other = "other bytes"u8.ToArray();
        // The archives in these cases are sound in themselves: "checksum" has other contents under
        // the right name, "larger than it says" unpacks to ten million bytes. Only "cut off"
        // breaks the archive, by its last 100 bytes.
        var (path, bytes) = trouble switch
        {
            "checksum" => (Picture, Publisher.Compress(Picture, other)),
            "signature" => (AssetStore.Root, RootOf(Honest("index_code.bytes")!, AssetSignature.MakeKeys().Private)),
            "module with a fitting checksum" => (Module, Publisher.Compress(Module, other)),
            "name" => ("index_code.bytes", IndexFile.Index([IndexFile.Describe("../evil", other)])),
            "name in the archive" => (Picture, Publisher.Compress("../evil", other)),
            "cut off" => (Module, Honest(Module)![..^100]),
            "larger than it says" => (Picture, Publisher.Compress(Picture, new byte[10_000_000])),
            "silence" => (Module, WebStub.Silence),
            "index" => ("index_content.bytes", other),
            _ => ("version", "{}"u8.ToArray()),
        };
        m_spoilt[path] = bytes;
        if (trouble == "module with a fitting checksum")
        {
            // Size and checksum are those of the false bytes, but the digest is that of the real
            // module. So only the digest can give it away.
            var entry = IndexFile.Describe(Module, other);
            entry.m_sha256 = AssetSignature.Digest(File.ReadAllBytes(m_release.Next + Module));
            m_spoilt["index_code.bytes"] = IndexFile.Index([entry]);
        }
        // Has to come last, as the root describes the index of the code. Signed anew, it lets a
        // spoilt index through to the check of its entries.
        if (m_spoilt.TryGetValue("index_code.bytes", out var index))
            m_spoilt[AssetStore.Root] = RootOf(index!, m_release.Key);
    }

    /// <summary>
    /// A root for version 1.2 that lists the index of the code alone. Another key or program makes
    /// one that the game has to refuse.
    /// </summary>
    private static byte[] RootOf(byte[] codeIndex, string key, string program = Release.Program)
    {
        AssetMd5FileInfo[] indexes = [IndexFile.Describe("index_code.bytes", codeIndex)];
        var head = new AssetRootMetaInfo
        {
            m_version = "1.2",
            m_app = "1.0.0",
            m_program = program,
        };
        // The signature is made from the head and the indexes, so the other fields must be filled
        // in before.
        head.m_signature = AssetSignature.Sign(key, head, indexes);
        return IndexFile.Root(head, indexes);
    }

    /// <summary>
    /// The answer about the version leads back to this same server; any other name is read from the
    /// published 1.2.
    /// </summary>
    private byte[]? Honest(string name) =>
        name == "version"
            ? Encoding.UTF8.GetBytes($$"""{"update":1,"asseturl":"{{m_server.Address}}"}""")
            : AssetBundleUtil.ReadFile(Path.Combine(m_release.Published, "1.2", name));

    /// <summary>The store's version, if what the game would load is all of that version.</summary>
    private string WholeVersion()
    {
        var packaged = Path.Combine(m_release.Installed, "ab/");
        var version = AssetBundleUtil.ParseRootMeta(File.ReadAllText(Store + AssetStore.Root)).m_version!;
        Assert.True(AssetStore.IsWhole(Store, packaged));
        foreach (var file in Release.Changed.Append("index_code.bytes").Append("index_content.bytes"))
        {
            // Looks where the game would: a file in the store wins over the one in the package. If
            // the root says 1.1 while the store already holds the new table, the comparison fails.
            var found = File.ReadAllBytes(File.Exists(Store + file) ? Store + file : packaged + file);
            Assert.True(found.AsSpan().SequenceEqual(File.ReadAllBytes((version == "1.2" ? m_release.Next : packaged) + file)), file);
        }
        return version;
    }

    /// <summary>
    /// Begins the game anew in this process, ending the one before. It only sets the start going;
    /// nothing more happens until frames are stepped, which leaves a test time to change settings
    /// first.
    /// </summary>
    private void Start(bool hasTexts = true)
    {
        m_engine?.Dispose();
        m_engine = EngineHost.Silent();
        // Holds for the whole process, so tests of this kind can't run side by side. Launched
        // programs get a value of their own in Program.
        Environment.SetEnvironmentVariable("HOLM_DATA", m_data);
        Assets.Mount(m_release.Installed);
        Templates.Mount();
        BaseLibMgr.InitLib();
        AssetVersionMgr.Instance.Init();
        BaseConfigInfo.VerCheckUrl = m_server.Address + "/version";
        if (hasTexts)
            StartupTextConfigMgr.Instance.LoadConfig();
        m_screen = Templates.Create("StartScreen").transform;
        HolmStartup.GetReady();
        HolmStartup.RunByHybrid(m_screen.sceneObject);
    }

    private void Confirm() => m_screen.Find("ConfirmUI/GoButton/ButtonConfirm")!.GetComponent<Button>()!.onClick.Invoke();

    /// <summary>The game's clock stands still meanwhile, or runs on once the server has been asked for the module.</summary>
    private void Until(Func<bool> isSo, bool isPatient = true)
    {
        // The condition is looked at before each step, so no frame runs if it holds already. The
        // limit of 60 seconds is real time, whatever the game's clock does.
        for (var watch = Stopwatch.StartNew(); !isSo(); Thread.Sleep(1))
        {
            Assert.True(watch.Elapsed.TotalSeconds < 60, $"the screen stays at '{Title}', '{Dialog}'");
            m_engine!.Step(!isPatient && m_server.Asked.Contains("/" + Module) ? 1 : 0);
        }
    }

    /// <summary>
    /// Needs the launcher's Release build in the repository. The folders go in by environment
    /// variables of the new process, so several can run at once with different data.
    /// </summary>
    private ProcessStartInfo Program(string data, params string[] words)
    {
        var launcher = Path.Combine(Release.Repository, "src/launcher/bin/Release/net10.0/Holm.Launcher.dll");
        var start = new ProcessStartInfo("dotnet", [launcher, .. words]) { RedirectStandardError = true };
        start.Environment["HOLM_DATA"] = data;
        start.Environment["HOLM_PACKAGE"] = m_release.Installed;
        start.Environment["HOLM_PUBLISHED"] = m_release.Published;
        return start;
    }

    /// <summary>
    /// Plays the tour to its end in the current data folder, so a second call goes on with the
    /// store that the first one left.
    /// </summary>
    private void Play(string tour, string? published = null)
    {
        var script = Path.Combine(m_data, "update.tour");
        File.WriteAllText(script, tour);
        var start = Program(m_data, "--tour", script, "--shots", m_data);
        start.Environment["HOLM_PUBLISHED"] = published ?? m_release.Published;
        // Tour.GoesOn means that the game has left but the tour isn't over: the same command is
        // started again, as a player would do. Code 0 ends the loop, any other fails with what the
        // program wrote.
        for (var code = Tour.GoesOn; code == Tour.GoesOn; )
        {
            using var program = Process.Start(start)!;
            // Read before waiting: a program that fills the pipe while nobody reads it would never
            // exit.
            var said = program.StandardError.ReadToEnd();
            program.WaitForExit();
            Assert.True((code = program.ExitCode) is 0 or Tour.GoesOn, said);
        }
    }

    /// <summary>
    /// DispatchProxy derives a class from this one at run time, so it can't be sealed. Each call
    /// gets a bool, true for IsSmallPkg alone; a member that returns another type would fail in the
    /// cast.
    /// </summary>
    public class SmallPackage : DispatchProxy
    {
        protected override object? Invoke(MethodInfo? method, object?[]? args) => method!.Name == nameof(IPlatform.IsSmallPkg);
    }
}
