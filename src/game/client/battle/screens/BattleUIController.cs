namespace Holm.Game;

/// <summary>Opens and closes the windows of battles.</summary>
public sealed class BattleUIController : IUiController
{
    public void RegUIMessage()
    {
        MergeStageScene.Register();
        GameEvent.AddListener(IBattleUI_Event.ShowBattleMainUI, static () => UISys.Mgr.ShowFullWindowAsync<BattleMainUI>());
        GameEvent.AddListener<bool>(IBattleUI_Event.CloseAllBattleUI, CloseAll);
    }

    private static void CloseAll(bool leaveBattle)
    {
        if (!leaveBattle) return;
        UISys.Mgr.CloseWindow<BattleMainUI>();
    }
}
