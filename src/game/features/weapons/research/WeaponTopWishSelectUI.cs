/*
 * Lets the player pick one weapon and trade the day's wishes for its chips. The list and the wish
 * count come from ShopDataMgr, and each is redrawn by its own event. Select is the one place that
 * changes m_selected, and it redraws the list with it, so the mark and the choice agree.
 * Confirming checks the wishes and the choice, and then sends the weapon's id.
 */
namespace Holm.Game;

/// <summary>Exchanges a day's wishes for the chips of a weapon of the player's choice.</summary>
[Template("WeaponTopWishSelectUI")]
public sealed partial class WeaponTopWishSelectUI : UIWindow
{
    private List<WeaponTopWishSelectItem>? m_itemList;
    private CSBuyBoxWishSelectWeaponEntry? m_selected;

    /// <summary>
    /// Read anew on each use, so the progress bar and the check on confirming see the current
    /// count.
    /// </summary>
    private static CSBuyBoxWishSelectEntry? Wishes => ShopDataMgr.Instance.GetWishSelectEntry(BuyBoxType.BOX_TYPE_BAG_WEAPON);

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void OnCreate()
    {
        OnUpdateWishSelectWeaponData();
        OnUpdateWishSelectData();
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IShopLogicEvent_Event.UpdateWishSelectData, OnUpdateWishSelectData);
        AddUIEvent(IShopLogicEvent_Event.UpdateWishSelectWeaponData, OnUpdateWishSelectWeaponData);
    }

    [DeveloperScene]
    private static void WeaponWishGallery() => UISys.Mgr.ShowWindowAsync<WeaponTopWishSelectUI>();

    private void OnUpdateWishSelectWeaponData()
    {
        // A new list puts the choice back on its first weapon, so m_selected can't point to an
        // entry that has gone. An empty list gives null and the tip.
        Select(ShopDataMgr.Instance.WishWeaponList.FirstOrDefault());
        if (m_selected == null)
            UIManager.ShowTipMsg(Texts.Weapons.NoWishes);
    }

    private void OnUpdateWishSelectData()
    {
        // The pattern also keeps the division below from a zero: 3 wishes of 5 fill the bar to
        // 0.6.
        if (Wishes is { SelectNeedWishCnt: > 0 } wishes)
            m_progressWishes.Set(
                (float)wishes.TodayWishCnt / wishes.SelectNeedWishCnt,
                G.R(Texts.Weapons.WishProgress, wishes.TodayWishCnt, wishes.SelectNeedWishCnt)
            );
        else
            UIManager.ShowTipMsg(Texts.Weapons.NoWishes);
    }

    /// <summary>
    /// Fills the whole list again, so that the old mark goes as the new one appears. Each cell gets
    /// a callback that leads back here with its own entry.
    /// </summary>
    private void Select(CSBuyBoxWishSelectWeaponEntry? chosen)
    {
        m_selected = chosen;
        this.Fill(
            ref m_itemList,
            ShopDataMgr.Instance.WishWeaponList,
            m_tfPoolContent,
            (cell, entry) => cell.Init(entry, entry == chosen, () => Select(entry)),
            m_itemGoodsNode
        );
    }

    private void OnClickConfirmBtn()
    {
        // A missing entry counts as too few wishes. The wishes are checked before the choice, so
        // their tip wins when both are lacking.
        if (Wishes is not { } wishes || wishes.TodayWishCnt < wishes.SelectNeedWishCnt)
            UIManager.ShowTipMsg(Texts.Weapons.NotEnoughWishes);
        else if (m_selected == null)
            UIManager.ShowTipMsg(Texts.Weapons.ChooseFirst);
        else
            ShopNetMgr.Instance.SendDrawWishSelectWeaponReq(m_selected.WeaponId);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("WeaponTopWishSelectUI/m_itemGoodsNode")]
public sealed partial class WeaponTopWishSelectItem : UIEventItem<WeaponTopWishSelectItem>
{
    private RewardItem m_chips = null!;
    private int m_weaponId;

    public void Init(CSBuyBoxWishSelectWeaponEntry entry, bool isSelected, Action choose)
    {
        m_weaponId = entry.WeaponId;
        // The chip cell binds no click of its own, because a tap on this item is to choose it; the
        // tip has a separate button.
        m_chips.InitItem((uint)entry.ChipItemId, entry.DebrisCnt, BootyItemType.BOOTY_ITEM_TYPE_GOODS, bindClickEvent: false);
        UICommonCfg.SetSprite(m_imgType, BagWeaponConfigMgr.Instance.GetBagWeaponConfig(m_weaponId)?.BoxShape);
        m_goSelect.SetActive(isSelected);
        BindClickEvent(_ => choose());
    }

    protected override void BindMemberProperty() => m_chips = CreateWidget<RewardItem>(m_itemIcon)!;

    private void OnClickCheckBtn() => WeaponLooks.ShowChipTip(m_weaponId);
}
