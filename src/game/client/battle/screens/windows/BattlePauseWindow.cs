/*
 * Ties pausing the battle to the life of a window, and gives such windows a shared row of buttons.
 * BattlePauseWindow pauses in OnCreate and resumes in OnDestroy. BattlePauseButtons sits in a
 * window and closes it, opens further windows over it, or asks before giving up; the question's
 * wording depends on the chapter type.
 */
namespace Holm.Game;

/// <summary>While one of these is open the battle stands still.</summary>
public abstract class BattlePauseWindow : UIWindow
{
    public override UIWindowType GetWindowType() => UIWindowType.WindowMaxTop;

    public override ModalType GetModalType() => ModalType.NormalType;

    /// <summary>
    /// A subclass that overrides this or OnDestroy has to call the base, or the pause and its end
    /// no longer match.
    /// </summary>
    protected override void OnCreate() => BattleSys.Instance.PauseGame(true);

    protected override void OnDestroy() => BattleSys.Instance.PauseGame(false);
}

/// <summary>The foot of a pause: more about the battle, the way out of it, and the way back.</summary>
[Template("BattlePauseButtons")]
public sealed partial class BattlePauseButtons : UIWindowWidget
{
    /// <summary>
    /// The cast holds only when the widget is created directly in a window.
    /// </summary>
    private UIWindow Pause => (UIWindow)Parent!;

    public void ShowMonstersBtn(bool isShown) => m_btnChapterDecs.sceneObject.SetActive(isShown);

    private void OnClickContinueBtn() => Pause.Close();

    private void OnClickDamageBtn() => UISys.Mgr.ShowWindowAsync<DamageStatisticsUI>();

    private void OnClickChapterDecsBtn() =>
        UISys.Mgr.ShowWindowAsync<MonsterDetailsUI>(static window =>
            window.InitContent(BattleSys.Instance.DataMgr.ChapterCfg?.ChapterID ?? 0)
        );

    private void OnClickVoiceSetBtn() => GameEvent.Get<IHeadSettingUI>().ShowSoundSettingUI();

    private void OnClickEndBtn()
    {
        var question = Questions.Of(G.R(WhatLeavingCosts()), GiveUp);
        question.m_pivotType = TextPivotType.Center;
        question.Show();
    }

    /// <summary>Each one that is beaten stays a star.</summary>
    private static bool IsRowOfBosses =>
        StarChallengeConfigMgr.Instance.CheckIsBossChapter(0, BattleSys.Instance.DataMgr.ChapterCfg?.ChapterID ?? 0);

    /// <summary>
    /// The first arm that fits wins, so star challenges with a row of bosses must stand before the
    /// general star arm. Types without an arm get the plain question.
    /// </summary>
    private static TextDefine WhatLeavingCosts() =>
        BattleSys.Instance.DataMgr.ChapterType switch
        {
            ChapterType.CHAPTER_TYPE_GOLD_MATCH => Texts.Battle.AskLeaveTreasures,
            ChapterType.CHAPTER_TYPE_STAR_CHALLENGE when IsRowOfBosses => Texts.Battle.AskLeave,
            ChapterType.CHAPTER_TYPE_STAR_CHALLENGE or ChapterType.CHAPTER_TYPE_VIRTUAL_FIGHT => Texts.Battle.AskLeaveAsLoser,
            ChapterType.CHAPTER_TYPE_LEAGUE_BOSS
            or ChapterType.CHAPTER_TYPE_WORLD_BOSS
            or ChapterType.CHAPTER_TYPE_TRIAL
            or ChapterType.CHAPTER_TYPE_TOWER => Texts.Battle.AskLeaveAttempt,
            // A defeat is consoled.
            ChapterType.CHAPTER_TYPE_NORMAL or ChapterType.CHAPTER_TYPE_DIFFICULTY => Texts.Battle.AskLeaveChapter,
            _ => Texts.Battle.AskLeave,
        };

    /// <summary>
    /// Runs on the answer to the question, which can come long after it was asked.
    /// </summary>
    private void GiveUp()
    {
        // A team's battle goes on meanwhile, and may have ended.
        if (IsDestroyed)
            return;
        Pause.Close();
        BattleSys.Instance.StopBattle(true);
        GameEvent.Get<IBattleUI>().CloseAllBattleUI(true);
    }
}
