/*
 * Draws the element page of one weapon and lets the player pair a hole with an element from the
 * bag. The base class's InitPage clears the choice and then draws; a click on a cell goes through
 * Choose, which stores the pair and redraws by way of Refresh. The cells don't remember the
 * choice: they are told whether they are selected and are given a callback for the click. The tips
 * are worked out from the stored pair at every redraw, so changing the pair is the only step
 * needed to open or close them.
 */
namespace Holm.Game;

/// <summary>A weapon's four holes and the elements that fit it. A hole and an element can be chosen together, to exchange them.</summary>
[Template("BagWeaponDetailElementPage")]
public sealed partial class BagWeaponDetailElementPage : BagWeaponDetailChildPageBase
{
    private BagWeaponHeader m_header = null!;
    private BagWeaponElementTipsItem m_nowTipsItem = null!,
        m_bagTipsItem = null!;
    private List<BagWeaponDetailElementItem>? m_elementItems;
    private List<BagWeaponElementBagItem>? m_bagItems;

    /// <summary>The chosen hole and the chosen element of the bag; 0 for none.</summary>
    private int m_selectHole;
    private uint m_selectElement;

    protected override void BindMemberProperty()
    {
        m_header = CreateWidget<BagWeaponHeader>(m_itemHeader)!;
        m_nowTipsItem = CreateWidget<BagWeaponElementTipsItem>(m_itemNowElementTips)!;
        m_bagTipsItem = CreateWidget<BagWeaponElementTipsItem>(m_itemBagElementTips)!;
        m_nowTipsItem.BindClickCloseAction(HideTips);
        m_bagTipsItem.BindClickCloseAction(HideTips);
    }

    protected override void OnWeaponChosen(BagWeaponData weapon)
    {
        (m_selectHole, m_selectElement) = (0, 0);
        m_header.Forget();
    }

    protected override void RefreshUI(BagWeaponData weapon)
    {
        // Tuples compare from left to right, so a rare element of quality 3 stands before one of
        // quality 5 that isn't rare, and ItemID settles ties. An element without ConfigData has
        // nulls there and sorts last. Without player data the list is empty.
        var elements = (PlayerData.Current?.GetBagWeaponElementsByWeaponId(weapon.WeaponID) ?? [])
            .OrderByDescending(static item => (item.ConfigData?.IsRare, item.ConfigData?.Quality, item.ItemID))
            .ToList();
        m_header.Refresh(weapon);
        m_goEmpty.SetActive(elements.Count == 0);
        this.Fill(
            ref m_bagItems,
            elements,
            m_tfBag,
            (cell, item) => cell.Init(item, weapon, item.ItemID == m_selectElement, () => Choose(m_selectHole, item.ItemID)),
            m_itemBagElement
        );
        // Holes count from 1, which leaves 0 free to mean that none is chosen. The click reads
        // m_selectElement when it happens, so it keeps whichever element is chosen by then.
        this.Fill(
            ref m_elementItems,
            [.. Enumerable.Range(1, BagWeaponData.HoleCount)],
            m_tfHoles,
            (BagWeaponDetailElementItem cell, int hole) =>
                cell.SetWeapon(weapon, hole, elements, hole == m_selectHole, () => Choose(hole, m_selectElement)),
            m_itemWeaponElement
        );
        // An element that has left the bag isn't found here, so its tip closes although its id is
        // still stored.
        ShowTips(weapon, weapon.GetHoleElementData(m_selectHole), elements.Find(item => item.ItemID == m_selectElement));
    }

    private void ShowTips(BagWeaponData weapon, CSBagWeaponHoleElement? inlaid, ItemInfo? offered)
    {
        m_goTipsNode.SetActive(inlaid != null || offered != null);
        m_nowTipsItem.Show(inlaid != null);
        m_bagTipsItem.Show(offered != null);
        if (inlaid != null)
            m_nowTipsItem.SetHoleElementData(inlaid, weapon.WeaponID);
        if (offered != null)
            m_bagTipsItem.SetBagElementData(offered, weapon.WeaponID, inlaid);
    }

    private void Choose(int hole, uint element)
    {
        (m_selectHole, m_selectElement) = (hole, element);
        Refresh();
    }

    /// <summary>
    /// Clears hole and element together, so closing either tip closes both and takes the marks off
    /// the cells.
    /// </summary>
    private void HideTips() => Choose(0, 0);

    private void OnClickTipsCloseBtn() => HideTips();

    private void OnClickOverviewBtn() => UISys.Mgr.ShowWindowAsync<BagWeaponElementOverviewUI>(window => window.Init(m_curData!));
}

/// <summary>A hole of a weapon.</summary>
[Template("BagWeaponDetailElementPage/m_itemWeaponElement")]
public sealed partial class BagWeaponDetailElementItem : UIEventItem<BagWeaponDetailElementItem>
{
    private RewardItem m_item = null!;

    public void SetWeapon(BagWeaponData weapon, int hole, List<ItemInfo> allItems, bool isSelected, Action choose)
    {
        var row = ItemConfigMgr.Instance.GetWeaponHoleCfg(weapon.WeaponID, hole);
        var isOpen = weapon.IsHoleOpen(hole);
        // A locked hole is treated as holding nothing, so no icon is drawn in it.
        var inlaid = isOpen ? weapon.InlaidAt(hole) : null;
        m_go.name = $"hole-{hole}";
        m_goLock.SetActive(!isOpen);
        m_goAdd.SetActive(isOpen && inlaid == null);
        m_goSelect.SetActive(isSelected);
        m_textUnlockTips.text = row == null || isOpen ? "" : G.R(Texts.Weapons.HoleOpensAt, row.UnlockLevel);
        m_item.Show(inlaid != null);
        if (inlaid != null)
            m_item.InitItem(inlaid.ItemID, 0, BootyItemType.BOOTY_ITEM_TYPE_WEAPON_ELEMENT, bindClickEvent: false);
        // An empty hole goes by the weapon's BagIsInlayMaxCnt. A filled one looks for an element
        // of its own type with a higher quality: against an inlaid 3, a 4 lights the dot and
        // another 3 doesn't. IsBetter reads inlaid, so it may only be called on the filled branch.
        ShowDot(m_goRed, () => isOpen && (inlaid == null ? weapon.BagIsInlayMaxCnt() : allItems.Exists(IsBetter)));
        // A locked hole answers with a message and doesn't call choose, so a click can't select
        // it.
        BindClickEvent(isOpen ? _ => choose() : static _ => UIManager.ShowTipMsg(G.R(Texts.Weapons.HoleLocked)));

        bool IsBetter(ItemInfo item) =>
            BagWeaponData.ElementOf(item) is { } other && other.ElementType == inlaid.ElementType && other.Quality > inlaid.Quality;
    }

    protected override void BindMemberProperty() => m_item = CreateWidget<RewardItem>(m_itemIcon)!;
}

/// <summary>An element in the bag: marked when it beats an inlaid one, veiled when the weapon has enough of its kind.</summary>
[Template("BagWeaponDetailElementPage/m_itemBagElement")]
public sealed partial class BagWeaponElementBagItem : UIEventItem<BagWeaponElementBagItem>
{
    private RewardItem m_item = null!;

    public void Init(ItemInfo info, BagWeaponData weapon, bool isSelected, Action choose)
    {
        var isBetter = weapon.GetHighQualityHole(info) != 0;
        m_go.name = $"element-{info.ItemID}";
        m_item.InitItem(info, BootyItemType.BOOTY_ITEM_TYPE_WEAPON_ELEMENT, bindClickEvent: false);
        m_goUpRed.SetActive(isBetter);
        // An element that beats an inlaid one stays unveiled even when there is no room for its
        // type, since it can take that one's place.
        m_goMask.SetActive(!isBetter && BagWeaponData.ElementOf(info) is { } element && !weapon.HasRoomFor(element.ElementType));
        m_goLock.SetActive(info.ElementIsLock);
        m_goSelect.SetActive(isSelected);
        BindClickEvent(_ => choose());
    }

    protected override void BindMemberProperty() => m_item = CreateWidget<RewardItem>(m_itemIcon)!;
}
