namespace Holm.Game;

/// <summary>The component through which the engine reaches the game logic, from the main scene to the end of the process.</summary>
public sealed class LogicAppHost : BBehaviourSingleton<LogicAppHost>
{
    public void InitInGameMode() => GameLogicMain.Init();

    public void InitInSkillEditorMode() => GameLogicMain.InitInSkillEditorMode();

    protected override void Start() => GameLogicMain.Start();

    protected override void Update() => GameLogicMain.Update();

    protected override void LateUpdate() => GameLogicMain.LateUpdate();

    protected override void FixedUpdate() => GameLogicMain.FixedUpdate();

    protected override void OnDestroy() => GameLogicMain.Destroy();

    protected override void OnApplicationPause(bool isPause) => GameLogicMain.OnApplicationPause(isPause);
}
