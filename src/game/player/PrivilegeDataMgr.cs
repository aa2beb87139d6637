/*
 * Keeps a copy of the latest privilege message and looks up single entries in it. Each message
 * replaces the whole copy, and a logout drops it.
 */
namespace Holm.Game;

/// <summary>What the player's cards allow.</summary>
public sealed class PrivilegeDataMgr : DataCenterModule<PrivilegeDataMgr>
{
    private CSNotifyPrivilegeData? m_svrNotifyPrivilegeData;

    public override void Init() => Net.On<CSNotifyPrivilegeData>(OnNotifyPrivilegeData);

    public override void OnRoleLogout() => ClearData();

    public void OnNotifyPrivilegeData(CSNotifyPrivilegeData push)
    {
        // Stored before the event is raised, so listeners that ask already get the new data.
        m_svrNotifyPrivilegeData = ProtoUtil.Clone(push);
        GameEvent.Get<ImonthlyCard>().OnPrivilegeDataChange();
    }

    /// <summary>Null when the player doesn't have it.</summary>
    public CSPrivilegeEntry? GetPrivilegeData(PrivilegeType type)
    {
        // Without data the comparison with null is false, so the loop doesn't run and null is
        // returned.
        for (var i = 0; i < m_svrNotifyPrivilegeData?.PrivilegeCnt; i++)
            if (m_svrNotifyPrivilegeData.PrivilegeList[i].PrivilegeType == (byte)type)
                return m_svrNotifyPrivilegeData.PrivilegeList[i];
        return null;
    }

    public void ClearData() => m_svrNotifyPrivilegeData = null;
}
