/*
 * Reuses objects from a stack instead of making new ones for each short need. Get pops an object
 * or makes one, and Release pushes it back, each running its optional callback first.
 * UiEffectListPool keeps one such pool per element type. A caller must drop an object once
 * released, since the next Get may hand it to someone else.
 */
namespace Holm.Game;

/// <summary>A pool for whatever the interface's effects need for a moment.</summary>
public sealed class UiEffectObjectPool<T>(Action<T>? actionOnGet, Action<T>? actionOnRelease)
    where T : class, new()
{
    private readonly Stack<T> m_Stack = [];

    /// <summary>Ever made.</summary>
    public int countAll { get; private set; }
    /// <summary>
    /// Made minus waiting: with 5 made and 2 on the stack, 3 are in use.
    /// </summary>
    public int countActive => countAll - countInactive;
    public int countInactive => m_Stack.Count;

    public T Get()
    {
        if (!m_Stack.TryPop(out var element))
        {
            element = new T();
            countAll++;
        }
        actionOnGet?.Invoke(element);
        return element;
    }

    public void Release(T element)
    {
        // An object pushed twice would later be handed to two callers at once. The search walks
        // the whole stack.
        if (m_Stack.Contains(element))
        {
            DLogger.Error("Internal error. Trying to destroy object that is already released to pool.");
            return;
        }
        actionOnRelease?.Invoke(element);
        m_Stack.Push(element);
    }
}

/// <summary>Lists for a moment.</summary>
public static class UiEffectListPool<T>
{
    /// <summary>
    /// Clearing on release means Get gives an empty list and waiting lists hold on to no elements.
    /// </summary>
    private static readonly UiEffectObjectPool<List<T>> s_ListPool = new(null, static list => list.Clear());

    public static List<T> Get() => s_ListPool.Get();

    public static void Release(List<T> toRelease) => s_ListPool.Release(toRelease);
}
