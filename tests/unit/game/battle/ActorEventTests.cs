/*
 * Tests how ActorEventDispatcher behaves when its listeners change the list or send again while
 * they are being called. Listeners write to m_heard, and its order is compared with the expected
 * one. Changes made during a send take effect only once the sending is over.
 */
using static Holm.Game.ActorEventType;

namespace Holm.Game.Tests.Battle;

public sealed class ActorEventTests
{
    private readonly ActorEventDispatcher m_events = new();
    private readonly List<string> m_heard = [];

    [Fact]
    public void Listeners_may_come_and_go_while_they_are_called()
    {
        Action late = () => m_heard.Add("late");
        Action leaving = () => m_heard.Add("leaving");
        m_events.AddEventListener(
            ModelShow,
            () =>
            {
                m_heard.Add("first");
                m_events.RemoveEventListener(ModelShow, leaving);
                // True in the first send alone, so late is added once. Both changes wait for the
                // next send: leaving is still heard in this one, and late is not.
                if (m_heard.Count == 1)
                    m_events.AddEventListener(ModelShow, late, this);
            },
            this
        );
        m_events.AddEventListener(ModelShow, leaving, this);

        m_events.SendEvent(ModelShow);
        Assert.Equal(["first", "leaving"], m_heard);
        m_events.SendEvent(ModelShow);
        Assert.Equal(["first", "leaving", "first", "late"], m_heard);
    }

    [Fact]
    public void An_event_within_an_event_drops_nobody_who_still_has_to_hear_it()
    {
        var depth = 0;
        Action<int> second = value => m_heard.Add($"second {value}");
        m_events.AddEventListener<int>(
            AnimRun,
            value =>
            {
                // Ends the inner call, which would otherwise send again without end.
                if (depth++ > 0)
                    return;
                m_events.RemoveEventListener(AnimRun, second);
                m_events.SendEvent(AnimRun, 2);
            },
            this
        );
        m_events.AddEventListener(AnimRun, second, this);
        m_events.AddEventListener<int>(AnimRun, value => m_heard.Add($"third {value}"), this);
        m_events.SendEvent(AnimRun, 1);
        // The inner send of 2 runs to its end before the outer 1 goes on. The second listener,
        // though removed before both, hears both, as the outer send has not finished.
        Assert.Equal(["second 2", "third 2", "second 1", "third 1"], m_heard);
    }

    [Fact]
    public void An_owner_leaves_with_all_that_it_listens_to()
    {
        m_events.AddEventListener(ModelShow, () => m_heard.Add("show"), this);
        // Here m_heard serves merely as another owner, whose listener must survive the removal.
        m_events.AddEventListener(ModelDestroy, () => m_heard.Add("destroy"), m_heard);
        m_events.RemoveAllListenerByOwner(this);
        m_events.SendEvent(ModelShow);
        m_events.SendEvent(ModelDestroy);
        Assert.Equal(["destroy"], m_heard);
    }
}
