/*
 * Draws one place of a plan, or borrows the same widget for a super weapon. ShowSlot decides from
 * the plan and the number of open slots what the place holds, passes that to UpdateItem, and then
 * hides the place or explains its lock. WeaponID, IsLock and m_curData hold the result, which the
 * click handlers of the owning windows and the methods for details and growth read later.
 */
using static ResDef.WeaponBagSlotUnlockType;

namespace Holm.Game;

/// <summary>A slot of a plan: with a weapon, empty or locked.</summary>
[Template("BagWeaponPageEquipItem")]
public sealed partial class BagWeaponPageEquipItem : UIEventItem<BagWeaponPageEquipItem>
{
    private BagWeaponStar m_starItem = null!;
    /// <summary>
    /// Null for an empty slot, and also for a super weapon, which sets only WeaponID.
    /// </summary>
    private BagWeaponData? m_curData;
    /// <summary>
    /// Counted from 1, as the slot config is; 0 until ShowSlot has run.
    /// </summary>
    private int m_slot;

    /// <summary>Of the weapon or super weapon; 0 for an empty slot.</summary>
    public int WeaponID { get; private set; }
    public bool IsLock { get; private set; }

    /// <summary>Shows the slot of a plan, counted from 0, and what opens it.</summary>
    public void ShowSlot(int index, List<int> plan, BagWeaponDataMgr weapons)
    {
        m_slot = index + 1;
        m_go.name = $"slot-{m_slot}";
        // A place past the end of the plan is empty, and one at or past UnlockSlotID is locked.
        // With 2 weapons and 3 open slots, index 1 holds a weapon, index 2 is empty and index 3 is
        // locked.
        UpdateItem(index < plan.Count ? weapons.GetBagWeaponData(plan[index]) : null, index >= weapons.UnlockSlotID);
        // An open slot is shown explicitly, because it may have been hidden while it was locked. A
        // locked slot without a config row keeps its visibility and tip.
        if (!IsLock)
            Show(true);
        else if (BagWeaponConfigMgr.Instance.GetBagSlotCfg(index + 1) is { } slot)
        {
            Show(slot.IsHidden == 0);
            UpdateLockTip(slot);
        }
    }

    /// <summary>
    /// Sets all three stored values before the early return, so an emptied slot doesn't keep its
    /// former weapon.
    /// </summary>
    public void UpdateItem(BagWeaponData? data, bool isLock)
    {
        m_curData = data;
        WeaponID = data?.WeaponID ?? 0;
        IsLock = isLock;
        WeaponLooks.SetFrame(m_imgFrame, data?.Quality ?? 0);
        m_goWeapon.SetActive(data != null);
        m_goGrowth.SetActive(data != null);
        m_goLock.SetActive(isLock);
        // The plus sign invites a weapon, so it shows only in a slot that is both empty and open.
        m_goAdd.SetActive(data == null && !isLock);
        if (data == null)
            return;

        UICommonCfg.SetSprite(m_imgIcon, data.Icon);
        UICommonCfg.SetSprite(m_imgType, data.BoxShape);
        UICommonCfg.SetSprite(m_imgHitType, UICommonCfg.GetMagicTypeIcon(data.WeaponCfg.MagicType));
        m_textLv.text = G.R(Texts.Weapons.LevelInPack, data.WeaponLevel);
        m_starItem.UpdateStar(data.StarLv);
    }

    public void UpdateItem(SuperWeaponData data)
    {
        // Clears the widget to an open, empty slot first; the lines below then turn on what a
        // super weapon needs. Run later, this call would hide the weapon again and reset WeaponID
        // to 0.
        UpdateItem(null, false);
        // The ID is kept as an int, like that of a plain weapon; WeaponPlanWindow casts it back to
        // uint for its lookups.
        WeaponID = (int)data.WeaponId;
        m_go.name = $"super-{WeaponID}";
        m_goAdd.SetActive(false);
        m_goUpLv.SetActive(false);
        m_goWeapon.SetActive(true);
        WeaponLooks.SetFrame(m_imgFrame, data.Config.Quality);
        UICommonCfg.SetSprite(m_imgIcon, WeaponLooks.PieceIcon(data.Config.LinkBagItemId));
        UICommonCfg.SetSprite(m_imgType, data.Config.BoxShape);
    }

    public void UpdateLockTip(WeaponBagSlotConfig slotCfg)
    {
        // UnlockParam is a level or a chapter's ID, depending on UnlockType. If the chapter has no
        // row, or the type is another one, the tip keeps its text.
        if (slotCfg.UnlockType == (int)WEAPON_BAG_SLOT_UNLOCK_TYPE_LEVEL)
            m_textLockTip.text = G.R(TextDefine.ID_LABEL_BAG_WEAPON_SLOT_UNLOCK_LEVEL_TIP, slotCfg.UnlockParam);
        else if (
            slotCfg.UnlockType == (int)WEAPON_BAG_SLOT_UNLOCK_TYPE_CHAPTER
            && LevelCfgMgr.Instance.GetChapterCfg(slotCfg.UnlockParam) is { } chapter
        )
            m_textLockTip.text = G.R(TextDefine.ID_LABEL_BAG_WEAPON_SLOT_UNLOCK_CHAPTER_TIP, chapter.ChapterNum);
    }

    /// <summary>For whoever presses it while it is locked.</summary>
    public void TellWhatOpens()
    {
        // Looks the row up by the slot number that ShowSlot stored, so ShowSlot must have run. A
        // missing row shows no tip.
        var row = BagWeaponConfigMgr.Instance.GetBagSlotCfg(m_slot);
        if (row?.UnlockType == (int)WEAPON_BAG_SLOT_UNLOCK_TYPE_LEVEL)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_BAG_WEAPON_SLOT_UNLOCK_TIP, row.UnlockParam);
        else if (row?.UnlockType == (int)WEAPON_BAG_SLOT_UNLOCK_TYPE_CHAPTER)
            UIManager.ShowTipMsg(
                Texts.Weapons.WinToOpenPlace,
                LevelCfgMgr.Instance.GetChapterCfg(row.UnlockParam)?.Name ?? $"{row.UnlockParam}"
            );
    }

    /// <summary>
    /// Goes by the weapon last stored; an empty slot shows no mark.
    /// </summary>
    public void UpdateUpLvState() => m_goUpLv.SetActive(m_curData != null && (m_curData.IsCanUpLv || m_curData.IsCanUpStar));

    public void ShowDetailUI()
    {
        // Does nothing for an empty slot or a super weapon, as neither has weapon data here.
        if (m_curData != null)
            GameEvent.Get<IBagWeaponUI>().ShowDetailUI(m_curData);
    }

    public void SetSelectState(bool isSelect) => m_goSelect.SetActive(isSelect);

    public void SetMaskState(bool isMask) => m_goMask.SetActive(isMask);

    protected override void BindMemberProperty() => m_starItem = CreateWidget<BagWeaponStar>(m_itemStar)!;
}
