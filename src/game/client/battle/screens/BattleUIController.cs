namespace Holm.Game;

using Holm.Battle;

/// <summary>Opens and closes the windows of battles.</summary>
public sealed class BattleUIController : IUiController
{
    private static readonly string[] s_windows =
    [
        nameof(BattleMainUI),
        nameof(BattleResultUI),
        nameof(BattlePauseUI),
        nameof(BattleLvUpRandomSkillUI),
        nameof(BattleRandomZhuFuUI),
        nameof(BattleReliveUI),
        nameof(BattleWatchADUI),
        nameof(BattleTurnTableUI),
        nameof(BattleWishPoolUI),
        nameof(SuperWeaponMergeUI),
    ];

    public void RegUIMessage()
    {
        MergeStageScene.Register();
        GameEvent.AddListener(IBattleUI_Event.ShowBattleMainUI, static () => UISys.Mgr.ShowFullWindowAsync<BattleMainUI>());
        GameEvent.AddListener<bool>(IBattleUI_Event.CloseAllBattleUI, CloseAll);
        GameEvent.AddListener(IBattleUI_Event.ShowBattlePauseUI, static () => UISys.Mgr.ShowWindowAsync<BattlePauseUI>());
        GameEvent.AddListener<CSNotifyFinChapter>(IBattleUI_Event.ShowBattleResultUI, ShowResult);
        GameEvent.AddListener<RandomBuildNormalData>(
            IBattleUI_Event.ShowRandomSkillUI,
            static offer => UISys.Mgr.ShowNoTweenWindow<BattleLvUpRandomSkillUI>(window => window.RefreshUI(offer))
        );
        GameEvent.AddListener<RandomBuildNormalData>(
            IBattleUI_Event.ShowBattleRandomZhuFuUI,
            static offer => UISys.Mgr.ShowNoTweenWindow<BattleRandomZhuFuUI>(window => window.RefreshUI(offer))
        );
        GameEvent.AddListener(IBattleUI_Event.ShowReliveUI, static () => UISys.Mgr.ShowWindowAsync<BattleReliveUI>());
        GameEvent.AddListener(IBattleUI_Event.CloseReliveUI, static () => UISys.Mgr.CloseWindow<BattleReliveUI>());
        GameEvent.AddListener<AdType, BattleBagItemData>(
            IBattleUI_Event.ShowBattleADTip,
            static (type, item) => UISys.Mgr.ShowWindowAsync<BattleWatchADUI>(window => window.InitUI(type, item))
        );
        GameEvent.AddListener<RandomBuildNormalData>(IBattleUI_Event.ShowBattleTurnTable, ShowTurnTable);
        GameEvent.AddListener(
            IBattleUI_Event.OpenWishPoolUI,
            static () => UISys.Mgr.ShowNoTweenWindow<BattleWishPoolUI>(static window => window.UpdateUI())
        );
        GameEvent.AddListener<uint>(
            IBattleUI_Event.ShowSuperWeaponMergeUI,
            static id => UISys.Mgr.ShowNoTweenWindow<SuperWeaponMergeUI>(window => window.Init(id))
        );
        GameEvent.AddListener(IBattleUI_Event.CloseSuperWeaponMergeUI, static () => UISys.Mgr.CloseWindow<SuperWeaponMergeUI>());
    }

    private static void ShowTurnTable(RandomBuildNormalData box) =>
        UISys.Mgr.ShowNoTweenWindow<BattleTurnTableUI>(window =>
        {
            window.Init(box, false);
            window.Show(true);
        });

    private static void CloseAll(bool leaveBattle)
    {
        if (!leaveBattle)
            return;
        foreach (var window in s_windows)
            UISys.Mgr.CloseWindow(window);
        BattleMergeBagUICtrl.Instance.OnLeaveBattle();
    }

    /// <summary>The modes with a window of their own have nothing here yet that could show them.</summary>
    private static void ShowResult(CSNotifyFinChapter result)
    {
        if (LevelCfgMgr.Instance.GetChapterCfg(result.Chapter.ChapterID) != null)
            UISys.Mgr.ShowWindowAsync<BattleResultUI>(window => window.InitFrame(result));
    }
}
