namespace Holm.Game;

public sealed partial class WelfareDataMgr
{
    public CSNoviceOnlineRewardDataEntry? GetNoviceOnlineRewardActDataEntry(uint taskID) =>
        m_noviceOnlineRewardActDataList.Find(task => task.ActivityTaskID == taskID);

    public List<CSActResourceCfgEntry> GetActResourceCfgEntryList(int actType) =>
        m_actResourceCfgEntryList.FindAll(entry => entry.ActivityID == actType);
}
