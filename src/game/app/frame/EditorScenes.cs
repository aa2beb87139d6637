namespace Holm.Game;

/// <summary>Brings the game logic to life for the skill editor: everything but the login.</summary>
public sealed class GameSkillEditorMain : Behaviour
{
    /// <summary>Developers start it in place of the main scene with HOLM_SCENE=SkillEditor.</summary>
    public static bool IsWanted => DeveloperMode.IsOn && Environment.GetEnvironmentVariable("HOLM_SCENE") == "SkillEditor";

    public static void Build()
    {
        var editor = new SceneObject(nameof(GameSkillEditorMain));
        editor.AddComponent<GameSkillEditorMain>();
        editor.AddComponent<SkillPreviewBehaviour>();
    }

    protected override void Start()
    {
        ZavNativeMgr.Init();
        BaseLibMgr.InitLib();
        EngineLodMgr.Instance.LodLevel = EngineLodLevel.HighLevel;
        AssetVersionMgr.Instance.Init();
        GameLayer.Define();
        Templates.Mount();
        LogicAppHost.Instance.InitInSkillEditorMode();
        SkillEditorHost.Begin(sceneObject.GetComponent<SkillPreviewBehaviour>()!.Preview);
    }
}

/// <summary>The level editor needs the services alone.</summary>
public sealed class LevelEditorInit : Behaviour
{
    protected override void Start() => BaseLibMgr.InitLib();
}
