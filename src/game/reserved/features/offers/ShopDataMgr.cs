/*
 * Looks up a target gift bag by goods id; null when unknown.
 */
namespace Holm.Game;

public sealed partial class ShopDataMgr
{
    public GiftBagData? GetTargetGiftBagDatas(uint goodsId) => m_listTargetGiftGoodsDatas.GetValueOrDefault(goodsId);
}
