/*
 * Runs small tour scripts against a canvas and checks what they do and how they fail. The
 * constructor places the common scene, Play runs a script to its end, and Counter writes each
 * pointer or key event it gets into a label. The scripts read that label back, so the order of
 * events shows as plain text.
 */
namespace Holm.Engine.Tests;

public sealed class TourTests : CanvasTest
{
    /// <summary>
    /// A key that goes down is written in brackets and typed text as it is, so the two can't be
    /// confused in the label.
    /// </summary>
    private sealed class Counter : Behaviour, IPointerClickHandler, IBeginDragHandler, IDragHandler, IEndDragHandler, IKeyboardHandler
    {
        public Text? label;

        public void OnPointerClick(PointerEvent e) => label!.text += "click ";

        public void OnBeginDrag(PointerEvent e) => label!.text += "drag ";

        public void OnEndDrag(PointerEvent e) => label!.text += "drop ";

        public void OnDrag(PointerEvent e) { }

        public void OnSelect() { }

        public void OnDeselect() { }

        public void OnInput(in InputEvent e)
        {
            if (e.kind == InputKind.Text)
                label!.text += e.text;
            if (e.kind == InputKind.KeyDown)
                label!.text += $"[{e.key}]";
        }
    }

    public TourTests()
    {
        var label = Place<Text>("label", 0, 0, 10, 10);
        // It is only read, and needs no font for that.
        label.enabled = false;
        Place<Image>("box", 300, 600, 100, 100).sceneObject.AddComponent<Counter>().label = label;
        Place<Image>("under", 300, 200, 100, 100).sceneObject.AddComponent<Button>();
        // Placed last at the same spot, this picture lies on top of the button and takes its
        // clicks.
        Place<Image>("over", 300, 200, 100, 100);
    }

    private Tour Play(string script)
    {
        var tour = Engine.tour = new Tour("test", script, Folder);
        tour.Admit(null);
        // The limit of 400 steps, or 40 s of engine time, keeps a tour that hangs from blocking
        // the test run; isDone is then still false.
        for (var i = 0; i < 400 && !tour.isDone; i++)
            Engine.Step(0.1f);
        return tour;
    }

    [Fact]
    public void A_tour_points_types_and_reads_like_a_player()
    {
        // The expected label shows that held and pressed keys arrive one by one without typing a
        // letter, and that a drag ends in a drop and not in a click.
        var tour = Play(
            """
            # A remark.
            wait-for canvas/box
            click box
            type "好 a"
            key LeftControl+V
            drag box 0,0
            expect-text label "click 好 a[LeftControl][V]drag drop "
            resize 400x300
            """
        );
        Assert.Equal("", tour.failure ?? "");
        Assert.True(tour.isDone && Engine.window.size == new Vector2(400, 300));
    }

    [Fact]
    public void A_cell_is_found_by_its_text_and_scrolled_to()
    {
        var list = Place<Image>("list", 0, 800, 300, 300);
        list.sceneObject.AddComponent<RectMask>();
        list.sceneObject.AddComponent<ScrollRect>().horizontal = false;
        // Rows are 2000 high and begin at -1700, so their top meets the list's top at 300 and only
        // the first three cells show. The cell of row 17 lies at -1500 and must be scrolled to
        // before a click can reach it.
        var rows = Place("rows", 0, -1700, 300, 2000, list);
        for (var i = 0; i < 20; i++)
        {
            var cell = Place("cell", 0, 1900 - 100 * i, 300, 100, rows);
            var name = Place<Text>("name", 0, 0, 10, 10, cell);
            (name.enabled, name.text) = (false, $"Row <color=red>{i}</color> of 20");
            Place<Image>("buy", 200, 0, 100, 100, cell).sceneObject.AddComponent<Counter>().label = name;
        }

        // Numbers of cells count from one, so cell:18 is row 17. Names are matched without their
        // colour tags, and the click adds a word to that cell's label alone. Rows end at 19, which
        // is why row 20 must be missing.
        var tour = Play(
            """
            note cell:18
            click "cell[Row 17 *]/buy"
            expect cell:18 changed
            expect cell:18 = 17
            expect-count cell[*click] 1
            expect-no [Row 20*]
            """
        );
        Assert.Equal("", tour.failure ?? "");
        Assert.True(tour.isDone);
    }

    [Theory]
    [InlineData("expect-no box", "there is canvas/box")]
    [InlineData("click *er", "2 nodes are called")]
    [InlineData("expect label +1", "note label")]
    [InlineData("expect label > 1", "it is \"\"")]
    [InlineData("click under", "over lies over it")]
    [InlineData("click nothing", "'nothing' isn't there")]
    [InlineData("expect-text label \"x\"", "it says \"\"")]
    [InlineData("shot one", "no screen")]
    public void A_step_that_fails_ends_the_tour_with_its_line_and_reason(string step, string reason)
    {
        var tour = Play($"wait 0.1\n{step}\nclick box");
        Assert.StartsWith($"test:2: {step}: ", tour.failure);
        Assert.Contains(reason, tour.failure);
        Assert.Equal(1, Engine.Run());
    }

    [Fact]
    public void A_line_that_cannot_be_meant_is_refused_before_the_tour_begins() =>
        Assert.Contains("test:2: jump", Play("click nothing\njump").failure);
}
