namespace Holm.Game;

/// <summary>Turns a gem into another one of its slot and quality, as often as the player likes.</summary>
[Template("BaoshiXiLianUI")]
public sealed partial class BaoshiXiLianUI : UIWindow
{
    private GemItem m_gemItem = null!;
    private uint m_itemId;
    private int m_type;
    private int m_orderId;
    private bool m_rolling;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    /// <param name="page">Unused: the request names the page that is in use when it is sent.</param>
    /// <param name="orderId">The gem's hole; 0 for one that only lies in the bag.</param>
    public void Init(uint itemId, int page, int type, int orderId)
    {
        m_itemId = itemId;
        (m_type, m_orderId) = (type, orderId);
        RefreshUI();
    }

    protected override void BindMemberProperty() => m_gemItem = CreateWidget<GemItem>(m_itemGem)!;

    protected override void RegisterEvent()
    {
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, RefreshUI);
        AddUIEvent(IEquipUI_Event.NotifyEquipGemInlayData, RefreshUI);
        AddUIEvent<CSGemRollRes>(IEquipUI_Event.GemRoll, OnRolled);
    }

    private void RefreshUI()
    {
        var tables = ItemConfigMgr.Instance;
        if (tables.GetGemRollConfigByItemId(m_itemId) is { CostItemID: not 0 } cost)
            m_btnSure.SetItemCost((uint)cost.CostItemID, (uint)cost.CostItemNum);
        var gem = EquipData.Own?.GetGemInfo(m_itemId);
        m_gemItem.RefreshData(gem);
        UICommonCfg.SetStage(m_imgStage, (ColorQuality)tables.GetGemBaseConfigQuality((int)m_itemId));
        m_textName.text = gem?.ItemName ?? "";
        m_textTip.text = tables.GetGemBaseConfigDesc(m_itemId);
    }

    private void OnRolled(CSGemRollRes reply)
    {
        m_rolling = false;
        AudioSys.PlayGrown();
        Init(reply.NewGem.ItemID, 0, 0, 0);
        // A quick second click would turn the new one unseen.
        HoldBackPresses(RowWatch.Moment);
    }

    private void OnClickSureBtn()
    {
        if (m_rolling)
            UIManager.ShowTipMsg(Texts.Items.Rolling);
        else
            m_rolling = EquipNetMgr.Instance.GemRollReq(
                m_itemId,
                EquipData.Own!.CurSelectPage,
                m_type,
                m_orderId,
                failed: () => m_rolling = false
            );
    }

    private void OnClickCloseBtn() => Close();
}
