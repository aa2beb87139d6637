using System.Text;
using System.Text.Json;

namespace Holm.Game;

/// <summary>Knows what version of the game runs, and brings the store of downloaded files up to another one.</summary>
public sealed partial class AssetVersionMgr : BSingleton<AssetVersionMgr>
{
    // Both levels: the index files that the root lists, and, once they are loaded, the files that those list.
    private readonly Dictionary<string, AssetMd5FileInfo> m_localAssetMd5Dict = [];
    private readonly List<string> m_localIndexList = [];
    private AssetRootMetaInfo m_localRootMeta = new();
    private bool m_loadedAllAssetMd5;
    private bool m_inited;
    private string? m_error;

    /// <summary>What went wrong in the last step.</summary>
    public string? error => m_error;

    /// <summary>Whether it went wrong; that never depends on there being a text for it.</summary>
    public bool haveErr { get; private set; }
    public string assetVersion =>
        m_localRootMeta.m_version is { } version ? $"{BaseConfigInfo.AppVer}.{version}" : BaseConfigInfo.AppVer ?? "";

    /// <summary>The start-up configuration of this build's channel, below the package's folder.</summary>
    public static string ConfigFile =>
        ZavLibUtil.GetZavLib().GetPlatformName() is { Length: > 0 } name ? $"config/Config_{name}.bytes" : "config/Config.bytes";

    /// <summary>Whether a downloaded version has taken the place of the one that the game came with.</summary>
    public static bool isUpdated => AssetStore.IsVerHigher(BaseConfigInfo.AbVersion, PackageRoot.m_version);

    /// <summary>The one that the game came with.</summary>
    public static string packageVersion => $"{BaseConfigInfo.AppVer}.{PackageRoot.m_version}";

    private static AssetRootMetaInfo PackageRoot =>
        AssetBundleUtil.ParseRootMeta(StringUtility.UTF8BytesToString(LoadStreamAsset("ab/" + AssetStore.Root)));

    /// <summary>The next start is from the package. A server that has the version offers it again.</summary>
    public static void ForgetUpdate() => AssetBundlePrepare.RmvAssetTimeForSmallPkgNativeLib();

    private static string StoreDir => AssetBundleUtil.GetExternAssetBundleDir();

    /// <summary>Reads the settings of this build, once per process.</summary>
    public bool Init()
    {
        if (m_inited)
            return true;
        ClearError();
        var text = Encoding.UTF8.GetString(LoadStreamAsset(ConfigFile) ?? []);
        BaseConfigInfo.Program = PackageRoot.m_program;
        if (text != "" && !BaseConfigInfo.Init(ZavLibUtil.GetZavLib().GetPlatformName(), text, out var problem))
            return Fail(problem);
        return m_inited = AssetBundleUtil.ParseJson(text).ValueKind == JsonValueKind.Object || Fail("load resource config failed");
    }

    public static byte[]? LoadStreamAsset(string path) =>
        ReleaseUtil.StreamingAssetsPath.Contains("://")
            ? ZavLibUtil.GetZavLib().LoadStreamAssetFile($"{ReleaseUtil.StreamingAssetsPath}/{path}")
            : Assets.builtIn.Read(path);

    /// <summary>Reads the store's root.</summary>
    public bool ReadBaseInfo()
    {
        ClearError();
        m_localAssetMd5Dict.Clear();
        m_localIndexList.Clear();
        m_loadedAllAssetMd5 = false;
        var path = StoreDir + AssetStore.Root;
        if (AssetBundleUtil.ReadTextFile(path) is not { } text)
            return Fail("Read file failed: " + path);
        if (!LoadRootBaseInfo(text))
            return false;

        foreach (var index in ParseAssetMd5List(path, text) ?? [])
        {
            m_localIndexList.Add(index.m_md5FilePath);
            if (!m_localAssetMd5Dict.TryAdd(index.m_md5FilePath, index))
                return false;
        }
        return true;
    }

    public bool LoadRootBaseInfo(string text) => Adopt(AssetBundleUtil.ParseRootMeta(text));

    /// <summary>The browser build has no store, and always the same version.</summary>
    public bool LoadWebGLRootBaseInfo() => Adopt(new AssetRootMetaInfo { m_version = "1.1" });

    public bool LoadLocalAllAssetMd5()
    {
        if (m_loadedAllAssetMd5)
            return true;
        m_loadedAllAssetMd5 = true;
        foreach (var path in m_localIndexList.Select(static index => StoreDir + index))
        {
            if (AssetBundleUtil.ReadTextFile(path) is not { } text)
                return Fail("Read file failed: " + path);
            foreach (var file in ParseAssetMd5List(path, text) ?? [])
                if (!m_localAssetMd5Dict.TryAdd(file.m_md5FilePath, file))
                    return false;
        }
        return true;
    }

    public List<AssetMd5FileInfo>? ParseAssetMd5List(string url, string? text)
    {
        string? problem = null;
        var entries = AssetBundleUtil.ParseAssetMd5List(url, text, ref problem);
        if (entries == null)
            Fail(problem);
        return entries;
    }

    public bool IsNeedUpdate(AssetMd5FileInfo newInfo) =>
        !m_localAssetMd5Dict.TryGetValue(newInfo.m_md5FilePath, out var local)
        || local.m_compress != newInfo.m_compress
        || (
            string.IsNullOrEmpty(local.m_md5ExContent)
                ? local.m_md5Content != newInfo.m_md5Content
                : local.m_md5ExContent != newInfo.m_md5ExContent
        );

    /// <summary>Ends a step with one of the start-up texts. Always false.</summary>
    internal bool Fail(int textId, params object?[] args) => Fail(StartupText.Of(textId, args));

    private bool Fail(string? text)
    {
        (haveErr, m_error) = (true, text);
        return false;
    }

    private void ClearError() => (haveErr, m_error) = (false, null);

    private bool Adopt(AssetRootMetaInfo root)
    {
        m_localRootMeta = root;
        if (string.IsNullOrEmpty(root.m_version))
            return Fail("read local version failed");
        BaseConfigInfo.AbVersion = root.m_version;
        BaseConfigInfo.IsAssetScript = root.m_isLua;
        return true;
    }
}
