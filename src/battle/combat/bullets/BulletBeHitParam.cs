namespace Holm.Battle;

/// <summary>The box that an area changes bullets in. It lies along the axes, where the area struck first.</summary>
public sealed class BulletBeHitParam
{
    private BulletBeHitParam() { }

    public TSVector2 m_center { get; private init; }
    public TSVector2 m_size { get; private init; }
    public ActorEntitySideFilter m_sideFilter { get; private init; }
    public BulletImapctDatas m_bulletImapctDatasdatas { get; private init; } = null!;

    /// <summary>False once the area has ended.</summary>
    public bool m_init { get; private set; } = true;

    /// <summary>Null for an area that has no box.</summary>
    public static BulletBeHitParam? Create(
        TSVector center,
        TSVector forward,
        SkillShootTestParam param,
        ActorEntitySideFilter side,
        FP gainVal,
        BulletImapctDatas datas
    )
    {
        if (param.m_type is not (SkillShootTestType.SHOOTTEST_RECT or SkillShootTestType.SHOOTTEST_DYNAMIC_RAY))
        {
            BLogger.EditorFatal("未处理的范围类型 {0}", param.m_type);
            return null;
        }
        var ahead = param.m_centerParam.m_distance;
        if (TSMath.Abs(ahead) > FP.EN2)
            center += TSVecterNormalizeUtil.TSVectorNormalized(forward) * ahead;
        var scale = FP.One + gainVal;
        return new BulletBeHitParam
        {
            m_center = new TSVector2(center.x, center.z),
            m_size = new TSVector2(param.m_rect.m_width * scale, param.m_rect.m_length * scale),
            m_sideFilter = side,
            m_bulletImapctDatasdatas = datas,
        };
    }

    public void Destroy() => m_init = false;
}
