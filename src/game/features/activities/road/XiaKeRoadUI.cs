/*
 * Shows how many badges each chapter and the day have given, and sells goods for them in a second
 * window. XiaKeRoadUI draws from XiaKeRoadDataMgr and redraws on the two ITeamUI events; its
 * switch sends a request and waits for the data to change. XiaKeRoadExchangeUI takes its goods
 * from ShopDataMgr, sorts them and fills cards that buy through ShopNetMgr. In both windows the
 * list widget reads a list field by index, so that field is always set before the item count.
 */
namespace Holm.Game;

/// <summary>The hero's road: its switch, what each chapter has left to give, and the way to its shop.</summary>
[Template("XiaKeRoadUI")]
public sealed partial class XiaKeRoadUI : UIWindow
{
    public const CurrencyType Badges = CurrencyType.CURRENCY_XIAKE_VALUE;

    private UIRecycleListWidget<XiaKeInfoItem> m_list = null!;
    private List<CSXiaKeRoadValueConfigEntry> m_xiaKeRoadConfigList = [];

    private static XiaKeRoadDataMgr Road => XiaKeRoadDataMgr.Instance;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Refresh()
    {
        var cfg = Road.GetXiaKeChapterConfig();
        // Only the first XiaKeRoadValueCfgCnt entries count, and of those the ones with chapter 0
        // are left out.
        m_xiaKeRoadConfigList = [.. cfg.XiaKeRoadValueCfgList.Take(cfg.XiaKeRoadValueCfgCnt).Where(row => row.ChapterID != 0)];
        m_list.SetItemCount(m_xiaKeRoadConfigList.Count, true);

        var today = Road.GetXiaKeChapterData().DailyXiaKeValue;
        m_progressToday.Set(StepBar.Fill(today, [cfg.DailyValueMax]), $"{today}/{cfg.DailyValueMax}");
        // Set without notifying, so that drawing the stored state doesn't run OnToggleXiaChange as
        // if the player had pressed the switch.
        m_toggleXia.SetIsOnWithoutNotify(Road.IsSetXiaKe());
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(ITeamUI_Event.OnXiaKeRoadCfgChange, Refresh);
        // Also raised when a request to set the state fails; Refresh then puts the switch back to
        // the stored value.
        AddUIEvent(ITeamUI_Event.OnXiaKeRoadDataChange, Refresh);
    }

    protected override void OnCreate()
    {
        UICommonCfg.SetSprite(m_imgCurrency, UICommonCfg.GetCurrencyIconName(Badges));
        m_toggleXia.onValueChanged.AddListener(OnToggleXiaChange);
        m_list = CreateWidget<UIRecycleListWidget<XiaKeInfoItem>>(m_scrollList.sceneObject)!;
        m_list.Init(0, m_itemXiaKeInfo, (row, i) => row.Init(m_xiaKeRoadConfigList[i]));
        Refresh();
    }

    private static void OnToggleXiaChange(bool isOn)
    {
        // Asks only when the switch differs from the stored state. The stored state isn't touched
        // here: it changes when the server pushes new data.
        if (isOn != Road.IsSetXiaKe())
            XiaKeRoadNetMgr.Instance.SetXiaKeRoadStateReq(isOn);
    }

    private void OnClickShopBtn() => UISys.Mgr.ShowWindowAsync<XiaKeRoadExchangeUI>();

    private void OnClickCloseBtn() => Close();
}

[Template("XiaKeRoadUI/m_itemXiaKeInfo")]
public sealed partial class XiaKeInfoItem : UILoopItemWidget
{
    public void Init(CSXiaKeRoadValueConfigEntry cfg)
    {
        var chapter = LevelCfgMgr.Instance.GetChapterCfg((int)cfg.ChapterID);
        // A chapter missing from the level table gets an empty name, and the rest of the row is
        // still drawn.
        m_textChapterName.text = chapter == null ? "" : G.R(Texts.Hub.NumberAndName, chapter.ChapterNum, chapter.Name);
        m_textRewardNum.text = $"+{cfg.PassValue}";
        UICommonCfg.SetSprite(m_imgCurrency, UICommonCfg.GetCurrencyIconName(XiaKeRoadUI.Badges));

        // No entry for the chapter means nothing earned yet, so with a maximum of 30 the bar reads
        // 0/30.
        var earned = XiaKeRoadDataMgr.Instance.GetXiaKeChapterDataEntry(cfg.ChapterID)?.XiaKeValue ?? 0;
        m_sliderPro.Set(StepBar.Fill(earned, [cfg.ValueMax]), $"{earned}/{cfg.ValueMax}");
    }
}

/// <summary>What badges buy, so many of each a day.</summary>
[Template("XiaKeRoadExchangeUI")]
public sealed partial class XiaKeRoadExchangeUI : UIWindow
{
    private UIRecycleListWidget<XiaKeRoadExchangeItem> m_list = null!;
    private List<CSOneShopItemData> m_xiaKeRoadShopItemData = [];
    private DuShiMiZangExchangeCmp? m_cmp;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Refresh()
    {
        // Without shop data the list stays as it was, empty at first, and OnShopItemChange brings
        // another try.
        if (ShopDataMgr.Instance.GetShopItemDataByShoptype((byte)ShopType.SHOP_TYPE_XIAKE_EXCHANGE) is not { } shop)
            return;
        // The comparer is made from the first shop found and then reused for as long as the window
        // lives, while the goods are sorted again from the current shop on each call.
        m_xiaKeRoadShopItemData = (m_cmp ??= new(shop)).Sort(shop);
        m_list.SetItemCount(m_xiaKeRoadShopItemData.Count, true);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent<CSGetShopItemRes>(IShopLogicEvent_Event.OnShopItemChange, _ => Refresh());
        // Both currency events end in ShowOwned whatever currency they name. It rewrites the
        // balance and the cards but doesn't sort the goods again.
        AddUIEvent<CurrencyType, uint, uint>(IActorLogicEvent_Event.OnMainPlayerCurrencyChange, (_, _, _) => ShowOwned());
        AddUIEvent<CurrencyType, uint>(IActorLogicEvent_Event.OnPlayerOtherCurrencyChange, (_, _) => ShowOwned());
    }

    protected override void OnCreate()
    {
        m_textHeadline.text = UICommonCfg.GetCurrencyName(XiaKeRoadUI.Badges);
        UICommonCfg.SetSprite(m_imgIcon, UICommonCfg.GetCurrencyIconName(XiaKeRoadUI.Badges));
        m_list = CreateWidget<UIRecycleListWidget<XiaKeRoadExchangeItem>>(m_scrollList.sceneObject)!;
        m_list.Init(0, m_itemExchangeItem, (card, i) => card.Init(m_xiaKeRoadShopItemData[i]));
        // Has to come after m_list is made, because ShowOwned sets its item count, which is still
        // 0 at this point.
        ShowOwned();
        Refresh();
    }

    // The prices show whether there is enough, so they are written anew.
    private void ShowOwned()
    {
        m_textCashNum.text = $"{PlayerData.Current?.GetMoney(XiaKeRoadUI.Badges) ?? 0}";
        m_list.SetItemCount(m_xiaKeRoadShopItemData.Count);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("ShelfCard")]
public sealed partial class XiaKeRoadExchangeItem : UILoopItemWidget
{
    private int m_shopId;

    public void Init(CSOneShopItemData svrData)
    {
        // Kept for OnClickBuyBtn. The list reuses its cards, so a click buys whatever Init showed
        // last.
        m_shopId = (int)svrData.ShopID;
        var shown = BootyHelper.GetBaseShowData(svrData.BootyItem);
        BindClickEvent(_ => BootyHelper.CommonClickFunc(shown));
        UICommonCfg.SetSprite(m_imgIcon, shown.Icon);
        UICommonCfg.SetStage(m_imgStage, shown.Quality);
        m_textName.text = shown.ItemName;
        m_textNum.text = $"{shown.Num}";
        m_textLimit.text = G.R(Texts.Events.BoughtToday, svrData.BuyCount, svrData.limitCnt);

        // With a limit of 3, two bought leaves the card on sale and three marks it sold out, which
        // also hides the buy button.
        var isOnSale = svrData.BuyCount < svrData.limitCnt;
        m_goSoldOut.SetActive(!isOnSale);
        m_btnBuy.sceneObject.SetActive(isOnSale);
        m_btnBuy.SetCost((CurrencyType)svrData.CurrencyType, (uint)svrData.CurrencyNum);
    }

    private void OnClickBuyBtn() => ShopNetMgr.Instance.BuyShopItemReq(m_shopId);
}
