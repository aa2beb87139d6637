/*
 * Switches the bag in and out of editing and turns a drag of the open cells into a move by whole
 * cells. The begin handler stores the gap between root and pointer, which the drag and end
 * handlers add back, so they depend on it having run. The end handler only records the move in
 * Ctrl; confirming or cancelling then decides what becomes of it.
 */
namespace Holm.Game;

// Extending the bag: all cells are shown, new ones can be set down, and the open area can be moved. Nothing counts before it is confirmed.
public sealed partial class BattleMergeBagUIWidget
{
    private bool m_isEditorBagMode;
    private Vector3 m_unlockGridMoveOffset;

    public void ChangeEditorBagMode(bool isEnable, bool forceRefresh)
    {
        m_isConfirmEndEditBagMode = true;
        if (m_isEditorBagMode == isEnable && !forceRefresh)
            return;
        m_isEditorBagMode = isEnable;
        foreach (var item in m_allBagItemDic.Values)
            item.SetEditorBagMode(isEnable);
        RefreshBkgSize(false);
        RefreshBtn();
    }

    private void OnUnlockGridBeginDrag(BattleMergeBagUIGridItem cell, PointerEvent e)
    {
        if (!m_isEditorBagMode)
            return;
        // A slide still running from the last drop would pull against the pointer, and its
        // completion would switch the position sync off in mid-drag.
        Tween.Cancel(m_tfUnlockGridItemRoot.sceneObject);
        ActiveAllGridItemSyncPos(true);
        m_unlockGridMoveOffset = m_tfUnlockGridItemRoot.localPosition - PointerOnBag(e);
    }

    private void OnUnlockGridDrag(BattleMergeBagUIGridItem cell, PointerEvent e)
    {
        if (m_isEditorBagMode)
            m_tfUnlockGridItemRoot.localPosition = PointerOnBag(e) + m_unlockGridMoveOffset;
    }

    private void OnUnlockGridEndDrag(BattleMergeBagUIGridItem cell, PointerEvent e)
    {
        if (!m_isEditorBagMode)
            return;
        var at = PointerOnBag(e) + m_unlockGridMoveOffset;
        // Rounds to the nearest cell, halves upwards: with a pitch of 100, 149 gives 1, 150 gives
        // 2 and -60 gives -1.
        var (moveX, moveY) = ((int)MathF.Floor(at.x / Ctrl.Pitch.x + 0.5f), (int)MathF.Floor(at.y / Ctrl.Pitch.y + 0.5f));
        if (Ctrl.CheckCanMoveGrid(moveX, moveY))
            Ctrl.RecordMoveGrid(moveX, moveY);
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundFangZhi);
        // Runs after a refused move too, so the root settles on the offset Ctrl holds.
        Tween
            .MoveLocal(m_tfUnlockGridItemRoot.sceneObject, Ctrl.GetUnlockGridRootOffset(), CHG_BKG_SIZE_TIME)
            .SetEase(Ease.OutQuad)
            .OnComplete(() => ActiveAllGridItemSyncPos(false));
    }

    private void OnClickConfirmBtn()
    {
        if (m_curDragItemUid != 0)
            return;
        ChangeEditorBagMode(false, false);
        foreach (var alone in Ctrl.ConfirmEditorBagOper())
            if (GetBagItem(alone.itemUid) is { } item)
                AddToOutBag(item);
    }

    private void CancelEditing()
    {
        Ctrl.ClearCacheData();
        ChangeEditorBagMode(false, false);
        Ctrl.DoRefreshAll();
    }

    private Vector3 PointerOnBag(PointerEvent e)
    {
        var at = e.In(m_rectBagBkg);
        return new Vector3(at.x, at.y, 0);
    }
}
