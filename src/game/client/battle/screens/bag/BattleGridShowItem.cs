/*
 * Lays out a chapter's open bag cells around the middle of their node. InitItem makes one widget
 * per cell index, places it and scales the whole to the room. InitGridMagic then colours chosen
 * cells, so it has to come after InitItem, which makes each cell plain again.
 */
namespace Holm.Game;

/// <summary>A picture of a bag's open cells outside a battle, in the skin that the player wears. It shrinks to fit the node that it is made on.</summary>
[Template("BattleGridShowItem")]
public sealed partial class BattleGridShowItem : UIWindowWidget
{
    private const float Pitch = 104,
        Trimmings = 130;

    private List<BattleGridShowItemGrid> m_gridList = [];

    public void InitItem(int chapterID, List<int> unlockIdxList)
    {
        // The chapter's bag width splits an index into column (index % maxX) and row (index /
        // maxX), so nothing is drawn unless it is positive.
        if (LevelCfgMgr.Instance.GetChapterCfg(chapterID) is not { MaxBattleBagGridX: > 0 and var maxX })
            return;
        AdjustIconNum(ref m_gridList!, unlockIdxList.Count, m_rectGrid, m_itemIcon);
        m_rectGrid.sceneObject.SetActive(unlockIdxList.Count > 0);
        if (unlockIdxList.Count == 0)
            return;
        // Rows grow with the index, so the lowest index gives the lowest row; columns have to be
        // compared cell by cell.
        var least = new Vector2(unlockIdxList.Min(cell => cell % maxX), unlockIdxList.Min() / maxX);
        var most = new Vector2(unlockIdxList.Max(cell => cell % maxX), unlockIdxList.Max() / maxX);
        foreach (var (cell, index) in m_gridList.Zip(unlockIdxList))
        {
            cell.Init(index);
            // Two neighbours in columns 0 and 1 have their middle at 0.5 and so lie at -52 and 52.
            cell.transform.anchoredPosition = (new Vector2(index % maxX, index / maxX) - (least + most) / 2) * Pitch;
        }

        var size = (most - least + Vector2.one) * Pitch;
        m_rectGrid.sizeDelta = size;
        // The scale is left alone while the node has no size, and never goes above 1.
        if (m_transform.rect is { width: > 0, height: > 0 } room)
            m_rectGrid.localScale =
                Vector3.one * Math.Min(1, Math.Min(room.width / (size.x + Trimmings), room.height / (size.y + Trimmings)));
    }

    public void InitGridMagic(uint magic, List<int> idxList)
    {
        foreach (var cell in m_gridList)
            if (idxList.Contains(cell.GridIdx))
                cell.SetMagic(magic);
    }

    protected override void OnCreate() => CreateWidgetByType<BagSkinFrame>(m_tfBagSkin)!.Wear(BagItemLooks.WornSkin);
}

/// <summary>One open cell of it.</summary>
[Template("BattleGridShowItem/m_itemIcon")]
public sealed partial class BattleGridShowItemGrid : UIWindowWidget
{
    public int GridIdx { get; private set; } = -1;

    public void Init(int gridIdx)
    {
        GridIdx = gridIdx;
        SetMagic(0);
    }

    public void SetMagic(uint magic) => BagItemLooks.ShowCell(m_imgGrid, m_imgIcon, magic);
}
