namespace Holm.Battle;

/// <summary>An actor's sizes: those of its model, and what its scale makes of them.</summary>
public sealed class ActorConfigData
{
    private FP m_actorScale = FP.One;
    private FP m_walkRadius = FP.EN1 * 3;
    private FP m_capusRadius;
    private FP m_capusHeight;

    public FP m_baseMoveSpeed = FP.One;

    /// <summary>How large the model is drawn. The other sizes follow when one of them is next set.</summary>
    public FP ModelShowScale = FP.One;

    /// <summary>Seconds from the actor's death until it is taken away.</summary>
    public FP m_diedDestroyTime;
    public bool m_noMove;
    public bool m_defaultNoCollider;

    /// <summary>What a monster does to those who touch it.</summary>
    public SkillAttrDamageData? m_colliderDamageAttr;

    /// <summary>Overlap tests use the box, not the circle.</summary>
    public bool m_isOverlapByAABB;

    public FP RuntimeWalkRadius { get; set; }
    public FP RuntimeCapusRadius { get; set; }
    public FP RuntimeCapusHeight { get; set; }

    public FP ActorScale
    {
        get => m_actorScale;
        set
        {
            if (m_actorScale == value)
                return;
            m_actorScale = value;
            RuntimeCapusRadius = Scaled(m_capusRadius);
            RuntimeWalkRadius = Scaled(m_walkRadius);
            RuntimeCapusHeight = Scaled(m_capusHeight);
        }
    }

    public FP WalkRadius
    {
        get => m_walkRadius;
        set => RuntimeWalkRadius = Scaled(m_walkRadius = value);
    }

    public FP CapusRadius
    {
        get => m_capusRadius;
        set => RuntimeCapusRadius = Scaled(m_capusRadius = value);
    }

    public FP CapusHeight
    {
        get => m_capusHeight;
        set => RuntimeCapusHeight = Scaled(m_capusHeight = value);
    }

    /// <summary>From the actor's position to the middle of its body, along z.</summary>
    public FP CollideOffset => RuntimeCapusHeight * FP.Half - RuntimeWalkRadius;

    /// <summary>The actor's box around its own position.</summary>
    public AABBBoxVer RuntimeBaseAABBBox
    {
        get
        {
            var halfHeight = RuntimeCapusHeight * FP.Half;
            return new AABBBoxVer(
                new TSVector2(-RuntimeCapusRadius, CollideOffset - halfHeight),
                new TSVector2(RuntimeCapusRadius, CollideOffset + halfHeight)
            );
        }
    }

    private FP Scaled(FP size) => size * m_actorScale * ModelShowScale;
}
