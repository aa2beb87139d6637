/*
 * Leads from the launch to the main scene through routines that hand over to one another. GetReady
 * comes first, RunByHybrid then puts the behaviour on the start screen, and Start leads by way of
 * InitStart to RetryUpdate, which picks one of three ways. On the usual one StartUp asks for a
 * version and Obey turns the answer into the next step; UpdateAssets and UpdateToGray look for
 * changes, and DownloadAssets fetches them. The routines return no result: failures are read from
 * Versions, AssetBundlePrepare or AssetBundleLoader after the wait. StartEnterGameScene is the
 * common way out into LoadGameScene.
 */
using System.Collections;
using static Holm.Game.StartupTextDefine;

namespace Holm.Startup;

/// <summary>
/// Everything before the game: it prepares the store, asks for a newer version, fetches it, opens the bundles and loads the main scene.
/// Each way ends there, in a dialog, or in a line that stays.
/// </summary>
public sealed partial class HolmStartup : Behaviour, StartupUI
{
    private const string PersistList = "Config/AbConfig/need_persist_assetbundle",
        BrowserPackage = "/package";

    // Of the bar, when the scene begins to load.
    private const float DoneBeforeScene = 0.3f;

    /// <summary>
    /// Begins as a finished task without damage, so that LoadGameScene can read a result even if
    /// GetReady hasn't put the real search here.
    /// </summary>
    private static Task<string?> s_damage = Task.FromResult<string?>(null);

    public string m_startScene = GameMain.SceneName;

    /// <summary>On a mobile connection the player is asked before anything big is fetched. A tour's machine has no say in that.</summary>
    public static Func<NetworkKind> Network { get; set; } =
        static () =>
            Tour.playing is not { } tour ? Device.network
            : tour.settings.GetValueOrDefault("network") == "mobile" ? NetworkKind.Carrier
            : NetworkKind.Local;

    private static AssetVersionMgr Versions => AssetVersionMgr.Instance;

    /// <summary>What needs no window is done while one opens.</summary>
    public static void GetReady()
    {
        // Has to come before StartEarly below, since it hands over the method by which the server
        // is started.
        LocalServerHost.Join();
        GameCoreConfig.UseAssetBundle = true;
        Pretend.Install();
        ZavSdkListener.Init();
        ZavNativeMgr.Init();
        BaseLibMgr.InitPlainLib();
        GameLogicMain.InitLog();
        Versions.Init();
        InitAbStartup();
        // Reads the bundles on another thread while the window opens; LoadGameScene picks up the
        // result.
        s_damage = Task.Run(LocalServerHost.FindDamage);
        // The time of a tour that hurries begins with its first frame.
        if (Tour.playing is not { isRealTime: false })
            LocalServerHost.StartEarly();
    }

    /// <summary>The launcher's way in, once all is prepared; the root is the start screen, still switched off.</summary>
    public static void RunByHybrid(SceneObject root)
    {
        // Scenes are registered before the behaviour exists, because LoadGameScene asks for its
        // scene by name.
        GameMain.RegisterScene();
        Gallery.RegisterScenes();
        // The root is still off, so the parts are found before Start runs and writes to them.
        DEngineUtil.AddBehaviour<HolmStartup>(root).FindParts();
    }

    public static string GetAbDir() => AssetStore.GetDir(ReleaseUtil.GetDataDir());

    /// <summary>Begins again, on the same way.</summary>
    public void RetryUpdate() =>
        StartRoutine(
            DPlatform.IsWebGLMode() ? StartInBrowser()
            : HolmStartParamData.fromGrayUpdate && HolmStartParamData.grayVerInfo is { } gray ? UpdateToGray(gray)
            : StartUp()
        );

    public void OnUpdateConfirmOK()
    {
        // StartUp has had this set by CheckUpdate before a dialog or UpdateAssets leads here; null
        // would throw.
        var answer = AssetUpdater.Instance.svrVerInfo!;
        SDKCallback.OnUpgrade();
        if (answer.m_updateType is AssetUpdateType.UPDATE_ASSET or AssetUpdateType.UPDATE_REPAIR_CLIENT)
            StartRoutine(DownloadAssets(answer));
        else
        {
            ReleaseUtil.StartManualDownLoadProg(answer.m_progUrl);
            // The page may not have opened, and this program has nothing else to go on with.
            Obey(answer);
        }
    }

    public static void OnUpdateConfirmCancel() => Quit();

    public void StartEnterGameScene()
    {
        ShowText(StartupText.Of(ID_STARTUP_GAME_ETNERING));
        // Hidden only until ShowSceneProgress reports for the first time, since SetProgress shows
        // the bar again.
        ShowProgressBar(false);
        ReleaseUtil.OnGameEnter();
        // This screen goes with its scene, before the routine has ended.
        Application.loading = AssetBundleLoader.Instance.StartRoutine(LoadGameScene());
    }

    protected override void Start() => InitStart();

    private static void Quit() => DPlatform.QuitGame();

    private static void Report(string milestone, string? error = null) =>
        EventLogReport.Instance.ReportEvent(milestone, error ?? "", null, isFirstReport: true);

    /// <summary>
    /// Sends the time since the watch was made, so where the watch is created decides what is
    /// measured.
    /// </summary>
    private static void Report(string milestone, BTickWatcher watch) =>
        EventLogReport.Instance.ReportEvent(milestone, watch.ElapseTime(), "", null, isFirstReport: true);

    private static void InitAbStartup()
    {
        GameCoreConfig.RunWebGL = false;
        AssetBundleConfig.InitConfig(true, GameCoreConfig.RunWebGLMode);
        AssetBundleUtil.SetExternAssetBundleDir(GetAbDir());
        AssetBundleUtil.m_abHashMd5 = false;
        AssetBundleUtil.SetFileProtocol("file://");
    }

    /// <summary>
    /// The list holds paths, but the pool is given their hashes.
    /// </summary>
    private static void RegisterPersistent(TextAsset list) =>
        AssetBundlePool.Instance.RegPersistAssetBundlePath(
            AssetBundleUtil.ReadTextStringList(list.bytes).Select(AssetBundleUtil.GetPathHash)
        );

    private void InitStart()
    {
        BaseLibMgr.InitLib();
        Application.keepsScreenAwake = true;
        MakeBackgroundCamera();
        ShowText(StartupText.Of(ID_STARTUP_PREPARING));
        ShowProgressBar(false);
        Report("event_startup");
        // Without a data folder there is no place for the store. The line stays and nothing
        // further is started.
        if (ReleaseUtil.GetDataDir() == "")
        {
            Report("event_fail_startup", "find sdcard failed");
            ShowText(StartupText.Of(ID_STARTUP_FIND_SDCARD_FAILD));
            return;
        }

        // Makes up for what GetReady leaves out on a tour that hurries. If the server is already
        // starting, the call returns at once.
        LocalServerHost.StartEarly();
        ShowReleaseImages();
        // UpdateToGray doesn't read the version before its download, so the label is filled here.
        // StartUp clears it and leaves it to ReadVersion.
        if (HolmStartParamData.fromGrayUpdate)
            ShowVersion();
        RetryUpdate();
    }

    private IEnumerator StartUp()
    {
        ShowProgressBar(false);
        ShowText(StartupText.Of(ID_STARTUP_GAME_ETNERING));
        m_labelVersion.text = "";
        yield return Prepare();
        // Prepare leaves its error in the instance. Without a prepared store the only way on is to
        // quit.
        if (AssetBundlePrepare.Instance.IsHaveErr())
        {
            ShowConfirm(StartupText.Of(ID_STARTUP_PREPARE_FAILED, AssetBundlePrepare.Instance.error), false, Quit, null);
            yield break;
        }
        ShowProgressBar(false);
        // ReadVersion has already opened its dialog when it returns false, so the routine just
        // ends.
        if (!ReadVersion())
            yield break;

        // Needs the asset version, and so comes after ReadVersion.
        DCrashReport.Init(BaseConfigInfo.PlatformName, Versions.assetVersion);
        // hasNothingNewer is false as long as there is no server. Without this wait the web would
        // be asked although the answer is about to be known here.
        while (LocalServerHost.isStarting)
            yield return null;
        if (LocalServerHost.hasNothingNewer)
        {
            StartEnterGameScene();
            yield break;
        }
        Report("event_start_check_ver");
        StartTickTitle(StartupText.Of(ID_STARTUP_CHECK_UPDATE));
        yield return AssetUpdater.Instance.CheckUpdate(false, this);
        StopTickTitle();
        Report("event_end_check_ver");
        // Null if the check brought no answer; Obey has a case for that.
        Obey(AssetUpdater.Instance.svrVerInfo);
    }

    /// <summary>There is no store there, and nothing to update.</summary>
    private IEnumerator StartInBrowser()
    {
        // Made anew for each try, so the error read below belongs to this one.
        var browser = new WebGLStartup(PlatformConfigMgr.Resolve(BrowserPackage)!);
        ShowText(StartupText.Of(ID_STARTUP_ASSET_UPDATE));
        yield return browser.Run((done, total) => SetProgress((uint)done, (uint)total, false));
        ShowVersion();
        if (browser.error == null)
            StartEnterGameScene();
        else
            ShowConfirm(StartupText.Of(ID_STARTUP_ASSET_UPDATE_FAILED, browser.error), false, RetryUpdate, null);
    }

    /// <summary>
    /// A failed check ends it without a report, because event_fail_unpack is sent only after
    /// event_start_unpack. In both cases StartUp finds the error in the instance and shows the
    /// dialog.
    /// </summary>
    private IEnumerator Prepare()
    {
        var prepare = AssetBundlePrepare.Instance;
        yield return prepare.CheckNeedPrepare();
        if (prepare.IsHaveErr() || !prepare.NeedPrepare)
            yield break;
        var watch = new BTickWatcher();
        Report("event_start_unpack");
        yield return prepare.StartPrepareAb(this);
        if (prepare.IsHaveErr())
            Report("event_fail_unpack", prepare.error);
        else
            Report("event_end_unpack", watch);
    }

    /// <summary>
    /// Runs at the start and again after a download, when the store holds another version. On false
    /// the dialog is already open and the caller must not go on.
    /// </summary>
    private bool ReadVersion()
    {
        Versions.ReadBaseInfo();
        if (!Versions.haveErr)
        {
            ShowVersion();
            return true;
        }
        // A damaged store is set up anew at the next start.
        AssetBundlePrepare.RmvAssetTimeForSmallPkgNativeLib();
        ShowConfirm(StartupText.Of(ID_STARTUP_ASSETVER_INIT_FAILED, Versions.error), false, Quit, null);
        return false;
    }

    /// <summary>
    /// Ends in exactly one next step for an answer: the game, an update, a dialog or a line that
    /// stays. OnUpdateConfirmOK calls it again after opening the download page, which brings the
    /// same dialog back.
    /// </summary>
    private void Obey(AssetVerInfo? answer)
    {
        switch (answer?.m_updateType)
        {
            case null:
                Report("event_fail_check_ver");
                ShowConfirm(StartupText.Of(ID_STARTUP_CHECK_VERSION_FAILED, Versions.error), false, AskAgain, null);
                break;
            case AssetUpdateType.UPDATE_NONE:
                StartEnterGameScene();
                break;
            case AssetUpdateType.UPDATE_ASSET:
                StartRoutine(UpdateAssets(answer));
                break;
            // Has to stand before the plain case for the same type, which would otherwise catch
            // everything. It needs both a help address and the dialog with the button; if either
            // is missing, the plain dialog with a way to cancel appears.
            case AssetUpdateType.UPDATE_PROGRAME when !string.IsNullOrEmpty(answer.m_help) && m_confirmUIIos != null:
                ShowConfirmIos(answer.m_err, OnUpdateConfirmOK, () => Application.OpenAddress(answer.m_help));
                break;
            case AssetUpdateType.UPDATE_PROGRAME:
                ShowConfirm(answer.m_err, true, OnUpdateConfirmOK, OnUpdateConfirmCancel);
                break;
            case AssetUpdateType.UPDATE_ERROR:
                // ShowConfirm makes this call for the dialogs; here only a line is shown, so it is
                // made directly.
                AssetTrial.Pass(GetAbDir());
                ShowText(answer.m_err);
                break;
            // Catches the types without a case of their own, UPDATE_REPAIR_CLIENT among them, and
            // shows their number.
            default:
                ShowText(StartupText.Of(ID_STARTUP_CHECK_UPDATE_JSON_DETAIL, (int)answer.m_updateType));
                break;
        }
    }

    /// <summary>The player was also told to look at the address that he has written.</summary>
    private void AskAgain()
    {
        // Must come before the retry, which would otherwise ask at the old address again.
        FriendsServer.ReadAnew();
        RetryUpdate();
    }

    /// <summary>
    /// Shows no error itself. Both callers look at haveErr first and at isUnfit after it, and only
    /// then fetch anything.
    /// </summary>
    private IEnumerator FindChanges(AssetVerInfo answer)
    {
        Versions.LoadLocalAllAssetMd5();
        StartTickTitle(StartupText.Of(ID_STARTUP_CHECK_UPDATE_CONTENT));
        yield return Versions.DownloadLatestIndex(answer.m_assetUrl);
        yield return Versions.BeginUpdateIndex(answer.m_assetUrl);
        // Stopped on failure too, so that the dots don't run on behind the caller's dialog.
        StopTickTitle();
    }

    private IEnumerator UpdateAssets(AssetVerInfo answer)
    {
        yield return FindChanges(answer);
        // The error goes first, since isUnfit means something only after a search that worked. An
        // unfit update is passed over, and the game starts with what is there. Only a mobile
        // connection leads to the question; otherwise the download begins as if the player had
        // agreed.
        if (Versions.haveErr)
            ShowConfirm(StartupText.Of(ID_STARTUP_CHECK_UPDATE_CONTENT_FAILED, Versions.error), false, RetryUpdate, null);
        else if (Versions.isUnfit)
            StartEnterGameScene();
        else if (Network() != NetworkKind.Carrier)
            OnUpdateConfirmOK();
        else
        {
            // Names the number of files and their size, so 5242880 bytes read 5.000M. To refuse is
            // to quit, not to play the old version.
            var question = StartupText.Of(
                ID_STARTUP_ASSET_UPDATE_INFO,
                Versions.GetUpdateFileCount(),
                GetDataSize(Versions.GetToUpdateSize())
            );
            ShowConfirm(question, true, OnUpdateConfirmOK, OnUpdateConfirmCancel);
        }
    }

    /// <summary>The player has already said yes to this version.</summary>
    private IEnumerator UpdateToGray(AssetVerInfo gray)
    {
        yield return null;
        // Any other type can't be fetched from here: the download page opens, and the routine ends
        // with the last line still on the screen.
        if (gray.m_updateType != AssetUpdateType.UPDATE_ASSET)
        {
            ReleaseUtil.StartManualDownLoadProg(gray.m_progUrl);
            yield break;
        }
        // From here on like UpdateAssets, but without the question about the connection, and a
        // failure goes through OfferRetry, which also reports it.
        yield return FindChanges(gray);
        if (Versions.haveErr)
            OfferRetry();
        else if (Versions.isUnfit)
            StartEnterGameScene();
        else
            yield return DownloadAssets(gray);
    }

    private IEnumerator DownloadAssets(AssetVerInfo answer)
    {
        var watch = new BTickWatcher();
        Report("event_start_update_ab");
        ShowText(StartupText.Of(ID_STARTUP_ASSET_UPDATE));
        // The screen is handed over as StartupUI, so that the progress can be shown on it.
        yield return Versions.BeginUpdateAsset(answer.m_assetUrl, this);
        // Ends here, so neither the event for the end nor OnUpgradeSuc follows a failed download.
        if (Versions.haveErr)
        {
            OfferRetry();
            yield break;
        }

        Report("event_end_update_ab", watch);
        // New scripts don't take effect in the running program, and after a gray update it is
        // restarted in any case. The dialog has no way to cancel.
        if (Versions.scriptUpdated || HolmStartParamData.fromGrayUpdate)
            ShowConfirm(StartupText.Of(ID_STARTUP_UPDATE_NEED_RESTART), false, PlatformImp.RestartGame, null);
        else if (ReadVersion())
        {
            // The new version is on trial from here; if LoadGameScene can't play it, GiveUpStore
            // calls Fail. It must be marked before the loading starts.
            AssetTrial.Begin(GetAbDir(), BaseConfigInfo.AbVersion!);
            // The server still reads the old bundles and has to change over before the game asks
            // it for anything.
            LocalServerHost.OnContentChanged();
            StartEnterGameScene();
        }
        SDKCallback.OnUpgradeSuc();
    }

    /// <summary>
    /// A yes goes through RetryUpdate and so repeats the whole way, with the search for changes,
    /// not just the download. A no quits.
    /// </summary>
    private void OfferRetry()
    {
        Report("event_fail_update_ab", Versions.error);
        ShowConfirm(StartupText.Of(ID_STARTUP_ASSET_UPDATE_FAILED, Versions.error), true, RetryUpdate, OnUpdateConfirmCancel);
    }

    /// <summary>What was downloaded can't be played. The next start is from the package, and leaves that version alone.</summary>
    private static void GiveUpStore()
    {
        AssetTrial.Fail();
        AssetBundlePrepare.RmvAssetTimeForSmallPkgNativeLib();
    }

    private IEnumerator LoadGameScene()
    {
        // Runs through to the end: event_preload_config and event_end_enter_game both count from
        // here.
        var whole = new BTickWatcher();
        Report("event_start_enter_game");
        // Must be registered before Init, so that the loader opens its files through the store and
        // the package.
        AssetBundleFileMgr.Instance.RegCustomCreateVfs(AbSystems.ForThisPlatform);
        yield return AssetBundleLoader.Instance.Init(true, null);
        if (!AssetBundleLoader.Instance.IsInited)
        {
            Report("event_fail_enter_game", "AssetBundleLoader.Init failed");
            ShowText(StartupText.Of(ID_STARTUP_BUNDLES_FAILED));
            yield break;
        }
        // Waits for the search begun in GetReady if it is still running. Null means that nothing
        // damaged was found; otherwise it is the file or the message of the error.
        if (s_damage.Result is { } file)
        {
            OfferEnd(file);
            yield break;
        }
        if (XResource.LoadAsset<TextAsset>(PersistList) is not { } persistent)
        {
            GiveUpStore();
            ShowText(StartupText.Of(ID_STARTUP_PERSIST_LIST_FAILED));
            yield break;
        }
        // Comes before the scene is loaded, so that the pool already knows which bundles to keep.
        RegisterPersistent(persistent);
        Report("event_preload_config", whole);
        // The page that all windows are drawn from is decoded while the game wakes up.
        if (DResources.FindSprite("btn-primary") is { } ofTheKit)
            ofTheKit.texture.DecodeInBackground();

        // A watch of its own, for the scene alone.
        var scene = new BTickWatcher();
        yield return EngineSceneLoader.LoadSceneAsync(m_startScene, ShowSceneProgress, null);
        Report("event_load_scene0", scene);
        // The loading routine gives no result back, so success is read from the loader; what
        // follows the block is the failure.
        if (!SceneAssetLoader.Instance.haveError)
        {
            Report("event_end_enter_game", whole);
            if (Tour.playing is not { isRealTime: false })
                Assets.ExpectFigures();
            yield break;
        }
        OfferEnd(SceneAssetLoader.Instance.lastError);
    }

    private void OfferEnd(string damage)
    {
        // Before the dialog, since ShowConfirm calls AssetTrial.Pass and the failure has to be
        // noted first.
        GiveUpStore();
        ShowConfirm(StartupText.Of(ID_STARTUP_ENTER_GAME_FAILED, damage), false, Quit, null);
    }

    private void ShowSceneProgress(float progress)
    {
        // The routine runs on the bundle loader and outlives this screen, so progress may still
        // arrive when its parts are gone.
        if (IsDestroyed)
            return;
        // Maps the scene's 0 to 1 onto the rest of the bar: 0 gives 30 and 1 gives 100.
        var percent = (uint)((DoneBeforeScene + (1 - DoneBeforeScene) * progress) * 100);
        ShowText($"{StartupText.Of(ID_STARTUP_GAME_ETNERING)}{percent}%");
        SetProgress(percent, 100, true);
    }
}
