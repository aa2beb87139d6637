/*
 * Holds an entity's place, direction and scale and reports their changes to its visual. The
 * setters go through Change, which stores the value first and then queues one mergeable event, so
 * several changes before a flush need only one. The rotation is derived from the direction and
 * worked out only when it is read.
 */
namespace Holm.Battle;

/// <summary>Where an entity stands, looks and how large it is. The host reads it whenever it draws.</summary>
public sealed class EntityTransform(Entity entity)
{
    private TSVector m_sourcePosition;
    private TSVector m_position;
    private TSVector m_forward = TSVector.forward;
    private TSVector m_scale = TSVector.one;
    private TSQuaternion m_rotation = TSQuaternion.identity;
    private bool m_rotationDirty;

    public Entity entity { get; } = entity;

    public TSVector position
    {
        get => m_position;
        set => Change(ref m_position, value);
    }

    /// <summary>Where a ray starts.</summary>
    public TSVector SourcePosition
    {
        get => m_sourcePosition;
        set => Change(ref m_sourcePosition, value);
    }

    public TSVector2 position2d => new(m_position.x, m_position.z);

    public TSVector Scale
    {
        get => m_scale;
        set => Change(ref m_scale, value);
    }

    /// <summary>The direction faced, of unit length.</summary>
    public TSVector forward
    {
        get => m_forward;
        set => SetForwardNormal(value.normalized);
    }

    public TSQuaternion rotation
    {
        get
        {
            // Changes of direction only set the flag, so turning several times costs one
            // LookRotation at the next read.
            if (m_rotationDirty)
                m_rotation = TSQuaternion.LookRotation(m_forward);
            m_rotationDirty = false;
            return m_rotation;
        }
    }

    /// <summary>
    /// Expects a unit vector; the forward setter normalizes before it comes here. The flag is or-ed
    /// because setting the same direction twice makes the second Change return false, and a plain
    /// assignment would then lose the pending update and leave an old rotation.
    /// </summary>
    public void SetForwardNormal(TSVector forward) => m_rotationDirty |= Change(ref m_forward, forward);

    public void SetScale(FP scale) => Scale = new TSVector(scale);

    public void SetScale(FP x, FP y, FP z) => Scale = new TSVector(x, y, z);

    /// <summary>Places the entity where it appears, and shows it there at once.</summary>
    public void SetInitPos(TSVector pos, TSVector initForward)
    {
        // Written past Change, since the initial event below reports the position; it is stored
        // first because that event is delivered at once.
        m_position = pos;
        SetForwardNormal(TSVecterNormalizeUtil.TSVectorNormalized(initForward));
        entity.SendVisualEvent(EntityVisualEvent.BASE_TRANSFROM_INIT_POS, canMerged: true, syncSend: true);
    }

    /// <summary>
    /// Turns and moves the point but doesn't scale it: at (1, 0, 0) facing along x, the point (0,
    /// 0, 2) lands on (3, 0, 0).
    /// </summary>
    public TSVector TransformPoint(TSVector point) => m_position + rotation * point;

    private bool Change(ref TSVector field, TSVector value)
    {
        if (field == value)
            return false;
        field = value;
        entity.SendVisualEvent(EntityVisualEvent.BASE_TRANSFROM_CHANGE, canMerged: true);
        return true;
    }
}
