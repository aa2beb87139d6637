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
        (m_ignoreScale, m_ignoreRot, m_isBullet) = (ignoreScale, ignoreRot, isBullet);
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
        (m_entityTrans, m_entityCachePos, m_chgPosCallBack) = (null, null, null);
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
        var rotation = m_isBullet ? Quaternion.LookRotation(BattleCoreUtil.TsToVec(m_entityTrans!.forward)) : Quaternion.identity;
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

/// <summary>Keeps the ends of lines on an entity's source and place, or on two points of their own.</summary>
public sealed class LineRenderTransformBinder : IEntityTransformBinder
{
    private const float NoSmoothing = 0.0001f;

    private readonly List<ILineRenderController> m_listTrans = [];
    private EntityTransform? m_entityTrans;
    private bool m_created;
    private bool m_inPool;
    private bool m_reachSource;
    private bool m_reachDest;
    private float m_smoothDurTime;
    private float m_smoothSourceSpeed;
    private float m_smoothDestSpeed;
    private Vector3 m_sourcePos,
        m_destPos;
    private Vector3 m_targetSourcePos,
        m_targetDestPos;

    public void Create(EntityTransform entityTrans, float smootDurTime)
    {
        m_entityTrans = entityTrans;
        m_smoothDurTime = smootDurTime;
        m_created = true;
    }

    public void Create(Vector3 sourcePos, Vector3 destPos, float smootDurTime)
    {
        m_entityTrans = null;
        m_sourcePos = m_targetSourcePos = sourcePos;
        m_destPos = m_targetDestPos = destPos;
        m_smoothDurTime = smootDurTime;
        m_created = true;
    }

    /// <summary>Takes the line on the object or below it.</summary>
    public void AddTrans(Transform? trans)
    {
        if (trans == null || DScriptBehaviour.GetLineRenderCmpt(trans.sceneObject, true) is not { } line)
            return;
        m_listTrans.Add(line);
        if (m_entityTrans != null)
            Jump();
        else if (m_created)
            SetTransformPos(m_sourcePos, m_destPos);
    }

    public void SetTransformPos(Vector3 source, Vector3 dest)
    {
        (m_sourcePos, m_destPos) = (source, dest);
        foreach (var line in m_listTrans)
            line.SetPosition(source, dest);
    }

    /// <summary>A new end for a line between two points of its own.</summary>
    public void SetTargetDestPos(Vector3 targetDestPos)
    {
        if (!m_created || m_entityTrans != null)
            return;
        m_targetDestPos = targetDestPos;
        m_reachDest = false;
        if (m_smoothDurTime <= NoSmoothing)
        {
            SetTransformPos(m_targetSourcePos, targetDestPos);
            return;
        }
        m_smoothDestSpeed = Vector3.Distance(m_destPos, targetDestPos) / m_smoothDurTime;
        AddToUpdatePool();
    }

    public void SyncInit()
    {
        if (m_created && m_listTrans.Count > 0 && m_entityTrans != null)
            Jump();
    }

    public void Sync()
    {
        if (!m_created || m_listTrans.Count == 0 || m_entityTrans == null)
            return;
        if (m_smoothDurTime <= NoSmoothing)
        {
            Jump();
            return;
        }
        m_smoothSourceSpeed = Vector3.Distance(m_sourcePos, BattleCoreUtil.TsToVec(m_entityTrans.SourcePosition)) / m_smoothDurTime;
        m_smoothDestSpeed = Vector3.Distance(m_destPos, BattleCoreUtil.TsToVec(m_entityTrans.position)) / m_smoothDurTime;
        m_reachSource = m_reachDest = false;
        AddToUpdatePool();
    }

    public bool UpdateTransformPos()
    {
        if (m_listTrans.Count == 0)
            return m_inPool = false;
        var source = m_entityTrans == null ? m_targetSourcePos : BattleCoreUtil.TsToVec(m_entityTrans.SourcePosition);
        var dest = m_entityTrans == null ? m_targetDestPos : BattleCoreUtil.TsToVec(m_entityTrans.position);
        if (!m_reachSource)
            m_sourcePos = SmoothPos(m_sourcePos, source, m_smoothSourceSpeed, out m_reachSource);
        if (!m_reachDest)
            m_destPos = SmoothPos(m_destPos, dest, m_smoothDestSpeed, out m_reachDest);
        SetTransformPos(m_sourcePos, m_destPos);
        return m_inPool = !m_reachSource || !m_reachDest;
    }

    public void SetMirrorValue_X(float value) => throw new NotSupportedException("lines have no mirror image");

    public void Destroy()
    {
        if (m_inPool)
            EntityTransformBinderPool.RmvBinder(this);
        m_inPool = m_created = m_reachSource = m_reachDest = false;
        m_listTrans.Clear();
        m_entityTrans = null;
    }

    private void Jump() =>
        SetTransformPos(BattleCoreUtil.TsToVec(m_entityTrans!.SourcePosition), BattleCoreUtil.TsToVec(m_entityTrans.position));

    private void AddToUpdatePool()
    {
        if (m_inPool)
            return;
        m_inPool = true;
        EntityTransformBinderPool.AddBinder(this);
    }

    private static Vector3 SmoothPos(Vector3 curr, Vector3 dest, float speed, out bool arrives)
    {
        var step = Time.deltaTime * speed;
        arrives = (dest - curr).sqrMagnitude <= step * step;
        return arrives ? dest : curr + (dest - curr).normalized * step;
    }
}
