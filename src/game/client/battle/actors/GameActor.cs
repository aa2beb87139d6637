namespace Holm.Game;

using Holm.Battle;

/// <summary>An actor of the simulation as players see it: an object of the world and the parts that give it looks. A destroyed one equals null.</summary>
public abstract class GameActor : IEntityVisual
{
    private readonly List<ActorCmpt> m_listCmpt = [];
    private bool m_isDestroyAlling;
    private bool m_hiddenLeaveMap,
        m_hiddenDestroy;

    /// <summary>What the simulation tells, by its numbers.</summary>
    public ActorEventDispatcher EntityEvent { get; } = new();

    /// <summary>What the actor's own parts tell.</summary>
    public ActorEventDispatcher Event { get; } = new();

    public ActorEntity? BindEntity { get; private set; }
    public ActorEntityType ActorType { get; private set; }
    public uint ActorID { get; internal set; }
    public bool IsDestroyed { get; private set; }

    /// <summary>The player at this screen.</summary>
    public bool IsCtrlActor { get; protected set; }
    public bool Visible { get; private set; } = true;

    /// <summary>Areas of skills that are shown on it now.</summary>
    public int ShootPointEffectNum { get; internal set; }

    public BuffStateVisualCmpt? BuffState { get; protected set; }
    public BuffVisualCmpt? BuffVisual { get; protected set; }
    public ActorDisplayCmpt? Display { get; protected set; }
    public ActorAnimator? Animator { get; protected set; }
    public SceneObject? ActorRoot { get; private set; }
    public Transform? ActorRootTrans { get; private set; }
    public Transform? ShadowRoot { get; private set; }
    public Vector3 Position => ActorRootTrans != null ? ActorRootTrans.position : Vector3.zero;

    public bool HiddenLeaveMap
    {
        set => Hide(ref m_hiddenLeaveMap, value);
    }
    public bool HiddenDestroy
    {
        set => Hide(ref m_hiddenDestroy, value);
    }

    public abstract ActorEntityType GetActorType();

    /// <summary>The row of its main model; 0 for an actor that isn't seen itself.</summary>
    public abstract uint GetActorModelID();

    /// <summary>False for a figure in a window.</summary>
    public virtual bool NeedBindEntity() => true;

    public virtual bool IsBoss() => BindEntity != null && BindEntity.IsBoss();

    /// <summary>The parts that the next stage can take over; null when there are none.</summary>
    public virtual List<ActorModelInterface>? StealModelWidget() => null;

    protected virtual bool OnCreate(ActorEntity entity) => true;

    protected virtual void OnEnterMap() { }

    protected virtual void OnDestroy() { }

    /// <summary>Most actors have a model, its animator and a place of their own.</summary>
    protected virtual void BaseInit()
    {
        InitModel();
        Display = AddCmpt<ActorDisplayCmpt>();
        Display!.RefreshEntityModelInfo(GetActorModelID());
        if (Display.MainModelConfig is { } model)
            Animator = model.ShowType == 0 ? AddCmpt<FrameAnimator>() : AddCmpt<ActorAnimator>();
    }

    protected void InitModel() => InitModel(nameof(GameActor), BattleSys.Instance.TransHeroActorRoot);

    protected void InitModel(string name, Transform? parent)
    {
        ActorRoot = new SceneObject(name, parent);
        ActorRootTrans = ActorRoot.transform;
        ShadowRoot = new SceneObject("ShadowRoot", ActorRootTrans).transform;
    }

    public void OnEntityEvent(EntityVisualEvent eventId) => EntityEvent.SendEvent(eventId);

    public bool Create(ActorEntity entity)
    {
        (BindEntity, ActorType) = (entity, entity.ActorType);
        BaseInit();
        if (!OnCreate(entity))
            return false;
        if (ActorRoot != null && ZavPlatform.IsEditorPlatform)
            ActorRoot.name = $"[{ActorID}][{ActorType}][{GetActorConfigId()}][{GetActorName()}]";
        OnEnterMap();
        HpBarRoot.ShowActorDebugInfo(this);
        ActorSortingMgr.InitSetOrderLayer(this);
        return true;
    }

    public void Destroy()
    {
        if (IsDestroyed || m_isDestroyAlling)
            return;
        HiddenDestroy = false;
        m_isDestroyAlling = true;
        HpBarRoot.DestoryActorDebugInfo(this);
        OnDestroy();
        for (var i = m_listCmpt.Count - 1; i >= 0; i--)
            m_listCmpt[i].OnDestroy();
        for (var i = m_listCmpt.Count - 1; i >= 0; i--)
            m_listCmpt[i].Free();
        m_listCmpt.Clear();
        ZavUtil.SafeDestroy(ActorRoot);
        (ActorRoot, ActorRootTrans) = (null, null);
        IsDestroyed = true;
    }

    /// <summary>The part of that class, made if there is none yet; null when the actor is going or gone.</summary>
    public T? AddCmpt<T>()
        where T : ActorCmpt, new()
    {
        if (IsDestroyed || m_isDestroyAlling)
        {
            DLogger.EditorFatal("Actor is destoryed, cant add component: {0}, IsDestrying[{1}]", typeof(T).FullName, m_isDestroyAlling);
            return null;
        }
        if (GetCmpt<T>() is { } present)
            return present;
        var cmpt = new T();
        ActorCmptPool.Instance.AddCmpt(cmpt);
        m_listCmpt.Add(cmpt);
        cmpt.BeforeAddToActor(this);
        return cmpt;
    }

    /// <summary>The part that was added as exactly this class.</summary>
    public T? GetCmpt<T>()
        where T : ActorCmpt
    {
        foreach (var cmpt in m_listCmpt)
            if (cmpt.GetType() == typeof(T))
                return (T)cmpt;
        return null;
    }

    public uint GetActorConfigId() => BindEntity == null ? 0 : BindEntity.ActorConfigId;

    public string GetActorName() => BindEntity == null ? "" : BindEntity.name;

    /// <summary>Whose side it is on; 0 for nobody's.</summary>
    public ulong GetPlayerId() => BindEntity == null ? 0 : BindEntity.OwnPlayer?.PlayerID ?? 0;

    public static bool operator ==(GameActor? a, GameActor? b) => ReferenceEquals(a, b) || IsGone(a) && IsGone(b);

    public static bool operator !=(GameActor? a, GameActor? b) => !(a == b);

    public override bool Equals(object? obj) => obj is null ? IsDestroyed : ReferenceEquals(this, obj);

    public override int GetHashCode() => (int)ActorID;

    private static bool IsGone(GameActor? actor) => actor is null || actor.IsDestroyed;

    private void Hide(ref bool reason, bool hide)
    {
        if (reason == hide)
            return;
        reason = hide;
        var visible = !m_hiddenLeaveMap && !m_hiddenDestroy;
        if (visible == Visible)
            return;
        Visible = visible;
        Event.SendEvent(ActorEventType.ActorVisibleChanged);
    }
}
