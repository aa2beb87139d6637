namespace Holm.Game;

/// <summary>The offer of a help box, and what the player can answer. Whoever gets it from the server stands behind this.</summary>
public interface IHelpBoxOffer
{
    /// <summary>Null while there is none.</summary>
    CSNotifyHelpBoxData? m_helpBoxData { get; }
    void ReqBuyHelpBox();
    void ReqCancleHelpBox();
}

public sealed class DHelpBox : BaseClsTemplate<IHelpBoxOffer>
{
    public static IHelpBoxOffer? Current => m_imp;
}

/// <summary>Offers a gift, and more for a price.</summary>
[Template("HelpBoxUI")]
public sealed partial class HelpBoxUI : UIWindow
{
    private CostItem m_costItem = null!;
    private List<RewardItem>? m_rewardFreeItems;

    public void InitFrame()
    {
        if (DHelpBox.Current?.m_helpBoxData is not { } offer)
        {
            Close();
            return;
        }
        var gifts = BootyHelper.GetBaseShowDataList(offer.FreeBooty);
        AdjustIconNum(ref m_rewardFreeItems, gifts.Count, m_tfFree);
        for (var i = 0; i < gifts.Count; i++)
        {
            m_rewardFreeItems[i].InitItem(gifts[i], showQualityBoxEffect: true);
            m_rewardFreeItems[i].SetName(gifts[i].ItemName);
        }
        m_costItem.RefreshData((CurrencyType)offer.MoneyType, (uint)offer.Money);
        m_btnBuy.sceneObject.SetActive(offer.IsBuy == 0);
    }

    protected override void BindMemberProperty() => m_costItem = CreateWidget<CostItem>(m_itemCost)!;

    protected override void OnDestroy() => GameEvent.Get<ICommUI>().OnHelpBoxUIClose();

    private void OnClickBuyBtn()
    {
        if (
            DHelpBox.Current?.m_helpBoxData is { } offer
            && UICommonCfg.CheckCurrencyEnough((CurrencyType)offer.MoneyType, (uint)offer.Money)
        )
            DHelpBox.Current.ReqBuyHelpBox();
    }

    // The offer doesn't come again, so it isn't given up by mistake.
    private void OnClickCloseBtn()
    {
        var question = new ButtonTipTitleConfirmUIParam { m_content = G.R(Texts.Common.GiveUpGift) };
        question.SetClickAction(1, static () => DHelpBox.Current?.ReqCancleHelpBox());
        GameEvent.Get<ICommUI>().ShowTipTitleConfirmUI(question);
    }
}
