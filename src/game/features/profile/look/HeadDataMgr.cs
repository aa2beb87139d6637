/*
 * Keeps the pieces of look the player can choose, built from the config tables and completed by
 * the server's records. OnLoginData fills the collections from the tables; UpdatePlayerHeadInfo
 * and UpdataPlayerTitleInfo later hang the server's entries on the pieces and raise an event, on
 * which the pages read the lists again. Heads sit in a dictionary with hidden ones included and
 * are filtered on reading, while frames, bubbles and titles are filtered when they are listed.
 * Whether a piece is worn is not stored on it but worked out in IsCurUseHeadIcon, which SortList
 * uses too.
 */
namespace Holm.Game;

/// <summary>The heads, frames, chat bubbles and titles that the player can choose from. A piece that is listed once stays listed.</summary>
public sealed class HeadDataMgr : BaseLogicSys<HeadDataMgr>
{
    /// <summary>
    /// Keyed by head id and sex packed into one number, so a head id alone does not find a piece.
    /// </summary>
    private readonly Dictionary<ulong, PlayerHeadItemParam> m_DicPlayerHeadIcons = [];
    private readonly List<PlayerHeadItemParam> m_listPlayerHeadFrames = [];
    private readonly List<PlayerHeadItemParam> m_listPlayerChatFrames = [];
    private readonly List<PlayerHeadItemParam> m_ListPlayerTitleFrames = [];
    private CSGetHeadInfoRes? m_headInfoRes;

    /// <summary>
    /// A copy, so sorting it leaves the manager's order alone. The two lists below are handed out
    /// themselves, and SortList on them reorders what is kept here.
    /// </summary>
    public List<PlayerHeadItemParam> ListHeadFrame => [.. m_listPlayerHeadFrames];
    public List<PlayerHeadItemParam> ListChatFrame => m_listPlayerChatFrames;
    public List<PlayerHeadItemParam> ListTitleFrame => m_ListPlayerTitleFrames;
    public uint GetWearTitleID { get; private set; }

    private static HeadConfigMgr Tables => HeadConfigMgr.Instance;

    /// <summary>Lists what the tables offer; the server's records come afterwards.</summary>
    public void OnLoginData()
    {
        // Heads start afresh with new objects, which drops the entries hung on the old ones. The
        // other lists are not emptied here; List passes over the ids they already hold.
        m_DicPlayerHeadIcons.Clear();
        foreach (var (key, row) in Tables.DicHeadCfg.Data)
            m_DicPlayerHeadIcons[key] = new PlayerHeadItemParam(HeadUIType.Head_IconPage, key) { m_headConfig = row };
        ListFrames();
        foreach (var row in Tables.DicTitleFrameCfg.RawList)
            List(m_ListPlayerTitleFrames, Title(row));
    }

    public override void OnRoleLogout()
    {
        m_DicPlayerHeadIcons.Clear();
        m_listPlayerHeadFrames.Clear();
        m_listPlayerChatFrames.Clear();
        m_ListPlayerTitleFrames.Clear();
        GetWearTitleID = 0;
    }

    public void UpdatePlayerHeadInfo(CSGetHeadInfoRes res)
    {
        // The stored clone answers IsCurUseHeadIcon, and its entries are kept on the pieces. Each
        // list is read up to its count field: with HeadCnt 2 and ten slots, the last eight are
        // ignored.
        var info = m_headInfoRes = ProtoUtil.Clone(res);
        foreach (var entry in info.HeadList.Take((int)info.HeadCnt))
            GetHeadItemParam(entry.HeadID, entry.Sex)?.m_headEntry = entry;
        // Frame gets the entry at once, because CanShow may depend on ownership. If the id is
        // listed already, List answers the old object and the entry is assigned to that one, so a
        // page that holds it sees the change. An id without a row is skipped.
        foreach (var entry in info.HeadFrameList.Take((int)info.HeadFrameCnt))
            if (Tables.GetHeadFrameCfg((int)entry.HeadFrameID) is { } row)
                List(m_listPlayerHeadFrames, Frame(row, entry))?.m_headFrameEntry = entry;
        foreach (var entry in info.ChatFrameList.Take((int)info.ChatFrameCnt))
            if (Tables.GetChatFrameCfg((int)entry.ChatFrameID) is { } row)
                List(m_listPlayerChatFrames, Bubble(row, entry))?.m_chatFrameEntry = entry;
        // Goes over the tables again, since a piece refused earlier for its show condition may be
        // within reach by now. This has to come before the event, whose listeners read the lists.
        ListFrames();
        GameEvent.Get<IHeadSettingUI>().UpdateHeadInfo();
    }

    public void UpdataPlayerTitleInfo(CSTitleDataNotify? notify)
    {
        if (notify == null)
            return;
        GetWearTitleID = notify.WearTitleID;
        // The clones stay on the pieces after the message is done with. As with frames, the entry
        // is needed both to pass CanShow and to update a title that is already listed.
        foreach (var entry in notify.TitleList.Take((int)notify.TitleListLen).Select(ProtoUtil.Clone))
            if (Tables.GetTitleFrameCfg(entry.TitleID) is { } row)
                List(m_ListPlayerTitleFrames, Title(row, entry))?.m_titleEntry = entry;
        GameEvent.Get<IHeadSettingUI>().UpdataPlayerTitleInfo();
    }

    /// <summary>The heads for the player's body. Some join only with their costume.</summary>
    public List<PlayerHeadItemParam> GetPlayerIconList()
    {
        // Without a player only heads whose Sex is 0 or equals ROLE_BODY_NONE remain. CanShow is
        // asked on each call, so a head shown under a condition can come and go.
        var body = (byte)(PlayerData.Current?.BodyType ?? RoleBodyType.ROLE_BODY_NONE);
        return
        [
            .. m_DicPlayerHeadIcons.Values.Where(head => head.CanShow && (head.m_headConfig!.Sex == 0 || head.m_headConfig.Sex == body)),
        ];
    }

    /// <summary>
    /// Null if the tables have no head for this pair; UpdatePlayerHeadInfo then drops the server's
    /// entry.
    /// </summary>
    public PlayerHeadItemParam? GetHeadItemParam(uint headID, uint sex) =>
        m_DicPlayerHeadIcons.GetValueOrDefault(ResBinUtil.Make64Key(headID, sex));

    /// <summary>Whether a piece of any kind is the worn one.</summary>
    public bool IsCurUseHeadIcon(PlayerHeadItemParam piece) =>
        m_headInfoRes is { } worn
        && piece.m_id
            == piece.m_headImgSelectPageType switch
            {
                HeadUIType.Head_IconPage => ResBinUtil.Make64Key(worn.HeadID, worn.Sex),
                HeadUIType.head_BorderPage => worn.HeadFrameID,
                HeadUIType.Chat_IconPage => worn.ChatFrameID,
                _ => GetWearTitleID,
            };

    /// <summary>
    /// Goes through GetPlayerIconList, so a hidden head or one for another body lights no dot.
    /// </summary>
    public bool HaveCanActiveIcon() => HaveCanActive(FuncType.FUNC_TYPE_HEAD_CHAT_BOX, GetPlayerIconList());

    public bool HaveCanActiveFrame() => HaveCanActive(FuncType.FUNC_TYPE_HEAD_CHAT_BOX, m_listPlayerHeadFrames);

    public bool HaveCanActiveChatIcon() => HaveCanActive(FuncType.FUNC_TYPE_HEAD_CHAT_BOX, m_listPlayerChatFrames);

    public bool HaveCanActiveTitleFrame() => HaveCanActive(FuncType.FUNC_TYPE_TITLE, m_ListPlayerTitleFrames);

    /// <summary>The dot on the player's own head.</summary>
    public bool HaveCanActiveAny() => HaveCanActiveChatIcon() || HaveCanActiveFrame() || HaveCanActiveIcon() || HaveCanActiveTitleFrame();

    /// <summary>The worn piece first, then those owned, then those within reach.</summary>
    public void SortList(List<PlayerHeadItemParam>? list)
    {
        // False sorts before true, hence the negations: the worn piece starts with false, an owned
        // one that is not worn with true, false. With equal flags SortID decides and then m_id,
        // which keeps the order fixed although Sort is unstable. Titles have SortID 0 and so fall
        // to m_id.
        list?.Sort((a, b) => Rank(a).CompareTo(Rank(b)));

        (bool, bool, bool, bool, uint, ulong) Rank(PlayerHeadItemParam piece) =>
            (!IsCurUseHeadIcon(piece), !piece.IsActive, !piece.IsUnlock, !piece.IsCanActive, piece.SortID, piece.m_id);
    }

    private void ListFrames()
    {
        foreach (var row in Tables.DicHeadFrameCfg.RawList)
            List(m_listPlayerHeadFrames, Frame(row));
        foreach (var row in Tables.DicChatFrameCfg.RawList)
            List(m_listPlayerChatFrames, Bubble(row));
    }

    /// <summary>Adds a piece that may be shown, unless its id is there; answers the listed one.</summary>
    private static PlayerHeadItemParam? List(List<PlayerHeadItemParam> list, PlayerHeadItemParam piece)
    {
        // Looked up before CanShow is asked. The other way round, a listed piece whose condition
        // has lapsed would answer null and miss its new entry.
        if (list.Find(other => other.m_id == piece.m_id) is { } known)
            return known;
        if (!piece.CanShow)
            return null;
        list.Add(piece);
        return piece;
    }

    /// <summary>
    /// A closed function answers false before a piece is asked, which spares the price checks.
    /// </summary>
    private static bool HaveCanActive(FuncType function, List<PlayerHeadItemParam> pieces) =>
        FuncOpenMgr.Instance.CheckFuncOpen(function, false) && pieces.Exists(static piece => piece.IsCanActive);

    private static PlayerHeadItemParam Frame(HeadFrameConfig row, CSHeadFrameEntry? entry = null) =>
        new(HeadUIType.head_BorderPage, (ulong)row.HeadFrameID) { m_headFrameConfig = row, m_headFrameEntry = entry };

    private static PlayerHeadItemParam Bubble(ChatFrameConfig row, CSChatFrameEntry? entry = null) =>
        new(HeadUIType.Chat_IconPage, (ulong)row.ChatFrameID) { m_chatFrameConfig = row, m_chatFrameEntry = entry };

    private static PlayerHeadItemParam Title(TitleConfig row, CSTitleEntry? entry = null) =>
        new(HeadUIType.Title_IconPage, row.TitleID) { m_titleConfig = row, m_titleEntry = entry };
}
