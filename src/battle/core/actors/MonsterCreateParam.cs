namespace Holm.Battle;

/// <summary>What a wave or a skill says about a monster that it brings.</summary>
public sealed class MonsterCreateParam : FMemPoolObject
{
    /// <summary>The wall against which the monster came.</summary>
    public uint m_ownerActorID;
    public uint m_monsterID;
    public uint m_waveID;
    public uint m_dropItemGroupID;
    public uint m_dropItemCount;
    public FP m_dropItemRatio;

    /// <summary>Factors for HP and attack; they count only when neither is 0.</summary>
    public FP m_atkAddRate;
    public FP m_hpAddRate;
    public uint m_destructibleId;
    public ActorAttrData? m_baseAttrData;
    public bool SkillSummon;
    public bool m_haveSummonAttr;
    public ActorAttrData m_summonAttr = null!;
    public int m_exp;

    public void InitFromPool()
    {
        m_ownerActorID = 0;
        m_monsterID = 0;
        m_waveID = 0;
        m_dropItemGroupID = 0;
        m_dropItemCount = 0;
        m_destructibleId = 0;
        m_dropItemRatio = FP.Zero;
        m_atkAddRate = FP.Zero;
        m_hpAddRate = FP.Zero;
        m_baseAttrData = null;
        SkillSummon = m_haveSummonAttr = false;
        m_summonAttr = FMemPool<ActorAttrData>.Instance.Alloc();
        m_exp = 0;
    }

    public void Destroy()
    {
        m_baseAttrData = null;
        FMemPool<ActorAttrData>.Instance.Free(m_summonAttr);
    }
}
