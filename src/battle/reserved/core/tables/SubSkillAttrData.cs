namespace Holm.Battle;

public sealed partial class SubSkillAttrData
{
    /// <summary>The row for that many stacks: the last that doesn't ask for more, else the first.</summary>
    public SubSkillAttrConfig? FindMatchAttr(int stackNum)
    {
        for (var i = m_listAttr.Count - 1; i >= 0; i--)
            if (m_listAttr[i].StackNum <= stackNum || i == 0)
                return m_listAttr[i];
        return null;
    }
}
