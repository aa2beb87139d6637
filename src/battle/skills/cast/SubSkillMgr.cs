/*
 * Records which sub-skills are stacked on a caster's skills and which are held back, and builds
 * the combined timelines. StartMergeSkill points the working fields at one skill's lists, which
 * the add, remove, reject and clear methods then edit in place. EndMergeSkill builds a timeline
 * through SkillDispMerge and hands it to the caster. Outside such a change, the editing methods
 * only log an error.
 */
namespace Holm.Battle;

/// <summary>
/// The sub-skills that a caster's skills have been given. Changes to one skill are made between a start and an end, which gives the skill a timeline
/// of its own.
/// </summary>
public sealed class SubSkillMgr(SkillCaster caster)
{
    private readonly Dictionary<uint, List<SubSkillData>> m_dicSubSkillData = [];
    private readonly Dictionary<uint, List<RejectSubSkillData>> m_dicRejectData = [];
    /// <summary>
    /// Keyed by timeline id, while the two above are keyed by skill id.
    /// </summary>
    private readonly Dictionary<int, SkillDispData> m_dicSkillDispData = [];

    // The skill that is being changed; 0 for none.
    private uint m_skillId;
    private int m_skillDispId;
    private SkillDispData m_originSkillDisp = null!;
    private List<SubSkillData> m_listSubSkill = [];
    private List<RejectSubSkillData> m_curRejectData = [];

    public SkillDispData? TryGetSkillDispData(int dispId) => m_dicSkillDispData.GetValueOrDefault(dispId);

    /// <summary>
    /// Gives out the manager's own list, so later changes show in it. Null if no change was ever
    /// started for the skill.
    /// </summary>
    public List<SubSkillData>? GetAllSubSkillDatas(uint skillId) => m_dicSubSkillData.GetValueOrDefault(skillId);

    /// <summary>False when the skill has no timeline, or another change is still open.</summary>
    public bool StartMergeSkill(uint skillId)
    {
        if (m_skillId != 0)
        {
            BLogger.EditorFatal("无法开始合并子技能，上一次合并技能还未结束，技能ID：{0}", m_skillId);
            return false;
        }
        var dispId = SkillConfigMgr.Instance.GetSkillDispIdBySkillId(skillId);
        if (SkillDispConfigMgr.Instance.GetSkillDispData(dispId) is not { } origin)
            return false;
        // Both refusals come before this point, so a failed start alters nothing.
        m_skillId = skillId;
        m_skillDispId = dispId;
        m_originSkillDisp = origin;
        // Until EndMergeSkill, lookups find no merged timeline. The next one is built from the
        // loaded origin, so earlier merges don't pile up.
        m_dicSkillDispData.Remove(dispId);
        m_listSubSkill = GetOrAdd(m_dicSubSkillData, skillId);
        m_curRejectData = GetOrAdd(m_dicRejectData, skillId);
        return true;
    }

    /// <summary>One more stack, unless a rejection takes it.</summary>
    public void AddSubSkill(uint subSkillId)
    {
        if (!CheckStarted("合并技能还未开始，无法增加子技能。"))
            return;
        // With 0 of 1 held back, the first add makes it 1 of 1 and leaves the list alone; the
        // second gives a real stack.
        if (FindReject(subSkillId) is { } reject && reject.NeedReject)
            reject.m_curRejectCnt++;
        else
            DoAddSubSkill(subSkillId);
    }

    public void RemoveSubSkill(uint subSkillId)
    {
        // A stack in the list goes first. Only when there is none does a held-back one go.
        if (!CheckStarted("合并技能还未开始，无法删除子技能。") || DoRemoveSubSkill(subSkillId))
            return;
        if (FindReject(subSkillId) is { m_curRejectCnt: > 0 } reject)
            reject.m_curRejectCnt--;
    }

    /// <summary>Holds one stack back: one that is there, or the next that comes.</summary>
    public void RejectSubSkill(uint subSkillId)
    {
        if (!CheckStarted("合并技能还未开始，无法添加剔除子技能。"))
            return;
        var reject = FindReject(subSkillId);
        if (reject == null)
            m_curRejectData.Add(reject = new RejectSubSkillData(subSkillId));
        reject.m_maxRejectCnt++;
        // With two stacks present, one remains and the rejection stands at 1 of 1. With none it
        // stands at 0 of 1 and waits for AddSubSkill.
        if (DoRemoveSubSkill(subSkillId))
            reject.m_curRejectCnt++;
    }

    public void RmvRejectSubSkill(uint subSkillId)
    {
        if (!CheckStarted("合并技能还未开始，无法移除剔除子技能。") || FindReject(subSkillId) is not { } reject)
            return;
        reject.m_maxRejectCnt--;
        // A limit that still covers the count means the withdrawn rejection held nothing back.
        // From 1 of 1 the limit falls to 0, so the stack returns to the list and the count drops
        // to 0.
        if (reject.m_maxRejectCnt >= reject.m_curRejectCnt)
            return;
        DoAddSubSkill(subSkillId);
        reject.m_curRejectCnt--;
    }

    public void ClearSubSkill()
    {
        if (!CheckStarted("合并技能还未开始，无法删除子技能。"))
            return;
        // Cleared in place, because the dictionaries hold these same lists.
        m_listSubSkill.Clear();
        m_curRejectData.Clear();
    }

    public void EndMergeSkill()
    {
        if (!CheckStarted("合并技能还未开始，无法结束合并技能。"))
            return;
        SkillDispData? merged = null;
        // With an empty list merged stays null, and the caster is given null. Otherwise sub-skills
        // are merged in list order, and one whose data is missing is logged and passed over.
        if (m_listSubSkill.Count > 0)
        {
            merged = SkillDispMerge.CloneSkillDisp(m_originSkillDisp, caster.Context);
            foreach (var subSkill in m_listSubSkill)
                SkillDispMerge.MergeDispData(merged, subSkill.m_subSkillId, caster.Context);
            m_dicSkillDispData[m_skillDispId] = merged;
        }
        caster.ReloadSkillDisp(m_skillId, merged);
        // Reset last, so a StartMergeSkill made during the reload is refused.
        m_skillId = 0;
    }

    private static List<T> GetOrAdd<T>(Dictionary<uint, List<T>> lists, uint skillId)
    {
        if (!lists.TryGetValue(skillId, out var list))
            lists.Add(skillId, list = []);
        return list;
    }

    private bool CheckStarted(string error)
    {
        if (m_skillId == 0)
            BLogger.EditorFatal(error);
        return m_skillId != 0;
    }

    private RejectSubSkillData? FindReject(uint subSkillId)
    {
        foreach (var reject in m_curRejectData)
            if (reject.m_rejectSubSkillId == subSkillId)
                return reject;
        return null;
    }

    private void DoAddSubSkill(uint subSkillId)
    {
        foreach (var subSkill in m_listSubSkill)
        {
            if (subSkill.m_subSkillId != subSkillId)
                continue;
            subSkill.m_stackNum++;
            return;
        }
        m_listSubSkill.Add(new SubSkillData(subSkillId));
    }

    private bool DoRemoveSubSkill(uint subSkillId)
    {
        for (var i = 0; i < m_listSubSkill.Count; i++)
        {
            if (m_listSubSkill[i].m_subSkillId != subSkillId)
                continue;
            // An entry leaves with its last stack, so DoAddSubSkill later appends it anew at the
            // end. Removing inside the loop works because the method returns at once.
            if (--m_listSubSkill[i].m_stackNum == 0)
                m_listSubSkill.RemoveAt(i);
            return true;
        }
        return false;
    }
}

public sealed class SubSkillData(uint subSkillId)
{
    public uint m_subSkillId = subSkillId;

    /// <summary>However many there are, the elements come once.</summary>
    public int m_stackNum = 1;
}

/// <summary>Keeps stacks of a sub-skill away: so many at most, and so many now.</summary>
public sealed class RejectSubSkillData(uint subSkillId)
{
    public uint m_rejectSubSkillId = subSkillId;
    public int m_curRejectCnt;
    public int m_maxRejectCnt;

    /// <summary>
    /// At 1 of 2 the next stack is held back; at 2 of 2 it gets through.
    /// </summary>
    public bool NeedReject => m_curRejectCnt < m_maxRejectCnt;
}
