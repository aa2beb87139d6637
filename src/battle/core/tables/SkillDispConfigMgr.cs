namespace Holm.Battle;

/// <summary>The timelines of skills, loaded through the host. A missing one is asked for again each time.</summary>
public sealed class SkillDispConfigMgr : FSingleton<SkillDispConfigMgr>
{
    private readonly Dictionary<int, SkillDispData> m_allSkillDispData = [];

    public SkillDispData? GetSkillDispData(int skillDispId)
    {
        if (m_allSkillDispData.TryGetValue(skillDispId, out var data))
            return data;
        data = LoadSkillDispData(skillDispId);
        if (data != null)
            m_allSkillDispData.Add(skillDispId, data);
        return data;
    }

    public SkillDispData? LoadSkillDispData(int skillDispId) => BattleContext.Driver.LoadSkillDispData($"SkillDisp/{skillDispId}");
}

public static class SkillDispConfigHelper
{
    public static SkillDispData? GetSkillDispData(int skillDispId) => SkillDispConfigMgr.Instance.GetSkillDispData(skillDispId);
}
