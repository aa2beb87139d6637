namespace Holm.Game;

using Holm.Battle;

/// <summary>Keeps something of the engine where the simulation says.</summary>
public interface IEntityTransformBinder
{
    void AddTrans(Transform? trans);
    void Destroy();

    /// <summary>Jumps to the entity.</summary>
    void SyncInit();

    /// <summary>Sets out for the entity's new place.</summary>
    void Sync();

    /// <summary>One frame of the way there; false on arrival.</summary>
    bool UpdateTransformPos();
    void SetMirrorValue_X(float value);
}

/// <summary>The binders on their way. Nothing here allocates once the list has grown.</summary>
public static class EntityTransformBinderPool
{
    private static readonly List<IEntityTransformBinder?> m_listBinder = [];

    public static int Count => m_listBinder.Count;

    public static void AddBinder(IEntityTransformBinder binder) => m_listBinder.Add(binder);

    /// <summary>Leaves a gap, which the next update closes: binders may go while others move.</summary>
    public static void RmvBinder(IEntityTransformBinder binder)
    {
        if (m_listBinder.IndexOf(binder) is var at and >= 0)
            m_listBinder[at] = null;
    }

    public static void Update()
    {
        var kept = 0;
        for (var i = 0; i < m_listBinder.Count; i++)
        {
            if (m_listBinder[i] is not { } binder || !binder.UpdateTransformPos())
                continue;
            // It may have left while it moved.
            m_listBinder[kept++] = m_listBinder[i];
        }
        m_listBinder.RemoveRange(kept, m_listBinder.Count - kept);
    }
}

/// <summary>Keeps transforms on an entity. With a smoothing time they glide to each new place in just that time.</summary>
public sealed class EntityTransformBinder : IEntityTransformBinder
{
    private const float NoSmoothing = 0.0001f;

    private readonly List<Transform> m_listTrans = [];
    private EntityTransform? m_entityTrans;
    private float m_smoothDurTime;
    private float m_smoothPosSpeed;
    private float m_mirrorValue_X = 1;
    private bool m_inPool;
    private bool m_ignoreScale;
    private bool m_ignoreRot;
    private bool m_isBullet;
    private Vector3 m_pos;
    private Vector3? m_entityCachePos;
    private Action<Vector3>? m_chgPosCallBack;

    public void Create(EntityTransform entityTrans, float smootDurTime, bool ignoreScale, bool ignoreRot, bool isBullet)
    {
        (m_entityTrans, m_smoothDurTime) = (entityTrans, smootDurTime);
        m_ignoreScale = ignoreScale;
        m_ignoreRot = ignoreRot;
        m_isBullet = isBullet;
        m_mirrorValue_X = 1;
        PictureScale = 1;
    }

    /// <summary>How much larger it is shown than the simulation has it.</summary>
    public float PictureScale { get; set; } = 1;

    public Vector3 EntityPosition =>
        m_entityCachePos ?? (m_entityTrans == null ? Vector3.zero : BattleCoreUtil.TsToGround(m_entityTrans.position));

    /// <summary>It hears of each new place until the binder is destroyed.</summary>
    public void SetPosChgCallBack(Action<Vector3>? callback) => m_chgPosCallBack = callback;

    /// <summary>Heads for where the entity is now, wherever that goes meanwhile; or follows it again.</summary>
    public void SyncCachePos(bool needCahce) =>
        m_entityCachePos = needCahce && m_entityTrans != null ? BattleCoreUtil.TsToGround(m_entityTrans.position) : null;

    public void AddTrans(Transform? trans)
    {
        if (trans == null)
            return;
        m_listTrans.Add(trans);
        if (m_entityTrans != null)
            Place(EntityPosition, 1);
    }

    public void SyncInit()
    {
        if (m_listTrans.Count == 0 || m_entityTrans == null)
            return;
        SyncCachePos(false);
        Place(EntityPosition, 1);
        RmvFromUpdatePool();
    }

    public void Sync() => Sync(false);

    public void Sync(bool needCahcePos)
    {
        if (m_listTrans.Count == 0 || m_entityTrans == null)
            return;
        SyncCachePos(needCahcePos);
        var target = EntityPosition;
        if (m_smoothDurTime <= NoSmoothing)
        {
            Place(target, 1);
            return;
        }
        m_smoothPosSpeed = Vector3.Distance(m_pos, target) / m_smoothDurTime;
        if (m_inPool)
            return;
        m_inPool = true;
        EntityTransformBinderPool.AddBinder(this);
    }

    public bool UpdateTransformPos()
    {
        if (m_listTrans.Count == 0)
            return m_inPool = false;
        var target = EntityPosition;
        var way = target - m_pos;
        var step = m_smoothPosSpeed * Time.deltaTime;
        var arrives = way.sqrMagnitude <= step * step;
        Place(arrives ? target : m_pos + way.normalized * step, m_mirrorValue_X);
        if (arrives)
            m_inPool = false;
        return m_inPool;
    }

    public void SetMirrorValue_X(float value) => m_mirrorValue_X = value;

    public void Destroy()
    {
        RmvFromUpdatePool();
        m_listTrans.Clear();
        m_entityTrans = null;
        m_entityCachePos = null;
        m_chgPosCallBack = null;
        m_pos = Vector3.zero;
    }

    private void RmvFromUpdatePool()
    {
        if (!m_inPool)
            return;
        m_inPool = false;
        EntityTransformBinderPool.RmvBinder(this);
    }

    private void Place(Vector3 pos, float mirror)
    {
        if (m_chgPosCallBack != null && pos != m_pos)
            m_chgPosCallBack(pos);
        m_pos = pos;
        // Along the ground: what comes down on it would be seen edge on.
        var way = m_isBullet ? BattleCoreUtil.TsToVec(m_entityTrans!.forward) with { y = 0 } : Vector3.zero;
        var rotation = way == Vector3.zero ? Quaternion.identity : Quaternion.LookRotation(way);
        var scale = BattleCoreUtil.TsToVec(m_entityTrans!.Scale) * PictureScale;
        scale.x *= mirror;
        foreach (var trans in m_listTrans)
        {
            if (trans == null)
                continue;
            trans.position = pos;
            if (!m_ignoreRot && trans.localRotation != rotation)
                trans.localRotation = rotation;
            if (!m_ignoreScale && trans.localScale != scale)
                trans.localScale = scale;
        }
    }
}
