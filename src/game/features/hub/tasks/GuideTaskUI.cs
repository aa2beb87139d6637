/*
 * Shows the current beginner task twice: as a strip on the fight page and as a window that a tap
 * on the strip opens. Both read BeginnerGuideDataMgr and redraw when RefreshGuideTaskData is
 * raised. The window sends the player to the task or asks the server for the reward, and doesn't
 * change the task data itself. When the last reward has been taken, HideGuideTaskBtn closes the
 * window and hides the strip.
 */
namespace Holm.Game;

/// <summary>The current task of a new player, with its rewards and the way to it.</summary>
[Template("GuideTaskUI")]
public sealed partial class GuideTaskUI : UIWindow
{
    private List<RewardItem>? m_rewardItems;

    private static BeginnerGuideDataMgr Tasks => BeginnerGuideDataMgr.Instance;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init()
    {
        // Runs at creation and again at each refresh, so the window also closes when the task
        // vanishes or its config is unknown.
        if (Tasks is not { CurTaskCfg: { } cfg, GetCurGuideTaskData: { } task })
        {
            Close();
            return;
        }
        var color = task.CompleteTime != 0 ? "278821" : "c5543e";
        m_textTaskTitle.text = cfg.TaskName;
        m_textTaskDes.text = $"{cfg.TaskDesc} (<color=#{color}>{Tasks.ShownProgress}/{cfg.ProgressMax}</color>)";
        UICommonCfg.SetSprite(m_imgTask, MainLvPageGuideTaskBtn.IconOf(cfg));
        this.ShowAwards(ref m_rewardItems, cfg.BootyAwardList, m_tfContent);
        // Exactly one of the two buttons is visible: receive while a reward waits, the way to the
        // task otherwise.
        m_btnReceive.sceneObject.SetActive(Tasks.CheckTaskAwardIsHave());
        m_btnGoToTask.sceneObject.SetActive(!Tasks.CheckTaskAwardIsHave());
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IGuideTaskUI_Event.RefreshGuideTaskData, Init);
        AddUIEvent<bool>(IGuideTaskUI_Event.HideGuideTaskBtn, OnHideGuideTaskBtn);
    }

    protected override void OnCreate()
    {
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundCommonTips);
        Init();
    }

    private void OnHideGuideTaskBtn(bool isHide)
    {
        if (isHide)
            Close();
    }

    private void OnClickGoToTaskBtn()
    {
        if (Tasks.CurTaskCfg is not { } cfg)
            return;
        UIJumpMgr.Instance.GoToTask((uint)cfg.TaskJump);
        Close();
    }

    private void OnClickReceiveBtn()
    {
        // Only asks. The window stays open until new task data redraws it or the last reward
        // closes it.
        if (Tasks.GetCurGuideTaskData is { } task)
            BeginnerGuideNetMgr.Instance.NewGuideTaskRewardReq(task.TaskID);
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>The strip on the fight page that names the current task.</summary>
[Template("MainLvPageGuideTaskBtn")]
public sealed partial class MainLvPageGuideTaskBtn : UIEventItem<MainLvPageGuideTaskBtn>
{
    private static BeginnerGuideDataMgr Tasks => BeginnerGuideDataMgr.Instance;

    /// <summary>The icon of the function that a task leads to.</summary>
    public static string IconOf(CSNewGuidTaskCfgEntry task)
    {
        // An unknown way, or one without a function, counts as 0 and takes the icon of the fight
        // function. A function without config yields an empty name.
        var func = ItemConfigMgr.Instance.GetGetGoodsWayConfig((uint)task.TaskJump)?.FuncID ?? 0;
        return FuncOpenCfgMgr.Instance.GetFuncOpenCfg(func != 0 ? func : (uint)FuncType.FUNC_TYPE_FIGHT)?.FuncIcon ?? "";
    }

    public void CheckFunOpen()
    {
        var isOpen =
            FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_NEW_GUIDE_TASK)
            && ActivityDataMgr.Instance.IsActivtyOpenAndDelay(ActivityType.ACTIVITY_TYPE_NEW_GUIDE_TASK);
        // Visible only when the function and the activity are open and the current task has a
        // config. The texts below are filled in even while it is hidden.
        Show(isOpen && Tasks.CurTaskCfg != null);
        if (Tasks is not { CurTaskCfg: { } cfg, GetCurGuideTaskData: { } task })
            return;
        m_textTaskDes.text = cfg.TaskName;
        UICommonCfg.SetSprite(m_imgTask, IconOf(cfg));
        m_textTaskProgress.text =
            task.CompleteTime != 0
                ? G.R(Texts.Missions.ProgressDone, Tasks.ShownProgress, cfg.ProgressMax)
                : G.R(Texts.Missions.Progress, Amounts.Short(task.CurProgress), Amounts.Short(cfg.ProgressMax));
        // The cast keeps the fraction, so 3 of 5 gives 0.6, and the lower bound of 1 avoids a
        // division by zero. The bar follows the real progress, while a finished task's text may
        // name its own.
        m_sliderProgress.value = (float)task.CurProgress / Math.Max(1, cfg.ProgressMax);
        m_goDone.SetActive(Tasks.CheckTaskAwardIsHave());
        // Lit while a reward waits or the day's first look is due. Clicked puts it out before the
        // server's next task data confirms the look.
        ShowDot(m_goRed, () => Tasks.CheckTaskAwardIsHave() || Tasks.IsTodayFirstClick() && !Tasks.Clicked);
    }

    protected override void BindMemberProperty()
    {
        IsClickSound = false;
        BindClickEvent(static _ => OnClick());
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IGuideTaskUI_Event.RefreshGuideTaskData, CheckFunOpen);
        AddUIEvent(ICommUI_Event.OnActivityOpenChg, CheckFunOpen);
        AddUIEvent<FuncOpenTypeList>(IFuncOpenLogic_Event.OnFuncOpenDataChange, _ => CheckFunOpen());
        AddUIEvent<bool>(IGuideTaskUI_Event.HideGuideTaskBtn, isHide => Show(!isHide));
    }

    private static void OnClick()
    {
        // The look is reported once the server's data calls for it; the window opens without
        // waiting for the reply.
        if (Tasks.IsTodayFirstClick())
            BeginnerGuideNetMgr.Instance.NewGuideTaskClickReq(1);
        UISys.Mgr.ShowWindowAsync<GuideTaskUI>();
    }
}
