/*
 * Turns a bundle path into an opened bundle, at once or through a request that is polled.
 * AssetBundleWWWLoader names the file, asks the virtual file system where it lies, and either
 * opens it there or, in the browser build, downloads it. Init has to run first, because without
 * the file system no path is found and both loads return null. The two request types hide the
 * difference: one wraps a local opening, the other a download whose bytes are opened when the
 * bundle is asked for.
 */
namespace Holm.Game;

/// <summary>A host's own way to download and close bundles in the browser build.</summary>
public interface IWebRequestABHandle
{
    /// <summary>
    /// The loader sets the timeout on the returned request and then sends it.
    /// </summary>
    WebRequest GetEngineWebRequest(string uri);
    void UnloadAssetBundle(AssetBundle assetBundle, bool unloadAllLoadedObjects);
    AssetBundle? GetReqAssetBundle(WebRequest bundleReq);
}

/// <summary>A bundle on its way to being open. Nothing is opened until <see cref="assetBundle"/> is asked.</summary>
public abstract class AssetBundleAsyncLoadRequest : IDisposable
{
    public abstract bool isDone { get; }
    public abstract string error { get; }
    public abstract AssetBundle? assetBundle { get; }
    public abstract void Dispose();
}

public sealed class AssetBundleAsyncLoadFsRequest(AssetRequest<AssetBundle> m_requst) : AssetBundleAsyncLoadRequest
{
    public override bool isDone => m_requst.isDone;
    public override string error => assetBundle != null ? "" : "load assetbundle erorr";
    public override AssetBundle? assetBundle => m_requst.result;

    public override void Dispose() { }
}

public sealed class AssetBundleAsyncLoadWebGLRequest(string url, WebRequest m_requst, Func<WebRequest, AssetBundle?> open)
    : AssetBundleAsyncLoadRequest
{
    public string m_url { get; } = url;
    public override bool isDone => m_requst.isDone;
    public override string error => m_requst.error;
    /// <summary>
    /// Opens on the first ask after the download ended without error, and keeps the result. Earlier
    /// asks give null, and an opening that gave null is tried again at the next ask.
    /// </summary>
    public override AssetBundle? assetBundle => field != null || !isDone || error != "" ? field : field = open(m_requst);

    /// <summary>
    /// Ask for the bundle before this, as opening it reads from the request.
    /// </summary>
    public override void Dispose() => m_requst.Dispose();
}

/// <summary>Opens single bundles where the virtual file system finds them, and deciphers those that need it.</summary>
public sealed class AssetBundleWWWLoader
{
    private VfsSystem? m_vfsSystem;

    public void Init() => m_vfsSystem = AssetBundleFileMgr.Instance.GetVfsSystem();

    public AssetBundle? StartSyncLoad(string abPath)
    {
        if (GameCoreConfig.RunWebGLMode)
        {
            BLogger.Fatal("WEBGL not support sync load: {0}", abPath);
            return null;
        }
        var file = AssetBundleUtil.GetAssetBundleFileName(abPath);
        if (m_vfsSystem?.GetWWWPath(file, out _) is not { Length: > 0 } path)
        {
            AssetBundleLoader.Trace("invalid ab www path: {0}", abPath);
            return null;
        }
        AssetBundleLoader.Trace("StartSyncLoad ab www path: {0},{1}", abPath, path);
        return Open(file, path);
    }

    public AssetBundleAsyncLoadRequest? StartAsyncLoad(string abPath, out string wwwUrl)
    {
        var file = AssetBundleUtil.GetAssetBundleFileName(abPath);
        var url = wwwUrl = m_vfsSystem?.GetWWWPath(file, out _) ?? "";
        if (url == "")
            return null;
        if (!GameCoreConfig.RunWebGLMode)
            return new AssetBundleAsyncLoadFsRequest(new AssetRequest<AssetBundle>(() => Open(file, url)));

        // The closure below keeps this handler, so a change of CustomHandler while the download
        // runs does not alter who opens the bundle.
        var handler = GameCoreConfig.RunInstant ? null : AssetBundleLoader.Instance.CustomHandler;
        var request = handler?.GetEngineWebRequest(url) ?? WebRequest.Get(url);
        request.timeout = GameCoreConfig.WebGLAssetBundleLoadTimeout;
        return new AssetBundleAsyncLoadWebGLRequest(
            url,
            request.Send(),
            done =>
                handler != null
                    ? handler.GetReqAssetBundle(done)
                    : AssetBundle.LoadFromMemory(IsEnciphered(file) ? AssetBundleUtil.DecodeAb(done.data) : done.data)
        );
    }

    public static AssetBundle? LoadEncAssetBudnle(string fileName) =>
        AsyncTextFileSet.ReadEncFile(fileName) is { Length: > 0 } bytes
            ? AssetBundle.LoadFromMemory(AssetBundleUtil.DecodeAb(bytes))
            : null;

    private static bool IsEnciphered(string file) => AssetBundleEncMgr.Instance.IsAbFileEncrypt(file);

    /// <summary>
    /// An enciphered file is read by its name, not from the path; for it the path only showed that
    /// the file was found.
    /// </summary>
    private static AssetBundle? Open(string file, string path) =>
        IsEnciphered(file) ? LoadEncAssetBudnle(file) : AssetBundle.LoadFromFile(path);
}
