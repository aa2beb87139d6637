/*
 * Checks where layout groups put their children and how big they make them. Each test builds a
 * small tree with Place, lets Engine.Step or a forced rebuild do the layout, and compares the
 * result with numbers worked out by hand. Some then change the tree and step again, to see that
 * the layout follows.
 */
namespace Holm.Engine.Tests;

public sealed class LayoutTests : CanvasTest
{
    [Fact]
    public void Children_line_up_and_follow_what_changes()
    {
        var row = Place<HorizontalLayoutGroup>("row", 0, 0, 300, 100);
        row.spacing = 10;
        row.padding = new Padding(20, 20, 0, 0);
        row.childAlignment = TextAnchor.MiddleLeft;
        var items = Enumerable.Range(0, 4).Select(i => Place($"{i}", 0, 0, 40, 50, row)).ToArray();
        items[3].sceneObject.AddComponent<LayoutElement>().ignoreLayout = true;
        Engine.Step();
        // Padding of 20, then 40 wide and 10 apart; the fourth is left out by the row and by this
        // check.
        AssertLeft(items, 20, 70, 120);
        // Half the row's height less half the child's: its lower edge lies 25 above the row's.
        Assert.Equal(25, items[0].localPosition.y + 50 - 25, 2);

        items[0].sceneObject.SetActive(false);
        Engine.Step();
        AssertLeft(items[1..], 20, 70);

        items[0].sceneObject.SetActive(true);
        items[0].SetAsLastSibling();
        items[1].sizeDelta = new Vector2(60, 50);
        Engine.Step();
        // The first in line is now 60 wide: 20 + 60 + 10 = 90.
        AssertLeft([items[1], items[2], items[0]], 20, 90, 140);

        row.childAlignment = TextAnchor.MiddleRight;
        Engine.Step();
        // 60 + 40 + 40 and two gaps make 160; they end at 300 - 20 = 280 and so begin at 120.
        AssertLeft([items[1], items[2], items[0]], 120, 190, 240);
    }

    [Fact]
    public void Flexible_children_share_what_is_left()
    {
        var column = Place<VerticalLayoutGroup>("column", 0, 0, 100, 400);
        column.childControlHeight = true;
        var (one, two) = (Place<LayoutElement>("one", 0, 0, 100, 10, column), Place<LayoutElement>("two", 0, 0, 100, 10, column));
        one.preferredHeight = 100;
        two.preferredHeight = 0;
        one.flexibleHeight = 1;
        two.flexibleHeight = 2;
        Engine.Step();
        // Of 400, 100 are preferred; the other 300 are shared 1 to 2, which gives 100 + 100 and 0
        // + 200.
        Assert.Equal(200, ((RectTransform)one.transform).rect.height, 2);
        Assert.Equal(200, ((RectTransform)two.transform).rect.height, 2);
    }

    [Fact]
    public void A_flexible_child_makes_room_again()
    {
        var row = Place<HorizontalLayoutGroup>("row", 0, 0, 300, 100);
        var (small, wide) = (Place("small", 0, 0, 100, 50, row), Place<LayoutElement>("wide", 0, 0, 150, 50, row));
        wide.flexibleWidth = 1;
        // The 300 it got while alone must not count as its need, or it would not shrink to 200 for
        // the small one.
        foreach (var (isThere, expected) in new[] { (false, 300f), (true, 200), (false, 300) })
        {
            small.sceneObject.SetActive(isThere);
            Engine.Step();
            Assert.Equal(expected, ((RectTransform)wide.transform).rect.width, 2);
        }
    }

    [Fact]
    public void Content_grows_with_its_text_at_once()
    {
        var box = Place<VerticalLayoutGroup>("box", 0, 0, 100, 10);
        box.padding = new Padding(5, 5, 5, 5);
        box.childControlWidth = box.childControlHeight = true;
        box.sceneObject.AddComponent<ContentSizeFitter>().fitHeight = true;
        var text = Place<Text>("text", 0, 0, 10, 10, box);
        text.font = Font.Load("test.cjk", FontFiles.Folder + "NotoSansSC-Black.ttf");
        text.fontSize = 20;
        text.text = "守护城墙的人";
        LayoutRebuilder.ForceRebuildLayoutImmediate((RectTransform)box.transform);
        // 90 wide: four letters of 20, then two
        Assert.Equal(90, text.rectTransform.rect.width, 2);
        // Padding of 5 above and below, and two lines of 25.6: 61.2.
        Assert.Equal(10 + 2 * 25.6f, ((RectTransform)box.transform).rect.height, 2);
    }

    [Fact]
    public void Cells_fill_row_by_row()
    {
        var grid = Place<GridLayoutGroup>("grid", 0, 0, 230, 300);
        (grid.cellSize, grid.spacing) = (new Vector2(100, 50), new Vector2(10, 5));
        var items = Enumerable.Range(0, 3).Select(i => Place($"{i}", 0, 0, 1, 1, grid)).ToArray();
        Engine.Step();
        // Two cells and a gap take 210 of the 230, so the third starts a new row, 50 + 5 lower.
        AssertLeft(items, 0, 110, 0);
        Assert.Equal(items[0].localPosition.y - 55, items[2].localPosition.y, 2);
        Assert.Equal(105, grid.preferredHeight);
    }

    /// <summary>
    /// Compares left edges, measured from the parent's. Positions run from pivot to pivot, so the
    /// rect.x of both is taken in: for a child of 40 in a row of 300, -110 - 20 + 150 = 20.
    /// </summary>
    private static void AssertLeft(RectTransform[] items, params float[] expected)
    {
        for (var i = 0; i < expected.Length; i++)
        {
            var parent = (RectTransform)items[i].parent!;
            Assert.Equal(expected[i], items[i].localPosition.x + items[i].rect.x - parent.rect.x, 2);
        }
    }
}
