/*
 * Gives effects their motion and timing through small scene components that do not call one
 * another. Engine callbacks drive them: OnCreate finds the component to work on, OnEnable and
 * OnDisable arm or reset the state, and Update or LateUpdate moves it on. DelayDestroy, the Play
 * methods, SetTarget and SetAnchorTransform are called from outside, through the interfaces or the
 * classes themselves. The looked-up line, particle, trail or material can be missing, and the
 * methods then do nothing with it.
 */
namespace Holm.Game;

public interface ILocalTrailRender
{
    void SetAnchorTransform(Transform? trans);
}

public interface IEffectDestroy
{
    void DelayDestroy();
}

public interface IParticleTargetMove
{
    void Play(RectTransform transform, Action? callback);
    void Play();
    void SetTarget(RectTransform transform, Action? callback);
}

/// <summary>A trail behind another object, in the world or in the space of an anchor, that shortens from its old end.</summary>
public sealed class LocalTrailRender : Behaviour, ILocalTrailRender
{
    private LineRenderer? myLine;
    private Transform? m_anchorTrans;
    /// <summary>
    /// Taken once in SetAnchorTransform, so the trail moves with the anchor but does not turn with
    /// it later.
    /// </summary>
    private Quaternion m_anchorRotate;
    /// <summary>
    /// Where the last point was added, or where the object stood at the last restart; local to this
    /// object while there is an anchor, else in world space.
    /// </summary>
    private Vector3 m_lastPosition;
    private float m_fadeSpeed;

    public Transform? objToFollow { get; set; }

    /// <summary>Seconds until the trail has faded.</summary>
    public float m_time { get; set; } = 0.3f;

    /// <summary>How far the object has to move for another point.</summary>
    public float distIncrement { get; set; } = 0.1f;
    public bool limitTrailLength { get; set; } = true;
    public int maxPositions { get; set; } = 10;

    public void SetAnchorTransform(Transform? trans)
    {
        m_anchorTrans = trans;
        if (trans != null)
            m_anchorRotate = trans.rotation;
        // With an anchor the points are local and the whole line is carried along. Points of one
        // space are wrong in the other, so Restart has to drop them after the change.
        if (myLine != null)
            myLine.useWorldSpace = trans == null;
        Restart();
    }

    protected override void OnCreate()
    {
        myLine = sceneObject.GetComponent<LineRenderer>();
        // The anchor may have been set before the line was known; setting it again brings the line
        // into the right space.
        SetAnchorTransform(m_anchorTrans);
    }

    protected override void LateUpdate()
    {
        // Has to come before FollowedPoint, which converts through this object's own transform.
        FollowAnchor();
        if (objToFollow == null || myLine == null)
            return;
        var point = FollowedPoint();
        // Compares squares to spare the root: with 0.1 a new point needs more than 0.01. A long
        // jump still adds a single point.
        if ((point - m_lastPosition).sqrMagnitude > distIncrement * distIncrement)
            Append(point);
        if (myLine.positionCount > 1)
            Fade();
    }

    protected override void OnDisable() => Restart();

    private void Restart()
    {
        if (myLine == null)
            return;
        myLine.positionCount = 0;
        FollowAnchor();
        // The first new point is measured from here, so a restarted trail does not reach back to
        // its old place.
        if (objToFollow != null)
            m_lastPosition = FollowedPoint();
    }

    private void FollowAnchor()
    {
        if (m_anchorTrans != null)
            (transform.position, transform.rotation) = (m_anchorTrans.position, m_anchorRotate);
    }

    /// <summary>
    /// Callers check objToFollow for null first.
    /// </summary>
    private Vector3 FollowedPoint() =>
        m_anchorTrans == null ? objToFollow!.position : transform.InverseTransformPoint(objToFollow!.position);

    private void Append(Vector3 point)
    {
        m_lastPosition = point;
        // At 10 of 10 points the oldest goes before the new one comes, so the count stays at 10.
        if (myLine!.positionCount >= maxPositions && limitTrailLength)
            DropOldest();
        // The place must exist before SetPosition can fill it.
        myLine.positionCount++;
        myLine.SetPosition(myLine.positionCount - 1, point);
        RefreshFadeSpeed();
    }

    private void Fade()
    {
        var step = m_fadeSpeed * Time.deltaTime;
        var (first, second) = (myLine!.GetPosition(0), myLine.GetPosition(1));
        // The oldest point slides towards the next: on a segment of 0.1 a step of 0.02 leaves
        // 0.08. A step that reaches the next point removes the oldest instead, so at most one
        // segment goes in a frame.
        if (Vector3.Distance(first, second) <= step)
        {
            DropOldest();
            RefreshFadeSpeed();
        }
        else
            myLine.SetPosition(0, first + (second - first).normalized * step);
    }

    /// <summary>
    /// Lowering positionCount cuts at the end, so the points first move down by one; index 0 stays
    /// the oldest.
    /// </summary>
    private void DropOldest()
    {
        for (var i = 1; i < myLine!.positionCount; i++)
            myLine.SetPosition(i - 1, myLine.GetPosition(i));
        myLine.positionCount--;
    }

    /// <summary>
    /// Takes the length as points times distIncrement: 10 points at 0.1 over 0.3 seconds give about
    /// 3.33 units a second, 5 points half of that. A time near zero gives 0 instead of a division
    /// by it, and the trail then does not shrink.
    /// </summary>
    private void RefreshFadeSpeed() => m_fadeSpeed = m_time > 1e-5f ? distIncrement * myLine!.positionCount / m_time : 0;
}

/// <summary>Lets go of an effect softly: some parts vanish, others only stop to grow, the rest plays its end.</summary>
public sealed class EffectDestroyCtr : Behaviour, IEffectDestroy
{
    /// <summary>
    /// Lets OnEnable show the parts again only if DelayDestroy hid them; parts hidden by other code
    /// are left alone.
    /// </summary>
    private bool m_setDisappeared;

    public List<SceneObject> DestroyImmediatelySceneObjects { get; } = [];
    public List<ParticleSystem> DestroyLateParticles { get; } = [];
    public List<Animator> DestroyAnimators { get; } = [];

    public void DelayDestroy()
    {
        m_setDisappeared = true;
        foreach (var part in DestroyImmediatelySceneObjects)
            ZavUtil.SetGoActive(part, false);
        // Only new particles are held back; those already flying live out their time.
        foreach (var particles in DestroyLateParticles)
            particles.emission = false;
        SetDestroy(true);
    }

    /// <summary>
    /// Takes back the animator flag that DelayDestroy set; hidden parts and emission return in
    /// OnEnable.
    /// </summary>
    public void PlayNormalAnimations() => SetDestroy(false);

    protected override void OnEnable()
    {
        if (m_setDisappeared)
            foreach (var part in DestroyImmediatelySceneObjects)
                ZavUtil.SetGoActive(part, true);
        m_setDisappeared = false;
        foreach (var particles in DestroyLateParticles)
            particles.emission = true;
    }

    private void SetDestroy(bool destroy)
    {
        foreach (var animator in DestroyAnimators)
            animator.SetBool("Destroy", destroy);
    }
}

/// <summary>Particles that fly to a place of the interface.</summary>
public sealed class ParticleTargetMove : Behaviour, IParticleTargetMove
{
    private ParticleSystem? par;
    private RectTransform? target;
    private Action? curCallBack;
    private bool isActive;
    /// <summary>
    /// The largest float means that no start is pending, as the clock never passes it.
    /// </summary>
    private float m_startAt = float.MaxValue;

    public float speed { get; set; } = 5;
    public float delayTime { get; set; } = 1;

    public void SetTarget(RectTransform transform, Action? callback)
    {
        (target, curCallBack) = (transform, callback);
        if (par != null)
            par.customSpace = transform;
    }

    /// <summary>
    /// Emission begins at once, the flight only after delayTime. A call during the flight is
    /// ignored; one during the wait starts the wait again.
    /// </summary>
    public void Play()
    {
        if (isActive || par == null)
            return;
        m_startAt = Time.time + delayTime;
        par.Play();
    }

    /// <summary>
    /// Target and callback are replaced even during a flight, when Play itself does nothing, and
    /// that flight then ends with the new callback.
    /// </summary>
    public void Play(RectTransform transform, Action? callback)
    {
        SetTarget(transform, callback);
        Play();
    }

    protected override void OnCreate() => par = sceneObject.GetComponent<ParticleSystem>();

    protected override void Update()
    {
        isActive |= Time.time > m_startAt;
        if (!isActive || par == null || target == null)
            return;
        // No particle left means that the flight is over. The state is reset before the callback
        // runs, so the callback may call Play again.
        if (par.particleCount == 0)
        {
            (isActive, m_startAt) = (false, float.MaxValue);
            par.Stop();
            curCallBack?.Invoke();
            return;
        }
        // They live in the target's own space, where it stands at zero.
        var part = Math.Clamp(speed * Time.unscaledDeltaTime, 0, 1);
        // At speed 5 a frame of 0.02 seconds gives a part of 0.1, and each particle keeps 0.9 of
        // its distance to zero. The clamp to 1 keeps a long frame from throwing it past the
        // target.
        for (var stream = 0; stream < par.streamCount; stream++)
            foreach (ref var particle in par.GetParticles(stream))
                particle.position *= 1 - part;
    }
}

public enum EffectTimeDelayMode
{
    None,
    SceneObjectOn,
    SceneObjectOff,
    EmitterOn,
    EmitterOff,
    AnimationStart,
    AnimationStop,
}

/// <summary>Switches something some time after it has appeared.</summary>
public sealed class EffectTimeDelay : Behaviour
{
    /// <summary>
    /// OnDisable undoes nothing until a switch has really happened.
    /// </summary>
    private bool m_trigger;
    private bool m_waits;
    private float m_fireAt;

    public EffectTimeDelayMode ModeSet { get; set; }
    public float timeDelay { get; set; }
    public Transform? trans { get; set; }
    public string skelAniName { get; set; } = "";

    protected override void OnEnable()
    {
        // Target and mode are checked only here; a target that is set later counts from the next
        // enabling.
        m_waits = trans != null && ModeSet != EffectTimeDelayMode.None;
        m_fireAt = Time.time + timeDelay;
    }

    protected override void Update()
    {
        if (!m_waits || Time.time < m_fireAt)
            return;
        // Fires once per enabling; a delay of 0 fires in the first Update.
        m_waits = false;
        m_trigger = true;
        Fire(trans!.sceneObject);
    }

    /// <summary>
    /// Puts the target back as it was before the switch, so the next enabling can switch it again.
    /// Only the two object modes are undone.
    /// </summary>
    protected override void OnDisable()
    {
        if (trans == null || !m_trigger)
            return;
        if (ModeSet == EffectTimeDelayMode.SceneObjectOn)
            trans.sceneObject.SetActive(false);
        if (ModeSet == EffectTimeDelayMode.SceneObjectOff)
            trans.sceneObject.SetActive(true);
    }

    private void Fire(SceneObject target)
    {
        switch (ModeSet)
        {
            case EffectTimeDelayMode.SceneObjectOn or EffectTimeDelayMode.SceneObjectOff:
                target.SetActive(ModeSet == EffectTimeDelayMode.SceneObjectOn);
                break;
            case EffectTimeDelayMode.EmitterOn:
                target.GetComponent<ParticleSystem>()?.Play();
                break;
            case EffectTimeDelayMode.EmitterOff:
                target.GetComponent<ParticleSystem>()?.Stop();
                break;
            case EffectTimeDelayMode.AnimationStart when skelAniName != "":
                DSkel.PlayAnimation(target, skelAniName, false, true);
                break;
            case EffectTimeDelayMode.AnimationStop when target.GetComponent<SkeletonAnimation>() is { } character:
                character.animationName = "";
                break;
        }
    }
}

/// <summary>Appears later than the rest of its effect.</summary>
public sealed class Delay : Behaviour
{
    /// <summary>
    /// True only while Appear switches the object on, so that OnEnable can tell this from an
    /// outside call and does not hide it again.
    /// </summary>
    private bool m_enableMySelf;

    public float delayTime { get; set; } = 1;

    protected override void OnEnable()
    {
        if (!m_enableMySelf)
        {
            sceneObject.SetActive(false);
            // The timer runs outside this object, which is switched off while it waits.
            GameTimerMgr.Instance.CreateOnceTimer(nameof(Delay), delayTime, Appear);
        }
        m_enableMySelf = false;
    }

    private void Appear()
    {
        // The object may have been destroyed while the timer ran.
        if (this == null)
            return;
        m_enableMySelf = true;
        sceneObject.SetActive(true);
        // Under an inactive parent OnEnable does not run and cannot clear the flag; left set, it
        // would skip the next delay.
        if (!sceneObject.activeInHierarchy)
            m_enableMySelf = false;
    }
}

/// <summary>Plays the pictures of a sheet, row by row.</summary>
public sealed class AnimatedTextureUV : Behaviour
{
    private Material? m_material;
    private int m_index;
    private float m_startTime;

    public int uvAnimationTileX { get; set; } = 8;
    public int uvAnimationTileY { get; set; } = 4;
    public int frameMax { get; set; } = 32;
    public float framesPerSecond { get; set; } = 10;

    protected override void OnCreate() => m_material = sceneObject.GetComponent<Renderer>()?.material;

    protected override void OnEnable()
    {
        Show(0);
        m_startTime = Time.time;
    }

    /// <summary>
    /// At 10 pictures a second, 3.25 seconds give 32, which wraps to 0 with 32 frames. frameMax
    /// must not be 0.
    /// </summary>
    protected override void Update() => Show((int)((Time.time - m_startTime) * framesPerSecond) % frameMax);

    private void Show(int frame)
    {
        if (frame == m_index || m_material == null)
            return;
        m_index = frame;
        var (width, height) = (1f / uvAnimationTileX, 1f / uvAnimationTileY);
        // Texture height counts from the bottom, rows from the top. On 8 by 4 tiles frame 10 is
        // column 2, row 1: offset 0.25 across and 1 - 0.25 - 0.25 = 0.5 up.
        m_material.mainTextureOffset = new Vector2(width * (frame % uvAnimationTileX), 1 - height - height * (frame / uvAnimationTileX));
        m_material.mainTextureScale = new Vector2(width, height);
    }
}

/// <summary>Keeps a trail as long as the object above it is large.</summary>
public sealed class TrailRenderClear : Behaviour
{
    private TrailRenderer? m_render;
    /// <summary>
    /// The parent scale that was applied last; the time is written only when it changes.
    /// </summary>
    private float m_scaleFactorX;

    /// <summary>Seconds at a scale of 1.</summary>
    public float TrailTime { get; private set; }

    protected override void OnCreate()
    {
        m_render = sceneObject.GetComponent<TrailRenderer>();
        if (m_render != null)
            TrailTime = m_render.time;
    }

    protected override void Update()
    {
        if (m_render == null || transform.parent is not { } above || above.localScale.x == m_scaleFactorX)
            return;
        m_scaleFactorX = above.localScale.x;
        // Starts from the stored TrailTime, not the current time, so changes do not pile up: 0.5
        // seconds at scale 2 give 1, and back at scale 1 again 0.5.
        m_render.time = TrailTime * m_scaleFactorX;
    }

    /// <summary>
    /// Without this, the trail could stretch from the old place to the new one when the object is
    /// shown again.
    /// </summary>
    protected override void OnDisable()
    {
        if (m_render != null)
            m_render.Clear();
    }
}
