namespace Holm.Game;

/// <summary>The game logic's entry: it takes the time of each engine callback, then hands the callback to all logic systems.</summary>
public static class GameLogicMain
{
    private static bool m_init;

    /// <summary>Sets the process up at the first call; every call shows the login.</summary>
    public static bool Init()
    {
        SetUp();
        _ = LoginSys.Instance;
        GameEvent.Get<ILoginUI>().ShowMainLogin();
        return true;
    }

    /// <summary>The process without a login, for those who bring windows of their own.</summary>
    public static void SetUp() => SetUpOnce(false);

    public static bool InitInSkillEditorMode()
    {
        SetUpOnce(true);
        return true;
    }

    /// <summary>Warnings and fatal entries only.</summary>
    public static void InitLog()
    {
        const uint playersLevel = (uint)(DLogLevel.WARNING | DLogLevel.FATAL);
        DLogger.SetEditorMode(ZavPlatform.IsEditorPlatform);
        DLogger.SetLevel(playersLevel);
        BLogger.SetLevel(playersLevel);
        DLogger.SetLogHandler(new GameLogHandler());
    }

    public static void Start()
    {
        GameTime.StartFrame();
        GameApp.Instance.Start();
    }

    public static void Update()
    {
        GameTime.StartFrame();
        GameApp.Instance.Update();
    }

    public static void LateUpdate()
    {
        GameTime.StartFrame();
        GameApp.Instance.LateUpdate();
    }

    public static void FixedUpdate()
    {
        GameTime.StartFrame();
        GameApp.Instance.FixedUpdate();
    }

    public static void Destroy()
    {
        GameTime.StartFrame();
        GameApp.Instance.Destroy();
    }

    // Told between two frames: the systems see the time of the callback before.
    public static void OnApplicationPause(bool isPause) => GameApp.Instance.OnApplicationPause(isPause);

    private static void SetUpOnce(bool skillEditor)
    {
        ZavPlatform.Init();
        GameTime.StartFrame();
        if (m_init)
            return;
        m_init = true;
        GameRuntime.IsSkillEditor = skillEditor;
        InitLog();
        GameEvent.Init();
        GameApp.Instance.Init();
    }
}
