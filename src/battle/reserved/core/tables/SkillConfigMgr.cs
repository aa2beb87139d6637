/*
 * Finds a sub-skill's row by stack count; an unknown skill gives null.
 */
namespace Holm.Battle;

public sealed partial class SkillConfigMgr
{
    public SubSkillAttrConfig? GetSubSkillAttrConfig(uint skillID, int stackNum) =>
        m_dictSubAttrData.GetValueOrDefault(skillID)?.FindMatchAttr(stackNum);
}
