/*
 * Shows the first three of a board, as rows with a score or as models on a podium. Both widgets
 * work alike: draw empty places, listen for the board, then request it, so the answer finds its
 * listener. When the board arrives the same places are drawn again from its rows. The rows differ
 * from the podium in how much they request.
 */
namespace Holm.Game;

/// <summary>The first three of a mode's board, at the edge of its scene.</summary>
[Template("RankTopThreeItem")]
public sealed partial class RankTopThreeItem : UIWindowWidget
{
    private const int Places = 3;

    private List<RankTopPlayerItem>? m_places;
    private CSRankIDCommonList m_currRankType;

    /// <param name="write">Puts a score into words.</param>
    public void Init(CSRankIDCommonList rankId, Func<ulong, string> write)
    {
        m_currRankType = rankId;
        // Brings the list to three items; ShowRows relies on it being filled.
        AdjustIconNum(ref m_places, Places, m_transform, m_itemPlace);
        ShowRows([]);
        this.OnBoard(rankId, board => ShowRows(board.PlayerRankDatas));
        AskAgain();

        void ShowRows(List<CSPlayerRankData> rows)
        {
            // Runs over the places and not the rows: with two rows the third place gets null and
            // shows nobody, and rows past the third are ignored.
            foreach (var (i, place) in m_places.Index())
                place.RefreshItem(rows.ElementAtOrDefault(i), i + 1, write);
        }
    }

    /// <summary>For the whole board: it may lie open over them, and shows whatever comes.</summary>
    public void AskAgain() =>
        PlayerRankNetMgr.Instance.GetRankReq(
            m_currRankType,
            RankConfigMgr.Instance.GetRankCfgById((uint)m_currRankType)?.MaxShow ?? Places
        );
}

[Template("RankTopThreeItem/m_itemPlace")]
public sealed partial class RankTopPlayerItem : UIWindowWidget
{
    private PlayerHeadItem m_playerHeadItem = null!;

    public void RefreshItem(CSPlayerRankData? row, int rank, Func<ulong, string> write)
    {
        // The tap handler below keeps this object, so it holds a copy of its own and not the
        // board's row.
        var player = row == null ? null : ProtoUtil.Clone(row.BaseShowData);
        m_rank.Set(rank);
        m_textName.text = player?.RoleName ?? G.R(Texts.Modes.Nobody);
        // The first special parameter is the score; the caller's function gives it its wording.
        m_textScore.text = row == null ? "" : write(row.SpecParam[0]);
        m_playerHeadItem.Show(player != null);
        // An empty place has its head hidden, so there is nothing more to fill in.
        if (player == null)
            return;
        m_playerHeadItem.SetValue(player);
        m_playerHeadItem.BinkAction(() => PlayerRows.ShowDetails(player));
    }

    protected override void BindMemberProperty() => m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>(m_tfHead)!;
}

/// <summary>The first three of a mode's board in person, on their steps in its scene.</summary>
[Template("RankPodium")]
public sealed partial class RankPodium : UIWindowWidget
{
    public void Init(CSRankIDCommonList rankId)
    {
        // The order of the nodes gives the places: index 0 is the first, and ShowRows adds 1.
        var steps = Array.ConvertAll(
            [m_tfFirst, m_tfSecond, m_tfThird],
            (RectTransform node) => CreateWidgetByType<RankUIShowModelItem>(node)!
        );
        ShowRows([]);
        this.OnBoard(rankId, board => ShowRows(board.PlayerRankDatas));
        // Asks for just as many rows as there are steps, unlike RankTopThreeItem, which requests
        // the whole board.
        PlayerRankNetMgr.Instance.GetRankReq(rankId, steps.Length);

        void ShowRows(List<CSPlayerRankData> rows)
        {
            foreach (var (i, step) in steps.Index())
            {
                var row = i < rows.Count ? ProtoUtil.Clone(rows[i]) : null;
                step.RefreshItem(rankId, row, i + 1, false);
                // Bound anew with each drawing, so a tap opens the player who stands there now. On
                // an empty step it passes null.
                step.BindClickEvent(_ => PlayerRows.ShowDetails(row?.BaseShowData));
            }
        }
    }
}
