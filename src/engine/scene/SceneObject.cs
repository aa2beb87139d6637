namespace Holm.Engine;

/// <summary>A named thing in a scene: a place in the hierarchy and the components that give it looks and behaviour.</summary>
public sealed class SceneObject : EngineObject
{
    private readonly List<Component> m_components = [];
    private bool m_activeSelf = true;

    public SceneObject(string name = "New Object", Transform? parent = null) : this(name, parent, new Transform()) { }

    private SceneObject(string name, Transform? parent, Transform place)
    {
        this.name = name;
        transform = place;
        place.sceneObject = this;
        m_components.Add(place);
        place.SetParent(parent, false);
    }

    public Transform transform { get; }
    public bool activeSelf => m_activeSelf;
    public bool activeInHierarchy => m_activeSelf && (transform.parent is not { } p || p.sceneObject.activeInHierarchy);
    public int layer { get; set; }

    /// <summary>An object that lies on a canvas: its place is a rectangle.</summary>
    public static SceneObject CreateRect(string name, Transform? parent = null) => throw new NotImplementedException();

    public void SetActive(bool active) => throw new NotImplementedException();

    public T AddComponent<T>() where T : Component, new() => (T)AddComponent(typeof(T));
    public Component AddComponent(Type type) => throw new NotImplementedException();

    public T? GetComponent<T>() where T : class
    {
        foreach (var component in m_components)
            if (component is T found) return found;
        return null;
    }

    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class => throw new NotImplementedException();
    public T? GetComponentInParent<T>() where T : class => throw new NotImplementedException();
    public void GetComponentsInChildren<T>(List<T> result, bool includeInactive = false) where T : class => throw new NotImplementedException();

    /// <summary>A copy with all below it, under the same name and without a parent unless one is given.</summary>
    public SceneObject Clone(Transform? parent = null) => throw new NotImplementedException();

    /// <summary>Keeps a root object when another scene takes the place of the current one.</summary>
    public void SurviveSceneChange() => throw new NotImplementedException();

    internal void OnBehaviourSwitched(Behaviour behaviour) => throw new NotImplementedException();
    internal void OnParentChanged(bool wasActive) { }
}
