/*
 * Runs one pet's slot beside the merge bag: its weapon, its energy bar and the signs that the
 * weapon can rise a level. Init takes the state from the battle player, and ShowEnergy derives
 * CanLvup, on which the later effects depend. BattleMBPetWeaponItem draws the weapon as a flat
 * picture and keeps one real bag piece, which takes its place during a drag. When the drag ends,
 * the drop is sent to the battle as a request and the slot is drawn again from the data it already
 * has.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>A pet, its weapon, and the energy with which it raises that.</summary>
[Template("BattleMBPetUIWidget/m_itemPet")]
public sealed partial class BattleMBPetUIItem : UIWindowWidget
{
    private const float LvUpDelay = 0.5f;

    private BattleMergeBagUIWidget m_bag = null!;
    private BattleMBPetUIWidget m_pets = null!;
    private BattleMBPetWeaponItem m_weaponItem = null!;
    private UIEffectGo? m_lvUpEff,
        m_willLvUpEff;

    public bool IsActive { get; private set; }
    public bool CanLvup { get; private set; }
    public byte SlotID { get; private set; }
    public uint PetID { get; private set; }
    public Vector3 SlotPos => m_tfWeaponNode.position;

    public void Init(BattlePetData petData, bool isActive, BattleMergeBagUIWidget bag, BattleMBPetUIWidget pets)
    {
        (m_bag, m_pets) = (bag, pets);
        (SlotID, PetID) = (petData.SlotID, petData.PetID);
        IsActive = isActive;
        // Cleared before the early return, so a pet that is inactive or has no slot data can't
        // keep an old value.
        CanLvup = false;
        Show(isActive);
        if (!isActive || BattleSys.Instance.GetSelfBattlePlayer() is not { } player || player.GetPetBagData(SlotID) is not { } slot)
            return;
        var weapon = slot.PetBagWeaponList.FirstOrDefault();
        UICommonCfg.SetSprite(m_imgPet, PetConfigMgr.Instance.GetPetBaseCfg(PetID)?.BattleIcon);
        m_goJiahao.SetActive(weapon == null);
        // Has to come before the weapon's Init, which resets the state and the parent of this same
        // piece.
        bag.TakeFromHand(m_weaponItem.CacheBagItem);
        m_weaponItem.Init(weapon);
        ShowEnergy(player.GetPetBattleCfg(PetID), weapon);
    }

    /// <summary>
    /// With an empty slot the comparison is between null and a number, which is false.
    /// </summary>
    public bool Holds(uint uid) => IsActive && m_weaponItem.PetBagWeaponData?.Uid == uid;

    public bool IsBelow(BattleMergeBagUIItem item)
    {
        // Measured in the background's own space, so its scale and rotation are accounted for.
        var at = m_imgBkg.transform.InverseTransformPoint(item.transform.position);
        return IsActive && m_imgBkg.rectTransform.rect.Contains(new Vector2(at.x, at.y));
    }

    public void UpdateColorType(MergeBagGridItemColorType type) =>
        m_imgBkgCanPut.sceneObject.SetActive(type == MergeBagGridItemColorType.CanPut);

    /// <summary>
    /// In the fight the sign gives way to an effect on the weapon; in other stages, or without a
    /// possible level, the effect is off.
    /// </summary>
    public void OnLevelStageChg()
    {
        if (CanLvup && BattleSys.Instance.LogicVisual.IsFightStage())
        {
            m_imgLvUp.sceneObject.SetActive(false);
            this.Replay(ref m_willLvUpEff, CommonEffectID.Effect_Battle_Pet_Will_LvUp, m_tfWeaponNode);
        }
        else
            this.Switch(ref m_willLvUpEff, CommonEffectID.Effect_Battle_Pet_Will_LvUp, m_tfWeaponNode, false);
    }

    public void ShowLvUpEff()
    {
        // Drops a call that is still waiting, so that repeats within the delay play the effect
        // once.
        Tween.Cancel(m_go);
        Tween.Call(m_go, LvUpDelay, () => this.Replay(ref m_lvUpEff, CommonEffectID.EffectMergeBagItemSucc, m_tfWeaponNode));
    }

    protected override void BindMemberProperty()
    {
        m_weaponItem = CreateWidgetByType<BattleMBPetWeaponItem>(m_tfWeaponNode)!;
        m_weaponItem.BindClickEvent(OnClickWeapon);
        m_weaponItem.BindBeginDragEvent(OnBeginDrag);
        m_weaponItem.BindDragEvent((weapon, e) => m_bag.OnBagItemDrag(weapon.CacheBagItem, e));
        m_weaponItem.BindEndDragEvent(OnEndDrag);
    }

    /// <summary>
    /// A delayed effect must not start on a destroyed widget.
    /// </summary>
    protected override void OnDestroy() => Tween.Cancel(m_go);

    /// <summary>The part of the bar that the next level will cost stands out.</summary>
    private void ShowEnergy(PetBattleCfg? pet, BattlePetBagWeaponData? weapon)
    {
        var cost = pet is { MaxEnergy: > 0 } && weapon != null ? FindLvUpCost(pet, weapon) : null;
        // A null cost makes this comparison false, and the one for isShort too. A pet without a
        // weapon, or with one at its highest level, thus shows its plain energy count and no
        // warning.
        CanLvup = cost <= pet?.CurEnergy;
        m_imgLvUp.sceneObject.SetActive(CanLvup && !BattleSys.Instance.LogicVisual.IsFightStage());
        m_imgWill.sceneObject.SetActive(CanLvup);
        m_goEnergy.SetActive(pet?.MaxEnergy > 0);
        if (pet is not { MaxEnergy: > 0 })
            return;
        var isShort = cost > pet.CurEnergy;
        m_goNotEnough.SetActive(isShort);
        m_textCnt.SetActive(!isShort);
        m_textCnt.text = $"{pet.CurEnergy}/{pet.MaxEnergy}";
        // The slider stops where the energy would stand after the level, and m_imgWill covers the
        // rest. With 80 of 100 and a cost of 30, the slider is at 0.5 and the marked part runs
        // from 0.5 to 0.8.
        m_sliderEnergy.value = (float)(pet.CurEnergy - (CanLvup ? cost!.Value : 0)) / pet.MaxEnergy;
        m_imgWill.rectTransform.anchorMin = new Vector2(m_sliderEnergy.value, 0);
        m_imgWill.rectTransform.anchorMax = new Vector2((float)pet.CurEnergy / pet.MaxEnergy, 1);
    }

    /// <summary>Null for a weapon that this pet can't raise.</summary>
    private static int? FindLvUpCost(PetBattleCfg pet, BattlePetBagWeaponData weapon)
    {
        var tables = BattleBagCfgMgr.Instance;
        var isLiked =
            tables.GetBagItemCfg(weapon.ItemID) is { } item && (pet.IsAllType || pet.PetSkillMgicTypeList.Contains(item.PetSkillMagicTag));
        // The price stands in the row of the present level, not of the next, and the highest level
        // has none.
        return isLiked && weapon.Mergelevel < tables.GetItemMaxMergeLv(weapon.ItemID)
            ? tables.GetBattleBagItemMergeCfg(weapon.ItemID, weapon.Mergelevel)?.PetCostEnergy
            : null;
    }

    private void OnClickWeapon(BattleMBPetWeaponItem weapon)
    {
        if (!BattleSys.Instance.MergeWidgetIng || weapon.IsDragged)
            return;
        if (weapon.PetBagWeaponData == null)
            UIManager.ShowTipMsg(
                Texts.Battle.PetWantsWeapon,
                MathF.Round((BattleSys.Instance.GetSelfBattlePlayer()?.GetPetRatio(PetID).AsFloat ?? 1) * 100)
            );
        else
            weapon.CacheBagItem.ShowTip();
    }

    private void OnBeginDrag(BattleMBPetWeaponItem weapon, PointerEvent e)
    {
        weapon.IsDragged = true;
        // If the bag doesn't let the piece be held, the flat picture stays.
        if (weapon.PetBagWeaponData != null && m_bag.HoldPetWeapon(weapon.CacheBagItem, e))
            weapon.ShowHeld();
    }

    private void OnEndDrag(BattleMBPetWeaponItem weapon, PointerEvent e)
    {
        weapon.IsDragged = false;
        var held = weapon.CacheBagItem;
        // Only a piece that is really being moved can be dropped; a drag from an empty slot ends
        // here.
        if (held.ItemState != BagItemState.Moving)
            return;
        if (m_bag.LetGo(held, e))
        {
            // The order matters, as one drop may have one result: first an exchange with another
            // pet, then a collision with pieces in the bag, and only when neither applies the
            // plain request with the piece's own data.
            if (m_pets.CheckExchangePetBagWeapon(held, SlotID, out var other))
                BattleCoreSys.Instance.PetBagExchange(SlotID, other);
            else if (!m_bag.TryPetWeaponCollision(held, SlotID))
                BattleCoreSys.Instance.PetBagOperate(false, SlotID, held.Data.uid, (uint)held.Data.ItemID, (uint)held.Data.MergeLv);
        }
        // Shown again at once: the battle says nothing when it refuses.
        weapon.Init(weapon.PetBagWeaponData);
    }
}

/// <summary>What a pet carries: a picture in its slot, and a whole piece while it is dragged.</summary>
[Template("BattleMBPetWeaponItem")]
public sealed partial class BattleMBPetWeaponItem : UIEventItem<BattleMBPetWeaponItem>
{
    private const string OneCell = "11";

    public BattlePetBagWeaponData? PetBagWeaponData { get; private set; }
    public BattleMergeBagUIItem CacheBagItem { get; private set; } = null!;

    /// <summary>It follows the pointer, so a drag ends over it as a click does.</summary>
    public bool IsDragged { get; set; }

    /// <summary>
    /// Also ends a drag: the piece is hidden and put back under the slot before the data is looked
    /// at, so this happens for an empty slot as well.
    /// </summary>
    public void Init(BattlePetBagWeaponData? data)
    {
        PetBagWeaponData = data;
        CacheBagItem.ItemState = BagItemState.None;
        CacheBagItem.Show(false);
        CacheBagItem.transform.SetParent(m_transform, false);
        m_imgFrame.sceneObject.SetActive(data != null);
        if (data == null || BattleBagCfgMgr.Instance.GetBagItemCfg(data.ItemID) is not { } row)
            return;
        UICommonCfg.SetSprite(m_imgFrame, UICommonCfg.GetItemQualityImgName(BagItemLooks.GetQuality(data.ItemID)));
        UICommonCfg.SetSprite(m_imgIcon, BagItemLooks.GetIcon(data.ItemID, data.Mergelevel));
        m_textLevel.text = data.Mergelevel.ToString();
        // The piece gets data of its own, built from the pet's weapon, so that the bag can treat
        // it like its other pieces. Its shape is the configured one, except in the star challenge,
        // where OneCell is used.
        CacheBagItem.SetData(
            new BattleBagItemData
            {
                uid = data.Uid,
                ItemID = data.ItemID,
                ItemType = row.ItemType,
                GraphData = new GridGraphData(
                    BagItemLooks.IsStarChallenge ? OneCell : BattleBagCfgMgr.Instance.GetBagItemGraphData(data.ItemID)
                ),
                MergeLv = data.Mergelevel,
            }
        );
    }

    /// <summary>
    /// Swaps the picture for the piece; the next Init swaps them back.
    /// </summary>
    public void ShowHeld()
    {
        m_imgFrame.sceneObject.SetActive(false);
        CacheBagItem.Show(true);
        CacheBagItem.RefreshDisplay();
    }

    protected override void BindMemberProperty()
    {
        IsClickSound = false;
        // Made once and given new data by each Init, so the slot and the bag deal with the same
        // piece throughout.
        CacheBagItem = CreateWidgetByType<BattleMergeBagUIItem>(m_transform, false)!;
    }
}
