/*
 * Checks the building blocks of windows on a host made of nested templates, and measures what
 * lists and idle windows allocate. Part finds a node of the host by name at any depth and hands
 * out its component. The allocation tests first bring everything into a steady state, then compare
 * the thread's byte counter before and after a stretch of frames. The remaining tests drive one
 * component each, by pointer events, game events or direct calls.
 */
namespace Holm.Game.Tests.UI;

/// <summary>The parts that windows are made of, and what long lists and still windows cost.</summary>
public sealed class KitTests : IDisposable
{
    /// <summary>
    /// "Misplaced" and "Placeless" are wrong on purpose. They do no harm here, because the mistake
    /// is reported only when a test creates them.
    /// </summary>
    private readonly UIStage m_stage = new(
        (
            "HostWindow",
            """
            <Window>
              <Use template="TallFrame">
                <Use template="Track">
                  <Use into="head" template="Banner"/>
                  <Use template="PeopleRow" name="m_itemRow"/>
                </Use>
              </Use>
              <Button name="roof" size="100 100" y="620" hitShape="0 0, 1 0, 0.5 1"/>
              <HoldButton name="held" durationThreshold="1" size="100 100" x="200" y="620"/>
              <Use template="CostButton" name="price"/>
              <Circle name="ring" m_radius="100"><Node name="a"/><Node name="b"/><Node name="c"/><Node name="d"/></Circle>
              <Node name="sorted"><Component type="UISimpleSorting"/><Node name="b" height="10"/><Node name="a" height="20"/><Node name="c" height="30"/></Node>
            </Window>
            """
        ),
        ("Misplaced", """<Use template="Track"><Node into="tail"/></Use>"""),
        ("Placeless", """<Use template="RedDot"><Node/></Use>"""),
        ("Glow", "<Image/>")
    );

    private readonly HostWindow m_host = UISys.Mgr.ShowWindow<HostWindow>(false)!;

    public KitTests() => m_stage.AwaitOpening();

    public void Dispose()
    {
        m_stage.Dispose();
        Assert.Empty(m_stage.Exceptions);
    }

    [Fact]
    public void A_thousand_rows_keep_a_screenful_of_cells_and_are_flung_without_allocating()
    {
        var scroll = Part<ScrollRect>("m_scrollList");
        var list = m_host.CreateWidget<UIRecycleListWidget<Row>>(scroll.sceneObject)!;
        string[] names = ["Nora", "Sir Pounce", "Pip"];
        // Cells are reused for other rows, so the text is set from the index each time. The
        // strings exist beforehand, so filling a row makes no new ones.
        list.Init(1000, Part<Transform>("m_itemRow").sceneObject, (row, index) => row.Name.text = names[index % names.Length]);
        // To the end and back: only then is the size of every row known.
        Fling(6000, 1400);
        Fling(-6000, 700);

        // Both readings go into a value tuple, which itself takes nothing from the heap.
        var (before, first) = (GC.GetAllocatedBytesForCurrentThread(), list.LoopRectView.shownItems[0].index);
        Fling(6000, 300);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // Shows that the list really moved while it was measured. A list that stood still would
        // allocate nothing either.
        Assert.InRange(list.LoopRectView.shownItems[0].index - first, 200, 300);
        // A thousand rows, yet no more cells than about a screenful.
        Assert.InRange(list.GetItemList().Count, 7, 16);

        void Fling(float speed, int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                // Set again before each frame, so that the list does not slow down on its way.
                scroll.velocity = new Vector2(0, speed);
                m_stage.Engine.Step();
            }
        }
    }

    [Fact]
    public void Ten_idle_windows_allocate_nothing()
    {
        Action[] open =
        [
            Open<GrowthExample>,
            Open<CollectionExample>,
            Open<PeopleExample>,
            Open<PlaceExample>,
            Open<CommonRuleUI>,
            Open<CommonBuyLvUI>,
            Open<CommonActivityRuleUI>,
            Open<ButtonTipTitleConfirmUI>,
            Open<Tip_NetDisconn>,
        ];
        Array.ForEach(open, static window => window());
        // Opening may allocate, so it has to be over before the counter is read.
        m_stage.Wait(1);
        // The nine windows above and the host make ten. All must be visible, or the measurement
        // would cover fewer than it claims.
        Assert.Equal(10, UISys.Mgr.GetAllWindowList().Count(static window => window.Visible));

        var before = GC.GetAllocatedBytesForCurrentThread();
        m_stage.Wait(5);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        static void Open<T>()
            where T : UIWindow, new() => UISys.Mgr.ShowWindow<T>();
    }

    [Fact]
    public void A_countdown_calls_back_once_at_its_end_and_never_for_an_end_that_is_past()
    {
        var (time, ends) = (Part<Countdown>("m_textTime"), 0);
        // An end that already lies in the past must not call back, neither at once nor later.
        time.RunFor(-5, () => ends++);
        m_stage.Wait(1.5f);
        Assert.Equal(0, ends);

        time.RunFor(62, () => ends++);
        // 62 seconds read 01:02. The last digit is left open because a second may pass before the
        // text is read.
        Assert.StartsWith("01:0", time.text);
        // Moves the server's clock 65 seconds on, past the end at 62. The countdown must follow
        // that clock and not add up frames, and still call back only once.
        TimeUtil.SetServerTime((ulong)TimeUtil.GetServerSeconds() + 65, 0);
        m_stage.Wait(1);
        Assert.Equal((1, false), (ends, time.IsRunning));
    }

    [Fact]
    public void A_price_for_money_appears_once_it_is_known_and_leaves_another_one_alone()
    {
        var (button, price) = (Part<CostButton>("price"), (string?)null);
        // The price is a function that gives null for now. The shop event makes the button ask it
        // again.
        button.SetPrice(() => price);
        price = "$2.99";
        Tell();
        Assert.Equal("$2.99", button.Amount.text);
        button.SetCost(null, "7");
        // SetCost has to let go of the price function, or this event would write "$2.99" over the
        // "7".
        Tell();
        Assert.Equal("7", button.Amount.text);

        static void Tell() => GameEvent.Get<IShopLogicEvent>().OnShopDataChange();
    }

    [Fact]
    public void A_price_is_no_longer_short_once_the_player_has_the_money()
    {
        PlayerData.Current = new PlayerData();
        var button = Part<CostButton>("price");
        button.SetCost(CurrencyType.CURRENCY_DIAMOND, 40);
        Assert.False(button.IsEnough);
        // The button is not set again after this, so it has to take the new balance of 50 against
        // its cost of 40 by itself.
        PlayerData.Current.UpdateRoleBaseData(new CSRoleBaseData { Diamond = 50 }, isDirty: true);
        Assert.True(button.IsEnough);
        // Current is static and outlives the test, so it is cleared for those that follow.
        PlayerData.Current = null;
    }

    /// <summary>
    /// Track has no place called "tail", and RedDot has none for content that names no place. If
    /// nothing were thrown, there would be no message to read and the test would fail, too.
    /// </summary>
    [Theory]
    [InlineData("Misplaced", "no content 'tail'")]
    [InlineData("Placeless", "no content to")]
    public void Content_for_a_place_that_a_template_lacks_is_a_mistake(string template, string complaint) =>
        Assert.Contains(complaint, Record.Exception(() => Templates.Create(template))!.Message);

    /// <summary>
    /// The shape is a triangle in fractions of the 100 by 100 picture, the points count from its
    /// centre. (-40, 30) is (0.1, 0.8), where the triangle only spans 0.4 to 0.6: a miss. (-40,
    /// -45) is (0.1, 0.05), where it spans 0.025 to 0.975: a hit.
    /// </summary>
    [Theory]
    [InlineData(0, 30, true)]
    [InlineData(-40, 30, false)]
    [InlineData(-40, -45, true)]
    public void A_picture_with_a_polygon_is_hit_only_inside_it(float x, float y, bool isHit) =>
        Assert.Equal(isHit, Part<ZavImage>("roof").IsHit(new Vector2(x, y)));

    /// <summary>
    /// The threshold is 1, so 1.5 is a long press and no click, while 0.5 ends in a click. If the
    /// pointer leaves, neither follows, however long it is held, and two cancels are told.
    /// </summary>
    [Theory]
    [InlineData(1.5f, false, "start long cancel")]
    [InlineData(0.5f, false, "start cancel click")]
    [InlineData(1.5f, true, "start cancel cancel")]
    public void A_long_press_is_no_click_and_ends_where_the_pointer_leaves(float seconds, bool leaves, string expected)
    {
        var (button, story) = (Part<ZavButton>("held"), new List<string>());
        button.onLongPressStart.AddListener(() => story.Add("start"));
        button.onLongPress.AddListener(() => story.Add("long"));
        button.onLongPressCancel.AddListener(() => story.Add("cancel"));
        button.onClick.AddListener(() => story.Add("click"));
        Vector2 at = UISys.Mgr.Camera.WorldToScreenPoint(button.transform.position);

        m_stage.Engine.input.Add(new InputEvent(InputKind.PointerDown, position: at));
        m_stage.Engine.Step();
        // The += moves the stored point as well, so the release below also happens outside the
        // button.
        if (leaves)
            m_stage.Engine.input.Add(new InputEvent(InputKind.PointerMove, position: at += new Vector2(120, 0)));
        m_stage.Wait(seconds);
        m_stage.Engine.input.Add(new InputEvent(InputKind.PointerUp, position: at));
        m_stage.Engine.Step();
        Assert.Equal(expected, string.Join(' ', story));
    }

    [Fact]
    public void Children_are_put_on_a_ring_clockwise_and_in_a_line_by_name()
    {
        var second = Part<Transform>("ring").GetChild(1).localPosition;
        // Four children stand 90 degrees apart. Clockwise from the top the second is at the right,
        // the other way round it would be at -100.
        Assert.Equal((100, 0), (MathF.Round(second.x), MathF.Round(second.y)));

        var sorted = Part<UISimpleSorting>("sorted");
        sorted.ForceSorting();
        // By name the order is a, b, c with heights 20, 10, 30, so they start at 0, -20 and -30.
        // The list follows the children, which stay in the order b, a, c.
        Assert.Equal([-20, 0, -30], sorted.transform.Select(static child => ((RectTransform)child).anchoredPosition.y));
        Assert.Equal(60, ((RectTransform)sorted.transform).rect.height);
    }

    [Fact]
    public void An_effect_does_what_it_was_asked_before_it_arrived()
    {
        var (effect, told) = (new UIEffectGo(), new List<bool>());
        effect.SetOnCreated((isThere, _) => told.Add(isThere));
        effect.SetActive(false);
        effect.localPosition = new Vector3(3, 4, 0);
        // Only now is there an object. What was set before must have been kept and is applied
        // here, and the callback is told once.
        effect.OnSceneObjectCreated(Templates.Create("Glow", m_host.transform));

        Assert.Equal([true], told);
        Assert.Equal((false, new Vector3(3, 4, 0)), (effect.ActiveSelf, effect.m_GoObj!.transform.localPosition));
        effect.Destroy();
        effect.Destroy();
        // The variable still holds an object, so this needs the type's own ==. Assert.Null would
        // look at the reference.
        Assert.True(effect == null);
    }

    /// <summary>
    /// The offset skips a leading #. Alpha is 0x80 = 128 when its two digits are there and 255 when
    /// they are incomplete or missing. G, which is no hex digit, still gives a red of 255, and an
    /// empty text is opaque black.
    /// </summary>
    [Theory]
    [InlineData("FF000080", 0, 255, 128)]
    [InlineData("#FF000080", 1, 255, 128)]
    [InlineData("GG00001", 0, 255, 255)]
    [InlineData("", 0, 0, 255)]
    public void Colours_are_read_from_their_digits(string text, int offset, int red, int alpha) =>
        Assert.Equal(new Color(red / 255f, 0, 0, alpha / 255f), UICommonCfg.ParseColor(text, offset));

    [Fact]
    public void Every_look_of_a_quality_is_a_sprite_of_the_kit()
    {
        // Look-ups are found by reflection: static, returning a string, with a single parameter of
        // one of the names below. A new one is covered without a change here as long as it keeps
        // to that. Colours and the quality's name are no sprites and are left out, and an empty
        // result stands for no sprite.
        var lookUps = typeof(UICommonCfg).GetMethods().Where(static method => method.IsStatic && method.ReturnType == typeof(string));
        var sprites = lookUps
            .Where(static method => method.GetParameters() is [{ Name: "quality" or "qa" or "magicType" }])
            .Where(static method => !method.Name.Contains("Color") && method.Name != nameof(UICommonCfg.GetQualityName))
            .SelectMany(method => Enumerable.Range(0, 10).Select(quality => (string)method.Invoke(null, [As(method, quality)])!))
            .Where(static name => name != "")
            .Distinct();
        Assert.All(sprites, static name => Assert.True(DResources.FindSprite(name) != null, name));

        // Invoke needs the exact boxed type for an enum or uint parameter, so an int from the
        // range would not do.
        static object As(System.Reflection.MethodInfo method, int quality) =>
            method.GetParameters()[0].ParameterType == typeof(uint) ? (object)(uint)quality : (ColorQuality)quality;
    }

    private T Part<T>(string node)
        where T : Component => m_host.transform.FindDeep(node)!.GetComponent<T>()!;

    private sealed class Row : UILoopItemWidget
    {
        /// <summary>
        /// Looked up once per cell and then kept, so that refilling a reused cell does not search
        /// again.
        /// </summary>
        public Text Name => field ??= FindChildComponent<Text>("words/m_textName")!;
    }

    // The templates of the gallery, without its code.
    private sealed class GrowthExample : UIWindow;

    private sealed class CollectionExample : UIWindow;

    private sealed class PeopleExample : UIWindow;

    private sealed class PlaceExample : UIWindow;

    private sealed class HostWindow : UIWindow;
}
