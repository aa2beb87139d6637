/*
 * Shows the goods of one shop and what the player owns of its currency. Init asks the server for
 * the goods and draws only the head; the answer comes back through OnShopItemChange to Refresh,
 * which fills the rows. After a purchase Refresh runs again with the list that ShopDataMgr holds.
 * Each row keeps its own shop id and remaining count, and sends the buy request itself.
 */
namespace Holm.Game;

/// <summary>A shop that sells for a currency of its own: the treasure wheel's, the guild's, the hunt's or the duel's.</summary>
[Template("DuShiMiZangExchangeUI")]
public sealed partial class DuShiMiZangExchangeUI : UIWindow, IEventWindow
{
    private List<DuShiMiZangExchangeItem>? m_cashItems;
    private CurrencyType m_currencyType = CurrencyType.CURRENCY_XIANJUN_BAOJIN;
    private ShopType m_shopType = ShopType.SHOP_TYPE_XIANJUN_ACT;
    private DuShiMiZangExchangeCmp? m_cmp;

    public ShopType Shop => m_shopType;
    /// <summary>
    /// Only the shop of this one activity belongs to an event; for the others it is null.
    /// </summary>
    public ActivityType? Event => m_shopType == ShopType.SHOP_TYPE_XIANJUN_ACT ? ActivityType.ACTIVITY_TYPE_XIANJUN_ACT : null;

    private uint Owned => PlayerData.Current?.GetMoney(m_currencyType) ?? 0;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(CurrencyType currencyType, ShopType shopType, string strRefreshTips, string strTitle)
    {
        ShopNetMgr.Instance.GetShopItemReq((byte)shopType);
        m_textWords.text = strRefreshTips;
        m_textTitle.text = strTitle;
        m_currencyType = currencyType;
        m_shopType = shopType;
        // Comes after the currency and the shop type are set, because Refresh reads both. Null
        // draws the head and leaves the rows to the server's answer.
        Refresh(null);
    }

    public void Refresh(CSGetShopItemRes? datas)
    {
        m_textCashNum.text = $"{Owned}";
        m_textHeadline.text = UICommonCfg.GetCurrencyName(m_currencyType);
        UICommonCfg.SetSprite(m_imgIcon, UICommonCfg.GetCurrencyIconName(m_currencyType));
        // Without data the left side is null, which equals no shop type, so the rows are left as
        // they are. The same test drops the goods of another shop.
        if (datas?.ShopType != (byte)m_shopType)
            return;

        // The sorter is made from the first list that gets here and kept while the window lives,
        // so later lists are sorted by the same key.
        var goods = (m_cmp ??= new(datas)).Sort(datas);
        this.Fill(ref m_cashItems, goods, m_tfRows, (cell, row) => cell.Init(row, m_currencyType), m_itemCash);
        m_goEmpty.SetActive(goods.Count == 0);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent<CSGetShopItemRes>(IShopLogicEvent_Event.OnShopItemChange, Refresh);
        // The event's number isn't needed: the whole list is drawn anew, and with it the owned
        // amount in the head.
        AddUIEvent<int>(
            IShopLogicEvent_Event.OnBuyShopItemSucc,
            _ => Refresh(ShopDataMgr.Instance.GetShopItemDataByShoptype((byte)m_shopType))
        );
    }

    private void OnClickIconBtn() => DuShiMiZangExchangeItem.Explain(m_currencyType);

    private void OnClickCloseBtn() => Close();
}

/// <summary>The order of an exchange's goods. The first list decides it, so that nothing jumps about after a purchase.</summary>
public sealed class DuShiMiZangExchangeCmp(CSGetShopItemRes first)
{
    /// <summary>
    /// A first list of three goods whose first SortID is 5 sorts by SortID from then on. With a
    /// SortID of 0 there, or with fewer than two goods, BootyID decides. The count is tested first,
    /// so an empty list is never indexed.
    /// </summary>
    private readonly bool m_isSortIdSort = first.ShopItemCount > 1 && first.ShopItemList[0].SortID != 0;

    /// <summary>
    /// Only the first ShopItemCount entries are goods. The sort is stable, so goods with equal keys
    /// keep the order they came in.
    /// </summary>
    public List<CSOneShopItemData> Sort(CSGetShopItemRes shop) =>
        [.. shop.ShopItemList.Take(shop.ShopItemCount).OrderBy(item => m_isSortIdSort ? item.SortID : item.BootyID)];
}

[Template("DuShiMiZangExchangeUI/m_itemCash")]
public sealed partial class DuShiMiZangExchangeItem : UIEventItem<DuShiMiZangExchangeItem>
{
    private int m_shopId;
    private int m_left;
    private CurrencyType m_currencyType;

    /// <summary>Opens the tip of a currency, with how much the player has.</summary>
    public static void Explain(CurrencyType currency) =>
        BootyHelper.CommonClickFunc(BootyHelper.GetCurrencyBaseShowData(currency, (int)(PlayerData.Current?.GetMoney(currency) ?? 0)));

    public void Init(CSOneShopItemData data, CurrencyType shopCurrency)
    {
        // The shop's own currency explains itself at the head of the window.
        m_currencyType = (CurrencyType)data.CurrencyType;
        m_btnCurrency.sceneObject.SetActive(m_currencyType != shopCurrency);
        UICommonCfg.SetSprite(m_imgCurrency, UICommonCfg.GetCurrencyIconName(m_currencyType));

        m_shopId = (int)data.ShopID;
        // With a limit of 5 and 3 bought, 2 are left: a green number and a price. With 5 bought, 0
        // are left: a red number and the sold-out caption.
        m_left = data.limitCnt - data.BuyCount;
        var shown = BootyHelper.GetBaseShowData(data.BootyItem);
        // Bound at each Init, so that a cell used again explains the goods it shows now.
        BindClickEvent(_ => BootyHelper.CommonClickFunc(shown));
        UICommonCfg.SetSprite(m_imgIcon, shown.Icon);
        UICommonCfg.SetStage(m_imgStage, shown.Quality);
        m_textName.text = shown.ItemName;
        m_textNum.text = $"{shown.Num}";
        m_textLimit.text = G.R(Texts.Events.ExchangesLeft, G.R(m_left < 1 ? Texts.Events.RedAmount : Texts.Weapons.GreenAmount, m_left));
        m_btnBuy.SetCaption("");
        if (m_left > 0)
            m_btnBuy.SetCost(m_currencyType, (uint)data.CurrencyNum);
        else
            m_btnBuy.SetUnavailable(G.R(Texts.Events.SoldOut));
    }

    private void OnClickCurrencyBtn() => Explain(m_currencyType);

    // Whether the player can pay is the server's to say.
    private void OnClickBuyBtn()
    {
        // Goes by the count of the last Init. Sold-out goods get a tip, and no request is sent.
        if (m_left > 0)
            ShopNetMgr.Instance.BuyShopItemReq(m_shopId);
        else
            UIManager.ShowTipMsg(Texts.Events.SoldOut);
    }
}
