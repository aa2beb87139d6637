/*
 * Loads the chat tables once and answers lookups on them by channel, parameter, face or battle
 * emoji. The field initializers build the tables before the constructor body runs, so both load
 * methods can read them. Loading also registers the faces with RichTextCfgHelper, which rich text
 * labels need to turn a format string into an icon. List and dictionary getters hand out the
 * manager's own collections, so a caller that changes one changes it for others too.
 */
namespace Holm.Game;

/// <summary>The tables of the chat, and of what two players can say to each other in a battle.</summary>
public sealed class ChatConfigMgr : Singleton<ChatConfigMgr>
{
    private readonly List<string> m_listFacesAll = [];
    private readonly List<string> m_chatFacesList = [];
    private readonly ResDictionary<int, ChatChannelConfig> m_chatChannelCfgDic = new(row => row.ChannelId);
    private readonly ResDictionary<int, ChatParamConfig> m_paramConfigs = new(row => row.FuncID);
    private readonly ResDictionary<int, ReportReasonConfig> m_reportReasonDict = new(row => row.Bit);
    /// <summary>
    /// One GifID has a row for each of its frames, so the key joins GifID and FrameNo; the id alone
    /// would make the frames collide.
    /// </summary>
    private readonly ResDictionary<ulong, MultiplayerExpressionConfig> m_battleEmjioDic = new(row =>
        ResBinUtil.Make64Key((uint)row.GifID, row.FrameNo)
    );
    private readonly List<MultiplayerExpressionConfig> m_m_battleEmjioList = [];
    private readonly bool m_init;

    // What made-up players say in other tongues.
    private readonly HashSet<string> m_foreignLines =
    [
        .. new ResDictionary<int, ChatLineConfig>(row => row.LineID)
            .RawList.Where(static row => row.Meaning != "")
            .Select(static row => row.Text),
    ];

    public ChatConfigMgr()
    {
        LoadChatFaceConfig();
        m_init = true;
        LoadBattleEmojiRes();
    }

    public bool InitCfg() => m_init;

    public List<string> GetChatFaceFormats() => m_chatFacesList;

    /// <summary>
    /// Does nothing once the faces are loaded; a second run would append them to both lists again.
    /// </summary>
    public void LoadChatFaceConfig()
    {
        if (m_listFacesAll.Count > 0)
            return;
        var rows = new ResDictionaryList<string, ChatExpressionConfig>(row => row.FormatStr).RawList;
        m_listFacesAll.AddRange(rows.Select(static row => row.FormatStr).Distinct());
        // A format string can occur in several rows, hence Distinct for the lists. The loop below
        // still goes through the full rows, so that no frame is left unregistered.
        m_chatFacesList.AddRange(rows.Where(static row => row.IsChat == 1).Select(static row => row.FormatStr).Distinct());
        foreach (var row in rows)
            RichTextCfgHelper.AddExpressData(row.FormatStr, row.AtlasName, row.IconName, row.FrameNo);
    }

    /// <summary>
    /// Can be repeated, since the list is cleared before it is filled with the rows of frame 1.
    /// </summary>
    public void LoadBattleEmojiRes()
    {
        m_m_battleEmjioList.Clear();
        m_m_battleEmjioList.AddRange(GetBattleEmojiList(BattleChatType.EmojiType).Where(static row => row.FrameNo == 1));
        foreach (var row in m_battleEmjioDic.RawList)
            RichTextCfgHelper.AddExpressData(row.FormatStr, row.AtlasName, row.IconName, row.FrameNo, false);
    }

    /// <summary>
    /// Null, with an error in the log, for a channel without a row; callers have to check.
    /// </summary>
    public ChatChannelConfig? GetChannelCfg(CS_CHAT_TYPE type)
    {
        var row = m_chatChannelCfgDic.Find((int)type);
        if (row == null)
            DLogger.Error("GetChannelCfg get cfg fail,type:{0}", type);
        return row;
    }

    public string GetChannelName(CS_CHAT_TYPE channel) =>
        channel switch
        {
            CS_CHAT_TYPE.CS_CHAT_WORLD => G.R(TextDefine.ID_LABEL_CHAT_CHANNEL_WORLD),
            CS_CHAT_TYPE.CS_CHAT_SYSTEM => G.R(TextDefine.ID_LABEL_CHAT_CHANNEL_SYSTEM),
            _ => "",
        };

    /// <summary>Whether somebody can put the text into the player's language. The game's own server knows only a few lines.</summary>
    public bool CanTranslate(string text) => LocalizationManager.Instance.HasInterpreter || m_foreignLines.Contains(text);

    /// <summary>
    /// A missing row counts as 0. For a pause, as in ChatInputWidget.StarCd, 0 means that the next
    /// message can follow at once.
    /// </summary>
    public int GetChatParam(ChatParam id) => (int)(m_paramConfigs.Find((int)id)?.FuncVal ?? 0);

    public Dictionary<int, ReportReasonConfig> GetReportReasonDict() => m_reportReasonDict.Data;

    /// <summary>The first frame of each face.</summary>
    public List<MultiplayerExpressionConfig> GetBattleEmojiList() => m_m_battleEmjioList;

    /// <summary>All frames.</summary>
    public List<MultiplayerExpressionConfig> GetBattleEmojiList(BattleChatType type) =>
        m_battleEmjioDic.RawList.FindAll(row => row.ChatType == (byte)type);

    /// <summary>
    /// Searches the rows of all frames and chat types and takes the first match in table order, so
    /// the frame isn't bound to be 1.
    /// </summary>
    public MultiplayerExpressionConfig? GetMultiplayerExpressionConfig(int id) => m_battleEmjioDic.RawList.Find(row => row.GifID == id);

    /// <summary>
    /// Searches only the first frames of type EmojiType, so a hit has FrameNo 1; null if there is
    /// none.
    /// </summary>
    public MultiplayerExpressionConfig? GetBattleEmojiCfgByGifId(int gifId) => m_m_battleEmjioList.Find(row => row.GifID == gifId);
}
