/*
 * Moves both ends of its lines, either after an entity's SourcePosition and position or between
 * two given points. A Create overload comes first and picks the mode; a null m_entityTrans then
 * means given points. Sync or SetTargetDestPos works out speeds and enters the binder in
 * EntityTransformBinderPool, whose update calls UpdateTransformPos until both ends have arrived.
 * Without a smoothing time the ends jump instead.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>Keeps the ends of lines on an entity's source and place, or on two points of their own.</summary>
public sealed class LineRenderTransformBinder : IEntityTransformBinder
{
    /// <summary>
    /// Times up to this count as none, which also keeps the speed divisions away from zero.
    /// </summary>
    private const float NoSmoothing = 0.0001f;

    private readonly List<ILineRenderController> m_listTrans = [];
    private EntityTransform? m_entityTrans;
    /// <summary>
    /// Needed beside m_entityTrans, which is null both before Create and for a line between given
    /// points.
    /// </summary>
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

    /// <summary>
    /// Leaves the stored ends as they are; AddTrans or SyncInit then puts them on the entity.
    /// </summary>
    public void Create(EntityTransform entityTrans, float smootDurTime)
    {
        m_entityTrans = entityTrans;
        m_smoothDurTime = smootDurTime;
        m_created = true;
    }

    /// <summary>
    /// Targets equal the current ends, so nothing moves until SetTargetDestPos gives a new one.
    /// </summary>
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
        // On an entity the new line makes all lines jump to its present place, which cuts short a
        // glide. Between given points the lines are only redrawn at the current ends.
        if (m_entityTrans != null)
            Jump();
        else if (m_created)
            SetTransformPos(m_sourcePos, m_destPos);
    }

    /// <summary>
    /// Changes the current ends but not the targets, so a glide under way goes on from here.
    /// </summary>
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
        // Only this end gets a speed. A source already at its target has no distance left and
        // counts as reached in the next update, even at speed 0.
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
        // Each end gets its own speed, so that both take the same time: over 0.05 seconds, a
        // distance of 2 gives 40 per second and one of 1 gives 20.
        m_smoothSourceSpeed = Vector3.Distance(m_sourcePos, BattleCoreUtil.TsToVec(m_entityTrans.SourcePosition)) / m_smoothDurTime;
        m_smoothDestSpeed = Vector3.Distance(m_destPos, BattleCoreUtil.TsToVec(m_entityTrans.position)) / m_smoothDurTime;
        m_reachSource = m_reachDest = false;
        AddToUpdatePool();
    }

    public bool UpdateTransformPos()
    {
        if (m_listTrans.Count == 0)
            return m_inPool = false;
        // The entity's place is read afresh in each update, while the speeds remain those of the
        // last Sync.
        var source = m_entityTrans == null ? m_targetSourcePos : BattleCoreUtil.TsToVec(m_entityTrans.SourcePosition);
        var dest = m_entityTrans == null ? m_targetDestPos : BattleCoreUtil.TsToVec(m_entityTrans.position);
        // An end that has arrived stays put until a new Sync, even if the entity moves on.
        if (!m_reachSource)
            m_sourcePos = SmoothPos(m_sourcePos, source, m_smoothSourceSpeed, out m_reachSource);
        if (!m_reachDest)
            m_destPos = SmoothPos(m_destPos, dest, m_smoothDestSpeed, out m_reachDest);
        SetTransformPos(m_sourcePos, m_destPos);
        // The pool drops the binder on false. The flag must say the same, or AddToUpdatePool would
        // refuse to enter it again.
        return m_inPool = !m_reachSource || !m_reachDest;
    }

    public void SetMirrorValue_X(float value) => throw new NotSupportedException("lines have no mirror image");

    public void Destroy()
    {
        if (m_inPool)
            EntityTransformBinderPool.RmvBinder(this);
        m_inPool = false;
        m_created = false;
        m_reachSource = false;
        m_reachDest = false;
        m_listTrans.Clear();
        m_entityTrans = null;
    }

    private void Jump() =>
        SetTransformPos(BattleCoreUtil.TsToVec(m_entityTrans!.SourcePosition), BattleCoreUtil.TsToVec(m_entityTrans.position));

    private void AddToUpdatePool()
    {
        // A second Sync during a glide only changes the speeds; a second entry would move the line
        // twice per update.
        if (m_inPool)
            return;
        m_inPool = true;
        EntityTransformBinderPool.AddBinder(this);
    }

    private static Vector3 SmoothPos(Vector3 curr, Vector3 dest, float speed, out bool arrives)
    {
        var step = Time.deltaTime * speed;
        // Landing exactly on the target prevents overshooting: with 0.3 to go and a step of 0.5,
        // 0.09 is below 0.25, so the end arrives. A distance of zero also ends here, before a
        // direction is needed.
        arrives = (dest - curr).sqrMagnitude <= step * step;
        return arrives ? dest : curr + (dest - curr).normalized * step;
    }
}
