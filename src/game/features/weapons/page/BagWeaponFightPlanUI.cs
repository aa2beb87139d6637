namespace Holm.Game;

/// <summary>Edits the plan for ordinary chapters. The server hears of it once, when the window is gone.</summary>
[Template("BagWeaponFightPlanUI")]
public sealed partial class BagWeaponFightPlanUI : UIWindow
{
    private readonly List<int> m_weaponIDList = [];

    /// <summary>The super weapons whose recipes are unfolded.</summary>
    private readonly List<SuperWeaponData> m_superWeapons = [];
    private List<BagWeaponPageEquipItem>? m_equipItemList,
        m_superWeaponItemList;
    private List<BagWeaponPageBagItem>? m_bagItemList;
    private List<SuperWeaponMergeFormulaItem>? m_superWeaponMergeFormulaItem;
    private BagWeaponDataMgr? m_weapons;

    public override bool IsFullScreen => true;

    public override void OnBackKey() => OnClickCloseBtn();

    public bool IsWear(int weaponID) => m_weaponIDList.Contains(weaponID);

    public bool CheckCanMerge(uint superWeaponId) =>
        SuperWeaponDataMgr.Instance.GetSuperWeaponData(superWeaponId)?.IsMergedFrom(m_weaponIDList) == true;

    /// <summary>Whether an unfolded recipe shows the weapon, so that the list need not.</summary>
    public bool IsContain(int weaponID) => m_superWeapons.Exists(weapon => weapon.CheckContainWeaponID(weaponID));

    protected override void OnCreate()
    {
        m_weapons = BagWeaponDataMgr.Current;
        if (m_weapons == null)
            return;
        m_weaponIDList.AddRange(m_weapons.GetCurFightPlanData.WeaponIDList);

        AdjustIconNum(ref m_equipItemList, BagWeaponDataMgr.SlotCount, m_rectEquipNode);
        foreach (var slot in m_equipItemList)
        {
            slot.IsClickSound = false;
            slot.BindClickEvent(OnClickEquipItem);
        }
        var superWeapons = SuperWeaponDataMgr.Instance.GetSuperWeaponData(true);
        m_goSuperWeaponNode.SetActive(superWeapons.Count > 0);
        this.Fill(ref m_superWeaponItemList, superWeapons, m_tfSuperWeaponNode, ShowSuperWeapon);
        this.Fill(ref m_bagItemList, m_weapons.GetAcitveBagWeaponList(), m_tfWeaponNode, ShowWeapon);

        DressBag();
        Refresh();
    }

    protected override void OnDestroy()
    {
        if (m_weapons != null && m_weapons == BagWeaponDataMgr.Current && m_weaponIDList.Count > 0)
            BagWeaponNetMgr.Instance.FightPlanEntryReq(FIGHT_PLAN_TYPE.FIGHT_PLAN_TYPE_DEFAULT, m_weaponIDList);
    }

    private void ShowWeapon(BagWeaponPageBagItem cell, BagWeaponData weapon)
    {
        cell.IsClickSound = false;
        cell.BindClickEvent(OnClickBagItem);
        cell.InitBagItem(weapon);
        cell.SetSliderGo(false);
    }

    private void ShowSuperWeapon(BagWeaponPageEquipItem cell, SuperWeaponData weapon)
    {
        cell.UpdateItem(weapon);
        cell.BindClickEvent(_ => OnClickSuperWeaponItem(weapon));
    }

    private void Refresh()
    {
        foreach (var (i, slot) in m_equipItemList!.Index())
            slot.ShowSlot(i, m_weaponIDList, m_weapons!);
        foreach (var cell in m_bagItemList!)
        {
            cell.SetWearState(IsWear(cell.WeaponID));
            cell.Show(!IsContain(cell.WeaponID));
        }
        foreach (var cell in m_superWeaponItemList!)
        {
            cell.SetMaskState(!CheckCanMerge((uint)cell.WeaponID));
            cell.SetSelectState(m_superWeapons.Exists(weapon => weapon.WeaponId == cell.WeaponID));
        }
        this.Fill(
            ref m_superWeaponMergeFormulaItem,
            m_superWeapons,
            m_tfWeaponFormulaNode,
            (formula, weapon) => formula.UpdateItem(weapon.WeaponId, OnClickBagItem, IsWear, CheckCanMerge)
        );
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
        foreach (var ((edge, sprite), place) in edges.Zip(look.BagRelationPosData))
        {
            edge.sceneObject.SetActive(sprite != "");
            UICommonCfg.SetSprite(edge, sprite, true);
            ((RectTransform)edge.transform).anchoredPosition = new Vector2(place.PosX, place.PosY);
            edge.transform.localScale = new Vector3(edge == m_imgRight ? -place.UIScale : place.UIScale, place.UIScale, place.UIScale);
        }
    }

    private void OnClickBagItem(BagWeaponPageBagItem cell)
    {
        if (!cell.IsActive())
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_BAG_WEAPON_NOT_ACTIVE_TIP);
        else if (IsWear(cell.WeaponID))
            TakeOut(cell.WeaponID);
        else if (m_weaponIDList.Count >= m_weapons!.UnlockSlotID)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_BAG_WEAPON_LINEUP_TIP);
        else
            PutIn(cell.WeaponID);
    }

    private void OnClickEquipItem(BagWeaponPageEquipItem slot)
    {
        if (slot.WeaponID != 0)
            TakeOut(slot.WeaponID);
    }

    private void OnClickSuperWeaponItem(SuperWeaponData weapon)
    {
        if (!m_superWeapons.Remove(weapon))
            m_superWeapons.Add(weapon);
        Refresh();
    }

    private void PutIn(int weaponId)
    {
        m_weaponIDList.Add(weaponId);
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundChuanDai);
        Refresh();
    }

    private void TakeOut(int weaponId)
    {
        m_weaponIDList.Remove(weaponId);
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundXieXia);
        Refresh();
    }

    /// <summary>A slot may stay empty only when no weapon is left for it.</summary>
    private void OnClickCloseBtn()
    {
        if (m_weapons != null && m_weaponIDList.Count < Math.Min(m_weapons.UnlockSlotID, m_bagItemList!.Count))
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_BAG_WEAPON_FIGHT_PLAN_HAS_NO_SLOT_TIP);
        else
            Close();
    }
}
