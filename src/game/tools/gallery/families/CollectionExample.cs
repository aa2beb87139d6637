/*
 * Shows a recycled list of pets with filters and one chosen cell. A filter tab leads to Filter,
 * which sets the number of items. Each cell then draws itself from its index in UpdateItem, while
 * the callback given to Init adds the selection mark and the click that leads to Choose.
 */
namespace Holm.Game;

[Template("CollectionExample")]
internal sealed partial class CollectionExample : UIWindow
{
    /// <summary>
    /// One count for each filter, in the order of the tabs. The 0 for Air brings up the note for an
    /// empty list.
    /// </summary>
    private static readonly int[] s_counts = [1000, 7, 3, 0];

    private UIRecycleListWidget<CollectionExampleCell> m_list = null!;
    private int m_chosen;

    protected override void OnCreate()
    {
        m_list = CreateWidget<UIRecycleListWidget<CollectionExampleCell>>(m_scrollList.sceneObject)!;
        // Made once and shared by all cells; naming the method inside the callback would create a
        // delegate at each refresh.
        Action<UILoopItemWidget> choose = Choose;
        m_list.Init(
            0,
            m_itemCell,
            (cell, index) =>
            {
                cell.m_goSelect.SetActive(index == m_chosen);
                cell.BindClickEvent(choose);
            }
        );
        // The list starts with 0 items and gets its count from Filter, so it has to be ready
        // before the tabs are.
        TabRow.Create<ChipTab>(this, m_tfFilters, ["All", "Land", "Water", "Air"], Filter);
    }

    private void Filter(int kind)
    {
        m_list.SetItemCount(s_counts[kind], true);
        m_goEmpty.SetActive(s_counts[kind] == 0);
    }

    private void Choose(UILoopItemWidget cell)
    {
        // Set before the refresh, because the callback compares each index with it to move the
        // mark.
        m_chosen = cell.Index;
        m_imgChosen.sprite = ((CollectionExampleCell)cell).m_imgIcon.sprite;
        m_list.LoopRectView.RefreshShownItems();
    }

    private void OnClickCloseBtn() => Close();
}

[Template("CollectionExample/m_itemCell")]
internal sealed partial class CollectionExampleCell : UILoopItemWidget
{
    private static readonly string[] s_icons = Array.ConvertAll(FamilyGallery.Pets, static pet => $"pets/{pet}");

    public override void UpdateItem(int index)
    {
        base.UpdateItem(index);
        // Quality starts at 7, falls by one every three cells and stays at 1 from index 18 on;
        // index 4 gives 7 - 1 = 6.
        UICommonCfg.SetSprite(m_imgSlot, UICommonCfg.GetItemQualityImgName((ColorQuality)Math.Max(7 - index / 3, 1)));
        UICommonCfg.SetSprite(m_imgIcon, s_icons[index % s_icons.Length]);
        m_textLevel.text = Math.Max(30 - index * 2, 1).ToString();
        m_goLevel.SetActive(index < 14);
        m_goLock.SetActive(index >= 14);
        m_goWorn.SetActive(index == 1);
        m_goRed.SetActive(index == 3);
    }
}
