/*
 * Shows web pages inside the game's own windows by drawing what an address answers as text and
 * questions. PanelWebView takes method names with untyped arguments, creates a WebPageWidget on
 * Init and forwards later calls to it. The widget loads an address, rebuilds its questions from
 * the answer and, on send, passes the chosen numbers to the next address, whose answer goes the
 * same way. Each WebQuestionItem holds one choice and marks it on its WebAnswerItems.
 */
namespace Holm.Game;

/// <summary>The desktop's web view: a <see cref="WebPageWidget"/> in the uppermost window, within the margins.</summary>
public sealed class PanelWebView : IPlatformWebView
{
    // A window that is just opening has no place among the others yet.
    private static UIWindow? s_opener;

    private WebPageWidget? m_page;

    /// <summary>
    /// Has to name the same methods that Call handles.
    /// </summary>
    public bool Has(string method) => method is "Init" or "SetMargins" or "SetVisibility" or "LoadURL" or "Destroy";

    public void Call(string method, params object[] args)
    {
        // A window set by OpenOver goes before the top one. With neither, no page is made and
        // later calls end at the check below.
        if (method == "Init" && (s_opener ?? UISys.Mgr.GetCurTopWindow()) is { } host)
            m_page = host.CreateWidgetByType<WebPageWidget>(host.transform);
        if (m_page is not { IsCreated: true } page)
            return;
        // A case needs the exact number and types of arguments: margins passed as floats match
        // nothing and are ignored.
        switch (method, args)
        {
            case ("SetMargins", [int left, int top, int right, int bottom]):
                // Margins count inwards from the edges, points from the lower left. On a screen of
                // 1920 by 1080, the margins 100, 50, 200, 80 give the points (100, 80) and (1720,
                // 1030).
                page.Cover(new Vector3(left, bottom, 0), new Vector3(Screen.width - right, Screen.height - top, 0));
                break;
            case ("SetVisibility", [bool isVisible]):
                page.Show(isVisible);
                break;
            case ("LoadURL", [string url]):
                page.Load(url);
                break;
            case ("Destroy", _):
                page.Destroy();
                break;
        }
    }

    /// <summary>Opens a page over a part of a window.</summary>
    public static void OpenOver(UIWindow window, RectTransform area, string url)
    {
        // The window may not be laid out yet, and the corners read below would then be out of
        // date.
        LayoutRebuilder.ForceRebuildLayoutImmediate(window.transform);
        Span<Vector3> corners = stackalloc Vector3[4];
        area.GetWorldCorners(corners);
        // Corners 0 and 2 are the lower left and the upper right, which are enough for a
        // rectangle.
        var (low, high) = (UISys.Mgr.Camera.WorldToScreenPoint(corners[0]), UISys.Mgr.Camera.WorldToScreenPoint(corners[2]));
        // Set just for the length of the call below, so Init has to arrive within it; a later Init
        // would use the top window.
        s_opener = window;
        DWebView.OpenWebView((int)low.x, (int)(Screen.height - high.y), (int)(Screen.width - high.x), (int)low.y, url);
        s_opener = null;
    }
}

/// <summary>
/// Shows what an address answers: plain text, or a JSON object with a text ("info"), "questions" (each a "text" and "answers") and the
/// address ("action") that is sent the numbers of the chosen answers. What that answers is the next page.
/// </summary>
[Template("WebPageWidget")]
public sealed partial class WebPageWidget : UIWindowWidget
{
    private const int MostLetters = 8000,
        MostQuestions = 20;

    // Nobody asks for a page again.
    private const int Patience = 15;

    private List<WebQuestionItem>? m_questions;
    private string m_action = "";

    /// <summary>Takes the place between two points of the screen.</summary>
    public void Cover(Vector3 low, Vector3 high)
    {
        // Size and position count in the parent's units, so both points are converted first. From
        // (-400, -300) to (400, 100) makes a size of 800 by 400 around (0, -100).
        var (from, to) = (Local(low), Local(high));
        ((RectTransform)transform).sizeDelta = new Vector2(to.x - from.x, to.y - from.y);
        transform.localPosition = new Vector3((from.x + to.x) / 2, (from.y + to.y) / 2, 0);

        Vector3 Local(Vector3 point) => transform.parent!.InverseTransformPoint(UISys.Mgr.Camera.ScreenToWorldPoint(point));
    }

    public void Load(string url, WebForm? form = null) => DHttpRequest.Request(url, form, OnLoaded, Patience, false);

    protected override void OnCreate()
    {
        // The text comes from outside, so tags in it are shown as letters and not applied.
        m_textPage.supportRichText = false;
        m_btnSend.sceneObject.SetActive(false);
    }

    private void OnLoaded(CSMsgResult result, string? text)
    {
        // The answer may arrive after the page is gone.
        if (!IsCreated)
            return;
        text = result == CSMsgResult.NoError ? text ?? "" : G.R(Texts.Social.BadLink);
        // Only text whose first character is a brace is parsed. If parsing fails or "info" is
        // missing, the text is shown as it came.
        var page = text.StartsWith('{') ? DJson.Deserialize(text) : null;
        text = page?.GetStringDataByKey("info") ?? text;
        m_textPage.text = text[..Math.Min(text.Length, MostLetters)];

        var questions = page?.GetJsonDataByKey("questions");
        // Going through 0 drops the last page's items; a kept one would carry its old Chosen over,
        // since Init doesn't reset it.
        AdjustIconNum(ref m_questions, 0, m_tfPage);
        AdjustIconNum(ref m_questions, Math.Min(questions?.ArrayCount ?? 0, MostQuestions), m_tfPage);
        foreach (var (index, item) in m_questions.Index())
            item.Init(questions!.GetJsonDataByIndex(index) ?? new DJsonData());
        // Without an action the button stays hidden, which makes this the last page.
        m_action = page?.GetStringDataByKey("action") ?? "";
        m_btnSend.sceneObject.SetActive(m_action != "");
        m_btnSend.transform.SetAsLastSibling();
    }

    private void OnClickSendBtn()
    {
        // A page without questions passes this check and sends empty text. The list exists by now,
        // as the button is hidden until OnLoaded has filled it.
        if (m_questions!.Exists(static question => question.Chosen < 0))
        {
            UIManager.ShowTipMsg(Texts.Login.AnswerAll);
            return;
        }
        var form = new WebForm();
        // Answers count from 0, in the order of the questions: the first answer, then the third,
        // gives "0,2".
        form.Add("answers", string.Join(',', m_questions.Select(static question => question.Chosen)));
        Load(m_action, form);
    }
}

[Template("WebQuestionItem")]
public sealed partial class WebQuestionItem : UIWindowWidget
{
    private const int MostAnswers = 3;

    private List<WebAnswerItem>? m_answers;

    /// <summary>Below 0 until there is an answer.</summary>
    public int Chosen { get; private set; } = -1;

    public void Init(DJsonData question)
    {
        m_textQuestion.text = question.GetStringDataByKey("text") ?? "";
        var answers = question.GetJsonDataByKey("answers");
        AdjustIconNum(ref m_answers, Math.Min(answers?.ArrayCount ?? 0, MostAnswers), m_tfAnswers);
        foreach (var (index, item) in m_answers.Index())
        {
            item.Init(answers!.GetStringDataByIndex(index) ?? "");
            // Each turn of the loop has its own index, so a click keeps the number of its own
            // answer.
            item.BindClickEvent(_ => Choose(index));
        }
    }

    private void Choose(int answer)
    {
        Chosen = answer;
        // Goes through all answers, so that the earlier choice loses its mark.
        foreach (var (index, item) in m_answers!.Index())
            item.SetState(index == answer);
    }
}

[Template("WebAnswerItem")]
public sealed partial class WebAnswerItem : UIEventItem<WebAnswerItem>
{
    public void Init(string words) => m_textAnswer.text = words;

    public void SetState(bool isChosen) => m_goChosen.SetActive(isChosen);
}
