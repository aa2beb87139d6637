/*
 * Lists chat messages in a recycled scroll view and draws each with the face of its kind.
 * UpdateChatMsg takes a copy of the messages and sets their count; the view then asks
 * CreateChatItem for a row by index, which gives the row its message and lets it draw itself.
 * Drawing a row also marks its message as read. A ChatItem whose message was translated raises
 * RepositionChatDetail, on which the list refreshes the rows in view.
 */
namespace Holm.Game;

/// <summary>A recycled list of messages, on a scroll view.</summary>
public abstract class ChatWidget<T> : UIWindowWidget
    where T : ChatWidgetItem, new()
{
    private UIRecycleListWidget<T> m_loopScrollWidget = null!;
    /// <summary>
    /// A copy, so that messages added to the source do not shift the indexes the view is using. It
    /// changes in UpdateChatMsg together with the item count.
    /// </summary>
    private List<ChatData> m_shown = [];

    private LoopListView View => m_loopScrollWidget.LoopRectView;

    public abstract List<ChatData> GetChatDataList();

    /// <param name="isInit">Goes to the newest message, as it does anyway when that is the player's own.</param>
    public void UpdateChatMsg(bool isInit)
    {
        m_shown = [.. GetChatDataList()];
        View.SetItemCount(m_shown.Count, false);
        // An empty list does not match the pattern, so the view is not sent to index -1 from here.
        // Messages of others leave the scroll position alone unless isInit is set.
        if (m_shown is [.., var newest] && (isInit || newest is { isSelfSend: true, isPrivateRead: false }))
            MovePanelToBottom();
    }

    public void MovePanelToBottom() => View.MoveToIndex(m_shown.Count - 1);

    protected override void RegisterEvent() => AddUIEvent(IChatUI_Event.RepositionChatDetail, HandleRepositionChatDetail);

    protected override void OnCreate()
    {
        m_loopScrollWidget = CreateWidget<UIRecycleListWidget<T>>(m_go)!;
        // Starts with no items, as m_shown is empty until the first UpdateChatMsg.
        View.Init(0, CreateChatItem);
    }

    private void HandleRepositionChatDetail() => View.RefreshShownItems();

    private LoopListItem CreateChatItem(LoopListView view, int index)
    {
        var row = m_loopScrollWidget.CreateItem();
        // The message must be set before UpdateInfo, which reads it. A recycled row still holds an
        // earlier one.
        row.m_chatData = m_shown[index];
        row.UpdateInfo();
        row.UpdateItem(index);
        return row.LoopItem;
    }
}

/// <summary>The messages of a channel or of a private talk.</summary>
public sealed class ChannelChatWidget<T> : ChatWidget<T>
    where T : ChatWidgetItem, new()
{
    private CS_CHAT_TYPE m_curChannel;
    private ulong m_roleId;

    /// <summary>
    /// Stores the choice without redrawing; UpdateChatMsg has to follow. The role id matters for
    /// private talks and is ignored for other channels.
    /// </summary>
    public void SetChannel(CS_CHAT_TYPE channel, ulong roleId) => (m_curChannel, m_roleId) = (channel, roleId);

    /// <summary>
    /// A talk that ChatSys does not know gives an empty list. Placeholders of a private talk are
    /// left out.
    /// </summary>
    public override List<ChatData> GetChatDataList() =>
        m_curChannel == CS_CHAT_TYPE.CS_CHAT_PRIATE
            ? ChatSys.Instance.GetPrivateChatData(m_roleId)?.FindAll(static data => !data.IsPlaceholder) ?? []
            : ChatSys.Instance.GetChatData(m_curChannel);
}

/// <summary>A row of messages. What it shows is read.</summary>
public class ChatWidgetItem : UILoopItemWidget
{
    public ChatData m_chatData = null!;

    public virtual void UpdateInfo()
    {
        // Unread messages are counted per key, and a private talk has its key from the role id.
        // The message is removed before the events are raised, so listeners find the new state.
        var key = ChatSys.KeyOf(m_chatData.chatType, m_chatData.roleID);
        ChatSys.Instance.RemoveUnRead(key, m_chatData.chatId);
        GameEvent.Get<IChatUI>().FreshUnRrad();
        if (key != ChatSys.LocalWorldKey)
            GameEvent.Get<IChatUI>().OnPrivateChatUpdate();
    }
}

/// <summary>One message, with the face that its kind has.</summary>
[Template("ChatItem")]
public sealed partial class ChatItem : ChatWidgetItem
{
    private const float NameAndGap = 52,
        NoticeHeight = 76;

    private ChatSystemItem m_sys = null!;
    private ChatPlayerItem m_playerSelf = null!;
    private ChatPlayerItem m_playerOther = null!;
    private ChatCenterItem m_joinJiaZu = null!;

    public override void UpdateInfo()
    {
        base.UpdateInfo();
        // The order decides. A team card skips the first two faces even if showAsSys is set, and a
        // guild notice keeps its own face even when the player himself sent it.
        UIWindowWidget face = m_chatData switch
        {
            { IsTeamCard: false, showAsSys: true } => m_sys,
            { IsTeamCard: false, chatTextType: ChatData.JoinedGuild } => m_joinJiaZu,
            { isSelfSend: true } => m_playerSelf,
            _ => m_playerOther,
        };
        // The other three must be hidden as well, because a recycled row may still show the face
        // of its last message.
        foreach (var each in (ReadOnlySpan<UIWindowWidget>)[m_sys, m_joinJiaZu, m_playerSelf, m_playerOther])
            each.Show(each == face);

        // A notice keeps this fixed height. Other faces report how high their text is: 100 becomes
        // a row of 152.
        var height = NoticeHeight;
        if (face is ChatPlayerItem player)
            height = player.UpdateInfo(m_chatData) + NameAndGap;
        else if (face == m_sys)
            height = m_sys.UpdateInfo(m_chatData) + NameAndGap;
        else
            m_joinJiaZu.UpdateInfo(m_chatData);
        ((RectTransform)m_go.transform).SetSizeWithCurrentAnchors(1, height);
    }

    protected override void BindMemberProperty()
    {
        m_sys = CreateWidget<ChatSystemItem>(m_itemSystem, false)!;
        m_playerSelf = CreateWidget<ChatPlayerItem>(m_itemPlayerSelf, false)!;
        m_playerOther = CreateWidget<ChatPlayerItem>(m_itemPlayerOther, false)!;
        m_joinJiaZu = CreateWidget<ChatCenterItem>(m_itemJoinJiaZu, false)!;
    }

    protected override void RegisterEvent() => AddUIEvent<ChatData>(IChatUI_Event.OnChatTranslate, OnTranslate);

    // Private messages of one second share their id, so it is the object that counts. The row's height may change.
    private void OnTranslate(ChatData data)
    {
        if (data == m_chatData)
            GameEvent.Get<IChatUI>().RepositionChatDetail();
    }
}

/// <summary>A line of the game itself.</summary>
[Template("ChatItem/m_itemSystem")]
public sealed partial class ChatSystemItem : UIWindowWidget
{
    private const float LineWidth = 560;

    /// <summary>Tells how high the words are.</summary>
    public float UpdateInfo(ChatData data)
    {
        m_textChannel.text = ChatConfigMgr.Instance.GetChannelName(CS_CHAT_TYPE.CS_CHAT_SYSTEM);
        // The width comes before the text and the height is read last, since the height depends on
        // where the lines break.
        m_richTextContent.m_oneLineWidth = LineWidth;
        m_richTextContent.UpdateLabel(data.chatText);
        return m_richTextContent.Height;
    }
}

/// <summary>The notice that somebody has joined the guild.</summary>
[Template("ChatItem/m_itemJoinJiaZu")]
public sealed partial class ChatCenterItem : UIWindowWidget
{
    public void UpdateInfo(ChatData data) => m_textContent.text = data.chatText;
}
