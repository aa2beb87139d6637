/*
 * Keeps the configured tasks of the social page and the player's progress with them, two pushes
 * that are joined by TaskID when asked. FBActNetMgr feeds both into FBActDataMgr, which raises
 * RefreshFBActUI after storing either. The checks then tell the window which tasks to show and
 * which can be claimed.
 */
namespace Holm.Game;

/// <summary>Tasks on the game's page in a social network.</summary>
public sealed class FBActDataMgr : DataCenterModule<FBActDataMgr>
{
    private const int CustomMessage = 1000;

    // By the type of a task, from 1.
    private static readonly string[] s_actions = ["FBShare", "FBJump", "FBJoinGroups"];

    private List<CSFbActTaskEntry> m_fbDataList = [];

    public List<CSFbActConfigEntry> FbCfgEntryList { get; private set; } = [];
    public string PortraitSrc { get; private set; } = "";
    public uint PortraitX { get; private set; }
    public uint PortraitY { get; private set; }

    public void UpdateActCfg(CSFbActCfg cfg)
    {
        FbCfgEntryList = [.. ProtoUtil.CloneAll(cfg.CSFbActCfgList, cfg.CSFbActCfgCnt).OrderBy(task => task.SortID)];
        PortraitSrc = cfg.PortraitResource;
        (PortraitX, PortraitY) = (cfg.PosX, cfg.PosY);
        GameEvent.Get<IFBActUI>().RefreshFBActUI();
    }

    public void UpdateActData(CSFbActData data)
    {
        m_fbDataList = ProtoUtil.CloneAll(data.TaskList, data.TaskListCnt);
        GameEvent.Get<IFBActUI>().RefreshFBActUI();
    }

    /// <summary>The server counts the visit whether the platform can open the page or not.</summary>
    public void GoToFBPage(CSFbActConfigEntry entry)
    {
        FBActNetMgr.Instance.ReqFBActStatus((byte)entry.TaskType);
        // Type 1 picks FBShare and type 3 FBJoinGroups. For 0 or 4 ElementAtOrDefault gives null,
        // and no message goes to the platform.
        if (DZavLib.IsSDKVersion() && s_actions.ElementAtOrDefault((int)entry.TaskType - 1) is { } action)
            DZavLib.DealMessage(CustomMessage, DJson.Of(("CustomDataType", action), ("CustomDataValue", entry.JmupUrl)));
    }

    public CSFbActTaskEntry? GetTaskDataEntry(uint taskID) => m_fbDataList.Find(task => task.TaskID == taskID);

    public bool HasTaskRecved(uint taskID) => GetTaskDataEntry(taskID)?.IsGetAward == 1;

    /// <summary>
    /// A task without an entry compares null with needCnt, which is false. With 1 needed and a
    /// count of 1 it is true until the award is taken.
    /// </summary>
    public bool CheckCanTaskGetAward(uint taskID, uint needCnt) => GetTaskDataEntry(taskID)?.TaskCnt >= needCnt && !HasTaskRecved(taskID);

    /// <summary>A task that never comes back is gone once it is claimed.</summary>
    public bool CheckCanShowItem(CSFbActConfigEntry cfg) => cfg.ResetType != 0 || GetTaskDataEntry(cfg.TaskID) is not { IsGetAward: not 0 };

    public override void OnRoleLogout()
    {
        FbCfgEntryList.Clear();
        m_fbDataList.Clear();
    }
}

public sealed class FBActNetMgr : DataCenterModule<FBActNetMgr>
{
    public override void Init()
    {
        Net.On<CSFbActCfg>(FBActDataMgr.Instance.UpdateActCfg);
        Net.On<CSFbActData>(FBActDataMgr.Instance.UpdateActData);
    }

    public void ReqFBActStatus(byte opType) => Net.Ask<CSFbActOpRes>(new CSFbActOpReq { TaskType = opType });

    /// <summary>
    /// The reply changes no stored progress, so the task stays claimable here until the next
    /// CSFbActData.
    /// </summary>
    public void ReqFBActGetAward(uint taskID) =>
        Net.Ask<CSFbActGetAwardRes>(new CSFbActGetAwardReq { TaskID = taskID }, static reply => BootyHelper.ShowRewards(reply.Booty));
}
