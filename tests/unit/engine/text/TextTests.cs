/*
 * Measures how Text breaks, sizes and spaces its lines. Write makes a text of size 20 outside any
 * canvas, and the tests read its layout and preferred size directly, without stepping the engine.
 * Changing a property or the rectangle between two reads must therefore be enough to get a new
 * layout.
 */
namespace Holm.Engine.Tests;

public sealed class TextTests : EngineTest
{
    /// <summary>
    /// This font has to stand before s_font: static fields are set in the order they are written,
    /// and s_font takes it as its fallback.
    /// </summary>
    private static readonly Font s_chinese = Font.Load("test.cjk", FontFiles.Folder + "NotoSansSC-Black.ttf");
    private static readonly Font s_font = Font.Load("test.display", FontFiles.Folder + "LilitaOne.ttf", s_chinese);

    private static Text Write(string text, float width, float height = 1000)
    {
        var written = SceneObject.CreateRect("text").AddComponent<Text>();
        written.rectTransform.sizeDelta = new Vector2(width, height);
        written.font = s_font;
        written.fontSize = 20;
        written.text = text;
        return written;
    }

    /// <summary>
    /// A line's end is exclusive. Spaces at a break stay with the line before them, while the line
    /// feed belongs to no line, so a text that ends in one has an empty last line.
    /// </summary>
    private static string Lines(Text text) => string.Join('|', text.layout.lines.Select(line => text.text[line.start..line.end]));

    /// <summary>
    /// At a width of 60, three characters fit. A comma in fourth place may not begin a line, so it
    /// takes the character before it along. At 120, six of eight would fit and leave two behind, so
    /// the first line gives up two more.
    /// </summary>
    [Theory]
    [InlineData("one two three", 1000, "one two three")]
    [InlineData("one two three", 80, "one two |three")]
    [InlineData("one\n\ntwo\n", 1000, "one||two|")]
    [InlineData("", 100, "")]
    [InlineData("Chapters 6-10", 110, "Chapters |6-10")]
    [InlineData("a well-packed bag", 80, "a well-|packed |bag")]
    // 20 wide each: a line ends between any two, but no closing mark begins one and no opening mark ends one
    [InlineData("守护城墙的人", 60, "守护城|墙的人")]
    [InlineData("守护城，墙的人", 60, "守护|城，|墙的人")]
    [InlineData("守护（城墙）", 60, "守护|（城|墙）")]
    [InlineData("守护wall城墙", 70, "守护|wall城|墙")]
    // no last line of one or two, where three have room
    [InlineData("守护我们的城墙。", 120, "守护我们|的城墙。")]
    [InlineData("守护城墙", 40, "守护|城墙")]
    [InlineData("草原 第14波", 100, "草原 |第14波")]
    public void Breaks_lines_where_the_language_allows(string text, float width, string lines) =>
        Assert.Equal(lines, Lines(Write(text, width)));

    [Fact]
    public void Tags_change_the_look_and_take_no_room()
    {
        var plain = Write("abc", 1000);
        var tagged = Write("a<color=#FF0000>b</color><size=40>c</size>", 1000);
        Assert.Equal(tagged.text.Length, tagged.layout.characters.Count);
        // The opening colour tag is 15 characters long, so b moves from index 1 to 16 but keeps
        // its place on the line.
        Assert.Equal(plain.layout.characters[1].x, tagged.layout.characters[16].x, 2);
        Assert.Equal(2 * plain.preferredHeight, tagged.preferredHeight, 2);
        // What isn't a known tag is written out as it stands and takes room.
        Assert.True(Write("a < b <oops>", 1000).preferredWidth > plain.preferredWidth * 2);
    }

    [Fact]
    public void Characters_that_a_font_lacks_come_from_the_next_one()
    {
        Assert.True(s_font.GetCharacterInfo('城', out var info, 20));
        Assert.Equal(20, info.advance, 2);
        Assert.InRange(info.maxX - info.minX, 15, 20);
        Assert.False(s_font.GetCharacterInfo('\uE123', out _, 20));
    }

    [Fact]
    public void Marks_are_as_wide_as_the_writing_before_them()
    {
        Assert.Equal(40, Write("城…", 1000).preferredWidth, 1);
        // A second mark follows a mark and not a letter, yet it keeps the full width of 20.
        Assert.Equal(60, Write("城……", 1000).preferredWidth, 1);
        Assert.True(Write("城a…", 1000).preferredWidth < 50);
    }

    [Fact]
    public void Neighbours_are_kerned() =>
        Assert.True(Write("To", 1000).preferredWidth < Write("T", 1000).preferredWidth + Write("o", 1000).preferredWidth - 0.5f);

    [Fact]
    public void Letters_can_be_set_apart()
    {
        var text = Write("Gate", 1000);
        var narrow = text.preferredWidth;
        text.letterSpacing = 5;
        // Four letters at 5 each add 20, so the space is also added after the last one.
        Assert.Equal(narrow + 20, text.preferredWidth, 2);
    }

    [Fact]
    public void Too_long_a_line_shrinks_by_a_fifth_before_it_wraps()
    {
        var text = Write("Sunny Gate", 1000);
        text.horizontalOverflow = HorizontalOverflow.Shrink;
        var (width, height) = (text.preferredWidth, text.preferredHeight);
        text.rectTransform.sizeDelta = new Vector2(width * 0.85f, 100);
        Assert.Single(text.layout.lines);
        Assert.InRange(text.preferredHeight, height * 0.8f, height * 0.85f);
        // To fit, the line would have to shrink to about 0.7, below the limit of 0.8. It stays at
        // 0.8 and wraps, and two lines of 0.8 make 1.6 times the height.
        text.rectTransform.sizeDelta = new Vector2(width * 0.7f, 100);
        Assert.Equal(2, text.layout.lines.Count);
        Assert.Equal(height * 1.6f, text.preferredHeight, 2);
    }

    /// <summary>
    /// Two lines at size 24 would need 2 * 24 * 1.28 = 61.4 of the 60 in height, while 23 needs
    /// 58.9. With ample width a single line has the whole height to itself.
    /// </summary>
    [Fact]
    public void Best_fit_takes_the_biggest_size_at_which_all_fits()
    {
        var text = Write("守护城墙的人", 100, 60);
        text.resizeTextForBestFit = true;
        // two lines of 1.28 times the size: 23, three characters each
        Assert.Equal(2, text.layout.lines.Count);
        text.rectTransform.sizeDelta = new Vector2(1000, 60);
        Assert.Single(text.layout.lines);
    }
}
