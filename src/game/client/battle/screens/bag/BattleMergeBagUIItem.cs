namespace Holm.Game;

using Holm.Battle;

/// <summary>Where a piece is seen.</summary>
public enum BagItemState
{
    None,
    InPool,
    InBag,
    OutBag,
    Moving,
}

/// <summary>A piece of the merge bag. Its own place is that of its first cell while it lies in the bag, and its middle elsewhere.</summary>
[Template("BattleMergeBagUIItem")]
public sealed partial class BattleMergeBagUIItem : UIEventItem<BattleMergeBagUIItem>, IRowPiece
{
    public const float DropTime = 0.12f;

    private const float SlideTime = 0.3f,
        DragScale = 1.05f;
    private const float MergingScale = 1.15f,
        MergeScale = 1.35f,
        MergeTime = 0.26f,
        FlashTime = 0.2f;
    private const float ShakeWay = 8,
        Shakes = 3;

    private static readonly Color s_faded = Color.Parse("5C4A7A");

    private BagItemShape m_shape = null!;
    private bool m_isEditorBagMode,
        m_isOverCells;
    private int m_shownItemID;

    public BattleBagItemData Data { get; private set; } = null!;
    public BagItemState ItemState { get; set; }

    /// <summary>A new super weapon is first admired where it appears.</summary>
    public bool IsSuperWeaponAutoMove { get; set; }

    /// <summary>The cell that it goes with.</summary>
    public BattleMergeBagUIGridItem? BindGridItem { get; set; }

    public bool IsNewCells => Data.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_ADDBAG;

    // While new cells are being placed, only they can be moved.
    private bool IsFaded => m_isEditorBagMode && !IsNewCells;

    public Vector3 RowScale => BattleMergeBagUISortItemPos.GetScale(BagItemLooks.GetShape(Data).H);

    /// <summary>The middles of its cells, on the screen.</summary>
    public IEnumerable<Vector3> CellPositions => m_shape.Cells.Select(cell => m_tfOffset.TransformPoint(new Vector3(cell.x, cell.y, 0)));

    uint IRowPiece.Uid => Data.uid;
    (int Columns, int Rows) IRowPiece.Size => (BagItemLooks.GetShape(Data).W, BagItemLooks.GetShape(Data).H);

    public void SetData(BattleBagItemData data)
    {
        if (Data?.uid != data.uid || m_shownItemID != data.ItemID)
            DestroyAllEffect();
        Data = data;
        m_shownItemID = data.ItemID;
        UpdatePowerUpShow(false);
    }

    public void SetEditorBagMode(bool isEditorBagMode)
    {
        if (m_isEditorBagMode == isEditorBagMode)
            return;
        m_isEditorBagMode = isEditorBagMode;
        RefreshDisplay();
    }

    public void RefreshDisplay()
    {
        var (shape, pitch) = (BagItemLooks.GetShape(Data), Pitch);
        var isFaded = IsFaded;
        var color = BagItemLooks.GetPieceColor(Data);
        m_shape.Show(shape, pitch, isFaded ? Color.Lerp(color, s_faded, 0.6f) : color, !isFaded);
        var magic = BagItemLooks.GetMagicOfNewCells(Data);
        if (magic != 0)
            m_shape.Mark(UICommonCfg.GetMagicTypeIcon(magic), pitch);
        MarkGround(pitch);
        m_imgIcon.sceneObject.SetActive(magic == 0);
        m_imgIcon.color = Color.white with { a = isFaded ? 0.5f : 1 };
        m_imgIcon.sprite = DResources.FindSprite(IsNewCells ? "btn-plus" : BagItemLooks.GetPieceIcon(Data));
        m_imgIcon.rectTransform.sizeDelta = Vector2.one * (pitch.x * (IsNewCells ? 0.6f : GetIconScale(shape)));
        m_imgIcon.rectTransform.anchoredPosition = GetMiddleOfCells(shape, pitch);
        m_goLevel.SetActive(!IsNewCells);
        m_textLevel.text = Data.MergeLv.ToString();
        ((RectTransform)m_goLevel.transform).anchoredPosition = GetLastCell(shape, pitch) + new Vector2(0.24f * pitch.x, -0.32f * pitch.y);
        ((RectTransform)m_goSelfTowerUpEffect.transform).anchoredPosition =
            GetLastCell(shape, pitch) + new Vector2(0.24f * pitch.x, 0.34f * pitch.y);
        m_imgShadow.rectTransform.sizeDelta = new Vector2(shape.W * pitch.x, pitch.y * 0.5f);
        m_imgShadow.rectTransform.anchoredPosition = new Vector2(0, -shape.H * pitch.y * 0.5f);
        RefreshHold();
        RefreshAdNode();
        ShowMagicEffect();
        ShowSuperWeaponEffect();
        SetCanMergeSuperWeaponEff();
    }

    /// <summary>Puts what is seen over the cells that it covers, or around its own place.</summary>
    public void SetOffset(bool isInBagOffset)
    {
        Tween.Cancel(m_tfOffset.sceneObject);
        m_tfOffset.localScale = Vector3.one;
        m_tfOffset.localPosition = isInBagOffset ? GetCenterOffset() : Vector3.zero;
        m_isOverCells = isInBagOffset;
        RefreshHold();
        m_imgShadow.sceneObject.SetActive(false);
        ShowMerging(false);
    }

    /// <summary>Beside the bag the picture, too, can be taken hold of. In it, what lies below its edge may be another piece.</summary>
    private void RefreshHold() => m_imgIcon.raycastTarget = !m_isOverCells && !IsFaded;

    /// <summary>From the middle of its first cell to the middle of its shape.</summary>
    public Vector3 GetCenterOffset() => new((Data.GraphData.W - 1) * Pitch.x / 2, (Data.GraphData.H - 1) * Pitch.y / 2, 0);

    /// <summary>The middle of what is seen.</summary>
    public Vector3 GetItemPos() => m_tfOffset.position;

    /// <summary>Rises towards the player, and stays where it will be dropped: under the pointer.</summary>
    public void ShowLifted()
    {
        SetOffset(false);
        m_imgShadow.sceneObject.SetActive(true);
        Tween.Scale(m_tfOffset.sceneObject, Vector3.one * DragScale, DropTime);
    }

    /// <summary>While it is held: whether it would melt into its twin where it is, and so rise by a level.</summary>
    public void ShowMerging(bool isMerging)
    {
        if (m_goMerging.activeSelf == isMerging)
            return;
        m_goMerging.SetActive(isMerging);
        m_textMerging.text = (Data.MergeLv + 1).ToString();
        if (isMerging)
            Pop(MergingScale);
    }

    /// <summary>What is seen slides from where it was to where it belongs by now.</summary>
    public void GlideFrom(Vector3 seenAt)
    {
        var to = m_tfOffset.localPosition;
        m_tfOffset.position = seenAt;
        Tween.MoveLocal(m_tfOffset.sceneObject, to, DropTime).SetEase(Ease.OutQuad);
    }

    /// <summary>What is seen grows or shrinks from so many times its size.</summary>
    public void GrowFrom(float scale)
    {
        m_tfOffset.localScale = Vector3.one * scale;
        Tween.Scale(m_tfOffset.sceneObject, Vector3.one, MergeTime).SetEase(Ease.OutBack);
    }

    /// <summary>Slides into its twin.</summary>
    public void MeltInto(Vector3 twinAt, Action done)
    {
        m_imgShadow.sceneObject.SetActive(false);
        Tween.Cancel(m_tfOffset.sceneObject);
        Tween.Scale(m_tfOffset.sceneObject, Vector3.one * 0.7f, DropTime).SetEase(Ease.InQuad);
        Tween.Move(m_tfOffset.sceneObject, twinAt, DropTime).SetEase(Ease.InQuad).OnComplete(done);
    }

    /// <summary>Two pieces have become this one.</summary>
    public void ShowMerged()
    {
        var color = BagItemLooks.GetPieceColor(Data);
        m_transform.SetAsLastSibling();
        Pop(MergeScale);
        Tween
            .Value(m_tfGridNode.sceneObject, 0, 1, FlashTime, part => m_shape.Tint(Color.Lerp(Color.white, color, part)))
            .SetEase(Ease.InQuad);
    }

    /// <summary>Shakes its head: it doesn't fit there.</summary>
    public void ShowRefused() =>
        Tween.Value(
            m_tfLook.sceneObject,
            0,
            Shakes * MathF.Tau,
            SlideTime,
            turn => m_tfLook.localPosition = new Vector3(MathF.Sin(turn) * ShakeWay, 0, 0)
        );

    /// <summary>For where the piece itself is offered.</summary>
    public void HideADIcon() => m_rectAdNode.sceneObject.SetActive(false);

    public void RefreshAdNode()
    {
        var shape = BagItemLooks.GetShape(Data);
        m_rectAdNode.sceneObject.SetActive(Data.CurLockByAd);
        m_rectAdNode.sizeDelta = new Vector2(shape.W * Pitch.x, shape.H * Pitch.y) - new Vector2(8, 8);
    }

    public void Tilt()
    {
        if (!IsNewCells || !ForceGuideCtrl.Instance.IsInForceGuide)
            BagItemLooks.Tilt(m_go, Data.ItemID);
    }

    protected override void BindMemberProperty()
    {
        m_shape = new BagItemShape(m_tfGridNode);
        IsClickSound = false;
        BindClickEvent(static item => item.OnClick());
        // Its size tells where it is; a press must not change that.
        m_go.GetComponent<UIButton>()!.ClickScale = false;
    }

    protected override void OnDestroy()
    {
        foreach (
            var node in (ReadOnlySpan<Transform>)
                [m_transform, m_tfOffset, m_tfLook, m_tfGridNode, m_tfEffect, m_tfMagicEffect, m_goSelfTowerUpEffect.transform]
        )
            Tween.Cancel(node.sceneObject);
    }

    private void Pop(float scale)
    {
        m_tfLook.localScale = Vector3.one * scale;
        Tween.Scale(m_tfLook.sceneObject, Vector3.one, MergeTime).SetEase(Ease.OutBack);
    }

    // A piece follows the pointer, so a drag ends over it as a click does.
    private void OnClick()
    {
        if (BattleSys.Instance.MergeWidgetIng && ItemState is BagItemState.InBag or BagItemState.OutBag)
            ShowTip();
    }

    public void ShowTip()
    {
        if (Data.CurLockByAd)
            GameEvent.Get<IBattleUI>().ShowBattleADTip(AdType.AD_TYPE_BATTLE_UNLOCK_BAG_ITEM, Data);
        else if (GoldMatchConfigMgr.Instance.GetBootyCfg(Data.ItemID) != null)
            GameEvent.Get<IGoldMatchUI>().ShowTreasureTip(Data);
        else if (!IsNewCells)
            GameEvent.Get<IBagWeaponUI>().ShowBattleItemTip(Data);
        else if (BagItemLooks.GetBuildOfNewCells(Data) is { } build)
            GameEvent.Get<IBagWeaponUI>().ShowBuildTip(build, 0);
        else
            UIManager.ShowTipMsg(Texts.Battle.PlaceCells);
    }

    /// <summary>The symbols of blessed cells stay in the corners of what covers them.</summary>
    private void MarkGround(Vector2 pitch)
    {
        if (Data.GridIdx < 0 || Player?.m_mergeBagMgr.m_mergeBagData.MapGridItems is not { } grid)
            return;
        var covered = grid.FindAll(cell => cell.LinkBagItem?.uid == Data.uid);
        for (var i = 0; i < Math.Min(covered.Count, m_shape.Cells.Count); i++)
            if (covered[i].MagicType != 0)
                m_shape.MarkCorner(
                    i,
                    UICommonCfg.GetMagicTypeIcon(covered[i].MagicType),
                    BagItemLooks.GetCellColor(covered[i].MagicType),
                    pitch
                );
    }

    private static Vector2 Pitch => BattleMergeBagUICtrl.Instance.Pitch;

    private static float GetIconScale(GridGraphData shape) =>
        (shape.W, shape.H) switch
        {
            (1, 1) => 0.78f,
            (>= 2, >= 2) => shape.CheckIsFill(0, 0) && shape.CheckIsFill(1, 0) && shape.CheckIsFill(0, 1) && shape.CheckIsFill(1, 1)
                ? 1.5f
                : 1,
            _ => 1.1f,
        };

    private static Vector2 GetMiddleOfCells(GridGraphData shape, Vector2 pitch)
    {
        var (sum, count) = (Vector2.zero, 0);
        for (var x = 0; x < shape.W; x++)
        for (var y = 0; y < shape.H; y++)
            if (shape.CheckIsFill(x, y))
                (sum, count) = (sum + Middle(shape, x, y, pitch), count + 1);
        return count == 0 ? sum : sum / count;
    }

    /// <summary>The lowest cell, and of those the one to the right.</summary>
    private static Vector2 GetLastCell(GridGraphData shape, Vector2 pitch)
    {
        for (var x = shape.W - 1; x > 0; x--)
            if (shape.CheckIsFill(x, 0))
                return Middle(shape, x, 0, pitch);
        return Middle(shape, 0, 0, pitch);
    }

    private static Vector2 Middle(GridGraphData shape, int x, int y, Vector2 pitch) =>
        new((x + 0.5f - shape.W / 2f) * pitch.x, (y + 0.5f - shape.H / 2f) * pitch.y);
}
