/*
 * Derives enter, stay and exit events by comparing the overlaps of two successive fixed steps. If
 * A and B were inside and now B and C are, B stays, C enters and A exits, with exits reported
 * last.
 */
namespace Holm.Game;

/// <summary>Tells who comes into the collider of its object, who stays there, and who leaves.</summary>
public sealed class PhysicsTriggerBehaviour : Behaviour
{
    private List<Collider> m_inside = [],
        m_before = [];
    private Action<Collider>? m_triggerEnter,
        m_triggerExit,
        m_triggerStay;

    public void AddTriggerEnter(Action<Collider> onEnter) => m_triggerEnter += onEnter;

    public void RemoveTriggerEnter(Action<Collider> onEnter) => m_triggerEnter -= onEnter;

    public void AddTriggerExit(Action<Collider> onExit) => m_triggerExit += onExit;

    public void RemoveTriggerExit(Action<Collider> onExit) => m_triggerExit -= onExit;

    public void AddTriggerStay(Action<Collider> onStay) => m_triggerStay += onStay;

    public void RemoveTriggerStay(Action<Collider> onStay) => m_triggerStay -= onStay;

    protected override void FixedUpdate()
    {
        // Without a collider the lists stay as they are, so nobody is reported as leaving until
        // there is one again.
        if (GetComponent<Collider>() is not { } zone)
            return;
        (m_before, m_inside) = (m_inside, m_before);
        // The swap above reuses both lists instead of allocating new ones each step.
        Physics.FindOverlaps(zone, m_inside);

        foreach (var other in m_inside)
            (m_before.Contains(other) ? m_triggerStay : m_triggerEnter)?.Invoke(other);
        foreach (var other in m_before)
            if (!m_inside.Contains(other))
                m_triggerExit?.Invoke(other);
    }
}
