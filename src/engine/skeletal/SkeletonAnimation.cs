namespace Holm.Engine;

/// <summary>A jointed character that moves.</summary>
public sealed class SkeletonAnimation : SkeletonRenderer
{
    private string m_startWith = "";
    private float m_timeScale = 1;

    [NotCloned]
    private SkeletonState? m_state;

    /// <summary>The clips it plays; null without data.</summary>
    public SkeletonState? state
    {
        get
        {
            if (m_state is not null || skeleton is not { } shown)
                return m_state;
            m_state = new SkeletonState(shown) { timeScale = m_timeScale };
            if (m_startWith != "")
                m_state.SetAnimation(0, m_startWith, loop);
            return m_state;
        }
    }

    /// <summary>Whether clips started by name go round and round.</summary>
    public bool loop { get; set; } = true;

    /// <summary>The clip on track 0. Setting another name starts that one; an empty name stops it.</summary>
    public string animationName
    {
        get => state?.GetCurrent(0)?.clip.name ?? "";
        set
        {
            if (animationName == value || state is not { } playing)
                return;
            if (value == "")
                playing.ClearTracks();
            else if (playing.data.FindClip(value) is null)
                EngineLog.Warning($"skeleton '{playing.data.name}' has no clip '{value}'");
            else
                playing.SetAnimation(0, m_startWith = value, loop);
        }
    }

    public float timeScale
    {
        get => m_timeScale;
        set
        {
            m_timeScale = value;
            if (state is { } playing)
                playing.timeScale = value;
        }
    }

    /// <summary>Whether it goes on while the game's time stands still.</summary>
    public bool useUnscaledTime { get; set; }

    protected internal override void Update()
    {
        state?.Pass(useUnscaledTime ? Time.SteadyDeltaTime : Time.deltaTime);
        base.Update();
    }

    private protected override void OnSkeletonChanged()
    {
        m_state = null;
        m_startWith = "";
    }
}
