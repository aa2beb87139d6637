namespace Holm.Battle;

public sealed partial class BattleMergeBagMgr
{
    /// <summary>Those of them that are placed.</summary>
    public List<BattleBagItemData> GetAllInBagItemDataList(uint itemID, uint level) =>
        m_mergeBagData.AllInBagItemDatas.FindAll(item => item.ItemID == itemID && item.MergeLv >= level);
}
