/*
 * Collects the stack rows of one sub-skill as SkillConfigMgr reads them.
 */
namespace Holm.Battle;

/// <summary>A sub-skill's rows in ascending stack number.</summary>
public sealed partial class SubSkillAttrData
{
    private readonly List<SubSkillAttrConfig> m_listAttr = [];

    public void AddAttrItem(SubSkillAttrConfig item)
    {
        // Comparing with the last row is enough to keep the order: stacks 1, 3, 3, 2 leave 1 and
        // 3.
        if (m_listAttr.Count == 0 || item.StackNum > m_listAttr[^1].StackNum)
            m_listAttr.Add(item);
        else
            BLogger.EditorFatal("invalid sub skill attr config, 重复SubSkillId[{0}] 叠加次数[{1}]", item.SkillID, item.StackNum);
    }
}
