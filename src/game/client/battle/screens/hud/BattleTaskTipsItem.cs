/*
 * Tells of finished battle tasks with a banner, one after the other. PopTipsCtr puts a task's id
 * into a queue and starts ShowQueue unless it is already running; that routine shows each banner
 * for a while and ends when the queue is empty. For a reward in gold, an effect also flies from
 * the banner's root to the gold of the main window. OnLevelStageChg moves the button and the
 * banner between their places in and out of a fight.
 */
using System.Collections;

namespace Holm.Game;

using Holm.Battle;

/// <summary>The button to the battle's tasks, and the banner that tells of a finished one. Banners wait for each other.</summary>
[Template("BattleTaskTipsItem")]
public sealed partial class BattleTaskTipsItem : UIWindowWidget
{
    private const float PopTime = 0.15f,
        GoldFlyTime = 0.8f,
        RestTime = 0.4f,
        GoneTime = 0.2f;

    // In a fight, from the middle: at the edge of a narrow window, and beside the road in a wide one. From above: below the bars, and so clear of what is hit.
    private const float EdgeRoom = 52,
        BesideRoad = 430,
        BelowBars = 160;

    private static readonly Vector2 s_mergerTaskPos = new(323, -470),
        s_above = new(34, 40),
        s_beside = new(-42, -48);

    private readonly Queue<uint> m_taskQueue = [];
    private GameRoutine? m_routine;
    private UIEffectGo? m_goldEff;
    /// <summary>
    /// True as long as ShowQueue runs, so that two routines never share the one banner.
    /// </summary>
    private bool m_isShowing;

    /// <summary>
    /// Without a chapter the comparison with null is false, and so are the tasks.
    /// </summary>
    public static bool AreTasksOn =>
        BattleSys.Instance.DataMgr.ChapterCfg?.BattleTaskLibId > 0 && BattleMainUI.Offers(FuncType.FUNC_TYPE_BATTLE_TASK);

    public void PopTipsCtr(uint taskId)
    {
        // Queued before the check, as a routine that is already running has to find it.
        m_taskQueue.Enqueue(taskId);
        if (m_isShowing)
            return;
        m_isShowing = true;
        m_routine = StartRoutine(nameof(BattleTaskTipsItem), ShowQueue());
    }

    public void OnLevelStageChg(BattleGamePlayStage stage)
    {
        var isFight = stage == BattleGamePlayStage.FightStage;
        var screen = UISys.Mgr.GetCanvasRectTransformWidthAndHeight();
        // In a canvas 720 wide, x is 360 - 52 = 308; at 1280 it would be 588 and is held at 430.
        // For y, the parent's height is taken off the screen's, so the button keeps its distance
        // from above when the parent is lower than the screen.
        m_rectTaskPos.anchoredPosition = isFight
            ? new Vector2(
                Math.Min(screen.x / 2 - EdgeRoom, BesideRoad),
                screen.y - ((RectTransform)m_transform.parent!).rect.height - BelowBars
            )
            : s_mergerTaskPos;
        m_rectTaskTips.anchoredPosition = isFight ? s_beside : s_above;
    }

    protected override void OnDestroy()
    {
        // The routine goes first, as it would start new tweens on the banner.
        StopRoutine(m_routine);
        Tween.Cancel(m_rectTaskTips.sceneObject);
        Tween.Cancel(m_tfEffRoot.sceneObject);
    }

    private void OnClickTaskBtn() => GameEvent.Get<IBattleUI>().ShowBattleTaskInfoUI();

    private IEnumerator ShowQueue()
    {
        var banner = m_rectTaskTips.sceneObject;
        while (m_taskQueue.TryDequeue(out var taskId))
        {
            // A task without a config is passed over at once, without a pause.
            if (BattleTaskConfigMgr.Instance.GetBattleTaskCfg(taskId) is not { } task)
                continue;
            banner.SetActive(true);
            banner.transform.localScale = Vector3.zero;
            Tween.Scale(banner, Vector3.one, PopTime).SetEase(Ease.OutBack);
            PopTips(task);
            // 0.8 + 0.4 = 1.2 seconds in sight, and 0.2 more to shrink: a queue of three takes
            // about 4.2 seconds.
            yield return new WaitForSeconds(GoldFlyTime + RestTime);
            Tween.Scale(banner, Vector3.zero, PopTime);
            yield return new WaitForSeconds(GoneTime);
            banner.SetActive(false);
        }
        // Nothing waits between the last look into the queue and this line, so no task can come in
        // unseen. The next one starts a new routine.
        m_isShowing = false;
    }

    private void PopTips(BattleTaskConfig task)
    {
        var isGold = task.TaskBootyType == (uint)BattleTaskBootyType.BATTLE_TASK_BOOTY_TYPE_GOLD;
        m_textTaskName.text = task.BattleTaskTitle;
        // The config's own words come first; only when they are empty is the reward described by
        // its type.
        m_textTaskBooty.text = task.BootyTipDes != "" ? task.BootyTipDes : DescribeReward(task);
        m_textGoldText.SetActive(isGold);
        if (!isGold)
            return;
        m_textGoldText.text = $"+{task.TaskBootyParamList[0]}";
        // The window comes through a callback, and the flight starts only then, as its goal is a
        // place in that window.
        UISys.Mgr.GetWindowAsync<BattleMainUI>(PlayGoldEffect);
    }

    /// <summary>
    /// An item reward names the first row and adds "..." when there are more. With no rows the
    /// pattern fails, and the text is empty as for other types.
    /// </summary>
    private static string DescribeReward(BattleTaskConfig task) =>
        (BattleTaskBootyType)task.TaskBootyType switch
        {
            BattleTaskBootyType.BATTLE_TASK_BOOTY_TYPE_REFRESH_ITEM => G.R(Texts.BattleBag.GotWeapon),
            BattleTaskBootyType.BATTLE_TASK_BOOTY_TYPE_GET_BUILD => G.R(Texts.BattleBag.GotSkill),
            BattleTaskBootyType.BATTLE_TASK_BOOTY_TYPE_OUT_BOOTY
                when BootyConfigMgr.Instance.GetBootyConfigByBootyID((int)task.TaskBootyParamList[0]) is [var first, ..] rows => G.R(
                Texts.BattleBag.Got,
                BootyHelper.GetBaseShowData(first).ItemName
            ) + (rows.Count > 1 ? "..." : ""),
            _ => "",
        };

    private void PlayGoldEffect(BattleMainUI window)
    {
        // The last flight left the root at the gold, so it goes back before the effect plays
        // again.
        m_tfEffRoot.localPosition = Vector3.zero;
        this.Replay(ref m_goldEff, CommonEffectID.EffectBagFlyGold, m_tfEffRoot);
        Tween
            .Move(m_tfEffRoot.sceneObject, window.GetGoldNodePos(), GoldFlyTime)
            .SetEase(Ease.OutQuad)
            .OnComplete(() =>
            {
                // The flying effect is switched off on arrival, before the window plays its own.
                this.Switch(ref m_goldEff, CommonEffectID.EffectBagFlyGold, m_tfEffRoot, false);
                window.PlayGetGoldEffect();
            });
    }
}
