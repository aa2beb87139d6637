namespace Holm.Game;

using Holm.Battle;

/// <summary>A part of an actor: a plain object that lives as long as the actor.</summary>
public abstract partial class ActorCmpt
{
    private GameTimer? m_updateTimer,
        m_lateUpdateTimer;
    private bool m_needLoopUpdate,
        m_needLoopLateUpdate;

    public GameActor OwnActor { get; private set; } = null!;
    public string ActorName => OwnActor.GetActorName();

    internal bool IsStarted { get; private set; }
    internal bool IsFreed { get; private set; }

    /// <summary>When it is added.</summary>
    public virtual void Awake() { }

    /// <summary>In the next frame.</summary>
    public virtual void Start() { }

    // Only for those who ask for it.
    public virtual void Update() { }

    public virtual void LateUpdate() { }

    public virtual void OnDestroy() { }

    protected ActorEntity? Entity => OwnActor.BindEntity;

    protected void AddEventListener(ActorEventType id, Action callback) => OwnActor.Event.AddEventListener(id, callback, this);

    protected void AddEventListener<T>(ActorEventType id, Action<T> callback) => OwnActor.Event.AddEventListener(id, callback, this);

    protected void AddEntityEventListener(EntityVisualEvent id, Action<EntityVisualEvent> callback) =>
        OwnActor.EntityEvent.AddEventListener(id, callback, this);

    /// <summary>The record that comes with the entity's event; valid while that is heard.</summary>
    protected T? GetEventParam<T>()
        where T : class => Entity == null ? null : Entity.EventParam.m_currEventParam as T;

    protected void RequestLoopUpdate()
    {
        m_needLoopUpdate = true;
        if (IsStarted)
            StartTimers();
    }

    internal void BeforeAddToActor(GameActor actor)
    {
        OwnActor = actor;
        Awake();
    }

    internal void CallStart()
    {
        Start();
        IsStarted = true;
        if (!IsFreed)
            StartTimers();
    }

    internal void Free()
    {
        IsFreed = true;
        GameTimerMgr.Instance.DestroyTimer(m_updateTimer);
        GameTimerMgr.Instance.DestroyTimer(m_lateUpdateTimer);
        m_updateTimer = m_lateUpdateTimer = null;
    }

    private void StartTimers()
    {
        if (m_needLoopUpdate && GameTimer.IsNull(m_updateTimer))
            GameTimerMgr.Instance.CreateLoopFrameTimer(ref m_updateTimer, GetType().Name, Update);
        if (m_needLoopLateUpdate && GameTimer.IsNull(m_lateUpdateTimer))
            m_lateUpdateTimer = GameTimerMgr.Instance.CreateLoopFrameLateTimer(GetType().Name, LateUpdate);
    }
}

/// <summary>Starts new parts in the frame after they were added.</summary>
public sealed class ActorCmptPool : BehaviourSingleton<ActorCmptPool>
{
    private readonly List<ActorCmpt> m_listStartCmpt = [];

    public void AddCmpt(ActorCmpt cmpt) => m_listStartCmpt.Add(cmpt);

    public override void Update()
    {
        // Those that are added by a start take part in the same pass.
        for (var i = 0; i < m_listStartCmpt.Count; i++)
        {
            if (m_listStartCmpt[i].IsFreed)
                continue;
            try
            {
                m_listStartCmpt[i].CallStart();
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, $"starting {m_listStartCmpt[i].GetType().Name}");
            }
        }
        m_listStartCmpt.Clear();
    }
}
