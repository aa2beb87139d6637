/*
 * Shows the daily missions and the achievements as two tabs of one window. MissionUI binds a page
 * to each MissionTabType value and hands the tabs their red point checks. The pages keep no
 * mission state of their own beyond a list to draw from: they read MissionDataMgr when created and
 * again on each IMissionUI event. The rows turn an entry and its table row into a TaskRow, and
 * send claims through MissionNetMgr.
 */
namespace Holm.Game;

/// <summary>The day's missions, and the achievements.</summary>
[Template("MissionUI")]
public sealed partial class MissionUI : UIWindow
{
    private SwitchPageMgr m_switchPageMgr = null!;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    /// <summary>
    /// Leaves the page as it is when the tab doesn't exist. OnCreate must have run before, since it
    /// makes m_switchPageMgr.
    /// </summary>
    public void Init(MissionTabType type)
    {
        if (CheckIsOpen(type))
            m_switchPageMgr.SwichPage((int)type);
    }

    public bool CheckIsOpen(MissionTabType type) => m_switchPageMgr.GetTabById((int)type) != null;

    protected override void OnCreate()
    {
        m_switchPageMgr = new SwitchPageMgr(m_tfTabNode, m_tfActivityNode, this);
        m_switchPageMgr.BindChildPage<MissionDailyPage>((int)MissionTabType.DailyMission, Texts.Missions.Today);
        m_switchPageMgr.BindChildPage<MissionAchievementPage>((int)MissionTabType.Achievement, Texts.Missions.Achievements);
        m_switchPageMgr.CreatTab<FootTab>((int)MissionTabType.DailyMission);
        // The checks are passed as methods, not as results, so they can be asked again after the
        // data has changed.
        m_switchPageMgr.SetTabRedNode((int)MissionTabType.DailyMission, MissionDataMgr.Instance.CheckDailyMissionRedPoint);
        m_switchPageMgr.SetTabRedNode((int)MissionTabType.Achievement, MissionDataMgr.Instance.CheckAchieveRedPoint);
        OfferLooks.PlayOpening();
    }

    private void OnClickCloseBtn() => Close();
}

[Template("MissionDailyPage")]
public sealed partial class MissionDailyPage : ChildPageBase
{
    private const int AboveChest = 56;

    private UIRecycleListWidget<MissionDailyUIItem> m_list = null!;
    private List<MilestoneChest>? m_chests;
    private CommonSuperBoxTip m_boxTip = null!;

    private static MissionDataMgr Missions => MissionDataMgr.Instance;

    public void Refresh()
    {
        m_list.SetItemCount(Missions.GetDailyMissionList().Count, true);

        var (points, boxes) = (Missions.DailyMissionActiveDegree, Missions.DailyMissionActiveBoxList);
        // The appended 1 keeps Max from failing on an empty list and the divisions below from
        // dividing by zero. With boxes at 20, 50 and 100 this is 100, so 50 points fill half the
        // bar and the first chest stands at 0.2.
        float most = boxes.Select(box => box.ActiveDegree).Append(1u).Max();
        m_textPoints.text = $"{points}";
        m_progressPoints.Set(points / most, "");
        this.Fill(ref m_chests, boxes, m_tfChests, (chest, box) => ShowChest(chest, box, box.ActiveDegree / most));
    }

    protected override void RegisterEvent() => AddUIEvent(IMissionUI_Event.RefreshDailyPage, Refresh);

    protected override void OnCreate()
    {
        m_textPointsName.text = G.R(Texts.Events.Points);
        m_boxTip = CreateWidgetByType<CommonSuperBoxTip>(m_transform, false)!;
        m_list = CreateWidget<UIRecycleListWidget<MissionDailyUIItem>>(m_scrollList.sceneObject)!;
        // Each row asks for the list anew, because UpdateMissionData puts another list in its
        // place.
        m_list.Init(0, m_itemTask, static (row, i) => row.SetValue(Missions.GetDailyMissionList()[i]));
        Refresh();
    }

    private void ShowChest(MilestoneChest chest, CSDailyMissionActiveEntry box, float at)
    {
        var state = ClaimButton.StateOf(box.HaveDrawn != 0, box.CompleteTime != 0);
        // Only a box at the highest degree has a fraction of exactly 1, and that one gets the gold
        // chest.
        chest.Init(at, $"{box.ActiveDegree}", state, at < 1 ? "art-chest-wood" : "art-chest-gold");
        chest.BindClickEvent(_ => m_boxTip.SetValue(box.BootyAwardList, AboveChest, chest.transform));
    }
}

[Template("MissionAchievementPage")]
public sealed partial class MissionAchievementPage : ChildPageBase
{
    private UIRecycleListWidget<MissionAchievePageItem> m_list = null!;
    /// <summary>
    /// GetShowAchieveList builds a new list on each call, so the result is kept here: the count and
    /// the rows then come from the same one until the next Refresh.
    /// </summary>
    private List<MissionAchieveInfo> m_achieveList = [];

    public void Refresh()
    {
        m_achieveList = MissionDataMgr.Instance.GetShowAchieveList();
        m_list.SetItemCount(m_achieveList.Count, true);
    }

    protected override void RegisterEvent() => AddUIEvent(IMissionUI_Event.RefreshAchievePage, Refresh);

    protected override void OnCreate()
    {
        m_list = CreateWidget<UIRecycleListWidget<MissionAchievePageItem>>(m_scrollList.sceneObject)!;
        m_list.Init(0, m_itemTask, (row, i) => row.SetValue(m_achieveList[i]));
        Refresh();
    }
}

public sealed class MissionDailyUIItem : TaskRow
{
    public void SetValue(CSDailyMissionEntry entry)
    {
        if (MissionAchieveConfigMgr.Instance.GetDailyMissionCfg(entry.MissionID) is not { } mission)
            return;
        // A maximum of 0 becomes 1, so the row shows a target of 1 and not of 0.
        var target = Math.Max(entry.ProgressMax, 1);
        ShowTask(mission.MissionDesc, entry.Progress, target, entry.HaveDrawn != 0, entry.CompleteTime != 0, mission.JumpID);
        ShowPoints(entry.ActiveDegree);
        ShowRewards(mission.RewardId == 0 ? null : BootyConfigMgr.Instance.GetBootyConfigByBootyID((int)mission.RewardId));
    }

    /// <summary>
    /// The request names no mission, so it is the same whichever row was pressed.
    /// </summary>
    protected override void OnClaim() => MissionNetMgr.Instance.RequestDailyAllAward();
}

public sealed class MissionAchievePageItem : TaskRow
{
    public void SetValue(MissionAchieveInfo info)
    {
        var row = info.BaseConfig;
        // The target comes from the table here, while a daily mission takes it from the server's
        // entry. Without an entry the progress is 0.
        ShowTask(row.Desc, info.AchieveEntry?.Progress ?? 0, Math.Max(row.MaxProgress, 1), info.HaveDrawn, info.IsDone, row.JumpID);
        ShowRewards(info.Booties);
    }

    protected override void OnClaim() => MissionNetMgr.Instance.RequestAchieveAllAward();
}
