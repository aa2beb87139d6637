/*
 * RegisterScene hands the scene loader a builder, which sets up the camera, the backdrop and an
 * object with this component. Start then prepares the libraries, assets and templates before it
 * starts the game logic through LogicAppHost, and Update turns key presses into calls on the
 * windows and the developers' panel.
 */
namespace Holm.Game;

/// <summary>The main scene's own component: it finishes the set-up of the process and brings the game logic to life.</summary>
public sealed class GameMain : Behaviour
{
    public const string SceneName = "SceneMain";

    /// <summary>
    /// The object of the latest Build, kept so that the next one can remove it.
    /// </summary>
    private static SceneObject? s_running;

    /// <summary>
    /// The choice between game and skill editor is made here, once, and not at each load.
    /// </summary>
    public static void RegisterScene() => Scenes.Register(SceneName, GameSkillEditorMain.IsWanted ? GameSkillEditorMain.Build : Build);

    protected override void Start()
    {
        Application.targetFrameRate = 45;
        UnsafeBitConvert.BitMode = ProtoUnsafeBitMode.UnSafeModeAlign;
        ZavNativeMgr.Init();
        BaseLibMgr.InitLib();
        // At 45 frames a second, 60 fixed steps make about four for every three frames.
        Time.fixedDeltaTime = 1 / 60f;
        EngineLodMgr.Instance.LodLevel = EngineLodLevel.HighLevel;
        AssetVersionMgr.Instance.Init();
        GameLayer.Define();
        Templates.Mount();
        DCrashReport.Init(BaseConfigInfo.PlatformName, AssetVersionMgr.Instance.assetVersion);
        // Comes last because it creates the logic systems and shows the login.
        LogicAppHost.Instance.InitInGameMode();
    }

    protected override void Update()
    {
        if (Input.GetKeyDown(KeyCode.Escape))
            SDKCallback.OnBackBtnClick();
        if (Input.GetKeyDown(KeyCode.Return) || Input.GetKeyDown(KeyCode.Space))
            UISys.Mgr.GetTopOpened()?.TakeReturnKey();
        if (DeveloperMode.IsOn && Input.GetKeyDown(KeyCode.F3))
            FrameTimesPanel.Instance.Toggle();
    }

    // A picture of the game stands behind all windows.
    private static void Build()
    {
        var camera = new SceneObject("Main Camera").AddComponent<Camera>();
        camera.orthographicSize = 6.67f;
        camera.backgroundColor = Color.Parse("A7E5FE");
        camera.cullingMask = ~GameLayer.UIMask;
        camera.transform.localPosition = new Vector3(0, 0, -10);
        new SceneObject("Backdrop").AddComponent<SpriteRenderer>().sprite = DResources.FindSprite("loading");
        // In developer mode the former object outlives its scene; left alone, it would handle
        // every key a second time.
        Destroy(s_running);
        s_running = new SceneObject(nameof(GameMain));
        s_running.AddComponent<GameMain>();
        // The keys work in the developers' scenes too.
        if (DeveloperMode.IsOn)
            s_running.SurviveSceneChange();
    }
}
