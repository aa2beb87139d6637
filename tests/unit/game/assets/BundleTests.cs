/*
 * Tests loading through XResource on a mounted BundleShelf: dependencies, expiry, parallel loads,
 * damage, zip packages and the browser path. Bundles are opened with the Note helper or XResource,
 * and BundleShelf.Open then tells which are still open. The loader and its pool are static, so
 * each test gets its own shelf and disposes it. Changes to the shelf's files must come before
 * Mount.
 */
using System.IO.Compression;
using System.Runtime.CompilerServices;

namespace Holm.Game.Tests.Resources;

public sealed class BundleTests : IDisposable
{
    private readonly BundleShelf m_shelf = new();

    public void Dispose() => m_shelf.Dispose();

    private static string? Note(string bundle) => XResource.LoadAsset<TextAsset>(bundle + "/note")?.text;

    [Fact]
    public void A_load_opens_all_that_it_needs_and_one_unload_closes_them_while_the_asset_lives_on()
    {
        m_shelf.Mount();
        var sky = XResource.LoadAsset<Sprite>("a/sky")!;
        Assert.Equal("g", Note("g"));
        Assert.Equal(["a", "b", "c", "d", "g"], BundleShelf.Open);
        Assert.Equal(["a", "b", "c", "d"], AssetBundleDepend.Instance.GetAssetAllDeps("a"));

        // False spares g, which is on the never-expire list; true closes that one too.
        XResource.UnloadUnusedAb(false);
        Assert.Equal(["g"], BundleShelf.Open);
        XResource.UnloadUnusedAb(true);
        Assert.Empty(BundleShelf.Open);

        // This texture has no holder left, whereas sky is still used at the end of the test.
        // UnloadUnused must therefore drop one of the two and keep the other, although both
        // bundles' files are closed or unneeded by then.
        LoadAndForget("e/sky");
        Assert.Equal(2, Assets.GetTextureUse().count);
        Assets.UnloadUnused();
        Assert.Equal(1, Assets.GetTextureUse().count);
        Assert.Same(sky, XResource.LoadAsset<Sprite>("a/sky"));
    }

    [Fact]
    public void Idle_bundles_close_five_at_a_time_and_only_once_the_expiry_is_started()
    {
        m_shelf.Mount();
        AssetBundlePoolConfig.AutoFreeMaxDurOnce = 100;
        foreach (var name in (string[])["d", "c", "b", "a", "e", "f", "secret"])
            Assert.Equal(name, Note(name));
        // Eight bundles were opened with g, and a is closed by force, so seven remain. The minute
        // that passes next closes none of them, as the expiry has not been started.
        AssetBundlePool.Instance.ForceUnloadBinAssetBundle("a");
        Note("g");
        m_shelf.Engine.Step(1, 60);
        Assert.Equal(7, BundleShelf.Open.Count());

        XResource.StartAssetBundleAutoExpire();
        m_shelf.Engine.Step(1, 10);
        // Six bundles are idle: b, c, d, e, f and secret. Five go together, and d, which b and c
        // need, is left for the next step; g never expires.
        Assert.Equal(["d", "g"], BundleShelf.Open);
        m_shelf.Engine.Step(1);
        Assert.Equal(["g"], BundleShelf.Open);
    }

    [Fact]
    public void Six_load_at_once_enciphered_ones_too_and_a_cancelled_one_is_never_answered()
    {
        m_shelf.Mount();
        var (got, cancelled) = (new List<string?>(), new BAsyncOper());
        XResource.LoadAsync("a/sky", typeof(Texture), _ => got.Add("cancelled"), cancelled);
        cancelled.Cancel();
        foreach (var name in BundleShelf.Names)
            XResource.LoadAsync(name + "/note", typeof(TextAsset), asset => got.Add((asset as TextAsset)?.text), null);
        m_shelf.Engine.Step();
        // Nine loads were asked for, one of them cancelled; after one frame six are under way and
        // the rest have to wait.
        Assert.Equal(6, AssetBundleLoader.Instance.GetAsyncLoadingResourceCount());

        // One that is still opening is opened at once in between, and stays the same bundle.
        Assert.Equal("b", Note("b"));
        var opened = AssetBundleLoader.Instance.GetAssetBundle("b");
        m_shelf.Engine.Step(frames: 20);
        Assert.Same(opened, AssetBundleLoader.Instance.GetAssetBundle("b"));
        // Sorted, because the order in which loads finish is not part of the rule. A late answer
        // to the cancelled load would show up here as an extra entry.
        Assert.Equal(BundleShelf.Names, got.Order());
        XResource.UnloadUnusedAb(true);
        Assert.Empty(BundleShelf.Open);
    }

    [Fact]
    public void A_damaged_bundle_fails_its_own_assets_only()
    {
        // Cutting off the last byte spoils the bundle as a whole, while the change to e below
        // spoils one entry in it.
        m_shelf.Files["d.ab"] = m_shelf.Files["d.ab"][..^1];
        // The text lies before the picture.
        m_shelf.Files["e.ab"][^(Convert.FromBase64String(BundleShelf.Pixel).Length + 1)]++;
        m_shelf.Mount();
        // The note of a still loads although d, which it needs through b and c, cannot be opened.
        Assert.Equal(("a", null, null, null), (Note("a"), Note("d"), Note("e"), Note("nowhere")));
        Assert.NotNull(XResource.LoadAsset<Texture>("e/sky"));

        using var content = new BundledFiles("twenty letters a key", m_shelf.Folder);
        // FindDamaged names the first fault: a file when the bundle itself is broken, an entry
        // when only its content is. Once d.ab is replaced by a sound bundle, the search gets as
        // far as the note of e.
        Assert.Equal("d.ab", content.FindDamaged());
        File.Copy(m_shelf.Folder + "a.ab", m_shelf.Folder + "d.ab", true);
        Assert.Equal("e/note.bytes", content.FindDamaged());
    }

    [Fact]
    public void A_package_can_be_a_zip_file_and_the_store_hides_it_even_with_an_empty_file()
    {
        var package = m_shelf.Folder + "game.zip";
        // The archive is complete only when it is disposed, so this block must end before the
        // driver opens the package.
        using (var zip = ZipFile.Open(package, ZipArchiveMode.Create))
            foreach (var (name, bytes) in m_shelf.Files.Append(new("block", new byte[1 << 20])))
                using (var entry = zip.CreateEntry("assets/ab/" + name).Open())
                    entry.Write(bytes);
        m_shelf.Mount(() => new ZipVfsDriver(package));
        Assert.Equal(("a", "secret"), (Note("a"), Note("secret")));

        var errInfo = "";
        // Sources are asked in this order. The block is at first in the package alone and comes
        // from there; a package that does not exist must not disturb the others.
        var both = new VfsSystem(new VfsLocalFsDriver(m_shelf.Folder), new ZipVfsDriver(package), new ZipVfsDriver("no such file"));
        Assert.Equal(1 << 20, both.OpenReader("block", ref errInfo)!.Read(ref errInfo)!.Length);
        File.WriteAllBytes(m_shelf.Folder + "block", []);
        // Without this the store could go by its earlier finding that the folder has no block. The
        // empty file then wins over the full one in the package, and reading it fails.
        both.ClearFileExistCache();
        Assert.Null(both.OpenReader("block", ref errInfo));
        Assert.StartsWith("read file failed, empty: ", errInfo);
    }

    [Fact]
    public void The_browser_build_tries_three_times_then_asks_and_holds_what_it_got_until_its_last_group_goes()
    {
        var isDown = true;
        using var server = new WebStub(path =>
            isDown && path is "/b_42.ab" or "/c_42.ab" ? null : m_shelf.Files.GetValueOrDefault(path[1..].Replace("_42", ""))
        );
        var files = new WebGLAssetFileSet();
        foreach (var name in m_shelf.Files.Keys)
            files.Add(new WebGLAssetFileInfo(name, 42, 0, 0));
        GameCoreConfig.RunWebGL = true;
        m_shelf.Mount(() => new VfsWebGLFsDriver(server.Address, files));
        DWebGLHelper.RegistImp(new WebGLHelperImp());

        var texts = ZavWebGLFileCache.Instance;
        // A missing text fails the whole load, deps.bytes included, unless it is listed in the
        // second argument as here below. A loaded text is handed out once; the second fetch gives
        // null.
        m_shelf.Run(texts.StartLoad(["deps.bytes", "none.bytes"], null));
        Assert.Equal(("GetWWWPath failed", null), (texts.error, texts.FetchFileContent("deps.bytes")));
        m_shelf.Run(texts.StartLoad(["enc_list.bytes", "none.bytes"], ["none.bytes"]));
        Assert.Equal(("[\"secret.ab\"]", null), (texts.FetchFileContent("enc_list.bytes"), texts.FetchFileContent("enc_list.bytes")));

        var questions = new List<WebGLPreloadFailOper>();
        DWebGLHelper.BeginPreload();
        DWebGLHelper.AddPreloadAsset("one", "a/note");
        DWebGLHelper.AddPreloadAsset("two", "a/note");
        DWebGLHelper.AddPreloadAsset("one", "secret/note", 0);
        var preload = DWebGLHelper.EndPreload(10, questions.Add)!;
        // Six requests are three tries each for b and c, which a needs. The preload must then wait
        // for an answer instead of ending.
        m_shelf.Until(() => questions.Count > 0 && server.Asked.Count(path => path is "/b_42.ab" or "/c_42.ab") == 6);
        Assert.False(preload.fin);

        isDown = false;
        m_shelf.Until(() =>
        {
            // More than one question may come up, so the latest is confirmed on each pass until
            // the preload ends.
            questions[^1].ConfirmRetry(true);
            return preload.fin;
        });
        Assert.Equal(("a", "secret"), (Note("a"), Note("secret")));
        DWebGLHelper.ClearPreloadAsset("one");
        XResource.UnloadUnusedAb(true);
        // Group "two" still holds a and what it needs. The secret bundle was added with a last
        // argument of 0 and stays open even after its only group is cleared.
        Assert.Equal(["a", "b", "c", "d", "secret"], BundleShelf.Open);
        DWebGLHelper.ClearPreloadAsset("two");
        XResource.UnloadUnusedAb(true);
        Assert.Equal(["secret"], BundleShelf.Open);
    }

    /// <summary>
    /// Kept out of line so that no reference to the texture lingers in the caller's frame, where it
    /// would keep the texture alive.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void LoadAndForget(string path) => Assert.NotNull(XResource.LoadAsset<Texture>(path));
}
