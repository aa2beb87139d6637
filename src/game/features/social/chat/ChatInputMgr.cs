/*
 * Keeps a message in two forms: the field holds readable words, and m_showInfoToSenderDic maps the
 * words of a link to its code. A change of the field reaches OnInputChange, which encodes and
 * filters the text and draws it on the label, while GetInputInfo gives the encoded text for
 * sending. Links enter the dictionary through AddInput or SetInpute and leave it when their words
 * vanish or ClearData runs.
 */
using System.Text.RegularExpressions;

namespace Holm.Game;

/// <summary>Stands behind a field for messages: a label shows its text with faces, and links are typed as their words and sent as their codes.</summary>
public sealed partial class ChatInputMgr
{
    private const int Length = 50,
        EnglishLength = 240;

    private readonly InputField m_chatInput;
    private readonly RichTextItem m_inputRichText;
    private readonly Dictionary<string, string> m_showInfoToSenderDic = [];
    private readonly float m_inputTextStartX;
    private readonly int m_inputChatLength;

    public ChatInputMgr(InputField input, RichTextItem richText)
    {
        (m_chatInput, m_inputRichText) = (input, richText);
        var isEnglish = LocalizationManager.Instance.CurrentLanguageType == LocalizationManager.ResLanguageType.RES_LANGUAGE_TYPE_EN;
        input.characterLimit = m_inputChatLength = isEnglish ? EnglishLength : Length;
        input.onValueChanged.AddListener(OnInputChange);
        m_inputTextStartX = richText.rectTransform.anchoredPosition.x;
    }

    public bool OnlyOneLine { get; set; } = true;
    public float LineWidth { get; set; } = 350;

    /// <summary>
    /// Matches only a text that is one link from end to end, such as "[1|Sword|5|2|0|77]".
    /// </summary>
    [GeneratedRegex(@"^\[\d+\|.+\|\d+\|\d+\|\d+\|\d+]$")]
    private static partial Regex LinkCode { get; }

    /// <summary>Begins with the text that wasn't sent, or else with the hint.</summary>
    public void InitInput(CS_CHAT_TYPE type)
    {
        m_chatInput.text = "";
        if (ChatSys.Instance.GetUnSendText(ChatInputType.Chat) is not "" and var unsent)
            SetInpute(unsent);
        else
            SetDefualtInputInfo(type);
    }

    public void SetDefualtInputInfo(CS_CHAT_TYPE type)
    {
        // The hint is drawn on the label alone; the field stays empty, so it can't be sent.
        if (ChatConfigMgr.Instance.GetChannelCfg(type) != null)
            Render(UICommonCfg.GetColorDesc("927650", G.R(TextDefine.ID_LABEL_INPUT_TIP)));
    }

    public void SetInpute(string text)
    {
        // For "[1|Sword|5|2|0|77]" the field gets "Sword". The entry must exist before the text is
        // assigned, because the assignment calls OnInputChange, which needs the code. Words with a
        // "|" inside give more than six fields, and the text then stays as it is.
        if (LinkCode.IsMatch(text) && ChatLinkParam.Split(text) is [_, var words, ..])
            (m_showInfoToSenderDic[words], text) = (text, words);
        m_chatInput.text = text;
    }

    public void ClearData(CS_CHAT_TYPE type)
    {
        m_chatInput.text = "";
        m_showInfoToSenderDic.Clear();
        // Comes last, since emptying the field draws an empty label over any hint.
        SetDefualtInputInfo(type);
    }

    public string GetInputInfo() => EncodeShowInfoToSender(m_chatInput.text);

    /// <summary>Links whose words are gone from the text are forgotten.</summary>
    public string EncodeShowInfoToSender(string showInfo)
    {
        // Goes through a copy, because entries are removed on the way.
        foreach (var (words, code) in m_showInfoToSenderDic.ToList())
        {
            // Only the first occurrence becomes the link: in "Sword or Sword" the second one stays
            // plain text.
            if (showInfo.IndexOf(words, StringComparison.Ordinal) is >= 0 and var at)
                showInfo = showInfo.Remove(at, words.Length).Insert(at, code);
            else
                m_showInfoToSenderDic.Remove(words);
        }
        return showInfo;
    }

    /// <summary>Adds a face or a link, if it fits as a whole.</summary>
    public void AddInput(string link, string showInfo)
    {
        // The limit counts the words shown, not the code: with a limit of 50 and 48 letters
        // written, 3 more are refused. The length is checked first, so a link that doesn't fit
        // leaves no entry. A face has equal link and words and needs none; a second link with the
        // same words is refused, as they could stand for only one code.
        if (
            m_chatInput.text.Length + showInfo.Length <= m_inputChatLength
            && (link == showInfo || m_showInfoToSenderDic.TryAdd(showInfo, link))
        )
            m_chatInput.text += showInfo;
    }

    private void OnInputChange(string text)
    {
        // Written back without notice, or this handler would be called again from within itself.
        if (DStringUtil.RemoveSurrogate(ref text))
            m_chatInput.SetTextWithoutNotify(text);
        Render(ChatData.Harmless(EncodeShowInfoToSender(text)));
    }

    // The end of a long line stays in sight.
    private void Render(string text)
    {
        m_inputRichText.UpdateLabel(text);
        var rect = m_inputRichText.rectTransform;
        // At a width of 400 and a LineWidth of 350 the label moves 50 to the left of its start; a
        // shorter text puts it back there. Width is read after UpdateLabel, so it belongs to the
        // new text.
        if (OnlyOneLine)
            rect.anchoredPosition = new Vector2(
                m_inputTextStartX - Math.Max(0, m_inputRichText.Width - LineWidth),
                rect.anchoredPosition.y
            );
    }
}
