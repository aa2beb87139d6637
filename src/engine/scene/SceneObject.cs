namespace Holm.Engine;

/// <summary>A named thing in a scene: a place in the hierarchy and the components that give it looks and behaviour.</summary>
public sealed class SceneObject : EngineObject
{
    // Those whose object was just switched on or off; nested switches use the end of the same list.
    private static readonly List<Behaviour> s_switched = [];

    private readonly List<Component> m_components = [];
    private bool m_activeSelf = true;
    private bool m_active;
    private bool m_dying;

    public SceneObject(string name = "New Object", Transform? parent = null)
        : this(name, parent, new Transform()) { }

    internal SceneObject(string name, Transform? parent, Transform place)
    {
        this.name = name;
        transform = place;
        place.sceneObject = this;
        m_components.Add(place);
        place.Enter(parent);
        m_active = parent is null || parent.sceneObject.m_active;
    }

    public Transform transform { get; }
    public bool activeSelf => m_activeSelf;
    public bool activeInHierarchy => m_active;
    public int layer { get; set; }

    /// <summary>An object that lies on a canvas: its place is a rectangle, its layer that of its parent.</summary>
    public static SceneObject CreateRect(string name, Transform? parent = null) =>
        new(name, parent, new RectTransform()) { layer = parent is null ? 0 : parent.sceneObject.layer };

    public void SetActive(bool active)
    {
        if (m_activeSelf == active)
            return;
        m_activeSelf = active;
        RefreshActive();
    }

    public T AddComponent<T>()
        where T : Component, new() => (T)Add(new T());

    public Component AddComponent(Type type) => Add((Component)Activator.CreateInstance(type)!);

    public T? GetComponent<T>()
        where T : class
    {
        foreach (var component in m_components)
            if (component is T found)
                return found;
        return null;
    }

    public Component? GetComponent(Type type) => m_components.Find(type.IsInstanceOfType);

    /// <summary>Fills the list, which is emptied first, with those on this object.</summary>
    public void GetComponents<T>(List<T> result)
        where T : class
    {
        result.Clear();
        foreach (var component in m_components)
            if (component is T found)
                result.Add(found);
    }

    /// <summary>The first one found here or below: a child before its own children, and those before the next child.</summary>
    public T? GetComponentInChildren<T>(bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !m_active)
            return null;
        if (GetComponent<T>() is { } found)
            return found;
        foreach (var child in transform)
            if (child.sceneObject.GetComponentInChildren<T>(includeInactive) is { } below)
                return below;
        return null;
    }

    /// <summary>The first one found here or above, on inactive objects too.</summary>
    public T? GetComponentInParent<T>()
        where T : class
    {
        for (var at = transform; at is not null; at = at.parent)
            if (at.sceneObject.GetComponent<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>Fills the list, which is emptied first.</summary>
    public void GetComponentsInChildren<T>(List<T> result, bool includeInactive = false)
        where T : class
    {
        result.Clear();
        Collect(result, includeInactive);
    }

    /// <summary>A copy with all below it, under the same name and without a parent unless one is given.</summary>
    public SceneObject Clone(Transform? parent = null) => Cloner.Clone(this, parent);

    /// <summary>Keeps a root object when another scene takes the place of the current one.</summary>
    public void SurviveSceneChange() => Survives = true;

    internal bool Survives { get; private set; }

    /// <summary>Counts how often it became active or inactive, or was made to stand still. Routines end with a turn.</summary>
    internal int ActiveTurn { get; private set; }
    internal List<Component> Components => m_components;

    /// <summary>Adds a component that still sleeps.</summary>
    internal Component Attach(Component component)
    {
        if (IsDestroyed)
            throw new InvalidOperationException($"'{name}' was destroyed and takes no {component.GetType().Name}");
        if (component is Transform)
            throw new ArgumentException($"'{name}' has its place already");
        component.sceneObject = this;
        m_components.Add(component);
        return component;
    }

    /// <summary>Begins the life of all components here and below.</summary>
    internal void Wake()
    {
        transform.TellMoved();
        ForEach(m_components, static component => (component as Behaviour)?.BeginLife());
        ForEach(transform.Children, static child => child.sceneObject.Wake());
    }

    /// <summary>Ends the routines here and below, and calls nobody there in a frame, until it is switched on anew.</summary>
    internal void StandStill()
    {
        ActiveTurn++;
        foreach (var component in m_components)
            (component as Behaviour)?.LeaveFrames();
        foreach (var child in transform)
            child.sceneObject.StandStill();
    }

    internal void RemoveComponent(Component component)
    {
        if (component == transform)
            throw new InvalidOperationException($"the place of '{name}' goes with its object");
        (component as Behaviour)?.EndLife();
        component.MarkDestroyed();
        m_components.Remove(component);
    }

    /// <summary>Works out anew what is active here and below, then tells the behaviours whose answer changed.</summary>
    internal void RefreshActive()
    {
        var first = s_switched.Count;
        MarkActive(transform.parent is not { } p || p.sceneObject.m_active);
        var end = s_switched.Count;
        for (var i = first; i < end; i++)
            s_switched[i].SyncRunning();
        s_switched.RemoveRange(first, end - first);
    }

    private protected override void OnDestroyRequested()
    {
        if (m_dying)
            return;
        m_dying = true;
        RefreshActive();
        EndLife();
        transform.Leave();
        Bury();
    }

    private Component Add(Component component)
    {
        Attach(component);
        (component as Behaviour)?.BeginLife();
        return component;
    }

    private void Collect<T>(List<T> result, bool includeInactive)
        where T : class
    {
        if (!includeInactive && !m_active)
            return;
        foreach (var component in m_components)
            if (component is T found)
                result.Add(found);
        foreach (var child in transform)
            child.sceneObject.Collect(result, includeInactive);
    }

    private void MarkActive(bool above)
    {
        var active = above && m_activeSelf && !m_dying;
        if (active == m_active)
            return;
        m_active = active;
        ActiveTurn++;
        foreach (var component in m_components)
            if (component is Behaviour behaviour)
                s_switched.Add(behaviour);
        foreach (var child in transform)
            child.sceneObject.MarkActive(active);
    }

    private void EndLife()
    {
        ForEach(m_components, static component => (component as Behaviour)?.EndLife());
        ForEach(transform.Children, static child => child.sceneObject.EndLife());
    }

    // Callbacks may add members and take some out, themselves included; nobody who stays is left out.
    private static void ForEach<T>(List<T> members, Action<T> action)
        where T : class
    {
        for (var i = 0; i < members.Count; )
        {
            var member = members[i];
            action(member);
            if (i < members.Count && ReferenceEquals(members[i], member))
                i++;
        }
    }

    private void Bury()
    {
        foreach (var component in m_components)
            component.MarkDestroyed();
        IsDestroyed = true;
        foreach (var child in transform)
            child.sceneObject.Bury();
    }
}
