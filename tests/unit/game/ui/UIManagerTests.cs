/*
 * Checks the window manager from opening to closing: sorting orders, hiding under full screens,
 * failures inside a window's own methods, waiting for bundles, and what becomes of a window once
 * it is closed. Tests open small windows declared at the end, whose templates the stage gets under
 * their class names. Those windows note their callbacks, throw at a chosen point or run an action
 * when shown, and the tests compare these notes with the manager's state. Two of them are steered
 * by static fields, which must be set before the window opens and outlive a test.
 */
namespace Holm.Game.Tests.UI;

/// <summary>How windows open, stack, cover each other and close.</summary>
public sealed class UIManagerTests : IDisposable
{
    private readonly UIStage m_stage = new(
        ("WindowA", "<Window/>"),
        ("WindowB", "<Window><Node name=\"inner\" sortingOrder=\"3\"/></Window>"),
        ("WindowC", "<Window/>"),
        ("FullWindow", "<Window/>"),
        ("TopWindow", "<Window/>"),
        ("FragileWindow", "<Window/>"),
        ("NoCanvasWindow", "<Node/>"),
        ("BusyWindow", "<Window><Button name=\"part\" size=\"200 200\"/></Window>")
    );

    private static UIManager Mgr => UISys.Mgr;

    /// <summary>
    /// Exceptions aren't checked here, as some tests cause them on purpose; those that care look
    /// for themselves.
    /// </summary>
    public void Dispose() => m_stage.Dispose();

    [Fact]
    public void Each_window_has_its_band_of_orders_and_those_above_a_closed_one_move_down()
    {
        var (a, b, c, top) = (Open<WindowA>(), Open<WindowB>(), Open<WindowC>(), Open<TopWindow>());
        var inner = b.transform.Find("inner")!.GetComponent<Canvas>()!;
        // Windows of a layer lie 50 apart, from 1000 here and from 2000 for the top layer. A
        // canvas inside a window adds its own 3 to the window's order: 1050 + 3.
        Assert.Equal(
            (1000, 1050, 1053, 1100, 2000),
            (a.SortingOrder, b.SortingOrder, inner.sortingOrder, c.SortingOrder, top.SortingOrder)
        );

        // Opening an open window again brings it to the front of its layer: B and C each move down
        // by 50, B's inner canvas with it, and A takes 1100.
        Mgr.ShowWindowAsync<WindowA>();
        Assert.Equal((1100, 1000, 1003, 1050), (a.SortingOrder, b.SortingOrder, inner.sortingOrder, c.SortingOrder));
        Assert.Same(top, Mgr.GetCurTopWindow());
        // One name for each layer in use, the upper layer first.
        Assert.Equal("[TopWindow][WindowA]", Mgr.GetLogReportWindowName());

        // C falls from 1050 to 1000 and A from 1100 to 1050, so closing leaves no gap in the
        // orders.
        b.Close();
        Assert.Equal((1050, 1000), (a.SortingOrder, c.SortingOrder));
        Assert.Null(Mgr.GetWindow<WindowB>());
    }

    /// <summary>A wave of a battle, say. Whoever opens a window needn't think of it.</summary>
    [Fact]
    public void Windows_end_with_what_goes_on_when_they_open()
    {
        var wave = 1;
        // Opened before there is a moment to belong to, so the new wave doesn't end it.
        Open<WindowA>();
        Mgr.Moment = () =>
        {
            // Copied when a window opens. Comparing with the shared variable alone would always be
            // true, and no window would ever end.
            var own = wave;
            return () => wave == own;
        };
        Open<WindowB>();
        // Its own rule takes the place of the moment's, so it stays when the wave changes.
        Open<TopWindow>().Lasts = static () => true;
        Questions.Of("Go on without it?", static () => { }).Show();
        Questions.OfNews("The connection was lost.", static () => { }).Show();
        m_stage.Engine.Step();
        // A frame has passed within the same wave, so what belongs to it must still be there.
        Assert.NotNull(Mgr.GetWindow<WindowB>());

        wave++;
        // Opened after the change, C belongs to wave 2 and stays, while B from wave 1 goes.
        Mgr.ShowWindowAsync<WindowC>();
        m_stage.Engine.Step();
        Assert.Equal(
            [nameof(ButtonTipTitleConfirmUI), nameof(TopWindow), nameof(WindowA), nameof(WindowC)],
            Mgr.GetAllWindowList().Select(static window => window.GetType().Name).Order()
        );
    }

    /// <summary>All others end with a wave, also those that nobody has written yet. Each of these comes and goes by itself, or can't be passed by.</summary>
    [Fact]
    public void Few_windows_outlast_a_wave()
    {
        var lasting = typeof(UIWindow)
            .Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(UIWindow)) && !type.IsAbstract)
            .Where(static type => ((UIWindow)Activator.CreateInstance(type)!).Outlasts)
            .Select(static type => type.Name);
        // The whole list is compared, so a window that newly outlasts a wave fails here until its
        // name is added in sorted place.
        Assert.Equal(
            "AsyncWaitingUI BattleLvUpRandomSkillUI BattleMainUI BattleRandomZhuFuUI BattleTipsUI BattleTurnTableUI DamageTipsUIRoot FightChangeUI "
                + "ForceGuideUI GameMainUI GameWorldTip HpBarRoot InputRoleNameUI LoadingUI MainInviteTipUI MainLoginUI TipUI Tip_NetDisconn WaitingUI",
            string.Join(' ', lasting.Order())
        );
    }

    [Fact]
    public void A_full_screen_hides_what_lies_below_it_on_its_own_layer()
    {
        var (a, top, full) = (Open<WindowA>(), Open<TopWindow>(), Open<FullWindow>());
        var above = Open<WindowC>();
        // Only A is hidden: the top window is on another layer, and C was opened above the full
        // screen.
        Assert.Equal((false, true, true, true), (a.Visible, top.Visible, full.Visible, above.Visible));
        full.Close();
        Assert.True(a.Visible);
        // Coming back into view calls OnVisible again, but not OnFirstVisible.
        Assert.Equal(["created", "first", "visible", "hidden", "visible"], a.Story);
    }

    [Fact]
    public void The_caller_gets_the_window_before_it_is_seen()
    {
        // Starts as true, so the test also fails if the callback isn't run before the call
        // returns.
        var wasVisible = true;
        Mgr.ShowWindowAsync<WindowA>(window => wasVisible = window.Visible);
        Assert.False(wasVisible);
        Assert.True(Mgr.CheckWindowValid<WindowA>(needActive: true));
    }

    [Theory]
    [InlineData("bind")]
    [InlineData("create")]
    [InlineData("close in create")]
    public void A_window_that_fails_as_it_opens_leaves_no_trace_and_can_be_opened_again(string trouble)
    {
        var below = Open<WindowA>();
        FragileWindow.Trouble = trouble;
        Mgr.ShowWindowAsync<FragileWindow>(_ => Assert.Fail("there is no window"));
        // Closing itself while being created is no error and leaves no exception; the other two
        // throw once.
        Assert.Equal(trouble.StartsWith("close") ? 0 : 1, m_stage.Exceptions.Count);
        Assert.Equal((true, null, 1), (below.Visible, Mgr.GetWindow<FragileWindow>(), Mgr.GetAllWindowList().Length));
        Assert.Null(Mgr.CanvasTrans.Find(nameof(FragileWindow)));

        FragileWindow.Trouble = "";
        // The order right above A is free again, so the failed attempt has kept no place in the
        // layer.
        Assert.Equal(1050, Open<FragileWindow>().SortingOrder);
    }

    [Theory]
    [InlineData("destroy")]
    [InlineData("visible")]
    [InlineData("update")]
    public void What_fails_in_a_window_later_harms_no_other(string trouble)
    {
        FragileWindow.Trouble = trouble;
        var (fragile, other) = (Open<FragileWindow>(), Open<WindowA>());
        m_stage.Engine.Step(frames: 2);
        fragile.Close();
        m_stage.Wait(0.2f);
        Assert.NotEmpty(m_stage.Exceptions);
        // The other window gets all its updates, 2 from the steps and 12 from the 0.2 seconds,
        // though its neighbour throws. It also moves down to 1000, even when the closing itself
        // failed.
        Assert.Equal((1000, 2), (other.SortingOrder, other.Updates - 12));
        Assert.Null(Mgr.CanvasTrans.Find(nameof(FragileWindow)));
    }

    [Fact]
    public void Missing_templates_and_those_without_a_canvas_open_nothing()
    {
        Assert.Null(Mgr.ShowWindow<NoTemplateWindow>());
        // Its template is a plain node instead of a window, which leaves it without a canvas; that
        // is logged as well as refused.
        Assert.Null(Mgr.ShowWindow<NoCanvasWindow>());
        Assert.Empty(Mgr.GetAllWindowList());
        Assert.Contains("ERROR NoCanvasWindow have not a canvas!!", m_stage.Files.Log);
    }

    [Fact]
    public void Windows_that_open_others_as_they_appear_end_up_in_a_sound_order()
    {
        var below = Open<WindowA>();
        // The window closes itself while the manager is still showing it. A, hidden by the full
        // screen, has to come back.
        FullWindow.OnShown = () => Mgr.CloseWindow<FullWindow>();
        Mgr.ShowWindowAsync<FullWindow>();
        // The field is static and would otherwise close the full screens of other tests too.
        FullWindow.OnShown = null;
        Assert.Null(Mgr.GetWindow<FullWindow>());
        Assert.True(below.Visible);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_window_that_waits_for_its_bundles_opens_when_they_are_there_unless_it_was_closed(bool isClosed)
    {
        var (bundles, told) = (new SlowBundles(), 0);
        DUIDepend.RegistImp(bundles);
        DWebGLHelper.RegistImp(bundles);
        try
        {
            Mgr.ShowWindowAsync<WindowA>(_ => told++, bShowWaitUI: true);
            // A second request while the first still loads joins the same window: both callbacks
            // are run later, but it is created once.
            Mgr.ShowWindowAsync<WindowA>(_ => told++);
            var window = Mgr.GetWindow<WindowA>()!;
            m_stage.Wait(0.5f);
            Assert.Equal((true, true, 0), (window.IsInLoading, Mgr.CheckWindowValid<AsyncWaitingUI>(), told));

            if (isClosed)
                Mgr.CloseWindow<WindowA>();
            // Until this is set the window exists without being created, so closing it now means
            // that no callback and no OnCreate may follow.
            bundles.Load.fin = true;
            m_stage.Wait(0.5f);
            Assert.Equal(isClosed ? [] : ["created", "first", "visible"], window.Story);
            Assert.Equal((isClosed ? 0 : 2, false), (told, Mgr.CheckWindowValid<AsyncWaitingUI>()));
        }
        finally
        {
            // The helpers are registered outside the stage, so they are taken back even after a
            // failed check, or later windows would wait for them.
            DUIDepend.RegistImp(null);
            DWebGLHelper.RegistImp(null);
        }
    }

    [Fact]
    public void Closing_all_leaves_those_that_want_to_stay_until_the_logout()
    {
        Open<WindowA>();
        Mgr.ShowNoTweenWindow<LoadingUI>();
        Mgr.CloseAllWindow(false);
        Assert.Equal([nameof(LoadingUI)], Mgr.GetAllWindowList().Select(window => window.name));
        Mgr.ShowNoTweenWindow<WaitingUI>();
        // The waiting window must lie above the loading one, or it would be covered by it.
        Assert.True(Mgr.GetWindow<WaitingUI>()!.SortingOrder > Mgr.GetWindow<LoadingUI>()!.SortingOrder);
        Mgr.CloseAllWindow(true);
        Assert.Empty(Mgr.GetAllWindowList());

        var lowest = Open<WindowA>();
        Open<WindowB>();
        Open<WindowC>();
        // Of the three only the lowest stays; B and C go, though they are on the same layer as A.
        Mgr.CloseAllTopWindow();
        Assert.Equal([lowest], Mgr.GetAllWindowList());
    }

    [Fact]
    public void A_window_draws_once_for_all_events_of_a_frame_and_not_when_it_has_closed()
    {
        var window = Open<WindowC>();
        // With the opening shield over, what covers the rows after the redraw comes from their
        // change of places.
        m_stage.AwaitOpening();
        GameEvent.Get<IMailUI>().UpdateMail();
        GameEvent.Get<IMailUI>().UpdateMail();
        Assert.Equal(0, window.Draws);
        m_stage.Engine.Step();
        Assert.Equal(1, window.Draws);
        Assert.True(PressShield.Covers(window.Rows, Time.unscaledTime), "a press would be taken by the row that has just come there");

        // This drawing is still due when the window closes, and must be dropped rather than run on
        // a closed window.
        GameEvent.Get<IMailUI>().UpdateMail();
        window.Close();
        m_stage.Wait(1);
        Assert.Equal(1, window.Draws);
    }

    [Fact]
    public void A_closed_window_fades_whole_but_nothing_in_it_goes_on_or_is_found()
    {
        var (below, closed) = (Mgr.ShowWindow<WindowA>()!, Mgr.ShowWindow<BusyWindow>()!);
        m_stage.AwaitOpening();
        m_stage.Wait(0.5f);
        var (part, sheets) = (closed.Part, new[] { closed.sceneObject, below.sceneObject });
        var (shown, steps) = (new[] { part.sceneObject, part.Glow }, part.Steps);
        Vector2 held = Mgr.Camera.WorldToScreenPoint(part.transform.position);
        // Pressed before the closing and let go after it: the release must not reach the closed
        // part.
        m_stage.Engine.input.Add(new InputEvent(InputKind.PointerDown, position: held));
        m_stage.Engine.Step();
        Assert.True(part.Steps > steps);

        // Counted just before closing. From here neither the routine nor the tween may add to it,
        // though both would run on.
        steps = part.Steps;
        closed.Close();
        m_stage.Engine.input.Add(new InputEvent(InputKind.PointerUp, position: held));
        m_stage.Engine.Step(frames: 2);
        below.Close();
        // Opened while the old window still fades, so two nodes have the same path for a moment,
        // and only the new one may be found.
        var next = Mgr.ShowWindow<BusyWindow>()!;
        m_stage.Engine.Step(frames: 2);
        Assert.All(shown, static look => Assert.True(look.activeInHierarchy));
        Assert.Equal([next.Part.transform], TourNodes.FindAll("BusyWindow/part"));

        m_stage.Wait(0.2f);
        // Fading has an end: windows, part and effect are all destroyed within the next 0.2
        // seconds.
        Assert.All(sheets.Concat(shown), static look => Assert.True(look.IsDestroyed));
        m_stage.Click(next.Part.transform);
        // The old part has neither stepped nor been released since it closed, while the new one
        // got its click.
        Assert.Equal((steps, 0, 1), (part.Steps, part.Releases, next.Part.Releases));
        Assert.Empty(m_stage.Exceptions);
    }

    private static T Open<T>()
        where T : UIWindow, new() => Mgr.ShowWindow<T>(false)!;

    private class TestWindow : UIWindow
    {
        /// <summary>
        /// Filled by the callbacks in the order they come. A subclass that overrides one without
        /// calling the base leaves that word out.
        /// </summary>
        public readonly List<string> Story = [];
        public int Updates;

        protected override void OnCreate() => Story.Add("created");

        protected override void OnFirstVisible() => Story.Add("first");

        protected override void OnVisible() => Story.Add("visible");

        protected override void OnHidden() => Story.Add("hidden");

        protected override void OnUpdate() => Updates++;
    }

    private sealed class SlowBundles : IUIDepend, IWebGLHelper
    {
        /// <summary>
        /// One operation for every request, so setting its fin once lets all waiting windows go on.
        /// </summary>
        public readonly WebGLHelperPreloadAsyncOper Load = new();

        public List<string>? GetUIDepend(string className) => null;

        /// <summary>
        /// The waiting window itself must load at once, or it would wait for the very bundles it is
        /// shown for.
        /// </summary>
        public bool IsForceSyncLoad(string uiWindowName) => uiWindowName == nameof(AsyncWaitingUI);

        public WebGLHelperPreloadAsyncOper? EndPreload(int maxCountOnce, Action<WebGLPreloadFailOper>? onLoadFailed) => Load;

        public void BeginPreload() { }

        public void AddPreloadAsset(string groupKey, int sourceType, string fromSource, int useCount, bool needLoadObject) { }

        public void ClearPreloadAsset(string groupKey) { }

        public bool IsCurrInPreload(string resPath) => false;

        public int GetPreloadResourceCount() => 0;
    }

    private sealed class WindowA : TestWindow;

    private sealed class WindowB : TestWindow;

    private sealed class WindowC : TestWindow
    {
        public int Draws;
        public SceneObject Rows = null!;

        /// <summary>
        /// Once puts the drawing off to the next step and joins all calls until then into one.
        /// </summary>
        protected override void RegisterEvent() => AddUIEvent(IMailUI_Event.UpdateMail, Once(SwapRows));

        protected override void OnCreate()
        {
            Rows = SceneObject.CreateRect("rows", m_transform);
            foreach (var words in (string[])["above", "below"])
                SceneObject.CreateRect(words, Rows.transform).AddComponent<Text>().text = words;
        }

        private void SwapRows()
        {
            Draws++;
            // Told before the nodes move, while the old order still stands.
            RowWatch.Expect(Rows.transform);
            // With two rows this swaps them, so another one comes to the first place.
            Rows.transform.GetChild(0).SetAsLastSibling();
        }
    }

    private sealed class BusyWindow : UIWindow
    {
        public BusyPart Part = null!;

        protected override void OnCreate() => Part = CreateWidget<BusyPart>("part")!;
    }

    private sealed class BusyPart : UIWindowWidget
    {
        public int Steps,
            Releases;

        public SceneObject Glow = null!;

        protected override void OnCreate()
        {
            Glow = SceneObject.CreateRect("glow", m_transform);
            RegEffectGo(new UIEffectGo())!.OnSceneObjectCreated(Glow);
            m_go.AddComponent<EventTrigger>()[TriggerType.Up].AddListener(_ => Releases++);
            // The routine and the tween both count into Steps, so either of them going on after
            // the closing would show.
            StartRoutine("busy", Work());
            Tween.Value(m_go, 0, 1, 10, _ => Step());
        }

        /// <summary>
        /// Adds at least 1 even without children, so no step goes unnoticed.
        /// </summary>
        private void Step() => Steps += m_transform.childCount + 1;

        private System.Collections.IEnumerator Work()
        {
            for (; ; )
            {
                Step();
                yield return null;
            }
        }
    }

    private sealed class NoTemplateWindow : UIWindow;

    private sealed class NoCanvasWindow : UIWindow;

    private sealed class FullWindow : TestWindow
    {
        /// <summary>
        /// Static, since the manager makes the window and shows it before a test can reach the
        /// instance.
        /// </summary>
        public static Action? OnShown;
        public override bool IsFullScreen => true;

        protected override void OnVisible() => OnShown?.Invoke();
    }

    private sealed class TopWindow : TestWindow
    {
        /// <summary>
        /// Puts it on the layer whose orders begin at 2000, out of reach of full screens on the
        /// normal one.
        /// </summary>
        public override UIWindowType GetWindowType() => UIWindowType.WindowTop;
    }

    private sealed class FragileWindow : UIWindow
    {
        /// <summary>
        /// Names the one callback that throws; empty for none. Set it before each opening, as the
        /// value stays from test to test.
        /// </summary>
        public static string Trouble = "";

        protected override void BindMemberProperty() => Fail("bind");

        protected override void OnVisible() => Fail("visible");

        protected override void OnUpdate() => Fail("update");

        protected override void OnDestroy() => Fail("destroy");

        protected override void OnCreate()
        {
            if (Trouble == "close in create")
                Close();
            // Throws only for "create", so after "close in create" the method ends normally.
            Fail("create");
        }

        private static void Fail(string at)
        {
            if (Trouble == at)
                throw new InvalidOperationException(at);
        }
    }
}
