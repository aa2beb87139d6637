/*
 * Buys a chosen number of one item from its quick offer. InitUI shows the item and the amount
 * held, loads the offer's price and limit, and then sets BuyNum. The buttons and the typed text go
 * through that setter, which checks the count and redraws field and cost. Confirming checks limit
 * and currency before the request is sent.
 */
namespace Holm.Game;

/// <summary>Buys some of an item right where it is missed.</summary>
[Template("ShopBuyGoodsUI")]
public sealed partial class ShopBuyGoodsUI : UIWindow
{
    private RewardItem m_rewardItem = null!;
    private uint m_itemID;
    private int m_limitLeftCanBuyCnt;
    private int m_price;
    private CurrencyType m_costType;

    /// <summary>At least one while one is left; more than are left is refused.</summary>
    public int BuyNum
    {
        get;
        set
        {
            // With 5 left, 6 is refused and the old count stays, while 0 becomes 1. With none left
            // the tip is skipped and the count becomes 0.
            if (value > m_limitLeftCanBuyCnt && m_limitLeftCanBuyCnt > 0)
                UIManager.ShowTipMsg(Texts.Shop.MoreThanLeft);
            else
                field = Math.Min(Math.Max(value, 1), m_limitLeftCanBuyCnt);
            // Written after a refusal too, so that the field goes back to the accepted count.
            m_inputBuyNum.SetTextWithoutNotify($"{field}");
            ShowCost();
        }
    }

    private uint Cost => (uint)(m_price * BuyNum);

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public void InitUI(uint itemId, int suggestedCount)
    {
        m_itemID = itemId;
        var shown = BootyHelper.GetBaseShowData(itemId, suggestedCount);
        m_textName.text = shown.ItemName;
        m_textDesc.text = shown.Des;
        m_rewardItem.InitItem(shown);
        m_rewardItem.ActiveNum(false);

        var held = ActorHelper.GetItemCountByItemId(itemId);
        // A currency may have an item id without being counted among the items, so at zero the
        // player's balance is tried.
        if (held < 1 && ItemConfigMgr.Instance.GetCurrencyTypeCfgByItemId(itemId) is { } currency)
            held = PlayerData.Current?.GetMoney((CurrencyType)currency.CurrencyType) ?? 0;
        m_textHasNum.text = G.R(Texts.Shop.YouHave, held);

        if (ShopDataMgr.Instance.GetQuickBuyItemData(itemId) is not { } offer)
            return;
        m_price = offer.m_currencyNum;
        m_costType = (CurrencyType)offer.m_currencyType;
        m_limitLeftCanBuyCnt = Math.Max((int)(offer.m_limitCnt - offer.m_buyedCnt), 0);
        m_textLeft.text = G.R(Texts.Shop.Left, m_limitLeftCanBuyCnt);
        // Comes last, as the setter reads the limit and the price set above.
        BuyNum = 1;
    }

    protected override void BindMemberProperty()
    {
        m_rewardItem = CreateWidgetByType<RewardItem>(m_tfReward)!;
        m_inputBuyNum.onValueChanged.AddListener(typed =>
        {
            if (int.TryParse(typed, out var count))
                BuyNum = count;
        });
    }

    protected override void RegisterEvent() =>
        AddUIEvent<CurrencyType, uint, uint>(IActorLogicEvent_Event.OnMainPlayerCurrencyChange, (_, _, _) => ShowCost());

    /// <summary>
    /// Without a player the comparison with null is false, so the cost isn't marked as affordable.
    /// </summary>
    private void ShowCost() =>
        m_btnConfirm.SetCost(UICommonCfg.GetCurrencyIconName(m_costType), $"{Cost}", PlayerData.Current?.GetMoney(m_costType) >= Cost);

    private void OnClickAddBtn() => BuyNum++;

    private void OnClickSubBtn() => BuyNum--;

    private void OnClickMaxBtn()
    {
        // Takes the lower of limit and balance: 250 held at a price of 100 with 5 left gives 2. A
        // price below 1 gives 0 instead of a division by zero, and the setter raises that to 1
        // while some are left.
        if (PlayerData.Current is { } player)
            BuyNum = (int)Math.Min(m_limitLeftCanBuyCnt, m_price < 1 ? 0 : player.GetMoney(m_costType) / m_price);
    }

    private void OnClickConfirmBtn()
    {
        if (m_limitLeftCanBuyCnt < 1)
        {
            UIManager.ShowTipMsg(Texts.Shop.BoughtAll);
            return;
        }
        if (ActorHelper.CheckCurrencyEnough(m_costType, Cost))
            ShopNetMgr.Instance.QuickBuyReq(m_itemID, (uint)BuyNum);
        Close();
    }

    private void OnClickCancelBtn() => Close();

    private void OnClickCloseBtn() => Close();
}
