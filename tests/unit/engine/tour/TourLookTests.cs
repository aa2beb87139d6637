/*
 * Places single texts, buttons and pictures on a canvas and checks which flaws TourLook reports
 * for them. Look steps the engine once, so that everything is laid out, and returns the findings
 * as lines that end with the kind of flaw in brackets. An empty string means that nothing was
 * found.
 */
namespace Holm.Engine.Tests;

public sealed class TourLookTests : CanvasTest
{
    private static readonly Font s_chinese = Font.Load("look.cjk", FontFiles.Folder + "NotoSansSC-Black.ttf");
    /// <summary>
    /// Its fallback is set one line earlier, as static fields are set in written order; swapped,
    /// this font would get null.
    /// </summary>
    private static readonly Font s_font = Font.Load("look.display", FontFiles.Folder + "LilitaOne.ttf", s_chinese);

    private Text Write(string words, float x, float y, float width, float height, Component? parent = null)
    {
        var text = Place<Text>("words", x, y, width, height, parent);
        text.font = s_font;
        text.fontSize = 20;
        text.text = words;
        text.raycastTarget = false;
        return text;
    }

    private void Press(float x, float y, float width, float height) =>
        Place<Image>("button", x, y, width, height).sceneObject.AddComponent<Button>();

    private string Look()
    {
        Engine.Step();
        return string.Join('\n', TourLook.FindFlaws(isChinese: false));
    }

    /// <summary>
    /// One line may be higher than its box, so a height of 10 passes. The longer text wraps at 100
    /// wide and needs more than 24 in height, but fits in 80. Chinese writing counts as a flaw
    /// because Look asks for another language.
    /// </summary>
    [Theory]
    [InlineData("Take all", 100, 100, 24, "")]
    [InlineData("Take all", 100, 100, 10, "")]
    [InlineData("Take all that there is", 100, 100, 24, "(overflow)")]
    [InlineData("Take all that there is", 100, 100, 80, "")]
    [InlineData("Take all", 700, 100, 24, "(offscreen)")]
    [InlineData("领取", 100, 100, 24, "(chinese)")]
    public void A_text_has_to_fit(string words, float x, float width, float height, string flaw)
    {
        Write(words, x, 100, width, height);
        // Only the last word of the report is compared. Splitting an empty report gives one empty
        // string, which matches the cases without a flaw.
        Assert.Equal(flaw, Look().Split(' ')[^1]);
    }

    [Theory]
    [InlineData(100, 44, "")]
    [InlineData(100, 40, "(small)")]
    [InlineData(720, 44, "(offscreen)")]
    public void A_button_has_to_be_reached(float x, float width, string flaw)
    {
        Press(x, 100, width, 60);
        Assert.Equal(flaw, Look().Split(' ')[^1]);
    }

    /// <summary>
    /// The texture is 100 by 100. Doubled both ways it is blurred, but a picture that is stretched
    /// in width alone, to 200 by 40, passes.
    /// </summary>
    [Theory]
    [InlineData(100, 100, "")]
    [InlineData(200, 200, "(blurred)")]
    [InlineData(200, 40, "")]
    public void A_picture_has_to_be_as_fine_as_its_place(float width, float height, string flaw)
    {
        Place<Image>("picture", 100, 100, width, height).sprite = Sprite.Of(new Texture(100, 100));
        Assert.Equal(flaw, Look().Split(' ')[^1]);
    }

    [Fact]
    public void Texts_may_overlap_only_with_a_picture_between_them_or_where_it_is_meant()
    {
        // Order of placing is order of drawing, so the panel covers the first text before the
        // second is drawn. Their rectangles share most of their area, and once the panel is
        // disabled nothing parts them.
        Write("Under", 100, 100, 100, 24);
        var panel = Place<Image>("panel", 0, 0, 300, 300);
        var over = Write("Over", 110, 104, 100, 24);
        Assert.Equal("", Look());

        panel.enabled = false;
        Assert.Equal("canvas/words \"Over\" lies on canvas/words \"Under\" (overlap)", Look());

        // It is enough to mark one of the two texts as meant.
        over.sceneObject.AddComponent<MeantLook>().meant = Flaws.Overlap;
        Assert.Equal("", Look());
    }

    [Fact]
    public void A_mask_may_cut_a_text_only_where_it_scrolls()
    {
        var mask = Place("mask", 100, 100, 200, 100);
        mask.sceneObject.AddComponent<RectMask>();
        // The text starts 12 below the mask's lower edge and is 24 high, so half of it is cut.
        Write("Half of it", 0, -12, 200, 24, mask);
        Assert.Contains("cut off by 'mask'", Look());

        mask.sceneObject.AddComponent<ScrollRect>().movementType = MovementType.Unrestricted;
        Assert.Equal("", Look());
    }

    /// <summary>
    /// A numbered placeholder and a bare id with its number count as unfilled. The last case has a
    /// name in braces, and id:20 only as the tail of a longer word, and neither is reported.
    /// </summary>
    [Theory]
    [InlineData("Level {0}", true)]
    [InlineData("id:20010081", true)]
    [InlineData("Paid:20 {gold}", false)]
    public void A_text_without_its_value_or_row_is_found(string words, bool isFound)
    {
        Write(words, 100, 100, 300, 24);
        Assert.Equal(isFound, TourLook.FindUnfilled() is not null);
    }
}
