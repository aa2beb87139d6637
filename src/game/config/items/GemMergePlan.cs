namespace Holm.Game;

/// <summary>A pile of equal gems in the player's bag.</summary>
public interface IGemStack
{
    uint ItemID { get; }

    /// <summary>How many of them may be used up.</summary>
    uint CanOperateGemNum { get; }
}

/// <summary>Fills the request that merges gems in one go, within the limits of that request.</summary>
public sealed class GemMergePlan
{
    private const int MaxMerges = 20,
        MaxGroups = 20;

    private int m_merges;

    public List<CSGemComposeGroup> Groups { get; } = [];

    /// <summary>Plans what the rule allows with these gems, which come by equipment slot.</summary>
    public void Add(GemComposeConfig rule, Dictionary<int, List<IGemStack>> gems)
    {
        if (rule.NeedNum <= 0)
            return;
        foreach (var (slot, stacks) in gems)
        {
            if (m_merges >= MaxMerges || Groups.Count >= MaxGroups)
                return;
            var possible = stacks.Sum(stack => stack.CanOperateGemNum) / rule.NeedNum;
            if (possible == 0)
                continue;

            var merges = (int)Math.Min(possible, MaxMerges - m_merges);
            m_merges += merges;
            Groups.Add(MakeGroup(rule.Quality, slot, stacks, merges * rule.NeedNum));
        }
    }

    // The request has room for ten stacks in a group; gems beyond them are left out.
    private static CSGemComposeGroup MakeGroup(int quality, int slot, List<IGemStack> stacks, int needed)
    {
        var group = new CSGemComposeGroup { ComposeQuality = quality, ComposePart = slot };
        foreach (var stack in stacks)
        {
            if (needed == 0 || group.CostCnt == group.CostList.Length)
                break;
            if (stack.CanOperateGemNum == 0)
                continue;
            var cost = group.CostList[group.CostCnt++];
            cost.CostItem = (int)stack.ItemID;
            cost.CostNum = (int)Math.Min(needed, stack.CanOperateGemNum);
            needed -= cost.CostNum;
        }
        return group;
    }
}
