namespace Holm.Battle;

/// <summary>An actor's sizes: those of its model, and what its scale makes of them.</summary>
public sealed class ActorConfigData
{
    public FP m_baseMoveSpeed = FP.One;
    public FP ModelShowScale = FP.One;
    public FP m_diedDestroyTime;
    public bool m_noMove;
    public bool m_defaultNoCollider;
    public SkillAttrDamageData? m_colliderDamageAttr;
    public bool m_isOverlapByAABB;

    public FP WalkRadius { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public FP ActorScale { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public FP CapusRadius { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public FP CapusHeight { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public FP RuntimeWalkRadius { get; set; }
    public FP RuntimeCapusRadius { get; set; }
    public FP RuntimeCapusHeight { get; set; }
    public AABBBoxVer RuntimeBaseAABBBox => throw new NotImplementedException();
    public FP CollideOffset => throw new NotImplementedException();
}
