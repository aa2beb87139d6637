namespace Holm.Battle;

/// <summary>Draws bag items from their libraries: a group by its base weight, then an item of the group. No draw remembers earlier ones yet.</summary>
public sealed class BattleRandomItemMgr(BattleContext context)
{
    private readonly List<BattleBagItemRandomLibCfg> m_listResult = [];

    /// <summary>The list belongs to the manager, which refills it at its next draw. None when there is no such library.</summary>
    public List<BattleBagItemRandomLibCfg>? RandomItem(uint libID, uint randomNum)
    {
        if (BattleBagCfgMgr.Instance.GetGroupCfgs((int)libID) is not { } groups) return null;
        m_listResult.Clear();
        for (; randomNum > 0; randomNum--)
        {
            var group = RandomUtil.RandomOneItem(context.random, groups, row => row.BaseWeight);
            if (group == null || BattleBagCfgMgr.Instance.GetLibCfgs(group.GroupID) is not { } items) continue;
            if (RandomUtil.RandomOneItem(context.random, items, row => row.Weight) is { } item) m_listResult.Add(item);
        }
        return m_listResult;
    }

    public void SnapGroupRandomCntData(ref List<GroupRandomCntData>? list) => list = [];
    public void SnapLimitNumItemCntData(ref List<LimitNumItemCntData>? list) => list = [];
}
