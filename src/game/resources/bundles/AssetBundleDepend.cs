/*
 * Loads the packer's meta files and answers from them by dictionary lookups. Init must have run to
 * its end, with IsInited true, before the answers count: it empties the maps, fetches the texts
 * into m_fileSet and lets the Load methods fill the maps. Asset paths lead over their hash to a
 * bundle, and GetAssetAllDeps widens a bundle to the whole set that has to be open. The texts stay
 * readable through ReadTextFile.
 */
using System.Collections;
using System.Text.Json;

namespace Holm.Game;

/// <summary>Knows from the packer's meta files which bundle holds a resource, and which bundles it needs.</summary>
public sealed partial class AssetBundleDepend : BSingleton<AssetBundleDepend>
{
    private const string Resources = "resources.bytes",
        Deps = "deps.bytes",
        ResourceDir = "resources_dir.bytes",
        NeverExpire = "never_expire.bytes",
        Shaders = "shader_path_info.bytes",
        Enciphered = "enc_list.bytes",
        Preload = "preload_webgl.bytes";

    private readonly Dictionary<string, string> m_mapAsset2AbHash = [];
    private readonly Dictionary<string, List<string>> m_allDepends = [];
    /// <summary>
    /// Filled on demand by GetAssetAllDeps from m_allDepends, so the two must be cleared together.
    /// Callers get the stored list itself and must not change it.
    /// </summary>
    private readonly Dictionary<string, List<string>> m_allNestDeps = [];
    private readonly Dictionary<string, List<string>> m_mapResourceDirList = [];
    private readonly HashSet<string> m_neverExpireAbSet = [];
    private readonly Dictionary<string, string> m_mapShaderNameInfo = [];
    private readonly List<AssetPreloadResWebGLItem> m_listPreloadWebGLItem = [];
    private AsyncTextFileSet m_fileSet = new();
    private bool m_inited;

    public bool IsInited => m_inited;

    public IEnumerator Init()
    {
        yield return null;
        // Stays false until the end is reached; an error while the files load leaves it so.
        m_inited = false;
        m_mapAsset2AbHash.Clear();
        m_allDepends.Clear();
        m_allNestDeps.Clear();
        m_mapResourceDirList.Clear();
        m_neverExpireAbSet.Clear();
        m_mapShaderNameInfo.Clear();
        List<string> files = [Resources, Deps, ResourceDir, NeverExpire, Shaders, ContentNames.FileList];
        if (GameCoreConfig.RunWebGLMode)
            files.AddRange(Preload, Enciphered);
        m_fileSet = new AsyncTextFileSet();
        // The second list names the files that may be skipped. Resources, Deps, Shaders and, in
        // browser mode, Preload are not among them.
        yield return m_fileSet.StartLoad(files, [ResourceDir, NeverExpire, ContentNames.FileList, Enciphered]);
        if (!string.IsNullOrEmpty(m_fileSet.error))
            yield break;

        LoadResources();
        LoadDeps();
        LoadResourceDir();
        LoadNeverExpireMap();
        LoadSimpleDictAsset(Shaders, m_mapShaderNameInfo);
        if (GameCoreConfig.RunWebGLMode)
            LoadWebGLPreloadList();
        if (AssetBundleUtil.traceAssetBundleDebug)
            PrintShaderDebug();
        m_inited = true;
    }

    /// <summary>
    /// A shader file leads to the shader bundle without a look at the map. Other paths are looked
    /// up by hash, and null means that no bundle is known to hold them.
    /// </summary>
    public string? GetOwnerAbHashPathFromResourcePath(string? resPath) =>
        string.IsNullOrEmpty(resPath) ? null
        : AssetBundleUtil.IsShaderFile(resPath) ? AssetBundleUtil.GetShaderBundlePath()
        : m_mapAsset2AbHash.GetValueOrDefault(AssetBundleUtil.GetPathHash(resPath));

    /// <summary>What a bundle needs directly, or null.</summary>
    public List<string>? GetAssetDeps(string md5Path) => m_allDepends.GetValueOrDefault(md5Path);

    /// <summary>The bundle itself, then all that it needs, the nearest first.</summary>
    public List<string> GetAssetAllDeps(string md5Path) =>
        m_allNestDeps.TryGetValue(md5Path, out var known) ? known : m_allNestDeps[md5Path] = CalcAssetAllDeps(md5Path);

    /// <summary>
    /// Walks breadth first, with the growing list as its own queue. If A needs B and C, and B needs
    /// C and D, the list grows from A to A, B, C and then to A, B, C, D. The set lets C in once and
    /// also ends the walk when bundles need each other in a circle.
    /// </summary>
    public List<string> CalcAssetAllDeps(string assetMd5Path)
    {
        List<string> all = [assetMd5Path];
        HashSet<string> met = [assetMd5Path];
        for (var i = 0; i < all.Count; i++)
            all.AddRange(GetAssetDeps(all[i])?.Where(met.Add) ?? []);
        return all;
    }

    public bool IsNeverExpireAb(string abMd5Path) => m_neverExpireAbSet.Contains(abMd5Path);

    public string? GetShaderFileName(string shaderName) => m_mapShaderNameInfo.GetValueOrDefault(shaderName);

    public List<AssetPreloadResWebGLItem> GetWebGLPreloadResouceList() => m_listPreloadWebGLItem;

    /// <summary>
    /// AssetBundleEncMgr asks here in browser mode, so a list it wants has to be among the files
    /// that Init loads.
    /// </summary>
    public string? ReadTextFile(string fileName) => m_fileSet.GetFileContent(fileName);

    public void PrintShaderDebug()
    {
        BLogger.Info("shader map count: {0}", m_mapShaderNameInfo.Count);
        foreach (var (shader, asset) in m_mapShaderNameInfo)
            BLogger.Info("{0}:{1}", shader, asset);
    }

    public bool LoadResources() =>
        ReadLists(
            Resources,
            (bundle, keys) =>
            {
                // The keys are path hashes. When two bundles list the same key, the first in the
                // file keeps it.
                foreach (var key in keys)
                    if (key != "")
                        m_mapAsset2AbHash.TryAdd(key, bundle);
            }
        );

    public bool LoadDeps() => ReadLists(Deps, (bundle, needed) => m_allDepends[bundle] = needed);

    public bool LoadResourceDir() =>
        ReadLists(ResourceDir, (bundle, names) => m_mapResourceDirList[bundle] = names.FindAll(name => name != ""));

    public bool LoadNeverExpireMap()
    {
        if (ReadTextFile(NeverExpire) is not { } text)
            return false;
        m_neverExpireAbSet.UnionWith(AssetBundleUtil.ReadTextStringList(text));
        return true;
    }

    /// <summary>Reads a JSON object the other way round: for each value its name.</summary>
    public bool LoadSimpleDictAsset(string filePath, Dictionary<string, string> asset2AbPath)
    {
        if (AssetBundleUtil.ParseJson(ReadTextFile(filePath)) is not { ValueKind: JsonValueKind.Object } json)
            return false;
        // A member "file" with the value "shader" becomes an entry from shader to file. Empty or
        // non-text values are passed over, and of two equal values the later wins.
        foreach (var member in json.EnumerateObject())
            if (TextOf(member.Value) is { Length: > 0 } value)
                asset2AbPath[value] = member.Name;
        return true;
    }

    public bool LoadWebGLPreloadList() => AssetPreloadResWebGLItem.ReadStartupList(ReadTextFile(Preload), m_listPreloadWebGLItem);

    private static string TextOf(JsonElement json) => json.ValueKind == JsonValueKind.String ? json.GetString()! : "";

    private bool ReadLists(string file, Action<string, List<string>> take)
    {
        if (AssetBundleUtil.ParseJson(ReadTextFile(file)) is not { ValueKind: JsonValueKind.Object } json)
            return false;
        foreach (var member in json.EnumerateObject())
        {
            if (member.Value.ValueKind != JsonValueKind.Array)
                continue;
            var texts = new List<string>();
            foreach (var element in member.Value.EnumerateArray())
                texts.Add(TextOf(element));
            take(member.Name, texts);
        }
        return true;
    }
}
