/*
 * Shows the tasks of the current battle on two tabs, open and finished, and pauses the battle from
 * creation to destruction. InitUi must be called to build the tabs. Both pages ask GetTasks for
 * their half of the chapter's tasks and let BattleTaskItem.ShowAll turn them into rows. They fill
 * themselves again whenever a task is finished, so it moves from one page to the other.
 */
namespace Holm.Game;

/// <summary>The small goals of this battle: those that are open, and those that are reached. It covers the road, so the battle stands still.</summary>
[Template("BattleTaskInfoUI")]
public sealed partial class BattleTaskInfoUI : UIWindow
{
    /// <summary>
    /// Also tells whether InitUi has run; a second call returns at once and does not bind the pages
    /// again.
    /// </summary>
    private SwitchPageMgr? m_switchPageMgr;

    public enum BattleTaskUiType
    {
        /// <summary>
        /// The values serve as page numbers for the tabs; Max is bound to no page.
        /// </summary>
        All,
        Finish,
        Max,
    }

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void InitUi()
    {
        if (m_switchPageMgr != null)
            return;
        m_switchPageMgr = new SwitchPageMgr(m_tfTabItemRoot, m_tfChildRoot, this);
        m_switchPageMgr.BindChildPage<BattleTaskAllListPage>((int)BattleTaskUiType.All, G.R(Texts.BattleWindows.AllTasks));
        m_switchPageMgr.BindChildPage<BattleTaskFinishListPage>((int)BattleTaskUiType.Finish, G.R(Texts.BattleWindows.FinishedTasks));
        m_switchPageMgr.CreatTab<SwitchTabItem>((int)BattleTaskUiType.All);
    }

    /// <summary>
    /// Paired with the call in OnDestroy; without that one the battle would stay paused after the
    /// window closes.
    /// </summary>
    protected override void OnCreate() => BattleSys.Instance.PauseGame(true);

    protected override void OnDestroy() => BattleSys.Instance.PauseGame(false);

    /// <summary>In the order of the chapter's library.</summary>
    internal static List<ResDef.BattleTaskConfig> GetTasks(bool isFinished) =>
        BattleSys.Instance.DataMgr.ChapterCfg is { BattleTaskLibId: > 0 } chapter
        && BattleCoreSys.Instance.GetCurBattlePlayer() is { } player
            ? BattleTaskConfigMgr
                .Instance.GetAllBattleTaskCfgList((uint)chapter.BattleTaskLibId)
                .FindAll(task => player.CheckTaskIsFinish(task.TaskId) == isFinished)
            : [];

    private void OnClickCloseBtn() => Close();
}

[Template("BattleTaskAllListPage")]
public sealed partial class BattleTaskAllListPage : ChildPageBase
{
    /// <summary>
    /// Values of TaskUiType that choose the group; an open task with any other value gets no row on
    /// this page.
    /// </summary>
    private const uint FightTask = 1,
        BagTask = 2;

    private List<BattleTaskItem>? m_battleTaskList,
        m_bagTaskList;

    protected override void RegisterEvent() => AddUIEvent<uint>(IBattleLogicEvent_Event.OnBattleTaskFinish, _ => Refresh());

    protected override void OnCreate() => Refresh();

    private void Refresh()
    {
        // Asked once and split below, so both groups come from the same state of the tasks.
        var open = BattleTaskInfoUI.GetTasks(false);
        BattleTaskItem.ShowAll(
            this,
            ref m_battleTaskList,
            m_tfBattleTaskRoot,
            open.FindAll(static task => task.TaskUiType == FightTask),
            false
        );
        BattleTaskItem.ShowAll(this, ref m_bagTaskList, m_tfBagTaskRoot, open.FindAll(static task => task.TaskUiType == BagTask), false);
        // ShowAll leaves the lists non-null, even without tasks, so the counts can be read. A
        // title goes away with its last row, and the empty note needs both groups to be empty.
        m_goBattleTaskTitle.SetActive(m_battleTaskList.Count > 0);
        m_goBagTaskTitle.SetActive(m_bagTaskList.Count > 0);
        m_goEmpty.SetActive(m_battleTaskList.Count + m_bagTaskList.Count == 0);
    }
}

[Template("BattleTaskFinishListPage")]
public sealed partial class BattleTaskFinishListPage : ChildPageBase
{
    private List<BattleTaskItem>? m_finishTaskList;

    /// <summary>
    /// Filled each time the page is shown, while the page of open tasks is filled once on creation
    /// and then by the event.
    /// </summary>
    public override void OnPageShowed(int oldShowType, int newShowType) => Refresh();

    protected override void RegisterEvent() => AddUIEvent<uint>(IBattleLogicEvent_Event.OnBattleTaskFinish, _ => Refresh());

    private void Refresh()
    {
        BattleTaskItem.ShowAll(this, ref m_finishTaskList, m_tfBattleTaskRoot, BattleTaskInfoUI.GetTasks(true), true);
        m_goNoTask.SetActive(m_finishTaskList.Count == 0);
    }
}

[Template("BattleTaskItem")]
public sealed partial class BattleTaskItem : UIWindowWidget
{
    public static void ShowAll(
        UIWindowBase owner,
        [System.Diagnostics.CodeAnalysis.NotNull] ref List<BattleTaskItem>? rows,
        Transform parent,
        List<ResDef.BattleTaskConfig> tasks,
        bool isFinish
    )
    {
        // Fill gets the existing list by reference, so a refresh hands the earlier rows back to
        // it.
        owner.Fill(ref rows, tasks, parent, (row, task) => row.Init(task, isFinish));
    }

    public void Init(ResDef.BattleTaskConfig cfg, bool isFinish)
    {
        // Only these types show how far the player has come.
        var isCounted =
            (BattleTaskType)cfg.TaskType
            is BattleTaskType.BATTLE_TASK_TYPE_NO_INJURED
                or BattleTaskType.BATTLE_TASK_TYPE_FIRST_MERGE_X_ITEM
                or BattleTaskType.BATTLE_TASK_TYPE_REFRESH_X_TIMES;
        // Null for finished or uncounted tasks and when there is no current player; the text then
        // gets an empty string in its place.
        var progress =
            isCounted && !isFinish ? BattleCoreSys.Instance.GetCurBattlePlayer()?.GetBattleTaskProcess(cfg.TaskId, cfg.TaskType) : null;
        UICommonCfg.SetSprite(m_imgIcon, cfg.BattleTaskIcon);
        m_textDes.text = G.R(Texts.BattleWindows.Task, cfg.BattleTaskTitle, cfg.BattleTaskDes, progress ?? "");
        m_textBootyDes.text = G.R(Texts.BattleWindows.TaskReward, cfg.BootyUiDes);
        m_goFinish.SetActive(isFinish);
    }
}
