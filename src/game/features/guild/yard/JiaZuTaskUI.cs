/*
 * Lists the guild tasks, and the reward boxes along a bar of points. RefreshUI fills both from the
 * config tables joined with the progress in JiaZuDataMgr, at the opening and on either data event.
 * A click on a row sends a claim or leads to where the task is done, and a click on a box sends a
 * claim; neither changes the display, which waits for the next RefreshUI.
 */
namespace Holm.Game;

/// <summary>The guild's tasks of the day, and the boxes that their points open.</summary>
[Template("JiaZuTaskUI")]
public sealed partial class JiaZuTaskUI : UIWindow
{
    private List<JiaZuTaskItem>? m_jiaZuTaskItemLst;
    private List<JiaZuTaskActiveItem>? m_jiaZuTaskActiveItemLst;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void RefreshUI()
    {
        var data = JiaZuDataMgr.Instance;
        // Claimable tasks come first, with TaskID as the second key. A task for which there is no
        // data counts as locked.
        var tasks = JiaZuCfgMgr
            .Instance.GetJiaZuTaskConfigLst()
            .ClaimableFirst(
                row =>
                    data.GetJiaZuTaskData((int)row.TaskID) is { } task
                        ? ClaimButton.StateOf(task.IsGetAward != 0, task.CompleteTime > 0)
                        : ClaimState.Locked,
                static row => row.TaskID
            );
        this.Fill(ref m_jiaZuTaskItemLst, tasks, m_tfRows, (row, task) => row.InitItem(task), m_itemTask);
        m_goEmpty.SetActive(tasks.Count == 0);

        var boxes = JiaZuCfgMgr.Instance.GetJiaZuTaskProgressConfigLst();
        AdjustIconNum(ref m_jiaZuTaskActiveItemLst, boxes.Count, m_tfChests, m_itemActive);
        // The boxes stand at equal steps whatever their thresholds: four of them at 0.25, 0.5,
        // 0.75 and 1.
        for (var i = 0; i < boxes.Count; i++)
            m_jiaZuTaskActiveItemLst[i].InitItem(boxes[i], (i + 1f) / boxes.Count);
        m_textPoints.text = $"{data.DailyTaskActive}";
        // Measured in boxes, not points, to match that spacing: two boxes passed out of four give
        // 0.5, right at the second. Max keeps an empty table from dividing by zero.
        m_progressPoints.value =
            GuildLooks.BoxesPassed(data.DailyTaskActive, boxes.Select(static box => (float)box.Liveness)) / Math.Max(1, boxes.Count);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuPlayerData, RefreshUI);
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuBaseData, RefreshUI);
    }

    protected override void OnCreate()
    {
        m_textPointsName.text = G.R(Texts.Guild.Points);
        RefreshUI();
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>A task, with the face of the officer who set it.</summary>
[Template("JiaZuTaskUI/m_itemTask")]
public sealed partial class JiaZuTaskItem : UIWindowWidget
{
    private PlayerHeadItem m_playerHead = null!;
    private LeagueTaskConfig m_taskCfg = null!;

    public void InitItem(LeagueTaskConfig cfg)
    {
        m_taskCfg = cfg;
        var issuer = JiaZuDataMgr.Instance.GetJiaZuTaskMemberData((int)cfg.IssuerPos);
        m_tfHead.sceneObject.SetActive(issuer != null);
        m_goHeadNone.SetActive(issuer == null);
        if (issuer != null)
            m_playerHead.SetValue(issuer.RoleBaseData);
        // Without a row for the position the label stays as it was.
        if (JiaZuCfgMgr.Instance.GetJiaZuGrantConfigById((int)cfg.IssuerPos) is { } position)
            m_textIssuer.text = G.R(Texts.Guild.SetBy, position.CareerName);
        m_textTaskDesc.text = cfg.TaskDesc;
        m_textActive.text = $"{cfg.Liveness}";

        var task = JiaZuDataMgr.Instance.GetJiaZuTaskData((int)cfg.TaskID);
        // Missing task data makes both comparisons false, as null > 0 is false, so the task counts
        // as neither claimed nor complete.
        m_btnClaim.SetState(ClaimButton.StateOf(task?.IsGetAward > 0, task?.CompleteTime > 0, canGo: true));
        m_progress.Set(task?.Progress ?? 0, cfg.TotalProgress);
        // Reads the button's state, so it has to come after SetState.
        m_progress.sceneObject.SetActive(m_btnClaim.State != ClaimState.Done);
    }

    protected override void BindMemberProperty() => m_playerHead = CreateWidgetByType<PlayerHeadItem>(m_tfHead)!;

    /// <summary>
    /// Only the Claim state sends a request. Otherwise the player is taken to the place that JumpID
    /// leads to, and this window closes; with no such config nothing happens.
    /// </summary>
    private void OnClickClaimBtn()
    {
        if (m_btnClaim.State == ClaimState.Claim)
            JiaZuNetMgr.Instance.GangTaskAwardReq((int)m_taskCfg.TaskID);
        else if (ItemConfigMgr.Instance.GetGetGoodsWayConfig(m_taskCfg.JumpID) is { } way)
        {
            UIJumpMgr.Instance.JumpUI(way.ParameterList);
            OwnerWindow?.Close();
        }
    }
}

/// <summary>A box of the tasks' bar, shown as the first thing in it.</summary>
[Template("JiaZuTaskUI/m_itemActive")]
public sealed partial class JiaZuTaskActiveItem : UIEventItem<JiaZuTaskActiveItem>
{
    private RewardItem m_rewardItem = null!;

    public void InitItem(LeagueTaskRewardConfig cfg, float at)
    {
        var isCanGet = JiaZuDataMgr.Instance.CheckTaskProgressCanGet(cfg.Liveness);
        // Both anchors at one point pin the box to that fraction of its parent's width.
        transform.anchorMin = transform.anchorMax = new Vector2(at, 0.5f);
        m_textNum.text = $"{cfg.Liveness}";
        m_imgCanGet.sceneObject.SetActive(isCanGet);
        m_goGot.SetActive(JiaZuDataMgr.Instance.CheckTaskProgressState(cfg.Liveness));

        // Only the first item of the reward is shown; without any, the cell is hidden and gets no
        // click.
        var first = BootyConfigMgr.Instance.GetBootyConfigByBootyID((int)cfg.RewardId)?.FirstOrDefault();
        m_rewardItem.Show(first != null);
        if (first == null)
            return;
        m_rewardItem.InitItem(first, showNum: true);
        if (isCanGet)
            m_rewardItem.BindClickEvent(_ => JiaZuNetMgr.Instance.GangTaskActiveAwardReq(cfg.Liveness));
    }

    protected override void BindMemberProperty() => m_rewardItem = CreateWidgetByType<RewardItem>(m_tfReward)!;
}
