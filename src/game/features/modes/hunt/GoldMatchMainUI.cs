/*
 * Shows the hunt's map, the treasures carried out and the tickets, and opens the hunt's windows on
 * request. GoldMatchUIController turns game events into windows and fills them with the event's
 * values. The main window asks the server for the places when it is created; the push that brings
 * them updates GoldMatchDataMgr and raises the event on which InitUI fills everything again.
 * Clicks on places and treasures go back out as events, so the items don't need to know the
 * windows.
 */
namespace Holm.Game;

/// <summary>The map of the treasure hunt, and what the player has carried out so far.</summary>
[Template("GoldMatchMainUI")]
public sealed partial class GoldMatchMainUI : ModeWindow
{
    private const ActivityType Activity = ActivityType.ACTIVITY_TYPE_GOLD_MATCH;

    /// <summary>
    /// Kept so that a currency event can find the block of its type.
    /// </summary>
    private readonly List<CurrencyDisplayBlockItem> m_currencies = [];
    private List<GoldMatchChapterItem>? m_chapterItemList;
    private List<GoldMatchTreasureItem>? m_treasureItemList;

    /// <summary>
    /// Shared by the main window and the place window. It only puts the question; the request to
    /// buy is handed over as the callback for the player's consent.
    /// </summary>
    internal static void OfferTicket()
    {
        var (config, bought) = (GoldMatchConfigMgr.Instance, GoldMatchDataMgr.Instance.DailyBuyTicketCnt);
        // With a limit of 5 and 2 bought today, 3 are left and the price is that of the third
        // purchase, as the ladder is looked up at bought + 1. Without a price for that step,
        // nothing is shown.
        var left = config.GetIntParam(GoldMatchFuncID.GOLD_MATCH_FUNC_DAILY_BUY_CHALLENGE_TICKET_CNT) - bought;
        if (left < 1)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_SHILIANZHIDI_BUY_LIMIT_TIP);
        else if (
            LadderPriceCfgMgr.Instance.GetLadderPriceCfg(
                config.GetIntParam(GoldMatchFuncID.GOLD_MATCH_FUNC_CHALLENGE_TICKET_PRICE),
                bought + 1
            ) is
            { } price
        )
            Modes.Ask(
                G.R(
                    TextDefine.ID_LABEL_GOLD_MATCH_BUY_TICKET_TEXT,
                    price.CurrencyNum,
                    UICommonCfg.GetCurrencyName((CurrencyType)price.CurrencyType),
                    config.GetIntParam(GoldMatchFuncID.GOLD_MATCH_FUNC_SINGLE_BUY_CHALLENGE_TICKET_CNT),
                    left
                ),
                GoldMatchNetMgr.Instance.ReqBuyGoldMatchTicket
            );
    }

    /// <summary>
    /// Runs on opening and again on later events, so it sets every part for both cases, open and
    /// ended.
    /// </summary>
    public void InitUI()
    {
        var isOpen = ActivityDataMgr.Instance.IsActivtyOpen(Activity);
        m_goEnded.SetActive(!isOpen);
        if (isOpen)
            m_textTime.RunWith(Texts.Modes.EndsIn, Modes.EndOf(Activity));
        else
            MainActivityNetMgr.Instance.GetActivityNextOpenTimeReq(Activity);

        // The data manager may still hold treasures after the activity ends. The list is emptied
        // here and the riches below are set to 0, so that both agree.
        var treasures = isOpen ? GoldMatchDataMgr.Instance.TreasureList : [];
        this.Fill(
            ref m_chapterItemList,
            isOpen ? GoldMatchConfigMgr.Instance.GetAreaCfgList() : [],
            m_tfAreas,
            static (item, area) => item.InitItem(area)
        );
        this.Fill(ref m_treasureItemList, treasures, m_tfTreasures, static (item, pile) => item.UpdateItem(pile.ItemID, pile.ItemCnt));
        m_goNone.SetActive(treasures.Count == 0);
        m_textRichValue.text = $"{(isOpen ? GoldMatchDataMgr.Instance.RichValue : 0)}";
    }

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        AddUIEvent(ICommUI_Event.OnActivityOpenChg, InitUI);
        AddUIEvent(IGoldMatchUI_Event.UpdateGoldMatchChapterData, InitUI);
        // Doesn't redraw by itself. It asks for the places, and the push that follows raises
        // UpdateGoldMatchChapterData, which runs InitUI and so shows the new treasures, too. That
        // push raises a different event from this one, so the two don't chase each other.
        AddUIEvent(IGoldMatchUI_Event.UpdateGoldMatchData, static () => GoldMatchNetMgr.Instance.ReqGetGoldMatchGlobalData(0));
        // A currency without a block in this window finds nothing and is passed over.
        AddUIEvent<CurrencyType, uint>(
            IActorLogicEvent_Event.OnPlayerOtherCurrencyChange,
            (type, _) => m_currencies.Find(item => item.Type == type)?.Refresh()
        );
        this.OnNextOpening(Activity, m_textTime);
    }

    protected override void OnCreate()
    {
        var entries = CreateWidget<ModeEntries>(m_itemEntries)!;
        entries.Init(CSRankIDCommonList.RANKID_GOLD_MATCH, TextDefine.ID_LABEL_GOLD_MATCH_RULE_TEXT, Activity);
        // The entries bring their own currency row; it is hidden because this window adds its own
        // blocks below.
        entries.Currencies.Show(false);
        var tickets = AddCurrency(GoldMatchDataMgr.Ticket);
        tickets.SetCanBuy(true);
        // A tap on the tickets leads to the same offer as the place window's buy button, while the
        // other currency keeps its default action.
        tickets.SetCallBack(static _ => OfferTicket());
        AddCurrency(CurrencyType.CURRENCY_GOLD_MATCH_MONEY).SetDefaultCallBack();
        GoldMatchNetMgr.Instance.ReqGetGoldMatchGlobalData(0);
    }

    /// <summary>
    /// Adds the block to m_currencies, without which it would miss its refreshes, and returns it so
    /// that the caller can set its action.
    /// </summary>
    private CurrencyDisplayBlockItem AddCurrency(CurrencyType type)
    {
        m_currencies.Add(CreateWidgetByType<CurrencyDisplayBlockItem>(m_tfCurrencies)!);
        m_currencies[^1].InitUI(type);
        return m_currencies[^1];
    }

    private void OnClickShopBtn() => Exchanges.Open(ShopType.SHOP_TYPE_GOLD_MATCH, CurrencyType.CURRENCY_GOLD_MATCH_MONEY);

    private void OnClickCloseBtn() => Close();
}

/// <summary>A place on the map.</summary>
[Template("GoldMatchChapterItem")]
public sealed partial class GoldMatchChapterItem : UIEventItem<GoldMatchChapterItem>
{
    /// <summary>
    /// Clamped to the four pictures: difficulty 0 gives hunt-place-1, and 9 gives hunt-place-4. The
    /// place window uses it, too, so both show the same picture.
    /// </summary>
    public static string PictureOf(GoldMatchBootyAreaConfig area) => $"hunt-place-{Math.Clamp(area.Difficulty, 1, 4)}";

    public void InitItem(GoldMatchBootyAreaConfig area)
    {
        m_go.name = $"area-{area.BootyAreaID}";
        transform.anchoredPosition = new Vector2(area.PointX, area.PointY);
        UICommonCfg.SetSprite(m_imgIcon, PictureOf(area));
        // Opens by area ID, the key under which both the configuration and the server's data are
        // found.
        BindClickEvent(_ => GameEvent.Get<IGoldMatchUI>().OpenChallengeUI(area.BootyAreaID));

        var place = GoldMatchDataMgr.Instance.GetChapterData(area.BootyAreaID);
        // A place without server data is hidden. Show is called in both cases, so that a place
        // hidden earlier appears once its data has come and InitUI runs again.
        Show(place != null);
        if (place == null)
            return;
        m_textName.text = place.Name;
        m_progress.Set(place.VisitsLeft(area), area.ChallengeCnt);
        m_goOver.SetActive(place.VisitsLeft(area) == 0);
        m_goPlayers.SetActive(place.JoinCnt > 0);
        m_textPlayers.text = $"{place.JoinCnt}";
    }
}

/// <summary>A treasure in the frame of its quality.</summary>
[Template("GoldMatchTreasureItem")]
public sealed partial class GoldMatchTreasureItem : UIEventItem<GoldMatchTreasureItem>
{
    /// <param name="label">In the place of its number.</param>
    public void UpdateItem(int itemId, int num, string? label = null)
    {
        // Set before the row is looked up, so an ID without a booty row still gets its number or
        // label, but no frame, icon or click.
        m_textNum.text = label ?? $"×{num}";
        if (GoldMatchConfigMgr.Instance.GetBootyCfg(itemId) is not { } row)
            return;
        UICommonCfg.SetSprite(m_imgFrame, UICommonCfg.GetItemQualityImgName((ColorQuality)row.Quality));
        UICommonCfg.SetSprite(m_imgIcon, row.Icon);
        // The tip shows the real number even when a label stands in its place on the item.
        BindClickEvent(_ => GameEvent.Get<IGoldMatchUI>().ShowTreasureKindTip(itemId, num));
    }
}

public sealed class GoldMatchUIController : IUiController
{
    /// <summary>
    /// The windows open asynchronously, so each is filled in the callback, where the window is at
    /// hand, with the values captured from the event.
    /// </summary>
    public void RegUIMessage()
    {
        GameEvent.AddListener(
            IGoldMatchUI_Event.OpenGoldMatchMainUI,
            static () => UISys.Mgr.ShowFullWindowAsync<GoldMatchMainUI>(static window => window.InitUI())
        );
        GameEvent.AddListener<int>(
            IGoldMatchUI_Event.OpenChallengeUI,
            static area => UISys.Mgr.ShowWindowAsync<GoldMatchChallengeUI>(window => window.InitUI(area))
        );
        GameEvent.AddListener<int, int>(
            IGoldMatchUI_Event.ShowTreasureKindTip,
            static (id, count) => UISys.Mgr.ShowWindowAsync<GoldMatchItemTipsUI>(window => window.InitUi(id, count))
        );
        GameEvent.AddListener<Holm.Battle.BattleBagItemData>(
            IGoldMatchUI_Event.ShowTreasureTip,
            static piece => UISys.Mgr.ShowWindowAsync<BattleTreasureTipUI>(window => window.InitTipUI(piece))
        );
    }
}
