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
        Assert.Equal("IWelfareUI.ShowMainUpPoolUI", StringId.HashToString(first + 91));
        Assert.Equal(first + 91, IWelfareUI_Event.ShowMainUpPoolUI);
    }

    [Fact]
    public void All_75_interfaces_have_a_sender_and_together_756_events_of_which_524_can_be_raised()
    {
        TestGame.Start();
        Assert.Equal(75, s_interfaces.Length);
        Assert.All(
            s_interfaces,
            type => Assert.IsAssignableFrom(type, typeof(GameEvent).GetMethod("Get")!.MakeGenericMethod(type).Invoke(null, null))
        );
        Assert.Equal(524, s_interfaces.Sum(type => type.GetMethods().Length));
        Assert.Equal(756, s_interfaces.Sum(type => type.Assembly.GetType(type.FullName + "_Event")?.GetFields().Length ?? 0));
    }

    [Fact]
    public void A_raised_event_reaches_its_listener_with_its_arguments_in_order()
    {
        TestGame.Start();
        (CurrencyType type, uint was, uint now) heard = default;
        Action<CurrencyType, uint, uint> listener = (type, was, now) => heard = (type, was, now);
        GameEvent.AddListener(IActorLogicEvent_Event.OnMainPlayerCurrencyChange, listener);
        GameEvent.Get<IActorLogicEvent>().OnMainPlayerCurrencyChange((CurrencyType)3, 10, 25);
        GameEvent.RemoveListener(IActorLogicEvent_Event.OnMainPlayerCurrencyChange, listener);
        Assert.Equal(((CurrencyType)3, 10u, 25u), heard);
    }
}
