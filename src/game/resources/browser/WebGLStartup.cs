/*
 * Takes the browser build up to its preloaded startup bundles, in one routine that must have ended
 * before error is read. Run sets the modes and helpers, fetches the configuration, reads the
 * indexes of the served files, registers a file system over them, opens the bundle loader and
 * preloads the startup list. The later stages build on the earlier ones, so the order matters.
 */
using System.Collections;

namespace Holm.Game;

/// <summary>The browser build's way to its first scene. Its server holds the package, with the hash in the name of each file that an index lists.</summary>
public sealed class WebGLStartup(string baseUrl)
{
    private const int MaxCountOnce = 10;

    /// <summary>Null when the game can be entered.</summary>
    public string? error { get; private set; }

    public IEnumerator Run(Action<int, int>? progress = null, IWebRequestABHandle? handler = null)
    {
        GameCoreConfig.RunWebGL = GameCoreConfig.UseAssetBundle = true;
        AssetBundleUtil.m_abHashMd5 = false;
        DWebGLHelper.RegistImp(new WebGLHelperImp());
        DWebGLLogReport.RegistImp(DWebGLLogReport.m_imp ?? new WebGlLogReport());
        DUIDepend.RegistImp(new UIDependImp());
        if (DPlatform.IsWebGLPlatform())
            BLogger.SetLogHandler(new EngineWebGLLogHandler());
        yield return WebGLPrepare.Instance.StartPrepare(baseUrl);
        if ((error = WebGLPrepare.Instance.error) != null)
            yield break;
        WebGLImagePrepare.Instance.InitUrl();

        var (indexes, files) = (new WebGLAssetFileSet(), new WebGLAssetFileSet());
        // Two levels: the root index names further indexes, and each of these adds its files to
        // the set that the driver below is given.
        yield return ReadIndex(AssetStore.Root, indexes);
        foreach (var index in indexes.m_listFileSet)
            yield return ReadIndex(index.m_assetPath, files);
        if (error != null)
            yield break;

        var loader = AssetBundleLoader.Instance;
        AssetBundleFileMgr.Instance.RegCustomCreateVfs(() => new VfsSystem(new VfsWebGLFsDriver(baseUrl + "/ab", files)));
        yield return loader.Init(false, handler);
        if (!loader.IsInited)
        {
            error = "AssetBundleLoader.Init failed";
            yield break;
        }
        // No warm-up has made the shaders known.
        loader.WarmupAllShaders();
        yield return loader.PreloadStartupWebGLResList(progress, MaxCountOnce);
        // The preload routine returns no result, so success is checked afterwards: the first
        // startup item that the loader does not know is named in error.
        if (AssetBundleDepend.Instance.GetWebGLPreloadResouceList().Find(item => loader.FindPreloadingItem(item) == null) is { } missing)
            error = "preload failed: " + missing.m_resPath;
        else if (UIWidgetDependMgr.Instance.Load())
            yield return UIWidgetDependMgr.Instance.PreloadSyncLoadUI();
        else
            error = "UIWidgetDependMgr.Load failed";
    }

    /// <summary>
    /// Writes error on failure and leaves it alone on success, so a good index read later does not
    /// hide a bad one.
    /// </summary>
    private IEnumerator ReadIndex(string name, WebGLAssetFileSet into)
    {
        using var request = WebRequest.Get($"{baseUrl}/ab/{name}");
        yield return ReleaseUtil.Fetch(request);
        if (request.error != "" || !into.AddIndex(request.url, request.text))
            error = into.m_error ?? request.error;
    }
}
