/*
 * Shows the guild's discounted pack: its price after the members' cuts, the list of those cuts,
 * and buttons to cut once more or to buy. OnCreate takes the pack's config once and starts the
 * countdown; after that UpdateDiscountStoreData redraws price, rows and buttons from JiaZuDataMgr
 * when one of two data events arrives. The click handlers change no data here: they show a tip,
 * ask a question or send a request.
 */
namespace Holm.Game;

/// <summary>The merchant with the pack of the week, whose price the members talk down.</summary>
[Template("JiaZuDiscountStoreUI")]
public sealed partial class JiaZuDiscountStoreUI : UIWindow
{
    private UIRecycleListWidget<JiaZuDiscountUIItem> m_recycleListWidget = null!;
    private List<RewardItem>? m_itemExhibitItems;
    private LeagueDiscountStoreConfig? m_discountStoreConfig;

    private static JiaZuDataMgr Data => JiaZuDataMgr.Instance;
    /// <summary>
    /// DiscountGiftCD is a moment in server seconds, not a length: with 1500 there, the player
    /// counts as a newcomer at 1499 and no longer at 1500.
    /// </summary>
    private static bool IsNewcomer => TimeUtil.GetServerSeconds() < Data.DiscountGiftCD;
    /// <summary>
    /// Counts the cuts made, not the price, so it can differ from having reached MinCurrencyNum.
    /// </summary>
    private static bool IsAtFloor => Data.DiscountRecordList.Count >= Data.MaxDiscountCnt;
    private CurrencyType Currency => (CurrencyType)m_discountStoreConfig!.CurrencyType;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void UpdateDiscountStoreData()
    {
        // The config stays null when OnCreate found no pack, and an event may still call this.
        if (m_discountStoreConfig is not { } pack)
            return;
        // With CurrencyNum 100 and MinCurrencyNum 30, cuts of 45 give 55, while cuts of 80 give 30
        // instead of 20.
        var price = Math.Max(pack.CurrencyNum - Data.TotalDiscount, pack.MinCurrencyNum);
        m_btnBuy.SetCost(Currency, (uint)price);
        m_goOldCost.SetActive(price < pack.CurrencyNum);
        m_textPunchInfo.text = G.R(Texts.Guild.BargainCount, Data.DiscountRecordList.Count, Data.MaxDiscountCnt);
        m_textPunchNum.text = $"{-Data.TotalDiscount}";
        var remarks = JiaZuCfgMgr.Instance.GetLeagueSayConfigsById(pack.SayTextID);
        // Both ends of a price band count and the first match wins; no band, or no remarks,
        // empties the text.
        m_textSay.text = remarks?.Find(row => row.MinGiftPrice <= price && price <= row.MaxGiftPrice)?.SayText ?? "";
        m_recycleListWidget.SetItemCount(Data.DiscountRecordList.Count, resetPosition: true);
        m_goEmpty.SetActive(Data.DiscountRecordList.Count == 0);

        var isBought = Data.BuyDiscountGiftTime != 0;
        var canPunch = !isBought && !IsAtFloor && !Data.PlayerPunch;
        m_btnPunch.sceneObject.SetActive(canPunch);
        m_btnPunchNor.sceneObject.SetActive(!canPunch);
        ShowDot(m_goPunchRed, Data.GetDiscountStorePunchRed);
        m_btnBuy.sceneObject.SetActive(!isBought);
        m_btnBuyNor.sceneObject.SetActive(isBought);
    }

    protected override void BindMemberProperty()
    {
        m_recycleListWidget = CreateWidget<UIRecycleListWidget<JiaZuDiscountUIItem>>(m_scrollList.sceneObject)!;
        // Starts with no rows because the row callback reads Currency, which needs the config that
        // only OnCreate sets.
        m_recycleListWidget.Init(0, m_itemDiscount, (row, i) => row.UpdateUI(Data.DiscountRecordList[i], Currency, i));
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IJiaZuUI_Event.UpdateDiscountStoreData, UpdateDiscountStoreData);
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuPlayerData, UpdateDiscountStoreData);
        AddUIEvent<int>(IJiaZuUI_Event.ShowDiscountStoreTipConfirmUI, static _ => AskToBuyEarly());
    }

    protected override void OnCreate()
    {
        Data.ResetRecordChangeFlag();
        m_discountStoreConfig = Data.Pack;
        if (m_discountStoreConfig is not { } pack)
        {
            Close();
            UIManager.ShowTipMsg(Texts.Guild.NoBargain);
            return;
        }
        if (Data.BootyAwardList is { } goods)
            this.ShowRewards(ref m_itemExhibitItems, goods, m_tfGridExhibits);
        UICommonCfg.SetSprite(m_imgPunchTitle, UICommonCfg.GetCurrencyIconName(Currency));
        m_textBuyOldCost.text = $"{pack.CurrencyNum}";
        m_textTime.RunTo(Data.DiscountStoreStartTime + pack.Duration, StopTimer);
        UpdateDiscountStoreData();
    }

    // What was cut while he looked on, his own cut too, is no news to the player.
    protected override void OnDestroy() => Data.ResetRecordChangeFlag();

    private void StopTimer()
    {
        // Only the look changes here; the click handlers themselves ask m_textTime.IsRunning and
        // answer with a tip.
        UISpriteHelper.Instance.SetGray(m_btnPunch.targetImage, true);
        UISpriteHelper.Instance.SetGray(m_btnBuy.targetImage, true);
    }

    private static void TellToWait(TextDefine why) => UIManager.ShowTipMsg($"{G.R(why)} {Offers.TimeLeft(Data.DiscountGiftCD)}");

    private void OnClickPunchBtn()
    {
        if (IsNewcomer)
            TellToWait(Texts.Guild.TooNewToBargain);
        else if (!m_textTime.IsRunning)
            UIManager.ShowTipMsg(Texts.Guild.BargainOver);
        else
            JiaZuNetMgr.Instance.SendDiscountStoreDiscountReq();
    }

    private void OnClickPunchNorBtn()
    {
        if (Data.PlayerPunch)
            UIManager.ShowTipMsg(Texts.Guild.BargainDone);
        else if (IsAtFloor)
            UIManager.ShowTipMsg(Texts.Guild.Cheapest);
    }

    /// <summary>
    /// The first case that fits decides. Only when all the cuts are made does the request go out at
    /// once, as waiting gains nothing more; before that the player is asked.
    /// </summary>
    private void OnClickBuyBtn()
    {
        if (Data.BuyDiscountGiftTime != 0)
            UIManager.ShowTipMsg(Texts.Guild.PackBought);
        else if (IsNewcomer)
            TellToWait(Texts.Guild.TooNewToBuy);
        else if (!m_textTime.IsRunning)
            UIManager.ShowTipMsg(Texts.Guild.BargainOver);
        else if (IsAtFloor)
            JiaZuNetMgr.Instance.SendDiscountStoreBuyReq();
        else
            AskToBuyEarly();
    }

    private static void AskToBuyEarly()
    {
        // Both are taken when the question is put, so that the condition below can compare them
        // with the live data: it fails once the pack is another one or the player has left the
        // guild.
        var (isMember, pack) = (Data.WhileMember(), Data.DiscountGiftID);
        Questions
            .Of(G.R(Texts.Guild.AskBuyNow), JiaZuNetMgr.Instance.SendDiscountStoreBuyReq)
            .While(() => isMember() && Data.DiscountGiftID == pack && !Data.IsBargainOver)
            .Show();
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>Who got how much off.</summary>
[Template("JiaZuDiscountStoreUI/m_itemDiscount")]
public sealed partial class JiaZuDiscountUIItem : UILoopItemWidget
{
    public void UpdateUI(CSDiscountRecordEntry info, CurrencyType currencyType, int index)
    {
        // Rows 0, 2, 4 get the image; for the others it is switched off explicitly, since a row
        // object can be given another index.
        m_goImage.SetActive(index % 2 == 0);
        m_textName.text = info.RoleName;
        m_textPunchNum.text = $"{-info.DiscountMoney}";
        UICommonCfg.SetSprite(m_imgCurrencyType, UICommonCfg.GetCurrencyIconName(currencyType));
    }
}
