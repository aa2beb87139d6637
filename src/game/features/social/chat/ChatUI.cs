using static Holm.Proto.CS_CHAT_TYPE;

namespace Holm.Game;

/// <summary>The chat. Tabs, talks and callers all choose what it shows by one event, which each of its parts follows.</summary>
[Template("ChatUI")]
public sealed partial class ChatUI : UIWindow
{
    // What the list of talks and its head line take from the messages.
    private const float TalksWidth = 132,
        TalksHead = 58,
        Bed = 10;

    private ChatInputWidget m_chatInputWidget = null!;
    private ChatPrivateTableGroup m_ChatPrivateTableGroup = null!;
    private ChannelChatWidget<ChatItem> m_chatWidget = null!;

    // The partner, or the channel's unread key.
    private ulong m_roleID;
    private uint m_worldID;
    private uint m_uin;

    public CS_CHAT_TYPE CurChannel
    {
        get;
        private set
        {
            field = value;
            m_chatWidget.SetChannel(value, m_roleID);
            m_chatInputWidget.SetChannel(value, m_roleID, m_worldID, m_uin);
        }
    }

    private static ChatSys Chat => ChatSys.Instance;
    private static IChatUI Events => GameEvent.Get<IChatUI>();

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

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
        AddUIEvent(IChatUI_Event.SendChatInfo, OnClickDownUnreadBtn);
        AddUIEvent(IChatUI_Event.FreshUnRrad, UpdateReadCount);
        AddUIEvent(IChatUI_Event.OnPrivateDataChange, UpdateChatInfo);
        AddUIEvent(IChatUI_Event.UpdateGlobalChatData, UpdateChatInputWidgetInfo);
        AddUIEvent(IChatUI_Event.CloseChatUI, Close);
        AddUIEvent<ChatShowData>(IChatUI_Event.SeletChatTbale, ChannalChg);
        AddUIEvent(IChatUI_Event.OnSendMsgSuccess, UpdateChatInputWidgetInfo);
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuData, UpdateNullNode);
    }

    protected override void OnCreate() => AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundCommonTips);

    // What came in while the talk was open is read, too.
    protected override void OnDestroy() => ReportRead();

    private void ChannalChg(ChatShowData? data)
    {
        if (data == null)
            return;
        Chat.AddUnSendText(ChatInputType.Chat, "");
        UpdateData(data.roleID, data.roleNmae, (CS_CHAT_TYPE)data.chatType, data.worldID, data.uin);
        m_chatInputWidget.SetDefaultInputInfo();
    }

    private void UpdateData(ulong roleID, string name, CS_CHAT_TYPE chanelType, uint worldID, uint uin)
    {
        ReportRead();
        (m_roleID, m_worldID, m_uin) = (roleID, worldID, uin);
        Chat.curChatChannel = CurChannel = chanelType;
        if (roleID != 0)
            Chat.RequestSetReadChat(roleID);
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
        if (CurChannel == CS_CHAT_PRIATE && Chat.GetPrivateChatData(m_roleID) is [.., { isPrivateRead: false, isSelfSend: false }])
            Chat.RequestSetReadChat(m_roleID);
    }

    private void ShowChatPrivate()
    {
        var isPrivate = CurChannel == CS_CHAT_PRIATE;
        var (left, top) = isPrivate ? (TalksWidth, TalksHead) : (0, 0);
        Inset(m_imgChatBg.rectTransform, left, top);
        Inset((RectTransform)m_scrollChat.transform, left + Bed, top + Bed);
        m_ChatPrivateTableGroup.Show(isPrivate);

        static void Inset(RectTransform rect, float left, float top)
        {
            rect.offsetMin = new Vector2(left, rect.offsetMin.y);
            rect.offsetMax = new Vector2(rect.offsetMax.x, -top);
        }
    }

    private void UpdateChatInfo()
    {
        UpdateNullNode();
        if (CurChannel == CS_CHAT_PRIATE)
            m_ChatPrivateTableGroup.RefreshData();
        m_chatWidget.UpdateChatMsg(true);
        UpdateReadCount();
    }

    private void UpdateReadCount()
    {
        var unread = Chat.UnReadCount(m_roleID);
        m_btnDownUnread.sceneObject.SetActive(unread > 0 && (CurChannel != CS_CHAT_PRIATE || m_roleID != 0));
        m_textUnread.text = G.R(TextDefine.ID_LABEL_CHAT_UNREAD_COUNT, unread);
    }

    private void UpdateNullNode()
    {
        var isPrivate = CurChannel == CS_CHAT_PRIATE;
        var hasNoTalk = isPrivate && Chat.PrivateChatDic.Count == 0;
        var hasNoGuild = CurChannel == CS_CHAT_LEAGUE && JiaZuDataMgr.Instance.JiaZuID == 0;
        var isSilent = !hasNoGuild && m_chatWidget.GetChatDataList().Count == 0;

        m_goNull.SetActive(hasNoTalk);
        m_goSilent.SetActive(isSilent && !hasNoTalk);
        m_goAddJiaZu.SetActive(hasNoGuild);
        m_imgChatBg.sceneObject.SetActive(!hasNoTalk);
        m_ChatPrivateTableGroup.Show(isPrivate && !hasNoTalk);
        m_chatInputWidget.SetActive(!hasNoTalk && !hasNoGuild && CurChannel != CS_CHAT_RECRUIT);
    }

    private void UpdateChatInputWidgetInfo() => m_chatInputWidget.SetHorn(CurChannel);

    private void OnTalkDeleted(ulong roleID)
    {
        if (roleID == m_roleID)
            UpdateData(0, G.R(TextDefine.ID_LABLE_CHAT_CHANNAL_NAME_DETAIL), CurChannel, m_worldID, m_uin);
        else
            UpdateChatInfo();
        RefreshSelect();
    }

    private void RefreshSelect()
    {
        if (Chat.GetCurrPrivateShowData() is { OtherParty: var party } last)
            UpdateData(party.roleId, party.roleName ?? "", last.chatType, party.WorldID, party.Uin);
    }

    private void OnClickDownUnreadBtn()
    {
        Chat.RemoveUnRead(m_roleID, 0);
        m_btnDownUnread.sceneObject.SetActive(false);
        m_chatWidget.UpdateChatMsg(true);
    }

    private void OnClickJoinJiaZuBtn()
    {
        if (JiaZuDataMgr.FindGuild())
            Close();
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>The tabs of the channels.</summary>
[Template("ChatUI/m_itemChatTable")]
public sealed partial class ChatChannalChatTable : UIWindowWidget
{
    private readonly List<CS_CHAT_TYPE> m_chatDatas = ChatSys.Instance.GetChatTypeList();
    private List<ChatChannlItemNew>? m_tables;

    protected override void RegisterEvent()
    {
        AddUIEvent(IChatUI_Event.AddChatDetailMsg, UpdateInfo);
        AddUIEvent<ulong>(IChatUI_Event.DelePrivateChannal, _ => UpdateInfo());
    }

    protected override void OnCreate() => UpdateInfo();

    private void UpdateInfo()
    {
        AdjustIconNum(ref m_tables, m_chatDatas.Count, m_tfChatTableContent);
        foreach (var (tab, channel) in m_tables.Zip(m_chatDatas))
            tab.Init(channel);
    }
}

/// <summary>The tab of a channel, with the number of its unread messages.</summary>
[Template("ChatChannlItemNew")]
public sealed partial class ChatChannlItemNew : SwitchTabItem
{
    private const int MostCounted = 99;

    private CS_CHAT_TYPE m_chatType;

    private static ChatSys Chat => ChatSys.Instance;

    public static string CountText(int unread) => unread > MostCounted ? $"{MostCounted}+" : $"{unread}";

    public void Init(CS_CHAT_TYPE channel)
    {
        m_chatType = channel;
        var name = channel switch
        {
            CS_CHAT_WORLD => TextDefine.ID_LABLE_CHAT_CHANNAL_GLOBAL_WEB,
            CS_CHAT_RECRUIT => TextDefine.ID_LABEL_CHAT_RECRUIT,
            CS_CHAT_LEAGUE => TextDefine.LabelId20370104,
            CS_CHAT_PRIATE => TextDefine.ID_LABLE_CHAT_PRIATE,
            _ => TextDefine.ID_LABLE_CHAT_CHANNAL_NAME_DETAIL,
        };
        UpdateTabName(G.R(name), false);
        BindClickEvent(OnClick);

        var unread = channel == CS_CHAT_PRIATE ? Chat.UnAllPrivateReadCount() : Chat.UnReadCount(ChatSys.KeyOf(channel));
        m_goRed.SetActive(unread > 0 && channel != Chat.curChatChannel && !(channel == CS_CHAT_RECRUIT && Chat.IsReadRecruitRedNode));
        m_textRedNum.text = CountText(unread);
        RefreshRedData();
    }

    protected override void RegisterEvent() => AddUIEvent<ChatShowData>(IChatUI_Event.SeletChatTbale, Selet);

    private void Selet(ChatShowData data)
    {
        SetState(data.chatType == (uint)m_chatType);
        RefreshRedData();
    }

    private void RefreshRedData()
    {
        if (!IsSelect || m_chatType == CS_CHAT_PRIATE)
            return;
        Chat.RemoveUnRead(ChatSys.KeyOf(m_chatType), 0);
        if (m_chatType is CS_CHAT_RECRUIT or CS_CHAT_LEAGUE)
            Chat.IsReadRecruitRedNode = true;
    }

    private void OnClick(SwitchTabItem tab)
    {
        if (IsSelect)
            return;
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
    private ulong m_roleID;

    public void RefreshData()
    {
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
        m_roleID = roleID;
        m_textPrivateHint.text = roleID == 0 ? "" : G.R(TextDefine.ID_LABEL_CHAT_CHATTING_WITH_PLAYER, roleName, worldID);
        RefreshData();
    }

    private void OnClickPrivateDeletBtn()
    {
        var partner = m_roleID;
        if (partner == 0)
            return;
        var question = new CommonButtonTipUIParam
        {
            Title = G.R(TextDefine.ID_LABEL_CHAT_DELETE_PRICHAT_TITLE),
            Content = G.R(TextDefine.ID_LABEL_CHAT_DELETE_PRICHAT_CONTEXT),
            BtnName = [G.R(TextDefine.ID_LABEL_COMM_CANCEL), G.R(TextDefine.ID_LABEL_COMM_CONFIRM)],
            BtnColor = [CommonButtonColor.BLUE, CommonButtonColor.ORANGE],
        };
        question.BtnAction[1] = () =>
        {
            ChatSys.Instance.RemovePrivateChatChannal(partner);
            GameEvent.Get<IChatUI>().DelePrivateChannal(partner);
        };
        GameEvent.Get<ICommUI>().ShowCommonButtonTipUI(question);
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
        m_textName.text = name.Length > LongestName ? $"{name[..CutName]}..." : name;
        UICommonCfg.SetTextColor(m_textName, isSelected ? "542805" : "353F4D");
        m_playerHeadItem.SetValue(m_partner);
        m_playerHeadItem.SetLv(m_partner.level, m_partner.level > 0);
        m_goSelect.SetActive(isSelected);

        var unread = ChatSys.Instance.UnReadCount(m_partner.roleId);
        m_goRed.SetActive(unread > 0 && !isSelected);
        m_textRedNum.text = ChatChannlItemNew.CountText(unread);
    }

    protected override void BindMemberProperty()
    {
        m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>(m_tfHead)!;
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
