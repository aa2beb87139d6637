/*
 * Describes a shot by its id, its positions and a list with one SkillShootTargetData per target. A
 * record is filled through Set, AddTarget or Take and used again afterwards, so CopyFrom is the
 * way to keep its contents. Narrow cuts the list down to what an event's filters allow, and
 * LeftOne cuts it to one random target. Both change the record in place, so they need a copy
 * wherever the full list is still wanted. HitWallTriggerData does the same job for a hit on the
 * scene.
 */
namespace Holm.Battle;

/// <summary>One target of a shot.</summary>
public struct SkillShootTargetData(
    ActorEntity? target,
    bool isMiss,
    bool isDead,
    TSVector inDir,
    FP damageRatio,
    FP fiveEleDamageRatio,
    int magicType,
    bool isCrit
)
{
    public TSVector m_inDir = inDir;
    public ActorEntity? m_target = target;
    public bool m_isMiss = isMiss;
    public bool m_isDead = isDead;
    public bool m_isCrit = isCrit;
    public FP m_damageRatio = damageRatio;
    public FP m_fiveEleDamageRatio = fiveEleDamageRatio;
    public int m_magicType = magicType;

    /// <summary>The how manieth that the shots of one play and number have hit; 0 when it is hit again.</summary>
    public int m_shootIndex = 0;
}

/// <summary>A shot: whom a bullet, an area or a rule has hit, and how. Its maker uses it again: whoever hears of it copies what he keeps.</summary>
public sealed class SkillTriggleShootData
{
    /// <summary>
    /// The entries are structs: changing one that was read from the list has no effect until it is
    /// written back.
    /// </summary>
    public readonly List<SkillShootTargetData> m_listTarget = [];
    public int m_shootId;
    public TSVector m_damageHitPos;
    public TSVector m_bulletHitPos;
    public bool m_isFromFlyObjHit;
    public TSVector m_trigleRuleEventPos;
    public ActorEntity? m_TrigleRuleEventIgnoreEntity;
    public bool LastBullet;
    public bool FirstBullet;

    public SkillTriggleShootData() { }

    public SkillTriggleShootData(ActorEntity? target, int shootId, TSVector shootInDir, DamageInfo? dmgInfo) =>
        Set(target, shootId, shootInDir, dmgInfo);

    public bool IsHaveTargetData => m_listTarget.Count > 0;

    /// <summary>A record from the pool, with nothing left of its last use, which may have been in another battle.</summary>
    internal static SkillTriggleShootData Take(int shootId)
    {
        var data = FDataPool<SkillTriggleShootData>.Instance.Alloc();
        // Reset leaves FirstBullet, the damage position and the rule event's fields alone, so they
        // are cleared separately below. A new field has to be cleared in one of the two places, or
        // a pooled record brings its old value along.
        data.Reset(shootId);
        data.FirstBullet = false;
        data.m_damageHitPos = data.m_trigleRuleEventPos = TSVector.zero;
        data.m_TrigleRuleEventIgnoreEntity = null;
        return data;
    }

    /// <summary>
    /// Replaces the id and the target list, and adds an entry even when the target is null.
    /// Positions and bullet flags keep their earlier values; Reset or Take clears those.
    /// </summary>
    public void Set(ActorEntity? target, int shootId, TSVector shootInDir, DamageInfo? dmgInfo)
    {
        m_shootId = shootId;
        m_listTarget.Clear();
        AddTarget(target, shootInDir, dmgInfo);
    }

    /// <summary>Each target is hit from where the shot was made.</summary>
    public void Set(List<ActorEntity> targetList, int shootId, TSVector creatorPos, DamageInfo? dmgInfo)
    {
        m_shootId = shootId;
        m_listTarget.Clear();
        // The direction runs from creatorPos to the target and isn't normalised: a creator at the
        // origin and a target at (3, 0, 4) give a vector of length 5.
        foreach (var target in targetList)
            AddTarget(target, target.Position - creatorPos, dmgInfo);
    }

    /// <summary>
    /// Clears what belongs to a single hit, but leaves FirstBullet and m_damageHitPos as they are.
    /// </summary>
    public void Reset(int shootId)
    {
        m_shootId = shootId;
        m_listTarget.Clear();
        m_isFromFlyObjHit = LastBullet = false;
        m_bulletHitPos = TSVector.zero;
    }

    public void AddTarget(
        ActorEntity? target,
        bool isMiss,
        bool isDead,
        TSVector inDir,
        FP DamageRatio,
        FP fiveDamageRatio,
        int magicType,
        bool isCrit
    ) => m_listTarget.Add(new SkillShootTargetData(target, isMiss, isDead, inDir, DamageRatio, fiveDamageRatio, magicType, isCrit));

    public void CopyFrom(SkillTriggleShootData src)
    {
        // The list is cleared before src is read, so src has to be another record. The entries are
        // copied, but the actors in them are shared.
        m_listTarget.Clear();
        m_listTarget.AddRange(src.m_listTarget);
        m_shootId = src.m_shootId;
        m_damageHitPos = src.m_damageHitPos;
        m_bulletHitPos = src.m_bulletHitPos;
        m_isFromFlyObjHit = src.m_isFromFlyObjHit;
        (m_trigleRuleEventPos, m_TrigleRuleEventIgnoreEntity) = (src.m_trigleRuleEventPos, src.m_TrigleRuleEventIgnoreEntity);
        (LastBullet, FirstBullet) = (src.LastBullet, src.FirstBullet);
    }

    /// <summary>Leaves the targets that the filters of an event allow, in their order. The number of the shot's targets is that before any filter.</summary>
    internal void Narrow(SkillRepeatTriggleParam filter, int shotTargets, bool countsStacks)
    {
        // If none of these filters is set, IsWanted would accept every entry, so the pass over the
        // list is skipped.
        if (
            filter.m_magicType != DamageSkillMagicType.SKILL_MAGIC_NONE
            || filter.m_buffStateIdTrigger > 0
            || filter.m_critTriggle
            || filter.m_targetHaveBufIdTrigger > 0
            || filter.m_targetHaveOtherBuffIdTrigger > 0
        )
        {
            for (var i = m_listTarget.Count - 1; i >= 0; i--)
                if (!IsWanted(m_listTarget[i], filter))
                    m_listTarget.RemoveAt(i);
        }
        // The number to drop comes from the count before filtering: with 5 shot targets and a
        // maximum of 3, the first two entries go. Math.Min keeps RemoveRange within a list that
        // the filters have already shortened.
        if (filter.m_maxShootCount > 0 && filter.m_maxShootCount < shotTargets)
            m_listTarget.RemoveRange(0, Math.Min(m_listTarget.Count, shotTargets - filter.m_maxShootCount));
        for (var i = m_listTarget.Count - 1; i >= 0; i--)
        {
            var index = m_listTarget[i].m_shootIndex;
            // With m_totalShootCount at 3, the indexes 3, 6 and 9 stay. Index 0 needs its own
            // test, since 0 % 3 is 0 and would pass as a multiple.
            if (filter.m_totalShootCount > 0 && (index == 0 || index % filter.m_totalShootCount != 0))
                m_listTarget.RemoveAt(i);
            else if (countsStacks && !HasRightStacks(m_listTarget[i].m_target, filter))
                m_listTarget.RemoveAt(i);
        }
    }

    /// <summary>Draws only when there is a choice.</summary>
    internal void LeftOne(TSRandom random)
    {
        // Returning early also leaves the random sequence untouched, so later draws don't depend
        // on a choice that wasn't one.
        if (m_listTarget.Count < 2)
            return;
        // The entry is copied out before Clear, which would otherwise lose it. Count is passed as
        // the upper bound, so this relies on Next leaving that value out.
        var left = m_listTarget[random.Next(0, m_listTarget.Count)];
        m_listTarget.Clear();
        m_listTarget.Add(left);
    }

    /// <summary>
    /// Magic type, crit and buff state must all fit where they are set; of the two buffs the target
    /// may be asked to have, one is enough.
    /// </summary>
    private static bool IsWanted(in SkillShootTargetData data, SkillRepeatTriggleParam filter)
    {
        if (filter.m_magicType != DamageSkillMagicType.SKILL_MAGIC_NONE && data.m_magicType != (int)filter.m_magicType)
            return false;
        if (filter.m_critTriggle && !data.m_isCrit)
            return false;
        // Without an actor there are no buffs to look at, so the entry passes only if no filter
        // asks about them.
        if (data.m_target == null)
            return filter is { m_buffStateIdTrigger: <= 0, m_targetHaveBufIdTrigger: <= 0, m_targetHaveOtherBuffIdTrigger: <= 0 };
        if (filter.m_buffStateIdTrigger > 0 && !data.m_target.CheckSetBuffStateId((BuffStateID)filter.m_buffStateIdTrigger))
            return false;
        if (filter is { m_targetHaveBufIdTrigger: <= 0, m_targetHaveOtherBuffIdTrigger: <= 0 })
            return true;
        var buffs = data.m_target.BuffMgr;
        return buffs.GetBuffItem(filter.m_targetHaveBufIdTrigger) != null
            || buffs.GetBuffItem(filter.m_targetHaveOtherBuffIdTrigger) != null;
    }

    /// <summary>Who doesn't have the buff at all is right either way.</summary>
    private static bool HasRightStacks(ActorEntity? target, SkillRepeatTriggleParam filter)
    {
        // Without a stack rule, or without an actor to ask, the entry stays.
        if ((!filter.m_buffStackControl && !filter.m_buffStackLargeControl) || target == null)
            return true;
        if (target.BuffMgr.GetBuffItem(filter.m_buffStackBuffId) is not { } buff)
            return true;
        // With a maximum of 5, m_buffStackControl accepts 4 stacks and refuses 5, while
        // m_buffStackLargeControl refuses 4 and accepts 5. With both set, any holder of the buff
        // is refused.
        var isFull = buff.BuffStackNum >= filter.m_buffStackMaxNum;
        return !(filter.m_buffStackControl && isFull) && !(filter.m_buffStackLargeControl && !isFull);
    }

    private void AddTarget(ActorEntity? target, TSVector inDir, DamageInfo? dmgInfo)
    {
        // Without damage details the entry counts as a plain hit: no miss, death or crit, magic
        // type 0 and a ratio of one. The five-element ratio is one in both branches.
        if (dmgInfo == null)
            AddTarget(target, false, false, inDir, FP.One, FP.One, 0, false);
        else
            AddTarget(target, dmgInfo.isMiss, dmgInfo.isDead, inDir, dmgInfo.m_damageRatio, FP.One, dmgInfo.magicType, dmgInfo.isCrit);
    }
}

/// <summary>What hit the scene, where and how.</summary>
public sealed class HitWallTriggerData
{
    public int shootId;
    public int wallLayer;
    public TSVector hitPos;
    public TSVector hitNormal;
    public TSVector hitInDir;
    public Bullet? m_hitBullet;
}
