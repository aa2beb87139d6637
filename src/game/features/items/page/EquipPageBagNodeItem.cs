/*
 * Draws one cell of the bag grid from an item and shows the marks that BagMarks works out from
 * that item and the player's gear data. Cells are reused, so Init switches its marks both on and
 * off instead of only turning them on. SetSelectState reads the item that Init handed to
 * m_equipItem and therefore has to be called after it.
 */
namespace Holm.Game;

/// <summary>A cell of the bag: the item, and the marks that say what can be done with it.</summary>
[Template("EquipPageBagNodeItem")]
public sealed partial class EquipPageBagNodeItem : UILoopItemWidget
{
    private EquipItem m_equipItem = null!;

    public void Init(ItemInfo info)
    {
        // Without gear data the cell keeps what it showed before.
        if (EquipData.Own is not { } bag)
            return;
        m_go.name = $"item {info.ItemID}";
        m_equipItem.RefreshData(info);
        m_equipItem.ShowType(ItemInfo.IsEquip(info) ? EquipItemShowType.ShowLv : EquipItemShowType.ShowNum);
        m_goPinJie.SetActive(ItemInfo.IsEquip(info));
        m_textPinJie.text = G.R(Texts.Items.EquipmentGrade, info.EquipPinJie);
        GemItem.ShowSlotOf(m_imgEquipType, info.GetGemBaseConfig);
        m_goOtherPage.SetActive(ItemInfo.IsGem(info) && info.EquipOtherPage);

        var marks = BagMarks.Of(info, bag);
        m_goNew.SetActive(marks.IsNew);
        // The dot gets a test and not the value from marks, so each call of it works from the data
        // of that moment.
        ShowDot(m_goRed, () => BagMarks.Of(info, bag).HasRed);
        m_goChange.SetActive(marks.IsBetter);
        m_goMask.SetActive(marks.IsUseless);

        // The veil would dim the count, so it has one of its own.
        m_textMaskedNum.text = $"{info.ItemNum}";
        m_equipItem.SetTextNumState(!marks.IsUseless);
    }

    public void SetSelectState(bool isShow) => m_goSelect.SetActive(isShow && ItemInfo.IsGem(m_equipItem.m_curInfo));

    protected override void BindMemberProperty() => m_equipItem = CreateWidget<EquipItem>(m_itemIcon)!;
}

/// <summary>What a cell of the bag says of its item. A mark that calls for a tap takes the place of "new".</summary>
public readonly record struct BagMarks(bool IsNew, bool HasRed = false, bool IsBetter = false, bool IsUseless = false)
{
    /// <summary>
    /// The kinds are tried in turn: gear, gem, element, then the rest. An element whose weapon has
    /// no data also ends up in the last case.
    /// </summary>
    public static BagMarks Of(ItemInfo item, EquipData bag)
    {
        if (ItemInfo.IsEquip(item))
        {
            var isBetter = bag.CheckCanChangeEquippingEquip(item);
            return new(item.HasRed() && !isBetter, IsBetter: isBetter);
        }
        if (ItemInfo.IsGem(item))
        {
            var isWanted = bag.CheckGemCanChange(item) || bag.CheckNewGemCanWear(item);
            // IsUseless is worked out apart from the other two marks and doesn't hold back "new"
            // for a gem.
            return new(item.HasRed() && !isWanted, HasRed: isWanted, IsUseless: bag.CheckGemCantWear(item));
        }
        if (item.ConfigData?.ElementBaseCfg is { } element && BagWeaponDataMgr.Current?.GetBagWeaponData(element.BagWeaponID) is { } weapon)
            return OfElement(item, element.ElementType, weapon);
        return new(item.HasRed() && !item.IsFullBox, HasRed: item.MergeEnough || item.IsFullBox);
    }

    private static BagMarks OfElement(ItemInfo item, int elementType, BagWeaponData weapon)
    {
        if (weapon.GetEquipElementTypeCnt().ContainsKey(elementType))
        {
            // A type that the weapon already carries is useless only if both tests fail. A result
            // of 0 from GetHighQualityHole with room left for the type still leaves the element
            // unveiled.
            var isUseless = weapon.GetHighQualityHole(item) == 0 && !weapon.HasRoomFor(elementType);
            return new(item.ElementIsNew && !isUseless, IsUseless: isUseless);
        }
        // A type the weapon doesn't carry yet is never marked useless; either flag of the weapon
        // is enough to mark it as better.
        var isBetter = weapon.HaveNullInlayElement || weapon.HaveUpQualityElement;
        return new(item.ElementIsNew && !isBetter, IsBetter: isBetter);
    }
}
