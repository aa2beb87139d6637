/*
 * Builds windows from XML templates written to a temporary folder and checks the scene objects
 * that come out. Create writes a style sheet, a reusable Row part and the test's own markup,
 * mounts the folder and instantiates the window under the canvas. The tests then look objects up
 * by name and compare their components, or expect an exception whose message starts with the place
 * of the mistake. The text lookup in Templates is static, so it is cleared after a test along with
 * the folder.
 */
namespace Holm.Engine.Tests;

public sealed class TemplateTests : CanvasTest
{
    private readonly string m_folder = Directory.CreateTempSubdirectory("holm-templates").FullName;

    public override void Dispose()
    {
        Directory.Delete(m_folder, true);
        Templates.texts = null;
        base.Dispose();
    }

    private void Write(string name, string xml) => File.WriteAllText(Path.Combine(m_folder, name + ".xml"), xml);

    /// <summary>
    /// Searches by name at any depth below the window. A missing name is not reported in words: the
    /// lookup is dereferenced at once and fails there.
    /// </summary>
    private T Find<T>(SceneObject window, string name)
        where T : class => window.transform.FindDeep(name)!.sceneObject.GetComponent<T>()!;

    /// <summary>
    /// The style and part files are on disk before Mount. Mount runs in here too, so the error test
    /// catches what is thrown while mounting as well as while creating.
    /// </summary>
    private SceneObject Create(string xml)
    {
        Write(
            "styles",
            """
            <Styles>
              <Font name="text" file="NotoSansSC-Black.ttf"/>
              <Color name="gold" value="#FFCC00"/>
              <Style name="Window" anchor="fill"/>
              <Style name="Text" fontSize="20" color="gold"/>
              <Style name="title" fontSize="40" outlineWidth="6"/>
              <Style name="label" anchor="fill"/>
              <Style name="button" like="title"/>
            </Styles>
            """
        );
        Write(
            "Row",
            """
            <Part>
              <Param name="label" value="?"/><Param name="count" value=""/>
              <Image size="100 20"><Text name="label" text="{label}"/><Text name="count" if="{count}" text="{count}"/><Content/></Image>
            </Part>
            """
        );
        Write("Test", xml);
        Templates.Mount(m_folder, FontFiles.Folder);
        return Templates.Create("Test", Canvas.transform);
    }

    [Fact]
    public void Attributes_styles_and_places_reach_the_components()
    {
        // Only Common.Ok has a translation; for other texts the lookup gives null and the markup's
        // own text is kept, as with the button's 7.
        Templates.texts = name => name == "Common.Ok" ? "Confirm" : null;
        var window = Create(
            """
            <Window>
              <Text name="title" style="title" fontSize="20" anchor="top-left" pivot="top-left" x="10" y="-5" align="left" text="Common.Ok"/>
              <Panel name="back" anchor="fill" margin="10 20 30 40" alpha="0.5"/>
              <Toggle name="skip" size="50 50" onMark="mark"><Image name="mark" active="no"/></Toggle>
              <Button name="ok" size="200 100" text="7"/>
            </Window>
            """
        );
        Engine.Step();
        // The gold colour comes from the style called Text, which applies by element name; the
        // title style sets no colour.
        var title = Find<Text>(window, "title");
        Assert.Equal(
            ("Confirm", TextAnchor.MiddleLeft, Color.Parse("FFCC00"), 3f),
            (title.text, title.alignment, title.color, title.outlineWidth)
        );
        // The title was given no size, so its width follows from its text.
        Assert.Equal(title.preferredWidth, title.rectTransform.rect.width, 2);
        // Positions count from the middle of the 750 x 1334 canvas: -375 + 10 = -365 and 667 - 5 =
        // 662.
        Assert.Equal((-365f, 662f), (title.transform.localPosition.x, title.transform.localPosition.y));
        // The margin reads left, top, right, bottom, so 10 20 30 40 gives a lower left offset of
        // (10, 40) and an upper right one of (-30, -20).
        var back = Find<Image>(window, "back");
        Assert.Equal(
            (new Vector2(10, 40), new Vector2(-30, -20), 0.5f),
            (back.rectTransform.offsetMin, back.rectTransform.offsetMax, back.GetComponent<CanvasGroup>()!.alpha)
        );
        // The mark starts inactive and is tied to the toggle by name through onMark, so switching
        // the toggle on must show it.
        Find<Toggle>(window, "skip").isOn = true;
        Assert.True(Find<Image>(window, "mark").sceneObject.activeSelf);
        Assert.Equal("7", Find<Text>(Find<Button>(window, "ok").sceneObject, "text").text);
    }

    [Fact]
    public void A_part_is_filled_in_where_it_is_used()
    {
        var window = Create(
            """
            <Window>
              <Use template="Row" name="first" label="gold" count="12" size="300 40"/>
              <Use template="Row"><Text name="inside" text="{0} left"/></Use>
            </Window>
            """
        );
        // The size given at the place of use wins over the part's own 100 x 20.
        var first = Find<Image>(window, "first");
        Assert.Equal(
            (300f, "gold", "12"),
            (first.rectTransform.rect.width, Find<Text>(first.sceneObject, "label").text, Find<Text>(first.sceneObject, "count").text)
        );
        // Without a name the object is called after its element, Image. Its count is empty, so the
        // conditional text is not created, and {0}, which is no parameter of the part, stays as
        // written.
        var second = window.transform.Find("Image")!;
        Assert.Null(second.Find("count"));
        Assert.Equal("{0} left", second.Find("inside")!.GetComponent<Text>()!.text);
    }

    /// <summary>
    /// The column is that of the element's name, just after the bracket, even when the bad
    /// attribute stands on the next line. In the last case the closing name begins at column 9, and
    /// only the start of the message is compared.
    /// </summary>
    [Theory]
    [InlineData("<Window>\n<Text\n fontsize=\"3\"/></Window>", "Test.xml(2,2): a Text has no 'fontsize'")]
    [InlineData("<Window>\n<Text fontSize=\"big\"/></Window>", "Test.xml(2,2): 'big' is not a number")]
    [InlineData("<Window>\n<Text style=\"none\"/></Window>", "Test.xml(2,2): there is no style 'none'")]
    [InlineData("<Window>\n\n<Toggle onMark=\"none\"/></Window>", "Test.xml(3,2): there is no SceneObject 'none' to refer to")]
    [InlineData("<Window>\n<Text></Window>", "Test.xml(2,9): ")]
    public void Errors_name_file_and_line(string xml, string message) =>
        Assert.StartsWith(message, Assert.ThrowsAny<Exception>(() => Create(xml)).Message);
}
