namespace Holm.Battle;

/// <summary>Handles by the event that they wait for, in the order in which they react.</summary>
internal sealed class EventHandles
{
    private const int Events = (int)SkillRepeatTriggleEvent.BulletCreateEvent + 1;

    // Most monsters react to nothing.
    private List<SkillElementRepeatHandle>?[]? m_lists;

    public HandleWalk Get(SkillRepeatTriggleEvent eventType) => new(m_lists?[(int)eventType]);

    public void Add(SkillElementRepeatHandle handle) =>
        ((m_lists ??= new List<SkillElementRepeatHandle>?[Events])[IndexOf(handle)] ??= []).Add(handle);

    public void Remove(SkillElementRepeatHandle handle) => m_lists?[IndexOf(handle)]?.Remove(handle);

    private static int IndexOf(SkillElementRepeatHandle handle) => (int)handle.GetRepeatTriggleParam().m_eventType;
}

/// <summary>The handles that are there when a walk begins. A reaction may bring others, which wait for the next event, or take some away.</summary>
internal struct HandleWalk(List<SkillElementRepeatHandle>? handles)
{
    private readonly int m_count = handles?.Count ?? 0;
    private int m_index = -1;

    public readonly SkillElementRepeatHandle Current => handles![m_index];

    public readonly HandleWalk GetEnumerator() => this;

    public bool MoveNext() => ++m_index < m_count && m_index < handles!.Count;
}
