/*
 * Shows the chat window's channel tabs and its list of private talks, with unread counts from
 * ChatSys. A click on a tab or a talk doesn't select it directly: it raises SeletChatTbale with
 * the channel and partner, and the tab row marks the tab when that event comes.
 * PrivateChatRefreshSelect tells the group of private talks whom the open one is with, and the
 * group then redraws its rows.
 */
using static Holm.Proto.CS_CHAT_TYPE;

namespace Holm.Game;

/// <summary>The tabs of the channels.</summary>
[Template("ChatUI/m_itemChatTable")]
public sealed partial class ChatChannalChatTable : UIWindowWidget
{
    /// <summary>
    /// The tabs follow this order, and Selet finds the tab to mark by its index here.
    /// </summary>
    private readonly List<CS_CHAT_TYPE> m_chatDatas = ChatSys.Instance.GetChatTypeList();
    private TabRow<ChatChannlItemNew> m_tables = null!;

    protected override void BindMemberProperty() =>
        m_tables = new(this, m_tfChatTableContent, index => m_tables[index].OnClick()) { Waits = true };

    protected override void RegisterEvent()
    {
        AddUIEvent<ChatShowData>(IChatUI_Event.SeletChatTbale, Selet);
        // A new message can change the unread counts, so the tabs are filled again.
        AddUIEvent(IChatUI_Event.AddChatDetailMsg, UpdateInfo);
        AddUIEvent<ulong>(IChatUI_Event.DelePrivateChannal, _ => UpdateInfo());
    }

    protected override void OnCreate() => UpdateInfo();

    private void UpdateInfo() => m_tables.Fill(m_chatDatas, static (tab, channel) => tab.Init(channel));

    private void Selet(ChatShowData data) => m_tables.Mark(m_chatDatas.IndexOf((CS_CHAT_TYPE)data.chatType));
}

/// <summary>The tab of a channel, with the number of its unread messages.</summary>
[Template("ChatChannlItemNew")]
public sealed partial class ChatChannlItemNew : SwitchTabItem
{
    private const int MostCounted = 99;

    private CS_CHAT_TYPE m_chatType;

    private static ChatSys Chat => ChatSys.Instance;

    /// <summary>
    /// Private talks are counted together, as each has its own key, the partner's role id; another
    /// channel has a single key.
    /// </summary>
    private int Unread => m_chatType == CS_CHAT_PRIATE ? Chat.UnAllPrivateReadCount() : Chat.UnReadCount(ChatSys.KeyOf(m_chatType));

    /// <summary>
    /// 99 is shown as it is, 100 as 99+.
    /// </summary>
    public static string CountText(int unread) => unread > MostCounted ? $"{MostCounted}+" : $"{unread}";

    public void Init(CS_CHAT_TYPE channel)
    {
        // Set first, because Unread chooses its count by it.
        m_chatType = channel;
        var name = channel switch
        {
            CS_CHAT_WORLD => TextDefine.ID_LABLE_CHAT_CHANNAL_GLOBAL_WEB,
            CS_CHAT_RECRUIT => TextDefine.ID_LABEL_CHAT_RECRUIT,
            CS_CHAT_LEAGUE => Texts.Social.GuildChannel,
            CS_CHAT_PRIATE => TextDefine.ID_LABLE_CHAT_PRIATE,
            _ => TextDefine.ID_LABLE_CHAT_CHANNAL_NAME_DETAIL,
        };
        UpdateTabName(G.R(name), false);

        // The dot needs unread messages in a channel other than the current one; for the recruit
        // channel it also stays off once IsReadRecruitRedNode is set.
        ShowDot(m_goRed, () => Unread > 0 && channel != Chat.curChatChannel && !(channel == CS_CHAT_RECRUIT && Chat.IsReadRecruitRedNode));
        m_textRedNum.text = CountText(Unread);
        RefreshRedData();
    }

    public override void SetState(bool select)
    {
        // Runs first, as RefreshRedData reads IsSelect.
        base.SetState(select);
        RefreshRedData();
    }

    private void RefreshRedData()
    {
        // Selecting the private tab clears nothing, as it holds several talks with counts of their
        // own.
        if (!IsSelect || m_chatType == CS_CHAT_PRIATE)
            return;
        Chat.RemoveUnRead(ChatSys.KeyOf(m_chatType), 0);
        if (m_chatType is CS_CHAT_RECRUIT or CS_CHAT_LEAGUE)
            Chat.IsReadRecruitRedNode = true;
    }

    public void OnClick()
    {
        if (IsSelect)
            return;
        // Without a private talk the party is the default, with role id 0, and its missing name
        // becomes an empty text.
        var party = Chat.GetCurrPrivateShowData()?.OtherParty ?? default;
        GameEvent
            .Get<IChatUI>()
            .SeletChatTbale(
                new((uint)m_chatType, ChatSys.KeyOf(m_chatType, party.roleId), party.WorldID, party.roleName ?? "", party.Uin, party.level)
            );
    }
}

/// <summary>The private talks, and whom the open one is with.</summary>
[Template("ChatUI/m_itemPrivate")]
public sealed partial class ChatPrivateTableGroup : UIWindowWidget
{
    private UIRecycleListWidget<ChatPrivateItem> m_recycleListWidget = null!;
    private List<ChatData> m_chatPrivateDatas = [];
    /// <summary>
    /// The partner of the open talk; 0 means that none is open, which empties the hint and makes
    /// the delete button do nothing.
    /// </summary>
    private ulong m_roleID;

    public void RefreshData()
    {
        // The list is replaced before the count is set, as the row callback indexes into it.
        m_chatPrivateDatas = ChatSys.Instance.GetPrivateChannalListData();
        m_recycleListWidget.SetItemCount(m_chatPrivateDatas.Count);
    }

    protected override void BindMemberProperty()
    {
        m_recycleListWidget = CreateWidget<UIRecycleListWidget<ChatPrivateItem>>(m_scrollTalks.sceneObject)!;
        m_recycleListWidget.Init(0, m_itemTalk, (row, index) => row.Refresh(m_chatPrivateDatas[index], m_roleID));
    }

    protected override void RegisterEvent() => AddUIEvent<string, ulong, uint>(IChatUI_Event.PrivateChatRefreshSelect, RefreshSelect);

    private void RefreshSelect(string roleName, ulong roleID, uint worldID)
    {
        // Set before RefreshData, so that the rows are drawn with the new selection.
        m_roleID = roleID;
        m_textPrivateHint.text = roleID == 0 ? "" : G.R(TextDefine.ID_LABEL_CHAT_CHATTING_WITH_PLAYER, roleName, worldID);
        RefreshData();
    }

    private void OnClickPrivateDeletBtn()
    {
        // Copied because the open talk may change while the question is shown; Delete then still
        // removes the one that was asked about.
        var partner = m_roleID;
        if (partner == 0)
            return;
        Questions
            .Of(G.R(TextDefine.ID_LABEL_CHAT_DELETE_PRICHAT_TITLE), G.R(TextDefine.ID_LABEL_CHAT_DELETE_PRICHAT_CONTEXT), Delete)
            .Show();

        void Delete()
        {
            // Removed before the event is raised, so that listeners who read the talks again no
            // longer find it.
            ChatSys.Instance.RemovePrivateChatChannal(partner);
            GameEvent.Get<IChatUI>().DelePrivateChannal(partner);
        }
    }
}

/// <summary>The partner of one private talk.</summary>
[Template("ChatUI/m_itemPrivate/m_itemTalk")]
public sealed partial class ChatPrivateItem : UILoopItemWidget
{
    private const int LongestName = 10,
        CutName = 8;

    private PlayerHeadItem m_playerHeadItem = null!;
    private ChatBaseData m_partner;

    public void Refresh(ChatData data, ulong selected)
    {
        m_partner = data.OtherParty;
        var (name, isSelected) = (m_partner.roleName ?? "", m_partner.roleId == selected);
        // A name of 10 characters stays whole, while one of 11 is cut to its first 8 and three
        // dots.
        m_textName.text = name.Length > LongestName ? $"{name[..CutName]}..." : name;
        UICommonCfg.SetTextColor(m_textName, isSelected ? "542805" : "353F4D");
        m_playerHeadItem.SetValue(m_partner);
        m_playerHeadItem.SetLv(m_partner.level, m_partner.level > 0);
        m_goSelect.SetActive(isSelected);

        var unread = ChatSys.Instance.UnReadCount(m_partner.roleId);
        // The open talk shows no dot, even if it has unread messages.
        ShowDot(m_goRed, () => ChatSys.Instance.UnReadCount(m_partner.roleId) > 0 && !isSelected);
        m_textRedNum.text = ChatChannlItemNew.CountText(unread);
    }

    protected override void BindMemberProperty()
    {
        m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>(m_tfHead)!;
        // The head and the row are bound to the same action, so a click on either opens the talk.
        m_playerHeadItem.BinkAction(CurItemOnClick);
        BindClickEvent(_ => CurItemOnClick());
    }

    private void CurItemOnClick() =>
        GameEvent
            .Get<IChatUI>()
            .SeletChatTbale(
                new((uint)CS_CHAT_PRIATE, m_partner.roleId, m_partner.WorldID, m_partner.roleName ?? "", m_partner.Uin, m_partner.level)
            );
}
