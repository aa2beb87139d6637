/*
 * Builds small bundles and their index files in memory, then serves them to the real asset loader
 * from a temporary folder. A test may alter Files after construction, to damage a bundle for
 * instance; Mount then writes them out and starts the loader, so later changes to Files do not
 * reach the folder. Run and Until step the engine until a coroutine or a condition is done.
 * Dispose resets the static switches and deletes the folder.
 */
using System.Collections;
using System.Diagnostics;
using System.Text;
using System.Text.Json;

namespace Holm.Game.Tests.Resources;

/// <summary>A folder of small bundles. Bundle "a" holds the picture "a/sky" and the text "a/note"; a needs b and c, and both need d.</summary>
internal sealed class BundleShelf : IDisposable
{
    public const string Pixel = "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR4nGP4////fwAJ+wP9KobjigAAAABJRU5ErkJggg==";

    public static readonly string[] Names = ["a", "b", "c", "d", "e", "f", "g", "secret"];

    /// <summary>
    /// Initialisers run in the order of the text, so this is read before EngineHost.Silent() is
    /// called below.
    /// </summary>
    private readonly string m_contentBefore = Assets.folder;

    public BundleShelf()
    {
        // Has to come before the loop, which enciphers "secret" with this key.
        AssetBundleUtil.SetEncodeKey("twenty letters a key");
        foreach (var name in Names)
        {
            var bundle = BundleFile.Pack([
                ($"{name}/note.bytes", Encoding.UTF8.GetBytes(name)),
                ($"{name}/sky.png", Convert.FromBase64String(Pixel)),
            ]);
            Files[name + ".ab"] = name == "secret" ? FastXXTEA.DoxxV2(bundle, 0, bundle.Length, AssetBundleUtil.GetEncodeKey())! : bundle;
        }
        Files["holm_shader.ab"] = BundleFile.Pack([]);
        Files["resources.bytes"] = JsonSerializer.SerializeToUtf8Bytes(
            Names.ToDictionary(name => name, name => new[] { name + "_note", name + "_sky" })
        );
        Files["deps.bytes"] = """{"a":["b","c"],"b":["d"],"c":["d"]}"""u8.ToArray();
        Files["enc_list.bytes"] = """["secret.ab"]"""u8.ToArray();
        // The tests expect g to outlive the expiry, but f, which follows the empty line, to close
        // like the others.
        Files["never_expire.bytes"] = "g\n\nf"u8.ToArray();
        Files["shader_path_info.bytes"] = Files["preload_webgl.bytes"] = "{}"u8.ToArray();
    }

    public EngineHost Engine { get; } = EngineHost.Silent();
    public string Folder { get; } = Directory.CreateTempSubdirectory("holm-bundles").FullName + "/";
    public Dictionary<string, byte[]> Files { get; } = [];

    /// <summary>
    /// Finds open bundles by the lines of the pool's debug text that start with their name and a
    /// comma. The result follows the order of Names, not of opening, and is worked out anew on each
    /// enumeration.
    /// </summary>
    public static IEnumerable<string> Open =>
        Names.Where(name => AssetBundlePool.Instance.GetAllAssetBundleDebugInfo().Split('\n').Any(line => line.StartsWith(name + ",")));

    public BundleShelf Mount(Func<IVfsDriver>? driver = null)
    {
        foreach (var (name, bytes) in Files)
            File.WriteAllBytes(Folder + name, bytes);
        BaseLibMgr.InitLib();
        (GameCoreConfig.UseAssetBundle, AssetBundleUtil.m_abHashMd5) = (true, false);
        AssetBundleFileMgr.Instance.RegCustomCreateVfs(() => new VfsSystem(driver?.Invoke() ?? new VfsLocalFsDriver(Folder)));
        Run(AssetBundleLoader.Instance.Init(true, null));
        Assert.True(AssetBundleLoader.Instance.IsInited);
        return this;
    }

    public void Run(IEnumerator steps)
    {
        var routine = AssetBundleLoader.Instance.StartRoutine(steps);
        Until(() => routine.isDone);
    }

    /// <summary>Frames in which no time passes.</summary>
    public void Until(Func<bool> isSo)
    {
        // The limit is 30 seconds of real time, as engine time stands still. The sleep leaves room
        // for work on other threads.
        for (var watch = Stopwatch.StartNew(); !isSo(); Thread.Sleep(1))
        {
            Assert.True(watch.Elapsed.TotalSeconds < 30);
            Engine.Step(0);
        }
    }

    public void Dispose()
    {
        Engine.Dispose();
        GameCoreConfig.UseAssetBundle = GameCoreConfig.RunWebGL = false;
        DWebGLHelper.m_imp = null;
        Assets.Mount(m_contentBefore);
        Directory.Delete(Folder, true);
    }
}
