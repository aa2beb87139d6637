/*
 * Checks the generated event ids and senders: the numbering of one interface's ids, a sender for
 * each marked interface, and the delivery of a raised event with its arguments. The tests that use
 * GameEvent call TestGame.Start first.
 */
using System.Reflection;

namespace Holm.Game.Tests.Events;

/// <summary>The declared interfaces with what the generator made of them.</summary>
public sealed class EventVocabularyTests
{
    private static readonly Type[] s_interfaces =
    [
        .. typeof(GameEvent).Assembly.GetTypes().Where(type => type.IsInterface && type.GetCustomAttribute<DEventInterface>() != null),
    ];

    [Fact]
    public void The_first_read_of_an_id_gives_numbers_to_all_events_of_its_interface()
    {
        var first = IWelfareUI_Event.OnCloseTargetGiftUI;
        Assert.Equal("IWelfareUI.OnCloseTargetGiftUI", StringId.HashToString(first));
        var ids = typeof(IWelfareUI_Event).GetFields().Select(field => (int)field.GetValue(null)!).Order().ToList();
        // The ids must be consecutive and the one read above must be the lowest. They are sorted
        // first because reflection promises no order of fields.
        Assert.Equal(Enumerable.Range(first, ids.Count), ids);
    }

    [Fact]
    public void Every_interface_has_a_sender()
    {
        TestGame.Start();
        Assert.NotEmpty(s_interfaces);
        Assert.All(
            s_interfaces,
            type => Assert.IsAssignableFrom(type, typeof(GameEvent).GetMethod("Get")!.MakeGenericMethod(type).Invoke(null, null))
        );
    }

    [Fact]
    public void A_raised_event_reaches_its_listener_with_its_arguments_in_order()
    {
        TestGame.Start();
        (CurrencyType type, uint was, uint now) heard = default;
        Action<CurrencyType, uint, uint> listener = (type, was, now) => heard = (type, was, now);
        GameEvent.AddListener(IActorLogicEvent_Event.OnMainPlayerCurrencyChange, listener);
        GameEvent.Get<IActorLogicEvent>().OnMainPlayerCurrencyChange((CurrencyType)3, 10, 25);
        // GameEvent is static, so a listener left behind would outlive the test. Removal needs the
        // same delegate, hence the variable.
        GameEvent.RemoveListener(IActorLogicEvent_Event.OnMainPlayerCurrencyChange, listener);
        Assert.Equal(((CurrencyType)3, 10u, 25u), heard);
    }
}
