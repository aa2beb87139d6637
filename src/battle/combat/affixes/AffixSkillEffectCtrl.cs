/*
 * Turns the player's shared list of builds into changes on one actor. Start replays the whole
 * list; after that, AffixDataMgr calls ApplySubSkills and ApplyBuffs for one build gained or lost
 * at a time. Those two work by difference, so a loss must match an earlier gain. RefreshAffixAttr
 * rebuilds from the list instead, so the list has to be changed before it is called.
 */
namespace Holm.Battle;

/// <summary>
/// Brings its player's builds to an actor: sub-skills, buffs and attributes. Until the actor starts, sub-skills and buffs wait, so that each counts once.
/// </summary>
public sealed class AffixSkillEffectCtrl : ActorEntityCmpt
{
    /// <summary>The attribute layer's number for them.</summary>
    private const int AllSkills = -1;

    /// <summary>
    /// By buff id. An entry is made by the first rejection and stays when its counts fall back to
    /// zero.
    /// </summary>
    private readonly Dictionary<int, RejectBuffData> m_buffRejectData = [];

    // How many builds give each buff; it stays until the last of them is gone.
    private readonly Dictionary<int, int> m_buffGrantCnt = [];
    private bool m_isStarted;

    /// <summary>
    /// An actor without a player gets an empty list, so the loops over it do nothing.
    /// </summary>
    private List<OneAffixData> Affixes => m_actor.OwnPlayer?.m_affixDataMgr.m_listAllAffixDatas ?? [];

    public override void Start()
    {
        // Set before the loops, since ApplySubSkills and ApplyBuffs return at once while it is
        // false.
        m_isStarted = true;
        foreach (var affix in Affixes)
        foreach (var group in affix.EffectList)
            if (group.SkillEffect is { } effect && affix.Concerns(m_actor, effect.SubSkillTargetType))
                ApplySubSkills(effect, isGained: true);
        foreach (var affix in Affixes)
        foreach (var group in affix.EffectList)
            if (group.SkillEffect is { } effect && affix.Concerns(m_actor, effect.BuffTargetType))
                ApplyBuffs(group, isGained: true);
        RefreshAffixAttr();
    }

    public void ApplySubSkills(AffixSkillEffectCfg effect, bool isGained)
    {
        // When StartMergeSkill returns false, EndMergeSkill isn't called; after true, the method
        // runs through to it.
        if (!m_isStarted || m_actor.SkillCaster?.m_subSkillMgr is not { } subSkills || !subSkills.StartMergeSkill(effect.SkillID))
            return;
        foreach (var id in effect.AddSubSkillID)
        {
            if (id == 0)
                continue;
            if (isGained)
                subSkills.AddSubSkill(id);
            else
                subSkills.RemoveSubSkill(id);
        }
        foreach (var id in effect.RmvSubSkillID)
        {
            if (id == 0)
                continue;
            if (isGained)
                subSkills.RejectSubSkill(id);
            else
                subSkills.RmvRejectSubSkill(id);
        }
        subSkills.EndMergeSkill();
    }

    public void ApplyBuffs(AffixEffectGroup group, bool isGained)
    {
        if (!m_isStarted)
            return;
        var effect = group.SkillEffect!;
        // HasBuffs was settled when the build was gained, so a loss takes back what the gain gave,
        // even if the bag has changed since. The rejections below don't depend on it.
        if (group.HasBuffs)
        {
            ApplyBuff(effect.BuffID1, isGained);
            ApplyBuff(effect.BuffID2, isGained);
        }
        ApplyReject(effect.RmvBuffID1, isGained);
        ApplyReject(effect.RmvBuffID2, isGained);
    }

    /// <summary>Counts the attributes of all builds anew.</summary>
    public void RefreshAffixAttr()
    {
        if (m_actor.SkillAttr is not { } attributes)
            return;
        // Without this, a second call would add the same builds again, and a lost build would keep
        // its share. It also makes a call before Start harmless to the totals.
        attributes.BuildAttr.ClearAttrImpact();
        foreach (var affix in Affixes)
        foreach (var group in affix.EffectList)
            if (group.SkillEffect is { AttrTargetType: not 0 } effect)
                AddAttr(attributes.BuildAttr, affix, effect);
        attributes.BuildAttr.RefreshAttr();
    }

    private void AddAttr(IndependentAttrDataMgr attributes, OneAffixData affix, AffixSkillEffectCfg effect)
    {
        if (AttrDataCfgMgr.Instance.GetCommAttrLibCfg(effect.AttrLibraryID) is not { } rows)
            return;
        switch ((AffixAttrTargetType)effect.AttrTargetType)
        {
            case AffixAttrTargetType.AFFIX_ATTR_TARGET_TYPE_BAG_WEAPON
                when m_actor is BagWeaponEntity && affix.CheckActorID(m_actor.ActorID):
            case AffixAttrTargetType.AFFIX_ATTR_TARGET_TYPE_MAIN_PLAYER when m_actor is PlayerEntity && affix.CheckActorID(m_actor.ActorID):
                AddSkillAttr(attributes, effect.AttrTargetParam, rows);
                break;
            // Unlike the cases above, this one doesn't ask which actor has the build: a weapon in
            // the group is enough.
            case AffixAttrTargetType.AFFIX_ATTR_TARGET_TYPE_BAG_WEAPON_GROUP
                when m_actor is BagWeaponEntity weapon && IsInGroup(effect.AttrTargetParam, weapon.WeaponItemID):
                foreach (var row in rows)
                    attributes.AddAttrImpact(row.AttrData, AllSkills);
                break;
        }
    }

    /// <summary>For the skills that are named, or all if none is.</summary>
    private static void AddSkillAttr(IndependentAttrDataMgr attributes, uint[] skills, List<CommAttrLibConfig> rows)
    {
        // Zeros name no skill: [0, 7] adds the rows for skill 7 only, while [0, 0] or an empty
        // array adds them once for AllSkills.
        var isForAll = true;
        foreach (var skill in skills)
        {
            if (skill == 0)
                continue;
            isForAll = false;
            foreach (var row in rows)
                attributes.AddAttrImpact(row.AttrData, (int)skill);
        }
        if (!isForAll)
            return;
        foreach (var row in rows)
            attributes.AddAttrImpact(row.AttrData, AllSkills);
    }

    /// <summary>
    /// With no group but 0 the answer is false; here an empty list doesn't mean all.
    /// </summary>
    private static bool IsInGroup(uint[] groups, int weaponId)
    {
        foreach (var group in groups)
            if (group != 0 && BattleBagCfgMgr.Instance.CheckIsInGroup((int)group, weaponId))
                return true;
        return false;
    }

    private void ApplyBuff(int buffId, bool isGained)
    {
        if (buffId <= 0)
            return;
        // Counts grants that are kept away too. With two builds giving the buff, the first loss
        // leaves 1 and the buff stays; the second leaves 0 and removes it.
        var grants = m_buffGrantCnt[buffId] = Math.Max(0, m_buffGrantCnt.GetValueOrDefault(buffId) + (isGained ? 1 : -1));
        var reject = m_buffRejectData.GetValueOrDefault(buffId);
        if (isGained)
        {
            // An open rejection swallows this grant: with maximum 1 and current 0, current becomes
            // 1 and no buff is added. A later loss lowers current again instead of removing a
            // buff.
            if (reject is { NeedReject: true })
                reject.m_curRejectCnt++;
            else
                AddBuff(buffId);
        }
        else if (reject is { m_curRejectCnt: > 0 })
            reject.m_curRejectCnt--;
        else if (grants == 0)
            m_actor.BuffMgr.RmvBuff(buffId);
    }

    /// <summary>Keeps a buff away: one that is there, or the next that a build brings. Once nothing keeps it away, it comes back, if it is for good.</summary>
    private void ApplyReject(int buffId, bool isGained)
    {
        if (buffId <= 0)
            return;
        if (!m_buffRejectData.TryGetValue(buffId, out var reject))
            m_buffRejectData.Add(buffId, reject = new RejectBuffData());
        if (isGained)
        {
            reject.m_maxRejectCnt++;
            // If no buff was there to remove, current stays below the maximum, and the next grant
            // is swallowed in ApplyBuff.
            if (m_actor.BuffMgr.RmvBuff(buffId))
                reject.m_curRejectCnt++;
            return;
        }
        reject.m_maxRejectCnt--;
        // The lost rejection held nothing back: 1 and 0 become 0 and 0. With 1 and 1, the maximum
        // falls below current, so one buff is let go. If its build was lost meanwhile, ApplyBuff
        // has already lowered current, and nothing comes back.
        if (reject.m_maxRejectCnt >= reject.m_curRejectCnt)
            return;
        reject.m_curRejectCnt--;
        if (BuffConfigMgr.Instance.GetBuffConfig(buffId)?.buffConfig.TimeType == (byte)BuffTimeType.BUFF_TIME_INFINIT)
            AddBuff(buffId);
    }

    /// <summary>
    /// Leaves m_buffGrantCnt alone, so a buff that returns after a rejection isn't counted as a new
    /// grant. The actor is its own caster.
    /// </summary>
    private void AddBuff(int buffId) => m_actor.BuffMgr.AddBuff(buffId, m_actor, BuffSource.None, 0);

    /// <summary>How many buffs of a kind are kept away, and how many may be.</summary>
    private sealed class RejectBuffData
    {
        public int m_curRejectCnt;
        public int m_maxRejectCnt;

        public bool NeedReject => m_curRejectCnt < m_maxRejectCnt;
    }
}
