/*
 * Checks in what order listeners hear an event, when changes made during a sending take effect,
 * and how argument types choose the listeners. Listeners write their names to m_heard, so a test
 * reads the order of calls from that list. xUnit builds a new instance for each test, so both
 * fields start empty.
 */
using static Holm.Battle.ActorEntityEventType;

namespace Holm.Battle.Tests;

public sealed class EventBusTests
{
    private readonly ActorEntityEventDispatcher m_bus = new();
    private readonly List<string> m_heard = [];

    [Fact]
    public void Removing_by_owner_moves_the_last_listener_up()
    {
        var owner = new object();
        Listen("a", owner);
        Listen("b");
        Listen("c");
        m_bus.RemoveAllListenerByOwner(owner);
        m_bus.SendEvent(ActorMpChg);
        // The last listener takes the freed place: a, b, c becomes c, b.
        Assert.Equal(["c", "b"], m_heard);
    }

    [Fact]
    public void Changes_during_a_sending_count_from_the_next_one()
    {
        // Kept in a variable because Listener makes a new delegate on each call, and another one
        // would not match on removal.
        var last = Listener("last");
        m_bus.AddEventListener(ActorMpChg, First, this);
        m_bus.AddEventListener(ActorMpChg, last, this);
        m_bus.SendEvent(ActorMpChg);
        Assert.Equal(["first", "last"], m_heard);
        m_heard.Clear();
        m_bus.SendEvent(ActorMpChg);
        Assert.Equal(["new"], m_heard);

        void First()
        {
            m_heard.Add("first");
            m_bus.RemoveEventListener(ActorMpChg, First);
            m_bus.RemoveEventListener(ActorMpChg, last);
            m_bus.AddEventListener(ActorMpChg, Listener("new"), this);
        }
    }

    [Fact]
    public void Only_listeners_of_the_same_arguments_are_called()
    {
        m_bus.AddEventListener(ActorHpChg, (FP part, bool isDecrease) => m_heard.Add($"{part.AsInt} {isDecrease}"), this);
        // This 3 is an int, so the FP listener isn't called.
        m_bus.SendEvent(ActorHpChg, 3, true);
        m_bus.SendEvent(ActorHpChg, (FP)3, true);
        Assert.Equal(["3 True"], m_heard);
    }

    private void Listen(string name, object? owner = null) => m_bus.AddEventListener(ActorMpChg, Listener(name), owner ?? this);

    private Action Listener(string name) => () => m_heard.Add(name);
}
