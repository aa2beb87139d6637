/*
 * Opens bundles together with what they need, and loads assets and shaders from them. Init has to
 * finish first: until it sets m_bInited, LoadResource returns null. A request goes from
 * LoadResource to OpenOwner, which looks up the owning bundle, and on to SyncLoadAllDependAsset,
 * which opens that bundle and its needs under a stack item of the pool. The pool keeps the open
 * bundles and their references, while this class adds the maps for shaders and log names.
 */
using System.Collections;
using System.Text.Json;

namespace Holm.Game;

/// <summary>Opens bundles with all that they need, hands them to the pool, and loads assets out of them.</summary>
public sealed partial class AssetBundleLoader : BBehaviourSingleton<AssetBundleLoader>
{
    /// <summary>
    /// A null value means that the shader bundle was open but gave no such shader, so the search
    /// isn't repeated.
    /// </summary>
    private readonly Dictionary<string, Shader?> m_abShaderMap = [];
    private readonly Dictionary<string, string> m_md5Map = [];
    /// <summary>
    /// Names visited in the current synchronous load; one set is reused and cleared at the start of
    /// each.
    /// </summary>
    private readonly HashSet<string> m_syncReadAbMerge = [];
    private readonly AssetBundleWWWLoader m_wwwLoader = new();
    private IWebRequestABHandle? m_customHandler;
    private bool m_bInited;
    private bool m_allShaderMapWarmup;

    public bool IsInited => m_bInited;

    public IWebRequestABHandle? CustomHandler
    {
        get => m_customHandler;
        set
        {
            // The pool's FreeAssetBundle closes through the handler set at that moment, so a
            // change also affects bundles opened before it.
            m_customHandler = value;
            BLogger.Info("SetCustomWebRequestHandler:{0}", value?.GetType().Name ?? "null");
        }
    }

    private static AssetBundlePool Pool => AssetBundlePool.Instance;
    private static AssetBundleDepend Depend => AssetBundleDepend.Instance;

    /// <summary>Afterwards <see cref="IsInited"/> tells whether it went well; then the engine's own assets come out of bundles too.</summary>
    public IEnumerator Init(bool traceMd5, IWebRequestABHandle? customHandler)
    {
        // The early exits further down leave m_bInited false, so after a failure Init can be run
        // again.
        if (m_bInited)
            yield break;
        BLogger.Info("AssetBundle init now..");
        if (!AssetBundleFileMgr.Instance.Init())
            yield break;
        yield return Depend.Init();
        if (!Depend.IsInited)
            yield break;

        AssetBundleFileMgr.Instance.ClearFileExistCache();
        AssetBundleEncMgr.Instance.Load();
        m_wwwLoader.Init();
        CustomHandler = customHandler;
        Assets.Use(new BundleSource(this));
        // Has to come before the warm-up, which takes its shaders from this bundle and finds none
        // while it is closed.
        yield return LoadAssetBundleAsync(AssetBundleUtil.GetShaderBundlePath(), null, null, 0, "", true);
        if (GameCoreConfig.InitWarmupShader && !GameCoreConfig.DisableWarmupShader && !GameCoreConfig.RunWebGLMode)
            WarmupAllShaders();
        if (traceMd5)
            LoadMd5Map();
        m_bInited = true;
    }

    /// <summary>
    /// An asset of another type comes back as null, not as an exception.
    /// </summary>
    public T? LoadResource<T>(string requestAsset, bool logNotFound)
        where T : class => LoadResource(requestAsset, typeof(T), logNotFound) as T;

    public object? LoadResource(string requestAsset, Type type, bool logNotFound)
    {
        if (!m_bInited || OpenOwner(requestAsset, logNotFound) is not { } bundle)
            return null;
        var asset = bundle.LoadAsset(GetResourceFileName(requestAsset), type);
        if (asset == null && logNotFound)
            BLogger.Info("Resource load failed: {0}", requestAsset);
        return asset;
    }

    /// <summary>Opens a bundle and what it needs; false only when the bundle itself can't be opened.</summary>
    public bool SyncLoadAllDependAsset(string assetMd5Path, AssetBundleLoadFromType fromType, string fromSource, bool persist)
    {
        if (GameCoreConfig.RunWebGLMode)
            return UsePreloaded(assetMd5Path, fromType, fromSource);
        m_syncReadAbMerge.Clear();
        // The stack item holds newly opened bundles until their users are linked to them. The
        // finally block pops it even if an opening throws; otherwise those holds would remain.
        var stackItem = Pool.PushAbStack();
        try
        {
            return DoLoadAllDependsAsset(stackItem, assetMd5Path, m_syncReadAbMerge, persist, fromSource);
        }
        finally
        {
            Pool.PopAbStatck(stackItem);
        }
    }

    public AssetBundle? GetAssetBundle(string assetMd5Path) => Pool.TryGetAssetBundle(assetMd5Path);

    public List<string> GetAbAllDependList(string assetMd5Path) => Depend.GetAssetAllDeps(assetMd5Path);

    /// <summary>
    /// Stops at the first bundle that isn't open, and refreshes those it finds on the way. An empty
    /// list counts as loaded.
    /// </summary>
    public bool IsAllDependAbLoaded(string assetMd5Path) =>
        GetAbAllDependList(assetMd5Path).TrueForAll(name => GetAssetBundle(name) != null);

    public static string GetResourceFileName(string resPath) => ContentNames.GetLastName(resPath);

    /// <summary>
    /// The new bundle isn't in the pool yet; the caller has to bind it, as DoLoadAllDependsAsset
    /// does.
    /// </summary>
    public AssetBundle? CreateAssetBundle(string assetMd5Path)
    {
        var watch = new BTickWatcher();
        var bundle = FastCreateAssetBundle(assetMd5Path);
        Trace("FastCreateAssetBundle {0} used time: {1}", assetMd5Path, watch.ElapseTime());
        return bundle;
    }

    public AssetBundle? FastCreateAssetBundle(string assetMd5Path) => m_wwwLoader.StartSyncLoad(assetMd5Path);

    /// <summary>A bundle's name as logs show it.</summary>
    public string MapMd5Name(string? md5) => string.IsNullOrEmpty(md5) ? "" : m_md5Map.GetValueOrDefault(md5, md5);

    public bool LoadMd5Map()
    {
        if (GameCoreConfig.RunWebGLMode)
            return false;
        var json = AssetBundleUtil.ParseJson(AssetBundleUtil.ReadTextFile(AssetBundleUtil.GetExternAssetBundleDir() + "md5map.bytes"));
        if (AssetBundleUtil.ReadJsonKey<JsonElement>(json, "list") is not { ValueKind: JsonValueKind.Array } list)
            return false;
        foreach (var pair in list.EnumerateArray())
        {
            // A bad entry ends the reading with false, but the names before it stay in the map.
            if (AssetBundleUtil.ReadJsonKey<string>(pair, "md5") is not { Length: > 0 } md5)
                return false;
            // The first entry for an md5 wins, and one without a path is shown as the md5 itself.
            m_md5Map.TryAdd(md5, AssetBundleUtil.ReadJsonKey<string>(pair, "path") ?? md5);
        }
        return true;
    }

    public Shader? FindShader(string shaderName)
    {
        if (m_abShaderMap.TryGetValue(shaderName, out var known))
            return known;
        // After a warm-up a name missing from the map is final. While the bundle is merely closed
        // the null isn't stored, so a later call looks again.
        if (m_allShaderMapWarmup || GetAssetBundle(AssetBundleUtil.GetShaderBundlePath()) is not { } bundle)
            return null;
        return m_abShaderMap[shaderName] = Depend.GetShaderFileName(shaderName) is { } asset
            ? bundle.LoadAsset(asset, typeof(Shader)) as Shader
            : null;
    }

    public void WarmupAllShaders()
    {
        m_allShaderMapWarmup = true;
        if (GetAssetBundle(AssetBundleUtil.GetShaderBundlePath()) is not { } bundle)
            return;
        var watch = new BTickWatcher();
        var shaders = bundle.LoadAllAssets<Shader>();
        // Entries that FindShader made earlier stay, and of two shaders with one name the first is
        // kept.
        foreach (var shader in shaders)
            m_abShaderMap.TryAdd(shader.name, shader);
        BLogger.Info("Preload shader count:{0}, used time:{1}", shaders.Count, watch.ElapseTime());
    }

    protected override void OnDestroy() => AssetBundleFileMgr.Instance.Destroy();

    /// <summary>The open bundle that holds a resource.</summary>
    internal AssetBundle? OpenOwner(string resPath, bool logNotFound)
    {
        var owner = Depend.GetOwnerAbHashPathFromResourcePath(resPath);
        if (owner != null && SyncLoadAllDependAsset(owner, AssetBundleLoadFromType.FromResource, resPath, false))
            return GetAssetBundle(owner);
        if (logNotFound && owner == null)
            BLogger.Info("Resource.Load({0}) failed, cant find asset bundle", resPath);
        else if (logNotFound)
            BLogger.Info("LoadResource({0}) failed, LoadAllDependsAsset[{1}] error", resPath, owner);
        return null;
    }

    internal static void Trace(string message, params object?[] args)
    {
        if (AssetBundleUtil.traceAssetBundleDebug)
            BLogger.Info(message, args);
    }

    /// <summary>
    /// Walks the needs depth first. mapMerge ends cycles and repeated visits: if A needs B and C,
    /// and B needs C too, C is opened below B, and A's own visit to C returns true at once. The
    /// persist flag is handed down to the needs.
    /// </summary>
    private bool DoLoadAllDependsAsset(
        AssetBundleLoadStackItem stackItem,
        string assetMd5Path,
        HashSet<string> mapMerge,
        bool persist,
        string debugFrom
    )
    {
        var isOpen = GetAssetBundle(assetMd5Path) != null;
        if (!mapMerge.Add(assetMd5Path))
            return true;
        if (!isOpen)
        {
            if (CreateAssetBundle(assetMd5Path) is not { } bundle)
                return false;
            // Bound before its needs are opened, so the stack item holds it for the rest of the
            // walk.
            Pool.BindAssetsToPool(stackItem, assetMd5Path, bundle, persist, debugFrom);
        }
        // True only for a bundle that must persist and whose needs were walked before; it saves
        // walking them again at each request.
        if (Pool.IsAssetBundleDependLoad(assetMd5Path))
            return true;

        // The result is ignored: a need that can't be opened doesn't make this bundle fail.
        foreach (var needed in Depend.GetAssetDeps(assetMd5Path) ?? [])
            DoLoadAllDependsAsset(stackItem, needed, mapMerge, persist, assetMd5Path);
        Pool.MarkAssetBundleDependLoad(assetMd5Path);
        return true;
    }
}
