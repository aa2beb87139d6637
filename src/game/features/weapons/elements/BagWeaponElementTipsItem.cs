/*
 * Draws one weapon element with its quality, description and lock, and sends the requests behind
 * its buttons. The Set methods note where the element comes from, draw it through Fill and, for a
 * hole or the bag, choose the buttons with Offer. The click handlers read those fields later, so
 * the last Set call decides what a click acts on. The window at the end reuses the widget for
 * display alone, with buttons and lock hidden, and can add copies of the element in developer
 * mode.
 */
namespace Holm.Game;

public static class BagWeaponElementTipsHelper
{
    /// <summary>What an element does, with its numbers filled in.</summary>
    public static string GetElementDescText(WeaponElementBaseConfig? cfg) =>
        cfg == null ? "" : ItemConfigDataMgr.Instance.GetItemConfig(cfg.ItemID)?.Desc ?? "";
}

/// <summary>An element with its lock and what can be done with it: in a hole, in the bag, or only shown.</summary>
[Template("BagWeaponElementTipsItem")]
public sealed partial class BagWeaponElementTipsItem : UIWindowWidget
{
    private RewardItem m_item = null!;
    /// <summary>
    /// Filled only by the ItemInfo overload, and so by SetBagElementData. Recast and inlay use it
    /// without a null check, so their buttons may be offered only after that.
    /// </summary>
    private ItemInfo? m_itemInfo;
    private Action? m_replyAction,
        m_clickCloseCB;
    private int m_weaponId;
    /// <summary>
    /// The hole is 0 when a bag element has nothing to replace. The element ID is set by Fill and
    /// names the element in both lock requests.
    /// </summary>
    private uint m_holeID,
        m_elementID;

    /// <summary>Runs in place of a replacement, for an owner that lets the player choose the hole.</summary>
    public void BindReplyAction(Action action) => m_replyAction = action;

    /// <summary>Runs after each action but the lock's.</summary>
    public void BindClickCloseAction(Action cb) => m_clickCloseCB = cb;

    public void SetBtnContatinerActive(bool isShow) => m_goBtnContainer.SetActive(isShow);

    public void SetLockActive(bool isShow) => m_goLockRoot.SetActive(isShow);

    /// <summary>
    /// This data is drawn as unlocked, and m_itemInfo is left alone.
    /// </summary>
    public void SetElementItemInfo(BootyBaseShowData showData) => Fill(showData.ItemId, false, G.R(Texts.Weapons.Count, showData.Num));

    public void SetElementItemInfo(ItemInfo itemInfo)
    {
        m_itemInfo = itemInfo;
        Fill(itemInfo.ItemID, itemInfo.ElementIsLock, G.R(Texts.Weapons.Count, itemInfo.ItemNum));
    }

    public void SetHoleElementData(CSBagWeaponHoleElement holeElementData, int weaponId)
    {
        (m_weaponId, m_holeID) = (weaponId, (uint)holeElementData.HoleID);
        Fill(holeElementData.ElementID, holeElementData.IsLock == 1, G.R(Texts.Weapons.Inlaid));
        Offer(m_btnDemount);
    }

    /// <param name="holeElementData">The element that it would replace, if any.</param>
    public void SetBagElementData(ItemInfo itemInfo, int weaponId, CSBagWeaponHoleElement? holeElementData)
    {
        (m_weaponId, m_holeID) = (weaponId, (uint)(holeElementData?.HoleID ?? 0));
        // Goes through the ItemInfo overload so that m_itemInfo is set for recast and inlay.
        SetElementItemInfo(itemInfo);
        Offer(m_btnRecast, holeElementData != null ? m_btnReplace : m_btnInlay);
        // Comparing with true turns the null of a missing weapon into false.
        m_btnInlay.IsPromising = BagWeaponDataMgr.Current?.GetBagWeaponData(weaponId)?.IsHoleOpen(1) == true;
    }

    protected override void BindMemberProperty() => m_item = CreateWidget<RewardItem>(m_itemIcon)!;

    private void Fill(uint elementId, bool isLock, string note)
    {
        m_elementID = elementId;
        var row = ItemConfigMgr.Instance.GetWeaponElementBaseCfg(elementId);
        // An element without a config row is still drawn: lowest case COLOR_BAI, empty name and
        // empty description.
        var quality = row?.Quality ?? (int)ColorQuality.COLOR_BAI;
        m_imgBg.color = WeaponLooks.StageColor(quality);
        m_item.InitItem(elementId, 0, BootyItemType.BOOTY_ITEM_TYPE_WEAPON_ELEMENT, bindClickEvent: false);
        m_textName.text = row?.Name ?? "";
        m_textQuality.text = G.R(Texts.Items.GemQuality, UICommonCfg.GetQualityName((ColorQuality)quality));
        m_textDesc.text = BagWeaponElementTipsHelper.GetElementDescText(row);
        m_textCnt.text = note;
        ShowLock(isLock);
    }

    private void Offer(params Button[] offered)
    {
        // Visits all four buttons, not just the offered ones, so a widget that is filled again
        // keeps none from its former use.
        foreach (var button in (Button[])[m_btnRecast, m_btnDemount, m_btnReplace, m_btnInlay])
            button.sceneObject.SetActive(offered.Contains(button));
    }

    /// <summary>Each of the two buttons is named after the state that it shows, and ends that state.</summary>
    private void ShowLock(bool isLock)
    {
        // Also runs as the callback of the lock requests, and the widget may be gone by then.
        if (IsDestroyed)
            return;
        m_btnLock.sceneObject.SetActive(isLock);
        m_btnUnlock.sceneObject.SetActive(!isLock);
    }

    private void Inlay(uint hole)
    {
        BagWeaponNetMgr.Instance.SendWeaponInlayReq((uint)m_weaponId, m_itemInfo!.ItemGID, hole);
        m_clickCloseCB?.Invoke();
    }

    /// <summary>
    /// This button is visible while the element is locked, so its click asks to unlock. The picture
    /// changes only in the callback, not on the click.
    /// </summary>
    private void OnClickLockBtn() => BagWeaponNetMgr.Instance.SendWeaponElementUnLockReq(m_elementID, () => ShowLock(false));

    private void OnClickUnlockBtn() => BagWeaponNetMgr.Instance.SendWeaponElementLockReq(m_elementID, () => ShowLock(true));

    private void OnClickRecastBtn()
    {
        // The local keeps this item for the window's callback, even if the widget is given another
        // one before it runs.
        var element = m_itemInfo!;
        UISys.Mgr.ShowWindowAsync<ElementRecastUI>(window => window.InitData(element));
        m_clickCloseCB?.Invoke();
    }

    private void OnClickDemountBtn()
    {
        BagWeaponNetMgr.Instance.SendRemoveWeaponElementReq((uint)m_weaponId, m_holeID);
        m_clickCloseCB?.Invoke();
    }

    private void OnClickReplaceBtn()
    {
        // A bound reply action takes over completely: nothing is sent from here and the close
        // callback does not run.
        if (m_replyAction != null)
            m_replyAction();
        else
            Inlay(m_holeID);
    }

    /// <summary>A weaker element of its kind gives way before an empty hole is filled.</summary>
    private void OnClickInlayBtn()
    {
        if (BagWeaponDataMgr.Current?.GetBagWeaponData(m_weaponId) is not { } weapon)
            return;
        // A hole above 0 from GetHighQualityHole wins over a free one. If it gives 2 while hole 3
        // is free, the element goes to 2; if it gives 0, it goes to 3; if both give 0, only a
        // message appears.
        var hole = weapon.GetHighQualityHole(m_itemInfo) is > 0 and var weaker ? weaker : weapon.GetWeaponHaveNullHole();
        // Hole 1 picks the message: if it is open, there is no hole left to use; if not, the holes
        // are still locked.
        if (hole == 0)
            UIManager.ShowTipMsg(G.R(weapon.IsHoleOpen(1) ? Texts.Weapons.NoHole : Texts.Weapons.HoleLocked));
        else
            Inlay(hole);
    }
}

/// <summary>Explains an element wherever one is tapped.</summary>
[Template("BagWeaponElementTipsUI")]
public sealed partial class BagWeaponElementTipsUI : UIWindow
{
    private BagWeaponElementTipsItem m_tipsItem = null!;
    private uint m_elementId;

    public override UIWindowType GetWindowType() => UIWindowType.WindowMaxTop;

    public override ModalType GetModalType() => ModalType.UndertintHaveClose;

    public void Init(ItemInfo itemInfo)
    {
        m_elementId = itemInfo.ItemID;
        m_tipsItem.SetElementItemInfo(itemInfo);
    }

    public void Init(BootyBaseShowData showData)
    {
        m_elementId = showData.ItemId;
        m_tipsItem.SetElementItemInfo(showData);
    }

    protected override void OnCreate()
    {
        m_tipsItem = CreateWidget<BagWeaponElementTipsItem>(m_itemTips)!;
        // Neither Init switches the button container or the lock root, so hiding them once here
        // lasts for the window's life.
        m_tipsItem.SetBtnContatinerActive(false);
        m_tipsItem.SetLockActive(false);
        m_goGm.SetActive(DeveloperMode.IsOn);
    }

    private void Conjure(int count)
    {
        // Uses the element of whichever Init ran last.
        ClientGm.ExcuteGM($"additem {m_elementId} {count}");
        UIManager.ShowTipMsg(G.R(Texts.Weapons.Conjured, count));
    }

    private void OnClickGmAddOneBtn() => Conjure(1);

    private void OnClickGmAddBtn() => Conjure(100);
}
