/*
 * Shows one channel or one private talk at a time, together with the input line and the notes for
 * an empty list. A choice arrives as the SeletChatTbale event and goes through ChannalChg to
 * UpdateData, which first settles the read state and the draft of the old talk and then changes to
 * the new one. The lines themselves stay in ChatSys, and its AddChatDetailMsg event makes
 * UpdateChatInfo redraw them. m_roleID is a partner's role in a private talk and the unread key in
 * a channel, so drafts, unread counts and read reports all work with that one field.
 */
using static Holm.Proto.CS_CHAT_TYPE;

namespace Holm.Game;

/// <summary>The chat. Tabs, talks and callers all choose what it shows by one event, which each of its parts follows.</summary>
[Template("ChatUI")]
public sealed partial class ChatUI : UIWindow
{
    // What the list of talks and its head line take from the messages.
    private const float InputHeight = 92,
        TalksWidth = 132,
        TalksHead = 58,
        Bed = 10,
        FacesHeight = 300;

    private ChatInputWidget m_chatInputWidget = null!;
    private ChatPrivateTableGroup m_ChatPrivateTableGroup = null!;
    private ChannelChatWidget<ChatItem> m_chatWidget = null!;

    // The partner, or the channel's unread key.
    private ulong m_roleID;
    private uint m_worldID;
    private uint m_uin;

    // The last line that the server knows to be read.
    private ChatData? m_reported;
    /// <summary>
    /// Whether the list is raised for the faces at the moment.
    /// </summary>
    private bool m_hasFaces;

    public CS_CHAT_TYPE CurChannel
    {
        get;
        private set
        {
            // Hands the three ID fields on to the widgets, so those must be set before the channel
            // is.
            field = value;
            m_chatWidget.SetChannel(value, m_roleID);
            m_chatInputWidget.SetChannel(value, m_roleID, m_worldID, m_uin);
        }
    }

    private static ChatSys Chat => ChatSys.Instance;
    private static IChatUI Events => GameEvent.Get<IChatUI>();
    private ChatData? Newest =>
        (CurChannel == CS_CHAT_PRIATE ? Chat.GetPrivateChatData(m_roleID) : Chat.GetChatData(CurChannel))?.LastOrDefault();

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    /// <summary>
    /// A channel of 0 opens the world channel.
    /// </summary>
    public void UpdateRefresh(ulong roleID, string name, CS_CHAT_TYPE chanelType, uint worldID, uint uin, uint level) =>
        Events.SeletChatTbale(new ChatShowData((uint)(chanelType == 0 ? CS_CHAT_WORLD : chanelType), roleID, worldID, name, uin, level));

    protected override void BindMemberProperty()
    {
        m_chatInputWidget = CreateWidget<ChatInputWidget>(m_itemInput)!;
        CreateWidget<ChatChannalChatTable>(m_itemChatTable);
        m_ChatPrivateTableGroup = CreateWidget<ChatPrivateTableGroup>(m_itemPrivate, false)!;
        m_chatWidget = CreateWidget<ChannelChatWidget<ChatItem>>(m_scrollChat.sceneObject)!;
    }

    protected override void RegisterEvent()
    {
        AddUIEvent<ulong>(IChatUI_Event.DelePrivateChannal, OnTalkDeleted);
        AddUIEvent(IChatUI_Event.AddChatDetailMsg, UpdateChatInfo);
        // ChatSys raises this when the player's own words come back, and it does the same as a
        // click on the button: nothing stays unread and the list goes to its end.
        AddUIEvent(IChatUI_Event.SendChatInfo, OnClickDownUnreadBtn);
        AddUIEvent(IChatUI_Event.FreshUnRrad, UpdateReadCount);
        AddUIEvent(IChatUI_Event.OnPrivateDataChange, UpdateChatInfo);
        AddUIEvent(IChatUI_Event.UpdateGlobalChatData, UpdateChatInputWidgetInfo);
        AddUIEvent(IChatUI_Event.CloseChatUI, Close);
        AddUIEvent<ChatShowData>(IChatUI_Event.SeletChatTbale, ChannalChg);
        AddUIEvent(IChatUI_Event.OnSendMsgSuccess, UpdateChatInputWidgetInfo);
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuData, UpdateNullNode);
    }

    // The messages end above the faces, so that one sees what one has sent.
    protected override void OnUpdate()
    {
        var hasFaces = UISys.Mgr.CheckWindowValid<ChatLinkUI>();
        // Asked at every update, but only a change may pass, as the shift below is relative.
        // Opening the faces lifts the lower edge by 300 and closing them takes the same 300 back.
        if (hasFaces == m_hasFaces)
            return;
        m_hasFaces = hasFaces;
        var lines = (RectTransform)m_scrollChat.transform;
        lines.offsetMin += new Vector2(0, hasFaces ? FacesHeight : -FacesHeight);
        m_chatWidget.MovePanelToBottom();
    }

    protected override void OnCreate() => AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundCommonTips);

    // What came in while the talk was open is read, too.
    protected override void OnDestroy()
    {
        ReportRead();
        Chat.KeepDraft(CurChannel, m_roleID, m_chatInputWidget.Draft);
    }

    private void ChannalChg(ChatShowData? data)
    {
        if (data == null)
            return;
        UpdateData(data.roleID, data.roleNmae, (CS_CHAT_TYPE)data.chatType, data.worldID, data.uin);
        m_chatInputWidget.SetDefaultInputInfo();
    }

    private void UpdateData(ulong roleID, string name, CS_CHAT_TYPE chanelType, uint worldID, uint uin)
    {
        // This and the draft below need m_roleID and CurChannel as they were, so they must stay
        // above the assignments.
        ReportRead();
        Chat.KeepDraft(CurChannel, m_roleID, m_chatInputWidget.Draft);
        // The draft of the new talk goes into the buffer for unsent text; without one it is empty,
        // so the old talk's words don't follow.
        Chat.AddUnSendText(ChatInputType.Chat, Chat.DraftOf(chanelType, roleID));
        m_roleID = roleID;
        m_worldID = worldID;
        m_uin = uin;
        Chat.curChatChannel = CurChannel = chanelType;
        // The town's talk runs over the main screen anyway.
        if (roleID != ChatSys.LocalWorldKey)
            Chat.RequestSetReadChat(roleID);
        // Newest already looks at the new talk here. The request above covers its last line, so
        // UpdateReadCount needn't report it again.
        m_reported = Newest;
        // After this, ReportRead sends something for a private talk only if a newer line has come
        // in.
        Chat.GetPrivateChatData(roleID)?.ForEach(static data => data.isPrivateRead = true);

        m_chatInputWidget.UpdateChatInfo(true);
        UpdateChatInputWidgetInfo();
        ShowChatPrivate();
        Events.AddChatDetailMsg();
        if (CurChannel == CS_CHAT_PRIATE)
            Events.PrivateChatRefreshSelect(name, roleID, worldID);
    }

    private void ReportRead()
    {
        // Set even if nothing is sent, or UpdateReadCount would come here again for the same line.
        // One's own last line and one already marked as read need no report.
        m_reported = Newest;
        if (m_roleID != ChatSys.LocalWorldKey && m_reported is { isPrivateRead: false, isSelfSend: false })
            Chat.RequestSetReadChat(m_roleID);
    }

    private void ShowChatPrivate()
    {
        var isPrivate = CurChannel == CS_CHAT_PRIATE;
        // A private talk puts the background at 132 and 58 and the messages at 142 and 68. In a
        // channel these are 0 and 0, and 10 and 10.
        var (left, top) = isPrivate ? (TalksWidth, TalksHead) : (0, 0);
        Inset(m_imgChatBg.rectTransform, left, top);
        Inset((RectTransform)m_scrollChat.transform, left + Bed, top + Bed);
        m_ChatPrivateTableGroup.Show(isPrivate);

        // Changes only the left and upper edges. The lower ones belong to the input line and the
        // faces, which are handled elsewhere.
        static void Inset(RectTransform rect, float left, float top)
        {
            rect.offsetMin = new Vector2(left, rect.offsetMin.y);
            rect.offsetMax = new Vector2(rect.offsetMax.x, -top);
        }
    }

    private void UpdateChatInfo()
    {
        // The first letter comes while nobody is chosen yet, and a talk ends when its partner is blocked.
        if (CurChannel == CS_CHAT_PRIATE && Chat.GetPrivateChatData(m_roleID) == null)
            RefreshSelect();
        UpdateNullNode();
        if (CurChannel == CS_CHAT_PRIATE)
            m_ChatPrivateTableGroup.RefreshData();
        m_chatWidget.UpdateChatMsg(true);
        UpdateReadCount();
    }

    private void UpdateReadCount()
    {
        var unread = Chat.UnReadCount(m_roleID);
        // A private channel with nobody chosen has role 0, which is also the key of the local
        // world. Without the last test its unread lines would show up here.
        m_btnDownUnread.sceneObject.SetActive(unread > 0 && (CurChannel != CS_CHAT_PRIATE || m_roleID != 0));
        m_textUnread.text = m_textUnreadCnt.text = G.R(TextDefine.ID_LABEL_CHAT_UNREAD_COUNT, unread);
        // At once, as the game may end before the window closes.
        if (unread == 0 && Newest != m_reported)
            ReportRead();
    }

    private void UpdateNullNode()
    {
        // At most one of the three notes is shown: no guild rules out the silent one, and so does
        // having no talk.
        var isPrivate = CurChannel == CS_CHAT_PRIATE;
        var hasNoTalk = isPrivate && Chat.PrivateChatDic.Count == 0;
        var hasNoGuild = CurChannel == CS_CHAT_LEAGUE && JiaZuDataMgr.Instance.JiaZuID == 0;
        var isSilent = !hasNoGuild && m_chatWidget.GetChatDataList().Count == 0;

        m_goNull.SetActive(hasNoTalk);
        m_goSilent.SetActive(isSilent && !hasNoTalk);
        m_goAddJiaZu.SetActive(hasNoGuild);
        m_imgChatBg.sceneObject.SetActive(!hasNoTalk);
        m_ChatPrivateTableGroup.Show(isPrivate && !hasNoTalk);
        // The recruit channel can be read but not written in.
        var canWrite = !hasNoTalk && !hasNoGuild && CurChannel != CS_CHAT_RECRUIT;
        m_chatInputWidget.SetActive(canWrite);
        // Without the input line the background reaches down to the bottom. Only y is changed, as
        // ShowChatPrivate sets the left edge.
        m_imgChatBg.rectTransform.offsetMin = m_imgChatBg.rectTransform.offsetMin with { y = canWrite ? InputHeight : 0 };
    }

    private void UpdateChatInputWidgetInfo() => m_chatInputWidget.SetHorn(CurChannel);

    private void OnTalkDeleted(ulong roleID)
    {
        // If the open talk is deleted, role 0 stands for nobody until another is chosen.
        if (roleID == m_roleID)
            UpdateData(0, G.R(TextDefine.ID_LABLE_CHAT_CHANNAL_NAME_DETAIL), CurChannel, m_worldID, m_uin);
        else
            UpdateChatInfo();
        RefreshSelect();
    }

    private void RefreshSelect()
    {
        // UpdateData raises AddChatDetailMsg, which leads back into UpdateChatInfo. That round
        // ends only if the partner chosen here has a talk in ChatSys. Without any talk nothing is
        // chosen.
        if (Chat.GetCurrPrivateShowData() is { OtherParty: var party } last)
            UpdateData(party.roleId, party.roleName ?? "", last.chatType, party.WorldID, party.Uin);
    }

    private void OnClickDownUnreadBtn()
    {
        // A chat ID of 0 clears everything under the key.
        Chat.RemoveUnRead(m_roleID, 0);
        m_btnDownUnread.sceneObject.SetActive(false);
        m_chatWidget.UpdateChatMsg(true);
    }

    // Marks all as read and stays where the player is reading. It starts hidden.
    private void OnClickgounreadBtn()
    {
        Chat.RemoveUnRead(m_roleID, 0);
        m_btngounread.sceneObject.SetActive(false);
    }

    private void OnClickJoinJiaZuBtn()
    {
        // The chat stays open if FindGuild returns false.
        if (JiaZuDataMgr.FindGuild())
            Close();
    }

    private void OnClickCloseBtn() => Close();
}
