/*
 * Matches the piece widgets to the simulation's item data and moves them between bag, row, drag
 * layer and pool. DoRefreshUIBagItem first frees widgets whose items are gone, then updates or
 * creates the others. ItemState says where a piece is, and each move into a new place runs
 * ClearData, which reads the old state to undo its lists and bindings, before the new state is
 * set. m_allBagItemDic holds the live pieces by uid, while the two lists hold those in the bag and
 * in the row. Widgets are reused through m_itemPool.
 */
namespace Holm.Game;

using Holm.Battle;

// Which piece lies where. After each change all pieces go where the simulation has them.
public sealed partial class BattleMergeBagUIWidget
{
    private const float ItemChangeDelay = 0.3f,
        NewSize = 0.3f;

    private readonly List<BattleMergeBagUIItem> m_itemPool = [];
    private readonly Dictionary<uint, BattleMergeBagUIItem> m_allBagItemDic = [];
    private readonly List<BattleMergeBagUIItem> m_allInBagItem = [];
    private readonly List<BattleMergeBagUIItem> m_allOutBagItem = [];
    /// <summary>
    /// Scratch list, kept to avoid a new one per refresh. It copies the keys, so FreeGone can
    /// remove from the dictionary while walking it.
    /// </summary>
    private readonly List<uint> m_tempOldItemUid = [];
    private readonly BattleMergeBagUISortItemPos m_sortItemPos = new();
    private GameTimer? m_updateTimer;
    /// <summary>
    /// A one-time request: the next new piece with this uid starts at the pet slot, and the uid is
    /// then set back to 0.
    /// </summary>
    private uint m_petWeaponReplaceSlotId,
        m_petWeaponReplaceUid;

    public void DoRefreshUIBagItem(List<BattleBagItemData> itemDatas)
    {
        // First, so that new pieces can take over the widgets.
        FreeGone(itemDatas);
        m_battleMBConveyWidget?.InitData(itemDatas.FindAll(IsShown));
        foreach (var data in itemDatas)
        {
            // A piece in the player's hand or already set down during editing keeps its place;
            // refreshing it here would disturb an action not yet finished.
            if (!IsShown(data) || data.uid == m_curDragItemUid || Ctrl.IsSetDown(data.uid))
                continue;
            if (m_allBagItemDic.TryGetValue(data.uid, out var item))
                Refresh(item, data);
            else
                item = CreateNewBagItem(data);
            if (item.IsSuperWeaponAutoMove)
                PutBack(item);
        }
        // Cleared only after FreeGone has used it, so pieces freed by a later refresh do not slide
        // into an old twin.
        m_mergedUid = 0;
        // Each refresh restarts the wait, so several changes less than 0.3 seconds apart lead to
        // one notice, after the last.
        GameTimerMgr.Instance.DestroyTimer(m_updateTimer);
        m_updateTimer = GameTimerMgr.Instance.CreateOnceTimer(
            "OnBagItemChange",
            ItemChangeDelay,
            static () => GameEvent.Get<IBattleUI>().OnBagItemChange()
        );
    }

    /// <summary>A piece for an advert is of no use where there are none.</summary>
    private static bool IsShown(BattleBagItemData data) =>
        !data.CurLockByAd || BattleAdverts.CanShow(AdType.AD_TYPE_BATTLE_UNLOCK_BAG_ITEM);

    private void FreeGone(List<BattleBagItemData> itemDatas)
    {
        m_tempOldItemUid.Clear();
        m_tempOldItemUid.AddRange(m_allBagItemDic.Keys);
        // What remains are widgets without a shown item. Data that is present but hidden by
        // IsShown counts as gone too.
        foreach (var data in itemDatas)
            if (IsShown(data))
                m_tempOldItemUid.Remove(data.uid);
        foreach (var uid in m_tempOldItemUid)
        {
            // The drag has to end while its widget still belongs to this item, before the pool can
            // hand it to another.
            if (uid == m_curDragItemUid)
                EndDrag();
            FreeBagItemToPool(m_allBagItemDic[uid]);
            m_allBagItemDic.Remove(uid);
        }
    }

    public void DoRefreshPetWeaponReplace(uint slotId, uint newUid) => (m_petWeaponReplaceSlotId, m_petWeaponReplaceUid) = (slotId, newUid);

    /// <summary>Puts a piece out of sight while its place on the belt is.</summary>
    public void Park(BattleMergeBagUIItem item)
    {
        // Only the widget moves: its state, lists and dictionary entry stay as they are. A tween
        // left running would go on moving it under its new parent.
        Tween.Cancel(item.sceneObject);
        item.transform.SetParent(m_tfItemPoolRoot, false);
    }

    public BattleMergeBagUIItem? GetBagItem(uint uid) => m_allBagItemDic.GetValueOrDefault(uid);

    // What the tutorial points at.

    public Vector3 GetBagItemByID(int itemID) =>
        (m_allInBagItem.Find(item => item.Data.ItemID == itemID) ?? GetOutBagItemByID(itemID))?.GetItemPos() ?? Vector3.zero;

    public BattleMergeBagUIItem? GetOutBagItemByID(int itemID) => m_allOutBagItem.Find(item => item.Data.ItemID == itemID);

    public Vector3 GetOutBagItemPosByID(int itemID) => GetOutBagItemByID(itemID)?.GetItemPos() ?? Vector3.zero;

    public Vector3 GetOutBagAddBagItem() => m_allOutBagItem.Find(static item => item.IsNewCells)?.GetItemPos() ?? Vector3.zero;

    public bool CheckOutBagHasGridItem() => m_allOutBagItem.Exists(static item => item.IsNewCells);

    /// <summary>
    /// Expects an index that has a background cell; unlike the lookups above, it has no zero
    /// fallback.
    /// </summary>
    public Vector3 GetLockedCellPos(int gridIndex) => m_allBkgGridItem[gridIndex].transform.position;

    public void HideAllForceMask()
    {
        foreach (var cell in m_allGridItemList)
            cell.SetForceGuideGridMask(false);
    }

    /// <summary>Where an offered item would lie, with all other cells covered.</summary>
    public Vector3 GetMoveGridPosByItemID(int itemID, int gridIndex)
    {
        // Only pieces in the row count as offered. For others the result is zero and the masks
        // stay untouched.
        if (GetOutBagItemByID(itemID) is not { } item)
            return Vector3.zero;
        // Sets the mask on all cells, on or off, so nothing is left over from an earlier call;
        // HideAllForceMask lifts them again.
        foreach (var cell in m_allGridItemList)
            cell.SetForceGuideGridMask(!Covers(item.Data.GraphData, gridIndex, cell.Idx));
        // A piece is held by its middle.
        return GetGridItem(gridIndex)?.transform.TransformPoint(item.GetCenterOffset()) ?? Vector3.zero;
    }

    private static bool Covers(GridGraphData shape, int anchor, int cell)
    {
        // Turns both indices into columns and rows and asks the shape about the difference. With
        // the anchor at (2, 1), cell (3, 1) is tested as (1, 0) of the shape.
        Ctrl.GridCalcHelper.GetGridPosByIdx(anchor, out var left, out var low);
        Ctrl.GridCalcHelper.GetGridPosByIdx(cell, out var x, out var y);
        return shape.CheckIsFill(x - left, y - low);
    }

    private BattleMergeBagUIItem CreateNewBagItem(BattleBagItemData data)
    {
        BattleMergeBagUIItem item;
        if (m_itemPool.Count > 0)
        {
            item = m_itemPool[^1];
            m_itemPool.RemoveAt(m_itemPool.Count - 1);
        }
        else
        {
            item = CreateWidgetByType<BattleMergeBagUIItem>(m_tfItemPoolRoot)!;
            // Bound at creation only. Pooled widgets keep their handlers, and binding again on
            // reuse could make one drag count twice.
            item.BindBeginDragEvent(OnBagItemBeginDrag);
            item.BindDragEvent(OnBagItemDrag);
            item.BindEndDragEvent(OnBagItemEndDrag);
        }
        // Throws if the uid is already known, so callers must look it up first, as
        // DoRefreshUIBagItem does.
        m_allBagItemDic.Add(data.uid, item);
        item.transform.localScale = Vector3.one;
        Refresh(item, data);
        // New ones come from the middle of the row.
        item.transform.SetParent(m_rectOutBagItemRoot, false);
        (item.transform.localPosition, item.transform.localEulerAngles) = (Vector3.zero, Vector3.zero);
        item.SetOffset(false);
        // Overrides the start in the row: a piece given back by a pet appears at that pet's slot.
        if (data.uid == m_petWeaponReplaceUid)
        {
            item.transform.position = m_battleMBPetUIWidget.GetPetItemPosBySlotID(m_petWeaponReplaceSlotId);
            m_petWeaponReplaceUid = 0;
        }
        BeginSuperWeaponBirth(item);
        return item;
    }

    private void Refresh(BattleMergeBagUIItem item, BattleBagItemData data)
    {
        item.SetData(data);
        // ChangeEditorBagMode reaches only widgets in the dictionary, so one fresh from the pool
        // may still carry the old mode.
        item.SetEditorBagMode(m_isEditorBagMode);
        item.RefreshDisplay();
    }

    /// <summary>Leaves where it was.</summary>
    private void ClearData(BattleMergeBagUIItem item)
    {
        // Must run before ItemState is changed, since the old state selects what to undo. It
        // leaves the state itself alone; the caller sets the new one.
        Tween.Cancel(item.sceneObject);
        if (item.ItemState == BagItemState.OutBag)
        {
            m_allOutBagItem.Remove(item);
            m_sortItemPos.RemoveItem(item);
            m_battleMBConveyWidget?.RemoveBindBagItem(item);
        }
        if (item.ItemState != BagItemState.InBag)
            return;
        // Ends the tie to the cell, or the piece would go on following it after leaving the bag.
        item.BindGridItem?.UnbindSyncTransform(item);
        item.BindGridItem = null;
        m_allInBagItem.Remove(item);
        RefreshStart();
    }

    private void AddToInBagItem(BattleMergeBagUIItem item)
    {
        // Place and state are read first, because the steps below overwrite both. Only a piece
        // coming from elsewhere glides in; one already in the bag is simply set anew.
        var seenAt = item.GetItemPos();
        var isNewHere = item.ItemState != BagItemState.InBag;
        ClearData(item);
        item.ItemState = BagItemState.InBag;
        m_allInBagItem.Add(item);
        RefreshStart();
        Attach(item, m_rectInBagItemRoot);
        item.SetOffset(true);
        // Needs the data's current GridIdx. An index without an open cell is allowed only for
        // shapes whose first corner is empty.
        item.BindGridItem = GetGridItem(item.Data.GridIdx) ?? AddCellBeyond(item);
        item.BindGridItem?.BindSyncTransform(item);
        if (isNewHere)
            item.GlideFrom(seenAt);
    }

    /// <summary>The first cell of a shape with an empty corner can lie beside the open ones.</summary>
    private BattleMergeBagUIGridItem? AddCellBeyond(BattleMergeBagUIItem item)
    {
        // If the shape fills its first corner, that corner has to lie on an open cell, so a
        // missing cell is an error and the piece stays unbound.
        if (item.Data.GraphData.CheckIsFill(0, 0))
        {
            DLogger.EditorFatal("moveItem error!");
            return null;
        }
        // Placed under the same root as the open cells, so a piece bound to it moves along when
        // that root is dragged.
        var cell = CreateWidgetByType<BattleMergeBagUIGridItem>(m_tfUnlockGridItemRoot, false)!;
        cell.Idx = item.Data.GridIdx;
        cell.transform.localPosition = GetCellPos(cell.Idx);
        return cell;
    }

    private void AddToOutBag(BattleMergeBagUIItem item)
    {
        // A piece already in the row keeps its turn; going on would take it out and add it again
        // at the end.
        if (item.ItemState == BagItemState.OutBag)
            return;
        var isNew = item.ItemState is BagItemState.None or BagItemState.InPool;
        // Measured before the change of parent, which alters the world scale.
        var seenSize = item.transform.lossyScale.x;
        ClearData(item);
        item.ItemState = BagItemState.OutBag;
        Attach(item, m_rectOutBagItemRoot);
        item.transform.localScale = item.RowScale;
        item.SetOffset(false);
        // The start size is relative to the new one: a piece seen at 0.9 that now measures 0.6
        // begins at 1.5 and shrinks, while a new one begins at 0.3.
        item.GrowFrom(isNew ? NewSize : seenSize / item.transform.lossyScale.x);
        m_allOutBagItem.Add(item);
        // With a belt, the belt places the piece; otherwise the sorter does. ClearData takes it
        // out of both.
        if (m_battleMBConveyWidget != null)
            m_battleMBConveyWidget.Take(item, m_curDragWorldBossItemIndex);
        else
            m_sortItemPos.AddItem(item);
    }

    private void AddToMoveing(BattleMergeBagUIItem item)
    {
        ClearData(item);
        item.ItemState = BagItemState.Moving;
        // Attach resets the piece's own scale to one, so the drag layer copies the bag's zoom to
        // keep the lifted piece in proportion.
        m_tfMoveRoot.localScale = m_tfScaleNode.localScale;
        Attach(item, m_tfMoveRoot);
        item.ShowLifted();
    }

    /// <summary>One that was dropped on its twin slides into that first.</summary>
    private void FreeBagItemToPool(BattleMergeBagUIItem item)
    {
        // Found before the state changes, as only a visible piece still in the hand slides.
        // Outside a merge no twin is found and the widget rests at once.
        var twin = item.ItemState == BagItemState.Moving && item.sceneObject.activeSelf ? GetBagItem(m_mergedUid) : null;
        ClearData(item);
        item.ItemState = BagItemState.InPool;
        // Rest is handed on as the end of the slide, so the widget cannot be reused while it is
        // still seen moving.
        if (twin != null)
            item.MeltInto(twin.GetItemPos(), Rest);
        else
            Rest();

        void Rest()
        {
            Park(item);
            m_itemPool.Add(item);
        }
    }

    private void PutBack(BattleMergeBagUIItem item)
    {
        // A negative index means the item has no cell; 0 is a valid cell.
        if (item.Data.GridIdx < 0)
            AddToOutBag(item);
        else
            AddToInBagItem(item);
    }

    /// <summary>Stays where it is seen, at the size of its new surroundings.</summary>
    private static void Attach(BattleMergeBagUIItem item, Transform parent)
    {
        // This form of SetParent keeps the world position. Scale and rotation are then reset, so
        // nothing carries over from the old parent.
        item.transform.SetParent(parent);
        (item.transform.localScale, item.transform.localEulerAngles) = (Vector3.one, Vector3.zero);
    }
}
