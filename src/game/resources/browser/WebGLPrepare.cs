using System.Collections;

namespace Holm.Game;

/// <summary>The browser build has no store and no version check. It gets its configuration over the web, or from its host.</summary>
public sealed class WebGLPrepare : BBehaviourSingleton<WebGLPrepare>
{
    private static readonly string[] s_modules = ["Holm.Battle", "Holm.Proto", "Holm.Game"];

    /// <summary>Empty or null when all went well.</summary>
    public string? error { get; private set; }

    public static string systemAbDir => AssetBundlePrepare.systemAbDir;
    public static string destAbDir => AssetBundlePrepare.destAbDir;

    /// <param name="baseUrl">Where the package's files are served; by default they lie on this machine.</param>
    public IEnumerator StartPrepare(string? baseUrl = null)
    {
        error = null;
        AssetVersionMgr.Instance.LoadWebGLRootBaseInfo();
        var text = MiniGameLib.GetConfigText();
        if (DPlatform.IsInstantGame() || !MiniGameLib.IsMiniGame())
        {
            baseUrl ??= new Uri(ReleaseUtil.StreamingAssetsPath).AbsoluteUri;
            using var request = WebRequest.Get($"{baseUrl}/{AssetVersionMgr.ConfigFile}");
            yield return ReleaseUtil.Fetch(request);
            if (request.error != "")
            {
                error = "read config.bytes failed: " + request.error;
                yield break;
            }
            text = request.text;
        }

        if (!BaseConfigInfo.Init(null, text, out var problem))
            error = "parse config.bytes failed: " + problem;
        else if (CheckNeedPrepareIOSDllFile())
            yield return PrepareIOSDllFile();
    }

    public static bool CheckNeedPrepareIOSDllFile() => AssetBundleUtil.ReadFile(destAbDir + AssetBundlePrepare.NativeLibMd5) == null;

    public IEnumerator PrepareIOSDllFile()
    {
        if (DPlatform.IsIosPlatform())
            foreach (var module in s_modules)
                yield return CopyFile(module + AssetStore.ModuleEnding, destAbDir);
    }

    public IEnumerator CopyFile(string fileName, string destDir) =>
        AssetBundlePrepare.CopyFromPackage(fileName, destDir, problem => error = problem);
}

public sealed class WebGLImagePrepare : BBehaviourSingleton<WebGLImagePrepare>
{
    /// <summary>Says where the release's own pictures are to be had.</summary>
    public void InitUrl()
    {
        Add(UIReleaseTextureHelper.LOGO_TEXTURE_NAME, BaseConfigInfo.DownLogoUrl);
        Add(UIReleaseTextureHelper.LOADING_TEXTURE_NAME, BaseConfigInfo.DownLoadingUrl);
        Add(UIReleaseTextureHelper.LOGIN_TEXTURE_NAME, BaseConfigInfo.LoginBGUrl);

        static void Add(string name, string? url)
        {
            if (!string.IsNullOrEmpty(url))
                UIReleaseTextureHelper.AddTextureUrl(name, url);
        }
    }
}

/// <summary>Texts that are downloaded ahead, for code that wants them at once.</summary>
public sealed class ZavWebGLFileCache : BBehaviourSingleton<ZavWebGLFileCache>
{
    private readonly Dictionary<string, string> m_contentCache = [];

    public string? error { get; private set; }

    public IEnumerator StartLoad(List<string> listFile, List<string>? listCanSkip)
    {
        error = null;
        var files = new AsyncTextFileSet();
        yield return files.StartLoad(listFile, listCanSkip);
        error = files.error;
        foreach (var file in listFile)
            if (error == null && files.GetFileContent(file) is { Length: > 0 } text)
                m_contentCache[file] = text;
    }

    /// <summary>Each text is handed out once.</summary>
    public string? FetchFileContent(string fileName) => m_contentCache.Remove(fileName, out var text) ? text : null;
}
