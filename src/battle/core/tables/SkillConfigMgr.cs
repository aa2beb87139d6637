/*
 * Finds skills and sub-skills by id in tables read at their first lookup, and groups the
 * sub-skills' stack rows by skill in the constructor.
 */
namespace Holm.Battle;

/// <summary>Skills, sub-skills and what their stacks add.</summary>
public sealed partial class SkillConfigMgr : FSingleton<SkillConfigMgr>
{
    private readonly ResDictionary<uint, SkillBaseConfg> m_dictSkillBaseConfig = new(row => row.SkillID);
    private readonly ResDictionary<uint, SubSkillConfg> m_dictSubSkillConfig = new(row => row.SkillID);
    private readonly Dictionary<uint, SubSkillAttrData> m_dictSubAttrData = [];

    public SkillConfigMgr()
    {
        var rows = ResBinUtil.ReadResBin<SubSkillAttrConfig>();
        if (rows == null)
        {
            BLogger.EditorFatal("subskill attr config failed");
            // Only the stack data stays empty then; the other two tables load on their own.
            return;
        }
        foreach (var row in rows)
        {
            if (!m_dictSubAttrData.TryGetValue(row.SkillID, out var data))
                m_dictSubAttrData.Add(row.SkillID, data = new SubSkillAttrData());
            // Rows of different skills may be mixed in the file, but those of one skill must come
            // in rising stack order, or AddAttrItem refuses them.
            data.AddAttrItem(row);
        }
    }

    public SkillBaseConfg? GetSkillBaseConfig(uint skillID) => m_dictSkillBaseConfig.Find(skillID);

    public SubSkillConfg? GetSubSkillConfig(uint skillID) => m_dictSubSkillConfig.Find(skillID);

    /// <summary>
    /// An unknown skill gives 0.
    /// </summary>
    public int GetSkillDispIdBySkillId(uint skillId) => (int)(GetSkillBaseConfig(skillId)?.SkillDispID ?? 0);
}
