/*
 * Lets a particle system play for a while, then draws its particles into a target and reports when
 * none is left. SetTarget makes the target the particles' space, Play starts them and the delay,
 * and Update does the pulling and the ending.
 */
namespace Holm.Game;

public interface IParticleTargetMove
{
    void Play(RectTransform transform, Action? callback);
    void Play();
    void SetTarget(RectTransform transform, Action? callback);
}

/// <summary>Particles that fly to a place of the interface.</summary>
public sealed class ParticleTargetMove : Behaviour, IParticleTargetMove
{
    private ParticleSystem? par;
    private RectTransform? target;
    private Action? curCallBack;
    private bool isActive;
    /// <summary>
    /// MaxValue means that no start is pending, as Time.time never gets past it.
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

    public void Play()
    {
        // Ignored during a flight, but a call within the delay starts the delay anew.
        if (isActive || par == null)
            return;
        m_startAt = Time.time + delayTime;
        par.Play();
    }

    public void Play(RectTransform transform, Action? callback)
    {
        // This happens even during a flight: the new target and callback then take over, and the
        // earlier callback is not called.
        SetTarget(transform, callback);
        Play();
    }

    protected override void OnCreate() => par = sceneObject.GetComponent<ParticleSystem>();

    protected override void Update()
    {
        isActive |= Time.time > m_startAt;
        if (!isActive || par == null || target == null)
            return;
        // Also true if nothing was emitted within the delay, which then ends the flight at once.
        if (par.particleCount == 0)
        {
            (isActive, m_startAt) = (false, float.MaxValue);
            // State is reset and the system stopped before the callback, so that the callback can
            // call Play again.
            par.Stop();
            curCallBack?.Invoke();
            return;
        }
        // They live in the target's own space, where it stands at zero.
        var part = Math.Clamp(speed * Time.unscaledDeltaTime, 0, 1);
        for (var stream = 0; stream < par.streamCount; stream++)
            foreach (ref var particle in par.GetParticles(stream))
                particle.position *= 1 - part;
    }
}
