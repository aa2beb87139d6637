/*
 * Shows the help box offer that AdDataMgr holds: the free gifts in one row, a row of identical
 * helpers in the other, and the price. InitFrame fills the window once from that offer and closes
 * it at once if there is none. The buttons don't touch the widgets; they hand the player's choice
 * to AdDataMgr.
 */
namespace Holm.Game;

/// <summary>One of the helpers in the paid part. The game has no picture of any, so all look alike.</summary>
public sealed class HelpBoxHeroItem : UIWindowWidget;

/// <summary>Offers a gift, and more for a price.</summary>
[Template("HelpBoxUI")]
public sealed partial class HelpBoxUI : UIWindow
{
    private CostItem m_costItem = null!;
    private List<RewardItem>? m_rewardFreeItems;
    private List<HelpBoxHeroItem>? m_rewardCostItems;

    /// <summary>
    /// The back key goes through the same question as the close button.
    /// </summary>
    public override void OnBackKey() => OnClickCloseBtn();

    public void InitFrame()
    {
        if (AdDataMgr.Instance.GetHelpBoxData() is not { } offer)
        {
            Close();
            return;
        }
        var gifts = BootyHelper.GetBaseShowDataList(offer.FreeBooty);
        AdjustIconNum(ref m_rewardFreeItems, gifts.Count, m_tfFree);
        for (var i = 0; i < gifts.Count; i++)
        {
            m_rewardFreeItems[i].InitItem(gifts[i], showQualityBoxEffect: true);
            m_rewardFreeItems[i].SetName(gifts[i]);
        }
        m_costItem.RefreshData((CurrencyType)offer.MoneyType, (uint)offer.Money);
        m_btnBuy.sceneObject.SetActive(offer.IsBuy == 0);
        // This node is the pattern for the cells of the row below, so it isn't shown itself.
        m_itemHero.SetActive(false);
        AdjustIconNum(ref m_rewardCostItems, offer.HeroCnt, m_rectGridCost, m_itemHero);
        m_rectGridCost.sceneObject.SetActive(offer.HeroCnt > 0);
        DZavAdLib.LoadAdReadyEvent(nameof(CSNotifyHelpBoxData));
    }

    protected override void BindMemberProperty() => m_costItem = CreateWidget<CostItem>(m_itemCost)!;

    /// <summary>
    /// Raised whichever way the window goes, since it hangs on the destruction and not on a button.
    /// </summary>
    protected override void OnDestroy() => GameEvent.Get<ICommUI>().OnHelpBoxUIClose();

    private void OnClickBuyBtn()
    {
        // The offer is read again at the click, as it can have gone since InitFrame ran. The
        // request leaves only if there still is one and the currency suffices.
        if (
            AdDataMgr.Instance.GetHelpBoxData() is { } offer
            && ActorHelper.CheckCurrencyEnough((CurrencyType)offer.MoneyType, (uint)offer.Money)
        )
            AdDataMgr.Instance.ReqBuyHelpBox();
    }

    private void OnClickWatchBtn() => AdDataMgr.Instance.ClearHelpBoxData();

    // The offer doesn't come again, so it isn't given up by mistake.
    private void OnClickCloseBtn() => Questions.Of(G.R(Texts.Common.GiveUpGift), static () => AdDataMgr.Instance.ReqCancleHelpBox()).Show();
}
