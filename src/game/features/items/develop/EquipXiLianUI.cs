/*
 * Sets the piece's extra attributes beside the rolled ones and sends the player's choice: true
 * from the OK button, false from continue, close and the back key. A click doesn't close the
 * window; a bag or gear event does, once the piece has no rolled data left.
 */
namespace Holm.Game;

/// <summary>The extra attributes beside those that were rolled. It stays until the server has the answer.</summary>
[Template("EquipXiLianUI")]
public sealed partial class EquipXiLianUI : UIWindow
{
    private List<CommonCompareAttrItem>? m_attrProList;
    private uint m_itemGid;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public override void OnBackKey() => OnClickCloseBtn();

    public void Init(uint itemGid)
    {
        if (EquipData.Own?.GetItemDataByGID(itemGid, true) is not { } piece)
        {
            Close();
            return;
        }
        m_itemGid = itemGid;
        var rolled = piece.ExtraXiLianAttrData;
        // Take cuts the rolled list to its stated count, and Zip ends with the shorter side: 3
        // attributes against a count of 2 make two rows. Without rolled data there are none.
        var pairs = piece.ExtraAttrs.Zip(rolled?.ExtraAttrList.Take(rolled.ExtraAttrCount) ?? []).ToList();
        AdjustIconNum(ref m_attrProList, pairs.Count, m_tfAttrProRoot, m_itemCompareAttrItem);
        foreach (var (row, (before, after)) in m_attrProList.Zip(pairs))
            row.InitItem(Describe(before), Describe(after));

        // Both sides use the piece's own ratio, so a row differs only by what was rolled.
        AttrDisplayInfo? Describe(CSExtraAttrEntry extra) =>
            AttrHelper.GetAttrDisplayInfo(
                (ActorAttrDataType)extra.AttrID,
                extra.AttrValue * piece.ExtraAttrRatio,
                (ActorAttrAddType)extra.AddType,
                AttrHelper.OneDecimal
            );
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, CloseWhenAnswered);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerEquipChange, CloseWhenAnswered);
    }

    // The server may have heard the answer, and its reply was lost.
    private void CloseWhenAnswered()
    {
        // Also null when the piece itself is gone, which closes the window as well.
        if (EquipData.Own?.GetItemDataByGID(m_itemGid, true)?.ExtraXiLianAttrData == null)
            Close();
    }

    private void OnClickOkBtn() => EquipNetMgr.Instance.EquipDealXiLianReq(m_itemGid, true);

    private void OnClickContinueBtn() => EquipNetMgr.Instance.EquipDealXiLianReq(m_itemGid, false);

    private void OnClickCloseBtn() => OnClickContinueBtn();
}
