namespace Holm.Game;

/// <summary>Looks for windows that stay when a battle begins, or when it is left: none belongs to both sides of that.</summary>
internal sealed class Outlivers
{
    // In looks. Some fade away.
    private const int Grace = 5;

    private HashSet<UIWindow> m_open = [],
        m_before = [];
    private bool m_wasInBattle;
    private int m_looks;

    /// <summary>One that has outlived its side; null when there is none.</summary>
    public string? Find()
    {
        var battle = BattleSys.Instance;
        var isSettled = !battle.IsRunningBattle || battle.CurBattleState == ClientBattleState.InBattle;
        if (!isSettled || UISys.Mgr.CheckWindowValid<LoadingUI>())
            return null;
        if (battle.IsRunningBattle != m_wasInBattle)
        {
            (m_before, m_open, m_looks) = (m_open, [], 0);
            m_wasInBattle = battle.IsRunningBattle;
        }
        var open = Array.FindAll(
            UISys.Mgr.GetAllWindowList(),
            static window => window is { IsFreed: false, IsPassing: false } and not (Tip_NetDisconn or GameWorldTip) && !window.IsSpecUI()
        );
        m_open.UnionWith(open);
        return ++m_looks > Grace ? Array.Find(open, m_before.Contains)?.name : null;
    }
}
