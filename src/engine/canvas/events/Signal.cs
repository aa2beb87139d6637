namespace Holm.Engine;

/// <summary>An event that listeners can be added to; they are called in that order. What one throws is logged, and the others still hear it.</summary>
public class Signal
{
    // Never changed, only exchanged: a listener may add or remove others while it is called.
    private Action[] m_listeners = [];

    public void AddListener(Action listener) => m_listeners = [.. m_listeners, listener];

    public void RemoveListener(Action listener) => m_listeners = Array.FindAll(m_listeners, known => known != listener);

    public void RemoveAllListeners() => m_listeners = [];

    /// <summary>An action that brings back the listeners of this moment, and no others.</summary>
    public Action Remember()
    {
        var now = m_listeners;
        return () => m_listeners = now;
    }

    public void Invoke()
    {
        foreach (var listener in m_listeners)
        {
            try
            {
                listener();
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, PlaceOf(listener));
            }
        }
    }

    internal static string PlaceOf(Delegate listener) => $"{listener.Method.DeclaringType?.FullName}.{listener.Method.Name}";
}

/// <inheritdoc cref="Signal"/>
public class Signal<T>
{
    private Action<T>[] m_listeners = [];

    public bool hasListeners => m_listeners.Length > 0;

    public void AddListener(Action<T> listener) => m_listeners = [.. m_listeners, listener];

    public void RemoveListener(Action<T> listener) => m_listeners = Array.FindAll(m_listeners, known => known != listener);

    public void RemoveAllListeners() => m_listeners = [];

    /// <summary>An action that brings back the listeners of this moment, and no others.</summary>
    public Action Remember()
    {
        var now = m_listeners;
        return () => m_listeners = now;
    }

    public void Invoke(T value)
    {
        foreach (var listener in m_listeners)
        {
            try
            {
                listener(value);
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, Signal.PlaceOf(listener));
            }
        }
    }
}
