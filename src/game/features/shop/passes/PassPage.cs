/*
 * Draws a pass as a scrolling list of steps with rewards on three lines, plus a headline, two buy
 * buttons and a button that claims all. Subclasses answer what is reached, owned and taken, and
 * their Refresh feeds ShowHead, ShowPrices and ShowRows from the data store. Refresh runs once at
 * creation and again on UpdateTiLiZhanLingData. Rows ask the page for their state through the same
 * abstract members, and a click goes back through Claim or ClaimAll as a request.
 */
namespace Holm.Game;

/// <summary>A step of a pass: its level or target, the number that it shows, and its rewards on the free, the star and the super line.</summary>
public sealed record PassRow(uint Target, long Number, CSBootyAwardList[] Lines);

/// <summary>What the pages of both kinds of pass have in common.</summary>
[Template("PassPage")]
public abstract partial class PassPage : ChildPageBase
{
    private UIRecycleListWidget<OrderRewardItem> m_list = null!;
    /// <summary>
    /// The row callback reads this field by index when a row is drawn, so it must be replaced
    /// before the item count changes.
    /// </summary>
    private List<PassRow> m_rows = [];
    private uint m_starGoods;
    private uint m_superGoods;
    private int m_jumpRoad;

    /// <summary>The level, or the target, that the player has reached.</summary>
    public abstract uint Reached { get; }

    protected static TiLiZhanLingDataMgr Passes => TiLiZhanLingDataMgr.Instance;

    public abstract ActivityType GetActiveType();

    public abstract bool Owns(ZhanLingType line);

    public abstract bool IsTaken(PassRow row, ZhanLingType line);

    public abstract void Claim(PassRow row, ZhanLingType line);

    /// <summary>
    /// Whether the line holds any reward at this step isn't tested here, so ShowRows checks that
    /// itself.
    /// </summary>
    public bool IsDue(PassRow row, ZhanLingType line) => Reached >= row.Target && Owns(line) && !IsTaken(row, line);

    protected abstract void ClaimAll();

    protected abstract void Refresh();

    protected override void RegisterEvent() => AddUIEvent(IWelfareUI_Event.UpdateTiLiZhanLingData, Refresh);

    protected override void OnCreate()
    {
        m_list = CreateWidget<UIRecycleListWidget<OrderRewardItem>>(m_scrollList.sceneObject)!;
        m_list.Init(0, m_itemPass, (row, i) => row.InitData(this, m_rows[i], i == 0, i == m_rows.Count - 1));
        Refresh();
    }

    protected void ShowHead(string passName, string words, long number, int jumpRoad, string jumpText)
    {
        m_textHeadline.text = passName;
        m_textWords.text = words;
        m_textLv.text = $"{number}";
        m_jumpRoad = jumpRoad;
        // Zero or below hides the button, which also keeps the cast to uint in OnClickJumpBtn to
        // positive numbers.
        m_btnJump.sceneObject.SetActive(jumpRoad > 0);
        m_textBtnJump.text = jumpText;
    }

    protected void ShowPrices(uint starGoods, uint superGoods)
    {
        m_starGoods = starGoods;
        m_superGoods = superGoods;
        ShowPrice(m_btnBuyStar, G.R(Texts.Shop.StarLine), ZhanLingType.ZHANLING_TYPE_STAR, starGoods);
        ShowPrice(m_btnBuyBest, G.R(Texts.Shop.SuperLine), ZhanLingType.ZHANLING_TYPE_SUPER, superGoods);
    }

    /// <summary>Scrolls to the last one that is reached.</summary>
    protected void ShowRows(IEnumerable<PassRow> rows)
    {
        m_rows = [.. rows];
        m_list.SetItemCount(m_rows.Count);
        // Lines run free, star, super, so the index 0, 1 or 2 added to the NORMAL value gives the
        // line. A line without rewards doesn't light the button.
        m_btnOneKeyGet.IsPromising = m_rows.Exists(row =>
            row.Lines.Index().Any(line => line.Item.AwardItemCnt > 0 && IsDue(row, ZhanLingType.ZHANLING_TYPE_NORMAL + line.Index))
        );
        // With targets 5, 10 and 15 and 12 reached, the index is 1. When none is reached,
        // FindLastIndex gives -1, which is raised to 0 for the first row.
        m_list.LoopRectView.MoveToIndex(Math.Max(m_rows.FindLastIndex(row => row.Target <= Reached), 0));
    }

    private void ShowPrice(CostButton button, string caption, ZhanLingType line, uint goodsId)
    {
        if (Owns(line))
        {
            button.SetUnavailable(G.R(Texts.Common.Bought));
            return;
        }
        button.SetCaption(caption);
        button.SetGoods(goodsId);
    }

    private void OnClickOneKeyGetBtn() => ClaimAll();

    private void OnClickBuyStarBtn() => Offers.Buy(m_starGoods);

    private void OnClickBuyBestBtn() => Offers.Buy(m_superGoods);

    private void OnClickJumpBtn() => UIJumpMgr.Instance.JumpUI((uint)m_jumpRoad);
}

[Template("PassPage/m_itemPass")]
public sealed partial class OrderRewardItem : UILoopItemWidget
{
    private static readonly Color s_reached = Color.Parse("#FFA01E");
    private static readonly Color s_ahead = Color.Parse("#C9A365");

    private OrderSingleItem[] m_cells = [];

    /// <summary>
    /// Rows are recycled as the list scrolls, so every look is set for both outcomes and nothing
    /// stays from the step shown before.
    /// </summary>
    public void InitData(PassPage pass, PassRow row, bool isFirst, bool isLast)
    {
        var isReached = pass.Reached >= row.Target;
        sceneObject.name = $"step{row.Number}";
        m_textLv.text = $"{row.Number}";
        m_imgMask.sceneObject.SetActive(!isReached);
        m_imgLineTop.sceneObject.SetActive(!isFirst);
        m_imgLineDown.sceneObject.SetActive(!isLast);
        m_imgLineTop.color = m_imgLineDown.color = isReached ? s_reached : s_ahead;
        UICommonCfg.SetSprite(
            m_imgNumBg,
            UICommonCfg.GetItemCircleQualityImgName(isReached ? ColorQuality.COLOR_CHEN : ColorQuality.COLOR_BAI)
        );

        foreach (var (i, cell) in m_cells.Index())
        {
            var line = ZhanLingType.ZHANLING_TYPE_NORMAL + i;
            var isTaken = pass.IsTaken(row, line);
            cell.InitData(row.Lines[i], pass.IsDue(row, line) ? () => pass.Claim(row, line) : null);
            // A reached reward on a line that isn't owned counts as unclaimed here, though its
            // click action is null; the third argument tells the cell whether the line is owned.
            cell.SetGetState(isReached && !isTaken, isTaken, pass.Owns(line));
        }
    }

    /// <summary>
    /// The order free, star, super must match PassRow.Lines, as InitData uses one index for both.
    /// </summary>
    protected override void BindMemberProperty() =>
        m_cells = [.. new[] { m_itemFree, m_itemStar, m_itemBest }.Select(node => CreateWidget<OrderSingleItem>(node)!)];
}
