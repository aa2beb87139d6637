using System.Runtime.CompilerServices;

namespace Holm.Game;

/// <summary>
/// How one part of the game hears of another.
/// Raise:  GameEvent.Get&lt;IActorLogicEvent&gt;().OnMainPlayerGoldChange(was, now);
/// Listen: GameEvent.AddListener&lt;uint, uint&gt;(IActorLogicEvent_Event.OnMainPlayerGoldChange, OnGold);
/// </summary>
public static class GameEvent
{
    private static readonly DEventMgr m_mgr = new();

    /// <summary>Creates the sender of every event interface, once per process.</summary>
    public static void Init()
    {
        RegisterEventInterface_Logic.Register(m_mgr);
        RegisterEventInterface_UI.Register(m_mgr);
    }

    /// <summary>The sender of an event interface; there is none before Init.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static T Get<T>()
        where T : class => m_mgr.GetInterface<T>()!;

    /// <summary>False when the handler listens already. The handler's argument types must be exactly those of the event.</summary>
    public static bool AddListener(int eventType, Action handler) => m_mgr.GetDispatcher().AddListener(eventType, handler);

    public static bool AddListener<T>(int eventType, Action<T> handler) => m_mgr.GetDispatcher().AddListener(eventType, handler);

    public static bool AddListener<T, U>(int eventType, Action<T, U> handler) => m_mgr.GetDispatcher().AddListener(eventType, handler);

    public static bool AddListener<T, U, V>(int eventType, Action<T, U, V> handler) =>
        m_mgr.GetDispatcher().AddListener(eventType, handler);

    public static bool AddListener<T, U, V, W>(int eventType, Action<T, U, V, W> handler) =>
        m_mgr.GetDispatcher().AddListener(eventType, handler);

    public static void RemoveListener(int eventType, Delegate handler) => m_mgr.GetDispatcher().RemoveListener(eventType, handler);
}
