/*
 * Bundles the settings for creating one monster, in a pooled object, so a holder must not count on
 * it after handing it back.
 */
namespace Holm.Battle;

public sealed class MonsterCreateParam : FMemPoolObject
{
    public uint m_ownerActorID;
    public uint m_monsterID;
    public uint m_waveID;
    public uint m_dropItemGroupID;
    public uint m_dropItemCount;
    public FP m_dropItemRatio;
    public FP m_atkAddRate;
    public FP m_hpAddRate;
    public uint m_destructibleId;
    public ActorAttrData? m_baseAttrData;
    public bool SkillSummon;
    public bool m_haveSummonAttr;
    /// <summary>
    /// Null until assigned, although its type doesn't say so.
    /// </summary>
    public ActorAttrData m_summonAttr = null!;
    public int m_exp;

    public void InitFromPool() => throw new NotImplementedException();
    public void Destroy() => throw new NotImplementedException();
}
