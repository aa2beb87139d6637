namespace Holm.Game;

/// <summary>Brings the game logic to life for the skill editor: everything but the login.</summary>
public sealed class GameSkillEditorMain : Behaviour
{
    public const string SceneName = "SkillEditor";

    /// <summary>In place of the main scene: HOLM_SCENE=SkillEditor, for developers.</summary>
    public static void RegisterScene() =>
        Scenes.Register(
            SceneName,
            static () =>
            {
                var editor = new SceneObject(SceneName);
                editor.AddComponent<GameSkillEditorMain>();
                editor.AddComponent<SkillPreviewBehaviour>();
            }
        );

    protected override void Start()
    {
        BaseLibMgr.InitLib();
        AssetVersionMgr.Instance.Init();
        LogicAppHost.Instance.InitInSkillEditorMode();
    }
}

/// <summary>The level editor needs the services alone.</summary>
public sealed class LevelEditorInit : Behaviour
{
    protected override void Start() => BaseLibMgr.InitLib();
}
