/*
 * Holds the two kinds of widget from which a bag outside a battle is built, and the data of a
 * piece. A cell knows its resting colour and the piece that covers it. A piece is pooled: SetData
 * gives it a new weapon, lays out shape, icon, level and effects around the middle of its bounding
 * box, and sets its state to None until the bag moves it somewhere. SimpleMergeBagUIWidget writes
 * the state, the cell index and the covering piece, and these must agree.
 */
namespace Holm.Game;

using GridGraphData = Holm.Battle.GridGraphData;

[Template("SimpleMergeBagUIWidget/m_itemGrid")]
public sealed partial class SimpleMergeBagUIWidgetGridItem : UIWindowWidget
{
    private static readonly Color s_baseColor = Color.Parse("D9D7CA"),
        s_canPutColor = Color.Parse("88B73A"),
        s_cantPutColor = Color.Parse("CB954C");

    /// <summary>
    /// Kept from Init, so that a highlight can be taken off again without knowing the skin.
    /// </summary>
    private Color m_baseColor;

    /// <summary>
    /// Null while the cell is free. The bag sets it when a piece is put down and clears it when the
    /// piece moves.
    /// </summary>
    public SimpleMergeBagUIWidgetBagItem? BindBagItem { get; set; }

    public void Init(int index, Vector2 at, BagRelationConfig? skin)
    {
        m_go.name = $"cell-{index}";
        transform.anchoredPosition = at;
        m_imgGrid.color = m_baseColor = skin == null ? s_baseColor : Color.Parse(skin.OpenGridColor);
    }

    public void SetIconColor(MergeBagGridItemColorType type) =>
        m_imgGrid.color = type switch
        {
            MergeBagGridItemColorType.CanPut => s_canPutColor,
            MergeBagGridItemColorType.CantPut => s_cantPutColor,
            _ => m_baseColor,
        };
}

/// <summary>A piece outside a battle. Its number is never given twice.</summary>
public sealed record SimpleBagWeaponData(uint UID, int ItemID, int MergeLv, GridGraphData GraphData)
{
    /// <summary>From the lowest row up, and in each from the left.</summary>
    public IEnumerable<(int X, int Y)> Cells =>
        from y in Enumerable.Range(0, GraphData.H)
        from x in Enumerable.Range(0, GraphData.W)
        where GraphData.CheckIsFill(x, y)
        select (x, y);
}

/// <summary>Draws a piece around its own place.</summary>
[Template("SimpleMergeBagUIWidget/m_itemBagItem")]
public sealed partial class SimpleMergeBagUIWidgetBagItem : UIEventItem<SimpleMergeBagUIWidgetBagItem>, IRowPiece
{
    private const float Pitch = SimpleMergeBagUIWidget.Pitch;

    private BagItemShape m_shape = null!;
    private UIEffectGo? m_effectFrontGo,
        m_effectBackGo;

    public SimpleBagWeaponData CurData { get; private set; } = null!;
    public BagItemState ItemState { get; set; }
    /// <summary>
    /// A piece that isn't active may be handed out again for another weapon.
    /// </summary>
    public bool IsActive => ItemState != BagItemState.InPool;

    /// <summary>The cell of its lower left corner; -1 while it isn't in the bag.</summary>
    public int GridIdx { get; set; } = -1;

    uint IRowPiece.Uid => CurData.UID;
    (int Columns, int Rows) IRowPiece.Size => (CurData.GraphData.W, CurData.GraphData.H);

    public void SetData(SimpleBagWeaponData data)
    {
        (CurData, ItemState) = (data, BagItemState.None);
        m_go.name = $"piece-{data.ItemID}";
        m_shape.Show(data.GraphData, Vector2.one * Pitch, BagItemLooks.GetPieceColor(data.ItemID), true);
        UICommonCfg.SetSprite(m_imgIcon, Duels.IconOf(data.ItemID, data.MergeLv));
        // Cell centres measured from the middle of the box: a piece two cells wide and one high
        // has them at x -72 and 72.
        var cells = data.Cells.Select(cell => new Vector2(cell.X, cell.Y) * Pitch - GetCenterOffset()).ToList();
        // The mean of the filled cells, not the middle of the box: three cells in an L, with the
        // upper right one missing, put the icon at (-24, -24). The shape needs at least one filled
        // cell, because Aggregate without a seed throws on an empty list.
        m_imgIcon.rectTransform.anchoredPosition = cells.Aggregate(static (sum, cell) => sum + cell) / cells.Count;
        m_imgIcon.rectTransform.sizeDelta = Vector2.one * (Pitch * (cells.Count == 1 ? 0.78f : 1));
        // Cells come row by row from the bottom, so the last one level with the first is the right
        // end of the lowest filled row.
        m_rectLevel.anchoredPosition = cells.Last(cell => cell.y == cells[0].y) + new Vector2(0.24f, -0.32f) * Pitch;
        m_textLevel.text = $"{data.MergeLv}";
        InitSuperWeaponEffect();
    }

    public void DestroySuperWeaponEffect()
    {
        DestroyUIEffect(m_effectFrontGo);
        DestroyUIEffect(m_effectBackGo);
        m_effectFrontGo = m_effectBackGo = null;
    }

    public void Tilt() => BagItemLooks.Tilt(m_go, CurData.ItemID);

    /// <summary>From the middle of its lower left cell to the middle of its shape.</summary>
    public Vector2 GetCenterOffset() => new Vector2(CurData.GraphData.W - 1, CurData.GraphData.H - 1) * (Pitch / 2);

    protected override void BindMemberProperty() => m_shape = new BagItemShape(m_tfGridNode);

    protected override void OnDestroy() => Tween.Cancel(m_go);

    private void InitSuperWeaponEffect()
    {
        // A reused piece may still carry the effects of its former weapon.
        DestroySuperWeaponEffect();
        // Both of the first two ids must be above 0; with one alone no effect is made.
        if (BagItemLooks.GetSuperWeapon(CurData.ItemID) is not { EffectIDs: [> 0 and var front, > 0 and var back, ..] })
            return;
        m_effectFrontGo = CreateUIEffect((CommonEffectID)front, m_tfEffect);
        m_effectBackGo = CreateUIEffect((CommonEffectID)back, m_tfBackEffect);
    }
}
