namespace Holm.Battle;

/// <summary>The box of an area's strike, which changes the bullets that fly through it.</summary>
public sealed class BulletBeHitParam(long gid)
{
    public long m_gid { get; } = gid;
    public TSVector2 m_center;
    public TSVector2 m_size;
    public TSVector m_foward;
    public ActorEntitySideFilter m_sideFilter;
    public BulletImapctDatas? m_bulletImapctDatasdatas;
    public bool m_init;

    public void Init(TSVector center, TSVector forward, SkillShootTestParam param, ActorEntitySideFilter side, FP gainVal, BulletImapctDatas? datas) =>
        throw new NotImplementedException();

    public void Destroy() => m_init = false;
}
