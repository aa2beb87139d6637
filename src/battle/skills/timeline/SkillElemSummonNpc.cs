namespace Holm.Battle;

public enum SummonType
{
    Npc,
    Mech,
}

/// <summary>Summons monsters.</summary>
public sealed class SkillElemSummonNpc : SkillElemData
{
    public SummonType m_summonType;
    public uint m_npcResID;
    public int m_summonNpcCount;
    public uint m_npcBornPointLibID; // 0: around the caster
    public bool m_showReinforceWarning;
    public FP m_range;
    public FP m_summonAngle; // degrees, away from the wall; below 0 towards it
    public FP m_shootID; // the shot that a reaction answers
    public FP m_hpExtendPercnet = 1;
    public FP m_atkExtendPercnet = 1;
    public bool m_useLevelData; // as strong as the level's own monsters
    public uint m_cntLimit; // none once so many have been summoned; 0 is no limit
    public bool m_useHitScenPos;
    public SummonMechParam m_summonMechParam = new();
    public FP m_LRMargin; // distance kept from the field's sides
}

public sealed class SummonMechParam : DDataPropertyBase
{
    public int m_summonCnt = 1;
    public bool m_extendSummon = true;
    public uint m_ai;
    public FP m_lifeTime;
    public uint m_appearSkillID;
    public uint m_exitSkillID;
}

public enum SummonDropItemPositionType
{
    FromCaster = 1,
    FromHitPoint,
}

/// <summary>Drops items. Nothing falls yet.</summary>
public sealed class SkillElemSummonDropItem : SkillElemData
{
    public uint m_dropPoolID;
    public int m_dropItemCount;
    public SummonDropItemPositionType m_centerPositionType = SummonDropItemPositionType.FromCaster;
    public FP m_range = 1;
    public FP m_shootID;
}
