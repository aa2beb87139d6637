/*
 * Drives input fields, toggles, sliders, scroll views, long lists and dropdowns through the
 * engine's input queue, as a user would. Helpers place a widget on the canvas and queue key, text,
 * pointer or wheel events; an engine step then lets the widgets react, and the tests read their
 * state. Positions are chosen from the placed rectangles, so moving or resizing a widget in a
 * helper shifts what the clicks hit. Movement that takes time, such as throwing or springing back,
 * is checked after a number of further frames.
 */
namespace Holm.Engine.Tests;

public sealed class WidgetTests : CanvasTest
{
    /// <summary>
    /// The frame covers x 100 to 300 and y 100 to 150, so a click at (200, 125) hits its middle. At
    /// font size 20 a Chinese character is about 20 wide, which the tests use to aim between
    /// characters.
    /// </summary>
    private InputField PlaceField()
    {
        var frame = Place<Image>("frame", 100, 100, 200, 50);
        var field = frame.sceneObject.AddComponent<InputField>();
        var text = Place<Text>("text", 0, 0, 200, 50, frame);
        text.font = Font.Load("test.cjk", FontFiles.Folder + "NotoSansSC-Black.ttf");
        text.fontSize = 20;
        text.alignment = TextAnchor.MiddleLeft;
        field.textComponent = text;
        return field;
    }

    /// <summary>
    /// The keys form a chord: they go down in the given order and up in reverse within one step, so
    /// a modifier named first is held while the later keys arrive.
    /// </summary>
    private void Press(params KeyCode[] keys)
    {
        foreach (var key in keys)
            Engine.input.Add(new InputEvent(InputKind.KeyDown, key));
        foreach (var key in keys.Reverse())
            Engine.input.Add(new InputEvent(InputKind.KeyUp, key));
        Engine.Step();
    }

    /// <summary>
    /// Sends one event per rune, so a surrogate pair stays whole, but an emoji with a skin tone
    /// arrives as two events.
    /// </summary>
    private void Type(string text)
    {
        foreach (var rune in text.EnumerateRunes())
            Engine.input.Add(new InputEvent(InputKind.Text, text: rune.ToString()));
        Engine.Step();
    }

    [Fact]
    public void Mixed_languages_are_typed_selected_and_pasted_by_keys()
    {
        var field = PlaceField();
        // The field has no focus yet, so this text must be lost.
        Type("nobody listens");
        Click(200, 125);
        Type("Hi 守护城墙");
        Press(KeyCode.LeftShift, KeyCode.LeftArrow);
        Press(KeyCode.LeftShift, KeyCode.LeftArrow);
        Assert.Equal("城墙", field.selectedText);
        // Cutting leaves "Hi 守护"; pasting at the start and deleting the last character gives "城墙Hi
        // 守".
        Press(KeyCode.LeftControl, KeyCode.X);
        Press(KeyCode.Home);
        Press(KeyCode.LeftControl, KeyCode.V);
        Press(KeyCode.End);
        Press(KeyCode.Backspace);
        Assert.Equal("城墙Hi 守", field.text);
        Type("👍🏽!");
        // Steps back over the exclamation mark, so that one Backspace must remove the emoji and
        // its skin tone together.
        Press(KeyCode.LeftArrow);
        Press(KeyCode.Backspace);
        Assert.Equal("城墙Hi 守!", field.text);
        Press(KeyCode.LeftControl, KeyCode.A);
        Press(KeyCode.LeftControl, KeyCode.C);
        Assert.Equal("城墙Hi 守!", Application.clipboard);
        Press(KeyCode.Return);
        Assert.False(field.isFocused);
    }

    [Fact]
    public void What_others_could_not_read_is_left_out_when_it_is_pasted()
    {
        var field = PlaceField();
        field.readableOnly = true;
        Click(200, 125);
        // The zero-width space, the emoji, the Hebrew word and the direction override are dropped.
        // The spaces on both sides of the emoji and the Hebrew stay, hence two in a row.
        Type("Hi\u200b 👍שלום 守\u202e!");
        Assert.Equal("Hi  守!", field.text);
    }

    [Fact]
    public void The_caret_is_seen_in_the_last_of_many_lines_and_in_the_first()
    {
        var field = PlaceField();
        field.multiLine = true;
        field.textComponent!.alignment = TextAnchor.UpperLeft;
        Click(200, 125);
        // Five lines and their returns leave the caret on an empty sixth line, more than a field
        // 50 high can show, so the text has to scroll to keep the caret within y 100 to 150.
        foreach (var line in new[] { "one", "two", "three", "four", "five" })
        {
            Type(line);
            Press(KeyCode.Return);
        }
        Assert.InRange(Input.caret!.Value.y, 99, 150);
        // Five separate key presses in one step climb from the sixth line to the first, and the
        // text must scroll back with them.
        Press(KeyCode.UpArrow, KeyCode.UpArrow, KeyCode.UpArrow, KeyCode.UpArrow, KeyCode.UpArrow);
        Assert.InRange(Input.caret!.Value.yMax, 100, 151);
        Assert.Equal(0, field.caretPosition);
    }

    /// <summary>
    /// A second click in the field must not turn the offered text into a written one: typing still
    /// replaces it whole.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void An_offered_text_gives_way_to_what_is_typed_and_a_written_one_stays(int presses)
    {
        var field = PlaceField();
        field.Offer("QuickMole");
        for (var i = 0; i < presses; i++)
            Click(150, 125);
        Type("Anna");
        // Clicking elsewhere ends the editing. The next click, at the left edge, puts the caret
        // before Anna, which is now kept.
        Click(500, 400);
        Click(102, 125);
        Type("Jo");
        Assert.Equal("JoAnna", field.text);
    }

    [Fact]
    public void Words_are_taken_back_and_written_again()
    {
        var field = PlaceField();
        field.text = "To";
        Click(200, 125);
        Type(" the wall");
        // The two deletions are taken back as one step, and typing is taken back word by word. The
        // fourth Z finds nothing left, since the text set from code is no step of its own.
        Press(KeyCode.Backspace);
        Press(KeyCode.Backspace);
        var seen = new List<string>();
        foreach (var key in new[] { KeyCode.Z, KeyCode.Z, KeyCode.Z, KeyCode.Z, KeyCode.Y })
        {
            Press(KeyCode.LeftControl, key);
            seen.Add(field.text);
        }
        Press(KeyCode.LeftControl, KeyCode.LeftShift, KeyCode.Z);
        Assert.Equal(["To the wall", "To the", "To", "To", "To the"], seen);
        Assert.Equal("To the wall", field.text);
        // Written anew, there is nothing to go on to.
        Type("!");
        Press(KeyCode.LeftControl, KeyCode.Y);
        Assert.Equal("To the wall!", field.text);
    }

    [Fact]
    public void A_half_typed_word_shows_at_the_caret_and_is_written_once_it_is_whole()
    {
        var field = PlaceField();
        field.text = "守墙";
        // About one character width from the left edge at 100, so the caret lands between the two
        // characters.
        Click(122, 125);
        var before = Input.caret!.Value;
        // The composed word is only displayed; the field's own text stays unchanged until the
        // finished character arrives as a text event.
        Compose("cheng");
        Assert.Equal(("守cheng墙", "守墙"), (field.textComponent!.text, field.text));
        // The system's window with words to choose from follows the caret.
        Assert.InRange(Input.caret!.Value.x, before.x + 30, before.x + 80);
        Compose("");
        Type("城");
        Assert.Equal(("守城墙", "守城墙"), (field.textComponent.text, field.text));
        Click(20, 20);
        Assert.Null(Input.caret);

        void Compose(string word)
        {
            Engine.input.Add(new InputEvent(InputKind.Composition, text: word));
            Engine.Step();
        }
    }

    [Fact]
    public void The_pointer_puts_the_caret_between_letters_and_selects()
    {
        var field = PlaceField();
        field.text = "守护城墙";
        // 45 from the left edge is closest to the gap after the second character, at about 40. The
        // drag below likewise runs from gap 0 to gap 3.
        Click(145, 125);
        Assert.Equal(2, field.caretPosition);
        Drag(105, 125, 162, 125);
        Assert.Equal("守护城", field.selectedText);
    }

    /// <summary>
    /// Zero means no limit. These characters take three bytes each in UTF-8, so 8 bytes hold two of
    /// them: a third would need 9 and is left out whole.
    /// </summary>
    [Theory]
    [InlineData(4, 0, "守护城墙")]
    [InlineData(0, 8, "守护")]
    [InlineData(5, 0, "守护城墙a")]
    public void Limits_count_characters_or_bytes_and_never_split_one(int characters, int bytes, string expected)
    {
        var field = PlaceField();
        (field.characterLimit, field.byteLimit) = (characters, bytes);
        field.text = "守护城墙a👍";
        Assert.Equal(expected, field.text);
    }

    [Fact]
    public void Of_a_group_one_toggle_is_on()
    {
        var group = Place<ToggleGroup>("group", 0, 0, 1, 1);
        var toggles = Enumerable
            .Range(0, 3)
            .Select(i => Place<Image>($"{i}", i * 100, 0, 100, 100).sceneObject.AddComponent<Toggle>())
            .ToArray();
        foreach (var toggle in toggles)
            toggle.group = group;
        Click(50, 50);
        Click(150, 50);
        // A second click on the toggle that is on must not leave the group with none.
        Click(150, 50);
        Assert.Equal([false, true, false], toggles.Select(toggle => toggle.isOn));
    }

    [Fact]
    public void A_slider_follows_the_pointer_in_whole_steps()
    {
        var slider = Place<Image>("slider", 100, 0, 200, 50).sceneObject.AddComponent<Slider>();
        slider.handleRect = Place("handle", 0, 0, 20, 50, slider);
        slider.minValue = 1;
        slider.maxValue = 5;
        slider.wholeNumbers = true;
        // The pointer ends 162 of 200 along the track: 1 + 0.81 x 4 = 4.24, which rounds to 4. The
        // handle then stands at (4 - 1) / (5 - 1) = 0.75.
        Drag(110, 25, 262, 25);
        Assert.Equal(4, slider.value);
        Assert.Equal(0.75f, slider.handleRect.anchorMin.x);
    }

    /// <summary>
    /// The view is 200 x 400 and scrolls only vertically. It starts at the top, where the
    /// normalized position is 1, and the content's y grows as the view moves down.
    /// </summary>
    private (ScrollRect scroll, RectTransform content) PlaceScroll(float contentHeight)
    {
        var scroll = Place<Image>("scroll", 0, 0, 200, 400).sceneObject.AddComponent<ScrollRect>();
        scroll.horizontal = false;
        var content = Place("content", 0, 0, 200, contentHeight, scroll);
        content.SetParent(scroll.transform, false);
        scroll.content = content;
        scroll.verticalNormalizedPosition = 1;
        return (scroll, content);
    }

    [Fact]
    public void A_thrown_view_rolls_out_and_springs_back_from_its_end()
    {
        var (scroll, content) = PlaceScroll(1000);
        var start = content.anchoredPosition.y;
        Drag(100, 100, 100, 200);
        var released = content.anchoredPosition.y - start;
        // The content can travel 1000 - 400 = 600. It must roll on by at least 30 after release
        // and still stop short of the end.
        Engine.Step(frames: 200);
        Assert.InRange(released, 75, 90);
        Assert.InRange(content.anchoredPosition.y - start, released + 30, 599);

        scroll.verticalNormalizedPosition = 1;
        // Pulling down at the top drags the content past its edge by less than the pointer's 250,
        // and it must return once released.
        Drag(100, 300, 100, 50);
        Assert.InRange(content.anchoredPosition.y - start, -200, -50);
        Engine.Step(frames: 120);
        Assert.Equal(start, content.anchoredPosition.y, 0.2f);
    }

    /// <summary>A list of ten rows, each with a strip that has more than fits.</summary>
    private (RectTransform list, RectTransform strip) PlaceListOfStrips()
    {
        var (_, content) = PlaceScroll(1000);
        RectTransform? strip = null;
        // Rows stack upwards, so the last one lies at the top of the content and under the wheel
        // position (100, 350) used below. That is why its strip is the one returned.
        for (var i = 0; i < 10; i++)
        {
            var row = Place<Image>($"row {i}", 0, i * 100, 200, 100, content).sceneObject.AddComponent<ScrollRect>();
            row.vertical = false;
            strip = row.content = Place("strip", 0, 0, 500, 100, row);
        }
        return (content, strip!);
    }

    /// <summary>
    /// One notch moves 80. Large turns stop at the end of the travel: 1000 - 400 = 600 for the list
    /// and 500 - 200 = 300 for the strip. A turn upwards at the top does nothing, and the stronger
    /// of the two directions decides which view moves.
    /// </summary>
    [Theory]
    [InlineData(-1, 0, 80, 0)]
    [InlineData(-20, 0, 600, 0)]
    [InlineData(1, 0, 0, 0)]
    [InlineData(0.1f, -1, 0, -80)]
    [InlineData(0, -20, 0, -300)]
    public void The_wheel_turns_what_can_follow_and_never_a_strip_in_a_list(float upright, float sideways, float down, float along)
    {
        var (list, strip) = PlaceListOfStrips();
        var (top, left) = (list.anchoredPosition.y, strip.anchoredPosition.x);
        Engine.input.Add(new InputEvent(InputKind.Wheel, position: new Vector2(100, 350), amount: upright, sideways: sideways));
        Engine.Step(frames: 2);
        var (halfDown, halfAlong) = (list.anchoredPosition.y - top, strip.anchoredPosition.x - left);
        Engine.Step(frames: 60);
        Assert.Equal((down, along), (MathF.Round(list.anchoredPosition.y - top), MathF.Round(strip.anchoredPosition.x - left)));
        // It gets there softly.
        Assert.InRange(MathF.Abs(halfDown + halfAlong), 0, MathF.Abs(down + along) / 2);
    }

    [Fact]
    public void A_press_stops_a_flying_list_and_is_no_click()
    {
        var (scroll, content) = PlaceScroll(5000);
        var clicks = 0;
        // The button covers the whole content, so press and release hit the same object and would
        // count as a click if the list had been at rest.
        Place<Image>("row", 0, 0, 200, 5000, content).sceneObject.AddComponent<Button>().onClick.AddListener(() => clicks++);
        scroll.velocity = new Vector2(0, 1500);
        Engine.Step();
        Send(InputKind.PointerDown, 100, 100);
        Engine.Step();
        var caught = content.anchoredPosition.y;
        Engine.Step(frames: 30);
        Send(InputKind.PointerUp, 100, 100);
        Engine.Step();
        Assert.Equal((caught, 0), (content.anchoredPosition.y, clicks));
        // With the list at rest the same spot does click, which shows that the button was
        // reachable all along.
        Click(100, 100);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_view_of_pages_comes_to_rest_on_one()
    {
        var (scroll, content) = PlaceScroll(2000);
        scroll.snapStep = new Vector2(0, 400);
        var start = content.anchoredPosition.y;
        Drag(100, 100, 100, 390);
        Engine.Step(frames: 300);
        // The content must rest a whole number of 400-high pages from the start. The next check
        // rules out falling back to the first page, as the drag covered only 290.
        Assert.Equal(0, (content.anchoredPosition.y - start) % 400, 0.01f);
        Assert.True(content.anchoredPosition.y > start + 300);
    }

    /// <summary>
    /// Rows are 50 high and each tenth one 100, so the list has to cope with mixed heights while it
    /// reuses row objects.
    /// </summary>
    [Fact]
    public void Thousands_of_rows_share_a_screenful_of_objects()
    {
        var (scroll, content) = PlaceScroll(400);
        var template = Place<Image>("row", 0, 0, 200, 50, content).sceneObject;
        template.SetActive(false);
        var list = scroll.sceneObject.AddComponent<LoopListView>();
        var asked = new List<int>();
        list.Init(
            5000,
            (view, index) =>
            {
                asked.Add(index);
                var row = view.NewItem(template);
                ((RectTransform)row.transform).sizeDelta = new Vector2(200, index % 10 == 0 ? 100 : 50);
                return row;
            }
        );
        Assert.Equal(400, TopInView(scroll, list.shownItems[0]), 0.1f);
        for (var i = 0; i < 100; i++)
        {
            // The speed is set anew before each step, so the view does not slow down on the way.
            scroll.velocity = new Vector2(0, 3000);
            Engine.Step();
        }
        // Few children show that rows are reused; the highest index asked for shows that the list
        // moved on without asking for all 5000.
        Assert.InRange(content.childCount, 10, 35);
        Assert.InRange(asked.Max(), 80, 200);

        list.MoveToIndex(4321);
        var row = list.shownItems.First(item => item.index == 4321);
        Assert.Equal(400, TopInView(scroll, row), 0.1f);
        // Clearing the record means only the refresh is counted. It must ask once for each shown
        // index and leave the same item on it.
        asked.Clear();
        var ids = list.shownItems.ToDictionary(item => item.index, item => item.itemId);
        list.RefreshShownItems();
        Assert.Equal(list.shownItems.Select(item => item.index).Order(), asked.Order());
        Assert.All(list.shownItems, item => Assert.Equal(ids[item.index], item.itemId));

        list.SetItemCount(3);
        Assert.Equal([0, 1, 2], list.shownItems.Select(item => item.index).Order());
        // The three rows left are 100 + 50 + 50 = 200 high.
        Assert.Equal(200, content.rect.height, 0.1f);
    }

    /// <summary>
    /// Gives the height of the row's upper edge above the bottom of the view, so 400 means flush
    /// with the top.
    /// </summary>
    private static float TopInView(ScrollRect scroll, LoopListItem row)
    {
        var rect = (RectTransform)row.transform;
        var top = scroll.viewport.InverseTransformPoint(rect.TransformPoint(new Vector3(0, rect.rect.yMax, 0))).y;
        return top - scroll.viewport.rect.y;
    }

    [Fact]
    public void A_dropdown_offers_its_options_and_closes_on_a_choice_or_beside_it()
    {
        var dropdown = Place<Image>("dropdown", 100, 500, 200, 50).sceneObject.AddComponent<Dropdown>();
        var frame = Place<Image>("Template", 0, -150, 200, 150, dropdown);
        dropdown.template = frame.rectTransform;
        var content = Place("Content", 0, 0, 200, 150, Place("Viewport", 0, 0, 200, 150, frame));
        frame.sceneObject.AddComponent<ScrollRect>().content = content;
        Place<Image>("Item", 0, 0, 200, 50, content).sceneObject.AddComponent<Toggle>();
        frame.sceneObject.SetActive(false);
        dropdown.AddOptions(["first", "second", "third", "fourth"]);

        Click(200, 525);
        Assert.True(dropdown.isOpen);
        // Four options and the Item they are made from, which stays among the children.
        Assert.Equal(5, dropdown.transform.Find("Dropdown List/Viewport/Content")!.childCount);
        Click(600, 1000);
        Assert.False(dropdown.isOpen);
        Click(200, 525);
        // The open list spans y 350 to 500 with rows 50 high from the top, so 425 falls in the
        // second row, index 1.
        Click(200, 425);
        Assert.Equal((1, false), (dropdown.value, dropdown.isOpen));
    }
}
