/*
 * Holds the chat of the current login, sends what the player says and takes in what the server
 * pushes. HandleChatNotifySpeak filters each push, makes a ChatData of every record it keeps,
 * counts it as unread and files it, then raises IChatUI events on which the windows redraw. One
 * ChatData object stands in the combined list, in the list of its channel or partner, and perhaps
 * among the unread, so a change to it is seen in all of them. SendChatMsgReq leaves the latest
 * message in m_unanswered until an answer, a refusal or its own echo clears it. OnInit connects
 * the handlers, and OnRoleLogout empties the lists.
 */
using static Holm.Proto.CS_CHAT_TYPE;

namespace Holm.Game;

/// <summary>All that was said since the login, what of it is unread, and how much more the player may say today.</summary>
public sealed partial class ChatSys : BaseLogicSys<ChatSys>
{
    /// <summary>Unread messages are kept by these keys; any larger one is the role of a private partner.</summary>
    public const ulong LocalWorldKey = 0,
        WorldKey = 1,
        RecruitKey = 2,
        GuildKey = 3;

    // A list is cut before it grows, so it holds one more.
    private const int m_chatMsgLimitNum = 60;

    /// <summary>
    /// GetChatTypeList hands the channels out in this order.
    /// </summary>
    private static readonly CS_CHAT_TYPE[] chatTypeList =
    [
        CS_CHAT_LOCAL_WORLD,
        CS_CHAT_WORLD,
        CS_CHAT_LEAGUE,
        CS_CHAT_PRIATE,
        CS_CHAT_RECRUIT,
    ];

    private readonly Dictionary<CS_CHAT_TYPE, List<ChatData>> m_chatDataDic = [];
    /// <summary>
    /// Lines of all channels and talks together, sorted by time.
    /// </summary>
    private readonly List<ChatData> m_realtimeChatList = [];
    private readonly Dictionary<ChatInputType, string> m_unSendTextBuffer = [];
    /// <summary>
    /// The key is the partner's role for a private talk and the unread key for a channel, just as
    /// ChatUI keeps it in m_roleID.
    /// </summary>
    private readonly Dictionary<(CS_CHAT_TYPE Channel, ulong Key), string> m_drafts = [];
    /// <summary>
    /// The IDs of the lines in m_chatDataDic. Whoever drops such a line has to give its ID back
    /// here.
    /// </summary>
    private readonly HashSet<uint> m_chatIdSet = [];
    private readonly Dictionary<ulong, List<ChatData>> m_privateChatDic = [];
    private readonly Dictionary<ulong, List<ChatData>> m_unReadChatDic = [];
    /// <summary>
    /// The lines of the latest push only. They decide which events are raised.
    /// </summary>
    private readonly List<ChatData> m_lastInfoList = [];
    /// <summary>
    /// The latest message sent, or default if none waits. It is compared by reference, so a late
    /// answer to an older message cannot end a newer one.
    /// </summary>
    private (CSChatSpeakReq Message, Action? CallBack) m_unanswered;

    // It waits too long: its answer may be lost, or it was never heard.
    private bool m_isOverdue;
    /// <summary>
    /// The guild to which the kept guild lines belong, 0 for none.
    /// </summary>
    private ulong m_guild;
    private int m_lastReportTime;
    private bool m_isOpenChatWorld;

    public IReadOnlyDictionary<ulong, List<ChatData>> PrivateChatDic => m_privateChatDic;
    public CS_CHAT_TYPE curChatChannel { get; set; } = CS_CHAT_WORLD;
    public bool HasNewChatInfo { get; private set; }
    public bool FirstInGame { get; set; } = true;
    public bool IsReadRecruitRedNode { get; set; }

    /// <summary>Whose details are open.</summary>
    public OtherPlayerData? OtherPlayerData { get; set; }
    public int LeftWorldChatNum { get; private set; }
    public int LeftLocalWorldChatNum { get; private set; }
    public int LeftWorldChatCostNum { get; private set; }
    public int WorldChatCostNum { get; private set; }

    /// <summary>
    /// Here 0 means not yet loaded, so the save is read until it gives another value.
    /// </summary>
    public int LastReportTime => m_lastReportTime != 0 ? m_lastReportTime : m_lastReportTime = Save.LastReportTime;

    private static ChatSaveData Save => ClientSaveData.Instance.GetSaveData<ChatSaveData>();
    private static IChatUI Events => GameEvent.Get<IChatUI>();

    public override bool OnInit()
    {
        if (!ChatConfigMgr.Instance.InitCfg())
            ChatConfigMgr.Instance.LoadChatFaceConfig();
        m_isOpenChatWorld = ChatConfigMgr.Instance.GetChatParam(ChatParam.HasWorldChannel) == 1;
        RichTextCfgHelper.SetCreateLinkParamFunc(new ChatLinkParamCreator());
        // A logout doesn't take these handlers off, so they have to cope with a time when no role
        // is logged in.
        Net.On<CSChatNotifySpeak>(HandleChatNotifySpeak);
        Net.On<CSChatSpeakRes>(HandleChatMsgRes);
        GameEvent.AddListener(IJiaZuUI_Event.UpdateJiaZuBaseData, FollowGuild);
        GameEvent.AddListener(IJiaZuUI_Event.UpdateJiaZuPlayerData, FollowGuild);
        GameEvent.AddListener(IFriendUI_Event.UpdateFriendData, ForgetBlocked);
        return true;
    }

    public override void OnRoleLogout()
    {
        ClearChatMsg();
        curChatChannel = CS_CHAT_SYSTEM;
        ChatVoiceMgr.Instance.OnRoleLogout();
    }

    /// <summary>The unread key of a channel; of a private talk its partner.</summary>
    public static ulong KeyOf(CS_CHAT_TYPE channel, ulong partner = 0) =>
        channel switch
        {
            CS_CHAT_LOCAL_WORLD => LocalWorldKey,
            CS_CHAT_WORLD => WorldKey,
            CS_CHAT_RECRUIT => RecruitKey,
            CS_CHAT_LEAGUE => GuildKey,
            _ => partner,
        };

    public List<CS_CHAT_TYPE> GetChatTypeList() =>
        [.. chatTypeList.Where(channel => channel != CS_CHAT_WORLD || m_isOpenChatWorld && !MiniGameLib.IsMiniGame())];

    /// <summary>
    /// Gives the live list, or for a silent channel a new empty one that is not stored, so lines
    /// must not be added through this method. GetPrivateChatData gives null instead, by which
    /// ChatUI sees that a talk doesn't exist.
    /// </summary>
    public List<ChatData> GetChatData(CS_CHAT_TYPE channel) => m_chatDataDic.GetValueOrDefault(channel) ?? [];

    public List<ChatData> GetHomePageChatData() => m_realtimeChatList;

    public List<ChatData>? GetPrivateChatData(ulong roleId) => m_privateChatDic.GetValueOrDefault(roleId);

    /// <summary>The last message of each talk, the newest first.</summary>
    public List<ChatData> GetPrivateChannalListData() =>
        [
            .. m_privateChatDic
                .Values.Where(static talk => talk.Count > 0)
                .Select(static talk => talk[^1])
                .OrderByDescending(static last => last.time),
        ];

    /// <summary>
    /// If the newest line of all is a private one, it is taken; otherwise the last line of the
    /// newest talk, or null without any talk.
    /// </summary>
    public ChatData? GetCurrPrivateShowData() =>
        m_realtimeChatList is [.., { chatType: CS_CHAT_PRIATE } last] ? last : GetPrivateChannalListData().FirstOrDefault();

    public int UnReadCount(ulong key) => m_unReadChatDic.GetValueOrDefault(key)?.Count ?? 0;

    /// <summary>
    /// Keys up to GuildKey are channels. With 5 unread under key 1, 2 under key 3 and 4 under role
    /// 9001 the sum is 4.
    /// </summary>
    public int UnAllPrivateReadCount() =>
        m_unReadChatDic.Where(static unread => unread.Key > GuildKey).Sum(static unread => unread.Value.Count);

    public bool HasUnReadPrivateChatData(ulong roleId) =>
        m_unReadChatDic.GetValueOrDefault(roleId)?.Exists(static data => data.chatType == CS_CHAT_PRIATE) == true;

    public string GetUnSendText(ChatInputType inputType) => m_unSendTextBuffer.GetValueOrDefault(inputType, "");

    public void AddUnSendText(ChatInputType inputType, string text) => m_unSendTextBuffer[inputType] = text;

    /// <summary>What is half written in a channel or to a partner comes back there, and nowhere else.</summary>
    public void KeepDraft(CS_CHAT_TYPE channel, ulong key, string text) => m_drafts[(channel, key)] = text;

    public string DraftOf(CS_CHAT_TYPE channel, ulong key) => m_drafts.GetValueOrDefault((channel, key), "");

    public string SetPlayerNameFormat(string? name, uint worldID) => G.R(TextDefine.ID_LABEL_CHAT_PLAYRT_NAME_FORMAT, name ?? "", worldID);

    /// <summary>
    /// An existing talk keeps its lines. A new one begins with a ChatData made from the partner
    /// alone, because the list of talks leaves out any talk without a line.
    /// </summary>
    public void CreatePrivateChatChannal(ChatBaseData partner, uint chatType)
    {
        if (FriendMgr.Instance.IsBlack(partner.roleId))
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_CHAT_ISBLACK_NOW);
        else
            m_privateChatDic.TryAdd(partner.roleId, [new ChatData(partner, (CS_CHAT_TYPE)chatType)]);
    }

    public void RemovePrivateChatChannal(ulong roleID)
    {
        RequestDeleteChat(roleID);
        RemoveUnRead(roleID, 0);
        m_privateChatDic.Remove(roleID);
        m_realtimeChatList.Clear();
        Events.AddChatDetailMsg();
        if (roleID != 0)
            Events.OnPrivateChatUpdate();
    }

    /// <param name="chatID">0 for all of the key.</param>
    public void RemoveUnRead(ulong key, uint chatID)
    {
        if (!m_unReadChatDic.TryGetValue(key, out var unread))
            return;
        unread.RemoveAll(data => chatID == 0 || data.chatId == chatID);
        // The key goes with its last line. UnReadCount gives 0 for a missing key as well as for an
        // empty list.
        if (unread.Count == 0)
            m_unReadChatDic.Remove(key);
    }

    /// <summary>Ends all cards of a player; 0 stands for the own role.</summary>
    public void SetCurPlayerAllRecruitInValid(ulong roleId)
    {
        if (PlayerData.Current is not { } player)
            return;
        // Cards are looked for only in the recruit and guild channels. A private talk is not
        // searched.
        var owner = roleId == 0 ? player.roleid : roleId;
        foreach (
            var card in GetChatData(CS_CHAT_RECRUIT)
                .Concat(GetChatData(CS_CHAT_LEAGUE))
                .Where(data => data.IsTeamCard && data.roleID == owner)
        )
            card.OnSetTeamCardInValidImd();
    }

    /// <summary>The same words are on their way, or nobody knows yet whether they were heard.</summary>
    public bool IsBeingSaid(ChatMsgParam param) =>
        m_unanswered.Message is { } sent
        && (sent.ChatType, sent.ToRoleID, sent.Text) == ((byte)param.chatType, param.toRoleId, WordsOf(param));

    /// <param name="callBack">Runs when the server has taken this very message.</param>
    public void SendChatMsgReq(ChatMsgParam param, Action? callBack = null)
    {
        // The text goes through WordsOf, as it does in IsBeingSaid, so that both compare the same
        // form. A new message takes the place of one that still waits, whose callback then never
        // runs.
        var message = new CSChatSpeakReq
        {
            ChatType = (byte)param.chatType,
            ToRoleID = param.toRoleId,
            ToWorldID = (int)param.toWorldId,
            ToUin = param.toUin,
            ShoutUseJin = (byte)(param.useMoney ? 1 : 0),
            TextType = param.textType,
            Text = WordsOf(param),
            VoiceID = param.voiceId,
            VoiceUrl = param.url,
            VoiceTime = param.time,
        };
        (m_unanswered, m_isOverdue) = ((message, callBack), false);
        // m_unanswered is set before the request, so that the answer finds it. If the request
        // isn't accepted, nothing waits and the same words may be sent again. Too long a wait only
        // sets the mark, and only while this message is still the latest.
        if (!Net.Ask<CSChatSpeakRes>(message, _ => OnSaid(message), wait: false, () => m_isOverdue |= m_unanswered.Message == message))
            m_unanswered = default;
    }

    public void RequestSetReadChat(ulong roleID) => Net.Send(new CSChatIsRead { RoleID = roleID });

    public void RequestDeleteChat(ulong roleID) => Net.Ask<CSChatDelRes>(new CSChatDelReq { RoleID = roleID });

    /// <param name="reason">A bit for each reason.</param>
    public void ChatReportReq(int reason, CSChatItemData data) =>
        Net.Ask<CSChatReportRes>(new CSChatReportReq { ReportReason = reason, ChatItemData = data }, ChatReportRes);

    public void RequestRoleDetail(ulong roleID, int worldID, uint uin, Action<OtherPlayerData>? callBack, bool wait = true) =>
        Net.Ask<CSRoleDetailRes>(
            new CSRoleDetailReq
            {
                RoleID = roleID,
                WorldID = worldID,
                Uin = uin,
            },
            reply =>
            {
                // Stored before the callback runs, so the callback may also read it from the
                // property. The data is a clone, apart from the reply's own object. With several
                // requests under way, the last answer to arrive stays.
                OtherPlayerData = new OtherPlayerData();
                OtherPlayerData.ProcessRoleData(ProtoUtil.Clone(reply.RoleData));
                callBack?.Invoke(OtherPlayerData);
            },
            wait
        );

    public void UpdateChatSpeak(CSChatSpeakRes counts)
    {
        LeftWorldChatNum = counts.LeftWorldChatNum;
        LeftLocalWorldChatNum = counts.LeftLocalWorldChatNum;
        LeftWorldChatCostNum = counts.LeftWorldChatCostNum;
        WorldChatCostNum = counts.WorldChatCostNum;
    }

    /// <summary>
    /// Colour marks are taken out of anything whose input type is not None.
    /// </summary>
    private static string WordsOf(ChatMsgParam param) =>
        param.inputType == ChatInputType.None ? param.text : UICommonCfg.RemoveColorFormat(param.text);

    private void OnSaid(CSChatSpeakReq message)
    {
        var (latest, callBack) = m_unanswered;
        // Both the server's answer and the echo of one's own words lead here. The first clears the
        // field, so the second finds another message or none, and the callback runs once.
        if (latest != message)
            return;
        // Cleared before the callback, so that a message sent from within it isn't wiped out.
        m_unanswered = default;
        callBack?.Invoke();
    }

    private void HandleChatNotifySpeak(CSChatNotifySpeak push)
    {
        if (PlayerData.Current is not { } player || Net.IsRefused(push.Result))
            return;

        m_lastInfoList.Clear();
        // The filter runs lazily, one record at a time, after the one before it has been filed. So
        // IsKnown also catches a line that comes twice in the same push; collecting the records
        // into a list first would lose that.
        foreach (var record in push.ChatItemData.Take(push.ChatItmeCnt).Where(record => IsWanted(record, player) && !IsKnown(record)))
        {
            var data = new ChatData(ProtoUtil.Clone(record), GetChatId(record.Time));
            // Each recruit or guild record sets this anew, so the last one in a push decides. It
            // is true if that card's status is above 0 while an earlier line of the same channel
            // has status 0.
            if (data.chatType is CS_CHAT_RECRUIT or CS_CHAT_LEAGUE)
                IsReadRecruitRedNode =
                    record.TeamCardData.Status > 0
                    && GetChatData(data.chatType).Exists(static old => old.ChatItemData!.TeamCardData.Status == 0);
            AddUnRead(KeyOf(data.chatType, data.roleID), data);
            m_lastInfoList.Add(data);
            AddChatData(data);
            // The answer may be lost, but whoever reads his own words needn't say them again.
            if (data.isSelfSend && m_unanswered.Message is { } sent && sent.ChatType == record.ChatType && sent.Text.Trim() == record.Text)
                OnSaid(sent);
        }

        // The events come once for a push, not once for each line, and private talks have their
        // own.
        if (m_lastInfoList.Exists(static data => data.chatType == CS_CHAT_PRIATE))
            Events.OnPrivateChatUpdate();
        if (m_lastInfoList.Exists(static data => data.chatType != CS_CHAT_PRIATE))
            Events.OnWorldChatUpdate();
        // If everything was filtered out, there is nothing to redraw and nothing new to announce.
        if (m_lastInfoList.Count == 0)
            return;
        HasNewChatInfo = true;
        Events.AddChatDetailMsg();
    }

    private static bool IsWanted(CSChatItemData record, PlayerData player)
    {
        // A card is dropped if its chapter lies beyond what the player has unlocked at that
        // difficulty: with 5 unlocked, chapter 5 passes and 6 does not. A chapter or difficulty of
        // 0 skips this test.
        var card = record.TeamCardData.ChapterInfo;
        var isBeyondReach =
            (CS_CHAT_TYPE)record.ChatType is CS_CHAT_RECRUIT or CS_CHAT_LEAGUE
            && card is { ChapterID: not 0, Difficult: not 0 }
            && player.GetCurUnlockChapterID((LevelDifficultType)card.Difficult, ChapterType.CHAPTER_TYPE_DIFFICULTY) < card.ChapterID;
        return (record.Text != "" || record.VoiceUrl != "")
            && !FriendMgr.Instance.IsInBlackList(record.RoleBaseData.RoleID)
            && !isBeyondReach;
    }

    // After a lost connection the server says the last lines again. A line has no number, but nobody says two alike in one second.
    private bool IsKnown(CSChatItemData record)
    {
        var channel = (CS_CHAT_TYPE)record.ChatType;
        // The first line of a talk that the player opened himself may have no server record, so it
        // is passed over in the comparison.
        var lines = channel == CS_CHAT_PRIATE ? GetPrivateChatData(record.RoleBaseData.RoleID) : m_chatDataDic.GetValueOrDefault(channel);
        return lines?.Exists(line => line.ChatItemData is { } known && IsSame(known, record)) == true;

        static bool IsSame(CSChatItemData a, CSChatItemData b) =>
            (a.Time, a.SenderRoleNO, a.Text, a.VoiceID) == (b.Time, b.SenderRoleNO, b.Text, b.VoiceID);
    }

    private uint GetChatId(uint time)
    {
        // The time since the server opened, moved up to the next free number. With 600 and 601
        // taken, a line at 600 gets 602. The arithmetic wraps around instead of throwing, and the
        // ID is entered only in AddChatDataToQueue.
        var id = unchecked(time - DataCenterSys.Instance.SvrOpenTime);
        while (m_chatIdSet.Contains(id))
            id = unchecked(id + 1);
        return id;
    }

    private void AddUnRead(ulong key, ChatData data)
    {
        // A line already marked as read isn't counted. One's own line in a channel still goes on,
        // as the event below must be raised for it.
        if (data.isPrivateRead && (data.chatType == CS_CHAT_PRIATE || !data.isSelfSend))
            return;
        // One's own words are never unread. ChatUI answers this event by clearing the unread lines
        // and scrolling to the end.
        if (data.isSelfSend)
            Events.SendChatInfo();
        else
            ListOf(m_unReadChatDic, key).Add(data);
    }

    private void AddChatData(ChatData data)
    {
        AddChatDataToCombineQueue(data);
        if (data.chatType == CS_CHAT_PRIATE)
            AddPrivateChatData(data);
        else
            AddChatDataToQueue(data.chatType, data);
    }

    /// <summary>
    /// Unlike the channels and the combined list, a talk is not cut at a limit.
    /// </summary>
    private void AddPrivateChatData(ChatData data) => Insert(ListOf(m_privateChatDic, data.roleID), data);

    private void AddChatDataToQueue(CS_CHAT_TYPE channel, ChatData data)
    {
        var list = ListOf(m_chatDataDic, channel);
        // With 61 lines the oldest goes before the new one comes, so the count stays at 61. Insert
        // keeps the list sorted by time, so the oldest is at index 0.
        if (list.Count > m_chatMsgLimitNum)
        {
            m_chatIdSet.Remove(list[0].chatId);
            list.RemoveAt(0);
        }
        Insert(list, data);
        m_chatIdSet.Add(data.chatId);
    }

    private void AddChatDataToCombineQueue(ChatData data)
    {
        // The line leaves only the combined list. It may still stand in its channel, so its ID is
        // not given back here.
        if (m_realtimeChatList.Count > m_chatMsgLimitNum)
            m_realtimeChatList.RemoveAt(0);
        // Goes behind the last line that is not later. Among the times 10, 20 and 30 a line of 20
        // gets index 2. If all are later, FindLastIndex gives -1 and the line comes first.
        Insert(m_realtimeChatList, data);
    }

    /// <summary>What somebody has said comes again when he is blocked no longer, and takes its old place.</summary>
    private static void Insert(List<ChatData> lines, ChatData data) =>
        lines.Insert(lines.FindLastIndex(line => line.time <= data.time) + 1, data);

    // Also without a message of one's own: the server tells the counts at a login and at each new day. Who asked hears of a refusal.
    private void HandleChatMsgRes(CSChatSpeakRes reply)
    {
        // After a lost line the counts come behind all that was said.
        if (reply.Result.Ret != 0 || m_isOverdue)
            m_unanswered = default;
        // A refusal leaves the counts as they were and drops the waiting message without running
        // its callback.
        if (reply.Result.Ret != 0)
            return;
        UpdateChatSpeak(reply);
        Events.OnSendMsgSuccess();
    }

    private void ChatReportRes(CSChatReportRes reply)
    {
        // Kept in the field and in the save, so the wait between two reports also holds after a
        // restart.
        Save.LastReportTime = m_lastReportTime = TimeUtil.GetServerSeconds();
        Save.Save();
        Events.OnReportSuccess();
    }

    /// <summary>What was said in a guild stays in it.</summary>
    private void FollowGuild()
    {
        // Two events lead here, and only a changed guild gets past this test.
        if (m_guild == JiaZuDataMgr.Instance.JiaZuID)
            return;
        m_guild = JiaZuDataMgr.Instance.JiaZuID;
        // Timers and IDs come first, since the lines can't be reached through the dictionary once
        // their list is removed.
        foreach (var line in GetChatData(CS_CHAT_LEAGUE))
        {
            line.OnDestroyAllTimer();
            m_chatIdSet.Remove(line.chatId);
        }
        m_chatDataDic.Remove(CS_CHAT_LEAGUE);
        m_unReadChatDic.Remove(GuildKey);
        m_drafts.Remove((CS_CHAT_LEAGUE, GuildKey));
        m_realtimeChatList.RemoveAll(static line => line.chatType == CS_CHAT_LEAGUE);
        Events.AddChatDetailMsg();
    }

    /// <summary>Whoever is blocked is unheard at once, as he is after the next login.</summary>
    private void ForgetBlocked()
    {
        // Collected first, because the dictionary is changed next and the number of talks is
        // needed for the count.
        var talks = m_privateChatDic.Keys.Where(FriendMgr.Instance.IsBlack).ToList();
        talks.ForEach(partner => m_privateChatDic.Remove(partner));
        var count = talks.Count + m_realtimeChatList.RemoveAll(IsUnheard);
        foreach (var lines in m_chatDataDic.Values)
        {
            // As in FollowGuild, timers are ended and IDs given back while the lines are still in
            // the list.
            foreach (var line in lines.Where(IsUnheard))
            {
                line.OnDestroyAllTimer();
                m_chatIdSet.Remove(line.chatId);
            }
            count += lines.RemoveAll(IsUnheard);
        }
        // Most changes of friend data may block nobody; without a dropped line or talk there is no
        // redraw.
        if (count == 0)
            return;
        foreach (var unread in m_unReadChatDic.Values)
            unread.RemoveAll(IsUnheard);
        Events.AddChatDetailMsg();
        Events.OnPrivateChatUpdate();

        static bool IsUnheard(ChatData line) => FriendMgr.Instance.IsBlack(line.roleID);
    }

    private void ClearChatMsg()
    {
        m_guild = 0;
        m_unanswered = default;
        m_drafts.Clear();
        // Walks through m_chatDataDic, so it has to run before that is cleared.
        ClearAllChatDataTimer();
        m_chatDataDic.Clear();
        m_chatIdSet.Clear();
        m_realtimeChatList.Clear();
        m_lastInfoList.Clear();
        m_privateChatDic.Clear();
        m_unReadChatDic.Clear();
        // A fresh reply puts the four counts back to their initial values.
        UpdateChatSpeak(new CSChatSpeakRes());
    }

    private void ClearAllChatDataTimer()
    {
        foreach (var data in m_chatDataDic.Values.SelectMany(static list => list))
            data.OnDestroyAllTimer();
    }

    /// <summary>
    /// Stores the list it makes, unlike GetChatData, so what is added to the result stays.
    /// </summary>
    private static List<ChatData> ListOf<TKey>(Dictionary<TKey, List<ChatData>> lists, TKey key)
        where TKey : notnull => lists.TryGetValue(key, out var list) ? list : lists[key] = [];
}
