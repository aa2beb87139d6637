namespace Holm.Game;

using Holm.Battle;

// Dragging. A drop becomes at most one command; until the simulation has answered, the piece stays where it was dropped.
public sealed partial class BattleMergeBagUIWidget
{
    // Units of the design between a piece and its offered twin, or any of its cells, for them to merge.
    private const float MergeReach = 50;
    private const float RetryDelay = 0.3f;

    private readonly List<int> m_tmpOperIdx = [];
    private readonly List<int> m_willUnlockIdx = [];
    private GameTimer? m_adSendCmdTimer;
    private uint m_curDragItemUid,
        m_curDragItemUidForEffect;
    private int m_curDragWorldBossItemIndex = -1;
    private bool m_haveInvalidGrid;

    private static ForceGuideCtrl Guide => ForceGuideCtrl.Instance;

    /// <summary>A finger that was down before the question came would change beneath it what it names.</summary>
    private static bool IsAsked => UISys.Mgr.CheckWindowValid<ButtonTipTitleConfirmUI>();

    /// <summary>The bag slides away. What passes under the pointer then isn't what the player reaches for, and would land beside the bag.</summary>
    private static bool IsClosing => !BattleSys.Instance.MergeWidgetIng;

    public void OnBagItemBeginDrag(BattleMergeBagUIItem item, PointerEvent e)
    {
        if (
            m_curDragItemUid != 0
            || IsAsked
            || IsClosing
            || m_isEditorBagMode && !item.IsNewCells
            || item.ItemState is BagItemState.None or BagItemState.InPool
            || !item.IsSuperWeaponAutoMove
        )
            return;
        if (Guide.IsInForceGuide && !Guide.CheckGuideMoveItem(item.Data) || !BattleCoreSys.Instance.CheckCanPack())
            return;
        Guide.OnBagItemDrag(false);
        m_curDragWorldBossItemIndex = m_battleMBConveyWidget?.GetWorldBossBagItemIndex(item.Data.uid) ?? -1;
        if (item.IsNewCells)
        {
            ChangeEditorBagMode(true, false);
            Ctrl.RmvRecordUnlockGrid(item.Data.uid);
        }
        PickUp(item, e);
    }

    /// <summary>The weapon of a pet is dragged like a piece; false when that can't be now.</summary>
    public bool HoldPetWeapon(BattleMergeBagUIItem item, PointerEvent e)
    {
        if (
            m_curDragItemUid != 0
            || IsAsked
            || IsClosing
            || m_isEditorBagMode
            || m_PlyerReadyStage
            || !BattleCoreSys.Instance.CheckCanPack()
        )
            return false;
        m_curDragWorldBossItemIndex = -1;
        PickUp(item, e);
        return true;
    }

    /// <summary>The pets' cards can change while one's weapon is held. The hand is empty then, or no button would work any more.</summary>
    public void TakeFromHand(BattleMergeBagUIItem item)
    {
        if (IsHeld(item))
            EndDrag();
    }

    public void OnBagItemDrag(BattleMergeBagUIItem item, PointerEvent e)
    {
        if (!IsHeld(item))
            return;
        Follow(item, e);
        CheckCollisionAndChgColor(item);
        m_battleMBPetUIWidget.CheckIsInPetBagGrid(item);
        item.ShowMerging(!item.IsNewCells && WillMerge(item));
    }

    public void OnBagItemEndDrag(BattleMergeBagUIItem item, PointerEvent e)
    {
        var isOverTheBag = m_tmpOperIdx.Count > 0;
        if (!LetGo(item, e))
            return;
        if (item.IsNewCells)
            DropNewCells(item);
        else if (!TryCollision(item))
            PutBack(item);
        if (isOverTheBag && item.ItemState == BagItemState.OutBag)
            item.ShowRefused();
        Guide.OnBagItemDrag(true);
        Guide.CheckGuideMoveGridOver();
    }

    /// <summary>Ends the drag with the piece under the pointer; false when it isn't the one that is held.</summary>
    public bool LetGo(BattleMergeBagUIItem item, PointerEvent e)
    {
        if (!IsHeld(item))
            return false;
        Follow(item, e);
        EndDrag();
        AudioSys.Instance.ClickUnlessHeard();
        return true;
    }

    /// <summary>Tells by the colour of the cells below whether a piece fits there.</summary>
    public void CheckCollisionAndChgColor(BattleMergeBagUIItem item)
    {
        RestoreAllGridColor();
        GetBagGridXAndGridY(item.IsNewCells, item, out var gridX, out var gridY);
        var twin = FindTwinInBag(item);
        m_haveInvalidGrid = false;
        m_tmpOperIdx.Clear();
        var shape = item.Data.GraphData;
        for (var x = 0; x < shape.W; x++)
        for (var y = 0; y < shape.H; y++)
        {
            if (!shape.CheckIsFill(x, y))
                continue;
            var cell = Ctrl.GridCalcHelper.GetIdxByGridPos(gridX + x, gridY + y);
            if (cell >= 0 && Ctrl.CheckIsUnlock(cell) != item.IsNewCells)
                m_tmpOperIdx.Add(cell);
            else
                m_haveInvalidGrid = true;
        }
        var color =
            m_haveInvalidGrid ? MergeBagGridItemColorType.CantPut
            : twin != null ? MergeBagGridItemColorType.CanMerge
            : MergeBagGridItemColorType.CanPut;
        foreach (var cell in m_tmpOperIdx)
            if (item.IsNewCells)
                m_allBkgGridItem[cell].UpdateColorType(color);
            else
                GetGridItem(cell)?.UpdateColorType(color);
        if (!item.IsNewCells)
            CheckBagItemHasFuncChgAreaColor(item);
    }

    public void RestoreAllGridColor()
    {
        foreach (var cell in m_tmpOperIdx)
        {
            m_allBkgGridItem[cell].UpdateColorType(MergeBagGridItemColorType.Base);
            GetGridItem(cell)?.UpdateColorType(MergeBagGridItemColorType.Base);
        }
        m_tmpOperIdx.Clear();
    }

    /// <summary>What the drop of a piece means; false when it means nothing.</summary>
    public bool TryCollision(BattleMergeBagUIItem item)
    {
        if (MeetsABetterOne(item))
            return false;
        if (CheckInBag(item, out var sameGrid, true))
        {
            AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundFangZhi);
            return !sameGrid;
        }
        if (m_battleMBPetUIWidget.CheckPutPetBagWeapon(item, out var slotId))
        {
            if (!AskForAdvert(item))
                BattleCoreSys.Instance.PetBagOperate(true, slotId, item.Data.uid, (uint)item.Data.ItemID, (uint)item.Data.MergeLv);
            return true;
        }
        if (FindMergeTarget(item) is { } target)
        {
            if (!AskForAdvert(item))
                BattleCoreSys.Instance.OutBagMerge(item.Data.uid, target.Data.uid);
            return true;
        }
        if (item.Data.GridIdx < 0)
            return false;
        if (!AskForAdvert(item))
            BattleCoreSys.Instance.MoveBagItem(item.Data.uid, -1);
        return true;
    }

    /// <summary>The same for the weapon of a pet: onto the bag, or onto its twin beside it.</summary>
    public bool TryPetWeaponCollision(BattleMergeBagUIItem item, byte slotId)
    {
        if (MeetsABetterOne(item))
            return true;
        if (CheckInTotalBagAndUnlockState(item, true, null))
            BattleCoreSys.Instance.PetBagMergeInBag(slotId, GetCurBagUIItemGridx(item));
        else if (FindMergeTarget(item) is { } target)
            BattleCoreSys.Instance.PetBagMergeOutBag(slotId, target.Data.uid);
        else
            return false;
        return true;
    }

    public bool CheckInBag(BattleMergeBagUIItem item, out bool sameGrid, bool isNeedCmd)
    {
        sameGrid = false;
        if (!CheckInTotalBagAndUnlockState(item, true, null))
            return false;
        var cell = GetCurBagUIItemGridx(item);
        if (Guide.IsInForceGuide && !Guide.CheckMoveItemGridVaild(item.Data.ItemID, cell))
            return false;
        HideAllForceMask();
        sameGrid = cell == item.Data.GridIdx;
        if (!sameGrid && isNeedCmd && !AskForAdvert(item))
            BattleCoreSys.Instance.MoveBagItem(item.Data.uid, cell);
        return true;
    }

    /// <summary>Whether all cells of the shape lie on open ones, or all on locked ones, which are then listed.</summary>
    public bool CheckInTotalBagAndUnlockState(BattleMergeBagUIItem item, bool needUnlock, List<int>? unlockResult)
    {
        GetBagGridXAndGridY(!needUnlock, item, out var gridX, out var gridY);
        return LiesOn(item.Data.GraphData, gridX, gridY, needUnlock, unlockResult);
    }

    private static bool LiesOn(GridGraphData shape, int gridX, int gridY, bool needUnlock, List<int>? cells)
    {
        cells?.Clear();
        if (gridX < 0 || gridY < 0 || gridX + shape.W > Ctrl.MaxX || gridY + shape.H > Ctrl.MaxY)
            return false;
        for (var x = 0; x < shape.W; x++)
        for (var y = 0; y < shape.H; y++)
        {
            if (!shape.CheckIsFill(x, y))
                continue;
            var cell = Ctrl.GridCalcHelper.GetIdxByGridPos(gridX + x, gridY + y);
            cells?.Add(cell);
            if (Ctrl.CheckIsUnlock(cell) != needUnlock)
                return false;
        }
        return true;
    }

    /// <summary>Where a piece that is let go now puts its first cell: on its twin's if it touches one, else on the nearest.</summary>
    public void GetBagGridXAndGridY(bool isUnlockGrid, BattleMergeBagUIItem item, out int gridX, out int gridY)
    {
        if (!isUnlockGrid && FindTwinInBag(item) is { } twin)
            Ctrl.GridCalcHelper.GetGridPosByIdx(twin.GridIdx, out gridX, out gridY);
        else
            GetCellBelow(isUnlockGrid, item, out gridX, out gridY);
    }

    /// <summary>The cell below the first one of a piece that is held by its middle.</summary>
    private void GetCellBelow(bool isUnlockGrid, BattleMergeBagUIItem item, out int gridX, out int gridY)
    {
        var at = m_gridRoot.InverseTransformPoint(item.transform.position) - item.GetCenterOffset();
        if (!isUnlockGrid && !m_isEditorBagMode)
            at -= m_tfUnlockGridItemRoot.localPosition;
        gridX = (int)MathF.Floor(at.x / Ctrl.Pitch.x + Ctrl.MaxX / 2f);
        gridY = (int)MathF.Floor(at.y / Ctrl.Pitch.y + Ctrl.MaxY / 2f);
    }

    public int GetCurBagUIItemGridx(BattleMergeBagUIItem item)
    {
        GetBagGridXAndGridY(false, item, out var gridX, out var gridY);
        return Ctrl.GridCalcHelper.GetIdxByGridPos(gridX, gridY);
    }

    /// <summary>An advert has freed a piece: its drop counts now.</summary>
    private void OnUnlockBagItemByAd(uint uid)
    {
        if (GetBagItem(uid) is not { } item)
            return;
        item.RefreshAdNode();
        if (item.ItemState != BagItemState.Moving)
            return;
        if (item.IsNewCells)
        {
            DropNewCells(item);
            return;
        }
        GameTimerMgr.Instance.DestroyTimer(m_adSendCmdTimer);
        m_adSendCmdTimer = GameTimerMgr.Instance.CreateOnceTimer(
            nameof(OnUnlockBagItemByAd),
            RetryDelay,
            () =>
            {
                if (item.Data.uid == uid && item.ItemState == BagItemState.Moving && !TryCollision(item))
                    PutBack(item);
            }
        );
    }

    private void OnUnlockBagItemByAdFail(uint uid)
    {
        if (GetBagItem(uid) is not { } item)
            return;
        Ctrl.RmvRecordUnlockGrid(uid);
        PutBack(item);
    }

    private void DropNewCells(BattleMergeBagUIItem item)
    {
        if (TryCollisionForAddGrid(item))
            return;
        if (!HasRoomForCells(item.Data.GraphData))
            UIManager.ShowTipMsg(Ctrl.CanMakeRoom(item.Data.GraphData) ? Texts.Battle.MakeRoomForPocket : Texts.Battle.NoPlaceForPocket);
        Ctrl.RmvRecordUnlockGrid(item.Data.uid);
        AddToOutBag(item);
    }

    /// <summary>Sets new cells down. They count once the player confirms.</summary>
    private bool TryCollisionForAddGrid(BattleMergeBagUIItem item)
    {
        if (!CheckInTotalBagAndUnlockState(item, false, m_willUnlockIdx) || Ctrl.CheckIsRecordUnlockGrid(m_willUnlockIdx))
            return false;
        if (Guide.IsInForceGuide && !Ctrl.CheckGridLink(m_willUnlockIdx))
            return false;
        if (AskForAdvert(item))
            return true;
        GetBagGridXAndGridY(true, item, out var gridX, out var gridY);
        var target = Ctrl.GridCalcHelper.GetIdxByGridPos(gridX, gridY);
        Ctrl.RecordUnlockGrid(item.Data.uid, target, m_willUnlockIdx);
        var seenAt = item.GetItemPos();
        Attach(item, m_tfTempInBagRoot);
        item.SetOffset(true);
        item.transform.position = m_allBkgGridItem[target].transform.position;
        item.GlideFrom(seenAt);
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundFangZhi);
        return true;
    }

    private bool IsHeld(BattleMergeBagUIItem item) => item.ItemState == BagItemState.Moving && m_curDragItemUid == item.Data.uid;

    private void PickUp(BattleMergeBagUIItem item, PointerEvent e)
    {
        m_curDragItemUid = m_curDragItemUidForEffect = item.Data.uid;
        m_sortItemPos.IsStill = true;
        AddToMoveing(item);
        Follow(item, e);
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundTuoDong);
    }

    private void EndDrag()
    {
        RestoreAllGridColor();
        RestoreAllRoundAreaGridState();
        m_battleMBPetUIWidget.RestoreAllGridColor();
        m_curDragItemUid = 0;
        m_sortItemPos.IsStill = false;
    }

    /// <summary>The time to pack can run out while a piece is held, or while new cells wait. A team's bag still takes those that were set down.</summary>
    private void CancelDrag()
    {
        var held = GetBagItem(m_curDragItemUid);
        EndDrag();
        if (held != null)
            PutBack(held);
        if (!m_isEditorBagMode || IsMergeStage)
            return;
        if (IsTeam && BattleCoreSys.Instance.CheckCanPack())
            OnClickConfirmBtn();
        else
            CancelEditing();
    }

    /// <summary>The nearest piece under a held one that it merges with. Nobody means to push that out.</summary>
    private BattleBagItemData? FindTwinInBag(BattleMergeBagUIItem item)
    {
        if (item.IsNewCells || Player is not { } player)
            return null;
        GetCellBelow(false, item, out var gridX, out var gridY);
        var (nearest, least) = ((BattleBagItemData?)null, int.MaxValue);
        foreach (var other in CoveredBy(player, item, gridX, gridY))
        {
            if (!other.CheckCanMerge(item.Data.ItemID, other.GridIdx, item.Data.MergeLv))
                continue;
            Ctrl.GridCalcHelper.GetGridPosByIdx(other.GridIdx, out var x, out var y);
            var way = Math.Abs(x - gridX) + Math.Abs(y - gridY);
            if (way < least)
                (nearest, least) = (other, way);
        }
        return nearest;
    }

    /// <summary>Who drops a piece on one of its kind that is as good or better has meant to merge them: this is the one with which it can't.</summary>
    private BattleBagItemData? FindUnmergeable(BattleMergeBagUIItem item)
    {
        if (Player is not { } player || FindTwinInBag(item) != null)
            return null;
        GetCellBelow(false, item, out var gridX, out var gridY);
        return CoveredBy(player, item, gridX, gridY)
            .FirstOrDefault(other =>
                other.ItemID == item.Data.ItemID
                && (other.MergeLv > item.Data.MergeLv || other.MergeLv == item.Data.MergeLv && other.IsMaxLv())
            );
    }

    /// <summary>It would only push that out of the bag.</summary>
    private bool MeetsABetterOne(BattleMergeBagUIItem item)
    {
        if (!CheckInTotalBagAndUnlockState(item, true, null) || FindUnmergeable(item) is not { } other)
            return false;
        UIManager.ShowTipMsg(other.MergeLv > item.Data.MergeLv ? Texts.Battle.UnequalPieces : Texts.Battle.HighestPieces);
        return true;
    }

    private static IEnumerable<BattleBagItemData> CoveredBy(BattlePlayer player, BattleMergeBagUIItem item, int gridX, int gridY)
    {
        var shape = item.Data.GraphData;
        for (var x = 0; x < shape.W; x++)
        for (var y = 0; y < shape.H; y++)
            if (
                shape.CheckIsFill(x, y)
                && Ctrl.GridCalcHelper.GetIdxByGridPos(gridX + x, gridY + y) is >= 0 and var cell
                && player.GetBagItemDataByGridIdx(cell) is { } covered
                && covered.uid != item.Data.uid
            )
                yield return covered;
    }

    /// <summary>Whether a drop would make one better piece of two: in the bag, with a pet, or in the row.</summary>
    private bool WillMerge(BattleMergeBagUIItem item) =>
        CheckInTotalBagAndUnlockState(item, true, null) ? FindTwinInBag(item) != null
        : m_battleMBPetUIWidget.IsOverACard(item) ? m_battleMBPetUIWidget.WillMerge(item)
        : FindMergeTarget(item) != null;

    private BattleMergeBagUIItem? FindMergeTarget(BattleMergeBagUIItem item)
    {
        var at = m_rectBkg.InverseTransformPoint(item.transform.position);
        foreach (var other in m_allOutBagItem)
        {
            if (other == item || other.Data.CurLockByAd || !other.sceneObject.activeInHierarchy)
                continue;
            if (
                other.CellPositions.Prepend(other.transform.position).Any(IsNear)
                && other.Data.CheckCanMerge(item.Data.ItemID, other.Data.GridIdx, item.Data.MergeLv)
            )
                return other;
        }
        return null;

        bool IsNear(Vector3 place)
        {
            var way = m_rectBkg.InverseTransformPoint(place) - at;
            return way.x * way.x + way.y * way.y < MergeReach * MergeReach;
        }
    }

    /// <summary>A piece that costs an advert doesn't move before that.</summary>
    private static bool AskForAdvert(BattleMergeBagUIItem item)
    {
        if (item.Data.CurLockByAd)
            item.ShowTip();
        return item.Data.CurLockByAd;
    }

    private static void Follow(BattleMergeBagUIItem item, PointerEvent e)
    {
        var at = e.In((RectTransform)item.transform.parent!);
        item.transform.localPosition = new Vector3(at.x, at.y, 0);
    }
}
