/*
 * Keeps a copy of the latest privilege push, announces each new one, and answers lookups by type
 * until logout drops it.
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
        // Stored before the event goes out, so a listener that looks up a privilege already finds
        // the new data. The push replaces the old one whole; nothing is merged.
        m_svrNotifyPrivilegeData = ProtoUtil.Clone(push);
        GameEvent.Get<ImonthlyCard>().OnPrivilegeDataChange();
    }

    /// <summary>Null when the player doesn't have it.</summary>
    public CSPrivilegeEntry? GetPrivilegeData(PrivilegeType type) =>
        m_svrNotifyPrivilegeData is { } all
            ? all.PrivilegeList.Take((int)all.PrivilegeCnt).FirstOrDefault(entry => entry.PrivilegeType == (byte)type)
            : null;

    public void ClearData() => m_svrNotifyPrivilegeData = null;
}
