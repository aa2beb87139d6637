/*
 * Drives tabbed pages and scrolling lists through real presses on a stage without a screen. The
 * host window builds its page manager as it is created, so tests can bind pages at once; the list
 * tests put a recycling list on its scroll node. The last test opens a second window and runs the
 * same clicks against a recycling list and a plainly filled column, which have to behave alike.
 * Anything thrown during a test or while its windows close is caught by the stage and fails the
 * test in Dispose.
 */
namespace Holm.Game.Tests.UI;

/// <summary>Pages behind tabs, and lists of any length.</summary>
public sealed class TabAndListTests : IDisposable
{
    private readonly UIStage m_stage = new(
        (
            "HostWindow",
            """
            <Window>
              <Row name="tabs"/><Node name="pages"/>
              <Scroll name="list" horizontal="no" size="300 500" content="content"><Node name="content" anchor="fill-top"><Image name="row" size="300 100"/></Node></Scroll>
            </Window>
            """
        ),
        (
            "PeopleWindow",
            """
            <Window>
              <Scroll name="people" horizontal="no" size="300 500" content="folk"><Column name="folk" anchor="fill" align="top">
                <Image name="person" size="300 100" active="no">
                  <Text name="name" size="100 40" x="-80"/><Button name="button" x="90" size="90 60"><Text name="words"/></Button>
                </Image>
              </Column></Scroll>
            </Window>
            """
        ),
        ("PageA", "<Node/>"),
        ("PageB", "<Node/>")
    );

    /// <summary>
    /// Fields are set in the order they stand, and this one needs the manager that the stage
    /// creates.
    /// </summary>
    private readonly HostWindow m_host = UISys.Mgr.ShowWindow<HostWindow>(false)!;

    public void Dispose()
    {
        m_stage.Dispose();
        Assert.Empty(m_stage.Exceptions);
    }

    [Fact]
    public void Tabs_show_their_pages_and_make_them_when_first_needed()
    {
        var switches = new List<(int, int)>();
        var pages = m_host.Pages;
        // Added before the first tab is chosen, so the list also gets the first switch, which
        // names -100 as the old page.
        pages.AddSwitchAction((old, now) => switches.Add((old, now)));
        pages.BindChildPage<PageB>(3, "three");
        pages.BindChildPage<PageA>(1, "one");
        // Number 2 shows both pages. Going from 1 to 2 must keep A and add B, and going on to 3
        // must hide A alone.
        pages.BindChildPage<PageA>(2, "both");
        pages.BindChildPage<PageB>(2, "both");
        pages.CreatTab<SwitchTabItem>(1);
        var (a, b) = (pages.GetChildPage<PageA>()!, pages.GetChildPage<PageB>()!);
        // Choosing tab 1 makes only the page bound to it; B is known but not built until tab 2 is
        // clicked.
        Assert.Equal((true, false), (a.IsCreated, b.IsCreated));

        m_stage.Wait(0.1f);
        m_stage.Click(pages.GetTabById(2)!.transform);
        Assert.Equal((true, true), (a.sceneObject.activeSelf, b.sceneObject.activeSelf));
        pages.SwichPage(3);
        // Asking for the page that is already shown is still reported, as (3, 3).
        pages.SwichPage(3);
        Assert.Equal((false, true), (a.sceneObject.activeSelf, b.sceneObject.activeSelf));
        Assert.Equal([(-100, 1), (1, 2), (2, 3), (3, 3)], switches);
        // A hears of 1 and 2, to which it is bound, but not of the switch to 3.
        Assert.Equal([(-100, 1), (1, 2)], a.Shown);
        Assert.Equal([false, false, true], new[] { 1, 2, 3 }.Select(id => pages.GetTabById(id)!.IsSelect));

        // Slots count from zero, so 1 arrives in ShareData2 of the page now shown. The call with 3
        // must pass without an exception.
        pages.SetShareParam(1, "shared");
        pages.SetShareParam(3, "passed over");
        Assert.Equal((null, "shared"), (a.ShareData1, b.ShareData2));

        // The tabs were bound as 3, 1, 2. Sorting moves their nodes, which is why the texts are
        // read from the children in order.
        pages.SortTabs();
        Assert.Equal(
            ["one", "both", "three"],
            m_host.transform.Find("tabs")!.Select(tab => tab.Find("SelectNode/SelectText")!.GetComponent<Text>()!.text)
        );
    }

    [Fact]
    public void A_long_list_has_only_as_many_rows_as_fit()
    {
        var list = m_host.CreateWidget<UIRecycleListWidget<Row>>("list")!;
        list.Init(1000, m_host.transform.Find("list/content/row")!.sceneObject);
        m_stage.Engine.Step();
        // The list goes on using this same object, so rows also tells what is shown after the move
        // to 900.
        var rows = list.GetItemList();
        Assert.Equal(0, rows[0].Index);
        // Five rows of 100 fill the height of 500; the upper bound leaves room for spares but is
        // far from 1000.
        Assert.InRange(rows.Count, 5, 20);

        list.LoopRectView.MoveToIndex(900);
        m_stage.Engine.Step();
        Assert.InRange(list.GetItemList().Count, 5, 20);
        Assert.Contains(rows, row => row.Index == 900);

        var clicked = new List<int>();
        foreach (var row in list.GetItemList())
        {
            row.BindClickEvent(_ => Assert.Fail("bound anew"));
            // The second binding has to replace the first, or the click below would also run into
            // the failure.
            row.BindClickEvent(item => clicked.Add(item.Index));
        }
        m_stage.Click(rows.Find(row => row.Index == 901)!.transform);
        Assert.Equal([901], clicked);
        m_host.Close();
        Assert.All(rows, row => Assert.True(row.IsDestroyed));
    }

    [Fact]
    public void A_long_list_follows_one_quick_flick_after_the_other_and_a_press_stops_it()
    {
        var list = m_host.CreateWidget<UIRecycleListWidget<Row>>("list")!;
        list.Init(1000, m_host.transform.Find("list/content/row")!.sceneObject);
        m_stage.Wait(1);
        var scroll = list.LoopRectView.scrollRect;
        var place = UISys.Mgr.Camera.WorldToScreenPoint(scroll.viewport.TransformPoint(scroll.viewport.rect.center));
        for (var i = 0; i < 3; i++)
        {
            var before = scroll.content!.anchoredPosition.y;
            // The finger goes from -200 to 150 in seven moves of 50. The content follows for 300
            // of these 350, as much as six moves.
            foreach (var frame in Enumerable.Range(0, 8))
                Point(frame == 0 ? InputKind.PointerDown : InputKind.PointerMove, frame * 50 - 200);
            Assert.Equal(300, scroll.content.anchoredPosition.y - before, 1f);
            Point(InputKind.PointerUp, 150);
            // A short pause, so that the next press falls into the glide. The distance checked
            // above holds only if that press stops the glide first.
            m_stage.Wait(0.1f);
        }
        Point(InputKind.PointerDown, 0);
        Assert.Equal(Vector2.zero, scroll.velocity);

        void Point(InputKind kind, float height)
        {
            m_stage.Engine.input.Add(new InputEvent(kind, position: new Vector2(place.x, place.y + height)));
            m_stage.Engine.Step();
        }
    }

    /// <summary>Each row's button sends its person away, or raises his level, or has him join and leave.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_second_click_is_no_answer_for_the_next_row_and_a_row_that_stays_takes_them_all(bool isLong)
    {
        var host = UISys.Mgr.ShowWindow<PeopleWindow>(false)!;
        var people = new List<Person> { new("Ann"), new("Ben"), new("Cleo"), new("Dora"), new("Emil") };
        // The buttons call whatever this variable holds when they are pressed, so a new answer
        // needs no redrawing.
        Action<Person> answer = person => people.Remove(person);
        List<Row>? rows = null;
        var template = host.FindChild("people/folk/person")!.sceneObject;
        var list = isLong ? host.CreateWidget<UIRecycleListWidget<Row>>("people") : null;
        list?.Init(people.Count, template, (row, i) => Show(row, people[i]));
        Refresh();
        m_stage.Wait(1);

        // The first click removes Ann and Ben moves up under the pointer. The second comes about a
        // tenth of a second later and must not remove him too.
        Click(times: 2);
        Assert.Equal(["Ben", "Cleo", "Dora", "Emil"], people.Select(person => person.Name));
        m_stage.Wait(0.5f);
        Click(times: 2);
        Assert.Equal(["Cleo", "Dora", "Emil"], people.Select(person => person.Name));

        m_stage.Wait(0.5f);
        answer = person => person.Level++;
        // The same person stays in place here, so all eight clicks count: level 1 becomes 9.
        Click(times: 8);
        Assert.Equal([9, 1, 1], people.Select(person => person.Level));

        answer = person => person.IsIn = !person.IsIn;
        // The first click turns "Join" into "Leave", and the second is not taken as an answer to
        // the new word. Had both counted, Cleo would be out again.
        Click(times: 2);
        Assert.Equal([true, false, false], people.Select(person => person.IsIn));

        // What was answered goes to the end.
        m_stage.Wait(0.5f);
        answer = person =>
        {
            people.Remove(person);
            people.Add(person);
        };
        Click(times: 2);
        Assert.Equal(["Dora", "Emil", "Cleo"], people.Select(person => person.Name));

        void Refresh()
        {
            if (list != null)
                list.SetItemCount(people.Count);
            else
                host.Fill(ref rows, people, host.FindChild("people/folk")!, Show, template);
        }

        void Show(Row row, Person person)
        {
            row.FindChildComponent<Text>("name")!.text = $"{person.Name}, level {person.Level}";
            row.FindChildComponent<Text>("button/words")!.text = person.IsIn ? "Leave" : "Join";
            var button = row.FindChildComponent<Button>("button")!;
            // Rows are reused for other people. Without this, one press would also answer for
            // those the row showed before.
            button.onClick.RemoveAllListeners();
            button.onClick.AddListener(() =>
            {
                answer(person);
                Refresh();
            });
        }

        // Always in the place of the first row, as fast as a hand can.
        void Click(int times)
        {
            // Picked by height, since reused rows needn't stand in the order of their nodes; the
            // hidden template is left out.
            var first = host.FindChild("people/folk")!.Where(static row => row.sceneObject.activeSelf).MaxBy(static row => row.position.y)!;
            var button = (RectTransform)first.Find("button")!;
            // Taken once, before the loop: later clicks go to the same spot, whoever's row has
            // come there.
            var at = UISys.Mgr.Camera.WorldToScreenPoint(button.TransformPoint(button.rect.center));
            for (var i = 0; i < times; i++)
            {
                m_stage.Click(new Vector2(at.x, at.y));
                m_stage.Wait(0.08f);
            }
        }
    }

    private sealed class Person(string name)
    {
        public string Name => name;
        public int Level = 1;
        public bool IsIn;
    }

    private sealed class Row : UILoopItemWidget;

    private class TestPage : ChildPageBase
    {
        public readonly List<(int, int)> Shown = [];

        public override void OnPageShowed(int oldShowType, int newShowType) => Shown.Add((oldShowType, newShowType));
    }

    private sealed class PageA : TestPage;

    private sealed class PageB : TestPage;

    private sealed class PeopleWindow : UIWindow;

    private sealed class HostWindow : UIWindow
    {
        /// <summary>
        /// Set in OnCreate, thus before ShowWindow hands the window to the test.
        /// </summary>
        public SwitchPageMgr Pages = null!;

        protected override void OnCreate() => Pages = new SwitchPageMgr(FindChild("tabs")!, FindChild("pages")!, this);
    }
}
