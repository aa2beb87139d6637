/*
 * Connects the input field with ChatSys. The button and the return key lead to Send, which looks
 * at the partner, the messages left and the price; SendMsg then checks length, repetition and
 * pause and passes the message on. The field is cleared only in OnSent, the callback of the
 * request, so a failed message isn't lost. SetChannel has to come before UpdateChatInfo, because
 * hint, price and target depend on the values it stores.
 */
namespace Holm.Game;

/// <summary>The bar in which messages are written. A text stays in it until the server has taken it.</summary>
[Template("ChatUI/m_itemInput")]
public sealed partial class ChatInputWidget : UIWindowWidget
{
    /// <summary>
    /// MostBytes limits the encoded text in UTF-8, where a link counts with its whole code. 50
    /// letters of three bytes take only 150, but the codes of a few links can go beyond 255.
    /// </summary>
    private const int m_comCd = 3,
        MostBytes = 255;

    // Seconds that each channel has still to wait.
    private readonly Dictionary<CS_CHAT_TYPE, int> m_chanelCurCdDict = [];
    private ChatInputMgr m_chatInputMgr = null!;
    private GameTimer? m_cdTimer;
    private CS_CHAT_TYPE m_curChannel;
    private ulong m_roleId;
    private uint m_worldID;
    private uint m_uin;
    /// <summary>
    /// Null until the first update, so that the first comparison differs and sets up both texts.
    /// </summary>
    private bool? m_isTyping;

    private static ChatSys Chat => ChatSys.Instance;

    /// <summary>What the next message to the world costs; null while it is free, or none is left.</summary>
    private static LadderPriceConfig? Price =>
        Chat is { LeftWorldChatNum: < 1, LeftWorldChatCostNum: > 0 }
            ? LadderPriceCfgMgr.Instance.GetLadderPriceCfg(
                ChatConfigMgr.Instance.GetChatParam(ChatParam.WorldPrice),
                Chat.WorldChatCostNum + 1
            )
            : null;

    /// <summary>
    /// Only stores the target; the hint and the button are refreshed by UpdateChatInfo and SetHorn.
    /// </summary>
    public void SetChannel(CS_CHAT_TYPE channel, ulong roleId, uint worldID, uint uin)
    {
        m_curChannel = channel;
        m_roleId = roleId;
        m_worldID = worldID;
        m_uin = uin;
    }

    /// <summary>What is half written.</summary>
    public string Draft => m_inputChat.text;

    public void SetActive(bool isActive) => Show(isActive);

    public void UpdateChatInfo(bool showInput)
    {
        SetActive(showInput);
        if (!showInput)
            return;
        m_chatInputMgr.InitInput(m_curChannel);
        m_inputChat.ActivateInputField();
    }

    /// <summary>
    /// Does nothing while there is text, or the hint would be drawn over it on the label.
    /// </summary>
    public void SetDefaultInputInfo()
    {
        if (m_chatInputMgr.GetInputInfo() == "")
            m_chatInputMgr.SetDefualtInputInfo(m_curChannel);
    }

    /// <summary>Writes on the button what sending costs.</summary>
    public void SetHorn(CS_CHAT_TYPE channelType)
    {
        var price = channelType == CS_CHAT_TYPE.CS_CHAT_WORLD ? Price : null;
        m_imgKuaFuHorn.sceneObject.SetActive(price != null);
        if (price != null)
            UICommonCfg.SetSprite(m_imgKuaFuHorn, UICommonCfg.GetCurrencyIconName((CurrencyType)price.CurrencyType));
        // The order of the cases counts. With no free message left, some paid ones left and 3
        // already paid, Price looks up step 4 and its amount wins. With neither free nor paid ones
        // left, Price is null and the world channel shows the silent text.
        m_textSend.text = channelType switch
        {
            _ when price != null => $"{price.CurrencyNum}",
            CS_CHAT_TYPE.CS_CHAT_WORLD when Chat.LeftWorldChatNum > 0 => G.R(
                TextDefine.ID_LABLE_CHAT_CHANNAL_GLOBAL_CHAT_FREE_COUNT,
                Chat.LeftWorldChatNum
            ),
            CS_CHAT_TYPE.CS_CHAT_WORLD => G.R(TextDefine.ID_LABLE_CHAT_CHANNAL_SILENT),
            CS_CHAT_TYPE.CS_CHAT_LOCAL_WORLD when Chat.LeftLocalWorldChatNum < 1 => G.R(TextDefine.ID_LABLE_CHAT_CHANNAL_SILENT),
            _ => G.R(TextDefine.ID_LABLE_CHAT_CHANNAL_SEND),
        };
    }

    protected override void BindMemberProperty()
    {
        m_chatInputMgr = new ChatInputMgr(m_inputChat, m_richTextInput);
        m_inputChat.keepsKeyboard = true;
        m_inputChat.onSubmit.AddListener(_ => Submit());
        MiniGameNested.Instance.Guard(m_inputChat);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent<string, string>(IChatUI_Event.AddInput, HandleAddInput);
    }

    // The caret stands between letters, so faces are shown as such only while nobody types. The hint stays up to the first letter.
    protected override void OnUpdate()
    {
        // Focus alone isn't enough: in an empty field the label stays visible, and with it the
        // hint.
        var isTyping = m_inputChat.isFocused && m_inputChat.textComponent!.text != "";
        if (isTyping == m_isTyping)
            return;
        m_isTyping = isTyping;
        m_inputChat.textComponent!.enabled = isTyping;
        m_richTextInput.sceneObject.SetActive(!isTyping);
        SetDefaultInputInfo();
    }

    protected override void OnDestroy() => GameTimerMgr.Instance.DestroyTimer(m_cdTimer);

    private void HandleAddInput(string link, string showContent) => m_chatInputMgr.AddInput(link, showContent);

    private void OnClickLinkBtn()
    {
        // The same button opens and closes the window.
        if (UISys.Mgr.CheckWindowValid<ChatLinkUI>())
            UISys.Mgr.CloseWindow<ChatLinkUI>();
        else
            UISys.Mgr.ShowWindowAsync<ChatLinkUI>(static faces => faces.Init());
    }

    private void OnClickSendBtn()
    {
        Send();
        // The click took the focus from the field, so it is given back for the next line.
        m_inputChat.ActivateInputField();
    }

    // Who writes line after line has no eye for a price: that is paid only by the button that bears it.
    private void Submit()
    {
        // With a price due, the return key only names it and sends nothing. An empty text goes on
        // to Send, which ignores it.
        if (m_curChannel == CS_CHAT_TYPE.CS_CHAT_WORLD && Price is { } price && m_chatInputMgr.GetInputInfo() != "")
            UIManager.ShowTipMsg(Texts.Social.LineCosts, price.CurrencyNum, UICommonCfg.GetCurrencyName((CurrencyType)price.CurrencyType));
        else
            Send();
    }

    private void Send()
    {
        // A private message needs a partner, whose role id lies above ChatSys.WorldKey; without
        // one nothing is sent and no tip appears.
        if (m_chatInputMgr.GetInputInfo() == "" || m_curChannel == CS_CHAT_TYPE.CS_CHAT_PRIATE && m_roleId <= ChatSys.WorldKey)
            return;
        if (m_curChannel == CS_CHAT_TYPE.CS_CHAT_LOCAL_WORLD && Chat.LeftLocalWorldChatNum < 1)
            UIManager.ShowTipMsg(TextDefine.ID_LABLE_CHAT_CHANNAL_TIP);
        else if (
            m_curChannel != CS_CHAT_TYPE.CS_CHAT_WORLD
            || Price is not { } price
            || ActorHelper.CheckCurrencyEnough((CurrencyType)price.CurrencyType, (uint)price.CurrencyNum, true)
        )
            SendMsg();
    }

    private void SendMsg()
    {
        // Remembers the words in the field and the target as they are now, since both can change
        // before the answer arrives. The text sent has codes in place of link words, so OnSent
        // couldn't compare it with the field.
        var (text, written, place) = (m_chatInputMgr.GetInputInfo(), m_inputChat.text, (m_curChannel, m_roleId));
        var message = new ChatMsgParam(m_curChannel, text)
        {
            inputType = ChatInputType.Chat,
            toRoleId = m_roleId,
            toWorldId = m_worldID,
            toUin = m_uin,
        };
        // StarCd stands last because it starts the pause: a message that is too long or already
        // under way must not cost the player any waiting.
        if (DEngineUtil.GetUtf8Len(text) > MostBytes)
            UIManager.ShowTipMsg(TextDefine.ID_CHAT_MSG_TOO_LONG);
        else if (Chat.IsBeingSaid(message))
            UIManager.ShowTipMsg(Texts.Social.BeingSaid);
        else if (StarCd())
            Chat.SendChatMsgReq(message, () => OnSent(written, place));
    }

    // What was typed since stays, and so does what was typed elsewhere.
    private void OnSent(string written, (CS_CHAT_TYPE Channel, ulong Key) place)
    {
        var (channel, key) = place;
        // Done before the check below, so that the kept draft is removed even when the bar is gone
        // or shows another talk.
        if (Chat.DraftOf(channel, key) == written)
            Chat.KeepDraft(channel, key, "");
        if (!IsCreated || place != (m_curChannel, m_roleId))
            return;
        // If "hello" was sent and the field now holds "hello there", " there" remains. If the
        // beginning was altered, the field is left alone. Assigning the rest also drops links
        // whose words went with the sent part.
        if (m_inputChat.text == written)
            m_chatInputMgr.ClearData(m_curChannel);
        else if (m_inputChat.text.StartsWith(written, StringComparison.Ordinal))
            m_inputChat.text = m_inputChat.text[written.Length..];
    }

    /// <summary>Begins the channel's pause; false, with a tip, while the last one runs.</summary>
    private bool StarCd()
    {
        if (m_chanelCurCdDict.GetValueOrDefault(m_curChannel) is > 0 and var left)
        {
            UIManager.ShowTipMsg(G.R(Texts.Social.TooFast, left));
            return false;
        }
        // One timer serves the pauses of all channels and runs until OnDestroy. As its beat
        // doesn't restart with a message, a later pause can be up to a second shorter than its
        // number.
        m_cdTimer ??= GameTimerMgr.Instance.CreateLoopTimer("ChatInputWidget", 1, CdTimeUpdate);
        m_chanelCurCdDict[m_curChannel] = m_curChannel switch
        {
            CS_CHAT_TYPE.CS_CHAT_WORLD => ChatConfigMgr.Instance.GetChatParam(ChatParam.WorldPause),
            CS_CHAT_TYPE.CS_CHAT_LOCAL_WORLD => ChatConfigMgr.Instance.GetChatParam(ChatParam.ServerPause),
            _ => m_comCd,
        };
        return true;
    }

    private void CdTimeUpdate()
    {
        // The filter itself counts down, once for each key per tick: a 3 becomes 2, then 1, and at
        // 0 the channel is removed. The keys are copied first because the dictionary changes
        // during the loop.
        foreach (var channel in m_chanelCurCdDict.Keys.ToList().Where(channel => --m_chanelCurCdDict[channel] <= 0))
            m_chanelCurCdDict.Remove(channel);
    }
}
