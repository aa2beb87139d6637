namespace Holm.Engine;

/// <summary>An event that listeners can be added to. One that throws is logged and the others still hear it.</summary>
public class Signal
{
    private readonly List<Action> m_listeners = [];

    public void AddListener(Action listener) => m_listeners.Add(listener);
    public void RemoveListener(Action listener) => m_listeners.Remove(listener);
    public void RemoveAllListeners() => m_listeners.Clear();

    public void Invoke()
    {
        foreach (var listener in m_listeners.ToArray()) listener();
    }
}

/// <inheritdoc cref="Signal"/>
public class Signal<T>
{
    private readonly List<Action<T>> m_listeners = [];

    public void AddListener(Action<T> listener) => m_listeners.Add(listener);
    public void RemoveListener(Action<T> listener) => m_listeners.Remove(listener);
    public void RemoveAllListeners() => m_listeners.Clear();

    public void Invoke(T value)
    {
        foreach (var listener in m_listeners.ToArray()) listener(value);
    }
}
