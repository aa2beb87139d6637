namespace Holm.Battle;

/// <summary>A sub-skill's rows in ascending stack number.</summary>
public sealed class SubSkillAttrData
{
    private readonly List<SubSkillAttrConfig> m_listAttr = [];

    /// <summary>The row for that many stacks: the last that doesn't ask for more, else the first.</summary>
    public SubSkillAttrConfig? FindMatchAttr(int stackNum)
    {
        for (var i = m_listAttr.Count - 1; i >= 0; i--)
            if (m_listAttr[i].StackNum <= stackNum || i == 0)
                return m_listAttr[i];
        return null;
    }

    public void AddAttrItem(SubSkillAttrConfig item)
    {
        if (m_listAttr.Count == 0 || item.StackNum > m_listAttr[^1].StackNum)
            m_listAttr.Add(item);
        else
            BLogger.EditorFatal("invalid sub skill attr config, 重复SubSkillId[{0}] 叠加次数[{1}]", item.SkillID, item.StackNum);
    }
}
