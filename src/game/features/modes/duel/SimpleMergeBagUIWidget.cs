/*
 * Lets the player arrange weapons in a grid by dragging, with a row beside it for those that lie
 * outside. InitNormalSize comes first, then Init, which builds the cells that all placing relies
 * on; after that pieces are created singly or from a saved plan. Every change of place goes
 * through Move, which takes a piece out of its cells and the row, and Put then settles it in one
 * or the other. Removed pieces stay in m_bagItemList as a pool, so whoever reads that list must
 * look at IsActive or the state.
 */
namespace Holm.Game;

using GridGraphData = Holm.Battle.GridGraphData;

/// <summary>
/// A bag that is packed outside a battle. Nothing merges in it: a piece that is dropped on others pushes them into the row beside it.
/// Cells count from the lower left, as in a battle.
/// </summary>
[Template("SimpleMergeBagUIWidget")]
public sealed partial class SimpleMergeBagUIWidget : UIWindowWidget
{
    /// <summary>
    /// The distance between the centres of neighbouring cells, before the bag is scaled.
    /// </summary>
    internal const float Pitch = 144;

    private const float RowWidth = 750,
        RowScale = 0.68f;

    private readonly List<SimpleMergeBagUIWidgetBagItem> m_bagItemList = [];
    private readonly BattleMergeBagUISortItemPos m_sortItemPosHelper = new();
    /// <summary>
    /// Null until Init has found the chapter; moving, placing and highlighting need it.
    /// </summary>
    private List<SimpleMergeBagUIWidgetGridItem>? m_gridItemList;
    private Action? m_onBeginDrag,
        m_onDrag,
        m_onEndDrag,
        m_onRecover;
    /// <summary>
    /// Raised before each use, so the first piece gets 1. Emptying the bag doesn't reset it.
    /// </summary>
    private uint m_bagItemUidCnt;
    private int m_normalX,
        m_normalY,
        m_maxX,
        m_maxY;

    public Vector3 RecoverPosition => m_rectRecover.position;

    /// <summary>A bag of so many cells has the scale 1; a larger one shrinks.</summary>
    public void InitNormalSize(int xCnt, int yCnt) => (m_normalX, m_normalY) = (xCnt, yCnt);

    public void Init(int chapterID)
    {
        if (LevelCfgMgr.Instance.GetChapterCfg(chapterID) is not { } chapter)
            return;
        (m_maxX, m_maxY) = (chapter.MaxBattleBagGridX, chapter.MaxBattleBagGridY);
        m_rectBagBkg.sizeDelta = new Vector2(m_maxX, m_maxY) * Pitch;
        var worn = ActorHelper.GetPlayerFashionData()?.GetWearingFashionIdByFashionType(FashionType.BagFashionType);
        var skin = worn is { } id ? FashionConfigMgr.Instance.GetBagRelationConfig(id) : null;
        CreateWidgetByType<BagSkinFrame>(m_tfBagSkin)!.Wear(skin);
        // Brings the number of cells to columns times rows, and the cells are then numbered along
        // the rows.
        AdjustIconNum(ref m_gridItemList, m_maxX * m_maxY, m_gridRoot, m_itemGrid);
        // Centres the grid on its root: in a bag of 5 by 4, cell 0 lies at (-288, -216) and cell 5
        // right above it.
        foreach (var (i, cell) in m_gridItemList.Index())
            cell.Init(i, new Vector2(i % m_maxX - (m_maxX - 1) / 2f, i / m_maxX - (m_maxY - 1) / 2f) * Pitch, skin);

        // The tighter direction decides: with a normal size of 6 by 5, a bag of 8 by 5 gets
        // min(0.75, 1) = 0.75. If no normal size was set the result is 0, and 1 is used instead.
        var scale = Math.Min((float)m_normalX / m_maxX, (float)m_normalY / m_maxY) is > 0 and var fit ? fit : 1;
        foreach (var root in (Transform[])[m_rectBagBkg, m_tfMoveRoot])
            root.localScale = Vector3.one * scale;
        var rowScale = scale * RowScale;
        m_rectOutBagItemRoot.localScale = Vector3.one * rowScale;
        // The row's root is scaled down, so width and gap are divided by that scale to keep their
        // size on the screen. At bag scale 1 the row is about 1103 units wide inside, which shows
        // as 750.
        m_sortItemPosHelper.SetSize(RowWidth / rowScale, Pitch, BattleMergeBagUISortItemPos.Gap / rowScale);
    }

    /// <summary>
    /// Without a recover action, a piece dropped on the recover area is placed like any other.
    /// </summary>
    public void SetAction(Action? beginDrag, Action? drag, Action? endDrag, Action? recover)
    {
        m_onBeginDrag = beginDrag;
        m_onDrag = drag;
        m_onEndDrag = endDrag;
        m_onRecover = recover;
    }

    public void ShowRecoverArea(bool isShown) => m_rectRecover.sceneObject.SetActive(isShown);

    /// <summary>Also those that aren't in use.</summary>
    public IReadOnlyList<SimpleMergeBagUIWidgetBagItem> GetBagItemList() => m_bagItemList;

    /// <summary>A piece that lies nowhere yet; null for an item without a shape.</summary>
    public SimpleMergeBagUIWidgetBagItem? GetPreItem(int id, int lv)
    {
        if (
            BattleBagCfgMgr.Instance.GetBagItemCfg(id) is not { } row
            || BattleBagCfgMgr.Instance.GetGraphData(row.GraphDataID) is not { Length: > 0 } shape
        )
            return null;
        // Takes a pooled piece if there is one. The returned piece counts as in use at once,
        // though it still hangs under the pool's root, so the caller has to place it or give it
        // back with DestroyBagItem.
        var item = m_bagItemList.Find(static item => !item.IsActive);
        if (item == null)
        {
            m_bagItemList.Add(item = CreateWidgetByTemplate<SimpleMergeBagUIWidgetBagItem>(m_itemBagItem, m_tfItemPoolRoot)!);
            // Bound once, when the widget is made; a reused piece keeps its handlers.
            item.BindBeginDragEvent(OnBagItemBeginDrag);
            item.BindDragEvent(OnBagItemDrag);
            item.BindEndDragEvent(OnBagItemEndDrag);
        }
        item.SetData(new SimpleBagWeaponData(++m_bagItemUidCnt, id, lv, new GridGraphData(shape)));
        return item;
    }

    public void CreateOutBagItem(int id, int lv)
    {
        if (GetPreItem(id, lv) is { } item)
            Put(item, -1);
    }

    /// <summary>One that doesn't fit there goes into the row.</summary>
    public void CreateInBagItem(int id, int lv, int gridIdx)
    {
        // An index outside the bag creates nothing at all. In a bag five cells wide, index 7 is
        // column 2 of row 1.
        if (gridIdx >= 0 && gridIdx < m_maxX * m_maxY && GetPreItem(id, lv) is { } item)
            Put(item, CellsUnder(item, gridIdx % m_maxX, gridIdx / m_maxX).Contains(-1) ? -1 : gridIdx);
    }

    /// <summary>
    /// Returns the piece to the pool instead of destroying it; Move also frees its cells and its
    /// place in the row.
    /// </summary>
    public void DestroyBagItem(SimpleMergeBagUIWidgetBagItem item)
    {
        Move(item, BagItemState.InPool, m_tfItemPoolRoot);
        item.DestroySuperWeaponEffect();
    }

    /// <summary>Null empties the bag.</summary>
    public void UpdateVirtualFightPlan(VirtualFightPlanData? plan)
    {
        // All pieces go back to the pool first, so the new plan can reuse them. If two weapons of
        // a plan overlap, the later one pushes the earlier into the row.
        m_bagItemList.ForEach(DestroyBagItem);
        foreach (var weapon in plan?.WeaponList ?? [])
            CreateInBagItem(weapon.ItemID, weapon.MergeLevel, weapon.Pos);
    }

    /// <summary>-1 outside the bag.</summary>
    public int GetIdxByGridPos(int x, int y) => x >= 0 && x < m_maxX && y >= 0 && y < m_maxY ? x + y * m_maxX : -1;

    public void OnBagItemBeginDrag(SimpleMergeBagUIWidgetBagItem item, PointerEvent e)
    {
        m_onBeginDrag?.Invoke();
        // Frees the piece's own cells before it is dragged, so it can be dropped back over them
        // without pushing itself out.
        Move(item, BagItemState.Moving, m_tfMoveRoot);
        item.transform.localPosition = e.In(m_tfMoveRoot);
        Modes.Play(SysEffectSoundID.SysSoundTuoDong);
    }

    public void OnBagItemDrag(SimpleMergeBagUIWidgetBagItem item, PointerEvent e)
    {
        m_onDrag?.Invoke();
        var (x, y) = Follow(item, e);
        Highlight(CellsUnder(item, x, y));
    }

    public void OnBagItemEndDrag(SimpleMergeBagUIWidgetBagItem item, PointerEvent e)
    {
        m_onEndDrag?.Invoke();
        // An empty list gives every cell its resting colour again.
        Highlight([]);
        // Comes before placing, so a recycled piece pushes no others out.
        if (m_onRecover != null && m_rectRecover.rect.Contains(e.In(m_rectRecover)))
        {
            DestroyBagItem(item);
            AudioSys.PlayWorn(false);
            m_onRecover();
            return;
        }

        var (x, y) = Follow(item, e);
        // One cell outside the bag is enough to send the whole piece to the row.
        Put(item, CellsUnder(item, x, y).Contains(-1) ? -1 : GetIdxByGridPos(x, y));
        Modes.Play(item.GridIdx >= 0 ? SysEffectSoundID.SysSoundFangZhi : SysEffectSoundID.SysSoundXieXia);
    }

    protected override void OnDestroy() => m_sortItemPosHelper.OnDestroy();

    /// <summary>Moves a piece to the pointer, and tells over which column and row its lower left corner is.</summary>
    private (int X, int Y) Follow(SimpleMergeBagUIWidgetBagItem item, PointerEvent e)
    {
        item.transform.localPosition = e.In(m_tfMoveRoot);
        // The pointer holds the middle of the piece, so the offset leads to the centre of its
        // lower left cell. In a bag five wide, a piece two wide held at x 72 gives (72 - 72) / 144
        // + 2.5 = 2.5, hence column 2. Floor matters left of the bag: -0.3 must become -1, where a
        // plain cast would give 0.
        var corner = (e.In(m_gridRoot) - item.GetCenterOffset()) / Pitch;
        return ((int)MathF.Floor(corner.x + m_maxX / 2f), (int)MathF.Floor(corner.y + m_maxY / 2f));
    }

    /// <summary>
    /// One index for each filled cell, with -1 for those outside, so looking for -1 is the whole
    /// test of whether a piece fits. Pieces already lying there don't count against it.
    /// </summary>
    private List<int> CellsUnder(SimpleMergeBagUIWidgetBagItem item, int x, int y) =>
        [.. item.CurData.Cells.Select(cell => GetIdxByGridPos(x + cell.X, y + cell.Y))];

    private void Highlight(List<int> cells)
    {
        var color = cells.Contains(-1) ? MergeBagGridItemColorType.CantPut : MergeBagGridItemColorType.CanPut;
        foreach (var (i, cell) in m_gridItemList!.Index())
            cell.SetIconColor(cells.Contains(i) ? color : MergeBagGridItemColorType.Base);
    }

    /// <summary>On a cell, or into the row for -1.</summary>
    private void Put(SimpleMergeBagUIWidgetBagItem item, int gridIdx)
    {
        if (gridIdx < 0)
        {
            Move(item, BagItemState.OutBag, m_rectOutBagItemRoot);
            // Must follow Move, which sets the scale back to 1.
            item.transform.localScale = BattleMergeBagUISortItemPos.GetScale(item.CurData.GraphData.H);
            m_sortItemPosHelper.AddItem(item);
            return;
        }

        // Move resets GridIdx to -1, so the new index is written after it. Callers have already
        // made sure that all the cells lie inside.
        Move(item, BagItemState.InBag, m_rectInBagItemRoot);
        item.GridIdx = gridIdx;
        item.transform.localPosition = m_gridItemList![gridIdx].transform.anchoredPosition + item.GetCenterOffset();
        foreach (var cell in CellsUnder(item, gridIdx % m_maxX, gridIdx / m_maxX).Select(index => m_gridItemList[index]))
        {
            // Pushing a piece out clears all its cells, so one that is covered twice is moved
            // once. The inner call takes the branch for the row and goes no deeper.
            if (cell.BindBagItem is { } covered)
                Put(covered, -1);
            cell.BindBagItem = item;
        }
    }

    // It leaves its cells and the row, and is still seen where it was; a new one begins in the middle.
    private void Move(SimpleMergeBagUIWidgetBagItem item, BagItemState state, Transform parent)
    {
        m_sortItemPosHelper.RemoveItem(item);
        foreach (var cell in m_gridItemList!.Where(cell => cell.BindBagItem == item))
            cell.BindBagItem = null;
        // Read before the state and the parent change, because both decide where the piece is
        // seen.
        var seenAt = item.ItemState == BagItemState.None ? parent.position : item.transform.position;
        // A tween that is still running would go on moving the piece after it has been placed.
        Tween.Cancel(item.sceneObject);
        (item.ItemState, item.GridIdx) = (state, -1);
        item.transform.SetParent(parent, false);
        (item.transform.position, item.transform.localRotation) = (seenAt, Quaternion.identity);
        item.transform.localScale = Vector3.one;
    }
}
