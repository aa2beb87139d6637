namespace Holm.Engine;

/// <summary>One particle. Its place and speed are in the space that the system simulates in.</summary>
public struct Particle
{
    public Vector3 position,
        velocity;

    /// <summary>Seconds lived, and those it will live in all.</summary>
    public float age,
        life;
    public float size,
        angle,
        spin;
    public Color32 tint;
    internal int Look;
}

/// <summary>Plays a particle effect at its object's place.</summary>
public sealed class ParticleSystem : Renderer
{
    private const float WarmUpStep = 1 / 30f;

    [NotCloned]
    private ParticleStreamRun[] m_streams = [];

    [NotCloned]
    private float m_time;

    // Seconds that a fading one has had from the first, and those that are left; without end for all others.
    [NotCloned]
    private float m_fade = float.PositiveInfinity,
        m_fadeLeft = float.PositiveInfinity;
    private ParticleEffect? m_effect;

    public ParticleEffect? effect
    {
        get => m_effect;
        set
        {
            m_effect = value;
            m_streams = value is null ? [] : Array.ConvertAll(value.streams, static stream => new ParticleStreamRun(stream));
            if (!isEmitting)
                return;
            isEmitting = false;
            Play(false);
        }
    }

    /// <summary>Whether it plays as soon as its object is active.</summary>
    public bool playOnEnable { get; set; } = true;

    /// <summary>Whether it goes on while the game's time stands still.</summary>
    public bool useUnscaledTime { get; set; }
    public float simulationSpeed { get; set; } = 1;

    /// <summary>Switched off, nothing new is born, though time goes on.</summary>
    public bool emission { get; set; } = true;

    /// <summary>The place that particles move with; null for what the effect says.</summary>
    public Transform? customSpace { get; set; }

    /// <summary>Whether it was started and neither stopped nor came to its end.</summary>
    public bool isEmitting { get; private set; }
    public bool isPlaying => isEmitting || particleCount > 0;

    public int particleCount
    {
        get
        {
            var count = 0;
            foreach (var stream in m_streams)
                count += stream.Particles.Length;
            return count;
        }
    }

    public int streamCount => m_streams.Length;

    /// <summary>The living particles of one stream, to be read and changed in place.</summary>
    public Span<Particle> GetParticles(int stream) => m_streams[stream].Particles;

    public void Play(bool withChildren = true)
    {
        if (!isEmitting)
        {
            isEmitting = true;
            m_time = 0;
            m_fade = m_fadeLeft = float.PositiveInfinity;
            if (m_effect is { prewarm: true, loop: true } looped && particleCount == 0)
                WarmUp(looped);
        }
        if (withChildren)
            ForChildren(transform, static system => system.Play(false));
    }

    /// <summary>Nothing more is born; what lives goes on to its end.</summary>
    public void Stop(bool withChildren = true)
    {
        isEmitting = false;
        if (withChildren)
            ForChildren(transform, static system => system.Stop(false));
    }

    /// <summary>Ends all effects there and below in so many seconds: what would live longer grows fainter until then, and one that would begin again bears nothing more.</summary>
    public static void FadeOut(Transform at, float seconds)
    {
        if (at.GetComponent<ParticleSystem>() is { } system)
        {
            (system.m_fade, system.m_fadeLeft) = (seconds, seconds);
            system.isEmitting &= system.m_effect is { loop: false };
        }
        foreach (var child in at)
            FadeOut(child, seconds);
    }

    public void Clear(bool withChildren = true)
    {
        foreach (var stream in m_streams)
            stream.Clear();
        if (withChildren)
            ForChildren(transform, static system => system.Clear(false));
    }

    /// <summary>Lets time pass for it by hand, besides what the frames do.</summary>
    public void Simulate(float seconds, bool withChildren = true)
    {
        Advance(seconds);
        if (!withChildren)
            return;
        foreach (var child in transform)
            SimulateBelow(child, seconds);
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        // A clone has the effect, but no particles of its own yet.
        if (m_effect is { } known && m_streams.Length == 0)
            effect = known;
        if (playOnEnable)
            Play(false);
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        isEmitting = false;
        Clear(false);
    }

    protected internal override void LateUpdate()
    {
        if (isPlaying)
            Advance((useUnscaledTime ? Time.SteadyDeltaTime : Time.deltaTime) * simulationSpeed);
    }

    protected internal override void Draw(DrawList list)
    {
        foreach (var stream in m_streams)
            stream.Draw(list, SpaceOf(stream), sharedMaterial, m_fade, m_fadeLeft);
    }

    private void Advance(float seconds)
    {
        if (m_effect is not { } playing || seconds <= 0)
            return;
        var (from, to) = (m_time, m_time + seconds);
        m_time = playing.loop ? to % playing.duration : to;
        m_fadeLeft = Math.Max(m_fadeLeft - seconds, 0);
        foreach (var stream in m_streams)
            Advance(stream, SpaceOf(stream), playing, from, seconds);
        if (!playing.loop && to >= playing.duration)
            isEmitting = false;
    }

    private void Advance(ParticleStreamRun stream, in ParticleSpace space, ParticleEffect playing, float from, float seconds)
    {
        stream.Move(seconds, space);
        if (!isEmitting || !emission)
            return;
        var to = from + seconds;
        stream.Emit(from, Math.Min(to, playing.duration), playing.duration, space);
        if (playing.loop && to >= playing.duration)
            stream.Emit(0, to % playing.duration, playing.duration, space);
    }

    /// <summary>One whole round at once. Nothing moves meanwhile, so each stream's space is worked out only once.</summary>
    private void WarmUp(ParticleEffect looped)
    {
        foreach (var stream in m_streams)
        {
            var space = SpaceOf(stream);
            var from = 0f;
            for (; from < looped.duration; from += WarmUpStep)
                Advance(stream, space, looped, from, WarmUpStep);
            m_time = from % looped.duration;
        }
    }

    private ParticleSpace SpaceOf(ParticleStreamRun stream) =>
        new(
            transform,
            customSpace != null ? customSpace
                : stream.IsLocal ? transform
                : null
        );

    private static void ForChildren(Transform above, Action<ParticleSystem> action)
    {
        foreach (var child in above)
        {
            if (child.GetComponent<ParticleSystem>() is { } system)
                action(system);
            ForChildren(child, action);
        }
    }

    private static void SimulateBelow(Transform at, float seconds)
    {
        if (at.GetComponent<ParticleSystem>() is { isActiveAndEnabled: true } system)
            system.Advance(seconds);
        foreach (var child in at)
            SimulateBelow(child, seconds);
    }
}
