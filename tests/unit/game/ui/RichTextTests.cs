/*
 * Checks that two text components turn markup into pictures and into links that can be clicked.
 * Each test gets a fresh stage with one window that holds both, sets a text, lets frames run, then
 * looks at the pictures or clicks at caret places. The stage is disposed before the exceptions are
 * checked, so those thrown while closing count too.
 */
namespace Holm.Game.Tests.UI;

/// <summary>Texts with pictures and links in them.</summary>
public sealed class RichTextTests : IDisposable
{
    private readonly UIStage m_stage = new(
        (
            "TextWindow",
            "<Window><RichText name=\"rich\" size=\"600 200\" fontSize=\"20\"/><Hyperlinks name=\"links\" size=\"600 60\" y=\"-300\" align=\"left\"/></Window>"
        )
    );
    private readonly UIWindow m_window = UISys.Mgr.ShowWindow<TextWindow>(false)!;

    public void Dispose()
    {
        m_stage.Dispose();
        Assert.Empty(m_stage.Exceptions);
    }

    [Fact]
    public void Pictures_stand_where_their_names_were()
    {
        RichTextCfgHelper.AddExpressData("[test-face]", "", "faces/laugh", 2);
        // The last number orders the frames, not the order of adding: smile (1) is seen first,
        // laugh (2) after a further 0.16 seconds.
        RichTextCfgHelper.AddExpressData("[test-face]", "", "faces/smile", 1);
        var rich = m_window.FindChildComponent<RichTextItem>("rich")!;
        rich.text = "Pay [icon_items/gold] 5 [now] [icon_nonsense] [test-face]";
        m_stage.Wait(0.05f);

        var pictures = rich.transform.Select(child => child.GetComponent<Image>()!).Where(image => image.isActiveAndEnabled).ToArray();
        // Of four brackets two become pictures: the unknown icon gets none, and [now] stays in the
        // text.
        Assert.Equal(["items/gold", "faces/smile"], pictures.Select(image => image.sprite!.name));
        Assert.InRange(pictures[0].transform.localPosition.x, -290, pictures[1].transform.localPosition.x - 60);
        Assert.Contains("[now]", ((Text)rich).text);
        m_stage.Wait(0.16f);
        Assert.Equal("faces/laugh", pictures[1].sprite!.name);

        // No step follows, so the setter itself has to reuse the first picture and switch off the
        // spare one.
        rich.text = "[icon_items/diamond]";
        Assert.Equal(("items/diamond", false), (pictures[0].sprite!.name, pictures[1].isActiveAndEnabled));
    }

    [Fact]
    public void Links_are_hit_where_their_words_stand()
    {
        var (link, followed) = (new Link(), new List<string>());
        var text = m_window.FindChildComponent<ZavHyperlinkText>("links")!;
        text.raycastTarget = true;
        text.onHrefClick.AddListener(followed.Add);
        // An href with a space makes no link, and its tags stay among the shown letters.
        text.SetLinkInfo("Go <a href=shop>there</a> or <a href=a b>not</a>, or <a href=bag>back</a>.", link);
        m_stage.Engine.Step();

        // Places in the shown text: 1 is in "Go", 5 in "there", 12 is the "<" of the tag that
        // stayed, and 36 the "b" of "back" (12 + 12 + 3 + 4 + 5).
        foreach (var at in (int[])[1, 5, 12, 36])
        {
            var place = text.transform.TransformPoint(text.GetCaret(at).foot + new Vector2(3, 10));
            var pixel = UISys.Mgr.Camera.WorldToScreenPoint(place);
            m_stage.Click(new Vector2(pixel.x, pixel.y));
        }
        Assert.Equal(["shop", "bag"], followed);
        Assert.Equal(["shop", "click", "bag", "click"], link.Calls);
    }

    private sealed class TextWindow : UIWindow;

    private sealed class Link : IZavLinkParam
    {
        public readonly List<string> Calls = [];

        public void InitParam(string strFormat, object? parmValue) => Calls.Add(strFormat);

        public string GetText() => "";

        public void LinkOnClick() => Calls.Add("click");
    }
}
