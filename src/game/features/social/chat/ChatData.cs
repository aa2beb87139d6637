/*
 * Turns a server record into the message that the chat shows, and carries an outgoing one in
 * ChatMsgParam. The constructor decides which party is the player, filters the foreign text and
 * starts a timer for a team card. Later changes come through callbacks: OnTranslate stores a
 * translation and OnTeamCardTimerOut marks the card as expired, and both then raise a UI event. A
 * card's timer refers back to its message, so OnDestroyAllTimer has to be called when a message is
 * dropped early.
 */
namespace Holm.Game;

/// <summary>One chat message. The same object lies in all lists that hold it.</summary>
public sealed class ChatData
{
    /// <summary>
    /// Values of chatTextType. JoinedGuild makes the constructor wrap the text in a sentence;
    /// GuildCard makes the message a team card in whatever channel it came.
    /// </summary>
    public const uint OnlyFaces = 1,
        JoinedGuild = 2,
        GuildCard = 3;

    public CS_CHAT_TYPE chatType;
    /// <summary>
    /// Server time in seconds; the age of a team card is counted from it.
    /// </summary>
    public uint time;
    public string chatText = "";
    public uint chatTextType;
    public string voiceId = "";
    public string voiceUrl = "";
    public int voiceTime;
    public bool isSelfSend;
    public bool isSender;
    public bool showAsSys;
    public uint chatId;
    public ChatBaseData senderData;
    public ChatBaseData receiverData;
    public bool isPrivateRead;

    /// <summary>The sender; of an own private message the partner.</summary>
    public ulong roleID;
    public string translateText = "";
    public bool IsTranslated;
    public uint WorldID;
    public uint Uin;

    /// <summary>As it came; null for the placeholder of a talk.</summary>
    public CSChatItemData? ChatItemData;
    private GameTimer? m_teamCardTimer;

    /// <summary>What stands in a private talk in which nothing was said yet.</summary>
    public ChatData(ChatBaseData partner, CS_CHAT_TYPE channel) => (receiverData, chatType) = (partner, channel);

    /// <summary>
    /// PlayerData.Current must be set, as the player's own party is read from it.
    /// </summary>
    public ChatData(CSChatItemData data, uint id)
    {
        var (own, other) = (PartyOf(PlayerData.Current!), PartyOf(data.RoleBaseData));
        chatType = (CS_CHAT_TYPE)data.ChatType;
        time = data.Time;
        chatText = Harmless(data.Text);
        chatTextType = data.TextType;
        voiceId = data.VoiceID;
        voiceUrl = data.VoiceUrl;
        voiceTime = data.VoiceTime;
        // The flag is needed because the record of an own private message names the partner. The
        // id comparison catches records that name the player; sender and receiver are then both
        // the player.
        isSelfSend = isSender = data.IsSender == 1 || other.roleId == own.roleId;
        chatId = id;
        (senderData, receiverData) = isSender ? (own, other) : (other, own);
        isPrivateRead = data.IsRead == 1;
        roleID = other.roleId;
        WorldID = data.WorldID;
        Uin = other.Uin;
        ChatItemData = data;

        // Has to follow the assignments above: IsTeamCard reads chatType and chatTextType, and the
        // timer reads time and roleID.
        if (IsTeamCard)
            CreateTeamCardTimer();
        // The text is only a name here. It was filtered above, before it goes into the localized
        // sentence, so the sentence itself keeps its markup.
        if (chatTextType == JoinedGuild && chatText != "")
            chatText = G.R(Texts.Social.JoinedTheGuild, chatText);
    }

    public bool IsCurTeamCardInvalid { get; private set; }
    public bool IsPlaceholder => ChatItemData == null;
    public bool IsTeamCard => chatType == CS_CHAT_TYPE.CS_CHAT_RECRUIT || chatTextType == GuildCard;
    /// <summary>
    /// A placeholder has only receiverData filled, so it is asked for before senderData is used.
    /// </summary>
    public ChatBaseData OtherParty => isSelfSend || IsPlaceholder ? receiverData : senderData;

    /// <summary>What a player has typed, such that it can hold faces and links but no tags, sprites or line breaks.</summary>
    public static string Harmless(string typed) =>
        string.Concat(
                typed.Select(static letter =>
                    letter switch
                    {
                        '<' => '‹',
                        '>' => '›',
                        '\u2028' or '\u2029' => ' ',
                        _ => char.IsControl(letter) ? ' ' : letter,
                    }
                )
            )
            .Replace(RichTextCfgHelper.m_iconPrefix, "(" + RichTextCfgHelper.m_iconPrefix[1..], StringComparison.Ordinal);

    /// <summary>
    /// Returns at once; the routine hands its result to OnTranslate later.
    /// </summary>
    public void RequestTranslate() =>
        RoutineMgr.Instance.StartGlobalRoutine("translate chat", LocalizationManager.Instance.Translate(chatText, OnTranslate));

    /// <summary>
    /// An empty answer leaves the message untranslated and raises no event.
    /// </summary>
    public void OnTranslate(string translated)
    {
        if (string.IsNullOrEmpty(translated))
            return;
        // A translation comes from outside just as the text did, and could bring tags with it, so
        // it is filtered as well.
        translateText = Harmless(translated);
        IsTranslated = true;
        GameEvent.Get<IChatUI>().OnChatTranslate(this);
    }

    /// <summary>
    /// Removes an earlier timer first, so that a repeated call leaves one running.
    /// </summary>
    public void CreateTeamCardTimer()
    {
        DestroyTeamCardTimer();
        // With a duration of 600 and a message of second 1000, 400 seconds are left at 1200, and
        // at 1600 the card is invalid without a timer. The cast to long keeps the age signed: a
        // message stamped slightly ahead of the clock gets a little more time instead of a huge
        // age.
        var left = Params.Int(FuncIdDef.SendTeamCardDuration) - ((long)TimeUtil.GetServerSeconds() - time);
        IsCurTeamCardInvalid = left <= 0;
        if (!IsCurTeamCardInvalid)
            m_teamCardTimer = GameTimerMgr.Instance.CreateOnceTimer($"{roleID}_{time}_TeamCardTimer", left, OnTeamCardTimerOut);
    }

    public void DestroyTeamCardTimer()
    {
        GameTimerMgr.Instance.DestroyTimer(m_teamCardTimer);
        m_teamCardTimer = null;
    }

    /// <summary>
    /// The flag is set before the event, so that listeners who redraw the card already find it
    /// invalid.
    /// </summary>
    public void OnTeamCardTimerOut()
    {
        DestroyTeamCardTimer();
        IsCurTeamCardInvalid = true;
        GameEvent.Get<ITeamUI>().OnTeamCardTimeOutInvalid();
    }

    /// <summary>
    /// Ends the card before its time on the same path as the timer, event included.
    /// </summary>
    public void OnSetTeamCardInValidImd() => OnTeamCardTimerOut();

    public void OnDestroyAllTimer() => DestroyTeamCardTimer();

    private static ChatBaseData PartyOf(PlayerData player) =>
        new()
        {
            roleId = player.roleid,
            roleName = player.roleName,
            WorldID = player.WorldID,
            Uin = player.uin,
            bodyType = player.BodyType,
            level = player.Level,
            HeadID = player.HeadInfo.HeadID,
            HeadFrameiD = player.HeadInfo.HeadFrameiD,
            IsCustom = player.HeadInfo.IsCustom,
            IconUrl = player.HeadInfo.IconUrl,
            ChatFrameId = player.HeadInfo.ChatFrameID,
            TitleID = player.TitleID,
        };

    /// <summary>
    /// Another player chose this name, so it is filtered like a message. Head 0 marks a custom
    /// picture.
    /// </summary>
    private static ChatBaseData PartyOf(CSRoleBaseShowData role) =>
        new()
        {
            roleId = role.RoleID,
            roleName = Harmless(role.RoleName),
            WorldID = (uint)role.WorldID,
            Uin = role.Uin,
            bodyType = (RoleBodyType)role.Sex,
            level = role.Level,
            HeadID = ResBinUtil.Make64Key(role.Head, role.HeadSex),
            HeadFrameiD = role.HeadFrame,
            IsCustom = role.Head == 0,
            IconUrl = role.HeadURL,
            ChatFrameId = role.ChatFrame,
            TitleID = role.TitleID,
        };
}

/// <summary>What the chat window shows: a channel, and its unread key or the partner of a private talk.</summary>
public sealed record ChatShowData(uint chatType, ulong roleID, uint worldID, string roleNmae, uint uin, uint level);

/// <summary>The fields in which one can write to others.</summary>
public enum ChatInputType
{
    None,
    Chat,
    Speaker,
    Friend,
    Center,
}

/// <summary>A message to send.</summary>
public struct ChatMsgParam(CS_CHAT_TYPE channel, string words)
{
    public CS_CHAT_TYPE chatType = channel;
    public string text = words;
    public ulong toRoleId;
    public uint toWorldId;
    public uint toUin;
    /// <summary>
    /// Initializers run only with the constructor that takes channel and words; a default value of
    /// this struct has null in text, voiceId and url.
    /// </summary>
    public string voiceId = "";
    public string url = "";
    public int time;
    public bool useMoney;
    public byte textType;
    public ChatInputType inputType;
}
