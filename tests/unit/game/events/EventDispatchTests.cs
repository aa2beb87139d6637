/*
 * Registers handlers on a dispatcher and reads from m_heard which of them ran and in what order.
 * Most handlers only append a word; Send clears the list, raises the event and joins the words, so
 * "ab" states both who was called and the sequence. Tests that call the dispatcher directly do not
 * clear the list between sends.
 */
namespace Holm.Game.Tests.Events;

/// <summary>Who hears a send when handlers come, go, throw and send again while it runs.</summary>
public sealed class EventDispatchTests
{
    private static int s_events;

    private readonly DEventDispatcher m_bus = new();
    /// <summary>
    /// xUnit creates an instance for each test, so the static counter gives each its own event
    /// name.
    /// </summary>
    private readonly int m_event = StringId.StringToHash($"EventDispatchTests.{++s_events}");
    private readonly List<string> m_heard = [];

    private string Send()
    {
        m_heard.Clear();
        m_bus.Send(m_event);
        return string.Concat(m_heard);
    }

    /// <summary>
    /// Each call makes a delegate that equals no other, so a handler that is to be removed later
    /// must be kept in a variable.
    /// </summary>
    private Action Say(string word) => () => m_heard.Add(word);

    [Fact]
    public void Changes_made_by_a_handler_count_from_the_next_send_on()
    {
        Action late = Say("c"),
            gone = Say("b");
        Action first = () =>
        {
            m_heard.Add("a");
            if (m_heard.Count > 1)
                return;
            m_bus.AddListener(m_event, late);
            m_bus.RemoveListener(m_event, gone);
        };
        m_bus.AddListener(m_event, first);
        m_bus.AddListener(m_event, gone);
        // The first handler has already removed "b" and added "c", yet this send still runs the
        // handlers it started with.
        Assert.Equal("ab", Send());
        m_bus.RemoveListener(m_event, first);
        Assert.Equal("c", Send());
    }

    [Fact]
    public void A_handler_is_heard_once_however_often_it_subscribes()
    {
        Assert.True(m_bus.AddListener(m_event, new Action(Hear)));
        // The two delegates are different objects but equal, having the same target and method.
        // That is why the second is refused, and why a third can remove the first.
        Assert.False(m_bus.AddListener(m_event, new Action(Hear)));
        Assert.Equal("!", Send());
        m_bus.RemoveListener(m_event, new Action(Hear));
        Assert.Equal("", Send());

        void Hear() => m_heard.Add("!");
    }

    [Fact]
    public void Only_handlers_of_exactly_the_sent_types_are_called()
    {
        m_bus.AddListener(m_event, Say("none"));
        m_bus.AddListener(m_event, new Action<object>(_ => m_heard.Add("object")));
        m_bus.AddListener(m_event, new Action<string>(_ => m_heard.Add("string")));
        m_bus.AddListener(m_event, new Action<string, int>((_, _) => m_heard.Add("string int")));
        m_bus.Send(m_event, "text");
        m_bus.Send(m_event, "text", 1);
        // The long matches no handler, since it is not widened from or narrowed to int, and a
        // string does not reach the handler of object either.
        m_bus.Send(m_event, "text", 1L);
        Assert.Equal(["string", "string int"], m_heard);
    }

    [Fact]
    public void A_nested_send_of_the_same_event_reaches_everyone_and_ends_the_deferring()
    {
        Action last = Say("c");
        Action second = () =>
        {
            m_heard.Add("b");
            m_bus.RemoveListener(m_event, last);
        };
        m_bus.AddListener(
            m_event,
            () =>
            {
                m_heard.Add("a");
                if (m_heard.Count == 1)
                    m_bus.Send(m_event);
            }
        );
        m_bus.AddListener(m_event, second);
        m_bus.AddListener(m_event, last);
        // The outer "a" sends again, which gives "abc" as the removal of "c" waits. The removal
        // takes effect when the inner send ends, so the outer one goes on with "b" only.
        Assert.Equal("aabcb", Send());
    }

    [Fact]
    public void A_throwing_handler_is_logged_once_and_stops_neither_the_others_nor_later_changes()
    {
        using var log = new LogCatcher();
        Action bad = () => throw new InvalidDataException("broken window");
        m_bus.AddListener(m_event, bad);
        m_bus.AddListener(m_event, Say("a"));
        Assert.Equal("a", Send());
        Assert.Single(log.Exceptions, text => text.Contains("broken window"));
        m_bus.RemoveListener(m_event, bad);
        Assert.Equal("a", Send());
        Assert.Single(log.Exceptions);
    }

    [Fact]
    public void Sending_allocates_nothing()
    {
        var sum = 0L;
        for (var i = 0; i < 10; i++)
            m_bus.AddListener(m_event, new Action<long, string>((number, _) => sum += number + i));
        // This send keeps one-time costs out of the measurement. The long argument would show up
        // there if it were boxed.
        m_bus.Send(m_event, 1L, "warm");
        Assert.Equal(0, Memory.LeastAllocated(() => m_bus.Send(m_event, 1L, "text")));
    }
}
