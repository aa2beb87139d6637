/*
 * Mirrors the server's list of resource level counters. ResLevelNetMgr.Init routes the push to
 * ResLevelDataMgr, which replaces the whole list and then tells the battle interface.
 */
namespace Holm.Game;

/// <summary>How often the role has fought, bought and swept each resource level.</summary>
public sealed class ResLevelDataMgr : BaseLogicSys<ResLevelDataMgr>
{
    private readonly List<CSReplicaChallengeEntry> m_resLevelDataList = [];

    /// <summary>
    /// This is the live list, not a snapshot: the next push or a logout changes it under whoever
    /// holds it.
    /// </summary>
    public IReadOnlyList<CSReplicaChallengeEntry> ResLevels => m_resLevelDataList;

    public override void OnRoleLogout() => m_resLevelDataList.Clear();

    public void UpdateResLevelData(CSNotifyReplicaChallengeData data)
    {
        m_resLevelDataList.Clear();
        m_resLevelDataList.AddRange(data.List.Take(data.Count).Select(ProtoUtil.Clone));
        GameEvent.Get<IBattleUI>().OnPlayerChallengeDataUpdate();
    }
}

public sealed class ResLevelNetMgr : DataCenterModule<ResLevelNetMgr>
{
    public override void Init() => Net.On<CSNotifyReplicaChallengeData>(static data => ResLevelDataMgr.Instance.UpdateResLevelData(data));
}
