/*
 * Plays mouse, finger and key input into a small canvas and checks who hears of it. Watch writes
 * the triggers that fire into m_calls, so a test can compare the calls and their order. Later
 * siblings lie on top, so the order of the Place calls decides who is hit unless sorting says
 * otherwise. Several tests turn on time: a press just after something has vanished may be
 * swallowed, so they step the engine between clicks.
 */
namespace Holm.Engine.Tests;

public sealed class PointerTests : CanvasTest
{
    private readonly List<string> m_calls = [];

    private void Watch(Component target, params TriggerType[] types)
    {
        var trigger = target.sceneObject.AddComponent<EventTrigger>();
        // Pointer ids above 0 get a mark of their own, so that two fingers can be told apart.
        foreach (var type in types)
            trigger[type].AddListener(e => m_calls.Add($"{target.name} {type}{(e.pointerId > 0 ? " by second" : "")}"));
    }

    [Fact]
    public void The_topmost_graphic_gets_down_up_and_click()
    {
        foreach (var name in new[] { "back", "front" })
            Watch(Place<Image>(name, 0, 0, 100, 100), TriggerType.Down, TriggerType.Up, TriggerType.Click);
        // It lies on top of both, but lets pointers through.
        Place<Image>("glass", 0, 0, 100, 100).raycastTarget = false;
        Click(50, 50);
        Assert.Equal(["front Down", "front Up", "front Click"], m_calls);

        // Released somewhere else, it was no click.
        m_calls.Clear();
        Send(InputKind.PointerDown, 50, 50);
        Send(InputKind.PointerUp, 300, 50);
        Engine.Step();
        // Up goes to what was pressed, wherever the pointer is by then.
        Assert.Equal(["front Down", "front Up"], m_calls);
    }

    [Fact]
    public void Sorting_comes_before_the_hierarchy()
    {
        var above = Place<Canvas>("above", 0, 0, 200, 200);
        (above.overrideSorting, above.sortingOrder) = (true, 5);
        Watch(Place<Image>("risen", 0, 0, 100, 100, above), TriggerType.Click);
        Watch(Place<Image>("later", 0, 0, 100, 100), TriggerType.Click);
        Click(50, 50);
        // Below the main canvas now, though nothing has moved in the hierarchy.
        above.sortingOrder = -1;
        Click(50, 50);
        Assert.Equal(["risen Click", "later Click"], m_calls);
    }

    [Fact]
    public void A_drag_of_what_lies_around_takes_the_click_away()
    {
        var view = Place<Image>("view", 0, 0, 300, 300);
        Watch(view, TriggerType.BeginDrag, TriggerType.EndDrag);
        Watch(Place<Image>("button", 0, 0, 300, 300, view), TriggerType.Down, TriggerType.Up, TriggerType.Click);
        Drag(50, 50, 90, 50);
        // The button doesn't listen for drags, so the view around it takes this one; the button
        // still gets its Up, but no click.
        Assert.Equal(["button Down", "view BeginDrag", "button Up", "view EndDrag"], m_calls);
        m_calls.Clear();
        // Five units are too short for a drag.
        Drag(50, 50, 55, 50);
        Assert.Equal(["button Down", "button Up", "button Click"], m_calls);
    }

    [Fact]
    public void Two_fingers_press_two_things()
    {
        Watch(Place<Image>("left", 0, 0, 100, 100), TriggerType.Down, TriggerType.Click);
        Watch(Place<Image>("right", 200, 0, 100, 100), TriggerType.Down, TriggerType.Click);
        Send(InputKind.PointerDown, 50, 50);
        Send(InputKind.PointerDown, 250, 50, 1);
        // A third finger on what the first still holds gives no call.
        Send(InputKind.PointerDown, 50, 50, 2);
        Send(InputKind.PointerUp, 50, 50);
        Send(InputKind.PointerUp, 250, 50, 1);
        Engine.Step();
        Assert.Equal(["left Down", "right Down by second", "left Click", "right Click by second"], m_calls);
    }

    [Fact]
    public void A_double_click_that_closes_a_window_presses_nothing_behind_it()
    {
        Watch(Place<Image>("behind", 0, 0, 300, 300), TriggerType.Click);
        var window = Place<Image>("window", 0, 0, 300, 300);
        window.sceneObject.AddComponent<PressShield>().Raise(0);
        var close = Place<Button>("close", 0, 0, 100, 100, window);
        close.sceneObject.AddComponent<Image>();
        close.onClick.AddListener(() => EngineObject.Destroy(window.sceneObject));
        Engine.Step(0.1f, 5);
        Click(50, 50);
        // A tenth of a second later the window is gone and the second click lands on what lay
        // behind it; it is swallowed. After three more such steps a click counts again.
        Engine.Step(0.1f);
        Click(50, 50);
        Assert.Empty(m_calls);
        Engine.Step(0.1f, 3);
        Click(50, 50);
        Assert.Equal(["behind Click"], m_calls);
    }

    [Fact]
    public void A_press_on_a_button_that_has_just_gone_by_itself_was_meant_for_it()
    {
        Watch(Place<Image>("fight", 0, 0, 300, 300), TriggerType.Click);
        var window = Place<Image>("window", 0, 0, 300, 300);
        Watch(Place<Image>("continue", 0, 0, 100, 100, window), TriggerType.Click);
        Engine.Step(0.1f, 5);
        // Remembered while it still shows. The button's place still swallows a press 0.2 seconds
        // after it has gone, but only that place: (200, 200) is outside its 100 x 100.
        GoneButtons.Remember(window.sceneObject);
        window.sceneObject.SetActive(false);
        Engine.Step(0.1f, 2);
        Click(50, 50);
        Assert.Empty(m_calls);
        Click(200, 200);
        Assert.Equal(["fight Click"], m_calls);

        // What he has closed himself he no longer means.
        window.sceneObject.SetActive(true);
        Engine.Step(0.1f, 5);
        // A key pressed just before makes the closing his own doing, so the same press now goes
        // through.
        Send(InputKind.KeyDown, 0, 0);
        Engine.Step();
        GoneButtons.Remember(window.sceneObject);
        window.sceneObject.SetActive(false);
        Click(50, 50);
        Assert.Equal(["fight Click", "fight Click"], m_calls);
    }

    [Fact]
    public void Whoever_presses_on_and_on_sees_first_what_has_come_under_his_pointer()
    {
        Watch(Place<Image>("fight", 0, 0, 300, 300), TriggerType.Click);
        var refresh = Place<Button>("refresh", 0, 0, 100, 100);
        refresh.sceneObject.AddComponent<Image>();
        refresh.onClick.AddListener(() => refresh.sceneObject.SetActive(false));
        // The first click hides the button; the next seven fall on what has come under the pointer
        // and are swallowed. That must end, though: of the five after them at least one gets
        // through.
        for (var i = 0; i < 8; i++)
        {
            Click(50, 50);
            Engine.Step(0.07f);
        }
        Assert.Empty(m_calls);
        // He means it.
        for (var i = 0; i < 5; i++)
        {
            Click(50, 50);
            Engine.Step(0.07f);
        }
        Assert.NotEmpty(m_calls);
    }

    [Fact]
    public void Holding_still_is_a_long_press_and_no_click()
    {
        Watch(Place<Image>("item", 0, 0, 100, 100), TriggerType.LongPress, TriggerType.Click);
        Send(InputKind.PointerDown, 50, 50);
        // 0.4 seconds are not enough, 0.7 are; the release afterwards is no click any more.
        Engine.Step(0.1f, 4);
        Assert.Empty(m_calls);
        Engine.Step(0.1f, 3);
        Send(InputKind.PointerUp, 50, 50);
        Engine.Step();
        Assert.Equal(["item LongPress"], m_calls);
    }

    [Fact]
    public void Groups_and_masks_keep_pointers_out()
    {
        var group = Place<CanvasGroup>("group", 0, 0, 100, 100);
        var mask = Place<RectMask>("mask", 0, 0, 50, 100, group);
        Watch(Place<Image>("inside", 0, 0, 100, 100, mask), TriggerType.Click);
        Click(25, 50);
        // Inside the image, but outside the mask's 50.
        Click(75, 50);
        Assert.Single(m_calls);
        // Shuts out pointers for everything in the group, so the count stays at one.
        group.blocksRaycasts = false;
        Click(25, 50);
        Assert.Single(m_calls);
    }

    [Fact]
    public void A_button_whose_handler_throws_is_logged_and_the_rest_goes_on()
    {
        Place<Image>("ok", 0, 0, 100, 100);
        var button = Place<Image>("ok", 0, 0, 100, 100).sceneObject.AddComponent<Button>();
        var clicks = 0;
        button.onClick.AddListener(Fail);
        button.onClick.AddListener(() => clicks++);
        Click(50, 50);
        Assert.Equal(1, clicks);
        // The log names the handler and the exception, and the second handler has run in spite of
        // it.
        Assert.Contains($"{nameof(PointerTests)}.{nameof(Fail)}: {nameof(InvalidTimeZoneException)}", Assert.Single(Errors).text);
        // Expected here; left in the list, the error would fail the test on Dispose.
        Errors.Clear();

        button.interactable = false;
        Click(50, 50);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_button_gives_way_and_springs_back()
    {
        var button = Place<Image>("ok", 0, 0, 100, 100).sceneObject.AddComponent<Button>();
        Send(InputKind.PointerDown, 50, 50);
        Engine.Step(0.02f, 5);
        Assert.Equal(0.94f, button.transform.localScale.x, 3);
        Send(InputKind.PointerUp, 50, 50);
        Engine.Step(0.02f, 2);
        // Pressed again on its way back, it must still end at 1 and not at the size it had just
        // then.
        Click(50, 50);
        Engine.Step(0.02f, 20);
        Assert.Equal(1, button.transform.localScale.x, 3);
    }

    [Fact]
    public void The_mouse_lights_only_what_a_press_would_reach_now()
    {
        var list = Place<Image>("list", 0, 0, 300, 300).sceneObject.AddComponent<ScrollRect>();
        var content = Place("content", 0, 0, 300, 300, list);
        var button = Place<Image>("ok", 0, 0, 100, 100, content).sceneObject.AddComponent<Button>();
        Place<Image>("field", 200, 0, 100, 100).sceneObject.AddComponent<InputField>();
        var seen = new List<string>();
        Point(50, 50);
        button.interactable = false;
        Point(50, 50);
        button.interactable = true;
        Point(150, 50);
        Point(250, 50);
        Point(50, 50);
        Engine.input.Add(new InputEvent(InputKind.PointerLeave));
        Look();
        // A finger leaves no light behind.
        Send(InputKind.PointerMove, 50, 50);
        Look();
        Point(50, 50);
        var window = Place<Image>("window", 0, 0, 750, 1334).sceneObject;
        window.AddComponent<Button>();
        Look();
        // Each entry is the lit button's name and the pointer's shape; with nothing lit the name
        // is empty, hence the leading space. The input field changes only the shape. The last
        // entry comes without a move: the window has covered the button, and having only just come
        // under the pointer it isn't lit itself.
        Assert.Equal(["ok Hand", " Arrow", " Arrow", " Text", "ok Hand", " Arrow", " Arrow", "ok Hand", " Arrow"], seen);

        void Point(float x, float y)
        {
            Engine.input.Add(new InputEvent(InputKind.PointerMove, position: new Vector2(x, y), isMouse: true));
            Look();
        }

        void Look()
        {
            Engine.Step();
            seen.Add($"{Hover.Lit?.name} {Hover.shape}");
        }
    }

    private static void Fail() => throw new InvalidTimeZoneException();
}
