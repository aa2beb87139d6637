/*
 * Draws the cells of the merge bag in two layers: a background cell for the whole grid and an open
 * cell on which pieces lie. Both take their size from the controller when created and are coloured
 * through the same enum, which each maps to sprites in its own way. An open cell also keeps the
 * pieces bound to it and copies its world position to them, once on binding and in each frame
 * between ActiveSync(true) and ActiveSync(false).
 */
namespace Holm.Game;

public enum MergeBagGridItemColorType
{
    Base,
    CanPut,
    CantPut,
    CanMerge,
}

/// <summary>A cell of the whole grid, open or not. Seen only while the bag is being extended.</summary>
[Template("BattleMergeBagUIBkgGridItem")]
public sealed partial class BattleMergeBagUIBkgGridItem : UIWindowWidget
{
    /// <summary>
    /// CanMerge has no look of its own here and falls back to the locked cell, as Base does.
    /// </summary>
    public void UpdateColorType(MergeBagGridItemColorType type) =>
        m_imgFrame.sprite = DResources.FindSprite(
            type switch
            {
                MergeBagGridItemColorType.CanPut => "cell-can",
                MergeBagGridItemColorType.CantPut => "cell-cannot",
                _ => "bag-cell-lock",
            }
        );

    protected override void OnCreate()
    {
        // Read just once, so the controller's CellSize has to be set before cells are created.
        m_transform.sizeDelta = BattleMergeBagUICtrl.Instance.CellSize;
        if (BagItemLooks.WornSkin is { } skin)
            m_imgIcon.color = Color.Parse(skin.NotOpenGridColor);
    }
}

/// <summary>An open cell. The items whose first cell it is go where it goes.</summary>
[Template("BattleMergeBagUIGridItem")]
public sealed partial class BattleMergeBagUIGridItem : UIEventItem<BattleMergeBagUIGridItem>
{
    private readonly List<BattleMergeBagUIItem> m_bindItemList = [];
    private GameTimer? m_syncPosTimer;

    public int Idx { get; set; }
    public uint MagicType { get; private set; }
    public int BuildID { get; private set; }
    public bool IsLock { get; private set; }

    public void SetLockState(bool isLock)
    {
        IsLock = isLock;
        Show(!isLock);
    }

    public void SetMagicData(uint magicType, int buildID)
    {
        (MagicType, BuildID) = (magicType, buildID);
        BagItemLooks.ShowCell(m_imgGrid, m_imgIcon, magicType);
    }

    public void UpdateColorType(MergeBagGridItemColorType type)
    {
        // Base hides the frame altogether; the sprite that the switch then picks isn't seen.
        m_imgFit.sceneObject.SetActive(type != MergeBagGridItemColorType.Base);
        m_imgFit.sprite = DResources.FindSprite(
            type switch
            {
                MergeBagGridItemColorType.CanMerge => "cell-merge",
                MergeBagGridItemColorType.CanPut => "cell-can",
                _ => "cell-cannot",
            }
        );
    }

    public void UpdateEffectBgActive(bool isActive) => m_goEffectBg.SetActive(isActive);

    public void SetForceGuideGridMask(bool isShow) => m_goForceMask.SetActive(isShow);

    public void BindSyncTransform(BattleMergeBagUIItem item)
    {
        // Not checked for duplicates, while unbinding removes one entry. Pair each bind with one
        // unbind, or the piece goes on following this cell.
        m_bindItemList.Add(item);
        SyncBindTrfPos();
    }

    public void UnbindSyncTransform(BattleMergeBagUIItem item) => m_bindItemList.Remove(item);

    public void SyncBindTrfPos()
    {
        // World positions are copied, so a piece follows even if it hangs under another parent
        // than the cell.
        foreach (var item in m_bindItemList)
            item.transform.position = m_transform.position;
    }

    /// <summary>Takes its items along in each frame, while the area moves.</summary>
    public void ActiveSync(bool isActive)
    {
        // Done on switching off too, so that the pieces end exactly where the cell came to rest,
        // not where it was in the last synced frame.
        SyncBindTrfPos();
        // A second call while the timer runs must not start another, as the field can hold just
        // one to stop later.
        if (isActive && GameTimer.IsNull(m_syncPosTimer))
            GameTimerMgr.Instance.CreateLoopFrameTimer(ref m_syncPosTimer, "bagItem sync pos", SyncBindTrfPos);
        if (!isActive)
            StopSync();
    }

    protected override void OnCreate() => m_transform.sizeDelta = BattleMergeBagUICtrl.Instance.CellSize;

    /// <summary>
    /// Otherwise the loop timer would go on calling into a destroyed cell.
    /// </summary>
    protected override void OnDestroy() => StopSync();

    private void StopSync()
    {
        GameTimerMgr.Instance.DestroyTimer(m_syncPosTimer);
        m_syncPosTimer = null;
    }
}
