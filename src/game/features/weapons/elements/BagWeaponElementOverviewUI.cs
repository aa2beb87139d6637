/*
 * Shows the element holes of a weapon as rows, in two windows that share one row type. The first
 * window only displays them; the second sets an element from the bag beside them and can send a
 * request to put it in place of an inlaid one. Both bring their list to BagWeaponData.HoleCount
 * rows and let SetHole draw each. In the second, the tips widget first switches on the reply
 * object, and a tap on a row then hands over that row's HoleData.
 */
namespace Holm.Game;

/// <summary>What lies in the four holes of a weapon, and what it does.</summary>
[Template("BagWeaponElementOverviewUI")]
public sealed partial class BagWeaponElementOverviewUI : UIWindow
{
    private List<BagWeaponElementOverviewItem>? m_items;

    public override ModalType GetModalType() => ModalType.UndertintHaveClose;

    public void Init(BagWeaponData data)
    {
        AdjustIconNum(ref m_items, BagWeaponData.HoleCount, m_tfItemNode);
        // Index() counts from 0 but holes count from 1, so the first row asks for hole 1.
        foreach (var (i, row) in m_items.Index())
            row.SetHole(i + 1, data);
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>A hole as a row: locked, empty, or with its element.</summary>
[Template("BagWeaponElementOverviewItem")]
public sealed partial class BagWeaponElementOverviewItem : UIEventItem<BagWeaponElementOverviewItem>
{
    private RewardItem m_item = null!;

    /// <summary>Null unless it holds an element.</summary>
    public CSBagWeaponHoleElement? HoleData { get; private set; }

    public void SetHole(int hole, BagWeaponData data, bool explainsElement = true)
    {
        var row = ItemConfigMgr.Instance.GetWeaponHoleCfg(data.WeaponID, hole);
        Show(row != null);
        // A weapon without a config row for this hole gets a hidden row, and nothing below is
        // drawn.
        if (row == null)
            return;

        var isOpen = data.IsHoleOpen(hole);
        // A closed hole gives null without a lookup, so an element here also means that the hole
        // is open. The tips text below relies on that.
        HoleData = isOpen ? data.GetHoleElementData(hole) : null;
        m_go.name = $"hole-{hole}";
        m_goLockTips.SetActive(!isOpen);
        m_item.Show(HoleData != null);
        if (HoleData != null)
            m_item.InitItem(HoleData.ElementID, 1, BootyItemType.BOOTY_ITEM_TYPE_WEAPON_ELEMENT, explainsElement);
        m_item.ActiveNum(false);
        m_textDesc.text = HoleData == null ? "" : BagWeaponElementTipsHelper.GetElementDescText(data.InlaidAt(hole));
        m_textNullTips.text =
            HoleData != null ? ""
            : isOpen ? G.R(Texts.Weapons.HoleEmpty)
            : G.R(Texts.Weapons.HoleOpensAt, row.UnlockLevel);
    }

    protected override void BindMemberProperty() => m_item = CreateWidget<RewardItem>(m_itemIcon)!;
}

/// <summary>An element of the bag beside the holes of its weapon. When they are full, the player taps the one to replace.</summary>
[Template("ElementBagOverviewUI")]
public sealed partial class ElementBagOverviewUI : UIWindow
{
    private BagWeaponElementTipsItem m_tips = null!;
    private List<BagWeaponElementOverviewItem>? m_itemList;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void InitData(ItemInfo info)
    {
        // Needs both an element and the weapon it belongs to; if either is missing, the window
        // stays undrawn.
        if (
            BagWeaponData.ElementOf(info) is not { } element
            || BagWeaponDataMgr.Current?.GetBagWeaponData(element.BagWeaponID) is not { } weapon
        )
            return;
        m_textTitle.text = weapon.WeaponCfg.Name;
        UICommonCfg.SetSprite(m_imgWeapon, weapon.Icon);
        UICommonCfg.SetStage(m_imgStage, (ColorQuality)weapon.WeaponCfg.Quality);

        AdjustIconNum(ref m_itemList, BagWeaponData.HoleCount, m_tfElementInfo);
        foreach (var (i, row) in m_itemList.Index())
        {
            row.SetHole(i + 1, weapon, explainsElement: false);
            row.BindClickEvent(clicked => ReplyItem(weapon, info, clicked.HoleData));
        }
        // A free hole passes null, which makes the tips offer inlaying. With none free, the first
        // row's element makes them offer replacing, but the hole is still chosen by the tap.
        m_tips.SetBagElementData(info, weapon.WeaponID, weapon.GetWeaponHaveNullHole() != 0 ? null : m_itemList[0].HoleData);
    }

    protected override void OnCreate()
    {
        m_tips = CreateWidget<BagWeaponElementTipsItem>(m_itemElementTips)!;
        m_tips.BindReplyAction(() => m_goReply.SetActive(true));
        m_tips.BindClickCloseAction(Close);
    }

    private void ReplyItem(BagWeaponData weapon, ItemInfo element, CSBagWeaponHoleElement? replaced)
    {
        // Taps count only in reply mode, and only on a row with an element: closed and empty holes
        // have null here.
        if (!m_goReply.activeSelf || replaced == null)
            return;
        BagWeaponNetMgr.Instance.SendWeaponInlayReq((uint)weapon.WeaponID, element.ItemGID, (uint)replaced.HoleID);
        Close();
    }

    private void OnClickCloseReplyBtn() => m_goReply.SetActive(false);

    private void OnClickCloseBtn() => Close();
}
