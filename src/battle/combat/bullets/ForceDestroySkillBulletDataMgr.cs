namespace Holm.Battle;

/// <summary>Casters' skills whose bullets end at the next step, without a step of their own.</summary>
public sealed class ForceDestroySkillBulletDataMgr
{
    private readonly List<ForceDestroySkillBulletData> m_dataList = [];

    public void Add(uint actorId, uint skillId)
    {
        if (!CheckDataExist(actorId, skillId))
            m_dataList.Add(new ForceDestroySkillBulletData(actorId, skillId));
    }

    public bool CheckDataExist(uint actorId, uint skillId) => Find(actorId, skillId) != null;

    /// <summary>One of the bullets has ended: the step that runs is the last one that looks for them.</summary>
    public void SetDataStateToClear(uint actorId, uint skillId)
    {
        if (Find(actorId, skillId) is { } data)
            data.CanClear = true;
    }

    public void ClearNeedClearData() => m_dataList.RemoveAll(static data => data.CanClear);

    public void Destroy() => m_dataList.Clear();

    private ForceDestroySkillBulletData? Find(uint actorId, uint skillId)
    {
        foreach (var data in m_dataList)
            if (data.ActorId == actorId && data.SkillId == skillId)
                return data;
        return null;
    }

    private sealed class ForceDestroySkillBulletData(uint actorId, uint skillId)
    {
        public readonly uint ActorId = actorId;
        public readonly uint SkillId = skillId;
        public bool CanClear;
    }
}
