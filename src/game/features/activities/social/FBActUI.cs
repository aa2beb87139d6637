/*
 * Lists the social page's tasks that may still be shown, and records the visit. FBActUI redraws on
 * RefreshFBActUI, which either push raises, and each FBActItem offers to claim or to go, both
 * handled by the FBAct managers.
 */
namespace Holm.Game;

/// <summary>What there is to do on the game's page in a social network.</summary>
[Template("FBActUI")]
public sealed partial class FBActUI : UIWindow
{
    private List<FBActItem>? m_items;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void RegisterEvent() => AddUIEvent(IFBActUI_Event.RefreshFBActUI, Refresh);

    protected override void OnCreate() => Refresh();

    /// <summary>Notes when the player was here last.</summary>
    private static void RefreshRed()
    {
        var (visits, player) = (ClientSaveData.Instance.GetSaveData<NewActivityRedSaveData>(), PlayerData.Current);
        // The key joins uin, roleid and the activity's number, so the visit is noted for the
        // player and not for the device as a whole.
        visits.m_recordDic[$"{player?.uin}{player?.roleid}{(int)ActivityType.ACTIVITY_TYPE_FB_SHARE}"] = TimeUtil.GetServerSeconds();
        visits.SaveSoon();
        GameEvent.Get<IFBActUI>().RefreshFBRed();
    }

    private void Refresh()
    {
        var tasks = FBActDataMgr.Instance.FbCfgEntryList.FindAll(FBActDataMgr.Instance.CheckCanShowItem);
        this.Fill(ref m_items, tasks, m_tfRows, static (row, task) => row.OnInit(task), m_itemTemp);
        m_goEmpty.SetActive(tasks.Count == 0);
        // Runs on each redraw, so the time stays current while the window is open. It raises
        // RefreshFBRed, not RefreshFBActUI, which would call Refresh again without end.
        RefreshRed();
    }

    private void OnClickCloseBtn() => Close();
}

public sealed class FBActItem : GoalRow
{
    private CSFbActConfigEntry m_cfg = new();

    public void OnInit(CSFbActConfigEntry cfg)
    {
        m_cfg = cfg;
        var page = FBActDataMgr.Instance;
        var state = ClaimButton.StateOf(page.HasTaskRecved(cfg.TaskID), page.CheckCanTaskGetAward(cfg.TaskID, cfg.TaskMaxCnt), canGo: true);
        ShowGoal(cfg.TaskDesc, page.GetTaskDataEntry(cfg.TaskID)?.TaskCnt ?? 0, cfg.TaskMaxCnt, state);
        ShowRewards(cfg.TaskBooty);
    }

    protected override void OnClaim() => FBActNetMgr.Instance.ReqFBActGetAward(m_cfg.TaskID);

    protected override void OnGo() => FBActDataMgr.Instance.GoToFBPage(m_cfg);
}
