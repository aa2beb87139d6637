using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.Loader;
using Holm.Core;
using Holm.Engine;

namespace Holm.Launcher;

/// <summary>The first scene's component: loads the game's modules, newer ones from the store if the publisher has signed them, and hands over.</summary>
internal sealed class GameLauncher : Behaviour
{
    public const string SceneName = "SceneStart",
        StartScreen = "StartScreen";

    private const string StartupModule = "Holm.Startup";

    private static readonly string[] m_assemblys =
    [
        "Holm.Battle",
        "Holm.Proto",
        "Holm.Exchange",
        "Holm.Server",
        "Holm.Game",
        StartupModule,
    ];
    private static readonly Vector2 s_design = new(750, 1334);
    private static Assembly? s_startup;
    private static Task? s_loaded;

    private SceneObject? m_startRoot;

    /// <summary>The start screen's template, while it is being read beside the opening window.</summary>
    public static Task? screenRead { private get; set; }

    private static string PackageAbDir => Assets.folder + "/ab/";

    public static string GetExternAbDir() => AssetStore.GetDir(UserData.folder);

    public static void BuildScene()
    {
        try
        {
            ShowStartScreen();
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, "the start screen");
            EndWithoutGame();
        }
    }

    private static void ShowStartScreen()
    {
        var camera = new SceneObject("Start Camera").AddComponent<Camera>();
        camera.backgroundColor = Color.black;
        var canvas = SceneObject.CreateRect("Start Canvas").AddComponent<Canvas>();
        canvas.worldCamera = camera;
        var scaler = canvas.sceneObject.AddComponent<CanvasScaler>();
        scaler.referenceResolution = s_design;
        scaler.showsAll = true;

        if (screenRead == null)
            Templates.Mount();
        else
            screenRead.GetAwaiter().GetResult();
        screenRead = null;
        var root = Templates.Create(StartScreen, canvas.transform);
        root.SetActive(false);
        new SceneObject(nameof(GameLauncher)).AddComponent<GameLauncher>().m_startRoot = root;
    }

    /// <summary>Once in a process, and while its window opens.</summary>
    public static Task LoadHotFixDll() => s_loaded ??= Task.Run(LoadModules);

    private static void LoadModules()
    {
        var newer = IsExternAbDllVerHigher() ? ReadStore() : [];
        foreach (var name in m_assemblys)
        {
            var file = name + AssetStore.ModuleEnding;
            if (!newer.TryGetValue(file, out var code) && !File.Exists(PackageAbDir + file))
            {
                EngineLog.Error($"read assembly file {GetExternAbDir()}{file} failed=>{PackageAbDir}{file}");
                return;
            }
            // Of the store only the bytes that were checked may run. The package's own file needs no copy in memory.
            var module = code == null ? AssemblyLoadContext.Default.LoadFromAssemblyPath(FindFastest(name)) : Load(code, SymbolsOf(name));
            if (name == StartupModule)
                s_startup = module;
            EngineLog.Info($"{file} loaded from the {(newer.ContainsKey(file) ? "store" : "package")}");
        }
        Call("GetReady");

        // Our own modules carry theirs inside; a file of them is for one that was built otherwise.
        byte[]? SymbolsOf(string name) =>
            newer.GetValueOrDefault(name + AssetStore.SymbolsEnding)
            ?? AssetBundleUtil.ReadFile(PackageAbDir + name + AssetStore.SymbolsEnding);
    }

    private static Assembly Load(byte[] code, byte[]? symbols) =>
        AssemblyLoadContext.Default.LoadFromStream(new MemoryStream(code), symbols == null ? null : new MemoryStream(symbols));

    /// <summary>A module of the package, as machine code where that was made of it, for the system that the runtime's own library is for.</summary>
    private static string FindFastest(string name)
    {
        var (module, precompiled) = (PackageAbDir + name + AssetStore.ModuleEnding, $"{Assets.folder}/../precompiled/{name}.dll");
        var isFit =
            ModuleFile.Describe(precompiled) is { } made
            && made.Build == ModuleFile.Describe(module)?.Build
            && made.Machine == ModuleFile.Describe(typeof(object).Assembly.Location)?.Machine;
        return Path.GetFullPath(isFit ? precompiled : module);
    }

    protected override void Start()
    {
        try
        {
            LoadHotFixDll().GetAwaiter().GetResult();
            if (AssetTrial.isRunning)
                StoreWatch.Begin();
            RunHolmStart();
        }
        catch (Exception e)
        {
            EngineLog.Error("Exception!!!!" + e);
        }
        if (!sceneObject.activeSelf)
            return;
        if (AssetTrial.isRunning)
            StoreWatch.StartFromPackage();
        else
            EndWithoutGame();
    }

    /// <summary>A window that stays black would tell nobody anything.</summary>
    private static void EndWithoutGame() => Application.Quit(Trouble.Tell(Trouble.NoGame, LogFile.current ?? ""));

    private static bool IsExternAbDllVerHigher()
    {
        // A store of another package, or one whose update was cut short, is about to be emptied.
        if (
            !AssetStore.IsWhole(GetExternAbDir(), PackageAbDir)
            || AssetBundleUtil.ReadTextFile(GetExternAbDir() + AssetStore.Root) is not { } stored
        )
        {
            EngineLog.Info("no root file in externAbDir. Will read pkg dll.");
            return false;
        }
        if (AssetBundleUtil.ReadTextFile(PackageAbDir + AssetStore.Root) is not { } packaged)
        {
            EngineLog.Info("Read root File fail. Will read pkg dll.");
            return false;
        }
        var (storeVersion, packageVersion) = (
            AssetBundleUtil.ParseRootMeta(stored).m_version,
            AssetBundleUtil.ParseRootMeta(packaged).m_version
        );
        var isHigher = AssetStore.IsVerHigher(storeVersion, packageVersion);
        EngineLog.Info($"externAb ver is [{storeVersion}], pkgAb ver is [{packageVersion}], isExternVerHigher : {isHigher}");
        return isHigher;
    }

    /// <summary>The store's modules and symbols by file. There are none when the store is given up, because it can't start or isn't sound.</summary>
    private static Dictionary<string, byte[]> ReadStore()
    {
        var version = AssetBundleUtil.ParseRootMeta(AssetBundleUtil.ReadTextFile(GetExternAbDir() + AssetStore.Root)).m_version!;
        if (!AssetTrial.Begin(GetExternAbDir(), version))
            EngineLog.Warning($"version {version} has not come up: the package starts in its place");
        else if (ReadSoundModules() is { } modules)
            return modules;
        else
        {
            EngineLog.Warning("downloaded files are damaged or not the publisher's: the package starts, and all is fetched anew");
            AssetTrial.Pass(GetExternAbDir());
        }
        AssetBundleUtil.DeleteFile(GetExternAbDir() + AssetStore.Stamp);
        return [];
    }

    /// <summary>Null when a file of the store, whatever it holds, isn't as its version says, or when code isn't the publisher's.</summary>
    private static Dictionary<string, byte[]>? ReadSoundModules()
    {
        var modules = new ConcurrentDictionary<string, byte[]>();
        var isSound = AssetStore.ReadIndex(GetExternAbDir())?.AsParallel().All(IsSound) ?? false;
        var publicKey = AssetBundleUtil.ReadTextFile($"{Assets.folder}/{AssetSignature.KeyFile}");
        return isSound && (modules.IsEmpty || AssetStore.IsSigned(GetExternAbDir(), publicKey)) ? new(modules) : null;

        bool IsSound(AssetMd5FileInfo file)
        {
            var path = GetExternAbDir() + file.m_md5FilePath;
            if (!File.Exists(path))
                return true;
            var bytes = File.ReadAllBytes(path);
            if (path.EndsWith(AssetStore.ModuleEnding) || path.EndsWith(AssetStore.SymbolsEnding))
                modules[file.m_md5FilePath] = bytes;
            return AssetSignature.Digest(bytes) == file.m_sha256;
        }
    }

    private void RunHolmStart()
    {
        if (m_startRoot == null || s_startup == null)
        {
            EngineLog.Error(m_startRoot == null ? "HolmStartRoot is null" : "the start-up module is missing");
            return;
        }
        Call("RunByHybrid", m_startRoot);
        m_startRoot.SetActive(true);
        sceneObject.SetActive(false);
    }

    private static void Call(string method, params object[] arguments) =>
        s_startup!.GetType("Holm.Startup.HolmStartup", throwOnError: true)!.GetMethod(method)!.Invoke(null, arguments);
}
