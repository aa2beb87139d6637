/*
 * Lets the player edit a private copy of the current fight plan and sends it on leaving. OnCreate
 * copies the plan and builds slots, super weapons and the list; the base class handles the clicks,
 * changes the copy and calls Refresh to redraw. The close button sends and waits for an answer,
 * while OnDestroy sends without waiting if the window goes in another way.
 */
namespace Holm.Game;

/// <summary>Edits the plan for ordinary chapters. The server hears of it once, when the player leaves.</summary>
[Template("BagWeaponFightPlanUI")]
public sealed partial class BagWeaponFightPlanUI : WeaponPlanWindow
{
    private List<BagWeaponPageEquipItem>? m_equipItemList;
    private List<BagWeaponPageBagItem>? m_bagItemList;
    private BagWeaponDataMgr? m_weapons;

    // What got lost on the way to the server stays before the player; the second time he may leave it.
    private bool m_isDone,
        m_wasLost;

    public override bool IsFullScreen => true;

    /// <summary>
    /// Readable only after OnCreate has found the data manager. The number serves as a count: 4
    /// lets four weapons in.
    /// </summary>
    protected override long Room => m_weapons!.UnlockSlotID;

    public override void OnBackKey() => OnClickCloseBtn();

    protected override void OnCreate()
    {
        m_weapons = BagWeaponDataMgr.Current;
        if (m_weapons == null)
            return;
        // The IDs are copied into the window's own list, so that clicks here don't alter the plan
        // held by the data manager.
        m_weaponIDList.AddRange(m_weapons.GetCurFightPlanData.WeaponIDList);

        m_equipItemList = CreateSlots(BagWeaponDataMgr.SlotCount, m_rectEquipNode);
        CreateSuperWeapons(m_goSuperWeaponNode, m_tfSuperWeaponNode);
        this.Fill(ref m_bagItemList, m_weapons.GetAcitveBagWeaponList(), m_tfWeaponNode, ShowWeapon);

        DressBag();
        Refresh();
    }

    /// <summary>
    /// Catches a window closed by other means than Leave. The manager must still be the one the
    /// window opened with, or a plan made from old data would be sent over newer data.
    /// </summary>
    protected override void OnDestroy()
    {
        // After a logout nobody would answer.
        if (!m_isDone && !DataCenterSys.Instance.IsLogout && m_weapons != null && m_weapons == BagWeaponDataMgr.Current)
            Send();
    }

    /// <summary>
    /// Needs the slot and weapon lists, so OnCreate calls it last; later calls come from clicks in
    /// the base class.
    /// </summary>
    protected override void Refresh()
    {
        foreach (var (i, slot) in m_equipItemList!.Index())
            slot.ShowSlot(i, m_weaponIDList, m_weapons!);
        foreach (var cell in m_bagItemList!)
        {
            cell.SetWearState(IsWear(cell.WeaponID));
            // A weapon shown in an unfolded recipe vanishes from the list, and returns when the
            // recipe is folded.
            cell.Show(!IsContain(cell.WeaponID));
        }
        RefreshSuperWeapons(m_tfWeaponFormulaNode);
    }

    /// <summary>Draws the frame around the slots in the costume of the player's bag.</summary>
    private void DressBag()
    {
        var worn = ActorHelper.GetPlayerFashionData()?.GetWearingFashionIdByFashionType(FashionType.BagFashionType);
        if (worn == null || FashionConfigMgr.Instance.GetBagRelationConfig(worn.Value) is not { } look)
            return;
        UICommonCfg.SetSprite(m_imgBGFrame, look.GridIcon);

        (Image Edge, string Sprite)[] edges =
        [
            (m_imgUp, look.UpIcon),
            (m_imgLeft, look.LeftRightIcon),
            (m_imgRight, look.LeftRightIcon),
            (m_imgDown, look.DownIcon),
        ];
        // Zip pairs the edges with their positions by order alone, so the array must keep the
        // order up, left, right, down. An edge without a matching position is left untouched.
        foreach (var ((edge, sprite), place) in edges.Zip(look.BagRelationPosData))
        {
            edge.sceneObject.SetActive(sprite != "");
            UICommonCfg.SetSprite(edge, sprite, true);
            ((RectTransform)edge.transform).anchoredPosition = new Vector2(place.PosX, place.PosY);
            // Left and right share one sprite, so the right edge is mirrored by a negative x
            // scale: a UIScale of 0.5 gives (-0.5, 0.5, 0.5).
            edge.transform.localScale = new Vector3(edge == m_imgRight ? -place.UIScale : place.UIScale, place.UIScale, place.UIScale);
        }
    }

    /// <summary>A slot may stay empty only when no weapon is left for it.</summary>
    private void OnClickCloseBtn()
    {
        // Too short a plan keeps the window open with a tip, and an empty one that passes this
        // test closes at once. Otherwise the window waits: success leaves, the first failure only
        // sets m_wasLost, and a failure after that leaves too.
        if (m_weapons != null && m_weaponIDList.Count < m_weapons.MostPlanned)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_BAG_WEAPON_FIGHT_PLAN_HAS_NO_SLOT_TIP);
        else if (m_weaponIDList.Count == 0)
            Close();
        else
            Send(Leave, m_wasLost ? Leave : () => m_wasLost = true);

        void Leave()
        {
            // Set before Close, so that OnDestroy doesn't send the same plan again.
            m_isDone = true;
            Close();
        }
    }

    private void Send(Action? done = null, Action? failed = null)
    {
        // An empty plan isn't sent. Closing with one leaves m_isDone false, so OnDestroy calls
        // here as well and stops at this check.
        if (m_weaponIDList.Count > 0)
            BagWeaponNetMgr.Instance.FightPlanEntryReq(FIGHT_PLAN_TYPE.FIGHT_PLAN_TYPE_DEFAULT, m_weaponIDList, done, failed);
    }
}
