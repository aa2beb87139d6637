/*
 * Holds the scene's hierarchy as two matching links: a transform's parent, and its entry in that
 * parent's child list, or in Scenes.Roots when it has none. Only local numbers are stored; world
 * values are worked out on each read by climbing the parents, and world setters convert back to
 * local ones. Enter and Leave change the links alone, while SetParent adds the loop check, keeps
 * the world place and refreshes what is active. The setters call OnMoved on this transform, not on
 * its children.
 */
using System.Collections;

namespace Holm.Engine;

/// <summary>Where a scene object stands, below which parent and in which order among its siblings.</summary>
public class Transform : Component, IEnumerable<Transform>
{
    [NotCloned]
    private readonly List<Transform> m_children = [];
    private Vector3 m_localPosition;
    private Quaternion m_localRotation = Quaternion.identity;
    private Vector3 m_localScale = Vector3.one;

    [field: NotCloned]
    public Transform? parent { get; private set; }
    public Transform root => parent is { } p ? p.root : this;
    public int childCount => m_children.Count;

    public virtual Vector3 localPosition
    {
        get => m_localPosition;
        set
        {
            m_localPosition = value;
            OnMoved();
        }
    }

    public Quaternion localRotation
    {
        get => m_localRotation;
        set
        {
            m_localRotation = value;
            OnMoved();
        }
    }

    public Vector3 localScale
    {
        get => m_localScale;
        set
        {
            m_localScale = value;
            OnMoved();
        }
    }

    public Vector3 localEulerAngles
    {
        get => m_localRotation.eulerAngles;
        set => localRotation = Quaternion.Euler(value);
    }

    public Vector3 position
    {
        // Goes through the virtual localPosition rather than the field, so a subclass that
        // computes its place is respected here and in both point conversions.
        get => parent is { } p ? p.TransformPoint(localPosition) : localPosition;
        set => localPosition = parent is { } p ? p.InverseTransformPoint(value) : value;
    }

    public Quaternion rotation
    {
        get => parent is { } p ? p.rotation * m_localRotation : m_localRotation;
        set => localRotation = parent is { } p ? p.rotation.inverse * value : value;
    }

    public Vector3 eulerAngles
    {
        get => rotation.eulerAngles;
        set => rotation = Quaternion.Euler(value);
    }

    /// <summary>The world scale, exact as long as no parent is both turned and stretched.</summary>
    public Vector3 lossyScale => parent is { } p ? Vector3.Scale(p.lossyScale, m_localScale) : m_localScale;

    public Vector3 forward
    {
        get => rotation * Vector3.forward;
        set => rotation = Quaternion.LookRotation(value);
    }

    public Vector3 TransformPoint(Vector3 local)
    {
        // Scale, then turn, then shift: with scale 2, a half turn about z and position (5, 0, 0),
        // the point (1, 0, 0) becomes (2, 0, 0), (-2, 0, 0) and at last (3, 0, 0).
        var below = localPosition + m_localRotation * Vector3.Scale(m_localScale, local);
        return parent is { } p ? p.TransformPoint(below) : below;
    }

    public Vector3 InverseTransformPoint(Vector3 world)
    {
        // Undoes TransformPoint in reverse, outermost parent first: in the same example 3 - 5 =
        // -2, turned back 2, divided by the scale 1.
        var below = m_localRotation.inverse * ((parent is { } p ? p.InverseTransformPoint(world) : world) - localPosition);
        return new Vector3(Divide(below.x, m_localScale.x), Divide(below.y, m_localScale.y), Divide(below.z, m_localScale.z));
    }

    public Transform GetChild(int index) => m_children[index];

    /// <summary>Makes room for so many children.</summary>
    public void ReserveChildren(int count) => m_children.EnsureCapacity(count);

    public int GetSiblingIndex() => Siblings.IndexOf(this);

    public void SetSiblingIndex(int index)
    {
        var siblings = Siblings;
        siblings.Remove(this);
        // The index counts after the removal, so Count means the end and int.MaxValue is clamped
        // to it. Moving A of A, B, C to 1 gives B, A, C.
        siblings.Insert(Math.Clamp(index, 0, siblings.Count), this);
    }

    public void SetAsFirstSibling() => SetSiblingIndex(0);

    public void SetAsLastSibling() => SetSiblingIndex(int.MaxValue);

    /// <summary>Moves it below another parent; it keeps its place in the world unless told to keep its local numbers.</summary>
    public void SetParent(Transform? newParent, bool worldPositionStays = true)
    {
        if (ReferenceEquals(parent, newParent))
            return;
        // Starts at the new parent itself, so standing below itself is caught as well as below a
        // descendant. A loop would make the climbs to the root endless; throwing here leaves the
        // links untouched.
        for (var above = newParent; above is not null; above = above.parent)
            if (ReferenceEquals(above, this))
                throw new InvalidOperationException($"'{name}' can't stand below itself");
        // These are computed through the old parent, so they must be read before the links change.
        var (at, turned, scale) = (position, rotation, lossyScale);
        // Leave finds its list through the current parent, so it has to run before Enter
        // overwrites that.
        Leave();
        Enter(newParent);
        if (worldPositionStays)
        {
            var above = newParent?.lossyScale ?? Vector3.one;
            localScale = new Vector3(Divide(scale.x, above.x), Divide(scale.y, above.y), Divide(scale.z, above.z));
            rotation = turned;
            position = at;
        }
        // Being active depends on the parents. Behaviours may be called back here, so the links
        // and the numbers are settled first.
        sceneObject.RefreshActive();
        OnMoved();
    }

    /// <summary>The descendant at a path of names joined by "/", active or not.</summary>
    public Transform? Find(string path)
    {
        // Takes the first child of each name and never backs up: if two children are called "a"
        // and only the second has a "b", "a/b" gives null.
        var at = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            at = at.FindChild(path.AsSpan(part));
            if (at is null)
                return null;
        }
        return at;
    }

    private Transform? FindChild(ReadOnlySpan<char> childName)
    {
        foreach (var child in m_children)
            if (childName.SequenceEqual(child.name))
                return child;
        return null;
    }

    /// <summary>The first descendant of that name, active or not: a child before its own children, and those before the next child.</summary>
    public Transform? FindDeep(string name)
    {
        foreach (var child in m_children)
        {
            if (child.name == name)
                return child;
            if (child.FindDeep(name) is { } below)
                return below;
        }
        return null;
    }

    /// <summary>
    /// Adding, removing or reordering children inside a foreach makes its next step throw;
    /// SceneObject walks Children by index where callbacks may do so.
    /// </summary>
    public List<Transform>.Enumerator GetEnumerator() => m_children.GetEnumerator();

    IEnumerator<Transform> IEnumerable<Transform>.GetEnumerator() => m_children.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => m_children.GetEnumerator();

    /// <summary>Called after its own numbers or its parent changed.</summary>
    protected virtual void OnMoved() { }

    internal void TellMoved() => OnMoved();

    private List<Transform> Siblings => parent is { } p ? p.m_children : Scenes.Roots;

    internal List<Transform> Children => m_children;

    internal void Enter(Transform? newParent)
    {
        parent = newParent;
        Siblings.Add(this);
    }

    /// <summary>
    /// The parent stays set after this; only Enter replaces it.
    /// </summary>
    internal void Leave() => Siblings.Remove(this);

    // A flattened parent has no way back: everything lies in its plane.
    private static float Divide(float value, float scale) => scale == 0 ? 0 : value / scale;
}
