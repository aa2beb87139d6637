/*
 * Keeps what the server pushes about gift and task activities. Apart from the single god gift, the
 * state lies in dictionaries keyed by activity type, where a push replaces the entry of its own
 * type and leaves the others alone. Task pushes must first pass HasTasks, which drops types that
 * are not task activities. ForgetUnsent empties the stores these handlers fill and raises no
 * event.
 */
using static Holm.Proto.ActivityType;

namespace Holm.Game;

public sealed partial class UpPoolDataMgr
{
    public CSNotifyGodGiftConfig? m_godBlessGiftCfg { get; private set; }

    public bool m_isGodBlessGiftGot { get; private set; }

    public Dictionary<uint, CSNotifyCommGodGiftConfig> m_commGodGiftConfigDic { get; } = [];

    /// <summary>
    /// Holds the data messages, not configuration as the name suggests.
    /// </summary>
    public Dictionary<uint, CSNotifyCommGodGiftData> m_commGodGiftConfigDataDic { get; } = [];

    public Dictionary<uint, List<CSTaskStandardCfgEntry>> m_taskStandardCfgDic { get; } = [];

    public Dictionary<uint, List<CSTaskStandardDataEntry>> m_taskStandardDataDic { get; } = [];

    public void UpdateGodGiftCfg(CSNotifyGodGiftConfig push)
    {
        // A push of another type clears the stored configuration, and the event is raised either
        // way.
        m_godBlessGiftCfg = push.ActivityType == (uint)ACTIVITY_TYPE_GOD_GIFT ? ProtoUtil.Clone(push) : null;
        Tell.UpdateGodGiftCfg();
    }

    public void UpdateGodGiftData(CSNotifyGodGiftData push)
    {
        // Only 1 counts as taken.
        m_isGodBlessGiftGot = push.IsGetAward == 1;
        Tell.UpdateGodGiftData();
    }

    public void UpdateCommGodGiftCfg(CSNotifyCommGodGiftConfig push)
    {
        m_commGodGiftConfigDic[push.ActivityType] = ProtoUtil.Clone(push);
        // This event names the activity type; the one after it does not, so its listeners must
        // look for themselves.
        GameEvent.Get<IWelfareUI>().OnLoginWelfareDataUpdata(push.ActivityType);
        Tell.UpdateGodGiftCfg();
    }

    public void UpdateCommGodGiftData(CSNotifyCommGodGiftData push)
    {
        m_commGodGiftConfigDataDic[push.ActivityType] = ProtoUtil.Clone(push);
        Tell.UpdateGodGiftData();
    }

    /// <summary>
    /// Raises no event; the one for tasks comes with the data push.
    /// </summary>
    public void UpdateTaskStandardCfg(CSNotifyTaskStandardConfig push)
    {
        if (HasTasks(push.ActivityType))
            m_taskStandardCfgDic[push.ActivityType] = ProtoUtil.CloneAll(push.TaskList, push.TaskCnt);
    }

    public void UpdateTaskStandardData(CSNotifyTaskStandardData push)
    {
        // Leaving here also skips the event, so a foreign type causes no refresh.
        if (!HasTasks(push.ActivityType))
            return;
        m_taskStandardDataDic[push.ActivityType] = ProtoUtil.CloneAll(push.TaskList, push.TaskCnt);
        Tell.UpdateUpToParTaskData();
    }

    internal void ForgetUnsent()
    {
        m_godBlessGiftCfg = null;
        m_isGodBlessGiftGot = false;
        m_commGodGiftConfigDic.Clear();
        m_commGodGiftConfigDataDic.Clear();
        m_taskStandardCfgDic.Clear();
        m_taskStandardDataDic.Clear();
    }

    /// <summary>
    /// A number the enum does not define can still be cast; it matches none of the three and gives
    /// false.
    /// </summary>
    private static bool HasTasks(uint type) =>
        (ActivityType)type is ACTIVITY_TYPE_SUMMON_TASK or ACTIVITY_TYPE_WISHING_WELL_TASK or ACTIVITY_TYPE_QXZB;
}
