/*
 * Runs a ranking page from request to drawing, with one base class for the list and a subclass
 * each for players and guilds. Refresh notes the board and sends the request; the reply reaches
 * the subclass by event, which stores the entries, then calls ShowRows and fills the own row and
 * the podium. The list asks for its rows through GetRowByIndex, which hands the subclass a
 * position in the whole board. CreateRows has to run before ShowRows, since it builds the list and
 * the own row.
 */
namespace Holm.Game;

/// <summary>A board: three on the podium, the others as rows, the own row below. One that isn't full ends with free places.</summary>
public abstract class BRankPageUI : UIWindowWidget
{
    /// <summary>
    /// The first entries, which the list leaves out; every step between list index and board
    /// position adds or subtracts this.
    /// </summary>
    protected const int Podium = 3;
    private const int FreePlaces = 5;
    private const float Gap = 6;

    private UIRecycleListWidget<RankUIItem> m_recycleListWidget = null!;
    /// <summary>
    /// True from a request until its first drawing, so SetItemCount can tell a newly asked board
    /// from a redraw of the same one.
    /// </summary>
    private bool m_isAnotherBoard;

    protected CSRankIDCommonList m_currRankType { get; private set; }
    protected RankUIItem m_selfItem { get; private set; } = null!;

    private RankConfig? Board => RankConfigMgr.Instance.GetRankCfgById((uint)m_currRankType);

    /// <summary>Asks for the board; it is drawn when it comes.</summary>
    public void Refresh(CSRankIDCommonList rankID)
    {
        (m_currRankType, m_isAnotherBoard) = (rankID, true);
        // Board looks up m_currRankType, so the new id must already be stored here. A board
        // without a config asks with a limit of 0 and as a player board.
        PlayerRankNetMgr.Instance.GetRankReq(rankID, Board?.MaxShow ?? 0, (RankType?)Board?.Type ?? RankType.RANK_TYPE_PLAYER);
    }

    /// <summary>Fills a row with the entry of that position, from 0, or as a free place.</summary>
    protected abstract void RefreshItem(RankUIItem item, int index);

    protected void CreateRows(ScrollRect list, Transform ownRow)
    {
        m_selfItem = CreateWidgetByType<RankUIItem>(ownRow, false)!;
        m_recycleListWidget = CreateWidget<UIRecycleListWidget<RankUIItem>>(list.sceneObject)!;
        // Starts with no items; the count comes from ShowRows once entries are there.
        m_recycleListWidget.LoopRectView.Init(0, GetRowByIndex, new LoopListSettings { spacing = Gap });
    }

    protected void ShowRows(int entries)
    {
        // With a MaxShow of 50, 2 entries give 4 places and so 1 row, 10 entries give 15 places
        // and 12 rows, and 50 entries give 50 places and 47 rows. Without a config the limit is 0,
        // so no free places are added.
        var places =
            entries >= (Board?.MaxShow ?? 0) ? entries
            : entries <= Podium ? Podium + 1
            : entries + FreePlaces;
        // A full or unconfigured board with fewer than three entries would give a negative count,
        // hence the lower limit of 0.
        m_recycleListWidget.SetItemCount(Math.Max(0, places - Podium), m_isAnotherBoard);
        m_isAnotherBoard = false;
        m_selfItem.Show(true);
    }

    private LoopListItem GetRowByIndex(LoopListView view, int index)
    {
        // List index 0 is board position 3, the fourth place, because the podium shows positions 0
        // to 2.
        var item = m_recycleListWidget.CreateItem();
        item.UpdateItem(index + Podium);
        RefreshItem(item, index + Podium);
        return item.LoopItem;
    }
}

/// <summary>A board of players.</summary>
[Template("RankPage")]
public sealed partial class RankPageUI : BRankPageUI
{
    private RankUIShowModelItem[] m_podium = [];
    private List<CSPlayerRankData> m_playerRankDatas = [];

    protected override void BindMemberProperty()
    {
        CreateRows(m_scrollList, m_tfSelfItem);
        m_podium = Array.ConvertAll(
            [m_itemFirst, m_itemSecond, m_itemThird],
            (SceneObject node) => CreateWidget<RankUIShowModelItem>(node, false)!
        );
    }

    protected override void RegisterEvent() => AddUIEvent(IPlayerRankUI_Event.OnPlayerRankChanged, RefreshData);

    protected override void RefreshItem(RankUIItem item, int index)
    {
        // Mirrors hold places of the duel's ladder, and are no entries.
        var entry = m_playerRankDatas.ElementAtOrDefault(index);
        // Free places count on from the last entry's rank, not from the number of entries, as
        // ranks can have gaps. With 4 entries and a last rank of 6, position 4 gets 7 + 4 - 4 = 7
        // and position 5 gets 8. On an empty board position 3 gets 1 + 3 - 0 = 4.
        var firstFree = m_playerRankDatas.Count == 0 ? 1 : m_playerRankDatas[^1].Rank + 1;
        item.Refresh(m_currRankType, entry, entry?.Rank ?? firstFree + index - m_playerRankDatas.Count, false);
    }

    private void RefreshData()
    {
        // A window behind this one may have asked for another board.
        var data = PlayerRankDataMgr.Instance;
        if (data.CurrRankType != (int)m_currRankType)
            return;

        // The page keeps its own list, because rows are filled from it later, as the player
        // scrolls. It must be replaced before ShowRows sets the new count.
        m_playerRankDatas = [.. data.PlayerRankDatas];
        ShowRows(m_playerRankDatas.Count);
        // A negative ranking becomes 0, which the row shows as being without a rank.
        m_selfItem.Refresh(m_currRankType, data.SelfRankData, Math.Max(0, data.SelfRanking), true);
        foreach (var (index, cell) in m_podium.Index())
        {
            var entry = m_playerRankDatas.ElementAtOrDefault(index);
            cell.Show(true);
            cell.RefreshItem(m_currRankType, entry, index + 1, false);
            // Bound anew at each drawing, so a click gives the entry now in the cell; on a free
            // place that is null, and ShowDetails is then called with null.
            cell.BindClickEvent(OnModelShowItemClick, entry);
        }
    }

    private static void OnModelShowItemClick(RankUIShowModelItem item) =>
        PlayerRows.ShowDetails((item.EventParam1 as CSPlayerRankData)?.BaseShowData);
}

/// <summary>The board of guilds.</summary>
[Template("RankLeaguePage")]
public sealed partial class RankLeaguePage : BRankPageUI
{
    private RankPageTopJiaZuItem[] m_podium = [];
    private LeagueRankData[] m_playerRankDatas = [];

    protected override void BindMemberProperty()
    {
        CreateRows(m_scrollList, m_tfSelfItem);
        m_podium = Array.ConvertAll(
            [m_itemFirst, m_itemSecond, m_itemThird],
            (SceneObject node) => CreateWidget<RankPageTopJiaZuItem>(node, false)!
        );
    }

    protected override void RegisterEvent() => AddUIEvent<CSGetLeagueRankRes>(IPlayerRankUI_Event.OnLeagueRankRet, RefreshData);

    protected override void RefreshItem(RankUIItem item, int index) =>
        item.Refresh(m_playerRankDatas.ElementAtOrDefault(index), index + 1, false);

    private void RefreshData(CSGetLeagueRankRes leaguData)
    {
        // Only the first RankCnt elements are entries. As with players, the array is set before
        // ShowRows, because RefreshItem reads it.
        m_playerRankDatas = leaguData.RankList[..leaguData.RankCnt];
        ShowRows(m_playerRankDatas.Length);
        m_selfItem.Refresh(leaguData.SelfRankData, leaguData.SelfRanking, true);
        foreach (var (index, cell) in m_podium.Index())
        {
            cell.Show(true);
            cell.RefreshItem(m_playerRankDatas.ElementAtOrDefault(index), index + 1);
        }
    }
}
