namespace Holm.Game;

/// <summary>Brings the game logic to life for the skill editor: everything but the login.</summary>
public sealed class GameSkillEditorMain : Behaviour
{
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
