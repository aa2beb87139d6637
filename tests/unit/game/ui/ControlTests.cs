/*
 * Tries single controls inside one host window, whose markup is given to the stage in the field
 * initializer. The host is opened once per test and the constructor waits for its opening, so each
 * test starts with nodes that are in place. Tests feed clicks or raw pointer events, let time pass
 * and compare counters or positions. The wheel, the notch fitting and the clip rectangles are
 * called directly, the latter two with nodes of the host.
 */
namespace Holm.Game.Tests.UI;

/// <summary>Buttons, swiped pages, wheels and other parts that move by themselves.</summary>
public sealed class ControlTests : IDisposable
{
    private readonly UIStage m_stage = new(
        (
            "HostWindow",
            """
            <Window>
              <Button name="hasty" protect_Click="yes" size="100 100" x="-200"/>
              <HoldButton name="held" m_enableCombo="yes" startPoint="0.5" m_interval="0.1" size="100 100" x="200"/>
              <Scroll name="scroll" size="300 200" y="300" vertical="no" content="content"><Node name="content" anchor="fill-left"/></Scroll>
              <Row name="tabs" y="500"/>
              <Node name="fitted" anchor="fill"/>
              <Node name="outer" size="100 100"><Node name="inner" x="50" size="100 40"/></Node>
            </Window>
            """
        ),
        ("PageOne", "<Node/>"),
        ("PageTwo", "<Node/>")
    );

    /// <summary>
    /// Initializers run from top to bottom, so this has to stay below m_stage, which supplies the
    /// window's template.
    /// </summary>
    private readonly HostWindow m_host = UISys.Mgr.ShowWindow<HostWindow>(false)!;

    public ControlTests() => m_stage.AwaitOpening();

    public void Dispose()
    {
        m_stage.Dispose();
        Assert.Empty(m_stage.Exceptions);
    }

    [Fact]
    public void A_protected_button_takes_one_click_at_a_time()
    {
        var clicks = 0;
        Node("hasty").GetComponent<Button>()!.onClick.AddListener(() => clicks++);
        // Three clicks with no wait between them count as one. After 0.3 the button takes the
        // next.
        for (var i = 0; i < 3; i++)
            m_stage.Click("hasty");
        Assert.Equal(1, clicks);
        m_stage.Wait(0.3f);
        m_stage.Click("hasty");
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void A_held_button_clicks_on_until_it_is_let_go()
    {
        var clicks = 0;
        Node("held").GetComponent<Button>()!.onClick.AddListener(() => clicks++);
        var at = UISys.Mgr.Camera.WorldToScreenPoint(Node("held").position);
        m_stage.Engine.input.Add(new InputEvent(InputKind.PointerDown, position: new Vector2(at.x, at.y)));
        m_stage.Wait(0.8f);
        // Repeats begin at 0.5 and come every 0.1, so 0.8 gives (0.8 - 0.5) / 0.1 = 3. The range
        // leaves room for one more at either edge.
        Assert.InRange(clicks, 3, 4);
        m_stage.Engine.input.Add(new InputEvent(InputKind.PointerUp, position: new Vector2(at.x, at.y)));
        m_stage.Engine.Step();
        // Taken after the frame that handles the release, so that later clicks would show up as a
        // difference.
        var all = clicks;
        m_stage.Wait(0.5f);
        Assert.Equal(all, clicks);
        m_stage.Click("held");
        Assert.Equal(all + 1, clicks);
    }

    [Fact]
    public void Swiped_pages_are_made_when_they_come_into_view()
    {
        var pages = new ScrollSwitchPageMgr(Node("scroll").GetComponent<ScrollRect>()!, Node("tabs"), m_host);
        // The host's OnUpdate drives the pages from now on. Without it the switch below would not
        // move on.
        m_host.Pages = pages;
        pages.BindChildPage<PageOne>(10, new ScrollSwitchTabItemStyle { TabName = "one" });
        pages.BindChildPage<PageTwo>(20, new ScrollSwitchTabItemStyle { TabName = "two" });
        pages.Flush<ScrollSwitchTabItem>(10);
        // The single & makes both calls run, which the compiler needs to regard both out variables
        // as assigned.
        Assert.True(pages.TryGetChildPage(10, out var one) & pages.TryGetChildPage(20, out var second));
        var two = (PageTwo)second!;
        Assert.Equal((true, false), (one!.IsCreated, two.IsCreated));

        pages.SwitchPage(20);
        // Right after the switch both pages are active or made, but the new one has not been told
        // that it is shown. That comes once, when the movement has ended.
        Assert.Equal((true, true, 0), (one.sceneObject.activeSelf, two.IsCreated, two.Shown));
        m_stage.Wait(2);
        Assert.Equal((false, true, 1), (one.sceneObject.activeSelf, two.sceneObject.activeSelf, two.Shown));
        Assert.Equal(Node("scroll").position.x, two.transform.position.x, 0.01f);
    }

    [Fact]
    public void The_light_of_a_wheel_slows_down_and_stops_where_it_was_drawn()
    {
        var (at, story) = (-1, new List<string>());
        var wheel = new RouletteUIHelper(8, 2, 5)
        {
            m_onMoveAfter = (cell, _) => at = cell,
            m_onCompletedBefore = (cell, count) => story.Add($"blink {cell} {count}"),
            m_onCompleted = cell => story.Add($"end {cell}"),
        };
        Assert.True(wheel.Start());
        m_stage.Wait(0.2f);
        Assert.Empty(story);
        m_stage.Wait(8);
        Assert.Equal(5, at);
        // The cell blinks four times, counted from 1, before the end is told once.
        Assert.Equal(["blink 5 1", "blink 5 2", "blink 5 3", "blink 5 4", "end 5"], story);
        Assert.False(new RouletteUIHelper(0, 0, 0).Start());
    }

    [Fact]
    public void Content_stays_clear_of_a_notch()
    {
        var fit = new UIFit();
        var rect = (RectTransform)Node("fitted");
        var pixels = rect.GetComponentInParent<Canvas>()!.rootCanvas.scaleFactor;
        fit.InitUIFit(rect, true, 10, true, 0);
        // The free area ends at 30 + 1230 = 1260, which leaves 1334 - 1260 = 74 pixels at the top
        // and 30 at the bottom. Offsets are in canvas units, hence the division; the 10 comes on
        // top of that.
        fit.SetUIFit(new Rect(0, 30, 750, 1230), 1334);
        Assert.Equal((-74 / pixels + 10, 30 / pixels), (rect.offsetMax.y, rect.offsetMin.y));
        fit.SetUIFit(new Rect(0, 0, 750, 1334), 1334);
        // Without a notch the extra 10 is left out as well, or the top offset would be 10.
        Assert.Equal((0, 0), (rect.offsetMax.y, rect.offsetMin.y));
    }

    [Fact]
    public void Particles_are_seen_where_all_masks_around_them_are()
    {
        var (outer, inner) = ((RectTransform)Node("outer"), (RectTransform)Node("outer/inner"));
        // The outer node spans -50 to 50 and the inner one 0 to 100, so 50 of the width is common
        // to both, and the inner height of 40.
        var seen = UIClipEffectMgr.CalcClipRect([outer, inner]);
        var unit = outer.lossyScale.x;
        Assert.Equal((50, 40), (MathF.Round(seen.width / unit), MathF.Round(seen.height / unit)));
        inner.anchoredPosition = new Vector2(500, 0);
        // Moved to 450 to 550, the inner node no longer meets the outer one. The width is then 0,
        // not negative.
        Assert.Equal(0, UIClipEffectMgr.CalcClipRect([outer, inner]).width);
    }

    private Transform Node(string path) => m_host.transform.Find(path)!;

    private class TestPage : ScrollChildPageBase
    {
        public int Shown;

        public override void OnPageShowed(int oldShowType, int newShowType) => Shown++;
    }

    private sealed class PageOne : TestPage;

    private sealed class PageTwo : TestPage;

    private sealed class HostWindow : UIWindow
    {
        public ScrollSwitchPageMgr? Pages;

        /// <summary>
        /// Tests that set no pages leave this without work.
        /// </summary>
        protected override void OnUpdate() => Pages?.Update();
    }
}
