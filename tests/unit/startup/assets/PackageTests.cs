/*
 * Checks the packer, the program digest, the version rules, the trial of new versions and the
 * browser start. Most tests work in a temporary folder: Write puts files under its "content", Pack
 * turns that into "package/ab", and Written lists the result with its write times, so that two
 * lists show what a second packing touched. The browser test instead needs the built package of
 * the repository; it serves that from a stub and lets Run step the engine until the start routine
 * is done.
 */
using System.Collections;
using System.Text.RegularExpressions;
using Holm.Content.Pack;

namespace Holm.Startup.Tests;

public sealed class PackageTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each case of a test, so no case sees the files of another.
    /// </summary>
    private readonly string m_folder = Directory.CreateTempSubdirectory("holm-package").FullName;

    public void Dispose() => Directory.Delete(m_folder, true);

    [Fact]
    public void An_edit_writes_one_bundle_its_index_the_root_and_the_stamp_and_names_must_differ()
    {
        Write("config/Config.bytes", """{"asset_version":"1.1"}""");
        Write("ui/shop/ShopUI.xml", """<Use template="Frame"/>""");
        Write("ui/common/Frame.xml", "<Part/>");
        // The log stays empty as long as the packer has nothing to object to.
        Assert.Equal("", Pack());
        Assert.Contains("\"ui_shop\":[\"ui_common\"]", File.ReadAllText(Path.Combine(m_folder, "package/ab/deps.bytes")));

        // A bundle that is written again gets a new time, so its pair of name and time is missing
        // from this list and survives Except below.
        var before = Written();
        // The same XML in other bytes is still an edit. The shop uses this template, yet
        // ui_shop.ab must not be written again.
        Write("ui/common/Frame.xml", "<Part></Part>");
        Pack();
        Assert.Equal(
            ["asset_time.bytes", "index_content.bytes", "root.bytes", "ui_common.ab"],
            Written().Except(before).Select(file => file.Name).Order()
        );

        // Differs from ui/common/Frame.xml in folder and case only, which isn't enough to tell the
        // two apart.
        Write("ui/shop/frame.xml", "<Part/>");
        Assert.Contains("needs another name", Pack());
    }

    [Fact]
    public void A_program_is_known_by_its_engine_and_libraries_not_by_the_game_or_the_machine()
    {
        const string Engine = "class Engine\n{ }\n";
        Write("../src/engine/Engine.cs", Engine);
        Write("../src/engine/Engine.csproj", """<PackageReference Include="Sound" />""");
        Write("../Directory.Build.props", "<TargetFramework>net10.0</TargetFramework>");
        WriteLibraries("1.0", "1.0");
        var digest = ProgramDigest.Make(m_folder);

        // None of the next four changes may count: game code, build output under obj, line
        // endings, and the version of a library that Engine.csproj doesn't reference.
        Write("../src/game/Game.cs", "class Game { }");
        Write("../src/engine/obj/Made.cs", "class Made { }");
        Write("../src/engine/Engine.cs", Engine.ReplaceLineEndings("\r\n"));
        WriteLibraries("1.0", "2.0");
        Assert.Equal(digest, ProgramDigest.Make(m_folder));

        WriteLibraries("2.0", "2.0");
        Assert.NotEqual(digest, ProgramDigest.Make(m_folder));
        // Takes the library back to 1.0, so that only the changed source can make the last digest
        // differ.
        WriteLibraries("1.0", "1.0");
        Write("../src/engine/Engine.cs", "class Engine { int Power; }");
        Assert.NotEqual(digest, ProgramDigest.Make(m_folder));

        void WriteLibraries(string sound, string tests) =>
            Write(
                "../Directory.Packages.props",
                $"""<PackageVersion Include="Sound" Version="{sound}" /><PackageVersion Include="Tests" Version="{tests}" />"""
            );
    }

    /// <summary>
    /// The parts count as whole numbers: after 1.9 comes 1.10, though 1.3 is published. With 2.0
    /// published the result is 2.1, whatever 1.12 and the draft folder say.
    /// </summary>
    [Theory]
    [InlineData("1.1", "1.2")]
    [InlineData("1.9", "1.10", "1.3")]
    [InlineData("1.1", "2.1", "2.0", "1.12", "1.13.draft")]
    public void The_next_version_is_higher_than_all_others(string own, string next, params string[] published)
    {
        foreach (var version in published)
            Directory.CreateDirectory(Path.Combine(m_folder, version));
        Assert.Equal(next, Publisher.NextVersion(own, m_folder));
    }

    [Fact]
    public void Three_starts_that_were_cut_short_give_the_package_one_turn_and_one_that_fails_a_day()
    {
        var store = AssetStore.GetDir(m_folder);
        // Begin without Pass counts as a start that was cut short. The third is still allowed, the
        // fourth is refused.
        for (var i = 0; i < 3; i++)
            Assert.True(AssetTrial.Begin(store, "1.2"));
        Assert.False(AssetTrial.Begin(store, "1.2"));
        Assert.Equal("1.2", AssetTrial.FindFailed(store));
        AssetTrial.Pass(store);
        Assert.True(AssetTrial.Begin(store, "1.2"));

        AssetTrial.Fail();
        // Pass wipes out starts that were cut short, as above, but not a failure that was reported
        // by Fail: 1.2 stays barred, while 1.3 may begin.
        AssetTrial.Pass(store);
        Assert.False(AssetTrial.Begin(store, "1.2"));
        Assert.True(AssetTrial.Begin(store, "1.3"));
        AssetTrial.Fail();
        // The bar is as old as this file, so setting its time back 25 hours stands in for waiting
        // a day.
        File.SetLastWriteTimeUtc(Path.Combine(m_folder, "StreamingAssets/trial.txt"), DateTime.UtcNow.AddHours(-25));
        Assert.True(AssetTrial.Begin(store, "1.3"));
        AssetTrial.Pass(store);
    }

    [Fact]
    public void The_browser_build_downloads_what_the_first_scene_needs_from_the_package()
    {
        var package = Path.Combine(Release.Repository, "out/package");
        // The browser asks for names with a number before the extension, which the files don't
        // have: "ui_common_12.ab" is read from "ui_common.ab".
        using var server = new WebStub(path => AssetBundleUtil.ReadFile(package + Regex.Replace(path, @"_\d+(\.\w+)$", "$1")));
        using var engine = EngineHost.Silent();
        Assets.Mount(package);
        BaseLibMgr.InitLib();
        var startup = new WebGLStartup(server.Address);
        try
        {
            Run(engine, startup.Run());
            Assert.Null(startup.error);
            Assert.True(DUIDepend.IsForceSyncLoad("TipUI") && DWebGLHelper.IsCurrInPreload("UI/TipUI"));
            Assert.Equal(["RewardItem", "EquipItem"], UIWidgetDependMgr.Instance.GetUIDepend("GetRewardUI"));
            Assert.NotNull(DResources.FindSprite("btn-primary"));
            Assert.Equal("OK", AppTextConfigMgr.Instance.GetText(StartupTextDefine.ID_STARTUP_CONFIRM));
            Assert.Equal("a <color=#3DB838>b</color> c", AppTextConfigMgr.Instance.DoFormatColor("a <cid=2>b</cid> <cid=>c</cid>"));
            Assert.DoesNotContain(server.Asked, path => path.Contains("sound_"));
        }
        finally
        {
            // These are static and would make later tests run as in a browser.
            GameCoreConfig.RunWebGL = false;
            (DWebGLHelper.m_imp, DUIDepend.m_imp) = (null, null);
        }
    }

    /// <summary>
    /// 1.10 is higher than 1.9 because 10 is more than 9. A version with three parts is never
    /// higher here, even if it begins with 2.
    /// </summary>
    [Theory]
    [InlineData("1.10", "1.9", true)]
    [InlineData("1.9", "1.9", false)]
    [InlineData("2.0.1", "1.9", false)]
    public void Versions_are_two_numbers(string self, string other, bool isHigher) =>
        Assert.Equal(isHigher, AssetStore.IsVerHigher(self, other));

    /// <summary>
    /// A unit changes only beyond its limit, so 1 &lt;&lt; 20 is still 1024.00KB. The last size
    /// needs 3L, as 3 &lt;&lt; 30 overflows an int and turns negative.
    /// </summary>
    [Fact]
    public void Sizes_beyond_two_gigabytes_are_shown_as_they_are() =>
        Assert.Equal(
            ["1024B", "1.50KB", "1024.00KB", "3.00M", "3072.000M"],
            [.. new long[] { 1024, 1536, 1 << 20, 3 << 20 }.Select(HolmStartup.GetDownDataSize), HolmStartup.GetDataSize(3L << 30)]
        );

    /// <summary>
    /// Gives up after 60,000 frames without failing; the caller's assertions have to show whether
    /// the routine got to its end.
    /// </summary>
    private static void Run(EngineHost engine, IEnumerator steps)
    {
        var routine = AssetBundleLoader.Instance.StartRoutine(steps);
        for (var i = 0; i < 60_000 && !routine.isDone; i++, Thread.Sleep(1))
            engine.Step(0);
    }

    /// <summary>
    /// The path is relative to "content", so "../src" lands beside it, in the folder that the
    /// digest is made from.
    /// </summary>
    private void Write(string file, string text)
    {
        var path = Path.Combine(m_folder, "content", file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    private string Pack()
    {
        var log = new StringWriter();
        new Package(Path.Combine(m_folder, "content"), Path.Combine(m_folder, "package"), Path.Combine(m_folder, "modules")).Pack(log);
        return log.ToString();
    }

    private List<(string Name, DateTime Time)> Written() =>
        [.. new DirectoryInfo(Path.Combine(m_folder, "package/ab")).GetFiles().Select(file => (file.Name, file.LastWriteTimeUtc))];
}
