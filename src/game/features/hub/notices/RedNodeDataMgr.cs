/*
 * Holds the latest red dot list from the server and passes two of its types on, to the service
 * entry and to the hero star-up dot. Init registers the handler, and logout empties the list.
 */
namespace Holm.Game;

/// <summary>The red dots that the server remembers for the role.</summary>
public sealed class RedNodeDataMgr : Singleton<RedNodeDataMgr>
{
    private readonly Dictionary<RedNodeType, int> m_redNodeDict = [];

    public void Init() => Net.On<CSNotifyRedNodeData>(HandleNotifyRedNodeData);

    public void OnRoleLogout() => m_redNodeDict.Clear();

    public void UpdateServiceData(int redDotFlag)
    {
        ServiceDataMgr.Instance.UpdateServiceRedDot(redDotFlag);
        GameEvent.Get<IPersonalServiceUI>().ShowPersonalServiceRedDot(redDotFlag);
    }

    private void HandleNotifyRedNodeData(CSNotifyRedNodeData data)
    {
        // Each message replaces the whole list, so a type that is absent from it counts as gone.
        m_redNodeDict.Clear();
        foreach (var entry in data.RedNodeList.Take(data.RedNodeCount))
            m_redNodeDict[(RedNodeType)entry.RedNodeType] = entry.RedNodeParam;
        // Turned round: the entry's presence gives 0, its absence 1.
        UpdateServiceData(m_redNodeDict.ContainsKey(RedNodeType.RedNodeTypeClickVipService) ? 0 : 1);

        if (PlayerData.Current is not { } player)
            return;
        player.HaveStarUpHero = m_redNodeDict.ContainsKey(RedNodeType.RedNodeTypeHeroOneKeyStarUp);
        GameEvent.Get<IActorLogicEvent>().RefreshHaveStarUpRedNode(player.HaveStarUpHero);
    }
}
