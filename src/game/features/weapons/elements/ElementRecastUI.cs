/*
 * Shows one element with the cost of recasting it, and sends the request to recast. InitData draws
 * everything from an ItemInfo and keeps its GID; the events come back to it through
 * RefreshUIByGuid. A successful recast brings the GID of the new element, which then replaces the
 * kept one.
 */
namespace Holm.Game;

/// <summary>Turns an element into another of its quality, and goes on with the new one.</summary>
[Template("ElementRecastUI")]
public sealed partial class ElementRecastUI : UIWindow
{
    private RewardItem m_gemItem = null!;
    private StepCostItem m_coseItem = null!;
    private WeaponElementXiLianConfig? m_recastCfg;
    private uint m_guid;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void InitData(ItemInfo? elementInfo)
    {
        // A GID that is no longer in the bag arrives here as null. Returning keeps the last
        // element on view until the recast event brings the new one.
        if (BagWeaponData.ElementOf(elementInfo) is not { } element)
            return;
        m_guid = elementInfo!.ItemGID;
        m_recastCfg = ItemConfigMgr.Instance.GetWeaponElementXiLianCfg(element.Quality);
        m_gemItem.InitItem(element.ItemID, 0, BootyItemType.BOOTY_ITEM_TYPE_WEAPON_ELEMENT, showQualityBoxEffect: true);
        UICommonCfg.SetStage(m_imgStage, (ColorQuality)element.Quality);
        m_textName.text = element.Name;
        m_textDecs.text = BagWeaponElementTipsHelper.GetElementDescText(element);

        // A missing config compares as false, so the cost below is read only when there is one.
        var canRecast = m_recastCfg?.CanXiLian == 1;
        m_coseItem.Show(canRecast);
        UICommonCfg.SetBtnGrayFormat(m_btnRecast.sceneObject, !canRecast);
        if (canRecast)
            m_coseItem.InitData((uint)m_recastCfg!.CostItemID, (uint)m_recastCfg.CostItemCnt);
    }

    protected override void BindMemberProperty()
    {
        m_gemItem = CreateWidget<RewardItem>(m_itemIcon)!;
        m_coseItem = CreateWidget<StepCostItem>(m_itemCost)!;
    }

    protected override void RegisterEvent()
    {
        AddUIEvent<uint>(IBagWeaponUI_Event.ElementRecastSuccess, OnRecast);
        // Reads m_guid when the event comes, not when it is registered, so it follows the element
        // across recasts.
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, () => RefreshUIByGuid(m_guid));
    }

    // A quick second click would recast the new one unseen.
    private void OnRecast(uint guid)
    {
        RefreshUIByGuid(guid);
        HoldBackPresses(RowWatch.Moment);
    }

    private void RefreshUIByGuid(uint guid) => InitData(EquipData.Own?.GetItemDataByGID(guid));

    private void OnClickRecastBtn()
    {
        // The click checks again for itself: an element that can't be recast gets a message, as
        // does a player short of the cost, and neither sends a request.
        if (m_recastCfg is not { CanXiLian: 1 } rule)
            UIManager.ShowTipMsg(G.R(Texts.Weapons.TooPlainToRecast));
        else if (!ActorHelper.CheckItemEnough((uint)rule.CostItemID, (uint)rule.CostItemCnt, showTip: false))
            UIManager.ShowTipMsg(G.R(Texts.Weapons.NoCores));
        else
            BagWeaponNetMgr.Instance.SendWeaponElementXilianReq(m_guid);
    }

    private void OnClickCloseBtn() => Close();
}
