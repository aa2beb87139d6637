namespace Holm.Game;

/// <summary>A group of the shop's page. It is as high as what it holds, and hides while it holds nothing.</summary>
public abstract class ShopGroupCommonUI : UIWindowWidget
{
    private const string SkipTag = "ShopPage";

    public abstract void UpdateUI();

    /// <summary>Buys when the player can pay; diamonds are asked about first.</summary>
    public static void Spend(CurrencyType currency, int price, Action buy)
    {
        if (!ActorHelper.CheckCurrencyEnough(currency, (uint)Math.Max(price, 0)))
            return;
        if (currency != CurrencyType.CURRENCY_DIAMOND || price < 1)
            buy();
        else
            Questions.AskToSpend(price, SkipTag, isTicked: false, buy);
    }
}

/// <summary>A card of a group: bought at a price, or earned with a video while one is left.</summary>
[Template("ShopCard")]
public abstract partial class ShopGroupCommonUIItem : UIEventItem<ShopGroupCommonUIItem>
{
    private AdType m_video;

    protected abstract void Buy();

    /// <summary>Starts a card afresh: no badge, no video.</summary>
    protected void ShowGoods(string icon, string goodsName, long count, ColorQuality quality)
    {
        UICommonCfg.SetSprite(m_imgIcon, icon);
        UICommonCfg.SetSprite(m_imgStage, UICommonCfg.GetShopGoodsQaBgName(quality));
        m_textName.text = goodsName;
        m_textNum.text = $"X{count}";
        m_textLimit.text = "";
        m_video = AdType.AD_TYPE_NONE;
        SetFirstExtra(0);
        SetDiscount(0);
    }

    protected void SetFirstExtra(int value)
    {
        m_goDouble.SetActive(value > 0);
        m_textFirstVal.text = $"{G.R(Texts.Shop.FirstTime)} +{value}";
    }

    protected void SetDiscount(int percentOff, int fullPrice = 0)
    {
        m_goTag.SetActive(percentOff != 0);
        m_textTag.text = G.R(Texts.Shop.PercentLess, percentOff);
        m_textZkOriPrice.sceneObject.SetActive(fullPrice > 0);
        m_textZkOriPrice.text = $"{fullPrice}";
    }

    protected void OfferVideo(AdType video, bool showsCount)
    {
        m_video = video;
        SetDiscount(0);
        m_btnBuy.SetAdvert(showsCount ? AdDataMgr.Instance.GetRemainCntStr(Texts.Common.Free, video) : G.R(Texts.Common.Free));
    }

    private void OnClickBuyBtn()
    {
        if (m_video == AdType.AD_TYPE_NONE)
            Buy();
        else
            AdDataMgr.Instance.ShowAd(m_video);
    }
}
