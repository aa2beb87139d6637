/*
 * Keeps the state of one effect and moves it on each frame: place, lifetime, visibility and, for
 * lines, the far end. It uses two scene objects, a carrier from EffectSys that is placed and
 * scaled, and the loaded effect below it that is shown or hidden. InitFromPool comes first, then
 * the times are set, then one Create method places and loads it. Update runs until IsDestroyed is
 * set, after a fade if there is time for one, and Destroy gives both objects back.
 */
namespace Holm.Game;

public enum EffectObjectType
{
    WorldPosType,
    FollowType,
    ConnectionType,
    LineRender,
    AttachedEntity,
}

/// <summary>One living effect. The effect system owns it; all others keep its number.</summary>
public sealed class EffectObject : IMemPoolObject
{
    /// <summary>
    /// Stands in when a line is asked for without a length above 0.
    /// </summary>
    private const float LongestLine = 100;

    private EffectPos m_followPos;
    private EffectObjectType m_effectType;
    private ILineRenderController? m_lineRender;
    /// <summary>
    /// Null when nothing could be loaded; the effect then still counts and lives out its time
    /// unseen.
    /// </summary>
    private SceneObject? m_effectGo;
    private bool m_syncRotation;
    /// <summary>
    /// False while the followed point has no place. The loaded object is shown only if m_visible,
    /// the end of the show delay, holds as well.
    /// </summary>
    private bool m_effectActive;
    private bool m_visible;
    private float m_lineMaxDistance;
    private float m_createTime;
    private float m_waitVisibleTime;

    public ulong m_effectId { get; private set; }
    public EffectNumLimitType NumLimitType { get; internal set; }

    /// <summary>Seconds from its creation; 0 lets it live until it is destroyed.</summary>
    public float m_durTime { get; private set; }
    public float m_delayDestroyTime { get; private set; }

    /// <summary>It goes in this frame.</summary>
    public bool IsDestroyed { get; private set; }
    public bool IsDelayDestroy { get; private set; }

    /// <summary>Turns it on its point, if it turns with that.</summary>
    public Quaternion followLocalRot { get; set; }
    public Transform Trans { get; private set; } = null!;

    /// <summary>
    /// One instance serves many effects in turn, so times and flags start afresh here. The duration
    /// of 5 holds only until SetDuration is called.
    /// </summary>
    public void InitFromPool()
    {
        Trans = EffectSys.Instance.AllocEffectGo();
        m_effectId = EffectSys.Instance.AllocEffectId();
        m_createTime = GameTime.time;
        (m_durTime, m_delayDestroyTime) = (5, 0);
        IsDestroyed = false;
        IsDelayDestroy = false;
        m_syncRotation = false;
        m_effectActive = m_visible = true;
    }

    public void Destroy()
    {
        // The loaded object has to leave before the carrier is given back, or the next user of the
        // carrier would get it as well.
        WorldObjects.Free(m_effectGo);
        (m_effectGo, m_lineRender) = (null, null);
        m_followPos = default;
        EffectSys.Instance.FreeEffectGo(Trans);
        Trans = null!;
    }

    public bool NeedCallClearPool() => false;

    public void OnClearPool() { }

    public void SetDuration(float dur) => m_durTime = dur;

    public void SetDelayDestroyTime(float time) => m_delayDestroyTime = time;

    /// <summary>Its end takes the time that was set for it.</summary>
    public void BeginDelayDestroy()
    {
        // The fade starts on the first call only. With a delay of 0 there is none, and the
        // countdown in Update ends the effect.
        if (!IsDelayDestroy && m_delayDestroyTime > 0 && m_effectGo != null)
            ParticleSystem.FadeOut(m_effectGo.transform, m_delayDestroyTime);
        IsDelayDestroy = true;
    }

    public void CreateWorldEffect(string effectPath, Vector3 pos, Quaternion rotation, Vector3 scale, int sortLayer, float delayShowTime)
    {
        m_effectType = EffectObjectType.WorldPosType;
        (Trans.localPosition, Trans.localRotation) = (pos, rotation);
        // Must be set before Load, which shows or hides by it. A delay of up to a millisecond
        // counts as none.
        m_visible = delayShowTime <= 0.001f;
        m_waitVisibleTime = GameTime.time + delayShowTime;
        Load(effectPath, scale, sortLayer);
    }

    public void CreateFollowEffect(
        string effectPath,
        in EffectPos effectPos,
        Quaternion localRot,
        Vector3 scale,
        bool syncRot,
        int sortLayer
    )
    {
        m_effectType = EffectObjectType.FollowType;
        m_followPos = effectPos;
        m_syncRotation = syncRot;
        followLocalRot = localRot;
        // Without syncRot the rotation is set once here; with it, UpdateFollowPos sets it anew
        // each frame.
        if (!syncRot)
            Trans.localRotation = localRot;
        Load(effectPath, scale, sortLayer);
        // Places it at once, so it does not show at the carrier's former place until the next
        // Update.
        UpdateFollowPos();
    }

    public void CreateLineEffect(
        string effectPath,
        in EffectPos effectPos,
        Quaternion localRot,
        Vector3 scale,
        bool syncRot,
        float maxDistance,
        int sortLayer
    )
    {
        CreateFollowEffect(effectPath, effectPos, localRot, scale, syncRot, sortLayer);
        // CreateFollowEffect has written its own type, so this must come after it.
        m_effectType = EffectObjectType.LineRender;
        m_lineMaxDistance = maxDistance > 0 ? maxDistance : LongestLine;
        m_lineRender = DScriptBehaviour.GetLineRenderCmpt(m_effectGo, true);
    }

    public void Update()
    {
        if (IsDestroyed)
            return;
        if (IsDelayDestroy)
        {
            // From 0.5 at 0.2 seconds a frame it goes to 0.3, 0.1 and -0.1, and ends in the third
            // frame.
            m_delayDestroyTime -= GameTime.deltaTime;
            IsDestroyed = m_delayDestroyTime < 0;
        }
        else if (m_durTime > 0 && GameTime.time > m_createTime + m_durTime)
        {
            // With no time for an end it goes now; otherwise the fade begins and the countdown
            // takes over from the next frame.
            IsDestroyed = m_delayDestroyTime <= 0;
            if (!IsDestroyed)
                BeginDelayDestroy();
        }
        if (IsDestroyed)
            return;
        if (!m_visible && m_waitVisibleTime <= GameTime.time)
        {
            m_visible = true;
            RefreshVisible();
        }
        if (m_effectType == EffectObjectType.WorldPosType)
            return;
        // The line starts at the carrier, so the carrier has to move first.
        UpdateFollowPos();
        UpdateLineTarget();
    }

    /// <summary>
    /// Endless effects and those already fading are left alone. This only marks; EffectSys frees
    /// them in its next pass.
    /// </summary>
    public void MarkDurEffectToDestroy() => IsDestroyed |= !IsDelayDestroy && m_durTime > 0;

    /// <summary>Hides or shows what there is of it now.</summary>
    public void SetVisible(bool visible) => ZavUtil.SetGoActive(m_effectGo, visible);

    private void Load(string effectPath, Vector3 scale, int sortLayer)
    {
        Trans.localScale = scale;
        m_effectGo = WorldObjects.Alloc(effectPath, Trans);
        if (m_effectGo == null)
            return;
        DEngineUtil.SetLayer(m_effectGo, GameLayer.EffectLayer, GameLayer.ColliderSceneBoxLayer);
        ActorSortingMgr.RefreshEffectOrder(m_effectGo, sortLayer);
        RefreshVisible();
    }

    private void RefreshVisible() => ZavUtil.SetGoActive(m_effectGo, m_effectActive && m_visible);

    private void SetEffectActive(bool active)
    {
        // UpdateFollowPos calls this each frame. Acting only on a change keeps what SetVisible has
        // set from being overwritten every time.
        if (m_effectActive == active)
            return;
        m_effectActive = active;
        RefreshVisible();
    }

    /// <summary>While its point has no place, nothing is seen.</summary>
    private void UpdateFollowPos()
    {
        var hasPlace = m_followPos.GetWorldPosRot(out var place, out var rotation);
        SetEffectActive(hasPlace);
        if (!hasPlace)
            return;
        Trans.localPosition = place;
        // The order matters: the local turn is applied within the axes of the point.
        if (m_syncRotation)
            Trans.localRotation = rotation * followLocalRot;
    }

    private void UpdateLineTarget()
    {
        if (m_lineRender != null)
            m_lineRender.SetPosition(Trans.localPosition, Trans.localPosition + Trans.forward * m_lineMaxDistance);
    }
}
