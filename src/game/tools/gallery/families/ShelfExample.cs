/*
 * Shows nine goods for sale in a recycled list. Each card takes the sample reward at its own
 * index, and the same index decides on its marks and on the kind of price that its button shows.
 */
namespace Holm.Game;

[Template("ShelfExample")]
internal sealed partial class ShelfExample : UIWindow
{
    protected override void OnCreate()
    {
        m_textTime.RunFor(42_128);
        // Awards offers nine rewards at most, and the cards read them without wrapping round, so
        // more cards would need more samples.
        CreateWidget<UIRecycleListWidget<ShelfExampleCard>>(m_scrollList.sceneObject)!.Init(9, m_itemCard);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("ShelfExample/m_itemCard")]
internal sealed partial class ShelfExampleCard : UILoopItemWidget
{
    public override void UpdateItem(int index)
    {
        base.UpdateItem(index);
        var goods = FamilyGallery.Rewards[index];
        UICommonCfg.SetSprite(m_imgStage, UICommonCfg.GetShopGoodsQaBgName(goods.Quality));
        UICommonCfg.SetSprite(m_imgIcon, goods.Icon);
        m_textName.text = goods.ItemName;
        m_textNum.text = $"×{goods.Num}";
        m_textLimit.text = "2 left today";
        m_textTag.text = "-60%";
        m_goTag.SetActive(index == 2);
        m_goRed.SetActive(index == 0);
        m_goSoldOut.SetActive(index >= 5);
        // The first three show a free item, an advert and a price in money. The rest cost
        // diamonds: index 3 asks for 120 and passes true, while 4 and above pass false.
        if (index == 0)
            m_btnBuy.SetFree();
        else if (index == 1)
            m_btnBuy.SetAdvert("2/3");
        else if (index == 2)
            m_btnBuy.SetPrice("$2.99");
        else
            m_btnBuy.SetCost("items/diamond", $"{index * 40}", index < 4);
    }
}
