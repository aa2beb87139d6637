using System.Reflection;

namespace Holm.Engine;

/// <summary>Who wants to be called in each part of a frame. An object without such a component costs a frame nothing.</summary>
internal static class Callbacks
{
    public static readonly CallbackList Start = new(
        nameof(Behaviour.Start),
        static b =>
        {
            b.Started = true;
            b.Start();
        },
        once: true
    );
    public static readonly CallbackList FixedUpdate = new(nameof(Behaviour.FixedUpdate), static b => b.FixedUpdate());
    public static readonly CallbackList Update = new(nameof(Behaviour.Update), static b => b.Update());
    public static readonly CallbackList LateUpdate = new(nameof(Behaviour.LateUpdate), static b => b.LateUpdate());
    public static readonly CallbackList Focus = new(
        nameof(Behaviour.OnApplicationFocus),
        static b => b.OnApplicationFocus(Application.isFocused)
    );
    public static readonly CallbackList Pause = new(
        nameof(Behaviour.OnApplicationPause),
        static b => b.OnApplicationPause(Application.isPaused)
    );
    public static readonly CallbackList Quit = new(nameof(Behaviour.OnApplicationQuit), static b => b.OnApplicationQuit());

    private static readonly CallbackList[] s_lists = [Start, FixedUpdate, Update, LateUpdate, Focus, Pause, Quit];
    private static readonly Dictionary<Type, CallbackList[]> s_wanted = [];

    public static void Join(Behaviour behaviour)
    {
        if (!s_wanted.TryGetValue(behaviour.GetType(), out var lists))
            s_wanted[behaviour.GetType()] = lists = FindWanted(behaviour.GetType());
        foreach (var list in lists)
            if (list != Start || !behaviour.Started)
                list.Add(behaviour);
    }

    /// <summary>One part of the frame: whoever is new starts first, those that a start creates included.</summary>
    public static void Run(CallbackList list)
    {
        while (Start.count > 0)
            Start.Run();
        list.Run();
    }

    public static void Clear()
    {
        foreach (var list in s_lists)
            list.Clear();
    }

    // Apart from Join, which would otherwise allocate the closure each time something is switched on.
    private static CallbackList[] FindWanted(Type type) => Array.FindAll(s_lists, list => list.IsWantedBy(type));
}

/// <summary>Behaviours in the order in which they were switched on.</summary>
internal sealed class CallbackList(string name, Action<Behaviour> call, bool once = false)
{
    // An entry is outdated as soon as its behaviour was switched off, whatever happened to it since.
    private readonly List<(Behaviour behaviour, int switchCount)> m_entries = [];

    // Those that failed the last time. They will most likely fail in each frame to come; once is enough to find it.
    private readonly HashSet<Behaviour> m_failing = new(ReferenceEqualityComparer.Instance);
    private bool m_isRunning;

    public int count => m_entries.Count;

    public void Clear()
    {
        m_entries.Clear();
        m_failing.Clear();
    }

    public void Add(Behaviour behaviour)
    {
        // A list that seldom runs would otherwise keep everybody who ever joined.
        if (m_entries.Count == m_entries.Capacity && !m_isRunning)
        {
            m_entries.RemoveAll(static entry => entry.behaviour.SwitchCount != entry.switchCount);
            m_entries.EnsureCapacity(2 * m_entries.Count);
        }
        m_entries.Add((behaviour, behaviour.SwitchCount));
    }

    public bool IsWantedBy(Type type) =>
        type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Any(method =>
                method.Name == name
                && method.DeclaringType != typeof(Behaviour)
                && method.GetBaseDefinition().DeclaringType == typeof(Behaviour)
            );

    /// <summary>Calls all that were here when it began; those that join meanwhile wait for the next time.</summary>
    public void Run()
    {
        m_isRunning = true;
        var (end, kept) = (m_entries.Count, 0);
        for (var i = 0; i < end; i++)
        {
            var entry = m_entries[i];
            if (entry.behaviour.SwitchCount != entry.switchCount)
                continue;
            if (!once)
                m_entries[kept++] = entry;
            Call(entry.behaviour);
        }
        m_entries.RemoveRange(kept, end - kept);
        m_isRunning = false;
    }

    private void Call(Behaviour behaviour)
    {
        try
        {
            call(behaviour);
            if (m_failing.Count > 0)
                m_failing.Remove(behaviour);
        }
        catch (Exception e)
        {
            if (m_failing.Add(behaviour))
                EngineLog.Exception(e, behaviour.Place);
        }
    }
}
